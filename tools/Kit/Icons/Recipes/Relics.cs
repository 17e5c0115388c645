/*
 * Holds a few relics and orbs as text for the topic "Relics, orbs"; Keepsakes also has names that
 * begin with relic_, so check both before adding one.
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    private const string Relics = """
        relic_lamp          magic-lamp gold
        relic_crown         jewel-crown gold 1=red 2=red 3=pink
        relic_dragon_orb    dragon-orb gold 0=violet 1=green 2=gold 3=pink
        orb_water           *round gold 1=orange 2=blue + water-drop sky @256,246,.54
        orb_light           *round gold 1=orange 2=orange + sun gold @256,250,.62
        """;
}
