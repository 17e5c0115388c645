/*
 * Checks that accounts outlive damaged, missing, swapped and outdated files. Most tests settle a
 * player with gold, dispose the server, tamper with the files on disk, start a server again, and
 * then compare its news together with the gold. Others need no server for this: they run an
 * AccountStore in a folder of its own, let Lay copy its files into Folders.Accounts, and open a
 * second store there. News of null means that the start had nothing to tell, so a silent loss and
 * a needless alarm both fail.
 */
using System.Net;
using System.Text.RegularExpressions;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Whatever happens to the server or its files, an account stays.</summary>
public sealed class SavedAccountsTests : NetTest
{
    /// <summary>
    /// Given to a player before the harm and looked for after it. Comparisons use its text, because
    /// the player's data keeps gold as a string.
    /// </summary>
    private const int Gold = 12500;

    /// <summary>
    /// Turns a page number into a place in the file, and says how much is cut from the end of a
    /// log.
    /// </summary>
    private const int PageSize = 4096;

    /// <summary>Where a file of accounts tells the highest byte of it.</summary>
    private const int VersionPlace = 60;

    /// <summary>
    /// Deleted where a test wants the database itself, or what is left of it, to be the only source
    /// of the accounts.
    /// </summary>
    private static readonly string[] CopyNames = ["accounts.copy.db", "accounts.day.db", "accounts.week.db"];

    private string Database => FileOf("accounts.db");

    /// <summary>
    /// The server that already runs holds the folder, so a second start throws, and the exception
    /// carries the address of the holder. That address is good only until a restart, after which
    /// the server has another one.
    /// </summary>
    [Fact]
    public void A_folder_has_one_server_and_names_it_to_others()
    {
        var other = Assert.Throws<FolderInUseException>(() => StartServer());
        Assert.Equal(Server.Address, other.Address);
        Restart();
        Assert.NotEqual(other.Address, Server.Address);
    }

    /// <summary>
    /// Precedence is a claim beside that of the server: it can be taken while a server runs, which
    /// then sees IsAnotherFirst, but only one may hold it at a time.
    /// </summary>
    [Fact]
    public void One_for_other_computers_goes_before_those_that_games_bring_along()
    {
        var accounts = AccountsFolder;
        Assert.False(Server.IsAnotherFirst);
        using (FolderClaim.TakePrecedence(accounts))
        {
            Assert.True(Server.IsAnotherFirst);
            Assert.Throws<FolderInUseException>(() => FolderClaim.TakePrecedence(accounts));
            Server.Dispose();
            // The folder itself is free now, yet an ordinary start is still refused as long as the
            // precedence is held.
            Assert.Throws<FolderInUseException>(() => StartServer());
            // Going first is what gets past the precedence that has just turned StartServer away,
            // and the one who goes first does not count as having another before it.
            using var first = new FolderClaim(accounts, goesFirst: true);
            Assert.False(first.IsAnotherFirst);
        }
        // Possible only here, after both claims have been disposed at the end of the block.
        Server = StartServer();
    }

