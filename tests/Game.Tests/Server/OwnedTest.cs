using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>A player who owns things, in the game as it is played.</summary>
public abstract class OwnedTest : NetTest
{
    protected OwnedTest() => PublishTables();

    protected static UserManager User => UserManager.Instance;

    protected static OnlineManager Online => OnlineManager.Instance;

    /// <summary>Signs in with these rewards in the bags.</summary>
    protected void SignInWith(params Reward[] rewards)
    {
        SignIn();
        Server.Act(() => new Ledger(Server.FindPlayer(User.PlayerData!.pid)!).Add([.. rewards]));
        Restart();
        SignIn();
    }

    protected static T Make<T>() where T : Component => Templates.Make(typeof(T).Name)!.Get<T>()!;

    private protected RESULT_CODE Code<T>(Action<T, Action<T>> send) where T : NetRequest<T>, new() => (RESULT_CODE)Ask(send).resultCode;

    /// <summary>Signs in anew: all that the player had is still there.</summary>
    protected void AssertKept()
    {
        var before = AccountLines.Read();
        Restart();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }
}
