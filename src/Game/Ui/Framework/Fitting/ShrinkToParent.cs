namespace Quellmoor.Game;

/// <summary>As wide as its content, and smaller as a whole where that is more than its parent has room for.</summary>
public sealed class ShrinkToParent : SizeFitter
{
    /// <summary>Its scale when there is room enough.</summary>
    private float _largest = 1;

    public override void ArrangeWidth()
    {
        base.ArrangeWidth();
        var (width, room) = (Owner.Ui.Width, Owner.Parent?.Ui?.Width ?? 0);
        var scale = width > 0 ? Math.Min(_largest, room / width) : _largest;
        Owner.Transform.LocalScale = new(scale, scale, 1);
    }

    protected override void OnCreated() => HorizontalFit = FitMode.Preferred;
}
