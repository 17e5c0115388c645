/*
 * Shows a portrait or border in a list, with marks for new, selected, locked and equipped. Set
 * stores the index, kind and click action; the marks are set one by one afterwards. SetNotify
 * depends on the kind that Set stored, so Set comes first.
 */
namespace Quellmoor.Game;

/// <summary>A portrait or a border to choose, with marks for what it is to the player.</summary>
public sealed class UiIconSlot : Component
{
    public enum ICON_TYPE
    {
        PORTRAIT, BORDER, MAX,
    }

    private Image _imageIcon;
    private SceneObject _imageNotify;
    private SceneObject _objectSelected;
    private SceneObject _objectLock;
    private SceneObject _objectEquipped;
    private Action<int>? _onClickEvent;
    private ICON_TYPE _iconType;

    public int Index { get; private set; }

    /// <summary>
    /// The lock mark itself is the record; no field stands behind it.
    /// </summary>
    public bool IsLocked => _objectLock.ActiveSelf;

    public void Set(int index, Sprite? sprite, ICON_TYPE iconType, Action<int> onClick)
    {
        Index = index;
        _iconType = iconType;
        _onClickEvent = onClick;
        _imageIcon.Sprite = sprite;
    }

    /// <summary>New is what nobody has looked at yet.</summary>
    public void SetNotify(int index)
    {
        // The kind chooses which list of new things is asked. It looks for the index passed in,
        // not the stored one, and any other kind leaves the mark as it is.
        if (_iconType == ICON_TYPE.PORTRAIT)
            _imageNotify.SetActive(UserManager.Instance.FirstAcquiredPortrait.Contains(index));
        else if (_iconType == ICON_TYPE.BORDER)
            _imageNotify.SetActive(UserManager.Instance.FirstAcquiredBorder.Contains(index));
    }

    public void SetSelect(bool isSelected) => _objectSelected.SetActive(isSelected);

    public void SetLock(bool isLocked) => _objectLock.SetActive(isLocked);

    public void SetEquippped(bool isEquipped) => _objectEquipped.SetActive(isEquipped);

    public void OnClickIcon() => _onClickEvent?.Invoke(Index);
}
