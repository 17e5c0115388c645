/*
 * Plays raid and town worlds in which the other players and monsters follow server messages. The
 * constructor fills the tables and the user's own data that these worlds read when they start.
 * PlayRaid then sets the static lists of players and monsters, enters raid 1 and plays it, after
 * which tests call OnlineManager as an incoming message would and inspect the entities. Players'
 * heights arrive doubled: a y of 400 from the server is 200 on the field.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Worlds in which others are led by what the server tells of them.</summary>
public sealed class SharedWorldTests : CrowdTest
{
    private const long Other = 4;
    private const long OtherId = 40;
    private const long MonsterId = 90;

    public SharedWorldTests()
    {
        Table<CameraEffectTable>("idx");
        Table<PlayerGradeTable>("grade");
        Table<TrainingRankTable>("rank");
        Table<PlayerLevelTable>("level");
        Table<TitleTable>("idx");
        // The trailing space leaves the bgm cell empty. The limit of 180 seconds becomes 5400
        // ticks, 30 to a second.
        Table<RaidTable>("idx limit_time_sec bg_name bgm", "1 180 stage_none ");
        Table<StageTable>("idx bg_name", "5001 stage_none");
        UserManager.Instance.StatData = new PlayerStatData();
        UserManager.Instance.SetHeroDeckData(new NetHeroDeckData { deck_idx = (int)DECK_TYPE.IDLE, hero_idx_0 = Knight });
        // Pid 5 is this client's own, so the entry with pid 5 in the player list becomes the
        // client.
        UserManager.Instance.SetPlayerData(new NetPlayerData { pid = 5, name = "Ann" });
    }

    /// <summary>
    /// Finds the other player by instance id at each read, so a test sees his present state; it
    /// needs a world in which he exists.
    /// </summary>
    private static TransformComponent Place => Contexts.FindEntityByIID(OtherId)!.GetTransform();

    private static EntityAIComponent Orders => Contexts.FindEntityByIID(OtherId)!.GetEntityAI()!;

    public override void Dispose()
    {
        base.Dispose();
        // These settings outlive the test, so they are put back for the next one.
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
        Scenes.Clear();
    }

    [Fact]
    public void Everybody_of_a_room_waits_for_its_start()
    {
        PlayRaid();
        // Three players were listed but two stand here: pid 4 came twice, and the second entry is
        // dropped. 801 halves to 400, losing the remainder. The monster's height, checked next, is
        // taken as it is.
        Assert.Equal([new Point(300, 400), new Point(1000, 200)], Contexts.Player.Players.Select(player => player.GetInfo().InitialPosition));
        Assert.Equal(new Point(1000, 400), Contexts.Monster.Monsters[0].GetTransform().Position);
        var clock = Contexts.GetSystems().GetSystem<StageTimeLimitSystem>()!;
        Tick(50);
        Assert.All(Contexts.Player.Players, player => Assert.True(player.IsInState(ACTOR_STATE_TYPE.WAIT)));
        // 50 ticks have passed and the clock still shows all 180 * 30, because time runs only from
        // OnStart.
        Assert.Equal(5400, clock.GetRemainTick);
        GM.GetWorld<EntityRaidWorld>()!.OnStart();
        Tick(50);
        Assert.Equal(5350, clock.GetRemainTick);
        Assert.True(GM.GetClient()!.IsInState(ACTOR_STATE_TYPE.IDLE) || GM.GetClient()!.IsInState(ACTOR_STATE_TYPE.MOVE));
    }

    [Fact]
    public void Others_walk_as_they_were_seen_elsewhere()
    {
        PlayRaid();
        // Nearly there: it goes on from where it is. Far away: it is put there first.
        OnlineManager.OnRoomEntityMove(OtherId, new Point(1050, 400), new Vector2(3, 0), 2, 12);
        // The point is 50 away, which is near enough to stay at 1000, and the direction (3, 0) is
        // brought to length 1.
        Assert.Equal((new Point(1000, 200), Vector2.UnitX), (Place.Position, Orders.MoveDirection));
        // The last argument orders the messages: 12 was seen already, so this one changes nothing,
        // and the same content with 13 is obeyed.
        OnlineManager.OnRoomEntityMove(OtherId, new Point(1200, 400), Vector2.UnitY, 2, 12);
        Assert.Equal(Vector2.UnitX, Orders.MoveDirection);
        OnlineManager.OnRoomEntityMove(OtherId, new Point(1200, 400), Vector2.UnitY, 2, 13);
        // 200 away is too far to walk from, so he is set onto the point before he goes on.
        Assert.Equal((new Point(1200, 200), Vector2.UnitY), (Place.Position, Orders.MoveDirection));
        OnlineManager.OnRoomEntityMove(OtherId, new Point(1203, 400), Vector2.Zero, 2, 14);
        // A zero direction means he stopped. Three units off he still walks to the point; the next
        // message, one unit off, leaves him idle.
        Assert.Equal(new Point(1203, 200), Orders.MovePosition);
        OnlineManager.OnRoomEntityMove(OtherId, new Point(1201, 400), Vector2.Zero, 2, 15);
        Assert.True(Orders.IsIdleState);
    }

    [Fact]
    public void Only_the_server_kills_and_heals_others()
    {
        PlayRaid();
        var monster = Contexts.Monster.Monsters[0];
        OnlineManager.OnRoomEntityUpdatePercent(MonsterId, new Point(1000, 800), 0);
        // Health 0 from the server does not kill by itself; that takes the separate death message
        // below.
        Assert.Equal((0, true), ((int)monster.GetHp()!.Hp, monster.GetInfo().IsAlive));
        OnlineManager.OnRoomEntityUpdatePercent(MonsterId, new Point(1000, 800), 5000);
        // The share is counted in ten-thousandths: 5000 of a maximum of 1000 is 500.
        Assert.Equal(500, monster.GetHp()!.Hp);
        OnlineManager.OnRoomEntityDead(MonsterId);
        // Death also takes the AI away, so the body gets no more orders.
        Assert.Equal((false, null), (monster.GetInfo().IsAlive, monster.GetEntityAI()));
        // No entity has this id, and the message must pass without harm.
        OnlineManager.OnRoomEntityDead(77);
        var other = Contexts.FindEntityByIID(OtherId)!;
        OnlineManager.OnRoomEntityDead(OtherId);
        Tick(90);

        // They lie there, and nobody counts until they get up.
        Assert.True(monster.IsInState(ACTOR_STATE_TYPE.DEATH) && other.IsInState(ACTOR_STATE_TYPE.DEATH));
        // The dead monster still counts in the list, and the other player gets no resurrection
        // from this client.
        Assert.Equal((1, null), (Contexts.Monster.Monsters.Count, other.GetResurrection()));
    }

    [Fact]
    public void All_players_of_a_raid_are_seen_with_its_result()
    {
        PlayRaid();
        BattleEnd.ShowField(isVictory: true);
        Tick(4);
        Assert.All(Contexts.Player.Players, static player =>
            Assert.True(player.IsInState(ACTOR_STATE_TYPE.VICTORY) && player.GetRender()!.ThisTransform.Owner.ActiveSelf));
    }

    /// <summary>
    /// The direction is brought to length 1 and reaches 100 ahead: (3, 4) becomes (60, 80), and
    /// from (1000, 200) that gives (1060, 280). A dash takes (3, 4) as the place itself, without
    /// halving the height.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 100_000_000, 100_000_000)]     // nowhere
    [InlineData(3, 4, 1, 1060, 280)]                    // a little ahead
    [InlineData(3, 4, 3, 3, 4)]                         // a dash names the place
    public void Skills_of_others_go_where_they_aimed(float x, float y, int skill, int aimX, int aimY)
    {
        Table<SkillTable>("idx active_effect_idx", "1 [1]", "3 [3]");
        // Skill 3 counts as a dash through its effect of type DASH.
        Table<EffectTable>("idx effect_type effect_param", "1 DAMAGE [STAT,ATK,10000]", "3 DASH [DASH,1],[DASH,10000]");
        PlayRaid();
        var casts = new List<(int, uint, Point)>();
        GameEventManager.Instance.AddObserver<SkillActiveEvent>(cast => casts.Add((cast.SkillId, cast.TargetGuid, cast.TargetPosition)));
        OnlineManager.OnRoomSkillCast(OtherId, 12345, new Point(1000, 400), new Vector2(x, y), skill, 20);
        // Skill 99 is not in the table, so no cast comes of it.
        OnlineManager.OnRoomSkillCast(OtherId, 12345, new Point(1000, 400), new Vector2(x, y), 99, 21);
        Assert.Equal([(skill, GameUtil.EmptyGuid, new Point(aimX, aimY))], casts);
    }

    [Fact]
    public void Who_came_before_the_town_was_built_is_there_once()
    {
        const int Gone = 6;
        // Has to come first, so that players announced before the town exists are remembered until
        // it is played.
        EntityTownWorld.ExpectPlayers();
        foreach (var pid in (long[])[Other, Gone])                  // the server tells of them before it lets the player in
            OnlineManager.Instance.OnWorldPlayerEnter(Player(pid, 0));
        // Who leaves before the town is built must not appear in it.
        OnlineManager.Instance.OnWorldPlayerLeave(Gone);
        EntityTownWorld.Enter(new Point(200, 1500));
        // Other is announced a second time and the client's own pid comes too; neither may give a
        // second figure.
        foreach (var pid in (long[])[Other, 5])
            OnlineManager.Instance.OnWorldPlayerEnter(Player(pid, 0));
        Play<EntityTownWorld>();
        // The client's entry point is halved in height like the others: 1500 becomes 750.
        Assert.Equal([new Point(200, 750), new Point(1000, 200)], Contexts.Player.Players.Select(player => player.GetInfo().InitialPosition));
        OnlineManager.Instance.OnWorldPlayerMove(Other, new Point(1000, 400), -Vector2.UnitX, 5);
        Tick(30);
        // He started at 1000 and was sent left, so 30 ticks must have carried him on by more than
        // 100.
        Assert.True(Contexts.Player.FindNetworkPlayerEntity(Other)!.GetTransform().Position.X < 900);
        OnlineManager.Instance.OnWorldPlayerLeave(Other);
        Assert.Same(GM.GetClient(), Assert.Single(Contexts.Player.Players));
    }

    private static NetGamePlayerInfo Player(long pid, long instanceId, int x = 1000, int y = 400) => new()
    {
        pid = pid,
        instanceId = instanceId,
        position_x = x,
        position_y = y,
        hero_deck = "[0,1,0,0,0,0,0,0,0,0,0,0,0]",
    };

    private void PlayRaid()
    {
        // The lists are static and must be filled before the world is played. The third entry
        // repeats pid 4 under another instance id, to show that a player is not built twice.
        EntityRaidWorld.playerInfoList = [Player(5, 50, 300, 801), Player(Other, OtherId), Player(Other, 41)];
        EntityRaidWorld.monsterInfoList =
            [new NetGameMonsterInfo { instanceId = MonsterId, attr_idx = Boss, position_x = 1000, position_y = 400, hp = 1000, max_hp = 1000 }];
        EntityRaidWorld.Enter(1);
        Play<EntityRaidWorld>();
    }
}
