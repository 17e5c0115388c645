using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Draws the town: paving without end, and on each obstacle what it is. Whoever stands behind a house is hidden by it.</summary>
public sealed class TownScenery : Component
{
    /// <summary>The pictures are as fine as those of other landscapes.</summary>
    private const float PointsPerPixel = 2700 / 1920f;

    private const float TileSize = 1024 * PointsPerPixel / 100;
    private const float TriggerDistance = 2;

    /// <summary>Nobody fights here: a wide window shows whole houses rather than faces.</summary>
    private const float HighestOnStage = 0.9f;

    /// <summary>How far the gardens reach over the paving.</summary>
    private const float Kerb = 0.3f;

    /// <summary>Where one can walk, in points.</summary>
    private static readonly StageRect field = new(-2800, -2850, 5600, 5250);

    /// <summary>How much farther the view goes: past the street in the north, the quay in the south, the gardens on both sides.</summary>
    private const float North = 13.5f, South = 9, Beside = 7.5f;

    /// <summary>Where the trees of the park stand, from the middle of its strip.</summary>
    private static readonly (float X, float Y)[] trees = [(2, 20), (-3.4f, 14.5f), (2.6f, 8.5f), (-3, 1), (2.4f, -5), (-3.2f, -11.5f), (2.8f, -17), (-3, -24)];

    /// <summary>Where petals lie on the paving. One walks over them.</summary>
    private static readonly (float X, float Y)[] petals = [(13.2f, 8.4f), (-15.2f, -0.4f), (1.2f, -9.6f), (5.5f, -21.5f)];

    /// <summary>What stands on each of the town's obstacles, in their order.</summary>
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
        bg.HighestOnStage = HighestOnStage;
        var walk = new Rect(field.X / 100f, field.Y / 100f, field.Width / 100f, field.Height / 100f);
        var view = new Rect(walk.Min.X - Beside, walk.Min.Y - South, walk.Width + 2 * Beside, walk.Height + South + North);
        bg.CameraBound = view;
        for (var x = walk.Min.X; x < walk.Max.X; x += TileSize)
        {
            for (var y = walk.Min.Y; y < walk.Max.Y; y += TileSize)
                Draw("town_paving", "Background", new Vector3(x + TileSize / 2, y + TileSize / 2, 0));
        }
        for (var i = 0; i < things.Length; i++)
        {
            var (x, y, _, _, _) = EntityTownWorld.Obstacles[i];
            if (things[i] is "grove" or "fountain")
                Draw(things[i] == "grove" ? "town_lawn" : "town_square", "Background", new Vector3(x, y, 0));
        }
        foreach (var (x, y) in petals)
            Draw("town_petals", "Background", new Vector3(x, y, 0));
        DrawEdges(walk, view);
        for (var i = 0; i < things.Length; i++)
            Place(things[i], EntityTownWorld.Obstacles[i]);
    }

    /// <summary>Draws what one sees from the ends of the town. The street and the quay go on behind the gardens.</summary>
    private void DrawEdges(Rect walk, Rect view)
    {
        var (park, street, quay) = (SizeOf("town_park"), SizeOf("town_street"), SizeOf("town_quay"));
        for (var y = walk.Max.Y - park.Y / 2; y > walk.Min.Y - park.Y / 2; y -= park.Y)
        {
            Draw("town_park", "Background", new Vector3(walk.Min.X - park.X / 2 + Kerb, y, 0));
            Draw("town_tulips", "Background", new Vector3(walk.Max.X + park.X / 2 - Kerb, y, 0));
        }
        foreach (var (x, y) in trees)
            Draw("town_tree", "Background", new Vector3(walk.Min.X - park.X / 2 + x, y, 0));
        for (var x = view.Min.X; x < view.Max.X; x += street.X)
        {
            Draw("town_street", "Background", new Vector3(x + street.X / 2, walk.Max.Y + street.Y / 2, 0));
            Draw("town_quay", "Background", new Vector3(x + quay.X / 2, walk.Min.Y - quay.Y / 2, 0));
        }
    }

    private static Vector2 SizeOf(string picture) => (Sprites.Find(picture)?.Size ?? Vector2.One) * PointsPerPixel / 100;

    /// <summary>Puts a thing on its obstacle. Its picture stands on the front edge; a long hedge is several.</summary>
    private void Place(string thing, (float X, float Y, string Type, float Width, float Height) obstacle)
    {
        if (Sprites.Find($"town_{thing}") is not { } sprite)
            return;
        var size = SizeOf(sprite.Name);
        var (front, depth) = (obstacle.Y - obstacle.Height / 2, obstacle.Y * GameUtil.PixelToUnit);
        var count = thing == "hedge" ? Math.Max(1, (int)MathF.Round(obstacle.Width / size.X)) : 1;
        for (var i = 0; i < count; i++)
        {
            var x = obstacle.X + (i + 0.5f - count / 2f) * obstacle.Width / count;
            var made = Draw($"town_{thing}", "Actor", new Vector3(x, front + size.Y / 2, depth));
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
        renderer.SortingLayer = layer;
        return made;
    }
}
