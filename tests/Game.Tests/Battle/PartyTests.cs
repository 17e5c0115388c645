/*
 * Plays whole battles with a full party on a tiny landscape and looks at places, stats and what
 * the camera shows. The constructor writes the scene to a temporary folder, mounts it, fills the
 * tables and gives the user eight heroes and a deck; Enter then chooses the battle and starts the
 * world. Only after that is there a Player. Much of this lives in singletons and static fields, so
 * Dispose takes it back for the next test.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Whole battles in a narrow landscape.</summary>
public sealed class PartyTests : CrowdTest
{
    private const int Stage = 1;
    /// <summary>
    /// Hero ids run on from here: nine rows, 11 to 19, are in the tables, and the user owns the
    /// first eight.
    /// </summary>
    private const int First = 11;

    /// <summary>Its field is 112 points wide; the party comes in at its middle.</summary>
    private const string Park = """
        { "width": 1080, "height": 960, "ground": { "top": 500, "line": 600, "bottom": 700 }, "bounds": { "left": 500, "right": -500 },
          "party": [{ "x": 540, "y": 600 }], "enemies": [{ "x": 540, "y": 600 }], "boss": { "x": 540, "y": 600 },
          "layers": [{ "picture": "air", "height": 960, "driftX": 9, "overFigures": true }] }
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("park").FullName;
    /// <summary>
    /// Field initialisers run before the constructor of the base class, so the user and the camera
    /// already exist when that one starts.
    /// </summary>
    private readonly UserManager user = UserManager.Instance;
    private readonly CameraController camera = new SceneObject("camera").Add<CameraController>();

    public PartyTests()
    {
        // The scene file has to be in its place before Stage rows name it and a battle loads it.
        // The tables come next, and the deck last, because it refers to heroes that the user must
        // own by then.
        Directory.CreateDirectory(Path.Combine(folder, "scenes/park"));
        File.WriteAllText(Path.Combine(folder, "scenes/park/scene.json"), Park);
        Assets.Mount(folder);
        Table<StageTable>("idx bg_name", "1 stage_park");
        Table<CameraEffectTable>("idx");
        Table<RatioDestinyTable>("idx");
        Table<StageScenarioInfoTable>(
            "stage_idx idle_scenario_idx idle_monsters wave_scenario_idx wave_monsters base_status_idx", "1 1 [2,1] 1 [2,1] 2");
        Table<StageIdleScenarioTable>("group_idx scenario_idx scenario_event_type", "1 1 MONSTER");
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 1 1 MONSTER");
        string[] heroes = [.. Enumerable.Range(First, 9).Select(hero => $"{hero}")];
        Table<HeroTable>(["idx", .. heroes]);
        Table<ActorTable>([
            "idx actor_type prefab status_idx collider_radius scale_ratio is_move is_turn is_battle_target attack_skills",
            "2 MONSTER beast 2 45 10000 YES YES YES [1]",
            .. heroes.Select(hero => $"{hero} HERO knight 1 40 10000 YES YES YES [1]")]);
        user.StatData = new PlayerStatData();
        user.StatData.SetHeroDatas(
            [.. Enumerable.Range(First, 8).Select(static hero => new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = hero, level = 1 })]);
        // The leader sits in slot 4, so hero 13 becomes the Player, and 11 and 12 follow it.
        // Several tests below rely on this order.
        user.SetHeroDeckData(new NetHeroDeckData
        {
            deck_idx = (int)DECK_TYPE.IDLE,
            leader_index = 4,
            hero_idx_0 = First,
            hero_idx_1 = First + 1,
            hero_idx_4 = First + 2,
        });
    }

    /// <summary>
    /// Looked up anew at each use, because the client changes with the world. It is there only
    /// after Enter or CreateClient.
    /// </summary>
    private static Entity Player => GM.GetClient()!;

    public override void Dispose()
    {
        // The world ends first, while the camera, the user and the pictures that it may use still
        // exist. The folder is unmounted before it is deleted, so that no mount points at missing
        // files.
        base.Dispose();
        CameraEffectController.Instance.End();
        camera.Owner.DestroyNow();
        GameUtil.SetCamera(null);
        user.StatData = new PlayerStatData();
        UserManager.DestroyInstance();
        Assets.Unmount(folder);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void The_party_goes_on_where_the_landscape_began_to_repeat_itself()
    {
        Enter(BATTLE_TYPE.STAGE);
        // Read before the ticks, as the right end of the stage at the start. Going 500 points
        // beyond it shows that the party was not held there, and the kills show that it met
        // monsters on its way.
        var end = GameUtil.GetStageRect().Max.X;
        Tick(1500);
        Assert.True(Player.GetTransform().Position.X > end + 500);
        Assert.True(Player.GetPlayer()!.KillCount > 0);
    }

    [Fact]
    public void Players_can_do_without_the_lights_in_the_background()
    {
        Enter(BATTLE_TYPE.STAGE);
        var lights = Contexts.GetSystems().GetSystem<StageBgSystem>()!.GetStageBg!.ParticlesRoot!;
        // The lights must be on and there must be some, or finding them off later would prove
        // nothing. The option is static, so it is switched on again at the end.
        Assert.True(lights.ActiveSelf && lights.Children.Count > 0);
        GameOptionUtil.StageBgParticleEffect = false;
        Tick();
        Assert.False(lights.ActiveSelf);
        GameOptionUtil.StageBgParticleEffect = true;
    }

    [Fact]
    public void No_crowd_pushes_the_party_out_of_the_picture()
    {
        const int Minutes = 3;
        // These rows take the place of those from the constructor. Monsters get a collider mass of
        // 10 and heroes 0. Heroes hit with 1 against 9999 health, and monsters with 0, so neither
        // side dies out and the crowd can grow.
        Table<ActorTable>([
            "idx actor_type prefab status_idx collider_radius collider_mass scale_ratio is_move is_turn is_battle_target attack_skills",
            "2 MONSTER beast 2 45 10 10000 YES YES YES [1]",
            .. Enumerable.Range(First, 9).Select(static hero => $"{hero} HERO knight 1 40 0 10000 YES YES YES [1]")]);
        Table<ActorStatusTable>(
            "idx stat_0 stat_1 stat_2 stat_3 stat_4 stat_5 stat_6",
            "1 [ATK,1] [ATK_RATIO,10000] [MAX_HP,1000] [MAX_HP_RATIO,10000] [DAMAGE_RATIO,10000] [ACCURACY,10000] [MOVE_SPEED,9000]",
            "2 [ATK,0] [ATK_RATIO,10000] [MAX_HP,9999] [MAX_HP_RATIO,10000] [DAMAGE_RATIO,10000] [ACCURACY,10000] [MOVE_SPEED,9000]");
        Table<StageScenarioInfoTable>("stage_idx idle_scenario_idx idle_monsters base_status_idx", "1 1 [2,20] 2");
        Enter(BATTLE_TYPE.STAGE);
        for (var second = 0; second < Minutes * 60; second++)
        {
            Tick(TickController.BaseFPS);
            // The bounds of the camera are read after a frame, once for each second of battle. A
            // hero pushed out for a moment between two looks would not be noticed.
            MainLoop.RunFrame();
            var seen = Contexts.GetSystems().GetSystem<StageCameraSystem>()!.Bounds;
            Assert.All(Player.GetPlayer()!.Heros.Prepend(Player), hero => Assert.InRange(hero.GetTransform().Position.X, seen.Min.X, seen.Max.X));
        }
        // Without this the test would also pass on a nearly empty field, where nobody pushes.
        Assert.True(Contexts.Monster.Monsters.Count >= 80);
    }

    [Fact]
    public void No_dash_leads_out_of_the_picture_where_the_road_begins()
    {
        Enter(BATTLE_TYPE.BOSS_CHALLENGE);
        var start = GameUtil.GetStageRect().Min.X;
        Player.GetTransform().SetPosition(start, 0);
        Tick();
        var dash = Player.AddDashMove();
        dash.SetDashType(DASH_TYPE.DASH);
        // The goal lies 600 points before the beginning of the road. A dash that ignored the edge
        // would be far outside the allowed 10 points after twenty ticks.
        dash.SetTargetPosition(new Point(start - 600, 0));
        Tick(20);
        Assert.InRange(Player.GetTransform().Position.X, start - 10, start + 100);
    }

    [Fact]
    public void Everybody_has_a_place_of_their_own()
    {
        Enter(BATTLE_TYPE.BOSS_CHALLENGE);
        var members = Player.GetFormationMove()!.Members;
        // The list has twelve places whether they are taken or not, and empty ones are null.
        // MemberCount counts only the two heroes beside the leader.
        Assert.Equal((12, 2), (members.Count, Player.GetFormationMove()!.MemberCount));
        Assert.Equal(new Point(-350, 10), Player.GetInfo().InitialPosition);
        Assert.Equal([new Point(-50, 350), new Point(0, 0)], members.Take(2).Select(hero => hero!.GetInfo().InitialPosition));
    }

    [Fact]
    public void All_heroes_but_the_leader_follow_it_to_a_total_war()
    {
        Enter(BATTLE_TYPE.TOTALWAR);
        var heroes = Player.GetPlayer()!.Heros;
        // Everyone the user owns comes along, not just the deck: 11 to 18 without 13, who leads.
        Assert.Equal([11, 12, 14, 15, 16, 17, 18], heroes.Select(hero => hero.GetInfo().TableId));
        // Five stand in a column, and the next column begins 250 points further back. Within a
        // column the distance from the middle grows by 250, and the side changes from hero to hero
        // through the whole list: 0, -250, 500, -750, 1000, then 0 and 250.
        Assert.Equal(
            [new(-450, 0), new(-450, -250), new(-450, 500), new(-450, -750), new(-450, 1000), new(-700, 0), new(-700, 250)],
            heroes.Select(hero => hero.GetInfo().InitialPosition));
        Assert.Null(Player.GetControlMove());
    }

    [Fact]
    public void Traits_rolled_in_the_middle_of_a_battle_count_at_once()
    {
        const int Sharp = 7;
        Table<TraitTable>("idx trait_type slot grade stat_list", $"{Sharp} HERO 1 1 [ATK_RATIO,500]");
        Table<PlayerLevelTable>("level");
        Table<PlayerGradeTable>("grade");
        Table<TrainingRankTable>("rank");
        Table<TitleTable>("idx");
        user.SetPlayerData(new NetPlayerData());
        user.SetTraitDeckDatas([]);
        Enter(BATTLE_TYPE.STAGE);
        MainLoop.RunFrame();
        var before = Attack();
        // The trait goes to hero 13, the leader. Only a frame runs before the value is read again,
        // so the new deck has to reach the fighting hero without a new battle.
        user.SetTraitDeckData(new NetTraitDeckData { trait_type = (int)TRAIT_TYPE.HERO, index = First + 2, trait_0_idx = Sharp });
        MainLoop.RunFrame();
        Assert.Equal(before + 500, Attack());

        static long Attack() => Player.GetStat()!.FindStat(STAT_TYPE.ATK_RATIO).Value;
    }

    [Fact]
    public void Some_hit_harder_in_the_dungeon_of_an_event()
    {
        Table<DungeonGroupTable>("idx event_hero_list event_hero_damage_bonus_list", "7 [13,12,11] [5000,0,2000]");
        Enter(BATTLE_TYPE.DUNGEON, DECK_TYPE.EVENT, dungeon: 7);
        // The two lists of the row belong together by position: 13 has 5000, 12 has 0 and 11 has
        // 2000. The fighters are read in the order 13, 11, 12, which gives 5000, 2000, 0.
        Assert.Equal([5000, 2000, 0], Player.GetPlayer()!.Heros.Prepend(Player).Select(fighter => fighter.GetStat()!.DamageBonus));
    }

    [Fact]
    public void In_a_wide_window_the_boss_of_a_dungeon_is_a_giant_and_no_hero_stands_on_him()
    {
        Enter(BATTLE_TYPE.DUNGEON);
        OnStage(ScreenPlace.Middle, (_, field) =>
        {
            var boss = CreateMonster(x: 0);
            boss.GetInfo().SetEntityType(ENTITY_TYPE.ACTOR_BOSS);
            GiveBody(boss.GetSpine()!.Skeleton!);
            // Enough health to outlast the hundred ticks in which the heroes take their places
            // around him.
            boss.GetHp()!.SetMaxHp(1_000_000);
            Tick(100);
            Assert.InRange(boss.GetSpine()!.Skeleton!.SeenSize, 2, 3);
            var middle = boss.GetRender()!.ShownPosition.X;
            Assert.All(Contexts.Hero.Heros, hero => Assert.True(Math.Abs(hero.GetRender()!.ShownPosition.X - middle) >= field.Giant.HalfWidth));
        });
    }

    [Theory]
    [InlineData(BATTLE_TYPE.DUNGEON, 1600, 900, 0.85f, 0.12f)]
    [InlineData(BATTLE_TYPE.DUNGEON, 1024, 768, 0.85f, 0.12f)]
    [InlineData(BATTLE_TYPE.DUNGEON, 2560, 1080, 0.85f, 0.12f)]
    [InlineData(BATTLE_TYPE.DEFENSE, 1600, 900, 0.745f, 0.098f)]   // the score hangs there, too
    [InlineData(BATTLE_TYPE.SURVIVAL, 1600, 900, 0.745f, 0.098f)]
    public void In_a_dungeon_the_last_row_stands_below_the_clock_and_the_first_above_the_portraits(
        BATTLE_TYPE type, int width, int height, float belowClock, float abovePortraits)
    {
        const float Head = 2.8f;
        Enter(type);
        OnStage(ScreenPlace.Middle, (look, field) =>
        {
            Display.Fit(width, height);
            // Nine more players join the client, so that the rows fill up as far as they can
            // before the heights are read.
            for (var pid = 2; pid < 11; pid++)
                CreatePlayer(x: pid * 30, pid: pid);
            Tick(200);
            // The leader is put on the edge of the field and the view is set on it again. The
            // picture has to be brought up to date after that, before places are turned into parts
            // of the screen, where 0 is the bottom and 1 the top.
            Player.GetTransform().SetPosition(0, field.StageBound.Y);
            look.SetFocusCurrentTarget();
            Tick();
            look.LateExecute();
            var heights = Contexts.Player.Players.Concat(Contexts.Hero.Heros).Select(static fighter => fighter.GetRender()!.ShownPosition.Y).ToList();
            // The highest feet plus the height of a figure must stay under the clock; the lowest
            // feet must stay above the portraits. The inner limits 0.6 and 0.4 keep the rows from
            // being squeezed into the middle.
            Assert.InRange(camera.Camera.ToViewport(new Vector3(0, heights.Max() + Head, 0)).Y, 0.6f, belowClock);
            Assert.InRange(camera.Camera.ToViewport(new Vector3(0, heights.Min(), 0)).Y, abovePortraits, 0.4f);
        });
    }

    [Fact]
    public void A_story_begins_on_an_empty_stage()
    {
        Play<EntityEventWorld>();
        var world = GM.GetWorld<EntityEventWorld>()!;
        Tick(100);
        // This world brings no party of its own. The leader of the deck appears only when
        // CreateClient is called, and is then the client that GM knows.
        Assert.Equal(0, Contexts.GetEntities().GetEntityCount());
        var player = world.CreateClient(new Point(30, 0));
        Assert.Equal((Player, First + 2, 30), (player, player!.GetInfo().TableId, player.GetTransform().Position.X));
        Assert.Equal(default, world.GetStagePosition(0));
    }

    private void Enter(BATTLE_TYPE type, DECK_TYPE deck = DECK_TYPE.IDLE, int dungeon = 0)
    {
        // The choice of battle, deck and dungeon is stored with the user first, because the world
        // that Play starts has to find it there.
        user.SetStageInfo(type, Stage, deck);
        user.SetDungeonGroupInfo(dungeon);
        Play<EntityStageWorld>();
    }
}
