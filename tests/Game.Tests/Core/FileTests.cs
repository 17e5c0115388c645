/*
 * Tries out helpers that have little in common: objects and records saved in the test's Folder,
 * the unpacking of an archive, the store and cropping of pictures, and the hours that count as
 * evening.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Objects, archives and pictures as files.</summary>
public sealed class FileTests : GameTest
{
    [Fact]
    public void An_object_is_kept_as_one_text_and_a_spoilt_one_is_none()
    {
        Assert.False(ES3Util.TryLoadPlayData<int[]>(3, out _));
        Assert.True(ES3Util.SavePlayData(3, new[] { 7, 8 }));
        Assert.Equal([7, 8], ES3Util.LoadPlayData<int[]>(3)!);
        // Key 3 is kept in the file _Save3. A text that breaks off inside its array loads as null
        // and does not throw.
        File.WriteAllText(Path.Combine(Folder, "_Save3"), "[7,");
        Assert.Null(ES3Util.LoadPlayData<int[]>(3));
        ES3Util.SaveRecord(12, "fight", [1, 2]);
        Assert.Equal([1, 2], ES3Util.LoadRecord(12, "fight"));
    }

    [Fact]
    public void An_archive_is_unpacked_bit_by_bit_and_stays_in_its_folder()
    {
        var (from, to) = (Directory.CreateDirectory(Path.Combine(Folder, "from")).FullName, Directory.CreateDirectory(Path.Combine(Folder, "to")).FullName);
        File.WriteAllText(Path.Combine(from, "a.txt"), "reed");
        File.WriteAllText(Path.Combine(from, "empty.txt"), "");
        ZipUtil.CompressTo(from, Folder);
        var archive = Path.Combine(Folder, "AssetBundleData.zip");
        // Adds an entry whose path climbs two folders up. The block has to end before the
        // unpacking, because the changed archive is written when it is disposed.
        using (var zip = System.IO.Compression.ZipFile.Open(archive, System.IO.Compression.ZipArchiveMode.Update))
        {
            using var stray = new StreamWriter(zip.CreateEntry("../../stray.txt").Open());
            stray.Write("far");
        }
        var context = new ZipContext { ZipPath = archive, TargetPath = to };
        var steps = new ZipHandler(context).ExtractZipFile(3);
        var frames = 0;
        // Unpacking is an iterator and goes on only with MoveNext, so it can be spread over
        // frames; here three steps finish it.
        while (steps.MoveNext())
            frames++;
        Assert.Equal((3, 1f, true), (frames, context.Progress, context.IsDone));
        // Only the bare name of the climbing entry is kept, so it lands beside the others.
        // GetFiles promises no order, hence the sorting.
        Assert.Equal(["a.txt", "empty.txt", "stray.txt"], Directory.GetFiles(to).Select(Path.GetFileName).Order());
        Assert.Equal("reed", File.ReadAllText(Path.Combine(to, "a.txt")));
    }

    [Fact]
    public void The_oldest_picture_makes_room()
    {
        var pictures = PictureManager.Instance;
        for (var i = 0; i < 40; i++)
            pictures.AddPicture($"{i}.png", new Texture($"{i}", 1, 1), isMine: false);
        // Of 40 pictures number 8 is gone and number 9 still there, so the last 31 are kept.
        Assert.Equal((null, "9", "39"), (Find("8.png"), Find("9.png"), Find("39.png")));
        // A thumbnail has _s before the ending of its name; a name without an ending yields an
        // empty text.
        Assert.Equal(("https://x.org/a_s.png", ""), (PictureManager.ConvertThumbnailImageURL("https://x.org/a.png"), PictureManager.ConvertThumbnailImageURL("a")));

        string? Find(string key) => pictures.FindPictureByCached(key, isMine: false, GENDER_TYPE.MAX)?.Name;
    }

    /// <summary>
    /// The part is cut to the sheet, which is 100 wide: -2 to 8 leaves 8, and 95 to 105 leaves 5.
    /// From 100 on nothing is left, which gives null and not an empty picture.
    /// </summary>
    [Theory]
    [InlineData(-2, 10, 8)]
    [InlineData(95, 10, 5)]
    [InlineData(100, 10, null)]
    public void A_part_of_a_picture_ends_where_the_picture_does(int left, int width, int? expected) =>
        Assert.Equal(expected, new Texture("sheet", 100, 10).CropTexture(left, 0, width, 5)?.Width);

    /// <summary>
    /// The evening runs over midnight, so it is no single range of hours within a day: 21:30 and
    /// 7:30 belong to it, 8:30 and 20:30 do not.
    /// </summary>
    [Theory]
    [InlineData(21, true)]
    [InlineData(7, true)]
    [InlineData(8, false)]
    [InlineData(20, false)]
    public void Evenings(int hour, bool isEvening)
    {
        TimeManager.Instance.SetServerTime(new DateTime(2026, 1, 1, hour, 30, 0, DateTimeKind.Utc));
        Assert.Equal(isEvening, TimeManager.Instance.IsEvening(0));
    }
}
