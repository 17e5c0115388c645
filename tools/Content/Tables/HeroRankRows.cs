/*
 * Writes what a hero gains from rank to rank: passive skills, abilities that change its MANUAL
 * skill, and a row per rank that lists both and tells the player in two languages. Add lets
 * LessonOf settle a hero's first lesson once and hands it on, so that ability, rank row and skill
 * text agree. Rows find each other by number: hero times 100 plus a key, which division by 100
 * turns back into the hero. HeroRows.Add has to run first: it makes the actors that get passive
 * skills here, and would otherwise list these new AUTO skills among a hero's triggers.
 */
using System.Globalization;

namespace Quellmoor.Content;

/// <summary>What heroes learn as they rise in rank: more targets, a passive skill that grows twice, shorter waits, harder blows.</summary>
public static class HeroRankRows
{
    /// <summary>
    /// Lesson and Haste are ranks, not awakenings: rank 4 is the third awakening. Both last ranks
    /// have to agree with GrowthRows, which holds its own 16 and stops the prices of low grades at
    /// 11.
    /// </summary>
    private const int LastRankOfLowGrades = 11, LastRank = 16, Lesson = 4, Haste = 13;
    private const int HastePercent = 15, StayPercent = 30, WidePercent = 20, WeaponPercent = 10;
    /// <summary>
    /// Keys have to stay below 100, or division would give the wrong hero. In the Skill table they
    /// must also miss the plain attacks, which take 1 to 6.
    /// </summary>
    private const int FirstPassive = 51, LessonKey = 57, HasteKey = 58, WeaponKey = 59;

    /// <summary>Ranks at which the passive skill is learnt and grows, and its chance then, in percent of the first.</summary>
    private static readonly (int Rank, int Percent)[] passives = [(7, 100), (11, 150), (16, 200)];

    /// <summary>What a passive skill does, with its first chance and its value in percent.</summary>
    private static readonly Dictionary<string, Kind> kinds = new()
    {
        ["EXTRA_DAMAGE"] = new(15, 50, "NORMAL", "기본 공격이 {0}% 확률로 피해를 {1}% 더 줘요.", "{0}% of basic hits deal {1}% more damage."),
        ["PERFECT_GUARD"] = new(8, 0, "NONE", "맞을 때 {0}% 확률로 피해를 받지 않아요.", "Takes no damage from {0}% of hits."),
        ["NO_COOLDOWN"] = new(10, 0, "SKILL", "스킬을 쓰면 {0}% 확률로 1초 뒤에 다시 쓸 수 있어요.", "Skills have a {0}% chance to be ready again after 1 s."),
        ["HEAL_RATIO"] = new(12, 2, "NORMAL", "기본 공격이 {0}% 확률로 자기 체력을 {1}% 채워요.", "{0}% of basic hits restore {1}% of own hit points."),
        ["INSTANT_KILL"] = new(2, 100, "NORMAL", "기본 공격이 {0}% 확률로 떠돌이를 바로 돌려보내요. 보스에게는 피해를 {1}% 더 줘요.",
            "Basic hits have a {0}% chance to send a Stray back at once, or to deal {1}% more damage to a boss."),
    };

    /// <summary>
    /// Property becomes the target_type of the passive row. In both texts {0} stands for the chance
    /// and {1} for the value; a text may leave out {1}.
    /// </summary>
    private sealed record Kind(int Chance, int Value, string Property, string Korean, string English);

    public static void Add(Tables tables)
    {
        foreach (var hero in tables["Hero"].Rows)
        {
            var idx = hero.Number("idx");
            AddPassives(tables, hero, idx);
            // A hero needs a MANUAL skill in the table by now: Find gives null without one, and
            // the steps below read from this row.
            var signature = tables["Skill"].Rows.Find(skill => skill.Number("idx") / 100 == idx && skill["active_type"] == "MANUAL")!;
            // Taken as an array before AddAbilities puts more rows with this hero's numbers into
            // the same table; a lazy query would run again over those too.
            var own = tables["Ability"].Rows.Where(ability => ability.Number("idx") / 100 == idx && ability.Number(".rank") > 0).ToArray();
            var lesson = LessonOf(tables, signature);
            AddAbilities(tables["Ability"], hero.Place, idx, signature["idx"], lesson);
            AddRanks(tables["HeroRankStat"], hero, idx, signature, lesson, own);
            AddGrowth(tables, signature, lesson, own);
        }
    }

