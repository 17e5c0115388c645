namespace Quellmoor.Kit;

public static partial class Icons
{
    // five tiers each: plain, steel, ornate, enchanted, legendary. The bare name is the kind, for filters and empty slots.
    private const string Weapons = """
        dagger              plain-dagger steel 1=gold 2=sky 3=leather 4=gold
        dagger_1            bowie-knife silver 1=leather 2,3=bronze
        dagger_2            plain-dagger steel 1=gold 2=sky 3=leather 4=gold
        dagger_3            broad-dagger teal 1,3=gold 2=white 4-6=leather
        dagger_4            curvy-knife purple 1=gold 2=night 3=gold
        dagger_5            sacrificial-dagger flame 1=gold
        sword               broadsword steel 1=sky 2=red
        sword_1             gladius steel 1=bronze 2=bronze 3=leather
        sword_2             broadsword steel 1=sky 2=red
        sword_3             relic-blade teal 1=white 2=gold
        sword_4             energy-sword purple 1=gold
        sword_5             winged-sword flame 1,2,4-7,9,10=gold 3=red 8=gold
        bow                 pocket-bow wood 1=steel 2=green 3,4=red
        bow_1               crossbow wood 1=steel
        bow_2               pocket-bow wood 1=steel 2=green 3,4=red
        bow_3               high-shot green 0,1=teal 2=gold
        bow_4               high-shot violet 0,1=purple 2=pink
        bow_5               lightning-bow gold 0=flame 1,2=red 3,4=white 5-8=gold
        staff               crystal-wand gold 0=purple 1=wood 2=pink 3,4=purple 5=violet 6=leather
        staff_1             wizard-staff wood
        staff_2             crystal-wand gold 0=purple 1=wood 2=pink 3,4=purple 5=violet 6=leather
        staff_3             orb-wand gold 0=gold 1=teal 2,3=wood 7=white
        staff_4             lunar-wand violet 1,2=sky 3-5=gold 6=pink 7,8=gold
        staff_5             winged-scepter gold 0=red 1,2,4,5,7-10=white
        mace                flanged-mace steel 1,2=leather 3,5=gold
        mace_1              wood-club wood 1-7=bone
        mace_2              flanged-mace steel 1=leather 2,3=gold 8,9=gold 10,11=leather
        mace_3              spiked-mace teal 1=wood 2-5=gold 6-13=silver
        mace_4              warhammer purple 1=leather 2=silver 3,6=gold 4,5,7,8=silver
        mace_5              thor-hammer flame 1=gold 2,3=gold 4-9=gold
        shield_3            dragon-shield gold 1=orange 2=green 4=red 6=gold
        """;
}
