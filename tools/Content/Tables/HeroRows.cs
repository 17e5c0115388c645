using System.Globalization;

namespace Quellmoor.Content;

/// <summary>What follows from a hero's grade and weapon: its actor, its own body, its ranks and its plain attacks.</summary>
public static class HeroRows
{
    public const int Heroine = 10000;
    private const int LastRankOfLowGrades = 11, LastRank = 16;

    /// <summary>Plain attacks grow stronger at these ranks.</summary>
    private static readonly (int Rank, double Factor)[] strengths = [(1, 1), (8, 1.25), (14, 1.6)];

    private static readonly Dictionary<string, Weapon> weapons = new()
    {
        ["DAGGER"] = new(9000, 2, 90, "", "LEATHER", "sword_light"),
        ["SWORD"] = new(10000, 2, 120, "", "PLATE", "sword_light"),
        ["BOW"] = new(9000, 1, 650, "arrow", "LEATHER", "bow_shot"),
        ["STAFF"] = new(8500, 2, 600, "magic_bolt", "CLOTH", "magic_fire"),
        ["MACE"] = new(11000, 2, 110, "", "PLATE", "sword_heavy"),
    };

    private sealed record Weapon(int Share, int Targets, int Reach, string Shot, string Armour, string Sound);

    public static void Add(Tables tables)
    {
        foreach (var hero in tables["Hero"].Rows)
        {
            var (idx, grade, figure) = (hero.Number("idx"), hero.Number("grade"), hero[".figure"]);
            var kind = hero["weapon_slot"];
            var weapon = weapons[kind];
            hero.Fill(("actor_idx", idx), ("chest_slot", $"{weapon.Armour}_CHEST"), ("gloves_slot", $"{weapon.Armour}_GLOVES"),
                ("shoes_slot", $"{weapon.Armour}_SHOES"), ("accessory_hand_slot", "RING"), ("accessory_head_slot", "NECKLACE"),
                ("atlas_name", "ClassIcon"), ("icon_name", $"face_{figure}"), ("icon_character_name", $"portrait_{figure}"),
                ("icon_class_character_name", $"card_{figure}"), ("item_atlas_name", "ClassIcon"), ("item_icon_name", $"face_{figure}"),
                ("stand_prefab", figure), ("stat_list", "[ATK,1,10350,SEQUENCE]"), ("show_hero", "YES"), ("show_sd", "YES"),
                ("show_stand", "YES"), ("show_loading", "YES"), ("show_first_gacha", grade > 2 ? "YES" : "NO"), ("stand_scale", 1),
                ("displayer_info", "1,0,0"));
            AddActor(tables, hero, idx, kind, figure, weapon);
            AddBody(tables["ActorStatus"], hero.Place, idx, 8000 + 1000 * grade);
            AddRanks(tables["HeroRankStat"], hero.Place, idx, grade);
        }
        AddHeroinesOfOrbs(tables);
    }

    private static Row AddActor(Tables tables, Row hero, int idx, string kind, string figure, Weapon weapon)
    {
        var attacks = AddAttacks(tables, hero.Place, idx, kind, weapon);
        return tables["Actor"].Add(hero.Place, ("idx", idx), ("actor_type", idx / 100 == Heroine / 100 ? "PLAYER" : "HERO"),
            ("prefab", figure), ("name_idx.ko", hero["name_idx.ko"]), ("name_idx.en", hero["name_idx.en"]), ("stat_type", kind),
            ("status_idx", idx), ("is_move", "YES"), ("is_turn", "YES"), ("is_battle_target", "YES"), ("attack_skills", attacks),
            ("skill_triggers", Triggers(tables, hero.Number("idx"))), ("is_start_cooltime", "YES"), ("scale_ratio", 10000),
            ("collider_radius", 40), ("portrait_id", idx), ("death_auido", "hero_down"));
    }

    /// <summary>The skills that authors wrote for this hero.</summary>
    private static string Triggers(Tables tables, int idx) => string.Join(',', tables["Skill"].Rows
        .Where(skill => skill.Number("idx") / 100 == idx && skill["active_type"] is ("AUTO" or "MANUAL"))
        .Select(static skill => $"[IDLE,{skill["idx"]}]"));

