/*
 * Adds small helpers to types that are declared as partial elsewhere, plus one enum and one record
 * struct used for parameters. The table helpers answer whether a key or group exists by going
 * through the lookups the tables already have, so they keep no state of their own. The extra Cost
 * constructors build a cost from another one or from a BigInteger amount.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Kinds of idle reward packs.</summary>
public enum IDLE_REWARD_PACK_TYPE
{
    /// <summary>
    /// Numbering starts at 1, so MAX is 4 and the default value 0 matches no named pack.
    /// </summary>
    FREE_AD = 1, STAMINA, FREE_BENEFIT, MAX,
}

/// <summary>The first two numbers of a bracket.</summary>
public readonly record struct PlayerParam(int Param0, int Param1);

public abstract partial class PairKeyedTable<TFirst, TSecond, TRow>
{
    /// <summary>
    /// Relies on FindData giving null when no row has the pair.
    /// </summary>
    public bool Contains(TFirst first, TSecond second) => FindData(first, second) is not null;
}

public abstract partial class GroupedPairTable<TGroup, TFirst, TSecond, TRow>
{
    public bool ContainsGroup(TGroup group) => GetGroupDataDictionary().ContainsKey(group);
}

public static partial class GUILD_WAR
{
    public const int TIME_LIMIT_SECOND = 40;
}

public static partial class GuildExtensions
{
    public static bool IsAutoFormation(this GUILD_WAR_SCHEDULE_TYPE type) => type == GUILD_WAR_SCHEDULE_TYPE.READY;
}

public sealed partial class SkillScript
{
    /// <summary>
    /// Null and zero-length text both count as empty, but text made only of spaces does not.
    /// </summary>
    public bool IsEmpty() => string.IsNullOrEmpty(Text);
}

public static partial class TableExtensions
{
    public static string GetPlatformPID(this PurchaseShopTable.PurchaseShopData row) => row.product_id;

    public static bool InEffect(this DialogueTable.DialogueData row, DIALOGUE_EFFECT_TYPE type) => row.effect_type_list.Contains(type);
}

public partial struct Cost
{
    public Cost(Cost cost) => this = cost;

    /// <summary>
    /// The chained constructor runs first with an amount of 0, then the body overwrites _bigInteger
    /// with the full amount. The amount comes second here but last in the chained call, so the
    /// named argument keeps the two orders apart.
    /// </summary>
    public Cost(REWARD_TYPE rewardType, BigInteger amount, int tableId) : this(rewardType, tableId, amount: 0) => _bigInteger = amount;
}
