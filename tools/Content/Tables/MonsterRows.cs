namespace Quellmoor.Content;

/// <summary>What all monsters have in common, and the great ones among them.</summary>
public static class MonsterRows
{
    private const int FirstMonster = 31000, FirstGreat = 32000, FirstBoss = 33000, EndOfMonsters = 36000;
    private const int FirstCalled = 38000, EndOfCalled = 39000;

    /// <summary>The slam of great ones whose kind has nothing to take over.</summary>
    private const string Slam = "[IDLE,3200010]";

    private const int Whole = 10000;
    private const double GreatSize = 1.6;

    private const int BossSize = 12500;

    /// <summary>Points: bosses are drawn behind everybody on the field, whom they would hide.</summary>
    private const int BehindAll = 1000;

    /// <summary>How those go who don't just yelp.</summary>
    private static readonly Dictionary<string, string[]> voices = new()
    {
        ["monster_slime"] = ["m_slime", "m_mushroom", "m_maneater", "m_cactus", "m_magma_slime"],
        ["monster_shell"] = ["m_hornet", "m_spider", "m_crab", "m_skeleton", "m_mimic", "m_golem", "m_treant"],
        ["monster_rogue"] = ["m_goblin", "m_bandit", "m_orc", "m_yeti"],
        ["monster_spirit"] = ["m_wisp", "m_ghost", "m_gazer"],
    };

    public static void Add(Tables tables)
    {
        var actors = tables["Actor"];
        foreach (var actor in actors.Rows.Where(static actor =>
            actor.Number("idx") is (> FirstMonster and < EndOfMonsters) or (> FirstCalled and < EndOfCalled)).ToArray())
        {
            var idx = actor.Number("idx");
            var isBoss = idx is > FirstBoss and < EndOfMonsters;
            Complete(tables, actor, idx, isBoss ? "BOSS" : "MONSTER", isBoss ? 200 : 40);
            if (isBoss)
                actor.Fill(("order", BehindAll));
            else if (idx < FirstCalled)
                actors.Rows.Add(GreatOf(actor, idx));
        }
    }

    public static bool Walks(Tables tables, string idx) => tables["Actor"].Find(idx)!["is_move"] != "NO";

    /// <summary>The fourteen stats of a fighter, of which most are the same for all.</summary>
    public static Row AddStatus(Table table, string place, int idx, string attack, string defence, string hitPoints, int speed) => table.Add(
        place, ("idx", idx), ("stat_0", $"[ATK,{attack}]"), ("stat_1", "[ATK_RATIO,10000]"), ("stat_2", $"[DEF,{defence}]"),
        ("stat_3", "[DEF_RATIO,10000]"), ("stat_4", $"[MAX_HP,{hitPoints}]"), ("stat_5", "[MAX_HP_RATIO,10000]"),
        ("stat_7", "[ATK_SPEED,10000]"), ("stat_8", $"[MOVE_SPEED,{speed}]"), ("stat_10", "[CRI_DAMAGE_RATIO,15000]"),
        ("stat_11", "[ACCURACY,10000]"), ("stat_13", "[DAMAGE_RATIO,10000]"));

    /// <summary>Like its kind in all that is not said here.</summary>
    private static Row GreatOf(Row actor, int idx)
    {
        var great = new Row(actor.Place);
        foreach (var (column, cell) in actor.Cells)
            great[column] = cell;
        // Most springs end with one of them: the strength of its kind must not make a wall there.
        great["weighted_ratio_stats"] = $"[MAX_HP,{Temper(actor.Number(".hp"))}],[ATK,{Temper(actor.Number(".atk"))}]";
        great["idx"] = $"{idx - FirstMonster + FirstGreat}";
        great["prefab"] = $"{actor["prefab"]}_chief";
        great["actor_type"] = "BOSS";
        great["order"] = $"{BehindAll}";
        great["death_auido"] = "boss_down";
        great["skill_triggers"] = actor[".great"] is { Length: > 0 } skills ? skills : Slam;
        great["scale_ratio"] = $"{(int)(10000 * GreatSize)}";
        great["collider_radius"] = "64";
        great["name_idx.ko"] = $"큰 {actor["name_idx.ko"]}";
        great["name_idx.en"] = $"Great {actor["name_idx.en"]}";
        return great;
    }

    private static int Temper(int weight) => 10000 + (weight - 10000) / 10;

    private static void Complete(Tables tables, Row actor, int idx, string type, int radius)
    {
        // Who does not walk never picks anybody for a plain blow: it fights by its skills alone.
        if (actor["attack_skills"].Length == 0 && actor["is_move"] != "NO")
            actor["attack_skills"] = $"{AddAttack(tables, actor, idx, radius)}";
        actor.Fill(("actor_type", type), ("status_idx", 100010), ("is_move", "YES"), ("is_turn", "YES"), ("is_battle_target", "YES"),
            ("weighted_ratio_stats", $"[MAX_HP,{actor[".hp"]}],[ATK,{actor[".atk"]}]"),
            ("scale_ratio", type == "BOSS" ? BossSize : 10000), ("collider_radius", radius),
            ("is_center_collider", "YES"), ("is_start_cooltime", "YES"), ("collider_mass", 10), ("death_auido", VoiceOf(idx, actor["prefab"])));
    }

    private static string VoiceOf(int idx, string figure) => idx is > FirstBoss and < EndOfMonsters
        ? "boss_down"
        : voices.FirstOrDefault(voice => voice.Value.Contains(figure)).Key ?? "monster_beast";

    /// <summary>A blow at one, or a shot where the author names one.</summary>
    private static int AddAttack(Tables tables, Row actor, int idx, int radius)
    {
        var skill = idx * 100 + 1;
        var effect = (idx * 100 + 1) * 10 + 1;
        tables["Effect"].Add(actor.Place, ("idx", effect), ("target", "TARGET"), ("effect_type", "DAMAGE"),
            ("effect_param", $"[STAT,ATK,{(actor.Number(".blow") is var share and > 0 ? share : Whole)}]"), ("skill_properties", "NORMAL"),
            ("loop_count", 1), ("knockback", actor.Number(".push")),
            ("visual_effect_idx", 40001));
        if (actor[".shot"] is { Length: > 0 } shot)
            effect = HeroRows.AddShot(tables, actor.Place, effect, shot);
        tables["Skill"].Add(actor.Place, ("idx", skill), ("target", "ENEMY"), ("animation", "attack0"), ("duration", 12000),
            ("event_frame_ratio", 3889), ("active_effect_idx", $"[{effect}]"), ("apply_animation", "YES"), ("apply_attack_speed", "YES"),
            ("active_target_range", actor.Number(".reach") is var reach and > 0 ? reach : radius + 20), ("active_target_max", 1),
            ("active_type", "ATTACK"),
            ("cast_sound", actor[".shot"].Length > 0 ? "magic_bolt" : idx is > FirstBoss and < EndOfMonsters ? "hit_heavy" : "hit_light"));
        return skill;
    }
}
