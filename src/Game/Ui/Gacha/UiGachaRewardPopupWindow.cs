using System.Collections;
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>What a summon brought: a chest opens, cards fly, and who comes for the first time steps forward. Here one can go on summoning.</summary>
public sealed partial class UiGachaRewardPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit, IOutcome
{
    public enum STATE_TYPE
    {
        OPENING, RESULT, MAX,
    }

    /// <summary>The buttons that summon again.</summary>
    public enum GACHA_TYPE
    {
        DIAMOND_1, DIAMOND_10, DIAMOND_30, MAX,
    }

    private const float ClickDelay = 1;
    private const float RetrySeconds = 1;
    private const string RevealSound = "flip_skip";
    private const string ChestSound = "summon_charge";

    /// <summary>The chest and the cards are softer than somebody who comes for the first time.</summary>
    private const float CardVolume = 0.7f;

    private static readonly string[] gradeSounds = ["reveal_common", "reveal_rare", "reveal_epic", "reveal_legendary"];

    /// <summary>How many the grids hold.</summary>
    private static readonly int[] places = [1, 10, int.MaxValue];

    private readonly UiCostSlot?[] _retryCostSlots = new UiCostSlot?[(int)GACHA_TYPE.MAX];
    private readonly GachaTable.GachaData?[] _currentGachaTables = new GachaTable.GachaData?[(int)GACHA_TYPE.MAX];
    private readonly bool[] _isTicketGacha = new bool[(int)GACHA_TYPE.MAX];
    private readonly List<SceneObject> _resultSlots = [];

    /// <summary>What was called new in this result: the next of the same kind is not.</summary>
    private readonly HashSet<(int Type, int Idx)> _newThings = [];
    private readonly SingleRequest _summon = new();

    /// <summary>Large for one, smaller for ten, small for thirty.</summary>
    private readonly SceneObject[] _gridResult = new SceneObject[(int)GACHA_TYPE.MAX];

    /// <summary>Where the best card lies: above the others, at least half as large again.</summary>
    private readonly SceneObject[] _placeBest = new SceneObject[(int)GACHA_TYPE.MAX];
    private SpawnPool _spawnPool;

    /// <summary>Lies over everything for a moment: who presses twice by habit neither skips the show nor goes on summoning.</summary>
    private SceneObject _objectRest;
    private Delay _rest;
    private Toggle _toggleSkipOpen;
    private Toggle _toggleAutoRetry;
    private List<NetRewardInfo> _currentRewards = [];
    private GACHA_GROUP_TYPE _gachaGroupType = GACHA_GROUP_TYPE.HERO;
    private GACHA_GROUP_TYPE _baseGachaGroupType = GACHA_GROUP_TYPE.HERO;
    private int _gachaLevel = 1;
    private int _lastGachaIdx;
    private bool _lastTicketGacha;
    private Delay _buttonClickDelayTime;
    private STATE_TYPE _stateType;
    private Routine? _opening;
    private Routine? _retry;

    /// <summary>Who comes is still a secret.</summary>
    public bool IsShowing => _stateType == STATE_TYPE.OPENING || _opening is not null;

    public bool RequireHalfMute() => true;

