using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Floats above a fighter: hit points, name, what it says.</summary>
public class UiBattleHud : Component
{
    private const int LongestChatLine = 14;

    /// <summary>For which a bar on a stage comes when its fighter is hurt, and goes when he is whole again.</summary>
    private const float BarSeconds = 0.3f;

    protected SceneObject _groupHud;
    protected Slider _sliderHpBar;
    protected Slider? _sliderHpBarSub;
    protected SceneObject? _groupName;
    protected RichText? _textName;
    protected SceneObject? _groupChat;
    protected RichText? _textChat;

    private CanvasGroup _canvasBars;
    private CanvasGroup? _canvasName;
    private SceneObject? _frame;
    private SceneObject? _emoticonSpot;
    private RenderComponent? _followRender;
    private bool _isEnableHpBar;
    private bool _isPeaceful;
    private Routine? _chatCoroutine;
    private Vector2 _bubblePlace;
    private Vector2 _namePlace;

    /// <summary>Fills of the bar and colours of the name: the player's side first.</summary>
    public List<string> SpriteHps { get; } = ["bar_hp", "bar_enemy"];

    public List<Color> NameColors { get; } = [Color.White, new Color(1, 0.55f, 0.5f)];

    public uint Guid { get; private set; }

    /// <summary>The player to whom the fighter belongs.</summary>
    public long Pid { get; private set; }

    public bool IsEnable { get; private set; }

    /// <summary>It floats above the ghost of another player.</summary>
    public bool IsGhost { get; set; }

    public virtual bool IsEnableHpBar => _isEnableHpBar && StoryManager.IsEnableHpBar(Guid);

    public bool IsSpeaking => _groupChat?.ActiveSelf == true;

    /// <summary>On a stage, where a dozen heroes are seen close together, full bars would only lie on hats and faces.</summary>
    protected virtual bool IsBarSeenWhileFull => Display.Stage is null;

    protected virtual bool IsBarWanted =>
        IsLifeShown && !_isPeaceful && !StoryManager.IsPeaceMode && (IsBarSeenWhileFull || _sliderHpBar.Value < 1 || _sliderHpBarSub is { Value: < 1 });

    /// <summary>A large bar may tell it elsewhere. What the fighter says and feels is seen all the same.</summary>
    protected bool IsLifeShown { get; private set; } = true;

    /// <summary>How high the fighter is, in points.</summary>
    public float Height => _groupHud.Ui.AnchoredPosition.Y;

    /// <summary>The top of the fighter's head, in points.</summary>
    public Vector2 Head => new Vector2(Owner.Transform.Position.X, Owner.Transform.Position.Y) / GameUtil.PixelToUnit + _groupHud.Ui.AnchoredPosition;

    /// <summary>Half the width of what it says, in points.</summary>
    public float HalfWords => _groupChat?.Ui.Width / 2 ?? 0;

    /// <summary>Where it shows how the fighter feels.</summary>
    public SceneObject? EmoticonSpot => _emoticonSpot;

    /// <summary>In points; 0 while no name is seen.</summary>
    public float NameWidth => _groupName is { ActiveInHierarchy: true } ? _textName!.PreferredWidth : 0;

    /// <summary>What it says stands so far beside its usual place, in points.</summary>
    public Vector2 BubbleWay { get; private set; }

    public virtual void Initialize()
    {
        _followRender = null;
        _chatCoroutine = null;
        IsEnable = true;
        _groupChat?.SetActive(false);
    }

    public virtual void SetGuid(uint guid)
    {
        Guid = guid;
        ShowBar(_sliderHpBar, 1);
        if (_sliderHpBarSub is { } trailing)
            ShowBar(trailing, 1);
    }

    public void SetPid(long pid) => Pid = pid;

    public void SetName(string name)
    {
        _groupName?.SetActive(name.Length > 0);
        _textName?.Text = name.ToLiteral();
    }

    /// <summary>So many points from its usual place.</summary>
    public void MoveName(Vector2 way) => _groupName?.Ui.AnchoredPosition = _namePlace + way;

    /// <summary>As pale as the fighter is drawn.</summary>
    public void SetNameAlpha(float alpha) => _canvasName?.Alpha = alpha;

