/*
 * Gives chain missions and endless missions one shape. The primary constructor copies a chain row
 * field by field; the other first builds such a row from an endless row and its round, then sets
 * the round number.
 */
namespace Quellmoor.Game;

/// <summary>A mission of the guide, whichever table it comes from.</summary>
public sealed class TutorialCommonData(TutorialTable.TutorialData row)
{
    /// <summary>
    /// Stays 0 for a chain mission; the constructor for rounds sets it after the copying below.
    /// </summary>
    public int repeat;
    public int idx = row.idx;
    public int next_idx = row.next_idx;
    /// <summary>
    /// The same list object as in the table row, so a change made here shows there too.
    /// </summary>
    public List<Reward> reward_list = row.reward_list;
    public TUTORIAL_TYPE tutorial_type = row.tutorial_type;
    public int target_idx = row.target_idx;
    public UI_NOTIFICATION_TYPE target_noti = row.target_noti;
    public int step = row.step;
    public string description = row.description;
    public int af_on_boarding = row.af_on_boarding;

    /// <summary>Missions about stages aim at another one in each round.</summary>
    public TutorialCommonData(TutorialInfinityTable.TutorialInfinityData row, TutorialInfinityRepeatTable.TutorialInfinityRepeatData round)
        : this(new TutorialTable.TutorialData
        {
            idx = row.idx,
            next_idx = row.next_idx,
            reward_list = row.reward_list,
            tutorial_type = row.tutorial_type,
            target_idx = row.is_stage != 0 ? round.stage_idx : row.target_idx,
            target_noti = row.target_noti,
            step = row.step,
            description = row.description,
        }) => repeat = round.repeat;
}
