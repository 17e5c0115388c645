/*
 * Keeps the lists of a battle's monsters from their creation to their death. A derived class
 * answers CreateMonsterScenarioEvent, registers the scenario with AddScenario and calls
 * CreateMonster, which enters each monster in _monsters, in its scenario and, for a boss, in
 * _bosses. ActorDeathEvent leads to OnDeathMonster, which takes the monster out of these lists,
 * calls OnRemovedMonster and reports the fall of the last boss with BossClearEvent.
 * KillMonsterScenarioEvent makes everyone on the field fall.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Brings the monsters that a stage orders and follows them to their deaths.</summary>
public abstract class StageMonsterSystem : ReactiveSystem
{
    private const int SlowTicksPerSecond = 10;
    private const int SlowTicks = 20;
    /// <summary>
    /// The f makes this a float division; 1 / 6 between ints would give 0.
    /// </summary>
    private const float SlowFocusSeconds = 1 / 6f;

    protected readonly List<Entity> _monsters = [];
    /// <summary>
    /// Each boss is in _monsters as well; CreateMonster adds to both lists and OnDeathMonster
    /// removes from both.
    /// </summary>
    protected readonly List<Entity> _bosses = [];

    /// <summary>The scenarios that go on, in the order in which they came.</summary>
    protected readonly List<MonsterScenario> _monsterScenarios = [];

    /// <summary>What the boss on the field has left, in begun per cent; 0 without one.</summary>
    public int BossPercent => (_bosses.Select(static boss => boss.GetHp()!.HpRatio).DefaultIfEmpty().Max() + 99) / 100;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageMonster;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Player];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<CreateMonsterScenarioEvent>(OnCreateMonsterScenario);
        Observe<KillMonsterScenarioEvent>(OnKillMonsterScenario);
        Observe<ActorDeathEvent>(OnDeathMonster);
    }

    /// <summary>The player; none before there is one.</summary>
    public Entity? GetClient() => _entities.Count > 0 ? _entities[0] : null;

    protected abstract void OnCreateMonsterScenario(CreateMonsterScenarioEvent order);

    /// <summary>Called when a monster fell in battle.</summary>
    protected virtual void AddMonsterReward(Entity monster) { }

    /// <summary>Called when a monster is no longer counted.</summary>
    protected abstract void OnRemovedMonster();

    /// <summary>Adds a scenario; false when one with the same index already goes on.</summary>
    protected bool AddScenario(MonsterScenario scenario)
    {
        if (_monsterScenarios.Exists(known => known.Idx == scenario.Idx))
            return false;
        _monsterScenarios.Add(scenario);
        return true;
    }

    /// <summary>Brings monsters and tells how many really came.</summary>
    protected int CreateMonster(MonsterScenario scenario, Point spawnPoint, int count, bool leavesCorpse)
    {
        for (var i = 0; i < count; i++)
        {
            // Without a new monster the method ends with the number made so far: if the third of
            // five fails, i is 2. SpawnType then stays as it was.
            if (_contexts.Monster.CreateMonster(scenario.MonsterIdx, scenario.StatusIdx, 1, GameUtil.EmptyGuid) is not { } monster)
                return i;
            var position = GameUtil.ToSpawnPosition(scenario, spawnPoint, i);
            var transform = monster.GetTransform();
            // Faces x = 0: a monster at -300 looks right, one at 0 or 300 looks left.
            transform.Direction = position.X < 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
            transform.SetPosition(position);
            monster.GetInfo().SetInitialPosition(position);
            if (scenario.EventType == SCENARIO_EVENT_TYPE.BOSS)
            {
                _bosses.Add(monster);
                _contexts.GetSystems().GetSystem<StageCameraSystem>()?.SetFocusTargetOverride(monster);
                monster.GetInfo().SetLeftCorpse(leavesCorpse);
            }
            _monsters.Add(monster);
            scenario.AddMonster(monster);
            // By this index OnDeathMonster finds the scenario again.
            monster.GetMonster()!.SetScenarioIdx(scenario.Idx);
        }
        // Changes sides after the whole batch, so the monsters of one call share a SpawnType and
        // the next call gets the other one.
        scenario.SpawnType = scenario.SpawnType switch
        {
            SPAWN_TYPE.IDLE_TOP => SPAWN_TYPE.IDLE_BOTTOM,
            SPAWN_TYPE.IDLE_BOTTOM => SPAWN_TYPE.IDLE_TOP,
            var other => other,
        };
        return count;
    }

    /// <summary>
    /// Leaves Hp alone: a monster that falls this way with Hp left brings no AddMonsterReward.
    /// </summary>
    protected static void Kill(Entity monster) => monster.ChangeState(ACTOR_STATE_TYPE.DEATH, true);

    private void OnKillMonsterScenario(KillMonsterScenarioEvent _)
    {
        // Goes through a copy, because OnDeathMonster removes from _monsters and a list must not
        // change under a foreach.
        foreach (var monster in _monsters.ToArray())
        {
            // With Hp at 0 these deaths pass the check in OnDeathMonster and count for
            // AddMonsterReward.
            monster.GetHp()!.SetHp(0);
            Kill(monster);
        }
    }

    private void OnDeathMonster(ActorDeathEvent death)
    {
        // Deaths of others, such as the player, and a second report of the same monster end here.
        if (_monsters.Find(monster => monster.Guid == death.Guid) is not { } dead)
            return;
        if (dead.GetHp()!.Hp <= 0)
            AddMonsterReward(dead);
        if (_monsterScenarios.Find(scenario => scenario.Idx == dead.GetMonster()!.ScenarioIdx) is { } scenario)
        {
            scenario.Monsters.Remove(dead);
            if (scenario.IsShareDeath)
            {
                var others = scenario.Monsters.ToArray();
                // Emptied before the others fall, so that their own deaths find nobody left to
                // take along. Of three, the first death kills two, and those two kill no one.
                scenario.Monsters.Clear();
                Array.ForEach(others, Kill);
            }
        }
        // Has to come before OnRemovedMonster, where a derived class may check whether _monsters
        // is empty.
        _monsters.Remove(dead);
        OnRemovedMonster();
        var isBoss = _bosses.Remove(dead);
        if (isBoss && _bosses.Count == 0)
        {
            GameEventManager.Instance.GetGameEvent<BossClearEvent>().Notify();
            SetSlowEffect(dead);
        }
        // Without a player only the kill counts are left out; the lists and events are already
        // done.
        if (GetClient()?.GetPlayer() is not { } player)
            return;
        player.AddKillCount(1);
        if (isBoss)
            player.AddBossKillCount(1);
    }

    /// <summary>Shows the last blow against a boss in slow motion.</summary>
    private void SetSlowEffect(Entity target)
    {
        GM.Instance?.SetTickControllerFrame(SlowTicksPerSecond);
        DelayActionManager.Instance.AddDelayAction(
            static () => GM.Instance?.SetTickControllerFrame(TickController.BaseFPS), SlowTicks, GameUtil.EmptyGuid);
        var raised = target.GetMonster()!.MonsterTable.slow_offset_y * GameUtil.PixelToUnit;
        _contexts.GetSystems().GetSystem<StageCameraSystem>()?.SetFocusPositionOverride(
            target.GetTransform().CenterPosition.ToUnit() + new Vector2(0, raised), SlowTicks, SlowFocusSeconds, Ease.Linear);
        CameraEffectController.Instance.SetPlayEffect(CameraEffectController.SLOW_EFFECT_IDX);
    }
}
