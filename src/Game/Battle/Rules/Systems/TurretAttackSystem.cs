/*
 * Runs turrets from two sides. Collision events keep each turret's list of noticed enemies up to
 * date, while Execute takes every turret through one of four states: firing ahead in a loop,
 * resting after a shot, attacking an enemy, or idle with its mark hidden. OnAddEntity has to come
 * first, since it adds the attack component, the detecting collider and the mark that the later
 * steps rely on. The target itself is held in the attack component; the noticed guids, the rest
 * and the gun's direction are held in the turret target component.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets turrets notice enemies, turn their guns to them and fire. Some do not aim but fire straight on.</summary>
public sealed class TurretAttackSystem : ReactiveSystem
{
    private const string TURRET_FIRE_BONE = "fire_view";
    private const string TURRET_FIRE_SLOT = "weapon";

    /// <summary>The mark on the ground where a turret aims.</summary>
    private const int AimEffectIdx = 2100;

    private const int DegreesPerSector = 90;

    // By sector: the gun is drawn in four directions, the first again for the last half sector.
    private static readonly string[] _directionAttachmentNames = ["right", "top", "left", "bottom", "right"];

    /// <summary>
    /// Read with the same index as the picture names above, so both arrays must keep the same order
    /// and length.
    /// </summary>
    private static readonly TurretTargetComponent.DIRECTION_TYPE[] _directions =
    [
        TurretTargetComponent.DIRECTION_TYPE.RIGHT, TurretTargetComponent.DIRECTION_TYPE.TOP, TurretTargetComponent.DIRECTION_TYPE.LEFT,
        TurretTargetComponent.DIRECTION_TYPE.BOTTOM, TurretTargetComponent.DIRECTION_TYPE.RIGHT,
    ];

    public override EntitySystemIds GetSystemId() => EntitySystemIds.TurretAttack;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.TurretTarget];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<DetectCollisionEvent>(OnDetecCollisionEvent);
        Observe<EndDetectCollisionEvent>(OnEndDetecCollisionEvent);
    }

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            Update(entities[i]);
    }

    /// <summary>
    /// Sets up what Update needs. The first attack skill decides the range and whether the turret
    /// loops; without a skill the radius is 0.
    /// </summary>
    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        var skill = TableManager.Instance.SkillTableData.FindData(entity.GetMinion()!.MinionTable.attack_skills[0]);
        var attack = entity.AddAttack();
        attack.SetAttackSkill(skill);
        var radius = skill?.active_target_range ?? 0;
        var target = entity.GetTurretTarget()!;
        target.SetLoopAttack(skill?.loop_animation == YES_NO_TYPE.YES);
        target.SetRadius(radius);
        var box = entity.AddBox2D();
        box.IsAutoSleeping = false;
        // The second radius is half the first, so enemies are noticed within a flattened ellipse
        // and not a circle.
        box.AddEllipseCollider(
            FIXTURE_CATEGORY_TYPE.DETECT, Box2dCollisionSystem.OnCollisionEvent, Box2dCollisionSystem.OnSeparationEvent,
            COLLIDER_TYPE.DETECT, false,
            [
                FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
                FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_DYNAMIC,
            ],
            radius, radius / 2, false);
        // Looping turrets never aim at anybody and so get no mark. For the others it is made once,
        // hidden, and later only shown, moved and hidden again.
        if (!target.IsLoopAttack
            && GM.GetContexts().VisualEffect.CreateEffectItemEntity(AimEffectIdx, entity.Guid, GameUtil.INVALID_POSITION, GameUtil.Ratio)
                is { } mark)
        {
            mark.GetRender()?.SetRenderEnable(false);
            target.SetTargetEffectGuid(mark.Guid);
        }
        target.SetDirection(ChangeTurretDirection(entity, attack.AttackAngle));
        entity.GetTransform().Direction = DIRECTION_TYPE.RIGHT;
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        // The mark is an entity of its own and would outlive the turret; looping turrets have none
        // to destroy.
        if (entity.GetTurretTarget()!.TargetEffectGuid is not GameUtil.EmptyGuid and var mark)
            GM.GetContexts().VisualEffect.DestroyVisualEffect(mark);
    }

    /// <summary>Points the gun there; without a gun that turns nothing happens.</summary>
    public static TurretTargetComponent.DIRECTION_TYPE ChangeTurretDirection(Entity entity, float angle)
    {
        // MAX tells the caller that there is no bone to turn, and Aim then flips the whole turret.
        if (entity.GetSpine()?.Skeleton is not { } skeleton || skeleton.FindBone(TURRET_FIRE_BONE) is not { } bone)
            return TurretTargetComponent.DIRECTION_TYPE.MAX;
        bone.Rotation = angle;
        // Adding half a sector centres each direction on its axis: 100 degrees give 145 / 90,
        // sector 1, top; 350 give 395 / 90, sector 4, right again. The angle must stay below 405
        // or the index leaves the arrays. The picture is changed only when the direction differs
        // from the stored one, so callers store the result with SetDirection.
        var sector = (int)((angle + DegreesPerSector / 2) / DegreesPerSector);
        // On this figure alone: others of its kind look elsewhere.
        if (_directions[sector] != entity.GetTurretTarget()?.Direction)
            skeleton.Skeleton!.SetPicture(TURRET_FIRE_SLOT, _directionAttachmentNames[sector]);
        return _directions[sector];
    }

    private static void Update(Entity turret)
    {
        var target = turret.GetTurretTarget()!;
        // The order matters: a looping turret never gets to the search, and a resting one neither
        // turns nor moves its mark until the rest is over.
        if (target.IsLoopAttack)
        {
            FireAhead(turret);
        }
        else if (target.IsDelay)
        {
            target.AddTick();
        }
        else if (FindTarget(target, turret.GetAttack()!) is { } enemy)
        {
            // Aiming comes before the shot because the skill event carries neither target nor
            // position; the attack vector set here is what holds the direction. It happens on each
            // run with an enemy, even if the skill is still cooling down.
            Aim(turret, enemy);
            Shoot(turret);
            ShowMark(turret, enemy);
        }
        else
        {
            GM.FindEntity(target.TargetEffectGuid)?.GetRender()?.SetRenderEnable(false);
        }
    }

    private static void FireAhead(Entity turret)
    {
        // Tried on every run without a rest between; the skill's cooldown alone spaces the shots.
        turret.GetAttack()!.SetAttackVector(turret.GetTransform().Direction == DIRECTION_TYPE.RIGHT ? Vector2.UnitX : -Vector2.UnitX);
        if (Fire(turret))
            turret.GetSpine()?.Skeleton?.AnimationSpeed = 1;
    }

    /// <summary>Turns the gun to the enemy, or the whole turret when it has no gun that turns.</summary>
    private static void Aim(Entity turret, Entity enemy)
    {
        var target = turret.GetTurretTarget()!;
        var attack = turret.GetAttack()!;
        var way = WayTo(enemy, turret);
        attack.SetAttackVector(way);
        target.SetDirection(ChangeTurretDirection(turret, attack.AttackAngle));
        // Only the sign of X counts: a way of (-3, 8) turns the turret left, and an enemy straight
        // above or below turns it right.
        if (target.Direction == TurretTargetComponent.DIRECTION_TYPE.MAX)
            turret.GetTransform().Direction = way.X >= 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
    }

    /// <summary>Fires once, then rests until the movement of the shot is over.</summary>
    private static void Shoot(Entity turret)
    {
        // A refused shot sets no rest, so the next run aims and tries again.
        if (!Fire(turret))
            return;
        var skeleton = turret.GetSpine()?.Skeleton;
        skeleton?.PlayAnimation("attack0", false, forced: true);
        skeleton?.AddAnimation("idle0", true);
        turret.GetTurretTarget()!.SetDelay(skeleton?.GetAnimationFrame() ?? 0);
    }

    /// <summary>Marks the enemy, or the place on the way to him that the turret just reaches.</summary>
    private static void ShowMark(Entity turret, Entity enemy)
    {
        var target = turret.GetTurretTarget()!;
        if (GM.FindEntity(target.TargetEffectGuid) is not { } mark)
            return;
        var way = WayTo(enemy, turret);
        mark.GetRender()?.SetRenderEnable(true);
        // With a radius of 400 and an enemy (600, 800) away, the distance is 1000, so the mark
        // lies at (240, 320) from the turret.
        mark.GetTransform().SetPosition(way.Length() <= target.Radius
            ? enemy.GetTransform().CenterPosition
            : turret.GetTransform().Position + (way.ToUnitLength() * target.Radius).ToInt());
        mark.GetTransform().ViewOffset = enemy.GetTransform().ViewOffset;
    }

    private static Vector2 WayTo(Entity enemy, Entity turret) => (enemy.GetTransform().Position - turret.GetTransform().Position).ToVector2();

    /// <summary>The present target as long as it lives, then whoever was noticed first.</summary>
    private static Entity? FindTarget(TurretTargetComponent target, AttackComponent attack)
    {
        // A living target is kept even when others were noticed earlier.
        if (FindLiving(attack.TargetGuid) is { } present)
            return present;
        attack.ClearTarget();
        while (target.DetectedGuids.Count > 0)
        {
            // Guids of the dead or gone are dropped from the front until a living one turns up.
            // From [7, 9, 4] with 7 dead, 9 becomes the target and stays in the list until it
            // leaves the range or dies.
            if (FindLiving(target.DetectedGuids[0]) is { } next)
            {
                attack.SetTargetGuid(next.Guid);
                return next;
            }
            target.DetectedGuids.RemoveAt(0);
        }
        return null;
    }

    private static Entity? FindLiving(uint guid) => GM.FindEntity(guid) is { } entity && entity.GetInfo().IsAlive ? entity : null;

    /// <summary>Uses the skill of the gun; false while that rests.</summary>
    private static bool Fire(Entity turret)
    {
        // Without a skill slot nothing counts as cooling down, but without a skill there is no
        // shot.
        if (turret.GetAttack()!.AttackSkill is not { } skill || turret.GetSkillSlot()?.IsCooldown(GameUtil.GetCooldownKey(skill)) == true)
            return false;
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(skill.idx).SetEntityGuid(turret.Guid).SetTargetGuid(GameUtil.EmptyGuid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetLevel(1).SetManual(false).Notify();
        return true;
    }

    private void OnDetecCollisionEvent(DetectCollisionEvent touch)
    {
        // The team is checked only here, on entering, and not again when a target is chosen.
        if (FindTurret(touch.EventCollider) is { } turret && GM.FindEntity(touch.TargetCollider.EntityGuid) is { } other
            && turret.GetTeam().IsEnemy(other.GetTeam().Team))
            turret.GetTurretTarget()!.AddDetectGuid(other.Guid);
    }

    private void OnEndDetecCollisionEvent(EndDetectCollisionEvent touch)
    {
        if (FindTurret(touch.EventCollider) is not { } turret)
            return;
        var guid = touch.TargetCollider.EntityGuid;
        // Works with the guid alone, so an entity that no longer exists is removed too. If it was
        // the target, the next run picks another from the list.
        turret.GetTurretTarget()!.RemoveDetectGuid(guid);
        if (turret.GetAttack() is { } attack && attack.TargetGuid == guid)
            attack.ClearTarget();
    }

    /// <summary>
    /// Collisions of other entities' colliders are heard here as well; those without a turret
    /// target yield null and are ignored.
    /// </summary>
    private static Entity? FindTurret(ColliderTag collider) =>
        GM.FindEntity(collider.EntityGuid) is { } entity && entity.GetTurretTarget() is not null ? entity : null;
}
