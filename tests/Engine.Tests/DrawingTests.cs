/*
 * Builds small scenes in code, renders them with Screen.Photograph and compares single pixels, hit
 * lists or counters with what is expected. Overlay hands a routine to a Painter, whose Batcher
 * calls run when the overlay of a frame is drawn; AddCamera and AddPicture supply a world instead.
 * Drawing coordinates grow upward but rows of a photograph grow downward, so a box from y 400 to
 * 480 appears in row 20. Tests that change PostEffects, Display or the mounted Assets restore them
 * in a finally block, because that state is static and outlives the test.
 */
using System.IO.Compression;
using System.Numerics;
using SkiaSharp;

namespace Quellmoor.Engine.Tests;

/// <summary>What arrives on the screen, pixel by pixel.</summary>
public class DrawingTests : EngineTest
{
    /// <summary>
    /// The middles of three columns, each 90 pixels wide, in a picture 270 wide, and the middle row
    /// of 480.
    /// </summary>
    private const int Left = 45, Middle = 135, Right = 225, Y = 240;

    private static readonly Color brown = new(0.6f, 0.4f, 0.2f);

    /// <summary>
    /// Dark moves a channel that share of its way to white: red 0x99 is 153, and 153 + 0.5 * (255 -
    /// 153) = 204, which is 0xCC.
    /// </summary>
    private static readonly Material lifted = new("lifted") { Dark = new Color(0.5f, 0.5f, 0.5f) };
    /// <summary>
    /// The expected 0x6F is 111, a weighted sum: 0.299 * 153 + 0.587 * 102 + 0.114 * 51. A plain
    /// mean would be 102 and fail the tolerance.
    /// </summary>
    private static readonly Material grey = new("grey") { Greyness = 1 };
    /// <summary>
    /// Adds to what is there instead of covering it: red becomes 153 + 100 = 253, which is 0xFD.
    /// </summary>
    private static readonly Material glowing = new("glowing") { IsAdditive = true };

    // On a background of 100 in all channels.
    public static TheoryData<string, Material?, float, string> Colors => new()
    {
        { "as it is", null, 1, "#FF996633" },
        { "half there", null, 0.5f, "#FF7F664C" },
        { "lifted by half toward white", lifted, 1, "#FFCCB299" },
        { "lifted, half there", lifted, 0.5f, "#FF988B7F" },
        { "grey", grey, 1, "#FF6F6F6F" },
        { "adding light", glowing, 1, "#FFFDCA97" },
    };

    [Fact]
    public void A_mesh_may_have_more_corners_than_two_bytes_count()
    {
        // 20,000 quads have 80,000 corners, so the last index must be 79,999. Held in 16 bits it
        // would wrap round to 14,463.
        var mesh = new Mesh();
        for (var i = 0; i < 20_000; i++)
            mesh.AddQuad(Texture.White, new Rect(i, 0, 1, 1), new Rect(0, 0, 1, 1), uint.MaxValue);
        Assert.Equal(mesh.Vertices.Length - 1, mesh.Indices[^1]);
    }

    /// <summary>
    /// The material works before the transparency: lifted red is 204, and half of it over 100 gives
    /// 152, or 0x98.
    /// </summary>
    [Theory]
    [MemberData(nameof(Colors))]
    public void Colors_follow_tint_and_material(string look, Material? material, float alpha, string expected)
    {
        Overlay(() =>
        {
            var texture = new Texture("brown", 1, 1);
            texture.Write(0, 0, 1, 1, [0x99, 0x66, 0x33, 0xFF]);
            var mesh = new Mesh();
            mesh.AddQuad(texture, new Rect(0, 0, 270, 480), new Rect(0, 0, 1, 1), uint.MaxValue);
            // 0.4 is drawn as 102, not exactly the 100 the table reckons with; the tolerance of
            // two in AssertNear covers the difference.
            Batcher.Draw(Box(0, 0, 270, 480, new Color(0.4f, 0.4f, 0.4f)), Matrix3x2.Identity, Color.White);
            Batcher.Draw(mesh, Matrix3x2.Identity, Color.White.Fade(alpha), material);
        });
        AssertNear(SKColor.Parse(expected), Screen.Photograph().GetPixel(Middle, Y), look);
    }

