namespace Quellmoor.Kit;

public static partial class Icons
{
    // A scene in a square: `~` is light of the element, everything else a thing that the light comes from.
    private const string Skills = """
        skill_slash           [steel] ~quick-slash @286,262,1.12 + broadsword steel 1=sky 2=red @236,256,.86
        skill_whirl           [steel] ~quick-slash @292,256,1.06 + ~quick-slash @220,256,1.06,180 + gladius steel 1-2=gold 3=leather @256,256,.82
        skill_quick_slash     [steel] ~claw-slashes @262,262,1.12 + bowie-knife silver 1=leather 2,3=gold @226,256,.74
        skill_cross_slash     [war] ~crossed-slashes @256,262,1.16 + crossed-swords steel 1=gold 3=sky @256,256,.8
        skill_pierce          [steel] ~bright-explosion @350,350,.8 + piercing-sword steel 1=white 2=sky @236,236,1
        skill_blade_storm     [wind] ~whirlwind @256,256,1.12 + plain-dagger steel 1=gold 2=sky 3=leather 4=gold @170,200,.46,30
            + plain-dagger steel 1=gold 2=sky 3=leather 4=gold @340,290,.46,-60
        skill_backstab        [dark] ~claw-slashes @256,256,1.12 + sacrificial-dagger steel 1=gold @256,256,.92
        skill_three_steps     [dark] ~running-ninja @150,366,.9 + ~running-ninja @206,300,.9
            + running-ninja red 1=night 2,3=steel 4,5=gold 6=skin @282,226,1.02
        skill_shield_bash     [steel] ~bright-explosion @300,240,1.14 + templar-shield blue 1=gold @230,266,.86,-14
        skill_shield_rush     [war] ~flame-claws @216,256,1.24,180 + shield-bash steel 1=blue 2=skin 3,5-7=gold 4=white @262,262,1
        skill_death_blow      [war] ~crossed-slashes @256,256,1.24 + skull-crack bone 1,2=red 4=dark @256,262,.84
        skill_hammer_drop     [earth] ~bright-explosion @330,350,1 + thor-hammer steel 1=leather 2,3=gold 4-9=leather @226,226,.9,90
        skill_quake           [earth] ~earth-crack @256,330,1.1 + metal-boot steel 1,3,5=gold 2=blue 4=dark @256,200,.78
        skill_earth_crack     [earth] ~sun-radiations @256,256,1.1,225 + earth-crack stone 1,2=flame @256,262,.98
        skill_volley          [nature] ~fast-arrow @246,246,1.16 + striking-arrows steel 1,2=gold @262,262,.9
        skill_fire_arrow      [fire] ~burning-meteor @250,250,1.16 + broadhead-arrow wood 0=steel 1=silver 2-5=red @250,250,.86
        skill_swift_arrow     [wind] ~fast-arrow @240,240,1.2 + winged-arrow white 2=gold @262,262,.86
        skill_thorn_arrow     [nature] ~thorny-vine @256,256,1.1 + thorned-arrow leather 1=steel 2=silver @256,256,.96
        skill_stake           [earth] ~bright-explosion @350,350,.9 + stone-spear wood 1=leather 2=tan 3,4=steel @236,236,.98
        skill_hawk_eye        [wind] ~bullseye @256,256,1.14 + eagle-head leather 1=gold @256,262,.86
        skill_snipe           [steel] bullseye red 2=gold @270,270,.94 + broadhead-arrow wood 0=steel 1=silver 2-5=white @186,186,.66
        skill_fire_ring       [fire] ~fire-ring @256,256,1.16 + fire flame 1,2=orange @256,236,.46
        skill_explosion       [fire] ~bright-explosion @256,256,1.34 + spiky-explosion gold 1-8=flame @256,256,.86
        skill_powder_keg      [fire] ~bright-explosion @256,256,1.4 + barrel wood 2,3=steel 4=leather 15=dark @256,266,.8,-12
        skill_great_fire      [fire] ~bright-explosion @256,256,1.4 + small-fire flame 1=gold @256,256,1
        skill_foxfire         [fire] ~flame @256,206,1.34 + fox-head orange 1,2=white @256,286,.84
        skill_frost           [ice] ~crystal-cluster @256,256,1.3 + snowflake-1 white 1-6=blue @256,256,.92
        skill_ice_orb         [ice] ~icicles-fence @256,256,1.14,-45 + frozen-orb white 1=blue 2=sky 3=blue @256,256,.76
        skill_ice_bomb        [ice] ~bright-explosion @270,270,1.2 + ice-bomb blue 1=white @256,256,.86
        skill_first_snow      [ice] ~explosion-rays @256,180,1.3 + snowing white 1-4=sky @256,262,1
        skill_waterspout      [ice] ~splash @256,300,1.3 + tornado sky 1,2=blue @256,256,.96
        skill_thunder         [storm] ~heavy-lightning @256,256,1.16 + thor-hammer steel 1=leather 2,3=gold 4-9=leather @226,290,.7
        skill_leaf_dance      [nature] ~quick-slash @286,256,1.1 + ~quick-slash @226,256,1.1,180 + leaf-swirl green 1,5=gold 3,6=teal @256,256,.96
        skill_petal_storm     [nature] ~whirlwind @256,256,1.2 + twirly-flower pink 5=gold @256,250,.78
        skill_vines           [nature] ~curling-vines @256,256,1.3 + vine-whip green 1=red @256,256,.98
        skill_totem           [nature] ~curling-vines @256,256,1.3 + totem-head wood 2-9=bone @256,262,.84
        skill_venom           [poison] ~splash @256,256,1.2 + health-potion white 1=night 2=green 3=wood 4=gold @256,256,.9
        skill_boiling_mist    [poison] ~steam @256,170,1 + cauldron dark 1=green 2=white 3-5=steel @256,330,.76
        skill_blessing        [light] ~explosion-rays @256,256,1.3 + healing-shield blue 1=white @256,262,.86
        skill_clear_bell      [light] ~explosion-rays @256,256,1.3 + ringing-bell gold 1,2,4,5=white 3=orange 6=bronze @256,262,1
        skill_hearth_song     [light] ~explosion-rays @256,300,1.3 + campfire flame 1,2=wood 3=tan 4=orange 5,6=leather @236,300,.76
            + musical-notes gold @386,130,.38
        skill_angel           [light] ~explosion-rays @256,210,1.3 + angel-wings white 2=sky 3=skin @256,262,1
        skill_prayer          [light] ~explosion-rays @256,200,1.3 + prayer white 1=skin 2=gold 3,4=dark @256,276,.94
        skill_guard           [light] ~explosion-rays @256,256,1.3 + winged-shield white 1=blue @256,262,.96
        skill_aura            [light] ~explosion-rays @256,256,1.4 + sparkles gold 1,3,5=white @256,256,.98
        skill_moon            [dark] ~moon gold @256,256,1.06 + bat night @330,340,.5 + bat night @160,190,.34
        skill_skull           [dark] ~burning-meteor @250,250,1.2 + death-skull bone 1,2=purple 3=dark @296,296,.6
        skill_bats            [dark] ~moon red @256,256,1.06 + evil-bat night 1=purple @256,270,.9
        skill_time_stop       [arcane] ~portal @256,256,1.2 + hourglass gold 0=orange 1=sky @256,256,.78,14
        skill_portal          [arcane] ~explosion-rays @256,256,1.3 + portal gold 1=violet @256,256,.98
        skill_surprise_box    [arcane] ~explosion-rays @200,330,1.3 + boxing-glove-surprise red 1=white 2-6=steel @300,200,.7
            + present gold 2,5-7=purple 3,4=violet @170,356,.6
        skill_clockwork_gun   [steel] ~gears @256,240,1.2 + pirate-cannon wood 1=gold 2,3=bronze 4,5,7,8=dark 6=gold @256,266,.96
        skill_war_cry         [war] ~explosion-rays @300,210,1.4 + hunting-horn bone 1=gold 2,3=leather @246,262,.94
        skill_rage            [war] ~flame @256,226,1.26 + orc-head red 1=bone 2-4=red 6,7,10=dark 12,13=gold 14=dark @256,282,.84
        """;
}
