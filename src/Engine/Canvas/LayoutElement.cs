namespace Quellmoor.Engine;

/// <summary>Says by hand how large an object wants to be, over what its own components answer.</summary>
public class LayoutElement : Component, ILayoutElement
{
    private float minWidth = -1, preferredWidth = -1, flexibleWidth = -1;
    private float minHeight = -1, preferredHeight = -1, flexibleHeight = -1;
    private float maxWidth = float.MaxValue, maxHeight = float.MaxValue;
    private bool ignoresLayout;

    /// <summary>Leaves the object where it is.</summary>
    public bool IgnoreLayout
    {
        get => ignoresLayout;
        set
        {
            ignoresLayout = value;
            Layout.MarkForRebuild(Owner.Ui);
        }
    }

    public int LayoutPriority { get; set; } = 1;

    public float MinWidth { get => minWidth; set => Write(ref minWidth, value); }

    public float PreferredWidth { get => preferredWidth; set => Write(ref preferredWidth, value); }

    public float FlexibleWidth { get => flexibleWidth; set => Write(ref flexibleWidth, value); }

    public float MinHeight { get => minHeight; set => Write(ref minHeight, value); }

    public float PreferredHeight { get => preferredHeight; set => Write(ref preferredHeight, value); }

    public float FlexibleHeight { get => flexibleHeight; set => Write(ref flexibleHeight, value); }

    /// <summary>Groups give no more than this.</summary>
    public float MaxWidth { get => maxWidth; set => Write(ref maxWidth, value); }

    public float MaxHeight { get => maxHeight; set => Write(ref maxHeight, value); }

    protected override void OnEnabled() => Layout.MarkForRebuild(Owner.Ui);

    protected override void OnDisabled() => Layout.MarkForRebuild(Owner.Ui);

    private void Write(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        Layout.MarkForRebuild(Owner.Ui);
    }
}
