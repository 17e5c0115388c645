/*
 * Copies, reads and builds the plain records that are exchanged with the server. Copying goes by
 * reflection over a record's public fields, and the versions for bags and the daily shop put one
 * field back afterwards. The builders turn a PlayerParamList, whose Params are bare numbers known
 * by position alone, into a typed record, or give null when there are too few. The list builders
 * hand such a builder to ToRecords, which drops the nulls. Slot lookups share At, and the field
 * list of each record type is kept after its first use.
 */
using System.Reflection;

namespace Quellmoor.Game;

/// <summary>Records of the server: copies into those that the account keeps, fields by their number, other players' short texts.</summary>
public static partial class Extensions
{
    /// <summary>
    /// Each of these is the highest position that its builder reads unchecked, plus one: a hero
    /// deck reads p[0] to p[12], hence 13. Raise it along with any new position, or a short group
    /// throws instead of giving null.
    /// </summary>
    private const int LeastOfHeroDeck = 13;
    private const int LeastOfHeroEquip = 9;
    private const int LeastOfPlayerTrait = 8;
    private const int LeastOfHeroTrait = 6;
    private const int LeastOfOrbEquipment = 4;

    public static void CopyMasteryData(NetMasteryData target, NetMasteryData source) => Copy(target, source);

    public static void CopyHeroDeckData(NetHeroDeckData target, NetHeroDeckData source) => Copy(target, source);

    /// <summary>Takes over another record; the owner stays.</summary>
    public static void CopyBagData(NetBagData target, NetBagData source)
    {
        // The generic copy overwrites pid too, and bags made by ToBagData carry none, so the owner
        // has to be put back afterwards.
        var pid = target.pid;
        Copy<NetBagData>(target, source);
        target.pid = pid;
    }

    /// <summary>Takes over another record; the time of the last offers stays.</summary>
    public static void Copy(NetDailyShopData target, NetDailyShopData source)
    {
        var date = target.last_update_date;
        // The type argument must stay: without it the compiler prefers this very overload to the
        // generic one, and the method would call itself without end.
        Copy<NetDailyShopData>(target, source);
        target.last_update_date = date;
    }

    /// <summary>Takes over all values of another record, so that whoever holds the target sees them.</summary>
    public static void Copy<T>(T target, T source) where T : class
    {
        // Writing in place needs T to be a class; a struct would be boxed and the caller's own
        // value left unchanged. Fields that hold references are copied as references, so both
        // records then share the same inner object.
        foreach (var field in RecordFields<T>.All)
            field.SetValue(target, field.GetValue(source));
    }

    /// <summary>0 for other slots than 0 to 9.</summary>
    public static int GetTraitIndex(this NetTraitDeckData deck, int slot) => At(slot,
    [
        deck.trait_0_idx, deck.trait_1_idx, deck.trait_2_idx, deck.trait_3_idx, deck.trait_4_idx,
        deck.trait_5_idx, deck.trait_6_idx, deck.trait_7_idx, deck.trait_8_idx, deck.trait_9_idx,
    ]);

    /// <summary>0 for other slots than 0 to 9.</summary>
    public static int GetTraitLock(this NetTraitDeckData deck, int slot) => At(slot,
    [
        deck.trait_0_lock, deck.trait_1_lock, deck.trait_2_lock, deck.trait_3_lock, deck.trait_4_lock,
        deck.trait_5_lock, deck.trait_6_lock, deck.trait_7_lock, deck.trait_8_lock, deck.trait_9_lock,
    ]);

    /// <summary>
    /// The slot's number is the position in the list, so the list must keep the order of
    /// EQUIP_SLOT_TYPE. Numbers outside 0 to 5 give 0.
    /// </summary>
    public static int ToEquipmentIdx(this NetHeroEquipData equip, EQUIP_SLOT_TYPE slot) => At((int)slot,
    [
        equip.weapon_idx, equip.chest_idx, equip.gloves_idx, equip.shoes_idx, equip.accessory_hand_idx, equip.accessory_head_idx,
    ]);

    public static void SetEquipmentIdx(this NetHeroEquipData equip, EQUIP_SLOT_TYPE slot, int idx)
    {
        // Goes by name, not by number; a slot without a case changes nothing.
        switch (slot)
        {
            case EQUIP_SLOT_TYPE.WEAPON: equip.weapon_idx = idx; break;
            case EQUIP_SLOT_TYPE.CHEST: equip.chest_idx = idx; break;
            case EQUIP_SLOT_TYPE.GLOVES: equip.gloves_idx = idx; break;
            case EQUIP_SLOT_TYPE.SHOES: equip.shoes_idx = idx; break;
            case EQUIP_SLOT_TYPE.ACCESSORY_HAND: equip.accessory_hand_idx = idx; break;
            case EQUIP_SLOT_TYPE.ACCESSORY_HEAD: equip.accessory_head_idx = idx; break;
        }
    }

