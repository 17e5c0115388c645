/*
 * Announces the item's type through an event and then destroys the item; the type is read from the
 * entity, so destroying comes last.
 */
namespace Quellmoor.Game;

/// <summary>A dropped item is the player's.</summary>
public sealed class DropItemDeathState : EntityState
{
    public DropItemDeathState() => _order = 0;

    public override void BeginState() => After(1, Acquire);

    private static void Acquire(Entity item)
    {
        GameEventManager.Instance.GetGameEvent<AcquireDropItemEvent>().SetDropItemType(item.GetDropItem()!.DropItemType).Notify();
        GM.GetContexts().DropItem.DestroyDropItem(item);
    }
}
