/*
 * Builds table-driven enemies and obstacles and holds them in _monsters until they are destroyed.
 * The main CreateMonster adds stats, transform, bodies, health, states and skills in an order
 * where later steps read earlier ones, then lists the entity and announces it to the HUD. The
 * overload for raids calls it and then overwrites health and position with the server's values.
 * SetState, ToEntityType and AddBodies each choose by actor type, so a new type has to be
 * considered in all three. DestroyMonster takes back the HUD entry before the inherited Destroy
 * runs.
 */
namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys monsters, elites, bosses, props and fences.</summary>
public sealed class MonsterContext(EcsContexts contexts) : CreatureContext(contexts)
{
    /// <summary>How much wider than its body the circle is at which others stop.</summary>
    private const float RadiusMargin = 1.1f;

    /// <summary>A crowd must not hide whom the player leads.</summary>
    private const int BehindHeroes = 120;

    /// <summary>
    /// Sent to the HUD as slot and portrait, since a monster has neither.
    /// </summary>
    private const int None = -1;
    /// <summary>
    /// Share by which Vary may change the size either way: 0.08 gives a factor between 0.92 and
    /// 1.08.
    /// </summary>
    private const float SizeSpread = 0.08f;
    /// <summary>
    /// Share by which Vary may darken a colour channel: 0.12 gives a value between 0.88 and 1,
    /// never a brighter one.
    /// </summary>
    private const float ToneSpread = 0.12f;

    private readonly List<Entity> _monsters = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Monsters => _monsters;

    /// <summary>Brings a monster to whoever summoned it; without anybody it stands nowhere yet.</summary>
    public Entity? CreateMonster(int actorId, int status, int level, uint parentGuid, uint skillGuid = GameUtil.EmptyGuid)
    {
        if (TableManager.Instance.ActorTableData.FindData(actorId) is not { } row)
            return null;
        if (Spawn(GameObjectPoolIds.Actor, row.prefab) is not { } figure)
        {
            Log.Warning($"CreateMonster Failed. idx: {actorId}, prefab: {row.prefab}");
            return null;
        }
        var entity = NewCreature(row, ToEntityType(row.actor_type), figure, status, level, parentGuid, skillGuid);
        entity.AddMonster().SetMonsterTable(row);
        var stats = entity.GetStat()!;
        // Only these four types get the two immunities; ordinary monsters, props and fences can be
        // knocked back and interrupted as far as this method decides.
        if (row.actor_type is ACTOR_TYPE.BOSS or ACTOR_TYPE.ELITE or ACTOR_TYPE.SANDBAG or ACTOR_TYPE.GUILD_BOSS)
        {
            stats.FindImmune(IMMUNE_TYPE.KNOCKBACK).Add();
            stats.FindImmune(IMMUNE_TYPE.HIT).Add();
        }
        var transform = entity.GetTransform();
        // Must be set before AddBodies, which reads this offset to place the collider. Without
        // is_center_collider the circle lies around the position itself.
        transform.CenterOffset = new Point(0, row.is_center_collider == YES_NO_TYPE.YES ? row.collider_radius : 0);
        // The cast cuts off the fraction: a collider radius of 45 gives 49.5 and so 49. The
        // physical circle in AddBodies keeps the plain 45.
        transform.Radius = (int)(row.collider_radius * RadiusMargin);
        transform.IsBlockDirection = row.is_turn != YES_NO_TYPE.YES;
        // Only the ordinary monster is shifted: an order of 10 becomes 130, while a boss with 10
        // stays at 10.
        entity.GetRender()!.Order = row.order + (row.actor_type == ACTOR_TYPE.MONSTER ? BehindHeroes : 0);
        if (row.actor_type == ACTOR_TYPE.MONSTER)
            Vary(entity);
        Join(entity, parentGuid);
        // Comes after the transform and the stats, because it reads the centre offset and, for
        // ordinary monsters, the move speed.
        AddBodies(entity, row);
        var attack = entity.AddAttack();
        // Only the first entry becomes the attack skill; with an empty list the attack component
        // stays without one.
        if (row.attack_skills.Count > 0)
            attack.SetAttackSkill(TableManager.Instance.SkillTableData.FindData(row.attack_skills[0]));
        entity.AddBuff();
        var hp = entity.AddHp();
        // Derived from the stats, so whatever changes them has to come before this line. The raid
        // overload replaces the result.
        hp.SetMaxHp(GameUtil.CalculateMaxHp(stats.Stats));
        hp.SetInvincible(stats.IsInvincible());
        AddLifeTime(entity, row);
        SetState(entity, row.actor_type);
        AddSkills(entity, row);
        _monsters.Add(entity);
        // The passive skills are queued with a delay of 0 under the monster's guid instead of
        // being started in the middle of its creation. By then it is already in _monsters with its
        // states and skills.
        if (row.passive_skills.Count > 0)
            DelayActionManager.Instance.AddDelayAction(UsePassiveSkills, 0, entity.Guid);
        GameEventManager.Instance.GetGameEvent<UiAddHudEvent>()
            .SetGuid(entity.Guid).SetParentGuid(parentGuid).SetName(LocalizeUtil.GetText(row.name_idx)).SetActorType(row.actor_type)
            .SetIsPlayer(false).SetSlotIdx(None).SetPortraitId(None).Notify();
        return entity;
    }

