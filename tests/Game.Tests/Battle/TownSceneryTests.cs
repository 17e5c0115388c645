/*
 * Checks two rules of the landscape on single objects: which points a tree's picture hides, and
 * how drifting birds wrap around the edges of their land.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>What is peculiar to the town's landscape.</summary>
public sealed class TownSceneryTests : GameTest
{
    [Theory]
    [InlineData(10, 6, 0.06f, true)]       // behind its crown
    [InlineData(10, 4, 0.04f, false)]      // before it
    [InlineData(12, 6, 0.06f, false)]      // beside it, where the picture is empty
    [InlineData(10, 9, 0.09f, false)]      // far behind it
    public void A_tree_hides_only_who_is_right_behind_it(float x, float y, float depth, bool isHidden)
    {
        var tree = new SceneObject("tree").Add<PalingSprite>();
        tree.Sprite = new Sprite("tree", new Texture("tree", 1, 1), new Rect(0, 0, 1, 1), new Vector2(600));
        // Depth goes with y at a hundredth of it, so 5 gives 0.05 here, just as the rows above
        // pair 6 with 0.06.
        tree.Owner.Transform.Position = new Vector3(10, 5, 0.05f);
        Assert.Equal(isHidden, tree.Hides(new Vector3(x, y, depth)));
    }

    [Fact]
    public void Birds_that_leave_the_town_come_in_again_on_the_other_side()
    {
        var birds = new SceneObject("birds").Add<Passer>();
        birds.Land = new Rect(-10, -5, 20, 10);
        birds.Speed = new Vector2(4, -2);
        // Four seconds move the birds by (16, -8); a land 20 wide and 10 high brings that back to
        // (-4, 2).
        Frames(60 * 4);
        var place = birds.Owner.Transform.Position;
        Assert.Equal((-4f, 2f), (MathF.Round(place.X, 2), MathF.Round(place.Y, 2)));
    }
}