    [Fact]
    public void Masks_lie_in_each_other_and_a_picture_may_stay_outside()
    {
        var (red, green, blue) = (new Color(1, 0, 0), new Color(0, 1, 0), new Color(0, 0, 1));
        Overlay(() =>
        {
            Batcher.PushMask(Box(0, 0, 180, 480, Color.White), Matrix3x2.Identity);
            Batcher.Draw(Box(0, 0, 270, 480, red), Matrix3x2.Identity, Color.White);
            // This mask spans x 90 to 270, but within the first one only 90 to 180 is left, so
            // green reaches just the middle column.
            Batcher.PushMask(Box(90, 0, 180, 480, Color.White), Matrix3x2.Identity);
            Batcher.Draw(Box(0, 0, 270, 480, green), Matrix3x2.Identity, Color.White);
            // IsOutsideMask turns round the innermost mask only. Blue appears in the left column,
            // while the right one stays black because the outer mask still cuts it off.
            Batcher.Draw(Box(0, 0, 270, 100, blue), Matrix3x2.Identity, Color.White, new Material("outside") { IsOutsideMask = true });
            Batcher.PopMask();
            // With both masks popped, the next box must fill all three columns; a mask left behind
            // would show as a gap in row 20.
            Batcher.PopMask();
            Batcher.Draw(Box(0, 400, 270, 80, blue), Matrix3x2.Identity, Color.White);
        });
        var picture = Screen.Photograph();
        Assert.Equal([SKColors.Red, SKColors.Lime, SKColors.Black], Row(picture, Y));
        Assert.Equal([SKColors.Blue, SKColors.Lime, SKColors.Black], Row(picture, 460));
        Assert.Equal([SKColors.Blue, SKColors.Blue, SKColors.Blue], Row(picture, 20));
    }

    [Fact]
    public void Neighbours_with_the_same_texture_are_drawn_in_one_call()
    {
        var other = new Texture("other", 1, 1);
        var mesh = new Mesh();
        mesh.AddQuad(other, new Rect(0, 0, 9, 9), new Rect(0, 0, 1, 1), uint.MaxValue);
        Overlay(() =>
        {
            for (var i = 0; i < 10; i++)
                Batcher.Draw(Box(i * 9, 0, 9, 9, Color.White), Matrix3x2.Identity, Color.White);
            // The other texture ends the run of ten white boxes, and the white box after it cannot
            // join them without changing the order of drawing: 1 + 1 + 1 calls.
            Batcher.Draw(mesh, Matrix3x2.Identity, Color.White);
            Batcher.Draw(Box(0, 0, 9, 9, Color.White), Matrix3x2.Identity, Color.White);
        });
        Screen.Photograph();
        // Read after the photograph, since the boxes are drawn only while that is taken.
        Assert.Equal(3, Batcher.DrawCalls);
    }

    /// <summary>
    /// The green picture must win each time. It is added first, so mere order of creation would
    /// show red, and in the first two rows the criteria of lower rank speak for red as well.
    /// </summary>
    [Theory]
    [InlineData("Actor", 0, 5f, "Default", 9, 0f)]   // the layer counts first
    [InlineData("Default", 1, 5f, "Default", 0, 0f)]   // then the order
    [InlineData("Default", 0, 1f, "Default", 0, 2f)]   // then who stands nearer
    public void Whoever_stands_in_front_is_seen(string layer, int order, float z, string otherLayer, int otherOrder, float otherZ)
    {
        AddCamera();
        AddPicture(new Color(0, 1, 0), layer, order, z);
        AddPicture(new Color(1, 0, 0), otherLayer, otherOrder, otherZ);
        Assert.Equal(SKColors.Lime, Screen.Photograph().GetPixel(Middle, Y));
    }

