namespace Quellmoor.Kit;

public static partial class Icons
{
    // what only this world has: its small money, its relics, its teas, its grades of wardens
    private const string Keepsakes = """
        growth_stone        plant-seed stone 1,2=green
        training_mark       laurel-crown green 2=gold 3=red
        treats              cookie tan 1-7=dark
        glimmer             droplets sky
        glimmer_orb         *round silver 1=stone 2=blue + water-drop white @256,246,.54
        timber              wood-pile wood
        pickaxe             war-pick wood 1,2=steel 3,5,7-11=bronze
        whistle             whistle teal 0=gold 2=dark 3-5=orange
        wheel_coin          *round gold 1=orange 2=green + spinning-wheel white @256,250,.56
        ripple_brush        paint-brush wood 1=sky 2=gold
        turnback_stone      *tablet stone 1=dark 2=blue + backward-time white @256,250,.52
        friend_shell        spiral-shell pink
        hero_bond           chained-heart red
        shop_mileage        *diamond gold 1=wood 2=orange + two-coins gold @256,252,.4
        guard_horn          mighty-horn bone 1=gold 2=red
        forget_me_not       flower-star sky 1=gold 2=orange
        mint                zigzag-leaf teal 1=white
        nettle              linden-leaf green 1=teal
        starmoss            sea-star green
        ticket_gold         ticket gold 1,3,4=orange 2=parch + two-coins gold @256,252,.4
        ticket_gem          ticket sky 1,3,4=blue 2=parch + cut-diamond sky 4=white @256,252,.4
        ticket_dragon       ticket red 1,3,4=orange 2=parch + dragon-head red 1,3=bone 2=flame 4=gold @256,252,.4
        ticket_guild        ticket violet 1,3,4=purple 2=parch + hydra green @256,252,.42
        ticket_dagger       ticket night 1,3,4=violet 2=parch + plain-dagger steel 1=gold 2=sky 3=leather 4=gold @256,252,.4
        ticket_mace         ticket leather 1,3,4=wood 2=parch + flanged-mace steel 1=leather 2,3=gold 8,9=gold 10,11=leather @256,252,.4
        ticket_meadow       ticket green 1,3,4=teal 2=parch + paw-print leather @256,252,.38
        ticket_sieve        ticket blue 1,3,4=night 2=parch + water-drop sky @256,252,.38
        ticket_boat         ticket teal 1,3,4=blue 2=parch + paper-boat white 1,4,5=sky 2,3=blue @256,252,.44
        ticket_star         ticket gold 1,3,4=red 2=violet + round-star gold @256,252,.38
        lantern_ticket      ticket orange 1,3,4=red 2=parch + lantern-flame red 1=orange 2=wood 3=gold 4=wood @256,252,.4
        lantern_silver      *round silver 1=stone 2=red + lantern-flame red 1=orange 2=wood 3=gold 4=wood @256,246,.56
        lantern_gold        *round gold 1=orange 2=red + lantern-flame red 1=orange 2=wood 3=gold 4=wood @256,246,.56
        lantern_gift        lantern-flame red 1=orange 2=wood 3=gold 4=wood
        snow_silver         *round silver 1=stone 2=blue + snowflake-1 white @256,250,.58
        snow_gold           *round gold 1=orange 2=blue + snowflake-1 white @256,250,.58
        snow_gift           love-letter white 0=sky 2,7,8=blue
        picnic_ticket       ticket green 1,3,4=teal 2=parch + lotus-flower pink 1=gold @256,252,.42
        picnic_silver       *round silver 1=stone 2=green + lotus-flower pink 1=gold @256,250,.58
        picnic_gold         *round gold 1=orange 2=green + lotus-flower pink 1=gold @256,250,.58
        picnic_gift         lotus-flower pink 1=gold
        relic_bell          ringing-bell bronze 1,2,4,5=wood 3=gold
        relic_first_stone   stone-sphere stone 1,4,7=silver 3,9=sky
        relic_left_boot     leather-boot tan 1=leather
        relic_dry_flower    dandelion-flower tan 5=wood
        relic_shell_button  shirt-button silver 1=stone 2=white
        relic_knocker       door-ring-handle bronze 1=gold 2=red 3=gold
        relic_needle        sewing-needle silver 1,2=red
        relic_monocle       brass-eye sky 1=blue 2=gold 3=night
        relic_comb          comb violet
        relic_spent_lamp    old-lantern stone 1,2=steel 3,4,6,7=night
        relic_holed_purse   pouch-with-beads leather 1=wood 2=red 3-10=gold
        relic_stub_brush    paint-brush red 1=night 2=silver @256,256,.8
        tea_vigour          coffee-cup red 1=gold 2=red 3-5=white
        tea_grit            coffee-cup green 1=gold 2=green 3-5=white
        tea_stone           coffee-cup stone 1=gold 2=stone 3-5=white
        tea_bolt            coffee-cup violet 1=gold 2=violet 3-5=gold
        tea_breeze          coffee-cup teal 1=gold 2=teal 3-5=white
        tea_star            coffee-cup night 1=gold 2=night 3-5=gold
        hero_box_1          locked-chest stone 1,3=dark 4-8=silver + crested-helmet steel 1=white 2=stone @330,330,.44
        hero_box_2          locked-chest blue 1,3=night 4-8=silver + crested-helmet steel 1=sky 2=blue @330,330,.44
        hero_box_3          locked-chest purple 1,3=violet 4-8=gold + crested-helmet steel 1=gold 2=purple @330,330,.44
        hero_box_4          locked-chest red 1,3=orange 4-8=gold + crested-helmet steel 1=gold 2=red @330,330,.44
        hero_box_5          locked-chest gold 1,3=orange 4-8=white + crested-helmet gold 1=white 2=red @330,330,.44
        hero_box_choice     locked-chest teal 1,3=blue 4-8=gold + help gold @330,330,.44
        gear_box_1          strongbox stone 2=dark 3-9=silver 12,15=silver
        gear_box_2          strongbox green 2=teal 3-9=silver 12,15=silver
        gear_box_3          strongbox blue 2=night 3-9=gold 12,15=gold
        gear_box_4          strongbox purple 2=violet 3-9=gold 12,15=gold
        gear_box_5          strongbox red 2=orange 3-9=gold 12,15=gold
        ascension_small     ore stone 1,4=sky 2,6=teal 3,7=white 5=blue
        ascension_fine      minerals teal 0=sky 1,3=blue 2=white 4=green 5,7,8=white
        ascension_pure      minerals purple 0=pink 1,3=violet 2=sky 4=blue 5,7,8=white
        waking_small        rune-stone stone 1,2=green
        waking_fine         rune-stone night 1,2=sky
        waking_pure         rune-stone purple 1,2=gold
        card_pack_1         card-random green 1=green 2,3=teal 4=green 5,6=gold
        card_pack_2         card-random teal 1=teal 2,3=blue 4=teal 5,6=silver
        card_pack_3         card-random stone 1=stone 2,3=dark 4=stone 5,6=red
        card_pack_4         card-random gold 1=gold 2,3=orange 4=gold 5,6=green
        card_pack_5         card-random sky 1=white 2,3=blue 4=sky 5,6=silver
        card_pack_6         card-random parch 1=parch 2,3=wood 4=parch 5,6=gold
        card_pack_7         card-random flame 1=flame 2,3=red 4=flame 5,6=gold
        card_pack_8         card-random leather 1=green 2,3=wood 4=leather 5,6=gold
        card_pack_9         card-random violet 1=purple 2,3=night 4=violet 5,6=gold
        card_pack_10        card-random night 1=blue 2,3=violet 4=night 5,6=white
        emblem_1            *round bronze 1=wood 2=blue + water-drop sky @256,246,.54
        emblem_2            *round bronze 1=wood 2=green + river sky 1,2=green @256,250,.56
        emblem_3            *round silver 1=stone 2=teal + lotus-flower pink 1=gold @256,250,.58
        emblem_4            *round silver 1=stone 2=blue + waves white @256,250,.56
        emblem_5            *round silver 1=stone 2=night + big-wave sky @256,250,.58
        emblem_6            *round gold 1=orange 2=blue + raining white 1-17=sky @256,250,.56
        emblem_7            angel-wings silver @256,256,1.08 + *round gold 1=orange 2=sky @256,262,.68 + *cloud white @256,258,.4
        emblem_8            angel-wings sky @256,256,1.08 + *round gold 1=orange 2=violet @256,262,.68 + rainbow-star gold 1=red 2=green 3=sky 4=purple @256,258,.4
        emblem_9            angel-wings gold @256,262,1.08 + *round gold 1=white 2=night @256,270,.68 + round-star white @256,262,.36
        rank_text_1         'F gold
        rank_text_2         'E gold
        rank_text_3         'D gold
        rank_text_4         'C gold
        rank_text_5         'B gold
        rank_text_6         'A gold
        rank_text_7         'S gold
        rank_text_8         'SS gold
        rank_text_9         'SSS gold
        element_none        *diamond silver 1=dark 2=stone + round-star white @256,252,.36
        """;

