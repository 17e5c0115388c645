/*
 * Checks what is kept between runs: save files with a copy of the state before, preferences, and
 * passwords bound to a key of the device. Where the disk has to answer, a test reads through a new
 * SaveFile or after Preferences.Forget, because the value in memory would prove nothing. Damage is
 * done by overwriting or deleting the files directly, after which the same classes have to recover
 * or refuse.
 */
using System.Text.Json;

namespace Quellmoor.Engine.Tests;

public sealed class SavesTests : FilesFixture
{
    private sealed class Receipt
    {
        public string order = "";
        public long price;
    }

    /// <summary>
    /// Lacks the price of Receipt and adds isGift, so reading a saved list into it has to pass over
    /// an unknown member and do without a missing one.
    /// </summary>
    private sealed class LaterReceipt
    {
        public string order = "";
        public bool isGift;
    }

    [Fact]
    public void A_later_build_reads_what_an_earlier_one_saved()
    {
        var file = new SaveFile("12_Record");
        // Lies beyond the int maximum of 2,147,483,647: a long gets it back whole, while asking
        // with an int default has to throw instead of wrapping.
        file.Set("uid", 5_000_000_000L);
        file.Set("agree", 1);
        file.Set("name", "퀠모어 \"A\" 💠");
        file.Set("bytes", new byte[] { 0, 255 });
        file.Set("purchase_receipts", new List<Receipt> { new() { order = "a", price = 1200 }, new() { order = "b" } });

        var later = new SaveFile("12_Record");
        Assert.Equal(5_000_000_000L, later.Get("uid", 0L));
        Assert.Equal(1L, later.Get("agree", 0L));
        Assert.Equal("퀠모어 \"A\" 💠", later.Get("name", ""));
        Assert.Equal([0, 255], later.Get<byte[]>("bytes", []));
        Assert.Equal(["a", "b"], later.Get<List<LaterReceipt>>("purchase_receipts", []).Select(receipt => receipt.order));
        Assert.Equal(7, later.Get("story_stage", 7));
        Assert.Throws<JsonException>(() => later.Get("uid", 0));
    }

    [Fact]
    public void A_damaged_file_gives_way_to_the_copy_before_it_and_never_replaces_it()
    {
        var file = new SaveFile("_GameConfig");
        file.Set("story_stage", 1);
        // This second save leaves the state with stage 1 in the copy, so 1 is what the reads after
        // the damage return.
        file.Set("story_stage", 2);
        Write("_GameConfig", "{ \"story_st");

        Assert.Equal(1, new SaveFile("_GameConfig").Get("story_stage", 0));
        // Saving on top of the damaged file must leave the good copy alone. Were the damage copied
        // over it, emptying the main file next would lose stage 1.
        new SaveFile("_GameConfig").Set("agree", 1);
        Write("_GameConfig", "");
        Assert.Equal(1, new SaveFile("_GameConfig").Get("story_stage", 0));

        Write("_GameConfig.old", "\0\0\0");
        // With both files unreadable a read throws, so lost progress cannot pass for a new game's
        // default. A write still goes through and starts afresh.
        Assert.Throws<InvalidDataException>(() => file.Get("story_stage", 0));
        file.Set("story_stage", 3);
        Assert.Equal(3, new SaveFile("_GameConfig").Get("story_stage", 0));
    }

    [Fact]
    public void A_reset_of_the_account_leaves_choices_and_the_devices_key()
    {
        var file = new SaveFile("_GameConfig");
        file.Set("pw", ProtectedStorage.Protect("secret"));
        var secret = file.Get("pw", "");
        Preferences.Set("Language", 4);
        Preferences.Flush();

        foreach (var left in Directory.GetFiles(Folders.Persistent))
            File.Delete(left);

        Assert.False(file.Exists);
        Assert.False(file.Has("pw"));
        Preferences.Forget();
        Assert.Equal(4, Preferences.Get("Language", 8));
        Assert.Equal("secret", ProtectedStorage.Unprotect(secret));
    }

    [Fact]
    public void A_preference_is_visible_at_once_and_kept_from_the_next_flush_on()
    {
        Preferences.Set("BGM_Volume", 0.3f);
        Assert.Equal(0.3f, Preferences.Get("BGM_Volume", 0.5f));
        Preferences.Forget();
        Assert.Equal(0.5f, Preferences.Get("BGM_Volume", 0.5f));

        Preferences.Set("BGM_Volume", 0.3f);
        Preferences.Flush();
        Preferences.Forget();
        Assert.Equal(0.3f, Preferences.Get("BGM_Volume", 0.5f));
        // The stored value is a float, so asking with an int default yields that default and no
        // conversion.
        Assert.Equal(2, Preferences.Get("BGM_Volume", 2));
    }

    [Fact]
    public void Preferences_hold_until_the_end_where_no_folder_can_be_made_for_them()
    {
        // A plain file takes the name the folder needs, so Flush cannot store anything. It must
        // not throw, and the value stays readable from memory.
        Write("Preferences", "a file in its place");
        Preferences.Set("Language", 4);
        Preferences.Flush();
        Assert.Equal(4, Preferences.Get("Language", 8));
    }

    [Fact]
    public void A_password_is_readable_only_with_the_key_of_this_device()
    {
        var secret = ProtectedStorage.Protect("pässword");
        // Looks for the ASCII tail only, which would show even if the ä were written in an escaped
        // form.
        Assert.DoesNotContain("ssword", secret);
        Assert.NotEqual(secret, ProtectedStorage.Protect("pässword"));
        Assert.Equal("pässword", ProtectedStorage.Unprotect(secret));
        Assert.Equal("", ProtectedStorage.Protect(""));

        Assert.False(ProtectedStorage.IsProtected("pässword"));
        Assert.Equal("pässword", ProtectedStorage.Unprotect("pässword"));
        Assert.Null(ProtectedStorage.Unprotect(secret[..^8] + "AAAAAAA="));
        if (!OperatingSystem.IsWindows())
        {
            var key = Assert.Single(Directory.GetFiles(Folders.Keys));
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
            // An emptied key is restored from its copy and written back, which the comparison of
            // the two files' bytes proves.
            File.WriteAllText(key, "");
            Assert.Equal("pässword", ProtectedStorage.Unprotect(secret));                   // its copy helps out
            Assert.Equal(File.ReadAllBytes(key), File.ReadAllBytes(Assert.Single(Directory.GetFiles(Folders.Copies))));
            // A folder under the key's name blocks the rewriting, so the copy alone has to serve.
            File.Delete(key);
            Directory.CreateDirectory(key);
            Assert.Equal("pässword", ProtectedStorage.Unprotect(secret));                   // also where the key cannot be written again
            foreach (var folder in (string[])[Folders.Keys, Folders.Copies])
                Directory.Delete(folder, recursive: true);
            Assert.Null(ProtectedStorage.Unprotect(secret));
        }
    }
}