    /// <summary>A chain of two blows for each strength; gives the first blow of each.</summary>
    private static string AddAttacks(Tables tables, string place, int idx, string kind, Weapon weapon)
    {
        const int Swing = 6000, Hit = 3889, Blows = 2;
        var firsts = new List<int>();
        for (var strength = 0; strength < strengths.Length; strength++)
        {
            var first = idx * 100 + 1 + strength * Blows;
            firsts.Add(first);
            var effect = first * 10 + 1;
            var share = ((int)(weapon.Share * strengths[strength].Factor)).ToString(CultureInfo.InvariantCulture);
            tables["Effect"].Add(place, ("idx", effect), ("target", "TARGET"), ("effect_type", "DAMAGE"),
                ("effect_param", $"[STAT,ATK,{share}]"), ("skill_properties", $"NORMAL,{kind}"), ("loop_count", 1),
                ("visual_effect_idx", 40001));
            if (weapon.Shot.Length > 0)
                effect = AddShot(tables, place, effect, weapon.Shot);
            for (var blow = 0; blow < Blows; blow++)
            {
                tables["Skill"].Add(place, ("idx", first + blow), ("next_skill", first + (blow + 1) % Blows), ("target", "ENEMY"),
                    ("animation", $"attack{blow}"), ("duration", Swing), ("event_frame_ratio", Hit), ("active_effect_idx", $"[{effect}]"),
                    ("apply_animation", "YES"), ("apply_attack_speed", "YES"), ("active_target_range", weapon.Reach),
                    ("active_target_max", weapon.Targets), ("active_type", "ATTACK"), ("cast_sound", weapon.Sound));
            }
        }
        return string.Join(',', firsts);
    }

    /// <summary>The effect that shoots what carries the other effect; gives its number.</summary>
    public static int AddShot(Tables tables, string place, int effect, string figure)
    {
        tables["Projectile"].Add(place, ("idx", effect), ("prefab_name", figure), ("idle_animation_name", "idle0"), ("target", "ENEMY"),
            ("is_target", "YES"), ("duration_ratio", 20000), ("move_type", "LINEAR"), ("multiple_count", 1), ("collider_radius", 30),
            ("is_import_atk", "YES"), ("move_speed_ratio", 400000), ("action_count", 1), ("active_script", $"[{effect}]"),
            ("apply_angle", "YES"));
        tables["Effect"].Add(place, ("idx", effect + 1), ("target", "TARGET"), ("effect_type", "SPAWN"),
            ("effect_param", $"[PROJECTILE,{effect}]"), ("loop_count", 1));
        return effect + 1;
    }

    private static void AddBody(Table table, string place, int idx, int weight)
    {
        MonsterRows.AddStatus(table, place, idx, "20,800,MULTI", "2,800,MULTI", $"{250 * weight / 10000},800,MULTI", 14000)
            .Fill(("stat_6", "[HP_REGEN,200]"), ("stat_9", "[CRI_RATIO,500]"));
    }

    private static void AddRanks(Table table, string place, int idx, int grade)
    {
        for (var rank = 1; rank <= (grade < 4 ? LastRankOfLowGrades : LastRank); rank++)
        {
            var ratio = (rank - 1) * (40 + 20 * grade);
            var strength = Array.FindLastIndex(strengths, strength => strength.Rank <= rank);
            table.Add(place, ("hero_idx", idx), ("rank", rank), ("stat_list", $"[ATK_RATIO,{ratio}],[MAX_HP_RATIO,{ratio}]"),
                ("attack_skill", idx == Heroine ? 0 : idx * 100 + 1 + strength * 2),
                ("description_idx.ko", $"모두의 공격력과 체력 +{ratio / 100m}%"), ("description_idx.en", $"Attack and hit points of all +{ratio / 100m} %"));
        }
    }

    /// <summary>The heroine looks and fights as the weapon of her orb wants it.</summary>
    private static void AddHeroinesOfOrbs(Tables tables)
    {
        var heroine = tables["Hero"].Rows.Find(static hero => hero.Number("idx") == Heroine)!;
        var idx = Heroine;
        foreach (var (kind, weapon) in weapons)
        {
            idx++;
            AddActor(tables, heroine, idx, kind, $"heroine_{kind.ToLowerInvariant()}", weapon)["status_idx"] = $"{Heroine}";
        }
    }
}
