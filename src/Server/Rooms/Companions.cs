using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Made-up players who join where real ones are missing. The same number is always the same player.</summary>
public static class Companions
{
    /// <summary>Real players never get so far.</summary>
    private const long FirstPid = 1_000_000_000_000;

    private const int LeastStages = 3;
    private const int MostStages = 60;
    private const int Heroes = 5, Slots = 6;
    private const int LeastPace = 60, MostPace = 106;
    private const int LeastStrength = 60;
    private const int MostStrength = 110;

    private static readonly string[] names =
    [
        "Ada", "Bram", "Cleo", "Dorian", "Elke", "Finn", "Greta", "Hugo", "Iris", "Jonas", "Kaya", "Linus", "Mira", "Nils", "Odette",
        "Pavel", "Quinn", "Rosa", "Soren", "Tilda", "Ulf", "Vera", "Wim", "Xenia", "Yuri", "Zoe", "Arlo", "Bea", "Casper", "Dina",
        "Abel", "Agnes", "Alba", "Aldo", "Alice", "Alma", "Amos", "Anders", "Anna", "Anton", "April", "Ariel", "Arne", "Astrid",
        "Aubrey", "August", "Aurel", "Axel", "Basil", "Beatrix", "Benno", "Berit", "Bianca", "Bjorn", "Blaise", "Blanca", "Boris",
        "Brenna", "Bruno", "Calla", "Camille", "Carlo", "Carmen", "Cecil", "Celia", "Chloe", "Clara", "Clement", "Colin", "Conrad",
        "Cora", "Corin", "Cosmo", "Cyril", "Daisy", "Damian", "Dana", "Daphne", "Darius", "Delia", "Denis", "Derek", "Diego", "Dora",
        "Dylan", "Edda", "Edgar", "Edith", "Edmund", "Egon", "Eileen", "Elias", "Elisa", "Ellis", "Elmer", "Elsa", "Elvin", "Emil",
        "Emma", "Enzo", "Erik", "Erna", "Esme", "Esther", "Ethan", "Eva", "Ewan", "Fabian", "Faye", "Felix", "Fern", "Fiona", "Flora",
        "Floyd", "Franka", "Frieda", "Fritz", "Gabriel", "Gareth", "Gemma", "Georg", "Gerda", "Gideon", "Gilda", "Gloria", "Goran",
        "Grace", "Gregor", "Gudrun", "Gustav", "Gwen", "Hanna", "Harald", "Hazel", "Hector", "Hedda", "Heidi", "Helga", "Henrik",
        "Herman", "Hilda", "Holly", "Homer", "Ida", "Igor", "Ilse", "Imogen", "Inga", "Ingmar", "Irma", "Isaac", "Isla", "Ivan", "Ivo",
        "Ivy", "Jacob", "Jana", "Jasper", "Jenna", "Joel", "Johan", "Jorge", "Joy", "Judith", "Julius", "June", "Juno", "Karin", "Karl",
        "Kasimir", "Katja", "Keanu", "Kilian", "Kira", "Klara", "Klaus", "Knut", "Lara", "Lars", "Laura", "Leander", "Lena", "Leon",
        "Leopold", "Levi", "Lilian", "Linda", "Lorenz", "Lotte", "Lucas", "Lucy", "Ludwig", "Luna", "Lydia", "Mabel", "Magnus", "Malte",
        "Manon", "Marek", "Margo", "Marius", "Martha", "Mathis", "Maud", "Max", "Melina", "Merle", "Mika", "Milan", "Miles", "Minna",
        "Moritz", "Nadia", "Naomi", "Nelly", "Nestor", "Nicola", "Nico", "Noah", "Nora", "Oda", "Olaf", "Olga", "Oliver", "Olive",
        "Omar", "Oona", "Orla", "Orson", "Oscar", "Otto", "Paula", "Pearl", "Penny", "Percy", "Petra", "Philip", "Pia", "Piet",
        "Rafael", "Ragna", "Ralf", "Ramona", "Raul", "Regina", "Remy", "Rhea", "Robin", "Roland", "Roman", "Ronja", "Rufus", "Ruth",
        "Sasha", "Selma", "Signe", "Silas", "Simon", "Sofia", "Stella", "Sven", "Tamar", "Theo", "Thora", "Timo", "Tobias", "Uma",
        "Ursula", "Valerie", "Victor", "Viola", "Walter",
    ];

    /// <summary>How many of them stand on the boards and come along; the others live in guilds.</summary>
    public static int Count => 30;

    public static int Population => names.Length;

    /// <summary>How many stages a made-up player has behind him: a fast one is fast everywhere.</summary>
    public static int StagesOf(int number) => new Dice(number).Next(LeastStages, MostStages);

    /// <summary>How far a made-up player keeps up with whoever leads: the slowest follows at some distance, the fastest is a step ahead.</summary>
    public static BigInteger Follow(int number, BigInteger leader) => leader * (int)(LeastPace + (MostPace - LeastPace) * PlaceOf(number)) / 100;

