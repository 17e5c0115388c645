/*
 * Looks through the content tables for rows that would leave a fight dull or out of step with the
 * battle code, and returns one line of text per finding. Run joins the findings of separate
 * checks, which share no state and change no row, so their order decides nothing but the order of
 * the lines. The tables have to be filled first: CheckHeroes, for one, reads special_weapon_idx,
 * which EquipmentRows writes. Several checks tie rows together by number alone: a skill's idx /
 * 100 is its hero, and so is an effect's idx / 1000.
 */
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>What makes fights worth watching: everybody great has something of their own, and nothing that the battle knows lies idle.</summary>
public static class FightRules
{
    /// <summary>From this grade on each hero has a weapon that belongs to nobody else.</summary>
    private const int LeastOfArmed = 3;

    /// <summary>
    /// The two ranges are tested differently: CheckActors leaves out both ends, so it takes 32001
    /// to 35999, while StunnedBy includes 10000 and stops before 21000.
    /// </summary>
    private const int FirstGreat = 32000, EndOfBosses = 36000, FirstHero = 10000, EndOfHeroes = 21000;

    /// <summary>Skills of heroes come so much sooner at their highest rank, with the weapon made for them.</summary>
    private const double LeastCooldown = 0.75;

    /// <summary>
    /// Compared with the stuns of all heroes' manual skills added up; a share of exactly one third
    /// still passes.
    /// </summary>
    private const double MostStunned = 1 / 3.0;

    /// <summary>Abilities and weapons let an effect last so many times as long at most.</summary>
    private const int LongestStretch = 2;

    /// <summary>Each of these does something, so some row uses it.</summary>
    private static readonly (string Table, string Column, Type Kinds, string[] Idle)[] tools =
    [
        ("Projectile", "move_type", typeof(PROJECTILE_MOVE_TYPE), []),
        ("AreaEffect", "action_type", typeof(AREA_EFFECT_ACTION_TYPE), []),
        ("AreaEffect", "collider_type", typeof(BOX_COLLIDER_TYPE), []),
        ("AreaEffect", "move_type", typeof(AREA_EFFECT_MOVE_TYPE), [nameof(AREA_EFFECT_MOVE_TYPE.FIX), nameof(AREA_EFFECT_MOVE_TYPE.PATH_MOVE)]),
        ("Effect", "active_type", typeof(EFFECT_ACTIVE_TYPE), [nameof(EFFECT_ACTIVE_TYPE.NONE)]),
        ("VisualEffectItem", "play_type", typeof(PLAY_TYPE), []),
        ("Ability", "active_trigger", typeof(ABILITY_ACTIVE_TRIGGER_TYPE), [nameof(ABILITY_ACTIVE_TRIGGER_TYPE.NONE)]),
        ("Ability", "target_type", typeof(ABILITY_TARGET_TYPE), [nameof(ABILITY_TARGET_TYPE.NONE)]),
        ("StageWaveScenario", "spawn_type", typeof(SPAWN_TYPE),
            [nameof(SPAWN_TYPE.NONE), nameof(SPAWN_TYPE.RECT), nameof(SPAWN_TYPE.LINE_2), nameof(SPAWN_TYPE.LINE_3), nameof(SPAWN_TYPE.IDLE),
                nameof(SPAWN_TYPE.IDLE_2), nameof(SPAWN_TYPE.IDLE_TOP), nameof(SPAWN_TYPE.IDLE_BOTTOM)]),
        ("Ability", "param", typeof(ABILITY_TYPE),
            [nameof(ABILITY_TYPE.NONE), nameof(ABILITY_TYPE.REDUCE_USE_MP_RATIO), nameof(ABILITY_TYPE.ADD_COLUMN_COUNT), nameof(ABILITY_TYPE.ADD_ROW_COUNT),
                nameof(ABILITY_TYPE.ADD_DAMAGE), nameof(ABILITY_TYPE.ADD_KNOCKBACK), nameof(ABILITY_TYPE.VISUAL_EFFECT)]),
        ("Effect", "buff_type", typeof(BUFF_TYPE),
            [.. Enum.GetValues<BUFF_TYPE>().Where(static buff => BuffFactory.CreateBuffInstance(buff) is null).Select(static buff => $"{buff}"),
                nameof(BUFF_TYPE.HP_RGENARATE_UP), nameof(BUFF_TYPE.MP_RGENARATE_UP), nameof(BUFF_TYPE.ENCHANT_WEAPON)]),
    ];