    /// <summary>
    /// Neither content holds any account, so the gold must come from elsewhere in the folder. The
    /// empty file is a case of its own, since SQLite takes it for a valid database without tables
    /// instead of reporting damage.
    /// </summary>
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
        // The repair is told once: the next start finds a whole file and has no news.
        Restart();
        Assert.Null(Server.Store.News);
    }

    /// <summary>
    /// With the copies overwritten as well nothing can be restored, so the news is Lost instead of
    /// Restored. The server must start all the same, and Load must answer for a pid whose data is
    /// gone instead of throwing.
    /// </summary>
    [Fact]
    public void A_copy_that_is_damaged_too_is_no_reason_to_end_the_game()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        foreach (var file in Directory.EnumerateFiles(AccountsFolder, "accounts*"))
            File.WriteAllText(file, "This is no database, and long enough to be taken for something else than an empty one.");
        Server = StartServer();
        Assert.Equal((ServerNews.Lost, ""), (Server.Store.News!.Value, Server.Store.Load(pid).player.gold));
    }

    /// <summary>
    /// Builds an older database out of a current one: the same tables and rows, but without the
    /// generated column sum. Opening it must add the column, keep the gold and report nothing, as
    /// this is no damage.
    /// </summary>
    [Fact]
    public void Accounts_of_an_older_version_get_their_checksums()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        // The pattern takes the copies and any log along, so the server later finds nothing under
        // the old names from which it could restore.
        foreach (var file in Directory.GetFiles(AccountsFolder, "accounts.*"))
            File.Move(file, file.Replace("accounts.", "new.", StringComparison.Ordinal));
        using (var old = AccountStore.Open(Database))
        {
            old.Run("ATTACH @a AS new", Path.Combine(AccountsFolder, "new.db"));
            // Names that begin with sqlite_ are reserved for SQLite itself and cannot be created
            // by hand.
            foreach (var table in old.List("SELECT name FROM new.sqlite_schema WHERE type = 'table' AND name NOT GLOB 'sqlite_*'"))
            {
                var newer = (string)old.Ask("SELECT sql FROM new.sqlite_schema WHERE name = @a", table)!;
                // Cuts from the comma before sum to the first ")) STORED". For example "(a TEXT,
                // sum INTEGER AS (f(a)) STORED)" becomes "(a TEXT)". A table without such a column
                // is created unchanged.
                old.Run(Regex.Replace(newer, @",\s*sum INTEGER AS \(.*?\)\) STORED", ""));
                // Asked after the table was created, so that the name leads to the older table and
                // not to the attached one. The columns must be named in the INSERT because the
                // newer table has one more, which SELECT * would bring along.
                var columns = string.Join(", ", old.List("SELECT name FROM pragma_table_info(@a)", table));
                old.Run($"INSERT INTO {table} ({columns}) SELECT {columns} FROM new.{table}");
            }
        }
        Server = StartServer();
        Assert.Equal((null, $"{Gold}"), (Server.Store.News, Server.Store.Load(pid).player.gold));
        Server.Dispose();
        // The query itself fails if the column is missing, and a value that is not null shows that
        // the sum was worked out for rows that were there before.
        using (var file = AccountStore.Open(Database))
            Assert.NotNull(file.Ask("SELECT sum FROM parts"));
        Server = StartServer();
    }

    /// <summary>
    /// The folder gets a history of its own, without Ann, before her file is laid over it. The
    /// copies of that history must not win against the file that was brought, nor may it be
    /// reported as damaged.
    /// </summary>
    [Fact]
    public void The_file_of_another_computer_may_take_the_place_of_this_one()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        var brought = Path.Combine(Folder, "brought.db");
        File.Move(Database, brought);
        // Copies that still knew Ann would bring her back at the next start, and the server would
        // not begin with empty accounts.
        foreach (var copy in Directory.GetFiles(AccountsFolder, "accounts.*"))
            File.Delete(copy);
        Server = StartServer();
        for (var start = 0; start < 5; start++)
            Restart();
        Server.Dispose();
        File.Move(brought, Database, overwrite: true);
        Server = StartServer();
        Assert.Equal((null, $"{Gold}"), (Server.Store.News, Server.Store.Load(pid).player.gold));
    }

    /// <summary>
    /// Overwrites the first page of one table with zeros. As the copies are gone, the account, its
    /// password and its player have to be found again from the rest of the same file.
    /// </summary>
    [Theory]
    [InlineData("accounts")]
    [InlineData("players")]
    public void An_account_is_found_without_the_row_that_leads_to_it(string table)
    {
        var (account, password) = Server.Act(() => Server.Store.Create(Server.Now));
        var pid = Server.Act(() => new PlayerRules(Server).Create(account.Uid, "Ann", (int)JOB_TYPE.MAGE).Pid);
        Server.Dispose();
        foreach (var copy in CopyNames)
            File.Delete(FileOf(copy));
        long page;
        using (var file = AccountStore.Open(Database))
            page = (long)file.Ask("SELECT rootpage FROM sqlite_schema WHERE name = @a", table)!;
        using (var file = File.OpenWrite(Database))
        {
            // SQLite counts pages from 1, so page 3 begins at (3 - 1) * 4096 = 8192.
            file.Position = (page - 1) * PageSize;
            file.Write(new byte[PageSize]);
        }
        Server = StartServer();
        // Restored is also the news when a file was mended out of its own remains, without any
        // copy.
        Assert.Equal(ServerNews.Restored, Server.Store.News);
        Assert.NotNull(Server.Store.Find(account.Uid, password));
        Assert.Equal([pid], Server.Store.PlayersOf(account.Uid));
    }

    /// <summary>
    /// Leaves the accounts only under the name with .new, as if the exchange of the files had
    /// stopped halfway. Finishing it loses nothing, hence no news.
    /// </summary>
    [Fact]
    public void A_file_that_was_built_anew_takes_its_place_after_the_power_has_failed()
    {
        var pid = Settle("Ann", static player => player.Player.gold = $"{Gold}");
        Server.Dispose();
        File.Move(Database, Database + ".new");
        foreach (var copy in CopyNames)
            File.Delete(FileOf(copy));
        Server = StartServer();
        Assert.Equal((null, $"{Gold}"), (Server.Store.News, Server.Store.Load(pid).player.gold));
    }

    /// <summary>
    /// Round 1 saves 12500 and copies it, round 2 saves 25000 and copies it, round 3 saves 37500
    /// without a copy. One of the copies is then laid in place of the database, beside the log of
    /// round 3. Either way everybody must have 25000: the last copy already holds it, and the older
    /// one has to give way to the last, which is told as Restored. 37500 would mean that the
    /// foreign log was applied.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]     // the last one
    public async Task A_copy_does_not_take_the_log_of_the_file_in_whose_place_it_is_laid(bool isLast)
    {
        var lived = Path.Combine(Folder, "lived");
        using var store = new AccountStore(lived);
        var people = Enumerable.Range(0, 20).Select(_ => store.CreatePlayer(store.Create(DateTime.UnixEpoch).Account.Uid)).ToList();
        var older = Path.Combine(Folder, "older.db");
        for (var round = 1; round <= 3; round++)
        {
            store.Change(() => people.ForEach(pid => store.Save(pid, PlayerWith(pid, Gold * round), new HashSet<string> { "player" })));
            if (round < 3)
                await store.SaveCopy();
            // For the older case this happens in round 1 only. Otherwise each round overwrites the
            // file, and round 3 takes the copy of round 2 once more.
            if (round == 1 || isLast)
                File.Copy(Path.Combine(lived, "accounts.copy.db"), older, overwrite: true);
        }
        Lay(lived);
        File.Copy(older, Path.Combine(Folders.Accounts, "accounts.db"), overwrite: true);
        using var mended = new AccountStore(Folders.Accounts);
        Assert.All(people, pid => Assert.Equal($"{Gold * 2}", mended.Load(pid).player.gold));
        Assert.Equal(isLast ? null : ServerNews.Restored, mended.News);
    }

    /// <summary>
    /// Accounts with 12500 are laid first, then those with 25000 over them. In the first case the
    /// newcomers bring a log of their own, while copies of the old accounts lie around. In the
    /// second they were closed properly, and the log beside them is a leftover of the old accounts.
    /// The 25000 must come through both times, without news.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]    // the one that lies here belongs to the accounts that were here
    public async Task Accounts_of_another_computer_have_no_log_but_their_own(bool bringTheirs)
    {
        await Live("here", Gold, copies: bringTheirs ? 5 : 0, isKilled: true, "*");
        await Live("there", 2 * Gold, copies: bringTheirs ? 0 : 5, isKilled: bringTheirs, "accounts.db*");
        using var brought = new AccountStore(Folders.Accounts);
        // Both stores began empty and created one player, so pid 1 exists in either, and only the
        // gold tells them apart.
        Assert.Equal((null, $"{2 * Gold}"), (brought.News, brought.Load(1).player.gold));

        async Task Live(string name, int gold, int copies, bool isKilled, string files)
        {
            var folder = Path.Combine(Folder, name);
            using (var store = new AccountStore(folder))
            {
                var pid = store.CreatePlayer(store.Create(DateTime.UnixEpoch).Account.Uid);
                for (var i = 0; i < copies; i++)
                    await store.SaveCopy();
                // Saved after the copies, so none of them holds this gold. Falling back to a copy
                // would show.
                store.Save(pid, PlayerWith(pid, gold), new HashSet<string> { "player" });
                if (isKilled)
                    Lay(folder, files);
            }
            if (!isKilled)
                Lay(folder, files);
        }
    }

    [Fact]
    public async Task What_was_saved_after_a_copy_stays_though_somebody_read_the_accounts_meanwhile()
    {
        var lived = Path.Combine(Folder, "lived");
        using var store = new AccountStore(lived);
        using (var reader = AccountStore.Open(Path.Combine(lived, "accounts.db")))
        {
            // A deferred transaction fixes what it sees only at its first read, so the query below
            // is needed to make this a real reader. In SQLite such a reader can keep the log from
            // being started over while the copy is made.
            using var reading = reader.BeginTransaction(deferred: true);
            reader.Ask("SELECT 1 FROM notes");
            await store.SaveCopy();
        }
        store.WriteNote("last", 0, "saved");
        Lay(lived);
        using var next = new AccountStore(Folders.Accounts);
        Assert.Equal((null, "saved"), (next.News, next.ReadNote("last", 0)));
    }

    /// <summary>
    /// A table or a column that this version does not know is enough to refuse the file, though the
    /// test sets no version number. The bytes are compared because a refusal that had already
    /// changed something would harm the later version.
    /// </summary>
    [Theory]
    [InlineData("CREATE TABLE houses (pid INTEGER PRIMARY KEY, rooms TEXT)")]
    [InlineData("ALTER TABLE players ADD rooms TEXT")]
    public void Accounts_of_a_later_version_are_left_as_they_are(string change)
    {
        using (var store = new AccountStore(Folders.Accounts))
            store.Create(DateTime.UnixEpoch);
        var file = Path.Combine(Folders.Accounts, "accounts.db");
        using (var later = AccountStore.Open(file))
            later.Run(change);
        var left = File.ReadAllBytes(file);
        Assert.Equal(ServerNews.Newer, Assert.Throws<NewerAccountsException>(static () => new AccountStore(Folders.Accounts)).ToNews());
        Assert.Equal(left, File.ReadAllBytes(file));
    }

    [Fact]
    public void A_copy_whose_version_is_spoiled_is_not_newer()
    {
        var pid = Settle("Ann");
        Restart();
        // Comes after the restart, so the copy that is read next may lack this gold, and the
        // database has to be preferred.
        Change(pid, player => new Ledger(player).Set(PLAYER_PROPERTY_TYPE.gold, Gold));
        // Read before Dispose and put back after it, so that the copy is spoiled as it was while
        // the server ran.
        var copy = File.ReadAllBytes(FileOf("accounts.copy.db"));
        Server.Dispose();
        // Flipping the lowest bit of the highest byte moves the version by 16777216. Such a copy
        // must neither stop the start as a later version nor take the place of the database.
        copy[VersionPlace] ^= 1;
        File.WriteAllBytes(FileOf("accounts.copy.db"), copy);
        Server = StartServer();
        Assert.Equal((null, $"{Gold}"), (Server.Store.News, Server.Store.Load(pid).player.gold));
    }

    /// <summary>
    /// SQLite itself ignores a missing end of a log without a word, so the store has to notice the
    /// loss and tell it.
    /// </summary>
    [Theory]
    [InlineData(0)]      // all of it
    [InlineData(2)]      // the last pages
    public void A_log_that_was_cut_short_is_told(int pages)
    {
        Settle("Ann");
        Restart();
        for (var i = 0; i < 5; i++)
            Server.Act(() => Server.Store.WriteNote("last", 0, $"{i}"));
        foreach (var file in Directory.GetFiles(AccountsFolder, "accounts.*"))
            File.Copy(file, Path.Combine(Folders.Accounts, Path.GetFileName(file)));
        var log = new FileInfo(Path.Combine(Folders.Accounts, "accounts.db-wal"));
        // In SQLite's log each page has a header of 24 bytes, so 2 * 4096 bytes take the last page
        // and nearly all of the one before it.
        using (var file = log.OpenWrite())
            file.SetLength(pages == 0 ? 0 : log.Length - pages * PageSize);
        using var store = new AccountStore(Folders.Accounts);
        Assert.Equal(ServerNews.Restored, store.News);
    }

    /// <summary>
    /// Only the rows named itemList stay in parts. Signing in must still yield the main hero,
    /// without whom there is nothing to play.
    /// </summary>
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

    /// <summary>
    /// There is nothing to assert: the test passes if signing in and storing the password do not
    /// throw.
    /// </summary>
    [Fact]
    public void Files_that_only_help_keep_nobody_out()
    {
        LoadTables();
        SignIn();
        Restart();
        Directory.Delete(Folders.Copies, recursive: true);
        // A file of this name keeps a folder of the same name from being created here.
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
        var copy = new FileInfo(Path.Combine(AccountsFolder, "accounts.copy.db"));
        var first = copy.LastWriteTimeUtc;
        // Time moves on without a restart, so the copy has to come from the running server while
        // frames pass.
        ServerTime.Ahead += TimeSpan.FromDays(1);
        FramesUntil(() =>
        {
            // FileInfo remembers the time it read first; without this the wait would never end.
            copy.Refresh();
            return copy.LastWriteTimeUtc != first;
        });
        copy.CopyTo(Path.Combine(Folders.Accounts, "accounts.db"));
        using var store = new AccountStore(Folders.Accounts);
        Assert.Equal($"{Gold}", store.Load(pid).player.gold);
    }

    /// <summary>
    /// With own = 1, Ann's account is the first and Ben's comes later, so uid 1 is the one to be
    /// led back to. With own = 0, Ben himself has uid 1, and his account must not be handed out.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]    // the first account belongs to a guest
    public void Whoever_had_guests_is_led_back_to_the_account_that_was_here_before_them(int own, bool isFound)
    {
        for (var i = 0; i < own; i++)
            Settle("Ann");
        ServerPlace = new IPEndPoint(IPAddress.Loopback, 0);
        Restart();
        Settle("Ben");
        Restart();
        Assert.Equal(isFound, AccountStore.FindLost(Path.Combine(Folder, "accounts"), 0) is { } found && Server.Store.Find(found.Uid, found.Pw) is { Uid: 1 });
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
        // Lets the game run for a while with neither a server nor an address, so that it has to
        // cope with the loss in the middle of the battle.
        Frames(120);
        Server = StartServer();
        SystemEnvironment.Instance.ContentServer = Server.Address;
        // Otherwise the old login would satisfy the wait below at once.
        OnlineManager.Instance.IsLogin = false;
        FramesUntil(() => OnlineManager.Instance.IsLogin);
        Assert.Equal(1, Server.SessionCount);
    }

    private static NetGetFullPlayerData PlayerWith(long pid, int gold) => new() { player = new NetPlayerData { pid = pid, gold = $"{gold}" } };

    /// <summary>Where the next accounts are looked for. While they are open they lie there as after the power has failed.</summary>
    private static void Lay(string folder, string files = "*")
    {
        // Overwrites files of the same name and leaves the others. The tests of foreign logs rely
        // on such leftovers.
        foreach (var file in Directory.GetFiles(folder, files))
            File.Copy(file, Path.Combine(Folders.Accounts, Path.GetFileName(file)), overwrite: true);
    }

    private string FileOf(string name) => Path.Combine(AccountsFolder, name);
}
