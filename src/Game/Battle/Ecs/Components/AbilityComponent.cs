/*
 * Keeps the abilities, sub stats and passive abilities granted to one actor, and answers lookups
 * and chance rolls about them. AddAbility files a sub stat under its stat type, and anything else
 * in three indexes at once: by number, by trigger, and by target type, ability type and table row.
 * Whatever removes an instance must take it out of all of them when it goes back to
 * InstancePoolManager. ApplyAbility wipes everything and rebuilds it from equipment, hero rank and
 * orbs, so numbers handed out earlier no longer find anything. Passive abilities are bare ids,
 * which TryPassiveAbility rolls anew at each call.
 */
namespace Quellmoor.Game;

/// <summary>What equipment, rank and buffs grant an actor beyond its stats.</summary>
public sealed partial class AbilityComponent : EntityComponent
{
    public const int DEFAULT_ABILITY_GUID = 10000;

    private static readonly List<SKILL_PROPERTY_TYPE> normalAttackProperties = [SKILL_PROPERTY_TYPE.NORMAL];
    private static readonly List<SKILL_PROPERTY_TYPE> skillAttackProperties = [SKILL_PROPERTY_TYPE.SKILL];

    /// <summary>The number of the next ability. It grows as long as the program runs.</summary>
    private static uint _abilityGuid = DEFAULT_ABILITY_GUID;

    private readonly List<Ability>?[] _abilityActiveTriggers = new List<Ability>?[(int)ABILITY_ACTIVE_TRIGGER_TYPE.MAX];

    /// <summary>All abilities by what they are for, what they change, and the row of what they are for.</summary>
    private readonly Dictionary<int, List<Ability>>?[,] _abilityGroups =
        new Dictionary<int, List<Ability>>?[(int)ABILITY_TARGET_TYPE.MAX, (int)ABILITY_TYPE.MAX];

    /// <summary>
    /// Holds each ability once, while the other indexes may hold it under several keys. Sub stats
    /// are not in here.
    /// </summary>
    private readonly Dictionary<uint, Ability> _abilities = [];
    private readonly Dictionary<SUB_STAT_TYPE, List<SubStat>> _subStatGroups = [];
    /// <summary>
    /// These ids have no number of their own, so RemoveAbility cannot take one away. An id that
    /// stands here twice is rolled twice.
    /// </summary>
    private readonly List<int> _passiveAbilities = [];

    public Dictionary<uint, Ability> Abilities => _abilities;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Ability;

    public override void OnAdd() => Clear();

    public override void OnRemove() => Clear();

    /// <summary>Grants an ability and gives the number by which it is taken away again.</summary>
    public uint AddAbility(int abilityId, int level, ABILITY_CAST_TYPE castType, uint casterGuid)
    {
        // The number is taken before the lookup, so a caller gets one even when nothing is
        // granted. RemoveAbility then finds nothing under it and changes nothing.
        var guid = _abilityGuid++;
        if (TableManager.Instance.AbilityTableData.FindData(abilityId) is not { } row)
        {
            Log.Error($"There is no ability {abilityId}");
            return guid;
        }
        // A sub stat gets no trigger, cooldown or caster and stays out of _abilities. That is why
        // RemoveAbility turns to RemoveSubStat when it misses a number there.
        if (row.target_type == ABILITY_TARGET_TYPE.SUB_STAT)
        {
            var subStat = InstancePoolManager.Instance.AddInstance<SubStat>();
            subStat.Guid = guid;
            subStat.Id = abilityId;
            subStat.Level = level;
            subStat.ParamValue = row.sub_param.LevelToValue(level);
            ListOf(_subStatGroups, row.sub_param.StatType).Add(subStat);
            return guid;
        }
        var ability = InstancePoolManager.Instance.AddInstance<Ability>();
        ability.Guid = guid;
        ability.Id = abilityId;
        ability.Row = row;
        ability.Level = level;
        ability.ParamValue = row.param.LevelToValue(level);
        ability.ActiveRatio = row.active_ratio_param.LevelToValue(level);
        // A TIMER ability begins with the cooldown of its row, any other with 0. ApplyAbility may
        // overwrite this beginning with the clock from before.
        ability.SetCurrentCooldownRatio(row.active_trigger == ABILITY_ACTIVE_TRIGGER_TYPE.TIMER ? row.cooldown_ratio : 0);
        ability.CastType = castType;
        ability.CasterGuid = casterGuid;
        // With table targets 3 and 5 the same instance lands in two lists, and FindAbility gives
        // it for either row.
        var group = _abilityGroups[(int)row.target_type, (int)row.param.AbilityType] ??= [];
        foreach (var tableId in row.table_targets)
            ListOf(group, tableId).Add(ability);
        (_abilityActiveTriggers[(int)row.active_trigger] ??= []).Add(ability);
        _abilities.Add(guid, ability);
        return guid;
    }

