/*
 * Brings the player into a guild war on the server and opens its windows in the client. GoToWar
 * does as much as the current phase allows: guild, entry, match and team, in that order. In the
 * client, WhenAtWar waits for the server's answers before it acts on the battle window, while
 * ShowTeam fills in fighters of its own and need not wait.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>
/// The guild war, in the phase that --now chooses. The player leads a guild in it; with :member it belongs to one that its leader arranges,
/// with :empty it has sent no team there, and with :done the battles are fought.
/// </summary>
internal static partial class SampleWindows
{
    private const string Battle = nameof(UiGuildBattlePopupWindow);

    private static readonly int[] seenWinners = [1, 2, 1, 0, 1];

    private static Dictionary<string, Filling> GuildWarFillings => new()
    {
        [$"{Battle}"] = static (player, server) => GoToWar(player, server, isLeader: true, isIn: true),
        [$"{Battle}:member"] = static (player, server) => GoToWar(player, server, isLeader: false, isIn: true),
        [$"{Battle}:empty"] = static (player, server) => GoToWar(player, server, isLeader: false, isIn: false),
        [$"{Battle}:done"] = static (player, server) =>
        {
            // This filling founds no guild, so the player must already have one. Nothing is
            // reported unless a war is found and the player is among its fighters.
            if (server.Wars.Find(server.Guilds.Find(player.Player.guild_id)!, player) is { } war
                && server.Store.GuildWarPlayersOf(war.SerialCode).Find(fighter => fighter.pid == player.Pid) is { } me)
                server.Wars.Report(war, me, seenWinners);
        },
        [nameof(UiGuildBossJoinRewardWindow)] = Join,
        [nameof(UiGuildWarMemberPopupWindow)] = Join,
        [nameof(UiGuildRankPopupWindow)] = Join,
        [nameof(UiGuildWarRankRewardPopupWindow)] = Join,
    };

    private static Dictionary<string, Action> GuildWarOpenings => new()
    {
        [Battle] = static () => WhenAtWar(static _ => { }),
        [$"{Battle}.Formation"] = static () => WhenAtWar(static window => window.OnClickDeck(0)),
        [nameof(UiGuildBattleFormationPopupWindow)] = static () => ShowTeam<UiGuildBattleFormationPopupWindow>(static window => window.SetCurrentTeam(0)),
        [nameof(UiGuildBattleFormationViewerPopupWindow)] = static () => ShowTeam<UiGuildBattleFormationViewerPopupWindow>(
            static window => window.SetCurrentTeam(0)),
        [nameof(UiGuildWarMemberPopupWindow)] = static () => Once(
            static () => GuildHandler.Instance.MyPlayerData, static _ => Show<UiGuildWarMemberPopupWindow>()),
        [$"{Battle}.Members"] = static () => WhenAtWar(static window => window.OnClickMember()),
    };

    /// <summary>All who fight are known, or nobody fights.</summary>
    private static void WhenAtWar(Action<UiGuildBattlePopupWindow> goOn)
    {
        var window = Show<UiGuildBattlePopupWindow>();
        // Player data alone is not enough: requests may still be under way, so the count of
        // waiting ones must be 0 too. The window itself is what goOn receives.
        Once(() => GuildHandler.Instance.MyPlayerData is not null && NetManager.Instance.WaitingCount == 0 ? window : null, goOn);
    }

    /// <summary>Whatever the day is: who fights is made up here.</summary>
    private static void ShowTeam<T>(Action<T> choose) where T : UiBaseWindow
    {
        // The fighters have to be in place before the window is shown and a team chosen.
        SampleBattles.FillGuildWar();
        choose(Show<T>());
    }

    private static void GoToWar(ServerPlayer player, GameServer server, bool isLeader, bool isIn)
    {
        var (guilds, wars) = (server.Guilds, server.Wars);
        // A member joins the first guild that has entered the war, so one must exist; the leader's
        // guild enters further down.
        if (isLeader)
            Lead(player, server);
        else
            guilds.Join(guilds.All().Find(wars.HasEntered)!, player.Pid);
        // Read after the branch, since leading or joining decides which guild this is.
        var guild = guilds.Find(player.Player.guild_id)!;
        // In these two phases the player is left with a guild and no entry.
        if (wars.Phase is GUILD_WAR_SCHEDULE_TYPE.BEGIN or GUILD_WAR_SCHEDULE_TYPE.NONE)
            return;
        wars.Enter(guild);
        var war = wars.Match(guild, player);
        // In the DATA1 phase the guild is entered and matched, but no team is sent, even if isIn
        // is true.
        if (isIn && wars.Phase != GUILD_WAR_SCHEDULE_TYPE.DATA1)
            wars.Send(war, guild.Id, player);
    }
}
