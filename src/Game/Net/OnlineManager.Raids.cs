/*
 * Takes the player through a raid room: creating or entering it, getting ready, fighting, and
 * leaving. A created room is entered at once, and OnEnterRaidRoom opens the window and sets the
 * RoomInfo in UserManager, which stands for being in a room. OnRaidRoomPrepare then builds the
 * EntityRaidWorld, OnRaidRoomStart starts it, and OnRaidRoomFinish ends the battle. Messages that
 * need the window or the raid world do nothing to it when it is not there. Requests get an answer;
 * what goes through Notify does not.
 */
namespace Quellmoor.Game;

/// <summary>Rooms in which players gather for a raid. The server leads them; the client follows.</summary>
public sealed partial class OnlineManager
{
    /// <summary>The seed of the last raid; whoever reports its end names it.</summary>
    private long _raidRandomSeed;

    /// <summary>The callback passes the answer on to <see cref="OnGetRaidInfoList"/>.</summary>
    public void SendGetRaidInfoList(int page, int countPerPage, Action<NetGetRaidInfoList> callback) =>
        New<NetGetRaidInfoList>().Send(page, countPerPage, callback);

    public void OnGetRaidInfoList(NetGetRaidInfoList ev) { }

    /// <summary>
    /// Send takes the password before the title, the other way round than this method, and as both
    /// are strings the compiler would not notice a swap. A callback given here replaces
    /// OnCreateRaidRoom, and with it the step into the new room.
    /// </summary>
    public void SendCreateRaidRoom(int raidAttrIdx, string title, string pw, Action<NetCreateRaidRoom>? callback = null) =>
        New<NetCreateRaidRoom>().Send(raidAttrIdx, pw, title, callback ?? OnCreateRaidRoom);

    public void SendEnterRaidRoom(string roomId, string roomServerId, string password) =>
        New<NetEnterRaidRoom>().Send(roomId, roomServerId, password, OnEnterRaidRoom);

    public void SendRequestRaidRoomState() => New<NetRequestRaidRoomState>().Send(static ev => Finish(ev));

    /// <summary>Leaves the room, and its raid.</summary>
    public void SendLeaveRoom()
    {
        // No answer is awaited, so the client leaves right after sending.
        Notify<NetLeaveRoom>(static notify => notify.Send());
        LeaveRoom();
    }

    public void SendReadyRoomGame(int flag) => Notify<NetReadyRoomGame>(notify => notify.Send(flag));

    public void SendRoomBan(long targetPid) => Notify<NetRoomBan>(notify => notify.Send(targetPid));

    /// <summary>Tells the server that everything is ready for a battle with others.</summary>
    public void SendFinishPrepare() => Notify<NetFinishPrepare>(static notify => notify.Send());

    public void OnRoomPlayerEnter(NetGamePlayerInfo playerData)
    {
        Log.Info($"roomPlayerEnter {playerData.pid}");
        UiUtil.RaidRoom?.AddPlayerInfo(playerData);
    }

    /// <summary>Shows that somebody has left, and who leads now.</summary>
    public void OnRoomPlayerLeave(long pid, long leaderPid)
    {
        Log.Info($"roomPlayerLeave {pid}, led by {leaderPid}");
        UiUtil.RaidRoom?.RemovePlayerInfo(pid, leaderPid);
        // One's own departure clears the room and closes the window; anybody else's only takes his
        // fighter out of a raid that is running. Without PlayerData the comparison is false and
        // the second branch is tried.
        if (pid == UserManager.Instance.PlayerData?.pid)
        {
            UserManager.Instance.SetRoomInfo(null);
            UiUtil.QuitRaidRoom();
        }
        else if (GM.GetWorld<EntityRaidWorld>() is { } raid)
        {
            raid.Contexts.Player.DestroyNetworkPlayer(pid);
        }
    }

    public void OnRoomPlayerReady(long pid, int ready)
    {
        Log.Info($"roomPlayerReady {pid}: {ready}");
        UiUtil.RaidRoom?.OnPlayerReady(pid, ready);
    }

    /// <summary>Tells the player that the leader has sent him away.</summary>
    public void OnRoomBan(int resultCode)
    {
        Log.Info($"roomBan {(RESULT_CODE)resultCode}");
        UiUtil.SetSimpleMessage(StringId.BANNED_FROM_ROOM);
        UiUtil.QuitRaidRoom();
        // Not SendLeaveRoom, which would also notify the server of leaving a room that it has just
        // sent the player out of.
        LeaveRoom();
    }

    public void OnRaidRoomReadyTimeout(int timeoutSeconds)
    {
        Log.Info($"raidRoomReadyTimeout {timeoutSeconds}");
        UiUtil.RaidRoom?.SetStartTimer(timeoutSeconds);
    }

    /// <summary>Shows the player his room again.</summary>
    public void OnRaidRoomState(
        List<NetGamePlayerInfo> playerInfoList, int raidAttrIdx, long leaderPid, string title, string password, int timeoutMilliseconds)
    {
        Log.Info($"raidRoomState {raidAttrIdx}, led by {leaderPid}, {playerInfoList.Count} players, {timeoutMilliseconds} ms");
        UiUtil.OpenRaidRoom()?.SetRoomEnterInfo(playerInfoList, raidAttrIdx, leaderPid, title, password, timeoutMilliseconds);
    }

