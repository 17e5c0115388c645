namespace Quellmoor.Play.Tests;

public sealed class WalkerTests : IDisposable
{
    private const int HalfWay = 10030;
    private const int FewestButtons = 250;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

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
        var lost = new Walker(player).FollowDots();
        Assert.True(lost.Count == 0, $"Dots that lead to nothing:\n{string.Join('\n', lost)}");
        Assert.Empty(player.Errors);
    }
}
