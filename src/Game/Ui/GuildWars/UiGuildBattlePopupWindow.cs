/*
 * Shows how the guild war stands and, once there is an opponent, its battles with teams, scores
 * and buttons. RefreshWindow is the centre: it derives a state text from the phase, the role and
 * whether the player takes part, and in a war with a valid match an empty text lets the battles be
 * drawn. Data goes from GuildWarHandler through the window to the battle slots and their team
 * slots, while clicks go back up to the window's handlers. A further window lists the guild's
 * members and whether each is in the war.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The guild war of the week: what is to be done now, and in the war the five battles of both guilds.</summary>
public sealed class UiGuildBattlePopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private readonly SingleRequest _memberRequest = new();
    private readonly RichText[] _guildName = new RichText[GUILD_WAR.CAMP_NUM];
    private readonly RichText[] _guildScore = new RichText[GUILD_WAR.CAMP_NUM];
    private readonly UiGuildBattleSlot[] _battleSlots = new UiGuildBattleSlot[GUILD_WAR.TEAM_NUM];
    private SceneObject _groupBattle;
    private SceneObject _groupBattleMiddle;
    private SceneObject _groupState;
    private SceneObject _groupPeriod;
    private RichText _remainTime;
    private RichText _textState;
    private RichText _textPeriod;
    private ObjectSelecter _selectApplication;
    private EverySecond _everySecond;
    /// <summary>
    /// Where the countdown ends. SetTargetTime works it out at a refresh, and OnFrame only formats
    /// what is left.
    /// </summary>
    private DateTime _targetTime;

    private static UiMainBottomBar? Bar => UiUtil.MainUiController?.GetWindow<UiMainBottomBar>();

    private static GUILD_WAR_SCHEDULE_TYPE Phase => GuildWarHandler.ScheduleType;

    /// <summary>The phases of the war are counted from here.</summary>
    private static DateTime StartOfWeek => TimeManager.Instance.UTCNow.StartOfWeek();

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, OnRefreshGuild);
        Bar?.SetGroup(MAINBOTTOM_GROUP_TYPE.GUILD_BATTLE);
        UserManager.Instance.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.GUILD_WAR);
        GuildWarHandler.UpdatePlayerData();
        RefreshWindow();
    }

    public override void Quit()
    {
        // Takes back the bar group chosen in Open, also when OnRefreshGuild closes the window.
        Bar?.SetGroup(MAINBOTTOM_GROUP_TYPE.MAIN);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        var role = GuildHandler.Instance.GetMyGuildRole();
        // The phase alone is not enough: without a valid match there are no battles to show, and
        // FindStateText says so.
        var isInBattle = Phase.IsInWar() && GuildWarHandler.IsValidMatch;
        _groupBattle.SetActive(isInBattle);
        var state = FindStateText(role);
        _textState.Text = state;
        _groupState.SetActive(state.Length > 0);
        // The period goes with the state text, except in a war without an opponent, where
        // isInBattle is false although IsInWar is true.
        _groupPeriod.SetActive(state.Length > 0 && (isInBattle || !Phase.IsInWar()));
        _textPeriod.Text = GuildWarHandler.GetPeriodText(GuildWarHandler.GetCurrentScheduleData());
        // -1 when the player has no role or the phase is not BEGIN; otherwise 1 if IsEntry holds
        // and 0 if not.
        _selectApplication.Select(role == GUILD_ROLE.NONE || Phase != GUILD_WAR_SCHEDULE_TYPE.BEGIN ? -1 : GuildWarHandler.IsEntry ? 1 : 0);
        // Must be set before RefreshBattles, which reads it back to decide whether the slots are
        // filled.
        _groupBattleMiddle.SetActive(isInBattle && state.Length == 0);
        if (isInBattle)
            RefreshBattles();
        // Outside these three phases the power counts as 0, and the bar then gets an empty text
        // instead of a zero.
        var power = Phase is GUILD_WAR_SCHEDULE_TYPE.DATA2 or GUILD_WAR_SCHEDULE_TYPE.READY or GUILD_WAR_SCHEDULE_TYPE.FIGHT
            ? GuildWarHandler.GetMyGuildBattlePoint()
            : 0;
        Bar?.SetGuildBattlePoint(power.IsZero ? "" : power.ToDamagePrice());
    }

    public void OnRefreshGuild()
    {
        // The refresh event can find the player without a guild, and then there is no war left to
        // show.
        if (UserUtil.IsJoinGuild())
            RefreshWindow();
        else
            Quit();
    }

    public void OnClickApplication() => OnlineManager.SendGuildWarUpdateParticipationState(1);

    /// <summary>While teams are sent, the list must know the latest.</summary>
    public void OnClickMember()
    {
        // Only in DATA1 with a valid match is the match data fetched first, and then the window
        // opens with the answer and not with the click.
        if (Phase != GUILD_WAR_SCHEDULE_TYPE.DATA1 || !GuildWarHandler.IsValidMatch)
            UIManager.Instance.OpenWindow<UiGuildWarMemberPopupWindow>();
        else
            _memberRequest.Send<NetGuildWarGetMatchData>(
                static answered => OnlineManager.SendGuildWarGetMatchData(GuildWarHandler.MatchSerialCode, answered),
                GuildWarHandler.OnReceiveGuildWarGetMatchData, static _ => UIManager.Instance.OpenWindow<UiGuildWarMemberPopupWindow>());
    }

    /// <summary>Leads to the teams of that battle: to look at them in the fight, to arrange them before.</summary>
    public void OnClickDeck(int teamIdx)
    {
        // Outside FIGHT the deck buttons are shown only in DATA2, so this branch is the one for
        // arranging. In FIGHT one fighter on either side is enough to open the viewer; with none
        // on both sides there is only a message.
        if (Phase != GUILD_WAR_SCHEDULE_TYPE.FIGHT)
            UIManager.Instance.OpenWindow<UiGuildBattleFormationPopupWindow>()?.SetCurrentTeam(teamIdx);
        else if (CountFighters(teamIdx, isMyGuild: true) + CountFighters(teamIdx, isMyGuild: false) == 0)
            UiUtil.SetSimpleMessage(StringId.NOTHING_THERE);
        else
            UIManager.Instance.OpenWindow<UiGuildBattleFormationViewerPopupWindow>()?.SetCurrentTeam(teamIdx);
    }

    /// <summary>All battles are fought, one after the other.</summary>
    public void OnClickBattleStart(int teamIdx) => EntityGuildWarWorld.Enter(-1);

    /// <summary>
    /// The index picks a single battle here, whereas the start passes -1 whichever slot was
    /// clicked.
    /// </summary>
    public void OnClickReplay(int teamIdx) => EntityGuildWarWorld.Enter(teamIdx);

    protected override void OnFrame()
    {
        base.OnFrame();
        // Elapse stands first and so is asked at each frame; the other way round it would be
        // skipped while the text is hidden.
        if (_everySecond.Elapse() && _remainTime.Owner.ActiveInHierarchy)
            _remainTime.FormatLocalize(UiUtil.ToRemainTimeText(_targetTime));
    }

    private static int CountFighters(int battle, bool isMyGuild) => GuildWarHandler.GetWarPlayersByBattleOrder(battle, isMyGuild).Count;

    /// <summary>What hides the battles; empty when they are to be seen.</summary>
    private static string FindStateText(GUILD_ROLE role)
    {
        // Stands before the phases, because a missing opponent outweighs each phase that counts as
        // war.
        if (Phase.IsInWar() && !GuildWarHandler.IsValidMatch)
            return StringId.WAR_WITHOUT_OPPONENT;
        var isIn = GuildWarHandler.ContainMe;
        // The arms are tried from the top, so those with a condition precede the general one. In
        // DATA2 the master sees the battles even without taking part, a participant reads that
        // they are being arranged, and others end at WAR_WITHOUT_PLAYER. In FIGHT the master, too,
        // must take part to see them.
        return Phase switch
        {
            GUILD_WAR_SCHEDULE_TYPE.NONE => StringId.NO_WAR_THESE_DAYS,
            GUILD_WAR_SCHEDULE_TYPE.BEGIN => StringId.WAR_ENTRY_OPEN,
            GUILD_WAR_SCHEDULE_TYPE.MATCH => StringId.WAR_OPPONENT_SOUGHT,
            GUILD_WAR_SCHEDULE_TYPE.DATA1 when isIn => StringId.TEAM_IS_IN,
            GUILD_WAR_SCHEDULE_TYPE.DATA1 => StringId.WAR_TEAM_TO_CHOOSE,
            GUILD_WAR_SCHEDULE_TYPE.DATA2 when role == GUILD_ROLE.MASTER => "",
            GUILD_WAR_SCHEDULE_TYPE.DATA2 when isIn => StringId.WAR_BEING_ARRANGED,
            GUILD_WAR_SCHEDULE_TYPE.READY when isIn => StringId.WAR_BEGINS_SOON,
            GUILD_WAR_SCHEDULE_TYPE.FIGHT when isIn => "",
            GUILD_WAR_SCHEDULE_TYPE.DATA2 or GUILD_WAR_SCHEDULE_TYPE.READY or GUILD_WAR_SCHEDULE_TYPE.FIGHT => StringId.WAR_WITHOUT_PLAYER,
            GUILD_WAR_SCHEDULE_TYPE.SCORE => StringId.WAR_SCORES_BEING_COUNTED,
            _ => "",
        };
    }

    private void RefreshBattles()
    {
        _guildName[0].Text = GuildWarHandler.MyGuildData?.name ?? "?";
        _guildName[1].Text = GuildWarHandler.OtherGuildData?.name ?? "?";
        SetTargetTime();
        // Null is taken as not fought yet. This one value decides the scores, the result marks and
        // whether the button starts or replays.
        var results = GuildWarHandler.GetWarResults();
        _guildScore[0].Text = results is null ? "0" : GuildWarHandler.CalculateScore(isMyGuild: true).ToString(CultureInfo.InvariantCulture);
        _guildScore[1].Text = results is null ? "0" : GuildWarHandler.CalculateScore(isMyGuild: false).ToString(CultureInfo.InvariantCulture);
        // Names, scores and countdown are renewed even behind a state text; only the slots are
        // left alone.
        if (!_groupBattleMiddle.ActiveSelf)
            return;
        foreach (var (i, slot) in _battleSlots.Index())
        {
            slot.Set(i);
            // Without results each battle gets 0, which the team slots turn into the index -1.
            slot.SetResult(results?[i] ?? 0);
            slot.SetStartButton(FindStartButton(i, results is not null), results is null ? OnClickBattleStart : OnClickReplay);
        }
    }

    private static UiGuildBattleSlot.START_BUTTON_TYPE FindStartButton(int battle, bool isFought)
    {
        // Without those who fight, every battle would be over before it begins.
        if (!GuildWarHandler.HasAllWarPlayers)
            return UiGuildBattleSlot.START_BUTTON_TYPE.OFF;
        // One start runs all battles, so only the first slot gets the button, and only in FIGHT.
        if (!isFought)
            return battle == 0 && Phase == GUILD_WAR_SCHEDULE_TYPE.FIGHT ? UiGuildBattleSlot.START_BUTTON_TYPE.PLAY : UiGuildBattleSlot.START_BUTTON_TYPE.OFF;
        // A replay needs fighters on both sides: 3 against 1 gives REPLAY, 3 against 0 gives OFF.
        return CountFighters(battle, isMyGuild: true) > 0 && CountFighters(battle, isMyGuild: false) > 0
            ? UiGuildBattleSlot.START_BUTTON_TYPE.REPLAY
            : UiGuildBattleSlot.START_BUTTON_TYPE.OFF;
    }

    private void SetTargetTime()
    {
        // Schedule offsets count from the start of the week. Without a next phase the offset is
        // zero, which gives the start of the present week plus the delay.
        var next = StartOfWeek + (GuildWarHandler.GetNextScheduleData()?.ToOffset() ?? TimeSpan.Zero) + GuildWarHandler.ServerDelay;
        // On a Wednesday, a phase on Friday is taken as it is, while one on Monday has passed and
        // the countdown runs to the start of the next week instead.
        _targetTime = next > TimeManager.Instance.UTCNow ? next : StartOfWeek.AddDays(7) + GuildWarHandler.ServerDelay;
        // Written at once, so that a new target does not have to wait for the next second in
        // OnFrame.
        _remainTime.FormatLocalize(UiUtil.ToRemainTimeText(_targetTime));
    }
}

/// <summary>One of the five battles, with a team of each guild.</summary>
public sealed class UiGuildBattleSlot : Component
{
    /// <summary>
    /// The order counts: SetStartButton subtracts 1 to get the picture, so PLAY is 0 and REPLAY is
    /// 1. OFF would give -1, but the button is switched off then.
    /// </summary>
    public enum START_BUTTON_TYPE
    {
        OFF, PLAY, REPLAY,
    }

    private readonly UiGuildBattleTeamSlot[] _battleTeamSlots = new UiGuildBattleTeamSlot[GUILD_WAR.CAMP_NUM];
    private ObjectToggler _toggleBattleStart;
    private ImageSelecter _imgSelectStart;
    private Action<int>? _onClickStart;
    private int _teamIdx;

    public void Set(int teamIdx)
    {
        // Kept for the click, which passes it to the handler that SetStartButton stored last.
        _teamIdx = teamIdx;
        // Index 0 is the player's guild and 1 the opponent, here and in the calls below.
        _battleTeamSlots[0].Set(teamIdx, isMyGuild: true);
        _battleTeamSlots[1].Set(teamIdx, isMyGuild: false);
        // In DATA2 only the own side gets a button, and only for a player with a role. In FIGHT
        // both sides can be looked at, and in other phases neither has a button.
        var (own, other) = GuildWarHandler.ScheduleType switch
        {
            GUILD_WAR_SCHEDULE_TYPE.DATA2 when GuildHandler.Instance.GetMyGuildRole() != GUILD_ROLE.NONE =>
                (UiGuildBattleTeamSlot.BUTTON_TYPE.DECK_ACTIVE, UiGuildBattleTeamSlot.BUTTON_TYPE.INACTIVE),
            GUILD_WAR_SCHEDULE_TYPE.FIGHT => (UiGuildBattleTeamSlot.BUTTON_TYPE.READING_GLASS, UiGuildBattleTeamSlot.BUTTON_TYPE.READING_GLASS),
            _ => (UiGuildBattleTeamSlot.BUTTON_TYPE.INACTIVE, UiGuildBattleTeamSlot.BUTTON_TYPE.INACTIVE),
        };
        _battleTeamSlots[0].SetButtonType(own);
        _battleTeamSlots[1].SetButtonType(other);
    }

    /// <summary>As the player's guild sees it; the other one sees the reverse.</summary>
    public void SetResult(GUILD_WAR_SCORE_TYPE scoreType)
    {
        _battleTeamSlots[0].SetResult(scoreType);
        // A WIN on the own side becomes a LOSE on the other; a value that is neither looks the
        // same on both.
        _battleTeamSlots[1].SetResult(scoreType switch
        {
            GUILD_WAR_SCORE_TYPE.WIN => GUILD_WAR_SCORE_TYPE.LOSE,
            GUILD_WAR_SCORE_TYPE.LOSE => GUILD_WAR_SCORE_TYPE.WIN,
            _ => scoreType,
        });
    }

    public void SetStartButton(START_BUTTON_TYPE buttonType, Action<int>? onClick)
    {
        _toggleBattleStart.Set(buttonType != START_BUTTON_TYPE.OFF);
        _imgSelectStart.Select((int)buttonType - 1);
        _onClickStart = onClick;
    }

    public void OnClickBattleStart() => _onClickStart?.Invoke(_teamIdx);
}

/// <summary>Who of one guild fights in a battle.</summary>
public sealed class UiGuildBattleTeamSlot : Component
{
    /// <summary>
    /// INACTIVE hides the button, DECK_INACTIVE shows it without taking clicks, and the other two
    /// can be clicked. Only READING_GLASS changes the icon.
    /// </summary>
    public enum BUTTON_TYPE
    {
        INACTIVE, DECK_INACTIVE, DECK_ACTIVE, READING_GLASS,
    }

    private RichText _textTitle;
    private RichText _textBattlePoint;
    private UiPlayerTeamDeck _playerTeamDeck;
    private ObjectSelecter _selectResult;
    private ImageSelecter _selectButtonDeckIcon;
    private Button _buttonDeck;
    private int _teamIdx;

    public void Set(int teamIdx, bool isMyGuild)
    {
        _teamIdx = teamIdx;
        _textTitle.FormatLocalize(teamIdx + 1);
        // Nobody sees how the other guild is arranged before the fight.
        if (!isMyGuild && GuildWarHandler.ScheduleType == GUILD_WAR_SCHEDULE_TYPE.DATA2)
        {
            // The return below matters: going on would replace the unknown marks with the real
            // team and its power.
            _playerTeamDeck.SetUnknown();
            _textBattlePoint.Text = "?";
            return;
        }
        _playerTeamDeck.Set(teamIdx, isMyGuild);
        _textBattlePoint.Text = GuildWarHandler.GetWarPlayersByBattleOrder(teamIdx, isMyGuild).SumBattlePoints().ToDamagePrice();
    }

    public void SetButtonType(BUTTON_TYPE buttonType)
    {
        _buttonDeck.Owner.SetActive(buttonType != BUTTON_TYPE.INACTIVE);
        _buttonDeck.Interactable = buttonType != BUTTON_TYPE.DECK_INACTIVE;
        _selectButtonDeckIcon.Select(buttonType == BUTTON_TYPE.READING_GLASS ? 1 : 0);
        // Only where the player can arrange the team is the deck told to ask for more.
        _playerTeamDeck.AskForMore(buttonType == BUTTON_TYPE.DECK_ACTIVE);
    }

    /// <summary>
    /// Pictures count from 0 and results from 1, so 1 picks the first picture, and 0, used before
    /// there are results, gives -1.
    /// </summary>
    public void SetResult(GUILD_WAR_SCORE_TYPE scoreType) => _selectResult.Select((int)scoreType - 1);

    /// <summary>
    /// The slot knows only its battle, and the window decides by phase what opens. If that window
    /// is not open, the click does nothing.
    /// </summary>
    public void OnClickDeck() => UIManager.Instance.FindOpenedWindow<UiGuildBattlePopupWindow>()?.OnClickDeck(_teamIdx);
}

/// <summary>All members, and whether they are in the present war.</summary>
public sealed class UiGuildWarMemberPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const string InColor = "#B4F56E", OutColor = "#FF9C8C";

    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        if (!UserUtil.IsJoinGuild())
            return;
        // Emptied before filling, otherwise a second refresh would list each member twice.
        _spawnPool.DespawnAll();
        foreach (var (i, member) in GuildHandler.Instance.NetGuildMembers.Index())
        {
            var slot = _spawnPool.CreateSlot<UiGuildUserSlot>(_scrollRect.Content!.Owner)!;
            slot.SetInfo(member, null);
            slot.Index = i;
            // Asked by pid in the war data, as being a member of the guild does not mean taking
            // part.
            slot.SetStateText(StringId.IN_WAR(GuildWarHandler.ContainsPlayer(member.pid)
                ? BuiltInStringId.YES.ToColor(InColor)
                : BuiltInStringId.NO.ToColor(OutColor)));
        }
        // Rows were replaced, so the list starts again from its beginning.
        _scrollRect.ResetScrollPosition();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }
}
