/*
 * Runs the player's orb: raising its level, drawing equipment for points, choosing between a drawn
 * piece and the worn one, and bringing back pieces given up. A drawn piece waits in the TEMP slot,
 * and no further draw starts until OrbEquipmentSelect has emptied it. Whatever loses the choice
 * goes through GiveUp, which turns it into orb experience and keeps it in a ring of HISTORY slots
 * that OrbEquipmentRestore reads. An attr_idx of 0 counts as an empty slot throughout.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The orb draws equipment for the player's own character. What is given up can be brought back for a while.</summary>
internal static class OrbRules
{
    private const int PointsOfDraw = 1000;
    /// <summary>
    /// Must match the number of HISTORY slots. GiveUp counts down from HISTORY_0 by up to Histories
    /// - 1, so a larger number would write below HISTORY_4, where OrbEquipmentRestore refuses to
    /// look.
    /// </summary>
    private const int Histories = 5;
    private const int LevelsBelowPlayer = 4;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("orbLevelEnhance", OrbLevelEnhance),
        ("orbEquipmentGacha", OrbEquipmentGacha),
        ("orbEquipmentGachaBatch", OrbEquipmentGachaBatch),
        ("orbEquipmentSelect", OrbEquipmentSelect),
        ("orbEquipmentRestore", OrbEquipmentRestore),
    ];

    private static NetAnswer OrbLevelEnhance(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("targetLevel");
        var record = player.Player;
        // Levels rise one at a time, and both the present and the next level need a row. The
        // experience is only compared here, not spent.
        if (target != record.orb_level + 1 || player.Tables.OrbLevelTableData.FindData(target) is null
            || player.Tables.OrbLevelTableData.FindData(record.orb_level) is not { } level || record.orb_exp < level.exp)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        var ledger = new Ledger(player);
        ledger.Set(PLAYER_PROPERTY_TYPE.orb_level, target);
        // A new level empties the history, so pieces given up before it can no longer be restored.
        // HISTORY_4 has the lowest value and HISTORY_0 the highest, hence the order of the bounds.
        player.Data.orbEquipmentList.RemoveAll(
            static orb => (ORB_EQUIP_SLOT_TYPE)orb.slot_type is >= ORB_EQUIP_SLOT_TYPE.HISTORY_4 and <= ORB_EQUIP_SLOT_TYPE.HISTORY_0);
        player.Change(nameof(player.Data.orbEquipmentList));
        return ledger.Answer<NetOrbLevelEnhance>();
    }

    /// <summary>Draws a piece, unless one still waits to be chosen.</summary>
    private static NetAnswer OrbEquipmentGacha(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        if (player.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 })
            return Refusal.Because(RESULT_CODE.ERR_CANNOT_CHANGE);
        if (Draw(player, ledger) is not { } piece)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.TEMP, piece);
        ledger.Count(PLAY_HISTORY_TYPE.ORB_GACHA);
        return ledger.Answer<NetOrbEquipmentGacha>();
    }

    /// <summary>Pieces below the wanted tier are given up at once; the first that is good enough waits.</summary>
    private static NetAnswer OrbEquipmentGachaBatch(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("orbGachaBatchIdx");
        var tier = ask.Int("targetTier");
        if (player.Tables.OrbGachaBatchTableData.FindData(idx) is not { } batch || player.Player.orb_level < batch.lock_orb_level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (player.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 })
            return Refusal.Because(RESULT_CODE.ERR_CANNOT_CHANGE);
        var ledger = new Ledger(player);
        var drawn = new List<NetOrbEquipmentData>();
        // The count is tested first, so no draw is paid beyond it. Each Draw pays its own 1000
        // points: with 3500 points and a batch of 10, three poor pieces are drawn and the fourth
        // Draw ends the loop.
        while (drawn.Count < batch.batch_count && Draw(player, ledger) is { } piece)
        {
            drawn.Add(piece);
            if (player.Tables.OrbEquipmentTableData.FindData(piece.attr_idx)!.tier < tier)
            {
                GiveUp(player, ledger, piece);
                continue;
            }
            ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.TEMP, piece);
            break;
        }
        if (drawn.Count == 0)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        ledger.Count(PLAY_HISTORY_TYPE.ORB_GACHA, drawn.Count);
        var answer = ledger.Answer<NetOrbEquipmentGachaBatch>();
        answer.resultOrbEquipmentList = drawn;
        answer.actualCount = drawn.Count;
        return answer;
    }

    private static NetAnswer OrbEquipmentSelect(ServerPlayer player, JsonObject ask)
    {
        if (player.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP) is not { attr_idx: not 0 } waiting)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        var ledger = new Ledger(player);
        var piece = CopyOf(waiting);
        if (ask.Int("selectNew") == 1)
        {
            var slot = SlotOf(player, piece);
            var worn = player.FindOrb(slot) is { attr_idx: not 0 } known ? CopyOf(known) : null;
            ledger.SetOrb(slot, piece);
            // From here piece is what will be given up: the worn one, or null if the slot was
            // empty. Without selectNew it remains the drawn one.
            piece = worn;
        }
        ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.TEMP, null);
        if (piece is not null)
            GiveUp(player, ledger, piece);
        return ledger.Answer<NetOrbEquipmentSelect>();
    }

    /// <summary>Brings a crushed piece back. What was worn takes its place, and its experience goes back and forth with it.</summary>
    private static NetAnswer OrbEquipmentRestore(ServerPlayer player, JsonObject ask)
    {
        var history = (ORB_EQUIP_SLOT_TYPE)ask.Int("historyOrbSlotType");
        if (history is < ORB_EQUIP_SLOT_TYPE.HISTORY_4 or > ORB_EQUIP_SLOT_TYPE.HISTORY_0)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (player.FindOrb(history) is not { attr_idx: not 0 } kept)
            return Refusal.Because(RESULT_CODE.SKIPPED);
        var ledger = new Ledger(player);
        var piece = CopyOf(kept);
        var slot = SlotOf(player, piece);
        // The worn piece is read before the next line overwrites its slot. If nothing was worn,
        // the history slot is emptied.
        ledger.SetOrb(history, player.FindOrb(slot) is { attr_idx: not 0 } worn ? CopyOf(worn) : null);
        ledger.SetOrb(slot, piece);
        return ledger.Answer<NetOrbEquipmentRestore>();
    }

    /// <summary>Draws a piece; none when the points do not suffice. One without levels of its own is nearly as good as its player.</summary>
    private static NetOrbEquipmentData? Draw(ServerPlayer player, Ledger ledger)
    {
        var rewards = player.Tables.OrbRewardTableData.FindGroupData(Math.Max(1, player.Player.orb_level));
        // The group is checked before paying, so a level without rewards costs no points.
        if (rewards is not { Count: > 0 } || !ledger.TryPay(new Cost(REWARD_TYPE.ORB_POINT, 0, amount: PointsOfDraw)))
            return null;
        var reward = rewards.Draw(static reward => reward.weight)!;
        if (player.Tables.OrbEquipmentTableData.FindData(reward.orb_equipment_idx) is not { } row)
            return null;
        // Next leaves out its upper bound, hence the + 1. A row with levels 3 to 5 gives 3, 4 or
        // 5; one without a max_level gives a player of level 3 a piece of level 1 to 3, since
        // lower results are raised to 1.
        return new NetOrbEquipmentData
        {
            attr_idx = row.idx,
            level = row.max_level > 0
                ? Random.Shared.Next(Math.Max(1, row.min_level), row.max_level + 1)
                : Math.Max(1, player.Player.level - Random.Shared.Next(LevelsBelowPlayer + 1)),
            orb_ability_idx_0 = row.random_orb_ability_list is { Count: > 0 } abilities ? abilities[Random.Shared.Next(abilities.Count)] : 0,
        };
    }

    /// <summary>Feeds the orb. The last few stay within reach.</summary>
    private static void GiveUp(ServerPlayer player, Ledger ledger, NetOrbEquipmentData piece)
    {
        var exp = player.Tables.OrbEquipmentTableData.FindData(piece.attr_idx)?.exp ?? 0;
        ledger.Set(PLAYER_PROPERTY_TYPE.orb_exp, player.Player.orb_exp + exp);
        // Index 0 writes HISTORY_0, index 4 writes HISTORY_4, and then it starts over at 0, so the
        // sixth piece replaces the first.
        var place = player.Player.orb_history_index % Histories;
        ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.HISTORY_0 - place, piece);
        ledger.Set(PLAYER_PROPERTY_TYPE.orb_history_index, (place + 1) % Histories);
    }

    private static ORB_EQUIP_SLOT_TYPE SlotOf(ServerPlayer player, NetOrbEquipmentData piece) =>
        player.Tables.OrbEquipmentTableData.FindData(piece.attr_idx)?.orb_equip_slot_type ?? ORB_EQUIP_SLOT_TYPE.WEAPON;

    /// <summary>
    /// Leaves slot_type out, as SetOrb is told the slot separately.
    /// </summary>
    private static NetOrbEquipmentData CopyOf(NetOrbEquipmentData piece) =>
        new() { attr_idx = piece.attr_idx, level = piece.level, orb_ability_idx_0 = piece.orb_ability_idx_0 };
}
