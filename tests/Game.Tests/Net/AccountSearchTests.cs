namespace Quellmoor.Game.Tests;

/// <summary>Which accounts of a device a server hears of, one after the other, and how it goes on when it knows none.</summary>
public sealed class AccountSearchTests : GameTest
{
    private const string Password = "secret";

    /// <param name="accounts">By whose keys they were played last, the present one first.</param>
    [Theory]
    [InlineData("", null, "LetChoose")]
    [InlineData("here", null, "1 AskToBeginAnew")]
    [InlineData("unknown", null, "1 AskWhetherPlayedHere")]    // of an earlier build, which noted no keys
    [InlineData("here elsewhere here", null, "1 3 AskToBeginAnew")]
    [InlineData("elsewhere here", null, "2 LetChoose")]
    [InlineData("elsewhere elsewhere", null, "AskWhetherPlayedHere")]
    [InlineData("elsewhere elsewhere", true, "1 2 AskToBeginAnew")]
    [InlineData("elsewhere elsewhere", false, "LetChoose")]
    [InlineData("here here", null, "1 GiveUp", true)]
    public void A_server_hears_only_of_accounts_that_were_played_with_its_keys(string accounts, bool? hasPlayedHere, string steps, bool isPlaying = false)
    {
        NetKeys.Use();
        var keys = accounts.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var uid = keys.Length; uid > 0; uid--)
        {
            var mark = keys[uid - 1] switch { "here" => NetKeys.Mark, "unknown" => "", var other => other };
            ConfigUtil.PutAside(GameOptionUtil.ServerType, new OtherAccount(uid, Password, mark));
            ConfigUtil.SetUid(uid, GameOptionUtil.ServerType);
            ConfigUtil.SetPw(Password, GameOptionUtil.ServerType);
        }
        var search = new AccountSearch { HasPlayedHere = hasPlayedHere };
        search.Begin(isPlaying);
        var found = new List<string>();
        AccountSearch.Step step;
        while ((step = search.Next(out var account)) == AccountSearch.Step.Try)
            found.Add($"{account.Uid}");
        Assert.Equal(steps, string.Join(' ', [.. found, $"{step}"]));
    }
}
