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
            BringServer();
        SceneController.Begin();
    }
});

// It takes a moment, in which the title can be seen already.
static void BringServer()
{
    if (SystemEnvironment.Instance is not { } environment)
        return;
    environment.IsServerStarting = true;
    Task.Run(static () =>
    {
        var address = SmallServer.Start() ?? "";
        MainLoop.Post(() => (SystemEnvironment.Instance!.ContentServer, SystemEnvironment.Instance.IsServerStarting) = (address, false));
    });
}
