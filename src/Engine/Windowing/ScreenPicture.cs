namespace Quellmoor.Engine;

/// <summary>Writes what the window shows into a file.</summary>
internal static unsafe class ScreenPicture
{
    /// <summary>False, with a line in the log, when the file cannot be written.</summary>
    public static bool Save(string file, int width, int height)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, 0);
        var rows = new byte[width * height * 4];
        fixed (byte* first = rows)
            Gl.ReadPixels(0, 0, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        // The card counts rows from below.
        var pixels = new byte[rows.Length];
        var row = width * 4;
        for (var y = 0; y < height; y++)
            rows.AsSpan((height - 1 - y) * row, row).CopyTo(pixels.AsSpan(y * row));
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            File.WriteAllBytes(file, PictureData.EncodePng(width, height, pixels));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"The picture {file} cannot be written: {exception.Message}");
            return false;
        }
    }
}
