namespace Quellmoor.Characters;

/// <summary>
/// Both eyes of somebody who speaks in stories without being a hero. He feels what heroes feel: his pictures have the names of <see cref="Face.Moods"/>.
/// </summary>
/// <param name="Slope">Of the upper lids at rest, and when he is angry; see <see cref="Creature.Eye"/>.</param>
/// <param name="Slit">Whether he has the pupils of a beast.</param>
public sealed record Gaze(
    float Y, float Height, (float X, float Width) Near, (float X, float Width) Far, string Iris, Mat Lid, (float AtRest, float Angry) Slope, bool Slit = false,
    string White = "#fffbe6")
{
    private const float Worried = -28, Doubting = 10;

    public void Draw(Pen g, string mood)
    {
        var (near, far, size) = mood switch
        {
            "angry" => (Slope.Angry, -Slope.Angry, 1f),
            "worried" => (Worried, -Worried, 1.1f),
            "surprised" => (0, 0, 1.2f),
            "puzzled" => (0, Doubting, 1.1f),   // one eye asks, the other doubts
            _ => (Slope.AtRest, -Slope.AtRest, 1f),
        };
        DrawEye(g, mood, Near.X, Near.Width, size, near);
        DrawEye(g, mood, Far.X, -Far.Width, far == Doubting ? 1 : size, far);
    }

    /// <param name="width">Negative for the far eye, which looks the other way when it is pressed shut.</param>
    private void DrawEye(Pen g, string mood, float x, float width, float size, float slope)
    {
        var (half, line) = (MathF.Abs(width), Height * .28f);
        if (mood == "hurt")
            g.Wince(x, Y, width, Lid);
        else if (mood is "happy" or "blink")
            g.Line($"{x - half},{Y} {x},{Y + (mood == "happy" ? -half : half * .6f)} {x + half},{Y}", Lid.Line, line);
        else
            g.Eye(x, Y, half * size, Height * size, Iris, Lid, slope, Slit, White);
    }
}
