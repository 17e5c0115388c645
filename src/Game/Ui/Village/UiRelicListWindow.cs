/*
 * Lists the relics, improves them and hands back their pieces, one relic at a time or all at once.
 * The window makes a slot for each relic in the table and fills it through the slot's SetInfo; its
 * two buttons then follow from what the slots answer to CanEnhance and CanRefund. The slots build
 * on UiCopiesSlot and supply it with the relic's data, costs and way of sending. Relics announced
 * to the window beforehand are remembered until Open has made them flash.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>All relics: what each adds, and what its pieces can still do for it.</summary>
public sealed class UiRelicListWindow : UiBaseWindow
{
    private const float MessageSeconds = 1;
    private const float AlarmSeconds = 1.5f;
    private const int FirstLines = 5, MoreLines = 4;
    private const float BurstSize = 0.4f;

    private readonly SingleRequest _request = new(rest: SingleRequest.SecondPress);
    private readonly List<UiRelicSlot> _slots = [];
    /// <summary>
    /// Relics found since the last opening; being a set, it lets one that was found twice flash
    /// once.
    /// </summary>
    private readonly HashSet<int> _rewardSlotIdx = [];
    private ScrollView _scrollView;
    private SpawnPool _spawnPool;
    private Button _buttonRefundAll;
    private Button _buttonEnhanceAll;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.RELIC, RefreshNotification);
        if (_slots.Count == 0)
        {
            foreach (var relic in TableManager.Instance.RelicTableData.Infos)
                _slots.Add(_spawnPool.CreateSlot<UiRelicSlot>(_scrollView.Content!.Owner)!);
        }
        // Slots and table rows share their index, as the slots were made from those rows in that
        // order. They are filled at each opening because SetInfo also refreshes them.
        for (var i = 0; i < _slots.Count; i++)
            _slots[i].SetInfo(TableManager.Instance.RelicTableData.Infos[i].idx);
        RefreshButtons();
        _scrollView.ResetScrollPosition();
        // Slots read their Index from the data that SetInfo gave them, so this cannot come
        // earlier. The set is emptied afterwards, or the same relics would flash at the next
        // opening too.
        foreach (var slot in _slots.Where(slot => _rewardSlotIdx.Contains(slot.Index)))
            slot.PlayRewardEffect();
        _rewardSlotIdx.Clear();
    }

    public override void Quit()
    {
        // Presses still gathered under RELIC are carried out before the list closes, which also
        // happens when the popup merely changes to the mine.
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.RELIC);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        // The slots go first, because the buttons are then set by what the slots answer.
        _slots.ForEach(static slot => slot.Refresh());
        RefreshNotification();
    }

    /// <summary>What was pressed counts as paid, and a refused press does no longer.</summary>
    public void RefreshNotification()
    {
        NotificationManager.Instance.RefreshRelic();
        RefreshButtons();
    }

    /// <summary>A relic was found: it flashes when the list opens.</summary>
    public void SetInfo(int relicIdx) => _rewardSlotIdx.Add(relicIdx);

    public void OnClickEnhanceAll()
    {
        // One relic that can be improved is enough to ask; which ones were raised is learnt from
        // the answer's bagList.
        if (_slots.Exists(static slot => slot.CanEnhance))
            _request.Send<NetEnhanceRelicAll>(OnlineManager.Instance.SendEnhanceRelicAll, OnlineManager.Instance.OnReceiveEnhanceRelicAll, OnReceiveEnhancAll);
        else if (!_request.IsOut)   // a second press leaves what the first one tells
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_ENHANCE, MessageSeconds);
    }

    public void OnClickRefundAll()
    {
        if (_slots.Exists(static slot => slot.CanRefund))
            _request.Send<NetRefundRelicAll>(
                OnlineManager.Instance.SendRefundRelicAll, OnlineManager.Instance.OnReceiveRefundRelicAll, OnReceiveRefundRelicAll);
        else if (!_request.IsOut)
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_HAND_BACK, MessageSeconds);
    }

    private void RefreshButtons()
    {
        // The reverse of the test in the click handlers, so that look and effect agree: a single
        // able slot keeps the button from being idle.
        _buttonEnhanceAll.IsIdle = !_slots.Exists(static slot => slot.CanEnhance);
        _buttonRefundAll.IsIdle = !_slots.Exists(static slot => slot.CanRefund);
    }

    private void OnReceiveEnhancAll(NetEnhanceRelicAll ev)
    {
        if (!ev.IsOk)
            return;
        RefreshWindow();
        var lines = ev.bagList.ConvertAll(static relic => $"{UiUtil.ToText(REWARD_TYPE.RELIC, relic.attr_idx)}  <b><color=yellow>+{relic.level}</color></b>");
        // Runs on the CoroutineManager and not on the list, so the remaining messages still appear
        // after the list has closed.
        CoroutineManager.Instance.StartRoutine(EnhanceAllAlram(lines));
        _scrollView.Owner.Ui.Burst(BurstSize);
        SoundManager.Instance.PlayLevelUp();
    }

    private void OnReceiveRefundRelicAll(NetRefundRelicAll ev)
    {
        if (!ev.IsOk)
            return;
        RefreshWindow();
        UiUtil.OpenRewardList(ev.rewardList);
    }

    /// <summary>Tells what was improved, a few lines at a time.</summary>
    private static IEnumerator EnhanceAllAlram(List<string> lines)
    {
        // Both values change together, and the right side still uses the old count: 12 lines go
        // out as 5, 4 and 3, starting at 0, 5 and 9. Without lines nothing is shown.
        for (var (first, count) = (0, FirstLines); first < lines.Count; (first, count) = (first + count, MoreLines))
        {
            UiUtil.SetSimpleMessage(string.Join('\n', lines.Skip(first).Take(count)), AlarmSeconds);
            // The pause equals the time a message is given, so the next lines follow as the last
            // ones end.
            yield return CoroutineManager.Waitforseconds(AlarmSeconds);
        }
    }
}

/// <summary>A relic: asleep until its first piece wakes it, then stronger with each level.</summary>
public sealed class UiRelicSlot : UiCopiesSlot
{
    private const float MessageSeconds = 1;

    private Image _imageIcon;
    private Image _imageGrade;
    private Image _imageGradeBg;
    private RichText _textRefund;
    private Button _refundButton;
    private SceneObject _objectLock;
    private SceneObject _refundNotify;
    private RelicTable.RelicData _data;

    public override int Index => _data.idx;

    public override int MaxLevel => _data.max_level;

    protected override EnhanceManager.TYPE EnhanceType => EnhanceManager.TYPE.RELIC;

    protected override REWARD_TYPE RewardType => REWARD_TYPE.RELIC;

    protected override REFRESH_EVENT_TYPE ChangeEvent => REFRESH_EVENT_TYPE.RELIC;

    protected override StatParam Stat => _data.stat_list[0];

    protected override string LevelFormat => "LV <size=110%>{0}/{1}</size>";

    protected override Button SpareButton => _refundButton;

    public void SetInfo(int relicIdx)
    {
        // The index must be in the relic table, since _data is used right away. Index, MaxLevel
        // and Stat read it too and cannot be asked before this call.
        _data = TableManager.Instance.RelicTableData.FindData(relicIdx)!;
        _imageIcon.Sprite = UiUtil.FindRewardSprite(REWARD_TYPE.RELIC, relicIdx);
        _imageGrade.Sprite = UiUtil.FindRewardGradeSprite(REWARD_TYPE.RELIC, relicIdx);
        _imageGradeBg.Sprite = UiUtil.FindRewardGradeBgSprite(REWARD_TYPE.RELIC, relicIdx);
        _textName.Text = LocalizeUtil.GetText(_data.name_idx);
        Refresh();
    }

    public override void Refresh()
    {
        // Level, Copies and CanRefund belong to the base, so it is refreshed before they are read.
        base.Refresh();
        _objectLock.SetActive(Level < 1);
        _textRefund.Text = $"x {Copies.ToCount()}";
        _refundButton.Owner.SetActive(CanRefund);
        _refundNotify.SetActive(CanRefund);
    }

    public void OnClickRefund()
    {
        if (CanRefund)
            _request.Send<NetRefundRelic>(
                callback => OnlineManager.Instance.SendRefundRelic(Index, callback),
                OnlineManager.Instance.OnReceiveRefundRelic, OnReceiveRefundRelic);
        else
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_HAND_BACK, MessageSeconds);
    }

    /// <summary>
    /// The number stands in the row of the level aimed at: going from 2 to 3 reads row 3. A level
    /// without a row takes 1 piece.
    /// </summary>
    protected override int CopiesFor(int targetLevel) => TableManager.Instance.RelicEnhanceCostTableData.FindData(targetLevel)?.cost_amount ?? 1;

    /// <summary>
    /// The answer is taken in first, or the slot would be drawn from the old state. IsOk is not
    /// asked here, so the slot is refreshed after a refusal as well.
    /// </summary>
    protected override void SendEnhance(int idx, int targetLevel) => OnlineManager.Instance.SendEnhanceRelic(idx, targetLevel, ev =>
    {
        OnlineManager.Instance.OnReceiveEnhanceRelic(ev);
        Refresh();
    });

    private void OnReceiveRefundRelic(NetRefundRelic ev)
    {
        if (!ev.IsOk)
            return;
        Refresh();
        // The pieces were exchanged for rewards, so whoever shows costs is told to look again.
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        UiUtil.OpenRewardList(ev.rewardList);
    }
}