    /// <summary>Takes an ability away. It may be gone already, when the account's stats were applied anew meanwhile.</summary>
    public void RemoveAbility(uint guid)
    {
        if (!_abilities.Remove(guid, out var ability))
        {
            RemoveSubStat(guid);
            return;
        }
        // The same keys as in AddAbility lead to every list that holds the ability. An entry left
        // behind would point at an instance already given back.
        var row = ability.Row;
        foreach (var tableId in row.table_targets)
            FindAbility(row.target_type, row.param.AbilityType, tableId)?.Remove(ability);
        _abilityActiveTriggers[(int)row.active_trigger]?.Remove(ability);
        InstancePoolManager.Instance.RemoveInstance(ability);
    }

    /// <summary>Grants all that the account gives, in place of what it gave before.</summary>
    public void ApplyAbility(PlayerStatData statData)
    {
        // Clocks go on: else who raises something again and again would wait for ever.
        var clocks = _abilities.Values.Where(static ability => ability.Row.active_trigger == ABILITY_ACTIVE_TRIGGER_TYPE.TIMER)
            .Select(static ability => (ability.Id, ability.CurrentCooldownTick)).ToArray();
        // This also drops what others granted through AddAbility. The clocks had to be copied by
        // ToArray before it, as a lazy query would run only afterwards and miss them.
        Clear();
        var tables = TableManager.Instance;
        var id = GetEntity().GetInfo().TableId;
        if (statData.HeroEquipDatas.TryGetValue(id, out var equip)
            && tables.EquipmentTableData.FindData(equip.special_equipment_idx) is { } equipment)
            AddAbilities(equipment.ability_list);
        if (statData.HeroDatas.TryGetValue(id, out var hero)
            && tables.HeroRankStatTableData.FindData(hero.attr_idx, hero.rank) is { } rank)
        {
            AddAbilities(rank.ability_list);
            _passiveAbilities.AddRange(rank.passive_list);
        }
        for (var slot = ORB_EQUIP_SLOT_TYPE.WEAPON; slot < ORB_EQUIP_SLOT_TYPE.MAX; slot++)
        {
            // A slot without an entry, with attr_idx 0 or with an unknown row gives nothing, not
            // even the piece's own orb_ability_idx_0.
            if (!statData.OrbEquipmentDatas.TryGetValue(slot, out var orb) || orb.attr_idx == 0
                || tables.OrbEquipmentTableData.FindData(orb.attr_idx) is not { } orbRow)
                continue;
            foreach (var orbAbilityIdx in orbRow.orb_ability_list)
                ApplyOrbAbility(orbAbilityIdx);
            ApplyOrbAbility(orb.orb_ability_idx_0);
        }
        // The new abilities have new numbers, so clocks are matched by ability id. If id 7 stood
        // at tick 30, it stands at 30 again; the clock of an id that is no longer granted is lost.
        foreach (var (timed, ticks) in clocks)
        {
            foreach (var ability in _abilities.Values.Where(ability => ability.Id == timed))
                ability.CurrentCooldownTick = ticks;
        }
    }

    /// <summary>Grants the passive abilities of an orb piece; its stats come with the account's.</summary>
    public void ApplyOrbAbility(int orbAbilityIdx)
    {
        // An index of 0 is skipped without a lookup. Ids are appended, so a second call for the
        // same piece doubles its rolls until the next Clear.
        if (orbAbilityIdx != 0 && TableManager.Instance.OrbAbilityTableData.FindData(orbAbilityIdx) is { } row)
            _passiveAbilities.AddRange(row.passive_ability_list);
    }

    public void Clear()
    {
        RemoveAllAbilities();
        _passiveAbilities.Clear();
    }

    /// <summary>
    /// Leaves the passive abilities in place; Clear takes those too.
    /// </summary>
    public void RemoveAllAbilities()
    {
        foreach (var triggered in _abilityActiveTriggers)
            triggered?.Clear();
        foreach (var group in _abilityGroups)
            group?.Clear();
        // Each instance stands in _abilities once. Going through the groups instead would give
        // back an ability with two table targets twice.
        foreach (var ability in _abilities.Values)
            InstancePoolManager.Instance.RemoveInstance(ability);
        _abilities.Clear();
        foreach (var subStats in _subStatGroups.Values)
        {
            foreach (var subStat in subStats)
                InstancePoolManager.Instance.RemoveInstance(subStat);
            subStats.Clear();
        }
    }

