/*
 * Shows today's guild boss, the members' ranking and the buttons to fight or sweep, with the
 * ladder of rewards as a second window. Opening and a new day both choose the boss and then
 * request the record. The answer moves _currentStateType from LOADING to NORMAL or RETRY, and the
 * counting time sets CALCULATE; a fight or sweep starts only in NORMAL. Scores and claims are read
 * from GuildHandler, so both windows redraw on its refresh event. ChooseBoss comes before any look
 * at tickets or stages, which hang on _currentGuildBossScheduleData.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The boss that a guild fights together. Each day has its own; before midnight the day's scores are counted, and nobody fights then.
/// </summary>
public sealed class UiGuildBossPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    public enum STATE_TYPE
    {
        NONE, LOADING, RETRY, NORMAL, CALCULATE, MAX,
    }

    public enum VIEW_TYPE
    {
        DAILY_RANK, DAMAGE, MAX,
    }

    private const string Arrive = "appear";
    private const string Rest = "idle0";

    private readonly SingleRequest _recordRequest = new();
    private readonly SingleRequest _rewardRequest = new();
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private RichText _textCurrentStage;
    private RichText _textBossHighScore;
    private RichText _textRankRefreshTime;
    private RichText _textBattlePoint;
    private SkeletonView _spineBoss;
    private Button _buttonSweep;
    private Button _buttonTry;
    private UiCostSlot _buttonTryCost;
    private UiGuildBossRewardWindow _guildBossRewardWindow;
    private UiGuildBossUserRankSlot _myRankSlot;
    private SceneObject _objectWaitBossData;
    private SceneObject _objectRankCalculate;
    private SceneObject _objectRetryGetBossData;
    private SceneObject _objectNoOnePlayedGuildBoss;
    private GuildBossScheduleTable.GuildBossScheduleData? _currentGuildBossScheduleData;
    private STATE_TYPE _currentStateType;
    /// <summary>
    /// Both dates are kept because OnDestroyed needs them to remove the events; the epoch means
    /// that none were registered yet.
    /// </summary>
    private DateTime _nextTimeDate = DateTime.UnixEpoch;
    private DateTime _calculateTimeDate = DateTime.UnixEpoch;

    private static GuildHandler Guild => GuildHandler.Instance;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        if (!UserUtil.IsJoinGuild())
            return;
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, OnRefreshGuild);
        RefreshOnLoad(AskAgain);
        RegisterTimers();
        UserManager.Instance.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.GUILD);
        // The boss comes before the refresh, because RefreshButtons finds the ticket through its
        // schedule row. The request comes last and sets the state that the buttons follow.
        ChooseBoss();
        RefreshWindow();
        RequestBossRecord();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        // Going back to the ranking closes the ladder if it is open, so it does not stay behind
        // without this window.
        ChangeView(VIEW_TYPE.DAILY_RANK);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        RefreshTimeAlertText();
        RefreshGuildUsersRank();
        RefreshButtons();
        if (_guildBossRewardWindow.IsOpen(true))
            _guildBossRewardWindow.RefreshWindow();
    }

    public void OnRefreshGuild()
    {
        // The event also comes when the player is no longer in a guild, and then there is nothing
        // left to show.
        if (UserUtil.IsJoinGuild())
            RefreshGuildUsersRank();
        else
            Quit();
    }

    public bool IsNormalState() => _currentStateType == STATE_TYPE.NORMAL;

    public void OnClickTryButton()
    {
        if (!IsNormalState() || _currentGuildBossScheduleData is not { } today)
            return;
        if (!HasTicket())
            UiUtil.SetSimpleMessage(StringId.TICKET_NEEDED);
        else if (UiUtil.IsOpenedStageResultWindow())
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        else
            Battles.Enter(BATTLE_TYPE.GUILD_BOSS, today.stage_idx, DECK_TYPE.GUILD);
    }

    public void OnClickSweepButton()
    {
        // The order decides which reason the player hears. Counting and a missing first fight are
        // checked before the state, so a press gets its explanation even when the state is not
        // NORMAL. Only what is left, such as loading, ends silently.
        if (DateUtil.NowIsGuildBossCount())
            UiUtil.SetSimpleMessage(StringId.SCORES_BEING_COUNTED);
        else if (Guild.BossScore <= 0)
            UiUtil.SetSimpleMessage(StringId.FIGHT_ONCE_FIRST);
        else if (!IsNormalState() || _currentGuildBossScheduleData is not { } today)
            return;
        else if (!HasTicket())
            UiUtil.SetSimpleMessage(StringId.TICKET_NEEDED);
        else
            UIManager.Instance.OpenWindow<UiStageSweepPopupWindow>()?.SetStageSweepInfo(BATTLE_TYPE.GUILD_BOSS, today.stage_idx);
    }

    public void OnClickRetryBossRecordButton() => RequestBossRecord();

    public void OnClickChangeDeck() => UiHeroDeckPopupWindow.OpenDeck(DECK_TYPE.GUILD, RefreshWindow, null);

    public void OnClickState() => ChangeView(VIEW_TYPE.DAMAGE);

    /// <summary>The ladder of rewards lies over the members' ranking.</summary>
    public void ChangeView(VIEW_TYPE view)
    {
        if (view == VIEW_TYPE.DAMAGE)
            _guildBossRewardWindow.Open();
        else if (_guildBossRewardWindow.IsOpen(true))
            _guildBossRewardWindow.Quit();
    }

    /// <summary>The reward of the highest step of the ladder that was reached today, or what a later fight has added to it.</summary>
    public void OnProcessCheckJoinReward()
    {
        // A second press while the first is unanswered is dropped. The loading sign goes on only
        // after this check, and both callbacks below take it off again.
        if (_rewardRequest.IsBusy())
            return;
        UiUtil.SetNetworkLoading(true);
        _rewardRequest.Send<NetGetGuildBossJoinReward>(
            OnlineManager.Instance.SendGetGuildBossJoinReward, OnlineManager.Instance.OnReceiveGetGuildBossJoinReward, static ev =>
            {
                UiUtil.SetNetworkLoading(false);
                // Only a reward that was already received has its own message; other error codes
                // are all answered with the hint to fight first.
                if (ev.IsOk)
                    UiUtil.OpenRewardList(ev.rewardList);
                else
                    UiUtil.SetSimpleMessage(ev.resultCode == (int)RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD
                        ? StringId.CLAIMED_TODAY
                        : StringId.FIGHT_ONCE_FIRST);
            }, static failure =>
            {
                UiUtil.SetNetworkLoading(false);
                SingleRequest.Tell(failure);
            });
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // When TimeManager is already gone there is no event left to remove, and Instance must not
        // be touched.
        if (TimeManager.IsNull())
            return;
        // An event is removed with the same time and method it was added with, hence the stored
        // dates instead of a fresh NextDay.
        TimeManager.Instance.RemovePassTimeEvent(_nextTimeDate, OnPassedUTCDay);
        TimeManager.Instance.RemovePassTimeEvent(_calculateTimeDate, OnStartServerCalculate);
    }

    /// <summary>They go on when the window is closed.</summary>
    private void RegisterTimers()
    {
        // Opening the window again on the same day finds the same date and adds nothing; without
        // this check each opening would add both events once more.
        if (_nextTimeDate == TimeManager.Instance.NextDay)
            return;
        _nextTimeDate = TimeManager.Instance.NextDay;
        // Counted back from midnight: with 30 minutes, a day that ends at 00:00 starts its
        // counting at 23:30.
        _calculateTimeDate = _nextTimeDate.AddMinutes(-GameUtil.GUILD_BOSS_CALCULATE_MINUTES);
        TimeManager.Instance.AddPassTimeEvent(_nextTimeDate, OnPassedUTCDay);
        TimeManager.Instance.AddPassTimeEvent(_calculateTimeDate, OnStartServerCalculate);
    }

    private void OnStartServerCalculate(DateTime time)
    {
        // A closed window needs no change here, as RequestBossRecord checks the counting time
        // itself at the next opening.
        if (IsOpen(true))
            ChangeState(STATE_TYPE.CALCULATE);
    }

    private void OnPassedUTCDay(DateTime time)
    {
        // Comes before the check for an open window, so the next day's events are registered even
        // while it is closed. The rest is only for an open window, since Open chooses the boss and
        // asks for the record itself.
        RegisterTimers();
        if (!IsOpen(true))
            return;
        UiUtil.SetSimpleMessage(StringId.DAY_HAS_BEGUN);
        ChooseBoss();
        RequestBossRecord();
    }

    private void ChooseBoss()
    {
        _currentGuildBossScheduleData = UiGuildContentSlot.FindToday();
        var tables = TableManager.Instance;
        // When no dungeon belongs to the schedule row, the mistake is logged and the name and
        // figure stay as they were, although _currentGuildBossScheduleData already holds the new
        // choice.
        if (tables.DungeonGroupTableData.Infos.Find(row => row.stage_group_idx == _currentGuildBossScheduleData?.stage_group_idx) is not { } dungeon)
        {
            Log.Error($"Wrong stage_group_idx: {_currentGuildBossScheduleData?.stage_group_idx}");
            return;
        }
        _textCurrentStage.SetLocalizeText(dungeon.boss_name_idx);
        // The schedule's own figure comes first, and the dungeon's is used when FindFigure gives
        // null.
        _spineBoss.SetActor(UiGuildContentSlot.FindFigure(_currentGuildBossScheduleData) ?? dungeon.spine_type, Rest);
        // The arrival plays once and the resting loop is queued behind it. If there is no state,
        // or Set gives null, nothing is queued and the figure keeps the rest animation from
        // SetActor.
        if (_spineBoss.State?.Set(Arrive, loops: false) is not null)
            _spineBoss.State.Add(Rest, loops: true);
    }

    /// <summary>The members' scores are asked for as well: they are as old as the last look at the guild.</summary>
    private void RequestBossRecord()
    {
        // The window can be opened in the middle of the counting, when the timer for its start has
        // already passed, so the time is checked here as well.
        if (DateUtil.NowIsGuildBossCount())
        {
            ChangeState(STATE_TYPE.CALCULATE);
            return;
        }
        // Set before the requests go out, so that the answer, however quick, has the last word on
        // the state.
        ChangeState(STATE_TYPE.LOADING);
        OnlineManager.Instance.SendGetGuildData(UserManager.Instance.PlayerData?.guild_id ?? 0);
        _recordRequest.Send<NetGetTodayGuildBossRecord>(
            OnlineManager.Instance.SendGetTodayGuildBossRecord, OnlineManager.Instance.OnReceiveTodayGuildBossRecord, ev =>
            {
                // The counting may have begun while the answer was under way, and CALCULATE must
                // then not be overwritten. The window may also have been destroyed by now.
                if (DateUtil.NowIsGuildBossCount() || !this.IsAlive())
                    return;
                ChangeState(ev.IsOk ? STATE_TYPE.NORMAL : STATE_TYPE.RETRY);
                RefreshWindow();
            },
            _ => ChangeState(STATE_TYPE.RETRY));
    }

    /// <summary>A computer that slept through midnight asks for the new boss before it has a connection again.</summary>
    private void AskAgain()
    {
        // Only a failed request is repeated; in LOADING one is still under way, and in the other
        // states none is needed.
        if (_currentStateType == STATE_TYPE.RETRY)
            RequestBossRecord();
    }

    private void ChangeState(STATE_TYPE state)
    {
        // Stored first, because RefreshButtons reads it at the end. Each of the three signs
        // belongs to one state, so no two are shown together, and in NORMAL there is none.
        _currentStateType = state;
        _objectWaitBossData.SetActive(state == STATE_TYPE.LOADING);
        _objectRankCalculate.SetActive(state == STATE_TYPE.CALCULATE);
        _objectRetryGetBossData.SetActive(state == STATE_TYPE.RETRY);
        if (state == STATE_TYPE.CALCULATE)
            NotificationManager.Instance.RefreshGuild();   // no ticket leads into a fight now
        RefreshButtons();
    }

    /// <summary>The counting begins half an hour before midnight UTC; the player reads both in its own time.</summary>
    private void RefreshTimeAlertText()
    {
        // For a player at UTC+2 midnight UTC is 2:00, so with 30 minutes of counting the text
        // names 1:30 and 2:00. The invariant culture keeps the colon between hours and minutes in
        // every language.
        var midnight = Clock.ToLocal(TimeManager.Instance.NextDay);
        _textRankRefreshTime.Text = StringId.RANKS_COUNTED_BETWEEN(
            midnight.AddMinutes(-GameUtil.GUILD_BOSS_CALCULATE_MINUTES).ToString("H:mm", CultureInfo.InvariantCulture),
            $"{midnight.ToString("H:mm", CultureInfo.InvariantCulture)} (UTC{DateUtil.GetUtcOffsetText()})");
    }

    private void RefreshGuildUsersRank()
    {
        _spawnPool.DespawnAll();
        // Scores arrive as text and are compared as numbers; as text, "900" would stand above
        // "1000". Members without a score are left out. The sort is stable, so equal scores keep
        // the order of the member list and still get ranks one after the other.
        var ranked = Guild.GetAllGuildMembers().Select(static member => (Member: member, Score: ScoreOf(member)))
            .Where(static entry => entry.Score > 0).OrderByDescending(static entry => entry.Score).ToList();
        _objectNoOnePlayedGuildBoss.SetActive(ranked.Count == 0);
        foreach (var (i, entry) in ranked.Index())
        {
            var slot = _spawnPool.CreateSlot<UiGuildBossUserRankSlot>(_scrollRect.Content!.Owner)!;
            slot.SetInfo(entry.Member, null);
            slot.SetRank(i + 1);
        }
        // The own row is hidden while the player's own data is not known.
        _myRankSlot.Owner.SetActive(Guild.MyPlayerData is not null);
        if (Guild.MyPlayerData is not { } me)
            return;
        _myRankSlot.SetInfo(me, null);
        // FindIndex gives -1 for a player without a score, so the rank becomes 0; the first in the
        // list has index 0 and gets rank 1.
        _myRankSlot.SetRank(1 + ranked.FindIndex(entry => entry.Member.pid == me.pid));
    }

    private static BigInteger ScoreOf(NetPlayerOverviewData member) => member.score_guild_boss.ToBigInteger();

    /// <summary>Who has not fought today may press "sweep" at any time, and hears why it does nothing.</summary>
    private void RefreshButtons()
    {
        var score = Guild.BossScore;
        _textBossHighScore.Text = score > 0 ? score.ToDamagePrice() : "-";
        _textBattlePoint.Text = UserManager.Instance.GetBattlePointByDeck(DECK_TYPE.GUILD).ToDamagePrice();
        _buttonTry.Interactable = IsNormalState();
        // With a score the button also works in CALCULATE, where OnClickSweepButton tells that
        // scores are being counted. It is off while loading and after a failed request.
        _buttonSweep.Interactable = score <= 0 || _currentStateType is STATE_TYPE.NORMAL or STATE_TYPE.CALCULATE;
        if (FindTicket() is { } ticket)
            _buttonTryCost.SetCost(new Cost(REWARD_TYPE.TOKEN, GameUtil.GuildBossTicket, amount: ticket.daily_reward_limit));
    }

    /// <summary>
    /// Looks for ticket group 0 when no boss is chosen. The result may be null: HasTicket then says
    /// no, and RefreshButtons leaves the cost as it was.
    /// </summary>
    private StageTicketTable.StageTicketData? FindTicket() =>
        TableManager.Instance.StageTicketTableData.FindData(_currentGuildBossScheduleData?.ticket_group_idx ?? 0);

    private bool HasTicket() => FindTicket() is { } ticket && UserManager.Instance.HasCost(ticket.clear_cost);
}

/// <summary>The ladder of scores of a day; what was reached is marked, and its reward can be claimed once.</summary>
public sealed class UiGuildBossRewardWindow : UiBaseWindow, IAddToEscape
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private Button _buttonClaim;
    private RichText _textClaim;

    public override void Open()
    {
        base.Open();
        UiTweenWindowLoading.OpenModal(Owner);
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, RefreshWindow);
        RefreshWindow();
    }

    /// <summary>
    /// base.Quit is handed to CloseModal instead of being called here, so the window's end is tied
    /// to the closing of the modal.
    /// </summary>
    public override void Quit() => UiTweenWindowLoading.CloseModal(Owner, base.Quit);

    public override void RefreshWindow()
    {
        _buttonClaim.Interactable = GuildHandler.Instance.HasBossReward;
        _textClaim.Text = GuildHandler.Instance.HasClaimedBossReward ? StringId.CLAIMED_TODAY : StringId.CLAIM_TODAY;
        _spawnPool.DespawnAll();
        SceneObject? last = null;
        var steps = TableManager.Instance.GuildBossRewardTableData.Infos;
        var reached = GuildUtil.FindBossStep(TableManager.Instance, GuildHandler.Instance.BossScore);
        // The number of steps reached, given that the rows stand from lowest to highest. A match
        // at index 2 gives 3; when no row matches, FindIndex gives -1 and the number is 0.
        var achieved = 1 + steps.FindIndex(row => row == reached);
        // The table is walked from its last row to its first, but i is still the row's place in
        // the table because Index runs before Reverse.
        foreach (var (i, row) in TableManager.Instance.GuildBossJoinRewardTableData.Infos.Index().Reverse())
        {
            var slot = _spawnPool.Spawn(nameof(UiBossDamageMeterSlot), _scrollRect.Content!.Owner)!;
            // Grade and score come from one table and the rewards from another, matched by
            // position. Where the second has no such row, the first one's own rewards are shown.
            // With 3 steps reached, rows 0 to 2 are marked.
            slot.Get<UiBossDamageMeterSlot>()!.SetInfo(row, steps.IsValid(i) ? steps[i].reward_list : row.reward_list, i < achieved);
            // Picks the highest step reached to scroll to, so 3 steps give row 2; with none
            // reached it is row 0.
            if (i == Math.Max(0, achieved - 1))
                last = slot;
        }
        // Stays null when the table has no row at the wanted place, for instance when it is empty;
        // then there is nothing to scroll to.
        if (last is not null)
            StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(_scrollRect, last.Ui));
    }
}

/// <summary>A step of the ladder.</summary>
public sealed class UiBossDamageMeterSlot : Component
{
    private SpawnPool _spawnPool;
    private RichText _textGrade;
    private RichText _textScore;
    private SceneObject _objectAchieved;

    public void SetInfo(GuildBossJoinRewardTable.GuildBossJoinRewardData row, List<Reward> rewards, bool isAchieved)
    {
        _textGrade.Text = row.grade_text;
        // The table holds the score as text, and BigInteger sets no upper limit to it. Text that
        // is no whole number is shown as "-".
        _textScore.Text = BigInteger.TryParse(row.require_score, out var score) ? $"{score.ToDamagePrice()} {StringId.OR_BETTER}" : "-";
        _objectAchieved.SetActive(isAchieved);
        _spawnPool.ShowRewards(rewards);
    }
}
