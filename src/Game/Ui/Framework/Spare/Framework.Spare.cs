/*
 * Gives a range of partial UI classes small extra members: getters, setters and short actions on
 * their own fields. The blocks do not depend on each other; each works with the state of its own
 * class. Order matters in a few of them: the help button's topics must be set before its index,
 * equipment slots are created before reward slots so that they appear first, and a toast that
 * slides out closes its window only at the end.
 */
using System.Numerics;

namespace Quellmoor.Game;

public sealed partial class SkeletonGraphicCostumeController
{
    public string? CostumeName => _costumeData?.Name;

    /// <summary>
    /// MAX is the answer while no costume is set.
    /// </summary>
    public COSTUME_EQUIP_TYPE CostumeEquipType => _costumeData?.EquipType ?? COSTUME_EQUIP_TYPE.MAX;

    /// <summary>Gives the figure its own weapons back.</summary>
    public void RemoveCostume()
    {
        // From here on CostumeName is null and CostumeEquipType is MAX, even if there is no
        // skeleton to change.
        _costumeData = null;
        _skeletonGraphic?.Skeleton?.Wear(null);
        _skeletonGraphic?.MarkDirty();
    }
}

public sealed partial class UiSpineIllustDisplayWindow
{
    /// <summary>
    /// Reads X alone, so it describes the whole scale only where the parent is scaled evenly.
    /// Without a parent it is 1.
    /// </summary>
    public float GetGlobalScale() => Owner.Parent?.Transform.WorldScale.X ?? 1;
}

public sealed partial class SafeAreaPadding
{
    public static ScreenOrientation GetCurrentOrientation() => Display.Orientation;
}

public sealed partial class UiAutoHeroSlotSize
{
    /// <summary>Shares from the lower left.</summary>
    public void ChangeAlignment(Vector2 alignment) => _gridLayout.ChildAlignment = alignment;
}

public sealed partial class UiHelpButton
{
    /// <summary>The topics of the window. Without any there is no button.</summary>
    public void SetInfo(List<int>? helpIdx)
    {
        // A null or empty list hides the button and leaves the earlier topics and click handler in
        // place.
        Owner.SetActive(helpIdx is { Count: > 0 });
        if (helpIdx is not { Count: > 0 })
            return;
        _helpIdx = helpIdx;
        // Back to the first topic, so SetIdx has to be called after SetInfo to have an effect.
        _currentTab = 0;
        // SetInfo may run many times on one button; without clearing, each run would add another
        // OnClickHelp to the same press. Handlers added elsewhere are removed too.
        _button.Click.Clear();
        _button.Click.Add(OnClickHelp);
    }

    /// <summary>Which topic comes first; it may follow the tabs of the window.</summary>
    public void SetIdx(int idx) => _currentTab = idx;
}

public sealed partial class UiHelpPopupWindow
{
    private Image? _imageInfo;

    public void SetValue(int group)
    {
        // The dropdown raises no event here, so the page is refreshed by the explicit call that
        // follows.
        _dropdownList.SetWithoutEvent(group);
        RefreshInfo();
    }
}

public sealed partial class InputFilter
{
    /// <summary>Whether something stands there that nobody could have typed.</summary>
    public bool IsFiltering() => Owner.Get<InputField>() is { } field && StringFilter.IsFiltering(field.Text, _filterType);
}

public partial class UiBaseReuseSlot
{
    public UiReuseScrollView? ReuseScrollView => _scroll;
}

public sealed partial class MainUiController
{
    public static void OpenBattleUi()
    {
        // In a locked world the call does nothing.
        if (!GM.IsLockedWorld())
            UIManager.Instance.OpenWindow<UiBattleWindow>();
    }
}

public abstract partial class BaseCurveTimer
{
    public bool IsPlaying => _isPlay;
}

public sealed partial class UiTimer
{
    /// <summary>Kept for who started it.</summary>
    public DateTime StartTime { get; private set; }

    /// <summary>
    /// Stores the moment and nothing else; the timer is not started by it.
    /// </summary>
    public void SetStartTime(DateTime startTime) => StartTime = startTime;
}

public sealed partial class UiScrollHandler
{
    public void SetButtonInteraction(bool isActive)
    {
        // The dots and both arrows are switched together, so that no way of paging stays open
        // while the others are off.
        foreach (var dot in _buttonCategory)
            dot.Interactable = isActive;
        _buttonLeft.Interactable = isActive;
        _buttonRight.Interactable = isActive;
    }
}

public sealed partial class UiRewardDetailPopupWindow
{
    /// <summary>
    /// The amount of the reward plays no part, since the card shows how many the player has.
    /// </summary>
    public void SetReward(Reward reward) => SetReward(reward.RewardType, reward.Index);
}

public partial class UiRewardListPopupWindow
{
    /// <summary>
    /// Adds one slot after those already there.
    /// </summary>
    public void SetReward(Reward reward) => SetRewards([reward], isSort: false);

    /// <summary>Pieces of equipment that have become better come before the rewards.</summary>
    public void SetRewards(List<int> updatedEquipments, List<Reward> rewards, bool isSort)
    {
        // Equipment that the player has no record of is left out.
        foreach (var idx in updatedEquipments.Where(static idx => UserManager.Instance.FindEquipmentBagData(idx) is not null))
        {
            var slot = _spawnPool.CreateSlot<UiEquipmentSlot>(_layoutGroup.Owner);
            slot?.SetEquipmentSlot(idx);
            // Hide also appends to _slots, which sets the order of appearance: two pieces of
            // equipment and three rewards take places 0 to 1 and 2 to 4.
            Hide(slot);
        }
        foreach (var reward in SortRewards(rewards, isSort))
            Hide(CreateRewardSlot(reward));
        // Started once after both loops, so that equipment and rewards appear in one run.
        Reveal();
    }
}

