namespace Quellmoor.Game;

/// <summary>What a record against the sandbag, in the race or in survival is worth; client and server count alike.</summary>
public static class DamageMeterRules
{
    /// <summary>The highest step that the record reaches. In a race less is better, and 0 is no record.</summary>
    public static int GetAchievedStep(TableManager tables, NetPlayerData player, DAMAGE_METER_TYPE type)
    {
        var step = 0;
        foreach (var row in tables.DamageMeterRewardTableData.FindGroupData((int)type) ?? [])
        {
            var isReached = type switch
            {
                DAMAGE_METER_TYPE.SANDBAG => row.target_value <= player.sandbag_damage,
                DAMAGE_METER_TYPE.RACE => player.race_time != 0 && row.target_value > player.race_time,
                DAMAGE_METER_TYPE.SURVIVAL => row.target_value < player.survival_time,
                _ => false,
            };
            if (isReached)
                step = Math.Max(step, row.step);
        }
        return step;
    }
}
