using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A name and a sentence beside a place on the screen.</summary>
public sealed class UiMiniTooltipPopupWindow : UiPopupWindow, IAddToEscape
{
    private RichText _textName;
    private RichText _textDescription;
    private UiTransform _rectForm;

    public void SetText(string name, string desc)
    {
        _textName.Text = name;
        _textDescription.Text = desc;
    }

    public void SetPosition(Vector3 pos) => _rectForm.Position = pos;
}
