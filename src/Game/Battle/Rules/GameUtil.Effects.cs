namespace Quellmoor.Game;

/// <summary>The scripts of projectiles and areas.</summary>
public static partial class GameUtil
{
    /// <summary>Lets all entries of a script work, in their order, on a target or else where their source is.</summary>
    public static void NotifyEffects(Entity source, SkillNode? script, uint targetGuid)
    {
        foreach (var node in script?.ChildNodes ?? [])
            NotifyEffect(source, node, targetGuid, targetGuid == EmptyGuid ? source.GetTransform().Position : INVALID_POSITION);
    }

    public static void NotifyEffect(Entity source, SkillNode node, uint targetGuid, Point targetPosition) =>
        GameEventManager.Instance.GetGameEvent<EffectActiveEvent>()
            .SetEffectNode(node).SetEntityGuid(source.Guid).SetTargetGuid(targetGuid).SetTargetPosition(targetPosition)
            .SetTargetIndex(0).SetLevel(source.GetInfo().Level).SetSkillGuid(source.GetInfo().SkillGuid).Notify();
}
