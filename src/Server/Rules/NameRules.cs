using System.Text;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What players are called. No two have the same name.</summary>
internal sealed class NameRules(GameServer server)
{
    /// <summary>The game can draw them.</summary>
    private const StringFilter.STRING_FILTER_TYPE Letters = StringFilter.STRING_FILTER_TYPE.NUMBER | StringFilter.STRING_FILTER_TYPE.ENGLISH
        | StringFilter.STRING_FILTER_TYPE.KOREAN | StringFilter.STRING_FILTER_TYPE.JAPANESE | StringFilter.STRING_FILTER_TYPE.CHINESE;

    /// <summary>Before letters and their accents become one.</summary>
    private const int MostLetters = 40;

    /// <summary>Dates before it stand for never.</summary>
    private const int FirstYear = 2000;

    public IEnumerable<(string, PlayerRule)> All() => [("searchPlayer", SearchPlayer), ("changePlayerName", ChangePlayerName)];

    /// <summary>
    /// In the form in which names are kept and compared: wide letters look like others, and are the same. What is too long for any name stays
    /// as it is, for that of many accents would keep everybody waiting.
    /// </summary>
    public static string Read(JsonObject ask, string key) =>
        ask.Text(key) is var name && (name.Length > MostLetters || name.Any(char.IsSurrogate)) ? name : name.Normalize(NormalizationForm.FormKC);

    public static bool HasGoodLetters(string name) => name.All(static letter => char.IsLetterOrDigit(letter) && StringFilter.IsFiltering($"{letter}", Letters));

    /// <summary>Why a player may not be called so; none when he may.</summary>
    public static RESULT_CODE? FindFault(GameServer server, string name, long pid = 0)
    {
        if (!StringFilter.IsValidNickName(name, server.Tables) || !HasGoodLetters(name))
            return RESULT_CODE.ERR_INVALID_PARAMETER;
        return Find(server, name) is { } other && other != pid ? RESULT_CODE.ERR_ALREADY_EXIST : null;
    }

    private NetAnswer SearchPlayer(ServerPlayer player, JsonObject ask) =>
        (ask.Long("pid") is not 0 and var pid ? pid : Find(server, Read(ask, "playerName"))) is { } found
            && (Companions.Contains(found) || server.FindPlayer(found) is not null)
            ? new NetSearchPlayer { resultCode = (int)RESULT_CODE.OK, playerOverview = server.Guilds.DescribePlayer(found, player) }
            : Refusal.Because(RESULT_CODE.ERR_NOT_FOUND_PLAYER);

    private static long? Find(GameServer server, string name) => server.Store.FindPlayer(name) ?? Companions.Find(name);

    /// <summary>The first change is free, and so is the name that the player has.</summary>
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