    /// <summary>
    /// The picture is 200 wide and its sprite 100, so the zoom is 2, and 6 in a slot scaled by 3. A
    /// corner of 20 must not change that.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 2)]
    [InlineData(3, 0, 6)]
    [InlineData(3, 20, 6)]
    public void A_picture_has_the_pixels_for_the_size_in_which_it_is_seen(float scaleOfSlot, float corner, float zoom)
    {
        var portrait = new Texture("portrait", 1, 1);
        var slot = SceneObject.ForCanvas("slot", SceneObject.ForCanvas("window").Add<Canvas>().Owner);
        slot.Transform.LocalScale = new Vector3(scaleOfSlot);
        var image = SceneObject.ForCanvas("picture", slot).Add<Image>();
        image.Owner.Ui.SetSize(new Vector2(200));
        (image.Sprite, image.Corner) = (new Sprite("portrait", portrait, new Rect(0, 0, 1, 1), new Vector2(100)), corner);
        // The zoom is read after a frame has been drawn, when the size on the canvas has been
        // worked out.
        Screen.Photograph();
        Assert.Equal(zoom, portrait.Zoom, 0.01f);
    }

    [Fact]
    public void The_world_ends_where_the_view_of_its_camera_ends()
    {
        var camera = AddCamera();
        AddPicture(new Color(0, 1, 0), "Default", 0, 0);
        // The view is given in shares of the screen, counted from the bottom: the upper half
        // remains, so row 230 is green and row 250 is not.
        camera.Viewport = new Rect(0, 0.5f, 1, 0.5f);
        var picture = Screen.Photograph();
        Assert.Equal(SKColors.Lime, picture.GetPixel(Middle, 230));
        Assert.Equal(SKColors.Black, picture.GetPixel(Middle, 250));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]     // a title is a canvas itself
    public void A_wider_window_goes_on_with_the_scene_at_its_sides_without_the_windows_over_it(bool isWorld)
    {
        if (isWorld)
        {
            AddCamera();
            AddPicture(new Color(0, 1, 0), "Default", 0, 0);
        }
        else
        {
            var land = SceneObject.ForCanvas("land");
            // Below, both targets of the tuple are evaluated from left to right before anything is
            // assigned, so Add has created the Image by the time Get looks for it. The same
            // pattern recurs in other tests.
            land.Add<Canvas>().IsScenery = true;
            (land.Add<Image>().Texture, land.Get<Image>()!.Color) = (Texture.White, new Color(0, 1, 0));
        }
        Overlay(() => Batcher.Draw(Box(0, 0, 270, 480, new Color(1, 0, 0)), Matrix3x2.Identity, Color.White));
        // The picture is 540 wide, with the screen at 135 to 405 in its middle. The points 5, 130,
        // 410 and 535 lie beside it, the inner two just 5 pixels from its edges.
        var picture = Screen.Photograph(2 * Screen.Width);
        Assert.Equal(SKColors.Red, picture.GetPixel(270, Y));
        foreach (var x in (int[])[5, 130, 410, 535])
        {
            var side = picture.GetPixel(x, Y);
            // Green between the bounds means that the scene goes on but is dimmed; almost no red
            // means that the overlay ends with the screen.
            Assert.True(side is { Green: > 50, Green: < 200, Red: < 5 }, $"{x}: {side}");
        }
    }

