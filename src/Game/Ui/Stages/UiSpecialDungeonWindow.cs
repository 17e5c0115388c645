/*
 * Runs the page of one special dungeon, which is either defended alone for a score or, with the
 * COOP deck type, entered with others at set hours. SetDungeon loads the ids for the chosen kind,
 * asks the server for the ranks and refreshes the buttons and costs. IsCoop then decides which
 * table, request and window each action uses. Rank replies arrive later through callbacks, and
 * IsShown drops those meant for a dungeon that is no longer on display.
 */
namespace Quellmoor.Game;

/// <summary>A dungeon without floors: one is defended for a score, in the other players meet.</summary>
public sealed class UiSpecialDungeonWindow : UiDungeonWindow
{
    private const int SMALL_RANK_NUM = 3;
    private const string Nobody = "  -";

    private readonly RichText[] _textRank = new RichText[SMALL_RANK_NUM + 1];   // the last is the player's own
    private readonly RichText[] _textName = new RichText[SMALL_RANK_NUM + 1];
    private SceneObject _buttonSweep;
    /// <summary>
    /// Row of the coop table, 0 for the defended dungeon; _stageIdx is the other way round, 0 in
    /// coop.
    /// </summary>
    private int _coopIdx;
    private int _stageIdx;
    private RANK_TYPE _rankType;

    private bool IsCoop => _deckType == DECK_TYPE.COOP;

    /// <summary>Each time the ranks are asked for anew.</summary>
    public override void SetDungeon(int index)
    {
        _textNotice.Text = TIME_TYPE.DAY.ToText();
        _textName[SMALL_RANK_NUM].Text = UserManager.Instance.PlayerData?.name ?? "";
        // For the same dungeon the old ranks stay on screen while newer ones are asked for.
        if (index != _dungeonGroupIdx)
        {
            // Set before the requests go out, since IsShown compares their replies with it.
            _dungeonGroupIdx = index;
            ClearRanks();
            var dungeon = TableManager.Instance.DungeonGroupTableData.FindData(index);
            _objectBossName.SetActive(dungeon is not null);
            if (dungeon is not null)
            {
                // IsCoop reads the inherited _deckType, which this class does not set itself, so
                // the lines that depend on IsCoop stay behind this call.
                ShowGroup(dungeon);
                _rankType = dungeon.rank_type;
                _coopIdx = IsCoop ? TableManager.Instance.CoopDungeonTableData.Infos.Find(row => row.dungeon_idx == index)?.idx ?? 0 : 0;
                _stageIdx = IsCoop ? 0 : dungeon.stage_group_idx;
            }
        }
        if (_stageGroupIdx > 0)
            AskForRanks();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        _buttonSweep.SetActive(!IsCoop);
        UpdateAD();
        UpdateHeroDeck();
        RefreshCost();
        RefreshNotification();
    }

    public override void RefreshCost()
    {
        // Coop takes the first entry of enter_cost, the defended dungeon one token of the stage's
        // ticket group. A missing row or an empty cost list gives null, which hides the cost slot.
        var cost = IsCoop
            ? TableManager.Instance.CoopDungeonTableData.FindData(_coopIdx)?.enter_cost is [var enter, ..] ? enter : (Cost?)null
            : TableManager.Instance.StageTableData.FindData(_stageIdx) is { } stage ? new Cost(REWARD_TYPE.TOKEN, stage.ticket_group_idx, amount: 1) : null;
        _requireCostSlot.Owner.SetActive(cost is not null);
        if (cost is { } price)
            _requireCostSlot.SetCost(price);
        base.RefreshCost();
    }

