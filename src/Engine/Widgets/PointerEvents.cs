using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Finds what lies under the pointer and tells it of presses, clicks, drags and drops.</summary>
/// <remarks>The uppermost graphic is asked first; what it does not handle goes to its parents. Every handler on the object hears it.</remarks>
public static class PointerEvents
{
    private const float DragThreshold = 12;   // in units of a screen 1080 wide

    private static readonly Dictionary<int, PointerEvent> pointers = [];
    private static readonly List<Component> handlers = [];

    /// <summary>Everything under a place on the screen that can be hit, the uppermost first.</summary>
    public static void FindAll(Vector2 screen, List<Graphic> hits)
    {
        hits.Clear();
        var canvases = Canvas.Sorted;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].TakesHits)
                canvases[i].Hit(screen, hits);
        }
    }

    internal static void Dispatch()
    {
        foreach (var happening in Input.Events)
        {
            switch (happening.Kind)
            {
                case InputKind.PointerDown:
                    Press(happening);
                    break;
                case InputKind.PointerMove:
                    Move(happening);
                    break;
                case InputKind.PointerUp:
                    Release(happening);
                    break;
                case InputKind.Wheel:
                    Turn(happening);
                    break;
            }
        }
    }

    private static void Press(in InputEvent happening)
    {
        var pointer = pointers[happening.Pointer] = new PointerEvent { PointerId = happening.Pointer };
        pointer.PressPosition = pointer.Position = happening.Position;
        Look(pointer);
        pointer.Pressed = Tell<IPointerDown>(pointer.Under, pointer, static (handler, it) => handler.OnPointerDown(it));
        pointer.Clicked = FindHandler<IPointerClick>(pointer.Under);
        pointer.Pressed ??= pointer.Clicked;
        pointer.Dragged = FindHandler<IDrag>(pointer.Under);
    }

    private static void Move(in InputEvent happening)
    {
        if (!pointers.TryGetValue(happening.Pointer, out var pointer))
            return;
        pointer.Movement = happening.Position - pointer.Position;
        pointer.Position = happening.Position;
        var before = pointer.Under;
        Look(pointer);
        if (before != pointer.Under && before.IsAlive())
            Tell<IPointerExit>(before, pointer, static (handler, it) => handler.OnPointerExit(it));
        if (!pointer.Dragged.IsAlive())
            return;
        if (!pointer.IsDragging && !BeginDrag(pointer))
            return;
        TellOnly<IDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnDrag(it));
    }

    /// <summary>A drag that takes the pointer away from a button also ends the press: it will be no click.</summary>
    private static bool BeginDrag(PointerEvent pointer)
    {
        if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold * Display.Size.X / 1080)
            return false;
        pointer.IsDragging = true;
        TellOnly<IBeginDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnBeginDrag(it));
        if (pointer.Pressed != pointer.Dragged)
        {
            TellOnly<IPointerUp>(pointer.Pressed, pointer, static (handler, it) => handler.OnPointerUp(it));
            pointer.Pressed = null;
        }
        pointer.Clicked = null;
        return true;
    }

    private static void Release(in InputEvent happening)
    {
        if (!pointers.Remove(happening.Pointer, out var pointer))
            return;
        pointer.Movement = happening.Position - pointer.Position;
        pointer.Position = happening.Position;
        Look(pointer);
        TellOnly<IPointerUp>(pointer.Pressed, pointer, static (handler, it) => handler.OnPointerUp(it));
        if (pointer.Clicked.IsAlive() && FindHandler<IPointerClick>(pointer.Under) == pointer.Clicked)
            TellOnly<IPointerClick>(pointer.Clicked, pointer, static (handler, it) => handler.OnPointerClick(it));
        if (!pointer.IsDragging)
            return;
        Tell<IDrop>(pointer.Under, pointer, static (handler, it) => handler.OnDrop(it));
        TellOnly<IEndDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnEndDrag(it));
    }

    private static void Turn(in InputEvent happening)
    {
        var pointer = new PointerEvent { Position = Input.PointerPosition, Wheel = happening.Position };
        Look(pointer);
        Tell<IScroll>(pointer.Under, pointer, static (handler, it) => handler.OnScroll(it.Wheel));
    }

    private static void Look(PointerEvent pointer)
    {
        FindAll(pointer.Position, pointer.AllUnder);
        pointer.Under = pointer.AllUnder.Count > 0 ? pointer.AllUnder[0].Owner : null;
    }

    private static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var at = from; at.IsAlive(); at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                if (component is T && component.Enabled)
                    return at;
            }
        }
        return null;
    }

    /// <summary>Tells the nearest object that handles it and gives that object.</summary>
    private static SceneObject? Tell<T>(SceneObject? from, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        var target = FindHandler<T>(from);
        TellOnly(target, pointer, tell);
        return target;
    }

    private static void TellOnly<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        if (!target.IsAlive())
            return;
        handlers.Clear();
        foreach (var component in target.Components)
        {
            if (component is T && component.Enabled)
                handlers.Add(component);
        }
        // A handler may raise other events: walk a copy.
        foreach (var component in handlers.ToArray())
        {
            try
            {
                tell((T)(object)component, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
