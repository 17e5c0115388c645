/*
 * Looks up the link under the click in the text of its own object and raises the event with it;
 * without text or link nothing happens.
 */
namespace Quellmoor.Game;

/// <summary>Tells which link of a text was clicked.</summary>
public sealed class TMProHyperLink : Component, IPointerClick
{
    private RichText? _textMeshPro;
    private readonly UiEvent<string> _onClickHyperLinkEv = new();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (_textMeshPro?.LinkAt(pointer.Position) is { } link)
            _onClickHyperLinkEv.Invoke(link);
    }

    protected override void OnStarted() => _textMeshPro ??= Owner.Get<RichText>();
}
