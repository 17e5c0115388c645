using System.Numerics;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Play.Tests;

/// <summary>Somebody with a fresh computer: the whole game with its own content and the small server, without a display, as fast as it runs.</summary>
public sealed class Player : IDisposable
{
    private const float Frame = 1f / 30;
    private const float Patience = 3;
    private const int MostTurns = 30;
    private const int MostPresses = 40;
    private const int FramesALook = 15;

    /// <summary>
    /// Frames in a row in which the server owes an answer or a new connection: first they fly by, then they last as long as they say, and at
    /// last patience ends.
    /// </summary>
    private const int Flying = 30, MostOwed = 900;

    /// <summary>Three times as long as the longest evening.</summary>
    private const int MostFrames = 500_000;

    private readonly string folder = Directory.CreateTempSubdirectory("play-tests-").FullName;
    private readonly List<LogEntry> errors = [];
    private readonly ManualClock clock = new();
    private readonly GameServer server;
    private readonly Pointer pointer;
    private readonly Reader reader = new();
    private int frames;
    private int owed;

    public Player()
    {
        Clock.Source = clock;
        Display.Fake(new Vector2(1080, 1920));
        Folders.UsePersistent(folder);
        Assets.Mount(Folders.Content);
        ComponentTypes.Add(typeof(GameManager).Assembly);
        Log.Received += Note;
        server = new GameServer(new GameServerOptions { Accounts = Path.Combine(folder, "accounts"), Time = new GameTime(clock) });
        SystemEnvironment.Instance = new SystemEnvironment { ContentServer = server.Address };
        GameOptionUtil.Language = LANGUAGE_TYPE.EN;
        pointer = new Pointer(Step);
    }

    /// <summary>What was not in the language of the game, and where; nobody looks while that is English.</summary>
    public IReadOnlyCollection<string> Unreadable => reader.Unreadable;

    /// <summary>Errors and exceptions since the start.</summary>
    public IReadOnlyList<LogEntry> Errors
    {
        get
        {
            Log.Deliver();
            return errors;
        }
    }

    /// <summary>All that the server keeps of the account, but for how long it was played.</summary>
    public string Possessions => server.Act(() =>
    {
        var data = server.FindPlayer(UserManager.Instance.Pid)!.Data.Write();
        data.Remove(nameof(NetGetFullPlayerData.playHistoryList));
        return data.ToJsonString();
    });

    /// <summary>Whether the game seeks its connection: it gives an attempt up after some seconds, and a busy computer needs them all.</summary>
    private static bool IsReconnecting => GM.Instance is not null && NetManager.Instance.ConnectionState != NetConnectionStep.ConnectedToConnector;

    private static string Screen => string.Join(" | ", Scenes.Roots.SelectMany(static root => root.GetAllBelow<RichText>())
        .Where(static text => text.Owner.ActiveInHierarchy).Select(static text => text.Text));

