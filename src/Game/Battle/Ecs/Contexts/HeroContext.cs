/*
 * Builds heroes and keeps them in _heros until DestroyHero or Clear takes them away. A deck hero
 * draws its team and client status from a living parent and its strength from the account; a story
 * hero has no parent and gets fixed health and stats of level 1. Both paths add body, picture,
 * stats and attack before the skill triggers and the battle states, and only then enter the list
 * and come to the HUD. _mainClient points to one of the listed heroes and is cleared when that one
 * is destroyed.
 */
namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys heroes: those of a deck beside their player, and those of a story.</summary>
public sealed class HeroContext(EcsContexts contexts) : FighterContext(contexts)
{
    private const int EventHeroHp = 1000000;

    /// <summary>Heroes weigh more than a crowd of monsters, which would push the party back out of the picture.</summary>
    private const float Weight = 300;

    /// <summary>The place of a hero who stands in no deck.</summary>
    private const int NoSlot = -1;

    private readonly List<Entity> _heros = [];
    private Entity? _mainClient;

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Heros => _heros;

    /// <summary>The own character of the player at this computer, when a hero leads in its place.</summary>
    public Entity? MainClient => _mainClient;

    /// <summary>Brings a hero of a deck. The player's own character has the look of its orb weapon.</summary>
    public Entity? CreateHero(
        int actorId, uint parentGuid, int slotIndex, Point position, PlayerStatData statData, HERO_SPAWN_TYPE spawnType)
    {
        // The var pattern always matches and only names the orb actor; 0 means none, so the hero's
        // own row is used. If no main hero comes of it, the last line tries once more as an
        // ordinary one.
        if (actorId == GameUtil.MAIN_HERO_IDX && GameUtil.GetOrbActorIdx(statData) is var orbActor
            && CreateHero(orbActor == 0 ? actorId : orbActor, parentGuid, slotIndex, position, statData, true, spawnType) is { } main)
            return main;
        return CreateHero(actorId, parentGuid, slotIndex, position, statData, false, spawnType);
    }

    /// <summary>Brings a hero of a story, who belongs to no account.</summary>
    public Entity? CreateEventHero(int actorId, Point position, TEAM_TYPE teamType)
    {
        var tables = TableManager.Instance;
        // The row is looked up first, so an unknown actor takes no figure from the pool.
        if (tables.ActorTableData.FindData(actorId) is not { } row || Spawn(GameObjectPoolIds.Actor, row.prefab) is not { } figure)
            return null;
        var entity = NewEntity(figure.Name);
        AddInfo(entity, ENTITY_TYPE.ACTOR_HERO, actorId, actorId, position, NoSlot, HERO_SPAWN_TYPE.NORMAL, false);
        entity.AddTeam().SetTeam(teamType);
        AddTransform(entity, row, position, teamType);
        AddBody(entity, row.collider_radius);
        AddRender(entity, figure);
        AddSpine(entity, figure);
        var stats = entity.AddStat();
        stats.InitializeActorStats();
        stats.ApplyStatTable(actorId, row.status_idx, 1);
        entity.AddStatRegenerate();
        // Set outright, where AddStats would calculate it from the stats.
        entity.AddHp().SetMaxHp(EventHeroHp);
        var attack = entity.AddAttack();
        // A row without attack skills leaves the attack component without one set here.
        if (row.attack_skills.Count > 0)
            attack.SetAttackSkill(tables.SkillTableData.FindData(row.attack_skills[0]));
        entity.AddBuff();
        entity.AddBattleTarget();
        entity.AddAbility();
        var slot = entity.AddSkillSlot();
        slot.ClearActiveSkills();
        // The triggers are given the attack and the slot, so both exist and the slot has been
        // cleared before this.
        GameUtil.ApplyHeroSkillTriggers(entity, row, attack, slot, GameUtil.IsClientEntity(entity));
        SetBattleState(entity);
        _heros.Add(entity);
        NotifyHud(entity, GameUtil.EmptyGuid, NoSlot, row.portrait_id);
        return entity;
    }

