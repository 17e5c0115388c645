/*
 * Shows a hero beside the same hero one rank higher and lets the player pay for that step at once.
 * SetHero fills the cards, the cost and the button from the player's data. A click sends the
 * request, and a good answer leads back into SetHero, so the window then offers the step after it.
 */
namespace Quellmoor.Game;

/// <summary>Awakens a hero without the way through his details.</summary>
public sealed class UiHeroRankUpPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IQuitRefresh
{
    /// <summary>Now, and afterwards.</summary>
    private readonly UiHeroSlot[] _heroSlots = new UiHeroSlot[2];

    private readonly SingleRequest _awakening = new();
    private SceneObject _groupNext;
    private UiRequireCostSlot _costSlot;
    private Button _buttonAwaken;
    private int _heroIdx;

    /// <summary>
    /// Read anew from the bag at each use, so it follows an awakening without a copy to keep in
    /// step. A hero the player lacks counts as rank 1.
    /// </summary>
    private int Rank => UserManager.Instance.FindHeroBagData(_heroIdx)?.rank ?? 1;

    public void SetHero(int heroIdx)
    {
        _heroIdx = heroIdx;
        foreach (var card in _heroSlots)
            card.SetHero(heroIdx, UserManager.Instance.FindHeroEquipData(heroIdx)?.costume_idx ?? 0, null);
        // The loop gives both cards the same hero, so this must follow it: at rank 3 the second
        // card shows 4.
        _heroSlots[1].ShowRank(Rank + 1);
        var pieces = UserManager.GetHeroAwakeningCost(heroIdx, Rank);
        // A price of 0 means that no further step is on offer, so the next card's group and the
        // button both go.
        _groupNext.SetActive(pieces > 0);
        _buttonAwaken.Owner.SetActive(pieces > 0);
        _costSlot.SetCost(new Cost(REWARD_TYPE.HERO, heroIdx, amount: pieces));
    }

    public void OnClickAwaken()
    {
        if (_costSlot.IsValid)
            _awakening.Send<NetEnhanceHeroRank>(
                callback => OnlineManager.Instance.SendEnhanceHeroRank(_heroIdx, Rank + 1, callback),
                OnlineManager.Instance.OnReceiveEnhanceHeroRank, OnReceiveEnhanceHeroRank);
        else
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_MATERIAL);
    }

    private void OnReceiveEnhanceHeroRank(NetEnhanceHeroRank ev)
    {
        if (!ev.IsOk)
        {
            UiUtil.SetSimpleMessage(StringId.AWAKENING_FAILED);
            return;
        }
        SoundManager.Instance.PlayAwakening();
        SetHero(_heroIdx);
    }
}
