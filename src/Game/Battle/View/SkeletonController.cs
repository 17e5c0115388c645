using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The figure of a battle object: plays one animation at a time and says how many ticks it takes.</summary>
public sealed partial class SkeletonController : SkeletonRenderer
{
    private const float LeastAlpha = 0;
    private const string ShadowSlot = "shadow";
    private const string Run = "run", Dash = "dash", Idle = "idle";
    private const string HurtPicture = "hurt";
    private const float LightShare = 0.35f;  // of the place's light that falls on figures: they stay the brightest thing there
    private const float FillShare = 0.4f;    // how much of the light's hue also fills the dark parts
    private const float MixSeconds = 0.08f;  // from one movement into the next, so that nobody jumps
    private const float LastRowShrinks = 0.12f, LastRowDarkens = 0.22f, SameDepth = 0.002f;
    private const float SlowestSteps = 0.7f, FastestSteps = 1.8f;   // legs look broken beyond

    /// <summary>The colour that tells one of a crowd from the others.</summary>
    public Color Tone = Color.White;

    /// <summary>The figure to show.</summary>
    public SkeletonData? Data;

    /// <summary>
    /// The field, on which everybody may be drawn farther from others than he stands. Its bones stay where they are: rules never see it.
    /// </summary>
    public StageBg? Field;

    /// <summary>How a wide window shows it.</summary>
    public StageLook Look = new();

    /// <summary>How high above the ground it is, in world units.</summary>
    public float Lift;

    /// <summary>Whether it turns and grows about its middle, as what flies does, and not about the ground below it.</summary>
    public bool Flies;

    /// <summary>The light of the place. Whatever throws a shadow stands in it; spells and arrows shine by themselves.</summary>
    public Color PlaceLight = Color.White;

    /// <summary>Lifts the lines of a body for good: a crowd of ghosts is pale, and whoever fights among them stands out.</summary>
    public Color Haze = Color.Black;

    /// <summary>Where in its movement it begins to wait, as a share: shots begin at its bones, so chance has no say in it.</summary>
    public float Beat;

    /// <summary>How fast it moves; 1 as it was drawn.</summary>
    public float AnimationSpeed = 1;

    /// <summary>Points a second that it covers when it runs: its steps keep up with them. Rules never see it.</summary>
    public float Pace;

    private float? _height;
    private float _middle;
    private float _steps = 1;
    private Color _tint = Color.White;
    private float _alpha = 1;

    /// <summary>Its row in a crowd: 0 stands in front, 1 far behind others, smaller and darker.</summary>
    public float Depth
    {
        get;
        set
        {
            if (MathF.Abs(field - value) < SameDepth)
                return;
            field = value;
            ApplyTint();
        }
    }

    public override float ShownSize => (1 - LastRowShrinks * Depth) * Look.Grown;

    public override float FullSize => Math.Max(ShownSize, Look.FullSize);

    /// <summary>Half its width at rest, in points.</summary>
    public float HalfWidth { get; private set; }

    /// <summary>How high it is, in points: from its feet to the top of all that it wore when somebody asked first.</summary>
    public float Height => _height ??= Skeleton?.Bounds().Max.Y ?? 0;

    /// <summary>A figure that never played anything stays hidden.</summary>
    public bool IsStartPlayAnimation { get; private set; }

    protected override Matrix3x2 Place => Field is { } place
        ? Matrix3x2.CreateScale(new Vector2(Look.IsTurned ? -1 : 1, 1) * place.FigureSize * Look.Size) * Owner.Transform.WorldMatrix
            * Matrix3x2.CreateTranslation(Shift)
        : Owner.Transform.WorldMatrix;

    /// <summary>Where it is, in world units.</summary>
    public Vector2 Spot => new Vector2(Owner.Transform.Position.X, Owner.Transform.Position.Y) - Look.UnseenShake;

    /// <summary>How far from its place it is seen, in world units.</summary>
    public Vector2 Shift => Look.Aside - Look.UnseenShake + ToMiddle
        + (Field?.FindShift(Spot - new Vector2(0, Lift), Lift, IsFigure && Look.Grown == 1) ?? Vector2.Zero);

    /// <summary>How large it is drawn beside others of its kind.</summary>
    public float SeenSize => (Field?.FigureSize ?? 1) * Look.Size * Look.Grown;

    /// <summary>Brings its middle back to where it is while it neither turns nor grows.</summary>
    private Vector2 ToMiddle
    {
        get
        {
            if (!Flies)
                return Vector2.Zero;
            var middle = new Vector2(0, _middle * GameUtil.PixelToUnit * SeenSize);
            return middle - Vector2.TransformNormal(middle, Owner.Transform.WorldMatrix);
        }
    }

    private bool IsRender => _alpha > LeastAlpha;

    private Color Light => IsFigure ? Color.Lerp(Color.White, PlaceLight, LightShare) : Color.White;

    /// <summary>Whether it is somebody or something that stands there: spells throw no shadow.</summary>
    private bool IsFigure { get; set; }

    /// <summary>Brings it back to the beginning: hidden, at rest, in its own colours.</summary>
    public void Initialize()
    {
        if (Data is null)
            return;
        Hide();
        Initialize(Data);
        IsFigure = Data.FindSlot(ShadowSlot) >= 0;
        var bounds = Skeleton!.Bounds();
        HalfWidth = bounds.Width / 2;
        _middle = bounds.Center.Y;
        _height = null;
        AnimationSpeed = _steps = 1;
        Pace = Depth = 0;
        IsStartPlayAnimation = false;
        _alpha = 1;
        _tint = Color.White;
        Tone = Color.White;
        Haze = Color.Black;
        SetBlackTint(Color.Black);
    }

