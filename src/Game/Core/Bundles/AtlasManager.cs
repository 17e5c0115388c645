namespace Quellmoor.Game;

/// <summary>The pictures of the windows, by atlas and name. Each name is looked up once.</summary>
public sealed class AtlasManager : MonoSingleton<AtlasManager>
{
    private readonly Dictionary<(SPRITE_ATLAS_TYPE Atlas, string Name), Sprite?> _mappingSprites = [];

    /// <summary>Finds a picture; none when the atlas has no such. Where atlases use a name twice, the atlas' own name stands before it.</summary>
    public Sprite? GetSprite(SPRITE_ATLAS_TYPE atlasName, string spriteName)
    {
        if (atlasName is SPRITE_ATLAS_TYPE.NONE or SPRITE_ATLAS_TYPE.MAX || spriteName.Length == 0)
            return null;
        if (_mappingSprites.TryGetValue((atlasName, spriteName), out var known))
            return known;
        var ownName = $"{atlasName}/{spriteName}";
        return _mappingSprites[(atlasName, spriteName)] = Sprites.Find(Sprites.Exists(ownName) ? ownName : spriteName);
    }

    /// <summary>Forgets all pictures: others may have come under the same names.</summary>
    public void Clear() => _mappingSprites.Clear();
}
