/*
 * Checks in which order the steps of a pass can be claimed and what buying the second track adds.
 * Become sets level and payment on the server and signs in again, and Claim asks for one step and
 * hands the answer on to the client's manager.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Passes: a ladder of rewards with a second track for who has bought it.</summary>
public sealed class PassTests : NetTest
{
    private const int Growing = 1;

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void Steps_are_claimed_one_by_one_and_the_second_track_once_it_is_open()
    {
        PublishTables();
        SignIn();
        Become(30, isPaid: false);
        // Level 30 reaches three steps, none of them claimed yet. Step 2 is therefore refused
        // before step 1, and the second track before it is paid for.
        Assert.Equal((3, 0), (BattlePassManager.Instance.FindBattlePassInfo(Growing)!.AchieveStep, BattlePassManager.Instance.GetScrollStep(Growing)));
        Assert.Equal(RESULT_CODE.ERR_WRONG_BATTLE_PASS_STEP, Claim(2, isPaid: false));
        Assert.Equal(RESULT_CODE.ERR_NO_BATTLE_PASS_PAID_INFO, Claim(1, isPaid: true));
        // Assert.Equal walks the lazy sequence in order, so the claims are sent one after another.
        // The fourth step lies beyond level 30.
        Assert.Equal([RESULT_CODE.OK, RESULT_CODE.OK, RESULT_CODE.OK, RESULT_CODE.ERR_WRONG_BATTLE_PASS_STEP],
            Enumerable.Range(1, 4).Select(step => Claim(step, isPaid: false)));
        Assert.False(BattlePassManager.Instance.IsRemainAnyReward(Growing));
        Assert.Empty(Ask<NetRewardBattlePassFull>((claim, callback) => claim.Send(Growing, callback)).rewardList);

        // The level stays the same and the first track is already claimed, so the three rewards
        // that follow belong to the second.
        Become(30, isPaid: true);
        Assert.True(BattlePassManager.Instance.IsRemainAnyReward(Growing));
        Assert.Equal(3, Ask<NetRewardBattlePassFull>((claim, callback) => claim.Send(Growing, callback)).rewardList.Count);
        Assert.Empty(Ask<NetRewardBattlePassFull>((claim, callback) => claim.Send(Growing, callback)).rewardList);
    }

    private void Become(int level, bool isPaid)
    {
        Change(player =>
        {
            player.Player.level = level;
            player.Change(nameof(player), nameof(player.Data.battlePassList));
            player.Data.battlePassList.ForEach(pass => pass.paid = isPaid ? 1 : 0);
        });
        Restart();
        SignIn();
    }

    private RESULT_CODE Claim(int step, bool isPaid)
    {
        var claimed = Ask<NetRewardBattlePass>((claim, callback) => claim.Send(isPaid ? 1 : 0, Growing, step, callback));
        OnlineManager.Instance.OnReceiveRewardBattlePass(claimed);
        return (RESULT_CODE)claimed.resultCode;
    }
}