    /// <summary>
    /// Gives the list itself, or null when there is none for these keys; after a removal it may
    /// also be empty. Granting or removing an ability of these keys while looping over it breaks
    /// the loop.
    /// </summary>
    public List<Ability>? FindAbility(ABILITY_TARGET_TYPE targetType, ABILITY_TYPE type, int tableId) =>
        _abilityGroups[(int)targetType, (int)type]?.GetValueOrDefault(tableId);

    public List<SubStat>? FindSubStats(SUB_STAT_TYPE type) => _subStatGroups.GetValueOrDefault(type);

    public List<Ability>? FindActiveTriggerAbilities(ABILITY_ACTIVE_TRIGGER_TYPE trigger) => _abilityActiveTriggers[(int)trigger];

    /// <summary>Rolls every passive ability of that type for that kind of hit; the values of those that succeed add up.</summary>
    public bool TryPassiveAbility(PASSIVE_ABILITY_TYPE type, List<SKILL_PROPERTY_TYPE>? skillProperties, out int valueRatio)
    {
        // Each match rolls by itself: if two succeed with 1000 and 500, the result is 1500; if
        // only the second does, it is 500. With no success it stays 0.
        valueRatio = 0;
        var succeeded = false;
        foreach (var id in _passiveAbilities)
        {
            if (TableManager.Instance.PassiveAbilityTableData.FindData(id) is not { } row || row.passive_ability_type != type)
                continue;
            // Null means no filter, whereas an empty list lets nothing through.
            if (skillProperties is not null && !skillProperties.Contains(row.target_type))
                continue;
            if (!GameUtil.IsActiveAbilityRatio(row.active_ratio))
                continue;
            valueRatio += row.value_ratio;
            succeeded = true;
        }
        return succeeded;
    }

    /// <summary>
    /// Without an effect row the properties are null, so passives for every kind of hit may roll.
    /// </summary>
    public bool TryPassiveAbility(PASSIVE_ABILITY_TYPE type, EffectTable.EffectData? effectTableData, out int valueRatio) =>
        TryPassiveAbility(type, effectTableData?.skill_properties, out valueRatio);

    public bool TryPassiveAbility(PASSIVE_ABILITY_TYPE type, EffectTable.EffectData? effectTableData) =>
        TryPassiveAbility(type, effectTableData, out _);

    /// <summary>Whether this use of a skill costs next to no cooldown.</summary>
    public bool TryNoCooldownPassiveAbility(SKILL_ACTIVE_TYPE type)
    {
        var properties = type switch
        {
            SKILL_ACTIVE_TYPE.AUTO or SKILL_ACTIVE_TYPE.MANUAL => skillAttackProperties,
            SKILL_ACTIVE_TYPE.ATTACK => normalAttackProperties,
            _ => null,
        };
        // The null check keeps other skill types out: TryPassiveAbility would take null as no
        // filter and roll every NO_COOLDOWN passive.
        return properties is not null && TryPassiveAbility(PASSIVE_ABILITY_TYPE.NO_COOLDOWN, properties, out _);
    }

    /// <summary>
    /// Grants at level 1 with the actor itself as caster. The numbers are not kept, so ApplyAbility
    /// replaces these grants by clearing everything.
    /// </summary>
    private void AddAbilities(List<int> ids)
    {
        foreach (var id in ids)
            AddAbility(id, 1, ABILITY_CAST_TYPE.SKILL, GetEntityGuid());
    }

    private void RemoveSubStat(uint guid)
    {
        // The number does not tell the stat type, so every list is searched.
        foreach (var subStats in _subStatGroups.Values)
        {
            var index = subStats.FindIndex(subStat => subStat.Guid == guid);
            if (index < 0)
                continue;
            // This comes before RemoveAt, after which the index would mean the next sub stat or
            // lie past the end.
            InstancePoolManager.Instance.RemoveInstance(subStats[index]);
            subStats.RemoveAt(index);
        }
    }

    private static List<TValue> ListOf<TKey, TValue>(Dictionary<TKey, List<TValue>> lists, TKey key) where TKey : notnull
    {
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        return list;
    }
}
