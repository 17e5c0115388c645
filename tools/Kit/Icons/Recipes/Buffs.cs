namespace Quellmoor.Kit;

public static partial class Icons
{
    // round and blue: it helps; square and red: it hurts. The shape says it too, for players who cannot tell the colours.
    private const string Buffs = """
        buff_attack         *round sky 1=night 2=blue + crossed-swords white @256,250,.6
        buff_regeneration   *round sky 1=night 2=blue + hearts white @256,254,.52
        buff_luck           *round sky 1=night 2=blue + shamrock white @256,250,.58
        benefit_attack_on   *round gold 1=orange 2=red + crossed-swords white @256,250,.6
        benefit_attack_off  *round stone 1=dark 2=stone + crossed-swords silver @256,250,.6
        benefit_life_on     *round gold 1=orange 2=green + hearts white @256,254,.52
        benefit_life_off    *round stone 1=dark 2=stone + hearts silver @256,254,.52
        benefit_gold_on     *round gold 1=orange 2=blue + two-coins gold @256,252,.54
        benefit_gold_off    *round stone 1=dark 2=stone + two-coins silver @256,252,.54
        benefit_diamond_on  *round gold 1=orange 2=blue + cut-diamond sky @256,252,.54
        benefit_diamond_off *round stone 1=dark 2=stone + cut-diamond silver @256,252,.54
        benefit_nap_on      *round gold 1=orange 2=violet + night-sleep white @256,252,.56
        benefit_nap_off     *round stone 1=dark 2=stone + night-sleep silver @256,252,.56
        benefit_feast_on    *round gold 1=orange 2=purple + lantern-flame white @256,252,.56
        benefit_feast_off   *round stone 1=dark 2=stone + lantern-flame silver @256,252,.56
        element_fire        *diamond gold 1=dark 2=red + flame flame @256,246,.44
        element_water       *diamond gold 1=dark 2=blue + water-drop sky @256,248,.42
        element_nature      *diamond gold 1=dark 2=green + oak-leaf green @256,252,.44
        element_light       *diamond gold 1=dark 2=orange + sun gold @256,252,.46
        element_dark        *diamond gold 1=dark 2=violet + moon purple @256,252,.42
        """;
}
