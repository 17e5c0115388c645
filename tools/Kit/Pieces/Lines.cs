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
        // on the ground under somebody's feet, in the colour of his team; its front is thick enough for a bar of life
        Add("team_ring", 128, 56, 4, Whole, 0, (c, r) =>
        {
            using var outside = Ring(r, 0);
            using var ink = Ring(r, 4);
            using var hole = Ring(new(r.Left + 7, r.Top + 5, r.Right - 7, r.Bottom - 17), 0);
            using var clear = Ring(new(r.Left + 11, r.Top + 8, r.Right - 11, r.Bottom - 21), 0);
            c.DrawPath(clear, Solid(SKColors.White.A(.28f)));
            c.DrawPath(outside.Op(clear, SKPathOp.Difference), Solid(Palette.Ink.A(.8f)));
            c.DrawPath(ink.Op(hole, SKPathOp.Difference), Solid(SKColors.White));
        });
        // a bright middle and uneven rays that fade outward: fighters stay in sight between them
        Add("flash", 160, 160, 0, Whole, 0, (c, r) =>
        {
            c.DrawRect(r, Solid(Radial(r.MidX, r.MidY, r.Width / 2, SKColors.White.A(.8f), SKColors.White.A(.25f), SKColors.White.A(.08f), SKColors.White.A(0))));
            using var rays = new SKPath();
            for (var i = 0; i < 19; i++)
            {
                var middle = i * MathF.Tau / 19;
                var half = .03f + i * 7 % 5 * .018f;
                var far = 80 - i * 5 % 7 * 5f;
                rays.AddPoly([new(r.MidX, r.MidY), Far(middle - half), Far(middle + half)]);

                SKPoint Far(float turn) => new(r.MidX + MathF.Cos(turn) * far, r.MidY + MathF.Sin(turn) * far);
            }
            c.DrawPath(rays, Solid(Radial(r.MidX, r.MidY, r.Width / 2, SKColors.White.A(.7f), SKColors.White.A(0))).Blur(1.2f));
        });
    }

    private static SKPath Ring(SKRect around, float inset)
    {
        var path = new SKPath();
        path.AddOval(SKRect.Inflate(around, -inset, -inset));
        return path;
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
