/*
 * Checks what ConfigUtil keeps on the device: the account of each region, and the story stage and
 * ban list of each player. The tests write through ConfigUtil or UserManager, harm or empty files
 * underneath where needed, and read again through the same methods. The player set last in
 * UserManager decides whose stage and ban list are meant, so the order of calls matters.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The account and the way through the stories, as this device remembers them.</summary>
public sealed class SaveTests : GameTest
{
    private string ConfigFile => Path.Combine(Folder, ES3Util.USER_INFO_PATH);

    [Fact]
    public void Korea_has_accounts_of_its_own()
    {
        ConfigUtil.SetUid(7, SERVER_TYPE.GLOBAL);
        // A region without an account answers 0, and NONE reads the account of GLOBAL.
        Assert.Equal((7, 7, 0), (ConfigUtil.GetUid(SERVER_TYPE.GLOBAL), ConfigUtil.GetUid(SERVER_TYPE.NONE), ConfigUtil.GetUid(SERVER_TYPE.KR)));
    }

    [Fact]
    public void Nobody_reads_the_password_in_the_file()
    {
        ConfigUtil.SetPw("open sesame", SERVER_TYPE.KR);
        Assert.Equal("open sesame", ConfigUtil.GetPw(SERVER_TYPE.KR));
        ES3Util.SaveConfig("pw", "from an old build");
        // Reading has to come before the look into the file: it is the read that replaces the
        // plain password left there.
        Assert.Equal("from an old build", ConfigUtil.GetPw(SERVER_TYPE.GLOBAL));
        var file = File.ReadAllText(ConfigFile);
        Assert.DoesNotContain("sesame", file);
        Assert.DoesNotContain("old build", file);
        ConfigUtil.SetPw("", SERVER_TYPE.KR);
        Assert.Equal("", ConfigUtil.GetPw(SERVER_TYPE.KR));
    }

    /// <summary>There are two regions to play in.</summary>
    [Fact]
    public void A_second_player_on_this_device_has_all_stories_before_him_and_blocks_whom_he_wants()
    {
        ConfigUtil.SetStoryStage(10003);    // by an earlier build, for everybody
        ConfigUtil.SetBanUserList("2;his little sister;");
        // The tuple is filled from left to right, so player 1 asks first and takes over the old
        // entry; player 2 then finds nothing.
        Assert.Equal((10003, 0), (StoryOf(1), StoryOf(2)));
        Assert.Equal(("2;his little sister;", ""), (BannedBy(1), BannedBy(2)));
        // Goes to player 2, whom the last call of BannedBy left as the current one.
        ConfigUtil.SetStoryStage(10001);
        Assert.Equal((10003, 10001), (StoryOf(1), StoryOf(2)));

        static int StoryOf(long player)
        {
            UserManager.Instance.SetPid(player);
            return ConfigUtil.GetStoryStage();
        }

        static string BannedBy(long player)
        {
            UserManager.Instance.SetPid(player);
            return ConfigUtil.GetBanUserList();
        }
    }

    [Fact]
    public void A_damaged_file_does_not_cost_the_account()
    {
        UserManager.Instance.SetUid(7);
        ConfigUtil.SetPw("secret", GameOptionUtil.ServerType);
        // One more write after the account, so the state before the last one already holds uid and
        // password.
        ConfigUtil.SetStoryStage(10003);
        File.WriteAllText(ConfigFile, "{\"uid\": ");
        UserManager.DestroyInstance();
        // A new UserManager has to read the account from the device instead of answering from
        // memory.
        Frames(1);
        Assert.Equal(7, UserManager.Instance.Uid);
        Assert.Equal("secret", ConfigUtil.GetPw(GameOptionUtil.ServerType));
    }

    [Fact]
    public void An_account_is_found_again_when_nothing_of_the_file_is_left()
    {
        ConfigUtil.SetUid(7, SERVER_TYPE.GLOBAL);
        ConfigUtil.SetPw("secret", SERVER_TYPE.GLOBAL);
        // Empties the file, its copies beside it and the device key, so the account must come from
        // a place that depends on none of them.
        foreach (var file in Directory.GetFiles(Folder, $"{ES3Util.USER_INFO_PATH}*").Append(Path.Combine(Folders.Keys, "device.key")))
            File.WriteAllText(file, "");
        Assert.Equal((7, "secret"), (ConfigUtil.GetUid(SERVER_TYPE.GLOBAL), ConfigUtil.GetPw(SERVER_TYPE.GLOBAL)));
    }

    [Fact]
    public void A_reset_forgets_the_account_of_the_region_and_keeps_the_options()
    {
        ConfigUtil.SetUid(9, SERVER_TYPE.KR);
        ConfigUtil.SetPw("secret", SERVER_TYPE.KR);
        ConfigUtil.SetUid(7, SERVER_TYPE.GLOBAL);
        ConfigUtil.SetUid(8, SERVER_TYPE.GLOBAL);   // the copy before this one holds the account too
        Preferences.Set("BGM_Volume", 0.25f);
        Preferences.Flush();
        TitleSceneManager.OnClickResetAccount();
        // Makes the volume come from the stored options. The default of 1 would show that they
        // were lost.
        Preferences.Forget();
        Assert.Equal(0, ConfigUtil.GetUid(SERVER_TYPE.GLOBAL));
        Assert.Equal((9, "secret"), (ConfigUtil.GetUid(SERVER_TYPE.KR), ConfigUtil.GetPw(SERVER_TYPE.KR)));
        Assert.Equal(0.25f, Preferences.Get("BGM_Volume", 1f));
    }
}
