namespace Quellmoor.Game;

/// <summary>Other objects are seen while its own is, or while it is not.</summary>
public sealed class SendActiveState : Component
{
    private SceneObject[] _passTargets = [];
    private bool _isInverse;

    protected override void OnEnabled() => Pass(true);

    protected override void OnDisabled() => Pass(false);

    private void Pass(bool isActive)
    {
        foreach (var target in _passTargets)
            target.SetActive(isActive != _isInverse);
    }
}
