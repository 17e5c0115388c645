namespace Quellmoor.Game;

/// <summary>A small picture for something that helps or harms a fighter.</summary>
public sealed class UiBuffIcon : Component
{
    private Image _imageIcon;

    public void SetBuffIcon(SPRITE_ATLAS_TYPE atlas, string iconName) => _imageIcon.Sprite = AtlasManager.Instance.GetSprite(atlas, iconName);
}
