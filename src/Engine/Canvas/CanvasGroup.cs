namespace Quellmoor.Engine;

/// <summary>Fades, blocks or frees everything below it at once.</summary>
public class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
}
