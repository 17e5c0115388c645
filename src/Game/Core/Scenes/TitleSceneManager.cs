using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Brings the program from its start to an account that is ready to play: newest content, tables, connection, sign-in. Then it waits for
/// the player's touch.
/// </summary>
public sealed partial class TitleSceneManager : BaseSceneManager
{
    /// <summary>How far the start is.</summary>
    public enum STATE_TYPE
    {
        NONE, DOWNLOAD, LOADING, CONNECT, ENTER, BIND_PLATFORM, LOAD_PLAYER, COMPLETE, MAX,
    }

    private const string TitleMusic = "title";
    private const float MusicRestsSeconds = 25;
    private const float MusicPollSeconds = 1;
    private const float AgreePollSeconds = 0.1f;
    private const float WelcomeSeconds = 0.8f;
    private const float PromptSeconds = 0.5f;
    private const float CurtainSeconds = 0.9f;
    private const float ReturnSeconds = 1;

    private readonly Subscriptions _changes = new();
    private bool _isReadyForInitialize;
    private bool _isEntered;

    public STATE_TYPE CurrentState { get; private set; }

    /// <summary>Makes the title on a canvas of its own, as its template has it.</summary>
    public static void Make()
    {
        var canvas = SceneObject.ForCanvas(nameof(TitleSceneManager));
        canvas.Add<Canvas>();
        canvas.Add<UiScreenSizeFitter>();
        if (Templates.Make(nameof(TitleSceneManager), canvas) is null)
            canvas.Add<TitleSceneManager>();
    }

    /// <summary>Signs in with an account that a platform knows.</summary>
    public void Enter(long uid, string pw)
    {
        CurrentState = STATE_TYPE.ENTER;
        OnlineManager.Instance.SetContextId(uid, pw);
        OnlineManager.Instance.SendEnter();
    }

    /// <summary>Seeks the connection again: nobody can choose an account meanwhile.</summary>
    public void SetStateConnect() => CurrentState = STATE_TYPE.CONNECT;

    /// <summary>Lets the player choose an account: the connection stands, but none is stored.</summary>
    public void SetStateBindPlatform()
    {
        CurrentState = STATE_TYPE.BIND_PLATFORM;
        Log.Info("Title.BindPlatform()");
        // Whose account lies in another region must get there.
        _objectQuickSetting?.SetActive(true);
        RefreshTexts();
    }

    public void SetStateLoadPlayer() => CurrentState = STATE_TYPE.LOAD_PLAYER;

    /// <summary>Goes on once all that the account holds has arrived.</summary>
    public void Complete()
    {
        CurrentState = STATE_TYPE.COMPLETE;
        StartRoutine(ShowPrompt());
        _uiSmallRanking?.Owner.SetActive(true);
        _uiSmallRanking?.SetSmallRanking(RANK_TYPE.STAGE);
        _objectQuickSetting?.SetActive(true);
        _objectNotice?.SetActive(true);
        RefreshTexts();
    }

    public void OnClickPlatformLogin() => PlatformManager.Instance.Login(isFacebook: false);

    public void OnClickGuestLogin() => OnlineManager.Instance.SendEnter();

    /// <summary>Begins the game; only the first touch counts.</summary>
    public void OnClickGameStart()
    {
        if (_isEntered || !OnlineManager.Instance.IsLogin)
            return;
        _isEntered = true;
        if (UiLanguageSelectStaticWindow.IsOpened)
            UiLanguageSelectStaticWindow.Instance!.Quit();
        CoroutineManager.Instance.StartRoutine(StartGame());
    }

    public void OnClickSelectLanguage()
    {
        if (!_isEntered)
            UiLanguageSelectStaticWindow.Instance?.Open();
    }

    public void OnClickSelectServer()
    {
        if (!_isEntered)
            UiServerSelectStaticWindow.Instance?.Open();
    }

    /// <summary>Opens the board of this scene: in battle there is another one.</summary>
    public void OnClickNotice()
    {
        if (!_isEntered)
            UIManager.Instance.FindOrCreate(nameof(UiNoticePopupWindow), Owner)?.Open();
    }

