namespace Quellmoor.Gallery.Tests;

/// <summary>The game's content and the samples, once for all tests.</summary>
internal static class GalleryFixture
{
    private static bool isReady;

    public static void Prepare()
    {
        if (isReady)
            return;
        isReady = true;
        Assets.Mount(Folders.Content);
        GalleryContent.Mount();
    }
}
