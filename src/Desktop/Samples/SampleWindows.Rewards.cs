/*
 * Opens the windows that show rewards, boxes, mails and announcements, with fixed contents in
 * place of something really won. The shared list gains feeds both the plain reward list and the
 * offline one; each gets a new collection made from it, and the offline one passes through ToNet
 * first. Windows about a single box are given its index before they are shown. The one filling
 * sends mails, so that the mail window has something to list.
 */
using System.Globalization;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// HeroBox and Blade also fill slots in the UiTestWindow sample, so a new value changes that
    /// window too.
    /// </summary>
    private const int NewHero = 20022, Blade = 40121, HeroBox = 3005, GuestBox = 3102, ChoiceBox = 2003, SeasonChest = 102101, Diamonds = 2, Feast = 6;
    /// <summary>
    /// Twelve hours and 34 minutes, passed along with the offline rewards.
    /// </summary>
    private const int MinutesAway = 754;
    /// <summary>
    /// Used as the rank in the multiplayer reward window and again as the number of days on a
    /// blessing in UiTestWindow.
    /// </summary>
    private const int Rank = 7;

    /// <summary>Things of all sorts, some of them new to the player.</summary>
    private static readonly Reward[] gains =
    [
        new(REWARD_TYPE.DIAMOND, 0, 500),
        new(REWARD_TYPE.TOKEN, 1000, 10),
        new(REWARD_TYPE.HERO, NewHero, 1),
        new(REWARD_TYPE.GOLD, 0, 1_284_000),
        new(REWARD_TYPE.ITEM, HeroBox, 2),
        new(REWARD_TYPE.EQUIPMENT, Blade, 1),
        new(REWARD_TYPE.HERO_EXP, 0, 98_500),
        new(REWARD_TYPE.RELIC, 3, 12),
        new(REWARD_TYPE.PET, 41005, 1),
        new(REWARD_TYPE.EXP, 0, 86_400_000),
    ];

    private static Dictionary<string, Filling> RewardFillings => new()
    {
        [nameof(UiMailPopupWindow)] = SampleMails.Send,
    };

    /// <summary>Rewards, mails, boxes and what they hold.</summary>
    private static Dictionary<string, Action> Rewards => new()
    {
        [nameof(UiRewardListPopupWindow)] = static () => UiUtil.OpenRewardList([.. gains]),
        [nameof(UiOfflineRewardListPopupWindow)] = static () =>
            Show<UiOfflineRewardListPopupWindow>().SetOfflineReward([.. gains.Select(ToNet)], MinutesAway),
        [nameof(UiRewardDetailPopupWindow)] = static () =>
            UiUtil.OpenRewardDetail(REWARD_TYPE.ITEM, HeroBox, Find<UiMainBottomBar>().Owner.Ui),
        [nameof(UiRewardInfoPopupWindow)] = static () =>
            Show<UiRewardInfoPopupWindow>().InitializeMenu(UiRewardInfoWindow.TYPE.ARENA),
        [nameof(UiMultiplayRewardPopupWindow)] = static () => Show<UiMultiplayRewardPopupWindow>().SetInfo(Rank),
        [nameof(UiAdvertisementPopupWindow)] = static () => AdManager.TryShowRewardedAd("", null),
        [nameof(UiAnnouncementPopupWindow)] = static () =>
            UiUtil.SetAnnouncement(UiUtil.ToText(REWARD_TYPE.BENEFIT, Feast), UiUtil.ToDescription(REWARD_TYPE.BENEFIT, Feast), 0),
        [nameof(UiAchieveMessagePopupWindow)] = static () =>
            UiUtil.AddAchieveQueue(StringId.NOW_OPEN(UiUtil.ToText(REWARD_TYPE.ITEM, SeasonChest))),
        [nameof(UiAssetInfoPopupWindow)] = static () => Show<UiAssetInfoPopupWindow>().Initialize(Diamonds),
        [nameof(UiTradePopupWindow)] = static () => Find<UiGrowthStatPopupWindow>().OnClickReset(),
        [nameof(UiItemDetailPopupWindow)] = static () =>
        {
            // The item is set on the window while it is still closed, and only then is the window
            // shown; the box windows below keep the same order.
            Find<UiItemDetailPopupWindow>().SetItemData(HeroBox);
            Show<UiItemDetailPopupWindow>();
        },
        [nameof(UiItemRatioPopupWindow)] = static () =>
        {
            Find<UiItemRatioPopupWindow>().SetType(ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX, GuestBox);
            Show<UiItemRatioPopupWindow>();
        },
        [nameof(UiItemSelectRewardListWindow)] = static () =>
        {
            Find<UiItemSelectRewardListWindow>().SetItemIdx(ChoiceBox);
            var window = Show<UiItemSelectRewardListWindow>();
            // The row is found by its data index and not by its position on the screen; First
            // throws if the box offers no row with index 1.
            window.OnClickSelectSlot(window.Owner.GetAllBelow<UiRewardSelectSlot>().First(static row => row.DataIndex == 1));
        },
        [nameof(UiItemUseBundleBoxWindow)] = static () =>
        {
            Find<UiItemUseBundleBoxWindow>().SetItemInfo(SeasonChest);
            Show<UiItemUseBundleBoxWindow>();
        },
    };

    /// <summary>
    /// An amount that a reward carries as text is passed on unchanged. Otherwise the number is
    /// written in the invariant culture, so 1284000 becomes "1284000" whatever the system's
    /// language.
    /// </summary>
    private static NetRewardInfo ToNet(Reward reward) => new()
    {
        type = (int)reward.RewardType,
        idx = reward.Index,
        amount = reward.AmountText != "" ? reward.AmountText : reward.Amount.ToString(CultureInfo.InvariantCulture),
    };
}