    public override void RefreshNotification()
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(_dungeonGroupIdx) is { } dungeon)
            NotificationManager.Instance.SetNotification(
                UI_NOTIFICATION_TYPE.BUTTON_SPECIAL_DUNGEON_START, NotificationManager.Instance.IsOn(dungeon.noti_type));
    }

    /// <summary>
    /// A sweep repeats an earlier win, so without clear data for the group the player gets a
    /// message and the answer is false.
    /// </summary>
    public override bool IsValidStageState()
    {
        if (UserManager.Instance.FindStageClearData(_stageGroupIdx) is not null)
            return true;
        UiUtil.SetSimpleMessage(StringId.WIN_ONCE_YOURSELF);
        return false;
    }

    public override void OnClickChallenge()
    {
        if (!IsValidState(isSweep: false))
            return;
        // The coop hour is checked at the click as well, because it can end while the window is
        // open.
        if (!IsCoop)
            Battles.Enter(BATTLE_TYPE.DEFENSE, _stageIdx, _deckType, _dungeonGroupIdx);
        else if (DateUtil.NowIsCoopTime())
            OnlineManager.Instance.SendEnterCoopDungeon(_coopIdx);
        else
            TurnAway();
    }

    public override void OnClickSweep()
    {
        RefreshWindow();
        if (IsValidState(isSweep: true))
            UIManager.Instance.OpenWindow<UiStageSweepPopupWindow>()?.SetStageSweepInfo(BATTLE_TYPE.DEFENSE, _stageIdx);
    }

    public void OnClickReward() =>
        UIManager.Instance.OpenWindow(IsCoop ? nameof(UiCoopRankRewardPopupWindow) : nameof(UiSpecialDungeonRewardPopupWindow));

    public void OnClickRank()
    {
        if (IsCoop)
            UIManager.Instance.OpenWindow<UiCoopRankPopupWindow>()?.Initialize(_coopIdx);
        else
            UIManager.Instance.OpenWindow<UiRankPopupWindow>()?.Initialize(_rankType);
    }

    /// <summary>Each dungeon has a board of its own, and a new one may name fewer players.</summary>
    private void ClearRanks()
    {
        for (var i = 0; i < SMALL_RANK_NUM; i++)
            (_textRank[i].Text, _textName[i].Text) = (StringId.PLACE(i + 1), Nobody);
        // Only the player's place is emptied; the name beside it is written by SetDungeon and does
        // not depend on the dungeon.
        _textRank[SMALL_RANK_NUM].Text = "";
    }

    /// <summary>The hour is over.</summary>
    private void TurnAway()
    {
        // UiSpecialDungeonListPopupWindow refreshes on this event, so its slot shows the next hour
        // once this window is gone. Quit comes last, as it closes the popup this page belongs to.
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.SPECIAL_DUNGEON);
        UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        Owner.GetAbove<UiSpecialDungeonPopupWindow>()?.Quit();
    }

    private void AskForRanks()
    {
        var online = OnlineManager.Instance;
        // Kept in a local for the callbacks: _dungeonGroupIdx may have changed when the answer
        // comes, and comparing the two tells whether it still fits.
        var asked = _dungeonGroupIdx;
        if (IsCoop)
        {
            online.SendGetMyCoopServerRank(_coopIdx);
            // The general handler runs first and for each reply, even if the page has moved on;
            // only the display depends on IsShown.
            online.SendGetMyCoopRank(_coopIdx, ev =>
            {
                online.OnReceiveGetMyCoopRank(ev);
                ShowOwnRank(asked, ev.IsOk ? ev.rankInfo.rank : 0);
            });
            online.SendGetCoopRankList(_coopIdx, 1, SMALL_RANK_NUM, ev =>
            {
                online.OnReceiveGetCoopRankList(ev);
                ShowRanks(asked, ev.rankList.ConvertAll(static rank => rank.rank), ev.playerOverviewList);
            });
            return;
        }
        online.SendGetAtkRank(_rankType, ev =>
        {
            online.OnReceiveGetAtkRank(ev);
            ShowOwnRank(asked, ev.IsOk ? ev.rank : 0);
        });
        online.SendGetRankList2(_rankType, UserManager.Instance.PlayerData?.group_idx ?? 0, 1, SMALL_RANK_NUM, ev =>
        {
            online.OnReceiveGetRankList2(ev);
            ShowRanks(asked, ev.rankList.ConvertAll(static rank => rank.rank), ev.playerOverviewList);
        });
    }

    /// <summary>By then the window may show another dungeon.</summary>
    private bool IsShown(int dungeon) => this.IsAlive() && dungeon == _dungeonGroupIdx;

    private void ShowOwnRank(int dungeon, int rank)
    {
        // Places count from 1, so 0, which the callbacks also pass for a failed reply, reads as
        // unranked.
        if (IsShown(dungeon))
            _textRank[SMALL_RANK_NUM].Text = rank >= 1 ? StringId.PLACE(rank.ToCount()) : StringId.UNRANKED;
    }

    private void ShowRanks(int dungeon, List<int> ranks, List<NetPlayerOverviewData> players)
    {
        if (!IsShown(dungeon))
            return;
        // Ranks and players are paired by position and Zip ends with the shorter list. Take keeps
        // i below 3, so the player's own row at index 3 is not overwritten. With two players
        // returned, the third row keeps its text.
        foreach (var (i, (rank, player)) in ranks.Zip(players).Take(SMALL_RANK_NUM).Index())
            (_textRank[i].Text, _textName[i].Text) = (StringId.PLACE(rank.ToCount()), player.name);
    }
}
