/*
 * Draws one title with its condition and stats, and shows the one button that fits its state. Set
 * fills in texts and callbacks but leaves State alone, so UpdateButtonState must follow before
 * State or SortOrder is read. Clicks hand the title's index to the callbacks given to Set.
 */
namespace Quellmoor.Game;

/// <summary>A title: how it is earned, what it adds, and what the player can do with it now.</summary>
public sealed class UiTitleSlot : Component
{
    public enum BUTTON
    {
        NOTOWNED, ACQUIRE, EQUIPMENT, EQUIPPED,
    }

    /// <summary>
    /// Must stay above every title index, or the two groups would mix.
    /// </summary>
    private const int OwnedFirst = 10_000_000;

    private SceneObject _imageNew;
    private RichText _textTitle;
    private RichText _textCondition;
    private RichText _textStat;
    private RichText _textEquipStat;
    private SceneObject[] _objectButtons = new SceneObject[4];
    private Action<int>? _onClickAcquire;
    private Action<int>? _onClickEquipment;

    public int Index { get; private set; }

    public BUTTON State { get; private set; }

    /// <summary>
    /// Also true for a title that is earned but not yet acquired.
    /// </summary>
    public bool IsOwned => State != BUTTON.NOTOWNED;

    /// <summary>
    /// Meant for descending order: an owned title 5 gives 10000005 and goes before an unowned title
    /// 9, which gives 9.
    /// </summary>
    public int SortOrder => (IsOwned ? OwnedFirst : 0) + Index;

    public void Set(TitleTable.TitleData titleData, Action<int> onClickAcquire, Action<int> onClickEquipment)
    {
        Index = titleData.idx;
        _onClickAcquire = onClickAcquire;
        _onClickEquipment = onClickEquipment;
        _textTitle.Text = LocalizeUtil.GetText(titleData.name_idx);
        _textCondition.Text = LocalizeUtil.GetText(titleData.description_idx);
        ShowStat(_textStat, titleData.stat_list);
        ShowStat(_textEquipStat, titleData.equip_stat_list);
    }

    public void UpdateButtonState()
    {
        var equipped = UserManager.Instance.PlayerData?.title_idx ?? 0;
        // The first match wins, so the worn title never offers to be equipped again. A title_idx
        // of 0, or no player data, counts as wearing the default title.
        SetActiveButton(
            Index == (equipped == 0 ? GameUtil.DEFAULT_TITLE_IDX : equipped) ? BUTTON.EQUIPPED
            : UserManager.Instance.CanEquipTitle(Index) ? BUTTON.EQUIPMENT
            : QuestUtil.GetTitleAchieved(Index) ? BUTTON.ACQUIRE
            : BUTTON.NOTOWNED);
    }

    public void OnClickAcquire() => _onClickAcquire?.Invoke(Index);

    public void OnClickEquipment() => _onClickEquipment?.Invoke(Index);

    /// <summary>The whole line goes where there is nothing to tell.</summary>
    private static void ShowStat(RichText text, List<Stat> stats)
    {
        // Only the first stat is shown, however many there are.
        text.Text = stats is [var stat, ..] ? stat.ToText() : "";
        text.Owner.Parent!.SetActive(stats.Count > 0);
    }

    private void SetActiveButton(BUTTON button)
    {
        State = button;
        // The button's value is its place in the array, so both must keep one order.
        _objectButtons.ShowOnly((int)button);
        _imageNew.SetActive(button == BUTTON.ACQUIRE);
    }
}
