namespace Quellmoor.Game;

/// <summary>Switches its object when it first appears, after everything on it was made ready.</summary>
public sealed class SetActiveObject : Component
{
    private bool isActiveWhenStart;

    protected override void OnStarted() => Owner.SetActive(isActiveWhenStart);
}
