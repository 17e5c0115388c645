/*
 * Each run takes the entities with a skill slot one by one: it moves their cooldowns on by a tick,
 * reports the manual ones of players and heroes, and drops the finished ones last.
 */
namespace Quellmoor.Game;

/// <summary>Counts cooldowns down, and tells the HUD about the skills behind the player's buttons.</summary>
public sealed class SkillCooldownSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.SkillCooldown;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.SkillSlot];

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        // The count is taken beforehand, so entities added to the list meanwhile are not handled
        // in this run; a list that shrinks ends the loop early.
        for (var i = 0; i < count && i < entities.Count; i++)
            UpdateSkillCooldown(entities[i]);
    }

    private static void UpdateSkillCooldown(Entity actor)
    {
        var cooldowns = actor.GetSkillSlot()!.CooldownInfos;
        for (var i = 0; i < cooldowns.Count; i++)
        {
            var cooldown = cooldowns[i];
            cooldown.AddTick();
            cooldowns[i] = cooldown;
        }
        if (actor.GetInfo().EntityType is ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO)
        {
            foreach (var cooldown in cooldowns)
            {
                if (cooldown.ActiveType == SKILL_ACTIVE_TYPE.MANUAL)
                    GameEventManager.Instance.GetGameEvent<UiChangeSkillCooldownEvent>()
                        .SetEntityGuid(actor.Guid).SetCurrentCooldownTick(cooldown.CurrentCooldownTick)
                        .SetMaxCooldownTick(cooldown.MaxCooldownTick).Notify();
            }
        }
        // Must stay behind the report: a manual cooldown that reaches 0 is still sent once, before
        // its entry goes.
        cooldowns.RemoveAll(cooldown => cooldown.CurrentCooldownTick <= 0);
    }
}
