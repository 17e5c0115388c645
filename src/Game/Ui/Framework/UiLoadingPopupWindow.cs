using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A curtain over the whole screen while one scene or battle goes and the next is built.</summary>
public sealed partial class UiLoadingPopupWindow : UiStaticPopupWindow<UiLoadingPopupWindow>, IBlockEscape, IDontForcedQuit
{
    private const float FADING_DELAY = 0.3f;
    private const float LOADING_DELAY = 0.5f;

    /// <summary>Seconds for which the curtain waits for pictures that are still being read. Slow computers need some for the first battle.</summary>
    private const float MostPatience = 10;

    /// <summary>Seconds for which it waits for its own pictures. Until then one sees what was there before.</summary>
    private const float LongestDelay = 3;

    /// <summary>What was only just built asks for its pictures once it is drawn.</summary>
    private const int FramesToAsk = 3;

    private enum LOADING_STATE
    {
        BEGIN_LOADING, END_LOADING, OPENING, IDLE,
    }

    private static readonly List<Action> _eventEndLoading = [];
    private static LOADING_STATE _loadingState = LOADING_STATE.IDLE;

    private readonly SceneObject[] _partsOfTitle = new SceneObject[2];
    private readonly SceneObject[] _partsOfPlace = new SceneObject[2];
    private SceneObject _landscape;
    private RichText _textPlace;
    private CanvasGroup _groupBody;
    private UiTransform _rectMaskEnvironment;
    private float _rectMaskSize;
    private RichText _textLoadingTip;
    private Routine? _effectCoroutine;

    public static bool IsLoading => IsOpened;

    /// <summary>Whether it is to open, but what lies behind it is still being read.</summary>
    public static bool IsWaiting => _loadingState == LOADING_STATE.END_LOADING;

    /// <summary>So large that all of the window is seen through it.</summary>
    private Vector2 Opening => new(Math.Max(_rectMaskSize, Owner.Ui.Size.Length()));

    /// <summary>Covers the screen, also when it was just about to uncover it.</summary>
    public static void PlayBeginLoading()
    {
        if (Instance is not { } curtain)
            return;
        if (!IsLoading)
            curtain.Open();
        if (_loadingState == LOADING_STATE.BEGIN_LOADING)
            return;
        _loadingState = LOADING_STATE.BEGIN_LOADING;
        curtain.StartEffectCoroutine(curtain.Begin());
    }

    /// <summary>Covers the screen, and goes on so many seconds after the curtain has begun to be seen.</summary>
    public static IEnumerator Cover(float seconds)
    {
        PlayBeginLoading();
        if (Instance is { } curtain)
            yield return curtain.WaitForPictures();
        yield return CoroutineManager.Waitforseconds(seconds);
    }

    /// <summary>The screen can be seen again after about so many seconds.</summary>
    public static void PlayEndLoading(float delay)
    {
        if (!IsLoading || _loadingState is LOADING_STATE.END_LOADING or LOADING_STATE.OPENING)
            return;
        _loadingState = LOADING_STATE.END_LOADING;
        Instance!.StartEffectCoroutine(Instance.End(delay));
    }

    /// <summary>Called once, when the curtain has gone.</summary>
    public static void AddEventEndLoading(Action func) => _eventEndLoading.Add(func);

    public override void Open()
    {
        base.Open();
        ShowPlace();
        SetSpineCharacters();
        SetLoadingTip();
    }

    public override void Quit()
    {
        _loadingState = LOADING_STATE.IDLE;
        base.Quit();
        Action[] waiting = [.. _eventEndLoading];
        _eventEndLoading.Clear();
        foreach (var func in waiting)
            func();
    }

    public void SetLoadingTip(string text)
    {
        _textLoadingTip.Text = text;
        _textLoadingTip.Owner.Parent!.SetActive(text.Length > 0);
    }

