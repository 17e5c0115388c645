/*
 * Fires the skills that the actor's table row ties to death, runs the common death, strips attack
 * and body, and plays the animation. Unless a corpse is to stay, Vanish destroys the entity after
 * the ticks that PlayOnce returned. MinionDeathState builds on this and sends its own last skill
 * through UseSkill.
 */
namespace Quellmoor.Game;

/// <summary>A monster dies, with a last skill when it has one, and vanishes.</summary>
public class MonsterDeathState : ActorDeathState
{
    public override void BeginState()
    {
        // Comes before base.BeginState, so the skill is asked for before the common death is
        // applied. An actor without a row has no triggers.
        foreach (var trigger in TableManager.Instance.ActorTableData.FindData(_entity.GetInfo().TableId)?.skill_triggers ?? [])
        {
            if (trigger.SkillTriggerType == SKILL_TRIGGER_TYPE.DEATH)
                UseSkill(_entity, trigger.SkillIdx, 1);
        }
        base.BeginState();
        _entity.RemoveAttack();
        _entity.RemoveBox2D();
        Skeleton?.AnimationSpeed = 1;
        var ticks = PlayOnce(GetAnimationName());
        GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(_entity.Guid).Notify();
        if (!_entity.GetInfo().IsLeftCorpse)
            After(ticks, Vanish);
    }

    protected static void UseSkill(Entity entity, int skillIdx, int level) =>
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(skillIdx).SetEntityGuid(entity.Guid).SetTargetGuid(GameUtil.EmptyGuid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetLevel(level).SetManual(false).Notify();

    /// <summary>Takes it out of the battle.</summary>
    private static void Vanish(Entity entity)
    {
        // Minions die through this state too, and each kind is destroyed by its own context.
        if (entity.GetMinion() is not null)
            GM.GetContexts().Minion.DestroyMinion(entity);
        else
            GM.GetContexts().Monster.DestroyMonster(entity);
    }
}
