using System.Collections;

namespace Quellmoor.Game;

/// <summary>From a connection to an account that is ready to play; the same way again after every lost connection.</summary>
public sealed partial class OnlineManager
{
    private const int RETRY_ENTER_COUNT = 5;
    private const int ProtocolVersion = 100;
    private const int OsType = 2;
    private const int FirstPing = 10;
    private const int PingInterval = 300;
    private const int PingValue = 10000;
    private const int Hair = 2, Face = 3, SkinColor = 5;

    private readonly SingleRequest _enter = new();
    private readonly AccountSearch _accounts = new();
    private int _retryEnterCount;
    private bool _retryingEnter;

    /// <summary>By the server's clock.</summary>
    private DateTime _lastEntered;

    private Routine? _pingLoop;

    /// <summary>Writes who signs in, so that nobody but the server can read it.</summary>
    public static string CreateLoginToken(uint platformType, string pw, long uid, long udid) =>
        Crypt.EncryptAES($"{platformType}|{pw}|{uid}|{udid}");

    /// <summary>Enters the server, once: a second touch of the button must not make a second account.</summary>
    public void SendEnter()
    {
        var context = _netContextData;
        // Another window may have got one by now: a second account would take its place.
        if (context.MyUid == 0)
            SetContextId(_accounts.Present.Uid, _accounts.Present.Pw);
        var token = CreateLoginToken(context.PlatformType, context.MyPw, context.MyUid, context.UniqueDeviceIdentifier);
        Log.Info($"{nameof(NetEnter)} {ProtocolVersion}, {OsType}, {(int)APP_STORE_TYPE.GOOGLEPLAY}");
        _enter.Send<NetEnter>(
            callback => New<NetEnter>().Send(ProtocolVersion, token, OsType, (int)APP_STORE_TYPE.GOOGLEPLAY, 1, null, callback),
            null,
            OrAskAgain<NetEnter>(OnNetEnter),
            failure =>
            {
                if (failure == RequestFailure.Silence)
                    AskToConnectAgain(BuiltInStringId.ENTER_AGAIN);
            });
    }

    public void SendListMyPlayers() => New<NetListMyPlayers>().Send(OrAskAgain<NetListMyPlayers>(OnReceiveListMyPlayers));

    public void SendCreatePlayer(JOB_TYPE jobType, GENDER_TYPE genderType, string nickname) =>
        New<NetCreatePlayer>().Send(nickname, (int)jobType, (int)genderType, Hair, Face, SkinColor, OrAskAgain<NetCreatePlayer>(OnReceiveCreatePlayer));

    public void SendLoadPlayer(long myPid)
    {
        UserManager.Instance.SetPid(myPid);
        New<NetLoadPlayer>().Send(myPid, ConfigUtil.GetUdid(), OrAskAgain<NetLoadPlayer>(OnReceiveLoadPlayer));
    }

    public void SendGetFullPlayerData() => new NetGetFullPlayerData().Send(OrAskAgain<NetGetFullPlayerData>(OnGetFullPlayerData));

    /// <summary>Loads the account anew, which the server has changed by itself.</summary>
    public void OnDataRefresh(DateTime serverDate)
    {
        new NetGetFullPlayerData().Send(ev =>
        {
            OnGetFullPlayerData(ev);
            var user = UserManager.Instance;
            TutorialManager.Instance.SetTutorial(user.TutorialIdx, user.TutorialStep, user.TutorialRepeat);
        });
        UserManager.Instance.SetServerTime(serverDate);
    }

    /// <summary>Tells the player why the server has closed this connection for good, and ends the game.</summary>
    public void OnKick(int resultCode)
    {
        EndGame((RESULT_CODE)resultCode switch
        {
            RESULT_CODE.ERR_DUPLICATE => BuiltInStringId.KICK_SECOND_LOGIN,
            RESULT_CODE.ERR_USER_BLOCKED => BuiltInStringId.KICK_BANNED,
            RESULT_CODE.ERR_NOT_READY_SERVER => BuiltInStringId.KICK_MAINTENANCE,
            _ => BuiltInStringId.CONNECTION_LOST,
        });
    }

    /// <summary>Stops seeking the server, tells the player why, and closes the game.</summary>
    public void EndGame(string reason)
    {
        IsGameQuitReserved = true;
        UiUtil.SetMessageBuiltInFont(reason, BuiltInStringId.NOTICE, QuitAfter, isEscapeQuit: true);
    }

    /// <summary>Lets the player try again where a step of the way in fails: nobody waits for ever at the title.</summary>
    private Action<T> OrAskAgain<T>(Action<T> step) => ev =>
    {
        try
        {
            step(ev);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            AskToConnectAgain(BuiltInStringId.ENTER_AGAIN);
        }
    };

