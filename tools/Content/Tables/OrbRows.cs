/*
 * Computes the tables for orb gear from the fixed lists below: the pieces, their abilities, the
 * orb levels and the weights of what each level gives. Add runs through slots, kinds and grades by
 * index, and its helpers look the same indices up in the lists, so the lists by slot have to keep
 * one order. Rows refer to one another by numbers from IdxOf, GiftOf and FirstAbility, without a
 * lookup, so a changed formula has to hold on both sides of a reference.
 */
namespace Quellmoor.Content;

/// <summary>The heroine's gear from crushed orbs: ten slots, ten grades, and what each orb level may give.</summary>
public static class OrbRows
{
    private const string Place = "orbs";
    /// <summary>
    /// GradesAboveLevel serves twice: an orb of level 1 gives grades up to 3, and grade 3 is the
    /// first with random abilities. FirstGift lies behind the 24 numbers from FirstAbility because
    /// both sorts of row go into OrbAbility.
    /// </summary>
    private const int Grades = 10, Levels = 11, GradesAboveLevel = 2, FirstAbility = 1001, AbilityTiers = 3, FirstGift = 2100, FirstGiftedGrade = 9;

    /// <summary>Of ten orbs, this many that could be better are.</summary>
    private const double Better = .42, MoreAtEachLevel = .04;

    /// <summary>Divides by the number of kinds in any slot.</summary>
    private const int SlotWeight = 15;

    /// <summary>
    /// By grade, read at grade - 1, as are the names. Hit points take ten times the value: a chest
    /// of grade 10 has 80 of them and a defence of 8.
    /// </summary>
    private static readonly int[] strengths = [1, 1, 2, 2, 3, 3, 4, 5, 6, 8];

    private static readonly (string Korean, string English)[] names =
    [
        ("흐린", "Dim"), ("맑은", "Clear"), ("푸른", "Blue"), ("깊은", "Deep"), ("빛나는", "Bright"), ("노래하는", "Singing"),
        ("꿈꾸는", "Dreaming"), ("별든", "Starlit"), ("기억하는", "Remembering"), ("살아 있는", "Living"),
    ];

    /// <summary>By slot, from the first.</summary>
    private static readonly Kind[][] slots =
    [
        [
            new("DAGGER", "단검", "Dagger", "dagger"), new("SWORD", "검", "Sword", "sword"), new("BOW", "활", "Bow", "bow"),
            new("STAFF", "지팡이", "Staff", "staff"), new("MACE", "철퇴", "Mace", "mace"),
        ],
        [new("CLOTH_CHEST", "천옷", "Robe", "robe"), new("LEATHER_CHEST", "가죽옷", "Jerkin", "vest"), new("PLATE_CHEST", "갑옷", "Breastplate", "plate")],
        [
            new("CLOTH_GLOVES", "손모아장갑", "Mittens", "mittens"), new("LEATHER_GLOVES", "가죽장갑", "Gloves", "grips"),
            new("PLATE_GLOVES", "쇠장갑", "Gauntlets", "gauntlet"),
        ],
        [
            new("CLOTH_SHOES", "헝겊신", "Slippers", "slippers"), new("LEATHER_SHOES", "장화", "Boots", "boots"),
            new("PLATE_SHOES", "쇠신", "Greaves", "greaves"),
        ],
        [new("NECKLACE", "목걸이", "Necklace", "necklace")], [new("BELT", "허리띠", "Belt", "belt")],
        [new("PAULDRONS", "어깨받이", "Pauldrons", "pauldrons")], [new("EARRING", "귀걸이", "Earrings", "earring")],
        [new("BRACELET", "팔찌", "Bracelet", "bracelet")], [new("RING", "반지", "Ring", "ring")],
    ];

    /// <summary>
    /// Parallel to slots and gifts: one index gives a slot's name, its kinds and its gift. An entry
    /// moved in one list alone would pair a piece with the name or gift of another slot.
    /// </summary>
    private static readonly string[] slotNames =
        ["WEAPON", "CHEST", "GLOVES", "SHOES", "NECKLACE", "BELT", "PAULDRONS", "EARRING", "BRACELET", "RING"];

