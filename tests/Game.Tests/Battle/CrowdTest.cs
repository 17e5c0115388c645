/*
 * Gives tests a battle with rules, tables and ready-made actors. The base constructor starts the
 * world through the overridden PlayWorld before the tables are filled here, so actors are created
 * later, by CreatePlayer and CreateMonster. Those look up the rows by the ids kept as constants.
 * Play replaces the running world by another kind and remembers it for further calls. The dice are
 * static and seeded with a fixed number, so that runs repeat, and Dispose puts the old ones back.
 */
namespace Quellmoor.Game.Tests;

/// <summary>A battle with all rules and with actors of tables; nobody walks.</summary>
public abstract class CrowdTest : BattleTest
{
    /// <summary>
    /// These ids are the idx column of the actor table in the constructor, so both must change
    /// together.
    /// </summary>
    protected const int Knight = 1;
    protected const int Monster = 2;
    protected const int Boss = 3;
    protected const int Minion = 4;
    protected const int Turret = 5;
    protected const int Prop = 6;

    private readonly Dice dice = Dice.Rules;
    /// <summary>
    /// Set by an initializer because the base constructor already calls PlayWorld; assigned in the
    /// constructor body, it would still be null then.
    /// </summary>
    private Action<GameManager> play = static manager => manager.PlayWorld<CrowdWorld>(false);

    private protected FigureFolder Figures { get; } = new("knight", "beast", "m_raid_beast", "star");

    protected CrowdTest()
    {
        Dice.Rules = new Dice(7);
        // A table with just a header has no rows, but it is there to be searched.
        Table<AbilityTable>("idx");
        Table<PassiveAbilityTable>("idx");
        Table<HeroTable>("idx");
        Table<DungeonGroupTable>("idx");
        Table<HeroRankStatTable>("hero_idx rank");
        Table<OrbEquipmentTable>("idx actor_idx", "9 3");
        Table<EquipmentTable>("idx");
        Table<CostumeTable>("idx sd_prefab", "50 star");
        Table<VisualCostumeTable>("Idx");
        Table<EssenceTable>("idx");
        Table<StringTable>("idx");
        Table<PetTable>("idx prefab_name field_scale collider_radius", "1 beast 8000 20");
        Table<VisualEffectItemTable>("idx play_type file_name animation_names scale_ratio", "100000100 CLAMP star [appear] 10000", "2100 LOOP star [idle] 10000");
        // Two blanks leave a cell empty. The knight's row reads [1] for attack_skills, nothing for
        // skill_triggers, then 0 and 77. The minion's three blanks leave both skill cells empty,
        // so 10000 falls under duration_ratio. Losing a blank would move the rest of a row one
        // column to the left.
        Table<ActorTable>(
            "idx actor_type prefab status_idx collider_radius is_center_collider scale_ratio is_move is_turn is_battle_target attack_skills"
            + " skill_triggers duration_ratio portrait_id",
            "10000 PLAYER knight 1 40 YES 10000 YES YES YES [1]  0 77",
            "1 HERO knight 1 40 YES 10000 YES YES YES [1]  0 78",
            "2 MONSTER beast 2 45 YES 10000 YES YES YES [1]  0 0",
            "3 BOSS beast 2 45 NO 10000 YES YES YES [1]  0 0",
            "4 MINION beast 2 45 YES 10000 YES YES YES   10000 0",
            "5 TURRET beast 2 45 YES 10000 NO YES YES [2]  0 0",
            "6 PROP beast 2 45 YES 10000 NO NO YES   0 0");
        Table<ActorStatusTable>(
            "idx stat_0 stat_1 stat_2 stat_3 stat_4 stat_5 stat_6",
            "1 [ATK,100] [ATK_RATIO,10000] [MAX_HP,1000] [MAX_HP_RATIO,10000] [DAMAGE_RATIO,10000] [ACCURACY,10000] [MOVE_SPEED,2000]",
            "2 [ATK,10] [ATK_RATIO,10000] [MAX_HP,250] [MAX_HP_RATIO,10000] [DAMAGE_RATIO,10000] [ACCURACY,10000] [MOVE_SPEED,2000]");
        // Skill 2, which the turret uses, has no animation: the two blanks after NO keep its cell
        // empty. Both skills lead to effect 1 in the table below.
        Table<SkillTable>(
            "idx target apply_animation animation event_frame_ratio active_target_max active_target_range active_type active_cooltime_ratio"
            + " active_effect_idx",
            "1 ENEMY YES attack 5000 1 300 ATTACK 0 [1]", "2 SELF NO  0 0 500 ATTACK 10000 [1]");
        Table<EffectTable>("idx effect_type effect_param", "1 DAMAGE [STAT,ATK,10000]");
    }

