using System.Numerics;
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>
/// Draws a landscape in layers that never end, the farther away the slower they pass. Unless the template says otherwise, the landscape
/// also knows where a battle fits into it.
/// </summary>
public sealed partial class StageScenery : Component
{
    private const float UprightView = 1080;
    private const int UsualView = 2700;
    private const float UprightHeight = 1920;
    private const int Copies = 4;   // of which the middle ones fill the screen, the others the sides of wide windows

    /// <summary>What is painted above and below, and seen only when the camera shakes.</summary>
    private const float Spare = 20;

    /// <summary>Where parties stand that come from both sides: on the left of the boss, in points of a usual field.</summary>
    private static readonly Point[] ring = [new(-330, 0), new(-470, 90), new(-470, -90), new(-610, 45), new(-610, -45)];
    private const string Prefix = "stage_";
    private const string Elsewhere = "../";

    private static readonly JsonSerializerOptions options = new() { PropertyNameCaseInsensitive = true };

    private readonly List<(Layer Layer, SceneObject[] Copies)> _layers = [];
    private Markers? _markers;

    /// <summary>The name of the landscape.</summary>
    public string Scene { get; set; } = "";

    /// <summary>How far beside a ring the camera may look, in pixels: who stands at its edge is seen with all behind him.</summary>
    private const float BesideRing = 200;

    /// <summary>How many screens the field is wide.</summary>
    public int Screens { get; set; } = 2;

    /// <summary>How much larger the field is than usual, and what the camera shows of it: there is room for several parties.</summary>
    public float Room { get; set; } = 1;

    /// <summary>
    /// How far from the edges of the upright picture the field ends at least, in pixels: whoever is steered there is seen whole, also when a
    /// giant takes his place.
    /// </summary>
    public float Edge { get; set; }

    /// <summary>The boss stands in the middle, and parties come from both sides.</summary>
    public bool IsRing { get; set; }

    /// <summary>In which screen the boss waits: the place is also the goal of a race.</summary>
    public int BossScreen { get; set; } = 1;

    private float PointsPerPixel => UsualView / UprightHeight * Room;

    private float UnitsPerPixel => PointsPerPixel * GameUtil.PixelToUnit;

    /// <summary>The place of a battle without a template of its own: "stage_" and the name of its landscape. None when there is none.</summary>
    public static SceneObject? Make(string name, SceneObject parent)
    {
        var scene = SceneOf(name);
        if (!Assets.Exists(PathOf(scene)))
            return null;
        return SceneObject.Build(() =>
        {
            var place = new SceneObject(name, parent);
            place.Add<StageBg>();
            place.Add<StageScenery>().Scene = scene;
            return place;
        });
    }

    protected override void OnCreated()
    {
        _markers = Read(Scene);
        if (_markers is null)
        {
            Log.Error($"There is no landscape {Scene}");
            return;
        }
        var air = new SceneObject("air", Owner);
        if (Owner.Get<StageBg>() is { } place)
        {
            place.Light = Color.TryParse(_markers.Light, out var light) ? light : Color.White;
            place.ParticlesRoot = air;
        }
        for (var i = 0; i < _markers.Layers.Count; i++)
        {
            var layer = _markers.Layers[i];
            _layers.Add((layer, [.. Enumerable.Range(0, Copies * RowsOf(layer)).Select(_ => Draw(layer, i, layer.IsInTheAir ? air : Owner))]));
        }
        if (Owner.Get<StageBg>() is { StageBound.Width: 0 } bg)
            Mark(bg, _markers);
    }

    protected override void OnLateFrame()
    {
        if (_markers is null || GameUtil.GetCamera() is not { } camera || !camera.IsAlive())
            return;
        var scroll = camera.Owner.Transform.Position.X / UnitsPerPixel;
        var field = Owner.Get<StageBg>();
        var way = scroll - (field?.GroundShift ?? 0) / UnitsPerPixel;
        // Tablets and wide windows see more than the upright view, and a camera that steps back even more: the copies reach equally far on both sides.
        var side = ((Copies - 1) * _markers.Width - UprightView) / 2;
        foreach (var (layer, copies) in _layers)
        {
            // The first copy covers the left edge of the view, the second follows.
            var passed = way * layer.Speed + Drift(layer.DriftX, _markers.Width);
            var first = scroll - passed + MathF.Floor((passed - side) / _markers.Width) * _markers.Width;
            var highest = layer.DriftY == 0 ? layer.Top : Drift(layer.DriftY, layer.Height) - layer.Height;
            // What stands before the ground keeps to its edge.
            var lower = layer.Top > _markers.Ground.Line ? field?.EdgeShift ?? 0 : 0;
            var middle = new Vector3((first + _markers.Width / 2 - UprightView / 2) * UnitsPerPixel, ToUnits(highest + layer.Height / 2) - lower, 0);
            for (var i = 0; i < copies.Length; i++)
                copies[i].Transform.Position = middle + new Vector3(i % Copies * _markers.Width, -(i / Copies) * layer.Height, 0) * UnitsPerPixel;
        }
    }

    /// <summary>How far a layer has come by itself, in its own length: over days the whole way would be too long to be exact.</summary>
    private static float Drift(float speed, float length) => (float)((speed * Clock.Now % length + length) % length);

    /// <summary>How many copies stand above each other: what sinks comes in again from above, and what rises from below.</summary>
    private int RowsOf(Layer layer) => layer.DriftY == 0 ? 1 : (int)MathF.Ceiling((_markers!.Height + _markers.Below) / layer.Height) + 1;

