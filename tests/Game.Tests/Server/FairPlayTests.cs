/*
 * Sends a running server requests that claim too much, guess at secrets or are malformed, and
 * checks the answers and what the accounts hold afterwards. The constructor publishes small tables
 * first, and the amounts expected in the tests follow from their rows. Visitor clients talk to the
 * server, while Load and Change reach the account on the server's side. Time passes by moving
 * ServerTime.Ahead, so hours and days need no waiting.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Clients that want more than their due, or trouble the others.</summary>
public sealed class FairPlayTests : NetTest
{
    private const int Stage = 10001;

    /// <summary>Text of which it takes seconds to find the usual form.</summary>
    private static readonly string manyAccents = string.Concat(Enumerable.Repeat("\u0301\u0316", 30_000));

    /// <summary>
    /// xUnit makes a new instance for each test, so these rows are published afresh before it
    /// starts. A changed number here changes the sums expected below.
    /// </summary>
    public FairPlayTests() => PublishTables(
        ("Stage", Rows(
            "idx|stage_type|stage_group_idx|kill_reward|first_clear_reward|repeat_clear_reward", $"{Stage}|MAIN|1|[GOLD,1]|[DIAMOND,30]|[DIAMOND,1]")),
        ("Tutorial", Rows("idx|next_idx|reward_list|tutorial_type|step", "10|20|[DIAMOND,100]|KILL_MONSTER|3000", "20|0|[DIAMOND,100]|PLAYER_LEVEL|9")),
        ("StatGrowth", Rows("group_idx|level|cost_list", "1|1|[STAT_POINT,5]", "1|2|[STAT_POINT,7]")),
        ("TrainingRank", Rows("rank|max_level", "1|10", "2|20")),
        ("TrainingStat", Rows("idx|open_rank|max_enhance_level|enhance_cost", "1|1|20|[TRAINING_POINT,3]")),
        ("StageTicket", Rows("ticket_group_idx|daily_reward|daily_reward_limit", "1|[TOKEN,7,2]|2")),
        ("DailyQuest", Rows("idx|repeat_quest_type|clear_count|reward_list", "1|LOGIN_DAILY|1|[DIAMOND,5]")),
        ("FreeReward", Rows("idx|time_stamp_event_type|reward_list", "FREE_GOLD|FREE_GOLD_REWARD|[DIAMOND,50]")),
        ("TimeStamp", Rows("idx|time_type|reset_type|max_count", "FREE_GOLD_REWARD|DAY|CHANGE|1")));

    /// <summary>
    /// Fifty rounds claim up to 50,000 kills, a cleared stage and a finished tutorial while the
    /// clock is left alone. After an hour has passed, the same kinds of claim are believed.
    /// </summary>
    [Fact]
    public void Without_a_battle_time_sets_the_limit()
    {
        using var ann = new Visitor(Port, "Ann");
        ann.Ask("enterStage", new JsonObject { ["stageIdx"] = Stage });
        for (var i = 1; i <= 50; i++)
        {
            ann.Ask("receiveStageReward", new JsonObject { ["accumKillCount"] = 1000 * i });
            ann.Ask("receiveStageRewardByIdx", new JsonObject { ["stageIdx"] = Stage });
            ann.Ask("setTutorialStep", new JsonObject { ["tutorialIdx"] = 10, ["step"] = 3000 });
            ann.Ask("rewardTutorial", new JsonObject { ["tutorialIdx"] = 10 });
        }
        var player = Load(ann.Pid).player;
        // A kill brings one gold, so this is the number of kills believed: at most 300 of the
        // 50,000 claimed in the last round.
        Assert.InRange(int.Parse(player.gold), 100, 300);
        Assert.Equal(0, player.diamond);

        // An hour of battles without a connection counts, and a boss that took its time.
        ServerTime.Ahead = TimeSpan.FromHours(1);
        ann.Ask("receiveStageReward", new JsonObject { ["accumKillCount"] = 3600 });
        ann.Ask("receiveStageRewardByIdx", new JsonObject { ["stageIdx"] = Stage });
        ann.Ask("rewardTutorial", new JsonObject { ["tutorialIdx"] = 10 });
        player = Load(ann.Pid).player;
        // The gold of both phases together is 3,600, so the first part is not paid twice. The
        // diamonds are 30 for the first clear and 100 for the tutorial; the refused attempts have
        // not used up the first clear.
        Assert.Equal(("3600", 130), (player.gold, (int)player.diamond));
    }

    [Fact]
    public void Whoever_lies_a_thousand_times_is_written_down_once_an_hour()
    {
        var lies = new List<LogEntry>();
        Log.Received += lies.Add;
        using var ann = new Visitor(Port, "Ann");
        for (var hour = 1; hour <= 2; hour++)
        {
            // Taking i off gives five different values, so the limit cannot rest on a repeated
            // number. The list is not emptied between the hours, hence the expected count is 1 and
            // then 2.
            for (var i = 0; i < 5; i++)
                ann.Ask("updateDamageMeter", new JsonObject { ["damageMeterIdx"] = (int)DAMAGE_METER_TYPE.SANDBAG, ["damageValue"] = long.MaxValue - i });
            Log.Deliver();
            Assert.Equal(hour, lies.Count(static entry => entry.Message.StartsWith("Ann", StringComparison.Ordinal)));
            ServerTime.Ahead += TimeSpan.FromHours(1);
        }
        // Without this the list would go on collecting entries in later tests.
        Log.Received -= lies.Add;
    }

    [Fact]
    public async Task Nobody_keeps_the_others_waiting()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        var name = new JsonObject { ["platformType"] = 1, ["platformUserId"] = "ann@home", ["platformToken"] = Crypt.EncryptAES("long enough") };
        // A clone goes out each time, because name is changed and sent again and a JsonNode can
        // have only one parent.
        Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("bindLoginPlatform", name.DeepClone().AsObject())));
        name["platformToken"] = Crypt.EncryptAES("a guess");
        var answers = 0;
        var guesses = Task.Run(() => Enumerable.Range(0, 6).Select(_ =>
        {
            // Ann's loop raises answers on another thread, hence the volatile reads. The
            // difference before and after a guess is the number of answers she got in the
            // meantime.
            var before = Volatile.Read(ref answers);
            return (Result: Code(bob.Ask("loadLoginPlatformBind", name.DeepClone().AsObject())), Meanwhile: Volatile.Read(ref answers) - before);
        }).ToList());
        for (; !guesses.IsCompleted; answers++)
            ann.Ask("getQuestList", []);
        Assert.Equal(
            [.. Enumerable.Repeat(RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN, 5), RESULT_CODE.ERR_LOGIN_BLOCKED_BY_SERVER],
            (await guesses).Select(static guess => guess.Result));
        // If she had to wait for each guess she would hear one answer meanwhile, or two.
        Assert.Contains(await guesses, static guess => guess.Meanwhile > 2);
        name["platformToken"] = Crypt.EncryptAES("long enough");
        // Even the right token is refused while the block lasts, so the answer does not tell a
        // guesser that he has hit it.
        Assert.Equal(RESULT_CODE.ERR_LOGIN_BLOCKED_BY_SERVER, Code(bob.Ask("loadLoginPlatformBind", name.DeepClone().AsObject())));
        ServerTime.Ahead = TimeSpan.FromSeconds(10);
        Assert.Equal(RESULT_CODE.OK, Code(bob.Ask("loadLoginPlatformBind", name.DeepClone().AsObject())));

        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER,
            Code(bob.Ask("submitArenaBattleResult", new JsonObject { ["targetPid"] = 1_000_000_000_000, ["myBattlePoint"] = new string('9', 101) })));
    }

    /// <summary>
    /// Of 51 visitors the numbers 0 to 49 share a town, so the first and the fiftieth hear of each
    /// other. Number 50 is put elsewhere and meets only pids from 1,000,000,000,000 on, those of
    /// made-up players.
    /// </summary>
    [Fact]
    public void A_crowded_town_has_a_second_one()
    {
        var people = Enumerable.Range(0, 51).Select(number => new Visitor(Port, $"N{number}")).ToList();
        people.ForEach(static guest => guest.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1 }));
        people[49].Hear("worldPlayerEnter", people[0].Pid);
        people[0].Hear("worldPlayerEnter", people[49].Pid);
        // The last one meets only those who always stroll about.
        for (var i = 0; i < 8; i++)
            Assert.True((long)people[50].Hear("worldPlayerEnter")["playerData"]!["pid"]! >= 1_000_000_000_000);
        people[1].Tell("movePlayer", new JsonObject { ["position_x"] = 30 });
        people[0].Hear("worldPlayerMove", people[1].Pid);
        people.ForEach(static guest => guest.Dispose());
    }

    [Fact]
    public void Whoever_signs_in_twice_leaves_no_ghost()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        foreach (var guest in (Visitor[])[ann, bob])
            guest.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1 });
        ann.Hear("worldPlayerEnter", bob.Pid);
        // Signs in again on the connection that already stands in the town. The pid Ann knows must
        // then be reported as gone.
        bob.Ask("enter", new JsonObject { ["token"] = OnlineManager.CreateLoginToken(5, "", 0, 9) });
        ann.Hear("worldPlayerLeave", bob.Pid);
        // Refused are markup, a line break, an empty name, two pairs of fillers that show as
        // blanks, a sign that turns the direction of writing, and 60,000 combining accents.
        foreach (var name in (string[])["<size=900>I", "two\nlines", "", "\u3164\u3164", "\uFFA0\uFFA0", "A\u202En", manyAccents])
            Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code(bob.Ask("createPlayer", new JsonObject { ["name"] = name, ["job"] = 3 })));
        // Ann has this name already, and case makes no difference.
        Assert.Equal(RESULT_CODE.ERR_ALREADY_EXIST, Code(bob.Ask("createPlayer", new JsonObject { ["name"] = "ann", ["job"] = 3 })));
        bob.Ask("enter", new JsonObject { ["token"] = OnlineManager.CreateLoginToken(5, "", 0, 9) });
        Assert.Equal(RESULT_CODE.ERR_FULL, Code(bob.Ask("enter", new JsonObject { ["token"] = OnlineManager.CreateLoginToken(5, "", 0, 9) })));
    }

    /// <summary>
    /// Gift, quest and tokens are taken under a date 700 days ahead. After the clock goes back, the
    /// noted day lies in the future, and it must still count as another day, or the player would
    /// wait almost two years.
    /// </summary>
    [Fact]
    public void Days_go_on_after_a_clock_that_was_ahead()
    {
        ServerTime.Ahead = TimeSpan.FromDays(700);
        using var ann = new Visitor(Port, "Ann");
        var gift = new JsonObject { ["freeRewardIdx"] = (int)FREE_REWARD_TYPE.FREE_GOLD };
        Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("receiveFreeReward", gift.DeepClone().AsObject())));
        Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("rewardDailyQuest", new JsonObject { ["questSlotIdx"] = 1 })));
        // Takes out two of token 7, which the StageTicket row gives out by twos up to two. The two
        // found below must therefore have come after the clock went back.
        Change(ann.Pid, player => new Ledger(player).TryPay(new Cost(REWARD_TYPE.TOKEN, 7, amount: 2)));
        ServerTime.Ahead = default;
        Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("receiveFreeReward", gift.DeepClone().AsObject())));
        Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("rewardDailyQuest", new JsonObject { ["questSlotIdx"] = 1 })));
        Assert.Equal(2, Load(ann.Pid).tokenList.Single(static token => token.attr_idx == 7).amount);
        Assert.NotEqual(RESULT_CODE.OK, Code(ann.Ask("receiveFreeReward", gift.DeepClone().AsObject())));
    }

    /// <summary>
    /// After three hours, 180 minutes are claimed three times with a faulty request behind each
    /// claim. If that request undid the use of the time, the count would reach 540 instead of 180.
    /// </summary>
    [Fact]
    public void A_malformed_request_gives_no_time_back()
    {
        using var ann = new Visitor(Port, "Ann");
        ServerTime.Ahead = TimeSpan.FromHours(3);
        for (var i = 0; i < 3; i++)
        {
            ann.Ask("updatePlayTime", new JsonObject { ["addMinutes"] = 180 });
            Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code(ann.Ask("enterStage", new JsonObject { ["stageIdx"] = "here" })));
        }
        Assert.Equal(180, Load(ann.Pid).playHistoryList.Single(static history => history.type == (int)PLAY_HISTORY_TYPE.PLAY_TIME).count);
    }

    /// <summary>
    /// Levels 1 and 2 cost 5 and 7 points in the table, so forgetting them returns 12. Of 1,001
    /// diamonds 1 is left, so the reset costs 1,000.
    /// </summary>
    [Fact]
    public void Growth_is_forgotten_for_diamonds_only()
    {
        using var ann = new Visitor(Port, "Ann");
        Change(ann.Pid, player => new Ledger(player).SetMastery(MASTERY_TYPE.GROWTH, 1, 2));
        Assert.Equal(RESULT_CODE.ERR_NO_DIAMOND, Code(ann.Ask("statGrowthReset", [])));
        Change(ann.Pid, player => new Ledger(player).Add([new Reward(REWARD_TYPE.DIAMOND, 0, 1001)]));
        Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("statGrowthReset", [])));
        var player = Load(ann.Pid).player;
        Assert.Equal((1, 12), (player.diamond, player.stat_point));
    }

    /// <summary>
    /// Rank 1 ends at level 10, so level 17 of rank 2 falls back to 10 and seven levels at 3 points
    /// return 21. The second reset also answers OK but adds nothing.
    /// </summary>
    [Fact]
    public void Training_is_taken_back_to_where_its_rank_began_and_returns_what_it_has_cost()
    {
        using var ann = new Visitor(Port, "Ann");
        Change(ann.Pid, player =>
        {
            player.Player.training_rank = 2;
            player.Player.training_point = 0;
            new Ledger(player).SetMastery(MASTERY_TYPE.TRAINING, 1, 17);
        });
        foreach (var _ in (int[])[1, 2])   // the second time there is nothing left
            Assert.Equal(RESULT_CODE.OK, Code(ann.Ask("resetTrainingStat", [])));
        var account = Load(ann.Pid);
        Assert.Equal((10, 7 * 3), (Assert.Single(account.masteryList).level, account.player.training_point));
    }

    private NetGetFullPlayerData Load(long pid) => Server.Act(() => Server.FindPlayer(pid)!.Data);
}