    /// <summary>What else sets shots and waves apart.</summary>
    private static readonly (string Table, string Column, string Cell)[] touches =
    [
        ("Projectile", "is_enemy_collision_bounce", "YES"), ("Projectile", "projectile_script", "[SPEED,"), ("Projectile", "target_visual_effect", ""),
        ("Projectile", "is_camera_bounce", "YES"), ("Projectile", "apply_isomatric", "YES"), ("Projectile", "prefab_scale", "YES"),
        ("Skill", "active_target_repeat", "YES"), ("Effect", "visual_effect_start_idx", ""), ("StageWaveScenario", "is_share_death", "YES"),
        ("StageWaveScenario", "scenario_event_type", "KILL_MONSTER"), ("StageWaveScenario", "scenario_event_type", "ZOOM_CAMERA"),
        ("Actor", "skill_triggers", "[DEATH,"), ("Actor", "skill_triggers", "[DASH,"),
    ];

    /// <summary>
    /// The list is built in full before it is returned, so each check has run to its end by then,
    /// and an exception in one of them loses the findings of the others.
    /// </summary>
    public static IEnumerable<string> Run(Tables tables) =>
    [
        .. FindIdleKinds(tables), .. CheckEffects(tables), .. CheckSkills(tables), .. CheckActors(tables), .. CheckHeroes(tables),
        .. CheckReach(tables), .. CheckTurrets(tables), .. CheckShots(tables), .. CheckAreas(tables), .. CheckStuns(tables),
    ];

    /// <summary>
    /// Compares names in the battle's enums with what the cells hold, so a kind newly added to one
    /// of these enums is reported until a row uses it or its Idle list names it.
    /// </summary>
    private static IEnumerable<string> FindIdleKinds(Tables tables)
    {
        foreach (var (table, column, kinds, idle) in tools)
        {
            // Only the name at the head of a cell counts: "[ATK_RATIO,1,6000,MULTI]" gives
            // ATK_RATIO, and a second bracket in the same cell is not seen. A cell without
            // brackets or commas is taken whole.
            var used = tables[table].Rows.Select(row => row[column].TrimStart('[').Split(',')[0]).ToHashSet();
            // MAX is passed over in each enum, so it needs no place in the Idle lists.
            foreach (var kind in Enum.GetNames(kinds).Where(kind => kind != "MAX" && !idle.Contains(kind) && !used.Contains(kind)))
                yield return $"{table}: no row has the {column} {kind}";
        }
        foreach (var (table, column, cell) in touches)
        {
            // The text may stand anywhere in the cell, but a blank cell is never a match, whatever
            // is sought.
            if (!tables[table].Rows.Exists(row => row[column].Length > 0 && row[column].Contains(cell, StringComparison.Ordinal)))
                yield return $"{table}: no row has {column} {cell}";
        }
        foreach (var dash in Enum.GetValues<DASH_TYPE>().Where(static dash => dash is not (DASH_TYPE.NONE or DASH_TYPE.MAX)))
        {
            // The parameter holds the number of the dash, not its name. The closing bracket
            // belongs to the search, or else dash 1 would also be found in a cell that begins with
            // [DASH,10].
            if (!tables["Effect"].Rows.Exists(effect => effect["effect_param"].StartsWith($"[DASH,{(int)dash}]", StringComparison.Ordinal)))
                yield return $"Effect: nobody dashes by {dash}";
        }
    }

    /// <summary>Every buff does something, and one sees who suffers from it until it ends.</summary>
    private static IEnumerable<string> CheckEffects(Tables tables)
    {
        // Only looping visuals are kept, by idx with their duration, so a mark of another play
        // type counts as missing below. Two looping rows with the same idx would make ToDictionary
        // throw.
        var loops = tables["VisualEffectItem"].Rows.Where(static item => item["play_type"] == nameof(PLAY_TYPE.LOOP))
            .ToDictionary(static item => item["idx"], static item => item.Number("duration_ratio"));
        foreach (var effect in tables["Effect"].Rows.Where(static effect => effect["buff_type"].Length > 0))
        {
            // Catches both a name that the enum lacks and one for which the factory makes no buff.
            if (!Enum.TryParse<BUFF_TYPE>(effect["buff_type"], out var buff) || BuffFactory.CreateBuffInstance(buff) is null)
                yield return $"{effect.Place}: the buff {effect["buff_type"]} does nothing";
            var mark = effect["visual_effect_idle_idx"];
            // A blank mark fails here too, as it is no key of the loops.
            if (IsAilment(effect["buff_type"]) && !loops.ContainsKey(mark))
                yield return $"{effect.Place}: nobody sees who suffers {effect["buff_type"]}; it needs a visual_effect_idle_idx of the type LOOP";
            // Holds for whatever effect shows a loop, ailment or not. The loop has to outlast the
            // effect at its longest stretch: an effect of 3000 needs a loop of at least 6000.
            if (loops.TryGetValue(mark, out var seen) && seen < LongestStretch * effect.Number("duration_ratio"))
                yield return $"{effect.Place}: what it shows ({mark}) may be gone before it ends";
        }
    }

