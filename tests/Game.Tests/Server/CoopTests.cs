/*
 * Tests of the expedition: entering and clearing it, its ranks, its weekly prizes and the window
 * that shows them. A clear counts only against an entry made before it, and Damage is sent as
 * text. Time is moved with ServerTime.Ahead, and the weekly mails are found by asking for the
 * mailbox.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The expedition: many fight the same boss, and a week's damage counts on two boards.</summary>
public sealed class CoopTests : OwnedTest
{
    private const int Expedition = 1;
    private const string Damage = "2900000000";

    [Fact]
    public void A_battle_counts_once_although_the_server_was_killed_in_it()
    {
        SignInStrong();
        Assert.Equal(RESULT_CODE.OK, Enter());
        KillServer();
        Server.Dispose();
        // The store is opened only while no server runs, and the using closes it again before the
        // next one starts on the same file.
        using (var accounts = AccountStore.Open(Path.Combine(AccountsFolder, "accounts.db")))
            accounts.Run("DROP INDEX best_scores");   // so they are built anew
        Server = StartServer();
        SignIn();
        // The entry made before the kill was already saved, so this clear is accepted. It uses the
        // entry up, which is why the same call is refused right after.
        Assert.Equal(RESULT_CODE.OK, (RESULT_CODE)Clear().resultCode);
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION, (RESULT_CODE)Clear().resultCode);
    }

    [Fact]
    public void Players_meet_by_their_own_clocks_and_a_week_is_paid_once_on_both_boards()
    {
        SignInStrong();
        // Sets the server's local time of day to 3:40 whatever it was: at 10:00 the clock goes
        // back 6:20, at 1:00 it goes on 2:40.
        ServerTime.Ahead += new TimeSpan(3, 40, 0) - ServerTime.GetLocalNow().TimeOfDay;     // where the player is, it is 9:10
        Assert.Equal(RESULT_CODE.OK, Enter());
        var clear = Clear();
        Assert.Equal((1, Damage), (clear.updatedRank, clear.updatedScore));
        Assert.Equal(1, MyRank());
        var ranks = Ask<NetGetCoopRankList>(static (ask, callback) => ask.Send(Expedition, 1, 8, callback)).rankList;
        Assert.Equal(8, ranks.Count);
        // The upper bound lies one below Damage, so the player keeps first place even against the
        // best of the others.
        Assert.InRange(long.Parse(ranks[1].rank_score), 2_900_000, 2_899_999_999);           // the others have fought as well

        Assert.Equal(0, CountMails());
        ServerTime.Ahead += TimeSpan.FromDays(7);
        // One mail for each of the two boards. The second count asks again, since looking into the
        // mailbox must not pay the week twice.
        Assert.Equal(2, CountMails());
        Assert.Equal(2, CountMails());
        // A new week starts without a score, and rank 0 means no place.
        Assert.Equal(0, MyRank());

        int CountMails() => Ask<NetListMail>(static (ask, callback) => ask.Send(callback)).mails
            .Count(static mail => (MAIL_TYPE)mail.mail_type is MAIL_TYPE.COOP_RANK_REWARD or MAIL_TYPE.COOP_SERVER_RANK_REWARD);

        int MyRank() => Ask<NetGetMyCoopRank>(static (ask, callback) => ask.Send(Expedition, callback)).rankInfo.rank;
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(3, 2)]
    [InlineData(5, 3)]
    [InlineData(10, 3)]
    [InlineData(11, 4)]
    public void The_reward_of_the_players_own_place_is_marked(int rank, int row)
    {
        // The rank is put straight into the client's data, so no battle is needed. Rank 0 marks no
        // row, 3 has row 2, 5 and 10 share row 3, and 11 is the first to fall into row 4.
        SignIn();
        EnterMainScene();
        User.ApplyCoopRankInfoData(new NetCoopRankInfo { rank = rank });
        var marks = Open<UiCoopRankRewardPopupWindow>().Owner.GetAllBelow<UiCoopRankRewardSlot>()
            .Select(static slot => slot.Owner.Children[0].ActiveSelf).ToList();   // the frame round it
        // First and last index agree only if a single row is marked, or none, when both give -1.
        Assert.Equal(row, marks.IndexOf(true));
        Assert.Equal(row, marks.LastIndexOf(true));
    }

    private RESULT_CODE Enter() => Code<NetEnterCoopDungeon>(static (ask, callback) => ask.Send(Expedition, callback));

    private NetClearCoopDungeon Clear() => Ask<NetClearCoopDungeon>(static (ask, callback) => ask.Send(Expedition, Damage, callback));
}
