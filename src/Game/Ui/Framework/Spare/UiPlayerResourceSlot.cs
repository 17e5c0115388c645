/*
 * Shows the picture and amount of one kind of resource, reading the amount from the UserManager at
 * each refresh. SetResourceSlot chooses the kind and draws everything; Refresh afterwards renews
 * only the text, and has to be called when the amount changes, as nothing here watches it.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>What the player owns of one kind.</summary>
public class UiPlayerResourceSlot : Component
{
    protected Image _imageIcon;
    protected RichText _textValue;
    protected REWARD_TYPE _rewardType;

    /// <summary>Hidden when it is of no kind.</summary>
    public virtual void SetResourceSlot(REWARD_TYPE rewardType)
    {
        _rewardType = rewardType;
        Owner.SetActive(rewardType != REWARD_TYPE.NONE);
        // The old picture and text stay behind on the hidden object.
        if (rewardType == REWARD_TYPE.NONE)
            return;
        _imageIcon.Sprite = UiUtil.FindRewardSprite(rewardType, 0);
        RefreshValue();
    }

    public void Refresh() => RefreshValue();

    public virtual void RefreshValue()
    {
        var user = UserManager.Instance;
        // Both diamond kinds show the same total; a kind not listed here gets an empty text.
        _textValue.Text = _rewardType switch
        {
            REWARD_TYPE.DIAMOND or REWARD_TYPE.DIAMOND_PAID => user.Diamond.ToString(CultureInfo.InvariantCulture),
            REWARD_TYPE.STAT_POINT => user.StatPoint.ToString(CultureInfo.InvariantCulture),
            REWARD_TYPE.GOLD => user.Gold.ToPrice(),
            _ => "",
        };
    }
}
