using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>What skills are drawn with beside figures: lines, whose frames join each other at their ends, and flashes.</summary>
public static partial class Pieces
{
    private const int Frames = 4;

    /// <summary>How far a bolt of lightning leaves its way, for each frame; it always comes back to it.</summary>
    private static readonly float[][] bends = [[-13, 6, -5, 14], [9, -14, 11, -4], [-6, 13, -12, 7], [14, -5, 4, -13]];

    private static void AddLines()
    {
        AddBolt();
        Add("flash", 160, 160, 0, Whole, 0, (c, r) => c.DrawCircle(r.MidX, r.MidY, r.Width / 2, Solid(
            Radial(r.MidX, r.MidY, r.Width / 2, SKColors.White, SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(70), SKColors.White.WithAlpha(0)))));
    }

    private static void AddBolt() => Add("line_bolt", Frames * 56, 56, 6, Whole, 0, (c, r) =>
    {
        var bolt = new SKPath();
        bolt.MoveTo(r.Left - 56, r.MidY);
        for (var frame = -1; frame <= Frames; frame++)
        {
            var bend = bends[(frame + Frames) % Frames];
            for (var i = 0; i < bend.Length; i++)
                bolt.LineTo(r.Left + 56 * (frame + (i + .8f) / (bend.Length + .6f)), r.MidY + bend[i]);
            bolt.LineTo(r.Left + 56 * (frame + 1), r.MidY);
        }
        c.DrawPath(bolt, Stroke(Hex("7FB8FF").WithAlpha(150), 16).Blur(5));
        c.DrawPath(bolt, Stroke(Hex("8FC8FF"), 8));
        c.DrawPath(bolt, Stroke(SKColors.White, 4));
    });
}
