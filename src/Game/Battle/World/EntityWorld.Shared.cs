using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Worlds in which the player's character is among others whom the server or a story leads.</summary>
public abstract partial class EntityWorld
{
    /// <summary>How the player moved when the others were told last.</summary>
    private Point _moveClientBackup;

    protected void CreateSharedSystems()
    {
        CreateFieldSystems();
        Contexts.GetSystems().CreateSystem<EntityAISystem>();
        CreateViewSystems();
    }

    /// <summary>Brings the player at this computer, whom the camera follows.</summary>
    protected Entity? CreateOwnPlayer(NetHeroDeckData? deck, Point place)
    {
        var user = UserManager.Instance;
        var player = Contexts.Player.CreateBattlePlayer(
            user.PlayerData?.pid ?? 0, true, deck.GetLeaderHeroIndex(), deck?.leader_index ?? 0, user.StatData, place,
            user.PlayerData?.name ?? "", TEAM_TYPE.A, HERO_SPAWN_TYPE.NORMAL);
        player?.AddCameraTarget();
        return player;
    }

    /// <summary>Brings another player. Nobody is there twice, the player at this computer neither.</summary>
    protected void CreateOtherPlayer(NetGamePlayerInfo info)
    {
        if (info.pid != UserManager.Instance.PlayerData?.pid && !Contexts.Player.ContainsNetworkPlayer(info.pid))
            Contexts.Player.CreateGamePlayer(info)?.AddEntityAI();
    }

    /// <summary>Whether the player goes on otherwise than the others were told last; gives the way of this tick.</summary>
    protected bool HasTurned(Entity player, out Vector2 move)
    {
        var next = player.GetTransform().MovePhysics;
        move = next.ToVector2();
        if (next == _moveClientBackup)
            return false;
        _moveClientBackup = next;
        return true;
    }
}
