using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>One choice of a <see cref="Dropdown"/>.</summary>
public sealed record DropdownOption(string Text, Sprite? Picture = null);

/// <summary>A choice from a list that opens below.</summary>
public class Dropdown : Selectable, IPointerClick
{
    private const int OnTop = 30000;
    private const float LongestList = 640;

    private int value;
    private SceneObject? list;

    public List<DropdownOption> Options { get; } = [];

    /// <summary>Shows the present choice.</summary>
    public RichText? Caption { get; set; }

    public Image? Picture { get; set; }

    /// <summary>The template of a row.</summary>
    public string Item { get; set; } = "DropdownItem";

    public int Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            SetWithoutEvent(value);
            Change.Invoke(this.value);
        }
    }

    public UiEvent<int> Change { get; set; } = new();

    /// <summary>Told for each row when the list opens.</summary>
    public Action<int, SceneObject>? OptionMade { get; set; }

    /// <summary>The open list: its first switch is the unseen template, then one switch for each option.</summary>
    public SceneObject? OpenList => list.IsAlive() ? list : null;

    public void SetWithoutEvent(int choice)
    {
        value = Options.Count == 0 ? 0 : Math.Clamp(choice, 0, Options.Count - 1);
        ShowChoice();
    }

    public void SetOptions(IEnumerable<DropdownOption> options, bool keepsChoice = false)
    {
        Options.Clear();
        Options.AddRange(options);
        SetWithoutEvent(keepsChoice ? value : 0);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!CanBeUsed)
            return;
        if (OpenList is null)
            Open();
        else
            Close();
    }

    public void Open()
    {
        var opened = list = SceneObject.ForCanvas("list", Owner);
        opened.Add<LayoutElement>().IgnoreLayout = true;
        var place = opened.Ui;
        place.SetAnchors(Vector2.Zero, new Vector2(1, 0));
        place.Pivot = new Vector2(0.5f, 1);
        place.SetOffsets(new Vector2(0, -LongestList), Vector2.Zero);
        var canvas = opened.Add<Canvas>();
        canvas.SortingOrder = OnTop;
        opened.Add<Image>().Sprite = Sprites.Find("drop_list");
        var column = opened.Add<VerticalGroup>();
        column.Padding = new Edges(12);
        column.ChildForceExpandWidth = true;
        opened.Add<SizeFitter>().VerticalFit = FitMode.Preferred;
        Templates.Make(Item, opened)?.SetActive(false);
        for (var i = 0; i < Options.Count; i++)
            AddRow(opened, i);
    }

    public void Close()
    {
        OpenList?.Destroy();
        list = null;
    }

    protected override void OnFrame()
    {
        if (Input.PointerWentDown && OpenList is { } open && !open.Ui.Contains(Input.PointerPosition) && !Owner.Ui.Contains(Input.PointerPosition))
            Close();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    private void AddRow(SceneObject parent, int number)
    {
        if (Templates.Make(Item, parent) is not { } row)
            return;
        var option = Options[number];
        if (row.GetBelow<RichText>() is { } text)
            text.Text = option.Text;
        if (option.Picture is not null && row.Child("picture")?.Get<Image>() is { } picture)
            picture.Sprite = option.Picture;
        if (row.GetBelow<Toggle>() is { } toggle)
        {
            toggle.SetWithoutEvent(number == value);
            toggle.Change.Add(_ =>
            {
                Value = number;
                Close();
            });
        }
        OptionMade?.Invoke(number, row);
    }

    private void ShowChoice()
    {
        if (value >= Options.Count)
            return;
        if (Caption is not null)
            Caption.Text = Options[value].Text;
        if (Picture is not null)
            Picture.Sprite = Options[value].Picture;
    }
}
