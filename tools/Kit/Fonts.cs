using Quellmoor.Packages;

namespace Quellmoor.Kit;

/// <summary>The letters that icons are made of.</summary>
public static class Fonts
{
    private const string Google = "@expo-google-fonts/";

    /// <summary>Thick and round, for badges.</summary>
    public static readonly SKTypeface Display = Load("baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf");

    /// <summary>For notes on review pages.</summary>
    public static readonly SKTypeface Text = Load("nunito/800ExtraBold/Nunito_800ExtraBold.ttf");

    private static SKTypeface Load(string file) =>
        SKTypeface.FromFile(Package.PathOf(Google + file)) ?? throw new FileNotFoundException(file);
}
