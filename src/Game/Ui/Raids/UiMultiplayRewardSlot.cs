/*
 * Fills one reward row with the first reward of its box, the mark of the own group and the text of
 * its places; a box that is missing or empty leaves the reward as it was.
 */
namespace Quellmoor.Game;

/// <summary>A group of places in a ranking and what they bring.</summary>
public sealed class UiMultiplayRewardSlot : Component
{
    private UiRewardSlot _rewardSlot;
    private Image _imageMyRank;
    private RichText _textRank;

    public void SetInfo(int sequence, int rewardIdx, bool isSelected)
    {
        if (TableManager.Instance.BundleBoxTableData.FindData(rewardIdx) is { reward_list: [var first, ..] })
            _rewardSlot.SetRewardSlot(first, UiUtil.OpenRewardDetail);
        _imageMyRank.Owner.SetActive(isSelected);
        _textRank.Text = UiUtil.GetMultiplayRankToGroup(sequence);
    }
}
