using System.Text.Json;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What was said, with one row of numbers for all channels. Of each channel the last lines are kept.</summary>
public sealed partial class AccountStore
{
    private const int KeptLines = 200;

    private const string ChatTables = """
        CREATE TABLE IF NOT EXISTS chat_lines (
            sequence INTEGER PRIMARY KEY AUTOINCREMENT, channel TEXT, number INTEGER, value TEXT,
            sum INTEGER AS (checksum(sequence, channel, number, value)) STORED);
        CREATE INDEX IF NOT EXISTS lines_of_channels ON chat_lines (channel, number);
        """;

    /// <summary>Gives the line its number.</summary>
    internal void AddChatLine(ChatLine line)
    {
        var channel = line.Info.channelName;
        var number = line.Info.channelIndex;
        line.Info.sequenceId = (int)(long)Ask("INSERT INTO chat_lines (channel, number, value) VALUES (@a, @b, '') RETURNING sequence", channel, number)!;
        Run("UPDATE chat_lines SET value = @b WHERE sequence = @a", line.Info.sequenceId, JsonSerializer.Serialize(line, NetJson.Options));
        Run("""
            DELETE FROM chat_lines WHERE channel = @a AND number = @b AND sequence <=
                (SELECT sequence FROM chat_lines WHERE channel = @a AND number = @b ORDER BY sequence DESC LIMIT 1 OFFSET @c)
            """, channel, number, KeptLines);
    }

    /// <summary>The latest lines after a number, the oldest first.</summary>
    internal List<ChatLine> ReadChat(string channel, int number, int after, int count)
    {
        var lines = ReadAll<ChatLine>(Command(
            "SELECT value FROM chat_lines WHERE channel = @a AND number = @b AND sequence > @c ORDER BY sequence DESC LIMIT @d",
            channel, number, after, count));
        lines.Reverse();
        return lines;
    }

    /// <summary>Moves what was said while the clock was ahead, in guilds too, to this moment: else it would stay below all that follows.</summary>
    internal void EndFutureTalk(DateTime now)
    {
        Run("UPDATE chat_lines SET value = json_set(value, '$.Info.regDate', @a) WHERE json_extract(value, '$.Info.regDate') > @a", NetJson.ToText(now));
        Run("UPDATE guild_board SET value = json_set(value, '$.reg_date', @a) WHERE json_extract(value, '$.reg_date') > @a", NetJson.ToText(now));
    }

    internal void ForgetChat(string channel) => Run("DELETE FROM chat_lines WHERE channel = @a", channel);
}
