/*
 * Draws a hero's card from the hero table and from bag and gear data. SetHero sets what depends on
 * the table row and ends in Refresh, which fills in level, stars, pieces, name and icon and can be
 * called again on its own. An index without a row leads to SetEmpty. The two static lists are
 * shared by all cards and replace the player's own data while they are set, so they have to be
 * null again before cards show the player's heroes.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The card of a hero of the player, or of another player whose heroes are lent to it.</summary>
public sealed class UiHeroInfoDisplayer : Component
{
    /// <summary>Which picture stands for the hero.</summary>
    public enum DISPLAYER_TYPE
    {
        SMALL, BIG,
    }

    private const string Level = "Lv.{0}";
    private const string Nothing = "-";
    private static readonly Color notOwned = new(0.7f, 0.7f, 0.7f);

    private DISPLAYER_TYPE _displayType;
    private Image? _imageIcon;
    private Image? _imageIconBg;
    private Image? _imageEdge;
    private Image? _imageGrade;
    private Image? _imageWeapon;
    private Image? _imageArmor;
    private Image? _imageStar;
    private Image? _imageNoHero;
    private RichText? _textName;
    private RichText? _textLevel;
    private RichText? _textPower;
    private RichText? _textGrade;
    private RichText? _textAmount;
    private Slider? _slideAmount;
    private SkeletonView? _spineCharacter;
    private SkeletonView? _spineStand;
    private int _heroIdx;

    /// <summary>Another player's heroes, as long as cards are filled with them.</summary>
    public static List<NetBagData>? CurrentBagDatas { get; set; }

    /// <summary>What the other player's heroes wear.</summary>
    public static List<NetHeroEquipData>? CurrentHeroEquipDatas { get; set; }

    /// <summary>0 for heroes who are not the player's.</summary>
    public BigInteger BattlePoint { get; private set; }

    /// <summary>
    /// Comes from the table in SetHero, so it is known for heroes who are not owned too. SetEmpty
    /// leaves it as it was.
    /// </summary>
    public int HeroGrade { get; private set; } = 1;

    public void SetHero(int heroIdx)
    {
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is not { } hero)
        {
            SetEmpty();
            return;
        }
        _heroIdx = heroIdx;
        HeroGrade = hero.grade;
        _imageIconBg?.Sprite = UiUtil.FindHeroSlotBgSprite(hero.grade);
        // The parent is switched, not the image, so whatever else lies under it appears and
        // vanishes with the weapon icon.
        _imageWeapon?.Owner.Parent?.SetActive(true);
        _imageWeapon?.Sprite = UiUtil.FindItemEquipTypeSprite(hero.weapon_slot);
        Show(_imageArmor, UiUtil.FindItemEquipTypeSprite(hero.chest_slot));
        Show(_imageGrade, UiUtil.FindGachaGradeSprite(hero.grade));
        Show(_imageEdge, UiUtil.FindHeroSlotEdgeSprite(hero.grade));
        _textGrade?.Owner.SetActive(true);
        _textGrade?.Text = UiUtil.ToEntityGradeText(hero.grade);
        _imageNoHero?.Owner.SetActive(false);
        _imageStar?.Owner.Parent?.SetActive(true);
        _textLevel?.Owner.SetActive(true);
        _spineCharacter.SetActorByTable(hero.actor_idx, "wait");
        _spineStand.SetHeroStand(hero.stand_prefab, heroIdx);
        Refresh();
    }

    public void SetEmpty()
    {
        // Cleared before Refresh, which would otherwise draw the former hero again.
        _heroIdx = 0;
        foreach (var image in new[] { _imageIcon, _imageArmor, _imageGrade, _imageEdge })
            image?.Owner.SetActive(false);
        _imageWeapon?.Owner.Parent?.SetActive(false);
        _textGrade?.Owner.SetActive(false);
        _imageNoHero?.Owner.SetActive(true);
        _imageStar?.Owner.Parent?.SetActive(false);
        _textLevel?.Owner.SetActive(false);
        _textPower?.Text = Nothing;
        Refresh();
    }

    /// <summary>What can change while the hero stays.</summary>
    public void Refresh()
    {
        var user = UserManager.Instance;
        // While the other player's list is set, a hero missing from it counts as not owned, even
        // if the player has that hero.
        var owned = CurrentBagDatas is { } others ? others.Find(hero => hero.attr_idx == _heroIdx) : user.FindHeroBagData(_heroIdx);
        // Battle points are worked out from the player's own stats, which say nothing about a lent
        // hero, so those stay at 0.
        BattlePoint = owned is not null && CurrentBagDatas is null ? user.StatData.GetBattlePoint(_heroIdx) : 0;
        if (TableManager.Instance.HeroTableData.FindData(_heroIdx) is { } hero)
            _textName?.Text = UiUtil.GetParsedHeroName(hero.name_idx, exceptTag: true);
        ShowIcon();
        HeroCards.ShowStars(_imageStar, owned?.rank ?? 0);
        // From here on an entry below level 1 is treated as not owned. Its stars have been drawn
        // just before, so rank 2 at level 0 shows the stars of rank 2 beside the text for not
        // owned.
        if (owned is { level: < 1 })
            owned = null;
        _textLevel?.Text = owned is null ? StringId.NOT_OWNED : string.Format(Level, owned.level);
        _textLevel?.Color = owned is null ? notOwned : Color.White;
        HeroCards.ShowPieces(_textAmount, _slideAmount, owned, owned is null ? 0 : UserManager.GetHeroAwakeningCost(_heroIdx, owned.rank), Nothing);
    }

    private static void Show(Image? image, Sprite? sprite)
    {
        image?.Owner.SetActive(true);
        image?.Sprite = sprite;
    }

    private void ShowIcon()
    {
        // A card without an icon needs no search for the costume.
        if (_imageIcon is null)
            return;
        var worn = CurrentHeroEquipDatas is { } others
            ? others.Find(equip => equip.hero_idx == _heroIdx)
            : UserManager.Instance.FindHeroEquipData(_heroIdx);
        // Without gear data the icon is that of costume 0.
        var costume = worn?.costume_idx ?? 0;
        var icon = _displayType == DISPLAYER_TYPE.BIG ? UiUtil.FindHeroBigIcon(_heroIdx, costume) : UiUtil.FindHeroSmallIcon(_heroIdx, costume);
        _imageIcon.Owner.SetActive(icon is not null);
        _imageIcon.Sprite = icon;
    }
}
