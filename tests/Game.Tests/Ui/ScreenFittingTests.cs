/*
 * Checks how interface parts adapt to screens of different size, shape and safe area. Show fakes
 * the display and normally makes a fresh canvas whose reference resolution equals the screen, so
 * one canvas unit is one pixel and expected numbers follow directly from the safe area. Make then
 * builds markup on that canvas, and Frames lets the layout run before anything is measured.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Screens of many shapes, some with a notch, and where things stand on them.</summary>
public sealed class ScreenFittingTests : GameTest
{
    private static readonly Vector2 usualScreen = new(1080, 1920);

    private SceneObject canvas;

    public ScreenFittingTests()
    {
        ComponentTypes.Add(typeof(GameManager).Assembly);
        Install("ui/styles.xml", "<Styles/>");
        Show(usualScreen);
    }

    public override void Dispose()
    {
        // The faked display is reached through a static call and would outlast this test, so the
        // usual one is put back.
        Display.Fake(usualScreen);
        base.Dispose();
    }

    /// <summary>
    /// The settings run left, bottom, top, right, but the expected numbers run left, bottom, right,
    /// top. The safe area leaves 100 on the left and 1080 - 1026 = 54 above. "Balanced" gives the
    /// right edge the left one's 100, an influence of 0.5 halves both to 50 and 27, and without
    /// "Dual" the landscape settings are passed over.
    /// </summary>
    [Theory]
    [InlineData("""orientationType="Dual" landscapePaddings="On Off Off On" """, 100, 0, 0, 0)]
    [InlineData("""orientationType="Dual" landscapePaddings="Balanced Off On Balanced" """, 100, 0, 100, 54)]
    [InlineData("""portraitOrDefaultPaddings="Off On On Off" landscapePaddings="On On On On" """, 0, 0, 0, 54)]
    [InlineData("""portraitOrDefaultPaddings="On On On On" _influence="0.5" """, 50, 0, 0, 27)]
    [InlineData("""portraitOrDefaultPaddings="On On On On" flipPadding="true" """, 0, 54, 0, 0)]
    public void Each_edge_keeps_its_own_distance_from_the_notch(string settings, float left, float bottom, float right, float top)
    {
        // On its side: the camera covers 100 pixels on the left, a bar 54 above.
        Show(new Vector2(1920, 1080), new Rect(100, 0, 1820, 1026));
        var padding = Make($"<Box><SafeAreaPadding {settings}/></Box>").GetBelow<SafeAreaPadding>()!.Owner.Ui;
        Frames(2);
        Assert.Equal((new Vector2(left, bottom), new Vector2(-right, -top)), (Round(padding.OffsetMin), Round(padding.OffsetMax)));
    }

    [Theory]
    [InlineData(1080, 2400, 1080, 2400)]    // a long phone keeps the width
    [InlineData(1080, 1920, 1080, 1920)]
    [InlineData(1536, 2048, 1440, 1920)]    // a tablet keeps the height
    [InlineData(2400, 1080, 2400, 1080)]
    [InlineData(1000, 1000, 1920, 1920)]
    public void Whatever_was_drawn_fits_on_the_screen(float width, float height, float unitsWide, float unitsHigh)
    {
        canvas.Add<UiScreenSizeFitter>();
        Frames(1);
        // The old canvas is kept, so its 1080 x 1920 reference meets a new shape. For 1536 x 2048
        // the height stays 1920 and the width becomes 1920 * 0.75 = 1440.
        Show(new Vector2(width, height), onNewCanvas: false);
        Frames(2);
        Assert.Equal(new Vector2(unitsWide, unitsHigh), Round(canvas.Ui.Size));
    }

    [Fact]
    public void A_strip_reaches_under_the_notch_and_what_lies_in_the_safe_part_does_not()
    {
        Show(usualScreen, new Rect(0, 40, 1080, 1800));
        var made = Make("""
            <Box>
              <Box name="safe"><UiSafeRect/></Box>
              <SafeAreaPadding name="padded"/>
              <Image height="200" top="0" UiExtendSafeArea._transformSafeArea="@padded" UiExtendSafeArea._directionType="TOP"/>
            </Box>
            """);
        Frames(2);
        Assert.Equal(new Vector2(1080, 1800), Round(made.GetBelow<UiSafeRect>()!.Owner.Ui.Size));
        // The safe area ends at 40 + 1800 = 1840, which leaves 80 above it, so the strip of 200
        // grows to 280.
        Assert.Equal(280, MathF.Round(made.GetBelow<UiExtendSafeArea>()!.Owner.Ui.Height));
    }

    [Fact]
    public void The_preset_nearest_to_the_shape_of_the_screen_is_taken()
    {
        Show(new Vector2(1080, 2340));
        var made = Make("""
            <Box>
              <UiAspectRatioPresetsCtrl rectPresetsParent="@presets"/>
              <Box name="presets"><Box name="9x16" width="100"/><Box name="widexhigh" width="200"/><Box name="9x19.5" width="300"/><Box name="3x4" width="400"/></Box>
            </Box>
            """);
        Frames(1);
        // 1080 / 2340 is about 0.46, the same as 9 / 19.5, so the width of that preset is copied
        // to the controller's own box.
        Assert.Equal(300, made.GetBelow<UiAspectRatioPresetsCtrl>()!.Owner.Ui.Width);
        // The preset called "widexhigh" holds no numbers and has to be passed over without an
        // error.
        Assert.Empty(Errors);
    }

    private void Show(Vector2 size, Rect? safeArea = null, bool onNewCanvas = true)
    {
        Display.Fake(size, safeArea);
        if (!onNewCanvas)
            return;
        canvas = SceneObject.ForCanvas("canvas");
        canvas.Add<Canvas>().ReferenceResolution = size;
    }

    private SceneObject Make(string markup)
    {
        Install("ui/Tried.xml", markup);
        return Templates.Make("Tried", canvas)!;
    }

    private static Vector2 Round(Vector2 size) => new(MathF.Round(size.X), MathF.Round(size.Y));
}
