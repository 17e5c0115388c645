/*
 * Lets a callback paint on a fresh bitmap and hands that bitmap back; the caller has to dispose
 * it.
 */
namespace Quellmoor.Scenes;

public static class Pictures
{
    public static SKBitmap Draw(int width, int height, Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        draw(canvas);
        return picture;
    }
}
