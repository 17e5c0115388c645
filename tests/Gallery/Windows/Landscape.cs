using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Gallery;

/// <summary>A place of battles with a party in it; the camera wanders.</summary>
public sealed class UiLandscapeWindow : Component
{
    private const float ShownPoints = 1519;
    private const float Bottom = 0.4375f;

    private static readonly string[] party = ["heroine_sword", "knight", "witch", "heroine_bow"];

    private readonly List<SkeletonController> heroes = [];
    private CameraController? camera;
    private StageBg? place;

    public string Scene { get; set; } = "";

    protected override void OnCreated()
    {
        Owner.Parent!.Children.First(static child => child.Name == "backdrop").Destroy();
        camera = new SceneObject("camera").Add<CameraController>();
        camera.Camera.Viewport = new Rect(0, Bottom, 1, 1 - Bottom);
        camera.Camera.Size = ShownPoints / 200;
        GameUtil.SetCamera(camera.Camera);
        place = StageScenery.Make($"stage_{Scene}", new SceneObject("place"))!.Get<StageBg>()!;
        camera.Boundaries = (place.CameraBound.Min.X, place.CameraBound.Max.X, place.CameraBound.Min.Y, place.CameraBound.Max.Y);
        camera.Target = new SceneObject("focus").Transform;
        for (var i = 0; i < party.Length; i++)
        {
            var hero = new SceneObject(party[i]).Add<SkeletonController>();
            hero.Data = SkeletonData.Find(party[i]);
            hero.Initialize();
            hero.PlayAnimation("run", true);
            hero.Show();
            heroes.Add(hero);
            hero.Owner.Transform.Position = i == 0 ? place.SinglePlayerSpawnPoint!.Position : place.NetworkPlayerSpawnPoints[i - 1].Position;
        }
    }

    protected override void OnLateFrame()
    {
        camera!.Target!.Position = new Vector3((1 - MathF.Cos((float)Clock.Now / 4)) * place!.CameraBound.Width / 2, 0, 0);
        camera.Move();
        foreach (var hero in heroes)
        {
            hero.OnFrameMove(Clock.Delta, true);
            hero.RebuildMesh();
        }
    }
}
