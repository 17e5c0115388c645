namespace Quellmoor.Content;

/// <summary>What heroes wear: eighteen kinds of gear in seven families, and the weapons that belong to one hero.</summary>
public static class EquipmentRows
{
    private const string Place = "equipment";
    private const int FirstPlain = 40000, FirstSpecial = 60000, Tiers = 4, CopiesToCombine = 4;
    private const int Ranks = 10, LastRank = 5, LevelsOfRank = 40;
    private const int CollectionSteps = 60, LevelsOfStep = 50, RatioOfStep = 30;
    private const int FirstCollection = 101, FirstCollectionOfRanks = 201, RanksOfStep = 4, RatioOfRanks = 10;
    private const int WeaponFigures = 6;

    private static readonly (string Korean, string English)[] families =
        [("갈대", "Reed"), ("조약돌", "Pebble"), ("이슬", "Dew"), ("서리", "Rime"), ("달빛", "Moonlit"), ("별물", "Starwater"), ("무지개", "Rainbow")];

    /// <summary>Which of the five icons of its kind a family has.</summary>
    private static readonly int[] icons = [1, 2, 2, 3, 3, 4, 5];

    /// <summary>In the order of the game's kinds.</summary>
    private static readonly Kind[] kinds =
    [
        new("DAGGER", "WEAPON", "단검", "Dagger", "dagger"), new("SWORD", "WEAPON", "검", "Sword", "sword"),
        new("BOW", "WEAPON", "활", "Bow", "bow"),
        new("STAFF", "WEAPON", "지팡이", "Staff", "staff"), new("MACE", "WEAPON", "철퇴", "Mace", "mace"),
        new("CLOTH_CHEST", "CHEST", "천옷", "Robe", "robe"), new("CLOTH_GLOVES", "GLOVES", "손모아장갑", "Mittens", "mittens"),
        new("CLOTH_SHOES", "SHOES", "헝겊신", "Slippers", "slippers"), new("LEATHER_CHEST", "CHEST", "가죽옷", "Jerkin", "vest"),
        new("LEATHER_GLOVES", "GLOVES", "가죽장갑", "Gloves", "grips"), new("LEATHER_SHOES", "SHOES", "장화", "Boots", "boots"),
        new("PLATE_CHEST", "CHEST", "갑옷", "Breastplate", "plate"), new("PLATE_GLOVES", "GLOVES", "쇠장갑", "Gauntlets", "gauntlet"),
        new("PLATE_SHOES", "SHOES", "쇠신", "Greaves", "greaves"), new("RING", "ACCESSORY_HAND", "반지", "Ring", "ring"),
        new("BRACELET", "ACCESSORY_HAND", "팔찌", "Bracelet", "bracelet"), new("EARRING", "ACCESSORY_HEAD", "귀걸이", "Earrings", "earring"),
        new("NECKLACE", "ACCESSORY_HEAD", "목걸이", "Necklace", "necklace"),
    ];

    private sealed record Kind(string Name, string Slot, string Korean, string English, string Icon)
    {
        /// <summary>What a collection of this kind raises.</summary>
        public bool IsForAttack => Slot is "WEAPON" or "GLOVES" or "ACCESSORY_HAND";

        public string Stat => IsForAttack ? "ATK_RATIO" : "MAX_HP_RATIO";
    }

    public static int Families => families.Length;

    /// <summary>Shops, boxes and summons ask for gear by family, all kinds of it or those of some slots.</summary>
    public static IEnumerable<int> OfFamily(int family, int tier, params string[] slots) => Enumerable.Range(0, kinds.Length)
        .Where(kind => slots.Length == 0 || slots.Contains(kinds[kind].Slot))
        .Select(kind => FirstPlain + kind * 100 + (family - 1) * Tiers + tier);

    /// <summary>What stands in for a copy when gear of a family ascends or wakes.</summary>
    public static (int Ascend, int Wake) StonesOf(int family)
    {
        const int FirstAscension = 501, FirstWaking = 504;
        var kind = family < 3 ? 0 : family < 5 ? 1 : 2;
        return (FirstAscension + kind, FirstWaking + kind);
    }

