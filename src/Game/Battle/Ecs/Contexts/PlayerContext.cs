/*
 * Builds player characters and keeps track of them in three ways: _players lists them all,
 * _networkPlayers finds one by pid, and the client fields point to the player at this computer.
 * Creation runs from CreateBattlePlayer or CreateGamePlayer through the public CreatePlayer, which
 * picks the actor for the look, to the private one, which adds the components, registers the
 * entity and tells the HUD. Battle states are a separate step in SetBattleState. DestroyPlayer has
 * to undo every registration, so Clear and DestroyNetworkPlayer both go through it.
 */
namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys player characters, local and remote.</summary>
public sealed partial class PlayerContext(EcsContexts contexts) : FighterContext(contexts)
{
    /// <summary>How much farther than its body a player notices monsters, in points.</summary>
    private const int DetectMargin = 10;

    private readonly List<Entity> _players = [];
    /// <summary>
    /// Keyed by pid. The player at this computer is entered too if its pid is above 0, because
    /// registration does not look at isClient.
    /// </summary>
    private readonly Dictionary<long, Entity> _networkPlayers = [];
    private Entity? _client;
    private uint _clientGuid = GameUtil.EmptyGuid;
    private Entity? _mainClient;

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Players => _players;

    /// <summary>
    /// Equals EmptyGuid while there is no client, so it can be compared without a null test.
    /// </summary>
    public uint ClientGuid => _clientGuid;

    /// <summary>The player at this computer as its own character, not as one of its heroes.</summary>
    public Entity? MainClient => _mainClient;

    /// <summary>The player at this computer.</summary>
    public Entity? GetClient() => _client;

    /// <summary>
    /// CreatePlayer sets no battle states, so they are added here, and only if a player came about.
    /// </summary>
    public Entity? CreateBattlePlayer(
        long pid, bool isClient, int actorId, int slotIndex, PlayerStatData statData, Point spawnPoint, string playerName, TEAM_TYPE team,
        HERO_SPAWN_TYPE spawnType)
    {
        var entity = CreatePlayer(pid, isClient, actorId, slotIndex, statData, spawnPoint, playerName, team, spawnType);
        if (entity is not null)
            SetBattleState(entity);
        return entity;
    }

    /// <summary>Brings a player. The own character has the look of its orb weapon.</summary>
    public Entity? CreatePlayer(
        long pid, bool isClient, int actorId, int slotIndex, PlayerStatData statData, Point spawnPoint, string playerName, TEAM_TYPE team,
        HERO_SPAWN_TYPE spawnType)
    {
        // The "is var" only names the result and never fails. An orb actor of 0 means the hero's
        // own actor is used. If the main character cannot be built, for example because the orb
        // actor has no table row, the line below tries the plain actor, no longer marked as main.
        if (actorId == GameUtil.MAIN_HERO_IDX && GameUtil.GetOrbActorIdx(statData) is var orbActor
            && Create(orbActor == 0 ? actorId : orbActor, true) is { } main)
            return main;
        return Create(actorId, false);

        Entity? Create(int id, bool isMain) =>
            CreatePlayer(pid, isClient, id, slotIndex, statData, spawnPoint, playerName, team, isMain, spawnType);
    }

