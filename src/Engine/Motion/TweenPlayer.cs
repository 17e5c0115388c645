using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>What a <see cref="TweenPlayer"/> moves.</summary>
public enum TweenKind
{
    /// <summary>Units away from where the template puts the object.</summary>
    Move,
    Scale,

    /// <summary>The alpha of the canvas group or picture on the object; only the first number counts.</summary>
    Fade,
}

/// <summary>A tween that a template describes and code plays again and again.</summary>
public class TweenPlayer : Component
{
    private Tween tween;

    public TweenKind Kind { get; set; }

    public Vector2 From { get; set; }

    public Vector2 To { get; set; }

    public float Duration { get; set; } = 0.3f;

    public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>Replaces the ease: the share of the way over a time of 0 to 1.</summary>
    public AnimationCurve? Curve { get; set; }

    /// <summary>How many rounds it plays; 0 for ever.</summary>
    public int Rounds { get; set; } = 1;

    public bool BackAndForth { get; set; }

    /// <summary>Whether it starts anew each time the object appears.</summary>
    public bool PlaysOnShow { get; set; }

    /// <summary>Called at each end.</summary>
    public Action? Done { get; set; }

    public float Delay
    {
        get;
        set
        {
            field = value;
            tween.SetDelay(value);
        }
    }

    public bool IsPlaying => tween.IsPlaying;

    public void Play() => Prepare().Play();

    public void Pause() => tween.Pause();

    /// <summary>Goes back to the start value and waits there.</summary>
    public void Rewind() => Prepare().Rewind();

    public void Restart() => Prepare().Restart();

    protected override void OnEnabled()
    {
        if (PlaysOnShow)
            Restart();
    }

    protected override void OnDisabled() => Pause();

    /// <summary>Makes the tween at its first use, when the object has found its place, and then keeps it.</summary>
    private Tween Prepare()
    {
        if (tween.IsAlive)
            return tween;
        tween = Make().SetDelay(Delay).Repeat(Rounds == 0 ? Tween.Endless : Rounds, BackAndForth).Keep().OnDone(() => Done?.Invoke());
        if (Curve is { } curve)
            tween.SetEase(curve.Evaluate);
        else
            tween.SetEase(Ease);
        tween.Pause();
        return tween;
    }

    private Tween Make()
    {
        if (Kind == TweenKind.Scale)
            return Owner.Transform.Scale(To, Duration).From(From);
        if (Kind == TweenKind.Move)
        {
            if (Owner.Transform is UiTransform ui)
                return ui.MoveAnchored(ui.AnchoredPosition + To, Duration).From(ui.AnchoredPosition + From);
            var place = Owner.Transform.LocalPosition.AsVector2();
            return Owner.Transform.Move(place + To, Duration).From(place + From);
        }
        if (Owner.Get<CanvasGroup>() is { } group)
            return group.Fade(To.X, Duration).From(From.X);
        if (Owner.Get<Graphic>() is { } graphic)
            return graphic.Fade(To.X, Duration).From(From.X);
        Log.Warning($"{Owner.Name} has nothing that fades");
        return default;
    }
}
