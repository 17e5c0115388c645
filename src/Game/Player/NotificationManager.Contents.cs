/*
 * Recomputes which menu buttons and tabs carry a notification dot, from the player's data, the
 * static tables and the clock, and hands each result to SetNotification. No result is kept here,
 * so a dot follows a change only once the matching refresh method has run. RefreshToken is the
 * entry for a changed token: it sets the dots bound to that token, or passes on to RefreshGacha or
 * RefreshEvent where a token is only one of several reasons. The wider methods, such as
 * RefreshContents, RefreshShop and RefreshQuest, run the narrower ones for a whole menu.
 */
namespace Quellmoor.Game;

/// <summary>Behind which buttons of dungeons, summons, quests and the profile something waits.</summary>
public sealed partial class NotificationManager
{
    private const int HeroTicket = 1000;
    private const int FineHeroTicket = 2000;
    private const int PetTicket = 3000;
    private const int RouletteTicket = 5000;
    private const int ArenaToken = 20013;
    private const int CoopToken = 2000001;
    /// <summary>
    /// Serves two tests, and level 5 itself passes both: the hero summon level from which
    /// FineHeroTicket counts, and the level of the base group that IsPickupOpen asks for.
    /// </summary>
    private const int FineSummonLevel = 5;
    private const int TitleGrades = 5;

    /// <summary>Tokens that open a dungeon.</summary>
    private static readonly int[] dungeonTokens = [20001, 20002, 20003, 20004, 20005, 20008, 20009, 20011, 20012, 2000002, CoopToken];

    /// <summary>
    /// Chosen once by the name of the enum member, so a new member whose name starts with
    /// EVENT_PICKUP joins without a change here, and one renamed away from that prefix drops out
    /// silently.
    /// </summary>
    private static readonly GACHA_GROUP_TYPE[] pickups =
        [.. Enum.GetValues<GACHA_GROUP_TYPE>().Where(static type => $"{type}".StartsWith(nameof(GACHA_GROUP_TYPE.EVENT_PICKUP), StringComparison.Ordinal))];

