/*
 * Writes an icon file by hand: a header, one entry for each size, then the PNG pictures in the
 * same order. All pictures are encoded first, because the entries state their lengths and offsets.
 */
using Quellmoor.Characters;
using Quellmoor.Drawing;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>What Windows shows for the file of the program: the face on its window, drawn anew in each size.</summary>
public static class ProgramIcon
{
    private const string Face = "heroine_sword";
    private const int HeaderLength = 6, EntryLength = 16;

    private static readonly int[] sizes = [16, 24, 32, 48, 64, 256];

    public static void Write(string path)
    {
        var actor = Cast.All.First(static actor => actor.Name == Face);
        var pictures = Array.ConvertAll(sizes, size => Draw(actor, size));
        // GetFullPath gives even a bare file name a folder.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write((short)1);   // icons; 2 are mouse pointers
        file.Write((short)sizes.Length);
        // Offsets count from the start of the file: with six sizes the first picture begins at 6 +
        // 6 * 16 = 102, each next one where the last ends.
        var start = HeaderLength + sizes.Length * EntryLength;
        foreach (var (size, picture) in sizes.Zip(pictures))
        {
            // The cast to byte turns 256 into 0.
            file.Write((byte)size);   // 0 stands for 256
            file.Write((byte)size);
            file.Write((short)0);     // no palette
            file.Write((short)1);
            file.Write((short)32);    // bits of a pixel
            file.Write(picture.Length);
            file.Write(start);
            start += picture.Length;
        }
        foreach (var picture in pictures)
            file.Write(picture);
    }

    /// <summary>
    /// Draws the face at the final size, so small icons aren't scaled down from a large one.
    /// </summary>
    private static byte[] Draw(Actor actor, int size)
    {
        using var picture = Pictures.Draw(size, size, canvas => Portraits.Face(canvas, actor, size));
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
