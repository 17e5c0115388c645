/*
 * Checks where the stage camera stands, how much it shows, and how zooms, shakes and post effects
 * behave. Positions of entities are pixels and those of the camera are units, 100 pixels each, so
 * an actor at 1000 is seen at 10. Two kinds of time are driven by hand: Tick moves the world,
 * while the manual clock and MainLoop.RunFrame move the frames. A test usually places actors with
 * Follow or NewHero, ticks, calls LateExecute on the camera system and then reads Place or the
 * size of the view. Tests that change Display put it back, since it is static.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class CameraTests : BattleTest
{
    private readonly CameraController controller = new SceneObject("camera").Add<CameraController>();

    private readonly ManualClock time = new();

    /// <summary>
    /// The base constructor has already started the world here. The clock is replaced before
    /// BeginFrame, so that the first frame is measured with the manual time.
    /// </summary>
    public CameraTests()
    {
        Clock.Source = time;
        Clock.TimeScale = 1;
        // Otherwise the last frame of the test before would count.
        time.Advance(1f / 60);
        Clock.BeginFrame();
        GameOptionUtil.StageBgZoomIn = false;
    }

    private float Place => controller.Owner.Transform.Position.X;

    /// <summary>
    /// The world goes first, while the camera's object still exists. Then the static references to
    /// effects and camera are released for the next test.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        CameraEffectController.Instance.End();
        controller.Owner.DestroyNow();
        GameUtil.SetCamera(null);
    }

    /// <summary>
    /// The first target is reached at once: 1000 pixels are 10 units. The second one at 2000 would
    /// put the middle of both at 15, and after two ticks the camera may be anywhere from 10 to
    /// there. Both actors have a render component, hence the count of 2.
    /// </summary>
    [Fact]
    public void The_camera_jumps_to_the_first_and_glides_to_the_next()
    {
        var camera = System<StageCameraSystem>();
        var render = System<RenderSystem>();
        Follow(1000);
        Tick(2);
        camera.LateExecute();
        Assert.Equal(10, Place, 2);
        Follow(2000);
        Tick(2);
        camera.LateExecute();
        Assert.InRange(Place, 10, 15);
        Assert.Equal(2, render.EntityCount);
    }

    /// <summary>
    /// The leader stands at 50 and the view reaches 10 to either side. At -700 the hero is at 43,
    /// inside 40 to 60, so nothing moves. At -1300 he is at 37, and a camera at 45.2 sees from 35.2
    /// on. At 1300 he is at 63, and 56.5 shows up to 66.5, which leaves more room ahead of him. At
    /// -9000 he is out of reach, and 42.5 still shows the leader, 2.5 inside the right edge.
    /// </summary>
    [Theory]
    [InlineData(-700, 50)]    // half the view is 10 wide: he is seen anyway
    [InlineData(-1300, 45.2f)]
    [InlineData(1300, 56.5f)]   // with those before him
    [InlineData(-9000, 42.5f)]   // she herself stays in the picture
    public void The_camera_leans_to_a_hero_who_fights_away_from_the_leader(int away, float expected)
    {
        const int Leader = 5000;
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        // Size is half the height of the view. Dividing by the shape of the window makes half the
        // width exactly 10, whatever Display.Size is.
        controller.Camera.Size = 10 * Display.Size.Y / Display.Size.X;
        var party = Follow(Leader).AddFormationMove();
        // The member list may hold null, and the camera has to get past it.
        party.Members.AddRange([null, NewHero(Leader + away)]);
        Tick(60);
        Frame(1);
        camera.LateExecute();
        Assert.Equal(expected, Place, 0.01f);
    }

    /// <summary>
    /// Five frames of 13 milliseconds must give at least three different places. After StopShake a
    /// single LateExecute brings the camera back to exactly 10, so the shake must not leak into the
    /// position from which the camera follows.
    /// </summary>
    [Fact]
    public void The_camera_shakes_while_it_follows_and_then_stands_where_it_should()
    {
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        Follow(1000);
        Tick(2);
        CameraEffectController.Instance.StartShake(1, 2, 10, 0, 0);
        var places = new HashSet<float>();
        for (var frame = 0; frame < 5; frame++)
        {
            time.Advance(0.013);
            MainLoop.RunFrame();
            camera.LateExecute();
            places.Add(Place);
        }
        Assert.True(places.Count > 2);
        CameraEffectController.Instance.StopShake();
        camera.LateExecute();
        Assert.Equal(10, Place, 2);
    }

    /// <summary>
    /// The tick between the move and the destruction lets the camera see the boss at 3000, which is
    /// 30 units. The new actor at 100 may be the same pooled object; a camera that held on to the
    /// object instead of the entity's identity would end near 1.
    /// </summary>
    [Fact]
    public void The_camera_stays_where_somebody_shown_has_gone()
    {
        var camera = System<StageCameraSystem>();
        var boss = NewActor();
        camera.SetFocusTargetOverride(boss, 200);
        Tick();
        boss.GetTransform().SetPosition(3000, 0);
        Tick();
        Contexts.GetEntities().DestroyEntity(boss.Guid);
        NewActor(x: 100);   // perhaps the same object again
        Tick();
        camera.LateExecute();
        Assert.Equal(30, Place, 2);
    }

    /// <summary>
    /// The bounds run from 0 to 40 and half the view is 10, so the centre may lie between 10 and
    /// 30. The target at -5 is held at 10, the one at 15 is met, and the one at 90 is held at 30.
    /// </summary>
    [Theory]
    [InlineData(-500, 10)]   // half the view is 10 wide
    [InlineData(1500, 15)]
    [InlineData(9000, 30)]
    public void The_view_stays_within_its_bounds(int x, float expected)
    {
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        camera.SetCameraRect(new Rect(0, -50, 40, 100), 0, false);
        controller.Camera.Size = 10 * Display.Size.Y / Display.Size.X;
        Follow(x);
        Tick(2);
        camera.LateExecute();
        Assert.Equal(expected, Place, 2);
    }

    /// <summary>
    /// The bounds are 10 high. A view of 8 fits and rests on the lower edge, so its centre is 4. A
    /// view of 16 is 6 too high, and all of that goes below: it reaches from -6 to 10 with its
    /// centre at 2. The third is half as high as the usual 16, so it shows half of those 6 below,
    /// from -3 to 5, with its centre at 1.
    /// </summary>
    [Theory]
    [InlineData(4, 8, 4)]   // half the view is 4 high: it rests on the lower bound
    [InlineData(8, 16, 2)]
    [InlineData(4, 16, 1)]  // a closer one shows no more of it than the menu covers
    public void A_view_higher_than_its_bounds_shows_more_below_them(float half, float usual, float expected)
    {
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        camera.SetCameraRect(new Rect(0, 0, 100, 10), 0, false);
        controller.Camera.Size = half;
        controller.UsualHeight = usual;
        controller.Camera.VerticalOffset = 0.1f;
        Follow(5000);
        Tick(2);
        camera.LateExecute();
        // VerticalOffset is a share of the full height, and half is only half of it: 0.1 of the
        // height is 0.2 of half. The first case thus ends at 4.8, the second at 3.6 and the third
        // at 1.8.
        Assert.Equal(expected + 0.2f * half, controller.Owner.Transform.Position.Y, 3);
    }

    [Theory]
    [InlineData(ScreenPlace.Menu)]
    [InlineData(ScreenPlace.Middle)]
    public void A_wide_window_shows_a_fight_closer_with_all_of_its_ground(ScreenPlace place) => OnStage(place, (camera, field) =>
    {
        Follow(0);
        Tick(2);
        camera.LateExecute();
        // The position is the centre of the view, so half its height below is the lower edge of
        // the picture.
        var lowest = controller.Owner.Transform.Position.Y - controller.ScreenSize.Y / 2;
        var ground = field.StageBound.Y * GameUtil.PixelToUnit;
        // The background draws a point shifted, so the shift is added before comparing. The lower
        // end of the ground must lie 1 to 4 units above the edge of the picture: visible, but
        // without much empty space under it.
        Assert.InRange(ground + field.FindShift(new Vector2(0, ground)).Y - lowest, 1, 4);
        Assert.InRange(controller.ScreenSize.Y, 10, 0.7f * controller.UprightSize.Y);
    });

    /// <summary>
    /// The hero added last walks from 40 to 30, and the camera may follow him by no more than 2
    /// units. Meanwhile the foremost, at 59, must keep 3 to 8 units of picture ahead of him. His
    /// place in the list decides, not his distance, as another member also stands at 40.
    /// </summary>
    [Fact]
    public void Beside_the_menu_the_first_of_a_long_party_are_seen_rather_than_the_last() => OnStage(ScreenPlace.Menu, (camera, field) =>
    {
        // Without bounds, the edges of the field cannot hold the camera, and its position depends
        // on the actors alone.
        controller.Boundaries = default;
        var party = Follow(5000).AddFormationMove();
        foreach (var x in (int[])[4000, 4500, 5400, 5900])
            party.Members.Add(NewHero(x));
        var last = NewHero(4000);
        party.Members.Add(last);
        Tick(200);
        camera.LateExecute();
        var before = Place;
        last.GetTransform().SetPosition(3000, 0);
        Tick(200);
        camera.LateExecute();
        // Distances on the ground are drawn scaled by Apart, so the gap between the camera and the
        // foremost hero is scaled before it is taken from half the width.
        var ahead = controller.ScreenSize.X / 2 - (59 - Place) * field.Apart.X;
        Assert.InRange(ahead, 3, 8);
        Assert.InRange(before - Place, 0, 2);
    });

    /// <summary>
    /// The leader leaps 2 units per tick, from 50 to 56 in four steps, while the other stays at 46.
    /// After every step he must be at least half a unit inside the left edge and not right of the
    /// centre, so the check sits in the loop and not after it.
    /// </summary>
    [Fact]
    public void Beside_the_menu_a_leader_who_dashes_ahead_takes_nobody_out_of_the_picture() => OnStage(ScreenPlace.Menu, (camera, _) =>
    {
        controller.Boundaries = default;
        var leader = Follow(5000);
        var last = NewHero(4600);
        leader.AddFormationMove().Members.AddRange([null, last]);
        Tick(200);
        for (var x = 5000; x < 5800; x += 200)
        {
            leader.GetTransform().SetPosition(x, 0);
            Tick();
            camera.LateExecute();
            Assert.InRange(last.GetRender()!.Position.X, Place - controller.ScreenSize.X / 2 + 0.5f, Place);
        }
    });

    /// <summary>
    /// The view must grow by at least a tenth with each larger party: if one hero gave a height of
    /// 10, three need 11 or more and six at least a tenth above that. UprightSize must not change
    /// meanwhile, as it does not depend on the company.
    /// </summary>
    [Fact]
    public void Beside_the_menu_a_single_hero_is_seen_from_nearby_until_others_come() => OnStage(ScreenPlace.Menu, (camera, _) =>
    {
        var upright = controller.UprightSize;
        var party = Follow(500).AddFormationMove();
        var alone = HeightAfter(2);
        party.Members.AddRange([NewHero(400), NewHero(600)]);
        var three = HeightAfter(200);
        party.Members.AddRange([NewHero(-700), NewHero(-200), NewHero(1200)]);
        // The second HeightAfter runs here, after the party has grown to six, while three was
        // measured before that.
        Assert.InRange(three, alone * 1.1f, HeightAfter(200) / 1.1f);
        Assert.Equal(upright, controller.UprightSize);

        float HeightAfter(int ticks)
        {
            Tick(ticks);
            camera.LateExecute();
            return controller.ScreenSize.Y;
        }
    });

    /// <summary>
    /// As long as the friend is no ghost he does not count, and the camera stays with the player at
    /// 53. Once marked as a ghost he does: the middle of 53 and 41 is 47.
    /// </summary>
    [Fact]
    public void Who_fights_together_with_friends_is_seen_around_the_middle_of_all() => OnStage(ScreenPlace.Middle, (camera, _) =>
    {
        controller.Boundaries = default;
        Contexts.Player.Players.Add(Follow(5300));
        var friend = NewHero(4100);
        Contexts.Hero.Heros.Add(friend);
        Tick(200);
        camera.LateExecute();
        Assert.Equal(53, Place, 1);
        friend.GetInfo().SetIsGhost(true);
        Tick(200);
        camera.LateExecute();
        Assert.Equal(47, Place, 1);
    });

    /// <summary>
    /// The winners stand at 0 and 6, so the point 3 is their middle. It is carried to the screen
    /// and must come within 5 pixels of the centre of the area that Display leaves free. A hundred
    /// rounds of 0.05 seconds give the camera five seconds to get there.
    /// </summary>
    [Theory]
    [InlineData(ScreenPlace.Menu)]
    [InlineData(ScreenPlace.Aside)]
    public void Winners_stand_in_the_middle_of_what_their_result_leaves_free(ScreenPlace place) => OnStage(place, (camera, _) =>
    {
        List<Entity> winners = [Follow(0), Follow(600)];
        Tick(2);
        camera.ShowEnd(winners);
        for (var i = 0; i < 100; i++)
        {
            Tick();
            Frame(0.05);
            camera.LateExecute();
        }
        Assert.Equal(Display.Free!.Value.Center.X, Vector2.Transform(new Vector2(3, 0), controller.Camera.ToScreen).X, 5f);
    });

    /// <summary>
    /// After two seconds the camera stands at 3, the middle of 0 and 6. The view must be at least a
    /// tenth narrower than before, yet 7 or wider, since the two are 6 units apart.
    /// </summary>
    [Fact]
    public void The_camera_comes_closer_to_winners_and_shows_all_of_them()
    {
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        List<Entity> winners = [Follow(0), Follow(600)];
        Tick(2);
        camera.LateExecute();
        var usual = controller.UprightSize.X;
        camera.ShowEnd(winners);
        for (var i = 0; i < 40; i++)
        {
            Tick();
            Frame(0.05);
            camera.LateExecute();
        }
        Assert.Equal(3, Place, 1);
        Assert.InRange(controller.UprightSize.X, 7, usual * 0.9f);
    }

    /// <summary>What flies turns back at the edges of the picture.</summary>
    [Fact]
    public void Rules_know_the_picture_of_an_upright_window_in_windows_of_any_shape()
    {
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        camera.SetCameraRect(new Rect(0, 0, 40, 20), 0, false);
        var party = Follow(1200).AddFormationMove();
        party.Members.Add(NewHero(200));
        // Measured first, while HasWorld is unset, in a window of 9 to 16. The two wide windows
        // are compared with this result and must give the same rectangle, or the rules would run
        // differently by window.
        var upright = BoundsIn(540, 960, ScreenPlace.Menu);
        Display.HasWorld = true;
        try
        {
            Assert.Equal(upright, BoundsIn(1600, 900, ScreenPlace.Menu));
            Assert.Equal(upright, BoundsIn(2560, 1440, ScreenPlace.Middle));
        }
        finally
        {
            Display.HasWorld = false;
            Display.Place = ScreenPlace.Menu;
            Display.Fake(new Vector2(1080, 1920));
        }

        StageRect BoundsIn(int width, int height, ScreenPlace place)
        {
            Display.Fit(width, height);
            Display.Place = place;
            // Position and size glide, so there are enough ticks and frames here for the bounds to
            // come to rest before they are read.
            Tick(200);
            for (var frame = 0; frame < 20; frame++)
                camera.LateExecute();
            return camera.Bounds;
        }
    }

    /// <summary>
    /// The close view has half a height of 13.5, so it shows 27 units. A stage of 40 is higher, and
    /// the magnifier starts further back at 17.6. One of 21 fits, so there is nothing to toggle.
    /// With 0.56 of the screen the close view shows about 15 units, less than 21, and the magnifier
    /// is offered again.
    /// </summary>
    [Theory]
    [InlineData(40, 1, 17.6f)]
    [InlineData(21, 0.56f, 16.5f)]   // above a high menu there is less to see of the same stage
    [InlineData(21, 1, 13.5f)]       // it is seen whole anyway
    public void The_magnifier_steps_back_where_a_stage_is_higher_than_the_view(float height, float shareOfScreen, float expected)
    {
        var camera = System<StageCameraSystem>();
        CameraEffectController.Instance.SetViewportBottom(1 - shareOfScreen);
        camera.SetCameraRect(new Rect(0, 0, 100, height), 0, canManualZoom: true);
        Assert.Equal(expected > 13.5f, camera.CanManualZoom);
        // Size shrinks with the share of the screen: 16.5 at 0.56 gives about 9.2, and after the
        // toggle 13.5 gives about 7.6.
        Assert.Equal(expected * shareOfScreen, controller.Camera.Size, 0.1f);
        camera.ToggleManualZoom();
        Frame(0.3);
        Assert.Equal(13.5f * shareOfScreen, controller.Camera.Size, 0.1f);
        Frame(0);
    }

    /// <summary>
    /// The right bound goes from 40 to 55. After 15 of the 16 ticks it is at 54.6, whereas even
    /// steps would have brought it to about 54.06, so the growth slows down towards its end. The
    /// last tick must land on 55 exactly.
    /// </summary>
    [Fact]
    public void A_stage_grows_in_sixteen_ticks()
    {
        var camera = System<StageCameraSystem>();
        camera.SetCameraRect(new Rect(0, 0, 40, 40), 0, false);
        camera.ExpandCameraBoundToRight = 15;
        Tick(15);
        Assert.Equal(54.6f, controller.Boundaries.Right!.Value, 3);
        Tick();
        Assert.Equal(55, controller.Boundaries.Right!.Value, 3);
    }

    /// <summary>
    /// A zoom to 1400 pixels is a height of 14 units, so half of it is 7, and with a fifth of the
    /// screen covered 5.6 remain. With a duration of 0 it takes hold without a frame. Ending it
    /// must bring back the player's 17.6, now also reduced to 0.8 of it.
    /// </summary>
    [Fact]
    public void Zooms_of_players_and_effects_do_not_disturb_each_other()
    {
        var camera = System<StageCameraSystem>();
        camera.SetCameraRect(new Rect(0, 0, 40, 40), 0, true);
        Assert.Equal(17.6f, controller.Camera.Size, 3);
        var effects = CameraEffectController.Instance;
        effects.SetOverrideZoom(true, 1400, 0, EASE_TYPE.LINEAR);
        effects.SetViewportBottom(0.2f);
        Assert.Equal(5.6f, controller.Camera.Size, 3);
        effects.SetOverrideZoom(false, 0, 0, EASE_TYPE.LINEAR);
        Assert.Equal(17.6f * 0.8f, controller.Camera.Size, 3);
    }

    /// <summary>
    /// Setting the viewport to the place it already has must not finish the zoom early. No frame
    /// has run since it began, so the size is still the old one.
    /// </summary>
    [Fact]
    public void A_zoom_goes_on_while_a_window_keeps_its_place()
    {
        System<StageCameraSystem>();
        var (effects, before) = (CameraEffectController.Instance, controller.Camera.Size);
        effects.SetOverrideZoom(true, 1400, 15, EASE_TYPE.LINEAR);
        effects.SetViewportBottom(0);
        Assert.Equal(before, controller.Camera.Size);
    }

    /// <summary>
    /// The first ExecuteOnce reaches tick 0 and sets the bloom, which shows after a frame. The
    /// second reaches tick 1, where EXIT takes it back to 0 without another frame.
    /// </summary>
    [Fact]
    public void An_effect_takes_its_steps_by_ticks()
    {
        Table<CameraEffectTable>(
            "idx sequence start_tick duration_tick camera_effect_action_type camera_effect_param_type param ease_type",
            "7 1 0 0 SET_PARAM BLOOM_INTENSITY 2 NONE", "7 2 1 0 EXIT NONE 0 NONE");
        var effects = CameraEffectController.Instance;
        effects.Initialize();
        effects.SetPlayEffect(7);
        effects.ExecuteOnce();
        MainLoop.RunFrame();
        Assert.Equal(2, PostEffects.BloomIntensity);
        effects.ExecuteOnce();
        Assert.Equal(0, PostEffects.BloomIntensity);
    }

    /// <summary>
    /// The blur has 15 ticks to rise to 0.5. In a frame without any time passed it is still 0, and
    /// 0.02 seconds later it must lie strictly between both ends. The row at tick 99 is not
    /// reached.
    /// </summary>
    [Fact]
    public void An_effect_of_half_a_second_comes_slowly()
    {
        Table<CameraEffectTable>(
            "idx sequence start_tick duration_tick camera_effect_action_type camera_effect_param_type param ease_type",
            "7 1 0 15 SET_PARAM BLUR_STRENGTH 0.5 LINEAR", "7 2 99 0 NONE NONE 0 NONE");
        var effects = CameraEffectController.Instance;
        effects.Initialize();
        effects.SetPlayEffect(7);
        effects.ExecuteOnce();
        MainLoop.RunFrame();
        Assert.Equal(0, PostEffects.DepthBlur);
        time.Advance(0.02);
        MainLoop.RunFrame();
        MainLoop.RunFrame();
        Assert.InRange(PostEffects.DepthBlur, 0.001f, 0.499f);
        Display.HasWorld = true;
        Display.Fit(1600, 900);
        try
        {
            MainLoop.RunFrame();
            Assert.Equal(0, PostEffects.DepthBlur);   // nothing lies over a fight beside the menu
        }
        finally
        {
            Display.HasWorld = false;
            Display.Fake(new Vector2(1080, 1920));
        }
    }

    /// <summary>
    /// The effect is started once and the window changes three times. The blur therefore has to be
    /// worked out anew in each frame and must not be lost when it is hidden: 0.5, then 0, then 0.5
    /// again.
    /// </summary>
    [Fact]
    public void What_lies_behind_a_result_is_blurred_and_what_stands_beside_it_is_sharp_whenever_the_window_changes()
    {
        Table<CameraEffectTable>(
            "idx sequence start_tick duration_tick camera_effect_action_type camera_effect_param_type param ease_type", "7 1 0 0 SET_PARAM BLUR_STRENGTH 0.5 NONE");
        var effects = CameraEffectController.Instance;
        effects.Initialize();
        effects.SetPlayEffect(7);
        effects.ExecuteOnce();
        try
        {
            foreach (var (hasWorld, blur) in new[] { (false, 0.5f), (true, 0), (false, 0.5f) })
            {
                Display.HasWorld = hasWorld;
                Display.Fit(1600, 900);
                MainLoop.RunFrame();
                Assert.Equal(blur, PostEffects.DepthBlur);
            }
        }
        finally
        {
            Display.HasWorld = false;
            Display.Fake(new Vector2(1080, 1920));
        }
    }

    /// <summary>
    /// The first tick draws the actor at his bare place, 1 and 2, with a scale of 1. Two ticks
    /// later the offset of 5 makes x 6, and the scale has reached 3. Once Static is set, a new
    /// position is no longer drawn, and x stays 6.
    /// </summary>
    [Fact]
    public void What_stands_still_is_drawn_once_and_projectiles_grow()
    {
        System<AppearSystem>();
        System<RenderSystem>();
        var shot = NewActor(x: 100, y: 200);
        var render = shot.AddRender();
        render.ThisTransform = new SceneObject("shot").Transform;
        shot.GetTransform().RenderOffset = new Vector3(5, 5, 0);
        shot.AddAppear().SetScale(new Vector2(3, 3));
        Tick();
        Assert.Equal((1f, 2f, 1f), (render.Position.X, render.Position.Y, render.ThisTransform.LocalScale.X));
        Tick(2);
        Assert.Equal((6f, 3f), (render.Position.X, render.ThisTransform.LocalScale.X));
        shot.GetTransform().Static = true;
        shot.GetTransform().SetPosition(900, 900);
        Tick();
        Assert.Equal(6, render.Position.X);
    }

    /// <summary>
    /// The ground is 20 wide. At 9.9, less than half of that, it stays at 0; at 80 it moves there.
    /// The three groups of particles then cover 60, 80 and 100, the ground and its neighbour on
    /// either side.
    /// </summary>
    [Fact]
    public void The_ground_and_its_particles_go_along()
    {
        var place = new SceneObject("place").Add<StageBg>();
        place.BgTerrainWidth = 20;
        place.TerrainInstance = new SceneObject("ground").Transform;
        place.ParticlesRoot = new SceneObject("particles");
        for (var i = 0; i < 3; i++)
            place.Particles.Add(new SceneObject("leaves", place.ParticlesRoot));
        place.UpdateBg(new Vector3(9.9f, 0, 0));
        Assert.Equal(0, place.TerrainInstance.Position.X);
        place.UpdateBg(new Vector3(80, 0, 0));
        Assert.Equal(80, place.TerrainInstance.Position.X);
        Assert.Equal([100, 60, 80], place.Particles.Select(group => group.Transform.Position.X));
    }

    /// <summary>
    /// Differs from Follow in having no camera target, so the camera learns of him through a party
    /// or the hero context. The transform gives RenderSystem something to move.
    /// </summary>
    private static Entity NewHero(int x)
    {
        var hero = NewActor(x: x);
        hero.AddRender().ThisTransform = new SceneObject("hero").Transform;
        return hero;
    }

    /// <summary>
    /// The time must advance before the frame runs, or the frame would not contain it.
    /// </summary>
    private void Frame(double seconds)
    {
        time.Advance(seconds);
        MainLoop.RunFrame();
    }

    private static Entity Follow(int x)
    {
        var actor = NewActor(x: x);
        actor.AddRender().ThisTransform = new SceneObject("actor").Transform;
        actor.AddCameraTarget();
        return actor;
    }
}
