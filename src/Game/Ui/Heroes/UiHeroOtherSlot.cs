/*
 * Draws a small card from the hero index, level and rank that the caller hands in, without looking
 * at the player's own data. An index with no table row leaves the background of grade 1, with the
 * icons hidden and no level text.
 */
namespace Quellmoor.Game;

/// <summary>A small card of somebody else's hero. Nobody is an empty card.</summary>
public sealed partial class UiHeroOtherSlot : Component
{
    private const string TEXT_FORMAT_LEVEL = "LV.<color=white><size={1}>{0}</size></color>";
    private const int LargerLevel = 10;

    private Image _imageBg;
    private Image _imageIcon;
    private Image _imageWeapon;
    private Image _imageArmor;
    private Image _imageStar;
    private RichText _textLevel;
    private int _heroIdx;

    public void SetHero(int heroIdx, int level, int rank)
    {
        _heroIdx = heroIdx;
        var hero = TableManager.Instance.HeroTableData.FindData(heroIdx);
        _imageBg.Sprite = UiUtil.FindHeroBgSprite(hero?.grade ?? 1);
        _imageIcon.Sprite = UiUtil.FindHeroSmallIcon(heroIdx, 0);
        _imageIcon.Owner.SetActive(hero is not null);
        _imageWeapon.Owner.SetActive(hero is not null);
        _imageArmor.Owner.SetActive(hero is not null);
        HeroCards.ShowStars(_imageStar, rank);
        // The number is written 10 larger than the label's own size: at font size 24, level 30
        // appears in size 34. The size goes into the text and not into FontSize, so repeated calls
        // do not add up.
        _textLevel.Text = hero is null ? "" : string.Format(TEXT_FORMAT_LEVEL, level, _textLevel.FontSize + LargerLevel);
        if (hero is null)
            return;
        _imageWeapon.Sprite = UiUtil.FindItemEquipTypeSprite(hero.weapon_slot);
        _imageArmor.Sprite = UiUtil.FindItemEquipTypeSprite(hero.chest_slot);
    }
}