public partial class UiRewardSlot
{
    /// <summary>
    /// Replaces the click action without redrawing the reward; null makes a click open the reward's
    /// card.
    /// </summary>
    public void SetEvent(Action<UiRewardSlot>? ev) => _onClickRewardSlot = ev;
}

public sealed partial class UiBaseMenuTab
{
    /// <summary>
    /// An index outside the tabs gives null instead of failing.
    /// </summary>
    public Image? GetButtonImage(int tabIndex) => _imageTabButtons.IsValid(tabIndex) ? _imageTabButtons[tabIndex] : null;

    public void ScrollToTabIndex(int tabIndex)
    {
        // Without a button at that index the list does not move.
        if (GetButton(tabIndex) is { } button)
            ScrollToTab(button.Owner.Ui);
    }

    public void ScrollToTab(UiTransform transform) => _scrollRect?.ScrollCenterOnItem(transform);
}

public sealed partial class UiTabCtrl
{
    /// <summary>Which one it is to its window.</summary>
    public int Index { get; set; }
}

public abstract partial class UiTabStylePopupWindow
{
    /// <summary>
    /// Does nothing if the current window is of another type or there is none, so callers need not
    /// check which tab is open.
    /// </summary>
    public void IfCurrentThenRefresh<T>() where T : UiBaseWindow => (_currentWindow as T)?.RefreshWindow();

    public void OnClickSubTab(int index) => OpenWindowSubTab(index);
}

public sealed partial class UiSimpleTabToggle
{
    private Image? _iconImage;

    public void SetIconImage(Sprite? sprite)
    {
        // The icon is optional; without a living image the sprite is ignored.
        if (_iconImage.IsAlive())
            _iconImage.Sprite = sprite;
    }
}

public sealed partial class UiTextTabSlot
{
    public Button TabButton => _button;

    public void SetTabColor(Color tabColor) => _imageTab.Color = tabColor;
}

public abstract partial class UiBaseWindow
{
    public UiTransform CachedRectTransform => Owner.Ui;

    /// <summary>None for a window that has no canvas of its own.</summary>
    public Canvas? CachedCanvas => Owner.Get<Canvas>();
}

public sealed partial class UiFullScreenTopBar
{
    public void SetEmptyCost() => SetCostTypes([]);

    /// <summary>
    /// Type and index must both match; the same type with another index does not count.
    /// </summary>
    public bool Contains(REWARD_TYPE type, int typeIdx) => _costTypes.Contains((type, typeIdx));
}

public sealed partial class UiLoadingPopupWindow
{
    /// <summary>
    /// Needs the same delegate that was added; a lambda written anew would not match.
    /// </summary>
    public static void RemoveEventEndLoading(Action func) => _eventEndLoading.Remove(func);
}

public sealed partial class UiNotifyLock
{
    public void SetLock(NOTIFY_LOCK_TYPE type)
    {
        _type = type;
        // Applies the new type at once instead of at the next change of size.
        OnSizeChanged();
    }
}

public sealed partial class UiPopupCameraRotate
{
    /// <summary>
    /// Sets only the target value; the view itself is not turned here.
    /// </summary>
    public void AnimateViewAngle(float value) => _targetViewRotateValue = value;
}

public sealed partial class UiRequireCostSlot
{
    /// <summary>Whether what the player has stands before the price.</summary>
    public void SetDisplayResource(bool isDisplay) => _isDisplayMyResource = isDisplay;

    public void SetCostPriceValue(int price) => ShowText(price.ToCount());
}

public abstract partial class UiStaticPopupWindow<T>
{
    /// <summary>The next one is made anew.</summary>
    public static void Unload()
    {
        // The object is destroyed only if there is an instance, but the field is emptied in either
        // case, so no reference to a destroyed window remains.
        if (IsInstance())
            _instance!.Owner.Destroy();
        _instance = null;
    }
}

public sealed partial class UiTweenWindowLoading
{
    public void SetAnimationType(ANIMATION_TYPE type) => _animationType = type;

    /// <summary>For a window that hides itself without closing.</summary>
    public static void StopCurrentSequencce()
    {
        foreach (var tween in _opening)
            tween.Pause();
        // Empties the entries but keeps the array and its length for later openings.
        Array.Clear(_opening);
    }

    /// <summary>A panel at the right edge slides in, a little too far at first, or out; then its window closes.</summary>
    public static void RightToast(UiBaseWindow window, SceneObject panel, bool isOpen)
    {
        Tweens.Kill(panel.Transform);
        if (isOpen)
        {
            // A panel 300 wide starts at 340, slides to -20 in 0.4 seconds and settles at 0 in
            // another 0.3. Closing moves it to 360 in 0.4 seconds, and only then is Quit called,
            // so the window stays open during the slide.
            panel.Ui.AnchoredPosition = new Vector2(panel.Ui.Width + 40, 0);
            new Sequence().Append(panel.Ui.MoveAnchoredX(-20, 0.4f).SetEase(Ease.OutFlash))
                .Append(panel.Ui.MoveAnchoredX(0, 0.3f).SetEase(Ease.OutBack)).Play();
        }
        else
            new Sequence().Append(panel.Ui.MoveAnchoredX(panel.Ui.Width + 60, 0.4f).SetEase(Ease.OutFlash)).OnDone(window.Quit).Play();
    }
}
