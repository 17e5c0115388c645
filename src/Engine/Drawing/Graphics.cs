namespace Quellmoor.Engine;

/// <summary>The graphics card, if there is one.</summary>
public static class Graphics
{
    /// <summary>False in runs without a window: then nothing is drawn and textures have no pixels.</summary>
    public static bool IsReady { get; internal set; }
}
