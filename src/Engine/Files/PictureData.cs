using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>The pixels of a decoded picture on their way from another thread to a texture.</summary>
internal sealed class PictureData(int width, int height, byte[] pixels)
{
    /// <summary>A small file can claim to be a picture of many gigabytes.</summary>
    private const int LongestSide = 4096;

    /// <summary>Decodes a file; none when it is no picture or too large.</summary>
    public static PictureData? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* target = pixels)
            {
                return codec.GetPixels(info, (nint)target) is SKCodecResult.Success or SKCodecResult.IncompleteInput
                    ? new PictureData(info.Width, info.Height, pixels)
                    : null;
            }
        }
    }

    /// <summary>Makes a PNG file of premultiplied RGBA bytes, rows from the top.</summary>
    public static byte[] EncodePng(int width, int height, ReadOnlySpan<byte> pixels)
    {
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.CopyTo(picture.GetPixelSpan());
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    public Texture ToTexture(string name)
    {
        var texture = new Texture(name, width, height);
        texture.Write(0, 0, width, height, pixels);
        return texture;
    }
}
