/*
 * Checks the seeded random numbers, what is built on them (points, shuffling, picking) and the
 * rounding of halves.
 */
namespace Quellmoor.Engine.Tests;

public class DiceTests
{
    [Fact]
    public void The_same_seed_gives_the_same_fight_on_every_client()
    {
        var dice = new Dice(20260101);
        // Elements are evaluated from left to right, so the numbers belong to this order of calls.
        // A changed algorithm or an extra draw inside Next would shift them.
        int[] draws = [dice.Next(0, 100), dice.Next(0, 100), dice.Next(0, 100), dice.Next(-5, 5), dice.Next(0, int.MaxValue)];
        Assert.Equal([73, 78, 9, 1, 646973320], draws);
    }

    [Fact]
    public void Whole_numbers_leave_out_the_upper_end_and_all_others_come_equally_often()
    {
        var dice = new Dice(1);
        var counts = new int[6];
        for (var i = 0; i < 60000; i++)
            counts[dice.Next(10, 16) - 10]++;
        // 60000 draws over six values make 10000 each, and 4 percent either way is allowed. An
        // empty range such as 3 to 3 gives its start.
        Assert.All(counts, count => Assert.InRange(count, 9600, 10400));
        Assert.Equal(3, dice.Next(3, 3));
    }

    [Fact]
    public void A_point_in_the_circle_is_anywhere_in_it()
    {
        var dice = new Dice(1);
        var inner = 0;
        for (var i = 0; i < 10000; i++)
        {
            // Drawing the radius evenly would put about 5000 points within 0.5 instead of 2500.
            var distance = dice.InCircle().Length();
            Assert.InRange(distance, 0, 1.00001f);
            if (distance < 0.5f)
                inner++;
        }
        Assert.InRange(inner, 2300, 2700);   // a quarter of the area
    }

    [Fact]
    public void A_test_can_feed_the_draws()
    {
        var list = new List<string> { "a", "b", "c", "d" };
        new FedDice(0, 2, 0).Shuffle(list);   // d with a, then c with itself, then b with d
        Assert.Equal(["b", "d", "c", "a"], list);
        Assert.Equal("c", new FedDice(2).Pick(list));
    }

    /// <summary>
    /// Math.Round without a mode would turn 2.5 into 2, its even neighbour.
    /// </summary>
    [Theory]
    [InlineData(2.5, 3)]
    [InlineData(-2.5, -3)]
    [InlineData(2.49, 2)]
    public void Halves_go_away_from_zero(double value, int whole) => Assert.Equal(whole, Rounding.HalfAway(value));

    /// <summary>
    /// Ignores the range asked for and throws once its draws are used up, so a test must feed as
    /// many as the code takes.
    /// </summary>
    private sealed class FedDice(params int[] draws) : Dice
    {
        private int next;

        public override int Next(int from, int to) => draws[next++];
    }
}
