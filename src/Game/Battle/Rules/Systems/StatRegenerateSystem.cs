/*
 * One counter serves all entities: _delta counts the runs, and only when it reaches Seconds *
 * BaseFPS is everybody healed by a share of the maximum HP and the count begun again.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Heals all actors that heal by themselves, together every few seconds.</summary>
public sealed class StatRegenerateSystem : ReactiveSystem
{
    private const int Seconds = 5;

    private int _delta;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StatRegenerate;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Stat, EntityComponentIds.StatRegenerate];

    public override void Execute(List<Entity> entities)
    {
        if (++_delta < Seconds * TickController.BaseFPS)
            return;
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            Update(entities[i]);
        _delta = 0;
    }

    private static void Update(Entity actor)
    {
        var stats = actor.GetStat()!;
        var ratio = stats.FindStat(STAT_TYPE.HP_REGEN).Value;
        // The dead are passed over, so regeneration revives nobody.
        if (ratio < 1 || actor.GetHp() is not { } hp || hp.Hp <= 0)
            return;
        // Multiplied as BigInteger, then divided, which cuts off fractions: with a ratio of a
        // hundredth of GameUtil.Ratio, 250 MAX_HP give 2.
        var heal = (BigInteger)stats.FindStat(STAT_TYPE.MAX_HP).Value * ratio / GameUtil.Ratio;
        hp.RecoveryHp(actor.Guid, heal);
        GameUtil.NotifyHp(actor.Guid, hp);
        GameUtil.NotifyHeal(actor, heal);
    }
}
