/*
 * Gives derived contexts the steps to build a creature from its actor row. NewCreature makes the
 * entity with stats, transform and picture but without a team and at position zero; Join then
 * takes team and place from the summoner. AddLifeTime and AddSkills read what has to be there
 * before: the first finds the master through the entity, the second asks for the attack component.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What monsters and minions have in common: the row of an actor, and perhaps somebody who summoned them.</summary>
public abstract class CreatureContext(EcsContexts contexts) : BaseContext(contexts)
{
    /// <summary>Long lives are a little shorter, so that the death is seen in time.</summary>
    private const int LongLifeTicks = 15;

    /// <summary>
    /// Taken off from 15 ticks upwards: 15 becomes 13, while 14 stays 14.
    /// </summary>
    private const int DeathTicks = 2;

    protected Entity NewCreature(
        ActorTable.ActorData row, ENTITY_TYPE type, SceneObject figure, int status, int level, uint parentGuid, uint skillGuid)
    {
        var entity = NewEntity(figure.Name);
        var info = entity.AddInfo();
        info.SetEntityType(type);
        info.SetTableId(row.idx);
        info.SetLevel(level);
        info.SetParentGuid(parentGuid);
        info.SetOwnerGuid(parentGuid);
        info.SetSkillGuid(skillGuid);
        var stats = entity.AddStat();
        stats.InitializeActorStats();
        stats.ApplyStatTable(row.idx, status, level);
        if (row.is_immune_knockback == YES_NO_TYPE.YES)
            stats.FindImmune(IMMUNE_TYPE.KNOCKBACK).Add();
        var transform = entity.AddTransform();
        transform.Initialize(Point.Zero);
        transform.Scale = new Vector2(row.scale_ratio * GameUtil.RatioToValue);
        AddRender(entity, figure).LocalShader = SpineUtil.FindShader(row.shader_name);
        AddSpine(entity, figure);
        // Only a row that may move gets the component, and it begins paused with WAIT.
        if (row.is_move == YES_NO_TYPE.YES)
            entity.AddTargetMove().Pause(TargetMoveComponent.PAUSE_TYPE.WAIT);
        return entity;
    }

    /// <summary>Puts it beside whoever summoned it, on the same side. Without anybody it fights the players.</summary>
    protected static void Join(Entity entity, uint parentGuid)
    {
        var transform = entity.GetTransform();
        var team = TEAM_TYPE.B;
        // Without a living parent the creature stays where its transform already is and joins team
        // B.
        if (GM.FindEntity(parentGuid) is { } parent)
        {
            team = parent.GetTeam().Team;
            transform.Initialize(parent.GetTransform().Position);
        }
        entity.AddTeam().SetTeam(team);
        transform.Direction = team == TEAM_TYPE.A ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
    }

    protected static void AddLifeTime(Entity entity, ActorTable.ActorData row)
    {
        var ratio = row.duration_ratio;
        if (ratio <= 0)
            return;
        var longer = GameUtil.GetAbilityParam(
            GameUtil.FindMasterEntity(entity)?.GetAbility(), ABILITY_TARGET_TYPE.ACTOR, ABILITY_TYPE.ADD_DURATION_RATIO, row.idx);
        var lifeTime = entity.AddLifeTime();
        // The product is taken in long because 20000 times 200000 already exceeds an int; a bonus
        // equal to GameUtil.Ratio doubles the time.
        lifeTime.SetDurationRatio((int)(ratio + (long)ratio * longer / GameUtil.Ratio));
        if (lifeTime.DurationTick >= LongLifeTicks)
            lifeTime.DurationTick -= DeathTicks;
    }

    /// <summary>Gives it the skills of its row. It can dash only when it can attack.</summary>
    protected static void AddSkills(Entity entity, ActorTable.ActorData row)
    {
        var slot = entity.AddSkillSlot();
        foreach (var trigger in row.skill_triggers)
        {
            var skill = TableManager.Instance.SkillTableData.FindData(trigger.SkillIdx);
            // An idle skill is entered even when its table row is missing, a dash only when the
            // attack component has been added before; other triggers skip the cooldown too.
            if (trigger.SkillTriggerType == SKILL_TRIGGER_TYPE.IDLE)
                slot.AddActiveSkill(trigger.SkillIdx, 1);
            else if (trigger.SkillTriggerType == SKILL_TRIGGER_TYPE.DASH && entity.GetAttack() is { } attack)
                attack.SetDashSkill(skill);
            else
                continue;
            if (skill is not null && row.is_start_cooltime == YES_NO_TYPE.YES)
                slot.AddSkillCooldown(
                    GameUtil.GetCooldownKey(skill), TickController.SecondRatioToTick(skill.start_cooltime_ratio), skill.active_type);
        }
    }
}
