using Quellmoor.Desktop;
using Quellmoor.Engine;
using Quellmoor.Gallery;

// A program like the game, with samples of everything that the engine can show: --window NAME opens one.
return Launcher.Run(args, static line =>
{
    GalleryContent.Mount();
    var canvas = SceneObject.ForCanvas("canvas");
    canvas.Add<Canvas>();
    var backdrop = SceneObject.ForCanvas("backdrop", canvas);
    backdrop.Ui.SetAnchors(default, System.Numerics.Vector2.One);
    backdrop.Ui.SetOffsets(default, default);
    backdrop.Add<Image>().Color = new Color(0.17f, 0.19f, 0.41f);
    if (line.Window is { } name)
        LiveWindow.Open(name, canvas, "content", "tests/Gallery");
    else
        Console.WriteLine("Choose a sample with --window: " + string.Join(' ', GalleryContent.Windows));
});
