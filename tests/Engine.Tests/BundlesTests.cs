/*
 * Exercises bundles, mounted assets, built-in resources and zip files on real files in the
 * fixture's folder. Pack lays texts out below Root and zips them into a bundle, which tests open
 * directly or mount through Assets, where Read fetches a text. Mounts are state shared by the
 * whole process, so tests that mount successfully unmount in a finally block.
 */
using System.IO.Compression;

namespace Quellmoor.Engine.Tests;

public sealed class BundlesTests : FilesFixture
{
    private const string Root = "assets/editor default resources";

    /// <summary>
    /// A minimal asset that remembers being disposed, so that unloading can be observed.
    /// </summary>
    private sealed class Note(string text) : IDisposable
    {
        public string Text { get; } = text;

        public bool IsDisposed { get; private set; }

        public void Dispose() => IsDisposed = true;
    }

    /// <summary>
    /// Runs once, before the first test, and teaches the loader the extension ".note". An empty
    /// file makes it throw, which is how a broken asset is simulated.
    /// </summary>
    static BundlesTests() => AssetKinds.Add(static file =>
    {
        using var reader = new StreamReader(file.Open());
        return reader.ReadToEnd() is { Length: > 0 } text ? new Note(text) : throw new InvalidDataException("It is empty.");
    }, ".note");

    [Fact]
    public void An_asset_of_a_bundle_is_found_in_any_case_and_only_as_what_it_is()
    {
        var bundle = Bundle.Open(Pack("texture_0_ab", ("Texture/Item/Sword.note", "sharp"), ("Texture/Broken.note", "")))!;
        var sword = bundle.Load<Note>($"{Root}/texture/ITEM/sword.note");
        Assert.Equal("sharp", sword?.Text);
        // The same object must come back for another spelling of the path, so loaded assets are
        // kept under a name that ignores case.
        Assert.Same(sword, bundle.Load<Note>($"{Root}/Texture/Item/Sword.note"));
        Assert.IsType<Note>(bundle.Load<object>($"{Root}/Texture/Item/Sword.note"));
        Assert.Null(bundle.Load<Texture>($"{Root}/Texture/Item/Sword.note"));
        // The exception of the loader must not reach the caller; a broken asset looks like a
        // missing one.
        Assert.Null(bundle.Load<Note>($"{Root}/Texture/Broken.note"));
        Assert.Null(bundle.Load<Note>($"{Root}/Texture/Item/Axe.note"));

        bundle.Unload(withAssets: true);
        Assert.True(sword!.IsDisposed);
    }

    [Fact]
    public void Patching_replaces_the_file_of_an_open_bundle()
    {
        var path = Pack("font_0_ab", ("old.note", new string('o', 3_000_000)));
        var old = Bundle.Open(path)!;
        // The first bundle is still open here. If it holds its file, it must share it for
        // deletion, or this throws on Windows.
        File.Delete(path);
        Pack("font_0_ab", ("new.note", "new"));

        // Read only after the path has new content, so the old bundle must still reach what it was
        // opened with, while a new Open must not hand back the old one.
        Assert.Equal(3_000_000, old.Load<Note>($"{Root}/old.note")?.Text.Length);
        Assert.Equal("new", Bundle.Open(path)!.Load<Note>($"{Root}/new.note")?.Text);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("this is no bundle, though long enough to be one")]
    public void A_missing_or_damaged_bundle_gives_none(string? content)
    {
        // Null stands for a file that does not exist, the other cases for files with such content.
        var path = content is null ? Path.Combine(Folder, "missing") : Write("damaged", content);
        Assert.Null(Bundle.Open(path));
        Assert.False(Assets.Mount(path));
    }

    [Fact]
    public void What_is_mounted_later_hides_what_was_there_before()
    {
        var folder = Path.GetDirectoryName(Write("content/Sounds/Click.txt", "folder"))!;
        // The second step up leads from content/Sounds to content, the folder to be mounted.
        folder = Path.GetDirectoryName(folder)!;
        Write("content/Only/Here.txt", "folder");
        var bundle = Pack("sounds_0_ab", ("sounds/click.txt", "bundle"));
        try
        {
            Assert.True(Assets.Mount(folder));
            Assert.Equal("folder", Read("sounds/CLICK.txt"));
            // Root is cut from the names in the bundle, so "sounds/click.txt" there meets the
            // folder's "Sounds/Click.txt".
            Assert.True(Assets.Mount(bundle, Root));
            Assert.Equal(["bundle", "folder", null], new[] { Read("Sounds/Click.txt"), Read("only/here.txt"), Read("missing.txt") });
            // Both mounts hold this file, but it is listed once.
            Assert.Equal(["sounds/click.txt"], Assets.List("Sounds/"));
            Assert.True(Assets.Exists("sounds/click.TXT"));
            // The bundle does exist at this place beside the mounted folder, so null means that
            // the path was refused. The same goes for the full path in the next line.
            Assert.Null(Read("../sounds_0_ab"));
            Assert.Null(Read(bundle));
        }
        finally
        {
            Assets.Unmount(bundle);
            Assets.Unmount(folder);
        }
        Assert.False(Assets.Exists("sounds/click.txt"));
    }

    [Fact]
    public void Built_in_resources_have_no_extension()
    {
        Write("content/Resources/Notes/First.note", "1");
        // Same name, other kind: the lookup without extension must pick the file that gives a
        // Note.
        Write("content/Resources/Notes/First.txt", "no note");
        var folder = Path.Combine(Folder, "content");
        Assert.True(Assets.Mount(folder));
        try
        {
            Assert.Equal("1", Resources.Load<Note>("notes/first")?.Text);
            Assert.Null(Resources.Load<Note>("Notes"));
        }
        finally
        {
            Assets.Unmount(folder);
        }
        Assert.Null(Resources.Load<Note>("Notes/First"));
    }

    [Fact]
    public void A_zip_file_never_writes_outside_its_folder()
    {
        var source = Path.GetDirectoryName(Write("source/a.txt", "a"))!;
        Write("source/deep/b.txt", "");
        var zip = Path.Combine(Folder, "packed.zip");
        Zip.Pack(source, zip, CompressionLevel.SmallestSize);
        Zip.Unpack(zip, Path.Combine(Folder, "target"));
        Assert.Equal("a", File.ReadAllText(Path.Combine(Folder, "target/a.txt")));
        Assert.True(File.Exists(Path.Combine(Folder, "target/deep/b.txt")));

        // The block closes the archive, which writes the new entry, before Unpack reads it.
        using (var archive = ZipFile.Open(zip, ZipArchiveMode.Update))
            archive.CreateEntry("../outside.txt");
        Assert.Throws<InvalidDataException>(() => Zip.Unpack(zip, Path.Combine(Folder, "target")));
        Assert.False(File.Exists(Path.Combine(Folder, "outside.txt")));
    }

    private static string? Read(string path)
    {
        using var stream = Assets.Open(path);
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }

    /// <summary>
    /// Writes the files below Root in a temporary folder, zips that folder under the given name and
    /// returns the bundle's path. An existing bundle must be deleted first, as the patching test
    /// does.
    /// </summary>
    private string Pack(string name, params (string Path, string Text)[] files)
    {
        var source = Directory.CreateTempSubdirectory("bundle-").FullName;
        foreach (var (path, text) in files)
        {
            var file = Path.Combine(source, Root, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        var bundle = Path.Combine(Folder, name);
        Zip.Pack(source, bundle);
        Directory.Delete(source, recursive: true);
        return bundle;
    }
}
