/*
 * Checks the patch at the start of the program against servers on this computer. Publish puts
 * bundles and their list on the WebServer; Patch runs the start up to a popup or the end; Accept
 * presses OK, and the tests then compare local files, requests and messages. One popup class shows
 * both the download question and the failures, so a test must know which one it waits for. The
 * broken download uses a real ContentServer behind ShortLine, which cuts connections.
 */
using System.Net;
using System.Net.Sockets;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Content that comes from the content server: what is fetched, and what the player is asked.</summary>
public sealed class PatchTests : GameTest
{
    private readonly WebServer server = new();
    /// <summary>
    /// The path of the bundles below the server's address; the keys of server.Files and the entries
    /// of server.Asked start with it.
    /// </summary>
    private readonly string folder;
    /// <summary>
    /// Set by the callback of CheckAssetbundles and reset by Patch, so it speaks of the latest run.
    /// </summary>
    private bool isFinished;

    public PatchTests()
    {
        InstallContent();
        SystemEnvironment.Instance = new SystemEnvironment { ContentServer = server.Url };
        // Needs the environment from the line before, as the address of the bundles is built on
        // the content server.
        folder = SystemEnvironment.Instance.AssetBundleURL[server.Url.Length..];
        LocalizeManager.Instance.Initialize();
    }

    private static string Question => UiMessagePopupWindow.Instance!.Message;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// A KB is 1000 bytes here. The unit is chosen before rounding: 999,999 bytes are 999.999 KB
    /// and appear as 1000.00 KB, not as 1.00 MB.
    /// </summary>
    [Theory]
    [InlineData(2_500, "<color=#8CF078>2.50</color> KB")]
    [InlineData(999_999, "<color=#8CF078>1000.00</color> KB")]
    [InlineData(1_000_000, "<color=#8CF078>1.00</color> MB")]
    public void The_player_is_told_the_size(int size, string text)
    {
        // The size is split over two bundles, so the text must show their sum.
        Publish(("texture_0_ab", new byte[size - 10]), ("font_0_ab", new byte[10]));
        Patch();
        Assert.EndsWith(text, Question);
    }

    [Fact]
    public void Everything_is_fetched_once()
    {
        Publish(("texture_0_ab", [1, 2, 3]), ("font_0_ab", [4]));
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Assert.Equal([1, 2, 3], Local("texture_0_ab"));
        Assert.Equal(1, AssetBundleDownload.Instance.TotalProgress);
        server.Asked.Clear();
        Patch();
        FramesUntil(() => isFinished);
        // The second run asks for the list and nothing else, because the local bundles match it.
        Assert.Equal([folder + AssetBundlePatcher.ListName], server.Asked);
    }

    [Fact]
    public void What_was_declined_once_is_fetched_the_next_time()
    {
        Publish(("texture_0_ab", [1, 2, 3]));
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        // With an equal size the change has to be noticed by the content.
        Publish(("texture_0_ab", [1, 2, 4]));   // of equal size
        Patch();
        UiMessagePopupWindow.Instance!.OnClickCancel();
        Frames(10);
        Assert.False(isFinished);
        Assert.True(MainLoop.IsQuitting);
        // The question must come again. Had the declined list been taken as the current one, the
        // run would finish with the old bundle and Accept would find no popup.
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Assert.Equal([1, 2, 4], Local("texture_0_ab"));
    }

    /// <summary>Over this line nobody gets all of it at once.</summary>
    [Fact]
    public void A_download_that_breaks_off_goes_on_there_at_the_next_start()
    {
        var content = Path.Combine(Folder, "content");
        var tables = new byte[400_000];
        // Random bytes make a piece that is joined at the wrong place visible, and the fixed seed
        // gives the same bytes in every run.
        new Random(1).NextBytes(tables);
        Directory.CreateDirectory(Path.Combine(content, ContentServer.Folder));
        File.WriteAllBytes(Path.Combine(content, ContentServer.Folder, "font_0_ab"), tables);
        using var source = new ContentServer(content);
        // A connection passes 250,000 bytes, headers included, of a file of 400,000. The second
        // start can succeed only if it asks for the missing part, as a fresh download would break
        // off again.
        using var line = new ShortLine(new Uri(source.Address).Port, mostBytes: 250_000);
        SystemEnvironment.Instance!.ContentServer = line.Address;
        Patch();
        Accept();
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        Assert.StartsWith(BuiltInStringId.DOWNLOAD_FAILED, Question);
        Accept();
        AssetBundleDownload.Instance.Clear();
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Assert.Equal(tables, Local("font_0_ab"));
        // No partial file may stay beside the finished bundle.
        Assert.Single(Directory.GetFiles(DevicePathUtil.AssetBundlePath, "font_0_ab*"));
    }

    [Fact]
    public void A_list_cannot_write_over_other_files()
    {
        ConfigUtil.SetUid(7, SERVER_TYPE.GLOBAL);
        // The first name is not that of a bundle, and the second one leads out of the folder. Both
        // are refused with an error, while the proper bundle after them is still fetched.
        Publish(("_GameConfig", [1]), (@"..\up_ab", [1]), ("font_0_ab", [4]));
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Assert.Equal(7, ConfigUtil.GetUid(SERVER_TYPE.GLOBAL));
        Assert.Equal(2, Errors.Count(error => error.Message.StartsWith("Wrong AssetBundle")));
    }

