using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Shows the world upright; the height of its view is set in world units.</summary>
public class Camera : Component
{
    internal static readonly Rect WholeScreen = new(0, 0, 1, 1);

    /// <summary>What <see cref="HighestOnStage"/> is where fights are to be seen closely.</summary>
    public const float CloseOnStage = 0.65f;

    private static readonly List<Camera> cameras = [];

    /// <summary>Half the height of the view, in world units.</summary>
    public float Size { get; set; } = 5;

    /// <summary>The part of the screen that it fills, in shares from the lower left.</summary>
    public Rect Viewport { get; set; } = WholeScreen;

    /// <summary>Moves the view up or down, in shares of the viewport's height.</summary>
    public float VerticalOffset { get; set; }

    /// <summary>A stage shows no more of the world's height than a viewport of that share would.</summary>
    public float HighestOnStage { get; set; } = CloseOnStage;

    /// <summary>How much closer than usually it looks on a stage, where few are to be seen.</summary>
    public float Nearness { get; set; } = 1;

    /// <summary>The first camera that is switched on.</summary>
    public static Camera? Main => cameras.Count > 0 ? cameras[0] : null;

    /// <summary>What it fills, in pixels of the screen: all the room beside it where the window has some, else the viewport.</summary>
    public Rect Area => Display.Stage ?? new Rect(Viewport.Min * Display.Size, Viewport.Size * Display.Size);

    /// <summary>How much closer it looks than <see cref="Size"/> says: what fills an upright screen would be small on a stage.</summary>
    public float Closeness => Display.Stage is { } stage
        // A narrow stage shows as much to the sides as the upright screen.
        ? Nearness * Math.Min(Math.Max(1, Viewport.Height / HighestOnStage), Viewport.Height * stage.Width / Display.Size.X)
        : 1;

    /// <summary>From world units to pixels of the screen.</summary>
    public Matrix3x2 ToScreen => ToScreenThrough(Area);

    /// <summary>Finds where a world point lies in the viewport: 0,0 is its lower left, 1,1 its upper right.</summary>
    public Vector2 ToViewport(Vector3 world)
    {
        var pixel = Vector2.Transform(new Vector2(world.X, world.Y), ToScreen);
        return (pixel - Area.Min) / Area.Size;
    }

    public Vector3 ToWorld(Vector2 screen)
    {
        Matrix3x2.Invert(ToScreen, out var back);
        return new Vector3(Vector2.Transform(screen, back), 0);
    }

    /// <summary>The same as if it filled another part of the screen, in pixels.</summary>
    internal Matrix3x2 ToScreenThrough(Rect area)
    {
        var scale = Closeness * area.Height / 2 / Size;
        var position = Owner.Transform.Position;
        var middle = area.Center + new Vector2(0, VerticalOffset * area.Height);
        return new Matrix3x2(scale, 0, 0, scale, middle.X - position.X * scale, middle.Y - position.Y * scale);
    }

    internal static void DrawAll()
    {
        foreach (var camera in cameras)
            camera.Draw();
    }

    protected override void OnEnabled() => cameras.Add(this);

    protected override void OnDisabled() => cameras.Remove(this);

    private unsafe void Draw()
    {
        if (Viewport == WholeScreen || Display.Stage is not null)
        {
            WorldRenderer.DrawAll(ToScreen);
            return;
        }
        // Nothing is seen outside the viewport.
        Batcher.Flush(Display.Drawn);
        var area = Area;
        Gl.Scissor((int)area.Min.X, (int)area.Min.Y, (int)MathF.Ceiling(area.Width), (int)MathF.Ceiling(area.Height));
        Gl.Enable(Gl.ScissorTest);
        WorldRenderer.DrawAll(ToScreen);
        Batcher.Flush(Display.Drawn);
        Gl.Disable(Gl.ScissorTest);
    }
}
