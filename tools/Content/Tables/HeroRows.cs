namespace Quellmoor.Content;

/// <summary>What follows from a hero's grade and weapon: its actor, its own body, its ranks and its plain attacks.</summary>
public static class HeroRows
{
    public const int Heroine = 10000;

    private const int Blows = 2;

    /// <summary>What staffs throw, where a hero has no element of its own.</summary>
    private const string Bolt = "magic_bolt";

    /// <summary>With daggers one leaps at whoever is far away.</summary>
    private const string Leap = "[DASH,9010]";

    /// <summary>His hat would reach out of the picture.</summary>
    private const string Tallest = "sage";

    /// <summary>Plain attacks grow stronger at these ranks.</summary>
    private static readonly (int Rank, double Factor)[] strengths = [(1, 1), (9, 1.25), (15, 1.6)];

    private static readonly Dictionary<string, Weapon> weapons = new()
    {
        ["DAGGER"] = new(9000, 2, 140, "", "LEATHER", "sword_light", "찌르기", "Stab", "skill_pierce"),
        ["SWORD"] = new(10000, 2, 140, "", "PLATE", "sword_light", "베기", "Cut", "skill_slash"),
        ["BOW"] = new(9000, 1, 650, "arrow", "LEATHER", "bow_shot", "쏘기", "Shot", "skill_swift_arrow"),
        ["STAFF"] = new(8500, 2, 600, Bolt, "CLOTH", "magic_bolt", "빛 던지기", "Light Toss", "skill_aura"),
        ["MACE"] = new(11000, 2, 140, "", "PLATE", "sword_heavy", "내려치기", "Blow", "skill_hammer_drop"),
    };

    private sealed record Weapon(int Share, int Targets, int Reach, string Shot, string Armour, string Sound, string Korean, string English,
        string Icon);

    public static void Add(Tables tables)
    {
        foreach (var hero in tables["Hero"].Rows)
        {
            var idx = hero.Number("idx");
            var grade = hero.Number("grade");
            var figure = hero[".figure"];
            var kind = hero["weapon_slot"];
            var weapon = weapons[kind];
            hero.Fill(("actor_idx", idx), ("stat_list", "[ATK,1,10350,SEQUENCE]"), ("sell_reward", SaleOf(grade)));
            hero.Fill(("chest_slot", $"{weapon.Armour}_CHEST"), ("gloves_slot", $"{weapon.Armour}_GLOVES"),
                ("shoes_slot", $"{weapon.Armour}_SHOES"), ("accessory_hand_slot", "RING"), ("accessory_head_slot", "NECKLACE"));
            hero.Fill(("atlas_name", "ClassIcon"), ("icon_name", $"face_{figure}"), ("icon_character_name", $"portrait_{figure}"),
                ("icon_class_character_name", $"card_{figure}"), ("item_atlas_name", "ClassIcon"), ("item_icon_name", $"face_{figure}"),
                ("stand_prefab", figure), ("stand_scale", figure == Tallest ? 0.86 : 1), ("displayer_info", "1,0,0"));
            hero.Fill(("show_hero", "YES"), ("show_sd", "YES"), ("show_stand", "YES"), ("show_loading", "YES"),
                ("show_first_gacha", grade > 2 ? "YES" : "NO"));
            AddActor(tables, hero, idx, kind, figure, weapon);
            AddBody(tables["ActorStatus"], hero.Place, idx, 8000 + 1000 * grade);
        }
        AddHeroinesOfOrbs(tables);
    }

    /// <summary>The effect that shoots what carries the other effect; gives its number.</summary>
    /// <param name="isCurved">It strikes its target where it arrives, and nobody on the way.</param>
    /// <param name="hits">A shot for more than one goes on through the first.</param>
    public static int AddShot(Tables tables, string place, int effect, string figure, int hits = 1, bool isCurved = false)
    {
        tables["Projectile"].Add(place, ("idx", effect), ("prefab_name", figure), ("idle_animation_name", "idle0"), ("target", "ENEMY"),
            ("is_target", hits > 1 ? "NO" : "YES"), ("duration_ratio", 20000), ("move_type", isCurved ? "HOMING" : "LINEAR"),
            ("height", isCurved ? 20 : 0), ("multiple_count", 1), ("collider_radius", isCurved ? 0 : 30),
            ("is_import_atk", "YES"), ("move_speed_ratio", isCurved ? 300000 : 400000), ("action_count", hits), ("active_script", $"[{effect}]"),
            ("apply_angle", "YES"));
        tables["Effect"].Add(place, ("idx", effect + 1), ("target", "TARGET"), ("effect_type", "SPAWN"),
            ("effect_param", $"[PROJECTILE,{effect}]"), ("loop_count", 1));
        return effect + 1;
    }

    /// <summary>The first blow of the plain attack at a rank.</summary>
    public static int AttackOf(int hero, int rank) =>
        hero * 100 + 1 + Array.FindLastIndex(strengths, strength => strength.Rank <= rank) * Blows;

    private static Row AddActor(Tables tables, Row hero, int idx, string kind, string figure, Weapon weapon)
    {
        var attacks = AddAttacks(tables, hero, idx, kind, weapon);
        return tables["Actor"].Add(hero.Place, ("idx", idx), ("actor_type", idx / 100 == Heroine / 100 ? "PLAYER" : "HERO"),
            ("prefab", figure), ("name_idx.ko", hero["name_idx.ko"]), ("name_idx.en", hero["name_idx.en"]), ("stat_type", kind),
            ("status_idx", idx), ("is_move", "YES"), ("is_turn", "YES"), ("is_battle_target", "YES"), ("attack_skills", attacks),
            ("skill_triggers", Triggers(tables, hero.Number("idx")) + (kind == "DAGGER" ? $",{Leap}" : "")),
            ("is_start_cooltime", "YES"), ("scale_ratio", 10000),
            ("collider_radius", 40), ("portrait_id", hero.Number("idx")), ("death_auido", "hero_down"));
    }

