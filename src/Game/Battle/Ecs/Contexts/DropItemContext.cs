using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys what lies on the ground to be taken.</summary>
public sealed class DropItemContext(EcsContexts contexts) : BaseContext(contexts)
{
    private const string PrefabName = "drop_resource";
    private const int TrailEffectIdx = 1000012;
    private const float Scale = 1.1f;

    private readonly List<Entity> _dropItems = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> DropItems => _dropItems;

    /// <summary>Lets something drop, for a scenario of drops or for none, which is 0.</summary>
    public Entity? CreateDropItem(DROP_ITEM_TYPE item, Point position, int scenarioIdx)
    {
        if (Spawn(GameObjectPoolIds.DropItem, PrefabName) is not { } figure)
            return null;
        figure.Transform.Position = new Vector3(position.ToUnit(), 0);
        var entity = NewEntity(PrefabName);
        entity.AddInfo().SetEntityType(ENTITY_TYPE.DROP_ITEM);
        var drop = entity.AddDropItem();
        drop.SetDropItemType(item);
        drop.SetScenarioIdx(scenarioIdx);
        var transform = entity.AddTransform();
        transform.Initialize(position);
        transform.Scale = new Vector2(Scale);
        AddRender(entity, figure);
        if (figure.Get<FieldSprite>() is { } shown)
        {
            shown.Field = FindPlace();
            shown.Sprite = UiUtil.FindDropItemSprite(item) ?? shown.Sprite;
        }
        SetStates(
            entity, (int)DROP_ITEM_STATE_TYPE.IDLE,
            NewState<DropItemIdleState>(), NewState<DropItemAcquireState>(), NewState<DropItemDrainState>(), NewState<DropItemDeathState>());
        _dropItems.Add(entity);
        if (_contexts.VisualEffect.CreateEffectItemEntity(TrailEffectIdx, entity.Guid, GameUtil.INVALID_POSITION, GameUtil.Ratio) is { } trail)
            drop.TrailEffectGuid = trail.Guid;
        return entity;
    }

    /// <summary>Takes it from the ground. Its trail goes with the next tick.</summary>
    public void DestroyDropItem(Entity dropItem)
    {
        _contexts.VisualEffect.DestroyVisualEffect(dropItem.GetDropItem()!.TrailEffectGuid);
        Destroy(dropItem, _dropItems, GameObjectPoolIds.DropItem);
    }

    public override void Clear()
    {
        for (var i = _dropItems.Count - 1; i >= 0; i--)
            DestroyDropItem(_dropItems[i]);
    }
}
