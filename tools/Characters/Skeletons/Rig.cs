using System.Globalization;

namespace Quellmoor.Characters;

/// <summary>A bone as authored: its joint where it sits in the drawn figure (feet at 0,0, y down) and its turn at rest.</summary>
/// <param name="Sway">Above 0: hair, cloth or a tail, which hangs and lags behind the body by itself (see <see cref="Art.Sway"/>).</param>
public sealed record Joint(string Name, string Parent, float X, float Y, float Turn = 0, float Sway = 0);

/// <summary>A leg whose foot stays where it is put: its bones above and, if it has a knee, below it, and the drawn foot.</summary>
/// <param name="Foot">A bone that keeps flat on the ground and rolls from heel to toe; the place is its ankle.</param>
public sealed record Leg(string Upper, string? Lower, string? Foot, float FootX, float FootY);

/// <summary>
/// A skeleton as authored, in short texts.
/// <code>
/// bones       name parent x,y [turn] [~sway]; …          "ground" and "root" are always there
/// slots       slot:bone …                                in drawing order; "slot" alone: the bone of that name;
///                                                        "-" at the end: empty until an animation fills it
/// feet        leg:x,y leg+shin:x,y leg+shin+foot:x,y …    these feet keep to the ground when an animation leaves their leg alone
/// animations  one block each:
///
/// name seconds [once] [@300]  so many units a second over the ground, when no step tells: hair and cloth stream behind
/// name = other               the same movement under another name
/// bone.r 0~5@.2*2            a swing between two values, with its phase and its number of times
/// bone.x 0:0 .2:-12 .6:0     keys (r x y s sx sy a); "all.a" is the whole figure's opacity
/// bone.r / 0:0 .5:-360       keys with an even speed between them
/// arm.aim 0:rest .3:90       the direction of a limb in the figure, whatever the body does: 0 hangs, 90 forward
/// leg.step 30,18@.5          a stride: reach, lift, phase
/// leg.foot 0:0,0 .3:20,0     where the foot goes, from its place at rest
/// face= 0:angry .5:face      pictures of a slot ("-": none)
/// </code>
/// </summary>
public sealed record Rig(string Name, string Bones, string Slots, string Feet, string Animations)
{
    public Joint[] Joints { get; } = [new("ground", "", 0, 0), new("root", "", 0, 0), .. Items(Bones).Select(ToJoint)];

    public Leg[] Legs { get; } = [.. Words(Feet).Select(ToLeg)];

    /// <summary>The bone of each slot.</summary>
    public Dictionary<string, string> SlotBones() => Words(Slots).Select(ToSlot).ToDictionary(slot => slot.Name, slot => slot.Bone);

    public Skeleton Build()
    {
        var at = Joints.ToDictionary(j => j.Name);
        Bone ToBone(Joint j) => j.Parent == ""
            ? new(j.Name, null, j.X, -j.Y, j.Turn)
            : new(j.Name, j.Parent, j.X - at[j.Parent].X, at[j.Parent].Y - j.Y, j.Turn);
        var skeleton = new Skeleton(Name, [.. Joints.Select(ToBone)], [.. Words(Slots).Select(ToSlot)], []);
        var motion = new Motion(this, skeleton);
        foreach (var block in Animations.Split("\n\n", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            Parse(block, skeleton, motion);
        Check(skeleton);
        return skeleton;
    }

    public static string[] Words(string text) => text.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static Joint ToJoint(string text)
    {
        var w = Words(text);
        var at = w[2].Split(',');
        var sway = w.FirstOrDefault(x => x.StartsWith('~'));
        return new(w[0], w[1], Number(at[0]), Number(at[1]), w.Length > 3 && w[3] != sway ? Number(w[3]) : 0,
            sway is null ? 0 : Number(sway[1..]));
    }

    private static Leg ToLeg(string word)
    {
        var part = word.Split(':', ',');
        var bones = part[0].Split('+');
        return new(bones[0], bones.ElementAtOrDefault(1), bones.ElementAtOrDefault(2), Number(part[1]), Number(part[2]));
    }

    /// <summary>A misspelt name would otherwise just not move.</summary>
    private void Check(Skeleton skeleton)
    {
        var known = skeleton.Bones.Select(b => b.Name).Concat(skeleton.Slots.Select(s => s.Name)).Append("all").ToHashSet();
        foreach (var (name, a) in skeleton.Animations)
            foreach (var target in a.Channels.Select(c => c.Target).Concat(a.Swaps.Select(s => s.Slot)).Where(t => !known.Contains(t)))
                throw new($"{Name}: {name} moves {target}, which does not exist");
    }

    private static Slot ToSlot(string word)
    {
        var part = word.TrimEnd('-').Split(':');
        return new(part[0], part[^1], word.EndsWith('-') ? null : part[0]);
    }

    private static void Parse(string block, Skeleton skeleton, Motion motion)
    {
        var lines = block.Split('\n', StringSplitOptions.TrimEntries);
        var head = Words(lines[0]);
        if (head[1] == "=") { skeleton.Animations[head[0]] = skeleton.Animations[head[2]]; return; }
        var speed = head.FirstOrDefault(static word => word[0] == '@') is { } word ? Number(word[1..]) : 0;
        var a = new Animation(Number(head[1]), !head.Contains("once"), speed, [], []);
        var goals = new List<string[]>();
        foreach (var item in lines.Skip(1).SelectMany(Items))
        {
            var words = Words(item);
            if (words[0].EndsWith('='))
                a.Swaps.AddRange(words.Skip(1).Select(w => ToSwap(words[0][..^1], w)));
            else if (words[0].Split('.')[1] is "aim" or "step" or "foot")
                goals.Add(words);
            else
                a.Channels.AddRange(ToChannels(words, a.Duration));
        }
        skeleton.Animations[head[0]] = motion.Solve(a, goals);
    }

    private static Swap ToSwap(string slot, string word)
    {
        var part = word.Split(':');
        return new(slot, Number(part[0]), part[1] == "-" ? null : part[1]);
    }

    private static IEnumerable<Channel> ToChannels(string[] words, float duration)
    {
        var target = words[0].Split('.');
        bool swing = words[1].Contains('~'), even = words[1] == "/";
        var keys = swing ? Swing(words[1], duration)
            : [.. words.Skip(even ? 2 : 1).Select(w => w.Split(':')).Select(w => new Key(Number(w[0]), Number(w[1])))];
        string curve = swing || even ? "linear" : "smooth";
        if (target[1] == "s")
        {
            yield return new(target[0], "sx", curve, keys);
            yield return new(target[0], "sy", curve, keys);
            yield break;
        }
        yield return new(target[0], target[1], curve, keys);
        // the shadow follows along the ground, never up
        if (target is ["root" or "hips" or "body", "x"])
            yield return new("ground", "x", curve, keys);
    }

    private static Key[] Swing(string text, float duration)
    {
        var part = text.Split('~', '@', '*');
        float low = Number(part[0]), high = Number(part[1]), phase = text.Contains('@') ? Number(part[2]) : 0,
            times = text.Contains('*') ? Number(part[^1]) : 1;
        int steps = (int)(12 * times);
        return [.. Enumerable.Range(0, steps + 1).Select(i => (float)i / steps)
            .Select(u => new Key(u * duration, low + (high - low) * (.5f - .5f * MathF.Cos((u * times - phase) * MathF.Tau))))];
    }

    private static string[] Items(string text) => text.Split([';', '\n'],
        StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}
