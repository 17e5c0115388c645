namespace Quellmoor.Characters;

/// <summary>
/// Turns what the author wants (this hand points there, this foot stays on the ground) into plain keys for the bones,
/// thirty a second, so that the game's player needs no solver.
/// </summary>
public sealed class Motion(Rig rig, Skeleton skeleton)
{
    private const float Contact = .42f;                   // share of a stride in which the foot is on the ground
    private const float ToeLength = 16, HeelLength = 7, Hang = 1.6f;   // how far a lifted foot hangs, in degrees for each unit
    private static readonly Channel Roll = new("foot", "r", "smooth",
        [new(0, 22), new(.09f, 0), new(.26f, 0), new(Contact, -42), new(.56f, -58), new(.85f, 10), new(1, 22)]);

    private static readonly Animation still = new(1, true, 0, [], []);
    private readonly Pose atRest = new(skeleton, still, 0);

    public Animation Solve(Animation a, List<string[]> goals)
    {
        float speed = a.Speed;
        // parents first: a forearm's key depends on where its upper arm points
        foreach (var goal in goals.Where(g => g[0].EndsWith(".aim")).OrderBy(g =>
            skeleton.Bones.FindIndex(b => b.Name == g[0].Split('.')[0])))
            Aim(a, goal);
        foreach (var leg in rig.Legs)
        {
            if (a.Channels.Any(c => c.Target == leg.Upper))
                continue;
            var goal = goals.Find(g => g[0].StartsWith(leg.Upper + "."));
            if (goal is not null && goal[0].EndsWith(".step"))
            {
                var p = goal[1].Split(',', '@').Select(Rig.Number).ToArray();
                speed = 2 * p[0] / (Contact * a.Duration);
                Plant(a, leg, t => Stride((t / a.Duration + (p.Length > 2 ? p[2] : 0)) % 1, p[0], p[1], leg.Foot is null ? 0 : 1));
            }
            else
                Plant(a, leg, goal is null ? _ => default : Path(goal));
        }
        a = a with { Speed = speed };
        foreach (var joint in rig.Joints.Where(j => j.Sway > 0 && !a.Channels.Any(c => c.Target == j.Name && c.Property == "r")))
            a.Channels.Add(new(joint.Name, "r", "linear", Thin(Sway.Swing(skeleton, a, joint), .5f)));
        return a;
    }

    /// <summary>Where a foot is, and how far its toe points up.</summary>
    private readonly record struct Step(SKPoint At, float Turn);

    /// <summary>A leg at rest, straight from the hip to the foot.</summary>
    /// <param name="Thigh">How far the knee is from the hip, if there is one.</param>
    private readonly record struct Limb(SKPoint Hip, SKPoint Foot, float? Thigh)
    {
        private const float Shortest = .9f;   // what is shorter looks squashed: the knee bends

        /// <summary>What brings the foot so far from the hip: how much the thigh leads, how far the knee bends, and how long the leg is.</summary>
        public (float Lead, float Knee, float Stretch) Reach(float distance)
        {
            float length = SKPoint.Distance(Hip, Foot), stretch = distance / length;
            if (Thigh is not { } thigh)
                return (0, 0, Math.Clamp(stretch, .7f, 1.25f));
            if (stretch >= Shortest)
                return (0, 0, MathF.Min(stretch, 1.08f));
            float upper = thigh * Shortest, lower = (length - thigh) * Shortest, third = MathF.Max(distance, MathF.Abs(upper - lower) + 1);
            return (Corner(upper, third, lower), Corner(upper, lower, third) - 180, Shortest);
        }
    }

    /// <summary>Thirty moments a second, the first and the last included.</summary>
    public static IEnumerable<float> Times(float duration)
    {
        int n = (int)MathF.Ceiling(duration * 30);
        return Enumerable.Range(0, n + 1).Select(i => duration * i / n);
    }

    /// <param name="roll">1: the foot comes down on its heel and leaves with its toe; 0: it has no ankle.</param>
    private static Step Stride(float phase, float reach, float lift, float roll)
    {
        float turn = roll * Roll.At(phase), u = (phase - Contact) / (1 - Contact);
        // on its toe or heel the foot lifts the ankle
        var raised = MathF.Abs(MathF.Sin(turn * MathF.PI / 180)) * (turn < 0 ? ToeLength : HeelLength);
        return phase < Contact
            ? new(new(reach - 2 * reach * phase / Contact, raised), turn)
            : new(new(-reach * MathF.Cos(u * MathF.PI), lift * MathF.Sin(u * MathF.PI) + raised), turn);
    }

