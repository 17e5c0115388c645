/*
 * Draws one selectable entry and reports its index when clicked. SetInfo replaces index, callback
 * and look together, so a reused slot keeps nothing of its previous entry.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>An entry to choose, with its picture or its number.</summary>
public sealed class UiReuseMenuSlot : UiBaseReuseSlot
{
    private RichText _textName;
    private ImageSelecter _imageBg;
    private ImageSelecter? _imageIcon;
    private int _index;

    public Action<int>? OnClickMenu { get; set; }

    public void SetInfo(int index, bool selected, Action<int>? action)
    {
        _index = index;
        OnClickMenu = action;
        // Picture 1 is the chosen look and 0 the plain one, for background and icon alike.
        var look = selected ? 1 : 0;
        _imageBg.Select(look);
        // The number stands in only where there is no living icon.
        _textName.Owner.SetActive(!_imageIcon.IsAlive());
        if (_imageIcon.IsAlive())
        {
            _imageIcon.Owner.SetActive(true);
            _imageIcon.Select(look);
        }
        else
        {
            _textName.Text = index.ToString(CultureInfo.InvariantCulture);
        }
    }

    public void OnClickButton() => OnClickMenu?.Invoke(_index);
}
