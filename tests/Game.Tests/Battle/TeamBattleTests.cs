/*
 * Plays whole battles between teams of several players: the duel in the arena, the guild war and
 * the dungeon fought beside ghosts. The constructor writes a small scene to a temporary folder,
 * mounts it, fills the tables and gives the player heroes and a deck. A test then hands over the
 * opponents through Enter or GuildWarHandler and only afterwards starts the world with Play. Some
 * tests look at the rules, others at what is shown while a fight runs or once it is over. Much of
 * this state is static, so Dispose and the tests themselves put it back.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Battles in which this computer plays the teams of several players.</summary>
public sealed class TeamBattleTests : CrowdTest
{
    /// <summary>
    /// Number of the first hero. The tables know 11 to 19, and the boss is actor 3, so the two
    /// never collide.
    /// </summary>
    private const int First = 11;

    /// <summary>A boss in the middle, a place on each side of it.</summary>
    private const string Pit = """
        { "width": 1080, "height": 960, "ground": { "top": 300, "line": 600, "bottom": 900 }, "bounds": { "left": 0, "right": 1080 },
          "party": [{ "x": 540, "y": 600 }, { "x": 340, "y": 600 }, { "x": 740, "y": 600 }], "enemies": [{ "x": 540, "y": 600 }],
          "boss": { "x": 540, "y": 600 }, "layers": [] }
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("pit").FullName;
    private readonly UserManager user = UserManager.Instance;

    public TeamBattleTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "scenes/pit"));
        File.WriteAllText(Path.Combine(folder, "scenes/pit/scene.json"), Pit);
        Assets.Mount(folder);
        Table<CameraEffectTable>("idx");
        Table<PlayerGradeTable>("grade");
        Table<TrainingRankTable>("rank");
        // One list feeds both tables, so each hero also has a row as an actor.
        string[] heroes = [.. Enumerable.Range(First, 9).Select(hero => $"{hero}")];
        Table<HeroTable>(["idx", .. heroes]);
        Table<ActorTable>([
            "idx actor_type prefab status_idx collider_radius scale_ratio is_move is_turn is_battle_target attack_skills",
            "3 BOSS beast 2 45 10000 YES YES YES [1]",
            .. heroes.Select(hero => $"{hero} HERO knight 1 40 10000 YES YES YES [1]")]);
        // The player owns heroes 11 to 18. The deck uses three of them in slots 0, 2 and 5,
        // leaving gaps on purpose, and is led by the one in slot 2.
        user.StatData = Owning(First, 8);
        user.SetHeroDeckData(new NetHeroDeckData
        {
            deck_idx = (int)DECK_TYPE.IDLE,
            leader_index = 2,
            hero_idx_0 = First,
            hero_idx_2 = First + 1,
            hero_idx_5 = First + 2,
        });
    }

    /// <summary>
    /// The user, the scenes, the camera and the mounted folder are shared by the whole process and
    /// would reach into later tests. The folder is unmounted before it is deleted, so that no asset
    /// is looked up in a missing place.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        user.StatData = new PlayerStatData();
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
        Scenes.Clear();
        GameUtil.SetCamera(null);
        Assets.Unmount(folder);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Two_teams_wait_face_to_face_and_fight_until_one_of_them_is_gone()
    {
        var leaders = BeginDuel();
        var (mine, other) = (leaders[0], leaders[1]);
        // The gaps in the deck are closed for the display: slots 0, 2 and 5 become 0, 1 and 2. The
        // leader from slot 2 therefore has 1, and his two companions have 0 and 2.
        Assert.Equal([1, 0, 2], mine.GetPlayer()!.Heros.Prepend(mine).Select(fighter => fighter.GetInfo().HudSlotIndex));
        Assert.Equal(
            [(new Point(0, -300), DIRECTION_TYPE.RIGHT), (new Point(0, 0), DIRECTION_TYPE.LEFT)],
            leaders.Select(player => (player.GetInfo().InitialPosition, player.GetTransform().Direction)));
        Tick(44);
        Assert.True(mine.IsInState(ACTOR_STATE_TYPE.WAIT));
        // With few hit points left the duel is decided soon. The loop has a limit so that a fight
        // without an end fails the check below instead of hanging; the lower bound of 10 shows
        // that the blows take their time.
        other.GetHp()!.SetHp(300);
        var ticks = 0;
        for (; ticks < 1250 && other.GetInfo().IsAlive; ticks++)
            Tick();
        Assert.InRange(ticks, 10, 300);
        // The winner can no longer be hurt once the duel is decided.
        Assert.True(mine.GetHp()!.IsInvincible);
    }

    /// <summary>
    /// In the wide window the fallen fade to 0, in the narrow one they stay at 1. Two heroes fall
    /// and only one gets up, so the test tells a change for one fighter from a change for all.
    /// </summary>
    [Theory]
    [InlineData(1600, 900, 0)]
    [InlineData(540, 960, 1)]
    public void Who_has_fallen_in_a_duel_hides_nobody_in_a_wide_window_and_is_seen_when_he_stands_up(int width, int height, float alpha)
    {
        Play<EntityArenaWorld>();
        OnStage(ScreenPlace.Middle, (_, _) =>
        {
            Display.Fit(width, height);
            var (healed, fallen) = (Contexts.Hero.Heros[0], Contexts.Hero.Heros[1]);
            Fell(healed);
            Fell(fallen);
            Tick(45);
            Assert.Equal((alpha, alpha), (AlphaOf(healed), AlphaOf(fallen)));
            healed.GetState().ChangeState(ACTOR_STATE_TYPE.RESURRECTION, true);
            Tick(20);
            Assert.Equal((1, alpha), (AlphaOf(healed), AlphaOf(fallen)));
            // With the result on show, the one still fallen becomes visible too, whatever the
            // shape of the window.
            BattleEnd.ShowField(isVictory: true);
            Assert.Equal(ScreenPlace.Aside, Display.Place);   // else the result would lie over them
            Tick(45);
            Assert.Equal((1, 1), (AlphaOf(healed), AlphaOf(fallen)));
        });

        static float AlphaOf(Entity fighter) => fighter.GetSpine()!.Skeleton!.Skeleton!.Color.A;
    }

    [Fact]
    public void Whoever_has_won_a_duel_in_a_heap_is_seen_beside_the_others_while_the_result_is_awaited()
    {
        new SceneObject("camera").Add<CameraController>();
        Play<EntityArenaWorld>();
        OnStage(ScreenPlace.Middle, (_, _) =>
        {
            // The four are created without a position of their own and so stand in one heap. No
            // enemy is left, so the space of 1.5 units between them is made while the winners
            // wait.
            var winners = Enumerable.Range(1, 4).Select(static pid => CreatePlayer(actorId: First, pid: pid)).ToList();
            Tick(200);
            var places = winners.ConvertAll(static winner => winner.GetRender()!.ShownPosition);
            for (var i = 0; i < places.Count; i++)
                Assert.DoesNotContain(places.Skip(i + 1), other => Vector3.Distance(places[i], other) < 1.5f);
        });
    }

    [Fact]
    public void After_a_duel_a_wide_window_shows_the_whole_party_and_nobody_else()
    {
        var leaders = BeginDuel();
        var party = leaders[0].GetPlayer()!.Heros.Prepend(leaders[0]).ToArray();
        // Index 0 is the leader, so a companion falls here. He must be seen in the result like the
        // living, while the opponent is hidden although he lives.
        Fell(party[1]);
        BattleEnd.ShowField(isVictory: true);
        Tick(4);
        Assert.Equal([true, true, true], party.Select(IsSeen));
        Assert.False(IsSeen(leaders[1]));
    }

    /// <summary>
    /// The orders decide who meets whom. Battle 0 has only player 1, battle 1 is 2 against 4,
    /// battle 2 has nobody, battle 3 is 3 against 5, and battle 4 has only player 6. From the
    /// player's own guild that makes a win without a fight, a fight, a draw, a fight and a loss
    /// without a fight.
    /// </summary>
    [Fact]
    public void Five_battles_decide_a_war_and_nobody_waits_for_who_did_not_come()
    {
        GuildWarHandler.MyGuildIndex = 1;
        GuildWarHandler.ClearWarPlayers();
        GuildWarHandler.ApplyWarPlayers([Warrior(1, order: 0), Warrior(2, order: 1), Warrior(3, order: 3)], [], isMyGuild: true);
        GuildWarHandler.ApplyWarPlayers([Warrior(4, order: 1, formation: 7), Warrior(5, order: 3), Warrior(6, order: 4)], [], isMyGuild: false);
        Play<EntityGuildWarWorld>();
        // Battle 0 is settled as soon as the world starts, because no opponent came. The zeros are
        // battles not yet decided.
        Assert.Equal([GUILD_WAR_SCORE_TYPE.WIN, 0, 0, 0, 0], EntityGuildWarWorld.WarResults);

        // The first guild of the match stands on the left: that is the other one.
        Assert.Equal([(4, TEAM_TYPE.A), (2, TEAM_TYPE.B)], Contexts.Player.Players.Select(player => (PidOf(player), player.GetTeam().Team)));
        Tick(31);
        // Player 4 is weakened so that 2 beats him soon. The loop ends when he has been removed,
        // and by then the empty battle 2 has been skipped and 3 and 5 are on the field.
        Contexts.Player.FindNetworkPlayerEntity(4)!.GetHp()!.SetHp(300);
        for (var ticks = 0; ticks < 300 && Contexts.Player.ContainsNetworkPlayer(4); ticks++)
            Tick();
        Assert.Equal([3, 5], Contexts.Player.Players.Select(PidOf).Order());
        // Nobody is beaten in forty seconds: the left side wins.
        Tick(30 + 1200 + 1);
        Assert.Equal(
            [GUILD_WAR_SCORE_TYPE.WIN, GUILD_WAR_SCORE_TYPE.WIN, GUILD_WAR_SCORE_TYPE.DRAW, GUILD_WAR_SCORE_TYPE.LOSE, GUILD_WAR_SCORE_TYPE.LOSE],
            EntityGuildWarWorld.WarResults);
        Assert.Empty(Contexts.Player.Players);
        GuildWarHandler.MyGuildIndex = 0;
    }

    [Fact]
    public void Ghosts_fight_beside_the_player_until_its_own_team_is_gone()
    {
        Table<CoopDungeonTable>("idx boss_actor_idx boss_actor_status limit_time_sec bg_name", "4 3 2 30 stage_pit");
        // The dungeon is chosen before Enter and Play, which need its row to know the scene, the
        // boss and the time limit.
        EntityCoopWorld.CoopDungeonIdx = 4;
        EntityCoopWorld.Enter([Ghost(1), Ghost(2)]);             // there is a place for one of them
        Play<EntityCoopWorld>();
        Assert.Equal(
            [(new Point(-281, -300), DIRECTION_TYPE.RIGHT), (new Point(281, -300), DIRECTION_TYPE.LEFT)],
            Contexts.Player.Players.Select(player => (player.GetInfo().InitialPosition, player.GetTransform().Direction)));
        var me = Contexts.Player.Players[0];
        Tick(46);
        // The 250 hit points are those of the boss's own status row, number 2, so the dungeon's
        // choice has reached him.
        Assert.Equal((1, 250), (Contexts.Monster.Monsters.Count, (int)Contexts.Monster.Monsters[0].GetHp()!.MaxHp));
        Tick(300);
        Assert.Empty(Contexts.Monster.Monsters);
        Assert.True(me.GetScore()!.Score > 0);
        // Unlike the winner of a duel, the player can still be hurt after the boss is gone.
        Assert.False(me.GetHp()!.IsInvincible);
        foreach (var fighter in me.GetPlayer()!.Heros.Append(me))
            Fell(fighter);
        // Once the own team has fallen the clock must stand still, even though a ghost is left on
        // the field.
        Tick(2);
        var clock = Contexts.GetSystems().GetSystem<StageTimeLimitSystem>()!;
        var left = clock.GetRemainTick;
        Tick(10);
        Assert.Equal(left, clock.GetRemainTick);

        // In a wide window its result shows the own team alone.
        BattleEnd.ShowField(isVictory: true);
        Tick(4);
        Assert.Equal([true, false], Contexts.Player.Players.Select(IsSeen));
    }

    [Fact]
    public void Every_member_of_a_guild_sees_the_same_battle()
    {
        // A critical chance of 5000 makes about every second blow a matter of dice, so two runs
        // agree only if they roll the same numbers.
        Table<ActorStatusTable>(
            "idx stat_0 stat_1 stat_2 stat_3 stat_4 stat_5 stat_6 stat_7 stat_8",
            "1 [ATK,100] [ATK_RATIO,10000] [MAX_HP,1000] [MAX_HP_RATIO,10000] [DAMAGE_RATIO,10000] [ACCURACY,10000] [MOVE_SPEED,2000]"
            + " [CRI_RATIO,5000] [CRI_DAMAGE_RATIO,20000]");
        (GuildWarHandler.RankData, GuildWarHandler.MatchData) =
            (new NetGuildWarRankData { match_serial_code = 8 }, new NetGuildWarMatchData { seed = 77 });
        // They have heard of the others one after the other.
        Assert.Equal(Watch(1, 2, 3, 4), Watch(2, 1, 4, 3));
        (GuildWarHandler.RankData, GuildWarHandler.MatchData) = (null, null);

        // Plays one battle of two against two and returns the places and hit points at its end.
        // The order of pids is the order in which the players become known; the result is sorted
        // by pid, so that only a real difference in the fight can tell two runs apart.
        string Watch(params long[] pids)
        {
            GuildWarHandler.ClearWarPlayers();
            foreach (var pid in pids)
                GuildWarHandler.ApplyWarPlayers([Warrior(pid, order: 0, formation: 1 - (int)pid % 2)], [], isMyGuild: pid <= 2);
            // Uses up a roll beforehand, so the runs would begin with the dice in different places
            // if the battle didn't set them from the match.
            Dice.Rules.Next(0, 9);
            Play<EntityGuildWarWorld>();
            Tick(700);
            return string.Join(' ', Contexts.Player.Players.OrderBy(PidOf).Select(static player => $"{player.GetTransform().Position} {player.GetHp()!.Hp}"));
        }
    }

    /// <summary>
    /// Asks whether the figure's object is switched on. A figure faded to alpha 0 would still count
    /// as seen, which is why the test of the fallen reads the colour instead.
    /// </summary>
    private static bool IsSeen(Entity fighter) => fighter.GetRender()!.ThisTransform.Owner.ActiveSelf;

    /// <summary>Somebody with one hero meets the player.</summary>
    /// <returns>The leaders of both, the player's own first.</returns>
    private Entity[] BeginDuel()
    {
        EntityArenaWorld.Enter(new Arena.TeamData
        {
            pid = 7,
            heroDeck = new NetHeroDeckData { leader_index = 1, hero_idx_1 = First },
            statData = Owning(First, 1),
        });
        Play<EntityArenaWorld>();
        // Who came first is drawn.
        return [.. Contexts.Player.Players.OrderBy(static player => player.GetTeam().Team)];
    }

    /// <summary>
    /// Sets the hit points to 0 and forces the state as well, so the fall doesn't depend on a
    /// system noticing the empty hit points.
    /// </summary>
    private static void Fell(Entity actor)
    {
        actor.GetHp()!.SetHp(0);
        actor.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
    }

    private static NetGamePlayerInfo Ghost(long pid) => new()
    {
        pid = pid,
        hero_deck = $"[0,{First},0,0,0,0,0,0,0,0,0,0,0]",
        hero_list = $"[{First},1,0]",
    };

    private static NetGuildWarPlayerData Warrior(long pid, int order, int formation = 0) => new()
    {
        pid = pid,
        battle_order = order,
        battle_formation = formation,
        hero_deck = $"[0,{First},0,0,0,0,0,0,0,0,0,0,0]",
        hero_list = $"[{First},1,0]",
    };

    /// <summary>
    /// Finds the pid by trying 1 to 6, the numbers used in the guild wars here. For any other
    /// player First throws.
    /// </summary>
    private static long PidOf(Entity player) =>
        Enumerable.Range(1, 6).First(pid => Contexts.Player.FindNetworkPlayerEntity(pid) == player);

    /// <summary>
    /// An account with count heroes of level 1, numbered on from first: Owning(11, 8) has 11 to 18.
    /// </summary>
    private static PlayerStatData Owning(int first, int count)
    {
        var stats = new PlayerStatData();
        stats.SetHeroDatas(
            [.. Enumerable.Range(first, count).Select(static hero => new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = hero, level = 1 })]);
        return stats;
    }
}
