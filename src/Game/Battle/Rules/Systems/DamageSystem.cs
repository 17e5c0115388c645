/*
 * Applies ActorDamageEvents to hit points and deals with what follows: death, the killer's
 * recovery, the score and the damage text. OnDamage filters the hit, Harden may change its value
 * and type, and TakeHp takes it off and calls Kill when the hit points run out. Monsters run by
 * the server are not killed here; their damage is gathered in the HpComponent and reported by Kill
 * or by every 30th call of ProcessNotifyDamage. Separately, Execute turns lasting contacts into
 * effects every 30 world ticks, and the end of a collision removes the contact.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Takes hit points, and kills.</summary>
public sealed class DamageSystem : ReactiveSystem
{
    /// <summary>Ticks between two reports to the server, and between two hurts by contact.</summary>
    private const int ReportTicks = 30;

    /// <summary>A kill gives back that much of the share that the stat names.</summary>
    private const float KillRecoveryShare = 0.9f;

    /// <summary>
    /// Calls of ProcessNotifyDamage since the last report.
    /// </summary>
    private int _notifyDamageTick;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Damage;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ContactDamage];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<EndDetectCollisionEvent>(OnEndDetecCollisionEvent);
        Observe<ActorDamageEvent>(OnDamage);
        _notifyDamageTick = 0;
    }

    public override void ExecuteOnce()
    {
        base.ExecuteOnce();
        if (GM.GetWorld() is IRoomBattle room)
            ProcessNotifyDamage(room);
    }

    public override void Execute()
    {
        base.Execute();
        // Goes by the world's clock, so contacts are checked on ticks 0, 30, 60 and so on, for all
        // entities together.
        if (GM.GetWorld()!.GetCurrentTick() % ReportTicks != 0)
            return;
        for (var i = 0; i < _entities.Count; i++)
            UpdateEntity(_entities[i]);
    }

    private void OnDamage(ActorDamageEvent hit)
    {
        if (GM.FindEntity(hit.DamagedTarget) is not { } damaged || !damaged.GetInfo().IsAlive
            || damaged.GetState()?.CurrentState == (int)ACTOR_STATE_TYPE.WAIT)
            return;
        var value = hit.DamageValue;
        var type = hit.DamageType;
        var attacker = hit.AttackedTarget;
        var master = hit.AttackedMaster;
        if (type != DAMAGE_TYPE.MISS)
        {
            // A guarded hit becomes a miss: no hit points are taken and Harden is not run, but the
            // text is still shown.
            if (damaged.GetAbility()?.TryPassiveAbility(PASSIVE_ABILITY_TYPE.PERFECT_GUARD, (EffectTable.EffectData?)null) == true)
            {
                (value, type) = (0, DAMAGE_TYPE.MISS);
            }
            else
            {
                Harden(damaged, ref value, ref type);
                // Other players of a shared battle tell their hit points themselves.
                var isOthers = GM.GetWorld() is IRoomBattle && damaged.GetInfo() is { EntityType: ENTITY_TYPE.ACTOR_PLAYER, IsClient: false };
                TakeHp(damaged, isOthers ? 0 : value, attacker, master);
                if (isOthers)
                    return;
            }
        }
        if (damaged.GetRender() is { } render)
            GameUtil.NotifyDamageText(damaged, render, value, type);
    }

    private static void Harden(Entity damaged, ref BigInteger value, ref DAMAGE_TYPE type)
    {
        if (damaged.GetStat() is not { } stats)
            return;
        // Keeps the type as it arrived; the lines below change it only for the damage and its
        // text.
        damaged.AddHit().DamageType = type;
        // Immunity comes first, so an instant kill does nothing to the immune. Otherwise it deals
        // the full MaxHp: 500 to a target with 120 of 500 left.
        if (stats.IsImmune(IMMUNE_TYPE.DAMAGE))
            (value, type) = (0, DAMAGE_TYPE.IMMUNE);
        else if (type == DAMAGE_TYPE.INSTANT_KILL && damaged.GetHp() is { } hp)
            (value, type) = (hp.MaxHp, DAMAGE_TYPE.SUPER_CRITICAL);
    }

    private static void TakeHp(Entity damaged, BigInteger value, uint attackerGuid, uint masterGuid)
    {
        if (damaged.GetHp() is not { } hp)
            return;
        // Remembered so that only the hit that crosses zero kills: 15 damage at 10 hit points
        // does, further damage at zero does not.
        var wasAbove = hp.Hp > 0;
        var isKilled = false;
        hp.SetDamage(value, attackerGuid);
        if (!hp.IsInvincible)
        {
            if (wasAbove && hp.Hp <= 0)
                isKilled = Kill(damaged, hp);
            if (damaged.GetInfo().EntityType is ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO or ENTITY_TYPE.ACTOR_BOSS
                or ENTITY_TYPE.ACTOR_PET)
                GameUtil.NotifyHp(damaged.Guid, hp);
        }
        if (GM.FindEntity(masterGuid) is not { } master)
            return;
        if (isKilled)
            RewardKill(master);
        if ((GM.FindEntity(master.GetInfo().ParentGuid) ?? master).GetScore() is not { } score)
            return;
        score.AddScore(value);
        GameEventManager.Instance.GetGameEvent<UiUpdateBattleHudEvent>()
            .SetEntityGuid(damaged.Guid).SetHp(score.Score).SetMaxHp(score.Score).Notify();
    }

    /// <summary>Kills somebody. False for the server's monsters: it says itself when they die.</summary>
    private static bool Kill(Entity damaged, HpComponent hp)
    {
        // In a shared battle the gathered damage goes out at once instead of with the next report.
        // False keeps TakeHp from rewarding a kill that is the server's to declare.
        if (damaged.GetServerCtrl() is { } server)
        {
            (GM.GetWorld() as IRoomBattle)?.SendNotifyDamage(server.InstanceID, hp.PopAccumDamageByClient());
            return false;
        }
        damaged.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        damaged.GetInfo().SetAlive(false);
        return true;
    }

    /// <summary>Heals whoever killed. What it threw may still kill when it has fallen itself: that does not help it up.</summary>
    private static void RewardKill(Entity master)
    {
        if (master.GetAbility() is null || master.GetHp() is not { } hp || hp.Hp <= 0)
            return;
        var amount = GameUtil.CalculateSubStatValue(master, SUB_STAT_TYPE.KILL_HP_RECOVERY);
        if (amount >= 1)
            hp.RecoveryHp(master.Guid, amount);
        var ratio = GameUtil.CalculateSubStatValue(master, SUB_STAT_TYPE.KILL_HP_RECOVERY_RATIO);
        // The cast cuts fractions off: a ratio of 15 gives 13.5 and so 13 percent.
        if (ratio >= 1)
            hp.RecoveryHpForPercent(master.Guid, (int)(ratio * KillRecoveryShare));
    }

    /// <summary>Reports what this side dealt to the server's monsters, and how the player is.</summary>
    private void ProcessNotifyDamage(IRoomBattle room)
    {
        // 29 calls only count; the 30th reports and starts again from 0.
        if (++_notifyDamageTick < ReportTicks)
            return;
        _notifyDamageTick = 0;
        _contexts.Monster.InvokeAll(monster =>
        {
            if (monster.GetServerCtrl() is { } server && monster.GetHp()?.PopAccumDamageByClient() is { } damage && damage > 0)
                room.SendNotifyDamage(server.InstanceID, damage);
        });
        // The gathered damage only tells whether to report; what is sent is the ratio of hit
        // points. Without damage nothing is sent.
        if (GM.GetClient()?.GetHp() is { } hp && hp.PopAccumDamage() > 0)
            room.SendRoomPlayerHealth(hp.HpRatio);
    }

    /// <summary>Lets whoever touches it hurt it. Nobody does so far: plain touches would make every fight at close quarters harder.</summary>
    private static void UpdateEntity(Entity entity)
    {
        var contacts = entity.GetContactDamage()!.ContactEntities;
        // Has to run first: the loop relies on each guid still finding an entity.
        GameUtil.RemoveGone(contacts);
        for (var i = 0; i < contacts.Count; i++)
            SetContactDamage(entity, GM.FindEntity(contacts[i])!);
    }

    private static void SetContactDamage(Entity entity, Entity contact)
    {
        // Only the first child node of the contact skill is used; without the skill or a node
        // nothing happens. Props do not hurt by touch.
        if (contact.GetInfo().EntityType == ENTITY_TYPE.ACTOR_PROP
            || TableManager.Instance.SkillTableData.FindData(GameUtil.CONTACT_SKILL_IDX)?.active_effect_idx.GetRootNode().ChildNodes
                is not [var node, ..])
            return;
        // The contact is the one that strikes, and the entity that holds the contact list is the
        // target.
        GameEventManager.Instance.GetGameEvent<EffectActiveEvent>()
            .SetEffectNode(node).SetEntityGuid(contact.Guid).SetTargetGuid(entity.Guid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetTargetIndex(0).SetLevel(0).SetSkillGuid(0).Notify();
    }

    private void OnEndDetecCollisionEvent(EndDetectCollisionEvent end)
    {
        // A contact that is already gone is not removed here; UpdateEntity clears it out with
        // RemoveGone.
        var contact = GM.FindEntity(end.TargetCollider.EntityGuid);
        if (contact?.GetStat() is not null)
            GM.FindEntity(end.EventCollider.EntityGuid)?.GetContactDamage()?.RemoveContact(contact.Guid);
    }
}
