namespace Quellmoor.Game;

/// <summary>While the screen is a menu beside the world, the element asks its layout for another height.</summary>
public sealed class UiHeightBeside : Component
{
    private float _height;
    private float _uprightHeight;

    protected override void OnCreated() => _uprightHeight = Owner.Get<LayoutElement>()!.PreferredHeight;

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame() => Refresh();

    private void Refresh()
    {
        var element = Owner.Get<LayoutElement>()!;
        element.MinHeight = element.PreferredHeight = Display.IsMenu ? _height : _uprightHeight;
    }
}
