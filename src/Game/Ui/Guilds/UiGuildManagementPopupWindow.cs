/*
 * Shows one guild member and offers the steps the player's own role allows. SetUserInfo stores the
 * target and has to come before Open, because Open calls Refresh, which picks the buttons from the
 * stored role. A button goes through Ask for confirmation, then sends its request, and OnResult
 * tells the outcome and closes the window where the matter is settled. Quit resets the target's id
 * and role.
 */
namespace Quellmoor.Game;

/// <summary>What an officer can do with a member: name it officer or leader, or send it away. Each step asks first.</summary>
public sealed class UiGuildManagementPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const long Nobody = long.MinValue;

    private readonly SingleRequest _request = new();
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textRole;
    private RichText _textLastConnection;
    private RichText _textAttendance;
    private Image _imagePortrait;
    private Image _imageBorder;
    private SceneObject _objectMaster;
    private SceneObject _objectSubMaster;
    private SceneObject _objectMember;
    private SceneObject _objectBan;
    private long _targerPid = Nobody;
    private string _targetName = "";
    private GUILD_ROLE _targetGuildRole;

    public void SetUserInfo(NetPlayerOverviewData overview)
    {
        _targerPid = overview.pid;
        _targetName = overview.name;
        _targetGuildRole = (GUILD_ROLE)overview.guild_role;
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(overview.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(overview.border_idx);
        _textName.Text = overview.name;
        _textLevel.Text = $"<size=80%>{StringId.LEVEL}</size> {overview.level}";
        _textRole.Text = _targetGuildRole.ToText();
        _textLastConnection.Text = UserUtil.IsOnlineGuildMember(overview.pid)
            ? StringId.ONLINE
            : UiUtil.ToLastAccessTime(UiGuildUserSlot.Latest(overview), includeConnection: false);
        _textAttendance.Text = UiGuildUserSlot.HasAttended(overview) ? BuiltInStringId.YES : BuiltInStringId.NO;
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Quit()
    {
        _targerPid = Nobody;
        _targetGuildRole = GUILD_ROLE.NONE;
        base.Quit();
    }

    public void Refresh()
    {
        // Without a guild there is no role to compare, so the window closes at once.
        if (!UserUtil.IsJoinGuild())
        {
            UiUtil.SetSimpleMessage(StringId.JOIN_GUILD_FIRST);
            Quit();
            return;
        }
        var mine = GuildHandler.Instance.GetMyGuildRole();
        // Relies on the order of GUILD_ROLE: a higher rank must have the greater value. Equals and
        // superiors, and so the player too, are left without buttons.
        var isSubject = _targetGuildRole < mine && GuildHandler.Instance.IsHavePermission(GUILD_PERMISSION.APPOINT_ROLE);
        _objectMaster.SetActive(isSubject && mine == GUILD_ROLE.MASTER);
        // The role already held is not offered: a leader with the permission sees leader, member
        // and removal for an officer, but not officer.
        _objectSubMaster.SetActive(isSubject && _targetGuildRole != GUILD_ROLE.SUB_MASTER);
        _objectMember.SetActive(isSubject && _targetGuildRole != GUILD_ROLE.NONE);
        _objectBan.SetActive(isSubject);
    }

    public void OnClickApproveMaster() => Appoint(GUILD_ROLE.MASTER, StringId.HAND_GUILD_OVER(_targetName.ToLiteral(), GUILD_ROLE.MASTER.ToText()));

    public void OnClickApproveSubMaster() =>
        Appoint(GUILD_ROLE.SUB_MASTER, StringId.CHANGE_ROLE(_targetName.ToLiteral(), GUILD_ROLE.SUB_MASTER.ToText()));

    public void OnClickApproveMember() => Appoint(GUILD_ROLE.NONE, StringId.CHANGE_ROLE(_targetName.ToLiteral(), GUILD_ROLE.NONE.ToText()));

    public void OnClickBan()
    {
        // Copied before the question: Quit or SetUserInfo may change the fields before the player
        // agrees, and the request must still hit the member named in the question.
        var pid = _targerPid;
        var name = _targetName;
        Ask(StringId.REMOVE_MEMBER(_targetName.ToLiteral()), () => _request.Send<NetBanGuildPlayer>(
            callback => OnlineManager.Instance.SendGuildBanPlayer(pid, callback),
            OnlineManager.Instance.OnReceiveGuildBanPlayer, ev => OnResult(ev.resultCode, name)));
    }

    /// <summary>Not before the last step is answered: a second press on "OK" falls on the button below, and a third would agree to that.</summary>
    private void Ask(string question, Action act)
    {
        if (!_request.IsBusy())
            UiUtil.Ask(StringUtil.ReplaceJosa(question), act);
    }

    /// <summary>
    /// Shared by the three role buttons; NONE is the plain member, so it takes an officer's role
    /// away.
    /// </summary>
    private void Appoint(GUILD_ROLE role, string question)
    {
        var pid = _targerPid;
        var name = _targetName;
        Ask(question, () => _request.Send<NetAppointGuildRole>(
            callback => OnlineManager.Instance.SendAppointGuildRole(pid, role, callback),
            OnlineManager.Instance.OnReceiveApproveRole, ev => OnResult(ev.resultCode, name)));
    }

    private void OnResult(int code, string name)
    {
        // A guild war lock ends here without a message, and the window stays open.
        if ((RESULT_CODE)code is RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_MATCHING or RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_SCHEDULE)
            return;
        // A member who has left counts as settled, like success: the window closes, since there is
        // nobody left to act on. Other failures leave it open.
        var isGone = code == (int)RESULT_CODE.ERR_NOT_FOUND_GUILD_PLAYER;
        UiUtil.SetSimpleMessage(
            isGone ? StringId.MEMBER_LEFT(name.ToLiteral())
            : code == (int)RESULT_CODE.OK ? StringId.DONE : StringId.DID_NOT_WORK);
        if ((isGone || code == (int)RESULT_CODE.OK) && this.IsAlive())
            Quit();
    }
}
