using System.Globalization;

namespace Quellmoor.Engine;

/// <summary>
/// The groups of all sounds. Its file has a line for each group: name, volume parameter, decibels; the first is above all others.
/// "room GROUP" at the end of a line lowers the group under the grand sounds of another.
/// </summary>
public sealed class SoundMixer
{
    private readonly List<SoundGroup> groups = [];

    public static SoundMixer Load(AssetFile file)
    {
        using var reader = new StreamReader(file.Open());
        return Parse(reader.ReadToEnd());
    }

    public static SoundMixer Parse(string text)
    {
        var mixer = new SoundMixer();
        foreach (var line in text.Split('\n'))
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words is [] or ["#", ..])
                continue;
            if (words is not [var name, var parameter, var decibels, .. var rest] || rest is not ([] or ["room", _]))
                throw new InvalidDataException($"\"{line.Trim()}\" is no group.");
            var makesRoomFor = rest is [_, var other] ? mixer.Find(other) : null;
            mixer.groups.Add(new SoundGroup(
                name, parameter, float.Parse(decibels, CultureInfo.InvariantCulture), mixer.groups.FirstOrDefault(), makesRoomFor));
        }
        return mixer;
    }

    public SoundGroup? Find(string group) => groups.Find(candidate => candidate.Name == group);

    /// <summary>Reads the volume of a group in decibels; false when no group has that parameter.</summary>
    public bool TryGet(string parameter, out float decibels)
    {
        var group = groups.Find(candidate => candidate.Parameter == parameter);
        decibels = group?.Decibels ?? 0;
        return group is not null;
    }

    public bool Set(string parameter, float decibels)
    {
        var group = groups.Find(candidate => candidate.Parameter == parameter);
        if (group is null)
            return false;
        group.Decibels = decibels;
        return true;
    }
}
