/*
 * Draws built figures in a pose at a given time. The constructor loads all figures, their part
 * pictures and their skeletons into dictionaries by name, which are only read afterwards. Draw
 * finds the figure, takes its skeleton, computes a Pose and paints the slots one by one. Several
 * figures may use one skeleton, so animations are looked up through the figure.
 */
using Quellmoor.Characters;
using Quellmoor.Drawing;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Shows built figures in any pose, as the game does.</summary>
public sealed class Stage(BuiltContent content)
{
    private readonly Dictionary<string, Figure> figures = content.Read<Figure[]>("figures/figures.json").ToDictionary(figure => figure.Name);

    private readonly Dictionary<string, SKImage> pictures = content.Sprites("figures").ToDictionary(sprite => sprite.Name, sprite => sprite.Picture);

    /// <summary>
    /// GetFiles returns paths that already include the content folder. Path.Combine in PathOf
    /// leaves them alone only if they are full paths, so the content folder must be given as one.
    /// </summary>
    private readonly Dictionary<string, Skeleton> skeletons = Directory.GetFiles(content.PathOf("figures/skeletons"))
        .Select(content.Read<Skeleton>).ToDictionary(skeleton => skeleton.Name);

    public Figure this[string figure] => figures[figure];

    public IEnumerable<Figure> OfKind(params string[] kinds) => figures.Values.Where(figure => kinds.Contains(figure.Kind));

    /// <summary>Effects have one or a few.</summary>
    public string FirstAnimation(string figure) => skeletons[figures[figure].Skeleton].Animations.Keys.Min(StringComparer.Ordinal)!;

    public Animation Animation(string figure, string name) => skeletons[figures[figure].Skeleton].Animations[name];

    /// <param name="light">Multiplies the colours, as scenes ask for.</param>
    public void Draw(SKCanvas canvas, string name, string animation, float time, float x, float y, float scale, SKColor? light = null)
    {
        var figure = figures[name];
        var skeleton = skeletons[figure.Skeleton];
        var pose = new Pose(skeleton, skeleton.Animations[animation], time);
        // Enemies are turned to face the other way, towards the party.
        var isMirrored = figure.Kind is "monster" or "chief" or "boss" or "guild_boss";
        // White leaves the colours as they are when multiplied, so no light needs no case of its
        // own.
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(light ?? SKColors.White, SKBlendMode.Modulate) };
        canvas.Save();
        canvas.Translate(x, y);
        // Figures have y pointing up and the canvas has it pointing down, hence the negative
        // scale.
        canvas.Scale(isMirrored ? -scale : scale, -scale);
        foreach (var slot in skeleton.Slots)
        {
            // The value of "all" fades the whole figure and multiplies with that of the slot: .5
            // and .5 give .25.
            var alpha = pose.Value("all", "a", 1) * pose.Value(slot.Name, "a", 1);
            // A slot is skipped if it is invisible, shows no picture in this pose, or names one
            // that this figure lacks.
            if (alpha <= 0 || pose.Picture(slot) is not { } picture
                || !figure.Slots.TryGetValue(slot.Name, out var set) || !set.TryGetValue(picture, out var region))
            {
                continue;
            }
            paint.Color = SKColors.White.A(MathF.Min(alpha, 1));
            canvas.Save();
            // The bone moves the slot first, then the region's own offset applies within the bone,
            // so these two must keep their order.
            canvas.Concat(pose[slot.Bone]);
            canvas.Translate(region.X, region.Y);
            // Turns y back, or the picture would stand on its head. The offset marks the middle of
            // the picture, so the box is centred on it.
            canvas.Scale(1, -1);
            var box = SKRect.Create(-region.Width / 2, -region.Height / 2, region.Width, region.Height);
            canvas.DrawImage(pictures[region.Picture], box, Sheet.Smooth, paint);
            canvas.Restore();
        }
        canvas.Restore();
    }
}
