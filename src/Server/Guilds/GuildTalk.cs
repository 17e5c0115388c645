using System.Globalization;
using System.Text.Json;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// What made-up members write on their guild's board. Like all their talk it follows from the clock: it is written when somebody looks.
/// </summary>
internal sealed class GuildTalk(GameServer server)
{
    private const int TurnSeconds = 1800;
    private const int MostMissed = 6;
    private const int RememberedLines = 60;

    private static readonly TALK_TYPE[] amongMembers = [TALK_TYPE.GUILD];

    /// <summary>Who is about to answer a player, by guild.</summary>
    private readonly Dictionary<long, Remark> answers = [];

    public void Settle(long guildId)
    {
        var lines = server.Store.ReadGuildBoard(guildId, long.MaxValue, RememberedLines, (int)GUILD_BOARD_TYPE.TEXT_MESSAGE);
        var remarks = Between(lines.Count > 0 ? lines[^1].reg_date : default, guildId).ToList();
        if (answers.TryGetValue(guildId, out var answer) && answer.Date <= server.Now)
        {
            answers.Remove(guildId);
            remarks.Add(answer);
        }
        var said = lines.Select(TextOf).ToList();
        foreach (var remark in remarks.OrderBy(static remark => remark.Date))
        {
            var text = SmallTalk.FindText(remark, server.Tables.TalkTableData, said);
            if (text == 0)
                continue;
            said.Add(text);
            server.Guilds.Write(
                guildId, Companions.PidOf(remark.Speaker), GUILD_BOARD_TYPE.TEXT_MESSAGE, text.ToString(CultureInfo.InvariantCulture), remark.Date);
        }
    }

    /// <summary>Lets somebody think of an answer to what a player wrote.</summary>
    public void Hear(NetGuildBoardData entry, string line)
    {
        var members = FindSpeakers(entry.guild_id, entry.reg_date);
        var said = new NetChatInfo { message = line, regDate = entry.reg_date, sequenceId = int.Parse(entry.serial_code, CultureInfo.InvariantCulture) };
        if (members.Count > 0 && SmallTalk.Answer(said, members.Count) is { } answer)
            answers.TryAdd(entry.guild_id, answer with { Speaker = members[answer.Speaker] });
    }

    /// <summary>Puts what made-up members wrote into the language of whoever reads.</summary>
    public void Translate(NetGuildBoardData entry, long reader)
    {
        if (TextOf(entry) is not 0 and var text)
            entry.message = Write(server.Tables.StringTableData.FindData(text)?.ToText(server.FindSession(reader)?.Language ?? LANGUAGE_TYPE.EN) ?? "");
    }

    public static string Write(string line) => JsonSerializer.Serialize(new NetGuildBoardTextData { message = line }, NetJson.Options);

    /// <summary>0 for what somebody has written in words of their own.</summary>
    private static int TextOf(NetGuildBoardData entry) =>
        entry.type == (int)GUILD_BOARD_TYPE.TEXT_MESSAGE && Companions.Contains(entry.pid)
        && int.TryParse(entry.message, CultureInfo.InvariantCulture, out var text) ? text : 0;

    /// <summary>The made-up ones who belonged to the guild then.</summary>
    private List<int> FindSpeakers(long guildId, DateTime date) =>
        [.. server.Store.GuildMembersOf(guildId).Where(member => member.Since <= date).Select(static member => Companions.NumberOf(member.Pid)).OfType<int>()];

    private IEnumerable<Remark> Between(DateTime from, long guildId)
    {
        var last = (long)(server.Now - DateTime.UnixEpoch).TotalSeconds / TurnSeconds;
        for (var turn = last - MostMissed + 1; turn <= last; turn++)
        {
            var seed = unchecked((int)(turn * 7919 + guildId * 104_729));
            var dice = new Dice(seed);
            var date = DateTime.UnixEpoch.AddSeconds(turn * TurnSeconds + dice.Next(0, TurnSeconds));
            if (date > from && date <= server.Now && FindSpeakers(guildId, date) is { Count: > 0 } speakers)
                yield return new Remark(date, dice.Pick(speakers), amongMembers, seed);
        }
    }
}
