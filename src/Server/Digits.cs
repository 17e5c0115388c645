using System.Globalization;
using System.Numerics;

namespace Quellmoor.Server;

/// <summary>Great numbers travel, and lie on the disk, as their digits.</summary>
internal static class Digits
{
    public static string ToDigits(this BigInteger number) => number.ToString(CultureInfo.InvariantCulture);

    public static BigInteger ReadDigits(this string digits) => BigInteger.Parse(digits, CultureInfo.InvariantCulture);
}
