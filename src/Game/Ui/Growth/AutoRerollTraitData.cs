namespace Quellmoor.Game;

/// <summary>How good a trait is.</summary>
public enum TRAIT_GRADE_TYPE
{
    NORMAL = 1, FINE, RARE, EPIC, LEGEND, MYTH, MAX,
}

/// <summary>When rolling traits by itself is to end.</summary>
/// <param name="grade">This one or a better one.</param>
/// <param name="statTypeList">Any of these; empty for all.</param>
/// <param name="costIdx">Which of the prices is paid.</param>
public readonly record struct AutoRerollTraitData(TRAIT_GRADE_TYPE grade, List<STAT_TYPE> statTypeList, int costIdx)
{
    /// <summary>What was locked does not count: it was there before.</summary>
    public bool IsReachedBy(NetTraitDeckData deck)
    {
        var (wantedGrade, wantedStats, _) = this;
        return Enumerable.Range(0, UiConstants.MAX_TRAIT_NUM).Any(slot => deck.GetTraitLock(slot) == 0
            && TableManager.Instance.TraitTableData.FindData(deck.GetTraitIndex(slot)) is { } trait && trait.grade >= (int)wantedGrade
            && (wantedStats.Count == 0 || wantedStats.Contains(trait.stat_list[0].StatType)));
    }
}
