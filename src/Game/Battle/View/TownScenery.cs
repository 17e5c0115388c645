using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Draws the town: paving without end, and on each obstacle what it is. Whoever stands behind a house is hidden by it.</summary>
public sealed class TownScenery : Component
{
    /// <summary>The pictures are as fine as those of other landscapes.</summary>
    private const float PointsPerPixel = 2700 / 1920f;

    private const float TileSize = 1024 * PointsPerPixel / 100;
    private const float TriggerDistance = 2;

    /// <summary>Where one can walk, in points; the view ends a little farther out.</summary>
    private static readonly StageRect field = new(-2800, -2850, 5600, 5250);

    private const float Margin = 2;

    /// <summary>In the order of the town's obstacles.</summary>
    private static readonly string[] things =
    [
        "tree", "tree", "tree", "tree", "tree", "lamp", "lamp", "lamp", "fountain", "stall", "grove", "grove", "grove", "grove", "grove",
        "grove", "grove", "grove", "grove", "grove", "hall", "hedge", "hedge", "house_red", "house_blue", "lamp", "lamp",
    ];

    protected override void OnCreated()
    {
        if (Owner.Get<StageBg>() is not { } bg)
            return;
        bg.StageBound = field;
        var view = new Rect(
            field.X / 100f - Margin, field.Y / 100f - Margin, field.Width / 100f + 2 * Margin, field.Height / 100f + 2 * Margin);
        bg.CameraBound = view;
        for (var x = view.Min.X; x < view.Max.X; x += TileSize)
        {
            for (var y = view.Min.Y; y < view.Max.Y; y += TileSize)
                Draw("town_paving", "Background", new Vector3(x + TileSize / 2, y + TileSize / 2, 0));
        }
        for (var i = 0; i < things.Length; i++)
        {
            var (x, y, _, _, _) = EntityTownWorld.Obstacles[i];
            if (things[i] is "grove" or "fountain")
                Draw(things[i] == "grove" ? "town_lawn" : "town_square", "Background", new Vector3(x, y, 0));
        }
        for (var i = 0; i < things.Length; i++)
            Place(things[i], EntityTownWorld.Obstacles[i]);
    }

    /// <summary>Its picture stands on the front edge; a long hedge is several.</summary>
    private void Place(string thing, (float X, float Y, string Type, float Width, float Height) obstacle)
    {
        if (Sprites.Find($"town_{thing}") is not { } sprite)
            return;
        var size = sprite.Size * PointsPerPixel / 100;
        var (front, depth) = (obstacle.Y - obstacle.Height / 2, obstacle.Y * GameUtil.PixelToUnit);
        var count = thing == "hedge" ? Math.Max(1, (int)MathF.Round(obstacle.Width / size.X)) : 1;
        for (var i = 0; i < count; i++)
        {
            var x = obstacle.X + (i + 0.5f - count / 2f) * obstacle.Width / count;
            var made = Draw($"town_{thing}", "", new Vector3(x, front + size.Y / 2, depth));
            if (thing == "stall")
                made.Add<ObjectTrigger>().Initialize(ObjectTrigger.Type.ROULETTE_DIALOG, TriggerDistance);
        }
    }

    private SceneObject Draw(string picture, string layer, Vector3 place)
    {
        var made = new SceneObject(picture, Owner);
        made.Transform.LocalPosition = place;
        made.Transform.LocalScale = new Vector3(PointsPerPixel, PointsPerPixel, 1);
        var renderer = made.Add<SpriteRenderer>();
        renderer.Sprite = Sprites.Find(picture);
        if (layer.Length > 0)
            renderer.SortingLayer = layer;
        return made;
    }
}