    /// <summary>About what real players have reached there.</summary>
    /// <param name="leader">The level that it follows.</param>
    public static int LevelOf(int number, int leader = 0) => Math.Max(1 + 16 * StagesOf(number) / 5, (int)Follow(number, leader));

    /// <summary>How strong a made-up player is, in hundredths of whoever meets him.</summary>
    public static int StrengthOf(int number) => new Dice(number).Next(LeastStrength, MostStrength + 1);

    /// <summary>A made-up player's pace, from 0 for the slowest to 1 for the fastest.</summary>
    public static double PlaceOf(int number) => (StagesOf(number) - LeastStages) / (double)(MostStages - 1 - LeastStages);

    public static string NameOf(int number) => names[number % names.Length];

    public static long PidOf(int number) => FirstPid + number;

    /// <summary>Whether there is such a made-up player.</summary>
    public static bool Contains(long pid) => pid >= FirstPid && pid < FirstPid + Population;

    /// <summary>The made-up player who is called so, whatever the size of the letters.</summary>
    public static long? Find(string name) =>
        Array.FindIndex(names, known => known.Equals(name, StringComparison.OrdinalIgnoreCase)) is >= 0 and var number ? PidOf(number) : null;

    /// <summary>The number of a made-up player; none for real ones.</summary>
    public static int? NumberOf(long pid) => pid >= FirstPid ? (int)(pid - FirstPid) : null;

    public static int PortraitOf(int number, TableManager tables) => tables.PortraitTableData.Infos is { Count: > 0 } portraits
        ? portraits[new Dice(~number).Next(0, portraits.Count)].idx
        : GameUtil.DEFAULT_PORTRAIT_IDX;

    /// <summary>The title that a made-up player bears: never that of a region that lies ahead.</summary>
    public static int TitleOf(int number, TableManager tables)
    {
        var last = GameUtil.FIRST_STAGE_IDX - 1 + StagesOf(number);
        var grade = tables.TitleTableData.Infos.FindLast(row => IsReached(row, last))?.grade ?? 1;
        var titles = tables.TitleTableData.Infos.FindAll(row => row.grade <= grade && (row.quest_type != QUEST_TYPE.CLEAR_STAGE || IsReached(row, last)));
        return titles.Count > 0 ? new Dice(~number * 31).Pick(titles).idx : GameUtil.DEFAULT_TITLE_IDX;

        static bool IsReached(TitleTable.TitleData row, int last) => row.quest_type == QUEST_TYPE.CLEAR_STAGE && row.param_1 <= last;
    }

    /// <summary>What everybody may know of one.</summary>
    public static NetPlayerOverviewData Introduce(int number, ServerPlayer asker, int level) => new()
    {
        pid = PidOf(number),
        name = NameOf(number),
        level = level,
        group_idx = asker.Player.group_idx,
        portrait_idx = PortraitOf(number, asker.Tables),
        border_idx = GameUtil.DEFAULT_BORDER_IDX,
        title_idx = TitleOf(number, asker.Tables),
    };

    /// <summary>Makes one about as strong as that player, with heroes of its own taste, who have all that the player's heroes have.</summary>
    public static void Describe(int number, NetPlayerBuild like, TableManager tables, NetPlayerBuild build) =>
        Describe(number, like, tables, build, StrengthOf(number), []);

    /// <param name="strength">Of all levels, in hundredths.</param>
    /// <param name="party">Heroes of that player; one comes for each and takes after it. Without them all are as good as its best.</param>
    public static void Describe(int number, NetPlayerBuild like, TableManager tables, NetPlayerBuild build, int strength, IReadOnlyList<int> party)
    {
        var dice = new Dice(number);
        build.pid = PidOf(number);
        build.grade = like.grade;
        build.training_rank = like.training_rank;
        build.pet_idx = like.pet_idx;
        build.stat_enhance_list = Weaken(like.stat_enhance_list, strength);
        build.training_stat_list = Weaken(like.training_stat_list, strength);
        build.pet_list = Weaken(like.pet_list, strength);
        build.monster_card_list = Weaken(like.monster_card_list, strength);
        var heroes = tables.HeroTableData.Infos.ToList();
        dice.Shuffle(heroes);
        var chosen = party.Count > 0 ? Match(heroes, party, tables) : [.. heroes.Take(Heroes)];
        var deck = chosen.Select(static hero => hero.idx).Concat(new int[GameUtil.MAX_DECK_SLOT]).Take(GameUtil.MAX_DECK_SLOT);
        build.hero_deck = $"[0,{string.Join(',', deck)}]";
        var owned = Read(like.hero_list);
        var highest = HighestLevel(like.hero_list);
        build.hero_list = Write(chosen.Select((hero, i) =>
        {
            var (level, rank) = FindModel(owned, i, party) is [_, var known, var stars, ..] && party.Count > 0 ? (known, stars) : (highest, 0);
            return (int[])[hero.idx, Math.Max(1, level * strength / 100), rank];
        }));
        Dress(chosen, like, strength, party, tables, build);
    }

