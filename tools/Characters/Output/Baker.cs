namespace Quellmoor.Characters;

/// <summary>Draws every part of an actor to its own cropped picture and notes where it sits on its bone.</summary>
public static class Baker
{
    private const int Reach = 430, Below = 110;                 // units round the figure's feet that a part may cover

    /// <summary>Stands on nothing, so it may reach as far down as up.</summary>
    private const string Effect = "effect";

    public static (Figure Figure, Dictionary<string, SKBitmap> Pictures) Bake(Actor actor)
    {
        var scale = actor.PixelsPerUnit;
        int width = (int)(2 * Reach * scale), height = (int)((Reach + (actor.Kind == Effect ? Reach : Below)) * scale);
        float feetX = width / 2f, feetY = Reach * scale;
        var joints = actor.Rig.Joints.ToDictionary(j => j.Name);
        var boneOf = Rig.Words(actor.Rig.Slots).Select(w => w.TrimEnd('-').Split(':')).ToDictionary(p => p[0], p => joints[p[^1]]);
        var figure = new Figure(actor.Name, actor.Kind, actor.Rig.Name, actor.Size, [], actor.Light);
        var pictures = new Dictionary<string, SKBitmap>();

        using var paper = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(paper);
        var pen = new Pen(canvas, actor.Mirrored, actor.LineWidth);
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
            var r = paper.Drawn();
            if (r.IsEmpty)
                continue;
            // a pixel to spare for smooth edges
            r.Inflate(1, 1);
            if (!new SKRectI(0, 0, width, height).Contains(r))
                throw new InvalidOperationException($"{actor.Name}/{key} is cut off.");
            var picture = paper.Cut(r);
            var id = $"{actor.Name}/{key.Replace(':', '.')}";
            pictures[id] = picture;
            if (!figure.Slots.TryGetValue(slot, out var set))
                figure.Slots[slot] = set = [];
            float middleX = ((r.Left + r.Right) / 2f - feetX) / scale, middleY = ((r.Top + r.Bottom) / 2f - feetY) / scale;
            set[name] = new(id, middleX - joint.X, joint.Y - middleY, r.Width / scale, r.Height / scale);
        }
        return (figure, pictures);
    }
}
