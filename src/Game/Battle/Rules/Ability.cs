namespace Quellmoor.Game;

/// <summary>A rule that equipment, rank or a buff gives an actor: it changes a number, or casts a skill on some occasion.</summary>
public sealed class Ability : IPoolInstance
{
    public uint Guid;
    public int Id;

    /// <summary>Kept: a battle may end after the tables have gone.</summary>
    public AbilityTable.AbilityData Row = null!;

    public int Level;
    public int ParamValue;

    /// <summary>How often it works, in ten-thousandths.</summary>
    public int ActiveRatio;

    public ABILITY_CAST_TYPE CastType;
    public uint CasterGuid;

    public int CurrentCooldownTick { get; set; }

    public bool IsCooldown => CurrentCooldownTick > 0;

    /// <summary>Lets it rest, in ten-thousandths of a second.</summary>
    public void SetCurrentCooldownRatio(int ratio) => CurrentCooldownTick = TickController.SecondRatioToTick(ratio);

    public void UpdateCooldown()
    {
        if (IsCooldown)
            CurrentCooldownTick--;
    }
}

/// <summary>A number beside an actor's stats: recovery at a kill, resistances.</summary>
public sealed class SubStat : IPoolInstance
{
    public uint Guid;
    public int Id;
    public int Level;
    public long ParamValue;
}

/// <summary>What gave an ability.</summary>
public enum ABILITY_CAST_TYPE
{
    SKILL, ITEM, PET, MAX,
}
