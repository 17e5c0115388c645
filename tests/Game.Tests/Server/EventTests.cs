namespace Quellmoor.Game.Tests;

/// <summary>Events of several days, and festivals whose quests begin anew each day.</summary>
public sealed class EventTests : NetTest
{
    private const int SevenDays = 100, ThirdDay = 102;

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void Each_day_of_a_new_player_opens_a_sheet()
    {
        PublishTables();
        SignIn();
        Assert.Equal(1, QuestUtil.GetAttendanceGameEventQuestProgress(SevenDays));
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST, (RESULT_CODE)Reward(ThirdDay, 1).resultCode);
        ServerTime.Ahead = TimeSpan.FromDays(2);
        Restart();
        SignIn();
        Assert.Equal(3, QuestUtil.GetAttendanceGameEventQuestProgress(SevenDays));
        Assert.True(QuestUtil.IsRemainAnyRewardGameEventQuest(ThirdDay));
        Assert.Equal(1, Reward(ThirdDay, 1).updatedGameEventQuest.complete);
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST, (RESULT_CODE)Reward(ThirdDay, 1).resultCode);
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST,
            (RESULT_CODE)Ask<NetReceiveGameEventCompleteReward>((last, callback) => last.Send(SevenDays, callback)).resultCode);
    }

    [Fact]
    public void Who_finished_enough_quests_gets_the_last_gift_once()
    {
        PublishTables();
        SignIn();
        Server.Act(() =>
        {
            var player = Server.FindPlayer(User.Pid)!;
            player.Data.gameEventQuestList.AddRange(player.Tables.GameEventRewardTableData.Infos.Take(30)
                .Select(row => new NetGameEventQuestData { pid = User.Pid, attr_idx = row.idx, sub_idx = row.sub_idx, complete = 1 }));
            player.Change(nameof(player.Data.gameEventQuestList));
        });
        Assert.NotEmpty(Ask<NetReceiveGameEventCompleteReward>((last, callback) => last.Send(SevenDays, callback)).rewardList);
        Assert.Equal(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD,
            (RESULT_CODE)Ask<NetReceiveGameEventCompleteReward>((last, callback) => last.Send(SevenDays, callback)).resultCode);
    }

    [Fact]
    public void Festival_quests_begin_anew_at_midnight()
    {
        PublishTables();
        SignIn();
        for (var day = 0; day < 3; day++)
        {
            ServerTime.Ahead = TimeSpan.FromDays(day);
            Assert.Equal([RESULT_CODE.OK, RESULT_CODE.ERR_ALREADY_REWARDED_QUEST], Enumerable.Range(0, 2).Select(_ =>
                (RESULT_CODE)Ask<NetRewardEventQuest>((reward, callback) => reward.Send(1, callback)).resultCode));
        }
    }

    private NetRewardGameEventQuest Reward(int sheet, int line) => Ask<NetRewardGameEventQuest>((reward, callback) => reward.Send(sheet, line, callback));
}