    private static string SceneOf(string place) => place.StartsWith(Prefix, StringComparison.Ordinal) ? place[Prefix.Length..] : place;

    private static string PathOf(string scene) => $"scenes/{scene}/scene.json";

    private static Markers? Read(string scene)
    {
        using var stream = Assets.Open(PathOf(scene));
        return stream is null ? null : JsonSerializer.Deserialize<Markers>(stream, options);
    }

    /// <summary>Finds a picture; a place at another hour shares those of others.</summary>
    private static Sprite? Find(string scene, Layer layer)
    {
        var picture = Path.ChangeExtension(layer.Picture, null);
        return Sprites.Find(picture.StartsWith(Elsewhere, StringComparison.Ordinal) ? picture[Elsewhere.Length..] : $"{scene}/{picture}");
    }

    private static int UpOf(Layer layer) => layer.Hangs ? -1 : 1;

    private static Color TintOf(Layer layer) => Color.TryParse(layer.Tint, out var color) ? color : Color.White;

    private float ToUnits(float y) => (_markers!.Ground.Line - y) * UnitsPerPixel;

    private SceneObject Draw(Layer layer, int order, SceneObject parent)
    {
        var copy = new SceneObject(layer.Picture, parent);
        if (Find(Scene, layer) is { } sprite)
        {
            // It may stand behind a cover or a window for a while: it is there when they go.
            Sprites.Prepare(sprite.Name);
            var renderer = IsGround(layer) ? AddGround(copy, layer) : copy.Add<SpriteRenderer>();
            renderer.Sprite = sprite;
            renderer.GoesOn = true;
            renderer.SortingLayer = layer.OverFigures ? "Front" : "Background";
            renderer.Order = order;
            renderer.Color = TintOf(layer);
        }
        copy.Transform.LocalScale = new Vector3(PointsPerPixel * layer.Grain, PointsPerPixel * layer.Grain * UpOf(layer), 1);
        return copy;
    }

    private bool IsGround(Layer layer) => !layer.OverFigures && layer.Top + layer.Height >= _markers!.Height + _markers.Below;

    private GroundSprite AddGround(SceneObject copy, Layer layer)
    {
        var ground = copy.Add<GroundSprite>();
        ground.Field = Owner.Get<StageBg>();
        ground.Road = (_markers!.Ground.Top - layer.Top, _markers.Ground.Bottom - layer.Top);
        return ground;
    }

    private void Mark(StageBg bg, Markers markers)
    {
        var wider = (Screens - 1) * UprightView;
        Point ToPoints(float x, float y) => new((int)((x - UprightView / 2) * PointsPerPixel), (int)((markers.Ground.Line - y) * PointsPerPixel));
        var (left, right) = (Math.Max(markers.Bounds.Left, Edge), Math.Min(markers.Bounds.Right, UprightView - Edge));
        var (min, max) = (ToPoints(left, markers.Ground.Bottom), ToPoints(right + wider, markers.Ground.Top));
        bg.StageBound = new StageRect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        bg.IsBeltScroll = true;
        bg.CameraSize = (int)(UsualView * Room);
        bg.CanManualZoom = true;
        var beside = IsRing ? BesideRing : 0;
        // A view that is higher than this also shows what lies below.
        bg.CameraBound = new Rect(
            -(UprightView / 2 + beside) * UnitsPerPixel, ToUnits(markers.Height), (UprightView + wider + 2 * beside) * UnitsPerPixel,
            (Math.Max(0, markers.Above - Spare) + markers.Height) * UnitsPerPixel);
        bg.SinglePlayerSpawnPoint = Spot(markers.Party[0]);
        bg.NetworkPlayerSpawnPoints.AddRange(
            IsRing ? ring.Concat(ring.Select(static place => new Point(-place.X, place.Y))).Select(Beside) : markers.Party.Skip(1).Select(Spot));
        bg.Positions.AddRange(markers.Party.Select(Spot));
        // Crowds drift toward the middle of the field: who began nearer to it than the other side would beat nearly all its equals.
        var others = Screens > 1 ? markers.Enemies : markers.Party.ConvertAll(static place => place with { X = UprightView - place.X });
        bg.OtherPositions.AddRange(others.Select(Spot));
        bg.EnemySpawnPoint = Spot(others[0]);
        bg.BossSpawnPoint = IsRing ? Beside(Point.Zero) : Spot(markers.Boss with { X = markers.Boss.X + (BossScreen - 1) * UprightView });

        Transform Beside(Point place) => Stand(place.ToUnit() * Room);

        Transform Spot(Place place) => Stand(ToPoints(place.X, place.Y).ToUnit());

        Transform Stand(Vector2 place)
        {
            var spot = new SceneObject("spot", Owner).Transform;
            spot.LocalPosition = new Vector3(place, 0);
            return spot;
        }
    }

    private sealed record Markers(
        float Width, float Height, float Above, float Below, string? Light, Ground Ground, Sides Bounds, List<Place> Party, List<Place> Enemies,
        Place Boss, List<Layer> Layers);

    private sealed record Ground(float Top, float Line, float Bottom);

    private sealed record Sides(float Left, float Right);

    private sealed record Place(float X, float Y);

    private sealed record Layer(
        string Picture, float Top, float Height, float Speed, float DriftX, float DriftY, bool OverFigures, float Grain = 1, string? Tint = null,
        bool Hangs = false)
    {
        /// <summary>Whether it is too far away to pass.</summary>
        public bool IsSky => Speed == 0;

        /// <summary>Whether it is something like leaves, snow or sparks: players can do without them.</summary>
        public bool IsInTheAir => OverFigures && DriftX != 0;
    }
}
