using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>
/// How a hero is built, as factors of the body that all clothes are drawn for. Bones and pictures are fitted alike, so every outfit
/// suits every build.
/// </summary>
public sealed record Build(string Name, float Legs = 1, float Trunk = 1, float Width = 1, float Arms = 1, float Limbs = 1, float Head = 1)
{
    private const float Hip = -60, Ankle = -14, Waist = -76, Shoulder = -106, Neck = -122, Hand = -60;

    private static readonly Build[] all =
    [
        new("even"),
        new("slight", Legs: .9f, Trunk: .94f, Width: .88f, Arms: .94f, Limbs: .88f, Head: 1.02f),
        new("tall", Legs: 1.3f, Trunk: 1.08f, Width: .98f, Arms: 1.14f, Limbs: .96f, Head: .95f),
        new("strong", Legs: 1.14f, Trunk: 1.12f, Width: 1.26f, Arms: 1.12f, Limbs: 1.32f, Head: .92f),
        new("stout", Legs: .84f, Trunk: 1, Width: 1.34f, Arms: .96f, Limbs: 1.28f, Head: 1),
    ];

    public static Build Of(string name) => Array.Find(all, build => build.Name == name) ?? throw new ArgumentException($"no build {name}");

    /// <summary>How much higher the hips are.</summary>
    public float Lift => -HeightOf(Hip) + Hip;

    /// <summary>Brings what is drawn at a bone, and the bone itself, to where this body has it.</summary>
    /// <param name="x">Where the bone is in the body that clothes are drawn for: it tells the side.</param>
    public SKMatrix Fit(string bone, float x)
    {
        var ankle = Ankle * MathF.Sqrt(Limbs);
        float hip = x > 0 ? 12 : -9, shoulder = x > 0 ? 19 : -18;
        return bone.Split('_')[0] switch
        {
            "ground" or "root" => Move(0, 0, 0, 0, Width, 1),
            "foot" => Move(hip, 0, hip * Width, 0, MathF.Sqrt(Limbs), MathF.Sqrt(Limbs)),
            "leg" or "shin" => Move(hip, Ankle, hip * Width, ankle, Limbs, (HeightOf(Hip) - ankle) / (Hip - Ankle)),
            "arm" or "fore" => Move(shoulder, Shoulder, shoulder * Width, HeightOf(Shoulder), Limbs, Arms),
            // what a hand holds keeps its size
            "weapon" or "fire" => Move(shoulder, Hand, shoulder * Width, HeightOf(Shoulder) + (Hand - Shoulder) * Arms, 1, 1),
            "head" or "face" or "hair" => Move(2, Neck, 2 * Width, HeightOf(Neck), Head, Head),
            "skirt" => Move(0, Waist, 0, HeightOf(Waist), Width, Legs),
            "cape" => Move(0, Shoulder, 0, HeightOf(Shoulder), Width, (Legs + Trunk) / 2),
            "tail" => Move(0, Hip, 0, HeightOf(Hip), 1, 1),
            _ => Move(0, Hip, 0, HeightOf(Hip), Width, Trunk),
        };
    }

    private float HeightOf(float y) => Hip * Legs + (y - Hip) * Trunk;

    private static SKMatrix Move(float fromX, float fromY, float toX, float toY, float scaleX, float scaleY) =>
        SKMatrix.CreateScaleTranslation(scaleX, scaleY, toX - fromX * scaleX, toY - fromY * scaleY);
}
