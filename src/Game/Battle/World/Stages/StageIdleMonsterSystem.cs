/*
 * Runs the idle stage: rounds of monsters at the right end of a field that grows with each round,
 * kills counted towards the boss, and drops. ExecuteOnce is a row of gates, and the first that
 * holds ends the tick: refresh, boss countdown, waiting story, too many monsters or a running
 * story, spawn delay. Only behind them is the stage expanded and a round spawned. OnRemovedMonster
 * starts the boss countdown or the refresh, which ExecuteOnce then counts down. The static
 * handlers take the server's answers about stage and offline rewards and hand them on to
 * OnlineManager.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The endless rounds of the idle stage: it grows to the right with each of them, until the boss can be challenged.</summary>
public sealed class StageIdleMonsterSystem : StageMonsterSystem
{
    private const int MONSTER_SPAWN_PIVOT = 1500;
    private const int STAGE_EXPAND_AMOUNT = 1500;
    private const int STAGE_EXPAND_LIMIT = 1000000000;
    private const int BOSS_CHALLENGE_COUNT = 128;
    private const int CameraExpandUnits = 15;
    private const int MostMonsters = 80;
    private const int TicksBetweenRounds = 45;
    private const int TicksToChallenge = 60;
    private const int RefreshTicks = 60;
    private const int RefreshMoment = 25;
    private const int TicksAfterRefresh = 15;
    private const int LongestStage = 5000000;
    private const int PetBehind = 150;
    private const int Destinies = 10000;

    private int _currentChallengeBossCount;
    private int _maxChallengeBossCount;
    private int _bossChallengeStartCountDown;
    private int _expandedLength;
    private int _refreshTick;
    private int _spawnDelay;
    private bool _stageExpanded;
    private bool _firstTickUpdated;

    /// <summary>
    /// A last logout at the epoch or earlier counts as never having been away, and so does missing
    /// player data.
    /// </summary>
    private static bool WasAway => UserManager.Instance.PlayerData is { } player && player.last_logout_date > DateUtil.UNIX_EPOCH;

    /// <summary>Finds a place near the right end of the stage.</summary>
    public static Point GetSpawnPoint()
    {
        var field = GameUtil.GetStageRect();
        // On a field that ends at x = 10000 and reaches from y = -500 to 500 this is (8500, 0). As
        // the right end moves with each expansion, so does the place.
        return new Point(field.Max.X - MONSTER_SPAWN_PIVOT, field.Min.Y + field.Height / 2);
    }

    /// <summary>Which row of the table decides about a kill: each player has an order of their own.</summary>
    public static int GetDestinyIdx(long killCount, long pid) => (int)((killCount % Destinies + pid % Destinies) % Destinies) + 1;

    /// <summary>Who was away is greeted first: a story that was broken off waits for that.</summary>
    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        if (WasAway)
            ContentsManager.Instance.IsPlayerGreeted = false;
    }

    public override void Clear()
    {
        base.Clear();
        // When the program ends it may be gone already.
        if (!PlayHistoryManager.IsNull())
            PlayHistoryManager.Instance.SendKillCountImmediately();
    }

    /// <summary>Lets what lies on the ground fly to the player: the server has paid.</summary>
    public static void OnReceiveStageReward(NetReceiveStageReward ev)
    {
        // If the server refuses, the items stay where they are. The AcquireDropItemEvent below is
        // what StageDropItemSystem answers by drawing in all idle items.
        if (ev.IsOk)
        {
            foreach (var reward in ev.rewardList.ToRewards(isConvertOrbPoint: false))
                UiBattleWindow.Instance?.OnAcquireDropReward(reward);
            GameEventManager.Instance.GetGameEvent<AcquireDropItemEvent>().SetDropItemType(DROP_ITEM_TYPE.MAGNET).Notify();
        }
        OnlineManager.Instance.OnReceiveStageReward(ev);
    }

    /// <summary>
    /// Greets a player who was away while the stage stood still. Whoever was not away long enough may still wait for the first greeting.
    /// </summary>
    public static void GreetAgain() => OnlineManager.Instance.SendGetOfflineRewardInfo(static ev =>
    {
        // A refusal only marks the player as greeted; no window and no notice opens, unlike at the
        // first greeting.
        if (ev.IsOk)
            OnReceiveGetOfflineRewardInfo(ev);
        else
            ContentsManager.Instance.IsPlayerGreeted = true;
    });

    public override void ExecuteOnce()
    {
        if (!_firstTickUpdated)
            FirstTickUpdate();
        if (_refreshTick >= 1)
        {
            // The comparison uses the value before the decrement. From 60 the stage is moved in
            // the 36th tick of the pause, and 24 more ticks pass before anything else goes on.
            if (_refreshTick-- == RefreshMoment)
                RefreshStage();
            return;
        }
        if (_bossChallengeStartCountDown >= 1)
        {
            // Counts only while no refresh is running, because the gate above returns first. From
            // 60 the challenge begins in the 60th tick.
            if (--_bossChallengeStartCountDown == 0)
                ChallengeBoss();
            return;
        }
        if (StoryManager.IsWaitIdleReady)
        {
            // The field is empty before the story is told that it may begin. Clearing
            // _stageExpanded lets the next round after it expand the stage again.
            SendEverybodyHome();
            StoryManager.Instance.ReadyStageIdle();
            _stageExpanded = false;
            return;
        }
        // At exactly 80 another whole round may still come, so the number can rise above 80.
        if (_monsters.Count > MostMonsters || StoryManager.IsOnStory)
            return;
        if (_spawnDelay >= 1)
        {
            _spawnDelay--;
            return;
        }
        if (!_stageExpanded)
            ExpandStage();
        // Remembers that this round has its ground already. If SpawnMonsters brings nobody, the
        // next tick tries again without making the stage longer once more; only a round that came
        // clears the flag.
        _stageExpanded = true;
        if (SpawnMonsters() == 0)
            return;
        _stageExpanded = false;
        _spawnDelay = TicksBetweenRounds;
    }

    protected override void OnCreateMonsterScenario(CreateMonsterScenarioEvent order)
    {
        var tables = TableManager.Instance;
        // An unknown stage adds no scenario, and SpawnMonsters then returns 0. The number of kills
        // for the boss is set and shown all the same.
        if (tables.StageScenarioInfoTableData.FindData(order.GroupIdx) is { } stage)
        {
            foreach (var row in tables.StageIdleScenarioTableData.FindGroupData(stage.idle_scenario_idx) ?? [])
                AddScenario(new MonsterScenario(row, stage));
        }
        _maxChallengeBossCount = BOSS_CHALLENGE_COUNT;
        ShowWave();
    }

    protected override void OnRemovedMonster()
    {
        // Kills beyond 128 are still counted but no longer shown, so the gauge stops when it is
        // full.
        if (++_currentChallengeBossCount <= _maxChallengeBossCount)
        {
            GameEventManager.Instance.GetGameEvent<UiUpdateBossChallengeGaugeEvent>()
                .SetCurrentValue(_currentChallengeBossCount).SetMaxValue(_maxChallengeBossCount).Notify();
            ShowWave();
        }
        // Tested at each kill, not only at the 128th: whoever switches the option on later gets
        // the challenge with the next kill. Otherwise the length decides. In steps of 1500 it
        // passes 5000000 with the 3334th expansion, at 5001000.
        if (_currentChallengeBossCount >= _maxChallengeBossCount && _bossChallengeStartCountDown == 0 && GameOptionUtil.AutoChallengeBoss)
        {
            _bossChallengeStartCountDown = TicksToChallenge;
        }
        else if (_refreshTick == 0 && _expandedLength > LongestStage)
        {
            CameraEffectController.Instance.SetPlayEffect(CameraEffectController.REFRESH_EFFECT_IDX);
            _refreshTick = RefreshTicks;
        }
    }

    protected override void AddMonsterReward(Entity monster)
    {
        PlayHistoryManager.Instance.AddKillCount(1);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.KILL_MONSTER, 0, 1);
        // The kill has been added above, so the new count decides. 9999 kills and pid 12345 give
        // 9999 + 2345 = 12344, then 2344, and so row 2345. The rows run from 1 to 10000.
        var destiny = GetDestinyIdx(PlayHistoryManager.Instance.GetKillCount(), UserManager.Instance.PlayerData?.pid ?? 0);
        var tables = TableManager.Instance;
        if (tables.RatioDestinyTableData.FindData(destiny) is not { } row
            || tables.StageTableData.FindData(UserManager.Instance.GetStageIdx()) is not { } stage)
            return;
        var place = monster.GetTransform().CenterPosition;
        if (stage.special_ratio_per_kill > row.value)
            DisplayDropItem(DROP_ITEM_TYPE.DIAMOND, place);
        const int All = 1000, Dropping = 300;
        // This draw is independent of the diamond, so one monster can drop both. Of the 300
        // numbers that drop something, 75 give ether points, 75 experience and 150 gold: 202
        // leaves the remainder 2 and gives gold, while 300 and above give nothing.
        var draw = Dice.Rules.Next(0, All);
        if (draw < Dropping)
            DisplayDropItem((draw % 4) switch { 0 => DROP_ITEM_TYPE.ETHER_POINT, 1 => DROP_ITEM_TYPE.EXP, _ => DROP_ITEM_TYPE.GOLD }, place);
    }

    /// <summary>Greets who was away with what the party has earned.</summary>
    private void FirstTickUpdate()
    {
        _firstTickUpdated = true;
        if (WasAway)
            OnlineManager.Instance.SendGetOfflineRewardInfo(OnReceiveGetOfflineRewardInfo);
        ContentsManager.Instance.UpdateStage();
    }

    private static void OnReceiveGetOfflineRewardInfo(NetGetOfflineRewardInfo ev)
    {
        // A refusal opens the notices instead of the reward window. In either case the answer is
        // handed on and the player counts as greeted, so that a waiting story isn't held up by a
        // failed request.
        if (!ev.IsOk)
            NoticeBoardManager.OpenNoticeIfHasNew();
        else if (UiUtil.MainUiController?.GetWindow<UiOfflineRewardListPopupWindow>() is { } window)
        {
            window.Open();
            window.SetOfflineReward(ev.rewardList, ev.offlineMinutes);
        }
        OnlineManager.Instance.OnReceiveGetOfflineRewardInfo(ev);
        ContentsManager.Instance.IsPlayerGreeted = true;
    }

    private static void DisplayDropItem(DROP_ITEM_TYPE type, Point position)
    {
        const float Nearest = 100, Farthest = 300;
        var angle = Dice.Rules.Next(0f, 360f);
        // Both axes draw their own distance, so items don't lie on a circle: at 45 degrees, 100
        // and 300 give about (71, 212).
        var way = new Vector2(CustomMath.Cos(angle) * Dice.Rules.Next(Nearest, Farthest), CustomMath.Sin(angle) * Dice.Rules.Next(Nearest, Farthest));
        GameEventManager.Instance.GetGameEvent<CreateDropItemEvent>().SetIngameRewardType(type).SetPosition(GameUtil.CollectStagePosition(position, way.ToInt()))
            .SetEffectTargetPosition(GameUtil.INVALID_POSITION).SetEffectDelayTick(0).Notify();
    }

    private int SpawnMonsters()
    {
        var place = GetSpawnPoint();
        var count = 0;
        // All scenarios come at the same place and with their full number at once. The sum tells
        // ExecuteOnce whether the round has taken place.
        foreach (var scenario in _monsterScenarios)
            count += CreateMonster(scenario, place, scenario.MaxCount, leavesCorpse: false);
        return count;
    }

    /// <summary>Leaves the field to a story. Whoever goes for that counts for nobody.</summary>
    private void SendEverybodyHome()
    {
        // Copied first because Kill still needs the monsters after the lists are emptied. While
        // Kill runs, nobody is found in the lists any more.
        var monsters = _monsters.ToArray();
        _monsters.Clear();
        _monsterScenarios.ForEach(static scenario => scenario.Monsters.Clear());
        Array.ForEach(monsters, Kill);
    }

    private void ExpandStage()
    {
        // Starts again at 1500 before the sum could pass the limit, which keeps it within the
        // range of an int.
        _expandedLength = _expandedLength > STAGE_EXPAND_LIMIT - STAGE_EXPAND_AMOUNT ? STAGE_EXPAND_AMOUNT : _expandedLength + STAGE_EXPAND_AMOUNT;
        SetStageLength();
        if (_contexts.GetSystems().GetSystem<StageCameraSystem>() is not { } camera)
            return;
        camera.ExpandCameraBoundToRight += CameraExpandUnits;
        camera.ExpandCameraTickCount = 0;
    }

    private void SetStageLength()
    {
        // Reckons from the background's own width each time, not from the current field, so
        // repeated calls don't add up. A width of 3000 with 3000 expanded gives 6000, and with 0
        // it is 3000 again.
        if (_contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg is { } place)
            GameUtil.SetStageRect(place.StageBound with { Width = place.StageBound.Width + _expandedLength });
    }

    /// <summary>Moves everybody back to the beginning, before numbers become too large to be exact.</summary>
    private void RefreshStage()
    {
        // Length and camera are reset before anybody is moved, so that those put back stand on the
        // short field. Without a client nobody is moved, but items and monsters are still cleared
        // away.
        _expandedLength = 0;
        SetStageLength();
        if (_contexts.GetSystems().GetSystem<StageCameraSystem>() is { } camera)
        {
            camera.ResetCameraBoundary();
            camera.SetFocusCurrentTarget();
        }
        if (GetClient() is { } client)
        {
            var direction = client.GetTeam().Team == TEAM_TYPE.A ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
            Put(client, client.GetInfo().InitialPosition, direction);
            foreach (var hero in _contexts.Hero.Heros.Where(hero => hero.GetInfo().ParentGuid == client.Guid))
                Put(hero, hero.GetInfo().InitialPosition, direction);
            // Pets are placed by the client's present position, so the client has to be put back
            // before them.
            foreach (var pet in _contexts.Pet.Pets.Where(pet => pet.GetInfo().ParentGuid == client.Guid))
                Put(pet, client.GetTransform().Position - new Point(PetBehind, 0), direction);
        }
        foreach (var item in _contexts.DropItem.DropItems)
            item.GetState().ChangeState((int)DROP_ITEM_STATE_TYPE.DEATH, true);
        _contexts.Monster.Clear();
        _monsters.Clear();
        _bosses.Clear();
        // The scenarios themselves stay, as the next round is spawned from them; only their lists
        // of monsters, whose entities are gone, are emptied.
        _monsterScenarios.ForEach(static scenario => scenario.Monsters.Clear());
        _spawnDelay = TicksAfterRefresh;
    }

    private static void Put(Entity entity, Point position, DIRECTION_TYPE direction)
    {
        // It would go on from where the blow fell.
        entity.RemoveKnockback();
        // The position is set twice: in the transform and, where there is one, in the physics
        // body, which would otherwise still be at the old place.
        entity.GetTransform().SetPosition(position);
        entity.GetTransform().Direction = direction;
        entity.GetBox2D()?.InitPosition(position);
    }

    /// <summary>Begins the same stage again, with its boss.</summary>
    private static void ChallengeBoss() => Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, UserManager.Instance.GetStageIdx(), DECK_TYPE.IDLE);

    private void ShowWave() => GameEventManager.Instance.GetGameEvent<UiUpdateWaveEvent>()
        .SetEnemyKillCount(_currentChallengeBossCount).SetMaxEnemyCount(_maxChallengeBossCount).SetCurrentWaveStep(0).Notify();
}
