/*
 * Turns a chat line that starts with a slash into a change to the speaking player's own account.
 * The chat asks here before it checks room, length or pace, so a command works outside any
 * channel, and a line that is obeyed is neither stored nor shown to others. The line is split into
 * a command and numbers, the command picks a branch, and rewards go through one ledger call. A
 * line that matches no branch changes nothing and goes on as ordinary talk.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What developers may ask for in the chat, as long as the server was started for them: a line such as "/addgold 1000".</summary>
internal sealed class DeveloperCommands(GameServer server)
{
    /// <summary>
    /// Rewards that belong to no table row, so they are given with row 0. Keys are matched with
    /// their slash and exact case: "/AddGold 5" is no command.
    /// </summary>
    private static readonly Dictionary<string, REWARD_TYPE> amounts = new()
    {
        ["/adddiamond"] = REWARD_TYPE.DIAMOND,
        ["/addgold"] = REWARD_TYPE.GOLD,
        ["/addexp"] = REWARD_TYPE.EXP,
        ["/addstatpoint"] = REWARD_TYPE.STAT_POINT,
        ["/addtrainingpoint"] = REWARD_TYPE.TRAINING_POINT,
        ["/addequipmentpoint"] = REWARD_TYPE.EQUIPMENT_POINT,
        ["/addheroexp"] = REWARD_TYPE.HERO_EXP,
        ["/addorbpoint"] = REWARD_TYPE.ORB_POINT,
    };

    /// <summary>
    /// The rows are looked up only when the command is given, and the number counts for each row:
    /// "/addallitem 5" gives five of every item in the table.
    /// </summary>
    private static readonly Dictionary<string, (REWARD_TYPE Type, Func<TableManager, IEnumerable<int>> Rows)> kinds = new()
    {
        ["/addallhero"] = (REWARD_TYPE.HERO, static tables => tables.HeroTableData.Infos.Select(static row => row.idx)),
        ["/addallequipment"] = (REWARD_TYPE.EQUIPMENT, static tables => tables.EquipmentTableData.Infos.Select(static row => row.idx)),
        ["/addallrelic"] = (REWARD_TYPE.RELIC, static tables => tables.RelicTableData.Infos.Select(static row => row.idx)),
        ["/addallitem"] = (REWARD_TYPE.ITEM, static tables => tables.ItemTableData.Infos.Select(static row => row.idx)),
        ["/addalltoken"] = (REWARD_TYPE.TOKEN, static tables => tables.TokenTableData.Infos.Select(static row => row.idx)),
        ["/addallpet"] = (REWARD_TYPE.PET, static tables => tables.PetTableData.Infos.Select(static row => row.idx)),
    };

    /// <summary>False when it is no command, but something that somebody says.</summary>
    public bool TryObey(ServerPlayer player, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is not [['/', ..] command, .. var arguments] || !TryObey(player, command, [.. arguments.Select(Read)]))
            return false;
        server.Push(player.Pid, "dataRefresh", new JsonObject { ["serverDate"] = NetJson.ToText(server.Now) });
        return true;
    }

    /// <summary>
    /// Takes bare digits only, so the result is never negative: "-5", "1,000" and "abc" all become
    /// 0.
    /// </summary>
    private static BigInteger Read(string word) =>
        BigInteger.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : BigInteger.Zero;

    private static bool TryObey(ServerPlayer player, string command, BigInteger[] numbers)
    {
        // The count of numbers must fit exactly, so "/addgold" alone falls through to false. The
        // resets ignore any numbers.
        if (amounts.TryGetValue(command, out var type) && numbers is [var amount])
            Give(player, type, [0], amount);
        else if (kinds.TryGetValue(command, out var kind) && numbers is [var each])
            Give(player, kind.Type, kind.Rows(player.Tables), each);
        else if (command == "/addtoken" && numbers is [var token, var count] && player.Tables.TokenTableData.Infos.Exists(row => row.idx == token))
            Give(player, REWARD_TYPE.TOKEN, [(int)token], count);
        else if (command == "/stagegroupclear" && numbers is [var group]
            && player.Tables.StageTableData.Infos.FindLast(stage => stage.stage_group_idx == group) is { } last)
            StageRules.Clear(player, last.stage_group_idx, last.idx);
        else if (command == "/resetdailyquest")
            DayRules.Begin(player, QUEST_PERIOD.DAILY);
        else if (command == "/resetweeklyquest")
            DayRules.Begin(player, QUEST_PERIOD.WEEKLY);
        else if (command == "/resetdailyshop")
            ShopRules.Empty(player);
        else
            return false;
        return true;
    }

    private static void Give(ServerPlayer player, REWARD_TYPE type, IEnumerable<int> rows, BigInteger amount)
    {
        // Capping before the cast keeps it from overflowing: 3000000000 becomes 2147483647. Big
        // kinds skip this cap and carry the full amount as text.
        var small = (long)BigInteger.Min(amount, int.MaxValue);
        new Ledger(player).Add([.. rows.Select(idx => type.IsBigAmount()
            ? new Reward(new Reward(type, idx, 0), amount.ToString(CultureInfo.InvariantCulture))
            : new Reward(type, idx, small))]);
    }
}