    public void SetNameColor(int teamIndex)
    {
        if (teamIndex < NameColors.Count)
            _textName?.Color = NameColors[teamIndex];
    }

    public void SetHpImage(int teamIndex)
    {
        if (teamIndex < SpriteHps.Count)
            _sliderHpBar.Fill?.Sprite = Sprites.Find(SpriteHps[teamIndex]);
    }

    /// <summary>Where nobody can be hurt the bar would only lie on the faces of the crowd behind.</summary>
    public void SetPeaceful(bool isPeaceful)
    {
        _isPeaceful = isPeaceful;
        _canvasBars.Alpha = IsBarWanted ? 1 : 0;
    }

    /// <summary>Each frame.</summary>
    public virtual void ShowLife(bool isShown) => IsLifeShown = isShown;

    /// <summary>Each frame.</summary>
    public void FadeBar()
    {
        var way = Clock.Delta / BarSeconds;
        _canvasBars.Alpha = Math.Clamp(_canvasBars.Alpha + (IsBarWanted ? way : -way), 0, 1);
    }

    public void SetEnable(bool isEnabled)
    {
        IsEnable = isEnabled;
        Owner.SetActive(isEnabled);
    }

    public void SetFollow(RenderComponent? render) => _followRender = render;

    public void SetIsEnableHpBar(bool isEnabled) => _isEnableHpBar = isEnabled;

    /// <summary>How high the fighter is, in points: everything floats above that.</summary>
    public virtual void SetHeight(int height) => _groupHud.Ui.AnchoredPosition = new Vector2(0, height);

    /// <summary>The second bar follows slowly, so that a heavy blow can be seen. The fallen lose their names, which would lie on those who fight on.</summary>
    public virtual void SetHp(BigInteger current, BigInteger max)
    {
        _groupName?.SetActive(current > 0 && _textName is { Text.Length: > 0 });
        var share = current > 0 ? (float)((double)current / (double)max) : 0;
        var isShown = IsEnableHpBar && current > 0;
        _frame?.SetActive(IsEnableHpBar);
        _sliderHpBar.Owner.SetActive(isShown);
        if (_sliderHpBar.Owner.ActiveInHierarchy)
            _sliderHpBar.Slide(share, current > 0 ? 0.15f : 0.2f);
        else
            _sliderHpBar.Value = share;
        if (_sliderHpBarSub is not { } trailing)
            return;
        trailing.Owner.SetActive(isShown);
        if (!trailing.Owner.ActiveInHierarchy)
            trailing.Value = share;
        else if (current > 0)
            trailing.Slide(share, 1).SetEase(Ease.OutQuad).SetDelay(0.15f);
        else
            trailing.Slide(0, 2);
    }

    /// <summary>A story begins or ends: bars go, or come back.</summary>
    public void RefreshHpBar()
    {
        _frame?.SetActive(IsEnableHpBar);
        _sliderHpBar.Owner.SetActive(IsEnableHpBar && _sliderHpBar.Value > 0);
        _sliderHpBarSub?.Owner.SetActive(IsEnableHpBar && _sliderHpBar.Value > 0);
    }

    public virtual void Clear()
    {
        SetAtOnce(_sliderHpBar, 0);
        if (_sliderHpBarSub is { } trailing)
            SetAtOnce(trailing, 0);
    }

    public void MoveBubble(Vector2 way)
    {
        BubbleWay = way;
        _groupChat?.Ui.AnchoredPosition = _bubblePlace + way;
    }

    /// <summary>For so many seconds; 0 is as long as it takes to read.</summary>
    public virtual void SetChatBubble(string text, float lifeTime)
    {
        if (_groupChat is null)
            return;
        StopRoutine(_chatCoroutine);
        MoveBubble(default);
        // Words take the place of a feeling.
        _emoticonSpot?.SetActive(false);
        _emoticonSpot?.SetActive(true);
        if (text.Length > LongestChatLine + 1)
            text = text.Insert(text.LastIndexOf(' ', LongestChatLine) is > 0 and var space ? space + 1 : LongestChatLine, "\n");
        _chatCoroutine = StartRoutine(ShowBubble(text, lifeTime > 0 ? lifeTime : text.Length / 6f + 3));
    }

