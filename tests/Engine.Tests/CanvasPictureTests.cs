/*
 * Checks the meshes that pictures build for their boxes, and how pictures take part in layout and
 * in hits. The constructor gives each test an 80 by 80 image on the canvas of the base class. Most
 * tests set a sprite or a mode, call MeshFor and compare corners or areas, both in position and in
 * texture coordinates. The last two work through frames and pointer hits instead.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class CanvasPictureTests : CanvasTest
{
    private static readonly Texture texture = new("page", 100, 100);

    private readonly Image image;

    public CanvasPictureTests()
    {
        image = Box("picture", Root, 80, 80).Add<Image>();
        image.Texture = texture;
    }

    [Theory]
    [InlineData(FillMethod.Horizontal, 0.3f, 0.3f)]
    [InlineData(FillMethod.Vertical, 0.75f, 0.75f)]
    [InlineData(FillMethod.Radial, 0.125f, 0.125f)]
    [InlineData(FillMethod.Radial, 0.5f, 0.5f)]
    [InlineData(FillMethod.Radial, 0.875f, 0.875f)]
    [InlineData(FillMethod.Radial, 0, 0)]
    [InlineData(FillMethod.Horizontal, -1, 0)]
    [InlineData(FillMethod.Vertical, 2, 1)]         // cooldowns count on beyond their end
    [InlineData(FillMethod.Whole, 0, 1)]
    public void A_filled_picture_shows_its_share(FillMethod method, float amount, float share)
    {
        // The share must be the same from either end; only the side that is cut differs.
        foreach (var isFromEnd in (bool[])[false, true])
        {
            image.FillMethod = method;
            image.FillAmount = amount;
            image.IsFilledFromEnd = isFromEnd;
            var mesh = image.MeshFor(1);
            // The full box has 80 * 80 = 6400 square units, so a share of 0.3 leaves 1920. Amounts
            // outside 0 to 1 count as the nearest limit.
            Assert.Equal(share * 6400, Area(mesh, corner => corner.Position), 0.1f);
            // Cut, not squeezed.
            Assert.Equal(share, Area(mesh, corner => corner.Uv), 0.001f);
        }
    }

    [Theory]
    [InlineData(200, 150, 20)]      // larger than painted: corners as they are
    [InlineData(200, 60, 20)]       // lower, but wider: still as they are
    [InlineData(50, 50, 10)]        // half as large in both directions: the whole piece shrinks
    [InlineData(200, 20.5f, 10)]    // lower than its corners: they shrink until they fit
    public void A_window_piece_stretches_by_its_middle(float width, float height, float corner)
    {
        // The size of 100 leaves out the bleed, so the texture spans 110 units with 5 on each
        // side.
        image.Sprite = new Sprite("panel", texture, new Rect(0, 0, 1, 1), new Vector2(100)) { Slice = new Edges(20), Bleed = new Edges(5) };
        image.Owner.Ui.SetSize(new Vector2(width, height));
        var corners = image.MeshFor(1).Vertices;
        // The bleed shrinks along with the corner, 5 for 20 and 2.5 for 10. A height of 20.5 has
        // room for two corners of 10.25, yet exactly 10 is expected.
        var bleed = corner / 4;
        Assert.Equal(new Vector2(-width / 2 - bleed, height / 2 + bleed), corners[0].Position);
        // Vertex 0 is the outer top left, bleed included; vertex 5 is the inner end of the same
        // corner piece.
        Assert.Equal(new Vector2(-width / 2 + corner, height / 2 - corner), corners[5].Position);
        // The inner end lies 5 of bleed plus 20 of corner into the 110 units.
        Assert.Equal(25 / 110f, corners[5].Uv.X, 0.0001f);
    }

    [Fact]
    public void A_repeated_picture_keeps_its_size()
    {
        image.Sprite = new Sprite("stripe", texture, new Rect(0, 0, 0.5f, 0.5f), new Vector2(50));
        image.Tiled = true;
        var mesh = image.MeshFor(1);
        // Pieces of 50 fill 80 as 50 and 30, so there are two by two of them with four vertices
        // each.
        Assert.Equal(4 * 4, mesh.Vertices.Length);
        Assert.Equal(6400, Area(mesh, corner => corner.Position), 0.1f);
        // The sprite shows 50 units in half the texture, so the full texture equals 100 by 100
        // units. Pieces squeezed into the rest instead of cut would give 1.
        Assert.Equal(6400 / 10000f, Area(mesh, corner => corner.Uv), 0.001f);
    }

    [Theory]
    [InlineData(80, 20, 0.5f, 0.25f)]    // a lower box cuts above and below
    [InlineData(30, 60, 0.25f, 1)]       // a narrower one at both sides
    public void A_covering_picture_is_cut_and_never_stretched(float width, float height, float shownWidth, float shownHeight)
    {
        image.Sprite = new Sprite("scene", texture, new Rect(0, 0, 0.5f, 1), new Vector2(50, 50));
        image.Covers = true;
        // The sprite grows until it covers the box. For 80 by 20 it becomes 80 by 80 and a quarter
        // of its height shows; for 30 by 60 it becomes 60 by 60 and half its width shows, 0.25 of
        // the texture.
        image.Owner.Ui.SetSize(new Vector2(width, height));
        var corners = image.MeshFor(1).Vertices.ToArray();
        Assert.Equal(width, corners.Max(corner => corner.Position.X) - corners.Min(corner => corner.Position.X), 0.01f);
        Assert.Equal(shownWidth, corners.Max(corner => corner.Uv.X) - corners.Min(corner => corner.Uv.X), 0.001f);
        Assert.Equal(shownHeight, corners.Max(corner => corner.Uv.Y) - corners.Min(corner => corner.Uv.Y), 0.001f);
        // The sprite's middle is at 0.25, and both edges add up to twice that only if the same
        // amount is cut left and right.
        Assert.Equal(0.5f, (corners.Max(corner => corner.Uv.X) + corners.Min(corner => corner.Uv.X)), 0.001f);
    }

    [Theory]
    [InlineData(100, 1)]     // as wide as the screen that it was painted for: nothing else is read
    [InlineData(300, 3)]
    [InlineData(700, 3)]
    public void A_landscape_fills_any_width_without_a_gap(float width, int parts)
    {
        // Half as many pixels beside the screen.
        Sprites.Add(new Sprite("shore", texture, new Rect(0, 0, 1, 1), new Vector2(200, 100)));
        Sprites.Add(new Sprite("shore_beside", new Texture("rest", 300, 50), new Rect(0, 0, 1, 1), new Vector2(600, 100)) { PixelsPerUnit = 0.5f });
        var landscape = Box("landscape", Root, width, 50).Add<Panorama>();
        landscape.Sprite = Sprites.Find("shore");
        // Each part has four vertices, with the left edge at index 0 and the right edge at 2.
        // Sorting by the left edge lets neighbours be compared for gaps below.
        var quads = landscape.MeshFor(1).Vertices.ToArray().Chunk(4).OrderBy(static quad => quad[0].Position.X).ToArray();
        Assert.Equal(parts, quads.Length);
        Assert.True(quads[0][0].Position.X <= -width / 2 && quads[^1][2].Position.X >= width / 2);
        Assert.All(quads.Zip(quads.Skip(1)), static pair => Assert.Equal(pair.First[2].Position.X, pair.Second[0].Position.X, 0.001f));
    }

    [Fact]
    public void A_round_picture_reaches_its_box_and_leaves_its_shadow_out()
    {
        image.Sprite = new Sprite("portrait", texture, new Rect(0, 0, 1, 1), new Vector2(80)) { Bleed = new Edges(10) };
        image.Round = true;
        var corners = image.MeshFor(1).Vertices.ToArray();
        Assert.Equal((-40, 40), (corners.Min(corner => corner.Position.X), corners.Max(corner => corner.Position.Y)));
        // The size of 80 and a bleed of 10 on each side make 100 units of texture, so the visible
        // part runs from 0.1 to 0.9.
        Assert.Equal(0.1f, corners.Min(corner => corner.Uv.X), 0.0001f);
        Assert.Equal(0.9f, corners.Max(corner => corner.Uv.X), 0.0001f);
    }

    [Fact]
    public void A_row_follows_the_size_of_a_new_picture()
    {
        var row = Box("row", Root, 500, 100);
        row.Add<HorizontalGroup>();
        var icon = SceneObject.ForCanvas("icon", row).Add<Image>();
        icon.Sprite = new Sprite("small", texture, default, new Vector2(30, 40));
        Frames(1);
        Assert.Equal(new Vector2(30, 40), icon.Owner.Ui.Size);
        // Nothing but the sprite changes, so setting it must itself ask for a new layout, which
        // the next frame carries out.
        icon.Sprite = new Sprite("large", texture, default, new Vector2(70, 60));
        Frames(1);
        Assert.Equal(new Vector2(70, 60), icon.Owner.Ui.Size);
    }

    [Fact]
    public void A_press_passes_through_the_hole_in_the_dark()
    {
        var shade = Box("shade", Root, 1080, 1920).Add<FocusShade>();
        List<Graphic> hits = [];
        PointerEvents.FindAll(Display.Size / 2, hits);
        // Hits come from front to back. The list is used three times, so FindAll must clear it
        // first.
        Assert.Equal([shade, image], hits);
        // The hole is measured from the middle of the shade: this one surrounds the pressed point,
        // the later one starts 300 to its right.
        shade.Hole = new Rect(-50, -50, 100, 100);
        PointerEvents.FindAll(Display.Size / 2, hits);
        Assert.Equal([image], hits);
        shade.Hole = new Rect(300, 0, 100, 100);
        PointerEvents.FindAll(Display.Size / 2, hits);
        Assert.Equal([shade, image], hits);
    }

    /// <summary>
    /// Adds up half the cross product of each triangle, in positions or texture coordinates as
    /// place selects. The absolute value makes the winding irrelevant; overlapping triangles would
    /// count twice.
    /// </summary>
    private static float Area(Mesh mesh, Func<Vertex, Vector2> place)
    {
        var area = 0f;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (place(mesh.Vertices[mesh.Indices[i]]), place(mesh.Vertices[mesh.Indices[i + 1]]), place(mesh.Vertices[mesh.Indices[i + 2]]));
            area += MathF.Abs((b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y)) / 2;
        }
        return area;
    }
}
