using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How a battle ends whose time is over.</summary>
public enum TIME_LIMIT_TYPE
{
    STAGE_FAIL, STAGE_CLEAR, MAX,
}

/// <summary>The clock of a battle.</summary>
public sealed class StageTimeLimitSystem : ReactiveSystem
{
    private int _deltaTick;
    private int _timeLimitTick;
    private TIME_LIMIT_TYPE _timeLimitType;
    private bool _isPaused;

    public int GetLimitTick => _timeLimitTick;

    public int GetRemainTick => _deltaTick;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageTimeLimit;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Player];

    /// <summary>Sets how long the battle lasts, in ten-thousandths of a second.</summary>
    public void SetTimeLimit(int timeLimit, TIME_LIMIT_TYPE type, bool showsAtOnce)
    {
        _deltaTick = _timeLimitTick = TickController.SecondRatioToTick(timeLimit);
        _timeLimitType = type;
        if (showsAtOnce)
            Show();
    }

    public void SetPause(bool isPaused) => _isPaused = isPaused;

    public override void ExecuteOnce()
    {
        if (_isPaused || --_deltaTick < 0)
            return;
        Show();
        if (_deltaTick > 0 || GM.GetWorld()!.OnTimeOver())
            return;
        if (_timeLimitType == TIME_LIMIT_TYPE.STAGE_CLEAR)
            BattleEnd.Schedule<StageClearSystem>(GameUtil.EmptyGuid);
        else
            BattleEnd.Schedule<StageFailSystem>(GameUtil.EmptyGuid);
    }

    private void Show() =>
        GameEventManager.Instance.GetGameEvent<UiUpdateTimeEvent>().SetCurrentTick(_deltaTick).SetMaxTick(_timeLimitTick).Notify();
}

/// <summary>Nobody ends a battle in the middle of a tick, and only its first end counts.</summary>
internal static class BattleEnd
{
    private const int SeenTicks = 90;
    private const int PatientTicks = 300;
    private const int TicksBeforeResult = 20;

    /// <summary>By then everybody stands still.</summary>
    private const int TicksBeforeMood = 2;

    private static bool _isWaiting;
    private static int _lastWait;

    /// <summary>Makes the system that ends the battle in the next tick; with an owner only if that still exists then.</summary>
    public static void Schedule<T>(uint owner) where T : class, IEntitySystem, new()
    {
        if (GM.GetWorld()!.TryEndBattle())
            DelayActionManager.Instance.AddDelayAction(static () => GM.GetContexts().GetSystems().CreateSystem<T>(), 1, owner);
    }

    public static void EndForAll(EcsContexts contexts)
    {
        Sprites.Prepare("window_gold", "banner_win", "rays", "button_primary");   // the result comes whole
        foreach (var entity in contexts.GetEntities().GetAll())
            entity.EndBattle();
    }

    /// <summary>Lets the players cheer, after all have been told to stand still.</summary>
    public static void Pose(List<Entity> players, ACTOR_STATE_TYPE pose = ACTOR_STATE_TYPE.VICTORY)
    {
        foreach (var player in players)
            player.ChangeState(pose, true);
    }

    /// <summary>All is decided: nothing heals or hurts any more, in windows of any shape.</summary>
    public static void Settle() => InNextTick(static () =>
    {
        var contexts = GM.GetContexts();
        contexts.AreaEffect.Clear();
        contexts.Projectile.Clear();
        contexts.Minion.Clear();
        if (GM.GetWorld()!.GoesOn)
            return;
        contexts.GetSystems().DestroySystem<StatRegenerateSystem>();
        contexts.GetSystems().DestroySystem<BuffSystem>();
    });

    /// <summary>In a wide window the result goes aside, and the field shows how the player's party takes it.</summary>
    public static void ShowField(bool isVictory)
    {
        if (Display.Place == ScreenPlace.Middle)
            Display.Place = ScreenPlace.Aside;
        InNextTick(() => ShowParty(isVictory));
    }

    /// <summary>The window may become wide while the player reads the result.</summary>
    public static void ShowFieldOnceWide(bool isVictory)
    {
        if (Display.Stage is not null)
            ShowField(isVictory);
        else
            GM.GetWorld()?.Contexts.GetSystems().GetSystem<RenderSystem>()?.OnceOnStage = () =>
            {
                if (UIManager.Instance.IsOpenedWindow<IOutcome>())
                    ShowField(isVictory);
            };
    }

