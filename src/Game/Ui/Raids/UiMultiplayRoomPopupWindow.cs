/*
 * Keeps the players of one raid room in the order they came and draws them into the slots.
 * SetRoomEnterInfo fills the room; later calls add, remove or mark a player and end in
 * UpdatePlayers, which draws the slots anew. The buttons for ready, cancel and ban just send a
 * request, and the picture changes when those calls come in. A countdown runs each frame while a
 * start time is set.
 */
namespace Quellmoor.Game;

/// <summary>The room in which players gather for a raid. The server begins it when all are ready.</summary>
public sealed class UiMultiplayRoomPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const float MillisecondsToSeconds = 0.001f;

    private readonly List<NetGamePlayerInfo> _playerInfoList = [];

    private RichText _textTitle;
    private RichText _textPassword;
    private RichText _textTimer;
    private SceneObject _objectTimer;

    /// <summary>Open to everybody, or locked.</summary>
    private Toggle[] _toggles = new Toggle[2];

    private List<UIRaidRoomCharSlotCtrl> _charSlotCtrls;
    private Button _buttonReady;
    private Button _buttonCancel;
    private long _leaderPid;
    private float _timeStartRoom;
    private PressRest _rest;   // a second press would undo the first, or send away whoever moves up

    public bool IamLeader => MyPid == _leaderPid;

    private static long MyPid => UserManager.Instance.PlayerData?.pid ?? 0;

    public override void Open()
    {
        base.Open();
        UIManager.Instance.QuitOpenedWindow<UiMultiplayPopupWindow>();
    }

    public void SetRoomEnterInfo(
        List<NetGamePlayerInfo> players, int raidAttrIdx, long leaderPid, string title, string password, int timeoutMilliseconds)
    {
        if (TableManager.Instance.RaidTableData.FindData(raidAttrIdx) is { } raid)
            _textTitle.Text = LocalizeUtil.GetText(raid.name_idx);
        var isOpen = password.Length == 0;
        // Toggle 0 stands for a room without a password, toggle 1 for one with it.
        _toggles[isOpen ? 0 : 1].IsOn = true;
        _textPassword.Text = isOpen ? "-" : password;
        _leaderPid = leaderPid;
        _playerInfoList.Clear();
        // The entries go into the window's own list, so later joins and leaves do not change the
        // list of the caller.
        _playerInfoList.AddRange(players);
        // The time comes in milliseconds and the countdown runs in seconds: 15000 becomes 15.
        SetStartTimer(timeoutMilliseconds * MillisecondsToSeconds);
        UpdatePlayers();
    }

    /// <summary>The raid begins then; 0 is not yet known.</summary>
    public void SetStartTimer(float seconds)
    {
        _objectTimer.SetActive(seconds > 0);
        _timeStartRoom = seconds;
    }

    /// <summary>Who was there already stands at the end now.</summary>
    public void AddPlayerInfo(NetGamePlayerInfo player)
    {
        // Removing first keeps one entry for each pid; a player who comes again loses the old
        // place, and those behind move up.
        _playerInfoList.RemoveAll(known => known.pid == player.pid);
        _playerInfoList.Add(player);
        UpdatePlayers();
    }

    public void RemovePlayerInfo(long pid, long leaderPid)
    {
        _playerInfoList.RemoveAll(known => known.pid == pid);
        // Whoever leaves may have been the leader, so the new one is set before the redraw, which
        // places crown and ban buttons by it.
        _leaderPid = leaderPid;
        UpdatePlayers();
    }

    public void OnPlayerReady(long pid, int ready)
    {
        // A pid that is not in the list changes nothing.
        _playerInfoList.Find(player => player.pid == pid)?.ready = ready;
        UpdatePlayers();
    }

    /// <summary>Those who came first have the places.</summary>
    public void UpdatePlayers()
    {
        // Counts the slots and not the players: a slot without a player is given null, and players
        // beyond the last slot are not drawn.
        for (var i = 0; i < _charSlotCtrls.Count; i++)
        {
            var slot = _charSlotCtrls[i];
            var player = i < _playerInfoList.Count ? _playerInfoList[i] : null;
            slot.UpdatePlayerInfo(player);
            if (player is null)
                continue;
            var isMe = player.pid == MyPid;
            slot.SetActiveCrown(player.pid == _leaderPid);
            slot.SetReady(true, player.ready != 0);
            // The leader can ban the others but not himself.
            slot.SetEnableBan(IamLeader && !isMe, OnClickBan);
            if (!isMe)
                continue;
            // Ready and cancel show one at a time, by the state in the list and not by the press.
            _buttonReady.Owner.SetActive(player.ready == 0);
            _buttonCancel.Owner.SetActive(player.ready != 0);
        }
    }

    public void OnClickReady() => PressOnce(static () => OnlineManager.Instance.SendReadyRoomGame(1));

    public void OnClickCancel() => PressOnce(static () => OnlineManager.Instance.SendReadyRoomGame(0));

    public void OnClickBan(long pid) => PressOnce(() => OnlineManager.Instance.SendRoomBan(pid));

    /// <summary>Closing the window alone keeps the place.</summary>
    public void OnClickExit()
    {
        // Gives up the place on the server; closing by OnClickX alone would not send this.
        OnlineManager.Instance.SendLeaveRoom();
        OnClickX();
    }

    protected override void OnFrame()
    {
        if (_timeStartRoom <= 0)
            return;
        _timeStartRoom -= Clock.Delta;
        // The end of the countdown hides the clock and does no more; nothing here starts the raid.
        if (_timeStartRoom <= 0)
            _objectTimer.SetActive(false);
        else
            _textTimer.Text = _timeStartRoom.ToString("0.#", LocalizeUtil.Numbers);
    }

    /// <summary>
    /// Drops a press while the rest from an earlier one still runs. Ready, cancel and ban share
    /// that rest, so a press on one holds back the others too.
    /// </summary>
    private void PressOnce(Action act)
    {
        if (_rest.IsOn)
            return;
        _rest.Start();
        act();
    }
}
