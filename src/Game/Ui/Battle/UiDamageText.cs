using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A number or a word that rises above somebody who was hit or healed.</summary>
public class UiDamageText : Component
{
    private const string Normal = "damage_normal", Critical = "damage_critical", SuperCritical = "damage_super_critical";
    private const string HyperCritical = "damage_hyper_critical", Added = "damage_add", Healing = "damage_heal";
    private const float AllySize = 0.7f;
    private const float NormalSeconds = 0.9f;
    private const int ArcHeight = 200;
    private const int Lanes = 5;

    private RichText _textDamage;
    private CanvasGroup _canvasAlpha;

    // Where a text begins, in points from whom it tells of.
    private float _allyHeight;    // heroes: below their faces
    private float _heavyHeight;   // heavy blows: above those who fight hand to hand
    private float _bossHeight;    // heavy blows on a boss: below its face
    private float _besideBoss;    // and by turns so far to its left and right
    private float _laneHeight;    // small ones that come together: from one to the next
    private float _laneShift;

    private float _plainSize;     // of letters, for plain blows on enemies and for what heals
    private float _usualSize;     // and for all else

    private Color _brightRim;     // for full red, green or violet, which a dark one would drown
    private Color _darkRim;

    static UiDamageText()
    {
        Register(Normal, "FFFFFF", "D8DEFF");
        Register(Critical, "FFF3A0", "FFA12E");
        Register(SuperCritical, "FFD08A", "FF5A2E");
        Register(HyperCritical, "FFB8E8", "E83AC8");
        Register(Added, "C8F4FF", "4AB8FF");
        Register(Healing, "E4FFB8", "4FD64A");

        static void Register(string name, string top, string bottom)
        {
            if (Color.TryParse(top, out var first) && Color.TryParse(bottom, out var last))
                TextGradient.Register(name, new TextGradient(first, last));
        }
    }

    /// <summary>The plain colour that was chosen last.</summary>
    public Color Color { get; private set; } = Color.White;

    /// <summary>What happens all the time, and lies behind all else.</summary>
    public static bool IsSmall(DAMAGE_TYPE type) => type is DAMAGE_TYPE.NORMAL or DAMAGE_TYPE.GUARD or DAMAGE_TYPE.MISS or DAMAGE_TYPE.IMMUNE;

    /// <summary>Beside the face of whom it tells of, not on it. Small ones that come together fly above each other.</summary>
    /// <param name="number">How many came before.</param>
    public void Place(uint number, DAMAGE_TYPE damageType, bool isAlly, bool isOfBoss)
    {
        var isHeavy = damageType is DAMAGE_TYPE.CRITICAL or DAMAGE_TYPE.SUPER_CRITICAL or DAMAGE_TYPE.HYPER_CRITICAL;
        if (isHeavy && !isAlly)
        {
            _textDamage.Owner.Ui.AnchoredPosition = isOfBoss
                ? new Vector2(number % 2 == 0 ? -_besideBoss : _besideBoss, _bossHeight)
                : new Vector2(0, _heavyHeight);
            return;
        }
        var lane = IsSmall(damageType) ? (int)(number % Lanes) - Lanes / 2 : 0;
        _textDamage.Owner.Ui.AnchoredPosition = new Vector2(lane % 2 * _laneShift, (isAlly ? _allyHeight : 0) + lane * _laneHeight);
    }

    /// <summary>The player's side sees what hurts it in red, and smaller.</summary>
    public void SetDamage(string text, DAMAGE_TYPE damageType, bool isAlly)
    {
        var (bright, dark) = isAlly ? (1f, 0.25f) : (0.75f, 0.375f);
        switch (damageType)
        {
            case DAMAGE_TYPE.NORMAL when isAlly:
                ShowVivid($"-{text}".ToBold(), new Color(1, 0, 0));
                SetSize(AllySize);
                break;
            case DAMAGE_TYPE.NORMAL:
                ShowShaded(text, Normal, Color.White);
                _textDamage.FontSize = _plainSize;
                break;
            case DAMAGE_TYPE.CRITICAL: ShowShaded(text, Critical, Color); break;
            case DAMAGE_TYPE.SUPER_CRITICAL: ShowShaded(text, SuperCritical, Color); break;
            case DAMAGE_TYPE.HYPER_CRITICAL: ShowShaded(text, HyperCritical, Color); break;
            case DAMAGE_TYPE.ADD: ShowShaded(text, Added, Color); break;
            case DAMAGE_TYPE.GUARD: ShowVivid(StringId.GUARD, new Color(dark, dark, bright)); break;
            case DAMAGE_TYPE.HP_RECOVERY:
                ShowShaded(text, Healing, Color.White);
                _textDamage.FontSize = _plainSize;
                break;
            case DAMAGE_TYPE.MISS: ShowVivid(StringId.MISS, new Color(bright, dark, bright)); break;
            case DAMAGE_TYPE.IMMUNE: Show(StringId.IMMUNE, Color); break;
            case DAMAGE_TYPE.INSTANT_KILL: ShowVivid(StringId.FATAL, new Color(1, 0, 0)); break;
            default: SetAlpha(1); break;
        }
    }

