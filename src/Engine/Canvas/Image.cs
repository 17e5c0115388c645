namespace Quellmoor.Engine;

/// <summary>A picture on a canvas; without a sprite it fills its box with its colour.</summary>
public class Image : Graphic
{
    public float FillAmount { get; set; } = 1;

    protected override void Fill(Mesh mesh) { }
}
