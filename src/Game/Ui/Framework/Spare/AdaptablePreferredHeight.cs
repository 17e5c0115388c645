namespace Quellmoor.Game;

/// <summary>Wants to be as high as another rectangle, up to a limit: a list that grows with its content until it scrolls.</summary>
public sealed class AdaptablePreferredHeight : Component, ILayoutElement
{
    private LayoutElement? m_LayoutElement;
    private float m_Preferredheight;

    public float MaxHeight { get; set; } = 100;

    public UiTransform ContentToGrowWith { get; set; }

    public int LayoutPriority { get; set; } = 10;

    public float MinWidth => m_LayoutElement?.MinWidth ?? -1;

    public float PreferredWidth => m_LayoutElement?.PreferredWidth ?? -1;

    public float FlexibleWidth => m_LayoutElement?.FlexibleWidth ?? -1;

    public float MinHeight => m_LayoutElement?.MinHeight ?? -1;

    public float PreferredHeight => m_Preferredheight;

    public float FlexibleHeight => m_LayoutElement?.FlexibleHeight ?? -1;

    public void MeasureWidth() => m_LayoutElement ??= Owner.Get<LayoutElement>();

    public void MeasureHeight() => m_Preferredheight = Math.Min(ContentToGrowWith.SizeOffset.Y, MaxHeight);
}
