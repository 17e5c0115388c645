namespace Quellmoor.Game.Tests;

public sealed class ErrorReportTests : NetTest
{
    [Fact]
    public void Errors_of_the_client_lie_beside_the_accounts_in_a_file_of_limited_size()
    {
        var file = Path.Combine(Folder, "accounts", "errors.txt");
        File.WriteAllText(file, new string('x', 1_100_000));
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        LogManager.Instance.InitializeLog();
        Log.Exception(new InvalidOperationException("the bridge\nis down"));
        FramesUntil(() => File.Exists(file + ".old") && File.Exists(file) && File.ReadAllText(file).EndsWith('\n'));
        Assert.Contains("bridge", Assert.Single(File.ReadAllLines(file)));
        Assert.Single(TakeErrors());
    }
}
