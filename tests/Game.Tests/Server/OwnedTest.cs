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
        Change(player => new Ledger(player).Add([.. rewards]));
        Restart();
        SignIn();
    }

    /// <summary>Signs in with the highest level of attack: then the server believes milliards of damage.</summary>
    protected void SignInStrong()
    {
        const int HighestAttack = 6000;
        SignIn();
        Change(player => new Ledger(player).SetMastery(MASTERY_TYPE.STAT, 1, HighestAttack));
    }

    protected static T Make<T>() where T : Component => Templates.Make(typeof(T).Name)!.Get<T>()!;

    /// <summary>Signs in anew: all that the player had is still there.</summary>
    protected void AssertKept()
    {
        var before = AccountLines.Read();
        Restart();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }
}
