/*
 * Compares where the battle window's buttons are before and after the screen changes between
 * upright, wide with a menu and wide with the fight in the middle. Widen and Narrow switch the
 * static Display and let two frames pass for the layout, and Places takes the picture that is
 * compared.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>What the battle window puts elsewhere while the screen is a menu beside the fight.</summary>
public sealed class BesideWorldTests : GameTest
{
    private readonly SceneObject window;

    public BesideWorldTests()
    {
        InstallContent();
        LoadTables();
        window = Templates.Make(nameof(UiBattleWindow))!;
        Frames(2);
    }

    public override void Dispose()
    {
        // Display outlives the test, so it is made upright and a menu again while the window still
        // exists.
        Narrow();
        Display.Place = ScreenPlace.Menu;
        base.Dispose();
    }

    [Theory]
    [InlineData(ScreenPlace.Menu)]
    [InlineData(ScreenPlace.Middle)]
    public void A_window_that_is_narrow_again_has_everything_in_its_old_place(ScreenPlace place)
    {
        var upright = Places();
        Display.Place = place;
        Widen();
        // Proves that something moved at all; otherwise the last comparison would hold for a
        // window that ignores the display.
        Assert.NotEqual(upright, Places());
        Narrow();
        Assert.Equal(upright, Places());
    }

    [Fact]
    public void After_a_fight_that_filled_the_window_the_menu_has_its_old_order()
    {
        Widen();
        var menu = Places();
        Display.Place = ScreenPlace.Middle;
        Frames(2);
        Assert.NotEqual(menu, Places());
        Display.Place = ScreenPlace.Menu;
        Frames(2);
        Assert.Equal(menu, Places());
    }

    /// <summary>A story hides the window, and shows it again before the screen is a menu once more.</summary>
    [Fact]
    public void What_has_moved_is_whole_after_a_story()
    {
        Widen();
        window.SetActive(false);
        Display.Place = ScreenPlace.Middle;
        window.SetActive(true);
        Frames(1);
        Display.Place = ScreenPlace.Menu;
        Frames(2);
        // A part that is active and enabled must also be on, or it would have been left behind
        // invisible by the moves.
        Assert.DoesNotContain(window.GetAllBelow<Graphic>(), static part => part.Owner.ActiveInHierarchy && part.Enabled && !part.IsOn);
    }

    /// <summary>
    /// One line per button with its path and bounds, so a failed comparison names the button that
    /// moved.
    /// </summary>
    private List<string> Places() =>
        window.GetAllBelow<Button>().ConvertAll(static button => $"{button.Owner} {button.Owner.Ui.WorldBounds}");

    private void Widen()
    {
        Display.HasWorld = true;
        Display.Fit(1600, 900);
        Frames(2);
    }

    private void Narrow()
    {
        Display.HasWorld = false;
        Display.Fake(new Vector2(1080, 1920));
        Frames(2);
    }
}