    /// <summary>Another battle begins where one has seen how the last one ended.</summary>
    public static void ReturnToField()
    {
        UiBattleWindow.Instance?.PlaceBottom();
        var systems = GM.GetContexts().GetSystems();
        systems.GetSystem<StageBgSystem>()?.HideEnd();
        systems.GetSystem<RenderSystem>()?.Disperse();
        systems.GetSystem<StageCameraSystem>()?.HideEnd();
    }

    /// <summary>Leads back to the stage, after one has seen how it ended.</summary>
    public static void ReturnToStage() =>
        DelayActionManager.Instance.AddDelayAction(Battles.Leave, SeenTicks, GameUtil.EmptyGuid);

    /// <summary>Waits for the answer to a claim, which leads on. Nobody waits for ever for one that does not come.</summary>
    public static void WaitForAnswer()
    {
        _isWaiting = true;
        var wait = ++_lastWait;
        DelayActionManager.Instance.AddDelayAction(() => RecoverStage(wait), PatientTicks, GameUtil.EmptyGuid);
    }

    /// <summary>Stops waiting: the answer has come, and nobody is taken out of its result.</summary>
    public static void StopWaiting() => _isWaiting = false;

    /// <summary>Shows a result that the server has answered. The last blow is seen before it is covered.</summary>
    public static void ShowAnswer<T>(Action<T> fill) where T : UiBaseWindow
    {
        StopWaiting();
        QuitMessage();
        UiBattleWindow.Instance?.EndPause();   // a battle that stands still would never come to its result
        DelayActionManager.Instance.AddDelayAction(() => ShowResult(fill), TicksBeforeResult, GameUtil.EmptyGuid);
    }

    /// <summary>Shows how many were beaten in time.</summary>
    public static void ShowDefense(int step, int score, int record, List<Reward> rewards) =>
        ShowAnswer<UiDamageMeterResultPopupWindow>(window => window.SetResultDefense(step, score, record, rewards));

    /// <summary>Asks whether to leave. Who leaves a war hears that its battles count together, after the last one.</summary>
    public static void AskToGiveUp() => UiUtil.Ask(
        GM.IsWorld<EntityGuildWarWorld>() && !EntityGuildWarWorld.IsReplay ? StringId.WAR_BEGINS_ANEW : StringId.FIGHT_WILL_NOT_COUNT,
        Battles.Leave, StringId.LEAVE_BATTLE);

    /// <summary>Takes back that question; whatever else the player was asked still waits for an answer.</summary>
    public static void QuitMessage()
    {
        UiUtil.QuitOpenedMessage(StringId.FIGHT_WILL_NOT_COUNT);
        UiUtil.QuitOpenedMessage(StringId.WAR_BEGINS_ANEW);
    }

    /// <summary>Shows a result, which leads on.</summary>
    public static void ShowResult<T>(Action<T> fill) where T : UiBaseWindow
    {
        if (UiUtil.MainUiController is not { } windows || windows.GetWindow<T>() is not { } window)
        {
            ReturnToStage();
            return;
        }
        window.Open();
        fill(window);
    }

    /// <summary>Some battles end while a system still walks its entities.</summary>
    private static void InNextTick(Action act) => DelayActionManager.Instance.AddDelayAction(act, 1, GameUtil.EmptyGuid);

