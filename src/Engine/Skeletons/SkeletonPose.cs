namespace Quellmoor.Engine;

/// <summary>
/// How a pose lies in memory: five numbers a bone (added to x, y and rotation at rest, multiplying both scales), then the
/// opacity of each slot, then that of the whole figure. One array makes blending and resetting a plain loop.
/// </summary>
internal static class SkeletonPose
{
    public const int X = 0, Y = 1, Rotation = 2, ScaleX = 3, ScaleY = 4;

    public static readonly string[] Properties = ["x", "y", "r", "sx", "sy"];

    public static int Length(int bones, int slots) => bones * Properties.Length + slots + 1;

    public static int ValueOf(int bone, int property) => bone * Properties.Length + property;

    /// <summary>The slot after the last one is the whole figure.</summary>
    public static int OpacityOf(int bones, int slot) => bones * Properties.Length + slot;

    public static void Reset(Span<float> pose, int bones)
    {
        pose.Fill(1);
        for (var bone = 0; bone < bones; bone++)
            pose.Slice(ValueOf(bone, X), 3).Clear();
    }
}
