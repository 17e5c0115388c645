namespace Quellmoor.Kit;

public static partial class Icons
{
    // round and blue: it helps; square and red: it hurts. The shape says it too, for players who cannot tell the colours.
    const string Buffs = """
        buff_attack         *round sky 1=night 2=blue + crossed-swords white @256,250,.6
        buff_defence        *round sky 1=night 2=blue + shield white @256,254,.54
        buff_speed          *round sky 1=night 2=blue + feathered-wing white @256,250,.6
        buff_critical       *round sky 1=night 2=blue + bullseye white @256,250,.6
        buff_regeneration   *round sky 1=night 2=blue + hearts white @256,254,.52
        buff_barrier        *round sky 1=night 2=blue + energy-shield white @256,250,.6
        buff_immunity       *round sky 1=night 2=blue + angel-wings white @256,250,.6
        buff_luck           *round sky 1=night 2=blue + shamrock white @256,250,.58
        debuff_stun         *square red 1=dark 2=red + knocked-out-stars white @256,250,.64
        debuff_poison       *square red 1=dark 2=red + poison-bottle white @256,250,.6
        debuff_burn         *square red 1=dark 2=red + flame white @256,250,.6
        debuff_freeze       *square red 1=dark 2=red + snowflake-1 white @256,250,.64
        debuff_bleed        *square red 1=dark 2=red + droplets white @256,250,.6
        debuff_silence      *square red 1=dark 2=red + silence white @256,250,.64
        debuff_slow         *square red 1=dark 2=red + snail white @256,250,.64
        debuff_curse        *square red 1=dark 2=red + skull-crossed-bones white @256,250,.6
        debuff_weakness     *square red 1=dark 2=red + broken-shield white @256,250,.6
        element_fire        *diamond gold 1=dark 2=red + flame flame @256,246,.44
        element_water       *diamond gold 1=dark 2=blue + water-drop sky @256,248,.42
        element_nature      *diamond gold 1=dark 2=green + oak-leaf green @256,252,.44
        element_light       *diamond gold 1=dark 2=orange + sun gold @256,252,.46
        element_dark        *diamond gold 1=dark 2=violet + moon purple @256,252,.42
        """;
}
