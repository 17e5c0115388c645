/*
 * Opens the windows for equipment, orbs and summons on the piece, tab or result that a key names.
 * OpenBag walks through the inventory as a player would, WithEquipment looks for a suitable owned
 * piece and hands its idx to the opening, and Summon makes up rewards from the tables, without
 * asking the server. Where nothing suitable is owned, the equipment and orb openings that check
 * for it show no window.
 */
using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// The stage that the :locked account reaches.
    /// </summary>
    private const int OpensShop = 10003;
    private const int SummonsOfCrowd = 30;
    /// <summary>
    /// Sent as text, since the amount of a reward is a string.
    /// </summary>
    private const int PiecesOfHero = 20;

    /// <summary>
    /// These run on the server's player, so the temporary orb is already in the account when the
    /// client signs in.
    /// </summary>
    private static Dictionary<string, Filling> GearFillings => new()
    {
        // The first piece of all: nothing is worn in its place.
        [$"{nameof(UiOrbChoicePopupWindow)}:empty"] = static (player, _) => player.Data.orbEquipmentList.Add(
            new() { pid = player.Pid, slot_type = (int)ORB_EQUIP_SLOT_TYPE.TEMP, attr_idx = player.Tables.OrbEquipmentTableData.Infos[0].idx, level = 1 }),
        [$"{nameof(UiGachaPopupWindow)}:locked"] = static (player, _) => Reach(player, OpensShop),
    };

    /// <summary>Equipment, orbs and summons. A dot names a state of a window.</summary>
    private static Dictionary<string, Action> Gear => new()
    {
        [$"{nameof(UiInventoryPopupWindow)}.Weapon"] = static () => OpenBag(UiInventoryPopupWindow.TAB_TYPE.WEAPON),
        [$"{nameof(UiInventoryPopupWindow)}.Armor"] = static () => OpenBag(UiInventoryPopupWindow.TAB_TYPE.ARMOR),
        [$"{nameof(UiInventoryPopupWindow)}.Accessory"] = static () => OpenBag(UiInventoryPopupWindow.TAB_TYPE.ACCESSORY),
        [$"{nameof(UiInventoryPopupWindow)}.Special"] = static () => OpenBag(UiInventoryPopupWindow.TAB_TYPE.SPECIAL),
        [$"{nameof(UiInventoryPopupWindow)}.Item"] = static () => OpenBag(UiInventoryPopupWindow.TAB_TYPE.ITEM),
        [$"{nameof(UiInventoryPopupWindow)}.Stones"] = static () => OpenBag(
            UiInventoryPopupWindow.TAB_TYPE.ITEM, (int)UiInventoryPopupWindow.ITEM_SUB_TAB_TYPE.ENHANCE_STONE),
        [nameof(UiEquipmentMixPopupWindow)] = static () => WithEquipment(
            static _ => true, static piece => Show<UiEquipmentMixPopupWindow>().SetEquipment(piece)),
        [nameof(UiEquipmentRankUpPopupWindow)] = static () => OpenRankUp(RANKUP_TYPE.TRANSCEND),
        [$"{nameof(UiEquipmentRankUpPopupWindow)}.Awake"] = static () => OpenRankUp(RANKUP_TYPE.AWAKE),
        [nameof(UiMonsterCardPopupWindow)] = static () => OpenByBar<UiCollectionBookPopupWindow>()?.OnClickTabButton(
            (int)UiCollectionBookPopupWindow.TAB_TYPE.MONSTER_CARD),
        [$"{nameof(UiCollectionBookPopupWindow)}.Gear"] = static () => OpenByBar<UiCollectionBookPopupWindow>()?.OnClickTabButton(
            (int)UiCollectionBookPopupWindow.TAB_TYPE.EQUIPMENT),
        [$"{nameof(UiGachaPopupWindow)}.Pet"] = static () => OpenByBar<UiGachaPopupWindow>()?.GetToggle(2)!.IsOn = true,
        [$"{nameof(UiGachaPopupWindow)}.Gear"] = static () => OpenByBar<UiGachaPopupWindow>()?.GetToggle(3)!.IsOn = true,
        [$"{nameof(UiGachaPopupWindow)}.Pickup"] = static () => OpenByBar<UiGachaPopupWindow>()?.OnClickRight(),
        [$"{nameof(UiGachaPopupWindow)}.Lanterns"] = static () => OpenByBar<UiGachaPopupWindow>()?.SetGachaGroup(GACHA_GROUP_TYPE.EVENT_PICKUP3),   // in February
        [$"{nameof(UiGachaPopupWindow)}.Limited"] = static () => OpenByBar<UiGachaPopupWindow>()?.SetGachaGroup(GACHA_GROUP_TYPE.EVENT_PICKUP2),
        [$"{nameof(UiGachaPopupWindow)}.Friends"] = static () => OpenByBar<UiGachaPopupWindow>()?.OnClickLeft(),
        [nameof(UiGachaDetailPopupWindow)] = static () => OpenByBar<UiGachaPopupWindow>()?.OnClickGachaChance(),
        [nameof(UiGachaLevelRewardPopupWindow)] = static () => OpenByBar<UiGachaPopupWindow>()?.OnClickGachaGift(),
        [nameof(UiGachaRewardPopupWindow)] = static () => Summon(REWARD_TYPE.HERO, 10),
        [$"{nameof(UiGachaRewardPopupWindow)}.1"] = static () => Summon(REWARD_TYPE.HERO, 1),
        [$"{nameof(UiGachaRewardPopupWindow)}.30"] = static () => Summon(REWARD_TYPE.HERO, SummonsOfCrowd),
        [$"{nameof(UiGachaRewardPopupWindow)}.First"] = static () => Summon(REWARD_TYPE.HERO, 10, isFirst: true),
        [$"{nameof(UiGachaRewardPopupWindow)}.Pet"] = static () => Summon(REWARD_TYPE.PET, 10),
        [$"{nameof(UiGachaRewardPopupWindow)}.Gear"] = static () => Summon(REWARD_TYPE.EQUIPMENT, 10),
        [nameof(UiOrbChoicePopupWindow)] = static () =>
        {
            // The pattern refuses both a missing entry and one whose attr_idx is 0, so the window
            // opens for a real orb.
            if (UserManager.Instance.StatData.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 })
                Show<UiOrbChoicePopupWindow>();
        },
        [$"{nameof(UiOrbRestorePopupWindow)}.Chosen"] = static () => Show<UiOrbRestorePopupWindow>().OnClickOrbEquipmentSlot(ORB_EQUIP_SLOT_TYPE.HISTORY_1),
        [$"{nameof(UiInventoryPopupWindow)}.Box"] = static () => OpenBag(UiInventoryPopupWindow.TAB_TYPE.ITEM, slot: 3),
        [nameof(UiOrbEquipmentInfoPopupWindow)] = static () =>
        {
            // The same test as above, for the earring; the matched orb is then passed on to the
            // window.
            if (UserManager.Instance.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.EARRING) is { attr_idx: not 0 } worn)
                Show<UiOrbEquipmentInfoPopupWindow>().Set(worn);
        },
    };

    /// <summary>
    /// Both numbers count from 0: slot 3 clicks the fourth visible slot, and the default clicks the
    /// first.
    /// </summary>
    private static void OpenBag(UiInventoryPopupWindow.TAB_TYPE tab, int subTab = 0, int slot = 0)
    {
        var bag = Find<UiInventoryPopupWindow>();
        // Opened through the bottom bar, so that the bar knows which window is current.
        Find<UiMainBottomBar>().OpenCurrentWindow(bag);
        bag.Owner.Ui.RebuildLayoutImmediate();   // players choose when everything has its place
        bag.OpenTabWindow(tab);
        bag.OpenSubTabWindow(subTab);
        // Slots of closed tabs are inactive and must not be counted, which is why this follows the
        // choice of tab. ElementAt takes the method's slot, not the lambda's parameter of that
        // name, and throws if fewer slots are showing.
        bag.Owner.GetAllBelow<UiRewardSlot>().Where(static slot => slot.Owner.ActiveInHierarchy).ElementAt(slot).OnClickSlot();
    }

    /// <summary>One from the middle of its row: others come before and after it. Who owns none does not get there.</summary>
    private static void WithEquipment(Predicate<NetBagData> isWanted, Action<int> open)
    {
        // Takes the first row in table order with a grade of 3 or more, a neighbour on both sides,
        // a piece in the player's bag and the caller's consent. If no row passes, open is not
        // called.
        if (TableManager.Instance.EquipmentTableData.Infos.Find(row =>
            row.grade > 2 && row.prev_idx != 0 && row.next_idx != 0
            && UserManager.Instance.FindEquipmentBagData(row.idx) is { } owned && isWanted(owned)) is { } piece)
            open(piece.idx);
    }

    /// <summary>
    /// Judges by the rank of the owned piece, not by the table row of the equipment. A rank without
    /// a row gives null, which equals no type, so that piece is passed over.
    /// </summary>
    private static void OpenRankUp(RANKUP_TYPE type) => WithEquipment(
        owned => TableManager.Instance.EquipmentRankTableData.FindData(owned.rank)?.rankup_type == type,
        piece => Show<UiEquipmentRankUpPopupWindow>().SetEquipment(piece, type));

    /// <summary>Who steps forward waits for a tap, so the others are new.</summary>
    private static void Summon(REWARD_TYPE type, int count, bool isFirst = false)
    {
        // The summon window goes first, so that the rewards appear over it as after a real summon.
        OpenByBar<UiGachaPopupWindow>();
        var tables = TableManager.Instance;
        // Types other than pets and equipment fall to the heroes.
        List<int> all = type switch
        {
            REWARD_TYPE.PET => tables.PetTableData.Infos.ConvertAll(static pet => pet.idx),
            REWARD_TYPE.EQUIPMENT => tables.EquipmentTableData.Infos.ConvertAll(static piece => piece.idx),
            _ => tables.HeroTableData.Infos.ConvertAll(static hero => hero.idx),
        };
        // Steps of 7 through the list spread the picks: with 30 entries, the first five are at 7,
        // 14, 21, 28 and 5. Picks repeat when the count is large or the length shares a factor
        // with 7; an empty list would divide by zero. The amount is "0" for all if isFirst is set,
        // otherwise "20" for those that are not quiet. The query runs when it is spread into
        // SetGachaReward.
        var rewards = Enumerable.Range(1, count).Select(i => all[i * 7 % all.Count])
            .Select(idx => new NetRewardInfo { type = (int)type, idx = idx, amount = isFirst || IsQuiet(idx) ? "0" : $"{PiecesOfHero}" });
        var window = Show<UiGachaRewardPopupWindow>();
        var group = type switch { REWARD_TYPE.PET => GACHA_GROUP_TYPE.PET, REWARD_TYPE.EQUIPMENT => GACHA_GROUP_TYPE.WEAPON, _ => GACHA_GROUP_TYPE.HERO };
        // The group is set before the rewards. All equipment goes under the weapon group, whatever
        // kind of piece was picked.
        window.SetGachaGroupType(group, group);
        window.SetGachaReward([.. rewards]);

        // An idx that is not in the hero table gives null, which differs from YES, so it counts as
        // quiet too.
        bool IsQuiet(int idx) => tables.HeroTableData.FindData(idx)?.show_first_gacha != YES_NO_TYPE.YES;
    }
}
