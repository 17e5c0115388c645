/*
 * Checks that a request repeated with the same number gets the stored answer and is not carried
 * out twice. Take and the bare visitors send free reward requests, whose diamonds show how often
 * one was really paid. The note "unheard_answers" in the server's store shows what is kept for a
 * player, and Numbered builds the requests with their number and the list of those still unheard.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>Who has not heard an answer asks again, with the number that the request had.</summary>
public sealed class UnheardAnswerTests : NetTest
{
    /// <summary>
    /// Each reward pays 50 diamonds, and 100 are allowed a day, so the limit cannot be the reason
    /// why a repeated request pays nothing.
    /// </summary>
    public UnheardAnswerTests() => PublishTables(
        ("FreeReward", Rows("idx|time_stamp_event_type|reward_list", "FREE_GOLD|FREE_GOLD_REWARD|[DIAMOND,50]")),
        ("TimeStamp", Rows("idx|time_type|reset_type|max_count", "FREE_GOLD_REWARD|DAY|CHANGE|100")));

    [Fact]
    public void What_one_device_waits_for_another_one_does_not_strike_out()
    {
        const int Phone = 1, Computer = 2;
        SignIn();
        var uid = UserManager.Instance.Uid;
        var password = ConfigUtil.GetPw(GameOptionUtil.ServerType);
        var pid = UserManager.Instance.Pid;
        NetManager.Instance.Disconnect();
        var first = Take(Phone, number: 10);
        Take(Computer, number: 20);
        // The computer's request came in between, yet the phone gets its first answer word for
        // word. Of the three calls two were paid, which makes 100; number 11 is new and makes it
        // 150.
        Assert.Equal(first, Take(Phone, number: 10));
        Assert.Equal(100, Saved(pid).player.diamond);
        Take(Phone, number: 11);
        Assert.Equal(150, Saved(pid).player.diamond);

        string Take(int device, long number)
        {
            using var visitor = new Visitor(Port, uid, password, pid, device);
            return visitor.Ask("receiveFreeReward", Numbered(number, ("freeRewardIdx", (int)FREE_REWARD_TYPE.FREE_GOLD))).ToJsonString();
        }
    }

    /// <summary>Whole accounts would be read and written again with each request that follows.</summary>
    [Fact]
    public void What_only_looks_is_not_kept()
    {
        using var ann = new Visitor(Port, "Ann");
        ann.Ask("getFullPlayerData", Numbered(1));
        // Reading the account leaves no note, while the reward after it, which changes something,
        // does.
        Assert.Null(Server.Act(() => Server.Store.ReadNote("unheard_answers", ann.Pid)));
        ann.Ask("receiveFreeReward", Numbered(2, ("freeRewardIdx", (int)FREE_REWARD_TYPE.FREE_GOLD)));
        Assert.NotNull(Server.Act(() => Server.Store.ReadNote("unheard_answers", ann.Pid)));
    }

    [Fact]
    public void What_the_version_before_kept_goes_when_it_was_heard()
    {
        const string Note = "unheard_answers";
        using var ann = new Visitor(Port, "Ann");
        Server.Act(() => Server.Store.WriteNote(Note, ann.Pid, JsonNode.Parse("""[{"Number":1,"Answer":{"resultCode":1}}]""")));
        ann.Ask("receiveFreeReward", Numbered(2, ("freeRewardIdx", (int)FREE_REWARD_TYPE.FREE_GOLD)));
        // The request names only 2 as unheard, so the stored answer 1 counts as heard and is
        // dropped.
        Assert.Equal(2, (int)Assert.Single(Server.Act(() => Server.Store.ReadNote<JsonArray>(Note, ann.Pid))!)!["Number"]!);
    }

    private static JsonObject Numbered(long number, params (string Key, JsonNode Value)[] values)
    {
        // The list of unheard numbers holds just the request's own, which tells the server that
        // earlier answers have arrived.
        var body = new JsonObject { [NetManager.NumberKey] = number, [NetManager.UnheardKey] = new JsonArray(number) };
        foreach (var (key, value) in values)
            body[key] = value;
        return body;
    }
}
