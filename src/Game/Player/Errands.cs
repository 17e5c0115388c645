namespace Quellmoor.Game;

/// <summary>What a pair of heroes brings home from an errand; client and server count alike.</summary>
public static class Errands
{
    /// <summary>How often the rewards come once more: for the right weapons, and for heroes of good enough grades.</summary>
    public static int GetRewardBonus(
        DispatchMissionTable.DispatchMissionData mission, IReadOnlyCollection<int> heroes, TableManager tables, out bool hasWeapon, out bool hasGrade)
    {
        var rows = heroes.Select(tables.HeroTableData.FindData).ToArray();
        hasWeapon = rows.Length > 1 && rows.All(hero => hero?.weapon_slot == mission.hero_weapon_type);
        hasGrade = rows.Length > 1 && rows.All(hero => hero?.grade >= mission.hero_grade);
        return (hasWeapon ? 1 : 0) + (hasGrade ? 1 : 0);
    }
}
