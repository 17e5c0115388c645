namespace Quellmoor.Engine;

/// <summary>Says by hand how large an object wants to be, over what its own components answer.</summary>
public class LayoutElement : Component, ILayoutElement
{
    /// <summary>Layouts leave the object where it is.</summary>
    public bool IgnoreLayout
    {
        get;
        set
        {
            field = value;
            Layout.MarkForRebuild(Owner.Ui);
        }
    }

    public int LayoutPriority { get; set; } = 1;

    public float MinWidth { get; set => Write(ref field, value); } = -1;

    public float PreferredWidth { get; set => Write(ref field, value); } = -1;

    public float FlexibleWidth { get; set => Write(ref field, value); } = -1;

    public float MinHeight { get; set => Write(ref field, value); } = -1;

    public float PreferredHeight { get; set => Write(ref field, value); } = -1;

    public float FlexibleHeight { get; set => Write(ref field, value); } = -1;

    /// <summary>The most that a group gives.</summary>
    public float MaxWidth { get; set => Write(ref field, value); } = float.MaxValue;

    public float MaxHeight { get; set => Write(ref field, value); } = float.MaxValue;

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
