namespace Quellmoor.Engine;

/// <summary>Sounds whose volume is set together, such as music; a part of the group above it.</summary>
public sealed class SoundGroup
{
    /// <summary>Decibels: from here down it is mute.</summary>
    public const float Silence = -80;

    // 6 decibels, reached within 50 ms and given back within a second.
    private const float RoomForGrand = 0.5f;
    private const float LoweringShare = 0.3f;
    private const float RaisingShare = 0.02f;

    private readonly SoundGroup? parent;
    private readonly SoundGroup? makesRoomFor;
    private volatile float decibels;
    private volatile float gain;
    private long lastGrandBlock;
    private long lastBlock;
    private float room = 1;

    internal SoundGroup(string name, string parameter, float decibels, SoundGroup? parent, SoundGroup? makesRoomFor)
    {
        Name = name;
        Parameter = parameter;
        Decibels = decibels;
        this.parent = parent;
        this.makesRoomFor = makesRoomFor;
    }

    public string Name { get; }

    /// <summary>The name under which <see cref="SoundMixer"/> reads and writes its volume.</summary>
    public string Parameter { get; }

    /// <summary>How much louder or softer the sounds are; 0 leaves them as they are.</summary>
    public float Decibels
    {
        get => decibels;
        set
        {
            decibels = value;
            gain = value <= Silence ? 0 : MathF.Pow(10, value / 20);
        }
    }

    internal void HasGrandSound(long block) => lastGrandBlock = block;

    /// <summary>Its share of the volume, with all groups above it.</summary>
    internal float GainIn(long block)
    {
        if (makesRoomFor is not null && lastBlock != block)
        {
            lastBlock = block;
            var goal = makesRoomFor.lastGrandBlock == block ? RoomForGrand : 1;
            room += (goal - room) * (goal < room ? LoweringShare : RaisingShare);
        }
        return gain * room * (parent?.GainIn(block) ?? 1);
    }
}
