namespace Quellmoor.Game;

/// <summary>An actor dies: it no longer acts, and nobody aims at it.</summary>
public abstract class ActorDeathState : EntityState
{
    /// <summary>Seconds: where many monsters fall at once, one cries for all.</summary>
    private const float SoundGap = 0.5f;

    public ActorDeathState() => _order = 0;

    public virtual string GetAnimationName() => "dead";

    public override void BeginState()
    {
        // Whose time was over dies without a hit.
        _entity.GetInfo().SetAlive(false);
        PlayDeathSound(_entity);
        _entity.RemoveGamePlay();
        _entity.RemoveDashMove();
        _entity.RemoveTargetMove();
        _entity.RemoveBattleTarget();
        GameEventManager.Instance.GetGameEvent<ActorDeathEvent>().SetGuid(_entity.Guid).Notify();
    }

    /// <summary>Lets it lie still, where nobody stumbles over it.</summary>
    protected void LieDown()
    {
        _entity.GetTransform().MovePhysics = Point.Zero;
        _entity.GetBox2D()?.SetEnable(false);
    }

    /// <summary>Tells the battle, which may be over, and whose camera may have to turn away.</summary>
    protected void TellWorld()
    {
        var world = GM.GetWorld()!;
        if (_entity.GetCameraTarget() is not null)
            world.OnCameraTargetDeath(_entity);
        if (_entity.GetTeamAliveNum() == 0)
            world.OnTeamDeath(_entity);
    }

    private static void PlayDeathSound(Entity entity)
    {
        var row = TableManager.Instance.ActorTableData.FindData(entity.GetInfo().AppearanceTableId);
        if (row is not null && row.death_auido.IsValid() && GM.GetWorld()!.BattleType != BATTLE_TYPE.TOTALWAR)
            SoundManager.Instance.PlayEffectSoundNotOverlap(Dice.Views.Pick(row.death_auido.Split(',')), SoundGap, entity.GetInfo().EntityType.ToString());
    }
}
