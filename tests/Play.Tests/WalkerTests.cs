namespace Quellmoor.Play.Tests;

public sealed class WalkerTests : IDisposable
{
    private const int HalfWay = 10030;
    private const int FewestButtons = 250;

    private Player player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(Quellmoor.Game.LANGUAGE_TYPE.JP, "half way")]
    [InlineData(Quellmoor.Game.LANGUAGE_TYPE.VN, "rich")]
    public void ReadAll(Quellmoor.Game.LANGUAGE_TYPE language, string account)
    {
        var p = player = new Player(language, reads: true);
        p.Arrive();
        if (account == "half way")
            p.Reach(HalfWay);
        else
            p.GrowRich();
        var watch = System.Diagnostics.Stopwatch.StartNew();
        new Walker(p).Walk();
        Console.Error.WriteLine($"== {language} {watch.Elapsed} first\n" + string.Join("\n", p.Unreadable));
        Quellmoor.Game.LocalizeManager.Instance.SetLanguage(Quellmoor.Game.LANGUAGE_TYPE.EN);
        Quellmoor.Game.UIManager.Instance.ForgetClosedWindows();
        Quellmoor.Game.UserManager.Instance.SetRefreshEvent(Quellmoor.Game.REFRESH_EVENT_TYPE.OPTION);
        p.Wait(10);
        new Walker(p).Walk();
        Console.Error.WriteLine($"== {language} {watch.Elapsed} second\n" + string.Join("\n", p.Unreadable));
    }

    [Theory]
    [InlineData("new")]
    [InlineData("half way")]
    [InlineData("rich")]
    public void Something_follows_every_press(string account)
    {
        player.Arrive();
        if (account == "half way")
            player.Reach(HalfWay);
        else if (account == "rich")
            player.GrowRich();
        var walker = new Walker(player);
        walker.Walk();
        Assert.True(walker.DeadButtons.Count == 0, $"Nothing follows:\n{string.Join('\n', walker.DeadButtons)}");
        Assert.True(walker.Pressed > FewestButtons, $"Only {walker.Pressed} buttons in {string.Join(", ", walker.Places)}");
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Red_dots_lead_to_something(bool isRich)
    {
        player.Arrive();
        if (isRich)
            player.GrowRich();
        else
            player.Reach(HalfWay);
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var lost = new Walker(player).FollowDots();
        Console.Error.WriteLine(watch.Elapsed);
        Assert.True(lost.Count == 0, $"Dots that lead to nothing:\n{string.Join('\n', lost)}");
        Assert.Empty(player.Errors);
    }
}
