/*
 * Checks the order in which canvases are drawn and hit, and how groups, sizes, changes and
 * failures act on what they contain. Listed graphics write their names into the shared list drawn
 * whenever they are filled. Draw forces this and returns the names from back to front; Hits
 * returns names from front to back. Canvases made without a parent are kept in roots, because Draw
 * would not find them below Root.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class CanvasTests : CanvasTest
{
    private readonly List<string> drawn = [];
    private readonly List<SceneObject> roots = [];

    [Fact]
    public void Canvases_keep_their_order_however_often_they_are_switched()
    {
        var popups = Canvas("popups");
        Canvas("modal");
        Canvas("messages", order: 100);
        Canvas("priority");
        // Switching off and on must not move the canvas behind the others of the same order; those
        // keep the order of their creation.
        popups.Owner.SetActive(false);
        popups.Owner.SetActive(true);
        Assert.Equal(["popups", "modal", "priority", "messages"], Draw());
        Assert.Equal(["messages", "priority", "modal", "popups"], Hits(Display.Size / 2));
    }

    [Fact]
    public void A_window_with_a_canvas_of_its_own_stays_in_its_place()
    {
        var messages = Canvas("messages", order: 100);
        // Its order stays 0 below a parent of 100, so it is drawn at its place among the siblings.
        // The canvas "touches" has an order above the parent's and comes after a sibling added
        // later.
        var window = Canvas("window", parent: messages.Owner);
        Picture("above", messages.Owner);
        var touches = Canvas("touches", order: 32767, parent: messages.Owner);
        Picture("last", messages.Owner);
        Assert.Equal(["messages", "window", "above", "last", "touches"], Draw());

        window.Enabled = false;
        touches.Enabled = false;
        Assert.Equal(["messages", "above", "last"], Draw());
        Assert.Equal(["last", "above", "messages"], Hits(Display.Size / 2));

        // A canvas inside a disabled one stays hidden even though it is enabled itself.
        messages.Enabled = false;
        touches.Enabled = true;
        Assert.Empty(Draw());
        Assert.Empty(Hits(Display.Size / 2));
    }

    [Fact]
    public void Groups_fade_and_free_everything_below_that_does_not_ignore_them()
    {
        var outer = Box("outer", Root, 100, 100);
        Picture("faded", outer);
        var inner = Box("inner", outer, 100, 100);
        Picture("free", inner);
        var group = outer.Add<CanvasGroup>();
        // Each setting has its own check below: Alpha for drawing, BlocksHits for hits and
        // IsInteractable for the button.
        group.Alpha = 0;
        group.BlocksHits = false;
        group.IsInteractable = false;
        var button = inner.Add<Button>();
        Assert.Empty(Draw());
        Assert.Empty(Hits(Display.Size / 2));
        Assert.False(button.CanBeUsed);

        // Frees the inner box from all three effects, while "faded", directly under the outer
        // group, stays hidden.
        inner.Add<CanvasGroup>().IgnoresParents = true;
        Assert.Equal(["free"], Draw());
        Assert.Equal(["free"], Hits(Display.Size / 2));
        Assert.True(button.CanBeUsed);
    }

    [Fact]
    public void A_picture_follows_its_box_even_while_it_is_hidden()
    {
        var window = Box("window", Root, 400, 300);
        var picture = Picture("picture", window);
        // Anchors from zero to one with no offsets make the picture as large as its window.
        picture.Owner.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        picture.Owner.Ui.SetOffsets(Vector2.Zero, Vector2.Zero);
        // Fills the picture at 400 by 300 first, so that the later rectangle can only come from
        // noticing the change made while hidden.
        Engine.Canvas.DrawAll();
        window.SetActive(false);
        window.Ui.SetSize(new Vector2(600, 200));
        window.SetActive(true);
        Engine.Canvas.DrawAll();
        Assert.Equal(new Rect(-300, -100, 600, 200), picture.Filled);
        // The rectangle is relative to the pivot: centred it starts at (-300, -100), with the
        // pivot in the corner at (0, 0).
        picture.Owner.Ui.Pivot = Vector2.Zero;
        Engine.Canvas.DrawAll();
        Assert.Equal(new Rect(0, 0, 600, 200), picture.Filled);
    }

    [Fact]
    public void What_does_not_change_is_not_filled_again()
    {
        var picture = Picture("picture", Root);
        Draw();
        var fills = picture.Fills;
        picture.Owner.Ui.AnchoredPosition = new Vector2(30, 0);
        picture.Color = new Color(1, 0, 0, 0.5f);
        // The first frame takes up the new position and colour; the second, with nothing changed,
        // must allocate no byte. Draw cannot serve here, since it marks everything dirty and
        // builds a list.
        Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Moving and colouring must not refill the mesh either.
        Assert.Equal(fills, picture.Fills);

        static void Frame()
        {
            Engine.Canvas.FitAll();
            Layout.RebuildMarked();
            Engine.Canvas.DrawAll();
        }
    }

    [Fact]
    public void A_canvas_in_the_world_is_as_large_as_the_battle()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Size = 9.6f;
        var hud = Canvas("hud");
        hud.IsInWorld = true;
        hud.Owner.Transform.LocalPosition = Vector3.Zero;
        // One canvas unit is 0.01 in the world, so (200, 300) lies at (2, 3). With a camera size
        // of 9.6 this is again 200 and 300 pixels from the middle of the screen.
        hud.Owner.Transform.LocalScale = new Vector3(0.01f, 0.01f, 1);
        var bar = Picture("bar", hud.Owner);
        bar.Owner.Ui.AnchoredPosition = new Vector2(200, 300);
        Assert.Equal(new Vector3(2, 3, 0), bar.Owner.Transform.Position);
        Assert.Contains("bar", Hits(Display.Size / 2 + new Vector2(200, 300)));
        Assert.DoesNotContain("bar", Hits(Display.Size / 2));
    }

    [Fact]
    public void What_fails_to_be_measured_or_drawn_stops_nobody_else()
    {
        var row = Box("row", Root, 300, 100);
        row.Add<HorizontalGroup>();
        // Throws once in measuring and once in drawing; its neighbours must still be laid out and
        // drawn.
        SceneObject.ForCanvas("broken", row).Add<Broken>();
        var column = Box("column", Root, 300, 100);
        column.Add<VerticalGroup>().ChildForceExpandWidth = true;
        var child = SceneObject.ForCanvas("child", column);
        Picture("picture", Root);
        Frames(1);
        Assert.Equal(["picture"], Draw());
        // Compares the last word only, so text put before the exception's own message does not
        // matter. The order does: measuring comes before drawing.
        Assert.Equal(["measured", "drawn"], Errors.Select(error => error.Message.Split(' ')[^1]));
        // A later change of layout must still work after the failure; the child is stretched to
        // the new width.
        column.Ui.SetWidth(500);
        Frames(1);
        Assert.Equal(500, child.Ui.Width);
    }

    private List<string> Draw()
    {
        // Unchanged graphics are not filled again and would be absent from the list, so all are
        // marked first.
        foreach (var picture in Root.GetAllBelow<Listed>().Concat(roots.SelectMany(root => root.GetAllBelow<Listed>())))
            picture.MarkDirty();
        drawn.Clear();
        Engine.Canvas.DrawAll();
        // Returns a copy, because the next call clears the shared list.
        return [.. drawn];
    }

    private static List<string> Hits(Vector2 place)
    {
        var hits = new List<Graphic>();
        PointerEvents.FindAll(place, hits);
        return [.. hits.Select(hit => hit.Owner.Name)];
    }

    private Canvas Canvas(string name, int order = 0, SceneObject? parent = null)
    {
        var owner = SceneObject.ForCanvas(name, parent);
        if (parent is null)
            roots.Add(owner);
        var canvas = owner.Add<Canvas>();
        canvas.SortingOrder = order;
        // The canvas's own object carries a Listed, which is why canvases appear by name among the
        // drawn and the hit.
        owner.Add<Listed>().Drawn = drawn;
        return canvas;
    }

    private Listed Picture(string name, SceneObject parent)
    {
        var picture = Box(name, parent, 100, 100).Add<Listed>();
        picture.Drawn = drawn;
        return picture;
    }

    /// <summary>Writes down when and how large it is drawn.</summary>
    private sealed class Listed : Graphic
    {
        public List<string> Drawn { get; set; } = [];

        public Rect Filled { get; private set; }

        public int Fills { get; private set; }

        protected override void Fill(Mesh mesh)
        {
            Fills++;
            Filled = Owner.Ui.Rect;
            Drawn.Add(Owner.Name);
        }
    }

    private sealed class Broken : Graphic, ILayoutElement
    {
        public void MeasureWidth() => throw new InvalidOperationException("measured");

        protected override void Fill(Mesh mesh) => throw new InvalidOperationException("drawn");
    }
}
