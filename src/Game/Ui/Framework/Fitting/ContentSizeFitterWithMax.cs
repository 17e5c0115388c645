namespace Quellmoor.Game;

/// <summary>Makes its object as large as its content, up to a limit.</summary>
public sealed class ContentSizeFitterWithMax : SizeFitter
{
    private float m_MaxWidth = -1;
    private float m_MaxHeight = -1;

    /// <summary>0 and less are no limit.</summary>
    public float maxWidth { get => m_MaxWidth; set => m_MaxWidth = value; }

    public float maxHeight { get => m_MaxHeight; set => m_MaxHeight = value; }

    public override void ArrangeWidth()
    {
        base.ArrangeWidth();
        if (m_MaxWidth > 0 && HorizontalFit != FitMode.Unconstrained && Owner.Ui.Width > m_MaxWidth)
            Owner.Ui.SetWidth(m_MaxWidth);
    }

    public override void ArrangeHeight()
    {
        base.ArrangeHeight();
        if (m_MaxHeight > 0 && VerticalFit != FitMode.Unconstrained && Owner.Ui.Height > m_MaxHeight)
            Owner.Ui.SetHeight(m_MaxHeight);
    }
}
