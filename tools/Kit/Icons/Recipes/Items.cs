namespace Quellmoor.Kit;

public static partial class Icons
{
    const string Items = """
        ruby                rupee red 0=pink 1,5=red 2,6=orange 3,4=pink
        sapphire            saphir blue 0=sky
        emerald             rupee green 0=teal 2,6=teal 3,4=green
        topaz               topaz gold 1=orange 2=flame
        amethyst            amethyst purple 0=pink 1,2=violet 6-9=gold
        jewels              gems sky 0=red 1=gold 2=green 3=violet 4=purple
        enhance_stone       ore stone 1,4=sky 2,6=teal 3,7=white 5=purple
        enhance_stone_high  ore night 1,4=orange 2,6=red 3,7=white 5=gold
        awakening_stone     rune-stone stone 1,2=teal
        ascension_crystal   minerals purple 0=pink 1,3=violet 2=sky 4=blue 5,7,8=white
        star_fragment       falling-star gold 1-3=orange
        ingot_iron          metal-bar steel
        ingot_gold          gold-bar gold 1,3=orange 2,5-8=white
        nuggets             gold-nuggets gold 3,5-9=white
        hide                animal-hide leather
        log                 log wood 1=parch
        cloth               rolled-cloth pink
        herbs               herbs-bundle green 0=pink 6=gold 10-12=red
        powder              powder-bag leather 1=parch 2=sky 3=red
        feather             feather sky
        egg                 dinosaur-egg teal 1,3=white 2=blue
        meat                meat red 1,2=bone 3=pink
        shamrock            shamrock green 3=teal
        potion_life         health-potion white 1=night 2=red 3=wood 4=gold
        potion_experience   round-potion white 1=night 2=green 3=gold 5=wood
        potion_attack       standing-potion orange 1=gold 2=night 3=red 4=wood
        potion_speed        potion-ball sky 1=night 2=blue
        potion_luck         heart-bottle pink 1=red 2=wood
        elixir              bubbling-flask white 1=night 2=purple 5-9=pink
        medicine            square-bottle green 1,2=teal 3=gold
        chest_wood          locked-chest wood 1,3=leather 4-8=gold
        chest_silver        locked-chest silver 1,3=steel 4-8=blue
        chest_gold          locked-chest gold 1,3=orange 4-8=red
        chest_royal         locked-chest violet 1,3=purple 4-8=gold
        chest_open          open-treasure-chest wood 1,3=red 2,5-7,10,12-14=gold 4,9=leather 8=teal
        chest_mimic         mimic-chest wood 16=gold
        present             present pink 2,5-7=gold 3,4=red
        crate               wooden-crate wood 4=leather
        strongbox           strongbox steel 2=blue 3-9=gold 12,15=gold
        box_random          cardboard-box-closed violet 2=purple 3=gold 1=purple + help gold @300,300,.42
        key                 skeleton-key gold
        key_boss            boss-key gold 2,3=red 5=orange 6=red
        key_ring            keyring silver 0=steel
        hourglass           hourglass gold 0=orange 1=sky
        scroll              tied-scroll parch 2,4,5=red 3=wood
        contract            scroll-unfurled parch 1=wood 3=wood + wax-seal red @330,330,.34
        spell_book          spell-book parch 2,4,8,12,16=blue 3,6=gold 5,9=bone 14=sky 15=pink
        skill_book          white-book violet 1=parch 2,4=purple 3=gold + round-star gold @270,215,.36
        secret_book         secret-book leather 2=parch 3=gold 6,7=gold
        ink                 quill-ink sky 1=night 2=gold
        costume_voucher     clothes pink 1=blue 2=gold
        """;
}
