/*
 * Sets up the systems of a stage battle and the field it is fought on. CreateSystem builds the
 * general systems first and ends with CreateSystemStage, which loads background, music, camera
 * limits and collision from the row of the current stage. CreateMonsterSystem is called later,
 * from CreateActor, once the player exists, and picks the scenario and monster systems by
 * BattleType. BattleType is read from UserManager on each call, so the stage info has to be set
 * before these choices are made. MyGuid, set by CreateActor, is how the camera finds the player
 * again.
 */
namespace Quellmoor.Game;

/// <summary>Battles against the monsters of a stage: the endless idle one, and all that begin from there.</summary>
public sealed partial class EntityStageWorld : EntityWorld
{
    private const string BossMusic = "Boss";

    /// <summary>How much is seen before the beginning of the field, in world units: nobody shall fight under the buttons at the edge.</summary>
    private const float RoomForButtons = 1.8f;

    /// <summary>In world units: who stands at the beginning of the field only touches what closes it.</summary>
    private const float HalfBody = 0.4f, Behind = 100;

    public uint MyGuid { get; set; }

    public override BATTLE_TYPE BattleType => UserManager.Instance.StageInfo.BattleType;

    public override bool RevivesHeroes => true;

    public override void CreateSystem()
    {
        CreateFightSystems();
        Contexts.GetSystems().CreateSystem<ControlMoveSystem>();
        Contexts.GetSystems().CreateSystem<ForwardMoveSystem>();
        CreateFieldSystems();
        Contexts.GetSystems().CreateSystem<PetControlSystem>();
        CreateViewSystems();
        CreateSystemStage();
    }

    /// <summary>Lets the camera follow the player, who stands again.</summary>
    public void ChangeCameraTargetToPlayer()
    {
        // The heroes lose the camera first, so that it doesn't keep following one of them beside
        // the player. The player gets a target only if they still exist and have none yet.
        foreach (var hero in Contexts.Hero.Heros)
            hero.RemoveCameraTarget();
        if (Contexts.GetEntities().FindEntity(MyGuid) is { } player && player.GetCameraTarget() is null)
            player.AddCameraTarget();
    }

    private void CreateSystemStage()
    {
        var user = UserManager.Instance;
        // Index 0 means that no stage is chosen. The first idle stage is set before anything below
        // looks up the table or asks for BattleType.
        if (user.GetStageIdx() == 0)
            user.SetStageInfo(BATTLE_TYPE.STAGE, GameUtil.FIRST_STAGE_IDX, DECK_TYPE.IDLE);
        var systems = Contexts.GetSystems();
        var background = systems.CreateSystem<StageBgSystem>();
        var camera = systems.CreateSystem<StageCameraSystem>();
        // Without a row the method ends here: background and camera systems exist, but no picture,
        // limits or obstacles are set.
        if (TableManager.Instance.StageTableData?.FindData(user.GetStageIdx()) is not { } stage)
            return;
        background.CreateBg(stage.bg_name);
        SoundManager.Instance.PlayBGSound(BattleType == BATTLE_TYPE.BOSS_CHALLENGE ? BossMusic : stage.bgm_idx, loop: true);
        if (background.GetStageBg is not { } place)
            return;
        var seen = place.CameraBound;
        // Only the left edge moves out. A view from 0 with width 20 becomes one from -1.8 with
        // width 21.8, so the right edge stays at 20. A view of width 0 is passed on as it is.
        if (seen.Width > 0)
            seen = new Rect(seen.Min.X - RoomForButtons, seen.Min.Y, seen.Width + RoomForButtons, seen.Height);
        camera.SetCameraRect(seen, place.CameraSize, place.CanManualZoom);
        var physics = systems.GetSystem<Box2dCollisionSystem>()!;
        foreach (var obstacle in place.CollisionObjects)
            physics.AddCollisionObject(obstacle.AnchoredPosition.X, obstacle.AnchoredPosition.Y, "RECTANGLE", obstacle.Width, obstacle.Height);
        var bound = place.StageBound;
        // A belt scroll hands over width 0 and gets a box at its left end instead. The box is 100
        // wide around a centre 50.4 left of the beginning, so it ends 0.4 before it. The bound is
        // in pixels and the box in units, hence PixelToUnit.
        physics.AddWorldCollision(new Rect(bound.X, bound.Y, place.IsBeltScroll ? 0 : bound.Width, bound.Height));
        // The road goes on to the right only: where it begins, no dash and no blow leads out of the picture.
        if (place.IsBeltScroll)
            physics.AddCollisionObject(bound.X * GameUtil.PixelToUnit - (HalfBody + Behind / 2), 0, "RECTANGLE", Behind, Behind);
        if (BattleType == BATTLE_TYPE.RACE)
            systems.CreateSystem<RaceSystem>().SetGoalLinePositionX(place.BossSpawnPoint?.Position.ToPoint().X ?? 0);
    }

    private void CreateMonsterSystem()
    {
        var systems = Contexts.GetSystems();
        var stageIdx = UserManager.Instance.GetStageIdx();
        switch (BattleType)
        {
            case BATTLE_TYPE.STAGE:
                systems.CreateSystem<StageIdleScenarioSystem>().InitializeTable(stageIdx);
                systems.CreateSystem<StageIdleMonsterSystem>();
                systems.CreateSystem<StageResurrectionSystem>();
                break;
            case BATTLE_TYPE.SURVIVAL:
                systems.CreateSystem<StageSurvivalWaveScenarioSystem>().InitializeTable(stageIdx);
                CreateWaveSystems(mayRise: true);
                break;
            case BATTLE_TYPE.DEFENSE:
                systems.CreateSystem<StageDefenseWaveScenarioSystem>().InitializeTable(stageIdx);
                CreateWaveSystems(mayRise: false);
                break;
            // Takes in the types below MAX that have no case above, boss challenge and dungeon for
            // example, so it has to stay last. For MAX and beyond no monster system is created.
            case < BATTLE_TYPE.MAX:
                systems.CreateSystem<StageWaveScenarioSystem>().InitializeTable(stageIdx);
                CreateWaveSystems(mayRise: true);
                break;
        }
    }

    private void CreateWaveSystems(bool mayRise)
    {
        Contexts.GetSystems().CreateSystem<StageWaveMonsterSystem>();
        Contexts.GetSystems().CreateSystem<GameOverSystem>();
        if (mayRise)
            Contexts.GetSystems().CreateSystem<SurvivalResurrectionSystem>();
    }
}
