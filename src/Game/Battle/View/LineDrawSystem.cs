/*
 * On each run Execute has Follow refresh a line's points from the entities that it names by GUID,
 * and only then animates and draws it, so the picture uses the positions just read. A line for
 * which Follow returns false goes to the visual effect context to be destroyed, and the loop moves
 * on without drawing it.
 */
namespace Quellmoor.Game;

/// <summary>Keeps lines between those that they join, and trails behind those that draw them.</summary>
public sealed class LineDrawSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.LineDraw;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.LineDraw];

    public override void Execute(List<Entity> entities)
    {
        foreach (var entity in entities)
        {
            var line = entity.GetLineDraw()!;
            if (!Follow(line))
            {
                GM.GetContexts().VisualEffect.DestroyVisualEffect(entity);
                continue;
            }
            line.Animate();
            line.Draw();
        }
    }

    /// <summary>Lets a line follow what it joins; false when nothing of that is left.</summary>
    private static bool Follow(LineDrawComponent line)
    {
        switch (line.LineCategory)
        {
            case LINE_CATEGORY.Link:
                // A link needs both ends: as soon as one entity is no longer found, the whole line
                // goes.
                if (GM.FindEntity(line.StartLineGUID) is not { } start || GM.FindEntity(line.EndLineGUID) is not { } end)
                    return false;
                line.SetStartEndPoint(start.GetTransform().CenterPosition, end.GetTransform().CenterPosition);
                return true;
            case LINE_CATEGORY.Trace:
                // A trail outlives whom it follows: it gains a point per run while that entity is
                // found, then loses points from its front, and ends on the run that finds it
                // empty.
                if (GM.FindEntity(line.TraceLineGUID) is { } traced)
                    line.AddTracePoint(traced.GetTransform().Position);
                else if (line.IsEmptyTracePoint)
                    return false;
                else
                    line.RemoveFirstTracePoint();
                return true;
            default:
                return true;
        }
    }
}
