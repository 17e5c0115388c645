namespace Quellmoor.Characters;

/// <summary>Everything there is to draw.</summary>
public static class Cast
{
    public static readonly Actor[] All = [.. Roster.All.Select(HeroParts.Actor), .. Bestiary.Monsters, .. Bestiary.Bosses, .. Bestiary.Pets,
        .. Bestiary.Things, .. Blows.All, .. Missiles.All, .. Spells.All, .. Drops.All, .. Emblems.All, .. Touches.All, .. Signs.All, .. Orbs.All,
        .. Summons.All];
}
