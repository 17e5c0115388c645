/*
 * Fills one row of a ranking: SetRank shows either a medal or a text, and SetRewards fills up to
 * four reward slots.
 */
namespace Quellmoor.Game;

/// <summary>A place in a ranking and what it brings.</summary>
public sealed class UiRewardInfoSlot : Component
{
    private const int LastMedal = 3;
    private const string NoRank = "-";

    private RichText _textTitle;
    private RichText? _textSub;
    private Image _imageRank;
    private readonly UiRewardSlot[] _uiRewardSlot = new UiRewardSlot[4];

    /// <summary>The first three have medals.</summary>
    public void SetRank(int rank)
    {
        // Ranks 1 to 3 get the medal, 0 gets "-", and 4 gets the formatted text.
        var hasMedal = rank is >= 1 and <= LastMedal;
        _imageRank.Owner.SetActive(hasMedal);
        _textTitle.Owner.SetActive(!hasMedal);
        if (hasMedal)
            _imageRank.Sprite = UiUtil.FindRankingSprite(rank);
        else
            _textTitle.Text = rank == 0 ? NoRank : StringId.STRING_ID_10396(rank);
    }

    public void SetRewards(List<Reward> rewards)
    {
        // Rewards after the fourth are not shown, and slots without a reward are hidden.
        for (var i = 0; i < _uiRewardSlot.Length; i++)
        {
            _uiRewardSlot[i].Owner.SetActive(i < rewards.Count);
            if (i < rewards.Count)
                _uiRewardSlot[i].SetRewardSlot(rewards[i], null);
        }
    }
}
