/*
 * Puts the player's guild into the state that a window is to show, and then opens that window. The
 * fillings (Join, Fight, Lead) work on the server's guilds and the player's data, while the
 * actions in Guilds work on the client's windows and handlers. Both tables are keyed by window
 * name: a colon adds a state of the data, a dot adds another view of the window. Guild data and
 * members are read through Once, whose second argument receives what the first one finds.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Guilds: the rich player belongs to one, in the state :done it leads its own.</summary>
internal static partial class SampleWindows
{
    /// <summary>
    /// Serves both as the best score that Fight records and as the result shown after a fight,
    /// where half of it, 22,500,000, is the second figure.
    /// </summary>
    private const int Damage = 45_000_000;
    private const int OpensGuild = 10021;

    /// <summary>
    /// The boss window's :empty state still needs a guild, so it uses Join and lacks only the score
    /// and tickets that Fight adds.
    /// </summary>
    private static Dictionary<string, Filling> GuildFillings => new()
    {
        [nameof(UiGuildBasePopupWindow)] = Join,
        [$"{nameof(UiGuildBasePopupWindow)}:done"] = Lead,
        [$"{nameof(UiGuildBasePopupWindow)}:empty"] = static (player, _) => Reach(player, OpensGuild),
        [nameof(UiGuildRankListPopupWindow)] = Join,
        [nameof(UiGuildContentListPopupWindow)] = Join,
        [nameof(UiGuildShopPopupWindow)] = Join,
        [nameof(UiGuildBossPopupWindow)] = Fight,
        [$"{nameof(UiGuildBossPopupWindow)}:empty"] = Join,
        [nameof(UiGuildManagementPopupWindow)] = Lead,
        [nameof(UiGuildModifyPopupWindow)] = Lead,
    };

    private static Dictionary<string, Action> Guilds => new()
    {
        [$"{nameof(UiGuildBasePopupWindow)}.Applicants"] = static () =>
        {
            var hub = OpenByBar<UiGuildBasePopupWindow>();
            // The guild data is only a signal here and is thrown away; hub is null if the bar did
            // not open the window, and then nothing is pressed.
            Once(static () => GuildHandler.Instance.MyGuildData, _ => hub?.OnClickJoinApplicantButton());
        },
        [nameof(UiGuildManagementPopupWindow)] = static () => Once(
            static () => GuildHandler.Instance.GetAllGuildMembers().Find(static member => member.guild_role == 0),
            static member =>
            {
                Find<UiGuildManagementPopupWindow>().SetUserInfo(member);
                Show<UiGuildManagementPopupWindow>();
            }),
        [nameof(UiGuildModifyPopupWindow)] = static () => Once(static () => GuildHandler.Instance.MyGuildData, static guild =>
            Show<UiGuildModifyPopupWindow>().SetGuildData(guild)),
        [$"{nameof(UiGuildBossPopupWindow)}.Rewards"] = static () => Show<UiGuildBossPopupWindow>().OnClickState(),
        [$"{nameof(UiGuildBossPopupWindow)}.Sweep"] = static () =>
        {
            var window = Show<UiGuildBossPopupWindow>();
            // The getter gives null while the window is not in its normal state, so the sweep
            // button is pressed only in that state.
            Once(() => window.IsNormalState() ? window : null, static window => window.OnClickSweepButton());
        },
        [nameof(UiGuildBossResultPopupWindow)] = static () => Finish<UiGuildBossResultPopupWindow>().SetResult(Damage, Damage / 2),
    };

    private static void Join(ServerPlayer player, GameServer server)
    {
        var guilds = server.Guilds;
        // A membership that exists is kept, so this can run after another filling; the named guild
        // has to exist already.
        if (guilds.FindMember(player.Pid) is null)
            guilds.Join(guilds.Find("Mossfolk")!, player.Pid);
    }

    private static void Fight(ServerPlayer player, GameServer server)
    {
        Join(player, server);
        // The same Damage goes into the guild's scores and into the player's own record below;
        // change both together or the two will disagree.
        server.Guilds.NoteBossScore(player.Pid, Damage, player.Now.Date);
        server.Store.WriteNote(
            GuildBossRules.RecordNote, player.Pid,
            new NetGuildBossRecordData { pid = player.Pid, high_score = $"{Damage}", last_join_date = player.Now });
        new Ledger(player).Add([new Reward(REWARD_TYPE.TOKEN, GameUtil.GuildBossTicket, 2)]);
    }

    private static void Lead(ServerPlayer player, GameServer server)
    {
        var guilds = server.Guilds;
        if (guilds.FindMember(player.Pid) is { Role: GUILD_ROLE.MASTER })
            return;
        // Whoever is only a member leaves the old guild before founding a new one, which keeps the
        // player in one guild at a time.
        if (guilds.FindMember(player.Pid) is { } member)
            guilds.Leave(guilds.Find(member.GuildId)!, member);
        var guild = guilds.Found(new NetGuildData { name = "Fenwatch", mark = 9, exp = 14_000, join_type = (int)GUILD_JOIN_TYPE.PERMISSION }, player);
        // The last twelve companions join and the four before them apply. With a population of
        // 100, numbers 88 to 99 become members and 84 to 87 applicants, so nobody is both.
        for (var number = Companions.Population - 12; number < Companions.Population; number++)
            guilds.Join(guild, Companions.PidOf(number));
        for (var number = Companions.Population - 16; number < Companions.Population - 12; number++)
            guilds.Apply(guild, Companions.PidOf(number), Companions.LevelOf(number));
    }
}
