/*
 * Brings the player's account data from UserManager and the tables into the battle window.
 * ObserveAccount ties refresh events to the methods that redraw the matching piece, while
 * RefreshAccount, registered for loading, runs most of them in a fixed order. The refresh methods
 * take no arguments and read the current values themselves, so an event only has to say that
 * something changed. Title and border remember what was last asked for and skip the work when it
 * is the same.
 */
namespace Quellmoor.Game;

/// <summary>Who the player is, and what waits for them. It follows the account.</summary>
public sealed partial class UiBattleWindow
{
    private const int FirstPicture = 1;
    private const string LEVEL_FORMAT = "Lv. {0}";

    private UiExpProgress _uiExpProgress;
    private RichText _textLevel;
    private RichText _textName;
    private RichText _textTitle;
    private Image _imagePortrait;
    private Image _imageBorder;
    private UiTutorialSlot _tutorialSlot;
    private UiBenefitController _uiBenefitController;
    private UiEventController _uiEventController;
    private SceneObject _objectTutorialCount;
    private SceneObject _objectEvent10Day;
    private SceneObject _notifyDailyGift;
    private SceneObject _notifyFirstPurchase;
    private UiPurchaseChanceWidget _purchaseChanceWidget;
    private int _prevTitleIdx;
    /// <summary>
    /// 0 until the first refresh. OrFirst turns 0 into FirstPicture, so the first border is always
    /// drawn.
    /// </summary>
    private int _prevBorderIdx;

    /// <summary>Where the effects of a new level appear.</summary>
    public UiTransform LevelTransform => _textLevel.Owner.Ui;

    private static UserManager User => UserManager.Instance;

    public void RefreshExp()
    {
        _textLevel.Text = string.Format(LEVEL_FORMAT, User.Level);
        _uiExpProgress.SetPlayerExp(User.Level, User.ExpRate);
    }

    public void RefreshName() => _textName.Text = User.PlayerData?.name.ToLiteral() ?? "";

    public void RefreshPortrait()
    {
        var player = User.PlayerData;
        var title = OrFirst(player?.title_idx, GameUtil.DEFAULT_TITLE_IDX);
        if (title != _prevTitleIdx)
        {
            // Stored before the lookup: a title without a row keeps the old text and is not looked
            // up again until the title changes.
            _prevTitleIdx = title;
            if (TableManager.Instance.TitleTableData.FindData(title) is { } row)
                _textTitle.SetLocalizeText(row.name_idx);
        }
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(OrFirst(player?.portrait_idx, FirstPicture));
        var border = OrFirst(player?.border_idx, FirstPicture);
        // This leaves the method, so a step added below would be skipped whenever the border stays
        // the same.
        if (border == _prevBorderIdx)
            return;
        _prevBorderIdx = border;
        _imageBorder.Sprite = UiUtil.FindBorderSprite(border);
    }

    public void RefreshPlayerData()
    {
        RefreshExp();
        RefreshName();
        RefreshPortrait();
    }

    public void RefreshStageInfo()
    {
        // A stage without a row leaves the former one on show.
        if (TableManager.Instance.StageTableData.FindData(User.StageInfo.TableId) is { } stage)
            _stageTopInfo.RefreshStageInfo(stage);
    }

    public void RefreshEvent() => _uiEventController.SetEventEnablePeriod();

    public void RefreshBenefit() => _uiBenefitController.Refresh();

    public void RefreshOrb() => _mainBottomBar?.RefreshOrb(true);

    /// <summary>Texts that are put together here follow the language.</summary>
    public void RefreshOptionTargets()
    {
        RefreshStageInfo();
        RefreshTutorialSlot();
    }

    public void RefreshNotification() => NotificationManager.Instance.RefreshAll();

