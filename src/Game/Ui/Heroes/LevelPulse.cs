namespace Quellmoor.Game;

/// <summary>A level that has just risen flashes white and swells a little.</summary>
public static class LevelPulse
{
    private const float Seconds = 0.1f;
    private const float ShrinksAt = 0.15f;
    private const float Size = 1.05f;

    private static readonly Color gold = new(0.996f, 0.8f, 0.1764f, 1);

    /// <summary>Waits until it is restarted, and ends as it began.</summary>
    public static Sequence Make(RichText text)
    {
        var pulse = new Sequence()
            .Append(text.Tint(Color.White, Seconds).SetEase(Ease.OutExpo))
            .Append(text.Tint(gold, Seconds).SetEase(Ease.InExpo))
            .Insert(0, text.Owner.Transform.Scale(Size, Seconds))
            .Insert(ShrinksAt, text.Owner.Transform.Scale(1, Seconds))
            .Keep();
        pulse.OnDone(() => pulse.Rewind());
        pulse.Rewind();
        return pulse;
    }
}
