namespace Quellmoor.Game;

/// <summary>Moves its object to one of several prepared places.</summary>
public sealed class ObjectTransformer : Component
{
    private UiTransform[] _transformTargets = [];
    private int _startIndex;

    public void Set(int index)
    {
        if (_transformTargets.IsValid(index))
            Owner.Ui.SetRect(_transformTargets[index]);
    }

    protected override void OnStarted() => Set(_startIndex);
}