    public void Dispose()
    {
        Scenes.Clear();
        UiAchieveMessagePopupWindow.ForgetQueue();
        Preferences.Forget();   // nothing is left to be written where the next one plays
        server.Dispose();
        Log.Received -= Note;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Plays from the first start to the first battle. Most have heard all stories on another evening.</summary>
    public void Arrive(bool hearsStories = false, LANGUAGE_TYPE language = LANGUAGE_TYPE.EN)
    {
        LocalizeManager.Instance.SetLanguage(language);
        if (!hearsStories)
        {
            ConfigUtil.SetStoryStage(int.MaxValue);
            ConfigUtil.SetFestivalTalk(int.MaxValue);
        }
        SceneController.Begin();
        Press("Accept all");
        Press("Play as a guest");
        Press("Click to start");
        GameOptionUtil.NoticeTodayNotShow = !hearsStories;   // whoever knows the stories has read the news
        WaitUntil(() => UiBattleWindow.IsIdleStage, "a battle", 20);
    }

    /// <summary>Arrives where everything is open already, and lets nobody explain the first mission.</summary>
    /// <param name="isRich">Has grown for a long time, too.</param>
    public void SettleIn(bool isRich = false)
    {
        ContentsManager.Instance.DisableContentsLock = true;
        Arrive();
        if (isRich)
            GrowRich();
        Press("Skip", 120);
    }

    /// <summary>Ends the program without a word, and begins it again.</summary>
    public void Restart()
    {
        Scenes.Clear();
        SceneController.Begin();
        Press("Click to start");
        WaitUntil(() => UiBattleWindow.IsIdleStage && GM.GetWorld() is not null, "a battle", 120);
    }

    /// <summary>Gives the player something, which comes from the server like everything that somebody earns.</summary>
    public void Give(params Reward[] rewards)
    {
        var user = UserManager.Instance;
        var sent = server.Act(() =>
        {
            var ledger = new Ledger(server.FindPlayer(user.Pid)!);
            ledger.Add([.. rewards]);
            return ledger.Answer<NetCostumeBuy>().Write();
        });
        var heard = new NetCostumeBuy();
        heard.Read(sent);
        user.ApplyBagDatas(heard.bagList);
        user.UpdatePlayerProperties(heard.updatedPlayerProperties);
    }

    /// <summary>Makes the player one who has been here for a long time, but has not entered any dungeon yet.</summary>
    public void GrowRich() => Change(static account =>
    {
        var data = account.Data;
        foreach (var bag in (List<NetBagData>[])[data.heroList, data.petList, data.itemList, data.tokenList, data.equipmentList, data.relicList, data.monsterCardList])
            bag.Clear();
        data.stageClearList.Clear();
        Riches.Fill(data, account.Tables);
        data.stageClearList.RemoveAll(clear => account.Tables.StageTableData.FindData(clear.stage_idx)?.stage_type != STAGE_TYPE.MAIN);
    });

    /// <summary>Changes the account where it lies, and loads it anew.</summary>
    public void Change(Action<ServerPlayer> change)
    {
        // What is under way would undo it.
        WaitForAnswers();
        ChangeAccount(change);
        Load();
    }

    /// <summary>Changes the account on the server; the game hears of it with the next load.</summary>
    public void ChangeAccount(Action<ServerPlayer> change) => server.Act(() =>
    {
        var account = server.FindPlayer(UserManager.Instance.Pid)!;
        change(account);
        account.ChangeAll();
    });

    /// <summary>Loads the account, as whenever the server has changed it by itself.</summary>
    public void Load() => WaitUntilLoaded(() => OnlineManager.Instance.OnDataRefresh(clock.UtcNow));

    /// <summary>Moves the clock to a day, before the first start.</summary>
    public void LiveOn(DateTime day) => clock.MoveWallClock(day - clock.UtcNow);

    /// <summary>Moves the clock to the next time that it shows this.</summary>
    public void WaitForHour(int hour, int minute)
    {
        var way = new TimeSpan(hour, minute, 0) - clock.UtcNow.TimeOfDay;
        clock.MoveWallClock(way > TimeSpan.Zero ? way : way + TimeSpan.FromDays(1));
    }

    /// <summary>Wakes all springs before that one.</summary>
    public void Reach(int stageIdx) => Change(account =>
    {
        var road = account.Tables.StageTableData.Infos.Where(stage => stage.stage_type == STAGE_TYPE.MAIN && stage.idx < stageIdx);
        account.Data.stageClearList = [.. road.GroupBy(static stage => stage.stage_group_idx).Select(
            region => new NetStageClearData { pid = account.Pid, stage_group_idx = region.Key, stage_idx = region.Max(static stage => stage.idx) })];
        account.Player.stage_idx = stageIdx;
    });

    /// <summary>Lets the computer sleep until the next such time (UTC).</summary>
    public void ComeBack(DayOfWeek day, int hour)
    {
        var now = clock.UtcNow;
        var then = now.Date.AddDays((7 + day - now.DayOfWeek) % 7).AddHours(hour) + TimeSpan.FromSeconds(20);
        Sleep((then < now ? then.AddDays(7) : then) - now);
    }

    public void Wait(float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end;)
            Step();
    }

    /// <summary>
    /// Lets the computer sleep, and the game greet who wakes it. The battle notes that as an error, to find those who set their clocks.
    /// </summary>
    public void Sleep(TimeSpan time)
    {
        // What is under way would reach the server after the sleep, as if the player had been there.
        WaitForAnswers();
        WaitUntilLoaded(() => clock.Advance(time.TotalSeconds));
        WaitUntil(UIManager.Instance.IsOpenedWindow<UiOfflineRewardListPopupWindow>, "a greeting", 10);
        Wait(2);
        GameOptionUtil.NoticeTodayNotShow = true;   // notices from a later year would be new again and again
        UIManager.Instance.QuitOpenedWindow<UiOfflineRewardListPopupWindow>();
        Log.Deliver();
        errors.RemoveAll(static entry => entry.Message.Contains("DateTime Delta", StringComparison.Ordinal));
    }

    /// <summary>Plays on until it is so; fails when it does not come to that in time. How long a busy computer takes to answer does not count.</summary>
    public void WaitUntil(Func<bool> condition, string what, float seconds)
    {
        for (var left = seconds; !condition(); left -= owed is 0 or > MostOwed ? Frame : 0)
        {
            Assert.True(left > 0, $"In {seconds} s it did not come to this: {what}. On the screen: {Screen}");
            Step();
        }
    }

    public void WaitForAnswers() => WaitUntil(static () => NetManager.Instance.WaitingCount == 0, "all answers", 30);

    /// <summary>Waits until it can be seen, then presses it.</summary>
    /// <param name="name">Of its object, or what it says in English.</param>
    public void Press(string name, float seconds = 30)
    {
        WaitUntil(() => IsSeen(name), name, seconds);
        Wait(0.5f);   // until the window stands still
        name = Meanings(name).First(IsOnScreen);
        var target = Pointer.Find(name);
        LeafTo(target);
        // Something may still pass over it, such as a curtain that opens.
        var button = (target.Get<Selectable>() ?? target.GetAbove<Selectable>())?.Owner ?? target;
        for (var end = clock.FrameTime + Patience; !PointerEvents.IsOnTop(button) && clock.FrameTime < end;)
            Step();
        if (name != "Skip" && !PointerEvents.IsOnTop(button))
            EndGuide();
        pointer.Click(name);
    }

