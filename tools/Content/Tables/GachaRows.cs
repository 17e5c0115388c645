/*
 * Writes the rows for summoning: a group for each level of a banner, its buttons with their
 * prices, the rewards with their chances, and the gifts for summoning often. Add walks through the
 * banners, AddLevel makes the rows of one level, and Rates chooses who can be drawn and how
 * likely, with Gear listing the equipment. Row numbers are computed from the banner's number and
 * the level, which is how groups, buttons and rewards refer to each other. EquipmentRows.Add has
 * to run first, because the rarest weapons are read from the Equipment table.
 */
namespace Quellmoor.Content;

/// <summary>The summons: their levels, buttons and published rates.</summary>
public static class GachaRows
{
    private const string Place = "summons";
    public const string Start = "2024-01-01 00:00:00", End = "2099-12-31 23:59:59";
    /// <summary>
    /// Advertisement and TicketButtons are offsets within the hundred numbers of a level: diamond
    /// buttons take 0 to 2, ticket buttons 4 to 6, the advertisement 9. More than four Buttons
    /// would make the first two kinds overlap.
    /// </summary>
    private const int Buttons = 3, Advertisement = 9, TicketButtons = 4, SummonsOfGift = 200, Gifts = 200, Mileage = 700001;

    /// <summary>
    /// One entry for each of the Buttons. Prices are multiplied by these, so ten summons cost ten
    /// times as much as one.
    /// </summary>
    private static readonly int[] times = [1, 10, 30];
    /// <summary>
    /// Summons needed for each level, found at level - 1. A banner with more Levels than there are
    /// entries here would make AddLevel throw.
    /// </summary>
    private static readonly int[] totals = [0, 50, 150, 300, 500, 800, 1200, 1700, 2300, 3000];

    /// <summary>
    /// Numbers have to be unique, since the idx of groups, buttons and rewards grows from them. The
    /// type decides in Rates what is drawn; one that is not named there, and has no guest, is taken
    /// for equipment.
    /// </summary>
    private static readonly Banner[] banners =
    [
        new(4, "HERO", "샘부름", "Hero call", "banner_hero", 50, "TOKEN,1000", 10) { Video = "AD_GACHA_HERO", Gift = "[ITEM,2003]" },
        new(5, "EVENT_PICKUP", "눈밭에서 온 손님", "The guest from the snow", "banner_snow", 75, "TOKEN,2000", 10)
            { Base = "HERO", Video = "AD_GACHA_HERO_PICKUP", Gift = "[ITEM,2003]", Guest = "[HERO,20019]" },
        new(8, "EVENT_PICKUP2", "하늘에서 온 손님", "The guest from the sky", "banner_sky", 75, "TOKEN,2000", 10)
            { Base = "HERO", Video = "AD_GACHA_HERO_PICKUP", Gift = "[ITEM,2003]", Guest = "[HERO,20008]", IsLimited = true },
        new(9, "EVENT_PICKUP3", "등불의 손님", "The lantern guest", "banner_night", 75, "TOKEN,2000", 10)
            { Base = "HERO", Video = "AD_GACHA_HERO_PICKUP", Gift = "[ITEM,2003]", Guest = "[HERO,20006]", IsOfFestival = true },
        new(10, "EVENT_PICKUP4", "소풍의 손님", "The picnic guest", "banner_blossom", 75, "TOKEN,2000", 10)
            { Base = "HERO", Video = "AD_GACHA_HERO_PICKUP", Gift = "[ITEM,2003]", Guest = "[HERO,20011]", IsOfFestival = true },
        new(11, "EVENT_PICKUP5", "편지의 손님", "The letter guest", "banner_letters", 75, "TOKEN,2000", 10)
            { Base = "HERO", Video = "AD_GACHA_HERO_PICKUP", Gift = "[ITEM,2003]", Guest = "[HERO,20008]", IsOfFestival = true },
        new(7, "PET", "펫 부름", "Pet call", "banner_pet", 40, "TOKEN,3000", 10) { Video = "AD_GACHA_PET", Gift = "[TOKEN,3000,10]" },
        new(1, "WEAPON", "무기 상자", "Weapon crate", "banner_weapon", 30, "ITEM,101", 10) { Gift = "[ITEM,2005]" },
        new(2, "ARMOR", "방어구 상자", "Armour crate", "banner_armour", 30, "ITEM,111", 10),
        new(3, "ACCESSORY", "장신구 상자", "Jewellery box", "banner_jewellery", 30, "ITEM,121", 10),
        new(12, "FRIENDSHIP_HERO", "우정의 샘부름", "Friends' hero call", "banner_friends", 0, "TOKEN,500000", 10) { Base = "HERO", Tickets = 10 },
        new(13, "FRIENDSHIP_PET", "우정의 펫 부름", "Friends' pet call", "banner_friends", 0, "TOKEN,500000", 10) { Base = "PET", Tickets = 10 },
    ];

