namespace Quellmoor.Game;

/// <summary>Its canvas is seen only while the screen is a menu beside the world, or only while it is not.</summary>
public sealed class UiBesideWorld : Component
{
    /// <summary>What is there while the canvas is not seen.</summary>
    private SceneObject? _instead;
    private bool _isInverse;

    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        var isSeen = Display.IsMenu != _isInverse;
        Owner.Get<Canvas>()!.Enabled = isSeen;
        _instead?.SetActive(!isSeen);
    }
}