    [Fact]
    public void A_wide_window_has_a_stage_for_the_world_beside_the_screen()
    {
        AddCamera();
        AddPicture(new Color(0, 1, 0), "Default", 0, 0);
        var window = SceneObject.ForCanvas("window");
        window.Add<Canvas>();
        var (backdrop, banner, warning) = (Fill(new Color(1, 0, 0)), Fill(new Color(0, 0, 1)), Fill(Color.White));
        // Reaches far to the left of the screen, yet must be seen and hit only within it, as its
        // canvas is not a wide one.
        backdrop.Ui.SetOffsets(new Vector2(-2000, 0), Vector2.Zero);
        banner.Ui.SetOffsets(new Vector2(0, 1600), Vector2.Zero);
        // IsWide lets the banner go on beyond the screen, so it is blue on the stage too. The
        // offset above leaves it only the top of the picture.
        banner.Add<Canvas>().IsWide = true;
        (warning.Add<Canvas>().IsOnStage, warning.Get<Canvas>()!.Rise) = (true, -1600);
        Display.HasWorld = true;
        try
        {
            // The screen stands at the right here: 265 is on the stage and 535 is 5 pixels inside
            // the screen.
            var picture = Screen.Photograph(Screen.WidestWidth);
            Assert.Equal(SKColors.Lime, picture.GetPixel(265, Y));
            Assert.Equal(SKColors.Red, picture.GetPixel(535, Y));
            Assert.Equal(SKColors.Blue, picture.GetPixel(265, 40));
            // The warning fills its canvas but is lowered by its Rise, so it shows near the bottom
            // of the stage and leaves row 240 green. On the screen the backdrop stays visible.
            Assert.Equal((SKColors.White, SKColors.Red), (picture.GetPixel(265, 440), picture.GetPixel(535, 440)));
            // Hit positions count from the left edge of the screen, so -5 lies on the stage, where
            // the backdrop would be without the cut.
            Assert.Equal((false, true), (IsHit(-5), IsHit(5)));   // what is cut off cannot be pressed there
        }
        finally
        {
            Display.HasWorld = false;
        }

        bool IsHit(int x)
        {
            var hits = new List<Graphic>();
            PointerEvents.FindAll(new Vector2(x, Y), hits);
            return hits.Exists(hit => hit.Owner == backdrop);
        }

        SceneObject Fill(Color color)
        {
            var part = SceneObject.ForCanvas("part", window);
            part.Ui.SetAnchors(Vector2.Zero, Vector2.One);
            (part.Add<Image>().Texture, part.Get<Image>()!.Color) = (Texture.White, color);
            return part;
        }
    }

    /// <summary>
    /// screenFrom is the column where the screen begins: 530 if it stands at the right, 265 if it
    /// is in the middle. That fits a screen of 270 in a picture of 800, since 800 - 270 = 530 and
    /// half of that is 265. A page under the window moves the screen to the middle even in the
    /// menu.
    /// </summary>
    [Theory]
    [InlineData(ScreenPlace.Menu, 530, false)]   // the fight beside a menu stays bright, and can be pressed
    [InlineData(ScreenPlace.Menu, 265, true, true)]
    [InlineData(ScreenPlace.Middle, 265, true)]
    [InlineData(ScreenPlace.Aside, 530, true)]
    public void What_lies_behind_a_window_darkens_the_world_round_the_screen(ScreenPlace place, int screenFrom, bool isWorldDark, bool isOverPage = false)
    {
        AddCamera();
        AddPicture(new Color(0, 1, 0), "Default", 0, 0);
        SceneObject.ForCanvas("page").Add<Canvas>().IsPage = isOverPage;
        var window = SceneObject.ForCanvas("window");
        window.Add<Canvas>().IsAbovePages = true;
        var growing = SceneObject.ForCanvas("growing", window);
        growing.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        growing.Ui.SetOffsets(Vector2.Zero, Vector2.Zero);
        // Shrunk round its middle to 0.85, the window would end about 20 pixels short of each
        // side. The pixel 5 inside the edge is still expected red, so the shade has to fill the
        // screen despite its parent's scale.
        growing.Transform.LocalScale = new Vector3(0.85f);
        var shade = SceneObject.ForCanvas("shade", growing);
        shade.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        (shade.Add<Image>().Texture, shade.Get<Image>()!.Color) = (Texture.White, new Color(1, 0, 0));
        var words = SceneObject.ForCanvas("words", window);   // their canvas ends with the screen
        words.Ui.SetAnchors(new Vector2(0, 0.9f), Vector2.One);
        // Far wider than the screen on purpose: blue must begin at the screen's edge even where
        // the shade beside it goes on.
        words.Ui.SetOffsets(new Vector2(-9000, 0), new Vector2(9000, 0));
        (words.Add<Image>().Texture, words.Get<Image>()!.Color) = (Texture.White, new Color(0, 0, 1));
        shade.Add<Canvas>().IsWideOutsideMenu = true;
        (Display.HasWorld, Display.Place) = (true, place);
        try
        {
            var picture = Screen.Photograph(Screen.WidestWidth);
            // Each check compares a pixel 5 to the left of the screen's edge with one 5 to the
            // right of it.
            var beside = screenFrom - 5;
            Assert.Equal((isWorldDark ? SKColors.Red : SKColors.Lime, SKColors.Red), (picture.GetPixel(beside, Y), picture.GetPixel(screenFrom + 5, Y)));
            Assert.Equal((false, true), (IsBlue(beside), IsBlue(screenFrom + 5)));
            var hits = new List<Graphic>();
            // Subtracting Display.Offset turns a place in the photograph into one on the screen,
            // which FindAll expects. Where the shade darkens the world it also takes the press;
            // where the world stays bright nothing may be hit.
            PointerEvents.FindAll(new Vector2(beside, Y) - Display.Offset, hits);
            Assert.Equal(isWorldDark, hits.Count > 0);

            bool IsBlue(int x) => picture.GetPixel(x, 5) == SKColors.Blue;
        }
        finally
        {
            (Display.HasWorld, Display.Place) = (false, ScreenPlace.Menu);
        }
    }

