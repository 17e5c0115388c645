/*
 * Draws the chosen banner, its neighbours and its track of gifts, and claims those gifts.
 * ShowNeighbours fills _currentGroupList and _currentIndexAtGroup, from which NeighbourAt finds
 * what lies left and right. ShowCountRewards sets _currentGachaCountRewardIndex, which ShowTicket
 * and a claim then use; 0 stands for a banner without a track. IsWorthALook feeds the notify flags
 * of the current, left and right banner. A claim goes from the slot's click to the server, and
 * success raises a refresh event instead of redrawing here directly.
 */
namespace Quellmoor.Game;

/// <summary>The banners of a tab, and the track of gifts for many summons.</summary>
public sealed partial class UiGachaPopupWindow
{
    private const int Current = 0, Left = 1, Right = 2, Banners = 3;
    private const int Lower = 0, Upper = 1;
    private const string SmallBanner = "_s";
    private const string CountText = "<color=white><size=110%>{0}</size></color>/{1}";

    private static readonly Color otherDot = new(0.5f, 0.5f, 0.5f, 1);

    private readonly RichText?[] _textBanners = new RichText?[Banners];
    private readonly Image?[] _imageBanners = new Image?[Banners];
    private readonly Slider[] _sliderCountReward = new Slider[2];
    private readonly SingleRequest _claim = new();
    private Image _imageBanner;
    private SceneObject _groupSeeking;
    private Image[] _imageDots;
    private SceneObject[] _objectPickupFrames;
    private SceneObject _groupCountReward;
    private SceneObject _groupTicket;
    private Image _imageTicket;
    private RichText _textTicket;
    private RichText _textCountReward;
    private ScrollView _scrollCountReward;
    private UiGachaCountRewardSlot[] _countRewardSlots;
    private int _currentIndexAtGroup;
    private bool _canLeftBannerNotify;
    private bool _canRightBannerNotify;
    private bool _canCurrentBannerNotify;

    private static GachaCountRewardTable CountRewards => TableManager.Instance.GachaCountRewardTableData;

    public void OnClickCountRewardSlot(int order) => _claim.Send<NetReceiveGachaCountReward>(
        callback => OnlineManager.Instance.SendReceiveGachaCountReward(_currentGachaCountRewardIndex, order, callback), OnReceiveGachaCountReward,
        static _ => { });

