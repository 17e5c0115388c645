/*
 * Hands the command line to the launcher with a callback that picks one of three starts: sample
 * windows, a sample battle, or the game itself against a given server or the small one begun here.
 * The language is set before them, because the samples choose their names by it.
 */
using Quellmoor.Desktop;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

return Launcher.Run(args, static line =>
{
    UiCheatCommand.IsEnabled = line.IsDeveloper;
    if (line.Window is not null || line.Battle is not null)
        SampleServer.UseOwnFolder();
    if (line.Language is { } language)
        GameOptionUtil.Language = language;
    if (line.Window is not null)
    {
        var windows = SampleWindows.NamesOf(line.Windows);
        SampleServer.Begin(windows);
        LiveWindow.OpenInGame(windows, "content");
    }
    else if (line.Battle is { } battle)
    {
        SampleAccount.Enter(battle, line.Heroes);
    }
    else
    {
        if (line.Server is { } server)
        {
            NetKeys.Use();
            WebRequest.IsTrusted = OnlineManager.IsTrusted;
            SystemEnvironment.Instance?.ContentServer = server;
        }
        else
        {
            SmallServer.Start(line.IsDeveloper);
        }
        SceneController.Begin();
    }
});