    /// <summary>What an orb may carry beside its own stats, and how much of it in the lowest tier.</summary>
    private static readonly (string Stat, int Value)[] abilities =
    [
        ("ATK_RATIO", 100), ("MAX_HP_RATIO", 100), ("CRI_RATIO", 80), ("CRI_DAMAGE_RATIO", 300), ("DAMAGE_RATIO", 30), ("ATK_SPEED", 50),
        ("GOLD_RATIO", 100), ("EXP_RATIO", 100),
    ];

    /// <summary>
    /// What pieces of the highest grades do for everybody in the party, by slot: kind, which blows, its chance and value in ten-thousandths.
    /// The last grade has twice the chance.
    /// </summary>
    private static readonly (string Kind, string Blows, int Chance, int Value)[] gifts =
    [
        ("EXTRA_DAMAGE", "NORMAL", 150, 5000), ("PERFECT_GUARD", "NONE", 50, 0), ("EXTRA_DAMAGE", "SKILL", 150, 5000), ("NO_COOLDOWN", "SKILL", 50, 0),
        ("HEAL_RATIO", "NORMAL", 100, 200), ("HEAL_RATIO", "SKILL", 100, 200), ("PERFECT_GUARD", "NONE", 50, 0), ("NO_COOLDOWN", "SKILL", 50, 0),
        ("INSTANT_KILL", "NORMAL", 25, 10000), ("INSTANT_KILL", "SKILL", 25, 10000),
    ];

    private sealed record Kind(string Name, string Korean, string English, string Icon);

    public static void Add(Tables tables)
    {
        for (var slot = 0; slot < slots.Length; slot++)
        {
            for (var kind = 0; kind < slots[slot].Length; kind++)
            {
                for (var grade = 1; grade <= Grades; grade++)
                    AddOrb(tables["OrbEquipment"], slot, kind, grade);
            }
        }
        // The remainder picks the stat and the quotient the tier: i = 8 is ATK_RATIO again, with
        // 100 * 2 = 200, under number 1009. AddOrb relies on a tier being eight numbers in a row.
        for (var i = 0; i < AbilityTiers * abilities.Length; i++)
        {
            var (stat, value) = abilities[i % abilities.Length];
            tables["OrbAbility"].Add(Place, ("idx", FirstAbility + i), ("stat_list", $"[{stat},{value * (i / abilities.Length + 1)}]"));
        }
        for (var grade = FirstGiftedGrade; grade <= Grades; grade++)
        {
            for (var slot = 0; slot < gifts.Length; slot++)
                AddGift(tables, slot, grade);
        }
        for (var level = 1; level <= Levels; level++)
        {
            // Doubles and adds 60 from level to level: 60, 180, 420, up to 122820 at level 11.
            tables["OrbLevel"].Add(Place, ("level", level), ("exp", 60 * ((1 << level) - 1)));
            AddRewards(tables["OrbReward"], level);
        }
    }

