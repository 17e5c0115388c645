using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Where players come to guilds. Who has none looks through those with room; a member sees the own guild and everybody in it, and its
/// officers see who would like to join.
/// </summary>
public sealed class UiGuildBasePopupWindow : UiPopupWindow, IFullScreen, IAddToEscape
{
    public enum VIEW_TYPE
    {
        MEMBER, APPLICANT, GUILD_LIST, MAX,
    }

    private const int REQUEST_BOARD_COUNT = 20;
    private const float SEND_PACKET_DELAY_TIME = 1;
    private const float INVITATION_DELAY_TIME = 1;
    private const string DEFALUT_TEXT = "-";
    private const int FreshSeconds = 11;
    private const int MinutesBeforeMidnight = 30;

    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private SceneObject _objectJoin;
    private SceneObject _objectInfo;
    private SceneObject _objectGreeting;
    private SceneObject _objectLevel;
    private SceneObject _objectSearch;
    private SceneObject _objectNoApplicant;
    private SceneObject _objectApply;
    private SceneObject _objectCreate;
    private SceneObject _objectModify;
    private SceneObject _objectMembers;
    private SceneObject _objectLeave;
    private Button _buttonApplicants;
    private Button _buttonAttendance;
    private InputField _inputName;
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
    private RichText _textList;
    private Slider _sliderExp;

    private readonly List<NetGuildData> _guildDataList = [];
    private readonly List<SceneObject> _slotInstances = [];
    private readonly List<NetGuildBoardData> _requestBoardDataList = [];
    private VIEW_TYPE _currentViewType = VIEW_TYPE.GUILD_LIST;
    private NetGuildData? _selectGuildData;
    private DateTime _lastRefreshTime = DateTime.UnixEpoch;
    private float _blockSendPacketDeltaTime;
    private float _deltaTimeInvitationOn;

    public long SelectedGuildId => _selectGuildData?.guild_id ?? 0;