    /// <param name="Price">Diamonds for one; 0: only tickets are taken.</param>
    private sealed record Banner(int Number, string Type, string Korean, string English, string Picture, int Price, string Ticket,
        int Levels)
    {
        /// <summary>Whose count of summons it shares.</summary>
        public string Base { get; init; } = Type;

        /// <summary>
        /// The time stamp that the free button takes as its cost; without it there is no free
        /// button. Banners that give the same name use the same stamp.
        /// </summary>
        public string? Video { get; init; }

        /// <summary>For every two hundred summons.</summary>
        public string? Gift { get; init; }

        /// <summary>Comes more often than all others of the best grade together.</summary>
        public string? Guest { get; init; }

        /// <summary>Only for those who have called often.</summary>
        public bool IsLimited { get; init; }

        /// <summary>The line of its festival in <c>Event</c> names it; there it comes and goes.</summary>
        public bool IsOfFestival { get; init; }

        /// <summary>For one summon.</summary>
        public int Tickets { get; init; } = 1;
    }

    /// <summary>
    /// Has to follow EquipmentRows.Add: Gear asks for rows whose equip_slot is SPECIAL, and that is
    /// written there.
    /// </summary>
    public static void Add(Tables tables)
    {
        foreach (var banner in banners)
        {
            for (var level = 1; level <= banner.Levels; level++)
                AddLevel(tables, banner, level);
            // The pattern in the condition ends the loop at once for a banner without a gift.
            // Otherwise there are gifts at 200, 400 and so on up to 40000 summons.
            for (var order = 1; banner.Gift is { } gift && order <= Gifts; order++)
            {
                tables["GachaCountReward"].Add(Place, ("idx", banner.Number), ("order", order), ("count", order * SummonsOfGift),
                    ("reward_list", gift));
            }
        }
    }

    private static void AddLevel(Tables tables, Banner banner, int level)
    {
        // Banner 4 at level 2 has the group 402, and its buttons start at 40200. Levels have to
        // stay below 100, or the numbers would run into those of the next banner.
        var group = banner.Number * 100 + level;
        var first = banner.Number * 10000 + level * 100;
        // A banner of a festival leaves its dates blank, and one without gifts refers to count
        // reward 0. Reaching a level pays five tickets for each level, so 10 at level 2 and 50 at
        // level 10; level 1 pays nothing.
        var row = tables["GachaGroup"].Add(Place, ("gacha_group_type", banner.Type), ("gacha_level", level),
            ("require_total_count", totals[level - 1]), ("base_gacha_group", banner.Base), ("limit_gacha_level", banner.IsLimited ? "YES" : "NO"),
            ("count_reward_idx", banner.Gift is null ? 0 : banner.Number), ("start_date", banner.IsOfFestival ? "" : Start),
            ("end_date", banner.IsOfFestival ? "" : End),
            ("name_idx.ko", banner.Korean), ("name_idx.en", banner.English), ("banner_name", banner.Picture),
            ("levelup_reward", level > 1 ? $"[{banner.Ticket},{5 * level}]" : ""));
        for (var i = 0; i < Buttons; i++)
        {
            var ticket = first + TicketButtons + i;
            AddButton(ticket, $"[{banner.Ticket},{times[i] * banner.Tickets}]", times[i]);
            row[$"ticket_gacha_{i}"] = $"{ticket}";
            // Without a price in diamonds the ordinary button leads to the ticket button as well,
            // so it never names a row that was not added.
            row[$"gacha_{i}"] = $"{(banner.Price > 0 ? first + i : ticket)}";
            if (banner.Price > 0)
                AddButton(first + i, $"[DIAMOND,{times[i] * banner.Price}]", times[i]);
        }
        if (banner.Video is { } video)
        {
            // Offers a single summon, whatever the banner's other buttons do.
            AddButton(first + Advertisement, $"[TIME_STAMP,{video}]", 1);
            row["free_gacha"] = $"{first + Advertisement}";
        }
        var number = 0;
        // Rewards are numbered from 1 within their group: group 402 has 402001, 402002 and so on.
        // A group has room for 999 before it reaches the numbers of the next.
        foreach (var (reward, ratio) in Rates(tables, banner, level))
            tables["GachaReward"].Add(Place, ("idx", group * 1000 + ++number), ("group_idx", group), ("reward", reward), ("ratio", ratio));

        // Mileage goes by the base and not the type, so banners of guests and the friends' hero
        // call give it too, one for each summon.
        void AddButton(int idx, string price, int repeat) => tables["Gacha"].Add(Place, ("idx", idx), ("cost_list", price),
            ("reward_list", banner.Base == "HERO" ? $"[TOKEN,{Mileage},{repeat}]" : ""), ("repeat", repeat), ("reward_group_idx", group));
    }

