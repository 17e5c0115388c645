namespace Quellmoor.Kit;

public static partial class Icons
{
    const string Currencies = """
        gold                two-coins gold
        gold_pile           coins-pile gold 4,17-19=white
        gold_sack           cash gold 0=leather 1=wood
        diamond             cut-diamond sky 0,7=teal 2,5=blue 4=white
        diamond_paid        cut-diamond pink 0,7=purple 2,5=red 4=white
        ether               topaz violet 1=dark 2=pink 3=purple
        experience_stone    emerald green 1,3=teal 0=green
        soul                floating-crystal purple 1,3,7,8=violet 2=pink
        stamina             power-lightning flame
        friend_point        love-letter parch 0=red 2,7,8=white
        guild_coin          crown-coin gold 1-3=red 4-14=orange
        arena_coin          *round gold 1=orange 2=blue + crossed-swords white 1=gold @256,250,.58
        dungeon_coin        *round bronze 1=wood 2=leather + skull-crossed-bones bone @256,250,.58
        tower_coin          *round silver 1=stone 2=night + white-tower sky @256,250,.56
        event_coin          *round pink 1=red 2=purple + round-star gold @256,250,.58
        pass_point          *seal gold 1=orange 2=red + upgrade white @256,250,.46
        mileage             *diamond violet 1=dark 2=purple + round-star white @256,252,.4
        arena_medal         ribbon-medal gold 1,2=blue 3=orange
        ticket              ticket orange 1,3,4=red 2=parch
        ticket_hero         ticket purple 1,3,4=violet 2=parch + crested-helmet gold 2=red @256,252,.4
        ticket_skill        ticket teal 1,3,4=blue 2=parch + fireball flame @256,252,.38
        ticket_equipment    ticket sky 1,3,4=blue 2=parch + broadsword steel 2=red @256,252,.42
        ticket_pet          ticket pink 1,3,4=red 2=parch + paw-print leather @256,252,.38
        ticket_relic        ticket gold 1,3,4=orange 2=parch + ankh gold @256,252,.4
        ticket_dungeon      ticket stone 1,3,4=dark 2=parch + skull-crossed-bones bone @256,252,.4
        ticket_arena        ticket red 1,3,4=orange 2=parch + crossed-swords steel 1=gold @256,252,.42
        ticket_tower        ticket night 1,3,4=violet 2=parch + white-tower stone @256,252,.4
        ticket_sweep        ticket green 1,3,4=teal 2=parch + fast-forward-button white @256,252,.38
        """;
}