    private static GuildHandler Guild => GuildHandler.Instance;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, RefreshWindow);
        foreach (var text in (RichText[])[_textName, _textMaster, _textJoinType, _textMemberCount, _textGreeting])
            text.Text = DEFALUT_TEXT;
        RefreshWindow();
    }

    public override void Quit()
    {
        _selectGuildData = null;
        _requestBoardDataList.Clear();
        ClearSlots();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        if (!UserUtil.IsJoinGuild())
        {
            _selectGuildData = null;
            _currentViewType = VIEW_TYPE.GUILD_LIST;
        }
        else if (_currentViewType == VIEW_TYPE.GUILD_LIST)
        {
            _currentViewType = VIEW_TYPE.MEMBER;
        }
        Refresh();
    }

    public void SetViewState(VIEW_TYPE type)
    {
        _currentViewType = type;
        Refresh();
    }

    /// <summary>An application was answered.</summary>
    public void RemoveRequestBoardData(string serialCode)
    {
        _requestBoardDataList.RemoveAll(entry => entry.serial_code == serialCode);
        if (_currentViewType == VIEW_TYPE.APPLICANT)
            ShowApplicants();
    }

    public void OnClickAttendanceButton()
    {
        if (UserManager.Instance.PlayerData is { is_guild_attend: 0 })
            OnlineManager.Instance.SendRewardGuildAttendance();
        else
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10696);
    }

    public void OnClickLeaveButton()
    {
        if (Guild.GetMyGuildRole() == GUILD_ROLE.MASTER && Guild.GetAllGuildMembers().Count > 1)
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10694);
            return;
        }
        UiUtil.SetMessage(StringId.STRING_ID_10695, BuiltInStringId.STRING_ID_34, OnConfirmLeaveGuild, MessageWindowType.TwoButton);
    }

    public void OnClickModifyButton()
    {
        if (!Guild.IsHavePermission(GUILD_PERMISSION.UPDATE_INFO) || Guild.MyGuildData is not { } guild)
            return;
        if (UIManager.Instance.OpenWindow<UiGuildModifyPopupWindow>() is not { } popup)
            return;
        popup.SetQuitCallBack(Refresh);
        popup.SetGuildData(guild);
    }

    public void OnClickJoinApplicantButton() => SetViewState(VIEW_TYPE.APPLICANT);

    public void OnClickMemberListButton() => SetViewState(VIEW_TYPE.MEMBER);

    public void OnClickSearchButton()
    {
        if (StringUtil.IsEmptyOrWhiteSpace(_inputName.Text))
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10083);
            return;
        }
        if (IsBlockSendPacket())
            return;
        _blockSendPacketDeltaTime = SEND_PACKET_DELAY_TIME;
        OnlineManager.Instance.SendSearchGuildByName(_inputName.Text, ev =>
        {
            if (ev.resultCode == (int)RESULT_CODE.ERR_GUILD_IS_NOT_EXIST)
                UiUtil.SetSimpleMessage(StringId.STRING_ID_10441);
            else if (ev.IsOk && IsShown(VIEW_TYPE.GUILD_LIST))
                ShowGuilds([ev.guild]);
        });
    }

    public void OnClickRefreshButton()
    {
        _inputName.Text = "";
        SendJoinableGulidList();
    }

    public void OnClickCreate() => UIManager.Instance.OpenWindow<UiGuildCreatePopupWindow>();

    public void OnClickApply()
    {
        if (_selectGuildData is { } guild)
            UiGuildListWindow.Apply(guild);
    }

    protected override void OnFrame()
    {
        _blockSendPacketDeltaTime -= Clock.Delta;
        if (_deltaTimeInvitationOn <= 0)
            return;
        _deltaTimeInvitationOn -= Clock.Delta;
        if (_deltaTimeInvitationOn <= 0)
            _buttonApplicants.Interactable = true;
    }

    /// <summary>As it stands on a guild's own card; rows of lists have words of their own.</summary>
    internal static string DescribeJoinType(NetGuildData guild) => (GUILD_JOIN_TYPE)guild.join_type switch
    {
        GUILD_JOIN_TYPE.FREE => StringId.STRING_ID_10066,
        GUILD_JOIN_TYPE.PERMISSION => StringId.STRING_ID_10438,
        GUILD_JOIN_TYPE.DENIAL => StringId.CLOSED,
        _ => "",
    };

    private bool IsShown(VIEW_TYPE view) => this.IsAlive() && IsOpen(true) && _currentViewType == view;

    private bool IsBlockSendPacket()
    {
        if (_blockSendPacketDeltaTime <= 0)
            return false;
        UiUtil.SetSimpleMessage(StringId.STRING_ID_10394);
        return true;
    }

    private void Refresh()
    {
        if (_currentViewType == VIEW_TYPE.GUILD_LIST)
        {
            ClearSlots();
            SendJoinableGulidList();
        }
        else if (!Guild.IsJoined() || GuildIsStale())
        {
            SendGetGuildData();
        }
        else
        {
            RefreshGuildData();
            if (_currentViewType == VIEW_TYPE.APPLICANT)
                SendApplicantList();
        }
        UpdateObjectState();
    }

    private bool GuildIsStale() => _currentViewType == VIEW_TYPE.MEMBER
        && (Guild.GetAllGuildMembers().Count == 0 || Math.Abs((Clock.UtcNow - _lastRefreshTime).TotalSeconds) >= FreshSeconds);

    private void SendGetGuildData() => OnlineManager.Instance.SendGetGuildData(UserManager.Instance.PlayerData?.guild_id ?? 0, ev =>
    {
        // First, for the answer itself refreshes this window.
        _lastRefreshTime = Clock.UtcNow;
        OnlineManager.Instance.OnReceiveGetGuildData(ev);
        if (ev.IsOk && this.IsAlive() && IsOpen(true))
            RefreshGuildData();
    });

    private void RefreshGuildData()
    {
        if (Guild.MyGuildData is not { guild_id: not 0 } guild || _currentViewType == VIEW_TYPE.GUILD_LIST)
            return;
        _textLeave.Text = Guild.GetMyGuildRole() == GUILD_ROLE.MASTER ? StringId.STRING_ID_80078 : StringId.STRING_ID_10980;
        SetGuildData(guild);
        UpdateObjectState();
        if (_currentViewType == VIEW_TYPE.APPLICANT)
            ShowApplicants();
        else
            ShowMembers();
    }

    /// <summary>The card above.</summary>
    private void SetGuildData(NetGuildData guild)
    {
        _selectGuildData = guild;
        _imageMark.Sprite = UiUtil.GetGuildMarkSprite(guild.mark);
        _textName.Text = guild.name;
        _textMaster.Text = guild.master_name;
        _textMemberCount.Text = $"{guild.member_num} / {guild.member_max}";
        _textJoinType.Text = DescribeJoinType(guild);
        var level = TableUtil.GetGuildLevel(guild.exp);
        var (low, high) = (level > 1 ? TableUtil.GetGuildMaxExp(level - 1) : 0, TableUtil.GetGuildMaxExp(level));
        _textLevel.Text = $"{StringId.STRING_ID_10031} {StringId.LEVEL} {level}";
        _sliderExp.Value = Math.Clamp((guild.exp - low) / (float)Math.Max(1, high - low), 0, 1);
        _textExp.Text = $"({(int)(_sliderExp.Value * 100)}%)";
        var hasAttended = UserManager.Instance.PlayerData is not { is_guild_attend: 0 };
        _textAttendance.Text = hasAttended ? StringId.STRING_ID_80077 : StringId.STRING_ID_10092;
        _buttonAttendance.Interactable = !hasAttended;
        _textGreeting.Text = guild.greet_message.Length > 0 ? guild.greet_message : StringId.STRING_ID_80055;
    }

    private void UpdateObjectState()
    {
        var (isList, isOfficer) = (_currentViewType == VIEW_TYPE.GUILD_LIST, Guild.IsHavePermission(GUILD_PERMISSION.ANSWER_APPLICANT));
        var hasCard = !isList || _selectGuildData is not null;
        _objectJoin.SetActive(!hasCard);
        _objectInfo.SetActive(hasCard);
        _objectGreeting.SetActive(hasCard);
        _objectLevel.SetActive(!isList);
        _objectSearch.SetActive(isList);
        _objectApply.SetActive(isList);
        _objectCreate.SetActive(isList);
        _buttonApplicants.Owner.SetActive(isOfficer && _currentViewType == VIEW_TYPE.MEMBER);
        _objectMembers.SetActive(isOfficer && _currentViewType == VIEW_TYPE.APPLICANT);
        _objectLeave.SetActive(!isList && Guild.IsJoined());
        _objectModify.SetActive(!isList && isOfficer);
        _objectNoApplicant.SetActive(_currentViewType == VIEW_TYPE.APPLICANT && _requestBoardDataList.Count == 0);
        _textList.Text = _currentViewType switch
        {
            VIEW_TYPE.MEMBER => StringId.GUILD_MEMBERS,
            VIEW_TYPE.APPLICANT => StringId.GUILD_REQUESTS,
            _ => StringId.FIND_GUILD,
        };
    }

    private void ClearSlots()
    {
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
        _guildDataList.Clear();
    }

    private T Spawn<T>(string name) where T : Component
    {
        var slot = _spawnPool.Spawn(name, _scrollRect.Content!.Owner)!;
        _slotInstances.Add(slot);
        return slot.Get<T>()!;
    }

    private void SendJoinableGulidList()
    {
        if (IsBlockSendPacket())
            return;
        ClearSlots();
        _blockSendPacketDeltaTime = SEND_PACKET_DELAY_TIME;
        OnlineManager.Instance.SendGetJoinableGuildList(ev =>
        {
            if (!ev.IsOk || !IsShown(VIEW_TYPE.GUILD_LIST))
                return;
            if (ev.guildList.Count == 0)
                UiUtil.SetSimpleMessage(StringId.STRING_ID_10441);
            ShowGuilds(ev.guildList);
        });
    }

    private void ShowGuilds(List<NetGuildData> guilds)
    {
        ClearSlots();
        foreach (var guild in guilds)
        {
            var slot = Spawn<UiGuildListSlot>(nameof(UiGuildListSlot));
            slot.Index = _guildDataList.Count;
            _guildDataList.Add(guild);
            slot.SetGuild(guild, () => OnClickGuildSlot(slot));
            slot.SetSelected(guild.guild_id == SelectedGuildId);
        }
        _scrollRect.ResetScrollPosition();
    }

    /// <summary>A second touch puts the guild away again.</summary>
    private void OnClickGuildSlot(UiGuildListSlot touched)
    {
        if (!_guildDataList.IsValid(touched.Index))
            return;
        var guild = _guildDataList[touched.Index];
        if (guild.guild_id == SelectedGuildId)
            _selectGuildData = null;
        else
            SetGuildData(guild);
        foreach (var instance in _slotInstances)
        {
            if (instance.Get<UiGuildListSlot>() is { } slot)
                slot.SetSelected(_guildDataList[slot.Index].guild_id == SelectedGuildId);
        }
        UpdateObjectState();
    }

    private void ShowMembers()
    {
        ClearSlots();
        Guild.SortMember();
        foreach (var (i, member) in Guild.GetAllGuildMembers().Index())
        {
            var slot = Spawn<UiGuildUserSlot>(nameof(UiGuildUserSlot));
            slot.SetInfo(member, OnClickMemberSlot);
            slot.Index = i;
        }
        _scrollRect.ResetScrollPosition();
    }

    private void OnClickMemberSlot(UiGuildUserSlot slot)
    {
        var members = Guild.GetAllGuildMembers();
        if (!Guild.IsHavePermission(GUILD_PERMISSION.APPOINT_ROLE) || !members.IsValid(slot.Index)
            || members[slot.Index] is not { } member || member.pid == UserManager.Instance.Pid || (int)Guild.GetMyGuildRole() < member.guild_role)
            return;
        var popup = UiUtil.MainUiController?.GetWindow<UiGuildManagementPopupWindow>();
        popup?.SetUserInfo(member);
        popup?.Open();
    }

    private void SendApplicantList()
    {
        _buttonApplicants.Interactable = false;
        _deltaTimeInvitationOn = INVITATION_DELAY_TIME;
        OnlineManager.Instance.SendGetGuildBoardListByType("0", REQUEST_BOARD_COUNT, GUILD_BOARD_TYPE.JOIN_APPLICATION, ev =>
        {
            if (!ev.IsOk || !IsShown(VIEW_TYPE.APPLICANT))
                return;
            _requestBoardDataList.Clear();
            _requestBoardDataList.AddRange(ev.guildBoardList
                .Where(static entry => entry.state == 1 && entry.guild_id == UserManager.Instance.PlayerData?.guild_id)
                .DistinctBy(static entry => entry.serial_code));
            ShowApplicants();
        });
    }

    private void ShowApplicants()
    {
        ClearSlots();
        foreach (var application in _requestBoardDataList)
            Spawn<UiGuildJoinApplicantSlot>(nameof(UiGuildJoinApplicantSlot)).SetGuildBoardData(application);
        UpdateObjectState();
    }

    /// <summary>Shortly before midnight it costs the reward of the day.</summary>
    private static void OnConfirmLeaveGuild(bool isOk)
    {
        if (!isOk)
            return;
        if (DateUtil.IsPass(TimeManager.Instance.NextDay.AddMinutes(-MinutesBeforeMidnight)))
            UiUtil.SetMessage(StringId.STRING_ID_10455, BuiltInStringId.STRING_ID_34, Leave, MessageWindowType.TwoButton);
        else
            Leave(true);

        static void Leave(bool isOk)
        {
            if (isOk)
                OnlineManager.Instance.SendLeaveGuild();
        }
    }
}

