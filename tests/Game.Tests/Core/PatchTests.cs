namespace Quellmoor.Game.Tests;

/// <summary>Content that comes from the content server: what is fetched, and what the player is asked.</summary>
public sealed class PatchTests : GameTest
{
    private readonly WebServer server = new();
    private readonly string folder;
    private bool isFinished;

    public PatchTests()
    {
        InstallContent();
        SystemEnvironment.Instance = new SystemEnvironment { ContentServer = server.Url };
        folder = SystemEnvironment.Instance.AssetBundleURL[server.Url.Length..];
        LocalizeManager.Instance.Initialize();
    }

    private static string Question => UiMessagePopupWindow.Instance!.Message;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(2_500, "<color=#8CF078>2.50</color> KB")]
    [InlineData(999_999, "<color=#8CF078>1000.00</color> KB")]
    [InlineData(1_000_000, "<color=#8CF078>1.00</color> MB")]
    public void The_player_is_told_the_size(int size, string text)
    {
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
        Assert.Equal([folder + AssetBundlePatcher.ListName], server.Asked);
    }

    [Fact]
    public void What_was_declined_once_is_fetched_the_next_time()
    {
        Publish(("texture_0_ab", [1, 2, 3]));
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Publish(("texture_0_ab", [1, 2, 4]));   // of equal size
        Patch();
        UiMessagePopupWindow.Instance!.OnClickCancel();
        Frames(10);
        Assert.False(isFinished);
        Assert.True(MainLoop.IsQuitting);
        Patch();
        Accept();
        FramesUntil(() => isFinished);
        Assert.Equal([1, 2, 4], Local("texture_0_ab"));
    }

    [Fact]
    public void A_list_cannot_write_over_other_files()
    {
        ConfigUtil.SetUid(7, SERVER_TYPE.GLOBAL);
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
        Directory.CreateDirectory(Path.Combine(DevicePathUtil.AssetBundlePath, file, "in the way"));
        Patch();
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
        FramesUntil(() => isFinished || UiMessagePopupWindow.IsOpened);
    }

    private static void Accept() => UiMessagePopupWindow.Instance!.OnClickOk();
}
