/*
 * Pushes a notice to players who are here when a posted text, a festival, a raid period or the
 * fight of a guild war begins. Beat must be called again and again: it compares the time of its
 * last look, kept in seen, with now, lets FindBegun gather what started in between, and hands that
 * to Tell through server.Act. Tell then picks, player by player, what concerns him.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Tells who plays what has just begun, each of it once. Who has only just come sees it anyway.</summary>
internal sealed class NewsRules(GameServer server, NoticeRules board)
{
    private static readonly TimeSpan betweenLooks = TimeSpan.FromMinutes(1), arrival = TimeSpan.FromMinutes(5);

    private DateTime seen = server.Now;

    private sealed record News(JsonObject Title, JsonObject Message, Func<ServerPlayer, bool> Concerns);

    public void Beat()
    {
        var since = seen;
        var now = server.Now;
        // Duration drops the sign: after the clock is set back, a negative gap would otherwise
        // stay under a minute and stop the looks until the time caught up.
        if ((now - since).Duration() < betweenLooks)
            return;
        seen = now;
        // FindBegun is lazy; ToList runs it here, so that Act is called only when there is news.
        if (FindBegun(since, now).ToList() is { Count: > 0 } news)
            server.Act(() => Tell(news, now));
    }

    private void Tell(List<News> news, DateTime now)
    {
        foreach (var pid in server.PlayersHere)
        {
            // With now at 12:06, a login at 12:00 is old enough to be told, and one at 12:02 is
            // not.
            if (server.FindPlayer(pid) is not { } player || player.Player.last_login_date > now - arrival || player.IsHereFirst)
                continue;
            foreach (var (title, message, _) in news.Where(one => one.Concerns(player)))
                server.Push(pid, "notice", new JsonObject { ["name"] = title.ToJsonString(), ["message"] = message.ToJsonString() });
        }
    }

    private IEnumerable<News> FindBegun(DateTime since, DateTime now)
    {
        var tables = server.Tables;
        foreach (var texts in board.PostedBetween(since, now))
            yield return new News(Write(texts, static text => text.subject), Write(texts, static text => text.content.Split('\n')[0]), static _ => true);
        foreach (var festival in tables.EventTableData.Infos.Where(festival => !SeasonEvents.IsOn(festival, since) && SeasonEvents.IsOn(festival, now)))
            yield return new News(Write(festival.title_idx), Write(festival.notice_idx), static _ => true);
        // Comparing the next changes also catches a period that closed and opened again between
        // two looks, which asking only whether it was open before would miss.
        if (RaidPeriod.IsOpen(now) && RaidPeriod.NextChange(since) != RaidPeriod.NextChange(now))
            yield return new News(Write(TextId.RAID), Write(TextId.RAIDS_OPEN), CanRaid);
        if (IsFight(now) && !IsFight(since))
            yield return new News(Write(TextId.GUILD_WAR), Write(TextId.GUILD_WAR_BEGINS), IsAtWar);

        bool IsFight(DateTime time) => tables.GuildWarScheduleTableData.FindPhase(time)?.schedule_type == GUILD_WAR_SCHEDULE_TYPE.FIGHT;
    }

    private static bool CanRaid(ServerPlayer player) => player.Tables.RaidTableData.Infos.Exists(raid => raid.required_level <= player.Player.level);

    private bool IsAtWar(ServerPlayer player) => server.Guilds.FindMember(player.Pid) is { } member
        && server.Guilds.Find(member.GuildId) is { } guild && server.Wars.Find(guild, player) is { IsBye: false };

    /// <summary>
    /// Keys the texts by language number. A notice may hold each language only once, since
    /// JsonObject refuses a second equal key.
    /// </summary>
    private static JsonObject Write(IEnumerable<NetNoticeBoardData> texts, Func<NetNoticeBoardData, string> read) =>
        new(texts.Select(text => KeyValuePair.Create<string, JsonNode?>($"{text.language_type}", read(text))));

    /// <summary>Writes a text in all languages: which one the player reads may change.</summary>
    private JsonObject Write(int text) => server.Tables.StringTableData.FindData(text) is { } row
        ? new(Enum.GetValues<LANGUAGE_TYPE>().Select(language => KeyValuePair.Create<string, JsonNode?>($"{(int)language}", row.ToText(language))))
        : [];
}
