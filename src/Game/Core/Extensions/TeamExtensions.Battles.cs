namespace Quellmoor.Game;

/// <summary>A team is its leader and those who follow it in formation; they know it as their parent.</summary>
public static partial class TeamExtensions
{
    /// <summary>Finds the whole team, the leader first; empty places of the formation are none.</summary>
    public static List<Entity?> GetTeamMembers(this Entity leader) => [leader, .. leader.GetFormationMove()?.Members ?? []];

    /// <summary>Finds what a team has left, from 0 to 1; the dead count as 0.</summary>
    public static float GetTeamHpPercent(this Entity leader)
    {
        var sum = HpShare(leader);
        var count = 1;
        foreach (var member in leader.GetFormationMove()?.Members ?? [])
        {
            if (member is null)
                continue;
            count++;
            if (member.GetInfo().IsAlive)
                sum += HpShare(member);
        }
        return sum / count;
    }

    /// <summary>Counts those of the whole team who live, whoever of it is asked.</summary>
    public static int GetTeamAliveNum(this Entity entity)
    {
        while (FindLeader(entity) is { } leader)
            entity = leader;
        var count = entity.GetInfo().IsAlive ? 1 : 0;
        foreach (var member in entity.GetFormationMove()?.Members ?? [])
            count += member?.GetInfo().IsAlive == true ? 1 : 0;
        return count;
    }

    /// <summary>Lets somebody stand still, to whom nothing can happen any more.</summary>
    public static void EndBattle(this Entity entity)
    {
        entity.RemoveBattleTarget();
        entity.RemoveSkillActive();
        entity.RemoveTurretTarget();
        entity.RemoveStatRegenerate();
        entity.RemoveControlMove();
        entity.RemoveEntityAI();
        entity.RemoveTargetMove();
        if (entity.GetInfo() is not { IsActor: true, IsAlive: true })
            return;
        entity.GetHp()?.SetInvincible(true);
        entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        entity.GetTransform().MovePhysics = Point.Zero;
    }

    /// <summary>Whether the player is steering its team by hand.</summary>
    public static bool GetClientControlMoveEnabled(this Entity entity)
    {
        while (FindLeader(entity) is { } leader)
            entity = leader;
        return entity.GetInfo().IsAlive && entity.GetControlMove() is { } control && !control.MoveVector.IsSame(default);
    }

    private static Entity? FindLeader(Entity entity) => GM.FindEntity(entity.GetInfo().ParentGuid);

    private static float HpShare(Entity entity) => entity.GetHp() is { } hp && hp.MaxHp > 0 ? (float)hp.Hp / (float)hp.MaxHp : 0;
}
