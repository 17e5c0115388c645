namespace Quellmoor.Game;

/// <summary>A picture that is seen only where the mask round it is not: the shape of the mask is cut out of it.</summary>
public sealed class UiCutoutMask : Image
{
    protected override void OnCreated()
    {
        Material = Material?.Copy(Material.Name) ?? new Material(nameof(UiCutoutMask));
        Material.IsOutsideMask = true;
    }
}
