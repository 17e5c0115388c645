/*
 * Compares where the rules keep a fighter with where the renderer shows it. The tests run inside
 * OnStage: they put fighters at chosen x positions, let ticks pass, and read
 * GetTransform().Position, which is in field pixels, beside GetRender().ShownPosition, which is in
 * world units. The first must stay as the rules left it, while the second is arranged so that
 * figures don't cover one another. Display.Fit changes the shape of the window in the middle of a
 * test, and a tick has to follow before looks and colours are read. The camera object is made anew
 * for each test and taken away in Dispose.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Where a wide window shows those who fight beside or against others. On the field they stay where they are.</summary>
public sealed class StagePlacesTests : CrowdTest
{
    private readonly SceneObject eye = new("camera");

    public StagePlacesTests() => eye.Add<CameraController>();

    /// <summary>
    /// The battle goes first, while the camera object still exists. GameUtil keeps its camera
    /// statically, so it has to be cleared, or the next test would find a destroyed one.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        eye.DestroyNow();
        GameUtil.SetCamera(null);
    }

    [Fact]
    public void Friends_stand_behind_the_party_and_come_back_when_the_window_grows_narrow() => OnStage(ScreenPlace.Middle, (_, _) =>
    {
        var own = CreatePlayer(x: -300, pid: 1);
        var friend = CreatePlayer(x: -300, pid: 2, spawnType: HERO_SPAWN_TYPE.GHOST, isClient: false);
        friend.AddFormationMove();
        Tick(30);
        // Equal positions in the rules, yet more than 2 units apart on the screen: the distance
        // comes from the renderer alone. The larger Z puts the friend behind the player's own
        // hero.
        Assert.Equal(own.GetTransform().Position, friend.GetTransform().Position);
        Assert.True(Vector3.Distance(own.GetRender()!.ShownPosition, friend.GetRender()!.ShownPosition) > 2);
        Assert.True(friend.GetRender()!.Position.Z > own.GetRender()!.Position.Z);
        // A window of 540 by 960 has no room at the sides, so the friend returns to the default
        // look and is half transparent instead. The tick lets the renderer take up the new shape.
        Display.Fit(540, 960);
        Tick(1);
        var figure = friend.GetSpine()!.Skeleton!;
        Assert.Equal((new StageLook(), 0.5f), (figure.Look, figure.Skeleton!.Color.A));
        Display.Fit(1600, 900);
        Tick(1);
        // Back in a wide window the friend is opaque again and drawn smaller than full size. Going
        // there and back shows that neither look sticks.
        Assert.True(figure is { SeenSize: < 1, Skeleton.Color.A: 1 });
    });

    [Fact]
    public void Two_teams_are_seen_on_their_sides_also_where_they_have_run_past_each_other() => OnStage(ScreenPlace.Middle, (_, _) =>
    {
        // The teams are interleaved on purpose. From left to right stand -200 (A), -100 (B), 150
        // (A) and 200 (B), so a view that only copied the positions would mix them.
        List<Entity> left = [CreatePlayer(x: -200, pid: 1), CreatePlayer(x: 150, pid: 2)];
        List<Entity> right = [CreatePlayer(x: 200, pid: 3, team: TEAM_TYPE.B), CreatePlayer(x: -100, pid: 4, team: TEAM_TYPE.B)];
        Tick(200);
        // The fight has moved nobody in the rules, so whatever order the next lines find was made
        // by the renderer.
        Assert.Equal([-200, 150, 200, -100], left.Concat(right).Select(static fighter => fighter.GetTransform().Position.X));
        // The foremost of the left team is measured against the nearest of the right one. A gap of
        // at least 1 proves that the whole left team is shown left of the whole right team, and at
        // most 5 keeps them within sight of each other.
        var (first, next) = (left.Max(static fighter => fighter.GetRender()!.ShownPosition.X), right.Min(static fighter => fighter.GetRender()!.ShownPosition.X));
        Assert.InRange(next - first, 1, 5);
    });

    [Fact]
    public void Heroes_in_a_heap_are_seen_side_by_side_in_their_order_with_the_enemy_before_them() => OnStage(ScreenPlace.Menu, (_, _) =>
    {
        // Only 50 pixels lie between neighbours and 30 between the last hero and the enemy, so the
        // figures would overlap if they were shown where they stand.
        List<Entity> party = [CreatePlayer(x: 0, pid: 1), CreatePlayer(x: 50, pid: 2), CreatePlayer(x: 100, pid: 3)];
        var enemy = CreateMonster(x: 130);
        // Enough hit points to outlast 200 ticks of blows; the enemy has to be there still when
        // the places are read.
        enemy.GetHp()!.SetMaxHp(1000000);
        Tick(200);
        Assert.Equal([0, 50, 100], party.Select(static fighter => fighter.GetTransform().Position.X));
        var places = party.ConvertAll(static fighter => fighter.GetRender()!.ShownPosition.X);
        // Signed differences check order and distance at once: a swapped pair would give a
        // negative number and fall below 1.
        Assert.InRange(places[1] - places[0], 1, 3);
        Assert.InRange(places[2] - places[1], 1, 3);
        Assert.InRange(enemy.GetRender()!.ShownPosition.X - places[2], 1, 3);
    });

    /// <summary>
    /// The same party is spread from -500 to 500 in steps of 200 in both cases. At 1600 by 900 it
    /// may be 10 to 25 units wide, at 1024 by 768 only 2 to 6, which six fighters can keep only by
    /// standing in several rows.
    /// </summary>
    [Theory]
    [InlineData(1600, 900, 10, 25)]
    [InlineData(1024, 768, 2, 6)]
    public void A_party_that_is_scattered_over_the_field_stands_in_rows_where_a_stage_is_narrow(int width, int height, float least, float most) =>
        OnStage(ScreenPlace.Menu, (_, _) =>
        {
            var party = Enumerable.Range(1, 6).Select(static pid => CreatePlayer(x: pid * 200 - 700, pid: pid)).ToList();
            Display.Fit(width, height);
            Tick(200);
            var places = party.ConvertAll(static fighter => fighter.GetRender()!.ShownPosition.X);
            Assert.InRange(places.Max() - places.Min(), least, most);
        });

    [Fact]
    public void Each_of_the_enemies_who_crowd_before_a_hero_is_seen() => OnStage(ScreenPlace.Menu, (_, _) =>
    {
        var hero = CreatePlayer(x: 0, pid: 1);
        // The five share x = 130 and differ only in depth, at y = 0, 30, 60, 90 and 120. Their
        // positions in the rules must still be the same x after the fight.
        var enemies = Enumerable.Range(0, 5).Select(static row => CreateMonster(x: 130, y: row * 30)).ToList();
        enemies.ForEach(static enemy => enemy.GetHp()!.SetMaxHp(1000000));
        Tick(200);
        Assert.All(enemies, static enemy => Assert.Equal(130, enemy.GetTransform().Position.X));
        var places = enemies.ConvertAll(static enemy => enemy.GetRender()!.ShownPosition);
        // All of them are shown more than one unit to the right of the hero, so none is pushed
        // behind him to make room.
        Assert.All(places, place => Assert.True(place.X > hero.GetRender()!.ShownPosition.X + 1));
        // Skip(i + 1) compares each pair once and keeps a figure from being measured against
        // itself. The same pattern is used in the other tests of this class.
        for (var i = 0; i < places.Count; i++)
            Assert.DoesNotContain(places.Skip(i + 1), other => Vector3.Distance(places[i], other) < 0.8f);
    });

    /// <summary>
    /// The enemies stand at x = 300 and 900 but at y = 200, beside the arrow's path along y = 0.
    /// The arrow is opaque at 100 and at 800, partly faded at 1100, which is 200 behind the last
    /// enemy, and invisible at 1500.
    /// </summary>
    [Fact]
    public void An_arrow_that_has_missed_is_gone_soon_behind_the_last_enemy() => OnStage(ScreenPlace.Menu, (_, _) =>
    {
        Table<ProjectileTable>("idx prefab_name collider_radius move_type", "1 star 20 LINEAR");
        var archer = CreatePlayer(x: 0, pid: 1);
        CreateMonster(x: 300, y: 200);
        CreateMonster(x: 900, y: 200);
        var arrow = Contexts.Projectile.CreateProjectile(1, archer.Guid, GameUtil.EmptyGuid, new Point(1000, 0), 1, 7, 0, true)!;
        Assert.Equal(1, AlphaAt(100));
        Assert.Equal(1, AlphaAt(800));
        Assert.InRange(AlphaAt(1100), 0.1f, 0.9f);
        Assert.Equal(0, AlphaAt(1500));

        // Holds the arrow at x for ten ticks and returns the alpha it then has. The position is
        // set again before each tick, since the arrow's own flight would otherwise carry it on,
        // and several ticks give a gradual fade time to settle.
        float AlphaAt(int x)
        {
            for (var i = 0; i < 10; i++)
            {
                arrow.GetTransform().SetPosition(x, 0);
                Tick(1);
            }
            return arrow.GetSpine()!.Skeleton!.Skeleton!.Color.A;
        }
    });

    /// <summary>
    /// The sizes run from a lone hero to a crowd of 24. The same check, AssertFree, is made after
    /// the fight, after the boss has leapt and after he has fallen with the camera overridden.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(12)]
    [InlineData(24)]
    public void A_boss_stands_free_at_the_right_and_the_whole_party_before_him_wherever_they_fight(int size) => OnStage(ScreenPlace.Menu, (camera, field) =>
    {
        // Round him, on him and behind him.
        var party = Enumerable.Range(1, size).Select(static pid => CreatePlayer(x: pid * 150 % 700 - 300, pid: pid)).ToList();
        if (size <= 12)     // more hunt a dragon, each as he likes
            party[0].AddFormationMove().Members.AddRange(party.Skip(1));
        party[0].AddCameraTarget();
        var boss = CreateMonster(x: 0);
        boss.GetInfo().SetEntityType(ENTITY_TYPE.ACTOR_BOSS);
        // The body is given to the skeleton before the first ticks, because the checks measure the
        // party's distance from the half width of the giant.
        GiveBody(boss.GetSpine()!.Skeleton!);
        boss.GetHp()!.SetMaxHp(100_000_000);
        boss.GetHp()!.SetHp(100_000_000);
        Tick(200);
        AssertFree();
        // He leaps across the field.
        var before = boss.GetRender()!.ShownPosition.X;
        // The leap is 600 pixels in the rules, but the boss may move at most 1.5 units on the
        // screen, so the picture doesn't jump with him.
        boss.GetTransform().SetPosition(-600, 0);
        Tick(1);
        AssertFree();
        Assert.InRange(boss.GetRender()!.ShownPosition.X, before - 1.5f, before + 1.5f);
        // He falls, and an effect looks at him from nearby.
        boss.GetInfo().SetAlive(false);
        // Focus and zoom are both overridden without a delay. The party and the boss must stay
        // within the view all the same, because AssertFree reads its edges from the camera as it
        // is then.
        camera.SetFocusPositionOverride(new Vector2(boss.GetTransform().Position.X * GameUtil.PixelToUnit, 2), 60, 0, Ease.Linear);
        CameraEffectController.Instance.SetOverrideZoom(true, 2000, 0, EASE_TYPE.NONE);
        Tick(30);
        AssertFree();

        // Checks the picture as the camera has it now. The party must keep half a unit from the
        // left edge and 0.9 units from the boss's body; he must stand at or right of the centre,
        // with his right side inside the view; and no two of the party may be closer than one
        // unit.
        void AssertFree()
        {
            // The camera is moved by hand first, since the edges below are worked out from its
            // position and screen size and would otherwise be out of date.
            camera.LateExecute();
            var (middle, places) = (boss.GetRender()!.ShownPosition.X, party.ConvertAll(static fighter => fighter.GetRender()!.ShownPosition));
            var view = eye.Get<CameraController>()!;
            var (left, right) = (view.Owner.Transform.Position.X - view.ScreenSize.X / 2, view.Owner.Transform.Position.X + view.ScreenSize.X / 2);
            Assert.All(places, place => Assert.InRange(place.X, left + 0.5f, middle - field.Giant.HalfWidth - 0.9f));
            Assert.InRange(middle, (left + right) / 2 - 0.1f, right - field.Giant.HalfWidth);
            for (var i = 0; i < size; i++)
                Assert.DoesNotContain(places.Skip(i + 1), other => Vector3.Distance(places[i], other) < 1);
        }
    });

    [Fact]
    public void A_pet_behind_the_field_is_seen_at_its_edge_in_windows_of_any_shape() => OnStage(ScreenPlace.Menu, (_, field) =>
    {
        // The back edge of the field, turned from pixels into world units.
        var far = (field.StageBound.Y + field.StageBound.Height) * GameUtil.PixelToUnit;
        // Two units beyond the edge must give a shift of -2, which puts the pet exactly on it. The
        // wide window is checked for depth only; the narrow one below must also leave x alone.
        Assert.Equal(-2, field.FindShift(new Vector2(0, far + 2), isFighter: true).Y, 0.01f);
        Display.Fit(540, 960);
        Tick(1);
        Assert.Equal(new Vector2(0, -2), field.FindShift(new Vector2(0, far + 2), isFighter: true));
    });

    public static TheoryData<int> Sizes => [.. Enumerable.Range(1, 12)];

    /// <summary>
    /// Runs with one to twelve heroes, so that full rows, rows with gaps and a party without
    /// followers are covered.
    /// </summary>
    [Theory]
    [MemberData(nameof(Sizes))]
    public void A_party_gathers_with_a_place_for_each_and_for_its_pet(int size) => OnStage(ScreenPlace.Menu, (_, field) =>
    {
        var render = Contexts.GetSystems().GetSystem<RenderSystem>()!;
        var party = Enumerable.Range(1, size).Select(static pid => CreatePlayer(x: 100, pid: pid)).ToList();
        // The depths advance by 70 pixels and wrap at the height of the field, so the heroes begin
        // out of order and the rows can't come from where they stood.
        for (var i = 0; i < size; i++)
            party[i].GetTransform().SetPosition(100, field.StageBound.Y + i * 70 % field.StageBound.Height);
        var pet = Contexts.Pet.CreatePet(1, 1, party[0].Guid)!;
        pet.GetTransform().SetPosition(600, 0);
        Tick(1);
        // The tick before this lets the renderer know the fighters and the pet; the 200 after it
        // give them time to reach their places.
        render.Gather(party);
        Tick(200);
        var places = party.Append(pet).Select(static fighter => fighter.GetRender()!.ShownPosition).ToList();
        // The pet was appended last, so places[0] is the first hero and places[^1] the pet. The
        // first hero must be in the front row, and the pet no further right than he and at most 2
        // units left of the leftmost hero.
        Assert.Equal(places.Min(static place => place.Y), places[0].Y, 0.01f);
        Assert.InRange(places[^1].X, places.Take(size).Min(static place => place.X) - 2, places[0].X);
        // Nobody stands behind whoever is in the row before him, and who stands in front is drawn there.
        places.RemoveAt(size);
        for (var i = 0; i < size; i++)
        {
            // Two heroes may share a column only if their rows are at least 2 units apart. The
            // second check ties drawing order to depth: whoever stands more than one unit higher
            // must not have the smaller Z, which would draw him in front.
            Assert.DoesNotContain(places.Skip(i + 1), other => Math.Abs(places[i].X - other.X) < 1.2f && Math.Abs(places[i].Y - other.Y) < 2);
            Assert.DoesNotContain(places, other => other.Y > places[i].Y + 1 && other.Z < places[i].Z);
        }
        Display.Fit(540, 960);
        Tick(1);
        Assert.All(party, static fighter => Assert.Equal(new StageLook(), fighter.GetSpine()!.Skeleton!.Look));
    });

    [Fact]
    public void When_all_is_over_nobody_runs_on_and_the_beaten_are_gone() => OnStage(ScreenPlace.Menu, (_, _) =>
    {
        System<FormationMoveSystem>();
        var leader = CreatePlayer(x: 0);
        leader.AddForwardMove().TargetPosition = new Vector2(3000, 0);
        var last = CreatePlayer(x: -2000, pid: 6, isClient: false);
        // The empty first slot checks that a gap among the members is passed over. The last hero
        // starts 2000 pixels behind his leader, so he is still running when the battle ends.
        leader.AddFormationMove().Members.AddRange([null, last]);
        var boss = CreateMonster(x: 300);
        boss.GetInfo().SetLeftCorpse(true);
        boss.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        BattleEnd.EndForAll(Contexts);
        Tick(1);
        // He must be moving at this point, else the unchanged position below would prove nothing.
        Assert.NotEqual(Point.Zero, last.GetTransform().MovePhysics);
        BattleEnd.ShowField(isVictory: true);
        Tick(2);
        var place = last.GetTransform().Position;
        Tick(30);
        Assert.Equal(place, last.GetTransform().Position);
        // The boss was set to leave a corpse, and even so his object is switched off once the
        // field is shown.
        Assert.False(boss.GetRender()!.ThisTransform.Owner.ActiveSelf);
    });

    /// <summary>
    /// The hero has fallen and the monster lives, yet the battle counts as a victory. What is shown
    /// therefore follows the side that won and not who is alive.
    /// </summary>
    [Fact]
    public void Who_has_won_by_holding_out_until_he_fell_is_seen_without_those_who_beat_him() => OnStage(ScreenPlace.Menu, (_, field) =>
    {
        var (player, monster) = (CreatePlayer(x: 0), CreateMonster(x: 100));
        player.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        Tick(1);
        Assert.False(player.GetInfo().IsAlive);
        BattleEnd.EndForAll(Contexts);
        BattleEnd.ShowField(isVictory: true);
        Tick(2);
        Assert.Equal((true, false), (player.GetRender()!.ThisTransform.Owner.ActiveSelf, monster.GetRender()!.ThisTransform.Owner.ActiveSelf));
        Assert.NotNull(field.Owner.GetBelow<EndLight>());
    });

    [Fact]
    public void A_boss_who_has_won_hides_nobody_whom_he_has_felled() => OnStage(ScreenPlace.Middle, (_, _) =>
    {
        var (player, boss) = (CreatePlayer(x: 0), CreateMonster(x: 20, Boss));
        player.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        Tick(60);
        // Before the winner is shown, the fallen hero is seen about where he fell, near the boss
        // at x = 20. Only ShowWinner with withFallen moves the two 3 to 6 units apart.
        Assert.Equal(0, player.GetRender()!.ShownPosition.X, 0.5f);
        Contexts.GetSystems().GetSystem<RenderSystem>()!.ShowWinner([player, boss], withFallen: true);
        Tick(60);
        Assert.InRange(boss.GetRender()!.ShownPosition.X - player.GetRender()!.ShownPosition.X, 3, 6);
    });
}
