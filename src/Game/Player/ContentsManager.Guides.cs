/*
 * Runs one guide at a time; a newly started one replaces the conditions and the button of the one
 * before. StartGuide loads both, AchieveGuideCondition strikes conditions off, and the last one
 * struck makes the guide ready. LookForGuide, called from OnFrame after BeginNextScene, opens the
 * ready guide once nobody speaks and its button is on top. The saved index stays until EndGuide,
 * so after a restart Initialize begins the guide again with all its conditions.
 */
namespace Quellmoor.Game;

/// <summary>Guides: each waits until the player has done something, then until the button can be seen to which it points.</summary>
public sealed partial class ContentsManager
{
    private const int MostSteps = 99;
    private const int BitsOfValue = 32;

    private static readonly (CONTENT_CONDITION_TYPE Condition, EQUIP_CATEGORY_TYPE Category)[] mixable =
    [
        (CONTENT_CONDITION_TYPE.MIXABLE_ACCESSORY, EQUIP_CATEGORY_TYPE.ACCESSORY),
        (CONTENT_CONDITION_TYPE.MIXABLE_ARMOR, EQUIP_CATEGORY_TYPE.ARMOR),
        (CONTENT_CONDITION_TYPE.MIXABLE_WEAPON, EQUIP_CATEGORY_TYPE.WEAPON),
    ];

    private readonly List<CONTENT_CONDITION_TYPE> _guideConditions = [];
    /// <summary>
    /// A pending request to search for the button; it outlasts frames in which somebody speaks.
    /// </summary>
    private bool _isCheckWaitNotification;
    private int _fullScreenWindowCount;

    /// <summary>The guide under way.</summary>
    public int CurrentGuideIdx { get; private set; }

    /// <summary>The guide whose conditions are met; 0 is none.</summary>
    private int _readyGuideIdx;

    private UI_NOTIFICATION_TYPE _waitActiveNoti;

    /// <summary>Begins a guide, which goes on after a restart.</summary>
    public void StartGuide(int idx)
    {
        var guides = TableManager.Instance.ContentsGuideTableData;
        if (guides.FindData(idx, 1) is not { } first)
            return;
        CurrentGuideIdx = idx;
        _waitActiveNoti = UI_NOTIFICATION_TYPE.NONE;
        // Takes the first button named by any step, and ends at a missing step: with NONE, NONE, X
        // in steps 1 to 3 the guide waits for X.
        for (var step = 1; step <= MostSteps && _waitActiveNoti == UI_NOTIFICATION_TYPE.NONE && guides.FindData(idx, step) is { } row; step++)
            _waitActiveNoti = row.noti_type;
        _guideConditions.Clear();
        _guideConditions.AddRange(first.condition_type_list);
        // Struck off without being achieved, so that it does not hold the guide back.
        _guideConditions.Remove(CONTENT_CONDITION_TYPE.SKIP_IF_DISABLE);
        _readyGuideIdx = _guideConditions.Count == 0 ? idx : 0;
        // No real count is -1, so the next LookForGuide checks the mixable conditions even if no
        // window opens or closes.
        _fullScreenWindowCount = -1;
        ConfigUtil.SetContentsGuide(idx);
        if (IsRequiredSendStartGuide(idx))
            OnlineManager.Instance.SendStartGuide(idx, OnlineManager.Instance.OnReceiveStartGuide);
    }

    /// <summary>Whether the server has to hear of the guide: it remembers each in a bit of the player's values.</summary>
    public static bool IsRequiredSendStartGuide(int guideIdx)
    {
        // data_bit counts from 1; a missing row or a 0 gives -1, and nothing is sent.
        var bit = (TableManager.Instance.ContentsTableData.Infos.Find(row => row.guide_idx == guideIdx)?.data_bit ?? 0) - 1;
        if (User.PlayerData is not { } player || bit < 0 || bit >= 2 * BitsOfValue)
            return false;
        // % binds before <<, and << before &. For data_bit 35, bit is 34: guide_data_1 is tested
        // with 1 << 2, which is 4.
        return ((bit < BitsOfValue ? player.guide_data_0 : player.guide_data_1) & 1 << bit % BitsOfValue) == 0;
    }

    public void EndGuide(int idx, int step)
    {
        // Must come before StartGuide, which saves the follow-up; afterwards it would erase that.
        ConfigUtil.SetContentsGuide(0);
        if (TableManager.Instance.ContentsGuideTableData.FindData(idx, step) is { followup_idx: > 0 } row)
            StartGuide(row.followup_idx);
    }

    public void AchieveGuideCondition(CONTENT_CONDITION_TYPE conditionType)
    {
        // Remove is false for a condition not awaited, so repeated reports cannot make the guide
        // ready twice.
        if (_guideConditions.Remove(conditionType) && _guideConditions.Count == 0)
            _readyGuideIdx = CurrentGuideIdx;
    }

    public void UpdateOnReceiveGacha(List<NetRewardInfo> rewardList)
    {
        // Only the first reward counts, even when several were drawn.
        if (_guideConditions.Count == 0 || rewardList is not [{ type: (int)REWARD_TYPE.EQUIPMENT } first, ..]
            || TableManager.Instance.EquipmentTableData.FindData(first.idx) is not { } equipment)
            return;
        // The arms rely on the order of the enum: a slot up to SHOES that is not WEAPON is armor.
        AchieveGuideCondition(equipment.equip_slots switch
        {
            EQUIP_SLOT_TYPE.WEAPON => CONTENT_CONDITION_TYPE.SUMMON_WEAPON,
            <= EQUIP_SLOT_TYPE.SHOES => CONTENT_CONDITION_TYPE.SUMMON_ARMOR,
            <= EQUIP_SLOT_TYPE.ACCESSORY_HEAD => CONTENT_CONDITION_TYPE.SUMMON_ACCESSORY,
            _ => CONTENT_CONDITION_TYPE.NONE,
        });
    }

    /// <summary>Looks again for buttons that guides wait for: another one has come.</summary>
    public void SetCheckWaitNotification() => _isCheckWaitNotification = true;

    private void LookForGuide()
    {
        if (_readyGuideIdx == 0 && _guideConditions.Count == 0)
            return;
        var windows = UIManager.Instance.GetOpendFullScreenWindowCount();
        if (windows != _fullScreenWindowCount)
        {
            _fullScreenWindowCount = windows;
            foreach (var (condition, category) in mixable)
            {
                if (_guideConditions.Contains(condition) && User.GetMixableNotifyType(category) != UI_NOTIFICATION_TYPE.NONE)
                    AchieveGuideCondition(condition);
            }
            // |= keeps an earlier request when a window has just opened.
            _isCheckWaitNotification |= windows == 0;
        }
        if (!_isCheckWaitNotification || IsTelling)
            return;
        // Cleared before the search: a missing or hidden button is not sought each frame, but a
        // covered one sets the request again below.
        _isCheckWaitNotification = false;
        if (_readyGuideIdx == 0 || NotificationManager.Instance.FindTarget(_waitActiveNoti) is not { Owner.ActiveInHierarchy: true } target)
            return;
        // A guide to a button that a window covers would hold the player between the two.
        if (PointerEvents.IsOnTop(target.Place))
            OpenReadyGuide();
        else
            _isCheckWaitNotification = true;
    }

    private void OpenReadyGuide()
    {
        var guide = _readyGuideIdx;
        _readyGuideIdx = 0;
        UIManager.Instance.OpenWindow<UiContentsGuideWindow>()?.Setup(guide);
    }
}