    /// <summary>Builds the field, once everybody is there.</summary>
    public void OnRaidRoomPrepare(
        long randomSeed, List<NetGamePlayerInfo> playerInfoList, List<NetGameMonsterInfo> monsterInfoList, int raidAttrIdx)
    {
        Log.Info($"raidRoomPrepare {raidAttrIdx}: {playerInfoList.Count} players, {monsterInfoList.Count} monsters, seed {randomSeed}");
        // The seed and both lists must be in place before Enter, which is given nothing but the
        // raid's index.
        _raidRandomSeed = randomSeed;
        EntityRaidWorld.playerInfoList = playerInfoList;
        EntityRaidWorld.monsterInfoList = monsterInfoList;
        EntityRaidWorld.Enter(raidAttrIdx);
    }

    public void OnRaidRoomStart()
    {
        Log.Info("raidRoomStart");
        GM.GetWorld<EntityRaidWorld>()?.OnStart();
    }

    public void OnRaidRoomFinish(int clear, string raidScore, int todayRaidCount, int rank)
    {
        Log.Info($"raidRoomFinish {clear}, {raidScore}, number {todayRaidCount} of today, rank {rank}");
        var user = UserManager.Instance;
        UiUtil.QuitRaidRoom();
        // The server's count replaces the local one instead of adding to it, so a message that
        // comes twice does not count twice.
        user.PlayerData?.today_raid_count = todayRaidCount;
        user.ApplyRankInfo((int)RANK_TYPE.RAID, rank, raidScore);
        // Only the room is forgotten. The world stays, because EndBattle still needs it below, and
        // LoseRoom finds no room from here on and keeps silent.
        user.SetRoomInfo(null);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_MULTIPLAY, 0, 1);
        GM.GetWorld<EntityRaidWorld>()?.EndBattle(raidScore, isWon: clear != 0);
    }

    public void OnRaidRoomClearReward(
        List<NetRewardInfo> rewardList, List<NetBagData> bagList, List<NetIntStringPairInfo> updatedPlayerProperties)
    {
        Log.Info($"raidRoomClearReward {rewardList.Count}");
        // Goods are taken in whether or not the raid world still stands; only showing them depends
        // on it.
        UserManager.Instance.ApplyBagDatas(bagList);
        UserManager.Instance.UpdatePlayerProperties(updatedPlayerProperties);
        GM.GetWorld<EntityRaidWorld>()?.ShowRewards(rewardList.ToRewards(isConvertOrbPoint: true));
    }

    public void OnCreateRaidRoom(NetCreateRaidRoom ev)
    {
        if (ev.IsOk)
        {
            UiUtil.QuitRaidCreation();
            // Enters with the id, server and password from the answer, not with what was typed.
            // After a refusal the window for creating a room is not closed.
            SendEnterRaidRoom(ev.newRoomId, ev.serverId, ev.password);
        }
        else
        {
            UiUtil.SetSimpleMessage(ToReason((RESULT_CODE)ev.resultCode));
        }
    }

    private static void OnEnterRaidRoom(NetEnterRaidRoom ev)
    {
        var result = (RESULT_CODE)ev.resultCode;
        Log.Info($"OnEnterRaidRoom() {result}");
        if (ev.IsOk)
        {
            UiUtil.OpenRaidRoom()?.SetRoomEnterInfo(ev.playerInfoList, ev.raidAttrIdx, ev.leaderPid, ev.title, ev.password, 0);
            UserManager.Instance.SetRoomInfo(new RoomInfo(ev.leaderPid, ev.title, ev.password));
        }
        else
        {
            // On entering, ERR_INVALID_PARAMETER means a wrong password, so it is caught before
            // ToReason, which would give the general NOT_POSSIBLE used when creating.
            UiUtil.SetSimpleMessage(result == RESULT_CODE.ERR_INVALID_PARAMETER ? StringId.WRONG_PASSWORD : ToReason(result));
            // After a wrong password the list of raids is left alone; other refusals, such as a
            // room that is gone or full, refresh it.
            if (result != RESULT_CODE.ERR_INVALID_PARAMETER)
                UiUtil.RefreshRaids();
        }
    }

    /// <summary>Forgets the room, as the server has done, and tells the player. Of a raid that had begun he hears once he is out of it.</summary>
    private void LoseRoom()
    {
        // Makes a second call harmless, and one after the player has left by himself.
        if (UserManager.Instance.RoomInfo is null)
            return;
        UserManager.Instance.SetRoomInfo(null);
        // QuitRaidRoom has to stand first: it must run during a raid too, and with the operands
        // swapped the window would stay open there.
        if (UiUtil.QuitRaidRoom() && !GM.IsWorld<EntityRaidWorld>())
            StartRoutine(UiUtil.TellOnTheRoad(StringId.ROOM_LEFT));
    }

    /// <summary>Why there is no room for the player.</summary>
    private static string ToReason(RESULT_CODE result) => result switch
    {
        RESULT_CODE.ERR_NOT_EXIST => StringId.ROOM_GONE,
        RESULT_CODE.ERR_FULL => StringId.ROOM_FULL,
        RESULT_CODE.ERR_NOT_ON_SCHEDULE => StringId.CANNOT_GO_IN,
        RESULT_CODE.ERR_DENY or RESULT_CODE.ERR_INVALID_PARAMETER => StringId.NOT_POSSIBLE,
        _ => $"{result}",
    };

    /// <summary>
    /// The client's half of leaving, shared by SendLeaveRoom and OnRoomBan. It sends nothing.
    /// </summary>
    private static void LeaveRoom()
    {
        UserManager.Instance.SetRoomInfo(null);
        EntityRaidWorld.Exit();
    }

    /// <summary>Tells the server something that it does not answer.</summary>
    private static void Notify<T>(Action<T> send) where T : NetNotify, new()
    {
        // The message is given back by Free as soon as send returns, so send must neither keep it
        // nor use it later.
        var notify = New<T>();
        send(notify);
        Free(notify);
    }
}
