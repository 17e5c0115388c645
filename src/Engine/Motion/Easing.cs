using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The formulas behind <see cref="Ease"/> and other ways from one value to the next.</summary>
public static class Easing
{
    private const float Overshoot = 1.70158f;       // a tenth beyond the end
    private const float InOutOvershoot = Overshoot * 1.525f;
    private const float ElasticPeriod = 0.3f;
    private const float InOutElasticPeriod = 0.45f;
    private const int FlashPower = 6;

    private enum Side
    {
        In,
        Out,
        InOut,
    }

    /// <summary>The eased value at a fraction of the time; fractions outside 0 to 1 count as the ends.</summary>
    public static float Value(this Ease ease, float start, float end, float fraction) => start + (end - start) * ease.At(fraction);

    public static Vector2 Value(this Ease ease, Vector2 start, Vector2 end, float fraction) => start + (end - start) * ease.At(fraction);

    /// <summary>Tells which share of the way is done at a fraction of the time; in between it may leave 0 to 1.</summary>
    public static float At(this Ease ease, float fraction)
    {
        if (ease == Ease.None || fraction >= 1)
            return 1;
        if (!(fraction > 0))
            return 0;
        return ease switch
        {
            Ease.Linear => fraction,
            Ease.Flash => At(Ease.Flash, Side.InOut, fraction),
            > Ease.Flash => At(Ease.Flash, (Side)(ease - Ease.InFlash), fraction),
            _ => At(ease - (ease - Ease.InSine) % 3, (Side)((ease - Ease.InSine) % 3), fraction),
        };
    }

    /// <summary>The height of a throw at a fraction of its time: 0 at both ends, 1 in the middle.</summary>
    public static float Arc(float fraction)
    {
        var fromTop = 2 * MathF.Abs(0.5f - fraction);
        return 1 - fromTop * fromTop;
    }

    /// <summary>One step of a pull toward a target that moves, without overshooting it; the velocity is carried on by the caller.</summary>
    /// <param name="smoothTime">About the seconds that the way takes.</param>
    public static Vector3 Follow(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float seconds)
    {
        if (seconds <= 0)
            return current;
        var pull = 2 / MathF.Max(smoothTime, 0.0001f);
        var left = MathF.Exp(-pull * seconds);
        var way = current - target;
        var push = (velocity + pull * way) * seconds;
        var next = target + (way + push) * left;
        if (Vector3.Dot(target - current, next - target) > 0)
        {
            velocity = default;
            return target;
        }
        velocity = (velocity - pull * push) * left;
        return next;
    }

    public static Vector2 Follow(Vector2 current, Vector2 target, ref Vector2 velocity, float smoothTime, float seconds)
    {
        var velocity3 = new Vector3(velocity, 0);
        var next = Follow(new Vector3(current, 0), new Vector3(target, 0), ref velocity3, smoothTime, seconds);
        velocity = new Vector2(velocity3.X, velocity3.Y);
        return new Vector2(next.X, next.Y);
    }

    public static float Follow(float current, float target, ref float velocity, float smoothTime, float seconds)
    {
        var velocity3 = new Vector3(velocity, 0, 0);
        var next = Follow(new Vector3(current, 0, 0), new Vector3(target, 0, 0), ref velocity3, smoothTime, seconds);
        velocity = velocity3.X;
        return next.X;
    }

    /// <summary>Out is In turned round; InOut is both, each in half the time.</summary>
    private static float At(Ease family, Side side, float time) => side switch
    {
        Side.In => In(family, time, false),
        Side.Out => 1 - In(family, 1 - time, false),
        _ => time < 0.5f ? In(family, 2 * time, true) / 2 : 1 - In(family, 2 - 2 * time, true) / 2,
    };

    private static float In(Ease family, float time, bool isHalf) => family switch
    {
        Ease.InSine => 1 - MathF.Cos(time * MathF.PI / 2),
        Ease.InQuad => time * time,
        Ease.InCubic => time * time * time,
        Ease.InQuart => time * time * time * time,
        Ease.InQuint => time * time * time * time * time,
        Ease.InExpo => time <= 0 ? 0 : MathF.Pow(2, 10 * (time - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(1 - time * time),
        Ease.InElastic => InElastic(time, isHalf ? InOutElasticPeriod : ElasticPeriod),
        Ease.InBack => InBack(time, isHalf ? InOutOvershoot : Overshoot),
        Ease.InBounce => 1 - OutBounce(1 - time),
        _ => MathF.Pow(time, FlashPower),
    };

    private static float InElastic(float time, float period) =>
        -MathF.Pow(2, 10 * (time - 1)) * MathF.Sin((time - 1 - period / 4) * MathF.Tau / period);

    private static float InBack(float time, float overshoot) => time * time * ((overshoot + 1) * time - overshoot);

    /// <summary>Four parabolas, each a quarter as high as the one before.</summary>
    private static float OutBounce(float time)
    {
        const float steepness = 7.5625f;
        const float width = 2.75f;
        var (middle, low) = time switch
        {
            < 1 / width => (0f, 0f),
            < 2 / width => (1.5f, 0.75f),
            < 2.5f / width => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        time -= middle / width;
        return steepness * time * time + low;
    }
}
