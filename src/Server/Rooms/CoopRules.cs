using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Dungeons whose boss many fight at once: who comes along, and what all battles of a player dealt together.</summary>
internal sealed class CoopRules(GameServer server)
{
    private const string ScoreNote = "coop_";
    private const int Ghosts = 5;

    /// <summary>Who is inside, and where.</summary>
    private readonly Dictionary<long, int> inside = [];

    public IEnumerable<(string, PlayerRule)> All() => [("enterCoopDungeon", EnterCoopDungeon), ("clearCoopDungeon", ClearCoopDungeon)];

    private NetAnswer EnterCoopDungeon(ServerPlayer player, JsonObject ask)
    {
        var dungeonIdx = ask.Int("coopDungeonIdx");
        if (server.Tables.CoopDungeonTableData.FindData(dungeonIdx) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        if (!new Ledger(player).CanPay(dungeon.enter_cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        inside[player.Pid] = dungeonIdx;
        var like = new NetGamePlayerInfo { level = player.Player.level };
        PlayerBuilds.Describe(player.Data, DECK_TYPE.COOP, like);
        var heroes = server.Tables.HeroTableData.Infos.ConvertAll(static hero => hero.idx);
        var first = Random.Shared.Next(Companions.Count);
        return new NetEnterCoopDungeon
        {
            resultCode = (int)RESULT_CODE.OK,
            gamePlayerInfoList = [.. Enumerable.Range(first, Ghosts).Select(number => Guest.Companion(number % Companions.Count, like, heroes).Info)],
        };
    }

    /// <summary>Each battle counts once, and only one that came to its end costs something.</summary>
    private NetAnswer ClearCoopDungeon(ServerPlayer player, JsonObject ask)
    {
        var dungeonIdx = ask.Int("coopDungeonIdx");
        if (!inside.TryGetValue(player.Pid, out var entered) || entered != dungeonIdx)
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        if (!BigInteger.TryParse(ask.Text("score"), NumberStyles.None, CultureInfo.InvariantCulture, out var dealt))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        inside.Remove(player.Pid);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(server.Tables.CoopDungeonTableData.FindData(dungeonIdx)!.enter_cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        var board = ScoreNote + dungeonIdx.ToString(CultureInfo.InvariantCulture);
        var total = Read(server.Store.ReadNote(board, player.Pid)) + dealt;
        server.Store.WriteNote(board, player.Pid, total.ToString(CultureInfo.InvariantCulture));
        var answer = ledger.Answer<NetClearCoopDungeon>();
        answer.updatedRank = 1 + server.Store.ReadNotes(board).Count(note => Read(note.Value) > total);
        answer.updatedScore = total.ToString(CultureInfo.InvariantCulture);
        return answer;
    }

    private static BigInteger Read(string? score) => BigInteger.Parse(score ?? "0", CultureInfo.InvariantCulture);
}
