using Quellmoor.Desktop;
using Quellmoor.Engine;

return Launcher.Run(args, static line =>
{
    new SceneObject("camera").Add<Camera>();
    var scene = new SceneObject("hero").Add<SkeletonRenderer>();
    scene.Initialize(SkeletonData.Find("heroine_sword")!);
    scene.State!.Set("idle", true);
    scene.State.Advance(0.3f);
    scene.Pose();
    scene.RebuildMesh();
});