    private void OnNetEnter(NetEnter ev)
    {
        switch ((RESULT_CODE)ev.resultCode)
        {
            case RESULT_CODE.OK: Enter(ev); break;
            case RESULT_CODE.ERR_LOGIN_VALIDATION_FAILED: RetryEnter(); break;
            case RESULT_CODE.ERR_NOT_EXIST_USER: TryNextAccount(); break;
            case RESULT_CODE.ERR_NOT_READY_SERVER: UiUtil.SetMessageBuiltInFont(BuiltInStringId.KICK_MAINTENANCE, "", QuitAfter); break;
            default: UiUtil.SetMessageBuiltInFont(BuiltInStringId.ENTER_FAILED(ev.resultCode), "", QuitAfter); break;
        }
    }

    private void Enter(NetEnter ev)
    {
        Log.Info($"Enter OK. reviewMode({ev.reviewMode})");
        if (_retryingEnter)
        {
            _retryingEnter = false;
            UiUtil.QuitOpenedMessage();
        }
        // Whoever keeps the server has put back a copy, which knows nothing of the last time: what this game shows is no longer true.
        if (IsLogin && ev.uid == UserManager.Instance.Uid && ev.lastLoginDate < _lastEntered)
        {
            EndGame(BuiltInStringId.ACCOUNT_EARLIER);
            return;
        }
        _lastEntered = ev.serverDate;
        ConfigUtil.PutAside(GameOptionUtil.ServerType, new OtherAccount(ev.uid, ev.pw, NetKeys.ServerMark));
        UserManager.Instance.SetEntered(ev);
        SceneController.TitleSceneManager?.SetStateLoadPlayer();
        SendListMyPlayers();
        if (ev.lastPid != 0)
            SendLoadPlayer(ev.lastPid);
        if (_pingLoop is not { IsRunning: true })
            _pingLoop = StartRoutine(SendPingLoop());
    }

    /// <summary>Signs in to the next account of this device that the server may know; at last the player decides.</summary>
    private void TryNextAccount()
    {
        var step = _accounts.Next(out var account);
        SetContextId(account.Uid, account.Pw);
        switch (step)
        {
            case AccountSearch.Step.Try: SendEnter(); break;
            case AccountSearch.Step.AskWhetherPlayedHere: AskWhetherPlayedHere(); break;
            case AccountSearch.Step.AskToBeginAnew: AskToBeginAnew(); break;
            case AccountSearch.Step.LetChoose: SceneController.TitleSceneManager?.SetStateBindPlatform(); break;
            case AccountSearch.Step.GiveUp: EndGame(BuiltInStringId.ACCOUNT_UNKNOWN); break;
        }
    }

    /// <summary>Asks before a server with other keys hears any password: who plays there for the first time begins anew.</summary>
    private void AskWhetherPlayedHere() => UiUtil.SetMessageBuiltInFont(
        BuiltInStringId.PLAYED_HERE, BuiltInStringId.ACCOUNT,
        isAgreed =>
        {
            _accounts.HasPlayedHere = isAgreed;
            if (isAgreed)
                SetOnlineState();
            else
                BeginAnew();
        },
        MessageWindowType.TwoButton, BuiltInStringId.YES, BuiltInStringId.NO);

    /// <summary>Offers to begin with another account where the server knows none of this device: else the player could not get in.</summary>
    private void AskToBeginAnew() => UiUtil.SetMessageBuiltInFont(
        $"{BuiltInStringId.ACCOUNT_UNKNOWN}\n\n{BuiltInStringId.BEGIN_ANEW}", BuiltInStringId.ACCOUNT,
        isAgreed =>
        {
            if (isAgreed)
                BeginAnew();
            else
                GameUtil.Quit();
        },
        MessageWindowType.TwoButton);

    /// <summary>Leads to the sign-in; the present account is kept for its own server.</summary>
    private void BeginAnew()
    {
        ConfigUtil.PutAside(GameOptionUtil.ServerType);
        UserManager.Instance.SetUid(0);
        UserManager.Instance.SetPid(0);
        ConfigUtil.SetPw("", GameOptionUtil.ServerType);
        SetOnlineState();
    }