    /// <summary>Looks again at the dots that hang on a token, as most of contents do. One that the player never had changes nothing.</summary>
    public void RefreshToken(int tokenId)
    {
        var user = UserManager.Instance;
        // This comes before the switch, so it also holds for dots with a second reason besides the
        // token, such as the roulette advertisement and the guild boss reward: without a bag entry
        // they stay as they were.
        if (user.FindTokenBagData(tokenId) is null)
            return;
        var isOwned = user.IsRewardRemain(REWARD_TYPE.TOKEN, tokenId);
        switch (tokenId)
        {
            // isOwned is not used here, because a used-up ticket must not put out a dot that a
            // level reward or an advertisement still keeps lit.
            case HeroTicket or FineHeroTicket or PetTicket: RefreshGacha(); break;
            case RouletteTicket:
                SetNotification(UI_NOTIFICATION_TYPE.BUTTON_ROULETTE_TICKET, isOwned);
                SetNotification(UI_NOTIFICATION_TYPE.BUTTON_ROULETTE_AD, user.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_ROULETTE, out _));
                break;
            case GameUtil.GuildBossTicket:
                var hasReward = user.GuildHandler.HasBossReward;
                // The ticket counts only outside the guild boss count. During it, a player with a
                // ticket and a waiting reward gets the tab and the reward button lit, but not the
                // start button. Outside a guild all three are off.
                var canFight = isOwned && !DateUtil.NowIsGuildBossCount();
                SetNotification(UI_NOTIFICATION_TYPE.TAB_GUILD_BOSS, (canFight || hasReward) && user.IsJoinGuild());
                SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GUILD_BOSS_START, canFight && user.IsJoinGuild());
                SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GUILD_BOSS_REWARD, hasReward && user.IsJoinGuild());
                break;
            case ArenaToken:
                SetNotification(UI_NOTIFICATION_TYPE.BUTTON_ARENA_START, isOwned);
                SetNotification(UI_NOTIFICATION_TYPE.TAB_ARENA_BATTLE, isOwned);
                break;
            // RefreshEvent does not look at which of the three tokens changed; it checks quests
            // and open festivals anew.
            case 1000000 or 1000004 or 1000008: RefreshEvent(); break;
            default:
                // A token that is in neither the list nor the dungeon table changes nothing. The
                // dot to set comes from the table row, and CoopToken lights it only while
                // NowIsCoopTime holds.
                if (dungeonTokens.Contains(tokenId)
                    && TableManager.Instance.DungeonGroupTableData.Infos.Find(dungeon => dungeon.token_idx == tokenId) is { } dungeon)
                    SetNotification(dungeon.noti_type, isOwned && (tokenId != CoopToken || DateUtil.NowIsCoopTime()));
                break;
        }
    }

    /// <summary>Looks again whether anything leads to a summon or its rewards: a ticket, a level, a number of summons, or an advertisement.</summary>
    public void RefreshGacha()
    {
        var user = UserManager.Instance;
        // The && parts bind tighter than ||: at hero level 4 a FineHeroTicket alone lights
        // nothing, at 5 it does. For pickups, HasCountReward compares the pulls with the reward
        // numbered reward_count + 1, so after two rewards the third one's count must be reached.
        SetNotification(
            UI_NOTIFICATION_TYPE.TAB_GACHA_HERO,
            user.IsRewardRemain(REWARD_TYPE.TOKEN, HeroTicket)
            || user.GetGachaLevel(GACHA_GROUP_TYPE.HERO) >= FineSummonLevel && user.IsRewardRemain(REWARD_TYPE.TOKEN, FineHeroTicket)
            || HasLevelReward(GACHA_GROUP_TYPE.HERO) || pickups.Any(HasCountReward)
            || user.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_GACHA_HERO, out _)
            || pickups.Any(IsPickupOpen) && user.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_GACHA_HERO_PICKUP, out _));
        SetNotification(
            UI_NOTIFICATION_TYPE.TAB_GACHA_PET,
            user.IsRewardRemain(REWARD_TYPE.TOKEN, PetTicket) || HasLevelReward(GACHA_GROUP_TYPE.PET)
            || user.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_GACHA_PET, out _));
    }

    public void RefreshContents()
    {
        foreach (var dungeon in TableManager.Instance.DungeonGroupTableData.Infos)
        {
            if (dungeon.stage_type is STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON or STAGE_CONTENTS_TYPE.HUGE or STAGE_CONTENTS_TYPE.SP_DUNGEON)
                RefreshToken(dungeon.token_idx);
        }
        // The arena has its own case in RefreshToken and is not in dungeonTokens, so it is asked
        // for by name.
        RefreshToken(ArenaToken);
        RefreshMinigame();
    }

    public void RefreshMinigame()
    {
        var user = UserManager.Instance;
        SetNotification(UI_NOTIFICATION_TYPE.TAB_MINIGAME_SANDBAG, user.IsDamageMeterRewardRemain(DAMAGE_METER_TYPE.SANDBAG));
        SetNotification(UI_NOTIFICATION_TYPE.TAB_MINIGAME_RACE, user.IsDamageMeterRewardRemain(DAMAGE_METER_TYPE.RACE));
        SetNotification(UI_NOTIFICATION_TYPE.TAB_MINIGAME_SURVIVAL, user.IsDamageMeterRewardRemain(DAMAGE_METER_TYPE.SURVIVAL));
    }

    public void RefreshShop()
    {
        RefreshGacha();
        RefreshPurchase();
    }

    /// <summary>Looks again whether a festival has a reward, or the player a token for its dungeon. What is left of past ones does not count.</summary>
    public void RefreshEvent()
    {
        SetNotification(
            UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_SEASON_EVENT,
            QuestManager.Instance.IsAchieveAnyEvent() || SeasonEvents.FindOpen().Any(SeasonEvents.HasReward));
        // An open event list is refreshed on each call, even when the dot stays the same, since
        // its contents may have changed with the token.
        UIManager.Instance.RefreshWindowIfIsOpened<UiEventListPopupWindow>();
    }

    /// <summary>Looks again whether a free package waits.</summary>
    public void RefreshPurchase() => SetNotification(
        UI_NOTIFICATION_TYPE.TAB_SHOP_PURCHASE,
        PurchaseManager.Instance.FindEnabledPurchaseData().Exists(static package => package is { IsFree: true, IsPurchasable: true }));

    public void RefreshQuest()
    {
        // The quest dots are left to QuestManager; only the collection dots are worked out in this
        // class.
        QuestManager.Instance.RefreshNotification();
        RefreshCollectionHero();
        RefreshCollectionMonsterCard();
    }

    /// <summary>Looks again whether collections of heroes or gear have something to give.</summary>
    public void RefreshCollectionHero()
    {
        SetNotification(UI_NOTIFICATION_TYPE.TAB_COLLECTION_HERO, UserManager.Instance.FindCollectionRewards(BAG_TYPE.HERO).Any());
        SetNotification(UI_NOTIFICATION_TYPE.TAB_COLLECTION_EQUIPMENT, UserManager.Instance.FindCollectionRewards(BAG_TYPE.EQUIPMENT).Any());
    }

    public void RefreshCollectionMonsterCard()
    {
        var user = UserManager.Instance;
        // One finished group or one card is enough. Cards are looked through only when no group
        // has a reward.
        SetNotification(
            UI_NOTIFICATION_TYPE.TAB_COLLECTION_MONSTER_CARD,
            TableManager.Instance.MonsterCardGroupTableData.Infos.Exists(group => user.HasMonterCardGroupReward(group.group_idx))
            || TableManager.Instance.MonsterCardTableData.Infos.Exists(card => user.HasMonsterCardReward(card.idx, card.max_level)));
    }

    public void RefreshRightTopMenu()
    {
        RefreshToken(RouletteTicket);
        RefreshFriend();
    }

    /// <summary>Looks again whether somebody can be greeted, or has asked to be a friend.</summary>
    public void RefreshFriend()
    {
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_FRIEND_GREET_ALL, FriendUtil.CanGreet());
        SetNotification(UI_NOTIFICATION_TYPE.TAB_FRIEND_REQUEST, FriendUtil.GetRequestCount() > 0);
    }

    public void RefreshProfileAll()
    {
        RefreshProfile();
        RefreshProfileTitle();
    }

    public void RefreshProfile()
    {
        // The dots stay lit while these collections hold anything, so code that empties them has
        // to call this again to put the dots out.
        SetNotification(UI_NOTIFICATION_TYPE.TAB_PROFILE_PORTRAIT, UserManager.Instance.FirstAcquiredPortrait.Count > 0);
        SetNotification(UI_NOTIFICATION_TYPE.TAB_PROFILE_BORDER, UserManager.Instance.FirstAcquiredBorder.Count > 0);
    }

    public void RefreshProfileTitle()
    {
        var waits = false;
        for (var grade = 1; grade <= TitleGrades; grade++)
        {
            // A title counts when it is achieved but not yet owned. A grade without table data
            // gives null, which == true turns into false, so its dot goes out.
            var isReached = TableManager.Instance.TitleTableData.FindGroupData(grade)
                ?.Exists(static title => QuestUtil.GetTitleAchieved(title.idx) && !UserManager.Instance.HasTitle(title.idx)) == true;
            // Grade 1 falls on TAB_PROFILE_TITLE_NORMAL itself and grade 5 four values after it,
            // so the five enum members must stay consecutive and in order of grade.
            SetNotification(UI_NOTIFICATION_TYPE.TAB_PROFILE_TITLE_NORMAL + (grade - 1), isReached);
            waits |= isReached;
        }
        SetNotification(UI_NOTIFICATION_TYPE.TAB_PROFILE_TITLE, waits);
    }

    /// <summary>
    /// Level 1 gives nothing and each level above it one reward: at level 4 three are due, so a
    /// reward_count of 2 lights the dot and 3 does not. Without a history the answer is no.
    /// </summary>
    private static bool HasLevelReward(GACHA_GROUP_TYPE group) =>
        UserManager.Instance.FindGachaHistory((int)group) is { } history
        && history.reward_count < UserManager.Instance.GetGachaLevel(group) - 1;

    /// <summary>Whether a summon that has its days gives something now, as it does for every so many pulls.</summary>
    private static bool HasCountReward(GACHA_GROUP_TYPE group) =>
        TableManager.Instance.GachaGroupTableData.FindGroupData(group) is [var first, ..]
        && DateUtil.GetUTCNow() <= SeasonEvents.GetCallEnd(TableManager.Instance, first, DateUtil.GetUTCNow())
        && UserManager.Instance.FindGachaCount(first.count_reward_idx) is { } pulls
        && TableManager.Instance.GachaCountRewardTableData.FindData(pulls.attr_idx, pulls.reward_count + 1) is { } reward
        && pulls.gacha_count >= reward.count;

    /// <summary>
    /// Only the first row of the group is read, and the level is that of its base group, not of the
    /// pickup. An empty group, or one without the level limit, gives false at any level.
    /// </summary>
    private static bool IsPickupOpen(GACHA_GROUP_TYPE group) =>
        TableManager.Instance.GachaGroupTableData.FindGroupData(group) is [{ limit_gacha_level: YES_NO_TYPE.YES } first, ..]
        && UserManager.Instance.GetGachaLevel(first.base_gacha_group) >= FineSummonLevel;
}