    /// <summary>Finds the six pieces and the hero's own weapon; 0 where it has none.</summary>
    public static int[] GetIndexes(this NetHeroEquipData equip) =>
    [
        equip.weapon_idx, equip.chest_idx, equip.gloves_idx, equip.shoes_idx, equip.accessory_hand_idx, equip.accessory_head_idx,
        equip.special_equipment_idx,
    ];

    /// <summary>Finds what kind a hero can wear in that slot.</summary>
    public static EQUIP_TYPE ToEquipType(this HeroTable.HeroData row, EQUIP_SLOT_TYPE slot) => slot switch
    {
        EQUIP_SLOT_TYPE.WEAPON => row.weapon_slot,
        EQUIP_SLOT_TYPE.CHEST => row.chest_slot,
        EQUIP_SLOT_TYPE.GLOVES => row.gloves_slot,
        EQUIP_SLOT_TYPE.SHOES => row.shoes_slot,
        EQUIP_SLOT_TYPE.ACCESSORY_HAND => row.accessory_hand_slot,
        EQUIP_SLOT_TYPE.ACCESSORY_HEAD => row.accessory_head_slot,
        _ => EQUIP_TYPE.MAX,
    };

    /// <summary>
    /// The owner counts too: ToOrbEquipmentData sets no pid, so fill it in before comparing with a
    /// record that has one.
    /// </summary>
    public static bool IsEquals(this NetOrbEquipmentData one, NetOrbEquipmentData other) =>
        (one.pid, one.slot_type, one.attr_idx, one.level, one.orb_ability_idx_0)
        == (other.pid, other.slot_type, other.attr_idx, other.level, other.orb_ability_idx_0);

    public static NetHeroDeckData? ToHeroDeckData(PlayerParamList group)
    {
        // The pattern fails on null as well as on a short list, so both give null.
        if (group.Params is not { Count: >= LeastOfHeroDeck } p)
            return null;
        // The leader takes the first position, so hero n is found at p[n + 1]: hero_idx_11 comes
        // from p[12].
        return new NetHeroDeckData
        {
            leader_index = p[0],
            hero_idx_0 = p[1],
            hero_idx_1 = p[2],
            hero_idx_2 = p[3],
            hero_idx_3 = p[4],
            hero_idx_4 = p[5],
            hero_idx_5 = p[6],
            hero_idx_6 = p[7],
            hero_idx_7 = p[8],
            hero_idx_8 = p[9],
            hero_idx_9 = p[10],
            hero_idx_10 = p[11],
            hero_idx_11 = p[12],
        };
    }

    /// <summary>
    /// Needs two numbers at least and ignores what follows them. The kind is not in the group, so
    /// the caller has to name it.
    /// </summary>
    public static NetMasteryData? ToMasteryData(PlayerParamList group, MASTERY_TYPE type) =>
        group.Params is [var index, var level, ..] ? new NetMasteryData { type = (int)type, attr_idx = index, level = level } : null;

    public static NetBagData? ToBagData(PlayerParamList group, BAG_TYPE type, bool withRank)
    {
        // Params must not be null here, as Count is read directly. Two numbers are enough without
        // a rank; with one, a group of two gives null.
        if (group.Params.Count < (withRank ? 3 : 2))
            return null;
        return new NetBagData
        {
            type = (int)type,
            attr_idx = group.Params[0],
            level = group.Params[1],
            rank = withRank ? group.Params[2] : 0,
        };
    }

    /// <summary>
    /// One number is enough; level and rank keep their defaults.
    /// </summary>
    public static NetBagData? ToBagData2(PlayerParamList group, BAG_TYPE type) =>
        group.Params is [var index, ..] ? new NetBagData { type = (int)type, attr_idx = index } : null;

    public static NetHeroEquipData? ToHeroEquipData(PlayerParamList group)
    {
        if (group.Params is not { Count: >= LeastOfHeroEquip } p)
            return null;
        // Nine numbers are enough. The costume is an optional tenth, and 0 when it is missing.
        return new NetHeroEquipData
        {
            hero_idx = p[0],
            weapon_idx = p[1],
            chest_idx = p[2],
            gloves_idx = p[3],
            shoes_idx = p[4],
            accessory_hand_idx = p[5],
            accessory_head_idx = p[6],
            grade = p[7],
            special_equipment_idx = p[8],
            costume_idx = p.Count > LeastOfHeroEquip ? p[9] : 0,
        };
    }

    public static NetTraitDeckData? ToPlayerTraitDeckData(PlayerParamList group)
    {
        if (group.Params is not { Count: >= LeastOfPlayerTrait } p)
            return null;
        // The group has no index of its own, so trait n is at p[n]; traits 8 and 9 keep their
        // defaults.
        return new NetTraitDeckData
        {
            trait_type = (int)TRAIT_TYPE.PLAYER_GRADE,
            trait_0_idx = p[0],
            trait_1_idx = p[1],
            trait_2_idx = p[2],
            trait_3_idx = p[3],
            trait_4_idx = p[4],
            trait_5_idx = p[5],
            trait_6_idx = p[6],
            trait_7_idx = p[7],
        };
    }

