/*
 * Redraws the base card with the large icon of the costume worn, and hides the amount slider while
 * the hero is locked, so the state has to be set before Refresh.
 */
namespace Quellmoor.Game;

/// <summary>The large card of the list of heroes.</summary>
public sealed class UiHeroListSlot : UiHeroSlot
{
    public override void Refresh()
    {
        base.Refresh();
        _imageIcon?.Sprite = UiUtil.FindHeroBigIcon(_heroIdx, UserManager.Instance.FindHeroEquipData(_heroIdx)?.costume_idx ?? 0);
        _imageBg?.Sprite = UiUtil.FindHeroSlotBgSprite(HeroGrade);
        _imageEdge?.Sprite = UiUtil.FindHeroSlotEdgeSprite(HeroGrade);
        _sliderAmount?.Owner.SetActive(GetState() != STATE_TYPE.LOCKED);
    }
}
