namespace Quellmoor.Game;

/// <summary>What an actor can be immune to.</summary>
public enum IMMUNE_TYPE
{
    HIT, KNOCKBACK, RUSH, DAMAGE, MAX,
}

/// <summary>Counts who makes an actor immune to something: it stays so until the last one ends.</summary>
public sealed class Immune
{
    private int _value;

    public void Add() => _value++;

    public void Remove() => _value = Math.Max(_value - 1, 0);

    public bool IsImmun() => _value > 0;

    public void Clear() => _value = 0;
}

/// <summary>The stats of an actor, and what it is immune to.</summary>
public sealed class StatComponent : EntityComponent
{
    public readonly ActorStats Stats = new();

    /// <summary>What it is immune to, by <see cref="IMMUNE_TYPE"/>.</summary>
    public readonly Immune[] Immunes = [new(), new(), new(), new()];

    /// <summary>The kind of fighters whose stats of the player's account the actor gets, beside the stats for all.</summary>
    public STAT_CATEGORY_TYPE StatCategoryType;

    private readonly List<DamageModifier> _damageModifiers = [];
    private ActorTable.ActorData? _actorData;
    private ActorStatusTable.ActorStatusData? _actorStatusData;
    private int _level;

    /// <summary>How much more damage it deals, in ten-thousandths; 0 is none.</summary>
    public int DamageBonus { get; private set; }

    /// <summary>How much it takes of which kind of hits.</summary>
    public List<DamageModifier> DamageModifiers => _damageModifiers;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Stat;

    public override void OnAdd()
    {
        foreach (var immune in Immunes)
            immune.Clear();
        // Tables name only some stats; the others must not come from the last actor.
        foreach (var stat in Stats.Stats)
            stat.BaseValue = 0;
        DamageBonus = 0;
        _actorData = null;
        _actorStatusData = null;
        _level = 0;
    }

    public override void OnRemove()
    {
        Stats.Clear();
        _damageModifiers.Clear();
    }

    /// <summary>Lets only stats for all count, until a row says what kind of fighter it is.</summary>
    public void InitializeActorStats() => StatCategoryType = STAT_CATEGORY_TYPE.MAX;

    public void ApplyStats(ActorTable.ActorData actorData, ActorStatusTable.ActorStatusData? actorStatusData, int level)
    {
        Stats.ApplyTableData(actorData, actorStatusData, level);
        StatCategoryType = actorData.stat_type;
        _damageModifiers.Clear();
        if (actorStatusData is not null)
            _damageModifiers.AddRange(actorStatusData.damage_modifiers);
        _damageModifiers.AddRange(actorData.damage_modifiers);
        _actorData = actorData;
        _actorStatusData = actorStatusData;
        _level = level;
    }

    /// <summary>Takes over what another actor's stats amount to.</summary>
    public void ApplyStats(ActorStats stats) => Stats.ApplyStat(stats);

    /// <summary>Reads its row's stats again, for another level; a level below 1 keeps the present one.</summary>
    public void RefreshBaseStats(int level)
    {
        if (_actorData is not null && _actorStatusData is not null)
            Stats.ApplyTableData(_actorData, _actorStatusData, level < 1 ? _level : level);
    }

    /// <summary>Adds what the account grants this kind of actor, in place of what it granted before.</summary>
    public void ApplyPlayerStats(PlayerStatData? statData)
    {
        if (statData is null)
            return;
        Stats.RemoveStats(statData);
        var forAll = statData.PlayerStats[(int)STAT_CATEGORY_TYPE.BASE];
        var forCategory = StatCategoryType < STAT_CATEGORY_TYPE.MAX ? statData.PlayerStats[(int)StatCategoryType] : null;
        for (var type = STAT_TYPE.NONE; type < STAT_TYPE.MAX; type++)
        {
            var value = forAll.FindStat(type).Value + (forCategory?.FindStat(type).Value ?? 0);
            Stats.AddStat(type, value, statData);
        }
    }

    public ActorStat FindStat(STAT_TYPE type) => Stats.FindStat(type);

    public Immune FindImmune(IMMUNE_TYPE type) => Immunes[(int)type];

    public bool IsImmune(IMMUNE_TYPE type) => FindImmune(type).IsImmun();

    public bool IsInvincible() => _actorStatusData?.is_invincible == YES_NO_TYPE.YES;

    public void SetDamageBonus(int ratio) => DamageBonus = ratio;
}
