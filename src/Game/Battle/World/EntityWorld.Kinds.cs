namespace Quellmoor.Game;

/// <summary>What kinds of worlds do each in their own way when somebody comes or dies.</summary>
public abstract partial class EntityWorld
{
    private bool _isBattleEnded;

    /// <summary>What kind of stage is played; other worlds have none.</summary>
    public virtual BATTLE_TYPE BattleType => BATTLE_TYPE.STAGE;

    /// <summary>Other players stay on the field when they are dead.</summary>
    public virtual bool KeepsDeadPlayers => false;

    /// <summary>The heroes of the player at this computer come back after a while.</summary>
    public virtual bool RevivesHeroes => false;

    /// <summary>True for the first who ends the battle: what comes after it no longer counts.</summary>
    public bool TryEndBattle() => !_isBattleEnded && (_isBattleEnded = true);

    /// <summary>The player at this computer died.</summary>
    public virtual void OnClientDeath(Entity player) { }

    /// <summary>Whom the camera follows died.</summary>
    public virtual void OnCameraTargetDeath(Entity entity) { }

    /// <summary>The last one of somebody's team died.</summary>
    public virtual void OnTeamDeath(Entity entity) { }

    /// <summary>False when the battle ends like any other whose time is over.</summary>
    public virtual bool OnTimeOver() => false;

    /// <summary>Back to the road. Who wants to leave calls <see cref="Battles.Leave"/>.</summary>
    public virtual void Leave() => OnlineManager.Instance.ReenterStage();

    /// <summary>A player comes to rest; in a town something may be near that reacts.</summary>
    public virtual void OnPlayerIdle(Entity player) { }
}
