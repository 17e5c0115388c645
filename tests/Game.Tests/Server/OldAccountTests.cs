/*
 * Rebuilds accounts as an older game would have left them and checks what the server makes of them
 * at the next sign-in. ComeFromOlderVersion stops the server, edits the SQLite database and starts
 * a new server on it. SignInAsLeft uses it to write heroes and cleared stages, while other tests
 * first change the living player and then call it. Many tests sign in or take the mails a second
 * time, because an amendment must not be applied twice.
 */
using System.Numerics;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Accounts that lie in the database as older versions of the game left them.</summary>
public sealed class OldAccountTests : OwnedTest
{
    private const int Linnea = GameUtil.MAIN_HERO_IDX, Zari = 20010, Renzo = 20007, Mirta = 20018;
    private const int GoldSeam = 201, FirstFloor = 20201;

    /// <summary>
    /// The heroine ends with her old pieces plus those owed: 0 + 5 in the first case, 1 + 3 in the
    /// second. Zari is expected in both, Renzo only where five are owed.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 5)]   // before the road awakened her
    [InlineData(1, 2, 3)]   // the last two ends did, and one piece was spent
    public void The_road_pays_once_what_it_gives_today(int pieces, int rank, int owed)
    {
        SignInAsLeft(stage: 10053, floor: 1, Hero(Linnea, pieces, rank));
        Assert.Equal(pieces, User.FindHeroBagData(Linnea)!.amount);
        TakeMails();
        Assert.Equal(pieces + owed, User.FindHeroBagData(Linnea)!.amount);
        Assert.Equal((true, owed == 5), (User.FindHeroBagData(Zari) is not null, User.FindHeroBagData(Renzo) is not null));
        // Signs in anew and compares the account, so the payment must have been stored. The mails
        // taken after that must bring nothing more.
        AssertKept();
        TakeMails();
        Assert.Equal(pieces + owed, User.FindHeroBagData(Linnea)!.amount);
    }

    [Theory]
    [InlineData(10053, 50)]
    [InlineData(10053, 2)]
    [InlineData(10011, 8)]
    public void A_floor_that_was_easy_once_is_as_deep_as_the_road_is_long(int stage, int floor)
    {
        SignInAsLeft(stage, floor, Hero(Linnea, 0, 1));
        // Turns the stage number back into a floor: 20250 is floor 50, as 20250 - 20201 + 1.
        var cleared = User.FindStageClearData(GoldSeam)!.stage_idx - FirstFloor + 1;
        var stages = TableManager.Instance.StageTableData;
        var road = stages.FindData(stage + 1)!;
        // What the stage after the furthest one yields in a day: reward for a kill, times kills in
        // a minute, times 60, times 24.
        var day = road.kill_reward[0].GetBigAmount() * road.offline_kill_per_minute * 60 * 24;
        Assert.InRange(Sweep(cleared), 0, day);
        // Guards against lowering too far: either the floor was kept, or the next one would
        // already pay more than a third of that day.
        Assert.True(cleared == floor || Sweep(cleared + 1) > day / 3);

        BigInteger Sweep(int floor) => stages.FindData(FirstFloor + floor - 1)!.repeat_clear_reward[0].GetBigAmount();
    }

    [Fact]
    public void Whoever_was_in_the_Deepwater_when_it_had_one_stage_begins_at_its_first_spring()
    {
        const int FirstBelow = 10101;
        // The record says that 10101 is beaten, yet 10102 must stay closed. The second sign-in
        // must not move the player again.
        SignInAsLeft(FirstBelow, floor: 1, Hero(Linnea, 0, 1));
        Assert.Equal(FirstBelow, User.GetBestMainStageIndex());
        Assert.False(User.GetCanEnterStage(FirstBelow + 1));
        SignIn();
        Assert.Equal(FirstBelow, User.GetBestMainStageIndex());
    }

    /// <summary>
    /// A record of 311 has to come down into the range. One of 40 must stay exactly 40, since both
    /// bounds are the same.
    /// </summary>
    [Theory]
    [InlineData(311, 50, 130)]
    [InlineData(40, 40, 40)]
    public void A_record_against_weak_gates_is_worth_what_the_road_is(int kept, int least, int most)
    {
        const int Defence = 6005000;
        SignInAsLeft(10083, new { stage_group_idx = Defence, stage_idx = kept }, Hero(Linnea, 0, 1));
        Assert.InRange(User.FindStageClearData(Defence)!.stage_idx, least, most);
        SignIn();
        Assert.InRange(User.FindStageClearData(Defence)!.stage_idx, least, most);
    }

