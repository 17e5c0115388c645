namespace Quellmoor.Game;

/// <summary>Battles against the monsters of a stage: the endless idle one, and all that begin from there.</summary>
public sealed class EntityStageWorld : EntityWorld
{
    private const int FirstStage = 10001;
    private const string BossMusic = "Boss";

    public uint MyGuid { get; set; }

    public override BATTLE_TYPE BattleType => UserManager.Instance.StageInfo.BattleType;

    public override bool RevivesHeroes => true;

    /// <summary>Events reach the systems in this order; they run in the order of their slots.</summary>
    public override void CreateSystem()
    {
        var systems = Contexts.GetSystems();
        systems.CreateSystem<StateMachineSystem>();
        systems.CreateSystem<AttackSystem>();
        systems.CreateSystem<AutoSkillSystem>();
        systems.CreateSystem<TurretAttackSystem>();
        systems.CreateSystem<ProjectileActiveSystem>();
        systems.CreateSystem<AreaEffectActiveSystem>();
        systems.CreateSystem<SkillActiveSystem>();
        systems.CreateSystem<EffectActiveSystem>();
        systems.CreateSystem<AbilityActiveSystem>();
        systems.CreateSystem<SkillCooldownSystem>();
        systems.CreateSystem<DamageSystem>();
        systems.CreateSystem<BuffSystem>();
        systems.CreateSystem<KnockbackSystem>();
        systems.CreateSystem<ControlMoveSystem>();
        systems.CreateSystem<ForwardMoveSystem>();
        systems.CreateSystem<ProjectileMoveSystem>();
        systems.CreateSystem<TargetMoveSystem>();
        systems.CreateSystem<DashMoveSystem>();
        systems.CreateSystem<HomingMoveSystem>();
        systems.CreateSystem<RoundMoveSystem>();
        systems.CreateSystem<FormationMoveSystem>();
        systems.CreateSystem<BattleTargetSortSystem>();
        systems.CreateSystem<SpineAnimationSystem>();
        systems.CreateSystem<EntityFollowSystem>();
        systems.CreateSystem<Box2dCollisionSystem>();
        systems.CreateSystem<LifeTimeSystem>();
        systems.CreateSystem<StatRegenerateSystem>();
        systems.CreateSystem<StageDropItemSystem>();
        systems.CreateSystem<BoneFollowSystem>();
        systems.CreateSystem<AppearSystem>();
        systems.CreateSystem<RenderSystem>();
        systems.CreateSystem<HitSystem>();
        CreateSystemStage();
    }

    public override void CreateActor()
    {
        var user = UserManager.Instance;
        var deckType = user.StageInfo.DeckType is DECK_TYPE.IDLE or DECK_TYPE.IDLE_2 or DECK_TYPE.IDLE_3 ? user.IdleDeckType : user.StageInfo.DeckType;
        var deck = user.FindHeroDeckOrCopyFromIdleDeck(deckType);
        var leader = deck?.leader_index ?? 0;
        var spawn = Contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg?.SinglePlayerSpawnPoint?.Position.ToPoint() ?? Point.Zero;
        if (Contexts.Player.CreateBattlePlayer(
            user.PlayerData?.pid ?? 0, true, deck.GetLeaderHeroIndex(), leader, user.StatData, spawn + FormationMoveSystem.Offsets[leader],
            user.PlayerData?.name ?? "", TEAM_TYPE.A, HERO_SPAWN_TYPE.NORMAL) is not { } player)
            return;
        MyGuid = player.Guid;
        player.AddCameraTarget();
        CreateMonsterSystem();
        player.AddForwardMove();
        CreateHeroes(player, deck, leader, spawn);
        if (user.StatData.PetIdx != 0)
            Contexts.Pet.CreatePet(user.StatData.PetIdx, 1, player.Guid);
        if (BattleType == BATTLE_TYPE.RACE)
            player.AddRace();
    }

    /// <summary>The player stands again: nobody else need be followed.</summary>
    public void ChangeCameraTargetToPlayer()
    {
        foreach (var hero in Contexts.Hero.Heros)
            hero.RemoveCameraTarget();
        if (Contexts.GetEntities().FindEntity(MyGuid) is { } player && player.GetCameraTarget() == null)
            player.AddCameraTarget();
    }

    private void CreateSystemStage()
    {
        var user = UserManager.Instance;
        if (user.GetStageIdx() == 0)
            user.SetStageInfo(BATTLE_TYPE.STAGE, FirstStage, DECK_TYPE.IDLE);
        var systems = Contexts.GetSystems();
        var background = systems.CreateSystem<StageBgSystem>();
        var camera = systems.CreateSystem<StageCameraSystem>();
        if (TableManager.Instance.StageTableData?.FindData(user.GetStageIdx()) is not { } stage)
            return;
        background.CreateBg(stage.bg_name);
        SoundManager.Instance.PlayBGSound(BattleType == BATTLE_TYPE.BOSS_CHALLENGE ? BossMusic : stage.bgm_idx, loop: true);
        if (background.GetStageBg is not { } place)
            return;
        camera.SetCameraRect(place.CameraBound, place.CameraSize, place.CanManualZoom);
        var physics = systems.GetSystem<Box2dCollisionSystem>()!;
        foreach (var obstacle in place.CollisionObjects)
            physics.AddCollisionObject(obstacle.AnchoredPosition.X, obstacle.AnchoredPosition.Y, "RECTANGLE", obstacle.Width, obstacle.Height);
        var bound = place.StageBound;
        physics.AddWorldCollision(new Rect(bound.X, bound.Y, place.IsBeltScroll ? 0 : bound.Width, bound.Height));
        if (BattleType == BATTLE_TYPE.RACE)
            systems.CreateSystem<RaceSystem>().SetGoalLinePositionX(place.BossSpawnPoint?.Position.ToPoint().X ?? 0);
    }

    private void CreateMonsterSystem()
    {
        var (systems, stageIdx) = (Contexts.GetSystems(), UserManager.Instance.GetStageIdx());
        if (BattleType == BATTLE_TYPE.STAGE)
        {
            systems.CreateSystem<StageIdleScenarioSystem>().InitializeTable(stageIdx);
            systems.CreateSystem<StageIdleMonsterSystem>();
            systems.CreateSystem<StageResurrectionSystem>();
            return;
        }
        systems.CreateSystem<StageWaveScenarioSystem>().InitializeTable(stageIdx);
        systems.CreateSystem<StageWaveMonsterSystem>();
        systems.CreateSystem<GameOverSystem>();
        systems.CreateSystem<SurvivalResurrectionSystem>();
    }

    /// <summary>Places without a hero stay free, so that everybody keeps their own.</summary>
    private void CreateHeroes(Entity player, NetHeroDeckData? deck, int leader, Point spawn)
    {
        var formation = player.AddFormationMove();
        formation.LeaderIndex = leader;
        var heroes = deck.GetHeroIndexes();
        for (var slot = 0; slot < heroes.Length; slot++)
        {
            formation.Members.Add(slot == leader || heroes[slot] == 0
                ? null
                : Contexts.Hero.CreateHero(
                    heroes[slot], player.Guid, slot, spawn + FormationMoveSystem.Offsets[slot], UserManager.Instance.StatData,
                    HERO_SPAWN_TYPE.NORMAL));
        }
    }
}