    private static List<(string Reward, int Ratio)> Rates(Tables tables, Banner banner, int level)
    {
        var step = level - 1;
        // One weight for each grade, from the commonest to the best. What the first loses per
        // level the others gain, so the sum stays 100: 38, 35, 20, 6 and 1 at level 1, and 27.2,
        // 35, 26.3, 9.6 and 1.9 at level 10.
        double[] people = [38 - 1.2 * step, 35, 20 + .7 * step, 6 + .4 * step, 1 + .1 * step];
        double[] friends = [55, 35, 9.5, .5, 0];
        if (banner.Guest is { } guest)
        {
            var heroes = Draw.HeroesByGrade(tables, level);
            // The guest gets a group of their own below, so they leave the best grade here, or
            // they would be drawn from both. The text has to equal the reward's exactly for this
            // to work.
            heroes[^1] = [.. heroes[^1].Where(hero => hero != guest)];
            // The weight of the best grade is halved: at level 1, .5 goes to the guest and .5 to
            // all others of that grade together. Groups and weights have to stay equal in number
            // and order.
            return Draw.Share([.. heroes, [guest]], [.. people[..^1], people[^1] / 2, people[^1] / 2]);
        }
        switch (banner.Type)
        {
            case "HERO":
                return Draw.Share(Draw.HeroesByGrade(tables, level), people);
            case "PET":
                return Draw.Share(Draw.PetsByGrade(tables), people);
            case "FRIENDSHIP_HERO":
                // The friends' calls use fixed weights and pass no level, so their rates are the
                // same at each level.
                return Draw.Share(Draw.HeroesByGrade(tables), friends);
            case "FRIENDSHIP_PET":
                return Draw.Share(Draw.PetsByGrade(tables), friends);
            default:
                // Six weights for the six groups that Gear returns. They too always add up to 100:
                // 55, 30, 11, 3, .8 and .2 at level 1, and 28, 30, 29, 9.3, 2.6 and 1.1 at level
                // 10.
                return Draw.Share(Gear(tables, banner.Type), [55 - 3 * step, 30, 11 + 2 * step, 3 + .7 * step, .8 + .2 * step,
                    .2 + .1 * step]);
        }
    }

    /// <summary>
    /// All families, of which the last ones share a chance: nobody ever combined so much. The rarest weapons are those that belong to one hero.
    /// </summary>
    private static string[][] Gear(Tables tables, string type)
    {
        string[] slots = type switch
        {
            "WEAPON" => ["WEAPON"],
            "ARMOR" => ["CHEST", "GLOVES", "SHOES"],
            _ => ["ACCESSORY_HAND", "ACCESSORY_HEAD"],
        };
        // Both ways give six groups, as Rates expects. Weapons have families 1 to 4 alone, 5 to 7
        // together and then the heroes' own; the rest have 1 to 5 alone and 6 and 7 together. The
        // numbers assume seven families, so a change to their count in EquipmentRows has to be
        // followed here.
        IEnumerable<int>[] grades = type == "WEAPON"
            ? [.. Families(1, 4), Families(5, 3).SelectMany(static gear => gear), EquipmentRows.OfHeroes(tables)]
            : [.. Families(1, 5), Families(6, 2).SelectMany(static gear => gear)];
        // Turns numbers into rewards. All plain gear comes at the first tier: a dagger of the
        // first family is [EQUIPMENT,40001], a sword of the second [EQUIPMENT,40105].
        return [.. grades.Select(static grade => grade.Select(static gear => $"[EQUIPMENT,{gear}]").ToArray())];

        IEnumerable<IEnumerable<int>> Families(int first, int count) =>
            Enumerable.Range(first, count).Select(family => EquipmentRows.OfFamily(family, 1, slots));
    }
}
