/*
 * Builds a SkeletonData from two kinds of JSON file: one index of figures and one file for each
 * skeleton. Read looks up the figure, then its skeleton, and joins the skeleton's bones, slots and
 * movements with the figure's own pictures. Names in the files become places in arrays here, so
 * the order of bones and slots in a skeleton file decides where their numbers lie in a pose. The
 * index and the skeletons stay in static fields until Forget empties them.
 */
using System.Numerics;
using System.Text.Json;

namespace Quellmoor.Engine;

/// <summary>Reads figures and the skeletons that move them. Figures with the same skeleton share its movements.</summary>
internal static class SkeletonFiles
{
    private const string Figures = "figures/figures.json";

    /// <summary>
    /// Web defaults match names without regard to case, so "name" in a file fills Name.
    /// </summary>
    private static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web);
    private static readonly Dictionary<string, SkeletonFile?> skeletons = [];
    /// <summary>
    /// Null until the index has been read; after a failed read it stays null, so the next search
    /// tries again.
    /// </summary>
    private static Dictionary<string, FigureFile>? figures;

    private sealed record FigureFile(
        string Name, string Skeleton, float Size, Dictionary<string, Dictionary<string, RegionFile>> Slots, string? Light);

    private sealed record RegionFile(string Picture, float X, float Y, float Width, float Height);

    private sealed record SkeletonFile(BoneFile[] Bones, SlotFile[] Slots, Dictionary<string, AnimationFile> Animations)
    {
        /// <summary>
        /// Filled by ReadSkeleton after parsing; figures of one skeleton get this same dictionary.
        /// </summary>
        public Dictionary<string, SkeletonAnimation> Movements { get; } = [];
    }

    private sealed record BoneFile(string Name, string? Parent, float X, float Y, float Rotation);

    private sealed record SlotFile(string Name, string Bone, string? Picture);

    private sealed record AnimationFile(float Duration, bool Loop, float Speed, ChannelFile[] Channels, SwapFile[] Swaps);

    private sealed record ChannelFile(string Target, string Property, string Curve, KeyFile[] Keys);

    private sealed record KeyFile(float T, float V);

    private sealed record SwapFile(string Slot, float Time, string? Picture);

    public static SkeletonData? Read(string name)
    {
        if (Find(name) is not { } figure || ReadSkeleton(figure.Skeleton) is not { } skeleton)
            return null;
        var bones = ReadBones(skeleton.Bones);
        // Slots are made anew for each figure, because their setup picture and colour can be
        // changed. An unknown bone name gives -1.
        var slots = Array.ConvertAll(
            skeleton.Slots, slot => new SlotData(slot.Name, Array.FindIndex(bones, bone => bone.Name == slot.Bone), slot.Picture));
        return new SkeletonData(figure.Name, figure.Size, bones, slots, skeleton.Movements, ReadSkin(figure, slots))
        {
            Light = Color.TryParse(figure.Light, out var light) ? light : Color.White,
        };
    }

    public static bool Exists(string name) => Find(name) is not null;

    public static void Forget()
    {
        figures = null;
        skeletons.Clear();
    }

    private static FigureFile? Find(string name)
    {
        // Names must differ by more than case, or ToDictionary throws.
        figures ??= ReadFile<FigureFile[]>(Figures)?.ToDictionary(figure => figure.Name, StringComparer.OrdinalIgnoreCase);
        return figures?.GetValueOrDefault(name);
    }

    /// <summary>
    /// Returns null both for a missing file, silently, and for malformed JSON, with a line in the
    /// log.
    /// </summary>
    private static T? ReadFile<T>(string path) where T : class
    {
        try
        {
            using var stream = Assets.Open(path);
            return stream is null ? null : JsonSerializer.Deserialize<T>(stream, json);
        }
        catch (JsonException exception)
        {
            Log.Error($"{path} cannot be read: {exception.Message}");
            return null;
        }
    }

    private static SkeletonFile? ReadSkeleton(string name)
    {
        if (skeletons.TryGetValue(name, out var skeleton))
            return skeleton;
        skeleton = ReadFile<SkeletonFile>($"figures/skeletons/{name}.json");
        if (skeleton is not null)
        {
            foreach (var (movement, file) in skeleton.Animations)
                skeleton.Movements[movement] = ReadAnimation(movement, file, skeleton);
        }
        // A failure is remembered as null too, so a bad skeleton is not read again before Forget.
        return skeletons[name] = skeleton;
    }

    private static BoneData[] ReadBones(BoneFile[] files)
    {
        var places = new Dictionary<string, int>();
        var bones = new BoneData[files.Length];
        for (var i = 0; i < files.Length; i++)
        {
            var file = files[i];
            places[file.Name] = i;
            // A parent has to be listed before its children: places holds only the bones read so
            // far, and a later name makes the lookup throw.
            bones[i] = new BoneData(
                file.Name, file.Parent is null ? -1 : places[file.Parent], new Vector2(file.X, file.Y), file.Rotation);
        }
        return bones;
    }

    private static Skin ReadSkin(FigureFile figure, SlotData[] slots)
    {
        var skin = new Skin("default");
        for (var slot = 0; slot < slots.Length; slot++)
        {
            // A slot for which the figure has no pictures gets no attachments.
            if (!figure.Slots.TryGetValue(slots[slot].Name, out var pictures))
                continue;
            foreach (var (name, region) in pictures)
            {
                // X and Y are the picture's centre, while Rect begins at its lowest corner: X 10
                // with width 4 begins at 8.
                var place = new Rect(region.X - region.Width / 2, region.Y - region.Height / 2, region.Width, region.Height);
                skin.Set(slot, name, new Attachment(region.Picture, place));
            }
        }
        return skin;
    }

    private static SkeletonAnimation ReadAnimation(string name, AnimationFile file, SkeletonFile skeleton)
    {
        var channels = new List<AnimationChannel>();
        foreach (var channel in file.Channels)
        {
            // Channels for an unknown target or property are dropped. Keys are passed on in file
            // order and must ascend in time, since AnimationChannel.At searches forward through
            // them. A curve other than "smooth" is linear.
            if (ValueIndex(channel, skeleton) is { } value)
                channels.Add(new AnimationChannel(value, channel.Curve == "smooth", Array.ConvertAll(channel.Keys, key => (key.T, key.V))));
        }
        // Swaps of unknown slots get -1 and are dropped. Sorting keeps the file's order among
        // swaps of equal time.
        var swaps = file.Swaps
            .Select(swap => new PictureSwap(Array.FindIndex(skeleton.Slots, slot => slot.Name == swap.Slot), swap.Time, swap.Picture))
            .Where(swap => swap.Slot >= 0)
            .OrderBy(swap => swap.Time);
        return new SkeletonAnimation(name, file.Duration, file.Loop, file.Speed, [.. channels], [.. swaps]);
    }

    private static int? ValueIndex(ChannelFile channel, SkeletonFile skeleton)
    {
        if (channel.Property == "a")
        {
            // "all" takes the place after the last slot, the opacity of the whole figure: with 2
            // bones and 3 slots that is 2 * 5 + 3 = 13, the last of 14 numbers.
            var slot = channel.Target == "all"
                ? skeleton.Slots.Length
                : Array.FindIndex(skeleton.Slots, slot => slot.Name == channel.Target);
            // Without this check -1 would hit the last bone's vertical scale.
            return slot < 0 ? null : SkeletonPose.OpacityOf(skeleton.Bones.Length, slot);
        }
        var bone = Array.FindIndex(skeleton.Bones, bone => bone.Name == channel.Target);
        var property = Array.IndexOf(SkeletonPose.Properties, channel.Property);
        // Bone 1 with property "r" gives 1 * 5 + 2 = 7.
        return bone < 0 || property < 0 ? null : SkeletonPose.ValueOf(bone, property);
    }
}
