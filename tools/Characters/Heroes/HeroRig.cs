using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Quellmoor.Characters;

/// <summary>A hero's skeleton, and for each bone how drawings are fitted to it.</summary>
public sealed record HeroBody(Rig Rig, IReadOnlyDictionary<string, SKMatrix> Fits);

/// <summary>
/// The skeleton of all heroes. There is one for each kind of weapon: same bones, slots and names of animations,
/// another stance and other attacks. The main weapon is always in "weapon_0", whichever hand holds it.
/// </summary>
public static partial class HeroRig
{
    /// <summary>The middle of the head in the figure, and the scale at which heads are drawn.</summary>
    public const float HeadX = 5, HeadY = -177, HeadScale = .86f;

    /// <summary>Directions of arms and weapons at rest. Arms: 0 hangs, 90 points forward. Weapons: 0 points up, -90 forward.</summary>
    private sealed record Stance(float UpperNear, float LowerNear, float ItemNear, float UpperFar, float LowerFar, float ItemFar, float Muzzle);

    private static readonly Dictionary<string, Stance> stances = new()
    {
        ["dagger"] = new(-24, 22, 102, 40, 84, -32, 68),
        ["sword"] = new(-30, -4, 32, 42, 74, -2, 118),
        ["mace"] = new(-32, 2, 40, 42, 74, -2, 84),
        ["staff"] = new(-38, -14, 15, 32, 68, -4, 102),
        ["bow"] = new(-24, 14, -90, 58, 92, 8, 0),
    };

    private static readonly ConcurrentDictionary<(string, string, string?), HeroBody> made = [];

    /// <summary>The body for a weapon and a build, moved as a temper does.</summary>
    public static HeroBody Of(string weapon, string build = "even", string? temper = null) =>
        made.GetOrAdd((weapon, build, temper), _ => Make(weapon, Build.Of(build), temper));

    private static HeroBody Make(string weapon, Build build, string? temper)
    {
        var s = stances[weapon];
        // the bow is in the hand that points at the enemy
        var (near, far) = weapon == "bow" ? ("weapon_1", "weapon_0") : ("weapon_0", "weapon_1");
        string bones = $"""
            hips root 0,-66; center hips 0,-92; leg_f hips 12,-60 12; shin_f leg_f 12,-36 -8; foot_f shin_f 12,-14 -4; leg_n hips -9,-60 -8; shin_n leg_n -9,-36 -4; foot_n shin_n -9,-14 12
            torso hips 0,-70; skirt hips 0,-76; cape torso -6,-114 ~1; tail hips -12,-62 ~.8
            arm_f torso 19,-106 {s.UpperFar}; fore_f arm_f 19,-84 {s.LowerFar - s.UpperFar}; {far} fore_f 19,-60 {s.ItemFar - s.LowerFar}
            arm_n torso -18,-106 {s.UpperNear}; fore_n arm_n -18,-84 {s.LowerNear - s.UpperNear};
            {near} fore_n -18,-60 {s.ItemNear - s.LowerNear}
            head torso 2,-122; face_center head 12,-164; hair_back head -18,-190 ~.35; hair_tail head -43,-223 ~1
            hair_0 head -47,-170 ~1; hair_1 head -28,-160 ~.8; hair_lock head -42,-166 ~.5
            slash hips 6,-106; fire_view weapon_0 {(weapon == "bow" ? 19 : -18)},{-60 - s.Muzzle * 1.14f}
            """;
        string empty = weapon == "bow" ? "-" : "";                                                     // the arrow appears when it is drawn
        string slots = $"""
            shadow:ground cape back:torso tail hair_tail hair_1 hair_0 hair_back {far} fore_f arm_f
            foot_f shin_f leg_f foot_n shin_n leg_n torso skirt collar:torso slash- smear:weapon_0-
            head face:head beard:head horns:head hair_lock hair_front:head hat:head ears:head {near}{empty} fore_n arm_n
            """;
        var text = Tempers.Apply(temper, HeroMoves.Common + "\n\n" + HeroMoves.Of[weapon]).Replace("near.", near + ".").Replace("far.", far + ".")
            .Replace("lying", $"{-20 - build.Lift:0.##}");
        var fits = new Dictionary<string, SKMatrix>();
        var fitted = JointPlace().Replace(bones, match =>
        {
            SKPoint at = new(Rig.Number(match.Groups[2].Value), Rig.Number(match.Groups[3].Value));
            var name = match.Groups[1].Value;
            fits[name] = build.Fit(name, at.X);
            at = fits[name].MapPoint(at);
            return $"{match.Value[..match.Value.LastIndexOf(' ')]} {at.X:0.##},{at.Y:0.##}";
        });
        var feet = new[] { (Side: "f", X: 12), (Side: "n", X: -9) }.Select(foot =>
        {
            var at = fits[$"foot_{foot.Side}"].MapPoint(foot.X, -14);
            return $"leg_{foot.Side}+shin_{foot.Side}+foot_{foot.Side}:{at.X:0.##},{at.Y:0.##}";
        });
        var name = string.Join('_', new[] { "hero", weapon, build.Name == "even" ? null : build.Name, temper }.OfType<string>());
        return new(new(name, fitted, slots, string.Join(' ', feet), text), fits);
    }

    /// <summary>Name, parent and place of a bone.</summary>
    [GeneratedRegex(@"(\w+) \w+ (-?[\d.]+),(-?[\d.]+)")]
    private static partial Regex JointPlace();
}