    /// <summary>The skills that authors wrote for this hero; what an ability casts is not for the hero to use. Windows show the last.</summary>
    private static string Triggers(Tables tables, int idx) => string.Join(',', tables["Skill"].Rows
        .Where(skill => skill.Number("idx") / 100 == idx && skill["active_type"] is ("AUTO" or "MANUAL"))
        .OrderBy(static skill => skill["active_type"], StringComparer.Ordinal)
        .Select(skill => $"[{(IsCastByAbility(tables, skill) ? "NONE" : "IDLE")},{skill["idx"]}]"));

    private static bool IsCastByAbility(Tables tables, Row skill) =>
        tables["Ability"].Rows.Exists(ability => ability["param"] == $"[ACTIVE_SKILL,{skill["idx"]},0]");

    /// <summary>A chain of two blows for each strength; gives the first blow of each.</summary>
    private static string AddAttacks(Tables tables, Row hero, int idx, string kind, Weapon weapon)
    {
        const int Swing = 6000, Hit = 3889, Push = 10, Spark = 40001, Ring = 40005;
        var place = hero.Place;
        var firsts = new List<int>();
        // The heroine's own attack stays as it is, however often she awakens: windows shall promise no more.
        for (var strength = 0; strength < (idx / 100 == Heroine / 100 ? 1 : strengths.Length); strength++)
        {
            var isThrough = strength > 0 && weapon.Shot.Length > 0 && weapon.Shot != Bolt;
            var first = idx * 100 + 1 + strength * Blows;
            firsts.Add(first);
            var effect = first * 10 + 1;
            var share = (int)(weapon.Share * strengths[strength].Factor);
            var percent = share / 100;
            tables["Effect"].Add(place, ("idx", effect), ("target", "TARGET"), ("effect_type", "DAMAGE"),
                ("effect_param", $"[STAT,ATK,{share}]"), ("skill_properties", $"NORMAL,{kind}"), ("loop_count", 1),
                ("knockback", kind == "MACE" ? Push : 0), ("visual_effect_idx", kind == "MACE" ? Ring : Spark));
            if (weapon.Shot == Bolt)
                effect = AddShot(tables, place, effect, hero[".bolt"] is { Length: > 0 } bolt ? bolt : Bolt, isCurved: true);
            else if (weapon.Shot.Length > 0)
                effect = AddShot(tables, place, effect, weapon.Shot, hits: isThrough ? 2 : 1);
            var meetsTwo = weapon.Targets > 1 || isThrough;
            for (var blow = 0; blow < Blows; blow++)
            {
                var skill = tables["Skill"].Add(place, ("idx", first + blow), ("next_skill", first + (blow + 1) % Blows), ("target", "ENEMY"),
                    ("active_type", "ATTACK"), ("active_effect_idx", $"[{effect}]"), ("active_target_range", weapon.Reach),
                    ("active_target_max", weapon.Targets));
                skill.Fill(("animation", $"attack{blow}"), ("duration", Swing), ("event_frame_ratio", Hit), ("apply_animation", "YES"),
                    ("apply_attack_speed", "YES"), ("cast_sound", weapon.Sound));
                skill.Fill(("atlas_name", "SkillIcon"), ("icon_name", weapon.Icon), ("name_idx.ko", weapon.Korean), ("name_idx.en", weapon.English),
                    ("description_idx.ko", $"{(meetsTwo ? "적 둘에게" : "적 하나에게")} 공격력 {percent}%의 피해를 줘요."),
                    ("description_idx.en", $"Deals {percent}% of attack to {(meetsTwo ? "two enemies" : "one enemy")}."));
            }
        }
        return string.Join(',', firsts);
    }

    /// <summary>What a piece of a hero brings who needs no more of them: essence, and those of rare heroes a bond, with which others are won.</summary>
    private static string SaleOf(int grade) => grade < 4 ? $"[TOKEN,700008,{grade}]" : $"[TOKEN,700007,{(grade == 4 ? 2 : 8)}]";

    private static void AddBody(Table table, string place, int idx, int weight)
    {
        // Her friends' attack grows as fast as their levels cost; she stands alone at first and has to begin with more.
        var attack = idx == Heroine ? "20,800,MULTI" : "10,10500,SEQUENCE";
        var body = MonsterRows.AddStatus(table, place, idx, attack, "2,800,MULTI", $"{250 * weight / 10000},800,MULTI", 14000)
            .Fill(("stat_6", "[HP_REGEN,200]"), ("stat_9", "[CRI_RATIO,500]"));
        if (idx == Heroine)
            body["stat_13"] = "[DAMAGE_RATIO,10000,50,MULTI]";
    }

    /// <summary>The heroine looks and fights as the weapon of her orb wants it.</summary>
    private static void AddHeroinesOfOrbs(Tables tables)
    {
        var heroine = tables["Hero"].Find(Heroine)!;
        var idx = Heroine;
        foreach (var (kind, weapon) in weapons)
        {
            idx++;
            AddActor(tables, heroine, idx, kind, $"heroine_{kind.ToLowerInvariant()}", weapon)["status_idx"] = $"{Heroine}";
        }
    }
}
