/*
 * Draws one advertisement blessing and asks the server for it when its button is pressed. SetIndex
 * ties the slot to its row, then SetTimer reads the account and starts the count, whose ticks come
 * back through Refresh to SetTimeText. That method picks one state, and SetState shows the objects
 * that belong to it. After a good answer SetTimer runs again, so what is shown comes from the
 * account and not from the answer.
 */
namespace Quellmoor.Game;

/// <summary>A blessing for who watches an advertisement. The first one, which a mission asks for, is free.</summary>
public sealed partial class UiAdBenefitSlot : UiBenefitDetailSlot
{
    /// <summary>The blessings that an advertisement brings, by their row.</summary>
    public enum AD_BENEFIT_TYPE
    {
        /// <summary>
        /// The numbers 1 to 3 serve as row numbers of the blessings too, and MAX, 4, is the first
        /// row that needs no advertisement.
        /// </summary>
        NONE, ATK_RATIO, MAX_HP_RATIO, EXP_GOLD_RATIO, MAX,
    }

    /// <summary>What its button offers, or what stands in its place.</summary>
    public enum AD_BENEFIT_STATE_TYPE
    {
        WATCH_AD = 1, TIME_REMAIN, INFINITE, FREE, MAX,
    }

    /// <summary>
    /// The distance between the two enums: ATK_RATIO plus this is AD_ATK, MAX_HP_RATIO is the one
    /// after it. Both enums must therefore keep the same order.
    /// </summary>
    private const int FreeRewards = (int)FREE_REWARD_TYPE.AD_ATK - (int)AD_BENEFIT_TYPE.ATK_RATIO;
    private const float FailedSeconds = 1;
    private const float BlessedSeconds = 1.5f;

    private readonly SingleRequest _request = new();
    private ImageSelecter _imageSelectBg;
    private Image _imageUp;
    private SceneObject _objectInfinite;
    private SceneObject _objectWatchAd;
    private SceneObject _objectRemainTime;
    private SceneObject _objectFree;
    private AD_BENEFIT_TYPE _benefitType;
    private NetBenefitData? _benefitData;

    /// <summary>Once, when the mission asks for it, and only where the mission points.</summary>
    private bool IsFree => _benefitType == AD_BENEFIT_TYPE.ATK_RATIO && TutorialManager.Instance is var missions
        && missions.GetTutorialType() == TUTORIAL_TYPE.ENABLE_BENEFIT && !missions.IsCompleteTutorial();

    public void SetIndex()
    {
        // Comes first, because the icon and the stat are both looked up by this index.
        BenefitIndex = (int)_benefitType;
        SetIcon();
        ShowStat();
    }

    /// <summary>Shows the blessing as the account has it now.</summary>
    public void SetTimer()
    {
        // Set afresh here and only added to below, so an old endless blessing does not linger.
        IsInfinite = UserManager.Instance.IsAdSkip;
        _benefitData = UserManager.Instance.FindBenefitData((int)_benefitType);
        if (_benefitData is not null)
        {
            EndDate = _benefitData.expire_date;
            IsInfinite |= _benefitData.infinite == 1;
        }
        Refresh();
        Count();
    }

    public void OnClickWatchAd() => AdManager.TryShowRewardedAd($"AdBenefit_{_benefitType}", SendReceiveBenefit);

    public void OnClickFree()
    {
        // Asked again at the press: the mission may have ended since the button was drawn, and
        // then the slot is only redrawn.
        if (IsFree)
            SendReceiveBenefit();
        else
            Refresh();
    }

    protected override void SetTimeText()
    {
        if (IsInfinite)
        {
            SetState(AD_BENEFIT_STATE_TYPE.INFINITE);
        }
        else if (_benefitData is not null && TimeLeft > TimeSpan.Zero)
        {
            SetState(AD_BENEFIT_STATE_TYPE.TIME_REMAIN);
            // With 42 seconds left this shows the seconds alone, where the base would put 0
            // minutes before them.
            if (TimeLeft.TotalMinutes < 1)
                ShowTime((TimeLeft.Seconds, StringId.SEC));
            else
                base.SetTimeText();
        }
        else
        {
            SetState(IsFree ? AD_BENEFIT_STATE_TYPE.FREE : AD_BENEFIT_STATE_TYPE.WATCH_AD);
        }
    }

    private void SetState(AD_BENEFIT_STATE_TYPE state)
    {
        // Both offers share one background and hide the arrow; the two running states share the
        // other.
        var isOffered = state is AD_BENEFIT_STATE_TYPE.FREE or AD_BENEFIT_STATE_TYPE.WATCH_AD;
        _imageSelectBg.Select(isOffered ? 0 : 1);
        _imageUp.Owner.SetActive(!isOffered);
        _objectWatchAd.SetActive(state == AD_BENEFIT_STATE_TYPE.WATCH_AD);
        _objectRemainTime.SetActive(state == AD_BENEFIT_STATE_TYPE.TIME_REMAIN);
        _objectInfinite.SetActive(state == AD_BENEFIT_STATE_TYPE.INFINITE);
        _objectFree.SetActive(state == AD_BENEFIT_STATE_TYPE.FREE);
    }

    private void SendReceiveBenefit() => _request.Send<NetReceiveFreeReward>(
        callback => OnlineManager.Instance.SendReceiveFreeReward((FREE_REWARD_TYPE)((int)_benefitType + FreeRewards), callback), OnReceiveFreeReward,
        static _ => { });

    private void OnReceiveFreeReward(NetReceiveFreeReward ev)
    {
        OnlineManager.Instance.OnReceiveReceiveFreeReward(ev);
        UiUtil.SetSimpleMessage(ev.IsOk ? StringId.BLESSED : StringId.NOT_POSSIBLE, ev.IsOk ? BlessedSeconds : FailedSeconds);
        // The answer may come after the slot is gone. The message is shown even then, but nothing
        // is redrawn.
        if (ev.IsOk && this.IsAlive())
            SetTimer();
    }
}
