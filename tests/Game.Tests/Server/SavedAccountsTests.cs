using System.Text.RegularExpressions;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Whatever happens to the server or its files, an account stays.</summary>
public sealed class SavedAccountsTests : NetTest
{
    private const int Gold = 12500;

    private string Database => Path.Combine(Folder, "accounts", "accounts.db");

    [Fact]
    public void A_folder_has_one_server_and_names_it_to_others()
    {
        var other = Assert.Throws<FolderInUseException>(() => StartServer());
        Assert.Equal(Server.Address, other.Address);
        Restart();
        Assert.NotEqual(other.Address, Server.Address);
    }

    [Fact]
    public void One_for_other_computers_goes_before_those_that_games_bring_along()
    {
        var accounts = Path.Combine(Folder, "accounts");
        Assert.False(Server.IsAnotherFirst);
        using (FolderClaim.TakePrecedence(accounts))
        {
            Assert.True(Server.IsAnotherFirst);
            Assert.Throws<FolderInUseException>(() => FolderClaim.TakePrecedence(accounts));
            Server.Dispose();
            Assert.Throws<FolderInUseException>(() => StartServer());
            using var first = new FolderClaim(accounts, goesFirst: true);
            Assert.False(first.IsAnotherFirst);
        }
        Server = StartServer();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]     // an empty file
    public void A_damaged_file_gives_way_to_its_copy(bool isEmpty)
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        File.WriteAllBytes(Database, isEmpty ? [] : System.Security.Cryptography.RandomNumberGenerator.GetBytes(100_000));
        Server = StartServer();
        Assert.Equal((ServerNews.Restored, $"{Gold}"), (Server.Store.News!.Value, Server.Store.Load(pid).player.gold));
        Restart();
        Assert.Null(Server.Store.News);
    }

    [Fact]
    public void A_copy_that_is_damaged_too_is_no_reason_to_end_the_game()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Folder, "accounts"), "accounts*"))
            File.WriteAllText(file, "This is no database, and long enough to be taken for something else than an empty one.");
        Server = StartServer();
        Assert.Equal((ServerNews.Lost, ""), (Server.Store.News!.Value, Server.Store.Load(pid).player.gold));
    }

    [Fact]
    public void Accounts_of_an_older_version_get_their_checksums()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, "accounts"), "accounts.*"))
            File.Move(file, file.Replace("accounts.", "new.", StringComparison.Ordinal));
        using (var old = AccountStore.Open(Database))
        {
            old.Run("ATTACH @a AS new", Path.Combine(Folder, "accounts", "new.db"));
            foreach (var table in old.List("SELECT name FROM new.sqlite_schema WHERE type = 'table' AND name NOT GLOB 'sqlite_*'"))
            {
                old.Run(Regex.Replace((string)old.Ask("SELECT sql FROM new.sqlite_schema WHERE name = @a", table)!, @",\s*sum INTEGER AS \(.*?\)\) STORED", ""));
                var columns = string.Join(", ", old.List("SELECT name FROM pragma_table_info(@a)", table));
                old.Run($"INSERT INTO {table} ({columns}) SELECT {columns} FROM new.{table}");
            }
        }
        Server = StartServer();
        Assert.Equal((null, $"{Gold}"), (Server.Store.News, Server.Store.Load(pid).player.gold));
        Server.Dispose();
        using (var file = AccountStore.Open(Database))
            Assert.NotNull(file.Ask("SELECT sum FROM parts"));
        Server = StartServer();
    }

    [Fact]
    public void The_file_of_another_computer_may_take_the_place_of_this_one()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        var brought = Path.Combine(Folder, "brought.db");
        File.Move(Database, brought);
        foreach (var copy in Directory.GetFiles(Path.Combine(Folder, "accounts"), "accounts.*"))
            File.Delete(copy);
        Server = StartServer();
        for (var start = 0; start < 5; start++)
            Restart();
        Server.Dispose();
        File.Move(brought, Database, overwrite: true);
        Server = StartServer();
        Assert.Equal((null, $"{Gold}"), (Server.Store.News, Server.Store.Load(pid).player.gold));
    }

    [Fact]
    public void An_account_of_which_nothing_but_its_key_is_left_can_be_played()
    {
        LoadTables();
        SignIn();
        Server.Dispose();
        using (var file = AccountStore.Open(Database))
            file.Run("DELETE FROM parts WHERE name <> 'itemList'");
        Server = StartServer();
        SignIn();
        Assert.NotNull(UserManager.Instance.FindHeroBagData(GameUtil.MAIN_HERO_IDX));
    }

    [Fact]
    public void Files_that_only_help_keep_nobody_out()
    {
        LoadTables();
        SignIn();
        Restart();
        Directory.Delete(Folders.Copies, recursive: true);
        File.WriteAllText(Path.Combine(Folders.Accounts, "Copies"), "This is no folder.");
        foreach (var ending in (string[])["", ".old"])
            File.WriteAllText(Path.Combine(Folder, $"{UserManager.Instance.Pid}_Record{ending}"), "This is no record.");
        SignIn();
        ConfigUtil.SetPw(ConfigUtil.GetPw(GameOptionUtil.ServerType), GameOptionUtil.ServerType);
    }

    [Fact]
    public void A_server_that_runs_for_months_has_a_copy_of_yesterday()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        var copy = new FileInfo(Path.Combine(Folder, "accounts", "accounts.copy.db"));
        var first = copy.LastWriteTimeUtc;
        ServerTime.Ahead += TimeSpan.FromDays(1);
        FramesUntil(() =>
        {
            copy.Refresh();
            return copy.LastWriteTimeUtc != first;
        });
        copy.CopyTo(Path.Combine(Folders.Accounts, "accounts.db"));
        using var store = new AccountStore(Folders.Accounts);
        Assert.Equal($"{Gold}", store.Load(pid).player.gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]     // then he wants another one
    public void A_player_who_lost_the_way_to_the_only_account_finds_it_again(bool hasForgotten)
    {
        Settle("Ann");
        Restart();
        File.Copy(Database, Path.Combine(Folders.Accounts, "accounts.db"));
        if (hasForgotten)
            TitleSceneManager.OnClickResetAccount();
        SmallServer.FindLostAccount();
        var (uid, password) = (ConfigUtil.GetUid(GameOptionUtil.ServerType), ConfigUtil.GetPw(GameOptionUtil.ServerType));
        Assert.Equal(hasForgotten, uid == 0);
        using var store = new AccountStore(Folders.Accounts);
        Assert.Equal(hasForgotten, store.Find(uid, password) is null);
    }

    [Fact]
    public void Whoever_opens_a_server_for_others_does_not_take_the_account_of_the_first_guest()
    {
        Settle("Ann");
        Restart();
        File.Copy(Database, Path.Combine(Folders.Accounts, "accounts.db"));
        using (FolderClaim.TakePrecedence(Folders.Accounts))
            SmallServer.FindLostAccount();
        Assert.Equal(0, ConfigUtil.GetUid(GameOptionUtil.ServerType));
    }

    [Fact]
    public void A_server_that_was_started_again_is_found_in_battle()
    {
        PublishTables(("Stage", Rows("idx|stage_type|stage_group_idx", "10001|MAIN|1")));
        ConfigUtil.SetAgree(1);
        SignIn();
        new SceneObject("battle").Add<GameManager>();
        SystemEnvironment.Instance!.ContentServer = null;
        Server.Dispose();
        Frames(120);
        Server = StartServer();
        SystemEnvironment.Instance.ContentServer = Server.Address;
        OnlineManager.Instance.IsLogin = false;
        FramesUntil(() => OnlineManager.Instance.IsLogin);
        Assert.Equal(1, Server.SessionCount);
    }
}