    /// <summary>Shows the buttons of offers that are there only for a while.</summary>
    public void RefreshSpecialWidgets()
    {
        // Shown while a step is still to be rewarded: with a last step of 30, 25 shows the button
        // and 30 hides it. The last row has to hold the highest step; an empty table counts as 0,
        // which hides the button.
        _objectTutorialCount.SetActive(User.GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE.TUTORIAL_COUNT)
            < (TableManager.Instance.TutorialCountRewardTable.Infos is [.., var last] ? last.step : 0));
        NotificationManager.Instance.SetNotification(
            UI_NOTIFICATION_TYPE.BUTTON_TUTORIAL_COUNT, UiTutorialCountPopupWindow.IsExistGetReward());
        RefreshTutorialSlot();
        _purchaseChanceWidget.Refresh();
        _objectEvent10Day.SetActive(QuestUtil.IsRemainAnyGameEvent());
        var isShopOpen = !ContentsManager.Instance.IsLockedNotify(UI_NOTIFICATION_TYPE.QUICK_SLOT_SHOP);
        // Either the daily or the weekly payment is enough, but with the shop locked neither is
        // asked for. The same answer drives the notification and the mark.
        var hasGift = isShopOpen && (CanPay(TIME_STAMP_EVENT_TYPE.AD_DAILY_PURCHASE) || CanPay(TIME_STAMP_EVENT_TYPE.AD_WEEKLY_PURCHASE));
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_DAILY_GIFT, hasGift);
        _notifyDailyGift.SetActive(hasGift);
        NotificationManager.Instance.SetNotification(
            UI_NOTIFICATION_TYPE.BUTTON_FIRST_PURCHASE, User.CanReceiveFirstPurchaseReward != 0 && !User.IsFirstPurchaseRewarded());
        // Unlike the notification above, this does not wait for a reward that can be received: an
        // open shop and an untaken reward are enough.
        _notifyFirstPurchase.SetActive(isShopOpen && !User.IsFirstPurchaseRewarded());
    }

    public void RefreshTutorialSlot() => _tutorialSlot.RefreshSlot();

    /// <summary>Another day may have begun, or a mission may have ended, while nobody could tell.</summary>
    private void RefreshAccount()
    {
        RefreshPlayerData();
        RefreshBenefit();
        RefreshEvent();
        TutorialManager.Instance.ResumeTutorial();
        RefreshNotification();
        // Comes after RefreshAll, so the notifications worked out here are set last, and after
        // ResumeTutorial, so the tutorial slot is redrawn once that has run.
        RefreshSpecialWidgets();
    }

    private void OnUpdateTutorialStep(UiUpdateTutorialStepEvent mission) => _tutorialSlot.SetTutorial(mission.Idx, mission.Step, mission.Repeat);

    private static bool CanPay(TIME_STAMP_EVENT_TYPE type) => User.GetTimeStampCanPay(type, out _);

    /// <summary>
    /// An unset choice arrives as 0, or as null without player data; both become the default, and
    /// any other number is kept.
    /// </summary>
    private static int OrFirst(int? idx, int first) => idx is null or 0 ? first : idx.Value;

    private void ObserveAccount()
    {
        RefreshOnLoad(RefreshAccount);
        RefreshOn(REFRESH_EVENT_TYPE.EXP, RefreshExp);
        RefreshOn(REFRESH_EVENT_TYPE.BENEFIT, RefreshBenefit);
        RefreshOn(REFRESH_EVENT_TYPE.EVENT, RefreshEvent);
        RefreshOn(REFRESH_EVENT_TYPE.PURCHASE, RefreshEvent);   // market days are there for what they sell
        RefreshOn(REFRESH_EVENT_TYPE.NICKNAME, RefreshName);
        RefreshOn(REFRESH_EVENT_TYPE.PORTRAIT, RefreshPortrait);
        RefreshOn(REFRESH_EVENT_TYPE.PLAYER_DATA, RefreshPlayerData);
        RefreshOn(REFRESH_EVENT_TYPE.ORB, RefreshOrb);
        RefreshOn(REFRESH_EVENT_TYPE.OPTION, RefreshOptionTargets);
        // Only raises the flag; the handler itself redraws nothing.
        RefreshOn(REFRESH_EVENT_TYPE.CONTENT, () => _isDirtyPlayerHud = true);   // the team may have opened, with its free places
    }
}
