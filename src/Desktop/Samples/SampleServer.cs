using System.Collections;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>The small server in this process, with an account made for the window that is looked at: whatever is pressed there works.</summary>
internal static class SampleServer
{
    private static GameServer? running;

    /// <summary>
    /// Plays in a folder of its own: the player's options are as usual, but neither they nor the account are changed. Call it before
    /// anything is read.
    /// </summary>
    public static void UseOwnFolder()
    {
        var options = Folders.Preferences;
        Folders.UsePersistent(Directory.CreateTempSubdirectory("quellmoor-").FullName);
        foreach (var file in Directory.EnumerateFiles(options))
            File.Copy(file, Path.Combine(Folders.Preferences, Path.GetFileName(file)));
        AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
        {
            running?.Dispose();
            Directory.Delete(Folders.Persistent, recursive: true);
        };
    }

    /// <summary>Signs in, and goes on to the battle as a player does who touches the title.</summary>
    public static void Begin(string[] windows)
    {
        SampleAccount.InstallTables();
        var server = running = new GameServer(new GameServerOptions { IsForDevelopers = UiCheatCommand.IsEnabled });
        var (uid, password, _) = Settle(SampleRiches.Name, player => SampleWindows.Fill(windows, player, server));
        ConfigUtil.SetUid(uid, GameOptionUtil.ServerType);
        ConfigUtil.SetPw(password, GameOptionUtil.ServerType);
        ConfigUtil.SetStoryStage(int.MaxValue);   // he has heard them all
        ConfigUtil.SetEventStage(int.MaxValue);
        SystemEnvironment.Instance!.ContentServer = server.Address;
        CoroutineManager.Instance.StartRoutine(SignIn());
    }

    /// <summary>Brings another player with a party, connected like a real one: he can do all that a client can ask for.</summary>
    public static Visitor Invite(int number, Action<ServerPlayer>? fill = null)
    {
        var (uid, password, pid) = Settle(Companions.NameOf(number), player =>
        {
            SampleAccount.Fill(player.Data, SampleAccount.FirstStage, isPlenty: false);
            var deck = player.Data.heroDeckList[0];
            deck.leader_index = number % deck.GetHeroIndexes().Count(static hero => hero != 0);
            fill?.Invoke(player);
        });
        return new Visitor(new Uri(running!.Address).Port, uid, password, pid);
    }

    private static (long Uid, string Password, long Pid) Settle(string name, Action<ServerPlayer> fill) => running!.Act(() =>
    {
        var (account, password) = running.Store.Create(running.Now);
        var player = new PlayerRules(running).Create(account.Uid, name, (int)JOB_TYPE.MAGE);
        fill(player);
        return (account.Uid, password, player.Pid);
    });

    private static IEnumerator SignIn()
    {
        yield return OnlineManager.Instance.ConnectServer();
        while (!OnlineManager.Instance.IsLogin)
            yield return null;
        SceneController.SetSceneType(SceneController.SCENE_TYPE.TitleScene);
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
    }
}