    /// <summary>What the weapon that was made for a hero does for its signature skill.</summary>
    public static int WeaponAbilityOf(int hero) => hero * 100 + WeaponKey;

    /// <summary>
    /// Rank 1 is a hero who has not awakened yet, hence one less: 10 for grades below 4, 15 for the
    /// others.
    /// </summary>
    public static int MostAwakenings(Row hero) => LastRankOf(hero) - 1;

    /// <summary>
    /// Gives 60 + 20 * 11 = 280 levels for the low grades, and 60 + 20 * 16 + 5 * 24 = 500 for the
    /// rare ones.
    /// </summary>
    public static int MostLevels(Row hero) => GrowthRows.HeroLevelsOf(LastRankOf(hero));

    private static int LastRankOf(Row hero) => hero.Number("grade") < 4 ? LastRankOfLowGrades : LastRank;

    /// <summary>For the windows a passive skill is a skill like others; in battle its chances count.</summary>
    private static void AddPassives(Tables tables, Row hero, int idx)
    {
        var kind = kinds[hero[".passive"]];
        for (var step = 0; step < passives.Length; step++)
        {
            var key = idx * 100 + FirstPassive + step;
            // Whole numbers cut off the rest: 15 percent grows to 22, not 22.5. Table and texts
            // both use the cut number, so they agree. Only the chance grows with the steps, the
            // value stays.
            var chance = kind.Chance * passives[step].Percent / 100;
            tables["PassiveAbility"].Add(hero.Place, ("idx", key), ("passive_ability_type", hero[".passive"]),
                ("target_type", kind.Property), ("active_ratio", chance * 100), ("value_ratio", kind.Value * 100));
            tables["Skill"].Add(hero.Place, ("idx", key), ("name_idx.ko", hero[".passive_korean"]),
                ("name_idx.en", hero[".passive_english"]),
                ("description_idx.ko", string.Format(CultureInfo.InvariantCulture, kind.Korean, chance, kind.Value)),
                ("description_idx.en", string.Format(CultureInfo.InvariantCulture, kind.English, chance, kind.Value)),
                ("atlas_name", "SkillIcon"), ("icon_name", hero[".passive_icon"]), ("target", "SELF"), ("active_type", "AUTO"));
        }
        // An actor gets all three steps, whatever the hero's rank; which of them a rank has stands
        // in passive_list of its rank row.
        foreach (var actor in tables["Actor"].Rows.Where(actor => actor.Number("idx") == idx || IsHerself(idx, actor.Number("idx"))))
            actor["passive_skills"] = string.Join(',', passives.Select((_, step) => idx * 100 + FirstPassive + step));
    }

    private static void AddAbilities(Table table, string place, int idx, string signature, FirstLesson lesson)
    {
        Add(LessonKey, lesson.Target, lesson.Row, lesson.Change);
        Add(HasteKey, "SKILL", signature, $"REDUCE_COOLDOWN_RATIO,{HastePercent * 100}");
        // This one is missing from the ability lists of the ranks, as it comes with the weapon;
        // WeaponAbilityOf gives its number.
        Add(WeaponKey, "SKILL", signature, $"REDUCE_COOLDOWN_RATIO,{WeaponPercent * 100}");

        void Add(int key, string target, string row, string change) => table.Add(place, ("idx", idx * 100 + key),
            ("active_trigger", "ALWAYS"), ("active_ratio_param", "[10000,0]"), ("target_type", target), ("table_targets", row),
            ("param", $"[{change},0]"));
    }

