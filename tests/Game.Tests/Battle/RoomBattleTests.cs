/*
 * Checks what battle code tells the server when the world is a room. PlayWorld puts a RoomWorld in
 * place, which implements IRoomBattle by noting damage reports and moves in lists. The tests start
 * the one system they need, cause damage or end a dash, and then read those lists together with
 * the state of the entities.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Battles whose monsters are the server's.</summary>
public sealed class RoomBattleTests : BattleTest
{
    [Fact]
    public void The_server_is_told_of_damage_and_kills_its_monsters_itself()
    {
        System<DamageSystem>();
        Table<PassiveAbilityTable>("idx");
        var monster = NewActor();
        monster.AddHp().SetMaxHp(100);
        // The report names the monster by this instance id, not by its guid.
        monster.AddServerCtrl().InstanceID = 77;
        monster.AddState();
        Contexts.Monster.Monsters.Add(monster);
        var other = NewActor(ENTITY_TYPE.ACTOR_PLAYER, TEAM_TYPE.A);
        other.AddHp().SetMaxHp(100);
        other.AddState();

        Damage(monster, 30);
        Damage(other, 30);
        // The damage comes off the monster, while the other player keeps his full 100.
        Assert.Equal((70, 100), (monster.GetHp()!.Hp, other.GetHp()!.Hp));
        // 90 is more than the 70 left, yet the monster stays alive, as its death is for the server
        // to tell.
        Damage(monster, 90);
        Assert.True(monster.GetInfo().IsAlive);
        Assert.Equal([(77, 0)], ((RoomWorld)GM.GetWorld()!).Reports);      // none of it was this player's
        Contexts.Monster.Monsters.Clear();
    }

    [Fact]
    public void The_others_are_told_where_a_dash_of_the_player_ended()
    {
        System<DashMoveSystem>();
        // Both runners end a dash in the same place, and the single move expected below belongs to
        // the one marked as client.
        foreach (var isClient in (bool[])[true, false])
        {
            var runner = NewActor(ENTITY_TYPE.ACTOR_PLAYER, TEAM_TYPE.A, 70, 30);
            runner.GetInfo().SetClient(isClient);
            runner.AddStat().FindStat(STAT_TYPE.MOVE_SPEED).BaseValue = 1500;
            runner.AddDashMove();
            runner.RemoveDashMove();
        }
        // The move carries the end of the dash and no direction, since the runner has stopped; a
        // MOVE_SPEED of 1500 arrives as 5.
        Assert.Equal([(new Point(70, 30), Vector2.Zero, 5)], ((RoomWorld)GM.GetWorld()!).Moves);
    }

    /// <summary>
    /// The casts to RoomWorld above depend on this choice of world.
    /// </summary>
    protected override void PlayWorld(GameManager manager) => manager.PlayWorld<RoomWorld>(false);

    /// <summary>
    /// Notify runs the damage through before it returns: the tests read the health right after it,
    /// without a tick. The attacker guids are empty, so no player is credited.
    /// </summary>
    private static void Damage(Entity target, BigInteger value) =>
        GameEventManager.Instance.GetGameEvent<ActorDamageEvent>()
            .SetDamagedTarget(target.Guid).SetAttackedTarget(GameUtil.EmptyGuid).SetAttackedMaster(GameUtil.EmptyGuid)
            .SetDamageValue(value).SetDamageType(DAMAGE_TYPE.NORMAL).Notify();

    private sealed class RoomWorld : EmptyWorld, IRoomBattle
    {
        public List<(long, BigInteger)> Reports { get; } = [];

        public List<(Point, Vector2, int)> Moves { get; } = [];

        public void SendDashSkill(int skillIdx, Entity entity, Entity target) { }

        public void SendRoomMove(Point position, Vector2 direction, int speed) => Moves.Add((position, direction, speed));

        public void SendNotifyDamage(long instanceId, BigInteger damage) => Reports.Add((instanceId, damage));

        public void SendRoomPlayerHealth(int ratio) { }
    }
}