    /// <summary>Hears out who explains something, which may begin at any moment and end by itself.</summary>
    public void EndGuide()
    {
        for (; UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>(); Wait(0.5f))
            UIManager.Instance.QuitOpenedWindow<UiContentsGuideWindow>();
    }

    /// <summary>Waits until nothing lies over a button any more, then presses it.</summary>
    public void Press(SceneObject button)
    {
        WaitUntil(() => PointerEvents.IsOnTop(button), $"a free {button.Name}", 10);
        pointer.Click(button);
        Wait(0.5f);
    }

    /// <summary>Presses a button at once, whatever lies over it.</summary>
    public void Click(SceneObject button) => pointer.Click(button);

    /// <summary>Closes what lies on top, as often as there is something, and stands before the battle again or in a story that waited for it.</summary>
    public void Close()
    {
        for (var presses = 0; !StoryManager.HasStory && UIManager.Instance.FindOpenedWindow<IAddToEscape>() is { } window; presses++)
        {
            Assert.True(presses < MostPresses, $"Escape does not close {window}. On the screen: {Screen}");
            if (IsSeen("Tap to go on"))     // somebody new introduces himself
                Press("Tap to go on");
            else if (UIManager.Instance.FindOpenedWindow<UiContentsGuideWindow>()?.Owner.Get<CanvasGroup>() is { BlocksHits: true })
                Press("Skip");              // a guide that has given way to what lies over it cannot be pressed
            else
                pointer.Press(Key.Escape);
            Wait(0.5f);
        }
    }

    /// <summary>Does something whose request the server does not hear before it hangs up; then the game finds it again.</summary>
    public void Disconnect(Action act)
    {
        server.Act(() =>
        {
            act();
            Wait(1);        // some windows gather presses before they send them
            server.FindSession(UserManager.Instance.Pid)!.HangUp();
        });
        WaitUntilLoaded(static () => { });
    }

    public static IEnumerable<T> FindAll<T>() where T : class => Scenes.Roots.SelectMany(static root => root.GetAllBelow<T>()).ToList();

    /// <summary>Whether something is seen that is named so, or says so in the language of the game.</summary>
    public static bool IsSeen(string name) => Meanings(name).Any(IsOnScreen);

    private void WaitUntilLoaded(Action act)
    {
        var isLoaded = false;
        void Note() => isLoaded = true;
        OnlineManager.Instance.AccountLoaded += Note;
        act();
        WaitUntil(() => isLoaded, "the account", 30);
        OnlineManager.Instance.AccountLoaded -= Note;
    }

    /// <summary>Scrolls a list until something in it comes into view.</summary>
    private void LeafTo(SceneObject target)
    {
        if (target.GetAbove<ScrollView>() is not { } list)
            return;
        for (var turns = 0; turns < MostTurns && !list.Owner.Ui.WorldBounds.Contains(target.Ui.WorldBounds.Center); turns++)
        {
            pointer.Turn(list.Owner, -1);
            Wait(0.5f);
        }
    }

    /// <summary>Finds what English words say in the language of the game; the same ones may stand for several texts.</summary>
    private static IEnumerable<string> Meanings(string name) => GameOptionUtil.Language == LANGUAGE_TYPE.EN
        ? [name]
        : Reader.Texts.Where(text => text.english == name).Select(static text => text.ToText(GameOptionUtil.Language)).Distinct().Prepend(name);

    private static bool IsOnScreen(string name) => Scenes.Roots.Any(root => IsSeen(root, name));

    private static bool IsSeen(SceneObject at, string name) =>
        at.ActiveSelf && (at.Transform is UiTransform && (at.Name == name || at.Get<RichText>()?.Text == name) || at.Children.Any(child => IsSeen(child, name)));

    /// <summary>Lets a frame pass. The server works on threads of its own: whoever waits for it gives it a moment of real time.</summary>
    private void Step()
    {
        clock.Advance(Frame);
        MainLoop.RunFrame();
        if (++frames > MostFrames)
            Assert.Fail($"It comes to no end. On the screen: {Screen}");
        if (frames % FramesALook == 0 && GameOptionUtil.Language != LANGUAGE_TYPE.EN)
            reader.Look();
        owed = !NetManager.IsNull() && (NetManager.Instance.WaitingCount > 0 || IsReconnecting) ? owed + 1 : 0;
        Thread.Sleep(owed > Flying ? (int)(Frame * 1000) : owed > 0 || GM.Instance is null ? 4 : 0);
    }

    private void Note(LogEntry entry)
    {
        if (entry.Type is LogType.Error or LogType.Exception)
            errors.Add(entry);
    }

    private sealed class GameTime(ManualClock clock) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(clock.UtcNow, TimeSpan.Zero);
    }
}