/// <summary>A guild in a list.</summary>
public sealed class UiGuildListSlot : Component
{
    public delegate void ClickEvent();

    private Image _imageMark;
    private RichText _textName;
    private RichText _textCount;
    private RichText _textJoinType;
    private RichText? _textScore;
    private SceneObject _objectSelected;

    public ClickEvent? OnClickEvent { get; private set; }

    public int Index { get; set; }

    public void SetGuild(NetGuildData guild, ClickEvent onClick)
    {
        SetGuildIcon(guild.mark);
        SetGuildName(guild.name);
        SetGuildCount(guild.member_num, guild.member_max);
        SetGuildJoinType((GUILD_JOIN_TYPE)guild.join_type);
        SetScore(guild.total_atk);
        SetButtonEvent(onClick);
    }

    public void SetGuildName(string content) => _textName.Text = content;

    public void SetGuildIcon(int mark) => _imageMark.Sprite = UiUtil.GetGuildMarkSprite(mark);

    public void SetGuildCount(int memberCount, int memberMax) => _textCount.Text = $"{memberCount}/{memberMax}";

    public void SetGuildJoinType(GUILD_JOIN_TYPE joinType) => _textJoinType.Text = UiUtil.GetGuildJoinTypeString(joinType);

    public void SetScore(string score) => _textScore?.Text = BigInteger.TryParse(score, out var value) ? value.ToDamagePrice() : "-";

