namespace Quellmoor.Kit;

public static partial class Icons
{
    const string Relics = """
        relic_crystal_ball  crystal-ball sky 1=violet 2=gold 3=red
        relic_ankh          ankh gold @256,256,.82,45
        relic_grail         holy-grail gold 1,2=white
        relic_chalice       jeweled-chalice gold 2=red 5=red 6-8=teal
        relic_lamp          magic-lamp gold
        relic_scarab        gold-scarab teal 2,3=gold 4-11=gold
        relic_watch         pocket-watch gold 2=parch 3=silver 4,5=orange
        relic_compass       compass bronze 1,2=night 3=red
        relic_horn          hunting-horn bone 1=gold 2,3=leather
        relic_lyre          lyre gold
        relic_mask          totem-mask wood 1=red 2=bone 3,4=teal
        relic_crown         jewel-crown gold 1=red 2=red 3=pink
        relic_dream_catcher dream-catcher wood 2=teal 3,4,8,9=sky
        relic_dragon_orb    dragon-orb gold 0=violet 1=green 2=gold 3=pink
        relic_mirror        mirror-mirror gold 1=sky 2-5=white
        relic_horseshoe     horseshoe silver
        orb_fire            *round gold 1=orange 2=red + flame flame @256,244,.56
        orb_water           *round gold 1=orange 2=blue + water-drop sky @256,246,.54
        orb_nature          *round gold 1=orange 2=green + oak-leaf green @256,250,.56
        orb_light           *round gold 1=orange 2=orange + sun gold @256,250,.62
        orb_dark            *round gold 1=orange 2=violet + moon purple @256,250,.52
        rune_power          *tablet stone 1=dark 2=red + crossed-swords white @256,250,.5
        rune_guard          *tablet stone 1=dark 2=blue + shield white @256,250,.46
        rune_life           *tablet stone 1=dark 2=green + hearts white @256,250,.46
        rune_swift          *tablet stone 1=dark 2=teal + feathered-wing white @256,250,.5
        rune_fury           *tablet stone 1=dark 2=orange + flame white @256,250,.48
        rune_focus          *tablet stone 1=dark 2=purple + bullseye white @256,250,.5
        rune_fortune        *tablet stone 1=dark 2=gold + shamrock white @256,250,.5
        rune_soul           *tablet stone 1=dark 2=night + fleur-de-lys white @256,250,.5
        """;
}