    /// <summary>Tells how it all began. Everything is there already, so nobody has to see it to its end.</summary>
    public void OnClickIntro()
    {
        if (_isEntered || UiUtil.TitleUiController?.UiTitleIntroController is not { } intro)
            return;
        intro.StartIntro(static () => SoundManager.Instance.PlayBGSound(TitleMusic, loop: false));
        intro.OnFinishDownload();
    }

    /// <summary>Begins again from nothing. It asks twice, as the account window does: languages are chosen right beside it.</summary>
    public void OnClickForgetAccount()
    {
        if (!_isEntered)
            Ask(BuiltInStringId.DELETE_ACCOUNT_HERE, static () => Ask(BuiltInStringId.REALLY_DELETE_ACCOUNT, static () =>
            {
                OnClickResetAccount();
                GameUtil.Quit();
            }));

        static void Ask(string question, Action agreed) => UiUtil.SetMessageBuiltInFont(question, BuiltInStringId.ACCOUNT, isAgreed =>
        {
            if (isAgreed)
                agreed();
        }, MessageWindowType.Danger, BuiltInStringId.YES, BuiltInStringId.NO);
    }

    /// <summary>
    /// Forgets the account of this region and all that was fetched; the next start is like the first. What developers noted stays, and a
    /// file in use does not save the others.
    /// </summary>
    public static void OnClickResetAccount()
    {
        var other = GameOptionUtil.ServerType == SERVER_TYPE.KR ? SERVER_TYPE.GLOBAL : SERVER_TYPE.KR;
        var (uid, pw) = (ConfigUtil.GetUid(other), ConfigUtil.GetPw(other));
        foreach (var file in Directory.EnumerateFiles(Folders.Persistent).Concat(Directory.EnumerateFiles(Folders.Copies)))
        {
            if (file.Contains(ES3Util.LOCAL_EDITOR_INFO_PATH, StringComparison.Ordinal))
                continue;
            try
            {
                File.Delete(file);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{file} cannot be deleted: {exception.Message}");
            }
        }
        // Forgotten on purpose: what is only lost would be found again.
        ConfigUtil.SetUid(0, GameOptionUtil.ServerType);
        if (uid == 0)
            return;
        ConfigUtil.SetUid(uid, other);
        ConfigUtil.SetPw(pw, other);
    }

    /// <summary>Changes the region, with its own servers, accounts and perhaps content.</summary>
    public void ChangeServer(SERVER_TYPE serverType)
    {
        if (SystemEnvironment.Instance is { } environment)
            environment.ServerType = serverType;
        GameOptionUtil.ServerType = serverType;
        GameOptionManager.Instance.Save();
        CurrentState = STATE_TYPE.NONE;
        NetManager.Instance.Disconnect();
        UiUtil.QuitOpenedMessage();
        GameUtil.DestroyManagerAfterNetDisconnect(false);
        OnlineManager.Instance.IsLogin = false;
        UserManager.Instance.Leave();
        _touchPress?.SetActive(false);
        _objectQuickSetting?.SetActive(false);
        _objectNotice?.SetActive(false);
        _uiSmallRanking?.Owner.SetActive(false);
        PrepareContent();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SceneController.SetSceneType(SceneController.SCENE_TYPE.TitleScene);
        OnlineManager.CreateInstance();
        TableManager.CreateInstance();
        UserManager.CreateInstance();
        SoundManager.Instance.PlayBGSound(TitleMusic, loop: false);
        StartRoutine(RepeatMusic());
        // They do not breathe and blink together.
        foreach (var figure in Owner.GetAllBelow<SkeletonView>())
            figure.Advance(Dice.Views.Next(0, figure.State?.Current?.Duration ?? 0));
        UiMessagePopupWindow.Instance?.Preload();
        UiLoadingPopupWindow.Instance?.Preload();
        UiSimpleMessagePopupWindow.Instance?.Preload();
        _changes.Add(REFRESH_EVENT_TYPE.OPTION, RefreshTexts);
        // The game had begun: whoever comes back to the title only needs the connection.
        if (SceneController.PreviousSceneType == SceneController.SCENE_TYPE.MainScene)
        {
            CoroutineManager.Instance.StartRoutine(Reconnect());
            return;
        }
        ShowEnvironment();
        if (ConfigUtil.GetAgree() == 0)
            StartRoutine(ShowTerms());
        PrepareContent();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        _groupLogin?.SetActive(CurrentState == STATE_TYPE.BIND_PLATFORM);
        _objectWaiting?.SetActive(IsWaiting());
        if (!_isReadyForInitialize)
            return;
        _isReadyForInitialize = false;
        Initialize();
    }

