/*
 * Holds the recipes for menu entries, buttons and small signs as text. Icons.Topics parses the
 * text into the topic "Menu", and the recipes then join those of the other topics in one
 * dictionary by name, through which Icons.Paint and Icons.PaintOutline find them. Their order here
 * is their order on the icon sheet.
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    /// <summary>
    /// One recipe to a line: name, glyph, main material, then the regions that get another one.
    /// Lists and ranges mix, so in menu_bag 7,10,13,15-17=gold means regions 7, 10, 13, 15, 16 and
    /// 17, and regions not mentioned stay leather. A glyph with no such list, as in menu_more, is
    /// one material throughout. Only menu_pass has a second layer: its seal has a gold rim, an
    /// orange groove and a violet face, with a star on top at .46 of its size. Names must be unique
    /// across all topics, not just here, or the dictionary in Icons throws when it is built.
    /// </summary>
    private const string Menu = """
        menu_hero           crested-helmet steel 1=gold 2=red
        menu_battle         crossed-swords steel 1=gold 3=sky
        menu_shop           shop parch 1,5,6=wood 2=red 3=sky 4,13=gold 7-12=white
        menu_guild          vertical-banner red 1-6=gold
        menu_bag            backpack leather 0=orange 2,4,5,9=wood 3,6,8=red 7,10,13,15-17=gold
        menu_quest          scroll-quill parch 1=sky 2,4=wood
        menu_mail           envelope white 0,1=parch
        menu_attendance     calendar white 2,17-20=red 4-13=sky 14,15=stone
        menu_event          party-popper gold 0=red 2=orange 4=red 5=pink 3=sky 1=pink 6-14=white
        menu_dungeon        dungeon-gate stone 11,12=flame 13,14=wood
        menu_tower          white-tower sky
        menu_arena          trophy-cup gold 1=wood
        menu_order          barracks blue 1=red 2,3=gold 5-7=gold
        menu_forge          anvil stone 0,3,4=steel
        menu_ranking        queen-crown gold 1=red
        menu_friends        shaking-hands skin 1=tan 2=blue 3=red
        menu_pet            paw-print orange 1-3=red
        menu_costume        clothes pink 1=blue 2=gold
        menu_codex          bookshelf red 0=blue 1=gold 2=green 4=purple
        menu_pass           *seal gold 1=orange 2=violet + round-star gold @256,250,.46
        menu_map            treasure-map parch 1=wood 2=red
        menu_gift           present pink 2,5-7=gold 3,4=red
        menu_chat           conversation white 0=sky
        menu_chat_off       conversation steel 0=stone
        menu_notice         ringing-bell gold 1,2,4,5=white 3=orange
        menu_settings       cog steel 1=night 2=stone
        menu_home           house parch 0=parch 1=red 2=sky 3=wood
        menu_more           hamburger-menu white
        menu_stats          histogram sky
        menu_wanted         wanted-reward parch 2=wood
        vip                 jewel-crown gold 1=red 2=red 3=pink
        advertisement       clapperboard white 0=night 2=white
        lock                padlock gold 1=steel 2=dark
        unlock              padlock-open gold
        star                round-star gold
        star_awakened       round-star pink
        heart               hearts red
        clock               alarm-clock red 1=parch 2,3=gold 4=dark
        refresh             cycle green 1=teal
        restore             anticlockwise-rotation gold
        search              magnifying-glass gold 1=sky 2=white 3,4=wood
        info                info sky 1=blue 2,3=white
        help                help gold 1=orange 2,3=white
        sleep               night-sleep sky 1=gold
        share               share sky
        sound               sound-on gold 1,2=white
        sound_off           sound-off stone 1=red
        music               musical-notes purple 1=pink 2=sky
        language            world sky 1=blue
        camera              photo-camera steel 0=dark 1=night 3=red 5=sky
        exit                exit-door wood 1=green
        skip                fast-forward-button white
        play                play-button white
        pause               pause-button white
        """;
}
