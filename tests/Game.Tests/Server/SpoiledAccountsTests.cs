/*
 * Damages database files at seeded random places and checks that each account can still be found,
 * and that a difference in its data is always told. The test fills the accounts, keeps their files
 * in a folder "saved" and reads them once for comparison. Each try then copies that folder afresh,
 * spoils one place in it and opens a store there. Play fills the list of accounts that Read goes
 * through, so it must come first.
 */
using System.Globalization;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>
/// Spoils places of an accounts' file at random. All accounts stay, and none changes without a word. SPOILINGS=1000 in the environment
/// tries so many places of each size.
/// </summary>
public sealed class SpoiledAccountsTests : OwnedTest
{
    private const int People = 12;

    /// <summary>
    /// Without the variable, or if it holds no whole number, 25 places are tried for each row of
    /// the test.
    /// </summary>
    private static readonly int tries =
        int.TryParse(Environment.GetEnvironmentVariable("SPOILINGS"), CultureInfo.InvariantCulture, out var asked) ? asked : 25;

    private readonly List<(long Uid, string Password, long Pid)> accounts = [];

    [Theory]
    [InlineData("accounts.db", 0, false)]      // a bit
    [InlineData("accounts.db", 512, false)]
    [InlineData("accounts.db", 4096, false)]
    [InlineData("accounts.db", 0, true)]
    [InlineData("accounts.db", 512, true)]
    [InlineData("accounts.db", 4096, true)]
    [InlineData("accounts.db-wal", 0, true)]
    [InlineData("accounts.db-wal", 512, true)]
    [InlineData("accounts.db-wal", 4096, true)]
    public async Task Every_account_stays_wherever_its_file_is_spoiled(string file, int bytes, bool isKilled)
    {
        for (var number = 0; number < People; number++)
            accounts.Add(Play(number));
        var lived = AccountsFolder;
        var saved = Path.Combine(Folder, "saved");
        // Killed means that the files are taken while the server still has them open, so that a
        // log lies beside the database. The copy is made before the gold is added, so it lacks the
        // 7 that each account gets afterwards.
        if (isKilled)
        {
            await Server.Act(Server.Store.SaveCopy);
            accounts.ForEach(account => Change(account.Pid, player => new Ledger(player).Add([new Reward(REWARD_TYPE.GOLD, 0, 7)])));
            // The last changes of all may be lost with the power.
            for (var i = 0; i < 5; i++)
                Server.Act(() => Server.Store.WriteNote("last", 0, $"{i}"));
            Copy(lived, saved);
        }
        Server.Dispose();
        if (!isKilled)
            Copy(lived, saved);
        // Opening a store may change its folder, so this waits until the files have been put
        // aside.
        var before = Read(lived);
        Server = StartServer();
        // The fixed seed makes the places repeatable, so a failure can be run again.
        var random = new Random(bytes);
        for (var i = 0; i < tries; i++)
        {
            var folder = Path.Combine(Folder, "spoiled");
            Copy(saved, folder);
            var place = Spoil(Path.Combine(folder, file), bytes, random);
            var (after, news) = Read(folder);
            // Different data is allowed only with the news Restored. The message gives the place
            // and the lines that differ.
            Assert.True(after.SequenceEqual(before.Lines) || news == ServerNews.Restored, $"{news} {place}: {string.Join('\n', after.Except(before.Lines))}");
            // Even then nobody may be missing: changes may be lost, an account may not.
            Assert.Equal(People, after.Count(static line => line.StartsWith("here", StringComparison.Ordinal)));
        }
    }

    private (long, string, long) Play(int number) => Server.Act(() =>
    {
        var (account, password) = Server.Store.Create(Server.Now);
        var player = new PlayerRules(Server).Create(account.Uid, $"N{number}", (int)JOB_TYPE.MAGE);
        var ledger = new Ledger(player);
        // Five of each item and each piece of equipment give the accounts enough data for the
        // damage to hit.
        ledger.Add([.. Server.Tables.ItemTableData.Infos.Select(static item => new Reward(REWARD_TYPE.ITEM, item.idx, 5))]);
        ledger.Add([.. Server.Tables.EquipmentTableData.Infos.Select(static item => new Reward(REWARD_TYPE.EQUIPMENT, item.idx, 5))]);
        return (account.Uid, password, player.Pid);
    });

    private (List<string> Lines, ServerNews? News) Read(string folder)
    {
        using var store = new AccountStore(folder);
        var lines = new List<string>();
        foreach (var (uid, password, pid) in accounts)
        {
            // An account counts as here only if its password opens it, it lists its player, and
            // that player loads under its own pid.
            var isHere = store.Find(uid, password) is not null && store.PlayersOf(uid).Contains(pid) && store.Load(pid).player.pid == pid;
            lines.Add(isHere ? $"here {pid}" : $"gone {pid}");
            lines.Add(store.Load(pid).Write().ToJsonString());
        }
        return (lines, store.News);
    }

    private static string Spoil(string file, int bytes, Random random)
    {
        using var stream = File.Open(file, FileMode.Open);
        // The upper bound is exclusive, so a block fits into the file wherever it begins. The file
        // must be longer than the block.
        var place = random.NextInt64(stream.Length - bytes);
        stream.Position = place;
        var spoiled = new byte[Math.Max(1, bytes)];
        stream.ReadExactly(spoiled);
        if (bytes == 0)
            spoiled[0] ^= (byte)(1 << random.Next(8));
        else if (random.Next(2) == 0)
            random.NextBytes(spoiled);
        else
            Array.Clear(spoiled);
        // Reading has moved the position past the block, so it has to be set back before writing.
        stream.Position = place;
        stream.Write(spoiled);
        return $"{place} of {stream.Length}";
    }

    private static void Copy(string from, string to)
    {
        // Leftovers of the try before, such as a log, would otherwise mix with the new files.
        if (Directory.Exists(to))
            Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from, "accounts*"))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
