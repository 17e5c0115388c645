namespace Quellmoor.Game;

/// <summary>A dead actor comes back.</summary>
public sealed class ActorResurrectionState : EntityState
{
    private const int ReviveTicks = 15;

    public ActorResurrectionState() => _order = 0;

    /// <summary>Lets it lie there a moment longer.</summary>
    public override void BeginState() => After(ReviveTicks, Revive);

    private static void Revive(Entity entity)
    {
        if (GM.GetWorld() is { IsBattleEnded: true })
            return;   // nobody joins a fight that is decided
        entity.GetInfo().SetAlive(true);
        entity.AddGamePlay();
        entity.AddBattleTarget();
        entity.GetBox2D()?.SetEnable(true);
        if (entity.GetSpine()?.Skeleton is { } skeleton)
        {
            // Beginning afresh would undress it.
            var skin = skeleton.Skeleton?.Skin;
            skeleton.Initialize();
            skeleton.Skeleton?.Wear(skin);
        }
        entity.RemoveResurrection();
        entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }
}
