namespace Quellmoor.Engine;

/// <summary>Text on a canvas, with tags for colour, size, gradients, links and inline pictures.</summary>
public class RichText : Graphic
{
    public string Text { get; set; } = "";

    public float FontSize { get; set; } = 28;

    protected override void Fill(Mesh mesh) { }
}
