/*
 * Gives battle tests a running world and clears the state they share. The constructor puts a
 * GameManager into a scene and starts a world through PlayWorld, which subclasses can override.
 * The static helpers then reach that world through GM, so they need it to exist. Tests add
 * systems, entities and tables and go forward with Tick, and Dispose takes the world down. The
 * managers, GM and Display are static, so what a test leaves in them can reach the next one.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>A battle without a stage; each test adds the systems, tables and entities that it is about.</summary>
public abstract class BattleTest : IDisposable
{
    private const string Field = """
        { "width": 1080, "height": 1080, "above": 440, "below": 440, "ground": { "top": 800, "line": 900, "bottom": 1000 },
          "bounds": { "left": 40, "right": 1040 }, "party": [{ "x": 540, "y": 900 }], "enemies": [{ "x": 540, "y": 900 }],
          "boss": { "x": 540, "y": 900 }, "layers": [] }
        """;

    private readonly SceneObject scene = new("battle");
    private readonly GameManager manager;
    /// <summary>
    /// Taken before the constructor starts a world, as field initializers run first. PooledInUse
    /// subtracts it, so what was in use earlier does not count: 12 before and 15 now make 3.
    /// </summary>
    private readonly int pooledBefore = InstancePoolManager.Instance.UsedCount;

    protected BattleTest()
    {
        manager = scene.Add<GameManager>();
        GM.Clear();
        PlayWorld(manager);
    }

    protected static EcsContexts Contexts => GM.GetContexts();

    /// <summary>What the battle holds of the pools.</summary>
    protected int PooledInUse => InstancePoolManager.Instance.UsedCount - pooledBefore;

    public virtual void Dispose()
    {
        manager.SetTickControllerFrame(TickController.BaseFPS);
        manager.DestroyWorld();
        GameEventManager.Instance.Clear();
        CoroutineManager.Instance.Clear();   // an exit under way would go on in the next test
        scene.DestroyNow();
        GM.Clear();
        GameUtil.SetStageRect(default);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The base constructor calls this before the constructor body of a subclass has run. An
    /// override may rely on field initializers, but not on what that body sets.
    /// </summary>
    protected virtual void PlayWorld(GameManager manager) => manager.PlayWorld<EmptyWorld>(false);

    /// <summary>Another battle after the last one.</summary>
    protected void PlayWorld() => PlayWorld(manager);

    protected void DestroyWorld() => manager.DestroyWorld();

    protected static T System<T>() where T : class, IEntitySystem, new() => Contexts.GetSystems().CreateSystem<T>();

    protected static void Tick(int ticks = 1)
    {
        // Delayed actions run first, so the update of the same tick already meets their results.
        // Zero or fewer ticks do nothing.
        for (; ticks > 0; ticks--)
        {
            DelayActionManager.Instance.Execute();
            GM.GetWorld()!.Update();
        }
    }

    protected static Entity NewEntity() => Contexts.GetEntities().CreateEntity(Contexts.GetEntities().GetNewGuid())!;

    protected static Entity NewActor(ENTITY_TYPE type = ENTITY_TYPE.ACTOR_MONSTER, TEAM_TYPE team = TEAM_TYPE.B, int x = 0, int y = 0)
    {
        var actor = NewEntity();
        actor.AddInfo().SetEntityType(type);
        actor.AddTeam().SetTeam(team);
        actor.AddTransform().Initialize(new Point(x, y));
        return actor;
    }

    protected static void GiveBody(SkeletonController figure)
    {
        figure.Data!.DefaultSkin.Set(0, "body", new Attachment("body", new Rect(-50, 0, 100, 130)));
        figure.Data.Slots[0].SetupPicture = "body";
        figure.Initialize();
    }

    /// <summary>Columns and cells are separated by blanks here.</summary>
    protected static void Table<T>(params string[] lines) where T : DataTable, new()
    {
        var table = new T();
        // Each blank becomes a tab, so two blanks in a row make an empty cell, and no cell can
        // hold a blank itself.
        table.Read(string.Join('\n', lines).Replace(' ', '\t'));
        TableManager.TableProperties.Single(property => property.PropertyType == typeof(T)).SetValue(TableManager.Instance, table);
    }

    /// <summary>Looks at a field in a wide window.</summary>
    protected static void OnStage(ScreenPlace place, Action<StageCameraSystem, StageBg> look)
    {
        var camera = System<StageCameraSystem>();
        System<RenderSystem>();
        var scenery = System<StageBgSystem>();
        var folder = Directory.CreateTempSubdirectory("field").FullName;
        // The scene has to lie in scenes/field before the folder is mounted and CreateBg asks for
        // it.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "scenes/field")).FullName, "scene.json"), Field);
        Assets.Mount(folder);
        scenery.CreateBg("stage_field");
        var field = scenery.GetStageBg!;
        camera.SetCameraRect(field.CameraBound, field.CameraSize, canManualZoom: false);
        (Display.HasWorld, Display.Place) = (true, place);
        Display.Fit(1600, 900);
        try
        {
            look(camera, field);
        }
        finally
        {
            // Display and the mounted folder outlive the test, so they are put back even when look
            // throws. The folder is unmounted before it is deleted.
            CameraEffectController.Instance.End();
            Assets.Unmount(folder);
            Directory.Delete(folder, recursive: true);
            (Display.HasWorld, Display.Place) = (false, ScreenPlace.Menu);
            Display.Fake(new Vector2(1080, 1920));
        }
    }

    protected class EmptyWorld : EntityWorld
    {
        public override void CreateActor() { }

        public override void CreateSystem() { }
    }
}