    /// <summary>Whoever has fallen and still lies there gets up to cheer: some battles are won by those who hold out until they fall.</summary>
    private static void ShowParty(bool isVictory)
    {
        var (world, contexts) = (GM.GetWorld()!, GM.GetContexts());
        var systems = contexts.GetSystems();
        if (!world.GoesOn)
            systems.DestroySystem<FormationMoveSystem>();   // nobody goes back to his place
        contexts.VisualEffect.Clear();
        foreach (var entity in contexts.GetEntities().GetAll())
            GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(entity.Guid).Notify();
        var fighters = contexts.Player.Players.Concat(contexts.Hero.Heros)
            .Where(fighter => isVictory || fighter.GetInfo().IsAlive || world.KeepsDeadPlayers).ToLookup(world.IsInOwnParty);
        var party = fighters[true].ToList();
        var bosses = contexts.Monster.Monsters.FindAll(static monster => monster.GetInfo() is { EntityType: ENTITY_TYPE.ACTOR_BOSS, IsAlive: true });
        // The beaten may still lie where the party is to cheer. Where many fight together, time ends it, and the boss even stands there.
        foreach (var other in fighters[false].Concat(isVictory ? contexts.Monster.Monsters : []))
            other.GetRender()!.ThisTransform.Owner.SetActive(false);
        Pose(party, isVictory ? ACTOR_STATE_TYPE.VICTORY : ACTOR_STATE_TYPE.WAIT);
        var mood = isVictory ? ActorVictoryState.PLAYER_VICTORY_ANIMATION_NAME : "lost";
        foreach (var fighter in party)
        {
            fighter.GetTransform().MovePhysics = Point.Zero;   // who was on his way there stops
            fighter.GetSpine()?.Skeleton?.SetRendererAlpha(1);   // also of whoever had hidden, or was fading where he lay
            DelayActionManager.Instance.AddDelayAction(entity => GameUtil.PlayAnimation(entity, mood, true, 1), TicksBeforeMood, fighter.Guid);
        }
        systems.GetSystem<StageBgSystem>()?.ShowEnd(isVictory ? party : []);
        if (isVictory || bosses.Count == 0)
            systems.GetSystem<RenderSystem>()?.Gather(party);
        else
            systems.GetSystem<RenderSystem>()?.ShowWinner([.. contexts.Player.Players, .. contexts.Hero.Heros, .. bosses], world.KeepsDeadPlayers);
    }

    /// <summary>Leads back to the road when no answer came. Without a connection nothing leads there: it goes on waiting.</summary>
    private static void RecoverStage(int wait)
    {
        if (!_isWaiting || wait != _lastWait)
            return;
        if (NetManager.Instance.IsReady)
            OnlineManager.Instance.RecoverStage();
        else
            WaitForAnswer();
    }
}

/// <summary>The battle is won; it begins to exist when it ends.</summary>
public sealed class StageClearSystem : ReactiveSystem
{
    private BigInteger DamageDone => _entities.Count > 0 ? _entities[0].GetScore()?.Score ?? 0 : 0;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageClear;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Player];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        var systems = _contexts.GetSystems();
        var clock = systems.GetSystem<StageTimeLimitSystem>();
        var milliseconds = (long)(TickController.TickToSecond((clock?.GetLimitTick - clock?.GetRemainTick) ?? 0) * 1000);
        systems.DestroySystem<StageTimeLimitSystem>();
        systems.DestroySystem<RaceSystem>();
        systems.DestroySystem<StageSurvivalWaveScenarioSystem>();
        systems.DestroySystem<StageDefenseWaveScenarioSystem>();
        BattleEnd.EndForAll(_contexts);
        BattleEnd.Pose(_entities);
        foreach (var entity in _contexts.GetEntities().GetAll())
            GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(entity.Guid).Notify();
        ShowResult(milliseconds);
        TellTutorial(UserManager.Instance.GetStageIdx());
    }

    /// <summary>Tells missions of a try at one of the mini games.</summary>
    private static void TellTutorial(int stageIdx)
    {
        if (TableUtil.GetStageContentsType(stageIdx) == STAGE_CONTENTS_TYPE.MINIGAME
            && TableManager.Instance.DungeonStepTableData.Infos.FindLast(step => step.stage_idx == stageIdx) is { } played)
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_MINIGAME, played.dungeon_idx, 1);
    }

    private void ShowResult(long milliseconds)
    {
        var user = UserManager.Instance;
        switch (user.StageInfo.BattleType)
        {
            case BATTLE_TYPE.SANDBAG:
                ShowScore(BATTLE_TYPE.SANDBAG, DamageDone, user.SandbagDamage);
                break;
            case BATTLE_TYPE.GUILD_BOSS:
                var damage = DamageDone;
                var best = (user.GuildHandler.MyPlayerData?.score_guild_boss).ToBigInteger();
                BattleEnd.ShowResult<UiGuildBossResultPopupWindow>(window => window.SetResult(damage, best));
                break;
            case BATTLE_TYPE.RACE: ShowScore(BATTLE_TYPE.RACE, milliseconds, user.RaceTime); break;
            case BATTLE_TYPE.SURVIVAL: ShowScore(BATTLE_TYPE.SURVIVAL, milliseconds, user.SurvivalTime); break;
            case BATTLE_TYPE.DEFENSE:
                var kills = _contexts.GetSystems().GetSystem<StageWaveMonsterSystem>()?.KillCount ?? 0;
                OnlineManager.Instance.SendClearSpecialDungeon(user.GetStageIdx(), kills);
                BattleEnd.WaitForAnswer();
                break;
            default: BattleEnd.ReturnToStage(); break;
        }
    }

    private static void ShowScore(BATTLE_TYPE type, BigInteger score, long record) =>
        BattleEnd.ShowResult<UiDamageMeterResultPopupWindow>(window => window.SetResult(type, score, record, DECK_TYPE.MINIGAME));
}

