/*
 * Checks that whatever was reported as saved survives a sudden end of the process. The test starts
 * its own assembly again with a folder in the environment, which makes the module initializer save
 * an ever larger sum instead of running tests. The child prints each sum only after saving it; the
 * parent kills it, takes the last printed sum and compares it with the store. All lives share one
 * folder, so each goes on from the sum the last one left.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Starts this program as a child that only saves a player, and kills it at random moments.</summary>
public sealed class KilledServerTests : IDisposable
{
    private const string ChildFolder = "GAME_TESTS_PLAYERS_IN";
    private const string Note = "steps";
    private const int FirstAccount = 1;
    private const int Kills = 25;
    private const int LongestLife = 40;

    private readonly string folder = Directory.CreateTempSubdirectory("killed-server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_a_player_was_told_to_have_is_still_there_after_the_server_was_killed()
    {
        // The fixed seed gives the same waiting times in each run, though not the same moments
        // within a save.
        var random = new Random(1);
        for (var i = 0; i < Kills; i++)
        {
            var confirmed = PlayUntilKilled(random.Next(LongestLife));
            // The store is closed at the end of each round, before the next child opens the same
            // folder.
            using var store = new AccountStore(folder);
            var pid = store.PlayersOf(FirstAccount).Single();
            var gold = int.Parse(store.Load(pid).player.gold, CultureInfo.InvariantCulture);
            // The child may die after saving and before printing: if 57 was told, 57 or 58 may be
            // found, but never less.
            Assert.InRange(gold, confirmed, confirmed + 1);
            // Both belong to one action.
            Assert.Equal(gold.ToString(CultureInfo.InvariantCulture), store.ReadNote(Note, pid));
        }
    }

    /// <summary>
    /// Runs when the assembly is loaded, before its other code. In an ordinary run the variable is
    /// missing and it returns at once; in the child it never returns.
    /// </summary>
    [ModuleInitializer]
    internal static void SaveWhenChild()
    {
        if (Environment.GetEnvironmentVariable(ChildFolder) is not { } folder)
            return;
        using var store = new AccountStore(folder);
        // The first life creates the account and its player, and later ones find that player
        // again.
        var pid = store.PlayersOf(FirstAccount) is [var known] ? known : store.CreatePlayer(store.Create(DateTime.UnixEpoch).Account.Uid);
        var data = store.Load(pid);
        var output = Console.OpenStandardOutput();
        while (true)
        {
            var sum = data.player.gold.Length == 0 ? 1 : int.Parse(data.player.gold, CultureInfo.InvariantCulture) + 1;
            data.player.gold = sum.ToString(CultureInfo.InvariantCulture);
            // Sum and note are written in one change, so that a kill cannot leave one without the
            // other.
            store.Change(() =>
            {
                store.Save(pid, data, new HashSet<string> { nameof(data.player) });
                store.WriteNote(Note, pid, data.player.gold);
            });
            // Must come after the change, since a printed sum is a promise that it is saved.
            output.Write(System.Text.Encoding.ASCII.GetBytes($"{data.player.gold}\n"));
        }
    }

    /// <summary>Returns the last sum that the child told to be saved.</summary>
    private int PlayUntilKilled(int milliseconds)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KilledServerTests).Assembly.Location]) { RedirectStandardOutput = true };
        start.Environment[ChildFolder] = folder;
        using var child = Process.Start(start)!;
        // Waiting for the first line keeps the child's start out of its lifetime and makes sure
        // that something was saved.
        var confirmed = int.Parse(child.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
        Thread.Sleep(milliseconds);
        child.Kill();
        // The pipe may still hold lines written before the kill, so it is read to its end. A line
        // that is no number leaves the last sum standing.
        while (child.StandardOutput.ReadLine() is { } line)
            confirmed = int.TryParse(line, CultureInfo.InvariantCulture, out var sum) ? sum : confirmed;
        child.WaitForExit();
        return confirmed;
    }
}
