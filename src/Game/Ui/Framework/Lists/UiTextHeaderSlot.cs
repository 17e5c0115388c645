namespace Quellmoor.Game;

/// <summary>A heading between the items of a list.</summary>
public sealed class UiTextHeaderSlot : UiBaseReuseSlot
{
    private RichText _text;

    public void SetText(string text) => _text.Text = text;
}