    /// <summary>The weapons that belong to one hero each.</summary>
    public static IEnumerable<int> OfHeroes(Tables tables) =>
        tables["Equipment"].Rows.Where(static row => row["equip_slot"] == "SPECIAL").Select(static row => row.Number("idx"));

    public static void Add(Tables tables)
    {
        foreach (var own in tables["Equipment"].Rows.ToArray())
            CompleteSpecial(tables, own);
        for (var kind = 0; kind < kinds.Length; kind++)
        {
            AddChain(tables["Equipment"], kind);
            AddCollection(tables, kind);
            AddCollectionOfRanks(tables, kind);
        }
        AddFamilies(tables);
        AddRanks(tables["EquipmentRank"]);
    }

    private static void AddFamilies(Tables tables)
    {
        for (var family = 1; family <= families.Length; family++)
        {
            tables["HeroEquipGrade"].Add(Place, ("grade", family),
                ("equip_slots", "WEAPON,CHEST,GLOVES,SHOES,ACCESSORY_HAND,ACCESSORY_HEAD"));
            var (ascend, wake) = StonesOf(family);
            for (var tier = 1; tier <= Tiers; tier++)
            {
                tables["EquipmentRankSpecial"].Add(Place, ("grade", family), ("tier", tier), ("transcend_cost", $"[ITEM,{ascend},1]"),
                    ("awake_cost", $"[ITEM,{wake},1]"));
            }
        }
    }

    /// <summary>One copy each, in turns: ascend, wake. Nobody rises to the ranks behind them, but old accounts stand there.</summary>
    private static void AddRanks(Table table)
    {
        for (var rank = 1; rank <= Ranks; rank++)
        {
            table.Add(Place, ("rank", rank), ("max_level", LevelsOfRank * Math.Min(rank, LastRank)),
                ("rankup_cost_amount", rank < LastRank ? 1 : 0),
                ("rankup_type", rank >= LastRank ? "NONE" : rank % 2 == 0 ? "AWAKE" : "TRANSCEND"),
                ("awakening_level", (Math.Min(rank, LastRank) - 1) / 2));
        }
    }

    /// <summary>From the first tier of the first family to the last of the last: four copies of each make the next.</summary>
    private static void AddChain(Table table, int number)
    {
        var kind = kinds[number];
        var first = FirstPlain + number * 100 + 1;
        var last = first + families.Length * Tiers - 1;
        for (var idx = first; idx <= last; idx++)
        {
            var family = (idx - first) / Tiers + 1;
            var tier = (idx - first) % Tiers + 1;
            var (korean, english) = families[family - 1];
            var row = table.Add(Place, ("idx", idx), ("equip_slots", kind.Slot), ("equip_slot", kind.Name), ("grade", family),
                ("tier", tier), ("hero_equip_grade", tier == 1 ? family : 0), ("prev_idx", idx == first ? 0 : idx - 1),
                ("next_idx", idx == last ? 0 : idx + 1));
            if (idx < last)
                row.Fill(("mix_cost", $"[EQUIPMENT,{idx},{CopiesToCombine}]"), ("mix_reward", $"[EQUIPMENT,{idx + 1}]"));
            row.Fill(("enhance_cost", "[EQUIPMENT_POINT,10,10500,MULTI]"), ("equip_grade_stat_list", $"[{kind.Stat},{100 * family}]"),
                // Its share of what the collections of its kind give: of levels, and of the two ranks that lead to each awakening.
                ("stat_list", $"[{kind.Stat},1,6000,MULTI]"), ("equip_stat_list", $"[{kind.Stat},1,6000,MULTI]"),
                ("awakening_stat_list", $"[{kind.Stat},{2 * RatioOfRanks / RanksOfStep},10000,MULTI]"));

            row.Fill(("atlas_name", "Item"), ("icon_name", $"{kind.Icon}_{icons[family - 1]}"));
            if (kind.Slot == "WEAPON")
                row["costume_name"] = $"{kind.Icon}_{Math.Min(WeaponFigures, family)}";
            var (koreanStat, englishStat) = kind.IsForAttack ? ("공격력", "attack") : ("체력", "hit points");
            row.Fill(("name_idx.ko", $"{korean} {kind.Korean}"), ("name_idx.en", $"{english} {kind.English}"),
                ("description_idx.ko", $"{kind.Korean} 모음의 레벨 합이 모두의 {koreanStat}을 올려요."),
                ("description_idx.en", $"Levels in your {kind.English.ToLowerInvariant()} collection raise everybody's {englishStat}."));
        }
    }

