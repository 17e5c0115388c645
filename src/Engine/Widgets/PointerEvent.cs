using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>What a pointer is doing; the same object from its press to its release.</summary>
public sealed class PointerEvent
{
    /// <summary>-1 for the left mouse button, else the finger's number from 0.</summary>
    public int PointerId { get; internal init; }

    /// <summary>In pixels of the screen.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last event.</summary>
    public Vector2 Movement { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The press became the drag of something else, such as a list, or the system ended it. What was pressed is let go, but not meant.</summary>
    public bool IsBrokenOff { get; internal set; }

    /// <summary>The object that is being dragged, or would be if the pointer moved on.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The uppermost object under the pointer.</summary>
    public SceneObject? Under { get; internal set; }

    /// <summary>Everything under the pointer, the uppermost first.</summary>
    public List<Graphic> AllUnder { get; } = [];

    /// <summary>The object that heard the press and will hear the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The second press of a double click: some hands make one of every click.</summary>
    public bool IsSecond { get; internal set; }

    internal SceneObject? Clicked { get; set; }
}

/// <summary>Hears when it is pressed.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Hears when the pointer that pressed it is lifted, wherever that is.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Hears a press and a release on the same object without a drag between them.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Hears when a pressed pointer comes onto it or something on it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

/// <summary>Hears when a pressed pointer leaves it or is lifted.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Can be dragged.</summary>
public interface IDrag
{
    /// <summary>Pressed, here or on something that stands on it: a drag may follow.</summary>
    void OnGrabbed(PointerEvent pointer) { }

    void OnDrag(PointerEvent pointer);
}

/// <summary>Hears when the drag of its own object begins.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

/// <summary>Hears when the drag of its own object ends, after whatever it was dropped on.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Takes what is dropped on it.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

/// <summary>Hears the mouse wheel.</summary>
public interface IScroll
{
    void OnScroll(Vector2 turn);
}
