/*
 * Turns abilities that are due into SkillActiveEvents. Two paths lead to ActiveSkillAbility:
 * Execute updates the cooldowns and tries the timed abilities, and an AbilityActiveEvent tries
 * those of its trigger type. Both skip abilities that are still cooling down, and
 * ActiveSkillAbility sets the new cooldown.
 */
namespace Quellmoor.Game;

/// <summary>Casts the skills that abilities bring: every so often, or when their actor deals or takes damage.</summary>
public sealed class AbilityActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.AbilityActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Ability];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<AbilityActiveEvent>(OnActiveAbility);
    }

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        // The count is taken once: entities added during the run wait for the next, and the second
        // test keeps the index valid if the list shrinks.
        for (var i = 0; i < count && i < entities.Count; i++)
        {
            var abilities = entities[i].GetAbility()!;
            // Cooldowns go first, so a timed ability that becomes ready now is cast in the same
            // run.
            foreach (var ability in abilities.Abilities.Values)
                ability.UpdateCooldown();
            ActiveTimerTriggerAbility(entities[i], abilities);
        }
    }

    private static void ActiveTimerTriggerAbility(Entity actor, AbilityComponent abilities)
    {
        if (abilities.FindActiveTriggerAbilities(ABILITY_ACTIVE_TRIGGER_TYPE.TIMER) is not { } timed)
            return;
        for (var i = 0; i < timed.Count; i++)
        {
            if (!timed[i].IsCooldown)
                ActiveSkillAbility(actor, timed[i], timed[i].Row);
        }
    }

    /// <summary>
    /// Casts what abilities do on such an occasion. The first that is not for this effect, or fails its chance, ends it for all after it.
    /// </summary>
    private static void OnActiveAbility(AbilityActiveEvent trigger)
    {
        if (GM.FindEntity(trigger.EntityGuid) is not { } actor
            || actor.GetAbility()?.FindActiveTriggerAbilities(trigger.TriggerType) is not { } triggered)
            return;
        var effectId = trigger.EffectId;
        for (var i = 0; i < triggered.Count; i++)
        {
            var ability = triggered[i];
            var row = ability.Row;
            if (ability.IsCooldown || row.target_type != ABILITY_TARGET_TYPE.EFFECT)
                continue;
            // An empty table_targets fits every effect; the chance is tested only for an effect
            // that fits.
            if ((row.table_targets.Count > 0 && !row.table_targets.Contains(effectId)) || !GameUtil.IsActiveAbilityRatio(ability.ActiveRatio))
                return;
            ActiveSkillAbility(actor, ability, row);
        }
    }

    private static void ActiveSkillAbility(Entity actor, Ability ability, AbilityTable.AbilityData row)
    {
        if (row.param.AbilityType != ABILITY_TYPE.ACTIVE_SKILL)
            return;
        // Set before the event goes out, so whatever the event sets off meets the ability with its
        // new cooldown.
        ability.SetCurrentCooldownRatio(row.cooldown_ratio);
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(row.param.ParamValue).SetEntityGuid(actor.Guid).SetTargetGuid(GameUtil.EmptyGuid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetLevel(ability.Level).SetManual(false).Notify();
    }
}
