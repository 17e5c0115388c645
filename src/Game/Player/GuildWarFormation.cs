namespace Quellmoor.Game;

/// <summary>Who fights where for a guild, as both sides count it.</summary>
public static class GuildWarFormation
{
    /// <summary>
    /// Moves players to their new places. Whoever held one of them and was not moved himself has none afterwards. Gives all who changed.
    /// </summary>
    public static List<NetGuildWarPlayerData> Place(
        IReadOnlyCollection<NetGuildWarPlayerData> team, List<long> pids, List<int> battleOrders, List<int> battleFormations)
    {
        var changed = new List<NetGuildWarPlayerData>();
        for (var i = 0; i < Math.Min(pids.Count, Math.Min(battleOrders.Count, battleFormations.Count)); i++)
        {
            if (team.FirstOrDefault(player => player.pid == pids[i]) is not { } moved)
                continue;
            moved.battle_order = battleOrders[i];
            moved.battle_formation = battleFormations[i];
            changed.Add(moved);
        }
        foreach (var player in team)
        {
            if (player.battle_order < 0 || pids.Contains(player.pid)
                || !changed.Exists(moved => (moved.battle_order, moved.battle_formation) == (player.battle_order, player.battle_formation)))
                continue;
            player.battle_order = player.battle_formation = -1;
            changed.Add(player);
        }
        return changed;
    }
}