    protected override void OnDestroyed() => _changes.End();

    /// <summary>Plays the music again for who is still here a while after its end.</summary>
    private static IEnumerator RepeatMusic()
    {
        var silence = 0f;
        while (true)
        {
            yield return CoroutineManager.Waitforseconds(MusicPollSeconds);
            silence = SoundManager.Instance.IsMusicPlaying ? 0 : silence + MusicPollSeconds;
            if (silence < MusicRestsSeconds)
                continue;
            SoundManager.Instance.PlayBGSound(TitleMusic, loop: false, bSameClipPass: true);
            silence = 0;
        }
    }

    /// <summary>Shows the terms, after one has seen what they are for.</summary>
    private static IEnumerator ShowTerms()
    {
        yield return Wait.Seconds(WelcomeSeconds);
        // It would cover the reason why the game has to end.
        if (!OnlineManager.Instance.IsGameQuitReserved)
            UiServicePopupWindow.Instance?.Open();
    }

    private void PrepareContent()
    {
        if (SystemEnvironment.Instance?.AssetPackage == SystemEnvironment.AssetPackageType.BundlesPack)
            CoroutineManager.Instance.StartRoutine(CheckPatchFile());
        else
            _isReadyForInitialize = true;
    }

    private IEnumerator CheckPatchFile()
    {
        yield return null;
        CurrentState = STATE_TYPE.DOWNLOAD;
        while (ConfigUtil.GetAgree() == 0)
            yield return CoroutineManager.Waitforseconds(AgreePollSeconds);
        yield return AssetBundleDownload.Instance.WebCheckerConnect();
        CoroutineManager.Instance.StartRoutine(ShowDownload());
        AssetBundlePatcher.CheckAssetbundles(() => CoroutineManager.Instance.StartRoutine(LoadBundles()));
    }

    /// <summary>Loads the bundles, one a frame, so that the bar moves.</summary>
    private IEnumerator LoadBundles()
    {
        CurrentState = STATE_TYPE.LOADING;
        var names = ABConstants.FromStreamingAssets;
        for (var i = 0; i < names.Length; i++)
        {
            ShowProgress((i + 1f) / names.Length, BuiltInStringId.LOADING_FILE);
            // Most content lies beside the program, unpacked: nothing to wait for.
            if (ResourceManager.LoadAssetBundle(AssetBundleUtile.GetFileName(names[i])) is not null)
                yield return CoroutineManager.Waitforendofframe;
        }
        HideProgress();
        Log.Info("LoadAssetBundle() Done.");
        AssetBundlePatcher.Clear();
        yield return CoroutineManager.Waitforendofframe;
        _isReadyForInitialize = true;
    }

    private void Initialize()
    {
        CurrentState = STATE_TYPE.CONNECT;
        Log.Info("TableManager.Initialize()");
        TableManager.Instance.Initialize();
        TableManager.Instance.SeekFigures();
        Log.Info("AtlasManager.Initialize()");
        AtlasManager.Instance.Clear();
        Log.Info("LocalizeManager.SetLoadedBundle()");
        LocalizeManager.Instance.SetLoadedBundle();
        HideProgress();
        UiTouchFeedBackWindow.Instance?.Open();
        UiTouchFeedBackWindow.Instance?.SetTouchEffectEnabled(true);
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
    }

    private IEnumerator ShowPrompt()
    {
        HideProgress();
        yield return CoroutineManager.Waitforseconds(PromptSeconds);
        _touchPress?.SetActive(true);
    }

    private static IEnumerator StartGame()
    {
        yield return UiLoadingPopupWindow.Cover(CurtainSeconds);
        SceneController.LoadScene(SceneController.SCENE_TYPE.MainScene);
    }

    /// <summary>Connects again; content and tables are still there from the first time.</summary>
    private static IEnumerator Reconnect()
    {
        if (UiLoadingPopupWindow.IsLoading)
        {
            UiLoadingPopupWindow.PlayEndLoading(ReturnSeconds);
            yield return CoroutineManager.Waitforseconds(ReturnSeconds);
        }
        yield return OnlineManager.Instance.ConnectServer();
    }
}