    // five steps for the kinds of gear that the others lack
    private const string Gear = """
        robe_1              robe tan 1=parch 2,3=skin
        robe_2              robe blue 1=sky 2,3=skin
        robe_3              robe teal 1=gold 2,3=skin
        robe_4              robe purple 1=gold 2,3=skin
        robe_5              robe flame 1=white 2,3=gold
        vest_1              leather-armor leather 0,1=tan 2,4=wood 3=gold 6-9=wood
        vest_2              leather-armor wood 0,1=leather 2,4=green 3=silver 6-9=green
        vest_3              leather-armor teal 0,1=green 2,4=gold 3=gold 6-9=gold
        vest_4              leather-armor violet 0,1=purple 2,4=gold 3=pink 6-9=gold
        vest_5              leather-armor red 0,1=flame 2,4=gold 3=white 6-9=gold
        plate_1             chest-armor stone 1,2=leather 3-5=bronze 6=wood
        plate_2             chest-armor steel 1,2=blue 3-5=gold 6=red
        plate_3             lamellar teal 1,2,6=gold 3-5=green 7-10=gold 11=gold
        plate_4             breastplate purple 0,1=violet 2=gold 3,4,7,8=gold 5,6,10-14=pink
        plate_5             abdominal-armor gold 0=flame 1,2=red 3,4=red 5-12=gold
        mittens_1           winter-gloves tan 2-9=parch
        mittens_2           winter-gloves blue 2-9=sky
        mittens_3           winter-gloves teal 2-9=gold
        mittens_4           winter-gloves purple 2-9=gold
        mittens_5           winter-gloves flame 2-9=white
        grips_1             gloves leather 1=wood 2-5=tan
        grips_2             gloves green 1=teal 2-5=gold
        grips_3             gloves teal 1=blue 2-5=gold
        grips_4             gloves purple 1=violet 2-5=gold
        grips_5             gloves flame 1=red 2-5=gold
        gauntlet_1          mailed-fist stone 1,2,12,14=leather 8-11=bronze
        gauntlet_2          mailed-fist steel 1,2,12,14=red 8-11=gold
        gauntlet_3          gauntlet teal 0=gold 1=green 2,3=gold
        gauntlet_4          mailed-fist violet 1,2,12,14=pink 8-11=gold
        gauntlet_5          mailed-fist flame 1,2,12,14=red 8-11=white
        slippers_1          slippers tan 0,1=parch
        slippers_2          slippers blue 0,1=sky
        slippers_3          slippers teal 0,1=gold
        slippers_4          slippers purple 0,1=pink
        slippers_5          slippers flame 0,1=gold
        greaves_1           steeltoe-boots stone 2,3=bronze
        greaves_2           steeltoe-boots steel 2,3=blue
        greaves_3           steeltoe-boots teal 2,3=gold
        greaves_4           steeltoe-boots purple 2,3=gold
        greaves_5           steeltoe-boots flame 2,3=white
        earring_4           crystal-earrings violet 0,1=pink
        earring_5           crystal-earrings flame 0,1=white
        bracelet_1          gem-chain bronze 2=leather 3=wood 4=tan
        bracelet_2          gem-chain silver 2=blue 3=blue 4=sky
        bracelet_3          gem-chain gold 2,3=green 4=teal
        bracelet_4          gem-chain violet 2,3=pink 4=purple
        bracelet_5          gem-chain flame 2,3=red 4=pink
        belt_4              belt-armor purple 0,1=gold 2,3=violet
        belt_5              belt-armor flame 0,1=white 2,3=gold
        pauldrons_1         spiked-shoulder-armor leather 1,2=wood 3-5=bone
        pauldrons_2         spiked-shoulder-armor steel 1,2=blue 3-5=gold
        pauldrons_3         spiked-shoulder-armor teal 1,2=green 3-5=gold
        pauldrons_4         spiked-shoulder-armor purple 1,2=gold 3-5=pink
        pauldrons_5         spiked-shoulder-armor flame 1,2=gold 3-5=white
        """;
}
