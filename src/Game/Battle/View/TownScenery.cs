using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Draws the town: paving without end, on each obstacle what it is, and who is at home there.</summary>
public sealed class TownScenery : Component
{
    /// <summary>The pictures are as fine as those of other landscapes.</summary>
    private const float PointsPerPixel = 2700 / 1920f;

    private const float TileSize = 1024 * PointsPerPixel / 100;
    private const float TriggerDistance = 2;

    /// <summary>Nobody fights here: a wide window shows whole houses rather than faces.</summary>
    private const float HighestOnStage = 0.86f;

    /// <summary>Shops and stalls stand in the north, and there is more to see of them than of the paving.</summary>
    private const float AboveOnStage = 2.2f;

    private const float FigureSize = 1.12f;

    /// <summary>From where petals and water fall, over the middle of what stands there.</summary>
    private const float CrownHeight = 3, JetHeight = 2.9f;

    /// <summary>Where the name of a stall hangs, over its front edge.</summary>
    private const float AwningHeight = 4.1f;

    /// <summary>How far the gardens reach over the paving.</summary>
    private const float Kerb = 0.3f;

    /// <summary>Where one can walk, in points.</summary>
    private static readonly StageRect field = new(-2800, -2850, 5600, 5250);

    /// <summary>How much farther the view goes: past the street in the north, the quay in the south, the gardens on both sides.</summary>
    private const float North = 13.5f, South = 9, Beside = 7.5f;

    /// <summary>Here the bands of the paving cross.</summary>
    private static readonly Vector2 fountain = new(-0.45f, 0.22f);

    /// <summary>Where the trees of the park stand, from the middle of its strip.</summary>
    private static readonly (float X, float Y)[] trees = [(2, 20), (-3.4f, 14.5f), (2.6f, 8.5f), (-3, 1), (2.4f, -5), (-3.2f, -11.5f), (2.8f, -17), (-3, -24)];

    /// <summary>What lies on the paving. One walks over it.</summary>
    private static readonly (string Picture, float X, float Y)[] carpets =
    [
        ("town_petals", 13.95f, 7.42f), ("town_chalk", 5.6f, 11.6f), ("town_petals", -0.45f, -9), ("town_chalk", 5.6f, -20.5f), ("town_petals", -7.7f, -21.4f),
    ];

    /// <summary>What stands on each of the town's obstacles, in their order.</summary>
    private static readonly string[] things =
    [
        "spring", "tree", "spring", "tree", "tree", "lamp", "lamp", "lamp", "fountain", "stall", "grove", "market", "grove", "grove", "grove",
        "grove", "grove", "grove", "grove", "grove", "pond", "hedge", "hedge", "house_red", "house_blue", "lamp", "lamp",
    ];

    /// <summary>Who sells, plays or rests there; a negative size looks to the left.</summary>
    private static readonly (string Figure, string Movement, float X, float Y, float Size)[] people =
    [
        ("jester", "wait", -8.3f, 4.5f, 0.98f), ("foxgirl", "wait", 1.3f, 16.55f, 0.94f), ("bard", "idle0", -5.6f, 9.8f, 1), ("pet_fox", "idle", -7.6f, 9.2f, 1),
        ("pet_rabbit", "idle", -7.2f, 10.2f, 1), ("pet_cat", "idle", -10.4f, 10.25f, -1), ("pyromancer_feast", "wait", 9.6f, 12.6f, 1), ("snow_maiden_feast", "wait", 11.4f, 12.3f, -1),
    ];

    protected override void OnCreated()
    {
        if (Owner.Get<StageBg>() is not { } bg)
            return;
        bg.StageBound = field;
        bg.HighestOnStage = HighestOnStage;
        bg.AboveOnStage = AboveOnStage;
        bg.FigureSize = FigureSize;
        var walk = new Rect(field.X / 100f, field.Y / 100f, field.Width / 100f, field.Height / 100f);
        var view = new Rect(walk.Min.X - Beside, walk.Min.Y - South, walk.Width + 2 * Beside, walk.Height + South + North);
        bg.CameraBound = view;
        for (var x = FirstTile(fountain.X, walk.Min.X); x < walk.Max.X; x += TileSize)
        {
            for (var y = FirstTile(fountain.Y, walk.Min.Y); y < walk.Max.Y; y += TileSize)
                Draw("town_paving", "Background", new Vector3(x + TileSize / 2, y + TileSize / 2, 0));
        }
        for (var i = 0; i < things.Length; i++)
        {
            var (x, y, _, _, _) = EntityTownWorld.Obstacles[i];
            if (things[i] is "grove" or "fountain" or "pond")
                Draw(things[i] switch { "grove" => "town_lawn", "fountain" => "town_square", _ => "town_pond" }, "Background", new Vector3(x, y, 0));
        }
        foreach (var (picture, x, y) in carpets)
            Draw(picture, "Background", new Vector3(x, y, 0));
        DrawEdges(walk, view);
        for (var i = 0; i < things.Length; i++)
        {
            if (things[i] != "pond")
                Place(things[i], EntityTownWorld.Obstacles[i]);
        }
        foreach (var person in people)
            Place(person.Figure, person.Movement, new Vector2(person.X, person.Y), person.Size);
        bg.ParticlesRoot = new SceneObject("air", Owner);
        FillAir(bg.ParticlesRoot, view);
    }

