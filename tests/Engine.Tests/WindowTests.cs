/*
 * Checks how an upright screen is fitted into a window, how large the first window is, and how a
 * camera maps between the world and that screen. The tests go through Fit and then read the static
 * Display. Its state outlives a test, so the screen kind and HasWorld are put back after use.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

/// <summary>The upright screen that the game sees, in windows of any shape.</summary>
public class WindowTests : EngineTest
{
    /// <summary>
    /// For a phone, 1080 × 9 / 16 = 607.5 becomes 608, and (1920 - 608) / 2 = 656 is left on each
    /// side. A tablet has 3 to 4: 810 wide, with 555 on each side.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, ScreenKind.Phone, 1080, 0)]
    [InlineData(1920, 1080, ScreenKind.Phone, 608, 656)]   // the largest upright screen in the middle
    [InlineData(900, 2000, ScreenKind.Phone, 900, 0)]      // a narrow one is filled
    [InlineData(1920, 1080, ScreenKind.Tablet, 810, 555)]
    public void The_screen_stands_upright_in_the_middle(int width, int height, ScreenKind kind, int expectedWidth, int offset)
    {
        Fit(width, height, kind);
        Assert.Equal(new Vector2(expectedWidth, height), Display.Size);
        Assert.Equal(new Vector2(offset, 0), Display.Offset);
        Assert.Equal(kind == ScreenKind.Tablet, Display.IsTablet);
        Assert.Equal(ScreenOrientation.Portrait, Display.Orientation);
        Assert.Equal(new Rect(Vector2.Zero, Display.Size), Display.SafeArea);
    }

    [Theory]
    [InlineData(1920, 1032, true)]
    [InlineData(1366, 728, true)]
    [InlineData(1280, 976, true)]
    [InlineData(3440, 1392, true)]
    [InlineData(1080, 1872, false)]   // an upright monitor
    [InlineData(1024, 560, false)]    // a tiny one: all its height is needed for the screen
    public void The_first_window_has_a_stage_where_the_monitor_has_room(int width, int height, bool hasStage)
    {
        var first = Window.FirstSize(width, height);
        Assert.InRange(first.Width, 270, width);
        Assert.InRange(first.Height, 480, height - 40);
        Display.HasWorld = true;
        Fit(first.Width, first.Height, ScreenKind.Phone);
        // Read while HasWorld is on. The flag is put back before the assertion, so a failure
        // cannot leave it set for later tests.
        var stage = Display.Stage;
        Display.HasWorld = false;
        Assert.Equal(hasStage, stage is not null);
    }

    [Fact]
    public void A_notch_takes_its_part_of_the_safe_area()
    {
        Fit(1080, 2000, ScreenKind.Notch);
        // Of the height of 2000, 40 go at one end and 90 at the other, which leaves 1870.
        Assert.Equal(new Rect(0, 40, 1080, 1870), Display.SafeArea);
    }

    [Fact]
    public void The_camera_knows_only_the_upright_screen()
    {
        Fit(1920, 1080, ScreenKind.Phone);
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Viewport = new Rect(0, 0.5f, 1, 0.5f);
        camera.Owner.Transform.LocalPosition = new Vector3(3, 1, 0);
        Assert.Equal(new Vector2(0.5f), camera.ToViewport(new Vector3(3, 1, 0)));
        Assert.Equal(new Vector2(0.5f, 1), camera.ToViewport(new Vector3(3, 6, 0)));
        // The screen is 608 wide and the camera has its upper half, from 540 to 1080, so this
        // point is the middle of its view and must give the camera's own place. The window's
        // offset of 656 plays no part.
        var place = camera.ToWorld(new Vector2(304, 810));
        Assert.Equal((3, 1), (MathF.Round(place.X, 3), MathF.Round(place.Y, 3)));
    }

    /// <summary>
    /// The kind is back at Phone when the caller looks, so IsTablet has to rest on what Display.Fit
    /// worked out.
    /// </summary>
    private static void Fit(int width, int height, ScreenKind kind)
    {
        Display.Kind = kind;
        Display.Fit(width, height);
        Display.Kind = ScreenKind.Phone;
    }
}