    /// <summary>Brings another player of a room or a town.</summary>
    public Entity? CreateGamePlayer(NetGamePlayerInfo info)
    {
        var deck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(info.hero_deck));
        var actorId = deck.GetLeaderHeroIndex();
        var tables = TableManager.Instance;
        // Both rows are checked before the stat data is made, so an unknown hero or status leaves
        // nothing behind to clear.
        if (tables.ActorTableData.FindData(actorId) is not { } row || tables.ActorStatusTableData.FindData(row.status_idx) is null)
            return null;
        var statData = new PlayerStatData(info);
        statData.ApplyStats(true);
        // The server's coordinates are converted to the client's before the player is placed.
        var position = new Point(info.position_x, info.position_y).ToClient();
        // Always created as not the client, so the client fields stay as they are.
        var entity = CreateBattlePlayer(
            info.pid, false, actorId, deck?.leader_index ?? 0, statData, position, info.name, TEAM_TYPE.A, HERO_SPAWN_TYPE.NORMAL);
        if (entity is not null)
        {
            entity.SetName(info.name);
            // The id the server uses for this player, which is not its pid.
            entity.AddServerCtrl().InstanceID = info.instanceId;
        }
        // Only after the creation, which reads the stat data, and also when no player came about.
        statData.Clear();
        return entity;
    }

    public static void SetBattleState(Entity entity) => SetActorStates(
        entity, ACTOR_STATE_TYPE.IDLE,
        idle: NewState<PlayerIdleState>(), move: NewState<PlayerMoveState>(), attack: NewState<PlayerAttackState>(),
        skill: NewState<ActorSkillState>(), stun: NewState<ActorStunState>(), death: NewState<PlayerDeathState>(),
        victory: NewState<ActorVictoryState>(), wait: NewState<ActorWaitState>(),
        resurrection: NewState<ActorResurrectionState>());

    public Entity? FindEntityByIID(long instanceID) => FindByIID(_players, instanceID);

    public bool ContainsNetworkPlayer(long pid) => _networkPlayers.ContainsKey(pid);

    public Entity? FindNetworkPlayerEntity(long pid) => _networkPlayers.GetValueOrDefault(pid);

    /// <summary>
    /// An unknown pid does nothing.
    /// </summary>
    public void DestroyNetworkPlayer(long pid)
    {
        if (FindNetworkPlayerEntity(pid) is { } player)
            DestroyPlayer(player);
    }

    public void DestroyPlayer(Entity player)
    {
        // The dictionary is searched by entity, as the caller gives no pid. The loop ends right
        // after the removal, so it never goes on over a changed dictionary. A player without a pid
        // is simply not found.
        foreach (var (pid, known) in _networkPlayers)
        {
            if (known != player)
                continue;
            _networkPlayers.Remove(pid);
            break;
        }
        DestroyFighter(player, _players);
        // The client fields are reset together, and only when the current client goes; the end of
        // another player leaves them alone.
        if (player != _client)
            return;
        _client = _mainClient = null;
        _clientGuid = GameUtil.EmptyGuid;
    }

    /// <summary>Turns the camera to a player who lives.</summary>
    public void ChangeCameraTargetToAlive()
    {
        var holder = _players.Find(static player => player.GetCameraTarget() is not null);
        var alive = _players.Find(static player => player.GetInfo().IsAlive);
        // Nothing happens with fewer than two players, with nobody alive, or when the first living
        // one already has the camera. With A dead and holding it, and B and C alive, it goes to B,
        // the earlier in the list.
        if (_players.Count < 2 || alive is null || alive == holder)
            return;
        // Removed before the new one is added, so two players never hold the camera at once. There
        // may be no holder yet.
        holder?.RemoveCameraTarget();
        alive.AddCameraTarget();
    }

    public override void Clear()
    {
        for (var i = _players.Count - 1; i >= 0; i--)
            DestroyPlayer(_players[i]);
    }

    private Entity? CreatePlayer(
        long pid, bool isClient, int actorId, int slotIndex, PlayerStatData statData, Point spawnPoint, string playerName, TEAM_TYPE team,
        bool isMain, HERO_SPAWN_TYPE spawnType)
    {
        if (TableManager.Instance.ActorTableData.FindData(actorId) is not { } row)
            return null;
        // The main character keeps MAIN_HERO_IDX for its look and stats, while row and actorId
        // belong to the orb's actor. For everybody else the two ids are the same.
        var heroIdx = isMain ? GameUtil.MAIN_HERO_IDX : actorId;
        var (prefab, portrait) = FindLook(row, heroIdx, statData);
        // Tested before the entity is made, so a missing prefab leaves no half-built player.
        if (Spawn(GameObjectPoolIds.Actor, prefab) is not { } figure)
            return null;
        var entity = NewEntity(figure.Name);
        AddInfo(entity, ENTITY_TYPE.ACTOR_PLAYER, heroIdx, actorId, spawnPoint, slotIndex, spawnType, isMain).SetClient(isClient);
        entity.AddTeam().SetTeam(team);
        AddTransform(entity, row, spawnPoint, team);
        AddBodies(entity, row.collider_radius);
        entity.AddPlayer();
        entity.AddContactDamage();
        AddRender(entity, figure);
        AddSpine(entity, figure);
        AddStats(entity, heroIdx, statData, spawnType);
        AddSkills(entity, row, statData, spawnType, isClient);
        entity.AddFollowerSlot();
        // The latest client created takes over _client and _clientGuid, but _mainClient changes
        // only for a main character. So the two can point to different entities.
        if (isClient)
        {
            _client = entity;
            _clientGuid = entity.Guid;
            entity.AddControlMove();
            if (isMain)
                _mainClient = entity;
        }
        _players.Add(entity);
        // Only these two battle types count a score. A world must exist by now, or this line
        // throws.
        if (GM.GetWorld()!.BattleType is BATTLE_TYPE.SANDBAG or BATTLE_TYPE.GUILD_BOSS)
            entity.AddScore();
        // A pid of 0 or below is not registered. TryAdd keeps the first entity of a pid, so a
        // later one with the same pid is found only through _players.
        if (pid > 0)
            _networkPlayers.TryAdd(pid, entity);
        GameEventManager.Instance.GetGameEvent<UiAddHudEvent>()
            .SetGuid(entity.Guid).SetParentGuid(GameUtil.EmptyGuid).SetPid(pid).SetActorType(ACTOR_TYPE.PLAYER).SetIsPlayer(true)
            .SetSlotIdx(slotIndex).SetPortraitId(portrait).SetName(playerName).Notify();
        entity.AddGamePlay();
        return entity;
    }

    /// <summary>Adds its bodies. The great push it; monsters only stop at its shadow.</summary>
    private static void AddBodies(Entity entity, int radius)
    {
        var box = entity.AddBox2D();
        box.IsAutoSleeping = false;
        // Monsters are not among the targets, so a crowd cannot push the player away.
        AddBody(
            box, BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, radius,
            [FIXTURE_CATEGORY_TYPE.ELITE_KINEMATIC, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC]);
        // A second circle on the physics body that notices what is near. Only this call passes a
        // separation callback, so it also learns when something leaves. With a radius of 30 it
        // reaches 40 and is centred 30 along Y, like the body.
        box.AddCircleCollider(
            BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, Box2dCollisionSystem.OnCollisionEvent,
            Box2dCollisionSystem.OnSeparationEvent, COLLIDER_TYPE.DETECT, false,
            [
                FIXTURE_CATEGORY_TYPE.ELITE_KINEMATIC, FIXTURE_CATEGORY_TYPE.BOSS_KINEMATIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC,
                FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, FIXTURE_CATEGORY_TYPE.DROP_ITEM,
            ],
            radius + DetectMargin, 0, radius, false);
        // The counterpart for monsters, which target PLAYER_KINEMATIC and so stop here without
        // moving the player.
        AddBody(box, BODY_TYPE.SHADOW, FIXTURE_CATEGORY_TYPE.PLAYER_KINEMATIC, radius, [FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC]);
    }
}
