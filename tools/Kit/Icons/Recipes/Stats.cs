namespace Quellmoor.Kit;

public static partial class Icons
{
    const string Stats = """
        stat_power                swords-emblem blue 1,3=steel 2,4=gold
        stat_attack               crossed-swords steel 1=gold 3=sky
        stat_hit_points           heart-plus red 1=white
        stat_defence              bordered-shield steel 1=night 2=blue 3-8=gold
        stat_critical_chance      bullseye red 2=gold
        stat_critical_damage      deadly-strike flame
        stat_speed                fluffy-wing white
        stat_attack_speed         fast-arrow sky 1,2=white
        stat_accuracy             crosshair red 1=white 2=red
        stat_evasion              wind-slap teal
        stat_penetration          broken-shield steel
        stat_block                checked-shield blue 1=sky
        stat_recovery             heart-beats pink
        stat_life_steal           heart-drop red
        stat_healing              health-increase green 1-3=white
        stat_cooldown             stopwatch silver 1=night 2=sky 3-5=red
        stat_skill_damage         magic-swirl purple
        stat_boss_damage          crowned-skull bone
        stat_monster_damage       spiked-dragon-head green
        stat_double_attack        crossed-sabres steel 2-4=gold
        stat_range                arrow-scope orange
        stat_gold_bonus           receive-money gold
        stat_experience_bonus     upgrade green 1=teal 2=sky 3=blue
        stat_drop_chance          shamrock green 3=teal
        stat_damage_reduction     layered-armor steel 0,1,4=sky 5-8=gold
        stat_final_damage         mighty-force orange
        stat_critical_resistance  eye-shield violet
        stat_stun_resistance      brain pink
        """;
}