    /// <summary>Brings a monster of a raid. It belongs to the server, which says where it stands.</summary>
    public Entity? CreateMonster(NetGameMonsterInfo monsterInfo)
    {
        // Level 1 and no parent are only placeholders for the build; health and position follow
        // from the server below. Null is passed on when the table row or the figure is missing.
        if (CreateMonster(monsterInfo.attr_idx, monsterInfo.actor_status, 1, GameUtil.EmptyGuid) is not { } entity)
            return null;
        entity.AddServerCtrl().InstanceID = monsterInfo.instanceId;
        // Replaces the maximum worked out from the stats, then sets the current health, so a
        // monster that is already wounded joins with what it has left.
        var hp = entity.GetHp()!;
        hp.SetMaxHp(monsterInfo.max_hp);
        hp.SetHp(monsterInfo.hp);
        entity.GetTransform().Initialize(new Point(monsterInfo.position_x, monsterInfo.position_y));
        return entity;
    }

    /// <summary>
    /// Chooses the set of states by actor type. It is static and needs only the entity, so it can
    /// also be called for one that was built elsewhere.
    /// </summary>
    public static void SetState(Entity entity, ACTOR_TYPE actorType)
    {
        switch (actorType)
        {
            case ACTOR_TYPE.MONSTER or ACTOR_TYPE.BOSS or ACTOR_TYPE.ELITE or ACTOR_TYPE.SANDBAG or ACTOR_TYPE.GUILD_BOSS:
                // The start is WAIT, and its slot holds the appear state, so these types appear
                // first and do not begin idle.
                SetActorStates(
                    entity, ACTOR_STATE_TYPE.WAIT,
                    idle: NewState<MonsterIdleState>(), move: NewState<MonsterMoveState>(),
                    attack: NewState<MonsterAttackState>(), skill: NewState<ActorSkillState>(),
                    stun: NewState<ActorStunState>(), death: NewState<MonsterDeathState>(),
                    wait: NewState<MonsterAppearState>());
                break;
            case ACTOR_TYPE.PROP or ACTOR_TYPE.FENCE:
                // Props and fences get no move, attack, skill or stun state. They differ only in
                // how they appear: a prop is summoned, a fence appears as a monster does.
                SetActorStates(
                    entity, ACTOR_STATE_TYPE.WAIT,
                    idle: NewState<PropIdleState>(), death: NewState<MonsterDeathState>(),
                    wait: actorType == ACTOR_TYPE.PROP ? NewState<PropSummonState>() : NewState<MonsterAppearState>());
                break;
            default:
                // Minions and turrets get the minion states there; any other type gets a table
                // without states.
                MinionContext.SetMinionState(entity, actorType);
                break;
        }
    }

    public Entity? FindEntityByIID(long instanceID) => FindByIID(_monsters, instanceID);

    /// <summary>Does something with each, in the order of their creation. None may come or go meanwhile.</summary>
    public void InvokeAll(Action<Entity> callback)
    {
        // The list itself is enumerated, so a callback that creates or destroys a monster makes
        // the loop throw.
        foreach (var monster in _monsters)
            callback(monster);
    }

    public void DestroyMonster(Entity monster)
    {
        // Sent before Destroy, while the guid still belongs to a whole entity.
        GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(monster.Guid).Notify();
        Destroy(monster, _monsters, GameObjectPoolIds.Actor);
    }

    public override void Clear()
    {
        // Goes from the back, because destroying a monster takes it out of the list that is being
        // walked.
        for (var i = _monsters.Count - 1; i >= 0; i--)
            DestroyMonster(_monsters[i]);
    }

