/*
 * Decides which view is shown and holds what the card, member and search code share. RefreshWindow
 * derives the view from the player's membership, Refresh asks for the data that view needs, and
 * UpdateObjectState switches the parts of the window on and off. Late answers check that the
 * window is still open before they draw. Rows come from one pool and are noted in _slotInstances,
 * so ClearSlots has to run before a new list is spawned.
 */
namespace Quellmoor.Game;

/// <summary>
/// Where players come to guilds. Who has none looks through those with room; a member sees the own guild and everybody in it, and its
/// officers see who would like to join.
/// </summary>
public sealed partial class UiGuildBasePopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    public enum VIEW_TYPE
    {
        MEMBER, APPLICANT, GUILD_LIST, MAX,
    }

    private readonly List<SceneObject> _slotInstances = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private UiListPages _pages;
    private RichText _textList;
    private VIEW_TYPE _currentViewType = VIEW_TYPE.GUILD_LIST;

    private static GuildHandler Guild => GuildHandler.Instance;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, RefreshWindow);
        // Placeholders for the time until SetGuildData has a guild to show.
        foreach (var text in (RichText[])[_textName, _textMaster, _textJoinType, _textMemberCount, _textGreeting])
            text.Text = DEFALUT_TEXT;
        RefreshWindow();
    }

    public override void Quit()
    {
        // The selection and the applicants are dropped, but _currentViewType stays, so a member
        // who closed the window on the applicants finds them again.
        _selectGuildData = null;
        _requestBoardDataList.Clear();
        ClearSlots();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        // Runs on each GUILD event too, so joining or leaving while the window is open changes the
        // view. A member who is already in the member or applicant view stays there.
        if (!UserUtil.IsJoinGuild())
        {
            _selectGuildData = null;
            _currentViewType = VIEW_TYPE.GUILD_LIST;
        }
        else if (_currentViewType == VIEW_TYPE.GUILD_LIST)
        {
            _currentViewType = VIEW_TYPE.MEMBER;
            // The member buttons have just appeared where others were, so Turn and
            // OnClickLeaveButton ignore presses for a moment.
            _turn.Start();
        }
        Refresh();
    }

    public void SetViewState(VIEW_TYPE type)
    {
        _currentViewType = type;
        Refresh();
    }

    protected override void OnFrame()
    {
        _blockSendPacketDeltaTime.Elapse();
        if (_deltaTimeInvitationOn.Elapse())
            _buttonApplicants.Interactable = true;
    }

    /// <summary>
    /// IsAlive comes first, as a callback can outlive the window.
    /// </summary>
    private bool IsShown(VIEW_TYPE view) => this.IsAlive() && IsOpen(true) && _currentViewType == view;

    private void Refresh()
    {
        if (_currentViewType == VIEW_TYPE.GUILD_LIST)
        {
            SendJoinableGulidList();
        }
        else
        {
            RefreshGuildData();     // as far as it is known
            // An unknown or old guild is fetched first, and that answer refreshes the window and
            // leads back here. Applicants are therefore only asked for once the guild is known.
            if (!Guild.IsJoined() || GuildIsStale())
                SendGetGuildData();
            else if (_currentViewType == VIEW_TYPE.APPLICANT)
                SendApplicantList();
        }
        UpdateObjectState();
    }

    private void UpdateObjectState()
    {
        var isList = _currentViewType == VIEW_TYPE.GUILD_LIST;
        var isOfficer = Guild.IsHavePermission(GUILD_PERMISSION.ANSWER_APPLICANT);
        // Member views keep the card even before data has come; the guild list has one only while
        // a guild is chosen, and otherwise shows _objectJoin in its place.
        var hasCard = !isList || _selectGuildData is not null;
        _objectJoin.SetActive(!hasCard);
        _objectInfo.SetActive(hasCard);
        _objectGreeting.SetActive(hasCard);
        _objectLevel.SetActive(!isList);
        _buttonAttendance.Owner.SetActive(!isList);
        _objectActivities.SetActive(!isList);
        _objectSearch.SetActive(isList);
        _buttonApply.Owner.SetActive(isList);
        _buttonApply.IsIdle = !hasCard;
        _objectCreate.SetActive(isList);
        _buttonApplicants.Owner.SetActive(isOfficer && _currentViewType == VIEW_TYPE.MEMBER);
        _objectMembers.SetActive(isOfficer && _currentViewType == VIEW_TYPE.APPLICANT);
        _objectLeave.SetActive(!isList && Guild.IsJoined());
        _objectModify.SetActive(!isList && isOfficer);
        // Here the note is only taken away; ShowAllApplicants alone decides when it appears.
        if (_currentViewType != VIEW_TYPE.APPLICANT)
            _objectNoApplicant.SetActive(false);
        _textList.Text = _currentViewType switch
        {
            VIEW_TYPE.MEMBER => StringId.GUILD_MEMBERS,
            VIEW_TYPE.APPLICANT => StringId.GUILD_REQUESTS,
            _ => StringId.FIND_GUILD,
        };
    }

    /// <summary>
    /// The three go together: rows hold indexes into _guildDataList, and _slotInstances must not
    /// keep slots that are back in the pool.
    /// </summary>
    private void ClearSlots()
    {
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
        _guildDataList.Clear();
    }

    private T Spawn<T>() where T : Component
    {
        var slot = _spawnPool.CreateSlot<T>(_scrollRect.Content!.Owner)!;
        _slotInstances.Add(slot.Owner);
        return slot;
    }
}
