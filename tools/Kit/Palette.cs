namespace Quellmoor.Kit;

/// <summary>The colours that the pieces of windows share.</summary>
public static class Palette
{
    public static readonly SKColor Ink = Icons.Ink;

    // metal rims from the lit edge to the shade
    public static readonly SKColor[] Gold = Of("FFF6C0 FFCB4F D07A20"), Silver = Of("FAFBFF B8C4EE 6472B4"),
        Steel = Of("C2CCFA 8490DC 5560B0");
    // bodies from top to bottom
    public static readonly SKColor[] Window = Of("4D57AE 3A438E 2A2F6E"), Modal = Of("5662BA 434D9E 333B82"),
        Card = Of("4F599F 47529E 3F4896"),
        Well = Of("1B1E4C 22265A 282D66"), Night = Of("2C3168 1E2250");

    public static SKColor[] Of(string tones) => [.. tones.Split(' ').Select(Hex)];
}
