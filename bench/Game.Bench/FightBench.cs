/*
 * Measures the rules of a fight without physics or movement. Run first puts small tables into
 * TableManager, because the actors look up their skill there when the world is made. FightWorld
 * then sets up two teams and the rule systems, and PickSystem gives each fighter an enemy once its
 * skill is ready. Each measured tick runs the delayed actions and then the world.
 */
using Quellmoor.Engine;
using Quellmoor.Engine.Bench;

namespace Quellmoor.Game.Bench;

/// <summary>The rules alone: fifty against fifty who pick their enemies, strike every second and carry a buff.</summary>
internal static class FightBench
{
    private const int Fighters = 100;
    private const int Ticks = 3000;
    private const int Distance = 20;

    public static double Run()
    {
        // One skill that strikes a single enemy and has both effects below. Its range of 9999
        // covers the whole line of fighters, which is 99 * 20 = 1980 long.
        Table<SkillTable>("idx\ttarget\tactive_type\tactive_target_max\tactive_target_range\tactive_cooltime_ratio\tactive_effect_idx", "1\tENEMY\tATTACK\t1\t9999\t10000\t[1][2]");
        // The first effect does damage by ATK, the second raises ATK. The buff's duration ratio of
        // 20000 is twice the skill's cooldown ratio of 10000.
        Table<EffectTable>("idx\teffect_type\tbuff_type\teffect_param\tduration_ratio", "1\tDAMAGE\tNONE\t[STAT,ATK,10000]\t0", "2\tBUFF\tATK_UP\t[BUFF,5]\t20000");
        // Only a header: the table exists but has no rows.
        Table<AbilityTable>("idx");
        Table<PassiveAbilityTable>("idx");
        var manager = new SceneObject("fight").Add<GameManager>();
        manager.PlayWorld<FightWorld>(false);
        var world = manager.GetWorld()!;
        var tick = Measure.Steps("rules of a fight, 100 fighters", Ticks, () =>
        {
            DelayActionManager.Instance.Execute();
            world.Update();
        });
        manager.DestroyWorld();
        manager.Owner.DestroyNow();
        return tick;
    }

    /// <summary>
    /// The first line names the columns, the others are rows, all split by tabs. The table goes to
    /// the first property of TableManager whose type is exactly T, so T needs such a property.
    /// </summary>
    private static void Table<T>(params string[] lines) where T : DataTable, new()
    {
        var table = new T();
        table.Read(string.Join('\n', lines));
        Array.Find(typeof(TableManager).GetProperties(), property => property.PropertyType == typeof(T))!.SetValue(TableManager.Instance, table);
    }

    private sealed class FightWorld : EntityWorld
    {
        public override void CreateSystem()
        {
            var systems = Contexts.GetSystems();
            systems.CreateSystem<BattleTargetSortSystem>();
            systems.CreateSystem<PickSystem>();
            systems.CreateSystem<AttackSystem>();
            systems.CreateSystem<SkillCooldownSystem>();
            systems.CreateSystem<SkillActiveSystem>();
            systems.CreateSystem<AutoSkillSystem>();
            systems.CreateSystem<EffectActiveSystem>();
            systems.CreateSystem<AbilityActiveSystem>();
            systems.CreateSystem<BuffSystem>();
            systems.CreateSystem<DamageSystem>();
        }

        public override void CreateActor()
        {
            for (var i = 0; i < Fighters; i++)
            {
                var fighter = Contexts.GetEntities().CreateEntity(Contexts.GetEntities().GetNewGuid())!;
                fighter.AddInfo().SetEntityType(ENTITY_TYPE.ACTOR_MONSTER);
                // Even numbers are team A and odd ones team B, so each fighter has an enemy right
                // beside it, 20 away.
                fighter.AddTeam().SetTeam(i % 2 == 0 ? TEAM_TYPE.A : TEAM_TYPE.B);
                fighter.AddTransform().Initialize(new Point(i * Distance, 0));
                var stats = fighter.AddStat();
                stats.InitializeActorStats();
                // Set after InitializeActorStats, so that these values are the ones that stay.
                foreach (var type in new[] { STAT_TYPE.ATK, STAT_TYPE.ATK_RATIO, STAT_TYPE.DAMAGE_RATIO, STAT_TYPE.ACCURACY })
                    stats.FindStat(type).BaseValue = GameUtil.Ratio;
                // So much health that nobody falls, and the last tick has as many fighters as the
                // first.
                fighter.AddHp().SetMaxHp(long.MaxValue);
                fighter.AddAbility();
                fighter.AddBuff();
                fighter.AddSkillSlot();
                fighter.AddAttack().SetAttackSkill(TableManager.Instance.SkillTableData.FindData(1));
                fighter.AddBattleTarget();
            }
        }
    }

    /// <summary>Stands in for the states in which actors look for enemies.</summary>
    private sealed class PickSystem : ReactiveSystem
    {
        /// <summary>
        /// Takes the id of the state machine, which this world does not create.
        /// </summary>
        public override EntitySystemIds GetSystemId() => EntitySystemIds.StateMachine;

        public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.BattleTarget, EntityComponentIds.SkillSlot];

        public override void Execute(List<Entity> entities)
        {
            foreach (var fighter in entities)
            {
                var targets = fighter.GetBattleTarget()!;
                // Searched even while the skill cools down, so the search counts whenever the
                // system runs. Taking the first needs at least one enemy, which holds as long as
                // nobody falls.
                var nearest = targets.FindNearestBattleTargets(fighter.GetTransform().Position, fighter.GetTeam().EnemyTeam)![0];
                // A target is added only when skill 1 is ready.
                if (!fighter.GetSkillSlot()!.IsCooldown(1))
                    targets.AddEnemyTarget(nearest.Guid);
            }
        }
    }
}
