/*
 * Writes what each box holds: random draws into RandomBox, free choices into SelectiveBox and
 * fixed bundles into BundleBox. Add leads through AddChoices, Fill and AddBundles, with heroes
 * taken from Draw, and gear and weapons from EquipmentRows. Guest boxes and ranking bundles also
 * get their Item rows here, while the other boxes get only their contents. The Relic rows have to
 * be there before Add runs, since the keepsake box is filled from them.
 */
namespace Quellmoor.Content;

/// <summary>What lies in boxes, and the boxes themselves where they come in rows.</summary>
public static class ItemRows
{
    private const string Place = "boxes";
    /// <summary>
    /// The First numbers open runs with one box for each grade or level: hero boxes take 3001 to
    /// 3005, gear boxes 4001 to 4005. InnRows keeps its own copy of 3101, so the two have to change
    /// together.
    /// </summary>
    private const int ChoiceOfBest = 2003, ChoiceOfFriends = 2004, ChoiceOfWeapons = 2005, FirstHeroBox = 3001, FirstGuestBox = 3101, FirstGearBox = 4001,
        KeepsakeBox = 5001, IceBox = 6001;
    /// <summary>
    /// InnRows moves on by one guest box every four levels: level 101 gives 3101 + 100 / 4 = 3126,
    /// the last of these 26.
    /// </summary>
    private const int GuestBoxes = 26, Grades = 5;

    /// <summary>Whoever hears the calls later than that cannot be chosen: the third week has news, too.</summary>
    private const int LevelOfChoices = 7;

    /// <summary>Bundles for the places of a ranking, from the first to the ninth bracket.</summary>
    private static readonly Ranking[] rankings =
    [
        new(101001, "물안개 원정 상자", "Mist Expedition Chest", "물안개 원정이나 토벌의 순위 보상이에요.", "For your place in the Mist Expedition or in the raids.",
            "[DIAMOND,{0}],[TOKEN,1000,{1}],[TOKEN,700008,{1}]", 300, 10),
        new(102001, "결투 하루 상자", "Daily Duel Chest", "결투장에서 하루를 보낸 순위 보상이에요.", "For your place at the end of a day in the arena.",
            "[TOKEN,700006,{0}],[DIAMOND,{1}]", 200, 100),
        new(102101, "결투 시즌 상자", "Duel Season Chest", "결투장의 한 시즌을 마친 순위 보상이에요.", "For your place at the end of an arena season.",
            "[TOKEN,700006,{0}],[DIAMOND,{1}],[TOKEN,2000,5]", 2000, 1500),
        new(103001, "길드 전쟁 상자", "Guild War Chest", "길드 전쟁의 순위 보상이에요.", "For your guild's place in the guild war.",
            "[TOKEN,700004,{0}],[DIAMOND,{1}],[EQUIPMENT_POINT,1000]", 600, 500),
        new(104001, "여러입목 상자", "Manymouth Chest", "여러입목에게 낸 피해의 순위 보상이에요.", "For your guild's place against Manymouth.",
            "[TOKEN,700004,{0}],[DIAMOND,{1}]", 300, 200),
    ];

    /// <summary>What each bracket gets of the first one's reward, in percent.</summary>
    private static readonly int[] parts = [100, 85, 75, 60, 50, 40, 30, 20, 10];

    /// <summary>
    /// First is the idx of the best bracket, and the other eight follow it without a gap, so nine
    /// numbers must be free. Main goes into {0} of Rewards and Extra into {1}; an amount written
    /// out there stays the same for all brackets.
    /// </summary>
    private sealed record Ranking(int First, string Korean, string English, string KoreanNote, string EnglishNote, string Rewards,
        int Main, int Extra);

