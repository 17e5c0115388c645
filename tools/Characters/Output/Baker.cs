using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>Draws every part of an actor to its own cropped picture and notes where it sits on its bone.</summary>
public static class Baker
{
    const float PixelsPerUnit = 1.5f;                   // and more for the large ones, which are shown larger
    const int Reach = 430, Below = 110;                 // units round the figure's feet that a part may cover

    /// <summary>Pixels of a part's picture for one unit.</summary>
    public static float ScaleOf(float size) => PixelsPerUnit * MathF.Max(1, size);

    public static (Figure Figure, Dictionary<string, SKBitmap> Pictures) Bake(Actor actor)
    {
        float scale = ScaleOf(actor.Size);
        int width = (int)(2 * Reach * scale), height = (int)((Reach + Below) * scale);
        float feetX = width / 2f, feetY = Reach * scale;
        var joints = actor.Rig.Joints.ToDictionary(j => j.Name);
        var boneOf = Rig.Words(actor.Rig.Slots).Select(w => w.TrimEnd('-').Split(':')).ToDictionary(p => p[0], p => joints[p[^1]]);
        var figure = new Figure(actor.Name, actor.Kind, actor.Rig.Name, actor.Size, []);
        var pictures = new Dictionary<string, SKBitmap>();

        using var paper = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(paper);
        var pen = new Pen(canvas, actor.Mirrored);
        foreach (var (key, draw) in actor.Parts())
        {
            var slot = key.Split(':')[0];
            var name = key.Split(':')[^1];
            if (!boneOf.TryGetValue(slot, out var joint))
                throw new($"{actor.Name}: no slot {slot} in {actor.Rig.Name}");
            canvas.Clear();
            canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, feetX, feetY));
            draw(pen);
            canvas.Flush();
            var r = Drawn(paper);
            if (r.IsEmpty)
                continue;
            if (r.Left == 0 || r.Top == 0 || r.Right == width || r.Bottom == height)
                Console.WriteLine($"cut off: {actor.Name}/{key}");
            var picture = new SKBitmap(new SKImageInfo(r.Width, r.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using (var target = new SKCanvas(picture))
                target.DrawBitmap(paper, -r.Left, -r.Top);
            var id = $"{actor.Name}/{key.Replace(':', '.')}";
            pictures[id] = picture;
            if (!figure.Slots.TryGetValue(slot, out var set))
                figure.Slots[slot] = set = [];
            float middleX = ((r.Left + r.Right) / 2f - feetX) / scale, middleY = ((r.Top + r.Bottom) / 2f - feetY) / scale;
            set[name] = new(id, middleX - joint.X, joint.Y - middleY, r.Width / scale, r.Height / scale);
        }
        return (figure, pictures);
    }

    /// <summary>The part of the paper that is drawn on, with a pixel to spare for smooth edges.</summary>
    internal static SKRectI Drawn(SKBitmap paper)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(paper.GetPixelSpan());
        int left = paper.Width, right = -1, top = paper.Height, bottom = -1;
        for (int y = 0; y < paper.Height; y++)
        {
            var row = pixels.Slice(y * paper.Width, paper.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
            top = Math.Min(top, y);
            bottom = y;
        }
        return right < 0 ? SKRectI.Empty : SKRectI.Intersect(new(left - 1, top - 1, right + 2, bottom + 2),
            new(0, 0, paper.Width, paper.Height));
    }
}
