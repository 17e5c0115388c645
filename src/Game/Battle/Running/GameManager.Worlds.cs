using System.Collections;

namespace Quellmoor.Game;

/// <summary>Worlds come and go.</summary>
public sealed partial class GameManager
{
    private const float LOADING_DELAY = 0.9f;
    private const float PLAY_DELAY = 2;
    private const float PrepareDelay = 0.5f;

    private static Routine? _exit;

    /// <summary>Whether this world is being left for the next one.</summary>
    public bool IsExiting => _exit is { IsRunning: true };

    /// <summary>Builds a world of that kind.</summary>
    public IEnumerator LoadGame(GAME_TYPE game)
    {
        _isPlay = _isUnpausedFrame = false;
        _pauseStartTime = null;
        _lastValidDelay = 0;
        _lastNow = Clock.UtcNow;
        IsLockedEntityworld = true;
        yield return null;
        DestroyWorld();
        GameType = game;
        PlayWorld(game);
        _tickController?.SetFrame(TickController.BaseFPS, _lastNow);
        IsLockedEntityworld = false;
    }

    /// <summary>Begins the battle; one with others begins when the server hears that this player is ready.</summary>
    public void PlayWorld<T>(bool sendFinishPrepare) where T : EntityWorld, new()
    {
        StartWorld(new T());
        CoroutineManager.Instance.StartRoutine(DelayedPlay(sendFinishPrepare));
    }

    /// <summary>Shows a place for looking at a costume: nothing is covered and nobody waits.</summary>
    public void PlayCostumeWorld()
    {
        StartWorld(new EntityCostumeWorld());
        Play();
    }

    /// <summary>Destroys the world, with all that was to happen in it later.</summary>
    public void DestroyWorld()
    {
        DelayActionManager.Instance.Clear();
        _entityWorld?.Destroy();
        _entityWorld = null;
    }

    /// <summary>Tidies up after a world and its windows are gone.</summary>
    public void DestroyAfter()
    {
        GameEventManager.Instance.Clear();
        Resources.UnloadUnused();
    }

    /// <summary>Keeps the result and leaves the world.</summary>
    public void FinishGame(bool isClear)
    {
        if (!_isGameEnd && GM.GetClient()?.GetPlayer() is { } player)
        {
            var seconds = (int)TickController.TickToSecond(GameUtil.GetTick());
            UserManager.Instance.SetStageFinishData(new StageFinishData(
                UserManager.Instance.StageInfo.TableId, isClear, player.KillCount, player.BossKillCount, player.Gold, seconds));
        }
        SetFinishGame();
        ExitGameWorld();
    }

    /// <summary>Ends the battle; the world stays as it is.</summary>
    public void SetFinishGame() => _isGameEnd = true;

    /// <summary>Leaves this world: the next one takes its place behind the curtain. Which one may still change until then.</summary>
    public void ExitGameWorld()
    {
        OnlineManager.Instance.HaltEnterStage();
        UiBattleWindow.Instance?.HaltRefreshWorld();
        if (!IsExiting)
            _exit = CoroutineManager.Instance.StartRoutine(Exit());
    }

    private void PlayWorld(GAME_TYPE game)
    {
        switch (game)
        {
            case GAME_TYPE.BATTLE: PlayWorld<EntityStageWorld>(false); break;
            case GAME_TYPE.COSTUME: PlayCostumeWorld(); break;
            case GAME_TYPE.TOWN: PlayWorld<EntityTownWorld>(false); break;
            case GAME_TYPE.RAID: PlayWorld<EntityRaidWorld>(true); break;
            case GAME_TYPE.ARENA: PlayWorld<EntityArenaWorld>(false); break;
            case GAME_TYPE.EVENT: PlayWorld<EntityEventWorld>(false); break;
            case GAME_TYPE.COOP: PlayWorld<EntityCoopWorld>(false); break;
            case GAME_TYPE.GUILD_WAR: PlayWorld<EntityGuildWarWorld>(false); break;
        }
    }

    private void StartWorld(EntityWorld world)
    {
        DelayActionManager.Instance.Initialize();
        _entityWorld = world;
        world.Initialize();
        world.Create();
        world.CreateActor();
        DrawColliders();
        _isGameEnd = false;
        _lastNow = Clock.UtcNow;
        _tickController = new TickController(_lastNow);
    }

    /// <summary>Begins to count ticks when the player sees the field.</summary>
    private IEnumerator DelayedPlay(bool sendFinishPrepare)
    {
        var world = _entityWorld;
        yield return null;
        if (UiLoadingPopupWindow.IsLoading)
        {
            UiLoadingPopupWindow.PlayEndLoading(PLAY_DELAY);
            yield return CoroutineManager.Waitforseconds(PLAY_DELAY);
            // On a slow computer a duel would be half over by then.
            while (UiLoadingPopupWindow.IsWaiting)
                yield return null;
        }
        if (!this.IsAlive() || world != _entityWorld)
            yield break;
        Play();
        if (!sendFinishPrepare)
            yield break;
        yield return CoroutineManager.Waitforseconds(PrepareDelay);
        OnlineManager.Instance.SendFinishPrepare();
    }

    private IEnumerator Exit()
    {
        yield return null;
        var windows = UIManager.Instance;
        var isForced = windows.PopCacheFullScreenWindowFlag();
        if (!isForced)
        {
            windows.QuitAllFullScreenWindow(isForce: false);
            yield return null;
        }
        if (isForced || windows.GetOpendFullScreenWindowCount() == 0)
        {
            yield return UiLoadingPopupWindow.Cover(LOADING_DELAY);
        }
        if (!this.IsAlive())
            yield break;
        if (windows.PopCacheFullScreenWindowFlag() || isForced)
            windows.QuitAllFullScreenWindow(isForce: true);
        UiBattleWindow.Instance?.Quit();
        DestroyWorld();
        DestroyAfter();
        // Opening builds the world that is wanted next.
        UIManager.Instance.OpenWindow<UiBattleWindow>();
    }
}
