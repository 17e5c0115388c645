/*
 * Sends records of the measuring games to the server and checks what is kept and paid. One test
 * takes a record through a lost connection, the reward window and a second claim; the other sends
 * three scores in a row and reads the kept record from each answer. Both need a signed-in player,
 * and the reward window also needs the games opened by a cleared stage.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The games beside the road that only measure: the scarecrow, the race and holding out.</summary>
public sealed class DamageMeterTests : OwnedTest
{
    [Fact]
    public void All_steps_that_a_record_reached_are_paid_at_once_and_once()
    {
        const int Scarecrow = (int)DAMAGE_METER_TYPE.SANDBAG, FirstOfSecondDistrict = 10011, DiamondsOfTwoSteps = 30;
        SignInStrong();
        Server.Act(() => StageRules.Clear(Server.FindPlayer(User.Pid)!, 2, FirstOfSecondDistrict));   // the games are open
        SignIn();
        EnterMainScene();
        NetManager.Instance.Disconnect();   // at the result window, of all moments
        // Sent while the connection is down: the record has to wait for the next sign-in. Its
        // score is the target of step 2, so steps 1 and 2 are both reached and paid together.
        Online.SendUpdateDamageMeter(Scarecrow, TableManager.Instance.DamageMeterRewardTableData.FindData(Scarecrow, 2)!.target_value);
        SignIn();
        FramesUntil(static () => User.GetAchieveStep(DAMAGE_METER_TYPE.SANDBAG) == 2);
        var window = Open<UiMinigamePopupWindow>();
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_MINIGAME_RECEIVE_REWARD));

        var diamonds = User.PlayerData!.diamond;
        window.OnClickReceiveAll();
        FramesUntil(static () => User.GetRewardStep(DAMAGE_METER_TYPE.SANDBAG) == 2);
        Assert.Equal(diamonds + DiamondsOfTwoSteps, User.PlayerData.diamond);
        Assert.Equal(RESULT_CODE.ERR_NOT_EXIST, Code<NetReceiveAllDamageMeterReward>(static (ask, callback) => ask.Send(Scarecrow, callback)));
        AssertKept();
    }

    [Theory]
    [InlineData(DAMAGE_METER_TYPE.SANDBAG, 500, 900, 700)]
    [InlineData(DAMAGE_METER_TYPE.RACE, 50_000, 40_000, 45_000)]     // less is better
    [InlineData(DAMAGE_METER_TYPE.SURVIVAL, 5000, 9000, 7000)]
    public void A_worse_try_leaves_the_record(DAMAGE_METER_TYPE type, long first, long best, long last)
    {
        SignIn();
        // Try runs in the order of the scores, and each answer holds the record, not the try. In
        // the race 50000 falls to 40000, and 45000 then leaves 40000.
        Assert.Equal([first, best, best], ((long[])[first, best, last]).Select(Try));

        long Try(long score) => long.Parse(Assert.Single(
            Ask<NetUpdateDamageMeter>((ask, callback) => ask.Send((int)type, score, callback)).updatedPlayerProperties).second);
    }
}
