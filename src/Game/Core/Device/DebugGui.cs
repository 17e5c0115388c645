/*
 * Counts frames in OnFrame until at least a second has gathered, then keeps that count for
 * OnDrawOverlay, which writes it with the memory and, while there is a world, its entities.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Shows developers the frames a second, the memory and how much is going on in the battle.</summary>
public sealed class DebugGui : Component
{
    private const int LineHeight = 30;

    private static readonly Color green = new(0, 1, 0);

    private int _frame;
    private int _fps;
    private float _time;

    protected override void OnFrame()
    {
        _frame++;
        _time += Clock.UnscaledDelta;
        if (_time < 1)
            return;
        // The shown number changes only here, so it stays 0 until the first second is over.
        _fps = _frame;
        _frame = 0;
        _time = 0;
    }

    protected override void OnDrawOverlay()
    {
        var at = new Vector2(10, Display.Size.Y - LineHeight);
        Write(ref at, $"FPS : {_fps}");
        Write(ref at, $"Alloc Memory : {InMegabytes(Device.AllocatedMemory)}");
        Write(ref at, $"Reserverd Memory : {InMegabytes(Device.ReservedMemory)}");
        if (GM.GetWorld() is { } world)
            Write(ref at, $"Entity Count : {world.Contexts.GetEntities().GetEntityCount()}");
    }

    private static void Write(ref Vector2 at, string line)
    {
        DebugDrawing.Text(at, line, green);
        // Moves the caller's own position, so each line lands 30 away from the last.
        at.Y -= LineHeight;
    }

    /// <summary>
    /// Shifting by 20 divides by 1,048,576 and rounds down: 5000000 gives 4MB.
    /// </summary>
    private static string InMegabytes(long bytes) => $"{bytes}({bytes >> 20}MB)";
}
