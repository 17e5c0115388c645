/*
 * Carries out a single effect whenever an EffectActiveEvent arrives. The handler finds the
 * effect's table row by the index in its node, and the row's type decides which method does the
 * work. Caster and target travel as guids and are looked up only when needed, so an entity that
 * has gone in the meantime is passed over. Initialize has to run first, since it subscribes the
 * handler.
 */
namespace Quellmoor.Game;

/// <summary>Turns each effect of a skill into damage, buffs, new entities or dashes.</summary>
public sealed partial class EffectActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.EffectActive;

    /// <summary>
    /// No component triggers this system; its work comes in through the event observed in
    /// Initialize.
    /// </summary>
    public override List<EntityComponentIds> GetTriggerComponentIds() => [];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<EffectActiveEvent>(OnActiveEffect);
    }

    /// <summary>
    /// An unknown effect index or a type without a case is passed over silently.
    /// </summary>
    private void OnActiveEffect(EffectActiveEvent effect)
    {
        if (TableManager.Instance.EffectTableData.FindData(effect.EffectNode.EffectIdx) is not { } row)
            return;
        // Levels start at 1 for everything below: 0 becomes 1, while 3 stays 3.
        var level = Math.Max(effect.Level, 1);
        switch (row.effect_type)
        {
            case EFFECT_TYPE.DAMAGE or EFFECT_TYPE.ADD_DAMAGE:
                SetDamageTarget(row, effect.EntityGuid, effect.TargetGuid, level);
                break;
            case EFFECT_TYPE.BUFF:
                EnchantBuff(effect.EffectNode, row, effect.EntityGuid, effect.TargetGuid, level, effect.SkillGuid);
                break;
            case EFFECT_TYPE.SPAWN:
                Spawn(row, effect.EntityGuid, effect.TargetGuid, effect.TargetPosition, level, effect.SkillGuid);
                break;
            case EFFECT_TYPE.DASH:
                SetDash(row, effect.EntityGuid, effect.TargetGuid, effect.TargetPosition);
                break;
        }
    }

    /// <summary>
    /// The buff goes to the holder, but the caster's guid is always handed over with it. A holder
    /// that is not found or has no buff component gets nothing.
    /// </summary>
    private static void EnchantBuff(
        SkillNode node, EffectTable.EffectData row, uint casterGuid, uint targetGuid, int level, uint skillGuid)
    {
        // Only TARGET and SELF name a holder; other target types leave the empty guid.
        var holder = row.target switch
        {
            EFFECT_TARGET_TYPE.TARGET => targetGuid,
            EFFECT_TARGET_TYPE.SELF => casterGuid,
            _ => GameUtil.EmptyGuid,
        };
        GM.FindEntity(holder)?.GetBuff()?.AddBuff(casterGuid, node, level, skillGuid, false);
    }

    /// <summary>
    /// Adds the dash component to the attacker and then fills it in. The row must have at least two
    /// parameters: the first is the dash type, the second the speed ratio.
    /// </summary>
    private static void SetDash(EffectTable.EffectData row, uint attackerGuid, uint targetGuid, Point targetPosition)
    {
        if (GM.FindEntity(attackerGuid) is not { } attacker)
            return;
        var dash = attacker.AddDashMove();
        dash.SetTargetGuid(targetGuid);
        dash.SetTargetPosition(targetPosition);
        dash.SetDashType((DASH_TYPE)row.effect_param[0].ParamValue);
        dash.SetSpeedRatio((int)row.effect_param[1].ParamValue);
        dash.SetEffectTableIdx(row.idx);
    }

    /// <summary>How many times an effect hits or brings something into the battle.</summary>
    private static int GetLoopCount(EffectTable.EffectData row, uint attackerGuid) =>
        row.loop_count + GameUtil.GetAbilityParam(
            GameUtil.GetMasterAbilityComponent(attackerGuid), ABILITY_TARGET_TYPE.EFFECT, ABILITY_TYPE.ADD_COUNT, row.idx);
}
