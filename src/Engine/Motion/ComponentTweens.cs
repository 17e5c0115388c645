namespace Quellmoor.Engine;

/// <summary>Tweens of what components show: colours, bars, letters, and any number of one's own.</summary>
public static class ComponentTweens
{
    private static readonly TweenProperty<Graphic> color = new(
        static target => target.Color, static (target, value) => target.Color = value);

    private static readonly TweenProperty<Graphic> alpha = new(
        static target => target.Color.A, static (target, value) => target.Color = target.Color with { A = value });

    private static readonly TweenProperty<CanvasGroup> groupAlpha = new(
        static target => target.Alpha, static (target, value) => target.Alpha = value);

    private static readonly TweenProperty<Slider> sliderValue = new(
        static target => target.Value, static (target, value) => target.Value = value);

    private static readonly TweenProperty<Image> fillAmount = new(
        static target => target.FillAmount, static (target, value) => target.FillAmount = value);

    private static readonly TweenProperty<RichText> fontSize = new(
        static target => target.FontSize, static (target, value) => target.FontSize = value);

    /// <summary>Changes to a colour, its alpha included.</summary>
    public static Tween Tint(this Graphic target, Color to, float seconds) => color.Run(target, to, seconds);

    public static Tween Fade(this Graphic target, float to, float seconds) => alpha.Run(target, to, seconds);

    public static Tween Fade(this CanvasGroup target, float to, float seconds) => groupAlpha.Run(target, to, seconds);

    public static Tween Slide(this Slider target, float to, float seconds) => sliderValue.Run(target, to, seconds);

    /// <summary>Changes how much of a picture is there.</summary>
    public static Tween FillTo(this Image target, float to, float seconds) => fillAmount.Run(target, to, seconds);

    public static Tween ResizeFont(this RichText target, float to, float seconds) => fontSize.Run(target, to, seconds);

    /// <summary>Changes any number that can be read and written; it ends with the component that it belongs to.</summary>
    public static Tween Animate(this Component owner, Func<float> read, Action<float> write, float to, float seconds) =>
        new TweenProperty<Component>(_ => read(), (_, value) => write(value)).Run(owner, to, seconds);
}
