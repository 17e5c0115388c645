using Quellmoor.Desktop;
using Quellmoor.Engine;
using Quellmoor.Game;

return Launcher.Run(args, static line =>
{
    ComponentTypes.Add(typeof(GameManager).Assembly);
    SceneController.Begin();
});