    /// <summary>Whoever suffers it is marked as long as it lasts.</summary>
    private static bool IsAilment(string buff) =>
        buff is nameof(BUFF_TYPE.STUN) or nameof(BUFF_TYPE.HOLD_MOVE) || buff.EndsWith("_DOWN", StringComparison.Ordinal);

    /// <summary>Skills are heard, and those that players read of are described.</summary>
    private static IEnumerable<string> CheckSkills(Tables tables)
    {
        foreach (var skill in tables["Skill"].Rows)
        {
            // A skill without a name is taken as one that players never read of, so it may lack a
            // description.
            if (skill["name_idx"].Length > 0 && skill["description_idx"].Length == 0)
                yield return $"{skill.Place}: nothing says what the skill {skill["idx"]} does; SkillTexts lacks a sentence for its effects";
            // Skills that play no animation may be silent.
            if (skill["apply_animation"] == "YES" && skill["cast_sound"].Length == 0)
                yield return $"{skill.Place}: the skill {skill["idx"]} is silent";
        }
    }

    /// <summary>
    /// Reports actors between the two bounds that have no IDLE entry among their skill_triggers.
    /// The bracket and comma in the search keep longer names that contain IDLE from counting.
    /// </summary>
    private static IEnumerable<string> CheckActors(Tables tables) => tables["Actor"].Rows
        .Where(static actor => actor.Number("idx") is > FirstGreat and < EndOfBosses)
        .Where(static actor => !actor["skill_triggers"].Contains("[IDLE,", StringComparison.Ordinal))
        .Select(static actor => $"{actor.Place}: {actor["name_idx.en"]} {actor["idx"]} only ever strikes");

    /// <summary>
    /// Reads special_weapon_idx, which EquipmentRows.CompleteSpecial writes into the hero's row, so
    /// this has to come after EquipmentRows.Add; before it, armed heroes would be reported for want
    /// of a weapon.
    /// </summary>
    private static IEnumerable<string> CheckHeroes(Tables tables)
    {
        foreach (var hero in tables["Hero"].Rows)
        {
            if (hero.Number("grade") >= LeastOfArmed && hero["special_weapon_idx"].Length == 0)
                yield return $"{hero.Place}: hero {hero["idx"]} has no row in Equipment: a weapon of their own";
            // Whole division finds the owner: skills 2001900 to 2001999 belong to hero 20019.
            // Skills without an active effect are left out and so never count as a second one.
            var skills = tables["Skill"].Rows.Where(skill => skill.Number("idx") / 100 == hero.Number("idx") && skill["active_effect_idx"].Length > 0);
            // Other active types may occur as often as they like. The finding points to the last
            // row of the group.
            foreach (var kind in skills.GroupBy(static skill => skill["active_type"]).Where(static kind => kind.Key is "MANUAL" or "AUTO" && kind.Count() > 1))
                yield return $"{kind.Last().Place}: hero {hero["idx"]} has two {kind.Key} skills; windows show one";
        }
    }

    /// <summary>Whoever strikes from afar comes no nearer for a skill.</summary>
    private static IEnumerable<string> CheckReach(Tables tables)
    {
        foreach (var fighter in tables["Actor"].Rows.Where(static actor => actor["actor_type"] is "HERO" or "PLAYER"))
        {
            // The first of the attack skills sets the distance at which the fighter stands. If no
            // such skill is found, blow is null, the comparison below is false for each skill, and
            // the fighter yields no finding.
            var blow = tables["Skill"].Find(fighter["attack_skills"].Split(',')[0]);
            // Only manual skills aimed at enemies matter, and one with the same range as the blow
            // passes. The query is lazy and uses the blow of this turn of the loop.
            var shorter = tables["Skill"].Rows.Where(skill => skill["active_type"] == "MANUAL" && skill["target"] == "ENEMY"
                && skill.Number("active_target_range") < blow?.Number("active_target_range"));
            // Triggers end in the skill's idx, so the comma before and the bracket after it make
            // the whole number match and not a part of a longer one.
            foreach (var skill in shorter.Where(skill => fighter["skill_triggers"].Contains($",{skill["idx"]}]", StringComparison.Ordinal)))
            {
                yield return $"{skill.Place}: the skill {skill["idx"]} reaches less far than the {fighter["stat_type"]} of {fighter["idx"]}, "
                    + "who comes no nearer";
            }
        }
    }

