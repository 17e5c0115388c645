namespace Quellmoor.Scenes;

/// <summary>
/// A landscape that goes on all round and comes back to where it began. An upright screen shows its first part, a wide window the rest beside it.
/// </summary>
public static class Panorama
{
    /// <summary>Once round: what a window of 21:9 shows. There is one sun in it, and one castle.</summary>
    public const int Round = 4600;

    public const int Screen = 1080, Height = 1920;

    /// <param name="grain">Units that a pixel is wide beside the screen.</param>
    /// <param name="spare">How far the first part reaches over each edge of the screen: what drifts needs it.</param>
    public static Still[] Stills(string name, int seed, float grain, Action<Brush> paint, int spare = 0) =>
    [
        new(name, () => Paint(seed, -spare, Screen + 2 * spare, 1, paint)),
        new($"{name}_beside", () => Paint(seed, Screen + spare, Round - Screen - 2 * spare, grain, paint), grain),
    ];

    private static SKBitmap Paint(int seed, int from, int width, float grain, Action<Brush> paint) =>
        Pictures.Draw((int)(width / grain), (int)(Height / grain), canvas =>
        {
            canvas.Scale(1 / grain);
            canvas.Translate(-from, 0);
            paint(new Brush(canvas, seed, Round, Height));
        });
}
