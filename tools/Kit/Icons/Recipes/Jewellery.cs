/*
 * Holds the recipes for rings, necklaces and earrings as text, which Icons.Topics parses into the
 * topic "Jewellery".
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    /// <summary>
    /// The plain names ring, necklace and earring are listed in Icons.Places and must stay. Each
    /// repeats the drawing of its _2 entry, so a change to one of the pair needs the same change in
    /// the other if they are to look alike. Two recipes may draw the same picture, but not bear the
    /// same name.
    /// </summary>
    const string Jewellery = """
        ring                diamond-ring gold 1,2,6=red 3-5=pink
        ring_1              ring bronze 1=wood
        ring_2              diamond-ring gold 1,2,6=red 3-5=pink
        ring_3              globe-ring gold 2=teal 3=white
        ring_4              big-diamond-ring violet 1=pink 2-8=sky
        ring_5              skull-ring flame 0=bone 3-5=red
        necklace            gem-pendant gold 1-8=teal
        necklace_1          heart-necklace bronze 1=red
        necklace_2          gem-pendant gold 1-8=teal
        necklace_3          necklace gold 0=green 2=white
        necklace_4          gem-necklace violet 0=purple 1=pink
        necklace_5          intricate-necklace flame 2=red 3=gold 4,5=gold
        earring             drop-earrings gold 0,1=sky
        earring_1           earrings bronze 0,1=green
        earring_2           drop-earrings gold 0,1=sky
        earring_3           crystal-earrings gold 0,1=purple
        """;
}
