using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Every use of a skill: whether it can begin, its animation, whom it hits, and then each of its effects.</summary>
public sealed class SkillActiveSystem : ReactiveSystem
{
    public const uint DEFAULT_SKILL_GUID = 10000;

    /// <summary>The time between two repetitions of a skill that strikes more than once, in ten-thousandths of a second.</summary>
    private const int OneMoreDelay = 5000;

    /// <summary>Followers and common monsters are 3 decibels softer.</summary>
    private const float BlowVolume = 0.7f;

    private readonly List<Entity> _allies = [];

    /// <summary>Numbers each application of a script.</summary>
    private uint _skillGuid = DEFAULT_SKILL_GUID;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.SkillActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.SkillActive];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<SkillActiveEvent>(OnActiveSkill);
        _skillGuid = DEFAULT_SKILL_GUID;
    }

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
            UpdateSkillActive(entities[i]);
    }

    private void OnActiveSkill(SkillActiveEvent request)
    {
        if (GM.FindEntity(request.EntityGuid) is not { } actor)
            return;
        var slot = actor.GetSkillSlot();
        var skillId = request.SkillId == 0 ? slot?.ManualSkill?.Idx ?? 0 : request.SkillId;
        if (!MayUse(actor, skillId))
            return;
        if (TableManager.Instance.SkillTableData.FindData(skillId) is not { } skill)
        {
            Log.Warning($"Unknown Skill: {request.SkillId} - {actor.GetInfo().TableId}");
            return;
        }
        if (slot is not null && GameUtil.IsClientEntity(actor) && slot.IsCooldown(GameUtil.GetCooldownKey(skill)))
            return;
        // Whoever asks for the manual skill knows its level as little as its number.
        var level = request.SkillId == 0 ? slot!.ManualSkill!.Value.Level : request.Level;
        if (skill.apply_animation == YES_NO_TYPE.YES && actor.GetInfo().IsAlive)
            BeginAnimatedSkill(actor, skill, slot, request, level);
        else
            ActiveInstantSkill(actor, skill, slot, request, level);
    }

    /// <summary>Whether somebody may use a skill. The dead have only the one with which they go, and no time for its movement.</summary>
    private static bool MayUse(Entity actor, int skillId) => actor.GetInfo().IsAlive
        || TableManager.Instance.ActorTableData.FindData(actor.GetInfo().TableId)?.skill_triggers is { } triggers
        && triggers.Exists(trigger => trigger.SkillTriggerType == SKILL_TRIGGER_TYPE.DEATH && trigger.SkillIdx == skillId);

    /// <summary>Shows the skill and tells how many ticks it takes: its own time, which the movement keeps, or that of the movement.</summary>
    private static int PlayAnimation(SkeletonController? skeleton, SkillTable.SkillData skill, long? speed)
    {
        skeleton?.PlayAnimation(skill.animation, skill.loop_animation == YES_NO_TYPE.YES);
        if (speed is { } faster)
            skeleton?.AnimationSpeed = CustomMath.RoundToSecondDecimalPoint(faster * GameUtil.RatioToValue);
        if (skill.duration < 1)
            return skeleton?.GetAnimationFrame() ?? 0;
        var ticks = TickController.SecondRatioToTick(skill.duration);
        if (skill.loop_animation != YES_NO_TYPE.YES && ticks > 0)
            skeleton?.AnimationSpeed = (float)skeleton.GetAnimationFrame() / ticks;
        return ticks;
    }

    private static void BeginAnimatedSkill(
        Entity actor, SkillTable.SkillData skill, SkillSlotComponent? slot, SkillActiveEvent request, int level)
    {
        var (target, position) = (request.TargetGuid, request.TargetPosition);
        if (!GameUtil.IsActiveSkill(actor, ref target, skill))
        {
            // Only the player's button asks without saying for which skill.
            if (request.SkillId == 0)
                UiUtil.SetSimpleMessage(StringId.NOBODY_WITHIN_REACH);
            return;
        }
        if (actor.GetSkillActive() is not null)
        {
            if (skill.active_type != SKILL_ACTIVE_TYPE.MANUAL || !request.Manual)
                return;
            actor.RemoveSkillActive();
        }
        actor.ChangeState(ACTOR_STATE_TYPE.ATTACK, false);
        var active = actor.AddSkillActive();
        active.TargetGuid = target;
        active.SkillData = skill;
        active.Level = level;
        active.TargetPosition = position;

        var speed = skill.apply_attack_speed == YES_NO_TYPE.YES ? actor.FindStat(STAT_TYPE.ATK_SPEED)?.Value : null;
        active.DurationTick = PlayAnimation(actor.GetSpine()?.Skeleton, skill, speed);
        ShowEffect(actor, skill, (int)(speed ?? GameUtil.Ratio));
        GameUtil.ApplyCooldown(actor, skill, slot, false);
        if (skill.apply_global_cooldown == YES_NO_TYPE.YES)
            slot?.ApplyGlobalSkillCooldown();
        PlaySkillSound(actor, skill);
    }

    private void ActiveInstantSkill(
        Entity actor, SkillTable.SkillData skill, SkillSlotComponent? slot, SkillActiveEvent request, int level)
    {
        var (guid, target, position) = (actor.Guid, request.TargetGuid, request.TargetPosition);
        var targets = actor.GetBattleTarget();
        // Who looks for nobody, like a turret, uses it straight ahead.
        if (targets is null || target != GameUtil.EmptyGuid || skill.target is not (SKILL_TARGET_TYPE.ALLY_HEAL or SKILL_TARGET_TYPE.ENEMY))
        {
            After(skill.event_frame_ratio, guid, () => ActiveSkill(skill, guid, target, position, level));
        }
        else if (skill.target == SKILL_TARGET_TYPE.ALLY_HEAL)
        {
            var hurt = FindMostHurt(actor, targets).Take(GameUtil.GetTargetCount(actor, skill)).Select(ally => ally.Guid).ToList();
            After(skill.event_frame_ratio, guid, () => ActiveSkill(skill, guid, hurt, position, level));
        }
        else
        {
            var enemies = FindEnemies(actor, targets, skill);
            After(skill.event_frame_ratio, guid, () => ActiveSkill(skill, guid, enemies, position, level));
            var more = GameUtil.GetAbilityParam(actor.GetAbility(), ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ONE_MORE, skill.idx);
            for (var i = 1; i <= more; i++)
                After(skill.event_frame_ratio + OneMoreDelay * i, guid, () => ActiveSkill(skill, guid, enemies, position, level));
        }
        ShowEffect(actor, skill, GameUtil.Ratio);
        GameUtil.ApplyCooldown(actor, skill, slot, false);
        slot?.ApplyGlobalSkillCooldown();
        PlaySkillSound(actor, skill);
    }

    private static List<uint> FindEnemies(Entity actor, BattleTargetComponent targets, SkillTable.SkillData skill)
    {
        var found = new List<uint>();
        var transform = actor.GetTransform();
        var enemies = targets.FindNearestBattleTargets(transform.Position, actor.GetTeam().EnemyTeam);
        var count = Math.Min(enemies?.Count ?? 0, GameUtil.GetTargetCount(actor, skill));
        for (var i = 0; i < count; i++)
        {
            if (GameUtil.DistanceToBody(transform.CenterPosition, enemies![i]) <= skill.active_target_range * GameUtil.ReachTolerance)
                found.Add(enemies[i].Guid);
        }
        return found;
    }

    /// <summary>Goes on with an animated skill. It works in its event frame and is over with its animation.</summary>
    private void UpdateSkillActive(Entity actor)
    {
        var active = actor.GetSkillActive()!;
        if (!actor.GetInfo().IsAlive || active.SkillData is not { } skill)
            return;
        var eventFrame = skill.event_frame_ratio * active.DurationTick * GameUtil.RatioToValue;
        if (active.DeltaTick <= eventFrame && eventFrame < active.DeltaTick + 1)
            ActiveOnTargets(actor, active, skill);
        active.DeltaTick++;
        if (active.DeltaTick < active.DurationTick)
            return;
        actor.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        actor.RemoveSkillActive();
    }

    private void ActiveOnTargets(Entity actor, SkillActiveComponent active, SkillTable.SkillData skill)
    {
        var count = GameUtil.GetTargetCount(actor, skill);
        var primary = GM.FindEntity(active.TargetGuid);
        var targets = actor.GetBattleTarget();
        if (skill.target is not (SKILL_TARGET_TYPE.ALLY_HEAL or SKILL_TARGET_TYPE.ENEMY))
        {
            ActiveSkillOnNextTick(active, actor.Guid, active.TargetGuid, active.TargetPosition);
        }
        else if (targets is null || (count <= 1 && primary is not null))
        {
            if (primary is null)
                return;
            if (skill.target == SKILL_TARGET_TYPE.ENEMY)
                Face(actor, primary);
            ActiveSkillOnNextTick(active, actor.Guid, primary.Guid, active.TargetPosition);
        }
        else if (skill.target == SKILL_TARGET_TYPE.ALLY_HEAL)
        {
            foreach (var ally in FindMostHurt(actor, targets))
            {
                if (!ally.GetInfo().IsAlive)
                    continue;
                if (count-- <= 0)
                    return;
                ActiveSkillOnNextTick(active, actor.Guid, ally.Guid, GameUtil.INVALID_POSITION);
            }
        }
        else
        {
            ActiveOnNearest(actor, active, skill, targets, count, primary);
        }
    }

    /// <summary>
    /// Works on the nearest; where there are too few, on the same ones again. Somebody with a broad body stops further away than the skill
    /// reaches from its middle: then it still hits the one for whom it was begun, or both would stand there for ever.
    /// </summary>
    private void ActiveOnNearest(
        Entity actor, SkillActiveComponent active, SkillTable.SkillData skill, BattleTargetComponent targets, int count, Entity? primary)
    {
        var center = actor.GetTransform().CenterPosition;
        if (targets.FindNearestBattleTargets(center, actor.GetTeam().EnemyTeam) is not { } enemies)
            return;
        var taken = 0;
        int takenBefore;
        do
        {
            takenBefore = taken;
            foreach (var enemy in enemies)
            {
                if (!enemy.GetInfo().IsAlive)
                    continue;
                if (taken >= count || GameUtil.DistanceToBody(center, enemy) >= skill.active_target_range * GameUtil.ReachTolerance)
                    break;
                if (taken++ == 0)
                    Face(actor, enemy);
                ActiveSkillOnNextTick(active, actor.Guid, enemy.Guid, GameUtil.INVALID_POSITION);
            }
        }
        while (skill.active_target_repeat == YES_NO_TYPE.YES && taken > takenBefore && taken < count);
        if (taken == 0)
            ActiveSkillOnNextTick(
                active, actor.Guid, primary?.GetInfo().IsAlive == true ? primary.Guid : GameUtil.EmptyGuid, active.TargetPosition);
    }

    /// <summary>Works in the next tick. The skill may be over by then, so only its row and level go along.</summary>
    private void ActiveSkillOnNextTick(SkillActiveComponent active, uint actorGuid, uint targetGuid, Point targetPosition)
    {
        active.Activated = true;
        var (skill, level) = (active.SkillData!, active.Level);
        DelayActionManager.Instance.AddDelayAction(
            () => ActiveSkill(skill, actorGuid, targetGuid, targetPosition, level), 1, actorGuid);
    }

    private void ActiveSkill(SkillTable.SkillData skill, uint actorGuid, uint targetGuid, Point targetPosition, int level)
    {
        if (GM.FindEntity(actorGuid) is not { } actor || !MayUse(actor, skill.idx))
            return;
        var skillGuid = _skillGuid++;
        foreach (var entry in skill.active_effect_idx.GetRootNode().ChildNodes ?? [])
            ActiveSkillTarget(entry, actorGuid, level, targetGuid, targetPosition, skillGuid, 0);
    }

    /// <summary>Lets each entry of the skill work on all of them; without any, once on nobody.</summary>
    private void ActiveSkill(SkillTable.SkillData skill, uint actorGuid, List<uint> targetGuids, Point targetPosition, int level)
    {
        if (targetGuids.Count == 0)
        {
            ActiveSkill(skill, actorGuid, GameUtil.EmptyGuid, targetPosition, level);
            return;
        }
        if (GM.FindEntity(actorGuid) is not { } actor || !MayUse(actor, skill.idx))
            return;
        var skillGuid = _skillGuid++;
        foreach (var entry in skill.active_effect_idx.GetRootNode().ChildNodes ?? [])
        {
            for (var i = 0; i < targetGuids.Count; i++)
                ActiveSkillTarget(entry, actorGuid, level, targetGuids[i], targetPosition, skillGuid, i);
        }
    }

    private static void ActiveSkillTarget(
        SkillNode entry, uint actorGuid, int level, uint targetGuid, Point targetPosition, uint skillGuid, int targetIndex)
    {
        if (entry.DelayTimeRatio < 1)
            NotifyEffect(entry, actorGuid, level, targetGuid, targetPosition, skillGuid, targetIndex);
        else
            DelayEffect(entry, actorGuid, level, targetGuid, targetPosition, skillGuid, targetIndex);
    }

    /// <summary>Lets an effect work later. It stands alone, as what is remembered for later would cost memory even when there is no delay.</summary>
    private static void DelayEffect(
        SkillNode entry, uint actorGuid, int level, uint targetGuid, Point targetPosition, uint skillGuid, int targetIndex) =>
        After(entry.DelayTimeRatio, actorGuid,
            () => NotifyEffect(entry, actorGuid, level, targetGuid, targetPosition, skillGuid, targetIndex));

    private static void NotifyEffect(
        SkillNode entry, uint actorGuid, int level, uint targetGuid, Point targetPosition, uint skillGuid, int targetIndex) =>
        GameEventManager.Instance.GetGameEvent<EffectActiveEvent>()
            .SetEffectNode(entry).SetEntityGuid(actorGuid).SetTargetGuid(targetGuid).SetTargetPosition(targetPosition)
            .SetTargetIndex(targetIndex).SetLevel(level).SetSkillGuid(skillGuid).Notify();

    /// <summary>Does something at once, or after so many ten-thousandths of a second if the actor is still there.</summary>
    private static void After(int delayRatio, uint actorGuid, Action action)
    {
        if (delayRatio < 1)
            action();
        else
            DelayActionManager.Instance.AddDelayAction(action, TickController.SecondRatioToTick(delayRatio), actorGuid);
    }

    /// <summary>Finds allies by the share of their hit points, the dead last. The list is good until the next call.</summary>
    private List<Entity> FindMostHurt(Entity actor, BattleTargetComponent targets)
    {
        _allies.Clear();
        _allies.AddRange(targets.FindBattleTargets?.Invoke(actor.GetTeam().Team) ?? []);
        _allies.Sort(CompareHurt);
        return _allies;
    }

    private static int CompareHurt(Entity one, Entity other)
    {
        var (a, b) = (one.GetHp(), other.GetHp());
        var (isHurtA, isHurtB) = (a?.Hp > 0, b?.Hp > 0);
        return isHurtA && isHurtB ? (a!.Hp * b!.MaxHp).CompareTo(b.Hp * a.MaxHp) : isHurtB.CompareTo(isHurtA);
    }

    private static void Face(Entity actor, Entity target)
    {
        var transform = actor.GetTransform();
        var way = target.GetTransform().Position - transform.Position;
        transform.Direction = way.X >= 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
        actor.GetAttack()?.SetAttackVector(new Vector2(way.X, way.Y));
    }

    private static void ShowEffect(Entity actor, SkillTable.SkillData skill, int speedRatio)
    {
        if (skill.visual_effect_idx != 0)
            GM.GetContexts().VisualEffect.CreateEffectItemEntity(
                skill.visual_effect_idx, actor.Guid, GameUtil.INVALID_POSITION, speedRatio);
    }

    /// <summary>Plays the sound of a skill. Skills stand out from the hail of plain blows, and so do those of who leads and of bosses.</summary>
    private static void PlaySkillSound(Entity actor, SkillTable.SkillData skill)
    {
        var isOneOfMany = skill.active_type == SKILL_ACTIVE_TYPE.ATTACK
            && actor.GetInfo().EntityType is not (ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_BOSS);
        if (skill.cast_sound.Count > 0 && Dice.Views.Pick(skill.cast_sound) is var sound && !string.IsNullOrWhiteSpace(sound))
            SoundManager.Instance.PlayFightSound(sound, isOneOfMany ? BlowVolume : 1);
    }
}
