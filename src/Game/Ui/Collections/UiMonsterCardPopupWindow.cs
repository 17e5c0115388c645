/*
 * Shows the cards of one district at a time, with a menu of districts and a row of shared rewards.
 * The chosen group_idx is the state everything hangs on: OnClickMenu sets it, and RefreshWindow
 * redraws menu, side dots, cards and progress from it. Single cards, the button for all and the
 * group rewards each send a request and come back to RefreshWindow, as does the MONSTER_CARD
 * event. Open builds the menu before its first OnClickMenu, which needs an entry for each
 * district.
 */
namespace Quellmoor.Game;

/// <summary>Cards of Strays by the districts where they were met: each grows by copies, and all together pay in steps.</summary>
public sealed class UiMonsterCardPopupWindow : UiBaseWindow
{
    private const int StepsOfGroup = 5;
    private const float MessageSeconds = 1;

    private readonly SingleRequest _request = new();
    private readonly List<UiMonsterCardSlot> _slotInstances = [];
    private readonly List<UiMonsterCardMenuSlot> _menuInstances = [];
    private readonly UiMonsterCardGroupRewardSlot[] _groupRewardSlots = new UiMonsterCardGroupRewardSlot[StepsOfGroup];

    /// <summary>Something waits in a district to the left or to the right, where the list may end before it.</summary>
    private readonly SceneObject[] _objectSideNotify = new SceneObject[2];
    private SpawnPool _spawnPool;
    private ScrollView _menuScrollView;
    private ScrollView _scrollRect;
    private RichText _textLevelProgress;
    private Button _buttonEnhanceAll;
    private int _currentGroupIndex;

    private static List<MonsterCardGroupTable.MonsterCardGroupData> Groups => TableManager.Instance.MonsterCardGroupTableData.Infos;