    public static void SetBattleState(Entity entity) => SetActorStates(
        entity, ACTOR_STATE_TYPE.IDLE,
        idle: NewState<HeroIdleState>(), move: NewState<HeroMoveState>(), attack: NewState<PlayerAttackState>(),
        skill: NewState<ActorSkillState>(), stun: NewState<ActorStunState>(), death: NewState<HeroDeathState>(),
        victory: NewState<ActorVictoryState>(), wait: NewState<ActorWaitState>(),
        formation: NewState<HeroFormationState>(), resurrection: NewState<ActorResurrectionState>());

    public void DestroyHero(Entity hero)
    {
        DestroyFighter(hero, _heros);
        // Without this MainClient would go on handing out an entity that has been destroyed.
        if (hero == _mainClient)
            _mainClient = null;
    }

    public override void Clear()
    {
        // Backwards, since DestroyHero shortens the list while this runs.
        for (var i = _heros.Count - 1; i >= 0; i--)
            DestroyHero(_heros[i]);
    }

    private Entity? CreateHero(
        int actorId, uint parentGuid, int slotIndex, Point position, PlayerStatData statData, bool isMain, HERO_SPAWN_TYPE spawnType)
    {
        if (TableManager.Instance.ActorTableData.FindData(actorId) is not { } row || GM.FindEntity(parentGuid) is not { } parent)
            return null;
        // A main hero keeps one number for costume, level and stats, while actorId, perhaps that
        // of the orb weapon, chooses the row with its figure, size and skills.
        var heroIdx = isMain ? GameUtil.MAIN_HERO_IDX : actorId;
        var (prefab, portrait) = FindLook(row, heroIdx, statData);
        if (Spawn(GameObjectPoolIds.Actor, prefab) is not { } figure)
            return null;
        var entity = NewEntity(figure.Name);
        var isClient = GameUtil.IsClientEntity(parent);
        AddInfo(entity, ENTITY_TYPE.ACTOR_HERO, heroIdx, actorId, position, slotIndex, spawnType, isMain).SetParentGuid(parentGuid);
        var team = parent.GetTeam().Team;
        entity.AddTeam().SetTeam(team);
        // AddTransform switches interpolation on; a deck hero takes its parent's setting instead.
        AddTransform(entity, row, position, team).IsInterpolate = parent.GetTransform().IsInterpolate;
        AddBody(entity, row.collider_radius);
        AddRender(entity, figure);
        AddSpine(entity, figure);
        AddStats(entity, heroIdx, statData, spawnType);
        AddSkills(entity, row, statData, spawnType, isClient);
        SetBattleState(entity);
        // A main hero of another player is listed but not remembered here.
        if (isMain && isClient)
            _mainClient = entity;
        _heros.Add(entity);
        // No HUD is asked for in a total war, in a guild war world or when there is no world.
        if (GM.GetWorld() is { BattleType: not BATTLE_TYPE.TOTALWAR } and not EntityGuildWarWorld)
            NotifyHud(entity, parentGuid, slotIndex, portrait);
        entity.AddGamePlay();
        // The player learns of the hero last, when its components and states are complete.
        parent.GetPlayer()?.AddHero(entity);
        return entity;
    }

    private static void AddBody(Entity entity, int radius)
    {
        var box = entity.AddBox2D();
        box.IsAutoSleeping = false;
        box.PhysicsBody?.Mass = Weight;
        AddBody(
            box, BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, radius,
            [
                FIXTURE_CATEGORY_TYPE.PLAYER_KINEMATIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
                FIXTURE_CATEGORY_TYPE.ELITE_KINEMATIC, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC,
            ]);
    }

    /// <summary>Asks for a HUD, which belongs to the player that was created last; that of a story's hero belongs to nobody.</summary>
    private static void NotifyHud(Entity hero, uint parentGuid, int slotIndex, int portrait)
    {
        var add = GameEventManager.Instance.GetGameEvent<UiAddHudEvent>();
        // Only the empty guid sets the Pid to 0; with a parent the event keeps the one it came
        // with.
        if (parentGuid == GameUtil.EmptyGuid)
            add.SetPid(0);
        add.SetGuid(hero.Guid).SetParentGuid(parentGuid).SetActorType(ACTOR_TYPE.HERO).SetIsPlayer(false)
            .SetSlotIdx(slotIndex).SetPortraitId(portrait).SetName("").Notify();
    }
}
