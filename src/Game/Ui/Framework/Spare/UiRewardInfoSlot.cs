namespace Quellmoor.Game;

/// <summary>A place in a ranking and what it brings.</summary>
public sealed class UiRewardInfoSlot : Component
{
    private RichText _textTitle;
    private RichText? _textSub;
    private Image _imageRank;
    private readonly UiRewardSlot[] _uiRewardSlot = new UiRewardSlot[4];

    /// <summary>The first three have medals.</summary>
    public void SetRank(int rank) => UiUtil.ShowPlace(_imageRank, _textTitle, rank);

    public void SetRewards(List<Reward> rewards) => UiRewardSlot.Show(_uiRewardSlot, rewards);
}