    /// <summary>
    /// The left end of the picture shows the story in all three places. The right end shows it only
    /// when the screen is in the middle, with the world on both sides; otherwise the screen itself
    /// is there.
    /// </summary>
    [Theory]
    [InlineData(ScreenPlace.Menu, false)]
    [InlineData(ScreenPlace.Middle, true)]
    [InlineData(ScreenPlace.Aside, false)]   // how a fight ended is told beside its result
    public void A_story_is_told_wherever_the_world_is_seen(ScreenPlace place, bool isToldAtTheRight)
    {
        AddCamera();
        AddPicture(new Color(0, 1, 0), "Default", 0, 0);
        var story = SceneObject.ForCanvas("story", SceneObject.ForCanvas("window").Add<Canvas>().Owner);
        story.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        (story.Add<Image>().Texture, story.Get<Image>()!.Color) = (Texture.White, new Color(1, 0, 0));
        (story.Add<Canvas>().IsOnStage, story.Get<Canvas>()!.IsWideOutsideMenu) = (true, true);
        (Display.HasWorld, Display.Place) = (true, place);
        try
        {
            var picture = Screen.Photograph(Screen.WidestWidth);
            Assert.Equal(SKColors.Red, picture.GetPixel(5, Y));
            Assert.Equal(isToldAtTheRight, picture.GetPixel(Screen.WidestWidth - 5, Y) == SKColors.Red);
        }
        finally
        {
            (Display.HasWorld, Display.Place) = (false, ScreenPlace.Menu);
        }
    }

    [Fact]
    public void Effects_change_the_world_and_leave_what_lies_over_it()
    {
        AddCamera();
        AddPicture(brown, "Default", 0, 0);
        Overlay(() => Batcher.Draw(Box(0, 0, 90, 480, brown), Matrix3x2.Identity, Color.White));
        // The fourth part scales all three colors: 0.5 turns 0x99, 0x66 and 0x33 into 0x4C, 0x33
        // and 0x1A. The overlay in the left column keeps its values, so it must be drawn after the
        // effect.
        PostEffects.Gain = new Vector4(1, 1, 1, 0.5f);
        try
        {
            var picture = Screen.Photograph();
            AssertNear(SKColor.Parse("#FF996633"), picture.GetPixel(Left, Y), "the window");
            AssertNear(SKColor.Parse("#FF4C331A"), picture.GetPixel(Right, Y), "the world");
        }
        finally
        {
            PostEffects.Gain = Vector4.One;
        }
    }

