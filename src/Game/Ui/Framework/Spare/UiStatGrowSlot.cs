/*
 * Fills a row with the name of a stat and its values. The overloads of SetStat stand for three
 * looks: old and new value, one value, or the name alone, and each sets the visibility of the
 * value and of _objectMax anew.
 */
namespace Quellmoor.Game;

/// <summary>A value before and after.</summary>
public class UiStatGrowSlot : Component
{
    protected RichText _textName;
    protected RichText? _textPrevStat;
    protected RichText _textNextStat;
    protected SceneObject? _objectMax;
    protected UiTransform? _rectText;
    protected UiTransform? _rectStatBig;

    public virtual void SetStat(string name, string prev, string next)
    {
        _textPrevStat?.Text = prev;
        SetStat(name, next);
        // Has to follow the shorter overload, which hides this object.
        _objectMax?.SetActive(true);
    }

    public virtual void SetStat(string name, string value)
    {
        _textName.Text = name;
        _textNextStat.Text = value;
        _textNextStat.Owner.SetActive(true);
        _objectMax?.SetActive(false);
    }

    /// <summary>A name alone has the whole row.</summary>
    public virtual void SetStat(string name)
    {
        _textName.Text = name;
        _textNextStat.Owner.SetActive(false);
        _objectMax?.SetActive(false);
        // Without both rectangles the name keeps the room it has.
        if (_rectText is not null && _rectStatBig is not null)
            _rectText.SetOffsets(_rectStatBig.OffsetMin, _rectStatBig.OffsetMax);
    }

    public void SetTextColor(Color color) => _textName.Color = color;
}