    [Fact]
    public void Springs_that_lay_closer_together_are_paid_as_today()
    {
        SignInAsLeft(10163, floor: 1, Hero(Linnea, 0, 1));
        var stages = TableManager.Instance.StageTableData;
        // Only the gold for first clearing 10161, 10162 and 10163 is owed, the stages of the
        // district that was begun. One percent more is tolerated; a second payment would double
        // the sum and fail.
        var owed = Enumerable.Range(10161, 3).SelectMany(idx => stages.FindData(idx)!.first_clear_reward)
            .Where(static reward => reward.RewardType == REWARD_TYPE.GOLD).Aggregate(BigInteger.Zero, static (sum, gold) => sum + gold.GetBigAmount());
        Assert.InRange(User.Gold, owed, owed * 101 / 100);
        SignIn();
        Assert.InRange(User.Gold, owed, owed * 101 / 100);
    }

    [Fact]
    public void The_next_awakening_costs_once_more_what_it_did()
    {
        const int Before = 3;
        SignInAsLeft(10053, floor: 1, Hero(Linnea, 0, 1), Hero(Renzo, 1, 13));
        // Works without knowing today's cost. He had one piece and needed three, so two must still
        // be missing: 2 + 1 = 3.
        Assert.Equal(Before, User.GetHeroAwakeningCost(Renzo) - User.FindHeroBagData(Renzo)!.amount + 1);
    }

    [Fact]
    public void Pieces_come_of_heroes_whom_one_has_though_they_hear_others_later()
    {
        SignInAsLeft(stage: 10011, floor: 1, Hero(Linnea, 0, 1), Hero(Mirta, 0, 1));
        var tables = TableManager.Instance;
        var button = tables.GachaTableData.FindData(tables.GachaGroupTableData.FindData(GACHA_GROUP_TYPE.HERO, 1)!.gacha_2)!;
        var published = tables.GachaRewardTableData.FindGroupData(button.reward_group_idx)!;
        // Makes sure that the table really leaves her out, or the extra row expected below would
        // prove nothing.
        Assert.DoesNotContain(published, static rate => rate.reward.Index == Mirta);
        var rates = SummonRates.Of(User, GACHA_GROUP_TYPE.HERO, button);
        Assert.Equal(published.Count + 1, rates.Count);
        // Her chance is taken from heroes of her own grade, so the sum of each grade stays as
        // published. Her ratio must also be no smaller than the smallest in the list.
        foreach (var grade in published.GroupBy(GradeOf))
            Assert.Equal(grade.Sum(static rate => rate.ratio), rates.Where(rate => GradeOf(rate) == grade.Key).Sum(static rate => rate.ratio));
        Assert.InRange(rates.Find(static rate => rate.reward.Index == Mirta)!.ratio, rates.Min(static rate => rate.ratio), int.MaxValue);

        static int GradeOf(GachaRewardTable.GachaRewardData rate) => rate.reward.ToGrade();
    }

    /// <summary>
    /// The property names become the keys of the stored JSON, so they must match those that the
    /// server reads.
    /// </summary>
    private static object Hero(int idx, int pieces, int rank) =>
        new { serial_code = idx, type = (int)BAG_TYPE.HERO, attr_idx = idx, amount = pieces, level = 1, rank };

    private void TakeMails() => User.Apply(Ask<NetReceiveAllMails>(static (all, callback) => all.Send(callback)));

    /// <summary>One of them stood between two tens.</summary>
    [Theory]
    [InlineData(290, 290)]
    [InlineData(295, 300)]
    [InlineData(300, 310)]
    public void Missions_stay_the_same_under_their_new_numbers(int left, int now)
    {
        SignIn();
        ComeFromOlderVersion(database => database.Run("UPDATE parts SET value = @a WHERE name = 'tutorial_idx'", $"{left}"));
        // 295 becomes 300, which is itself an old number that turns into 310. A renumbering that
        // ran again at the next sign-in would show there.
        Assert.Equal(now, User.TutorialIdx);
        SignIn();
        Assert.Equal(now, User.TutorialIdx);
    }

    /// <summary>It asked for five hours on the road.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(150, 2)]
    [InlineData(900, 5)]
    public void Half_a_quest_is_half_of_the_one_that_took_its_place(int minutes, int crates)
    {
        const int FirstCrates = 3;
        SignIn();
        Change(player =>
        {
            // The history starts at 1000, and so does the quest, so only the minutes beyond it
            // count. 150 minutes are two and a half hours and give 2 crates; 900 would be 15 hours
            // but stop at 5.
            player.SetHistory(PLAY_HISTORY_TYPE.PLAY_TIME, 1000 + minutes);
            QuestRules.SetStart(player.WeeklyQuest, FirstCrates, 1000);
            player.Change(nameof(player.Data.weeklyQuest));
        });
        ComeFromOlderVersion();
        Assert.Equal(crates, Progress());
        SignIn();
        Assert.Equal(crates, Progress());

        static long Progress() => QuestRules.GetProgress(
            User, ((IAccount)User).WeeklyQuest, QuestRules.FindQuest(TableManager.Instance, QUEST_PERIOD.WEEKLY, FirstCrates)!.Value);
    }

