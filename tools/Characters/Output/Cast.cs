namespace Quellmoor.Characters;

/// <summary>Everything there is to draw.</summary>
public static class Cast
{
    /// <summary>What moves in the windows of village, mine, wheel and gifts, and what people feel.</summary>
    public static readonly Actor[] Village = [.. Digs.All, .. TeaRoom.All, .. Wheel.All, .. Carriers.All, .. Emotions.All, .. Flashes.All];

    public static readonly Actor[] All = [.. Roster.All.Select(HeroParts.Actor), .. Bestiary.Monsters, .. Chiefs.All, .. Bestiary.Bosses, .. Bestiary.Pets,
        .. Bestiary.Things, .. Blows.All, .. Missiles.All, .. Thrown.All, .. Breaths.All, .. Grounds.All, .. Auras.All, .. Marks.All, .. Warnings.All,
        .. Spells.All, .. Emblems.All, .. Touches.All, .. Signs.All, .. Orbs.All,
        .. Summons.All, .. Village];
}