    private static void AddRanks(Table table, Row hero, int idx, Row signature, FirstLesson lesson, Row[] own)
    {
        var grade = hero.Number("grade");
        for (var rank = 1; rank <= LastRankOf(hero); rank++)
        {
            // In ten-thousandths: grade 5 gains 140 a rank, so rank 16 has 2100, which the texts
            // show as 21%.
            var ratio = (rank - 1) * (40 + 20 * grade);
            // Gives -1 below rank 7, where passive_list stays empty; ranks 11 to 15 give 1, the
            // second step.
            var passive = Array.FindLastIndex(passives, passive => passive.Rank <= rank);
            // Lists hold all that was learnt so far, not just what is new: from rank 13 on the
            // lesson must stand beside the haste.
            int[] abilities = rank >= Haste ? [idx * 100 + LessonKey, idx * 100 + HasteKey] : rank >= Lesson ? [idx * 100 + LessonKey] : [];
            abilities = [.. abilities, .. own.Where(ability => ability.Number(".rank") <= rank).Select(static ability => ability.Number("idx"))];
            var (korean, english) = NewsOf(hero, rank, signature, lesson);
            // News begin with their own separator, so this also reads well where NewsOf gave
            // nothing. Only the first ability with news at a rank is told.
            if (Array.Find(own, ability => ability.Number(".rank") == rank && ability[".news_korean"].Length > 0) is { } learnt)
                (korean, english) = ($"{korean}, {learnt[".news_korean"]}", $"{english}; {learnt[".news_english"]}");
            // The heroine gets 0 because HeroRows makes one chain of blows for her: at rank 9
            // AttackOf would name 1000003, a skill without a row.
            table.Add(hero.Place, ("hero_idx", idx), ("rank", rank), ("stat_list", $"[ATK_RATIO,{ratio}],[MAX_HP_RATIO,{ratio}]"),
                ("attack_skill", idx == HeroRows.Heroine ? 0 : HeroRows.AttackOf(idx, rank)), ("ability_list", string.Join(',', abilities)),
                ("passive_list", passive < 0 ? "" : idx * 100 + FirstPassive + passive),
                ("description_idx.ko", $"모두의 공격력과 체력 +{ratio / 100m}%{korean}"),
                ("description_idx.en", $"Attack and hit points of all +{ratio / 100m}%{english}"));
        }
    }

    /// <summary>A skill is described as it is at first. Behind that stands with which awakenings it does more.</summary>
    private static void AddGrowth(Tables tables, Row signature, FirstLesson lesson, Row[] own)
    {
        string[] parts = [signature["idx"], .. SkillTexts.SpawnsOf(tables, signature).Select(static spawn => spawn.Key)];
        // Counts what changes the skill itself or something it spawns. The whole of table_targets
        // is compared, so an ability that lists several rows is not found here.
        var more = own.Where(ability => ability["active_trigger"] == "ALWAYS" && parts.Contains(ability["table_targets"]))
            .Select(static ability => (Rank: ability.Number(".rank"), Korean: ability[".news_korean"], English: ability[".news_english"]))
            .Prepend((Rank: Lesson, lesson.Later.Korean, lesson.Later.English)).ToArray();
        signature[SkillTexts.KoreanGrowth] = string.Join(' ', more.Select(static step => $"각성 {step.Rank - 1}부터 {step.Korean}."));
        signature[SkillTexts.EnglishGrowth] = string.Join(' ', more.Select(static step => $"From awakening {step.Rank - 1}, {step.English}."));
    }

