using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What players are called. No two have the same name.</summary>
internal sealed class NameRules(GameServer server)
{
    /// <summary>Dates before it stand for never.</summary>
    private const int FirstYear = 2000;

    public IEnumerable<(string, PlayerRule)> All() => [("searchPlayer", SearchPlayer), ("changePlayerName", ChangePlayerName)];

    public static string Read(JsonObject ask, string key) => StringFilter.Unify(ask.Text(key));

    /// <summary>Why a player may not be called so; none when he may.</summary>
    public static RESULT_CODE? FindFault(GameServer server, string name, long pid = 0)
    {
        if (!StringFilter.IsValidNickName(name, server.Tables))
            return RESULT_CODE.ERR_INVALID_PARAMETER;
        return Find(server, name) is { } other && other != pid ? RESULT_CODE.ERR_ALREADY_EXIST : null;
    }

    private NetAnswer SearchPlayer(ServerPlayer player, JsonObject ask) =>
        (ask.Long("pid") is not 0 and var pid ? pid : Find(server, Read(ask, "playerName"))) is { } found
            && (Companions.Contains(found) || server.FindPlayer(found) is not null)
            ? new NetSearchPlayer { resultCode = (int)RESULT_CODE.OK, playerOverview = server.Guilds.DescribePlayer(found, player) }
            : Refusal.Because(RESULT_CODE.ERR_NOT_FOUND_PLAYER);

    private static long? Find(GameServer server, string name) => server.Store.FindPlayer(name) ?? Companions.Find(name);

    /// <summary>Gives the player another name. The first change is free, and so is the name that he has.</summary>
    private NetAnswer ChangePlayerName(ServerPlayer player, JsonObject ask)
    {
        var name = Read(ask, "name");
        if (FindFault(server, name, player.Pid) is { } fault)
            return Refusal.Because(fault);
        var ledger = new Ledger(player);
        if (name != player.Player.name)
        {
            if (player.Player.last_name_change_date.Year >= FirstYear && !ledger.TryPay(Prices.Rename))
                return Refusal.Because(RESULT_CODE.ERR_NO_DIAMOND);
            player.Player.name = name;
            player.Player.last_name_change_date = player.Now;
            player.Change(nameof(player));
        }
        var answer = ledger.Answer<NetChangePlayerName>();
        answer.name = name;
        return answer;
    }
}
