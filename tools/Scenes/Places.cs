namespace Quellmoor.Scenes;

public static class Places
{
    /// <summary>The ten chapters in their order, then the places of the other ways to play.</summary>
    public static readonly Scene[] All =
    [
        new Moor(), new Forest(), new Meadow(), new Castle(), new Cave(), new Snow(), new Harbour(), new Desert(), new Volcano(),
            new Islands(),
        new Arena(), new GuildHall(), new WarField(), new Lair(), new Town(), new Tower(), new Mine(), new Training(),
    ];
}
