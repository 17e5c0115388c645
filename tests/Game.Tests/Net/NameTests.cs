namespace Quellmoor.Game.Tests;

/// <summary>Players and what they are called.</summary>
public sealed class NameTests : NetTest
{
    [Fact]
    public void The_first_new_name_is_free_and_later_ones_cost_diamonds()
    {
        PublishTables();
        SignIn();
        var player = UserManager.Instance.PlayerData!;
        Assert.Equal(RESULT_CODE.ERR_NOT_FOUND_PLAYER, Search("Linnea"));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Change("L"));
        Assert.Equal(RESULT_CODE.OK, Change("Linnea"));
        Assert.Equal(RESULT_CODE.OK, Search("linnea"));
        Assert.Equal(RESULT_CODE.ERR_NO_DIAMOND, Change("Maren"));

        OnlineManager.Instance.SendGetFullPlayerData();
        FramesUntil(() => UserManager.Instance.PlayerData?.name == "Linnea");
        Assert.Equal(ServerTime.GetUtcNow().Year, UserManager.Instance.PlayerData!.last_name_change_date.Year);
        Assert.Equal(player.pid, UserManager.Instance.PlayerData.pid);
    }

    private RESULT_CODE Search(string name) =>
        (RESULT_CODE)Ask<NetSearchPlayer>((search, callback) => search.Send(0, name, callback)).resultCode;

    private RESULT_CODE Change(string name) =>
        (RESULT_CODE)Ask<NetChangePlayerName>((change, callback) => change.Send(name, callback)).resultCode;
}