    private static Func<float, Step> Path(string[] goal)
    {
        var keys = goal.Skip(1).Select(w => w.Split(':', ',').Select(Rig.Number).ToArray()).ToArray();
        Channel Axis(int i) => new("foot", "", "smooth", [.. keys.Select(k => new Key(k[0], k[i]))]);
        Channel x = Axis(1), y = Axis(2);
        return t => new(new(x.At(t), y.At(t)), -MathF.Min(Hang * y.At(t), 45));
    }

    private float Turn(Animation a, string? bone, float t) => new Pose(skeleton, a with { Loop = false }, t).Turn(skeleton, bone);

    private void Aim(Animation a, string[] goal)
    {
        var bone = skeleton.Bones.Find(b => b.Name == goal[0].Split('.')[0]) ?? throw new($"no bone for {goal[0]} in {rig.Name}");
        float rest = Turn(still, bone.Name, 0);
        var keys = goal.Skip(1).Select(w => w.Split(':')).Select(w => new Key(Rig.Number(w[0]), w[1] == "rest" ? rest : Rig.Number(w[1])))
            .ToArray();
        var wanted = new Channel(bone.Name, "r", "smooth", keys);
        var local = Times(a.Duration).Select(t => new Key(t, wanted.At(t) - Turn(a, bone.Parent, t) - bone.Rotation));
        a.Channels.Add(new(bone.Name, "r", "linear", Thin([.. local], .4f)));
    }

    /// <summary>Turns, bends and stretches a leg so that its foot is where it is wanted.</summary>
    private void Plant(Animation a, Leg leg, Func<float, Step> step)
    {
        // the figure as a whole may jump or stretch: feet are placed relative to it
        var grounded = a with { Loop = false, Channels = [.. a.Channels.Where(c => c.Target != "root")] };
        var upper = skeleton.Bones.Find(b => b.Name == leg.Upper)!;
        var limb = Measure(leg);
        float parentAtRest = Turn(still, upper.Parent, 0), footAtRest = leg.Foot is null ? 0 : Turn(still, leg.Foot, 0);
        List<Key> turns = [], bends = [], stretches = [], ankles = [];
        foreach (float t in Times(a.Duration))
        {
            var hip = new Pose(skeleton, grounded, t)[upper.Parent!].MapPoint(upper.X, upper.Y);
            var (offset, toe) = step(t);
            var foot = limb.Foot + offset;
            var (lead, knee, stretch) = limb.Reach(SKPoint.Distance(hip, foot));
            float parent = Turn(grounded, upper.Parent, t), turn = Angle(hip, foot) + lead - Angle(limb.Hip, limb.Foot) - parent;
            turns.Add(new(t, turn));
            bends.Add(new(t, knee));
            stretches.Add(new(t, stretch));
            ankles.Add(new(t, toe - footAtRest - (parent - parentAtRest + turn + knee)));
        }
        a.Channels.Add(new(leg.Upper, "r", "linear", Thin([.. turns], .4f)));
        a.Channels.Add(new(leg.Upper, "sy", "linear", Thin([.. stretches], .01f)));
        if (leg.Lower is not null)
            a.Channels.Add(new(leg.Lower, "r", "linear", Thin([.. bends], .4f)));
        if (leg.Foot is not null)
            a.Channels.Add(new(leg.Foot, "r", "linear", Thin([.. ankles], .4f)));
    }

    private Limb Measure(Leg leg)
    {
        var lowest = rig.Joints.First(j => j.Name == (leg.Lower ?? leg.Upper));
        var hip = atRest[leg.Upper].MapPoint(0, 0);
        var foot = atRest[lowest.Name].MapPoint(leg.FootX - lowest.X, lowest.Y - leg.FootY);
        return new(hip, foot, leg.Lower is null ? null : SKPoint.Distance(hip, atRest[leg.Lower].MapPoint(0, 0)));
    }

    private static float Angle(SKPoint from, SKPoint to) => MathF.Atan2(to.X - from.X, from.Y - to.Y) * 180 / MathF.PI;

    /// <summary>The angle between sides a and b of a triangle whose third side is c.</summary>
    private static float Corner(float a, float b, float c) => MathF.Acos(Math.Clamp((a * a + b * b - c * c) / (2 * a * b), -1, 1)) * 180 / MathF.PI;

    /// <summary>Leaves out keys that lie on the line between their neighbours.</summary>
    private static Key[] Thin(Key[] keys, float tolerance)
    {
        var kept = new List<Key> { keys[0] };
        int from = 0;
        for (int to = 2; to < keys.Length; to++)
            if (Enumerable.Range(from + 1, to - from - 1).Any(i => Off(keys[from], keys[to], keys[i]) > tolerance))
                kept.Add(keys[from = to - 1]);
        kept.Add(keys[^1]);
        return [.. kept];
    }

    private static float Off(Key a, Key b, Key k) => MathF.Abs(a.Value + (b.Value - a.Value) * (k.Time - a.Time) / (b.Time - a.Time) - k.Value);
}