    /// <summary>What this rank brings beside strength for all.</summary>
    private static (string Korean, string English) NewsOf(Row hero, int rank, Row signature, FirstLesson lesson)
    {
        var (skill, skillName) = (signature["name_idx.ko"], signature["name_idx.en"]);
        var (passive, passiveName) = (hero[".passive_korean"], hero[".passive_english"]);
        if (rank == Lesson)
            return ($", {skill} {lesson.News.Korean}", $"; {skillName} {lesson.News.English}");
        if (rank == Haste)
            return ($", {skill} 대기 -{HastePercent}%", $"; {skillName} is ready {HastePercent}% sooner");
        // Has to come before the search through all passives, which would find this rank too and
        // call a new skill a better one.
        if (rank == passives[0].Rank)
            return ($", 새 스킬: {passive}", $"; learns {passiveName}");
        if (Array.Exists(passives, passive => passive.Rank == rank))
            return ($", {passive} 강화", $"; better {passiveName}");
        // Hero 0 leaves just the step of strength to compare. Rank 1 is left out because rank 0
        // has no strength: AttackOf gives -1 there, and 1 would pass for a gain.
        var isStronger = rank > 1 && hero.Number("idx") != HeroRows.Heroine && HeroRows.AttackOf(0, rank) > HeroRows.AttackOf(0, rank - 1);
        return isStronger ? (", 기본 공격 강화", "; stronger basic attack") : ("", "");
    }

    /// <summary>
    /// What a hero brings into the battle stays longer; what strikes a whole place grows, what reaches everybody lasts; all else reaches one
    /// more.
    /// </summary>
    private static FirstLesson LessonOf(Tables tables, Row signature)
    {
        // The first spawn that fits decides, so the order of SpawnsOf matters. A spawned actor
        // wins whatever the number of targets.
        foreach (var (kind, key) in SkillTexts.SpawnsOf(tables, signature))
        {
            if (kind == "ACTOR")
            {
                return new("ACTOR", key, $"ADD_DURATION_RATIO,{StayPercent * 100}", ($"시간 +{StayPercent}%", $"stays {StayPercent}% longer"),
                    ($"{signature["name_idx.ko"]} 시간이 {StayPercent}% 늘어요", $"{signature["name_idx.en"]} stays {StayPercent}% longer"));
            }
            // A skill that picks several targets itself goes on to the cases below, even if what
            // it spawns hits a whole place.
            if (signature.Number("active_target_max") == 1 && SkillTexts.HitsSeveral(tables, kind, key))
            {
                // What is thrown is no wider itself, but what it does where it lands.
                var keys = SkillTexts.SpawnsBehind(tables, kind, key).Select(static spawn => spawn.Key).Prepend(key);
                return new("AREA_EFFECT", string.Join(',', keys), $"ADD_RANGE_RATIO,{WidePercent * 100}",
                    ($"범위 +{WidePercent}%", $"is {WidePercent}% wider"), ($"{WidePercent}% 더 넓게 닿아요", $"it is {WidePercent}% wider"));
            }
        }
        if (signature.Number("active_target_max") >= SkillTexts.Everybody)
        {
            // The column holds a bracketed list such as [a,b]. Effects without a duration are
            // dropped, since there is nothing in them to lengthen.
            var lasting = signature["active_effect_idx"].Split(['[', ',', ']'], StringSplitOptions.RemoveEmptyEntries)
                .Where(key => tables["Effect"].Rows.Exists(effect => effect["idx"] == key && effect.Number("duration_ratio") > 0));
            return new("EFFECT", string.Join(',', lasting), $"ADD_DURATION_RATIO,{StayPercent * 100}",
                ($"시간 +{StayPercent}%", $"lasts {StayPercent}% longer"), ($"{StayPercent}% 더 오래가요", $"it lasts {StayPercent}% longer"));
        }
        return new("SKILL", signature["idx"], "ADD_COUNT,1", ("대상 +1", "reaches one more"), ("한 명에게 더 닿아요", "it reaches one more"));
    }

    /// <param name="News">Behind the name of the skill.</param>
    /// <param name="Later">Behind its description.</param>
    private sealed record FirstLesson(
        string Target, string Row, string Change, (string Korean, string English) News, (string Korean, string English) Later);

    /// <summary>The heroine has an actor for each weapon.</summary>
    private static bool IsHerself(int hero, int actor) => hero == HeroRows.Heroine && actor / 100 == hero / 100;
}
