namespace Quellmoor.Game;

/// <summary>A small face with the frame of its grade and its weapon; whoever shows it fills it.</summary>
public sealed class UiSimpleCharFace : Component
{
    public Image _imgFace;
    public Image _imageEdge;
    public Image _imageWeapon;
}
