/*
 * Shows one hero as a card. SetHero loads the table data and pictures and ends in Refresh, which
 * reads the player's bag for level, stars, pieces and battle power. SetState only stores the marks
 * and the sort order, so the marks change on screen with the next Refresh. It also derives the
 * order from the hero's index, so SetHero has to come before it. UiHeroSorter compares cards by
 * the values that they offer through ISortHeroSlot.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A hero among all whom the player has or could meet.</summary>
public partial class UiHeroSlot : Component, ISortHeroSlot
{
    public enum STATE_TYPE
    {
        OWNED, EQUIPPED, LOCKED, SELECTED, MAX,
    }

    public const string TEXT_FORMAT_LEVEL = "<size=80%>Lv.</size><color=white>{0}</color>";

    private const string NoPieces = "0/0";

    protected Image? _imageBg;
    protected Image? _imageEdge;
    protected Image? _imageIcon;
    protected Image? _imageWeapon;
    protected Image? _imageArmor;
    protected Image? _imageStar;
    protected RichText? _textName;
    protected RichText? _textLevel;
    protected RichText? _textAmount;
    protected Slider? _sliderAmount;
    protected SceneObject? _objectEquiped;
    protected SceneObject? _objectLock;
    protected SceneObject? _objectNotify;
    protected int _heroIdx;

    private Action<UiHeroSlot>? _onClickEvent;
    private int _sortOrder;
    private int _nameIdx;
    private bool _isEquipped;
    private bool _isLocked;
    private STATE_TYPE _currentState;
    /// <summary>
    /// MAX means that no name has been written yet, so the first Refresh with a name writes it in
    /// whatever language is current.
    /// </summary>
    private LANGUAGE_TYPE _currentLanguage = LANGUAGE_TYPE.MAX;

    public virtual int SortOrder => _sortOrder;

    public virtual BigInteger BattlePoint { get; private set; }

    public virtual int HeroLevel { get; private set; }

    public virtual int HeroGrade { get; private set; }

    public virtual void Refresh()
    {
        var user = UserManager.Instance;
        var owned = user.FindHeroBagData(_heroIdx);
        // A target level above 0 from EnhanceManager wins over the level in the bag. With 10 in
        // the bag and a target of 12 the card shows 12; with a target of 0 it shows 10, and a hero
        // who is not owned gets 0.
        HeroLevel = EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.HERO, _heroIdx) is > 0 and var target ? target : owned?.level ?? 0;
        BattlePoint = owned is null ? 0 : user.StatData.GetBattlePoint(_heroIdx);
        HeroCards.ShowStars(_imageStar, owned?.rank ?? 0);
        _textLevel?.Text = HeroLevel < 1 ? "" : string.Format(TEXT_FORMAT_LEVEL, HeroLevel);
        HeroCards.ShowPieces(_textAmount, _sliderAmount, HeroLevel < 1 ? null : owned, user.GetHeroAwakeningCost(_heroIdx), NoPieces);
        _objectEquiped?.SetActive(_isEquipped);
        _objectLock?.SetActive(_isLocked);
        // The name is parsed again only after the language has changed, not on each refresh.
        if (_nameIdx != 0 && _currentLanguage != LocalizeManager.Instance.CurrentLanguage)
        {
            _currentLanguage = LocalizeManager.Instance.CurrentLanguage;
            _textName?.Text = UiUtil.GetParsedHeroName(_nameIdx, exceptTag: true);
        }
        RefreshNotification();
    }

    /// <summary>The mark of those who fight also shows who is selected among the others.</summary>
    public virtual void SetState(STATE_TYPE state, int deckPosition)
    {
        // Selection is not stored as the current state and leaves the sort order alone. It turns
        // the mark around: a fighter loses it, another hero gains it. Setting the former state
        // again brings the old marks back.
        if (state == STATE_TYPE.SELECTED)
        {
            _isLocked = false;
            _isEquipped = _objectEquiped is not null && _currentState != STATE_TYPE.EQUIPPED;
            return;
        }
        _currentState = state;
        _isEquipped = state == STATE_TYPE.EQUIPPED;
        _isLocked = state == STATE_TYPE.LOCKED;
        // For hero 101, a fighter at place 2 gets 200000 - 2 = 199998, an owned one 100000 - 101 =
        // 99899 and a locked one -101. The sorter tells the three groups apart by these ranges.
        _sortOrder = state switch
        {
            STATE_TYPE.OWNED => UiHeroSorter.GetOrderOfOwned(_heroIdx),
            STATE_TYPE.EQUIPPED => UiHeroSorter.GetOrderOfFighter(deckPosition),
            STATE_TYPE.LOCKED => UiHeroSorter.GetOrderOfLocked(_heroIdx),
            _ => _sortOrder,
        };
    }

    public virtual void SetHero(int heroIdx, int costumeIdx, Action<UiHeroSlot>? onClick)
    {
        // An unknown hero leaves the card as it was, with its former hero and click action.
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is not { } hero)
            return;
        _heroIdx = heroIdx;
        _onClickEvent = onClick;
        _nameIdx = hero.name_idx;
        HeroGrade = hero.grade;
        // Forgetting the language makes Refresh write the new hero's name even though the language
        // is still the same.
        _currentLanguage = LANGUAGE_TYPE.MAX;
        _imageBg?.Sprite = UiUtil.FindHeroBgSprite(hero.grade);
        _imageIcon?.Sprite = UiUtil.FindHeroBigIcon(heroIdx, costumeIdx);
        _imageWeapon?.Sprite = UiUtil.FindItemEquipTypeSprite(hero.weapon_slot);
        _imageEdge?.Sprite = UiUtil.FindHeroEdgeSprite(hero.grade);
        Refresh();
    }

    /// <summary>As the hero will look with that rank.</summary>
    public void ShowRank(int rank) => HeroCards.ShowStars(_imageStar, rank);

    /// <summary>Shows whether there is something to do with this hero.</summary>
    public void RefreshNotification()
    {
        var user = UserManager.Instance;
        var isNew = user.FirstAcquiredHero.Contains(_heroIdx);
        // A locked hero gets no mark, even when the index is among those newly acquired.
        var waits = _currentState != STATE_TYPE.LOCKED
            && (isNew || user.IsAwakeningAvailable(_heroIdx) || user.HasRefundableHeroPeice(_heroIdx) || user.IsSpecialWeaponNotiRequired(_heroIdx));
        UiNotifyTarget.ShowMark(_objectNotify, waits, isNew);
    }

    public void OnClickSlot() => _onClickEvent?.Invoke(this);

    public int GetHeroIdx() => _heroIdx;

    public STATE_TYPE GetState() => _currentState;
}
