namespace Quellmoor.Game;

/// <summary>The scene behind a window that has just opened steps back a little. It is larger than its frame.</summary>
public sealed class UiStepBack : Component
{
    private const float NearScale = 1.25f;
    private const float FarScale = 1.15f;
    private const float Seconds = 0.4f;

    protected override void OnEnabled()
    {
        Tweens.Kill(Owner.Ui);
        Owner.Ui.LocalScale = new(NearScale, NearScale, 1);
        Owner.Ui.Scale(FarScale, Seconds).SetEase(Ease.OutQuad);
    }
}
