/*
 * Holds the recipes for the marks of the first three places, the guild crests and the master rank
 * as text, which Icons.Topics parses into the topic "Ranks and guild marks". Nearly all are a body
 * from OwnShapes with a second glyph on its face.
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    /// <summary>
    /// The mark ' makes OwnShapes draw the characters after it from the display font, so '1 is the
    /// digit 1. The guild crests keep one pattern: region 1 is dark, to part the rim from the face,
    /// and the emblem sits at 256,240. That is a little above the middle, 256, because the crest
    /// narrows to a point at the bottom. Scales from .46 to .58 keep the emblem well inside the
    /// face, which is itself .78 of the body.
    /// </summary>
    private const string Ranks = """
        place_1             *seal gold 1=orange 2=red + '1 gold @256,252,.5
        place_2             *seal silver 1=stone 2=blue + '2 silver @256,252,.5
        place_3             *seal bronze 1=wood 2=green + '3 bronze @256,252,.5
        guild_wolf          *crest steel 1=dark 2=blue + wolf-head white @256,240,.56
        guild_lion          *crest gold 1=dark 2=red + lion gold @256,240,.56
        guild_eagle         *crest gold 1=dark 2=night + eagle-emblem gold @256,240,.58
        guild_dragon        *crest gold 1=dark 2=green + dragon-head white @256,240,.54
        guild_bear          *crest bronze 1=dark 2=leather + bear-head bone @256,240,.54
        guild_owl           *crest silver 1=dark 2=violet + owl white @256,240,.54
        guild_stag          *crest gold 1=dark 2=teal + stag-head white @256,240,.56
        guild_unicorn       *crest silver 1=dark 2=pink + unicorn white @256,240,.56
        guild_skull         *crest steel 1=dark 2=dark + skull-crossed-bones bone @256,240,.54
        guild_crown         *crest gold 1=dark 2=violet + crown gold @256,240,.52
        guild_lily          *crest gold 1=dark 2=blue + fleur-de-lys gold @256,240,.54
        guild_rose          *crest gold 1=dark 2=parch + rose red @256,240,.54
        guild_sun           *crest gold 1=dark 2=red + sun gold @256,240,.58
        guild_moon          *crest silver 1=dark 2=night + moon silver @256,240,.46
        guild_flame         *crest gold 1=dark 2=dark + flame flame @256,240,.52
        guild_tree          *crest gold 1=dark 2=green + oak-leaf gold @256,240,.52
        guild_ship          *crest silver 1=dark 2=blue + ship-wheel gold @256,240,.54
        guild_griffin       *crest gold 1=dark 2=teal + griffin-symbol gold @256,240,.56
        rank_master         queen-crown gold 1=red
        """;
}
