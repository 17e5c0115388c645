namespace Quellmoor.Engine;

/// <summary>What a source says about everything it plays; the mixing thread reads it anew for each block.</summary>
internal sealed class SoundControl
{
    public volatile float Volume = 1;
    public volatile float Pitch = 1;
    public volatile SoundGroup? Group;
    public volatile bool IsPaused;
}
