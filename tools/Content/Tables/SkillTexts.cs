using System.Globalization;
using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <summary>Says in words what the effects of a skill do, so that no description is ever out of date.</summary>
public static partial class SkillTexts
{
    private const int Everybody = 12;

    public static void Add(Tables tables)
    {
        var effects = tables["Effect"].Rows.ToLookup(static effect => effect["idx"]);
        foreach (var skill in tables["Skill"].Rows.Where(static skill => skill["name_idx.ko"].Length > 0
            && skill["description_idx.ko"].Length == 0))
        {
            var sentences = Records().Matches(skill["active_effect_idx"]).SelectMany(record => effects[record.Groups[1].Value])
                .Select(effect => Describe(tables, skill, effect)).Where(static sentence => sentence.Korean.Length > 0).ToArray();
            skill.Fill(("description_idx.ko", string.Join(' ', sentences.Select(static sentence => sentence.Korean))),
                ("description_idx.en", string.Join(' ', sentences.Select(static sentence => sentence.English))));
        }
    }

    private static (string Korean, string English) Describe(Tables tables, Row skill, Row effect)
    {
        var values = effect["effect_param"].Trim('[', ']').Split(',');
        var number = int.Parse(values[^1], CultureInfo.InvariantCulture);
        if (effect["effect_type"] == "DAMAGE")
            return DescribeDamage(skill, effect, number);
        if (effect["effect_type"] == "SPAWN")
            return DescribeHelper(tables, values);
        var (percent, time) = (Round(number / 100m), Round(effect.Number("duration_ratio") / 10000m));
        var (who, whom) = Friends(skill, effect);
        return effect["buff_type"] switch
        {
            "STUN" => ($"{time}초 동안 기절시켜요.", $"Stuns for {time} s."),
            "HOLD_MOVE" => ($"{time}초 동안 붙들어요.", $"Holds for {time} s."),
            "MOVE_SPEED_DOWN" => ($"{time}초 동안 걸음을 {percent}% 늦춰요.", $"Slows by {percent} % for {time} s."),
            "ATK_DOWN" => ($"{time}초 동안 공격력을 {percent}% 낮춰요.", $"Lowers attack by {percent} % for {time} s."),
            "DEF_DOWN" => ($"{time}초 동안 방어력을 {percent}% 낮춰요.", $"Lowers defence by {percent} % for {time} s."),
            "EVADE_RATE_UP" => ($"{time}초 동안 {who} 회피 +{percent}%.", $"{whom}: evasion +{percent} % for {time} s."),
            "CRI_RATE_UP" => ($"{time}초 동안 {who} 치명타 확률 +{percent}%.", $"{whom}: critical chance +{percent} % for {time} s."),
            "CRI_DAMAGE_RATIO_UP" => ($"{time}초 동안 {who} 치명타 피해 +{percent}%.", $"{whom}: critical damage +{percent} % for {time} s."),
            "DAMAGE_RATIO_UP" => ($"{time}초 동안 {who} 피해 +{percent}%.", $"{whom}: damage +{percent} % for {time} s."),
            "HP_RATIO_RECOVERY" => ($"{who} 체력을 {percent}% 채워요.", $"{whom}: {percent} % of hit points back."),
            "ADD_DAMAGE_IMMUNE" => ($"{time}초 동안 피해를 받지 않아요.", $"Takes no damage for {time} s."),
            "COOLTIME_RECOVERY" => ($"{who} 기술 대기 시간을 {Round(number / 10000m)}초 줄여요.",
            $"{whom}: skills are ready {Round(number / 10000m)} s sooner."),
            "RESURRECTION" => ($"쓰러진 영웅이 체력 {percent}%로 일어나요.", $"Heroes who are down get up with {percent} % of hit points."),
            _ => ("", ""),
        };
    }

    private static (string, string) DescribeDamage(Row skill, Row effect, int ratio)
    {
        var (percent, most, times) = (Round(ratio / 100m), skill.Number("active_target_max"), effect.Number("loop_count"));
        var (korean, english) = most > 1 ? ($"최대 {most}명의 적에게", $"up to {most} enemies") : ("적 하나에게", "one enemy");
        var push = effect.Number("knockback") > 0;
        return ($"{korean} 공격력 {percent}%의 피해를 {(times > 1 ? $"{times}번 " : "")}{(push ? "주고 밀어내요" : "줘요")}.",
            $"Deals {percent} % of attack to {english}{(times > 1 ? $", {times} times" : "")}{(push ? ", and pushes back" : "")}.");
    }

    private static (string, string) DescribeHelper(Tables tables, string[] record)
    {
        var helper = tables["Actor"].Rows.Find(actor => actor["idx"] == record[1])!;
        var time = Round(helper.Number("duration_ratio") / 10000m);
        return ($"{time}초 동안 곁에서 적을 쏴요: {helper["name_idx.ko"]}.", $"{helper["name_idx.en"]} shoots at enemies for {time} s.");
    }

    private static (string Korean, string English) Friends(Row skill, Row effect) =>
        effect["target"] == "SELF" || skill["target"] == "SELF" ? ("자신의", "Self")
        : skill.Number("active_target_max") is var most && most >= Everybody ? ("모두의", "Everybody") : ($"가장 다친 {most}명의",
            $"The {most} most hurt");

    private static string Round(decimal value) => value.ToString("0.##", CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\[(\d+)")]
    private static partial Regex Records();
}
