/*
 * Turns a table of names and hex colours into Material records, once, when the type is first used.
 * Recipes name a material by the word in the first column, and Of is the way from that word to its
 * three tones.
 */
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>What the parts of an icon are made of: three tones each, from the lit edge to the shade.</summary>
public sealed record Material(SKColor Light, SKColor Base, SKColor Shade)
{
    /// <summary>
    /// Each line is split at its spaces, however many pad the columns, and must give a name and
    /// three colours in the order light, base, shade: steel gets F4FAFF, AFC1DC and 62739C. A name
    /// that appears twice makes ToDictionary throw, and then the whole type fails to initialise.
    /// </summary>
    static readonly Dictionary<string, Material> all = """
        steel   F4FAFF AFC1DC 62739C
        silver  FFFFFF D5DFF2 8592BC
        gold    FFF6B0 FFC637 D0741A
        bronze  FFD9AE D68A4E 8A4630
        wood    EBB074 B0703F 6B3B28
        leather E8A06A AC643A 663426
        tan     E8B088 C07C54 84482E
        parch   FFFBEA F5DFAE C89A68
        bone    FFFFFF F3ECDF BDAE9C
        stone   DDE1EE 989FBA 5B6185
        dark    7F79A8 4A4470 2B2548
        night   5E63B8 34357F 1E1C50
        white   FFFFFF EAF2FF A9BAE4
        skin    FFF0DC FFCFA4 D88A62
        red     FF9E8C F0424E A8183E
        pink    FFD6E8 FF7FB2 C73E86
        orange  FFE194 FF9130 CE461E
        flame   FFF3A0 FF9A2E E2341E
        green   D2F98F 62C84C 1F804E
        teal    C2FFF2 38D2C2 108094
        sky     E0FAFF 62C4FF 2C6CD8
        blue    A9D0FF 4280F5 2743B0
        purple  EBC8FF A663F5 5E2EB8
        violet  D9B8FF 7A4BE0 3C1F94
        """.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .ToDictionary(w => w[0], w => new Material(Hex(w[1]), Hex(w[2]), Hex(w[3])));

    /// <summary>
    /// The match is exact, upper and lower case included. An unknown name throws with that name in
    /// the message, so a typing error in a recipe can be found.
    /// </summary>
    public static Material Of(string name) => all.TryGetValue(name, out var m) ? m : throw new KeyNotFoundException($"no material {name}");
}
