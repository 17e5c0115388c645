using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What things cost and bring, whatever asks for it.</summary>
public sealed class LedgerTests : NetTest
{
    /// <summary>Of 50 diamonds that were earned and 40 that were bought.</summary>
    [Theory]
    [InlineData(30, true, 50, 10)]
    [InlineData(60, true, 30, 0)]
    [InlineData(90, true, 0, 0)]
    [InlineData(91, false, 50, 40)]
    [InlineData(-1, false, 50, 40)]
    public void Diamonds_that_were_bought_go_first_and_nobody_owes_any(int price, bool isPaid, int earned, int bought)
    {
        var pid = Settle("Ann", static player => (player.Player.diamond, player.Player.diamond_paid) = (50, 40));
        Assert.Equal(isPaid, Server.Act(() => new Ledger(Server.FindPlayer(pid)!).TryPay(new Cost(REWARD_TYPE.DIAMOND, 0, amount: price))));
        var left = Saved(pid).player;
        Assert.Equal((earned, bought), (left.diamond, left.diamond_paid));
    }
}