    public void Hush() => _groupChat?.SetActive(false);

    /// <summary>Each frame: to where the fighter is drawn.</summary>
    public void UpdatePosition()
    {
        if (_followRender is { ThisTransform: not null } followed)
            Owner.Transform.Position = followed.ShownPosition;
    }

    protected override void OnCreated()
    {
        _bubblePlace = _groupChat?.Ui.AnchoredPosition ?? default;
        _namePlace = _groupName?.Ui.AnchoredPosition ?? default;
    }

    /// <summary>Nobody counts the seconds of what it says while it is hidden.</summary>
    protected override void OnDisabled() => Hush();

    protected static void SetAtOnce(Slider bar, float value)
    {
        Tweens.Kill(bar);
        bar.Value = value;
    }

    private void ShowBar(Slider bar, float value)
    {
        bar.Owner.SetActive(IsEnableHpBar);
        SetAtOnce(bar, value);
    }

    private IEnumerator ShowBubble(string text, float seconds)
    {
        _textChat?.Text = text;
        _groupChat!.SetActive(true);
        _groupChat.Get<TransCurveScaler>()?.Replay();
        yield return Wait.Seconds(seconds);
        _groupChat.SetActive(false);
        _chatCoroutine = null;
    }
}

/// <summary>Also says how much a boss has left.</summary>
public sealed class UiBattleBossHud : UiBattleHud
{
    /// <summary>From the head to the upper edge of the bar, and to that of the name above it, in points.</summary>
    private const int BarTop = 66, NameTop = 135;

    private RichText? _textPercentage;
    private int _height;

    protected override bool IsBarWanted => IsLifeShown;

    /// <summary>Said once, after the entrance.</summary>
    public string Greeting { get; set; } = "";

    public bool IsLifeSeen => IsLifeShown && IsEnable && _groupHud.ActiveSelf;

    /// <summary>Half the width of its bar, in points.</summary>
    public float HalfBar => Owner.Ui.Width / 2;

    /// <summary>By how much it hangs lower than it would have to for the fighter alone, in points.</summary>
    public float Drop => _height - Height;

    /// <summary>He cannot be killed.</summary>
    public bool IsMeter { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        Greeting = "";
        _groupHud.SetActive(true);
    }

    public override void SetGuid(uint guid)
    {
        base.SetGuid(guid);
        ShowPercentage(1);
    }

    public override void SetHeight(int height)
    {
        _height = height;
        base.SetHeight(height);
    }

    public override void ShowLife(bool isShown)
    {
        base.ShowLife(isShown);
        _textPercentage?.Owner.SetActive(isShown);
    }

    /// <summary>Keeps its bar and its name below that height in the world, in points.</summary>
    public void StayBelow(float top) => base.SetHeight(
        (int)Math.Min(_height, top - (IsBarWanted && NameWidth == 0 ? BarTop : NameTop) - Owner.Transform.Position.Y * GameUtil.UnitToPixel));

    /// <summary>Of somebody who cannot be killed it says what he has taken; only that comes as both values.</summary>
    public override void SetHp(BigInteger current, BigInteger max)
    {
        if (!IsMeter)
        {
            base.SetHp(current, max);
            ShowPercentage((double)current / (double)max);
        }
        else if (current == max)
        {
            _textPercentage?.Text = current.ToPrice();
        }
    }

    public override void Clear()
    {
        base.Clear();
        ShowPercentage(0);
    }

    /// <summary>Nothing lies on its face while it makes its entrance.</summary>
    protected override void OnFrame()
    {
        var isEntering = GM.FindEntity(Guid)?.GetState()?.CurrentState == (int)ACTOR_STATE_TYPE.WAIT;
        _groupHud.SetActive(!isEntering);
        if (isEntering || Greeting.Length == 0)
            return;
        UiBattleWindow.Instance?.Speak(this, Greeting, 0);
        Greeting = "";
    }

    private void ShowPercentage(double share) => _textPercentage?.Text = string.Create(LocalizeUtil.Numbers, $"{Math.Clamp(share, 0, 1) * 100:f1}%");
}