    [Fact]
    public void Developers_see_what_collides()
    {
        AddCamera().Size = 2.4f;   // a unit is 100 pixels
        var world = new PhysicsWorld();
        world.Add(BodyKind.Static).AddCircle(1);
        // Centred 1.5 above the middle, with full width 1 and height 0.5: its right side is at x
        // 0.5 (50 pixels) and its top at 1.75 (175 pixels).
        world.Add(BodyKind.Static, new Vector2(0, 1.5f)).AddRectangle(1, 0.5f);
        Overlay(() => DebugDrawing.Shapes(world, new Color(0, 1, 0)));
        var picture = Screen.Photograph();
        foreach (var (x, y) in ((int, int)[])[(Middle + 100, Y), (Middle, Y + 100), (Middle + 50, Y - 150), (Middle, Y - 175)])
            Assert.Equal(SKColors.Lime, picture.GetPixel(x, y));
        // Only outlines are drawn, so the centre of the circle stays black.
        Assert.Equal(SKColors.Black, picture.GetPixel(Middle, Y));
    }

    [Fact]
    public void Motion_blur_keeps_a_share_of_the_frame_before_but_begins_sharp()
    {
        AddCamera();
        AddPicture(new Color(1, 0, 0), "Default", 0, 0);
        Screen.Photograph();
        PostEffects.MotionBlur = 0.6f;
        try
        {
            // The first frame with blur has no predecessor to mix in. Blending with an empty one
            // would leave red at 0.4 of its strength.
            Assert.Equal(SKColors.Red, Screen.Photograph().GetPixel(Middle, Y));
            AddPicture(new Color(0, 1, 0), "Actor", 0, 0);
            // 0.6 of the red frame is 153 (0x99), and 0.4 of the green one is 102 (0x66).
            AssertNear(SKColor.Parse("#FF996600"), Screen.Photograph().GetPixel(Middle, Y), "the next frame");
        }
        finally
        {
            PostEffects.MotionBlur = 0;
        }
    }