    public override void Dispose()
    {
        base.Dispose();
        Figures.Dispose();
        Dice.Rules = dice;
    }

    protected override void PlayWorld(GameManager manager) => play(manager);

    /// <summary>A battle of that kind in place of the last one.</summary>
    protected void Play<T>() where T : EntityWorld, new()
    {
        // Remembered before the restart, since PlayWorld calls whatever is stored here. Entities
        // of the old world are gone afterwards.
        play = static manager => manager.PlayWorld<T>(false);
        DestroyWorld();
        PlayWorld();
    }

    /// <summary>
    /// Without an account the player gets fresh stats. The default actor is the main hero, so its
    /// id has to have a row in the actor table.
    /// </summary>
    protected static Entity CreatePlayer(
        PlayerStatData? account = null, int x = 0, int actorId = GameUtil.MAIN_HERO_IDX, TEAM_TYPE team = TEAM_TYPE.A,
        HERO_SPAWN_TYPE spawnType = HERO_SPAWN_TYPE.NORMAL, long pid = 5, bool isClient = true) =>
        Contexts.Player.CreateBattlePlayer(
            pid, isClient, actorId, 0, account ?? new PlayerStatData(), new Point(x, 0), "Ann", team, spawnType)!;

    protected static Entity CreateMonster(int x, int actorId = Monster, int y = 0)
    {
        var monster = Contexts.Monster.CreateMonster(actorId, 0, 1, GameUtil.EmptyGuid)!;
        // CreateMonster takes no position, so the monster is placed right after it has been
        // created.
        monster.GetTransform().Initialize(new Point(x, y));
        return monster;
    }

    private sealed class CrowdWorld : EmptyWorld
    {
        /// <summary>
        /// Neither RenderSystem nor StageCameraSystem is among these, so a test that looks at the
        /// picture adds them with System.
        /// </summary>
        public override void CreateSystem()
        {
            Contexts.GetSystems().CreateSystem<StateMachineSystem>();
            Contexts.GetSystems().CreateSystem<LifeTimeSystem>();
            Contexts.GetSystems().CreateSystem<BattleTargetSortSystem>();
            Contexts.GetSystems().CreateSystem<AttackSystem>();
            Contexts.GetSystems().CreateSystem<TurretAttackSystem>();
            Contexts.GetSystems().CreateSystem<SkillCooldownSystem>();
            Contexts.GetSystems().CreateSystem<SkillActiveSystem>();
            Contexts.GetSystems().CreateSystem<ProjectileActiveSystem>();
            Contexts.GetSystems().CreateSystem<AreaEffectActiveSystem>();
            Contexts.GetSystems().CreateSystem<AutoSkillSystem>();
            Contexts.GetSystems().CreateSystem<EffectActiveSystem>();
            Contexts.GetSystems().CreateSystem<AbilityActiveSystem>();
            Contexts.GetSystems().CreateSystem<StatRegenerateSystem>();
            Contexts.GetSystems().CreateSystem<BuffSystem>();
            Contexts.GetSystems().CreateSystem<Box2dCollisionSystem>();
            Contexts.GetSystems().CreateSystem<DamageSystem>();
        }
    }
}
