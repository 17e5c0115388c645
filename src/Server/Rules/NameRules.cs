using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What players are called. No two have the same name.</summary>
internal sealed class NameRules(GameServer server)
{
    private const int ShortestName = 2;
    private const int LongestName = 8;

    /// <summary>Dates before it stand for never.</summary>
    private const int FirstYear = 2000;

    public IEnumerable<(string, PlayerRule)> All() => [("searchPlayer", SearchPlayer), ("changePlayerName", ChangePlayerName)];

    private NetAnswer SearchPlayer(ServerPlayer player, JsonObject ask) =>
        (ask.Long("pid") is not 0 and var pid ? pid : Find(ask.Text("playerName"))) is { } found
            && (Companions.Contains(found) || server.FindPlayer(found) is not null)
            ? new NetSearchPlayer { resultCode = (int)RESULT_CODE.OK, playerOverview = server.Guilds.DescribePlayer(found, player) }
            : Refusal.Because(RESULT_CODE.ERR_NOT_FOUND_PLAYER);

    private long? Find(string name) => server.Store.FindPlayer(name) ?? Companions.Find(name);

    /// <summary>The first change is free.</summary>
    private NetAnswer ChangePlayerName(ServerPlayer player, JsonObject ask)
    {
        var name = ask.Text("name");
        if (name.Length is < ShortestName or > LongestName || !name.All(char.IsLetterOrDigit))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (Find(name) is { } other && other != player.Pid)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_EXIST);
        var ledger = new Ledger(player);
        if (player.Player.last_name_change_date.Year >= FirstYear
            && !ledger.TryPay(new Cost(REWARD_TYPE.DIAMOND, UiNickNameChangePopupWindow.CHANGE_NICKNAME_COST, 0)))
            return Refusal.Because(RESULT_CODE.ERR_NO_DIAMOND);
        (player.Player.name, player.Player.last_name_change_date) = (name, player.Now);
        player.Change(nameof(player));
        var answer = ledger.Answer<NetChangePlayerName>();
        answer.name = name;
        return answer;
    }
}
