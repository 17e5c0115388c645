/*
 * Updates the buffs of entities with a Buff component once a run; those added while it runs wait
 * for the next.
 */
namespace Quellmoor.Game;

/// <summary>Keeps buffs going and ends them.</summary>
public sealed class BuffSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.Buff;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Buff];

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            entities[i].GetBuff()!.UpdateBuff();
    }
}
