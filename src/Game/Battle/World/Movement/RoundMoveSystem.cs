/*
 * Sets areas on a flattened ellipse round a bone of their master and scales them by where on it
 * they are. RatateRound runs first, so Angle is read after the turn; an area without a master
 * keeps its place.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets areas circle round their master; behind it they are smaller.</summary>
public sealed class RoundMoveSystem : ReactiveSystem
{
    private const float SmallerBehind = 0.1f;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.RoundMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.RoundMove];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            if (GameUtil.FindMasterEntity(entities[i]) is not { } master)
                continue;
            var round = entities[i].GetRoundMove()!;
            round.RatateRound();
            var middle = SkeletonController.GetBonePoint(master, master.GetSpine()?.Skeleton?.FindBone(round.BoneName));
            var (cos, sin) = (CustomMath.Cos(round.Angle), CustomMath.Sin(round.Angle));
            var transform = entities[i].GetTransform();
            transform.SetPosition(middle + new Point((int)(cos * round.Distance), (int)(sin * round.Distance * Steps.Slant)));
            // Sine 1 gives scale 0.9 and sine -1 gives 1.1, so size follows the same sine as the
            // height above.
            transform.Scale = new Vector2(1 - SmallerBehind * sin);
        }
    }
}
