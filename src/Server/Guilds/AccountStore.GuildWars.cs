using System.Text.Json;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The wars of guilds, and the teams that were sent there.</summary>
public sealed partial class AccountStore
{
    private const string GuildWarTables = """
        CREATE TABLE IF NOT EXISTS guild_wars (
            serial INTEGER PRIMARY KEY AUTOINCREMENT, week TEXT, guild_1 INTEGER, guild_2 INTEGER, value TEXT,
            sum INTEGER AS (checksum(serial, week, guild_1, guild_2, value)) STORED);
        CREATE INDEX IF NOT EXISTS weeks_of_wars ON guild_wars (week);
        CREATE TABLE IF NOT EXISTS guild_war_players (
            serial INTEGER, guild_id INTEGER, pid INTEGER, value TEXT,
            sum INTEGER AS (checksum(serial, guild_id, pid, value)) STORED, PRIMARY KEY (serial, pid)) WITHOUT ROWID;
        """;

    /// <summary>Gives the war its serial code.</summary>
    internal void AddGuildWar(GuildWar war)
    {
        war.Match.serial_code = (long)Ask("INSERT INTO guild_wars (week, guild_1, guild_2, value) VALUES (@a, @b, @c, '') RETURNING serial",
            NetJson.ToText(war.Week), war.Match.guild_id_1, war.Match.guild_id_2)!;
        SaveGuildWar(war);
    }

    internal void SaveGuildWar(GuildWar war) =>
        Run("UPDATE guild_wars SET value = @b WHERE serial = @a", war.Match.serial_code, JsonSerializer.Serialize(war, NetJson.Options));

    internal GuildWar? FindGuildWar(long serialCode) =>
        ReadAll<GuildWar>(Command("SELECT value FROM guild_wars WHERE serial = @a", serialCode)).FirstOrDefault();

    internal List<GuildWar> GuildWarsOf(DateTime week) => ReadAll<GuildWar>(Command("SELECT value FROM guild_wars WHERE week = @a", NetJson.ToText(week)));

    internal void SaveGuildWarPlayer(NetGuildWarPlayerData player) => Run(
        "INSERT OR REPLACE INTO guild_war_players VALUES (@a, @b, @c, @d)",
        player.match_serial_code, player.guild_id, player.pid, JsonSerializer.Serialize(player, NetJson.Options));

    /// <summary>Throws away the teams of older wars that are settled, but for those who still wait for their reward.</summary>
    /// <param name="week">The first whose teams stay.</param>
    /// <param name="unpaid">The note that names the war for which a player waits.</param>
    internal void ForgetGuildWarPlayers(DateTime week, string unpaid) => Run(
        """
        DELETE FROM guild_war_players
        WHERE serial IN (SELECT serial FROM guild_wars WHERE week < @a AND json_extract(value, '$.Settled') = @b)
            AND (serial, pid) NOT IN (SELECT CAST(value AS INTEGER), pid FROM notes WHERE name = @c)
        """,
        NetJson.ToText(week), (int)GUILD_WAR_SCHEDULE_TYPE.SCORE, unpaid);

    /// <summary>All who take part, of both guilds.</summary>
    internal List<NetGuildWarPlayerData> GuildWarPlayersOf(long serialCode) =>
        ReadAll<NetGuildWarPlayerData>(Command("SELECT value FROM guild_war_players WHERE serial = @a ORDER BY pid", serialCode));
}
