/*
 * Plays pointer input on boxes laid out on a canvas and compares, in order, the calls that their
 * handlers got. The small components at the end write these calls into told, which is static and
 * outlives each test's instance, so the constructor empties it. The tests pin down which object is
 * asked, how an event climbs from it to its parents, and when a press no longer counts as a click.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class PointerTests : CanvasTest
{
    private static readonly List<string> told = [];

    public PointerTests() => told.Clear();

    [Fact]
    public void The_uppermost_is_asked_first_and_its_parents_take_what_it_does_not_handle()
    {
        var panel = Box<Listener>("panel", Root, 400, 400);
        var card = Box<Presser>("card", panel.Owner, 200, 200);
        var label = Box<Image>("label", card.Owner, 100, 100);
        // Lies uppermost, but as it takes no hits the search has to go on to the label below it.
        Box<Image>("pattern", label.Owner, 100, 100).TakesHits = false;
        Pointer.Click(label.Owner);
        // The label handles nothing, so down and up end at the card; the card has no click
        // handler, so the click climbs on to the panel.
        Assert.Equal(["card down", "card up", "panel click"], told);
    }

    [Fact]
    public void Every_handler_on_the_object_hears_it_and_widgets_hear_it_first()
    {
        var box = Box<Listener>("box", Root, 100, 100).Owner;
        // Added after the first Listener and yet heard before it. Of the three Listeners one is
        // disabled, which leaves two lines.
        box.Add<Button>().Click.Add(() => told.Add("button"));
        box.Add<Listener>().Enabled = false;
        box.Add<Listener>();
        Pointer.Click(box);
        Assert.Equal(["button", "box click", "box click"], told);
    }

    [Fact]
    public void A_press_is_left_at_the_edge_of_the_button_not_of_its_label()
    {
        var button = Box<Walker>("button", Root, 300, 100);
        Box<Image>("label", button.Owner, 100, 50);
        Pointer.Press(button.Owner);
        // The button reaches 150 to each side and its label 50: at 100 the pointer has left only
        // the label, at 200 both.
        Pointer.Move(new Vector2(100, 0));
        Assert.Equal(["enter"], told);
        Pointer.Move(new Vector2(100, 0));
        Pointer.Move(new Vector2(-100, 0));
        Assert.Equal(["enter", "exit", "enter"], told);
        // Letting go tells an exit as well, though the pointer is still over the button.
        Pointer.Release();
        Assert.Equal(["enter", "exit", "enter", "exit"], told);
    }

    [Fact]
    public void The_canvas_on_top_covers_what_lies_below_it()
    {
        var below = Box<Listener>("below", Root, 200, 200);
        var popups = SceneObject.ForCanvas("popups");
        var canvas = popups.Add<Canvas>();
        Box<Listener>("popup", popups, 100, 100);
        Root.Get<Canvas>()!.SortingOrder = 1;
        Pointer.Click(below.Owner);
        // Turns the order of the two canvases round, so the same click now ends at the popup; with
        // TakesHits off, even the upper canvas lets it through.
        canvas.SortingOrder = 2;
        Pointer.Click(below.Owner);
        canvas.TakesHits = false;
        Pointer.Click(below.Owner);
        Assert.Equal(["below click", "popup click", "below click"], told);
    }

    [Fact]
    public void What_is_dropped_is_told_before_the_drag_ends()
    {
        var card = Box<Card>("card", Root, 80, 80);
        var area = Box<Area>("area", Root, 100, 100, y: 300);
        area.Owner.MoveToBack();
        Pointer.DragTo(card.Owner, area.Owner);
        Assert.Equal(["begin", "drop 7 on area", "end"], told);
        // OnDrag puts the card where the pointer is, so equal positions show that a drag call came
        // at the target too.
        Assert.Equal(area.Owner.Transform.Position, card.Owner.Transform.Position);

        told.Clear();
        Pointer.Press(card.Owner);
        // A way of 5 is too short to begin a drag, so neither begin nor end is told.
        Pointer.Move(new Vector2(5, 0));
        Pointer.Release();
        Assert.Empty(told);
    }

    [Fact]
    public void A_right_click_is_no_click_and_two_fingers_press_two_buttons()
    {
        var (left, right) = (Box<Presser>("left", Root, 100, 100, -200), Box<Presser>("right", Root, 100, 100, 200));
        // With this Id the press is a right click, and the Presser hears neither its down nor its
        // up.
        new Pointer(() => Frames(1)) { Id = -2 }.Click(left.Owner);
        Assert.Empty(told);
        var finger = new Pointer(() => Frames(1)) { Id = 0 };
        var second = new Pointer(() => Frames(1)) { Id = 1 };
        finger.Press(left.Owner);
        second.Press(right.Owner);
        finger.Release();
        second.Release();
        // Each finger has a press of its own: the second going down does not break off the first.
        Assert.Equal(["left down", "right down", "left up", "right up"], told);
    }

    [Theory]
    [InlineData("cover", 0.2, false)]
    [InlineData("cover", 0.6, true)]
    [InlineData("button", 0.2, true)]
    public void A_double_click_never_hits_what_its_first_click_brought(string brought, double secondsBetween, bool isHeard)
    {
        var window = Box<Image>("window", Root, 200, 200).Owner;
        var button = Box<Listener>("button", window, 100, 100);
        Pointer.Seconds = 1;
        Pointer.Click(button.Owner);
        // Comes after the button in the same place and so covers it. A box of another name is
        // spared 0.2 seconds after the first click and clicked after 0.6; one with the button's
        // own name is clicked even after 0.2.
        Box<Listener>(brought, window, 100, 100);
        Pointer.Seconds += secondsBetween;
        Pointer.Click(button.Owner);
        Assert.Equal(isHeard ? ["button click", $"{brought} click"] : ["button click"], told);
    }

    /// <summary>The list moves, and what the press began on it is over.</summary>
    [Theory]
    [InlineData(16, "row down, row up, row click")]
    [InlineData(40, "row down, row broken off")]
    public void A_hand_that_slips_a_little_still_clicks(float way, string expected)
    {
        var list = Box<Image>("list", Root, 400, 400).Owner.Add<ScrollView>();
        var row = Box<Presser>("row", Box("rows", list.Owner, 400, 900), 100, 100).Owner;
        row.Add<Listener>();
        Pointer.Press(row);
        // A way of 16 still ends in a click. One of 40 scrolls the list, so OnPointerUp comes with
        // IsBrokenOff set and no click follows.
        Pointer.Move(new Vector2(0, way));
        Pointer.Release();
        Assert.Equal(expected, string.Join(", ", told));
    }

    [Theory]
    [InlineData(InputKind.PointerLost)]
    [InlineData(InputKind.PointerDown)]   // its release never came
    public void Nothing_is_clicked_that_nobody_let_go(InputKind next)
    {
        var button = Box<Presser>("button", Root, 100, 100).Owner;
        button.Add<Listener>();
        Pointer.Press(button);
        Input.Feed(new InputEvent(next) { Pointer = Pointer.Id, Position = new Vector2(5, 5) });
        Frames(1);
        // There is no second "button down", so the new press at (5, 5) must not reach the button.
        Assert.Equal(["button down", "button broken off"], told);
    }

    [Fact]
    public void A_failing_handler_keeps_nobody_else_from_hearing()
    {
        var box = Box<Button>("box", Root, 100, 100);
        box.Click.Add(() => throw new InvalidOperationException("a fault"));
        box.Click.Add(() => told.Add("second"));
        box.Owner.Add<Listener>();
        Pointer.Click(box.Owner);
        // The error is caught for each handler alone: the button's second handler and the other
        // component still hear the click, and Errors gets one entry.
        Assert.Equal(["second", "box click"], told);
        Assert.Single(Errors);
    }

    private sealed class Listener : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => told.Add($"{Owner.Name} click");
    }

    private sealed class Presser : Component, IPointerDown, IPointerUp
    {
        public void OnPointerDown(PointerEvent pointer) => told.Add($"{Owner.Name} down");

        public void OnPointerUp(PointerEvent pointer) => told.Add($"{Owner.Name} {(pointer.IsBrokenOff ? "broken off" : "up")}");
    }

    private sealed class Walker : Component, IPointerEnter, IPointerExit
    {
        public void OnPointerEnter(PointerEvent pointer) => told.Add("enter");

        public void OnPointerExit(PointerEvent pointer) => told.Add("exit");
    }

    /// <summary>A hero that can be put into a deck.</summary>
    private sealed class Card : Component, IBeginDrag, IDrag, IEndDrag
    {
        public int Hero { get; } = 7;

        public void OnBeginDrag(PointerEvent pointer)
        {
            told.Add("begin");
            // Without this the card, which follows the pointer, would itself lie under it at the
            // release, and the area would get no drop.
            Owner.Add<CanvasGroup>().BlocksHits = false;
        }

        public void OnDrag(PointerEvent pointer) => Owner.Transform.Position = new Vector3(pointer.Position, 0);

        public void OnEndDrag(PointerEvent pointer) => told.Add("end");
    }

    private sealed class Area : Component, IDrop
    {
        public void OnDrop(PointerEvent pointer) => told.Add($"drop {pointer.Dragged!.Get<Card>()!.Hero} on {pointer.Under!.Name}");
    }
}