    public void OnReceiveGachaCountReward(NetReceiveGachaCountReward ev)
    {
        OnlineManager.Instance.OnReceiveGachaCountReward(ev);
        if (!ev.IsOk)
            return;
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GACHA);
        UiUtil.OpenRewardList(ev.rewardList);
    }

    /// <summary>The next gift of its track waits.</summary>
    public static bool HasPickupNotify(GachaGroupTable.GachaGroupData row) =>
        UserManager.Instance.FindGachaCount(row.count_reward_idx) is { } count
        && CountRewards.FindData(row.count_reward_idx, count.reward_count + 1) is { } step && count.gacha_count >= step.count;

    /// <summary>A gift waits there, or a call that costs no diamonds.</summary>
    private static bool IsWorthALook(GachaGroupTable.GachaGroupData row) => HasPickupNotify(row)
        || !IsLocked(row) && (CanPay(FindGacha(row.ticket_gacha_0)) || !IsFriends(row.gacha_group_type) && CanPay(FindGacha(row.free_gacha)));

    private static DateTime EndOf(GachaGroupTable.GachaGroupData row) => SeasonEvents.GetCallEnd(TableManager.Instance, row, DateUtil.GetUTCNow());

    /// <summary>
    /// A banner place may have no image; the atlas is then not asked at all.
    /// </summary>
    private static void Show(Image? image, string name) => image?.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Gacha, name);

    /// <summary>
    /// Needs the list and index from ShowNeighbours; offset -1 is left, 1 is right.
    /// </summary>
    private GACHA_GROUP_TYPE NeighbourAt(int offset) =>
        _currentGroupList[GameUtil.GetLoopIndex(_currentGroupList.Count, _currentIndexAtGroup, offset)];

    private void ShowBanner(GachaGroupTable.GachaGroupData row)
    {
        var end = EndOf(row);
        // Banners that stay for years have no end worth a line.
        var isTimed = _currentGroupType is not (GACHA_GROUP_TYPE.HERO or GACHA_GROUP_TYPE.PET) && !IsOfFriends
            && end - DateUtil.GetUTCNow() < longestRemainingTime;
        // Heroes, pets, banners of friends and ends at or beyond longestRemainingTime get no
        // countdown, and the clock is then left untouched.
        _groupRemainTime.SetActive(isTimed);
        if (isTimed)
        {
            _remainTime.SetTextFormat(LocalizeUtil.GetText(TextId.TIME_LEFT));
            _remainTime.SetEndText(StringId.TIME_OVER);
            _remainTime.Set(end);
        }
        _textName.Text = LocalizeUtil.GetText(row.name_idx);
        _textBanners[Current]?.Text = _textName.Text;
        Show(_imageBanner, row.banner_name);
        Show(_imageBanners[Current], row.banner_name + SmallBanner);
        foreach (var frame in _objectPickupFrames)
            frame.SetActive(row.IsPickup() && !IsOfFriends);
    }

    /// <summary>Banners that share a count of summons lie in a ring, and so do the crates.</summary>
    private void ShowNeighbours()
    {
        _currentGroupList.Clear();
        for (var type = GACHA_GROUP_TYPE.WEAPON; type < GACHA_GROUP_TYPE.MAX; type++)
        {
            // Level 1 stands for the whole group. An ended banner drops out unless it is the one
            // shown, which has to stay so that IndexOf below finds it.
            if (Groups.FindData(type, 1) is { } row && (row.base_gacha_group == _currentBaseGroupType || IsGear(type) && IsGear(_currentGroupType))
                && (type == _currentGroupType || !DateUtil.IsPass(EndOf(row))))
                _currentGroupList.Add(type);
        }
        _currentIndexAtGroup = _currentGroupList.IndexOf(_currentGroupType);
        _groupSeeking.SetActive(_currentGroupList.Count > 1);
        for (var i = 0; i < _imageDots.Length; i++)
        {
            _imageDots[i].Owner.SetActive(_currentGroupList.Count > 1 && i < _currentGroupList.Count);
            _imageDots[i].Color = i == _currentIndexAtGroup ? Color.White : otherDot;
        }
        // Only now, as both calls read the list and index set above. Each fills its side and
        // returns whether something waits there.
        _canLeftBannerNotify = ShowNeighbour(Left, -1);
        _canRightBannerNotify = ShowNeighbour(Right, 1);
    }

    private bool ShowNeighbour(int place, int offset)
    {
        if (Groups.FindData(NeighbourAt(offset), 1) is not { } row)
            return false;
        _textBanners[place]?.Text = LocalizeUtil.GetText(row.name_idx);
        Show(_imageBanners[place], row.banner_name + SmallBanner);
        return IsWorthALook(row);
    }

    /// <summary>Where many calls bring no gifts, the player reads what pays for them.</summary>
    private void ShowTicket(GachaGroupTable.GachaGroupData row)
    {
        _groupTicket.SetActive(_currentGachaCountRewardIndex == 0);
        // A missing ticket call and a null or empty cost list all end here; otherwise the first
        // cost is shown.
        if (FindGacha(row.ticket_gacha_0)?.cost_list is not [var ticket, ..])
            return;
        _imageTicket.Sprite = ticket.FindCostSprite();
        _textTicket.Text = UiUtil.ToDescription(ticket.RewardType, ticket.TableId);
    }

    private void ShowCountRewards(GachaGroupTable.GachaGroupData row)
    {
        // Set before ShowTicket, which compares it with 0.
        _currentGachaCountRewardIndex = row.count_reward_idx;
        _canCurrentBannerNotify = IsWorthALook(row);
        _groupCountReward.SetActive(_currentGachaCountRewardIndex != 0);
        ShowTicket(row);
        if (!CountRewards.GetDataDictionary().TryGetValue(_currentGachaCountRewardIndex, out var track))
            return;
        var known = UserManager.Instance.FindGachaCount(_currentGachaCountRewardIndex);
        var count = known?.gacha_count ?? 0;
        var claimed = known?.reward_count ?? 0;
        // Half the places lie before the next gift. With 5 places, 12 steps and 6 gifts taken,
        // passed is 6 - 2 = 4, so steps 5 to 9 show and the next, 7, is in the middle. With all 12
        // taken, 10 is cut to 12 - 5 = 7, for steps 8 to 12. The inner Max keeps the upper bound
        // from falling below 0 on a short track, where Clamp would throw.
        var places = _countRewardSlots.Length;
        // Of a long track, the stretch around the next gift.
        var passed = Math.Clamp(claimed - places / 2, 0, Math.Max(0, track.Count - places));
        // The stretch starts at the count of the step before it, or at 0 at the start of the
        // track; most ends up as the count of the last step shown.
        var (from, most) = (track.GetValueOrDefault(passed)?.count ?? 0, 0);
        for (var i = 0; i < places; i++)
        {
            var slot = _countRewardSlots[i];
            var step = track.GetValueOrDefault(passed + i + 1);
            slot.Owner.SetActive(step is not null);
            if (step is null)
                continue;
            most = step.count;
            var isReached = count >= step.count;
            slot.SetRewardSlot(step.order, step.count, step.reward_list[0], OnClickCountRewardSlot);
            slot.SetActiveChecked(claimed >= step.order);
            // A reached gift not yet taken notifies, but only the next in order can be claimed:
            // with 1 taken and 3 reached, steps 2 and 3 notify and only 2 is selected.
            slot.SetNotify(claimed < step.order && isReached);
            slot.SetActiveSelected(isReached && step.order == claimed + 1);
            slot.SetImageCountBG(isReached ? 1 : 0);
        }
        // Slots were just switched on or off, and centring needs their new positions.
        _scrollCountReward.Owner.Ui.RebuildLayoutImmediate();
        // With the whole track taken, the next slot would lie past the end: in the case of 12
        // steps above, 12 - 7 = 5 becomes 4.
        _scrollCountReward.Center(_countRewardSlots[Math.Min(claimed - passed, places - 1)].Owner.Ui);
        _textCountReward.Text = string.Format(CountText, count.ToCount(), track.Values.Max(static step => step.count).ToCount());
        // Two bars share the stretch: the lower covers its first GACHA_COUNT_LOWER summons, the
        // upper the rest up to most. Were that constant 50, from 100 and most 300, a count of 180
        // would fill the lower and give the upper 30 / 150 = 0.2.
        var above = count - from - GACHA_COUNT_LOWER;
        _sliderCountReward[Lower].Value = Math.Min(1, (float)(count - from) / GACHA_COUNT_LOWER);
        _sliderCountReward[Upper].Value = above > 0 ? (float)above / (most - from - GACHA_COUNT_LOWER) : 0;
    }
}
