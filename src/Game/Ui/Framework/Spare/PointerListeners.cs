namespace Quellmoor.Game;

/// <summary>Calls somebody when its object is pressed.</summary>
public sealed class PointerDownListener : Component, IPointerDown
{
    public Action? onPointerDown { get; set; }

    public void OnPointerDown(PointerEvent pointer) => onPointerDown?.Invoke();
}

/// <summary>Calls somebody when a pressed pointer leaves its object.</summary>
public sealed class PointerExitListener : Component, IPointerExit
{
    public Action? onPointerExit { get; set; }

    public void OnPointerExit(PointerEvent pointer) => onPointerExit?.Invoke();
}