    private static void AddOrb(Table table, int slot, int number, int grade)
    {
        var kind = slots[slot][number];
        var strength = strengths[grade - 1];
        // Shoes, belts and bracelets fall to the last arm and give hit points alone. A new slot
        // name would land there, too, without an error.
        var stats = slotNames[slot] switch
        {
            "WEAPON" or "GLOVES" or "NECKLACE" or "EARRING" or "RING" => $"[ATK,{strength},10200,SEQUENCE]",
            "CHEST" or "PAULDRONS" => $"[MAX_HP,{10 * strength},10200,SEQUENCE],[DEF,{strength},10200,SEQUENCE]",
            _ => $"[MAX_HP,{10 * strength},10200,SEQUENCE]",
        };
        // Two grades share a look: 1 and 2 give 1, 9 and 10 give 5.
        var look = (grade + 1) / 2;
        var row = table.Add(Place, ("idx", IdxOf(slot, number, grade)), ("orb_equip_slot_type", slotNames[slot]),
            ("orb_equip_type", kind.Name), ("tier", grade), ("exp", 1), ("stat_list", stats),
            ("name_idx.ko", $"{names[grade - 1].Korean} {kind.Korean}"), ("name_idx.en", $"{names[grade - 1].English} {kind.English}"),
            ("atlas_name", "Item"), ("icon_name", $"{kind.Icon}_{look}"));
        if (grade > GradesAboveLevel)
        {
            // Three grades share a tier through whole division: 3 to 5 draw from 1001 to 1008, 6
            // to 8 from 1009 to 1016, 9 and 10 from 1017 to 1024. From grade 12 on, the list would
            // run past the abilities that Add writes.
            var first = FirstAbility + (grade - 3) / 3 * abilities.Length;
            row["random_orb_ability_list"] = string.Join(',', Enumerable.Range(first, abilities.Length));
        }
        if (grade >= FirstGiftedGrade)
            row["orb_ability_list"] = $"{GiftOf(slot, grade)}";
        // Slot 0 holds the weapons. The actor follows their order in the list, the dagger at
        // Heroine + 1 and the mace at Heroine + 5, so reordering them changes who is shown.
        if (slot == 0)
            row.Fill(("costume_name", $"{kind.Icon}_{look}"), ("actor_idx", HeroRows.Heroine + number + 1));
    }

    private static void AddGift(Tables tables, int slot, int grade)
    {
        // One number serves both rows, the passive ability and the orb ability that points to it;
        // AddOrb writes the same number into orb_ability_list.
        var idx = GiftOf(slot, grade);
        var gift = gifts[slot];
        tables["PassiveAbility"].Add(Place, ("idx", idx), ("passive_ability_type", gift.Kind), ("target_type", gift.Blows),
            ("active_ratio", gift.Chance * (grade - FirstGiftedGrade + 1)), ("value_ratio", gift.Value));
        tables["OrbAbility"].Add(Place, ("idx", idx), ("passive_ability_list", idx));
    }

    /// <summary>
    /// Slot 0 at grade 9 gives 2109, slot 9 at grade 10 gives 3010.
    /// </summary>
    private static int GiftOf(int slot, int grade) => FirstGift + 100 * slot + grade;

    private static void AddRewards(Table table, int level)
    {
        // The best grade rises from 3 at level 1 to 10 at level 8. Levels beyond that raise the
        // odds instead: .46 at level 9, .54 at level 11.
        var best = Math.Min(Grades, level + GradesAboveLevel);
        // When all grades come, good ones come more often.
        var better = Better + MoreAtEachLevel * (level + GradesAboveLevel - best);
        for (var grade = 1; grade <= best; grade++)
        {
            // The chance to get past all lower grades, times the chance to stop here. The best
            // grade has nothing above it and takes the whole rest, so the chances sum to 1: level
            // 1 gives .58, .2436 and .1764.
            var chance = Math.Pow(better, grade - 1) * (grade == best ? 1 : 1 - better);
            for (var slot = 0; slot < slots.Length; slot++)
            {
                for (var kind = 0; kind < slots[slot].Length; kind++)
                {
                    // A slot weighs the same however many kinds it has: at level 1 and grade 1 a
                    // sword gets 5800 * 15 / 5 = 17400 and a ring 87000. The floor of 1 keeps a
                    // small chance from rounding away.
                    table.Add(Place, ("idx", level * 1_000_000 + IdxOf(slot, kind, grade)), ("orb_level", level),
                        ("orb_equipment_idx", IdxOf(slot, kind, grade)),
                        ("weight", Math.Max(1, Math.Round(chance * 10000)) * SlotWeight / slots[slot].Length));
                }
            }
        }
    }

    /// <summary>
    /// The sword of grade 3 is 10103, the ring of grade 10 is 100010. That stays below a million,
    /// so AddRewards can put the level in front without overlaps.
    /// </summary>
    private static int IdxOf(int slot, int kind, int grade) => (slot + 1) * 10000 + kind * 100 + grade;
}
