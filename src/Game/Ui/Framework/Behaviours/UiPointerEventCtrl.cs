namespace Quellmoor.Game;

/// <summary>Can be pressed like a button, but only tells of it and looks the same.</summary>
public sealed class UiPointerEventCtrl : Selectable, IPointerClick
{
    public UiEvent<PointerEvent> PointerClick { get; set; } = new();

    public UiEvent<PointerEvent> PointerDown { get; set; } = new();

    public UiEvent<PointerEvent> PointerUp { get; set; } = new();

    public void OnPointerClick(PointerEvent pointer) => PointerClick.Invoke(pointer);

    public override void OnPointerDown(PointerEvent pointer) => PointerDown.Invoke(pointer);

    public override void OnPointerUp(PointerEvent pointer) => PointerUp.Invoke(pointer);
}