    /// <summary>Changes its size and colour a little: in a crowd no two look the same, so that one can count them.</summary>
    private static void Vary(Entity entity)
    {
        // Multiplies the scale that is already there, so the table's size must be set before, and
        // a second call would vary it once more.
        entity.GetTransform().Scale *= Dice.Views.Next(1 - SizeSpread, 1 + SizeSpread);
        if (entity.GetSpine()?.Skeleton is not { } skeleton)
            return;
        // Each channel gets its own draw, so the hue shifts a little along with the brightness. A
        // figure without a skeleton returns above and varies only in size.
        skeleton.Tone = new Color(Shade(), Shade(), Shade(), 1);
        skeleton.ApplyTint();

        static float Shade() => Dice.Views.Next(1 - ToneSpread, 1f);
    }

    /// <summary>
    /// Three boss-like types share ACTOR_BOSS. A type not named here, such as a turret, counts as
    /// ACTOR_MONSTER.
    /// </summary>
    private static ENTITY_TYPE ToEntityType(ACTOR_TYPE type) => type switch
    {
        ACTOR_TYPE.BOSS or ACTOR_TYPE.SANDBAG or ACTOR_TYPE.GUILD_BOSS => ENTITY_TYPE.ACTOR_BOSS,
        ACTOR_TYPE.PROP => ENTITY_TYPE.ACTOR_PROP,
        ACTOR_TYPE.MINION => ENTITY_TYPE.ACTOR_MINION,
        ACTOR_TYPE.ELITE => ENTITY_TYPE.ACTOR_ELITE,
        ACTOR_TYPE.FENCE => ENTITY_TYPE.ACTOR_FENCE,
        _ => ENTITY_TYPE.ACTOR_MONSTER,
    };

    /// <summary>
    /// Runs from the delay queue and reads the skills from the table row stored by SetMonsterTable.
    /// Each one is requested at level 1, without target or position, and marked as not manual.
    /// </summary>
    private static void UsePassiveSkills(Entity monster)
    {
        foreach (var skill in monster.GetMonster()!.MonsterTable.passive_skills)
            GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
                .SetSkillId(skill).SetEntityGuid(monster.Guid).SetTargetGuid(GameUtil.EmptyGuid)
                .SetTargetPosition(GameUtil.INVALID_POSITION).SetLevel(1).SetManual(false).Notify();
    }

    /// <summary>Adds its bodies. The great push the small through their shadow, which nobody can push back.</summary>
    private static void AddBodies(Entity entity, ActorTable.ActorData row)
    {
        // A type without a case here, such as a minion, gets no body at all.
        switch (row.actor_type)
        {
            case ACTOR_TYPE.MONSTER:
                // Meets the shadows of players, elites and bosses but the real bodies of other
                // monsters. So a crowd jostles within itself, yet cannot shove a player or a boss.
                Add(BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
                    FIXTURE_CATEGORY_TYPE.PLAYER_KINEMATIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, FIXTURE_CATEGORY_TYPE.ELITE_KINEMATIC,
                    FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC);
                // Has to follow Add, which brings the body. Mass grows with move speed: twice the
                // speed gives twice the mass at the same collider_mass. Without a physics body
                // nothing is assigned.
                entity.GetBox2D()!.PhysicsBody?.Mass =
                    entity.FindStat(STAT_TYPE.MOVE_SPEED)!.Value * GameUtil.RatioToValue * row.collider_mass;
                break;
            case ACTOR_TYPE.BOSS or ACTOR_TYPE.SANDBAG or ACTOR_TYPE.GUILD_BOSS:
                Add(BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.BOSS_DYNAMIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC);
                // The shadow is a second circle of the same radius in a kinematic category.
                // Contacts do not move a kinematic body, so it pushes without yielding.
                Add(BODY_TYPE.SHADOW, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC,
                    FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
                    FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC);
                break;
            case ACTOR_TYPE.ELITE:
                Add(BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC,
                    FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC);
                Add(BODY_TYPE.SHADOW, FIXTURE_CATEGORY_TYPE.ELITE_KINEMATIC,
                    FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC);
                break;
            case ACTOR_TYPE.PROP or ACTOR_TYPE.FENCE:
                Add(BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.PROP_STATIC,
                    FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.PLAYER_KINEMATIC,
                    FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC);
                break;
        }

        // Adds one circle of the given body and category that meets only the listed targets. It
        // uses the plain collider radius and the centre offset of the transform, which must be set
        // by then. No separation callback is passed, so only the start of a contact is reported.
        void Add(BODY_TYPE body, FIXTURE_CATEGORY_TYPE category, params ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets)
        {
            var box = entity.AddBox2D();
            box.IsAutoSleeping = false;
            box.AddCircleCollider(
                body, category, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.HIT, true, targets, row.collider_radius, 0,
                entity.GetTransform().CenterOffset.Y, false);
        }
    }
}
