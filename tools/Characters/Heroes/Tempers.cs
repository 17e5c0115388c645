using System.Globalization;
using System.Text.RegularExpressions;

namespace Quellmoor.Characters;

/// <summary>
/// Five ways in which heroes hold themselves. Each changes the movements that all of them share, in the notation of <see cref="Rig"/>;
/// a number in place of keys moves the whole course by so much.
/// </summary>
public static partial class Tempers
{
    /// <param name="Always">Also while somebody runs and strikes.</param>
    /// <param name="AtRest">Only while somebody stands.</param>
    private sealed record Temper(string Always, string AtRest);

    private static readonly string[] rests = ["idle", "idle0", "wait"];
    private static readonly string[] others = ["run", "dash", "walk1", "buff0", "attack0", "attack1", "attack2"];

    private static readonly Dictionary<string, Temper> all = new()
    {
        // chin up, chest out, heels together
        ["proud"] = new("torso.r 6; head.r 5", "hips.y 3~0; torso.sy 1~1.03@.1; leg_f.foot 0:-9,0; leg_n.foot 0:5,0; arm_f.r 4"),
        // ducks, looks up from below, weighs from one foot to the other
        ["sly"] = new("torso.r -14; head.r 8", "hips.y -10~-13*2; hips.x -7~3; leg_f.foot 0:14,0; leg_n.foot 0:-10,0; arm_n.r -8; arm_f.r -10"),
        // stands like a wall, head between the shoulders, breathes slowly
        ["heavy"] = new("torso.r -5; head.y -6; head.r -3",
            "hips.y -5~-9; torso.sx 1.03~1.07@.1; leg_f.foot 0:13,0; leg_n.foot 0:-13,0; arm_n.r -12; arm_f.r 14"),
        // sways like a reed and looks at something far away
        ["dreamy"] = new("torso.r 5; head.r 10", "hips.y 2~-2@.3; hips.x -8~4; torso.r 2~11@.1; head.r 16~5@.15; leg_f.foot 0:4,5; arm_f.r -16"),
        // on the toes, half on the way already
        ["eager"] = new("torso.r -10; head.r 9", "hips.y 3~-6*2; hips.x 6~8; leg_f.foot 0:12,0; leg_n.foot 0:-12,6; arm_f.r 18; fore_f.r 14"),
    };

    /// <summary>All animations of a hero, as somebody of that temper does them.</summary>
    public static string Apply(string? name, string animations)
    {
        if (name is null)
            return animations;
        var temper = all[name];
        return string.Join("\n\n", animations.Split("\n\n", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(block =>
        {
            var animation = block[..block.IndexOf(' ')];
            var isRest = rests.Contains(animation);
            return isRest || others.Contains(animation) ? Change(block, isRest ? $"{temper.AtRest}; {temper.Always}" : temper.Always) : block;
        }));
    }

    private static string Change(string block, string changes)
    {
        var lines = block.Split('\n', 2);
        var items = lines[1].Split([';', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).ToList();
        var replaced = new HashSet<string>();
        foreach (var change in changes.Split("; "))
        {
            var (target, keys) = (change[..change.IndexOf(' ')], change[(change.IndexOf(' ') + 1)..]);
            var present = items.FindIndex(item => item.StartsWith(target + ' ', StringComparison.Ordinal));
            // Arms that point somewhere go on pointing there; what was replaced has the temper in it.
            if (replaced.Contains(target) || items.Exists(item => item.StartsWith(target.Split('.')[0] + ".aim", StringComparison.Ordinal)))
                continue;
            var isCourse = keys.Contains(':', StringComparison.Ordinal) || keys.Contains('~', StringComparison.Ordinal);
            if (isCourse)
                replaced.Add(target);
            if (present < 0)
                items.Add(isCourse ? change : $"{target} 0:{keys}");
            else
                items[present] = isCourse ? change : Move(items[present], Rig.Number(keys));
        }
        return $"{lines[0]}\n{string.Join("; ", items)}";
    }

    private static string Move(string item, float by) =>
        Value().Replace(item, match => match.Groups[1].Value + Write(Rig.Number(match.Groups[2].Value) + by));

    private static string Write(float number) => number.ToString("0.###", CultureInfo.InvariantCulture);

    /// <summary>What stands behind the time of a key, or on either side of a swing.</summary>
    [GeneratedRegex(@"((?<=\s)(?=[-\d.]+~)|:|~)(-?[\d.]+)")]
    private static partial Regex Value();
}
