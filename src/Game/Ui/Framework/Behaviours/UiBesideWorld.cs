namespace Quellmoor.Game;

/// <summary>Its canvas is seen only while the screen is a menu beside the world, or only while it is not.</summary>
public sealed class UiBesideWorld : Component
{
    private bool _isInverse;

    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit() => Owner.Get<Canvas>()!.Enabled = Display.IsMenu != _isInverse;
}
