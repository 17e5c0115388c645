using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>
/// Moves what hangs on a body: a damped pendulum that follows its joint and is blown back by the wind of moving, running and falling.
/// It is worked out here, once; the game plays plain keys.
/// </summary>
public static class Sway
{
    const float Step = 1 / 120f, Pull = 110, Damping = 7;
    const float Follow = .4f;                    // how far hair turns with the head; the rest is gravity
    const float Forward = 40, Back = -75;        // never through the face, never straight up

    public static Key[] Swing(Skeleton skeleton, Animation a, Joint joint)
    {
        var frames = Motion.Times(a.Duration).ToArray();
        var path = frames.Select(t => Carrier(skeleton, a, joint, t)).ToArray();
        if (a.Loop)
            path[^1] = path[0];
        var keys = new Key[frames.Length];
        float angle = path[0].Turn * Follow, speed = 0;
        SKPoint was = path[0].At, velocity = default;
        for (int round = a.Loop ? 4 : 1; round > 0; round--)       // a loop needs a few rounds until its end fits its beginning
        {
            int next = 0;
            for (float t = 0; next < frames.Length; t += Step)
            {
                var (at, turn) = Between(path, t / a.Duration);
                if (t >= frames[next] - Step / 2)
                {
                    keys[next] = new(frames[next], Math.Clamp(angle - turn, Back, Forward) * joint.Sway);
                    next++;
                }
                velocity = new(velocity.X * .8f + (at.X - was.X) / Step * .2f, velocity.Y * .8f + (at.Y - was.Y) / Step * .2f);
                was = at;
                float wind = a.Speed * .11f + Math.Clamp(velocity.X * .12f, -30, 40) + Math.Clamp(-velocity.Y * .08f, 0, 55);
                float breeze = a.Loop ? 3 * MathF.Sin((t / a.Duration - joint.Y * .004f) * MathF.Tau) : 0;
                speed += (Pull * (turn * Follow - wind + breeze - angle) - Damping * speed) * Step;
                angle += speed * Step;
            }
        }
        if (a.Loop)
            keys[^1] = keys[^1] with { Value = keys[0].Value };
        return keys;
    }

    /// <summary>Where the joint is and how far the bone it hangs on is turned.</summary>
    static (SKPoint At, float Turn) Carrier(Skeleton skeleton, Animation a, Joint joint, float time)
    {
        var pose = new Pose(skeleton, a with { Loop = false }, time);
        var bone = skeleton.Bones.Find(b => b.Name == joint.Name)!;
        return (pose[bone.Parent!].MapPoint(bone.X, bone.Y), pose.Turn(skeleton, bone.Parent));
    }

    static (SKPoint At, float Turn) Between((SKPoint At, float Turn)[] path, float share)
    {
        float f = Math.Clamp(share, 0, 1) * (path.Length - 1);
        int i = Math.Min((int)f, path.Length - 2);
        var (p, q) = (path[i], path[i + 1]);
        f -= i;
        return (new(p.At.X + (q.At.X - p.At.X) * f, p.At.Y + (q.At.Y - p.At.Y) * f), p.Turn + (q.Turn - p.Turn) * f);
    }
}
