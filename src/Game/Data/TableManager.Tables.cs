/*
 * Holds the loaded game tables, one property for each, and the list of table names. Other code
 * reaches a table through its property and then asks for a row by key, as TableUtil does with
 * FindData. The properties start out null and can be set only inside TableManager, so loading has
 * to finish before anything reads them. Names and properties are matched by spelling: a property
 * is the TABLE_NAME member followed by TableData, with three exceptions that end in Table. The two
 * lists are ordered differently, so one can't stand in for the other.
 */
namespace Quellmoor.Game;

public sealed partial class TableManager
{
    /// <summary>The tables by the names of their files; some names have no table yet.</summary>
    public enum TABLE_NAME
    {
        /// <summary>
        /// Values count up from 0 in the order written, so a name inserted in the middle shifts
        /// every later value; code that stores or compares the numbers would then mean another
        /// table. ActorCostume and AdsReward are examples of names without a property below.
        /// </summary>
        Ability, Actor, ActorStatus, ActorCostume, AdsReward, AreaEffect, AttendanceGroup, AttendanceReward, ArenaBattleCost,
        ArenaDailyReward, ArenaSeasonReward, BattlePass, BattlePassStep, Benefit, Bgm, BundleBox, ChatChannel, ConstValue,
        CommonBattlePass, CommonBattlePassReward, Contents, ContentsGuide, ContentDeckSlot, Costume, CostumeGacha, CostumeGachaCost,
        CostumeGachaReward, ClassCard, ClassCardUpgradeCost, ClassSkillSlot, ClassSkillLevel, DailyQuest, DailyQuestReward,
        /// <summary>
        /// DialoguePlace has a table class, DialoguePlaceTable, but no property below, so its rows
        /// can't be reached here.
        /// </summary>
        Dialogue, DialogueChar, DialoguePlace, DispatchLevel, DispatchSlot, DispatchMission, DispatchMissionGroup, WeeklyQuest,
        WeeklyQuestReward, Equipment, EquipmentCollection, EquipmentEnhanceCost, EquipmentRank, EquipmentRankSpecial, Effect, Event,
        EventStep, EventQuest, EventBattlePass, EventBattlePassStep, Hero, HeroEnhanceCost, HeroEquipGrade, HeroRank, HeroRankStat,
        Gacha, GachaGroup, GachaReward, GachaCountReward, GuildBossSchedule, GuildBossJoinReward, GuildBossReward,
        GuildBossRankReward, GuildMark, GuildLevel, GuildWarSchedule, GuildWarRankReward, GuildWarScore, GameEvent, GameEventReward,
        Item, JewelPrefixGroup, LevelUpReward, MasteryEnhanceCost, MainQuest, Notification, Token, TicketCost, TimeStamp, Tutorial,
        /// <summary>
        /// UiSound also has a table class without a property, keyed by sound category.
        /// </summary>
        TutorialCountReward, UiEnterSequence, UiSound, PassiveSkill, PassiveSkillEnhance, PlayerGrade, PlayerLevel, PlayerSkill,
        Projectile, PurchaseShop, PurchaseReward, PurchaseBanner, PurchaseChance, Portrait, Raid, RandomBox, RewardType, Shop,
        ShopProduct, SkillAcquire, Skill, SkillAnimation, SkillEnhanceCost, SkillRankCost, Stage, StageIdleScenario,
        /// <summary>
        /// StageRewardRotate and StageJobReward have classes with pair keys but no property.
        /// StatEnhanceSpecial has none either; TableUtil.FindByLevel takes that table as an
        /// argument instead.
        /// </summary>
        StageWaveScenario, StageRewardRotate, StageTicket, StageJobReward, StageGroup, StatEnhance, StatEnhanceSpecial,
        StatEnhanceCost, StatGrowth, StorySequence, StoryEventSequence, StoryChar, String, SelectiveBox, ServerGroupName,
        SpeechBubbleHero, SpeechBubbleWindow, TrainingRank, TrainingStat, VisualCostume, VisualEffectItem, Follower, WordFilter,
        /// <summary>
        /// RouletteReward has a property while Roulette has none, so a name here doesn't promise
        /// that its neighbour is loaded.
        /// </summary>
        NicknameFilter, Roulette, RouletteReward, DamageMeter, DamageMeterReward, InfinityTower, InfinityTowerFloor, DungeonGroup,
        DungeonStep, Pet, PetRankCost, PetEnhance, Relic, RelicEnhanceCost, Trait, TraitSlot, TraitRerollCost,
        DailyShopProductGroup, DailyShopProductList, DailyShopRefreshCost, RatioDestiny, Asset, FullScreenWindow, PassiveAbility,
        /// <summary>
        /// HelpWindow has only a class, while Help has a property; the two are separate tables.
        /// </summary>
        HelpWindow, Help, HeroStory, CameraEffect, MineMap, MineMapGroup, MineMapDepth, MineReward, MineTile, HeroGrade,
        FloatingReward, Collection, CollectionLevel, CollectionSet, LoadingTip, StageScenarioInfo, OrbEquipment, OrbAbility,
        OrbLevel, OrbReward, OrbGachaBatch, Border, Title, TutorialInfinity, TutorialInfinityRepeat, FreeReward,
        FirstPurchaseReward, OrderBase, OrderBaseProduction, OrderBaseEnhanceCost, Potion, PotionEnhance, MonsterCard,
        MonsterCardLevelCost, MonsterCardGroup, MonsterCardGroupReward, CoopDungeon, CoopRankReward, CoopServerRankReward, Essence,
        /// <summary>
        /// MAX has to stay last for its value to equal the number of names before it.
        /// </summary>
        EssenceEnhanceRatio, SpecialDungeonReward, Talk, MAX,
    }

