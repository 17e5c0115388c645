/*
 * Holds the recipes for stones, materials, chests, keys and the like as text, which Icons.Topics
 * parses into the topic "Items".
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    /// <summary>
    /// Region numbers belong to a glyph. The four locked chests can share the groups 1,3 and 4-8,
    /// but chest_open uses another glyph, so its numbers have to be chosen anew.
    /// </summary>
    private const string Items = """
        jewels              gems sky 0=red 1=gold 2=green 3=violet 4=purple
        enhance_stone       ore stone 1,4=sky 2,6=teal 3,7=white 5=purple
        hide                animal-hide leather
        herbs               herbs-bundle green 0=pink 6=gold 10-12=red
        chest_wood          locked-chest wood 1,3=leather 4-8=gold
        chest_silver        locked-chest silver 1,3=steel 4-8=blue
        chest_gold          locked-chest gold 1,3=orange 4-8=red
        chest_royal         locked-chest violet 1,3=purple 4-8=gold
        chest_open          open-treasure-chest wood 1,3=red 2,5-7,10,12-14=gold 4,9=leather 8=teal
        present             present pink 2,5-7=gold 3,4=red
        key                 skeleton-key gold
        key_boss            boss-key gold 2,3=red 5=orange 6=red
        hourglass           hourglass gold 0=orange 1=sky
        scroll              tied-scroll parch 2,4,5=red 3=wood
        """;
}
