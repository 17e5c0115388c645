namespace Quellmoor.Game;

/// <summary>Who belongs to whom, and what actors do by themselves.</summary>
public static partial class GameUtil
{
    /// <summary>In a story that keeps the peace nobody looks for enemies.</summary>
    public static bool IsPeaceMode => StoryManager.IsPeaceMode;

    /// <summary>How long the present part of the battle has lasted; 0 where nobody directs it.</summary>
    public static int GetTick() =>
        GM.GetContexts().GetSystems().GetSystem<StageScenarioSystem>(EntitySystemIds.StageScenario)?.GetTick ?? 0;

    /// <summary>Finds on whose behalf somebody acts: itself, when nobody made it. None when its maker is gone.</summary>
    public static Entity? FindMasterEntity(Entity? entity) => entity is null ? null : GM.FindEntity(entity.GetInfo().OwnerGuid);

    public static Entity? FindMasterEntity(uint guid) => FindMasterEntity(GM.FindEntity(guid));

    /// <summary>Leaves in the list who is still in the battle.</summary>
    public static void RemoveGone(List<uint> guids)
    {
        for (var i = guids.Count - 1; i >= 0; i--)
        {
            if (GM.FindEntity(guids[i]) is null)
                guids.RemoveAt(i);
        }
    }

    /// <summary>Whether it is the player at this computer or one of its own.</summary>
    public static bool IsClientEntity(Entity? entity)
    {
        if (entity is null)
            return false;
        var client = GM.GetContexts().Player.ClientGuid;
        return client != EmptyGuid && (entity.Guid == client || entity.GetInfo().ParentGuid == client);
    }

    public static bool IsClientEntity(uint guid) => IsClientEntity(GM.FindEntity(guid));

    /// <summary>Whether it is the player at this computer, one of its heroes or pets, or something that they made.</summary>
    public static bool IsDamageByClientEntity(uint guid)
    {
        if (GM.GetWorld() is null || GM.FindEntity(guid) is not { } entity)
            return false;
        var client = GM.GetContexts().Player.ClientGuid;
        var owner = entity.GetInfo().OwnerGuid;
        return client != EmptyGuid && (owner == client || GM.FindEntity(owner)?.GetInfo().ParentGuid == client);
    }

    /// <summary>0 for the first side, 1 for all others.</summary>
    public static int GetTeamIndex(Entity? entity) => entity?.GetTeam() is { Team: not TEAM_TYPE.A } ? 1 : 0;

    public static int GetTeamIndex(uint guid) => GetTeamIndex(GM.FindEntity(guid));

    /// <summary>Plays an animation and tells how many seconds it lasts; 0 when the figure does not have it.</summary>
    public static float PlayAnimation(Entity entity, string name, bool loop, float speed)
    {
        if (entity.GetSpine()?.Skeleton is not { } skeleton || !skeleton.IsContainAnimation(name))
            return 0;
        skeleton.AnimationSpeed = speed;
        return skeleton.PlayAnimation(name, loop);
    }

    /// <summary>Dashes to a target that is too far away to be hit.</summary>
    public static bool TryAutoDash(Entity entity, Entity target)
    {
        if (FindReadyDash(entity) is not { } skill
            || Distance(entity.GetTransform().Position, target.GetTransform().Position) <= skill.active_target_range)
            return false;
        Dash(entity, target, skill, skill.active_target_max);
        if (GM.GetWorld() is IRoomBattle room && IsClientEntity(entity))
            room.SendDashSkill(skill.idx, entity, target);
        return true;
    }

    /// <summary>Lets a monster dash at a target that comes near, once in its life.</summary>
    public static bool TryMonsterAutoDash(Entity entity, Entity target)
    {
        if (FindReadyDash(entity) is not { } skill
            || Distance(entity.GetTransform().Position, target.GetTransform().Position) >= skill.active_target_max)
            return false;
        Dash(entity, target, skill, skill.active_target_range);
        entity.GetAttack()?.SetDashSkill(null);
        return true;
    }

    private static SkillTable.SkillData? FindReadyDash(Entity entity) =>
        entity.GetAttack()?.DashSkill is { } skill && entity.GetSkillSlot() is { } slot && !slot.IsCooldown(GetCooldownKey(skill))
            ? skill
            : null;

    /// <summary>Dashes to a place so many points before the target.</summary>
    private static void Dash(Entity entity, Entity target, SkillTable.SkillData skill, int gap)
    {
        var to = target.GetTransform().Position;
        if (gap >= 1)
            to -= ((to - entity.GetTransform().Position).ToVector2().ToUnitLength() * gap).ToInt();
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(skill.idx).SetEntityGuid(entity.Guid).SetTargetPosition(to).SetTargetGuid(target.Guid)
            .SetLevel(entity.GetInfo().Level).SetManual(false).Notify();
    }
}