    [Fact]
    public void A_damaged_bundle_does_not_take_the_place_of_a_good_one()
    {
        Publish(("font_0_ab", [4]));
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Publish(("font_0_ab", [5]));
        // The list still describes [5], so the served [6] has the right size but the wrong
        // content.
        server.Files[folder + "font_0_ab"] = [6];
        Patch();
        Accept();
        FramesUntil(() => UiMessagePopupWindow.IsOpened);
        Assert.Equal($"{BuiltInStringId.DOWNLOAD_FAILED}\nfont_0_ab is damaged.", Question);
        Assert.Equal([4], Local("font_0_ab"));
    }

    [Theory]
    [InlineData(AssetBundlePatcher.ListName)]
    [InlineData("font_0_ab")]
    public void The_player_hears_of_a_file_that_cannot_be_written(string file)
    {
        Publish(("font_0_ab", [4]));
        // A folder that is not empty takes the place of the file, so writing there fails.
        Directory.CreateDirectory(Path.Combine(DevicePathUtil.AssetBundlePath, file, "in the way"));
        Patch();
        // When the list itself cannot be written, the failure comes before the question, so there
        // is nothing to accept.
        if (file != AssetBundlePatcher.ListName)
            Accept();
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        Assert.StartsWith($"{BuiltInStringId.DOWNLOAD_FAILED}\n", Question);
    }

    private static byte[] Local(string bundle) => File.ReadAllBytes(Path.Combine(DevicePathUtil.AssetBundlePath, bundle));

    private void Publish(params (string Name, byte[] Content)[] bundles)
    {
        var lines = new List<string> { "bundles/12" };
        foreach (var (name, content) in bundles)
        {
            var file = Path.Combine(Folder, "published");
            File.WriteAllBytes(file, content);
            server.Files[folder + name] = content;
            // Of reads the facts from a file, so the content goes through a temporary one, and its
            // name is then replaced by that of the bundle.
            lines.Add((AssetBundlePatchInfo.Of(file) with { FullName = name }).ToString());
        }
        server.Files[folder + AssetBundlePatcher.ListName] = System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines));
    }

    /// <summary>As at the start of the program, up to the question or the end.</summary>
    private void Patch()
    {
        isFinished = false;
        var fetch = CoroutineManager.Instance.StartRoutine(AssetBundleDownload.Instance.WebCheckerConnect())!;
        FramesUntil(() => fetch.IsDone);
        AssetBundlePatcher.CheckAssetbundles(() => isFinished = true);
        // Stops at a popup too, since the patch does not go on until the player answers.
        FramesUntil(() => isFinished || UiMessagePopupWindow.IsOpened);
    }

    private static void Accept() => UiMessagePopupWindow.Instance!.OnClickOk();

    /// <summary>Leads to a server on this computer. Each connection breaks after so many bytes.</summary>
    private sealed class ShortLine : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system choose a free port. It is known after Start, so Address is of use
        /// from then on.
        /// </summary>
        private readonly TcpListener entrance = new(IPAddress.Loopback, 0);

        public ShortLine(int port, int mostBytes)
        {
            entrance.Start();
            // Runs beside the test until Dispose closes the listener, which makes the waiting
            // accept throw.
            _ = RunAsync(port, mostBytes);
        }

        public string Address => $"http://{entrance.LocalEndpoint}/";

        public void Dispose() => entrance.Dispose();

        private async Task RunAsync(int port, int mostBytes)
        {
            try
            {
                while (true)
                    _ = PassAsync(await entrance.AcceptTcpClientAsync(), port, mostBytes);
            }
            catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
            {
                // The test is over.
            }
        }

        private static async Task PassAsync(TcpClient client, int port, int mostBytes)
        {
            using (client)
            {
                using var server = new TcpClient("127.0.0.1", port);
                // As soon as one direction ends, by its limit or by a hang-up, both connections
                // are closed, and that ends the other direction as well.
                await Task.WhenAny(PassAsync(client.GetStream(), server.GetStream(), mostBytes), PassAsync(server.GetStream(), client.GetStream(), mostBytes));
            }
        }

        private static async Task PassAsync(NetworkStream from, NetworkStream to, int bytesLeft)
        {
            var buffer = new byte[10_000];
            try
            {
                // A read takes no more than what is left, so exactly mostBytes pass at the most. A
                // count of zero means that the sender has closed.
                while (bytesLeft > 0 && await from.ReadAsync(buffer.AsMemory(0, Math.Min(buffer.Length, bytesLeft))) is var count and > 0)
                {
                    await to.WriteAsync(buffer.AsMemory(0, count));
                    bytesLeft -= count;
                }
            }
            catch (Exception exception) when (exception is IOException or ObjectDisposedException)
            {
                // One side hung up.
            }
        }
    }
}
