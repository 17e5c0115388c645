namespace Quellmoor.Kit;

public static partial class Icons
{
    const string Skills = """
        skill_slash           [steel] sword-clash
        skill_whirl           [steel] sword-spin
        skill_quick_slash     [steel] quick-slash
        skill_cross_slash     [war] crossed-slashes
        skill_pierce          [steel] piercing-sword
        skill_blade_storm     [wind] spinning-blades
        skill_dagger_rain     [dark] thrown-daggers
        skill_backstab        [dark] backstab
        skill_shield_bash     [steel] shield-bash
        skill_charge          [war] charging-bull
        skill_death_blow      [war] skull-crack
        skill_hammer_drop     [earth] hammer-drop
        skill_quake           [earth] quake-stomp
        skill_earth_crack     [earth] earth-crack
        skill_boulder         [earth] meteor-impact
        skill_arrow_rain      [wind] arrow-cluster
        skill_volley          [nature] striking-arrows
        skill_fire_arrow      [fire] flaming-arrow
        skill_ice_arrow       [ice] frozen-arrow
        skill_swift_arrow     [wind] fast-arrow
        skill_thorn_arrow     [nature] thorned-arrow
        skill_snipe           [steel] target-arrows
        skill_fireball        [fire] burning-dot
        skill_meteor          [fire] burning-meteor
        skill_fire_wave       [fire] fire-wave
        skill_fire_ring       [fire] fire-ring
        skill_explosion       [fire] explosion-rays
        skill_fire_punch      [fire] fire-punch
        skill_dragon_breath   [fire] dragon-breath
        skill_flame_spin      [fire] flame-spin
        skill_frost           [ice] snowflake-2
        skill_ice_spear       [ice] ice-spear
        skill_ice_orb         [ice] frozen-orb
        skill_ice_shield      [ice] ice-shield
        skill_ice_bomb        [ice] ice-bomb
        skill_icicles         [ice] icicles-fence
        skill_lightning       [storm] lightning-trio
        skill_chain_lightning [storm] sonic-lightning
        skill_storm           [storm] lightning-storm
        skill_thunder         [storm] heavy-lightning
        skill_lightning_guard [storm] lightning-shield
        skill_tornado         [wind] tornado
        skill_leaf_dance      [nature] leaf-swirl
        skill_vines           [nature] vine-whip
        skill_wolf_call       [nature] wolf-howl
        skill_poison_cloud    [poison] poison-cloud
        skill_snake_bite      [poison] cobra
        skill_venom           [poison] poison-bottle
        skill_heal            [light] heart-wings
        skill_blessing        [light] healing-shield
        skill_sun_ray         [light] sunbeams
        skill_angel           [light] angel-wings
        skill_prayer          [light] prayer
        skill_guard           [light] winged-shield
        skill_aura            [light] sparkles
        skill_moon            [dark] moon
        skill_skull           [dark] skull-bolt
        skill_ghosts          [dark] haunting
        skill_reaper          [dark] grim-reaper
        skill_bats            [dark] evil-bat
        skill_time_stop       [arcane] time-trap
        skill_star_fall       [arcane] star-swirl
        skill_portal          [arcane] magic-portal
        skill_war_cry         [war] rally-the-troops
        skill_rage            [war] enrage
        """;
}