    public void SetSelected(bool isOn) => _objectSelected.SetActive(isOn);

    public void SetButtonEvent(ClickEvent? ev) => OnClickEvent = ev;

    public void OnClickSlotButton() => OnClickEvent?.Invoke();
}

/// <summary>Somebody who would like to join.</summary>
public sealed class UiGuildJoinApplicantSlot : UiBaseReuseSlot
{
    private RichText _textName;
    private RichText _textMessage;
    private Image _imagePortrait;
    private Image _imageBorder;
    private SceneObject _objectButtons;
    private long _targetPid;
    private string _serialCode = "";

    public void SetGuildBoardData(NetGuildBoardData data)
    {
        (_targetPid, _serialCode) = (data.pid, data.serial_code);
        _textName.Text = data.name;
        _textMessage.Text = data.message.Length > 1 && StringUtil.FromJsonToString(data.message) is [_, { Length: > 0 } level, ..]
            ? $"Lv. {level}"
            : StringId.STRING_ID_10436;
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(data.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(data.border_idx);
        _objectButtons.SetActive(GuildHandler.Instance.IsHavePermission(GUILD_PERMISSION.ANSWER_APPLICANT));
    }

    public void OnClickAccept() => OnlineManager.Instance.AnswerApplicant(_targetPid, 1, _serialCode);

    public void OnClickDenied() => OnlineManager.Instance.AnswerApplicant(_targetPid, 0, _serialCode);
}