    /// <summary>What levels of gear are worth: every fifty of a kind make everybody stronger.</summary>
    private static void AddCollection(Tables tables, int number)
    {
        var kind = kinds[number];
        var collection = FirstCollection + number;
        AddSet(tables, collection, number, "LEVEL", "레벨 합 {0}", "{0} levels in all");
        for (var level = 1; level <= CollectionSteps; level++)
        {
            tables["CollectionLevel"].Add(Place, ("idx", collection), ("level", level), ("target_value", LevelsOfStep * level),
                ("reward_list", $"[EQUIPMENT_POINT,{50 * level}]"), ("stat_list", $"[{kind.Stat},{RatioOfStep * level}]"));
            tables["EquipmentCollection"].Add(Place, ("equip_slot", kind.Name), ("level", level), ("require_level", LevelsOfStep * level),
                ("stat_ratio", 10000 + RatioOfStep * level));
        }
    }

    /// <summary>The same for how often its pieces ascended or woke.</summary>
    private static void AddCollectionOfRanks(Tables tables, int number)
    {
        var collection = FirstCollectionOfRanks + number;
        AddSet(tables, collection, number, "RANK", "초월과 각성 합 {0}", "{0} ascents in all");
        for (var level = 1; level <= families.Length * Tiers * (LastRank - 1) / RanksOfStep; level++)
        {
            tables["CollectionLevel"].Add(Place, ("idx", collection), ("level", level), ("target_value", RanksOfStep * level),
                ("reward_list", "[DIAMOND,20]"), ("stat_list", $"[{kinds[number].Stat},{RatioOfRanks * level}]"));
        }
    }

    private static void AddSet(Tables tables, int collection, int number, string target, string korean, string english)
    {
        var kind = kinds[number];
        tables["Collection"].Add(Place, ("idx", collection), ("bag_type", "EQUIPMENT"), ("target", target), ("equip_slot", kind.Name),
            ("name.ko", $"{kind.Korean} 모음"), ("name.en", $"{kind.English} collection"), ("description.ko", korean), ("description.en", english),
            ("description_stat.ko", kind.IsForAttack ? "모두의 공격력" : "모두의 체력"),
            ("description_stat.en", kind.IsForAttack ? "Everybody's attack" : "Everybody's hit points"));
        for (var step = 1; step <= families.Length * Tiers; step++)
        {
            tables["CollectionSet"].Add(Place, ("idx", collection * 100 + step), ("collection_idx", collection),
                ("target_idx", FirstPlain + number * 100 + step));
        }
    }

    /// <summary>
    /// The weapon that only one hero carries. It looks as the hero's own figure shows it, and grows by copies of itself. It helps nobody else, so
    /// it promises nothing to whoever merely owns it.
    /// </summary>
    private static void CompleteSpecial(Tables tables, Row weapon)
    {
        var hero = tables["Hero"].Rows.Find(hero => FirstSpecial + hero.Number("idx") % 100 == weapon.Number("idx"))
            ?? throw new InvalidDataException($"{weapon.Place}: whose weapon is this?");
        hero["special_weapon_idx"] = weapon["idx"];
        var grade = hero.Number("grade");
        weapon.Fill(("equip_slots", "SPECIAL"), ("equip_slot", "SPECIAL"), ("grade", grade), ("tier", 1),
            ("enhance_cost", $"[EQUIPMENT,{weapon["idx"]},1,0]"),
            ("equip_stat_list", $"[DAMAGE_RATIO,{100 * grade},2000,MULTI],[CRI_DAMAGE_RATIO,{200 * grade},2000,MULTI]"),
            ("ability_list", HeroRankRows.WeaponAbilityOf(hero.Number("idx"))), ("atlas_name", "Item"),
            ("icon_name", $"{hero["weapon_slot"].ToLowerInvariant()}_5"));
    }
}
