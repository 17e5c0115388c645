namespace Quellmoor.Engine;

/// <summary>Shows nothing and can be hit.</summary>
public class HitArea : Graphic
{
    protected override void Fill(Mesh mesh) { }
}