    /// <summary>
    /// Plays an animation and tells in how many seconds it has run once; 0 when nothing new began, as with the one that runs already. An
    /// empty name ends the present one.
    /// </summary>
    public float PlayAnimation(string? name, bool loop, bool forced = false)
    {
        IsStartPlayAnimation = true;
        if (!forced && name == GetAnimationName())
            return 0;
        if (string.IsNullOrEmpty(name))
        {
            State?.Clear();
            return 0;
        }
        var wasPlaying = State?.Current is not null;
        if ((State?.Set(name, loop) ?? State?.Set(name.ToLowerInvariant(), loop)) is not { } entry)
            return 0;
        if (wasPlaying && IsFigure)
            entry.MixDuration = MixSeconds;
        // Who waits together does not breathe and blink together.
        if (loop && entry.Name.StartsWith(Idle, StringComparison.Ordinal))
            entry.Time = Beat * entry.Duration;
        var drawn = (entry.Animation?.Speed ?? 0) * (Data?.Size ?? 1);
        _steps = drawn > 0 && Pace > 0 ? Math.Clamp(Pace / drawn, SlowestSteps, FastestSteps) : 1;
        return entry.CompletionTime;
    }

    /// <summary>Finds how it runs: whoever is faster than his legs can be leaps, and his feet do not slide.</summary>
    public string FindGait(string name) =>
        name == Run && FindAnimation(Run) is { Speed: > 0 } run && Pace > run.Speed * Data!.Size * FastestSteps && IsContainAnimation(Dash) ? Dash : name;

    /// <summary>Lets an animation follow the present one.</summary>
    public void AddAnimation(string? name, bool loop)
    {
        if (!string.IsNullOrEmpty(name))
            State?.Add(name, loop);
    }

    /// <summary>Moves on without showing it.</summary>
    public void SetAnimationTime(float delta) => State?.Advance(delta);

    /// <summary>The length of the present animation in ticks.</summary>
    public int GetAnimationFrame() => CustomMath.RoundToInt(GetAnimationTime() * TickController.BaseFPS / AnimationSpeed);

    /// <summary>The length of the present animation in seconds, at its own speed.</summary>
    public float GetAnimationTime() => State?.Current?.Duration ?? 0;

    public string? GetAnimationName() => State?.Current?.Name;

    public bool IsLoop() => State?.Current?.Loops ?? false;

    public SkeletonAnimation? FindAnimation(string? name) => Skeleton?.Data.FindAnimation(name);

    public bool IsContainAnimation(string? name) => FindAnimation(name) is not null;

    public Bone? FindBone(string? name) => Skeleton?.FindBone(name);

    /// <summary>Colours the figure once it is applied.</summary>
    public void SetColorTint(Color color) => _tint = color;

    /// <summary>Lifts the dark parts of the picture.</summary>
    public void SetBlackTint(Color color)
    {
        var least = Math.Min(Light.R, Math.Min(Light.G, Light.B));
        var haze = IsFigure ? Haze : Color.Black;
        Skeleton?.Dark = new Color(Fill(color.R + haze.R, Light.R), Fill(color.G + haze.G, Light.G), Fill(color.B + haze.B, Light.B));
        ApplyTint();

        float Fill(float own, float light) => Math.Min(1, own + (light - least) * FillShare);
    }

    public void ApplyTint()
    {
        var color = _tint * Light * Tone;
        var brightness = 1 - LastRowDarkens * Depth;
        Color = new Color(color.R * brightness, color.G * brightness, color.B * brightness, color.A);
    }

    public void SetRendererAlpha(float alpha)
    {
        _alpha = alpha;
        Skeleton?.Color = Skeleton.Color with { A = alpha };
    }

    /// <summary>Keeps the face that it has for blows, if it has one, until it is taken out of the battle.</summary>
    public void LookHurt()
    {
        if (Skeleton is not { Skin: null } skeleton)
            return;
        var skin = new Skin(HurtPicture);
        foreach (var ((slot, name), attachment) in skeleton.Data.DefaultSkin.Attachments)
        {
            if (name == HurtPicture)
                skin.Set(slot, skeleton.Data.Slots[slot].SetupPicture!, attachment);
        }
        skeleton.Wear(skin);
    }

    public void Show() => IsShown = true;

    public void Hide() => IsShown = false;

    public void OnFrameMove(float delta, bool apply)
    {
        if (!IsRender || !IsStartPlayAnimation || !apply)
            return;
        State?.Advance(delta * AnimationSpeed * _steps);
        Pose();
    }

    public void Clear() => State?.Clear();

    /// <summary>Finds where a bone is on the field; without a bone, where the entity stands.</summary>
    public static Point GetBonePoint(Entity entity, Bone? bone) =>
        bone is null ? entity.GetTransform().Position : GetBonePosition(entity, bone).ToPoint() - entity.GetTransform().ViewOffset.ToInt();

    /// <summary>Finds where a bone is, in world units.</summary>
    public static Vector2 GetBonePosition(Entity entity, Bone bone)
    {
        if (entity.GetRender()?.ThisTransform is not { } transform)
            return Vector2.Zero;
        return Vector2.Transform(bone.Position * GameUtil.PixelToUnit, transform.WorldMatrix);
    }
}