/// <summary>The battle is lost; it begins to exist when it ends.</summary>
public sealed class StageFailSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageFail;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Player];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        var isTimeOver = _contexts.GetSystems().GetSystem<StageTimeLimitSystem>() is { GetRemainTick: <= 0 };
        _contexts.GetSystems().DestroySystem<StageTimeLimitSystem>();
        // A battle with others goes on without the player.
        var isOver = GM.GetWorld() is not IRoomBattle;
        if (isOver)
            BattleEnd.EndForAll(_contexts);
        BattleEnd.Pose(_entities);
        if (!isOver)
            return;
        var (battleType, stageIdx) = (UserManager.Instance.StageInfo.BattleType, UserManager.Instance.StageInfo.TableId);
        var bossPercent = _contexts.GetSystems().GetSystem<StageMonsterSystem>()?.BossPercent ?? 0;
        switch (battleType)
        {
            case BATTLE_TYPE.BOSS_CHALLENGE:
                UiBattleWindow.Instance?.OnBossClear();
                BattleEnd.ShowResult<UiStageResultWindow>(window => window.SetDefeat(stageIdx, bossPercent, isTimeOver));
                UiBattleWindow.Instance?.OnBossLost(isTimeOver, wasAuto: GameOptionUtil.AutoChallengeBoss);
                // Who was beaten does not run into the same boss again at once.
                GameOptionUtil.AutoChallengeBoss = false;
                break;
            case BATTLE_TYPE.GUILD_BOSS or BATTLE_TYPE.DUNGEON or BATTLE_TYPE.TOTALWAR or BATTLE_TYPE.PLAYER_GRADE or BATTLE_TYPE.DEFENSE:
                BattleEnd.ShowResult<UiDungeonResultPopupWindow>(window => window.SetDefeat(stageIdx, bossPercent, isTimeOver));
                break;
            default:
                BattleEnd.ReturnToStage();
                break;
        }
    }
}

/// <summary>Ends a battle in which a side has nobody left.</summary>
public sealed class GameOverSystem : ReactiveSystem
{
    private readonly Dictionary<TEAM_TYPE, List<Entity>> _teams = [];

    public override EntitySystemIds GetSystemId() => EntitySystemIds.GameOver;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.GamePlay];

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        if (entity.GetTeam() is not { } team)
            return;
        if (!_teams.TryGetValue(team.Team, out var members))
            _teams.Add(team.Team, members = []);
        members.Add(entity);
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        if (entity.GetTeam() is not { } team || !_teams.TryGetValue(team.Team, out var members) || !members.Remove(entity))
            return;
        // Who leaves the field alive was not beaten: the battle is being cleared away.
        if (members.Count > 0 || entity.GetInfo().IsAlive)
            return;
        if (UserManager.Instance.StageInfo.BattleType is BATTLE_TYPE.DEFENSE or BATTLE_TYPE.SURVIVAL)
            BattleEnd.Schedule<StageClearSystem>(entity.Guid);
        else
            BattleEnd.Schedule<StageFailSystem>(entity.Guid);
    }
}

/// <summary>Ends a race at the goal.</summary>
public sealed class RaceSystem : ReactiveSystem
{
    private int _goalLinePositionX;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Race;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Race];

    public void SetGoalLinePositionX(int x) => _goalLinePositionX = x;

    public override void Execute(List<Entity> entities)
    {
        if (_goalLinePositionX != 0 && entities.Count > 0 && entities[^1].GetTransform().Position.X >= _goalLinePositionX)
            BattleEnd.Schedule<StageClearSystem>(GameUtil.EmptyGuid);
    }
}
