/*
 * Fills the card above the list from one NetGuildData and runs a member's buttons: attendance,
 * leaving, changing the guild, and the ways to the boss and the shop. SendGetGuildData fetches the
 * own guild, and RefreshGuildData then draws card and list from what GuildHandler holds.
 * _selectGuildData is the guild on the card; the search code sets and clears the same field, so it
 * may be a guild the player does not belong to.
 */
namespace Quellmoor.Game;

/// <summary>The card of a guild, and what a member can do there.</summary>
public sealed partial class UiGuildBasePopupWindow
{
    private const string DEFALUT_TEXT = "-";
    /// <summary>
    /// Age in seconds from which the guild's data counts as old in GuildIsStale.
    /// </summary>
    private const int FreshSeconds = 11;

    private SceneObject _objectJoin;
    private SceneObject _objectInfo;
    private SceneObject _objectGreeting;
    private SceneObject _objectLevel;
    private SceneObject _objectActivities;
    private SceneObject _objectModify;
    private SceneObject _objectLeave;
    private Button _buttonAttendance;
    private Image _imageMark;
    private RichText _textName;
    private RichText _textMaster;
    private RichText _textMemberCount;
    private RichText _textJoinType;
    private RichText _textGreeting;
    private RichText _textLevel;
    private RichText _textExp;
    private RichText _textAttendance;
    private RichText _textLeave;
    private Slider _sliderExp;
    /// <summary>
    /// Null while no guild is chosen; SelectedGuildId then gives 0.
    /// </summary>
    private NetGuildData? _selectGuildData;
    /// <summary>
    /// Starts at the epoch, so the first check in the member view finds the data old and has it
    /// fetched.
    /// </summary>
    private DateTime _lastRefreshTime = DateTime.UnixEpoch;

    public long SelectedGuildId => _selectGuildData?.guild_id ?? 0;

    /// <summary>Its own window knows today's boss and counts the tickets.</summary>
    public void OnClickGuildRaidButton() => UIManager.Instance.OpenWindow<UiGuildBossPopupWindow>();

    public void OnClickGuildShopButton() => UIManager.Instance.OpenWindow<UiShopPopupWindow>();

    public void OnClickAttendanceButton()
    {
        // 0 means not attended yet. Without PlayerData the pattern does not match either, so no
        // request goes out; SetGuildData follows the same rule and switches the button off.
        if (UserManager.Instance.PlayerData is { is_guild_attend: 0 })
            OnlineManager.Instance.SendRewardGuildAttendance();
        else
            UiUtil.SetSimpleMessage(StringId.ALREADY_ATTENDED);
    }

    public void OnClickLeaveButton()
    {
        if (_turn.IsOn)
            return;   // it lies where "Join" was
        // A master with other members has to hand over the lead first. A master who is alone gets
        // past this and is asked about disbanding instead of leaving.
        if (Guild.GetMyGuildRole() == GUILD_ROLE.MASTER && Guild.GetAllGuildMembers().Count > 1)
        {
            UiUtil.SetSimpleMessage(StringId.APPOINT_LEADER_FIRST);
            return;
        }
        UiUtil.Ask(Guild.GetMyGuildRole() == GUILD_ROLE.MASTER ? StringId.DISBAND_GUILD : StringId.LEAVE_GUILD, OnConfirmLeaveGuild);
    }

    public void OnClickModifyButton()
    {
        // The popup works on the own guild, not on the one on the card, so nothing opens until
        // MyGuildData is known. Refresh goes along as the quit callback, which brings the card up
        // to date afterwards.
        if (!Guild.IsHavePermission(GUILD_PERMISSION.UPDATE_INFO) || Guild.MyGuildData is not { } guild)
            return;
        if (UIManager.Instance.OpenWindow<UiGuildModifyPopupWindow>() is not { } popup)
            return;
        popup.SetQuitCallBack(Refresh);
        popup.SetGuildData(guild);
    }

    /// <summary>As it stands on a guild's own card; rows of lists have words of their own.</summary>
    internal static string DescribeJoinType(NetGuildData guild) => (GUILD_JOIN_TYPE)guild.join_type switch
    {
        GUILD_JOIN_TYPE.FREE => StringId.OPEN_TO_ALL,
        GUILD_JOIN_TYPE.PERMISSION => StringId.BY_APPROVAL,
        GUILD_JOIN_TYPE.DENIAL => StringId.CLOSED,
        _ => "",
    };