    // Read in this order.
    public AbilityTable AbilityTableData { get; private set; } = null!;
    /// <summary>
    /// The null! only quiets the nullable warning: the property really is null until it is
    /// assigned, and using it earlier throws a NullReferenceException. The same holds for the
    /// properties that follow.
    /// </summary>
    public ActorTable ActorTableData { get; private set; } = null!;
    public ActorStatusTable ActorStatusTableData { get; private set; } = null!;
    public AreaEffectTable AreaEffectTableData { get; private set; } = null!;
    /// <summary>
    /// Rewards come before groups here, although TABLE_NAME lists AttendanceGroup first. Sorting
    /// the properties to match the enum would change the order.
    /// </summary>
    public AttendanceRewardTable AttendanceRewardTableData { get; private set; } = null!;
    public AttendanceGroupTable AttendanceGroupTableData { get; private set; } = null!;
    public ArenaBattleCostTable ArenaBattleCostTableData { get; private set; } = null!;
    public ArenaDailyRewardTable ArenaDailyRewardTableData { get; private set; } = null!;
    public ArenaSeasonRewardTable ArenaSeasonRewardTableData { get; private set; } = null!;
    public BenefitTable BenefitTableData { get; private set; } = null!;
    public BgmTable BgmTableData { get; private set; } = null!;
    public BundleBoxTable BundleBoxTableData { get; private set; } = null!;
    public ContentsTable ContentsTableData { get; private set; } = null!;
    public ContentsGuideTable ContentsGuideTableData { get; private set; } = null!;
    public ContentDeckSlotTable ContentDeckSlotTableData { get; private set; } = null!;
    public CommonBattlePassTable CommonBattlePassTableData { get; private set; } = null!;
    public CommonBattlePassRewardTable CommonBattlePassRewardTableData { get; private set; } = null!;
    /// <summary>
    /// Rows are keyed by their key column; this table has no idx.
    /// </summary>
    public ConstValueTable ConstValueTableData { get; private set; } = null!;
    public CostumeTable CostumeTableData { get; private set; } = null!;
    public CostumeGachaTable CostumeGachaTableData { get; private set; } = null!;
    public CostumeGachaCostTable CostumeGachaCostTableData { get; private set; } = null!;
    public CostumeGachaRewardTable CostumeGachaRewardTableData { get; private set; } = null!;
    public ClassCardTable ClassCardTableData { get; private set; } = null!;
    public ChatChannelTable ChatChannelTableData { get; private set; } = null!;
    public DailyQuestTable DailyQuestTableData { get; private set; } = null!;
    /// <summary>
    /// Keyed by scene and step. Steps have to run from 1 without a gap, because playback stops at
    /// the first missing one: with steps 1, 2 and 4, step 4 is not shown.
    /// </summary>
    public DialogueTable DialogueTableData { get; private set; } = null!;
    public DialogueCharTable DialogueCharTableData { get; private set; } = null!;
    public DispatchLevelTable DispatchLevelTableData { get; private set; } = null!;
    public DispatchSlotTable DispatchSlotTableData { get; private set; } = null!;
    public DispatchMissionTable DispatchMissionTableData { get; private set; } = null!;
    public DispatchMissionGroupTable DispatchMissionGroupTableData { get; private set; } = null!;
    public WeeklyQuestTable WeeklyQuestTableData { get; private set; } = null!;
    public EquipmentTable EquipmentTableData { get; private set; } = null!;
    public EquipmentCollectionTable EquipmentCollectionTableData { get; private set; } = null!;
    public EquipmentRankTable EquipmentRankTableData { get; private set; } = null!;
    public EquipmentRankSpecialTable EquipmentRankSpecialTableData { get; private set; } = null!;
    /// <summary>
    /// Stands among the equipment and effect tables here, but after VisualEffectItem in TABLE_NAME.
    /// </summary>
    public FollowerTable FollowerTableData { get; private set; } = null!;
    public EffectTable EffectTableData { get; private set; } = null!;
    /// <summary>
    /// TableUtil.GetEventTableDatas exposes the row list of this table, so a caller that changes
    /// the list may change it for other readers.
    /// </summary>
    public EventTable EventTableData { get; private set; } = null!;
    public EventQuestTable EventQuestTableData { get; private set; } = null!;
    public EventBattlePassTable EventBattlePassTableData { get; private set; } = null!;
    public FullScreenWindowTable FullScreenWindowTableData { get; private set; } = null!;
    public GachaTable GachaTableData { get; private set; } = null!;
    /// <summary>
    /// A row counts as a pickup when its gacha_group_type differs from its base_gacha_group, so an
    /// ordinary group has to carry the same value in both columns.
    /// </summary>
    public GachaGroupTable GachaGroupTableData { get; private set; } = null!;
    /// <summary>
    /// Single rows are found by idx. Finding the rows of a group goes through
    /// TableUtil.FindGachaRewardTableIds, which scans the whole table on each call.
    /// </summary>
    public GachaRewardTable GachaRewardTableData { get; private set; } = null!;
    public GachaCountRewardTable GachaCountRewardTableData { get; private set; } = null!;
    public GuildBossScheduleTable GuildBossScheduleTableData { get; private set; } = null!;
    public GuildBossJoinRewardTable GuildBossJoinRewardTableData { get; private set; } = null!;
    public GuildBossRewardTable GuildBossRewardTableData { get; private set; } = null!;
    public GuildBossRankRewardTable GuildBossRankRewardTableData { get; private set; } = null!;
    public GuildMarkTable GuildMarkTableData { get; private set; } = null!;
    public GuildLevelTable GuildLevelTableData { get; private set; } = null!;
    public GuildWarScheduleTable GuildWarScheduleTableData { get; private set; } = null!;
    public GuildWarRankRewardTable GuildWarRankRewardTableData { get; private set; } = null!;
    public GuildWarScoreTable GuildWarScoreTableData { get; private set; } = null!;
    public GameEventTable GameEventTableData { get; private set; } = null!;
    public GameEventRewardTable GameEventRewardTableData { get; private set; } = null!;
    /// <summary>
    /// A special weapon needs both a grade of at least 3 and a special_weapon_idx above 0: grade 2
    /// with weapon 5 has none, nor has grade 3 with weapon 0.
    /// </summary>
    public HeroTable HeroTableData { get; private set; } = null!;
    public HeroEnhanceCostTable HeroEnhanceCostTableData { get; private set; } = null!;
    public HeroEquipGradeTable HeroEquipGradeTableData { get; private set; } = null!;
    public HeroRankTable HeroRankTableData { get; private set; } = null!;
    public HeroRankStatTable HeroRankStatTableData { get; private set; } = null!;
    public RaidTable RaidTableData { get; private set; } = null!;
    public RandomBoxTable RandomBoxTableData { get; private set; } = null!;
    public ShopProductTable ShopProductTableData { get; private set; } = null!;
    public SkillTable SkillTableData { get; private set; } = null!;
    /// <summary>
    /// Stage names are built from name_idx with the step, and for main stages the group too, so
    /// these rows depend on the texts in StringTableData when a name is shown.
    /// </summary>
    public StageTable StageTableData { get; private set; } = null!;
    /// <summary>
    /// Rows are keyed by group_idx and scenario_idx and also grouped by group_idx. The wave table
    /// below uses the same scheme with rows of its own, so equal keys in the two don't clash.
    /// </summary>
    public StageIdleScenarioTable StageIdleScenarioTableData { get; private set; } = null!;
    public StageWaveScenarioTable StageWaveScenarioTableData { get; private set; } = null!;
    /// <summary>
    /// Keyed by ticket group, not by stage: take ticket_group_idx from the stage row first.
    /// </summary>
    public StageTicketTable StageTicketTableData { get; private set; } = null!;
    /// <summary>
    /// Lacks the Data ending, so the property and its type share one name. C# tells them apart by
    /// context, but code that builds a property name from TABLE_NAME has to allow for it.
    /// </summary>
    public StatEnhanceTable StatEnhanceTable { get; private set; } = null!;
    public StatEnhanceCostTable StatEnhanceCostTableData { get; private set; } = null!;
    public StatGrowthTable StatGrowthTableData { get; private set; } = null!;
    /// <summary>
    /// TableUtil reads this through FindSelectableBoxTableData, spelled Selectable where the table
    /// says Selective, so search for both.
    /// </summary>
    public SelectiveBoxTable SelectiveBoxTableData { get; private set; } = null!;
    public StageGroupTable StageGroupTableData { get; private set; } = null!;
    /// <summary>
    /// Each row has one column per language. BuiltInStringTable shares that row shape but has no
    /// property or TABLE_NAME member, so a number looked up here is not searched for there.
    /// </summary>
    public StringTable StringTableData { get; private set; } = null!;
    /// <summary>
    /// Keyed by story and step. StoryEventSequenceTableData has the same columns and key form, so
    /// the caller must know which of the two a story number belongs to.
    /// </summary>
    public StorySequenceTable StorySequenceTableData { get; private set; } = null!;
    public StoryEventSequenceTable StoryEventSequenceTableData { get; private set; } = null!;
    public StoryCharTable StoryCharTableData { get; private set; } = null!;
    /// <summary>
    /// Grouped by hero, so a hero's lines can be taken together; the window lines below have only
    /// their idx as key.
    /// </summary>
    public SpeechBubbleHeroTable SpeechBubbleHeroTableData { get; private set; } = null!;
    public SpeechBubbleWindowTable SpeechBubbleWindowTableData { get; private set; } = null!;
    public TrainingRankTable TrainingRankTableData { get; private set; } = null!;
    /// <summary>
    /// Each row has thirty separate rank columns. GetRankStats picks one by number and gives null
    /// outside 1 to 30, so rank 0 is not a valid start.
    /// </summary>
    public TrainingStatTable TrainingStatTableData { get; private set; } = null!;
    public ItemTable ItemTableData { get; private set; } = null!;
    public RewardTypeTable RewardTypeTableData { get; private set; } = null!;
    public PlayerGradeTable PlayerGradeTableData { get; private set; } = null!;
    public PlayerLevelTable PlayerLevelTableData { get; private set; } = null!;
    /// <summary>
    /// Prices stand in one column per country, and GetPrice picks by the current language. A
    /// language it doesn't list falls back to price_us.
    /// </summary>
    public PurchaseShopTable PurchaseShopTableData { get; private set; } = null!;
    public PurchaseRewardTable PurchaseRewardTableData { get; private set; } = null!;
    public PurchaseBannerTable PurchaseBannerTableData { get; private set; } = null!;
    public PurchaseChanceTable PurchaseChanceTableData { get; private set; } = null!;
    public ProjectileTable ProjectileTableData { get; private set; } = null!;
    public PortraitTable PortraitTableData { get; private set; } = null!;
    public TokenTable TokenTableData { get; private set; } = null!;
    /// <summary>
    /// This and TutorialCountRewardTable are the other two properties without the Data ending.
    /// </summary>
    public TutorialTable TutorialTable { get; private set; } = null!;
    public TutorialCountRewardTable TutorialCountRewardTable { get; private set; } = null!;
    public TicketCostTable TicketCostTableData { get; private set; } = null!;
    public TimeStampTable TimeStampTableData { get; private set; } = null!;
    /// <summary>
    /// Needs a number and a level to find a row, as TableUtil.FindMasteryCostTableData shows;
    /// MainQuestTableData likewise takes a number and a sequence.
    /// </summary>
    public MasteryEnhanceCostTable MasteryEnhanceCostTableData { get; private set; } = null!;
    public MainQuestTable MainQuestTableData { get; private set; } = null!;
    public NotificationTable NotificationTableData { get; private set; } = null!;
    /// <summary>
    /// GetCostumeDictionary builds its dictionary from the rows on first use and keeps it. Calling
    /// it before the rows are filled would keep an incomplete one, and two rows with the same Idx
    /// make that call throw.
    /// </summary>
    public VisualCostumeTable VisualCostumeTableData { get; private set; } = null!;
    public VisualEffectItemTable VisualEffectItemTableData { get; private set; } = null!;
    /// <summary>
    /// Its type is WordFilterTable, not word_filterTable, which is a separate class keyed by a
    /// number and a word group.
    /// </summary>
    public WordFilterTable WordFilterTableData { get; private set; } = null!;
    public NicknameFilterTable NicknameFilterTableData { get; private set; } = null!;
    public RouletteRewardTable RouletteRewardTableData { get; private set; } = null!;
    public DamageMeterTable DamageMeterTableData { get; private set; } = null!;
    public DamageMeterRewardTable DamageMeterRewardTableData { get; private set; } = null!;
    public InfinityTowerTable InfinityTowerTableData { get; private set; } = null!;
    public InfinityTowerFloorTable InfinityTowerFloorTableData { get; private set; } = null!;
    public DungeonGroupTable DungeonGroupTableData { get; private set; } = null!;
    public DungeonStepTable DungeonStepTableData { get; private set; } = null!;
    /// <summary>
    /// Rank and equip stats each fill ten columns, read by number from 1 to 10; other numbers give
    /// null, so callers have to check.
    /// </summary>
    public PetTable PetTableData { get; private set; } = null!;
    public PetRankCostTable PetRankCostTableData { get; private set; } = null!;
    public PetEnhanceTable PetEnhanceTableData { get; private set; } = null!;
    public RelicTable RelicTableData { get; private set; } = null!;
    public RelicEnhanceCostTable RelicEnhanceCostTableData { get; private set; } = null!;
    public TraitTable TraitTableData { get; private set; } = null!;
    public TraitSlotTable TraitSlotTableData { get; private set; } = null!;
    public TraitRerollCostTable TraitRerollCostTableData { get; private set; } = null!;
    public DailyShopProductGroupTable DailyShopProductGroupTableData { get; private set; } = null!;
    public DailyShopProductListTable DailyShopProductListTableData { get; private set; } = null!;
    public DailyShopRefreshCostTable DailyShopRefreshCostTableData { get; private set; } = null!;
    /// <summary>
    /// The rolls are reproducible only if every reader takes the same rows in the same order, so
    /// loaded values should be left alone.
    /// </summary>
    public RatioDestinyTable RatioDestinyTableData { get; private set; } = null!;
    public AssetTable AssetTableData { get; private set; } = null!;
    public PassiveAbilityTable PassiveAbilityTableData { get; private set; } = null!;
    public HelpTable HelpTableData { get; private set; } = null!;
    public HeroStoryTable HeroStoryTableData { get; private set; } = null!;
    public CameraEffectTable CameraEffectTableData { get; private set; } = null!;
    public MineMapTable MineMapTableData { get; private set; } = null!;
    public MineMapGroupTable MineMapGroupTableData { get; private set; } = null!;
    public MineMapDepthTable MineMapDepthTableData { get; private set; } = null!;
    public MineRewardTable MineRewardTableData { get; private set; } = null!;
    public MineTileTable MineTileTableData { get; private set; } = null!;
    public FloatingRewardTable FloatingRewardTableData { get; private set; } = null!;
    public CollectionTable CollectionTableData { get; private set; } = null!;
    public CollectionLevelTable CollectionLevelTableData { get; private set; } = null!;
    public CollectionSetTable CollectionSetTableData { get; private set; } = null!;
    public LoadingTipTable LoadingTipTableData { get; private set; } = null!;
    /// <summary>
    /// Keyed by stage_idx. It comes long after the stage and scenario tables, so those can't count
    /// on it while they are being read.
    /// </summary>
    public StageScenarioInfoTable StageScenarioInfoTableData { get; private set; } = null!;
    public OrbEquipmentTable OrbEquipmentTableData { get; private set; } = null!;
    public OrbAbilityTable OrbAbilityTableData { get; private set; } = null!;
    public OrbLevelTable OrbLevelTableData { get; private set; } = null!;
    public OrbRewardTable OrbRewardTableData { get; private set; } = null!;
    public OrbGachaBatchTable OrbGachaBatchTableData { get; private set; } = null!;
    public BorderTable BorderTableData { get; private set; } = null!;
    public TitleTable TitleTableData { get; private set; } = null!;
    public TutorialInfinityTable TutorialInfinityTableData { get; private set; } = null!;
    public TutorialInfinityRepeatTable TutorialInfinityRepeatTableData { get; private set; } = null!;
    public FreeRewardTable FreeRewardTableData { get; private set; } = null!;
    public FirstPurchaseRewardTable FirstPurchaseRewardTableData { get; private set; } = null!;
    public OrderBaseTable OrderBaseTableData { get; private set; } = null!;
    public OrderBaseProductionTable OrderBaseProductionTableData { get; private set; } = null!;
    public OrderBaseEnhanceCostTable OrderBaseEnhanceCostTableData { get; private set; } = null!;
    public PotionTable PotionTableData { get; private set; } = null!;
    public PotionEnhanceTable PotionEnhanceTableData { get; private set; } = null!;
    public MonsterCardTable MonsterCardTableData { get; private set; } = null!;
    public MonsterCardLevelCostTable MonsterCardLevelCostTableData { get; private set; } = null!;
    public MonsterCardGroupTable MonsterCardGroupTableData { get; private set; } = null!;
    public MonsterCardGroupRewardTable MonsterCardGroupRewardTableData { get; private set; } = null!;
    public CoopDungeonTable CoopDungeonTableData { get; private set; } = null!;
    public CoopRankRewardTable CoopRankRewardTableData { get; private set; } = null!;
    public CoopServerRankRewardTable CoopServerRankRewardTableData { get; private set; } = null!;
    public EssenceTable EssenceTableData { get; private set; } = null!;
    public EssenceEnhanceRatioTable EssenceEnhanceRatioTableData { get; private set; } = null!;
    public SpecialDungeonRewardTable SpecialDungeonRewardTableData { get; private set; } = null!;
    /// <summary>
    /// Talk stands last here and last before MAX in TABLE_NAME. A new table needs a property as
    /// well as a name, since the name alone holds no rows.
    /// </summary>
    public TalkTable TalkTableData { get; private set; } = null!;
}
