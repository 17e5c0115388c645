namespace Quellmoor.Engine;

/// <summary>Fades, blocks or frees everything below it at once.</summary>
public class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether buttons and the like below it can be used.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>Whether the pointer meets anything of this group; else it meets what lies behind.</summary>
    public bool BlocksHits { get; set; } = true;

    /// <summary>The groups round this one mean nothing below it.</summary>
    public bool IgnoresParents { get; set; }
}
