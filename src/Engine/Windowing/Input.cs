using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The stages of a touch.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>A finger, or the mouse with its button held.</summary>
/// <param name="Id">-1 for the left mouse button, else the finger's number from 0.</param>
/// <param name="Movement">Since the last frame.</param>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Movement);

/// <summary>Touches, mouse, keys and typed text of the present frame.</summary>
public static class Input
{
    private static readonly List<InputEvent> waiting = [];
    private static readonly List<InputEvent> events = [];
    private static readonly List<Touch> touches = [];
    private static readonly HashSet<Key> keysHeld = [];
    private static readonly HashSet<Key> keysWentDown = [];

    /// <summary>Everything since the last frame, in order: a press and its release may lie in one frame.</summary>
    public static IReadOnlyList<InputEvent> Events => events;

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse or the last finger is, in pixels of the game's screen from its lower left.</summary>
    public static Vector2 PointerPosition { get; private set; }

    public static bool IsPointerHeld { get; private set; }

    public static bool PointerWentDown { get; private set; }

    public static bool PointerWentUp { get; private set; }

    /// <summary>Escape or the mouse's back button.</summary>
    public static bool BackWentDown => WentDown(Key.Escape);

    public static bool WentDown(Key key) => keysWentDown.Contains(key);

    public static bool IsHeld(Key key) => keysHeld.Contains(key);

    /// <summary>The window tells here what happens, and so does a test.</summary>
    public static void Feed(InputEvent happening) => waiting.Add(happening);

    /// <summary>The rest of the frame does not hear of a key that somebody has used up.</summary>
    internal static void Hide(Key key)
    {
        keysWentDown.Remove(key);
        keysHeld.Remove(key);
    }

    internal static void BeginFrame()
    {
        events.Clear();
        events.AddRange(waiting);
        waiting.Clear();
        keysWentDown.Clear();
        PointerWentDown = PointerWentUp = false;
        LetTouchesRest();
        foreach (var happening in events)
            Take(happening);
    }

    private static void LetTouchesRest()
    {
        touches.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = Vector2.Zero };
    }

    private static void Take(in InputEvent happening)
    {
        switch (happening.Kind)
        {
            case InputKind.PointerDown:
                PointerPosition = happening.Position;
                PointerWentDown = IsPointerHeld = true;
                touches.Add(new Touch(happening.Pointer, TouchPhase.Began, happening.Position, Vector2.Zero));
                break;
            case InputKind.PointerMove:
                PointerPosition = happening.Position;
                MoveTouch(happening, TouchPhase.Moved);
                break;
            case InputKind.PointerUp or InputKind.PointerLost:
                PointerPosition = happening.Position;
                PointerWentUp = true;
                MoveTouch(happening, TouchPhase.Ended);
                IsPointerHeld = touches.Exists(static touch => touch.Phase != TouchPhase.Ended);
                break;
            case InputKind.KeyDown:
                if (!happening.IsRepeated)
                    keysWentDown.Add(happening.Key);
                keysHeld.Add(happening.Key);
                break;
            case InputKind.KeyUp:
                keysHeld.Remove(happening.Key);
                break;
        }
    }

    private static void MoveTouch(InputEvent happening, TouchPhase phase)
    {
        var place = touches.Count - 1;
        // A mouse goes on after its button was let go.
        while (place >= 0 && (touches[place].Id != happening.Pointer || touches[place].Phase == TouchPhase.Ended))
            place--;
        if (place < 0)
            return;
        var touch = touches[place];
        var movement = touch.Movement + happening.Position - touch.Position;
        // A touch that began in this frame shows that first.
        if (touch.Phase == TouchPhase.Began && phase == TouchPhase.Moved)
            phase = TouchPhase.Began;
        touches[place] = touch with { Phase = phase, Position = happening.Position, Movement = movement };
    }
}
