/*
 * Sends a Walker through the game's buttons and red dots for three kinds of account. Each test
 * calls Arrive first, since the walker needs a player already in the game, and then checks the
 * lists that walker and player have filled. xUnit builds a new instance for every data row, so no
 * row inherits another's player, and Dispose ends it.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class WalkerTests : IDisposable
{
    private const int HalfWay = 10030;
    private const int FewestButtons = 200;

    private readonly Player player = new();

    public enum Account
    {
        /// <summary>
        /// The order counts: Arrive computes the season's date from these numbers, 0 to 2.
        /// </summary>
        New, HalfWay, Rich,
    }

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(Account.New, LANGUAGE_TYPE.EN)]
    [InlineData(Account.HalfWay, LANGUAGE_TYPE.JP)]
    [InlineData(Account.Rich, LANGUAGE_TYPE.VN)]
    public void Something_follows_every_press_and_can_be_read(Account account, LANGUAGE_TYPE language)
    {
        Arrive(account, language);
        var walker = new Walker(player);
        walker.Walk();
        Assert.True(walker.DeadButtons.Count == 0, $"Nothing follows:\n{string.Join('\n', walker.DeadButtons)}");
        // Guards against a hollow pass: a walker that got stuck early would have no dead buttons
        // either. Exactly 200 presses still fail.
        Assert.True(walker.Pressed > FewestButtons, $"Only {walker.Pressed} buttons in {string.Join(", ", walker.Places)}");
        Assert.True(player.Unreadable.Count == 0, $"Not in {language}:\n{string.Join('\n', player.Unreadable)}");
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData(Account.New)]
    [InlineData(Account.HalfWay)]
    [InlineData(Account.Rich)]
    public void Red_dots_lead_to_something_and_go_out_once_it_is_taken(Account account)
    {
        Arrive(account, LANGUAGE_TYPE.EN);
        var lost = new Walker(player).FollowDots();
        Assert.True(lost.Count == 0, $"Dots that stay and lead to nothing:\n{string.Join('\n', lost)}");
        Assert.Empty(player.Errors);
    }

    /// <summary>Each in another season: at the First Snow, at the Lantern Feast, on market days.</summary>
    private void Arrive(Account account, LANGUAGE_TYPE language)
    {
        // Month and day both come from the account's number: New gives month 1 day 1, HalfWay
        // month 2 day 10, Rich month 3 day 19. The date is set before arrival, so that the game
        // starts in that season.
        player.LiveOn(new DateTime(2026, 1 + (int)account, 1 + 9 * (int)account));
        player.Arrive(language: language);
        if (account == Account.HalfWay)
            player.Reach(HalfWay);
        else if (account == Account.Rich)
            player.GrowRich();
    }
}
