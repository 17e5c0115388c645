/*
 * Calls calculations of GameUtil directly, with no battle world behind them. They lean on two
 * static values, the stage rectangle and Dice.Rules, so the constructor sets a stage of 1000 by
 * 500, and Dispose puts back the dice and clears the rectangle. Tests whose result could hang on a
 * draw switch to LowDice, which fixes the outcome.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Distances, edges, roundings and places on the field.</summary>
public sealed class FieldTests : IDisposable
{
    private readonly Dice dice = Dice.Rules;

    public FieldTests() => GameUtil.SetStageRect(new StageRect(0, 0, 1000, 500));

    public void Dispose()
    {
        Dice.Rules = dice;
        GameUtil.SetStageRect(default);
    }

    [Fact]
    public void Heights_count_twice_as_the_field_is_seen_at_a_slant()
    {
        // 300 across and 400 up count as 300 and 800: the root of 90000 + 640000 is 854.4.
        Assert.Equal(854.4, GameUtil.IsomatricDistance(new Point(0, 0), new Point(300, 400)), 0.01);
        Assert.Equal(500, GameUtil.Distance(new Point(0, 0), new Point(300, 400)));
        Assert.Equal(100000, GameUtil.IsomatricDistance(new Point(0, 0), new Point(0, 50000)));
    }

    [Theory]
    [InlineData(950, 100, 850)]
    [InlineData(50, -100, 150)]
    [InlineData(950, 1200, 0)]
    [InlineData(500, 100, 600)]
    public void Who_would_leave_the_stage_goes_the_other_way(int x, int offset, int to)
    {
        Dice.Rules = new LowDice();
        // 950 + 100 passes the edge at 1000, so the offset is turned round: 950 - 100 = 850. With
        // 1200 the turned way gives -250, which is held at 0.
        Assert.Equal(new Point(to, 250), GameUtil.CollectStagePosition(new Point(x, 250), new Point(offset, 0)));
    }

    [Theory]
    [InlineData(SPAWN_TYPE.IDLE_TOP, 0, 507, 499)]         // never on the edge itself
    [InlineData(SPAWN_TYPE.IDLE_TOP, 2, 507, 498)]
    [InlineData(SPAWN_TYPE.IDLE_BOTTOM, 3, 507, 3)]
    [InlineData(SPAWN_TYPE.CIRCLE, 0, 500, 205)]
    [InlineData(SPAWN_TYPE.CIRCLE, 1, 490, 200)]
    [InlineData(SPAWN_TYPE.LINE, 3, 510, 180)]
    [InlineData(SPAWN_TYPE.FIXED_LINE, 2, 10, 1)]
    [InlineData(SPAWN_TYPE.CROSS, 0, 490, 180)]
    [InlineData(SPAWN_TYPE.IDLE, 1, 510, 144)]
    [InlineData(SPAWN_TYPE.RANDOM, 1, 500, 200)]
    [InlineData(SPAWN_TYPE.BOSS, 1, 500, 200)]
    public void Monsters_appear_by_their_scenario(SPAWN_TYPE type, int index, int x, int y)
    {
        Dice.Rules = new LowDice();
        // LowDice draws the MinDistance of 10. On the circle a MaxCount of 4 makes each index a
        // quarter turn, and heights are halved: index 0 lies 5 above the centre, index 1 lies 10
        // to the left.
        var scenario = new MonsterScenario { SpawnType = type, MinDistance = 10, MaxDistance = 20, MaxCount = 4, Idx = 7 };
        Assert.Equal(new Point(x, y), GameUtil.ToSpawnPosition(scenario, new Point(500, 200), index));
    }

    /// <summary>
    /// Falling below zero leads to the last place however far it goes: -5 from 0 in a ring of five
    /// gives 4, not the 0 of a modulo.
    /// </summary>
    [Theory]
    [InlineData(5, 4, 1, 0)]
    [InlineData(5, 0, -1, 4)]
    [InlineData(5, 0, -5, 4)]
    [InlineData(1, 0, -1, 0)]
    public void Places_in_a_ring(int count, int index, int offset, int next) =>
        Assert.Equal(next, GameUtil.GetLoopIndex(count, index, offset));

    [Fact]
    public void Shares_lose_what_single_precision_loses()
    {
        // Exact shares would be 100, 500 and 3703.5; the first two fall just short in single
        // precision, and the fraction is then cut away.
        Assert.Equal((99, 499, 3703), (GameUtil.CalculatePotionValue(10000, 100), GameUtil.CalculatePotionValue(5000, 1000), GameUtil.CalculatePotionValue(3000, 12345)));
        Assert.Equal(1999, GameUtil.CalculateMainStatDamage(1000, 100));
        Assert.Equal(new BigInteger(18517), GameUtil.CalculateCriticalDamage(12345, 15000));
        Assert.Equal(BigInteger.Zero, GameUtil.CalculateDefenceDamage(5, 10));
    }

    /// <summary>Always the lowest number.</summary>
    private sealed class LowDice : Dice
    {
        public override int Next(int from, int to) => from;
    }
}
