/*
 * Shows one trait of a hero with its grade, effect and lock, or a closed slot. The scene objects
 * hold the state: IsValid and IsLocked read what is switched on, so changing those objects changes
 * what the trait page counts and sends. The page calls SetHeroTraitSlot first and SetDisable after
 * it.
 */
namespace Quellmoor.Game;

/// <summary>One of a hero's traits.</summary>
public sealed class UiHeroTraitSlot : Component
{
    private Image _imageGrade;
    private RichText _textGrade;
    private RichText _textEffect;
    private Graphic _spineSpecialGrade;
    private readonly SceneObject[] _objectSpecialGrade = new SceneObject[3];
    private SceneObject _objectLock;
    private SceneObject _groupTrait;
    private SceneObject _groupLocked;
    private SceneObject _objectTabLine;
    private Action<UiHeroTraitSlot>? _onClickLock;
    private bool _hasTrait;

    /// <summary>The hero's grade has opened it.</summary>
    public bool IsValid => _groupTrait.ActiveSelf;

    /// <summary>
    /// No field stands behind this; the lock mark itself is the record.
    /// </summary>
    public bool IsLocked => _objectLock.ActiveSelf;

    /// <param name="slotIndex">The first is 0.</param>
    public void SetHeroTraitSlot(int heroIdx, int slotIndex, Action<UiHeroTraitSlot> onClickLock)
    {
        _onClickLock = onClickLock;
        // A hero without a deck is treated like an empty slot.
        var deck = UserManager.Instance.FindTraitDeckData((int)TRAIT_TYPE.HERO, heroIdx);
        var trait = deck is null ? null : TableManager.Instance.TraitTableData.FindData(deck.GetTraitIndex(slotIndex));
        _hasTrait = trait is not null;
        var grade = trait?.grade ?? 0;
        TraitCards.ShowGrade(grade, _imageGrade, _textGrade, _objectSpecialGrade, _spineSpecialGrade);
        _textEffect.Text = trait is null ? StringId.NO_TRAIT
            : trait.stat_list[0].ToNoticeableText(1, grade == (int)TRAIT_GRADE_TYPE.MYTH ? TraitCards.ColorOf(grade) : Color.White, 1);
        // The deck cannot be null when a trait was found, since the trait was looked up through
        // it. Only the value 1 counts as locked.
        SetLock(_hasTrait && deck!.GetTraitLock(slotIndex) == 1);
    }

    /// <summary>There is nothing to keep in an empty slot.</summary>
    public void SetLock()
    {
        // Turns the lock around, but an empty slot always ends up unlocked.
        SetLock(_hasTrait && !IsLocked);
        if (!_hasTrait)
            UiUtil.SetSimpleMessage(StringId.NOTHING_THERE);
    }

    /// <summary>
    /// Closing also removes the lock, so this must follow SetHeroTraitSlot, which could set it
    /// again.
    /// </summary>
    public void SetDisable(bool isDisabled)
    {
        _groupTrait.SetActive(!isDisabled);
        _groupLocked.SetActive(isDisabled);
        if (isDisabled)
            SetLock(false);
    }

    public void SetLock(bool isLocked) => _objectLock.SetActive(isLocked);

    /// <summary>The line between two traits that are open.</summary>
    public void SetShowTabLine(bool isShown) => _objectTabLine.SetActive(isShown);

    /// <summary>
    /// The slot does not lock itself; the page's handler calls SetLock and then updates the price.
    /// </summary>
    public void OnClickLock() => _onClickLock?.Invoke(this);
}
