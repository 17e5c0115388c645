namespace Quellmoor.Engine;

/// <summary>Hands presses and releases of any object to listeners.</summary>
public class EventTrigger : Component, IPointerDown, IPointerUp
{
    public UiEvent<PointerEvent> Down { get; set; } = new();

    public UiEvent<PointerEvent> Up { get; set; } = new();

    public void OnPointerDown(PointerEvent pointer) => Down.Invoke(pointer);

    public void OnPointerUp(PointerEvent pointer) => Up.Invoke(pointer);
}