    /// <summary>Tries to enter five more times, a second apart; then the player decides.</summary>
    private void RetryEnter()
    {
        if (!_retryingEnter)
        {
            _retryingEnter = true;
            _retryEnterCount = RETRY_ENTER_COUNT;
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.ENTER_RETRY, "", QuitAfter, textOk: BuiltInStringId.CANCEL);
        }
        if (_retryEnterCount > 0)
        {
            _retryEnterCount--;
            StartRoutine(DelayRetryEnter());
            return;
        }
        _retryingEnter = false;
        UiUtil.SetMessageBuiltInFont(
            BuiltInStringId.ENTER_AGAIN, "", isAgreed =>
            {
                if (isAgreed)
                    RetryEnter();
                else
                    GameUtil.Quit();
            },
            MessageWindowType.TwoButton, BuiltInStringId.YES);
    }

    private IEnumerator DelayRetryEnter()
    {
        yield return CoroutineManager.Waitforseconds(1);
        SetOnlineState();
    }

    private void OnReceiveListMyPlayers(NetListMyPlayers ev)
    {
        if (!ev.IsOk)
            FailSignIn(ev.resultCode);
        else if (ev.playerList.Count == 0)
            SendCreatePlayer(JOB_TYPE.MAGE, GENDER_TYPE.FEMALE, StringId.FIRST_NAME);
        else if (UserManager.Instance.LastPid == 0)
            SendLoadPlayer(ev.playerList[0].pid);
    }

    private void OnReceiveCreatePlayer(NetCreatePlayer ev)
    {
        if (!ev.IsOk)
        {
            FailSignIn(ev.resultCode);
            return;
        }
        ConfigUtil.ForgetPlayer(ev.player.pid);
        SendLoadPlayer(ev.player.pid);
    }

    private void OnReceiveLoadPlayer(NetLoadPlayer ev)
    {
        if (!ev.IsOk)
        {
            FailSignIn(ev.resultCode);
            return;
        }
        NetManager.Instance.AskAgain(knowsNumbers: ev.knowsNumbers != 0);
        SendGetFullPlayerData();
    }

    private void OnGetFullPlayerData(NetGetFullPlayerData ev)
    {
        if (!ev.IsOk)
        {
            LogError(ev.resultCode);
            AskToConnectAgain(BuiltInStringId.ENTER_AGAIN);
            return;
        }
        NetManager.Instance.SetPlayerKnown();
        UserManager.Instance.SetFullPlayerData(ev);
        QuestManager.Instance.Initialize();
        ChattingManager.Instance.Clear();
        ChattingManager.Instance.InitializeChannel();
        PlayHistoryManager.Instance.Initialize();
        OrderBaseManager.Instance.Initialize(ev.orderBaseList);
        IsLogin = true;
        FriendUtil.Clear();
        GuildWarHandler.Initialize();
        SendGetAtkRank(RANK_TYPE.STAGE);
        SendOutstandingPurchase();
        SendGetPurchasedCount();
        SendGetPurchaseEvent();
        SendListPlatFormBindType();
        SendCountNewMails();
        SendGetSoldCount();
        SendEnterChatChannel($"{ChatUtil.GetNationalChannel()}", 0);
        SendListFriends();
        SendGetAttendanceList();
        SendGetMyArenaRankingAndScore();
        SendGetNotices();
        if (ev.player.guild_id != 0)
        {
            SendGetGuildData(ev.player.guild_id);
            SendGetTodayGuildBossRecord(OnReceiveTodayGuildBossRecord);
        }
        AccountLoaded?.Invoke();
        SceneController.TitleSceneManager?.Complete();
        if (SceneController.MainSceneManager is null)
            return;
        if (IsStageLost())
        {
            if (GM.GetWorld() is not (null or EntityEventWorld) && !Battles.IsOnStage)
                StartRoutine(UiUtil.TellOnTheRoad(GM.IsWorld<EntityTownWorld>() ? StringId.SQUARE_LEFT : StringId.BATTLE_INTERRUPTED));
            ReenterStage();
        }
        else if (Battles.IsOnStage)
            StageIdleMonsterSystem.GreetAgain();   // after a fight the road does it
    }

    /// <summary>
    /// Whether the stage has to begin anew. One, a fight or a story that goes on need not; but from what several share the server has taken the player.
    /// </summary>
    private static bool IsStageLost() =>
        !UiUtil.HasBattleWindow || GM.GetWorld() is not (EntityStageWorld or EntityArenaWorld or EntityEventWorld or EntityCoopWorld { IsOver: true })
        || PopTemporaryValue(EnterStageKey) is not null;

    /// <summary>Lets the player try again after a refusal. Nothing goes on by itself from here.</summary>
    private void FailSignIn(int resultCode)
    {
        LogWarning(resultCode);
        AskToConnectAgain(BuiltInStringId.ENTER_AGAIN);
    }

    private static IEnumerator SendPingLoop()
    {
        yield return CoroutineManager.Waitforseconds(FirstPing);
        while (true)
        {
            var ping = New<NetPing>();
            ping.Send(PingValue);
            Free(ping);
            yield return CoroutineManager.Waitforseconds(PingInterval);
        }
    }
}