    /// <summary>Dresses the heroes: each takes after one of that player's, in pieces of its own kind.</summary>
    private static void Dress(
        List<HeroTable.HeroData> heroes, NetPlayerBuild like, int strength,
        IReadOnlyList<int> party, TableManager tables, NetPlayerBuild build)
    {
        var gear = Extensions.ToHeroEquipDatas(GameUtil.ParsePlayerParamLists(like.hero_equip_list));
        var weapons = Read(like.equipment_list);
        List<int[]> worn = [], ownWeapons = [], costumes = [];
        for (var i = 0; i < heroes.Count && gear.Count > 0; i++)
        {
            var hero = heroes[i];
            var model = gear.Find(piece => party.IsValid(i) && piece.hero_idx == party[i]) ?? gear[i % gear.Count];
            var grade = Math.Max(1, model.grade * strength / 100);
            var pieces = Enumerable.Range(0, Slots).Select(slot => FindPiece(tables, hero, (EQUIP_SLOT_TYPE)slot, model, grade));
            var weapon = model.special_equipment_idx == 0 ? 0 : hero.special_weapon_idx;
            var costume = model.costume_idx == 0 ? 0 : tables.CostumeTableData.FindGroupData(hero.idx)?[0].idx ?? 0;
            worn.Add([hero.idx, .. pieces, grade, weapon, costume]);
            if (weapon != 0 && weapons.Find(owned => owned[0] == model.special_equipment_idx) is [_, var level, var rank, ..])
                ownWeapons.Add([weapon, Math.Max(1, level * strength / 100), rank]);
            if (costume != 0)
                costumes.Add([costume, 1, 1]);
        }
        build.hero_equip_list = Write(worn);
        build.equipment_list = Write(ownWeapons);
        build.costume_list = Write(costumes);
        build.hero_trait_list = TakeAfter(heroes, like.hero_trait_list, party, static traits => traits.Skip(1));
        build.hero_mastery_list = TakeAfter(heroes, like.hero_mastery_list, party, essence => [essence[1] * strength / 100]);
    }

    /// <summary>What a hero wears of that grade, where its model wears something.</summary>
    private static int FindPiece(TableManager tables, HeroTable.HeroData hero, EQUIP_SLOT_TYPE slot, NetHeroEquipData model, int grade) =>
        model.ToEquipmentIdx(slot) == 0
            ? 0
            : tables.EquipmentTableData.Infos.Find(row => row.equip_slot == hero.ToEquipType(slot) && row.hero_equip_grade == grade)?.idx ?? 0;

    /// <summary>Writes a list for the heroes: each has what its model has there, under a number of its own.</summary>
    private static string TakeAfter(
        List<HeroTable.HeroData> heroes, string things, IReadOnlyList<int> party, Func<List<int>, IEnumerable<int>> valuesOf)
    {
        var known = Read(things);
        return Write(heroes.Index().Where(_ => known.Count > 0)
            .Select(entry => (int[])[entry.Item.idx, .. valuesOf(FindModel(known, entry.Index, party)!)]));
    }

    /// <summary>Puts somebody of the same craft where each hero stood, so that nobody sends the healer ahead.</summary>
    private static List<HeroTable.HeroData> Match(List<HeroTable.HeroData> heroes, IReadOnlyList<int> party, TableManager tables)
    {
        var chosen = new List<HeroTable.HeroData>();
        foreach (var craft in party.Select(model => tables.HeroTableData.FindData(model)?.weapon_slot))
        {
            var free = heroes.FindAll(hero => !chosen.Contains(hero));
            chosen.AddRange((free.Find(hero => hero.weapon_slot == craft) ?? free.FirstOrDefault()) is { } next ? [next] : []);
        }
        return chosen;
    }

    /// <summary>What the model has in a list by heroes: for the hero in the same place, or for any.</summary>
    private static List<int>? FindModel(List<List<int>> things, int place, IReadOnlyList<int> party) =>
        things.Find(thing => party.IsValid(place) && thing[0] == party[place]) ?? (things.Count > 0 ? things[place % things.Count] : null);

    /// <summary>Levels in hundredths.</summary>
    private static string Weaken(string things, int share) => Write(
        Read(things).Where(static thing => thing.Count > 1).Select(thing => (int[])[thing[0], (int)((long)thing[1] * share / 100), .. thing.Skip(2)]));

    private static int HighestLevel(string things) =>
        Read(things).Where(static thing => thing.Count > 1).Select(static thing => thing[1]).DefaultIfEmpty(1).Max();

    private static List<List<int>> Read(string things) => [.. (GameUtil.ParsePlayerParamLists(things) ?? []).Select(static thing => thing.Params)];

    private static string Write(IEnumerable<int[]> things) => string.Join(',', things.Select(static thing => $"[{string.Join(',', thing)}]"));
}
