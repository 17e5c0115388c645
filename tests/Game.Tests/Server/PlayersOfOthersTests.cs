/*
 * Runs work inside Server.Act on players who sent no request, and checks what is saved and what a
 * connected Visitor hears. Ledger changes the goods of a player and Server.Push sends him a
 * message. One test covers success for both an absent and a connected player, one an exception,
 * and one the order of an answer's bag list.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What the server does to players who did not ask for it.</summary>
public sealed class PlayersOfOthersTests : NetTest
{
    [Fact]
    public void A_player_is_changed_where_he_is_and_told_of_it()
    {
        var away = Settle("Ann");
        using var here = new Visitor(Port, "Bob");
        Server.Act(() =>
        {
            // Ann is away and Bob is connected; the same code must serve both, with 30 diamonds
            // saved for each.
            foreach (var pid in (long[])[away, here.Pid])
            {
                new Ledger(Server.FindPlayer(pid)!).Add([new Reward(REWARD_TYPE.DIAMOND, 0, 30)]);
                Server.Push(pid, "notice", new JsonObject { ["name"] = "Ann" });
            }
        });
        Assert.Equal("Ann", (string?)here.Hear("notice")["name"]);
        here.Ask("loadPlayer", new JsonObject { ["pid"] = here.Pid });
        Assert.Equal((30, 30), (DiamondsOf(away), DiamondsOf(here.Pid)));
        Assert.Null(Server.FindPlayer(12345));
    }

    [Fact]
    public void Nothing_stays_of_what_failed()
    {
        using var here = new Visitor(Port, "Bob");
        Assert.Throws<InvalidOperationException>(() => Server.Act(() =>
        {
            new Ledger(Server.FindPlayer(here.Pid)!).Add([new Reward(REWARD_TYPE.DIAMOND, 0, 30)]);
            Server.Push(here.Pid, "notice", []);
            throw new InvalidOperationException();
        }));
        // A second push gives Bob something to hear. Had the failed notice been sent after all,
        // HearNext would return that first.
        Server.Act(() => Server.Push(here.Pid, "dailyUpdated", []));
        Assert.Equal("dailyUpdated", (string?)here.HearNext()["PKT"]);
        Assert.Equal(0, (int)here.Ask("getFullPlayerData", [])["player"]!["diamond"]!);
    }

    [Fact]
    public void What_was_raised_stands_before_what_it_cost()
    {
        var pid = Settle("Ann");
        Change(pid, player =>
        {
            var ledger = new Ledger(player);
            ledger.Add([new Reward(REWARD_TYPE.TOKEN, 7, 5), new Reward(REWARD_TYPE.HERO, 8, 1)]);
            ledger.SetGrowth(BAG_TYPE.HERO, player.FindBag(BAG_TYPE.HERO, 8)!, 2, 1);
            // Token 7 was added before hero 8, yet the raised hero must lead the list.
            Assert.Equal([8, 7], ledger.Answer<NetEnhanceHero>().bagList.Select(static thing => thing.attr_idx));
        });
    }

    private long DiamondsOf(long pid) => Saved(pid).player.diamond;
}
