namespace Quellmoor.Game;

/// <summary>What an entity is, who made it and whether it lives.</summary>
public sealed class InfoComponent : EntityComponent
{
    /// <summary>Its row in the table of its kind; <see cref="GameUtil.MAIN_HERO_IDX"/> for a main character.</summary>
    public int TableId;

    public VisualEffectItemTable.VisualEffectItemData? VisualEffectItemData;

    /// <summary>To whom it belongs: a pet's master, whom an effect follows.</summary>
    public uint ParentGuid;

    public bool IsAlive;
    public int Level;

    /// <summary>The use of a skill that made it.</summary>
    public uint SkillGuid;

    public Point InitialPosition;

    /// <summary>The attack of its maker at that moment.</summary>
    public long ImportedAtk;

    /// <summary>The player at this computer controls it.</summary>
    public bool IsClient;

    /// <summary>Its body stays on the field.</summary>
    public bool IsLeftCorpse;

    /// <summary>A player's main character, which wears the look of another row.</summary>
    public bool IsMain;

    public int HudSlotIndex;

    /// <summary>It is half seen, and neither deals nor takes damage.</summary>
    public bool IsGhost;

    private uint _ownerGuid;
    private int _appearanceTableId;

    public ENTITY_TYPE EntityType { get; private set; }

    public bool IsActor { get; private set; }

    public bool IsDead => !IsAlive;

    /// <summary>On whose behalf it acts: the shooter of a projectile; itself when nobody made it.</summary>
    public uint OwnerGuid => _ownerGuid == GameUtil.EmptyGuid ? GetEntityGuid() : _ownerGuid;

    /// <summary>The actor whose look it wears.</summary>
    public int AppearanceTableId => IsMain ? _appearanceTableId : TableId;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Info;

    public override void OnAdd()
    {
        EntityType = ENTITY_TYPE.MAX;
        _ownerGuid = ParentGuid = SkillGuid = GameUtil.EmptyGuid;
        IsAlive = true;
        InitialPosition = Point.Zero;
        ImportedAtk = 0;
        HudSlotIndex = 0;
        IsClient = IsLeftCorpse = IsMain = IsGhost = false;
    }

    public void SetEntityType(ENTITY_TYPE type)
    {
        EntityType = type;
        IsActor = type is <= ENTITY_TYPE.ACTOR_MINION or ENTITY_TYPE.ACTOR_PET;
    }

    public void SetTableId(int tableId) => TableId = tableId;

    public void SetVisualEffectItemData(VisualEffectItemTable.VisualEffectItemData? data) => VisualEffectItemData = data;

    public void SetOwnerGuid(uint guid) => _ownerGuid = guid;

    public void SetParentGuid(uint guid) => ParentGuid = guid;

    public void SetAlive(bool isAlive) => IsAlive = isAlive;

    public void SetLevel(int level) => Level = level;

    public void SetSkillGuid(uint guid) => SkillGuid = guid;

    public void SetInitialPosition(Point position) => InitialPosition = position;

    public void SetImportedAtk(long atk) => ImportedAtk = atk;

    public void SetClient(bool isClient) => IsClient = isClient;

    public void SetLeftCorpse(bool isLeftCorpse) => IsLeftCorpse = isLeftCorpse;

    public void SetIsMain(bool isMain) => IsMain = isMain;

    public void SetHudSlotIndex(int index) => HudSlotIndex = index;

    public void SetIsGhost(bool isGhost) => IsGhost = isGhost;

    public void SetAppearanceTableId(int tableId) => _appearanceTableId = tableId;
}
