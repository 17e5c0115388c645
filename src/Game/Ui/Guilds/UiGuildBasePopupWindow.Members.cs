/*
 * Draws the member list and the applicant list and guards the change between the two. Turn goes
 * through SetViewState, whose Refresh draws what is known and asks for more if needed.
 * SendApplicantList fetches applications into _requestBoardDataList, and ShowApplicants draws from
 * there; an answered application is removed from that list by its serial code without a new
 * request.
 */
namespace Quellmoor.Game;

/// <summary>Everybody in the own guild, and who would like to join.</summary>
public sealed partial class UiGuildBasePopupWindow
{
    private const int REQUEST_BOARD_COUNT = 20;
    private const float INVITATION_DELAY_TIME = 1;

    /// <summary>
    /// Outlives a change of view, so the last known applicants can be drawn before a new answer
    /// arrives; Quit empties it.
    /// </summary>
    private readonly List<NetGuildBoardData> _requestBoardDataList = [];
    private SceneObject _objectNoApplicant;
    private SceneObject _objectMembers;
    private Button _buttonApplicants;
    private Delay _deltaTimeInvitationOn;
    private PressRest _turn;

    /// <summary>An application was answered.</summary>
    public void RemoveRequestBoardData(string serialCode)
    {
        _requestBoardDataList.RemoveAll(entry => entry.serial_code == serialCode);
        if (_currentViewType == VIEW_TYPE.APPLICANT)
            ShowAllApplicants();
    }

    public void OnClickJoinApplicantButton() => Turn(VIEW_TYPE.APPLICANT);

    public void OnClickMemberListButton() => Turn(VIEW_TYPE.MEMBER);

    private void Turn(VIEW_TYPE view)
    {
        // A press is dropped while the rest from the last change still runs; SetViewState itself
        // does not check this.
        if (_turn.IsOn)
            return;
        _turn.Start();
        SetViewState(view);
    }

    /// <summary>Whoever reads further down stays there when something changes.</summary>
    private void ShowMembers()
    {
        // Has to be read before ClearSlots empties _slotInstances. Only when the first row was no
        // member, or there was no row, does the list go back to its top.
        var areShown = _slotInstances is [var first, ..] && first.Get<UiGuildUserSlot>() is not null;
        ClearSlots();
        Guild.SortMember();
        foreach (var (i, member) in Guild.GetAllGuildMembers().Index())
        {
            var slot = Spawn<UiGuildUserSlot>();
            slot.SetInfo(member, OnClickMemberSlot);
            // OnClickMemberSlot finds the member by this position, so the list is sorted before
            // the slots are spawned.
            slot.Index = i;
        }
        if (!areShown)
            _scrollRect.ResetScrollPosition();
    }

    private void OnClickMemberSlot(UiGuildUserSlot slot)
    {
        var members = Guild.GetAllGuildMembers();
        // The list may have changed since the row was drawn, so the index is checked again. The
        // player's own row and members with a higher role number do nothing; an equal number
        // passes.
        if (!Guild.IsHavePermission(GUILD_PERMISSION.APPOINT_ROLE) || !members.IsValid(slot.Index)
            || members[slot.Index] is not { } member || member.pid == UserManager.Instance.Pid || (int)Guild.GetMyGuildRole() < member.guild_role)
            return;
        var popup = UiUtil.MainUiController?.GetWindow<UiGuildManagementPopupWindow>();
        popup?.SetUserInfo(member);
        popup?.Open();
    }

    private void SendApplicantList()
    {
        // OnFrame switches the button on again when the delay has run out, whether or not the
        // answer has come.
        _buttonApplicants.Interactable = false;
        _deltaTimeInvitationOn.Start(INVITATION_DELAY_TIME);
        _pages.Begin<NetGetGuildBoardListByType>(
            answered => OnlineManager.Instance.SendGetGuildBoardListByType("0", REQUEST_BOARD_COUNT, GUILD_BOARD_TYPE.JOIN_APPLICATION, answered),
            null, ev =>
            {
                if (!IsShown(VIEW_TYPE.APPLICANT))
                    return false;
                // The old list is replaced only once an answer is here and the view is still
                // shown. Entries in another state or for another guild are left out, and of
                // entries with the same serial code the first stays.
                _requestBoardDataList.Clear();
                _requestBoardDataList.AddRange(ev.guildBoardList
                    .Where(static entry => entry.state == 1 && entry.guild_id == UserManager.Instance.PlayerData?.guild_id)
                    .DistinctBy(static entry => entry.serial_code));
                ShowAllApplicants();
                return false;
            });
    }

    /// <summary>
    /// Used where the list is known to be current, so that an empty one may be announced.
    /// ShowApplicants alone also runs before the answer, when an empty list says nothing yet.
    /// </summary>
    private void ShowAllApplicants()
    {
        ShowApplicants();
        _objectNoApplicant.SetActive(_requestBoardDataList.Count == 0);
    }

    private void ShowApplicants()
    {
        ClearSlots();
        foreach (var application in _requestBoardDataList)
            Spawn<UiGuildJoinApplicantSlot>().SetGuildBoardData(application);
        UpdateObjectState();
    }
}
