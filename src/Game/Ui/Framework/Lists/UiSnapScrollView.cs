namespace Quellmoor.Game;

/// <summary>A list that comes to rest with an item in its middle, and tells which.</summary>
public sealed class UiSnapScrollView : UiReuseScrollView
{
    private const float SlowEnough = 150;   // points a second

    private bool _isLoose;

    public Action<int>? OnSnapped { get; set; }

    /// <summary>At once, and without telling anybody.</summary>
    public void JumpTo(int index)
    {
        _isLoose = false;
        _scrollView.Velocity = default;
        SetDataIndexPosition(index, 0.5f);
        Refresh(false);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        _isLoose = true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!_isLoose || IsDragging || _scrollView.Velocity.Length() > SlowEnough || DataCount == 0)
            return;
        var middle = Pannel.Width / 2 - Container.AnchoredPosition.X;
        var nearest = ScrollDatas.Index().MinBy(item => Math.Abs(item.Item.Offset + item.Item.Size * 0.5f - middle)).Index;
        JumpTo(nearest);
        OnSnapped?.Invoke(nearest);
    }
}
