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
        if (line.Server is { } server)
            SystemEnvironment.Instance?.ContentServer = $"http://{server}/";
        else
            SmallServer.Start();
        SceneController.Begin();
    }
});
