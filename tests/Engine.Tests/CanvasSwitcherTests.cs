/*
 * Checks that a grid's settings are stored per screen case and return when the screen turns. Write
 * stores the current settings under the current case, and a later frame applies those of the new
 * one. Turn fakes the display size and runs that frame. The constructor stores three columns for
 * the upright screen, on which the tests build.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class CanvasSwitcherTests : CanvasTest
{
    private static readonly Vector2 upright = new(1080, 1920);
    private static readonly Vector2 onItsSide = new(1920, 1080);

    private readonly GridGroup grid;
    private readonly GridGroupSwitcher switcher;

    public CanvasSwitcherTests()
    {
        var box = Box("grid", Root, 1000, 500);
        grid = box.Add<GridGroup>();
        grid.Columns = 3;
        switcher = box.Add<GridGroupSwitcher>();
        switcher.Write();
    }

    [Fact]
    public void Settings_follow_the_turned_screen_and_come_back()
    {
        Turn(onItsSide);
        Assert.Equal(3, grid.Columns);      // nobody has written anything for this case
        grid.Columns = 6;
        grid.Padding = new Edges(10);
        switcher.Write();
        Turn(upright);
        // The padding must return as well, though only the columns were ever set for this case.
        Assert.Equal((3, default), (grid.Columns, grid.Padding));
        Turn(onItsSide);
        Assert.Equal((6, new Edges(10)), (grid.Columns, grid.Padding));
    }

    [Fact]
    public void Another_set_of_cases_takes_the_settings_over()
    {
        Turn(onItsSide);
        grid.Columns = 6;
        switcher.Write();
        // The stored settings must move to the ids of the new set: six columns for landscape,
        // three for portrait.
        switcher.Cases = ScreenCases.Both;
        Frames(1);
        Assert.Equal(("landscape tablet", 6), (switcher.CurrentId, grid.Columns));
        Turn(upright);
        Assert.Equal(("portrait phone", 3), (switcher.CurrentId, grid.Columns));

        // Changed while upright, so the tablet case ends with three columns and not the six of
        // landscape.
        switcher.Cases = ScreenCases.Device;
        Turn(onItsSide);
        Assert.Equal(("tablet", 3), (switcher.CurrentId, grid.Columns));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_case_without_settings_is_a_mistake() =>
        Assert.Throws<ArgumentException>(() => switcher.CopyStateData("portrait", "folded"));

    private void Turn(Vector2 size)
    {
        Display.Fake(size);
        Frames(1);
    }
}
