/*
 * Splits a dotted version text into three integers and orders versions by them, so that 1.10 ranks
 * above 1.9, which comparing the texts would get wrong.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>A version of three numbers; those that are not written are 0.</summary>
public readonly partial record struct VersionInfo(int MajorVersion, int MinorVersion, int LittleVersion) : IComparable<VersionInfo>
{
    public VersionInfo(string fullVersion) : this(PartOf(fullVersion, 0), PartOf(fullVersion, 1), PartOf(fullVersion, 2)) { }

    public string FullVersion => $"{MajorVersion}.{MinorVersion}.{LittleVersion}";

    public int CompareTo(VersionInfo other) =>
        (MajorVersion, MinorVersion, LittleVersion).CompareTo((other.MajorVersion, other.MinorVersion, other.LittleVersion));

    private static int PartOf(string version, int index) =>
        version.Split('.') is var parts && index < parts.Length ? int.Parse(parts[index], CultureInfo.InvariantCulture) : 0;
}