    [Fact]
    public void A_page_is_read_when_it_is_first_drawn_and_a_damaged_line_spoils_nothing_else()
    {
        var folder = WriteAtlas("test");
        Assets.Mount(folder);
        try
        {
            AddCamera();
            var renderer = new SceneObject("picture").Add<SpriteRenderer>();
            renderer.Sprite = Sprites.Find("test_red");
            Assert.Equal(new Vector2(4, 4), renderer.Sprite!.Size);
            renderer.Owner.Transform.LocalScale = new Vector3(200);
            // The one error is the line for broken; the sprite after it in the same atlas was
            // still found.
            Assert.Single(Errors);
            // Still black: this drawing only asks for the page, whose pixels arrive later.
            Assert.Equal(SKColors.Black, Screen.Photograph().GetPixel(Middle, Y));
            // Frames have to run while waiting, so that a page that has been read can be taken
            // over. After 5 seconds the wait gives up, and the color check below fails.
            SpinWait.SpinUntil(() =>
            {
                Screen.Run(() => Frames(1));
                return renderer.Sprite.Texture.HasPixels;
            }, 5000);
            Assert.Equal(SKColors.Red, Screen.Photograph().GetPixel(Middle, Y));
        }
        finally
        {
            Assets.Unmount(folder);
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void A_page_that_cannot_be_unpacked_is_given_up()
    {
        var folder = WriteAtlas("spoiled");
        var bundle = Path.Combine(folder, "bundle");
        Zip.Pack(folder, bundle, CompressionLevel.SmallestSize);
        var bytes = File.ReadAllBytes(bundle);
        // The first place where the name occurs in the archive is the entry's own header, directly
        // before its data; the directory at the end repeats it. Overwriting 8 bytes there spoils
        // the packed page but leaves the archive readable.
        var name = "spoiled-0.webp"u8;
        bytes.AsSpan(bytes.AsSpan().IndexOf(name) + name.Length, 8).Fill(0xFF);
        File.WriteAllBytes(bundle, bytes);
        Assets.Mount(bundle);
        try
        {
            AddCamera();
            new SceneObject("picture").Add<SpriteRenderer>().Sprite = Sprites.Find("spoiled_red");
            Screen.Photograph();
            // AreBeingRead must end although the page never arrives; otherwise anyone waiting for
            // it would wait forever. The result is asserted, as a timeout returns false.
            Assert.True(SpinWait.SpinUntil(() =>
            {
                Screen.Run(() => Frames(1));
                return !Sprites.AreBeingRead;
            }, 5000));
            Assert.Contains(Errors, static error => error.Message.Contains("spoiled-0.webp", StringComparison.Ordinal));
        }
        finally
        {
            Assets.Unmount(bundle);
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// Writes a red page of 8 by 8 and an atlas text with tabs between its fields. The sprite line
    /// for broken has too few fields, on purpose. The caller deletes the folder.
    /// </summary>
    private static string WriteAtlas(string name)
    {
        var folder = Directory.CreateTempSubdirectory("atlas-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "atlases"));
        using var page = new SKBitmap(new SKImageInfo(8, 8, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        page.Erase(SKColors.Red);
        using var stream = File.Create(Path.Combine(folder, $"atlases/{name}-0.webp"));
        // Lossless, so the red comes back exactly and can be compared without tolerance.
        page.PeekPixels().Encode(stream, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 50));
        File.WriteAllText(Path.Combine(folder, $"atlases/{name}.atlas"),
            $"page\t{name}-0.webp\t8\t8\nsprite\tbroken\t7\nsprite\t{name}_red\t0\t0\t0\t8\t8\t2\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0.5\t0.5\n");
        return folder;
    }

    private static void Overlay(Action draw) => new SceneObject("overlay").Add<Painter>().Draw = draw;

    private static Camera AddCamera() => new SceneObject("camera").Add<Camera>();

    /// <summary>Larger than the view.</summary>
    private static void AddPicture(Color color, string layer, int order, float z)
    {
        var renderer = new SceneObject("picture").Add<MeshRenderer>();
        // The colors of corners are premultiplied by their alpha, here as in Box.
        renderer.Triangles.AddQuad(Texture.White, new Rect(-20, -20, 40, 40), new Rect(0, 0, 1, 1), color.Premultiplied());
        renderer.SortingLayer = layer;
        renderer.Order = order;
        renderer.Owner.Transform.LocalPosition = new Vector3(0, 0, z);
    }

    private static Mesh Box(float x, float y, float width, float height, Color color)
    {
        var mesh = new Mesh();
        mesh.AddQuad(Texture.White, new Rect(x, y, width, height), new Rect(0, 0, 1, 1), color.Premultiplied());
        return mesh;
    }

    private static SKColor[] Row(SKBitmap picture, int y) => [picture.GetPixel(Left, y), picture.GetPixel(Middle, y), picture.GetPixel(Right, y)];

    private static void AssertNear(SKColor expected, SKColor seen, string what)
    {
        // The largest difference of the three channels counts, not their sum; alpha is not
        // compared.
        var distance = Math.Max(Math.Abs(expected.Red - seen.Red), Math.Max(Math.Abs(expected.Green - seen.Green), Math.Abs(expected.Blue - seen.Blue)));
        Assert.True(distance <= 2, $"{what}: {seen} instead of {expected}");
    }

    private sealed class Painter : Component
    {
        /// <summary>
        /// Does nothing until Overlay sets it, since the component is added first.
        /// </summary>
        public Action Draw { get; set; } = static () => { };

        protected override void OnDrawOverlay() => Draw();
    }
}
