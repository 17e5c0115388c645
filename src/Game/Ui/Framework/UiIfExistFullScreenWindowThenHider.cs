namespace Quellmoor.Game;

/// <summary>Hides something as long as a full-screen window is open.</summary>
public sealed class UiIfExistFullScreenWindowThenHider : Component
{
    private SceneObject? _objectTarget;

    protected override void OnEnabled() => Show();

    protected override void OnFrame() => Show();

    private void Show() => _objectTarget?.SetActive(UIManager.Instance.GetOpendFullScreenWindowCount() == 0);
}
