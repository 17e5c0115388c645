/*
 * Lets a person pick one of several options from a list that is built anew each time it opens. A
 * click leads to Open, which hangs a canvas below the owner, fills it with rows, measures them and
 * only then gives the frame its height and side. A pressed row closes the list and writes its
 * number to Value, which tells Change if the choice is a different one. Closing destroys the
 * canvas, so an open list holds no state that must be kept.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>One choice of a <see cref="Dropdown"/>.</summary>
public sealed record DropdownOption(string Text, Sprite? Picture = null);

/// <summary>A choice from a list that opens below, or above where there is more room.</summary>
public class Dropdown : Selectable, IPointerClick
{
    private const int OnTop = 30000;
    /// <summary>
    /// Counts the padding at both ends; a list that reaches this height gets a scroll view.
    /// </summary>
    private const float LongestList = 640;
    private const float Padding = 12;
    private const float Everywhere = 5000;

    /// <summary>
    /// Stays set after its list has closed, which is why CloseOpened looks at OpenList too.
    /// </summary>
    private static Dropdown? opened;

    private int value;

    public List<DropdownOption> Options { get; } = [];

    /// <summary>Shows the present choice: the first text on it unless something else is said.</summary>
    public RichText? Caption { get; set; }

    public Image? Picture { get; set; }

    /// <summary>The template of a row.</summary>
    public string Item { get; set; } = "DropdownItem";

    /// <summary>
    /// The number is clamped before it is compared, and Change gets the clamped one: with five
    /// options 9 becomes 4, and nothing is told if it was 4 already.
    /// </summary>
    public int Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetWithoutEvent(value);
            if (before != this.value)
                Change.Invoke(this.value);
        }
    }

    public UiEvent<int> Change { get; set; } = new();

    /// <summary>Told for each row when the list opens.</summary>
    public Action<int, SceneObject>? OptionMade { get; set; }

    /// <summary>A canvas; the first switch below it is the unseen template, then comes one for each option.</summary>
    public SceneObject? OpenList { get => field.IsAlive() ? field : null; private set; }

    /// <summary>Whether a list was open anywhere; it is closed now.</summary>
    public static bool CloseOpened()
    {
        if (!opened.IsAlive() || opened.OpenList is null)
            return false;
        opened.Close();
        return true;
    }

    public void SetWithoutEvent(int choice)
    {
        // Without options the upper bound would be -1, and Math.Clamp throws when it lies below
        // the lower one.
        value = Options.Count == 0 ? 0 : Math.Clamp(choice, 0, Options.Count - 1);
        ShowChoice();
    }

    /// <summary>
    /// The kept choice is a number, not a text: 4 becomes 1 if only two options come. Change is not
    /// told, even when the choice moves.
    /// </summary>
    public void SetOptions(IEnumerable<DropdownOption> options, bool keepsChoice = false)
    {
        Options.Clear();
        Options.AddRange(options);
        SetWithoutEvent(keepsChoice ? value : 0);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // The list hangs below this object, so a click on its frame that nothing there handles
        // climbs up to here. It must not build the list again.
        if (CanBeUsed && OpenList is null)
            Open();
    }

    public void Open()
    {
        Close();
        opened = this;
        var above = OpenList = WidgetParts.AddBox(Owner, "list");
        above.Add<Canvas>().SortingOrder = OnTop;
        WidgetParts.AddBox(above, "outside").Add<Outside>().Owner.Ui.SetOffsets(new Vector2(-Everywhere), new Vector2(Everywhere));
        var frame = WidgetParts.AddPicture(above, "frame", "drop_list");
        frame.TakesHits = true;
        var window = WidgetParts.AddBox(frame.Owner, "window");
        window.Ui.SetOffsets(new Vector2(Padding), new Vector2(-Padding));
        var rows = AddRows(window);
        // Rows 600 high give 624 and fit; rows 700 high would give 724, are cut to 640 and scroll.
        var height = Math.Min(LongestList, rows.Height + 2 * Padding);
        Place(frame.Owner.Ui, height);
        if (height < LongestList)
            return;
        window.Ui.OffsetMax = new Vector2(-Padding - ScrollBar.Room, -Padding);
        window.Add<ScrollView>().Center(rows.Owner.Children[value + 1].Ui);   // the first is the template
    }

    public void Close()
    {
        OpenList?.Destroy();
        OpenList = null;
    }

    protected override void OnCreated()
    {
        Caption ??= Owner.GetBelow<RichText>();
        ShowChoice();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    private UiTransform AddRows(SceneObject window)
    {
        var rows = SceneObject.ForCanvas("rows", window);
        rows.Ui.SetAnchors(new Vector2(0, 1), Vector2.One);
        rows.Ui.Pivot = new Vector2(0.5f, 1);
        rows.Ui.SetOffsets(Vector2.Zero, Vector2.Zero);
        rows.Add<VerticalGroup>().ChildForceExpandWidth = true;
        rows.Add<SizeFitter>().VerticalFit = FitMode.Preferred;
        // Being made first, it is child 0 and option i is child i + 1, which Open relies on to
        // find the chosen row.
        Templates.Make(Item, rows)?.SetActive(false);
        for (var i = 0; i < Options.Count; i++)
            AddRow(rows, i);
        // Open reads the height as soon as this returns, so the layout cannot wait.
        Layout.RebuildNow(rows.Ui);
        return rows.Ui;
    }

    private void AddRow(SceneObject rows, int number)
    {
        if (Templates.Make(Item, rows) is not { } row)
            return;
        var option = Options[number];
        if (row.GetBelow<RichText>() is { } text)
            text.Text = option.Text;
        if (option.Picture is not null && row.Child("picture")?.Get<Image>() is { } picture)
            picture.Sprite = option.Picture;
        if (row.GetBelow<Toggle>() is { } toggle)
        {
            toggle.Group = null;
            toggle.SetWithoutEvent(number == value);
            // The new state is ignored: whichever way the toggle turns, its row is chosen, so
            // pressing the present choice also closes the list.
            toggle.Change.Add(_ => Choose(number));
        }
        OptionMade?.Invoke(number, row);
    }

    private void Choose(int number)
    {
        // Closed before the value is set, so that listeners of Change find no open list.
        Close();
        Value = number;
    }

    private void Place(UiTransform frame, float height)
    {
        var bounds = Owner.Ui.WorldBounds;
        // The height is scaled to compare it with screen bounds. At scale 1, a list 300 high with
        // 200 free below and 740 above opens upward; with 200 below and 100 above it opens
        // downward although it does not fit.
        var isBelow = bounds.Min.Y >= height * Owner.Transform.WorldScale.Y || bounds.Min.Y > Display.Size.Y - bounds.Max.Y;
        var edge = isBelow ? 0 : 1;
        frame.SetAnchors(new Vector2(0, edge), new Vector2(1, edge));
        // The pivot is the side of the frame that touches the dropdown: its top when it opens
        // below, its bottom when above.
        frame.Pivot = new Vector2(0.5f, 1 - edge);
        frame.SetOffsets(new Vector2(0, isBelow ? -height : 0), new Vector2(0, isBelow ? 0 : height));
    }

    private void ShowChoice()
    {
        // With no options, or after Options was shortened directly, the caption and picture stay
        // as they were.
        if (value >= Options.Count)
            return;
        Caption?.Text = Options[value].Text;
        Picture?.Sprite = Options[value].Picture;
    }

    /// <summary>A press beside the open list closes it and does nothing else.</summary>
    private sealed class Outside : HitArea, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => Owner.GetAbove<Dropdown>()?.Close();
    }
}
