namespace Quellmoor.Game;

/// <summary>Shows the landscape of the present battle in a window.</summary>
public sealed class UiStageBackgroundLoader : Component
{
    private Image? _image;

    protected override void OnEnabled()
    {
        _image ??= Owner.Get<Image>();
        if (GM.GetWorld()?.Contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg is { } place
            && place.Owner.GetBelow<SpriteRenderer>() is { } landscape)
            _image?.Sprite = landscape.Sprite;
    }
}