    /// <summary>A game that was ended behind its curtain leaves nothing to the next one in the same process.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        _loadingState = LOADING_STATE.IDLE;
        _eventEndLoading.Clear();
    }

    protected override void OnStarted() => RescaleBody();

    protected override void OnSizeChanged()
    {
        RescaleBody();
        if (_rectMaskEnvironment.SizeOffset.X >= _rectMaskSize)
            _rectMaskEnvironment.SizeOffset = Opening;
    }

    /// <summary>Goes on while scenes change.</summary>
    private void StartEffectCoroutine(IEnumerator steps)
    {
        _effectCoroutine?.Stop();
        _effectCoroutine = CoroutineManager.Instance.StartRoutine(steps);
    }

    /// <summary>On the way from one place to another, a wide window shows where that leads; else there is the title's picture.</summary>
    private void ShowPlace()
    {
        var isOnTheWay = Display.Stage is not null && GM.Instance?.IsExiting == true;
        foreach (var part in _partsOfTitle)
            part.SetActive(!isOnTheWay);
        foreach (var part in _partsOfPlace)
            part.SetActive(isOnTheWay);
        if (!isOnTheWay)
            return;
        (_textPlace.Text, var landscape) = Battles.FindNextPlace();
        StageScenery.PaintWhole(landscape, _landscape);
    }

    /// <summary>Whoever is new reads the first one: the others speak of what he has yet to see.</summary>
    private void SetLoadingTip()
    {
        if (TableManager.Instance.LoadingTipTableData is { Infos: { Count: > 0 } tips })
            SetLoadingTip(LocalizeUtil.GetText((UserManager.Instance.GetLastClearMainStageIndex() == 0 ? tips[0] : Dice.Views.Pick(tips)).text));
        else
            SetLoadingTip(_textLoadingTip.Text);
    }

    /// <summary>The picture is drawn for one shape of screen; on others all of it is seen, with a plain edge.</summary>
    private void RescaleBody()
    {
        var screen = Owner.Parent!.Ui.Size;
        var scale = Math.Min(screen.X / UiUtil.DEFAULT_SCREEN_WIDTH, screen.Y / UiUtil.DEFAULT_SCREEN_HEIGHT);
        _groupBody.Owner.Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    private IEnumerator Begin()
    {
        Tweens.Kill(_rectMaskEnvironment);
        Tweens.Kill(_groupBody);
        _rectMaskEnvironment.SizeOffset = Vector2.Zero;
        _groupBody.Alpha = 0;
        yield return WaitForPictures();
        _groupBody.Fade(1, FADING_DELAY).SetEase(Ease.Linear);
        yield return CoroutineManager.Waitforseconds(FADING_DELAY);
        _rectMaskEnvironment.Resize(Opening, LOADING_DELAY).SetEase(Ease.OutBack);
        yield return CoroutineManager.Waitforseconds(LOADING_DELAY);
        _rectMaskEnvironment.SizeOffset = Opening;   // the window may have grown meanwhile
        _loadingState = LOADING_STATE.IDLE;
    }

    /// <summary>What it shows is known at the end of the frame in which it opens.</summary>
    private IEnumerator WaitForPictures()
    {
        yield return CoroutineManager.Waitforendofframe;
        for (var waited = 0f; waited < LongestDelay && !Canvas.HasPicturesOf(_groupBody.Owner); waited += Clock.Delta)
            yield return null;
    }

    private IEnumerator End(float delay)
    {
        yield return null;
        if (delay > LOADING_DELAY)
            yield return Wait.Seconds(delay - LOADING_DELAY);
        if (delay > 0)
            yield return null;
        for (var (waited, calmFrames) = (0f, 0); waited < MostPatience && calmFrames < FramesToAsk; waited += Clock.Delta)
        {
            calmFrames = Sprites.AreBeingRead ? 0 : calmFrames + 1;
            yield return null;
        }
        _loadingState = LOADING_STATE.OPENING;
        Tweens.Kill(_rectMaskEnvironment);
        Tweens.Kill(_groupBody);
        _rectMaskEnvironment.Resize(Vector2.Zero, LOADING_DELAY).SetEase(Ease.InBack);
        yield return CoroutineManager.Waitforseconds(LOADING_DELAY);
        _groupBody.Fade(0, FADING_DELAY).SetEase(Ease.Linear);
        yield return CoroutineManager.Waitforseconds(FADING_DELAY);
        Quit();
    }
}
