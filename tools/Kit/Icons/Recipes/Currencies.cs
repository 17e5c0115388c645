/*
 * Holds the recipes for money, medals and tickets as text, which Icons.Topics parses into the
 * topic "Currencies".
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    private const string Currencies = """
        gold                two-coins gold
        gold_pile           coins-pile gold 4,17-19=white
        diamond             cut-diamond sky 0,7=teal 2,5=blue 4=white
        diamond_paid        cut-diamond pink 0,7=purple 2,5=red 4=white
        ether               topaz violet 1=dark 2=pink 3=purple
        experience_stone    emerald green 1,3=teal 0=green
        stamina             power-lightning flame
        guild_coin          crown-coin gold 1-3=red 4-14=orange
        mileage             *diamond violet 1=dark 2=purple + round-star white @256,252,.4
        arena_medal         ribbon-medal gold 1,2=blue 3=orange
        ticket              ticket orange 1,3,4=red 2=parch
        ticket_hero         ticket purple 1,3,4=violet 2=parch + crested-helmet gold 2=red @256,252,.4
        ticket_equipment    ticket sky 1,3,4=blue 2=parch + broadsword steel 2=red @256,252,.42
        ticket_relic        ticket gold 1,3,4=orange 2=parch + ankh gold @256,252,.4
        ticket_arena        ticket red 1,3,4=orange 2=parch + crossed-swords steel 1=gold @256,252,.42
        ticket_tower        ticket night 1,3,4=violet 2=parch + white-tower stone @256,252,.4
        """;
}
