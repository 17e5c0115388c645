using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Finds what lies under the pointer and tells it of presses, clicks, drags and drops.</summary>
/// <remarks>
/// The uppermost graphic is asked first; what its object does not handle goes to the parents. Every handler on the object that does
/// hears it, the engine's widgets before the game's own components. A mouse without a pressed button touches nothing, like a lifted finger.
/// </remarks>
public static class PointerEvents
{
    private const float DragThreshold = 20;   // in units of a screen 1080 wide; many hands slip by half of it while they press
    private const ulong DoubleClick = 400_000_000;   // nanoseconds between its two clicks, at most
    private const int LeftButton = -1;
    private const int RightButton = -2;

    private static readonly Dictionary<int, PointerEvent> pointers = [];
    private static readonly List<Component> handlers = [];
    private static readonly List<Graphic> found = [];

    /// <summary>What was clicked last, and in which window: it may be gone by now.</summary>
    private static (SceneObject? Target, SceneObject? Window, Vector2 Place, ulong Nanoseconds) latest;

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

    /// <summary>A click on the middle of an object that no pointer makes.</summary>
    internal static void Click(SceneObject target)
    {
        var place = target.Ui.WorldBounds.Center;
        var pointer = new PointerEvent { PointerId = LeftButton, Position = place, PressPosition = place, Under = target };
        Tell<IPointerClick>(target, pointer, static (handler, it) => handler.OnPointerClick(it));
    }

    /// <summary>Whether a press on its middle would reach it.</summary>
    public static bool IsOnTop(SceneObject target)
    {
        FindAll(target.Ui.WorldBounds.Center, found);
        return found.Count > 0 && IsRound(target, found[0].Owner);
    }