    public void SetColor(Color color) => _textDamage.Color = Color = color;

    public void SetAlpha(float alpha) => _canvasAlpha.Alpha = alpha;

    /// <summary>1 leaves it as it is.</summary>
    public void SetSize(float ratio) => _textDamage.Text = _textDamage.Text.ToSizePercent((int)(ratio * 100));

    public float GetHeight() => _textDamage.Owner.Ui.Height;

    /// <summary>Jumps out, shrinks and rises: how far it jumps, where it rests, how far it rises and for how long.</summary>
    public void Pop(float largest, float resting, float rise, float riseSeconds)
    {
        const float Jump = 0.15f, Settle = 0.4f;
        var place = Owner.Transform;
        place.LocalScale = default;
        place.Scale(new Vector2(largest), Jump).SetEase(Ease.OutExpo);
        place.Scale(new Vector2(resting), Settle).SetEase(Ease.OutExpo).SetDelay(Jump);
        place.MoveY(place.LocalPosition.Y + rise, riseSeconds).SetDelay(Jump);
    }

    /// <summary>Flies in an arc to the side from which the blow did not come. Gives no more when it has landed.</summary>
    public System.Collections.IEnumerator Fly(bool toLeft)
    {
        const float RisePace = 1.6f, FallPace = 1 / 1.2f, Landed = NormalSeconds * 1.2f;
        var start = new Vector2(Owner.Transform.LocalPosition.X, 0);
        var end = start + new Vector2(toLeft ? -ArcHeight : ArcHeight, 0);
        for (var flown = 0f; flown < Landed;)
        {
            // A long frame must not let it fall through the ground.
            flown = Math.Min(flown + Clock.Delta * (flown * 2 < NormalSeconds ? RisePace : FallPace), Landed);
            var time = flown / NormalSeconds;
            var (width, height) = (Ease.OutSine.Value(0.4f, 1.5f, time), Ease.OutQuart.Value(0.5f, 2, time * 2));
            if (time >= 0.5f)
            {
                var falling = (time - 0.5f) * 2;
                var shrink = Ease.Linear.Value(1, 0.75f, falling);
                // Half of it is left on the ground, and soon nothing.
                SetAlpha(Math.Max(0, 1 - MathF.Pow(falling, 4) / 2));
                (width, height) = (width * shrink, Ease.OutQuint.Value(2, 1.5f, falling) * shrink);
            }
            Owner.Transform.LocalScale = new Vector3(width, height, 1);
            Owner.Transform.LocalPosition = new Vector3(Parabola.Move(start, end, ArcHeight, time), 0);
            yield return Wait.EndOfFrame;
        }
    }

    protected override void OnCreated()
    {
        _darkRim = _textDamage.OutlineColor;
        _usualSize = _textDamage.FontSize;
    }

    private void Show(string text, Color color) => Show(text, color, _darkRim);

    private void ShowShaded(string text, string gradient, Color color) => Show(text.ToGradient(gradient).ToBold(), color);

    private void ShowVivid(string text, Color color) => Show(text, color, _brightRim);

    private void Show(string text, Color color, Color rim)
    {
        _textDamage.Text = text;
        _textDamage.OutlineColor = rim;
        _textDamage.FontSize = _usualSize;
        SetColor(color);
        SetAlpha(1);
    }
}

/// <summary>Numbers above the same entity, stacked as they come. Once one of them is gone, nobody joins any more.</summary>
public sealed class UiDamageGroup : Component
{
    private readonly List<UiDamageText> _damageTexts = [];

    public uint GetId { get; private set; }

    /// <summary>How many ever came.</summary>
    public int GetChildCount { get; private set; }

    public int GetRemainChild => _damageTexts.Count;

    public bool IsRemovedChild => _damageTexts.Count != GetChildCount;

    public void Initialize(uint id)
    {
        _damageTexts.Clear();
        GetId = id;
        GetChildCount = 0;
    }

    public void AddChild(UiDamageText text)
    {
        var below = _damageTexts is [.., var last] ? last.Owner.Transform.LocalPosition.Y + last.GetHeight() : 0;
        text.Owner.SetParent(Owner, keepWorldPlace: true);
        text.Owner.Transform.LocalScale = Vector3.One;
        text.Owner.Transform.LocalPosition = new Vector3(text.Owner.Transform.LocalPosition.X, below, 0);
        _damageTexts.Add(text);
        GetChildCount++;
    }

    public void RemoveChild(UiDamageText text) => _damageTexts.Remove(text);
}
