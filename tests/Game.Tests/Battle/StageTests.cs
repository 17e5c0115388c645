/*
 * Drives the idle stage tick by tick and checks when monsters arrive, when the boss is challenged,
 * how the fallen rise and how dropped things are picked up. BeginIdling sets up the arrivals, and
 * the helpers of WaveTest report the ticks of arrival or send monsters away. The tests of falling
 * and of dropped things install only the system they need and talk to it through GameEventManager.
 * Tick numbers are exact, so a change in the order of systems or in a countdown shows up here.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class StageTests : WaveTest
{
    public StageTests()
    {
        Table<RatioDestinyTable>("idx");
        Table<StageIdleScenarioTable>("group_idx scenario_idx scenario_event_type", "1 1 MONSTER");
    }

    /// <summary>
    /// The option is static and would outlive the test, making later stages call their boss
    /// unasked.
    /// </summary>
    public override void Dispose()
    {
        GameOptionUtil.AutoChallengeBoss = false;
        base.Dispose();
    }

    /// <summary>
    /// The first round comes at tick 31 and the others 46 apart: 31, 77, 123. The next would be at
    /// 169, beyond the 130 ticks watched.
    /// </summary>
    [Fact]
    public void Rounds_come_every_forty_six_ticks()
    {
        BeginIdling("[2,3]");
        Assert.Equal([31, 77, 123], TicksOfArrivals(130));
    }

    /// <summary>
    /// The second number in the brackets is the size of a round. With 81 on the stage the rounds
    /// due at 77, 123 and 169 stay away; as soon as one is sent back and 80 are left, the next can
    /// come. The second call counts its ticks from its own start.
    /// </summary>
    [Fact]
    public void Nobody_comes_to_a_crowded_stage()
    {
        BeginIdling("[2,81]");
        Assert.Equal([31], TicksOfArrivals(200));
        SendBack(Contexts.Monster.Monsters[0]);
        Assert.Equal([45], TicksOfArrivals(60));
    }

    [Fact]
    public void After_a_hundred_and_twenty_eight_the_boss_is_challenged()
    {
        GameOptionUtil.AutoChallengeBoss = true;
        BeginIdling("[2,64]");
        // Tick 77 brings the second round, so 2 × 64 = 128 have come and are then sent back
        // together.
        Tick(77);
        SendAllBack();
        // A third round would have been due 46 ticks after the second, so 58 empty ticks show that
        // arrivals have stopped. The challenge comes on the 59th and not before.
        Assert.Empty(TicksOfArrivals(58));
        Assert.Equal(BATTLE_TYPE.STAGE, UserManager.Instance.StageInfo.BattleType);
        Tick();
        Assert.Equal(new StageInfo(BATTLE_TYPE.BOSS_CHALLENGE, Stage, DECK_TYPE.IDLE), UserManager.Instance.StageInfo);
    }

    [Fact]
    public void After_a_long_way_the_party_begins_anew()
    {
        const int Rounds = 3334, Start = 500;
        BeginIdling("[2,1]");
        System<KnockbackSystem>();
        var player = CreatePlayer(x: Start);
        Tick(31);
        for (var round = 1; round < Rounds; round++)
        {
            for (var tick = 1; tick < 46; tick++)
                Contexts.GetSystems().GetSystem<StageIdleMonsterSystem>()!.ExecuteOnce();
            SendAllBack();
        }
        player.GetTransform().SetPosition(new Point(5000000, 0));
        SendAllBack();
        Tick(30);
        // A blow may throw it back at that very moment.
        player.AddKnockback().SetKnockback(60, -Vector2.UnitX, player.GetTransform().Position);
        // The blow pushes to the left while the party is being put back. The player must still end
        // exactly at Start, so the push may not be added to the new position.
        Tick(5);
        Assert.Equal([40], TicksOfArrivals(60));
        Assert.Equal(Start, player.GetTransform().Position.X);
    }

    /// <summary>
    /// Both rows agree with (kills + player) % 10000 + 1. For the first, 9998 + 123456789 =
    /// 123466787, whose last four digits are 6787, and one more is 6788. With two zeros the result
    /// is 1, so rows are counted from one.
    /// </summary>
    [Theory]
    [InlineData(9998, 123456789, 6788)]
    [InlineData(0, 0, 1)]
    public void Each_player_finds_things_in_an_order_of_their_own(long kills, long player, int row) =>
        Assert.Equal(row, StageIdleMonsterSystem.GetDestinyIdx(kills, player));

    /// <summary>
    /// Runs at normal and at fourfold frame rate and expects the same ticks, so the wait is counted
    /// in ticks of the game and not in real time.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Who_falls_gets_up_after_five_seconds(int speed)
    {
        GM.Instance!.SetTickControllerFrame(speed * TickController.BaseFPS);
        Table<SkillTable>("idx active_effect_idx", "1 [1]", "1001 [2]");
        Table<EffectTable>("idx effect_type buff_type effect_param", "1 DAMAGE NONE [STAT,ATK,10000]", "2 BUFF RESURRECTION [BUFF,10000]");
        System<StageResurrectionSystem>();
        var player = CreatePlayer();
        // Both observers capture the variable tick, so each note bears the tick in which it
        // arrived. A later effect would overwrite revived, so 251 also means that no second one
        // followed before tick 270.
        var (tick, counted, revived) = (99, new List<(int, int)>(), 0);
        NotifyCallback<UiWaitResurrectionEvent> count = waiting => counted.Add((tick, waiting.RemainTick));
        NotifyCallback<EffectActiveEvent> revive = effect => revived = tick;
        GameEventManager.Instance.AddObserver(count);
        GameEventManager.Instance.AddObserver(revive);
        Tick(tick);
        Fell(player);
        for (tick = 100; tick <= 270; tick++)
            Tick();
        // The wait is 150 ticks, announced every 30: it starts with 150 at tick 100 and reaches 0
        // at 250. The hero stands up one tick later.
        Assert.Equal([(100, 150), (130, 120), (160, 90), (190, 60), (220, 30), (250, 0)], counted);
        Assert.Equal((251, true), (revived, player.GetInfo().IsAlive));
    }

    [Fact]
    public void Whoever_walks_over_gold_takes_it()
    {
        System<StageDropItemSystem>();
        var player = CreatePlayer();
        Drop(DROP_ITEM_TYPE.GOLD, 300);
        Drop(DROP_ITEM_TYPE.GOLD, 900);
        Tick(30);
        // The player is now 20 pixels from the first piece and 620 from the second, so only the
        // first is within reach.
        player.GetTransform().SetPosition(new Point(280, 0));
        Tick(60);
        Assert.Equal([900], Contexts.DropItem.DropItems.Select(item => item.GetTransform().Position.X));
    }

    [Fact]
    public void A_magnet_draws_everything_to_the_player()
    {
        System<StageDropItemSystem>();
        var player = CreatePlayer();
        foreach (var (type, x) in new[] { (DROP_ITEM_TYPE.GOLD, 300), (DROP_ITEM_TYPE.GOLD_MAGNET, 600), (DROP_ITEM_TYPE.DIAMOND, 900) })
            Drop(type, x);
        Tick(100);
        var items = Contexts.DropItem.DropItems;
        // Nothing has moved in 100 ticks, so what follows is the work of the magnet. Its collision
        // is announced by hand, with items[1] as the magnet because it was dropped second.
        Assert.Equal([300, 600, 900], items.Select(item => item.GetTransform().Position.X));
        GameEventManager.Instance.GetGameEvent<DetectCollisionEvent>()
            .SetEventCollider(TagOf(player)).SetTargetCollider(TagOf(items[1])).Notify();
        Tick(100);
        // The variable was filled before the collision, so this check relies on it being the live
        // collection and not a copy.
        Assert.Empty(items);

        static ColliderTag TagOf(Entity entity) => new(entity.Guid, COLLIDER_TYPE.DETECT, 0, false);
    }

    private static void Drop(DROP_ITEM_TYPE type, int x) => GameEventManager.Instance.GetGameEvent<CreateDropItemEvent>()
        .SetIngameRewardType(type).SetPosition(new Point(x, 0)).SetEffectTargetPosition(GameUtil.INVALID_POSITION).Notify();

    /// <summary>
    /// Prepares the monsters first, then begins the stage with the scenario system, and adds the
    /// system that sends the monsters last. The text has the form [monster, number in a round].
    /// </summary>
    private static void BeginIdling(string monsters)
    {
        SetMonsters(monsters, "");
        Begin<StageIdleScenarioSystem>(BATTLE_TYPE.STAGE);
        System<StageIdleMonsterSystem>();
    }
}