    /// <summary>Whatever is carried goes back where it was, as if it had never been dropped.</summary>
    public static void CancelDrags()
    {
        foreach (var pointer in pointers.Values)
        {
            if (!pointer.IsDragging)
                continue;
            pointer.IsDragging = false;
            Tell<IEndDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnEndDrag(it));
            pointer.Dragged = null;
        }
    }

    internal static void Dispatch()
    {
        for (var i = 0; i < Input.Events.Count; i++)
        {
            var happening = Input.Events[i];
            if (happening.Pointer == RightButton)
                continue;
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
                case InputKind.PointerLost:
                    Lose(happening.Pointer);
                    break;
                case InputKind.Wheel:
                    Turn(happening.Position);
                    break;
                default:
                    KeyFocus.Take(happening);
                    break;
            }
        }
    }

    private static void Press(in InputEvent happening)
    {
        // The system may have kept the last release for itself.
        Lose(happening.Pointer);
        var pointer = pointers[happening.Pointer] = new PointerEvent { PointerId = happening.Pointer };
        pointer.PressPosition = pointer.Position = happening.Position;
        Look(pointer);
        var under = pointer.Under;
        KeyFocus.Leave();
        if (InputField.Focused is { } field && !IsRound(field.Owner, under))
            field.Unfocus();
        pointer.Pressed = FindHandler<IPointerDown>(under) ?? FindHandler<IPointerUp>(under);
        pointer.Clicked = FindHandler<IPointerClick>(under);
        pointer.IsSecond = happening.Nanoseconds - latest.Nanoseconds is > 0 and <= DoubleClick && !IsDrag(pointer.Position - latest.Place);
        if (!IsMeant(pointer))
            pointer.Pressed = pointer.Clicked = null;
        pointer.Dragged = FindHandler<IDrag>(under);
        Tell<IDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnGrabbed(it));
        Tell<IPointerDown>(pointer.Pressed, pointer, static (handler, it) => handler.OnPointerDown(it));
    }

    /// <summary>
    /// The second click of a double click would hit what the first one has just brought under the pointer. Only the same object may hear
    /// both, or one of the same name in the same window, such as the next row of a list.
    /// </summary>
    private static bool IsMeant(PointerEvent pointer)
    {
        if (!pointer.IsSecond || pointer.Clicked is not { } target || latest.Target is not { } before || target == before)
            return true;
        return target.Name == before.Name && WindowOf(target) == latest.Window;
    }

    /// <summary>The part of its canvas in which it lies.</summary>
    private static SceneObject WindowOf(SceneObject at)
    {
        while (at.Parent is { } parent && parent.Get<Canvas>() is null)
            at = parent;
        return at;
    }

    private static void Move(in InputEvent happening)
    {
        if (!pointers.TryGetValue(happening.Pointer, out var pointer))
            return;
        Follow(pointer, happening.Position);
        if (!pointer.Dragged.IsAlive() || (!pointer.IsDragging && !BeginDrag(pointer)))
            return;
        Tell<IDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnDrag(it));
    }

    /// <summary>A drag that takes the pointer away from a button also ends the press: it will be no click.</summary>
    private static bool BeginDrag(PointerEvent pointer)
    {
        if (!IsDrag(pointer.Position - pointer.PressPosition))
            return false;
        pointer.IsDragging = true;
        Tell<IBeginDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnBeginDrag(it));
        if (pointer.Pressed != pointer.Dragged)
        {
            BreakOff(pointer);
            pointer.Pressed = null;
        }
        pointer.Clicked = null;
        return true;
    }

    private static bool IsDrag(Vector2 way) => way.Length() >= DragThreshold * Display.Size.X / 1080;

    private static void Release(in InputEvent happening)
    {
        if (!pointers.Remove(happening.Pointer, out var pointer))
            return;
        Follow(pointer, happening.Position);
        Tell<IPointerUp>(pointer.Pressed, pointer, static (handler, it) => handler.OnPointerUp(it));
        if (pointer.Clicked is { } clicked && FindHandler<IPointerClick>(pointer.Under) == clicked)
        {
            latest = (clicked, WindowOf(clicked), pointer.Position, happening.Nanoseconds);
            Tell<IPointerClick>(clicked, pointer, static (handler, it) => handler.OnPointerClick(it));
        }
        if (pointer.IsDragging)
        {
            Tell<IDrop>(FindHandler<IDrop>(pointer.Under), pointer, static (handler, it) => handler.OnDrop(it));
            Tell<IEndDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnEndDrag(it));
        }
        MoveOnto(pointer, null);
    }

    /// <summary>Whatever was pressed or carried is as before.</summary>
    private static void Lose(int id)
    {
        if (!pointers.Remove(id, out var pointer))
            return;
        BreakOff(pointer);
        if (pointer.IsDragging)
            Tell<IEndDrag>(pointer.Dragged, pointer, static (handler, it) => handler.OnEndDrag(it));
        MoveOnto(pointer, null);
    }

    private static void BreakOff(PointerEvent pointer)
    {
        pointer.IsBrokenOff = true;
        Tell<IPointerUp>(pointer.Pressed, pointer, static (handler, it) => handler.OnPointerUp(it));
    }

    private static void Turn(Vector2 turn)
    {
        FindAll(Input.PointerPosition, found);
        var target = found.Count > 0 ? FindHandler<IScroll>(found[0].Owner) : null;
        Tell<IScroll, Vector2>(target, turn, static (handler, way) => handler.OnScroll(way));
    }

    private static void Follow(PointerEvent pointer, Vector2 position)
    {
        pointer.Movement = position - pointer.Position;
        pointer.Position = position;
        Look(pointer);
    }

    private static void Look(PointerEvent pointer)
    {
        FindAll(pointer.Position, pointer.AllUnder);
        MoveOnto(pointer, pointer.AllUnder.Count > 0 ? pointer.AllUnder[0].Owner : null);
    }

    /// <summary>From a button onto its own label it has not left the button.</summary>
    private static void MoveOnto(PointerEvent pointer, SceneObject? under)
    {
        var before = pointer.Under;
        if (before == under)
            return;
        pointer.Under = under;
        for (var at = before; at.IsAlive() && !IsRound(at, under); at = at.Parent)
            Tell<IPointerExit>(at, pointer, static (handler, it) => handler.OnPointerExit(it));
        for (var at = under; at.IsAlive() && !IsRound(at, before); at = at.Parent)
            Tell<IPointerEnter>(at, pointer, static (handler, it) => handler.OnPointerEnter(it));
    }

    private static bool IsRound(SceneObject outer, SceneObject? inner)
    {
        while (inner is not null && inner != outer)
            inner = inner.Parent;
        return inner is not null;
    }

    /// <summary>The nearest object that handles it.</summary>
    private static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var at = from; at.IsAlive(); at = at.Parent)
        {
            for (var i = 0; i < at.Components.Count; i++)
            {
                if (Hears<T>(at.Components[i]))
                    return at;
            }
        }
        return null;
    }

    private static bool Hears<T>(Component component) where T : class =>
        component is T && component.Enabled && component is not Selectable { IsOnlySeen: true };

    private static void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class =>
        Tell<T, PointerEvent>(target, pointer, tell);

    private static void Tell<T, TNews>(SceneObject? target, TNews news, Action<T, TNews> tell) where T : class
    {
        if (!target.IsAlive())
            return;
        // A handler may raise other events: those stand behind these in the list while they are told.
        var first = handlers.Count;
        Collect<T>(target, isWidget: true);
        Collect<T>(target, isWidget: false);
        var end = handlers.Count;
        for (var i = first; i < end; i++)
            Guard.Run((handlers[i], news, tell), static call => call.tell((T)(object)call.Item1, call.news));
        handlers.RemoveRange(first, end - first);
    }

    private static void Collect<T>(SceneObject target, bool isWidget) where T : class
    {
        for (var i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if ((component is Selectable or ScrollView) == isWidget && Hears<T>(component))
                handlers.Add(component);
        }
    }
}