    /// <summary>
    /// Age counts only in the member view, and an empty member list is stale whatever its age.
    /// Math.Abs also catches a clock that was set back: a stored time 60 seconds ahead gives -60,
    /// which still passes the 11 seconds.
    /// </summary>
    private bool GuildIsStale() => _currentViewType == VIEW_TYPE.MEMBER
        && (Guild.GetAllGuildMembers().Count == 0 || Math.Abs((Clock.UtcNow - _lastRefreshTime).TotalSeconds) >= FreshSeconds);

    /// <summary>
    /// The first callback sends the request, the second notes the time and hands the answer to
    /// OnlineManager, and the third redraws if the window is still open.
    /// </summary>
    private void SendGetGuildData() => _pages.Begin<NetGetGuildData>(
        answered => OnlineManager.Instance.SendGetGuildData(UserManager.Instance.PlayerData?.guild_id ?? 0, answered),
        ev =>
        {
            // First, for the answer itself refreshes this window.
            _lastRefreshTime = Clock.UtcNow;
            OnlineManager.Instance.OnReceiveGetGuildData(ev);
        },
        _ =>
        {
            if (IsOpen(true))
                RefreshGuildData();
            return false;
        });

    private void RefreshGuildData()
    {
        // Nothing is drawn while the own guild is unknown or has the id 0. In the guild list the
        // card belongs to the guild chosen there and must not be replaced by the own one.
        if (Guild.MyGuildData is not { guild_id: not 0 } guild || _currentViewType == VIEW_TYPE.GUILD_LIST)
            return;
        _textLeave.Text = Guild.GetMyGuildRole() == GUILD_ROLE.MASTER ? StringId.DISBAND_GUILD_BUTTON : StringId.LEAVE_GUILD_BUTTON;
        SetGuildData(guild);
        UpdateObjectState();
        if (_currentViewType == VIEW_TYPE.APPLICANT)
            ShowApplicants();
        else
            ShowMembers();
    }

    /// <summary>Fills the card above the list.</summary>
    private void SetGuildData(NetGuildData guild)
    {
        _selectGuildData = guild;
        _imageMark.Sprite = UiUtil.GetGuildMarkSprite(guild.mark);
        _textName.Text = guild.name;
        _textMaster.Text = guild.master_name;
        _textMemberCount.Text = $"{guild.member_num} / {guild.member_max}";
        _textJoinType.Text = DescribeJoinType(guild);
        var level = TableUtil.GetGuildLevel(guild.exp);
        // The bar covers only the current level, from low to high, and level 1 begins at 0. With
        // low 100, high 300 and 150 experience it stands at 50 / 200 = 0.25, and the text reads
        // (25%). Math.Max prevents a division by zero when both ends are equal, and the clamp
        // holds experience outside the level at the ends of the bar.
        var (low, high) = (level > 1 ? TableUtil.GetGuildMaxExp(level - 1) : 0, TableUtil.GetGuildMaxExp(level));
        _textLevel.Text = $"{StringId.GUILD} {StringId.LEVEL} {level}";
        _sliderExp.Value = Math.Clamp((guild.exp - low) / (float)Math.Max(1, high - low), 0, 1);
        _textExp.Text = $"({(int)(_sliderExp.Value * 100)}%)";
        var hasAttended = UserManager.Instance.PlayerData is not { is_guild_attend: 0 };
        _textAttendance.Text = hasAttended ? StringId.ATTENDED : StringId.ATTENDANCE;
        _buttonAttendance.Interactable = !hasAttended;
        // An empty greeting is replaced by the standard one; a written one goes through ToLiteral
        // first, as it is text typed by players.
        _textGreeting.Text = guild.greet_message.Length > 0 ? guild.greet_message.ToLiteral() : StringId.GUILD_GREETING;
    }

    /// <summary>Whoever has fought the boss today loses the reward for the guild's place.</summary>
    private static void OnConfirmLeaveGuild()
    {
        if (Guild.BossScore > 0)
            UiUtil.Ask(StringId.LEAVE_WITHOUT_BOSS_PRIZE, OnlineManager.Instance.SendLeaveGuild);
        else
            OnlineManager.Instance.SendLeaveGuild();
    }
}
