using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>The colours of the windows and of what is written on them. Screens use these names and no colours of their own.</summary>
public static class Palette
{
    public static readonly SKColor Ink = Icons.Ink;

    // text
    public static readonly SKColor White = SKColors.White;
    public static readonly SKColor Soft = Hex("CDD5FF");      // sentences on dark ground
    public static readonly SKColor Muted = Hex("AEB8F0");     // hints, dates, what is switched off
    public static readonly SKColor Cream = Hex("FFE58A");     // names of places, levels, amounts that matter
    public static readonly SKColor Mint = Hex("B4F56E");      // more than before, enough, done
    public static readonly SKColor Coral = Hex("FF9C8C");     // less than before, not enough, warnings
    public static readonly SKColor Sky = Hex("8FE4FF");       // links, chat names, time left
    public static readonly SKColor Navy = Hex("343C78");      // on light fields

    // outlines of text on coloured buttons: darker than ink looks dirty there
    public static readonly SKColor OnGold = Hex("8A3A12"), OnBlue = Hex("1D3788"), OnGreen = Hex("17593A"), OnRed = Hex("7A1238"),
        OnPlain = Hex("2A3070"), OnGrey = Hex("474C72");

    // metal rims from the lit edge to the shade
    public static readonly SKColor[] Gold = Of("FFF6C0 FFCB4F D07A20"), Silver = Of("FAFBFF B8C4EE 6472B4"),
        Steel = Of("C2CCFA 8490DC 5560B0");
    // bodies from top to bottom
    public static readonly SKColor[] Window = Of("4D57AE 3A438E 2A2F6E"), Modal = Of("5662BA 434D9E 333B82"),
        Card = Of("6572CC 505CB2 434DA0"),
        Well = Of("1B1E4C 22265A 282D66"), Night = Of("2C3168 1E2250");

    public static SKColor[] Of(string tones) => [.. tones.Split(' ').Select(t => Hex(t))];
}
