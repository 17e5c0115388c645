/*
 * Runs two flows against the game's full tables after signing in. One writes scores per ranking
 * type into a single reused slot and looks for the expected wording. The other piles up play
 * history while quests are still closed, then clears a stage and waits for the achievement
 * message.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What players read on the boards and of their quests, with the game's own tables.</summary>
public sealed class RankBoardTests : OwnedTest
{
    [Fact]
    public void Each_board_tells_scores_in_its_own_words()
    {
        SignIn();
        var row = Make<UiRankSlot>();
        // The tower's index is looked up because a floor's stage is found by dungeon group and
        // step together.
        var tower = TableManager.Instance.DungeonGroupTableData.Infos.Find(static dungeon => dungeon.rank_type == RANK_TYPE.DUNGEON_ALL)!;
        foreach (var (type, score, text) in ((RANK_TYPE, long, string)[])
        [
            (RANK_TYPE.STAGE, 3, TableUtil.GetStageName(10003)),
            (RANK_TYPE.DUNGEON_ALL, 3, TableUtil.GetStageName(TableManager.Instance.DungeonStepTableData.FindData(tower.idx, 3)!.stage_idx)),
            (RANK_TYPE.DUNGEON_ALL, 99999, LocalizeUtil.GetText(11187)),   // no floor
            (RANK_TYPE.SP_DEFENCE, 42, "42"),
            (RANK_TYPE.RACE, 83_500, $"83.500{StringId.SEC}"),
            (RANK_TYPE.SANDBAG, 950, "950"),
        ])
        {
            // Scores go through RankScore.Write first, the form in which the slot expects them; a
            // race of 83,500 then reads as 83.500 seconds.
            row.RefreshSlot(new NetRankInfoData { rank_type = (int)type, rank = 1, score = RankScore.Write(type, score) }, null, null);
            Assert.Contains(text, Texts(row.Owner));
        }
    }

    [Fact]
    public void What_was_achieved_before_quests_open_is_told_once_they_do()
    {
        SignIn();
        EnterMainScene();
        ContentsManager.Instance.Initialize();
        User.ApplyPlayHistoryData(new NetPlayHistoryData { type = (int)PLAY_HISTORY_TYPE.KILL_MONSTER, count = 1_000_000 });
        QuestManager.Instance.Refresh();
        Assert.False(UIManager.Instance.IsOpenedWindow<UiAchieveMessagePopupWindow>());

        var last = TableManager.Instance.StageTableData.FindData(10020)!;
        // Clearing this stage is what opens quests; contents must be initialized again before the
        // refresh, which then tells of the kills counted earlier.
        User.ApplyStageClearData(new NetStageClearData { stage_group_idx = last.stage_group_idx, stage_idx = last.idx });
        ContentsManager.Instance.Initialize();
        QuestManager.Instance.Refresh();
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiAchieveMessagePopupWindow>);
    }
}