    public bool HasShow() => true;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.COST, RefreshWindow);
        _lastTicketGacha = false;
        _toggleAutoRetry.IsOn = false;
        _toggleSkipOpen.IsOn = GameOptionUtil.GachaSkipOpen;
        _buttonClickDelayTime.Start(ClickDelay);
        Rest();
        InitializeWindow();
    }

    /// <summary>What covers it may have brought diamonds.</summary>
    public override void RefreshWindow()
    {
        if (IsOpen(isSelf: true))
            RefreshRetryCosts();
    }

    /// <summary>First the show ends, then the window closes.</summary>
    public override void Quit()
    {
        if (_stateType == STATE_TYPE.OPENING && _opening is not null)
        {
            OnClickSkipOpen();
            return;
        }
        StopShow();
        Clear();
        UiUtil.MainUiController?.SetActiveStableCanvas(true);
        base.Quit();
        UIManager.Instance.FindOpenedWindow<UiGachaPopupWindow>()?.SetCostType();
        TellAchievements();
    }

    public void InitializeWindow()
    {
        HideStand();
        StopShow();
        SetState(STATE_TYPE.OPENING);
        UIManager.Instance.FindOpenedWindow<UiAchieveMessagePopupWindow>()?.PutOff();
    }

    public void SetGachaGroupType(GACHA_GROUP_TYPE groupType, GACHA_GROUP_TYPE baseGroupType)
    {
        _gachaGroupType = groupType;
        _baseGachaGroupType = baseGroupType;
    }

    public void SetGachaReward(List<NetRewardInfo> rewards)
    {
        // The answer goes back to its pool.
        _currentRewards = [.. rewards];
        _heardGrade = 0;
        Clear();
        _newThings.Clear();
        var size = Array.FindIndex(places, most => _currentRewards.Count <= most);
        var best = _currentRewards.MaxBy(RarityOf);
        foreach (var reward in _currentRewards)
        {
            if (SpawnSlot(reward, reward == best ? _placeBest[size] : _gridResult[size]) is not { } slot)
                continue;
            slot.SetActive(false);
            _resultSlots.Add(slot);
        }
        RefreshRetryCosts();
        _opening = CoroutineManager.Instance.StartRoutine(OpenBox());
    }

    public void SetState(STATE_TYPE stateType)
    {
        var isResult = stateType == STATE_TYPE.RESULT;
        if (isResult)
        {
            SoundManager.Instance.PlayEffectSound(RevealSound);
            _spineBg.Play("idle0", loops: false);
            _spineBg.State?.Add("idle1", loops: true);
        }
        _groupOpening.SetActive(!isResult);
        _groupResult.SetActive(isResult);
        _stateType = stateType;
        ShowBars();
    }

    public void OnClickRetryGacha(int index)
    {
        if (_buttonClickDelayTime.IsRunning || _summon.IsBusy() || index >= (int)GACHA_TYPE.MAX)
            return;
        _buttonClickDelayTime.Start(ClickDelay);
        if (UiGachaPopupWindow.IsOver(_gachaGroupType))
        {
            UiUtil.SetSimpleMessage(StringId.OVER);
            return;
        }
        if (_currentGachaTables[index] is not { } gacha || !UserManager.Instance.HasCosts(gacha.cost_list))
        {
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
            return;
        }
        // Whoever presses the same button again and again still has tickets in mind.
        if (index == _lastGachaIdx && _lastTicketGacha && !_isTicketGacha[index] && gacha.cost_list is [{ RewardType: REWARD_TYPE.DIAMOND } price, ..])
            UiUtil.Ask($"{StringId.TICKETS_USED_UP}\n{StringId.GO_ON_FOR_DIAMONDS(price.Amount.ToCount())}", () => Summon(index, gacha));
        else
            Summon(index, gacha);
    }

    /// <summary>Whoever has closed the window meanwhile sees what came all the same.</summary>
    public void OnReceiveGacha(NetGacha ev)
    {
        if (!ev.IsOk)
        {
            UiUtil.SetMessage($"Error: {(RESULT_CODE)ev.resultCode}", "", isEscapeQuit: false);
            return;
        }
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GACHA);
        if (UIManager.Instance.ContainsOpenedWindow(this))
            InitializeWindow();
        else
            Open();
        SetGachaReward(ev.rewardList);
    }

    public void OnValueChangedSkipOpen(bool value) => GameOptionUtil.GachaSkipOpen = value;

    /// <summary>Whoever has called somebody waits for the answer, and a newcomer stands before cards that nobody has seen yet.</summary>
    protected override void OnBackKey()
    {
        if (_groupStand.ActiveSelf)
            OnClickContinue();
        else if (!_summon.IsExpected)
            base.OnBackKey();
    }

    protected override void OnFrame()
    {
        ShowBars();
        _buttonClickDelayTime.Elapse();
        if (_rest.Elapse())
            _objectRest.SetActive(false);
    }

    /// <summary>The bars lie round an upright result. Beside a fight the window covers that too, and nothing lies over it.</summary>
    private void ShowBars() => UiUtil.MainUiController?.SetActiveStableCanvas(_stateType == STATE_TYPE.RESULT && !Display.IsMenu);

    private void Summon(int index, GachaTable.GachaData gacha)
    {
        _lastGachaIdx = index;
        _lastTicketGacha = _isTicketGacha[index];
        if (_retry is not { IsRunning: true })
            Rest();
        _summon.Send<NetGacha>(
            callback => OnlineManager.Instance.SendGacha(_gachaGroupType, _gachaLevel, gacha.idx, callback),
            OnlineManager.Instance.OnReceiveGacha, OnReceiveGacha);
    }

    private void Rest()
    {
        _rest.Start(SingleRequest.SecondPress);
        _objectRest.SetActive(true);
    }

    private SceneObject? SpawnSlot(NetRewardInfo info, SceneObject grid)
    {
        if (info.type == (int)REWARD_TYPE.HERO)
        {
            var hero = _spawnPool.Spawn(nameof(UiHeroItemSlot), grid);
            _ = int.TryParse(info.amount, CultureInfo.InvariantCulture, out var pieces);
            hero?.Get<UiHeroItemSlot>()?.SetHeroItemSlot(REWARD_TYPE.HERO, info.idx, pieces);
            return hero;
        }
        var isPet = info.type == (int)REWARD_TYPE.PET;
        var thing = _spawnPool.Spawn(isPet ? nameof(UiSummonedPetSlot) : nameof(UiRewardSlot), grid);
        if (thing?.Get<UiRewardSlot>() is not { } slot)
            return thing;
        var reward = new Reward(info);
        slot.SetRewardSlot(reward);
        slot.SetNew(UserManager.Instance.IsNew(reward) && _newThings.Add((info.type, info.idx)));
        if (isPet)
            slot.SetAmountEmpty();
        return thing;
    }

    /// <summary>Gear has more grades than the cards have colours, and nothing is as rare as a weapon made for one hero.</summary>
    private static int RarityOf(NetRewardInfo reward) =>
        (REWARD_TYPE)reward.type == REWARD_TYPE.EQUIPMENT && TableManager.Instance.EquipmentTableData.FindData(reward.idx) is { } gear
            ? gear.equip_slot == EQUIP_TYPE.SPECIAL ? int.MaxValue : gear.grade
            : GradeOf(reward);

    /// <summary>As in the summon window, tickets go first.</summary>
    private void RefreshRetryCosts()
    {
        var tables = TableManager.Instance;
        _gachaLevel = UserManager.Instance.GetGachaLevel(_baseGachaGroupType);
        if (tables.GachaGroupTableData.FindData(_gachaGroupType, _gachaLevel) is not { } row)
            return;
        var types = new List<(REWARD_TYPE, int)>();
        Set(GACHA_TYPE.DIAMOND_1, row.ticket_gacha_0, row.gacha_0, UI_NOTIFICATION_TYPE.BUTTON_GACHA_1);
        Set(GACHA_TYPE.DIAMOND_10, row.ticket_gacha_1, row.gacha_1, UI_NOTIFICATION_TYPE.BUTTON_GACHA_10);
        Set(GACHA_TYPE.DIAMOND_30, row.ticket_gacha_2, row.gacha_2, UI_NOTIFICATION_TYPE.BUTTON_GACHA_30);
        if (types.Count > 0)
            UiFullScreenTopBar.Opened?.SetCostTypes(types);

        void Set(GACHA_TYPE type, int ticketIdx, int idx, UI_NOTIFICATION_TYPE notification)
        {
            var ticket = tables.GachaTableData.FindData(ticketIdx);
            var hasTicket = ticket is not null && UserManager.Instance.HasCosts(ticket.cost_list);
            NotificationManager.Instance.SetNotification(notification, hasTicket);
            if ((hasTicket ? ticket : tables.GachaTableData.FindData(idx)) is not { cost_list: [var cost, ..] } gacha)
                return;
            _currentGachaTables[(int)type] = gacha;
            _isTicketGacha[(int)type] = hasTicket;
            _retryCostSlots[(int)type]?.SetCost(cost);
            if (!types.Contains((cost.RewardType, cost.TableId)))
                types.Add((cost.RewardType, cost.TableId));
        }
    }

    /// <summary>Never goes from tickets to diamonds by itself.</summary>
    private IEnumerator RetryGacha()
    {
        yield return CoroutineManager.Waitforseconds(RetrySeconds);
        if (!_toggleAutoRetry.IsOn)
            _retry = null;
        else if (_lastTicketGacha && !_isTicketGacha[_lastGachaIdx])
            UiUtil.SetSimpleMessage(StringId.TICKETS_USED_UP);
        else
            OnClickRetryGacha(_lastGachaIdx);
    }

    private static void TellAchievements() => UiUtil.MainUiController?.GetWindow<UiAchieveMessagePopupWindow>()?.CheckQueue();

    private void StopShow()
    {
        _opening?.Stop();
        _retry?.Stop();
        _opening = _retry = null;
    }

    private void Clear()
    {
        _spawnPool.DespawnAll();
        _resultSlots.Clear();
    }
}
