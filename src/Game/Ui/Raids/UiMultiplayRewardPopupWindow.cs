/*
 * Lists one row for each reward group and scrolls to the one the player's rank falls in. SetInfo
 * keeps the rank, empties the list and fills it again; a later RefreshWindow finds rows there and
 * renews the rank text alone.
 */
namespace Quellmoor.Game;

/// <summary>What each place in the ranking of shared battles brings, with the player's own place marked.</summary>
public sealed class UiMultiplayRewardPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private const string NoRank = "-";

    private SpawnPool _spawnPool;
    private ScrollView _scrollSlots;
    private RichText _textMyRank;
    private readonly List<UiMultiplayRewardSlot> _slotInstances = [];
    private UiMultiplayRewardSlot? _selectedSlot;
    private int _rank;

    /// <summary>Below 1 for a player without a place.</summary>
    public void SetInfo(int rank)
    {
        _rank = rank;
        Clear();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        _textMyRank.Text = _rank < 1 ? StringId.OWN_PLACE(NoRank) : StringId.OWN_PLACE(_rank);
        if (_slotInstances.Count > 0)
            return;
        _selectedSlot = null;
        var group = UserUtil.MultiplayRankToGroup(_rank);
        // Index counts from 0 and groups from 1, so the first box belongs to group 1.
        foreach (var (i, box) in UserUtil.MultiplayRewards.Index())
            AddSlot(i + 1, box, group == i + 1);
        if (_selectedSlot is null)
            return;
        // The new rows get their positions from the layout, so it is rebuilt before one of them is
        // scrolled to.
        Layout.RebuildNow(Owner.Ui);
        _scrollSlots.ScrollCenterOnItem(_selectedSlot.Owner.Ui);
    }

    public void Clear()
    {
        // Pool and list are emptied together; entries left in the list would make RefreshWindow
        // return before it spawns anything.
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
    }

    private void AddSlot(int sequence, int rewardIdx, bool isSelected)
    {
        if (_spawnPool.CreateSlot<UiMultiplayRewardSlot>(_scrollSlots.Content!.Owner) is not { } slot)
            return;
        slot.SetInfo(sequence, rewardIdx, isSelected);
        _slotInstances.Add(slot);
        if (isSelected)
            _selectedSlot = slot;
    }
}
