namespace Quellmoor.Game;

/// <summary>A slot that a recycling list fills again and again for other items.</summary>
public partial class UiBaseReuseSlot : Component
{
    public int DataIndex;
    public int ViewIndex;
    public float Position;
    public bool IsActive;

    protected int _itemSize;
    protected int _perCount = 1;
    private int _type;
    private UiReuseScrollView? _scroll;

    /// <summary>Its length along the list; without a word in the template the height written there, or the width in a list that lies.</summary>
    public int Size => _itemSize > 0 ? _itemSize : (int)(_scroll is { IsVertical: false }
        ? Owner.Get<LayoutElement>()?.PreferredWidth ?? Owner.Ui.Width
        : Owner.Get<LayoutElement>()?.PreferredHeight ?? Owner.Ui.Height);

    public int Type => _type;

    /// <summary>How many entries it shows.</summary>
    public int PerCount => _perCount;

    public void SetType(int type) => _type = type;

    public void SetScrollView(UiReuseScrollView scroll) => _scroll = scroll;

    public virtual void CalculateSlotSize(Rect rect, Edges offset, out int size) => size = Size;

    /// <summary>The length of a slot that shows this.</summary>
    public virtual void CalculateSlotSize<T>(T info, Rect rect, out int size) => size = Size;
}