    /// <summary>Petals fall from the trees, water sparkles, birds and the shadows of clouds pass.</summary>
    private void FillAir(SceneObject air, Rect view)
    {
        for (var i = 0; i < things.Length; i++)
        {
            var (x, y, _, _, _) = EntityTownWorld.Obstacles[i];
            switch (things[i])
            {
                case "tree":
                    Emit("town_petals", x, y + CrownHeight);
                    break;
                case "pond":
                    Emit("town_glints", x, y);
                    break;
                case "fountain":
                    Emit("town_drops", x, y + JetHeight);
                    break;
            }
        }
        Pass("town_cloud", 14, new Vector2(-0.9f, -0.25f), new Vector2(-14, 4));
        Pass("town_cloud", 11, new Vector2(-0.9f, -0.25f), new Vector2(18, -12));
        Pass("town_birds", PointsPerPixel, new Vector2(3.4f, 1.1f), new Vector2(-22, 6));

        void Emit(string particles, float x, float y)
        {
            var made = new SceneObject(particles, air);
            made.Transform.LocalPosition = new Vector3(x, y, 0);
            var renderer = made.Add<ParticleRenderer>();
            renderer.SortingLayer = "Front";
            renderer.Data = ParticleData.Find(particles);
        }

        void Pass(string picture, float size, Vector2 speed, Vector2 from)
        {
            var made = Draw(picture, "Front", new Vector3(from, 0), air);
            made.Transform.LocalScale = new Vector3(size, size, 1);
            var passer = made.Add<Passer>();
            passer.Speed = speed;
            passer.Land = view;
        }
    }

    /// <summary>Where tiles begin that meet at a place.</summary>
    private static float FirstTile(float meeting, float edge) => meeting - MathF.Ceiling((meeting - edge) / TileSize) * TileSize;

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
        var front = obstacle.Y - obstacle.Height / 2;
        // Who sells stands behind the table, not beside it.
        var depth = (thing == "market" ? front : obstacle.Y) * GameUtil.PixelToUnit;
        var count = thing == "hedge" ? Math.Max(1, (int)MathF.Round(obstacle.Width / size.X)) : 1;
        for (var i = 0; i < count; i++)
        {
            var x = obstacle.X + (i + 0.5f - count / 2f) * obstacle.Width / count;
            var made = Draw($"town_{thing}", "Actor", new Vector3(x, front + size.Y / 2, depth));
            if (thing != "stall")
                continue;
            made.Add<ObjectTrigger>().Initialize(ObjectTrigger.Type.ROULETTE_DIALOG, TriggerDistance);
            Templates.Make("town_sign", Owner)!.Transform.LocalPosition = new Vector3(x, front + AwningHeight, 0);
        }
    }

    private void Place(string figure, string movement, Vector2 place, float size)
    {
        if (SkeletonData.Find(figure) is not { } data)
            return;
        var made = new SceneObject(figure, Owner);
        made.Transform.LocalPosition = new Vector3(place, place.Y * GameUtil.PixelToUnit);
        made.Transform.LocalScale = new Vector3(size, MathF.Abs(size), 1) * FigureSize;
        made.Add<Bystander>().Begin(data, movement);
    }

    private SceneObject Draw(string picture, string layer, Vector3 place, SceneObject? parent = null)
    {
        var made = new SceneObject(picture, parent ?? Owner);
        made.Transform.LocalPosition = place;
        made.Transform.LocalScale = new Vector3(PointsPerPixel, PointsPerPixel, 1);
        var renderer = layer == "Actor" ? made.Add<PalingSprite>() : made.Add<SpriteRenderer>();
        renderer.Sprite = Sprites.Find(picture);
        renderer.SortingLayer = layer;
        return made;
    }
}
