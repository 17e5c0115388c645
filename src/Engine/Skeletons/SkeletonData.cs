using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A figure as its author drew it: bones, slots, pictures and movements, shared by everybody who shows it.</summary>
/// <remarks>Units are battle points, 100 to a world unit; x to the right, y up, degrees counter-clockwise.</remarks>
public sealed class SkeletonData
{
    private static readonly Dictionary<string, SkeletonData?> loaded = new(StringComparer.OrdinalIgnoreCase);

    private readonly Dictionary<string, SkeletonAnimation> animations;
    private readonly Dictionary<string, int> boneIndices = [];
    private readonly Dictionary<string, int> slotIndices = [];

    internal SkeletonData(
        string name, float size, BoneData[] bones, SlotData[] slots, Dictionary<string, SkeletonAnimation> animations, Skin defaultSkin)
    {
        Name = name;
        Size = size;
        Bones = bones;
        Slots = slots;
        this.animations = animations;
        DefaultSkin = defaultSkin;
        for (var i = 0; i < bones.Length; i++)
            boneIndices[bones[i].Name] = i;
        for (var i = 0; i < slots.Length; i++)
            slotIndices[slots[i].Name] = i;
        SetupPose = new float[SkeletonPose.Length(bones.Length, slots.Length)];
        SkeletonPose.Reset(SetupPose, bones.Length);
    }

    public string Name { get; }

    /// <summary>The figure is drawn this much larger than its bones say.</summary>
    public float Size { get; }

    /// <summary>The colour of light that suits it.</summary>
    public Color Light { get; init; } = Color.White;

    public IReadOnlyList<BoneData> Bones { get; }

    /// <summary>The slots in drawing order. Their setup picture and colour may be changed, for every skeleton of this data.</summary>
    public IReadOnlyList<SlotData> Slots { get; }

    public Skin DefaultSkin { get; }

    public IReadOnlyCollection<SkeletonAnimation> Animations => animations.Values;

    internal float[] SetupPose { get; }

    /// <summary>Finds a figure by its name, read once and then shared; none, with a line in the log, when there is no such figure.</summary>
    public static SkeletonData? Find(string name)
    {
        if (loaded.TryGetValue(name, out var data))
            return data;
        data = SkeletonFiles.Read(name);
        if (data is null)
            Log.Warning($"No figure is named {name}");
        return loaded[name] = data;
    }

    /// <summary>Whether there is a figure of this name, without reading its skeleton.</summary>
    public static bool Exists(string name) => SkeletonFiles.Exists(name);

    public SkeletonAnimation? FindAnimation(string? name) => name is null ? null : animations.GetValueOrDefault(name);

    /// <summary>Finds a bone's place in <see cref="Bones"/>, or -1.</summary>
    public int FindBone(string? name) => name is not null && boneIndices.TryGetValue(name, out var index) ? index : -1;

    /// <summary>Finds a slot's place in <see cref="Slots"/>, or -1.</summary>
    public int FindSlot(string? name) => name is not null && slotIndices.TryGetValue(name, out var index) ? index : -1;

    /// <summary>Forgets all figures, so that changed files are read again.</summary>
    internal static void Forget()
    {
        loaded.Clear();
        SkeletonFiles.Forget();
    }
}

/// <summary>A bone at rest.</summary>
/// <param name="Parent">Its place in the list of bones; -1 for the first.</param>
public sealed record BoneData(string Name, int Parent, Vector2 Position, float Rotation);

/// <summary>A place on a bone that shows one picture at a time.</summary>
public sealed class SlotData(string name, int bone, string? picture)
{
    public string Name { get; } = name;

    public int Bone { get; } = bone;

    /// <summary>The picture shown at rest, or none.</summary>
    public string? SetupPicture { get; set; } = picture;

    public Color SetupColor { get; set; } = Color.White;
}
