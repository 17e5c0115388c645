namespace Quellmoor.Game;

/// <summary>Shows one of several objects.</summary>
public sealed class ObjectSelecter : Component
{
    private SceneObject[] _targets = [];
    private int _startIndex = -1;   // none: all stay as they are

    /// <summary>An index beyond the last hides them all.</summary>
    public void Select(int index) => _targets.ShowOnly(index);

    protected override void OnStarted()
    {
        if (_startIndex >= 0)
            Select(_startIndex);
    }
}
