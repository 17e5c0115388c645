/*
 * Checks how the server sets the step of a tutorial mission from what the account has already
 * done, and which mission comes next. The tests publish small tables of their own, write the
 * player's history on the server with Change, and then trigger the count either by rewarding the
 * mission before or by loading the player. Whether Change comes before or after that reward
 * decides which of the two paths is tested. The later tests cover the endless rounds, where
 * tutorial_repeat and tutorial_idx together name the mission. The last one does so through the
 * client rather than a bare Visitor.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Missions ask for what the player may have found out a minute before.</summary>
public sealed class TutorialTests : NetTest
{
    /// <summary>
    /// Both are below the 10 and 5 that the first rows ask for, so there the count itself becomes
    /// the step. The third row asks for 3, and the four calls are capped at it.
    /// </summary>
    private const int HeroCalls = 4, PetCalls = 2;

    private static UserManager User => UserManager.Instance;

    [Theory]
    [InlineData(TUTORIAL_TYPE.GACHA, 1, 10, HeroCalls)]
    [InlineData(TUTORIAL_TYPE.GACHA, 2, 5, PetCalls)]
    [InlineData(TUTORIAL_TYPE.GACHA, 1, 3, 3)]
    [InlineData(TUTORIAL_TYPE.EQUIP_HERO, 0, 1, 1)]
    [InlineData(TUTORIAL_TYPE.ENHANCE_GROWTH_STAT, 0, 1, 1)]
    [InlineData(TUTORIAL_TYPE.ENHANCE_RELIC, 0, 1, 0)]
    public void What_was_done_before_a_mission_counts(TUTORIAL_TYPE type, int target, int step, int done)
    {
        // Mission 10 is only a way in: its reward leads to 20, the mission under test. For GACHA,
        // target 1 counts the hero calls and target 2 those for pets.
        PublishTables(("Tutorial", Rows("idx|next_idx|tutorial_type|target_idx|step", "10|20|PLAYER_LEVEL|0|1", $"20|0|{type}|{target}|{step}")));
        using var ann = new Visitor(Port, "Ann");
        Change(ann.Pid, player =>
        {
            player.Data.gachaHistoryList.Add(new() { attr_idx = (int)GACHA_GROUP_TYPE.HERO, total_count = HeroCalls });
            player.Data.gachaHistoryList.Add(new() { attr_idx = (int)GACHA_GROUP_TYPE.PET, total_count = PetCalls });
            player.Data.heroDeckList.Add(new() { hero_idx_0 = 1, hero_idx_3 = 2 });
            // This growth level and the deck above it satisfy the two rows that expect 1. No relic
            // is given, so ENHANCE_RELIC stays at 0.
            player.Data.masteryList.Add(new() { type = (int)MASTERY_TYPE.GROWTH, attr_idx = 1, level = 1 });
            player.Change(nameof(player.Data.gachaHistoryList), nameof(player.Data.heroDeckList), nameof(player.Data.masteryList));
        });
        // A mission has to have its step before it can be rewarded. The reward makes 20 the
        // current mission, and its step is counted at that moment.
        ann.Ask("setTutorialStep", new() { ["tutorialIdx"] = 10, ["step"] = 1 });
        ann.Ask("rewardTutorial", new() { ["tutorialIdx"] = 10 });
        Server.Act(() =>
        {
            var data = Server.FindPlayer(ann.Pid)!.Data;
            Assert.Equal((20, done), (data.tutorial_idx, data.tutorial_step));
        });
    }

    /// <summary>The client told of none of them before it went, or of the first ones.</summary>
    [Theory]
    [InlineData(TUTORIAL_TYPE.KILL_MONSTER, 300, 0, 300)]
    [InlineData(TUTORIAL_TYPE.KILL_MONSTER, 300, 120, 300)]
    [InlineData(TUTORIAL_TYPE.KILL_MONSTER, 700, 0, 500)]
    [InlineData(TUTORIAL_TYPE.TRY_TRAINING, 25, 1, 25)]
    public void A_mission_goes_on_where_it_was_left(TUTORIAL_TYPE type, int done, int told, int step)
    {
        // Mission 20 asks for 500, so 700 kills end at 500, while 300 stay 300 whether the client
        // had told of 0 or of 120.
        PublishTables(("Tutorial", Rows("idx|next_idx|tutorial_type|target_idx|step", "10|20|PLAYER_LEVEL|0|1", $"20|0|{type}|0|500")));
        using var ann = new Visitor(Port, "Ann");
        ann.Ask("setTutorialStep", new() { ["tutorialIdx"] = 10, ["step"] = 1 });
        ann.Ask("rewardTutorial", new() { ["tutorialIdx"] = 10 });
        ann.Ask("setTutorialStep", new() { ["tutorialIdx"] = 20, ["step"] = told });
        // The history is written after mission 20 has begun, so the reward cannot have counted it;
        // the loadPlayer below must. Both kinds get the same number, and the mission's type
        // decides which is read.
        Change(ann.Pid, player =>
        {
            var data = player.Data;
            data.playHistoryList.Add(new() { type = (int)PLAY_HISTORY_TYPE.KILL_MONSTER, count = done });
            data.masteryList.Add(new() { type = (int)MASTERY_TYPE.TRAINING, attr_idx = 1, level = done });
            player.Change(nameof(data.playHistoryList), nameof(data.masteryList));
        });
        ann.Ask("loadPlayer", new() { ["pid"] = ann.Pid });
        Server.Act(() => Assert.Equal(step, Server.FindPlayer(ann.Pid)!.Data.tutorial_step));
    }

    /// <summary>Some come to it with heroes who cannot rise any more, others raise them to their last level while it runs.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Levels_that_no_hero_has_left_are_not_asked_for(bool isBefore)
    {
        // The rank table has a single rank that ends at 60, so a hero at level 60 has nowhere left
        // to rise. Twenty levels are asked for, and the step must jump to 20 though none was
        // gained during the mission.
        const int Last = 60, Wanted = 20;
        PublishTables(
            ("Tutorial", Rows("idx|next_idx|tutorial_type|target_idx|step",
                "10|20|PLAYER_LEVEL|0|1", $"20|30|LEVELUP_HERO|0|{Wanted}", "30|0|PLAYER_LEVEL|0|1")),
            ("HeroRank", Rows("rank|max_level", $"1|{Last}")));
        using var ann = new Visitor(Port, "Ann");
        // Raised here, the heroes are found at their limit when mission 20 begins. In the other
        // case the step starts at 0 and is filled when the player is loaded.
        if (isBefore)
            RaiseHeroes();
        ann.Ask("setTutorialStep", new() { ["tutorialIdx"] = 10, ["step"] = 1 });
        ann.Ask("rewardTutorial", new() { ["tutorialIdx"] = 10 });
        if (!isBefore)
        {
            Assert.Equal((20, 0), Mission());
            RaiseHeroes();
            ann.Ask("loadPlayer", new() { ["pid"] = ann.Pid });
        }
        Assert.Equal((20, Wanted), Mission());
        // The granted step has to be worth a reward like an earned one, which shows in mission 30
        // following.
        ann.Ask("rewardTutorial", new() { ["tutorialIdx"] = 20 });
        Assert.Equal(30, Mission().Idx);

        void RaiseHeroes() => Change(ann.Pid, static player =>
        {
            player.Data.heroList.ForEach(static hero => hero.level = Last);
            player.Change(nameof(player.Data.heroList));
        });

        (int Idx, int Step) Mission() => Server.Act(() => (Server.FindPlayer(ann.Pid)!.Data.tutorial_idx, Server.FindPlayer(ann.Pid)!.Data.tutorial_step));
    }

    /// <summary>An older version of the game had a mission between these two and led there. A newer one has some behind them, which wait for it.</summary>
    [Theory]
    [InlineData(15, 20, 2)]
    [InlineData(30, 30, 0)]
    public void Who_comes_with_a_mission_that_is_none_here_gets_the_next_one(int left, int now, int step)
    {
        // 15 has no row, and the next one above it is 20, whose two calls are covered by the four
        // made. 30 lies behind the last row, so it is kept with step 0 instead of being sent back.
        PublishTables(("Tutorial", Rows("idx|next_idx|tutorial_type|target_idx|step|reward_list", "10|20|PLAYER_LEVEL|0|1|", "20|0|GACHA|1|2|[GOLD,5]")));
        using var ann = new Visitor(Port, "Ann");
        Change(ann.Pid, player =>
        {
            player.Data.gachaHistoryList.Add(new() { attr_idx = (int)GACHA_GROUP_TYPE.HERO, total_count = HeroCalls });
            player.Data.tutorial_idx = left;
            player.Data.tutorial_step = 0;
            player.Change(nameof(player.Data.gachaHistoryList), nameof(player.Data.tutorial_idx), nameof(player.Data.tutorial_step));
        });
        ann.Ask("loadPlayer", new() { ["pid"] = ann.Pid });
        Server.Act(() =>
        {
            var data = Server.FindPlayer(ann.Pid)!.Data;
            Assert.Equal((now, step), (data.tutorial_idx, data.tutorial_step));
        });
    }

    /// <summary>Each round asks for the next spring that sleeps; no row has the number behind the last one.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(10002, 3)]
    [InlineData(10003, 4)]
    public void Rounds_of_missions_follow_the_road(int cleared, int round)
    {
        // The repeat table ties each round to a stage. With nothing cleared, the end of the
        // ordinary missions leads to round 1. With 10002 cleared, round 2 would ask for a stage
        // already won, so round 1 is followed by 3. With 10003 cleared it is 4, which has no row.
        PublishTables(
            ("Tutorial", Rows("idx|next_idx|tutorial_type|target_idx|step", "10|0|PLAYER_LEVEL|0|1")),
            ("TutorialInfinity", Rows("idx|next_idx|tutorial_type|target_idx|step|is_stage", "10|20|CLEAR_STAGE|0|1|1", "20|0|PLAYER_LEVEL|0|1|0")),
            ("TutorialInfinityRepeat", Rows("repeat|stage_idx", "1|10001", "2|10002", "3|10003")),
            ("Stage", Rows("idx|stage_group_idx|stage_type", "10001|1|MAIN", "10002|1|MAIN", "10003|1|MAIN")));
        using var ann = new Visitor(Port, "Ann");
        Change(ann.Pid, player =>
        {
            if (cleared > 0)
                player.Data.stageClearList.Add(new() { pid = ann.Pid, stage_group_idx = 1, stage_idx = cleared });
            (player.Data.tutorial_idx, player.Data.tutorial_repeat, player.Data.tutorial_step) = cleared > 0 ? (20, 1, 1) : (10, 0, 1);
            player.ChangeAll();
        });
        // The starting point differs: a repeat of 0 means the ordinary missions, which have their
        // own reward request, while from 1 on the request for rounds is used.
        if (cleared > 0)
            ann.Ask("rewardTutorialInfinity", new() { ["tutorialInfinityIdx"] = 20, ["repeat"] = 1 });
        else
            ann.Ask("rewardTutorial", new() { ["tutorialIdx"] = 10 });
        Server.Act(() =>
        {
            var data = Server.FindPlayer(ann.Pid)!.Data;
            // Both tables have a mission 10, so the index alone would not tell a round from the
            // ordinary mission; the repeat has to be compared with it.
            Assert.Equal((10, round), (data.tutorial_idx, data.tutorial_repeat));
        });
    }

    /// <summary>Some play over midnight, others come back in the morning.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_woken_all_springs_has_a_round_a_day(bool isHere)
    {
        // There is one stage and one round for it, and the account below has cleared that stage,
        // so no further round can come from the road.
        PublishTables(
            ("TutorialInfinity", Rows("idx|next_idx|tutorial_type|target_idx|step|is_stage", "10|0|PLAYER_LEVEL|0|1|0")),
            ("TutorialInfinityRepeat", Rows("repeat|stage_idx", "1|10001")),
            ("Stage", Rows("idx|stage_group_idx|stage_type", "10001|1|MAIN")));
        SignIn();
        Change(player =>
        {
            player.Data.stageClearList.Add(new() { pid = User.Pid, stage_group_idx = 1, stage_idx = 10001 });
            player.Data.tutorial_idx = 10;
            player.Data.tutorial_repeat = 1;
            player.Data.tutorial_step = 1;
            player.ChangeAll();
        });
        SignIn();
        for (var day = 1; day < 3; day++)
        {
            Assert.True(HasMission());
            OnlineManager.Instance.SendSetTutorialInfinityStep(10, 1, 1);
            OnlineManager.Instance.SendRewardTutorialInfinity(10, 1);
            FramesUntil(() => !HasMission());
            // Signing in again on the same day must not bring the finished mission back.
            SignIn();
            Assert.False(HasMission());
            // The value is set, not added: the first pass moves to one day after the start and the
            // second to two.
            ServerTime.Ahead = TimeSpan.FromDays(day);
            // Whoever stays signed in sends no new sign-in, so the new round has to reach him with
            // the answer to an ordinary request.
            if (isHere)
                OnlineManager.Instance.SendCountNewMails();
            else
                SignIn();
            FramesUntil(HasMission);
        }

        static bool HasMission() => TableUtil.GetTutorialData(User.TutorialRepeat, User.TutorialIdx) is not null;
    }
}
