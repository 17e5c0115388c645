/*
 * Shows a row for each summon level from the second on and lets the player claim the rewards in
 * order. SetGachaGroupType builds the slots for a group, and RefreshWindow then fills them and
 * sets their states, also after a successful claim. Slot i stands for Levels[i + 1], since the
 * first level has no slot; the claimed count is therefore also the index of the next slot to take.
 */
namespace Quellmoor.Game;

/// <summary>What the levels of a summon bring, from the second on; taken one after the other.</summary>
public sealed class UiGachaLevelRewardPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private readonly List<UiGachaLevelRewardSlot> _gachaLevelRewardSlots = [];
    private readonly SingleRequest _claim = new();
    private ScrollView _scrollRect;
    private SpawnPool _spawnPool;
    private GACHA_GROUP_TYPE _currentGachaGroupType;

    private int ClaimedCount => UserManager.Instance.FindGachaHistory((int)_currentGachaGroupType)?.reward_count ?? 0;

    private List<GachaGroupTable.GachaGroupData> Levels => TableManager.Instance.GachaGroupTableData.FindGroupData(_currentGachaGroupType) ?? [];

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public void Clear()
    {
        _spawnPool.DespawnAll();
        _gachaLevelRewardSlots.Clear();
    }

    public void SetGachaGroupType(GACHA_GROUP_TYPE groupType)
    {
        _currentGachaGroupType = groupType;
        Clear();
        for (var i = 1; i < Levels.Count; i++)
        {
            if (_spawnPool.CreateSlot<UiGachaLevelRewardSlot>(_scrollRect.Content!.Owner) is { } slot)
                _gachaLevelRewardSlots.Add(slot);
        }
        RefreshWindow();
        _scrollRect.ResetScrollPosition();
        // With all rewards taken there is no next slot, and the index would lie past the end.
        if (ClaimedCount < _gachaLevelRewardSlots.Count)
            StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(_scrollRect, _gachaLevelRewardSlots[ClaimedCount].Owner.Ui));
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        var levels = Levels;
        var reached = UserManager.Instance.GetGachaLevel(_currentGachaGroupType);
        var claimed = ClaimedCount;
        for (var i = 0; i < _gachaLevelRewardSlots.Count && i + 1 < levels.Count; i++)
        {
            var slot = _gachaLevelRewardSlots[i];
            var row = levels[i + 1];
            if (row.levelup_reward is [var reward, ..])
                slot.SetSlot(row.gacha_level, reward, OnClickSlot);
            // With levels 1 to 5, level 4 reached and 2 rewards claimed, slots 0 and 1 (levels 2
            // and 3) are DONE, slot 2 (level 4) is COMPLETE and slot 3 (level 5) is INCOMPLETE.
            slot.SetState(reached < row.gacha_level ? UiGachaLevelRewardSlot.STATE.INCOMPLETE
                : i < claimed ? UiGachaLevelRewardSlot.STATE.DONE : UiGachaLevelRewardSlot.STATE.COMPLETE);
        }
    }

    public void OnClickSlot(int level)
    {
        // Rewards start at level 2, so the next one due is the claimed count + 2: after 2 claims
        // level 4 may be sent, while level 5 has to wait.
        if (level > ClaimedCount + 2)
            UiUtil.SetSimpleMessage(StringId.CLAIM_EARLIER_FIRST);
        else
            _claim.Send<NetReceiveGachaLevelupReward>(
                callback => OnlineManager.Instance.SendGachaLevelupReward(_currentGachaGroupType, level, callback), OnReceiveGachaLevelupReward, static _ => { });
    }

    public void OnReceiveGachaLevelupReward(NetReceiveGachaLevelupReward ev)
    {
        // Goes first, and for a failed answer too; the redraw below reads the claimed count from
        // UserManager.
        OnlineManager.Instance.OnReceiveGachaLevelupReward(ev);
        if (!ev.IsOk)
            return;
        RefreshWindow();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GACHA);
        NotificationManager.Instance.RefreshGacha();
        UiUtil.OpenRewardList(ev.rewardList);
    }
}
