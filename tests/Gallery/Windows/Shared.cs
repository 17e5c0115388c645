/*
 * Holds the base of the sample windows and small components that templates use by type name.
 * Templates fill the private fields, and OnCreated then puts in sample values, so it relies on
 * those fields being there. SampleWindow opens the first tab in OnCreated; a window that overrides
 * it must call the base, which is why the sample windows set their values in OnStarted.
 */
using System.Numerics;
using Quellmoor.Engine;

namespace Quellmoor.Gallery;

/// <summary>Stand-ins: the fields that templates fill, and sample values to look at.</summary>
public abstract class SampleWindow : Component
{
    protected string _currentWindowType = "";

    /// <summary>The first of its tabs is open.</summary>
    protected override void OnCreated()
    {
        foreach (var tabs in Owner.GetAllBelow<ToggleGroup>())
        {
            // Groups with an active toggle or with no toggles are left alone. UiToggleGroupOption
            // is passed over because it picks its own toggle by start.
            if (tabs is not UiToggleGroupOption && tabs is { Active: null, Toggles: [var first, ..] })
                first.SetWithoutEvent(true);
        }
    }

    protected void OnClickX() => Owner.Destroy();
}

public class UiNotifyTarget : Component
{
    public string NotificationType = "";
    public SceneObject? NewIconInstance;
}

public class UiEnhanceHelper : Component
{
    public Action? repeat;
    public Action? end;
}

public class FirstPicture : Image
{
    private Sprite[] _spriteArray;

    /// <summary>
    /// The template must give at least one sprite, or the index throws.
    /// </summary>
    protected override void OnCreated() => Sprite = _spriteArray[0];
}

public class UiCostSlot : Component
{
    private Image _imageCost;
    private RichText _textCost;

    protected override void OnCreated()
    {
        _textCost.Text = "1,250";
        // A picture set by the template stays; gold is only used where there is none.
        _imageCost.Sprite ??= Sprites.Find("gold");
    }

    private void OnClickCostSlot() { }
}

public class UiToggleGroupOption : ToggleGroup
{
    private int start;

    protected override void OnCreated()
    {
        var toggles = Toggles;
        // Sets the others off as well, so one toggle at most is on. If start lies outside the
        // list, none is.
        for (var i = 0; i < toggles.Count; i++)
            toggles[i].SetWithoutEvent(i == start);
    }
}

/// <summary>Rows of a sample, as many as its panel shows.</summary>
public class UiReuseScrollView : Component
{
    private float _interval;
    private SceneObject[] _origins;
    private ScrollView _scrollView;

    protected override void OnCreated()
    {
        var origin = _origins[0];
        var content = SceneObject.ForCanvas("rows", Owner);
        _scrollView.Content = content.Ui;
        // Hung from the upper edge over the full width with a first height of 100; the SizeFitter
        // then takes the height from the rows, and the pivot at the top lets it grow downwards.
        content.Ui.SetAnchors(new Vector2(0, 1), Vector2.One);
        content.Ui.Pivot = new Vector2(0.5f, 1);
        content.Ui.SetOffsets(new Vector2(0, -100), default);
        var column = content.Add<VerticalGroup>();
        column.Spacing = _interval;
        column.ChildForceExpandWidth = true;
        content.Add<SizeFitter>().VerticalFit = FitMode.Preferred;
        // The pattern row is hidden and stays so; its copies are switched on one by one below.
        origin.SetActive(false);
        for (var i = 0; i < 11; i++)
            origin.Copy(content)!.SetActive(true);
    }
}
