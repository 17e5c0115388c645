namespace Quellmoor.Engine;

/// <summary>A picture in the world.</summary>
public class SpriteRenderer : Component
{
}
