namespace Quellmoor.Game;

/// <summary>Whose side an entity is on.</summary>
public sealed class TeamComponent : EntityComponent
{
    public TEAM_TYPE Team;

    /// <summary>The side among which it looks for targets.</summary>
    public TEAM_TYPE EnemyTeam;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Team;

    public void SetTeam(TEAM_TYPE team)
    {
        Team = team;
        EnemyTeam = team switch
        {
            TEAM_TYPE.SYSTEM => TEAM_TYPE.SYSTEM,
            TEAM_TYPE.A => TEAM_TYPE.B,
            _ => TEAM_TYPE.A,
        };
    }

    /// <summary>Whether it may hurt that side: every other one, also one that it never looks for.</summary>
    public bool IsEnemy(TEAM_TYPE team) => team != Team;
}