    [Fact]
    public void Heroes_who_were_called_without_mileage_bring_it_once()
    {
        const int Called = 1450;
        SignIn();
        Change(player =>
        {
            // The history holds the calls but no mileage is given with it. One token for each of
            // the 1450 calls must come by mail, once.
            player.Data.gachaHistoryList.Add(new() { pid = User.Pid, attr_idx = (int)GACHA_GROUP_TYPE.HERO, total_count = Called });
            player.Change(nameof(player.Data.gachaHistoryList));
        });
        ComeFromOlderVersion();
        TakeMails();
        Assert.Equal(Called, User.GetRewardAmount(REWARD_TYPE.TOKEN, (int)TOKEN_ID.MILEAGE_GACHA));
        AssertKept();
        TakeMails();
        Assert.Equal(Called, User.GetRewardAmount(REWARD_TYPE.TOKEN, (int)TOKEN_ID.MILEAGE_GACHA));
    }

    /// <summary>Each district below the water brought her one piece at its end; the first three bring two, four and six.</summary>
    [Theory]
    [InlineData(10105, 0)]
    [InlineData(10130, 9)]
    public void The_heroine_gets_the_pieces_that_districts_below_the_water_bring_today(int stage, int owed)
    {
        // Goes into a note as the number of amends already made, so that the earlier ones are not
        // made again here.
        const int MadeBefore = 10;
        SignIn();
        Change(player =>
        {
            // For stage 10130 this clears districts 1 to 13, the last at 10130. For 10105 it
            // clears 1 to 11, and Math.Min stops the eleventh at 10105, short of its end, so
            // nothing is owed. In the other case 2 + 4 + 6 pieces less the 3 already given make 9.
            for (var district = 1; district <= (stage - 10001) / 10 + 1; district++)
                StageRules.Clear(player, district, Math.Min(stage, 10000 + 10 * district));
        });
        ComeFromOlderVersion(database => database.Run("INSERT INTO notes VALUES ('amends', @a, @b)", User.Pid, $"{MadeBefore}"));
        var before = User.FindHeroBagData(Linnea)!.amount;
        TakeMails();
        Assert.Equal(before + owed, User.FindHeroBagData(Linnea)!.amount);
        SignIn();
        TakeMails();
        Assert.Equal(before + owed, User.FindHeroBagData(Linnea)!.amount);
    }

    /// <summary>Somebody who has beaten the road up to this stage, and the Gold Seam down to this floor.</summary>
    private void SignInAsLeft(int stage, int floor, params object[] heroes) =>
        SignInAsLeft(stage, new { stage_group_idx = GoldSeam, stage_idx = FirstFloor + floor - 1 }, heroes);

    private void SignInAsLeft(int stage, object beside, params object[] heroes)
    {
        SignIn();
        // Whole districts end at a multiple of ten: stage 10053 gives districts 1 to 5, ending at
        // 10010 to 10050, and the sixth is written below with 10053 itself. Subtracting 10001
        // keeps a stage such as 10050 in the fifth.
        var districts = Enumerable.Range(1, (stage - 10001) / 10)
            .Select(static district => new { stage_group_idx = district, stage_idx = 10000 + district * 10 });
        ComeFromOlderVersion(database =>
        {
            Write("heroList", heroes);
            Write("stageClearList", [.. districts, new { stage_group_idx = (stage - 10001) / 10 + 1, stage_idx = stage }, beside]);

            void Write(string part, object[] rows) => database.Run("UPDATE parts SET value = @a WHERE name = @b", JsonSerializer.Serialize(rows), part);
        });
    }

    /// <summary>Nobody has mended the account yet.</summary>
    private void ComeFromOlderVersion(Action<SqliteConnection>? write = null)
    {
        // The server is closed before the file is opened, and the connection is closed before the
        // new server starts, so the edit has the database to itself.
        Server.Dispose();
        using (var database = AccountStore.Open(Path.Combine(AccountsFolder, "accounts.db")))
        {
            // Runs before the test's own edit, so that a test can put a note back in.
            database.Run("DELETE FROM notes");
            write?.Invoke(database);
        }
        Server = StartServer();
        SignIn();
    }
}
