using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A battle that players share through the server, which owns the monsters: the others are told what happens here.</summary>
public interface IRoomBattle
{
    void SendDashSkill(int skillIdx, Entity entity, Entity target);

    /// <summary>Tells where the player is and how it goes on from there, in points a tick.</summary>
    void SendRoomMove(Point position, Vector2 direction, int speed);

    /// <summary>Tells what this side dealt to a monster since the last report.</summary>
    void SendNotifyDamage(long instanceId, BigInteger damage);

    /// <summary>Tells how many hit points the player has left, in ten-thousandths.</summary>
    void SendRoomPlayerHealth(int ratio);
}
