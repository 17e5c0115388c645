/*
 * Lets other code set the aim, speed and distance of this movement; a new first target moves the
 * others back.
 */
using System.Numerics;

namespace Quellmoor.Game;

public sealed partial class TargetMoveComponent
{
    public void AddTargetGuidToFirst(uint guid) => TargetGuidList.Insert(0, guid);

    public void SetTargetVector(Vector2 vector) => TargetVector = vector;

    public void SetSpeedRatio(int ratio) => SpeedRatio = ratio;

    public void SetDistanceToTarget(float distance) => DistanceToTarget = distance;
}
