/*
 * Spoils the stored files of the client one at a time and checks that a new start still finds the
 * same account, device number, agreement and keys. A life first writes the files by signing in;
 * their good contents are then kept in memory. For each chosen place three spoiled versions are
 * tried: Put lays out the whole set of files, and Start reads everything afresh. Failures are
 * collected, so one run shows them together.
 */
using System.Globalization;

namespace Quellmoor.Game.Tests;

/// <summary>
/// One file of the client is spoiled somewhere: at the next start the player still comes to the same server and the same account.
/// SPOILINGS=1000 in the environment tries every place.
/// </summary>
public sealed class SpoiledFilesTests : GameTest
{
    private const string Password = "8C29B45E0C050014E69C11E67C812D39";

    /// <summary>
    /// About how many places are tried in each file; 5 when the variable is unset or not a number.
    /// </summary>
    private static readonly int tries =
        int.TryParse(Environment.GetEnvironmentVariable("SPOILINGS"), CultureInfo.InvariantCulture, out var asked) ? asked : 5;

    /// <summary>
    /// Different histories leave different files and copies behind, but each one ends with account
    /// 7 and its password.
    /// </summary>
    private static readonly Action[] lives =
    [
        static () => SignIn(7, Password),
        static () =>
        {
            SignIn(7, Password);
            SignIn(7, Password);
            ConfigUtil.SetStoryStage(10003);
        },
        static () =>
        {
            SignIn(3, "of a friend");
            SignIn(0, "");
            SignIn(7, Password);
        },
        static () =>
        {
            SignIn(3, "of a friend");
            SignIn(7, Password);
        },
    ];

    [Theory]
    [InlineData(0)]    // has just begun
    [InlineData(1)]    // plays on
    [InlineData(2)]    // forgot another account before
    [InlineData(3)]    // came from another account by its name
    public void Whoever_has_an_account_comes_back_to_it(int life)
    {
        GameOptionUtil.ServerType = SERVER_TYPE.KR;
        Preferences.Flush();
        ConfigUtil.SetUdid(5);
        ConfigUtil.SetAgree(1);
        lives[life]();
        NetKeys.Use();
        NetKeys.GiveTo([1, 2, 3]);
        NetKeys.Use();
        var expected = (7L, Password, 5L, 1, NetKeys.Mark + NetKeys.ServerMark);
        // Without damage the start must give the expected result, or the comparisons below would
        // prove nothing.
        Assert.Equal(expected, Start());
        var files = Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Where(static file => !file.Contains("installed", StringComparison.Ordinal))
            .ToDictionary(static file => file, File.ReadAllBytes);
        // A fixed seed for each life, so a failure comes back at the same place in the next run.
        var random = new Random(life);
        var lost = new List<string>();
        var spoiling = 0;
        foreach (var (file, good) in files)
        {
            // A file of 100 bytes gets a step of 20 and a first place from 0 to 19, which makes
            // five places. A file shorter than the number of tries is spoiled at every byte, and
            // an empty one is passed over.
            var step = Math.Max(1, good.Length / tries);
            for (var place = random.Next(step); place < good.Length; place += step)
            {
                // Both are copies, as the good bytes are needed again for every later round.
                var (bit, letter) = ((byte[])[.. good], (byte[])[.. good]);
                bit[place] ^= (byte)(1 << random.Next(8));
                letter[place] = (byte)random.Next('0', 'z');
                // One flipped bit, one replaced byte, and the file cut off before the place, which
                // at place 0 leaves it empty.
                foreach (var spoiled in (byte[][])[bit, letter, good[..place]])
                {
                    spoiling++;
                    // The other files are laid out again as well, because the start before may
                    // have repaired or rewritten them.
                    foreach (var (path, content) in files)
                        Put(path, path == file ? spoiled : content, spoiling);
                    if (Start() is var found && found != expected)
                        lost.Add($"{Path.GetRelativePath(Folder, file)}, {place} of {good.Length}: {found}");
                }
            }
        }
        Assert.True(lost.Count == 0, $"{lost.Count} of {spoiling}:\n{string.Join('\n', lost.Take(20))}");
    }

    private static void SignIn(long uid, string password)
    {
        ConfigUtil.SetUid(uid, SERVER_TYPE.KR);
        ConfigUtil.SetPw(password, SERVER_TYPE.KR);
        GameOptionUtil.ServerType = SERVER_TYPE.KR;
        Preferences.Flush();
    }

    /// <summary>With what the client goes to which server.</summary>
    private static (long, string, long, int, string) Start()
    {
        Preferences.Forget();
        NetKeys.Use();
        // Comes from the preferences and thus from a file that may be spoiled; a wrong region
        // would lead to another account.
        var region = GameOptionUtil.ServerType;
        return (ConfigUtil.GetUid(region), ConfigUtil.GetPw(region), ConfigUtil.GetUdid(), ConfigUtil.GetAgree(), NetKeys.Mark + NetKeys.ServerMark);
    }

    /// <summary>The game sees by the time that a file is another one.</summary>
    private static void Put(string path, byte[] content, int seconds)
    {
        // Equal content keeps its file and its time, so the game does not take it for a changed
        // one.
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            return;
        File.Delete(path);
        File.WriteAllBytes(path, content);
        // The growing number gives later versions a later time, even if two are written within the
        // same tick of the clock.
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddSeconds(seconds));
    }
}
