/*
 * Runs the common death, offers resurrection where one of two systems exists, clears the steering
 * and plays the animation. Then the paths part: the client's own player is reported to the world,
 * while another is destroyed after the animation unless the world keeps its dead.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A player dies and waits to come back, where one can; others may leave the field.</summary>
public sealed class PlayerDeathState : ActorDeathState
{
    public override void BeginState()
    {
        base.BeginState();
        var systems = GM.GetContexts().GetSystems();
        if (systems.HasSystem<StageResurrectionSystem>() || systems.HasSystem<SurvivalResurrectionSystem>())
            _entity.AddResurrection();
        _entity.GetControlMove()?.MoveVector = Vector2.Zero;
        LieDown();
        var ticks = PlayOnce(GetAnimationName());
        var world = GM.GetWorld()!;
        if (_entity.GetInfo().IsClient)
        {
            Log.Info("MyPlayerDeath");
            world.OnClientDeath(_entity);
        }
        else if (!world.KeepsDeadPlayers)
        {
            After(ticks, static player => GM.GetContexts().Player.DestroyPlayer(player));
        }
        TellWorld();
    }
}