    /// <summary>With the cards that the party finds where it fights.</summary>
    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.MONSTER_CARD, RefreshWindow);
        // One menu entry for each row of Groups, in the same order; RefreshWindow and OnClickMenu
        // use one index for both.
        _spawnPool.CreateSlots(_menuInstances, Groups.Count, _menuScrollView.Content!.Owner);
        // The entries need their places now, because OnClickMenu below scrolls to one of them in
        // the same call.
        _menuScrollView.Content!.Owner.Ui.RebuildLayoutImmediate();
        var spoils = TableManager.Instance.StageTableData.FindData(UserManager.Instance.GetStageIdx())?.special_reward ?? [];
        // A district's item index is its group_idx plus a fixed offset, so the stage's special
        // rewards tell which district to open. Without a match the first is shown.
        var found = Groups.Find(group => spoils.Exists(spoil => spoil.RewardType == REWARD_TYPE.ITEM && spoil.Index == group.group_idx + UiUtil.MonsterCardItems));
        OnClickMenu((found ?? Groups[0]).group_idx);
    }

    public override void Quit()
    {
        // Comes before the window closes, as it does before the request for a whole group, so that
        // EnhanceManager deals with its MONSTER_CARD work first.
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.MONSTER_CARD);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        for (var i = 0; i < _menuInstances.Count; i++)
            _menuInstances[i].SetInfo(Groups[i], Groups[i].group_idx == _currentGroupIndex, OnClickMenu);
        // The dots are read from the menu entries, so this must follow the loop above. With the
        // third of five chosen, the left looks at the first two and the right at the last two; the
        // chosen one counts for neither.
        var shown = Groups.FindIndex(group => group.group_idx == _currentGroupIndex);
        _objectSideNotify[0].SetActive(_menuInstances.Take(shown).Any(static district => district.HasReward));
        _objectSideNotify[1].SetActive(_menuInstances.Skip(shown + 1).Any(static district => district.HasReward));
        RefreshCards();
        RefreshProgress();
        NotificationManager.Instance.RefreshCollectionMonsterCard();
    }

    public void OnClickMenu(int groupIdx)
    {
        _currentGroupIndex = groupIdx;
        RefreshWindow();
        // Another district starts at its top. RefreshWindow alone leaves the scroll position, so a
        // card that grows doesn't throw the player back.
        _scrollRect.ResetScrollPosition();
        _menuScrollView.ScrollCenterOnItem(_menuInstances[Groups.FindIndex(group => group.group_idx == groupIdx)].Owner.Ui);
    }

    public void OnClickMenuLeft() => ShowNeighbour(-1);

    public void OnClickMenuRight() => ShowNeighbour(1);

    public void OnClickEnhanceAllByGroup()
    {
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.MONSTER_CARD);
        _request.Send<NetMonsterCardEnhanceLevelAllByGroup>(
            heard => OnlineManager.Instance.SendEnhanceMonsterCardAllByGroup(_currentGroupIndex, heard),
            OnlineManager.Instance.OnReceiveEnhanceMonsterCardAllByGroup, OnReceiveEnhanceAlldByGroup);
    }

    private static List<MonsterCardTable.MonsterCardData> CardsOf(int groupIdx) => TableManager.Instance.MonsterCardTableData.FindGroupData(groupIdx) ?? [];

    /// <summary>
    /// Steps through positions in the list, not through group_idx, which needn't be consecutive;
    /// the position found is turned back into a group_idx.
    /// </summary>
    private void ShowNeighbour(int offset) =>
        OnClickMenu(Groups[GameUtil.GetLoopIndex(Groups.Count, Groups.FindIndex(group => group.group_idx == _currentGroupIndex), offset)].group_idx);

    private void RefreshCards()
    {
        var cards = CardsOf(_currentGroupIndex);
        _spawnPool.CreateSlots(_slotInstances, cards.Count, _scrollRect.Content!.Owner);
        // Each card gets RefreshWindow as its callback, because a change in one card can also move
        // the dots, the progress and the button for all.
        _slotInstances.Fill(cards, (slot, card) => slot.SetInfo(card, RefreshWindow));
        // Hidden slots are passed over, so that one kept in the list but not shown can't enable
        // the button.
        _buttonEnhanceAll.Interactable = _slotInstances.Exists(static slot => slot.Owner.ActiveSelf && slot.CanEnhance);
    }

    private void RefreshProgress()
    {
        var user = UserManager.Instance;
        var taken = user.GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE.MONSTER_CARD_GROUP, _currentGroupIndex);
        var progress = user.GetMonsterCardGroupProgress(_currentGroupIndex);
        var steps = TableManager.Instance.MonsterCardGroupRewardTableData.FindGroupData(_currentGroupIndex) ?? [];
        // The smaller count keeps both indexes in range when the table and the window disagree.
        for (var i = 0; i < Math.Min(steps.Count, _groupRewardSlots.Length); i++)
        {
            // A local of its own for each turn; the lambda runs only on a click, when a captured i
            // would have moved on to its final value.
            var step = steps[i].sequence;
            _groupRewardSlots[i].Set(steps[i], i > 0 ? steps[i - 1].require_level : 0, progress, i <= taken, () => TakeReward(step));
        }
        // Measured against the last step, or 0 if the district has none.
        _textLevelProgress.Text = $"{progress}/{steps.LastOrDefault()?.require_level ?? 0}";
    }

    private void TakeReward(int step) => _request.Send<NetMonsterCardReceiveGroupReward>(
        heard => OnlineManager.Instance.SendGetMonsterCardGroupReward(_currentGroupIndex, step, heard),
        OnlineManager.Instance.OnReceiveGetMonsterCardGroupReward, _ => RefreshWindow());

    private void OnReceiveEnhanceAlldByGroup(NetMonsterCardEnhanceLevelAllByGroup ev)
    {
        if (!ev.IsOk)
            return;
        UiUtil.SetSimpleMessage(StringId.THING_DONE(StringId.CARDS_ENHANCED), MessageSeconds);
        // Redrawn before the effects, so they play over the new levels. Only visible cards named
        // in the answer get one.
        RefreshWindow();
        foreach (var slot in _slotInstances.Where(slot => slot.Owner.ActiveSelf && ev.bagList.Exists(card => card.attr_idx == slot.Index)))
            slot.PlayRewardEffect();
    }
}
