/*
 * Runs the chat commands one after another against a server that obeys them, and once against one
 * that does not. Each obeyed command makes the client load its account anew, and the test waits
 * for that before it sends the next. The sums are checked at the end, against the values noted
 * before the first command.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>What developers type into the chat.</summary>
public sealed class DeveloperTests : OwnedTest
{
    private const int SecondChapter = 10011, FarDistrict = 5005, Mileage = 700001;

    [Fact]
    public void Commands_are_obeyed_and_the_account_comes_anew()
    {
        // Set before the restart, so that the server that comes up already obeys commands.
        IsForDevelopers = true;
        Restart();
        SignIn();
        var gold = User.PlayerData!.gold;
        var diamonds = User.PlayerData.diamond;
        var heroes = User.StatData.HeroDatas.Count;
        var loads = 0;
        OnlineManager.Instance.AccountLoaded += () => loads++;
        foreach (var command in (string[])
            [
                "/addgold 10000000", "/adddiamond 100000", "/addstatpoint 1", "/addtrainingpoint 1", "/addequipmentpoint 1", "/addheroexp 1",
                "/addorbpoint 1", $"/addtoken {Mileage} 1000000", "/addallhero 100", "/addallequipment 100", "/addallrelic 100", "/addallitem 100",
                "/addalltoken 100", "/addallpet 100", "/stagegroupclear 1", "/resetdailyquest", "/resetweeklyquest", "/resetdailyshop",
            ])
        {
            // Noted before sending, so that even a quick answer is counted as the one to this
            // command.
            var before = loads;
            UiCheatCommand.SendCheat(command);
            FramesUntil(() => loads > before);   // the server hangs up on who leaves a megabyte of answers waiting
        }
        // Waited for by its effects, a second level and more heroes than at the start, not by the
        // count of loads.
        UiCheatCommand.SendAddExp();
        FramesUntil(() => User.Level == 2 && User.StatData.HeroDatas.Count > heroes);
        Assert.Equal(long.Parse(gold) + 10_000_000, long.Parse(User.PlayerData.gold));
        Assert.Equal(diamonds + 100_000, User.PlayerData.diamond);
        Assert.Equal(1_000_000 + 100, User.GetRewardAmount(REWARD_TYPE.TOKEN, Mileage));   // and those of /addalltoken
        // The command /stagegroupclear 1 clears the first chapter, which leaves the first stage of
        // the second as the best one.
        Assert.Equal(SecondChapter, User.GetBestMainStageIndex());
        AssertKept();
        Assert.NotEqual(0, User.ReviewMode);
        FramesUntil(static () => User.PurchaseChanceDatas.Exists(static chance => chance.attr_idx == FarDistrict));
    }

    [Fact]
    public void Elsewhere_they_are_only_words()
    {
        const string Command = "/addgold 1";
        using var ann = new Visitor(Port, "Ann");
        ann.Ask("enterChatChannel", new JsonObject { ["channelName"] = "KR", ["channelIndex"] = 1 });
        ann.Tell("chat", new JsonObject { ["channelName"] = "KR", ["channelIndex"] = 1, ["message"] = Command });
        string? heard;
        // Hearing the very text come back shows that it was passed on as chat and not carried out.
        do
            heard = (string?)ann.Hear("chat")["chatInfo"]!["message"];   // others talk there, too
        while (heard != Command);
    }
}