    private static IEnumerable<string> CheckTurrets(Tables tables)
    {
        foreach (var turret in tables["Actor"].Rows.Where(static actor => actor["actor_type"] == "TURRET"))
        {
            // The whole cell is used as one key, not split at commas as in CheckReach, so a turret
            // has to name a single attack skill that exists.
            var skill = tables["Skill"].Find(turret["attack_skills"])!;
            if (!SkillTexts.SpawnsOf(tables, skill).Any())
                yield return $"{turret.Place}: {turret["name_idx.en"]} hits nobody: a turret only aims, so it has to shoot something";
        }
    }

    /// <summary>What is thrown lands, and what circles gets out of whoever shoots it.</summary>
    private static IEnumerable<string> CheckShots(Tables tables)
    {
        foreach (var shot in tables["Projectile"].Rows)
        {
            var speed = shot.Number("move_speed_ratio");
            // For the spiral test below: it turns by ticks * speed * 0.00001 degrees, and a radian
            // is about 57.3 degrees, so ticks * speed has to reach about 5.73 million. A shot that
            // lives 100 ticks needs a speed of about 57300.
            var ticks = TickController.SecondRatioToTick(shot.Number("duration_ratio"));
            // Concerns thrown shots without a collider radius. A speed of twice the Ratio passes;
            // zero, or one and a half times the Ratio, is reported.
            if (shot["move_type"] == "PARABOLA" && shot.Number("collider_radius") == 0 && (speed == 0 || speed % GameUtil.Ratio != 0))
                yield return $"{shot.Place}: {shot["idx"]} never lands: only whole multiples of {GameUtil.Ratio} count for what is thrown";
            // After a turn of one radian it is as far out as the greatest are wide.
            if (shot["move_type"] == "SPIRAL" && float.DegreesToRadians(ticks * speed * 0.00001f) < 1)
                yield return $"{shot.Place}: {shot["idx"]} circles inside who shoots it";
        }
    }

    /// <summary>Areas stay until their last blow.</summary>
    private static IEnumerable<string> CheckAreas(Tables tables)
    {
        // Areas with a blank duration are passed over, as there is no end to compare with.
        foreach (var area in tables["AreaEffect"].Rows.Where(static area => area["action_type"] == "NONE" && area["duration_ratio"].Length > 0))
        {
            var between = area.Number("update_delay_ratio");
            // Without a first delay of its own, an area waits as long for its first blow as
            // between two blows.
            var first = TickController.SecondRatioToTick(area["first_delay_ratio"].Length > 0 ? area.Number("first_delay_ratio") : between);
            // Each further blow costs the delay and one tick more, and one tick is added at the
            // end. With 10 ticks before the first blow, 10 between and 3 blows, that is 10 + 2 *
            // 11 + 1 = 33.
            var last = first + (area.Number("update_count") - 1) * (TickController.SecondRatioToTick(between) + 1) + 1;
            // Ending on the very tick is enough: in that example a duration of 33 ticks passes and
            // one of 32 is reported.
            if (last > TickController.SecondRatioToTick(area.Number("duration_ratio")))
                yield return $"{area.Place}: {area["idx"]} is gone before it has struck {area["update_count"]} times";
        }
    }

    private static IEnumerable<string> CheckStuns(Tables tables)
    {
        // StunnedBy divides a hero's stuns by the skill's cooldown at its shortest and gives 0 for
        // skills outside the heroes' numbers. A stun of 2000 on a cooldown of 20000 is 2000 /
        // 15000, or about .13; three such skills make .4, which is over a third. The sum runs over
        // all heroes, so a new stun anywhere can tip it.
        if (tables["Skill"].Rows.Where(static skill => skill["active_type"] == "MANUAL").Sum(skill => StunnedBy(tables, skill)) is > MostStunned and var share)
            yield return $"Skill: one team can stun a boss for {share:P0} of a fight";
    }

    /// <summary>The share of the time. Who is only held goes on striking.</summary>
    private static double StunnedBy(Tables tables, Row skill) => skill.Number("idx") / 100 is >= FirstHero and < EndOfHeroes
        ? tables["Effect"].Rows.Where(effect => effect["buff_type"] == "STUN" && effect.Number("idx") / 1000 == skill.Number("idx") / 100)
            .Sum(effect => effect.Number("duration_ratio") / (LeastCooldown * skill.Number("active_cooltime_ratio")))
        : 0;
}
