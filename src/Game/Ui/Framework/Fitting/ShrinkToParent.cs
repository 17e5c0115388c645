namespace Quellmoor.Game;

/// <summary>As wide as its content, and smaller as a whole where that is more than its parent has room for.</summary>
public sealed class ShrinkToParent : SizeFitter
{
    /// <summary>Its scale when there is room enough.</summary>
    private float _largest = 1;
    private float _room;

    private float Room => Owner.Parent?.Ui?.Width ?? 0;

    public override void ArrangeWidth()
    {
        base.ArrangeWidth();
        Shrink();
    }

    protected override void OnCreated() => HorizontalFit = FitMode.Preferred;

    /// <summary>In a new window the parent often gets its width last, and no layout tells its children.</summary>
    protected override void OnFrame()
    {
        if (Room != _room)
            Shrink();
    }

    private void Shrink()
    {
        _room = Room;
        var width = Owner.Ui.Width;
        var scale = width > 0 ? Math.Min(_largest, _room / width) : _largest;
        Owner.Transform.LocalScale = new(scale, scale, 1);
    }
}
