/*
 * Logs an exception on the client, waits until the server has written it to a file in the accounts
 * folder, and reads that file after a restart.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The way of an error from the client to who looks after the game.</summary>
public sealed class ErrorReportTests : NetTest
{
    [Fact]
    public void Errors_of_the_client_lie_beside_the_accounts()
    {
        var file = new FileInfo(Path.Combine(AccountsFolder, "reports.txt"));
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        LogManager.Instance.InitializeLog();
        Log.Exception(new InvalidOperationException("the bridge\nis down"));
        FramesUntil(() =>
        {
            file.Refresh();
            return file is { Exists: true, Length: > 0 };
        });
        Restart();
        // The message has a line break, yet the report must take up a single line.
        Assert.Contains("bridge", Assert.Single(File.ReadAllLines(file.FullName)));
        Assert.Single(TakeErrors());
    }
}
