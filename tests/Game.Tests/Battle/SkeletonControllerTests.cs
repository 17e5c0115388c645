/*
 * Tests how a knight's skeleton is animated, lit, measured and shown. The constructor hangs a
 * SkeletonController on a scene object and ties it to a battle entity, whose render component
 * places the figure. Field positions count 100 to a world unit. OnRoad shows the same knight in an
 * upright window and then in a wide one, so that tests can compare where he is seen with where the
 * rules have him.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class SkeletonControllerTests : BattleTest
{
    /// <summary>
    /// Field initializers run before the constructor body, so the figure's files are there when
    /// SkeletonData.Find looks for them.
    /// </summary>
    private readonly FigureFolder figures = new("knight");
    private readonly SceneObject figure = new("knight");
    private readonly Entity knight;
    private readonly SkeletonController controller;

    public SkeletonControllerTests()
    {
        controller = figure.Add<SkeletonController>();
        controller.Data = SkeletonData.Find("knight");
        knight = NewActor();
        knight.AddRender().ThisTransform = figure.Transform;
        knight.AddSpine().Skeleton = controller;
    }

    /// <summary>
    /// The scene object goes before the folder its figure came from.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        figure.DestroyNow();
        figures.Dispose();
    }

    [Fact]
    public void An_attack_lasts_as_many_ticks_as_its_animation()
    {
        Assert.Equal(0, controller.GetAnimationFrame());
        // The name is matched without regard to case, and the length comes back in seconds: 1
        // second makes the 30 frames below.
        Assert.Equal(1, controller.PlayAnimation("ATTACK", false));
        Assert.Equal(30, controller.GetAnimationFrame());
        Assert.Equal(0, controller.PlayAnimation("attack", false));   // runs already
        // An unknown name gives 0 and leaves the attack running.
        Assert.Equal(0, controller.PlayAnimation("dance", false));
        Assert.Equal("attack", controller.GetAnimationName());
        controller.AnimationSpeed = 2;
        // At double speed the same animation takes half the ticks, 30 / 2.
        Assert.Equal(15, controller.GetAnimationFrame());
        Assert.Equal(0.5f, controller.PlayAnimation("Dead", false));
        // An empty name ends the animation, after which there is no name to report.
        Assert.Equal(0, controller.PlayAnimation("", false));
        Assert.Null(controller.GetAnimationName());
    }

    [Fact]
    public void Who_throws_a_shadow_stands_in_the_light_of_the_place()
    {
        // The light must be set before Initialize, which mixes it into the colour: red is dimmed
        // but stays well above the place's own 0.5, and blue remains full.
        controller.PlaceLight = new Color(0.5f, 0.5f, 1);
        controller.Initialize();
        Assert.InRange(controller.Color.R, 0.6f, 0.95f);   // and stays the brightest thing there
        Assert.Equal(1, controller.Color.B, 3);
    }

    [Fact]
    public void A_hand_is_found_on_the_field_where_it_is_seen()
    {
        controller.PlayAnimation("attack", false);
        // A step of no time puts the bones into the attack pose, so that the hand has a place to
        // be read.
        controller.OnFrameMove(0, true);
        knight.GetRender()!.SetPosition(new Vector3(3, 1, 0));
        knight.GetRender()!.SetAngle(DIRECTION_TYPE.LEFT, 0);
        // World (3, 1) is field (300, 100). Turned left, the hand is 20 behind that in x and 10
        // above it, which gives (280, 110).
        Assert.Equal(new Point(280, 110), SkeletonController.GetBonePoint(knight, controller.FindBone("hand")));
        Assert.Equal(new Point(-20, 10), SkeletonController.GetBoneOffsetPoint(knight, controller.FindBone("hand")));
        // There is no bone of this name, so the knight's own position is used.
        Assert.Equal(knight.GetTransform().Position, SkeletonController.GetBonePoint(knight, controller.FindBone("tail")));
    }

    [Fact]
    public void In_a_wide_window_one_sees_a_knight_farther_from_others_and_rules_do_not()
    {
        var render = knight.GetRender()!;
        // Taken before the knight is moved, as the base for the later comparison.
        var hand = SkeletonController.GetBonePoint(knight, controller.FindBone("hand"));
        OnRoad(4, () => Assert.Equal(4, render.ShownPosition.X), _ =>
        {
            Assert.InRange(render.ShownPosition.X, 4.4f, 5.2f);    // from the middle of the picture
            Assert.InRange(render.ShownPosition.Y, -2.6f, -1.8f);  // from the far edge of the road
            // Moving to (4, -1) shifts the hand by (400, -100) and nothing more: the bone point
            // follows the field position, not the wider place where he is shown.
            Assert.Equal(hand + new Point(400, -100), SkeletonController.GetBonePoint(knight, controller.FindBone("hand")));
        });
    }

    [Fact]
    public void Beside_the_menu_a_boss_is_a_giant_and_what_hits_his_head_is_seen_there()
    {
        GiveBody(controller);
        knight.GetInfo().SetEntityType(ENTITY_TYPE.ACTOR_BOSS);
        Contexts.Monster.Monsters.Add(knight);
        OnRoad(0, () => Assert.Equal(1, controller.SeenSize), road =>
        {
            // The giant grows over many updates, so 60 of them let it settle before it is
            // measured.
            for (var tick = 0; tick < 60; tick++)
                road.Giant.Update(Contexts);
            Clock.BeginFrame();
            Assert.InRange(controller.SeenSize, 2, 3);
            var edge = road.Giant.HalfWidth;
            // The edge reaches at least twice the body's plain half width, since the boss is seen
            // two to three times as large.
            Assert.InRange(edge, controller.HalfWidth * GameUtil.PixelToUnit * 2, 5);
            Assert.Equal(0, knight.GetRender()!.ShownPosition.X, 3);
            // Compares the shift of a hit one unit up with that of one on the ground. If the boss
            // is seen 2.5 times as large, the lifted hit must move up by another 1.5, so 1 + head
            // equals the size.
            var head = road.FindShift(new Vector2(0, 1), lift: 1).Y - road.FindShift(new Vector2(0, 1)).Y;
            Assert.Equal(controller.SeenSize, 1 + head, 2);
        });
    }

    [Theory]
    [InlineData(180, 1)]     // to the left
    [InlineData(90, 1)]
    [InlineData(0, 0.3f)]    // just thrown
    public void What_flies_is_as_high_whichever_way_it_turns_and_while_it_grows(float angle, float size)
    {
        GiveBody(controller);
        controller.Flies = true;
        var render = knight.GetRender()!;
        render.Renderer = controller;
        figure.Transform.Rotation = new Vector3(0, 0, angle);
        figure.Transform.LocalScale = new Vector3(size, size, 1);
        // The middle of the body before any turn, in world units; this is where it has to be seen
        // afterwards too.
        var middle = controller.Skeleton!.Bounds().Center * GameUtil.PixelToUnit;
        // Shift must undo what turning and scaling do to the middle. Turned by 180 degrees, (a, b)
        // lands on (-a, -b) and needs (2a, 2b); at size 0.3 it needs the missing 0.7 of it.
        var seen = Vector2.Transform(middle, figure.Transform.WorldMatrix) + controller.Shift;
        Assert.Equal(0, Vector2.Distance(middle, seen), 0.001f);
    }

    /// <summary>Puts the knight on a road that is seen in an upright window, then in a wide one.</summary>
    private void OnRoad(int place, Action seeUpright, Action<StageBg> seeWide)
    {
        var camera = new SceneObject("camera").Add<CameraController>();
        var road = new SceneObject("road").Add<StageBg>();
        (road.IsBeltScroll, road.StageBound) = (true, new StageRect(-500, -100, 1000, 200));
        GameUtil.SetCamera(camera.Camera);
        controller.Field = road;
        knight.GetRender()!.Renderer = controller;
        knight.GetRender()!.SetPosition(new Vector3(place, -1, 0));
        Clock.BeginFrame();
        seeUpright();
        Display.HasWorld = true;
        // This window is wider than high, unlike the 1080 by 1920 restored at the end.
        Display.Fit(1600, 900);
        try
        {
            Clock.BeginFrame();
            seeWide(road);
        }
        finally
        {
            // Display and camera are shared with other tests, so they are put back even when a
            // check in the wide view fails.
            Display.HasWorld = false;
            Display.Fake(new Vector2(1080, 1920));
            GameUtil.SetCamera(null);
            camera.Owner.DestroyNow();
            road.Owner.DestroyNow();
        }
    }
}
