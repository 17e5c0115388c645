/*
 * Turns one TeamData into a line, for the player and for others alike: the inherited methods take
 * the place and the general data, while title, score and power are written here.
 */
namespace Quellmoor.Game;

/// <summary>Somebody's place in the arena.</summary>
public sealed class UiArenaListSlotCtrl : UiRankSlot
{
    private RichText _textTitle;
    private RichText _textPower;

    public void Initialize(Arena.TeamData teamData)
    {
        SetRank(teamData.rank);
        SetOverview(new NetPlayerOverviewData
        {
            pid = teamData.pid,
            name = teamData.name,
            level = teamData.level,
            portrait_idx = teamData.portrait_idx,
            border_idx = teamData.border_idx,
        });
        _textTitle.Text = UiUtil.FindTitle(teamData.title_idx);
        _textScore.Text = teamData.score.ToCount();
        _textPower.Text = teamData.power.ToDamagePrice();
    }
}
