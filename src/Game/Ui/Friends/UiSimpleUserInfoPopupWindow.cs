/*
 * Loads one player's overview from the server and offers to befriend, unfriend, block or report
 * that player. SetTargetPID is the entry: it stores the id and starts Load, which ends in Refresh,
 * in the timeout state or, when nobody was found, in closing the window.
 * _cachedNetPlayerOverviewData holds the player found by the last load until Quit clears it, and
 * the actions that need more than the id check it first. UiFriendInfoPopupWindow is the same card
 * as a window type of its own, opened from the friend slot.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>Another player's card, asked for when it opens.</summary>
public class UiSimpleUserInfoPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    public enum STATE_TYPE
    {
        LOADING, COMPLETE, TIMEOUT, MAX,
    }

    private const float DelaySeconds = 0.5f;
    private const float WAIT_PACKET_TIME = 10;

    private readonly SceneObject[] _stateInstances = new SceneObject[(int)STATE_TYPE.MAX];
    private readonly SingleRequest _request = new();

    private Image _imagePortrait;
    private Image _imageBorder;
    private Image _imageGuildMark;
    private RichText _textGuildName;
    private RichText _textName;
    private RichText _textLevel;
    private Button _buttonAddFriend;
    private RichText _textAddFriend;
    private Button _buttonRemoveFriend;
    private NetPlayerOverviewData? _cachedNetPlayerOverviewData;
    private Routine? _loading;

    /// <summary>0 while it is closed.</summary>
    public long Pid { get; private set; }

    public void SetTargetPID(long pid)
    {
        Pid = pid;
        // A new target or a retry replaces the running load; otherwise the older answer could be
        // drawn under the new id.
        _loading?.Stop();
        _loading = StartRoutine(Load());
    }

    public override void Quit()
    {
        _loading?.Stop();
        Pid = 0;
        _cachedNetPlayerOverviewData = null;
        base.Quit();
    }

    public void OnClickRetryButton() => SetTargetPID(Pid);

    /// <summary>What can only fail is not sent, and the player knows why.</summary>
    public void OnClickAddFriend()
    {
        if (OnlineManager.CanRequestFriend(Pid))
            _request.Send<NetRequestFriend>(
                callback => OnlineManager.Instance.SendRequestFriend(Pid, callback), OnlineManager.Instance.OnReceiveRequestFriend, ev =>
                {
                    // The window may have been closed while the answer was under way, and Quit
                    // empties the cache that Refresh relies on.
                    if (ev.IsOk && _cachedNetPlayerOverviewData is not null && this.IsAlive())
                        Refresh();
                });
    }

    public void OnClickDeleteFriend()
    {
        // The popup gets this card's Quit as its callback, so a confirmed removal closes both.
        if (_cachedNetPlayerOverviewData is { } player)
            UIManager.Instance.OpenWindow<UiFriendDeletePopupWindow>()?.SetInfo(player, Quit);
    }

    public void OnClickBanButton()
    {
        if (_cachedNetPlayerOverviewData is not { } player)
            return;
        if (ChattingManager.Instance.IsBannedPid(Pid))
        {
            UiUtil.SetSimpleMessage(StringId.ALREADY_BLOCKED);
            return;
        }
        UiUtil.SetSimpleMessage(StringId.BLOCKED);
        // Must come before Quit, which sets Pid to 0.
        ChattingManager.Instance.AddBanPid(Pid, player.name);
        Quit();
    }

    /// <summary>Nobody else hears of it: the player is told what he can do himself.</summary>
    public void OnClickReportButton()
    {
        UiUtil.SetSimpleMessage(StringId.REPORTED);
        Quit();
    }

    /// <summary>
    /// Needs a cached player; Load and OnClickAddFriend check for one before they call.
    /// </summary>
    protected virtual void Refresh()
    {
        SetState(STATE_TYPE.COMPLETE);
        var player = _cachedNetPlayerOverviewData!;
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(player.border_idx);
        var hasGuild = player.guild_name.Length > 0;
        _textGuildName.Owner.SetActive(hasGuild);
        _imageGuildMark.Owner.SetActive(hasGuild);
        if (hasGuild)
        {
            _textGuildName.Text = player.guild_name;
            _imageGuildMark.Sprite = UiUtil.GetGuildMarkSprite(player.guild_mark);
        }
        _textName.Text = player.name;
        _textLevel.Text = $"{StringId.LEVEL} {player.level}";
        _buttonAddFriend.Owner.SetActive(!FriendUtil.IsFriend(Pid));
        _buttonRemoveFriend.Owner.SetActive(FriendUtil.IsFriend(Pid));
        // A request already sent keeps the button visible but idle, with another text.
        var isAsked = FriendUtil.FriendHandler.GetFriendState(Pid) == FRIEND_STATE.REQUEST;
        _buttonAddFriend.IsIdle = isAsked;
        _textAddFriend.Text = isAsked ? StringId.FRIENDSHIP_ASKED : StringId.ASK_FOR_FRIENDSHIP;
    }

    private IEnumerator Load()
    {
        SetState(STATE_TYPE.LOADING);
        // This passes before the request is even sent, so the longest wait is about 0.5 + 10 =
        // 10.5 seconds.
        yield return Wait.Seconds(DelaySeconds);
        STATE_TYPE? state = null;
        NetPlayerOverviewData? found = null;
        // An answer sets state to COMPLETE even when it is not ok; found then stays null and the
        // card closes as not found. Only the time limit leads to TIMEOUT.
        new SingleRequest(WAIT_PACKET_TIME).Send<NetSearchPlayer>(
            callback => OnlineManager.Instance.SendSearchPlayer(Pid, "", callback), null,
            ev => (state, found) = (STATE_TYPE.COMPLETE, ev.IsOk ? ev.playerOverview : null), _ => state = STATE_TYPE.TIMEOUT);
        while (state is null)
            yield return null;
        _cachedNetPlayerOverviewData = found;
        if (state == STATE_TYPE.TIMEOUT)
            SetState(STATE_TYPE.TIMEOUT);
        else if (found is not null)
            Refresh();
        else
            OnPlayerNotFound();
    }

    private void OnPlayerNotFound()
    {
        Quit();
        UiUtil.SetSimpleMessage(StringId.NOTHING_FOUND);
    }

    private void SetState(STATE_TYPE state) => _stateInstances.ShowOnly((int)state);
}

/// <summary>The card of somebody in the list of friends.</summary>
public sealed class UiFriendInfoPopupWindow : UiSimpleUserInfoPopupWindow;
