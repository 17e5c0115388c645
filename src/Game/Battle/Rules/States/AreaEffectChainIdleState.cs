/*
 * Grows a chain of struck targets, one link per delay. BeginState puts the caster first in _nodes
 * and CreateChain adds the first target; UpdateState then looks for the next one or ends the area
 * once enough were struck. Each tick it also stretches the links between their moving ends. _nodes
 * and _chainEffects run in parallel: link i joins nodes i and i + 1.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lightning that jumps from one to the next; each new link strikes all before it again.</summary>
public sealed class AreaEffectChainIdleState : AreaEffectState
{
    private const int LastLinkTicks = 10;

    /// <summary>Whom the lightning joins: the caster first, then whom it struck.</summary>
    private readonly List<uint> _nodes = [];

    /// <summary>The effects between each two of them.</summary>
    private readonly List<uint> _chainEffects = [];

    private int _deltaTick;
    private int _delayTick;

    public AreaEffectChainIdleState() => _order = 0;

    public override void BeginState()
    {
        _delayTick = TickController.SecondRatioToTick(Row.update_delay_ratio);
        _nodes.Clear();
        _chainEffects.Clear();
        _nodes.Add(_entity.GetInfo().ParentGuid);
        CreateChain(Area.TargetGuid);
    }

    public override void UpdateState()
    {
        // Equality makes this run once per link, as CreateChain sets the counter back to 0.
        if (++_deltaTick == _delayTick)
        {
            // The caster is a node too, so an update_count of 3 ends the chain at four nodes, with
            // three targets struck.
            if (_nodes.Count > Row.update_count)
                End(LastLinkTicks);
            else if (FindNext() is { } next)
                CreateChain(next.Guid);
        }
        // Hidden effects leave this list empty, and then the chain goes on without checking its
        // nodes.
        for (var i = 0; i < _chainEffects.Count; i++)
        {
            if (GM.FindEntity(_chainEffects[i]) is { } link && GM.FindEntity(_nodes[i]) is { } from && GM.FindEntity(_nodes[i + 1]) is { } to)
            {
                // Lines reach their ends by themselves.
                if (link.GetLineDraw() is null)
                    Stretch(link.GetTransform(), (to.GetTransform().Position - from.GetTransform().Position).ToVector2());
                continue;
            }
            // A link or either of its ends is gone, so the whole area ends on the next tick.
            End(1);
            return;
        }
    }

    public override void EndState()
    {
        foreach (var link in _chainEffects)
            GM.GetContexts().VisualEffect.DestroyVisualEffect(link);
    }

    private void CreateChain(uint targetGuid)
    {
        // The link is made before the target joins _nodes, because CreateEffect and Join take the
        // last node as the start.
        if (_entity.GetRender()?.IsHiddenEffect == false && Row.update_effects.Count > 0 && CreateEffect(0) is { } link)
        {
            _chainEffects.Add(link.Guid);
            if (link.GetLineDraw() is { } line)
                Join(line, targetGuid);
        }
        _nodes.Add(targetGuid);
        _deltaTick = 0;
        // Starts at 1 to spare the caster. With three links the first target is struck three
        // times, the second twice and the third once.
        for (var i = 1; i < _nodes.Count; i++)
            Active(_entity, _nodes[i]);
    }

    private Entity? CreateEffect(int number) => GM.GetContexts().VisualEffect.CreateEffectItemEntity(
        Row.update_effects[number], _nodes[^1], GameUtil.INVALID_POSITION, GameUtil.Ratio);

    /// <summary>Joins the two by the line; the other effects stand at its ends.</summary>
    private void Join(LineDrawComponent line, uint targetGuid)
    {
        line.SetLink(_nodes[^1], targetGuid);
        for (var i = 1; i < Row.update_effects.Count; i++)
        {
            if (CreateEffect(i) is { } end)
                line.AddEnd(end);
        }
    }

    /// <summary>Finds somebody near the last one, of the same side, who was not struck yet.</summary>
    private Entity? FindNext()
    {
        if (GM.FindEntity(_nodes[^1]) is not { } last)
            return null;
        // An actor loses its battle target component when it dies, so the caster's is used if the
        // last one struck has none.
        var eyes = last.GetBattleTarget() ?? GM.FindEntity(_nodes[0])?.GetBattleTarget();
        if (eyes?.FindBattleTargets?.Invoke(last.GetTeam().Team) is not { } candidates)
            return null;
        // Takes the first match from the back of the list, which need not be the nearest.
        for (var i = candidates.Count - 1; i >= 1; i--)
        {
            if (GameUtil.DistanceToBody(last.GetTransform().CenterPosition, candidates[i]) <= Row.height_param
                && !_nodes.Contains(candidates[i].Guid))
                return candidates[i];
        }
        return null;
    }

    private static void Stretch(TransformComponent link, Vector2 way)
    {
        link.Angle = GameUtil.VectorToAngle(way);
        // Only the length along X changes; the link keeps its thickness.
        link.Scale = link.Scale with { X = way.Length() * GameUtil.PixelToUnit };
    }
}
