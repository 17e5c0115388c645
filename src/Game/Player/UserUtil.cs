namespace Quellmoor.Game;

/// <summary>What many windows ask about the player.</summary>
public static partial class UserUtil
{
    /// <summary>The last place of each group of rewards.</summary>
    private static readonly int[] multiplayRanks = [0, 1, 2, 3, 10, 20, 50, 100, 250, 500];

    /// <summary>The boxes of these groups, from the first place on.</summary>
    public static IReadOnlyList<int> MultiplayRewards { get; } = [101001, 101002, 101003, 101004, 101005, 101006, 101007, 101008, 101009];

    private static UserManager User => UserManager.Instance;

    private static DateTime Registration => (User.PlayerData?.reg_date ?? DateTime.UnixEpoch).Date;

    /// <summary>How many days ago the account began.</summary>
    public static int GetDayCount() => DateUtil.GetDaysDiff(Registration, TimeManager.Instance.UTCToday);

    public static bool IsJoinGuild() => User.IsJoinGuild();

    public static bool IsOnlineGuildMember(long pid) => User.GuildHandler.IsOnlineMember(pid);

    /// <summary>How far a pass has come. What the client counts itself comes before what the server said.</summary>
    public static long GetBattlePassPoint(int index, QUEST_TYPE questType) =>
        QuestRules.GetPassPoint(User, questType) is > 0 and var progress ? progress : User.FindBattlePass(index)?.point ?? 0;

    public static int GetStatGrowthLevel(int groupIdx) => User.GetMasteryLevel(MASTERY_TYPE.GROWTH, groupIdx);

    /// <summary>Whether the stat points suffice for all steps up to that level.</summary>
    public static bool IsCanUpStatGrowth(int groupIdx, int targetLevel)
    {
        var level = GetStatGrowthLevel(groupIdx);
        if (level >= targetLevel)
            return false;
        var steps = TableManager.Instance.StatGrowthTableData.FindGroupData(groupIdx) ?? [];
        return User.StatPoint >= steps.Skip(level).Take(targetLevel - level).Sum(static step => step.cost_list is [var cost, ..] ? cost.Amount : 0);
    }

    /// <summary>Whether the hero's next level is allowed, and can be paid.</summary>
    public static bool CanRaiseHero(int heroIdx)
    {
        var tables = TableManager.Instance;
        return User.FindHeroBagData(heroIdx) is { } hero
            && hero.level < (tables.HeroRankTableData.FindData(hero.rank)?.max_level ?? 0)
            && tables.HeroEnhanceCostTableData.FindData(hero.level) is { } price && User.HasCost(price.cost);
    }

    /// <summary>The places of the deck that are open.</summary>
    public static int GetDeckHeroMax(bool isIdle)
    {
        var best = User.GetBestMainStageIndex();
        return TableManager.Instance.ContentDeckSlotTableData.Infos.FindLast(row =>
            row.idx <= GameUtil.MAX_DECK_SLOT
            && (isIdle ? row.require_stage_idle : row.require_stage_dungeon) is not 0 and var stage && stage <= best)?.idx ?? 0;
    }

    /// <summary>−1 without a rank; who comes after the last group has one of its own.</summary>
    public static int MultiplayRankToGroup(int rank)
    {
        if (rank < 1)
            return -1;
        var group = Array.FindIndex(multiplayRanks, last => rank <= last);
        return group < 0 ? multiplayRanks.Length : group;
    }

    /// <summary>The box for a place; none for who has no place, or one too far behind.</summary>
    public static int? FindMultiplayReward(int rank) =>
        MultiplayRankToGroup(rank) - 1 is var group && MultiplayRewards.IsValid(group) ? MultiplayRewards[group] : null;
}
