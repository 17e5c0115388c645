namespace Quellmoor.Scenes;

public static class Places
{
    /// <summary>The ten chapters in their order, then the places of the other ways to play.</summary>
    public static readonly Scene[] All =
    [
        new Moor(), new Forest(), new Meadow(), new Castle(), new Cave(), new Snow(), new Harbour(), new Desert(), new Volcano(),
            new Islands(),
        new Arena(), new GuildHall(), new WarField(), new Lair(), new Town(), new Tower(), new Mine(), new Training(),
        new HarbourMorning(),
    ];

    /// <summary>At which other hours a chapter comes back to a place.</summary>
    public static readonly (string Place, Hour Hour)[] Returns =
    [
        ("forest", Hour.Morning), ("forest", Hour.Night), ("castle", Hour.Night), ("town", Hour.Dusk),
        ("castle", Hour.Morning), ("moor", Hour.Dusk),
    ];
}
