namespace Quellmoor.Game;

/// <summary>What became of a hit; <see cref="MAX"/> is no hit.</summary>
public enum DAMAGE_TYPE
{
    NORMAL, CRITICAL, SUPER_CRITICAL, HYPER_CRITICAL, GUARD, HP_RECOVERY, MP_RECOVERY, MISS, ADD, IMMUNE, INSTANT_KILL, MAX,
}