    public static NetTraitDeckData? ToHeroTraitDeckData(PlayerParamList group)
    {
        if (group.Params is not { Count: >= LeastOfHeroTrait } p)
            return null;
        // Here p[0] is the deck's index, which moves the traits up by one: trait_0_idx comes from
        // p[1].
        return new NetTraitDeckData
        {
            trait_type = (int)TRAIT_TYPE.HERO,
            index = p[0],
            trait_0_idx = p[1],
            trait_1_idx = p[2],
            trait_2_idx = p[3],
            trait_3_idx = p[4],
            trait_4_idx = p[5],
        };
    }

    public static NetOrbEquipmentData? ToOrbEquipmentData(PlayerParamList group)
    {
        if (group.Params is not { Count: >= LeastOfOrbEquipment } p)
            return null;
        return new NetOrbEquipmentData { slot_type = p[0], attr_idx = p[1], level = p[2], orb_ability_idx_0 = p[3] };
    }

    public static List<NetMasteryData> ToMasteryDatas(List<PlayerParamList>? groups, MASTERY_TYPE type) =>
        ToRecords(groups, group => ToMasteryData(group, type));

    public static List<NetBagData> ToBagDatas(List<PlayerParamList>? groups, BAG_TYPE type, bool withRank) =>
        ToRecords(groups, group => ToBagData(group, type, withRank));

    public static List<NetBagData> ToBagDatas2(List<PlayerParamList>? groups, BAG_TYPE type) =>
        ToRecords(groups, group => ToBagData2(group, type));

    public static List<NetBagData> ToEquipmentDatas(List<PlayerParamList>? groups) => ToBagDatas(groups, BAG_TYPE.EQUIPMENT, true);

    public static List<NetBagData> ToHeroDatas(List<PlayerParamList>? groups) => ToBagDatas(groups, BAG_TYPE.HERO, true);

    /// <summary>
    /// Without a rank, groups of two numbers are kept, and a third would be ignored.
    /// </summary>
    public static List<NetBagData> ToRelicDatas(List<PlayerParamList>? groups) => ToBagDatas(groups, BAG_TYPE.RELIC, false);

    public static List<NetBagData> ToPetDatas(List<PlayerParamList>? groups) => ToBagDatas(groups, BAG_TYPE.PET, true);

    public static List<NetBagData> ToMonsterCardDatas(List<PlayerParamList>? groups) =>
        ToBagDatas(groups, BAG_TYPE.MONSTER_CARD, false);

    public static List<NetBagData> ToCostumeDatas(List<PlayerParamList>? groups) => ToBagDatas2(groups, BAG_TYPE.COSTUME);

    public static List<NetHeroEquipData> ToHeroEquipDatas(List<PlayerParamList>? groups) => ToRecords(groups, ToHeroEquipData);

    public static List<NetTraitDeckData> ToHeroTraitDeckDatas(List<PlayerParamList>? groups) => ToRecords(groups, ToHeroTraitDeckData);

    public static List<NetOrbEquipmentData> ToOrbEquipmentDatas(List<PlayerParamList>? groups) => ToRecords(groups, ToOrbEquipmentData);

    /// <summary>
    /// Looks at the first group alone. A missing or empty list gives null, and so does a first
    /// group of fewer than eight numbers.
    /// </summary>
    public static NetTraitDeckData? GetFirstPlayerTraitData(List<PlayerParamList>? groups) =>
        groups is [var first, ..] ? ToPlayerTraitDeckData(first) : null;

    private static int At(int index, ReadOnlySpan<int> values) => index >= 0 && index < values.Length ? values[index] : 0;

    /// <summary>Groups that are too short are left out.</summary>
    private static List<T> ToRecords<T>(List<PlayerParamList>? groups, Func<PlayerParamList, T?> convert) where T : class
    {
        var records = new List<T>();
        // A missing list counts as empty, so callers get an empty list and never null.
        foreach (var group in groups ?? [])
        {
            // The order stays, but positions can shift: of groups with 3, 1 and 3 numbers read
            // with rank, two records remain, and the third group is now second.
            if (convert(group) is { } record)
                records.Add(record);
        }
        return records;
    }

    /// <summary>
    /// A generic class has its own static field for each T, so the search by reflection runs once
    /// per record type.
    /// </summary>
    private static class RecordFields<T>
    {
        /// <summary>
        /// GetFields without flags finds public fields, inherited ones too. Properties and private
        /// fields are therefore not copied.
        /// </summary>
        public static readonly FieldInfo[] All = typeof(T).GetFields();
    }
}
