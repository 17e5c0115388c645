using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>What a person can do to a window.</summary>
public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,

    /// <summary>The system needs the finger for itself, such as for a wipe that changes the desktop. Nobody let go of anything.</summary>
    PointerLost,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
    Composition,
}

/// <summary>Keys by the system's numbers; letters and digits are their characters.</summary>
public enum Key
{
    None = 0,
    Backspace = 8,
    Tab = 9,
    Enter = 13,
    Escape = 27,
    Space = 32,
    A = 'a',
    C = 'c',
    V = 'v',
    X = 'x',
    Z = 'z',
    Delete = 127,
    F1 = 0x4000003A,
    F11 = 0x40000044,
    F12 = 0x40000045,
    Home = 0x4000004A,
    End = 0x4000004D,
    Right = 0x4000004F,
    Left = 0x40000050,
    Down = 0x40000051,
    Up = 0x40000052,
}

/// <summary>One thing that happened, as the window or a test tells it.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>-1 for the left mouse button, -2 for the right one, else the finger's number from 0.</summary>
    public int Pointer { get; init; }

    /// <summary>In pixels of the game's screen, from its lower left; for the wheel how far it turned.</summary>
    public Vector2 Position { get; init; }

    /// <summary>When the button or finger went down or up; 0 if nobody looked at a clock.</summary>
    public ulong Nanoseconds { get; init; }

    public Key Key { get; init; }

    /// <summary>The key has not been let go since it went down: that types on, but it presses nothing again.</summary>
    public bool IsRepeated { get; init; }

    public bool Shift { get; init; }

    /// <summary>Control, or the command key of a Mac.</summary>
    public bool Control { get; init; }

    /// <summary>Typed text, or text that is still being composed.</summary>
    public string? Text { get; init; }
}
