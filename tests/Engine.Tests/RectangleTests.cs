/*
 * Checks how a UiTransform turns anchors, offsets, pivot and size into a place, and which
 * components hear of a changed size. The constructor makes a parent of 400 by 200 and in it a
 * child of 100 by 50, from which the expected numbers follow. Several properties describe the same
 * rectangle, so tests write one and read the others back. The canvas test fakes a display size and
 * runs a frame before it reads the result.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class RectangleTests : CanvasTest
{
    private readonly UiTransform parent;
    private readonly UiTransform child;

    public RectangleTests()
    {
        parent = Box("parent", Root, 400, 200).Ui;
        child = Box("child", parent.Owner, 100, 50).Ui;
    }

    [Fact]
    public void Anchors_offsets_and_pivot_decide_place_and_size()
    {
        child.SetAnchors(new Vector2(0, 0.5f), new Vector2(0.5f, 1));
        child.Pivot = new Vector2(1, 0);
        child.SizeOffset = new Vector2(-20, 10);
        child.AnchoredPosition = new Vector2(5, -3);
        // The anchors span half of the parent each way, 200 by 100, and the size offset is added
        // to that: 200 - 20 and 100 + 10.
        Assert.Equal(new Vector2(180, 110), child.Size);
        // The pivot stands at the right lower corner of the anchor box, moved by the anchored position.
        Assert.Equal(new Vector3(5, -3, 0), child.LocalPosition);
        // The lower offset is the anchored position less pivot times size offset: 5 + 20 and -3 -
        // 0. The upper one adds the rest of the size offset: 5 + 0 and -3 + 10.
        Assert.Equal(new Vector2(25, -3), child.OffsetMin);
        Assert.Equal(new Vector2(5, 7), child.OffsetMax);
    }

    [Fact]
    public void Writing_one_value_keeps_the_others()
    {
        child.AnchoredPosition = new Vector2(10, 20);
        child.Pivot = Vector2.Zero;
        Assert.Equal(new Vector2(10, 20), child.AnchoredPosition);
        child.LocalPosition = new Vector3(-50, 0, 0);
        Assert.Equal(new Vector2(-50, 0), child.AnchoredPosition);
        var far = child.OffsetMax;
        // With the pivot at the lower left the offsets were (-50, 0) and (50, 50). Only the lower
        // corner moves, so the size grows by 30 and 10 to 130 by 60.
        child.OffsetMin = new Vector2(-80, -10);
        Assert.Equal(far, child.OffsetMax);
        Assert.Equal(new Vector2(130, 60), child.Size);
    }

    [Fact]
    public void A_changed_size_is_told_to_everybody_whose_rectangle_follows()
    {
        child.SetAnchors(Vector2.Zero, Vector2.One);
        child.SetOffsets(Vector2.Zero, Vector2.Zero);
        // Added only after the anchors are set, so it hears of nothing but the parent's change.
        var listener = child.Owner.Add<Listener>();
        var fixedOne = Box("fixed", parent.Owner, 30, 30).Add<Listener>();
        parent.SetSize(new Vector2(500, 300));
        Assert.Equal([new Vector2(500, 300)], listener.Sizes);
        Assert.Empty(fixedOne.Sizes);
    }

    [Fact]
    public void What_is_hidden_hears_of_its_new_size_when_it_is_shown()
    {
        var listener = child.Owner.Add<Listener>();
        parent.Owner.SetActive(false);
        child.SetSize(new Vector2(10, 20));
        child.SetSize(new Vector2(30, 40));
        Assert.Empty(listener.Sizes);
        parent.Owner.SetActive(true);
        // Two changes while hidden are told as one, with the last size; hiding and showing again
        // without a change tells nothing.
        Assert.Equal([new Vector2(30, 40)], listener.Sizes);
        parent.Owner.SetActive(false);
        parent.Owner.SetActive(true);
        Assert.Single(listener.Sizes);
    }

    [Fact]
    public void A_new_parent_keeps_the_placement_or_the_place_on_the_screen()
    {
        child.SetAnchors(Vector2.One, Vector2.One);
        child.AnchoredPosition = new Vector2(-50, -25);
        var other = Box("other", Root, 1000, 1000).Ui;
        other.LocalScale = new Vector3(2, 2, 1);
        child.Owner.SetParent(other.Owner);
        // Without keepWorldPlace the numbers stay and the place on the screen may change; with it,
        // as below, the place stays and the numbers are worked out anew.
        Assert.Equal((new Vector2(-50, -25), new Vector2(100, 50)), (child.AnchoredPosition, child.SizeOffset));
        var place = child.WorldBounds;
        child.Owner.SetParent(parent.Owner, keepWorldPlace: true);
        Assert.Equal(place, child.WorldBounds);
    }

    [Fact]
    public void The_content_of_a_list_hangs_on_the_upper_edge_of_its_panel()
    {
        child.SetAnchors(new Vector2(0, 1), Vector2.One);
        child.Pivot = new Vector2(0.5f, 1);
        child.SetOffsets(Vector2.Zero, Vector2.Zero);
        child.LocalPosition = new Vector3(0, parent.Height / 2, 0);
        Assert.Equal(0, child.AnchoredPosition.Y);
        child.SizeOffset = new Vector2(0, 5000);
        // The parent's upper edge lies at 200 / 2 = 100. With pivot and anchors on that edge the
        // content grows downwards only, so 5000 units of height leave both values as they were.
        Assert.Equal((100, 0), (child.LocalPosition.Y, child.AnchoredPosition.Y));
    }

    [Theory]
    [InlineData(1080, 2400, 0, 1)]              // narrower than the art frame: its width counts
    [InlineData(2400, 1080, 1, 0.5625f)]        // wider: its height
    [InlineData(540, 960, 0.5f, 0.5f)]
    public void A_canvas_keeps_its_reference_width_or_height(int width, int height, float match, float scale)
    {
        var canvas = Root.Get<Canvas>()!;
        canvas.Match = match;
        Display.Fake(new Vector2(width, height));
        Frames(1);
        // Match 0 goes by width, 1080 pixels giving 1, and match 1 by height, 1080 pixels giving
        // 0.5625. At 540 by 960 both ways give 0.5, so a match between them does too.
        Assert.Equal(scale, canvas.PixelsPerUnit, 3);
        Assert.Equal(width / scale, Root.Ui.Width, 0.1f);
        Assert.Equal(new Vector3(width / 2f, height / 2f, 0), Root.Transform.Position);
    }

    private sealed class Listener : Component
    {
        public List<Vector2> Sizes { get; } = [];

        protected override void OnSizeChanged() => Sizes.Add(Owner.Ui.Size);
    }
}
