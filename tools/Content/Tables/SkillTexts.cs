/*
 * Builds Korean and English descriptions for skills that have a Korean name but no Korean
 * description. `Add` starts at a skill's effects, follows the shots and areas they spawn down to
 * the effects behind those, and joins the sentences found there. A `Scope` goes down with this
 * walk, since how many are struck and how often is settled on the way but worded only at the end.
 * `SpawnsOf`, `SpawnsBehind` and `HitsSeveral` read the same links but give values, not words.
 * Nothing is kept between calls; the linked tables must be filled before `Add` runs.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <summary>Says in words what the effects of a skill do, so that no description is ever out of date.</summary>
public static partial class SkillTexts
{
    /// <summary>No party has more.</summary>
    public const int Everybody = 12;

    /// <summary>Columns with what awakenings change in a skill.</summary>
    public const string KoreanGrowth = ".growth_korean", EnglishGrowth = ".growth_english";

    /// <summary>How many an area strikes: all who stand there.</summary>
    private const int Everyone = 1000;

    /// <summary>How many something strikes that goes about: all whom it meets.</summary>
    private const int Passing = 1001;

    /// <summary>The target of an aura, which no skill has: all who stand around the hero.</summary>
    private const string Around = "AROUND";

    /// <summary>Points: smaller areas are meant for one.</summary>
    private const int Wide = 60;

    /// <param name="Most">How many enemies it meets.</param>
    /// <param name="Times">How often it meets each of them.</param>
    private sealed record Scope(int Most, int Times);

    public static void Add(Tables tables)
    {
        foreach (var skill in tables["Skill"].Rows.Where(static skill => skill["name_idx.ko"].Length > 0 && skill["description_idx.ko"].Length == 0))
        {
            // The walk starts with the skill's own number of targets, each met once. What
            // awakenings change comes last. Pairs without Korean text drop out together with their
            // English half, so a sentence needs both.
            var sentences = Describe(tables, skill, skill["active_effect_idx"], new Scope(skill.Number("active_target_max"), 1))
                .Append((Korean: skill[KoreanGrowth], English: skill[EnglishGrowth]))
                .Where(static sentence => sentence.Korean.Length > 0).ToArray();
            skill.Fill(("description_idx.ko", string.Join(' ', sentences.Select(static sentence => sentence.Korean))),
                ("description_idx.en", string.Join(' ', sentences.Select(static sentence => sentence.English))));
        }
    }

    /// <summary>The kinds and numbers of what a skill brings into the battle, in its order.</summary>
    public static IEnumerable<(string Kind, string Key)> SpawnsOf(Tables tables, Row skill) => EffectsOf(tables, skill["active_effect_idx"])
        .Where(static effect => effect["effect_type"] == "SPAWN")
        .Select(ParamsOf)
        .Select(static param => (param[0], param[1]));

    /// <summary>Areas strike whoever stands there; shots may go through several.</summary>
    public static bool HitsSeveral(Tables tables, string kind, string key) => kind == "AREA_EFFECT"
        ? tables["AreaEffect"].Find(key)!["collider_x"].Length > 0
        : tables["Projectile"].Find(key) is { } shot
            && (MostOf(shot) > 1 || SpawnsBehind(tables, kind, key).Any(spawn => HitsSeveral(tables, spawn.Kind, spawn.Key)));

    /// <summary>What a shot brings where it strikes.</summary>
    public static IEnumerable<(string Kind, string Key)> SpawnsBehind(Tables tables, string kind, string key) => kind == "PROJECTILE"
        ? SpawnsOf(tables, new Row("") { ["active_effect_idx"] = tables["Projectile"].Find(key)!["active_script"] })
        : [];

    /// <param name="effects">"[20009103][20009102,1500]"</param>
    private static IEnumerable<(string Korean, string English)> Describe(Tables tables, Row skill, string effects, Scope scope) =>
        EffectsOf(tables, effects).SelectMany(effect => Describe(tables, skill, effect, scope));

    /// <summary>Behind a shot or an area lie the effects that say what the skill does.</summary>
    private static IEnumerable<(string Korean, string English)> Describe(Tables tables, Row skill, Row effect, Scope scope)
    {
        // This has to come before the parameters are read: a dash is no SPAWN, so it would go on
        // to be parsed for a number and need a sentence of its own.
        if (effect["effect_type"] == "DASH")
            return [];
        var values = ParamsOf(effect);
        // An aura is asked for before SPAWN because its second parameter is the key of an area,
        // not an amount.
        if (effect["buff_type"] == "AURA_AREA_EFFECT")
        {
            var friends = new Row(skill.Place) { ["target"] = Around };
            var aura = tables["AreaEffect"].Find(values[1])!;
            return Describe(tables, friends, aura["update_script"], scope with { Times = Math.Max(1, aura.Number("update_count")) });
        }
        // The amount stands behind the kind, or one further for a stat: "[STAT,ATK,10000]" gives
        // 10000 from index 2.
        if (effect["effect_type"] != "SPAWN")
            return [DescribeEffect(tables, skill, effect, scope, int.Parse(values[values[0] == "STAT" ? 2 : 1]))];
        if (values[0] == "ACTOR")
            return [DescribeHelper(tables, values[1])];
        var thing = tables[values[0] == "PROJECTILE" ? "Projectile" : "AreaEffect"].Find(values[1])!;
        if (thing["target"] == "RESURRECTION" || thing["action_type"] == "CHAIN")
            return [DescribeArea(tables, values[1])];
        // Columns that stand side by side meet each enemy once; traps shoot one after the other, each at one.
        var isTrap = thing["action_type"] == "FIRE";
        // With a `loop_count` of 3, an OFFSET spawn still counts once, but as a trap it counts
        // three times. Counts below one are taken as one, or the product would fall to zero.
        var times = scope.Times * (effect["active_type"] == "OFFSET" && !isTrap ? 1 : Math.Max(1, effect.Number("loop_count")));
        // A shot can only raise the number of enemies, so a larger one from further up stays. An
        // area of at least 60 replaces it with one of the two marks for "all"; traps and smaller
        // areas keep it. Repeats multiply: two loops of an area with three updates make six.
        var within = values[0] == "PROJECTILE"
            ? new Scope(Math.Max(scope.Most, MostOf(thing)), times)
            : new Scope(
                isTrap || thing.Number("collider_x") < Wide ? scope.Most : thing["move_type"] == "ROUND" ? Passing : Everyone,
                times * Math.Max(1, thing.Number("update_count")));
        // Two lists can be joined without a separator because `EffectsOf` looks only for opening
        // brackets. The walk ends at effects that spawn nothing, so no spawn may lead back to
        // itself.
        return Describe(tables, skill, thing["update_script"] + thing["active_script"], within);
    }

    /// <summary>
    /// Three actions of two shots each make 6; a `multiple_count` of zero still leaves 3.
    /// </summary>
    private static int MostOf(Row shot) => shot.Number("action_count") * Math.Max(1, shot.Number("multiple_count"));

    /// <summary>
    /// Words a single effect that spawns nothing. `number` is the raw amount from its parameters,
    /// and `scope` matters only for damage and for healing that repeats.
    /// </summary>
    private static (string Korean, string English) DescribeEffect(Tables tables, Row skill, Row effect, Scope scope, int number)
    {
        // It lends an ability: its number stands there, the value with the ability.
        if (effect["buff_type"] == "ADD_ABILITY")
            number = int.Parse(tables["Ability"].Find(number)!["param"].Split(',')[1]);
        // Damage is known by `effect_type`, all the rest by `buff_type`, so it must leave before
        // the switch, which would throw for it.
        if (effect["effect_type"] == "DAMAGE")
            return DescribeDamage(effect, scope, number);
        // Amounts are hundredths of a percent and durations ten-thousandths of a second: 1500
        // reads as 15%, 25000 as 2.5 s. COOLTIME_RECOVERY is the exception: its amount is a time,
        // so it is divided by 10000 below.
        var percent = Round(number / 100m);
        var time = Round(effect.Number("duration_ratio") / 10000m);
        var (who, whose) = Friends(skill, effect);
        // A kind of buff without a case here throws with the place of its row and stops `Add`, so
        // a new one needs its sentence first. An empty pair says on purpose that there is nothing
        // to tell.
        return effect["buff_type"] switch
        {
            "STUN" => ($"{time}초 동안 기절시켜요.", $"Stuns for {time} s."),
            "HOLD_MOVE" => ($"{time}초 동안 붙들어요.", $"Holds for {time} s."),
            "MOVE_SPEED_DOWN" => ($"{time}초 동안 걸음을 {percent}% 늦춰요.", $"Slows by {percent}% for {time} s."),
            "ATK_DOWN" => ($"{time}초 동안 공격력을 {percent}% 낮춰요.", $"Lowers attack by {percent}% for {time} s."),
            "DEF_DOWN" => ($"{time}초 동안 방어력을 {percent}% 낮춰요.", $"Lowers defence by {percent}% for {time} s."),
            "EVADE_RATIO_DOWN" => ($"{time}초 동안 회피를 {percent}% 낮춰요.", $"Lowers evasion by {percent}% for {time} s."),
            "ADD_ABILITY" => ($"{time}초 동안 {who} 기본 공격 +{percent}%.", $"{Capital(whose)} basic hits +{percent}% for {time} s."),
            "EVADE_RATE_UP" => ($"{time}초 동안 {who} 회피 +{percent}%.", $"{Capital(whose)} evasion +{percent}% for {time} s."),
            "CRI_RATE_UP" => ($"{time}초 동안 {who} 치명타 확률 +{percent}%.", $"{Capital(whose)} critical chance +{percent}% for {time} s."),
            "CRI_DAMAGE_RATIO_UP" => ($"{time}초 동안 {who} 치명타 피해 +{percent}%.", $"{Capital(whose)} critical damage +{percent}% for {time} s."),
            "DAMAGE_RATIO_UP" => ($"{time}초 동안 {who} 피해 +{percent}%.", $"{Capital(whose)} damage +{percent}% for {time} s."),
            "HP_RATIO_RECOVERY" => ($"{who} 체력을 {percent}%{(scope.Times > 1 ? $"씩 {scope.Times}번" : "")} 채워요.",
                $"Restores {percent}% of {whose} hit points{(scope.Times > 1 ? $", {scope.Times} times" : "")}."),
            "ADD_DAMAGE_IMMUNE" => ($"{time}초 동안 피해를 받지 않아요.", $"Takes no damage for {time} s."),
            "COOLTIME_RECOVERY" => ($"{who} 스킬 대기 시간을 {Round(number / 10000m)}초 줄여요.",
                $"{Capital(whose)} skills are ready {Round(number / 10000m)} s sooner."),
            "RESURRECTION" => ($"쓰러진 영웅이 체력 {percent}%로 일어나요.", $"Heroes who are down get up with {percent}% of hit points."),
            "SUPER_ARMOR" => ("", ""),   // part of a rush that is described already
            var buff => throw new InvalidDataException($"{effect.Place}: SkillTexts has no sentence for {buff}"),
        };
    }

    /// <summary>
    /// `ratio` is in hundredths of a percent of attack: 12550 reads as 125.5%.
    /// </summary>
    private static (string, string) DescribeDamage(Row effect, Scope scope, int ratio)
    {
        var percent = Round(ratio / 100m);
        var most = scope.Most;
        // The effect's own loops multiply what the walk has gathered: a scope of 2 and a
        // `loop_count` of 3 read as 6 times. One time or less is not mentioned.
        var times = scope.Times * effect.Number("loop_count");
        // The marks 1001 and 1000 are compared first, since both are also greater than 1 and would
        // read as "up to 1000 enemies".
        var (korean, english) = most == Passing ? ("닿는 적마다", "each enemy it passes")
            : most == Everyone ? ("그 자리의 모든 적에게", "all enemies there")
            : most > 1 ? ($"최대 {most}명의 적에게", $"up to {most} enemies") : ("적 하나에게", "one enemy");
        var push = effect.Number("knockback") > 0;
        return ($"{korean} 공격력 {percent}%의 피해를 {(times > 1 ? $"{times}번 " : "")}{(push ? "주고 밀어내요" : "줘요")}.",
            $"Deals {percent}% of attack to {english}{(times > 1 ? $", {times} times" : "")}{(push ? ", and pushes back" : "")}.");
    }

    /// <summary>
    /// The time comes from the helper's own row in `Actor`, not from the effect that calls it.
    /// </summary>
    private static (string, string) DescribeHelper(Tables tables, string idx)
    {
        var helper = tables["Actor"].Find(idx)!;
        var time = Round(helper.Number("duration_ratio") / 10000m);
        return helper["actor_type"] == "MINION"
            ? ($"{time}초 동안 {helper["name_idx.ko"]} 소환: 함께 싸워요.", $"{helper["name_idx.en"]} fights along for {time} s.")
            : ($"{time}초 동안 {helper["name_idx.ko"]} 소환: 곁에서 적을 쏴요.", $"{helper["name_idx.en"]} shoots at enemies for {time} s.");
    }

    /// <summary>
    /// Only areas that raise the fallen or leap on get a sentence here; any other gives an empty
    /// pair, which `Add` drops.
    /// </summary>
    private static (string, string) DescribeArea(Tables tables, string idx)
    {
        var area = tables["AreaEffect"].Find(idx)!;
        if (area["target"] == "RESURRECTION")
            return ("쓰러진 영웅을 일으켜 세워요. 다른 플레이어와 함께하거나 겨룰 때는 안 돼요.",
                "Heroes who are down get up again, but not in fights with or against other players.");
        if (area["action_type"] != "CHAIN")
            return ("", "");
        // Trimming only the outer brackets works for a script with a single bare number, such as
        // "[20009103]". With several records or a second value the key would not be found. The
        // last parameter is the amount, with or without a stat before it.
        var strike = tables["Effect"].Find(area["active_script"].Trim('[', ']'))!;
        var percent = Round(int.Parse(ParamsOf(strike)[^1]) / 100m);
        return ($"다음 적에게 튀어, 맞은 적마다 공격력 {percent}%의 피해를 줘요.", $"Then leaps from enemy to enemy for {percent}% of attack each.");
    }

    private static (string Korean, string English) Friends(Row skill, Row effect) =>
        effect["target"] == "SELF" || skill["target"] == "SELF" ? ("자신의", "own")
        : skill["target"] == Around ? ("곁에 있는 모두의", "nearby heroes'")
        : skill.Number("active_target_max") is var most && most >= Everybody ? ("모두의", "everybody's")
        : ($"체력이 가장 낮은 {most}명의", $"the {most} most hurt heroes'");

    /// <summary>
    /// "[20009103][20009102,1500]" gives the rows 20009103 and 20009102, in this order; the 1500 is
    /// ignored. Empty text gives none, and numbers that `Effect` does not have are passed over
    /// silently.
    /// </summary>
    private static IEnumerable<Row> EffectsOf(Tables tables, string effects) =>
        Records().Matches(effects).Select(record => tables["Effect"].Find(record.Groups[1].Value)).OfType<Row>();

    /// <summary>"[STAT,ATK,10000]": what an effect does, to what, how much.</summary>
    private static string[] ParamsOf(Row effect) => effect["effect_param"].Trim('[', ']').Split(',');

    /// <summary>
    /// The text must not be empty, which holds for what `Friends` gives.
    /// </summary>
    private static string Capital(string text) => char.ToUpperInvariant(text[0]) + text[1..];

    /// <summary>
    /// Keeps at most two decimals and no trailing zeros, with a point on every machine: 15.00
    /// becomes "15", 2.50 becomes "2.5".
    /// </summary>
    private static string Round(decimal value) => value.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>
    /// No closing bracket is asked for, so records with further values after the number match too.
    /// </summary>
    [GeneratedRegex(@"\[(\d+)")]
    private static partial Regex Records();
}