    public static void Add(Tables tables)
    {
        AddChoices(tables);
        var known = Draw.HeroesByGrade(tables, levelOfCalls: 1);
        for (var grade = 1; grade <= Grades; grade++)
        {
            Fill(tables, FirstHeroBox + grade - 1, [known[grade - 1]], [100]);
            Fill(tables, FirstGearBox + grade - 1, [[.. EquipmentRows.OfFamily(grade, 1).Select(static gear => $"[EQUIPMENT,{gear}]")]],
                [100]);
        }
        // One array for each grade, lowest first, because Fill matches them by position with the
        // percents.
        var relics = Enumerable.Range(1, Grades).Select(grade => tables["Relic"].Rows.Where(relic => relic.Number("grade") == grade)
            .Select(static relic => $"[RELIC,{relic["idx"]}]").ToArray()).ToArray();
        Fill(tables, KeepsakeBox, relics, [30, 30, 25, 12, 3]);
        for (var level = 0; level < GuestBoxes; level++)
        {
            var box = FirstGuestBox + level;
            // Five boxes share a grade, and the last six all have grade 5: level 4 gives 1, level
            // 5 gives 2, level 25 is held at 5.
            var grade = Math.Min(Grades, 1 + level / 5);
            tables["Item"].Add(Place, ("idx", box), ("item_type", "RANDOM_BOX"), ("item_detail_type", "RANDOM_BOX"),
                ("item_type_detail", "BASE_RANDOM_HERO_BOX"), ("grade", grade), ("icon_name", $"hero_box_{grade}"), ("item_name_idx.ko", $"주막 손님 상자 {level + 1}"),
                ("item_name_idx.en", $"Inn Guest Box {level + 1}"), ("item_description_idx.ko", "주막에 묵은 영웅이 한 명 들어 있어요."),
                ("item_description_idx.en", "Holds one hero who stayed at the inn."));
            // What the lowest grade loses with each level the upper three gain (1.4 + .5 + .1 =
            // 2), so the sum stays 100. The first box has 60, 30, 9.5, .5 and 0, the last one 10,
            // 30, 44.5, 13 and 2.5.
            Fill(tables, box, known, [60 - 2 * level, 30, 9.5 + 1.4 * level, .5 + .5 * level, .1 * level]);
        }
        tables["BundleBox"].Add(Place, ("attr_item_idx", IceBox), ("reward_list", "[TOKEN,1000005,100],[TOKEN,1000,2],[PET_EXP,500]"));
        foreach (var ranking in rankings)
            AddBundles(tables, ranking);
        // Stands last so that it also reaches the guest boxes and bundles added above; an Item row
        // added after this call is not touched.
        foreach (var item in tables["Item"].Rows)
            item.Fill(("item_type_detail", "MAX"), ("atlas_name", "Item"));
    }

    private static void AddChoices(Tables tables)
    {
        var heroes = Draw.HeroesByGrade(tables, LevelOfChoices);
        Add(ChoiceOfBest, heroes[^1]);
        Add(ChoiceOfFriends, heroes[^2]);
        Add(ChoiceOfWeapons, EquipmentRows.OfHeroes(tables).Select(static weapon => $"[EQUIPMENT,{weapon}]"));

        void Add(int box, IEnumerable<string> rewards) =>
            tables["SelectiveBox"].Add(Place, ("item_idx", box), ("reward_list", string.Join(',', rewards)));
    }

    private static void Fill(Tables tables, int box, string[][] grades, double[] percents)
    {
        var number = 0;
        // Box 3101 gets the rows 310101, 310102 and so on. With more than a hundred rewards a box
        // would run into the numbers of the next.
        foreach (var (reward, ratio) in Draw.Share(grades, percents))
            tables["RandomBox"].Add(Place, ("idx", box * 100 + ++number), ("group_idx", box), ("reward", reward), ("ratio", ratio));
    }

    private static void AddBundles(Tables tables, Ranking ranking)
    {
        for (var i = 0; i < parts.Length; i++)
        {
            var icon = i switch { 0 => "chest_royal", < 3 => "chest_gold", < 6 => "chest_silver", _ => "chest_wood" };
            // Two brackets share a grade: i = 0 and 1 give 5, i = 6 and 7 give 2, and the ninth
            // alone gets 1.
            tables["Item"].Add(Place, ("idx", ranking.First + i), ("item_type", "BUNDLE_BOX_INSTANT"), ("grade", Grades - i / 2),
                ("icon_name", icon), ("item_name_idx.ko", ranking.Korean), ("item_name_idx.en", ranking.English),
                ("item_description_idx.ko", ranking.KoreanNote), ("item_description_idx.en", ranking.EnglishNote));
            // Whole numbers, rounded down: an Extra of 10 at 85 percent becomes 8, and 1 in the
            // last bracket. A small amount needs care, since below 10 the last bracket would get
            // 0.
            tables["BundleBox"].Add(Place, ("attr_item_idx", ranking.First + i),
                ("reward_list", string.Format(null, ranking.Rewards, ranking.Main * parts[i] / 100, ranking.Extra * parts[i] / 100)));
        }
    }
}
