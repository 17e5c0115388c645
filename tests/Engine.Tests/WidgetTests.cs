using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class WidgetTests : CanvasTest
{
    private readonly List<string> told = [];

    [Fact]
    public void The_switch_that_was_on_says_so_before_the_new_one()
    {
        var group = Box("group", Root, 300, 100).Add<ToggleGroup>();
        var (a, b) = (Switch("A", group, -60), Switch("B", group, 60));
        a.IsOn = true;
        told.Clear();
        a.Change.Add(_ => told.Add($"B is {b.IsOn}"));
        Pointer.Click(b.Owner);
        Assert.Equal(["A False", "B is True", "B True"], told);
        told.Clear();
        Pointer.Click(b.Owner);
        Assert.Empty(told);
        Assert.True(b.IsOn);
    }

    [Fact]
    public void A_press_that_becomes_a_drag_is_no_click()
    {
        var scroll = List(items: 20);
        var button = scroll.Content!.Owner.Children[0].Add<Button>();
        button.Press.Add(() => told.Add("press"));
        button.Release.Add(() => told.Add("release"));
        button.Click.Add(() => told.Add("click"));
        Pointer.Click(button.Owner);
        Assert.Equal(["press", "release", "click"], told);

        told.Clear();
        Pointer.Press(button.Owner.Ui.WorldBounds.Center);
        Pointer.Move(new Vector2(0, 60));
        Assert.Equal(["press", "release"], told);
        Assert.Equal(60, scroll.ContentPlace.Y, 0.5f);
        Pointer.Release();
        Assert.Equal(["press", "release"], told);
    }

    [Fact]
    public void A_list_pulled_beyond_its_end_comes_back()
    {
        var scroll = List(items: 20);
        scroll.NormalizedPosition = Vector2.Zero;
        Assert.Equal(1000, scroll.ContentPlace.Y);
        Pointer.Press(scroll.Owner.Ui.WorldBounds.Center);
        Pointer.Move(new Vector2(0, 200));
        Assert.InRange(scroll.ContentPlace.Y, 1020, 1199);
        Pointer.Release();
        Frames(120);
        Assert.Equal(1000, scroll.ContentPlace.Y);
        Assert.Equal(Vector2.Zero, scroll.NormalizedPosition with { X = 0 });
    }

    [Fact]
    public void What_is_dropped_is_told_before_the_drag_ends()
    {
        var item = Box("item", Root, 80, 80);
        item.Add<Image>();
        var dragged = item.Add<Dragged>();
        dragged.Told = told;
        var target = Box("target", Root, 100, 100);
        target.Ui.AnchoredPosition = new Vector2(0, 300);
        target.MoveToBack();
        target.Add<Image>();
        target.Add<DropTarget>().Told = told;
        Pointer.Press(item.Ui.WorldBounds.Center);
        Pointer.Move(new Vector2(0, 150));
        Pointer.Move(new Vector2(0, 150));
        Pointer.Release();
        Assert.Equal(["begin", "drop item", "end"], told);
    }

    [Fact]
    public void Only_what_can_be_used_reacts()
    {
        var panel = Box("panel", Root, 300, 300);
        var group = panel.Add<CanvasGroup>();
        var box = Box("button", panel, 100, 100);
        box.Add<Image>();
        var button = box.Add<Button>();
        button.Click.Add(() => told.Add("click"));
        group.IsInteractable = false;
        Pointer.Click(box);
        button.Interactable = false;
        group.IsInteractable = true;
        Pointer.Click(box);
        Assert.Empty(told);

        button.Interactable = true;
        var cover = Box("cover", Root, 400, 400);
        cover.Add<Image>();
        Pointer.Click(box);
        Assert.Empty(told);
        cover.Add<CanvasGroup>().BlocksHits = false;
        Pointer.Click(box);
        Assert.Equal(["click"], told);
    }

    [Fact]
    public void A_line_is_typed_composed_and_corrected()
    {
        var box = Box("field", Root, 400, 80);
        box.Add<Image>();
        var field = box.Add<InputField>();
        field.Limit = 6;
        field.Validate = (_, _, character) => character == ' ' ? '\0' : character;
        field.Submit.Add(text => told.Add(text));
        Pointer.Click(box);
        Assert.True(field.IsFocused);
        Type(new InputEvent(InputKind.Composition) { Text = "ㅎ" });
        Assert.Equal("", field.Text);
        Type(new InputEvent(InputKind.Text) { Text = "한" }, new InputEvent(InputKind.Text) { Text = "a b" });
        Assert.Equal("한ab", field.Text);
        Type(Down(Key.Left), Down(Key.Backspace), new InputEvent(InputKind.Text) { Text = "12345" });
        Assert.Equal("한1234b", field.Text);
        Type(Down(Key.Enter));
        Assert.Equal(["한1234b"], told);
        Assert.False(field.IsFocused);
    }

    private static InputEvent Down(Key key) => new(InputKind.KeyDown) { Key = key };

    private void Type(params InputEvent[] events)
    {
        foreach (var happening in events)
        {
            Input.Feed(happening);
            Frames(1);
        }
    }

    private Toggle Switch(string name, ToggleGroup group, float x)
    {
        var box = Box(name, group.Owner, 100, 60);
        box.Ui.AnchoredPosition = new Vector2(x, 0);
        box.Add<Image>();
        var toggle = box.Add<Toggle>();
        toggle.Change.Add(isOn => told.Add($"{name} {isOn}"));
        return toggle;
    }

    private ScrollView List(int items)
    {
        var box = Box("list", Root, 400, 1000);
        var content = SceneObject.ForCanvas("content", box);
        content.Ui.SetAnchors(new Vector2(0, 1), Vector2.One);
        content.Ui.Pivot = new Vector2(0.5f, 1);
        content.Ui.SizeOffset = new Vector2(0, items * 100);
        for (var i = 0; i < items; i++)
        {
            var row = Box("row", content, 400, 100);
            row.Ui.SetAnchors(new Vector2(0.5f, 1), new Vector2(0.5f, 1));
            row.Ui.AnchoredPosition = new Vector2(0, -100 * i - 50);
            row.Add<Image>();
        }
        return box.Add<ScrollView>();
    }

    private sealed class Dragged : Component, IBeginDrag, IDrag, IEndDrag
    {
        public List<string> Told { get; set; } = [];

        public void OnBeginDrag(PointerEvent pointer)
        {
            Told.Add("begin");
            Owner.Add<CanvasGroup>().BlocksHits = false;
        }

        public void OnDrag(PointerEvent pointer) => Owner.Transform.Position = new Vector3(pointer.Position, 0);

        public void OnEndDrag(PointerEvent pointer) => Told.Add("end");
    }

    private sealed class DropTarget : Component, IDrop
    {
        public List<string> Told { get; set; } = [];

        public void OnDrop(PointerEvent pointer) => Told.Add($"drop {pointer.Dragged!.Name}");
    }
}
