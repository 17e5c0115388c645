using Quellmoor.Desktop;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

return Launcher.Run(args, static line =>
{
    ComponentTypes.Add(typeof(GameManager).Assembly);
    if (line.Language is { } language)
        GameOptionUtil.Language = language;
    if (line.Window is { } window)
    {
        SampleAccount.Enter("", isPlenty: true);
        LiveWindow.OpenInGame(window, "content");
    }
    else if (line.Battle is { } battle)
    {
        SampleAccount.Enter(battle);
    }
    else
    {
        SystemEnvironment.Instance?.ContentServer = line.Server is { } server ? $"http://{server}/" : SmallServer.Start() ?? "";
        SceneController.Begin();
    }
});
