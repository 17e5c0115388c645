namespace Quellmoor.Game;

/// <summary>What kinds of worlds do each in their own way when somebody comes or dies.</summary>
public abstract partial class EntityWorld
{
    /// <summary>Whether a battle is decided, though its result may not be there yet.</summary>
    public bool IsBattleEnded { get; private set; }

    /// <summary>What kind of stage is played; other worlds have none.</summary>
    public virtual BATTLE_TYPE BattleType => BATTLE_TYPE.STAGE;

    /// <summary>Whether other players stay on the field when they are dead.</summary>
    public virtual bool KeepsDeadPlayers => false;

    /// <summary>Whether another battle follows on the same field.</summary>
    public virtual bool GoesOn => false;

    /// <summary>Whether the heroes of the player at this computer come back after a while.</summary>
    public virtual bool RevivesHeroes => false;

    /// <summary>Whether he fights for the player, and is seen with the result.</summary>
    public virtual bool IsInOwnParty(Entity fighter) => GameUtil.GetTeamIndex(fighter) == 0;

    /// <summary>True for the first who ends the battle: what comes after it no longer counts.</summary>
    public bool TryEndBattle()
    {
        var isFirst = !IsBattleEnded;
        IsBattleEnded = true;
        return isFirst;
    }

    /// <summary>Called when the player at this computer died.</summary>
    public virtual void OnClientDeath(Entity player) { }

    /// <summary>Called when somebody died whom the camera follows.</summary>
    public virtual void OnCameraTargetDeath(Entity entity) { }

    /// <summary>Called when the last one of somebody's team died.</summary>
    public virtual void OnTeamDeath(Entity entity) { }

    /// <summary>Called when the time is over. False when the battle ends like any other.</summary>
    public virtual bool OnTimeOver() => false;

    /// <summary>Leads back to the road. Who wants to leave calls <see cref="Battles.Leave"/>.</summary>
    public virtual void Leave() => OnlineManager.Instance.ReenterStage();

    /// <summary>Called when a player comes to rest; in a town something may be near that reacts.</summary>
    public virtual void OnPlayerIdle(Entity player) { }
}
