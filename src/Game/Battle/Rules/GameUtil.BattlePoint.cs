using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

public static partial class GameUtil
{
    private static readonly BigInteger offenseScale = BigInteger.Pow(Ratio, 5), defenseScale = BigInteger.Pow(Ratio, 2);

    /// <summary>The strength that players see: what an actor deals times what it bears, by its square root.</summary>
    public static BigInteger CalculateBattlePoint(ActorStats? stats)
    {
        if (stats is null)
            return 0;
        var defense = Of(STAT_TYPE.MAX_HP) * Of(STAT_TYPE.MAX_HP_RATIO) * (Of(STAT_TYPE.HP_REGEN) + Ratio)
            + Of(STAT_TYPE.DEF) * Of(STAT_TYPE.DEF_RATIO) * Ratio;
        var taken = BigInteger.Max(1, BigInteger.Min(Ratio, Ratio - Of(STAT_TYPE.RECEIVE_DAMAGE_RATIO)));
        var squared = ScaledOffenseOf(stats) * defense * Ratio / (offenseScale * defenseScale * taken);
        return squared.Sign > 0 ? new BigInteger(Math.Sqrt((double)squared)) : 0;

        BigInteger Of(STAT_TYPE type) => stats.FindStat(type).Value;
    }

    /// <summary>What its plain blows deal in a second to who does not defend himself.</summary>
    public static BigInteger CalculateOffense(ActorStats stats) => ScaledOffenseOf(stats) / offenseScale;

    /// <summary>
    /// Reads the numbers of each bracket. What is no number makes its bracket count as empty: other players' texts may hold anything.
    /// </summary>
    public static List<PlayerParamList>? ParsePlayerParamLists(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        var lists = new List<PlayerParamList>();
        foreach (var group in BracketParser.ParseBracketList(text))
        {
            var numbers = new List<int>();
            foreach (var item in BracketParser.ParseBracket(group))
            {
                if (int.TryParse(item, CultureInfo.InvariantCulture, out var number))
                {
                    numbers.Add(number);
                    continue;
                }
                Log.Error($"{group} holds more than numbers");
                numbers.Clear();
                break;
            }
            lists.Add(new PlayerParamList(numbers));
        }
        return lists;
    }

    /// <summary>Finds the orb weapon of the player's own character.</summary>
    public static OrbEquipmentTable.OrbEquipmentData? GetOrbWeaponTableData(PlayerStatData statData) =>
        statData.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.WEAPON) is { attr_idx: not 0 } weapon
            ? TableManager.Instance.OrbEquipmentTableData.FindData(weapon.attr_idx)
            : null;

    /// <summary>The look that comes with that weapon; 0 without one.</summary>
    public static int GetOrbActorIdx(PlayerStatData statData) => GetOrbWeaponTableData(statData)?.actor_idx ?? 0;

    private static BigInteger ScaledOffenseOf(ActorStats stats)
    {
        var critical = BigInteger.Min(BigInteger.Max(Of(STAT_TYPE.CRI_RATIO), 0), Ratio);
        return (Of(STAT_TYPE.ATK) + Of(STAT_TYPE.PENETRATION)) * Of(STAT_TYPE.ATK_RATIO)
            * (Ratio * (Ratio - critical) + Of(STAT_TYPE.CRI_DAMAGE_RATIO) * critical)
            * Of(STAT_TYPE.DAMAGE_RATIO) * Of(STAT_TYPE.ATK_SPEED);

        BigInteger Of(STAT_TYPE type) => stats.FindStat(type).Value;
    }
}
