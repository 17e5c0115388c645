namespace Quellmoor.Engine;

/// <summary>All pictures of the loaded atlases by name.</summary>
public static class Sprites
{
    public static Sprite? Find(string name) => null;
}
