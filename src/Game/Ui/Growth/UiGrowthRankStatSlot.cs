/*
 * Shows one slot of a trait deck: the trait's grade and stat, its lock, and whether the player's
 * grade has opened it. The lock and the validity live only in the active state of two scene
 * objects, from which IsLocked and IsValid read them back. Initialize sets both anew from the
 * stored data, while a press only tells the window, which then calls SetLock.
 */
namespace Quellmoor.Game;

/// <summary>A trait that one of the player's grades has opened.</summary>
public sealed class UiGrowthRankStatSlot : Component
{
    private const int FirstRank = 2;
    private const float TextSize = 1.2f;
    private const int LetterSize = 150;   // percent

    private Image _imageRank;
    private Graphic _imageRankText;
    private RichText _textGrade;
    private RichText _textDescription;
    private RichText _textRequire;
    private SceneObject _objectStatLock;
    private SceneObject _objectDisable;
    private readonly SceneObject[] _objectSpecialGrade = new SceneObject[3];
    private Graphic _spineSpecialLeft;
    private Graphic _spineSpecialRight;
    private int _rank;
    private Action<UiGrowthRankStatSlot>? _onClickLock;

    /// <summary>The player has reached its grade.</summary>
    public bool IsValid => !_objectDisable.ActiveSelf;

    public bool IsLocked => _objectStatLock.ActiveSelf;

    public void Initialize(int deckIndex, int rank, Action<UiGrowthRankStatSlot> onClickLock)
    {
        _rank = rank;
        _onClickLock = onClickLock;
        // Ranks start at 2 and deck slots at 0: rank 2 reads slot 0, rank 9 reads slot 7.
        var slot = rank - FirstRank;
        var deck = UserManager.Instance.FindTraitDeckData((int)TRAIT_TYPE.PLAYER_GRADE, deckIndex);
        var trait = deck is null ? null : TableManager.Instance.TraitTableData.FindData(deck.GetTraitIndex(slot));
        // Without a trait the grade is 0: ShowGrade then uses the look of grade 1, and 0 - 4 is
        // negative, so the glows stay off.
        var grade = trait?.grade ?? 0;
        TraitCards.ShowGrade(grade, _imageRankText, _textGrade, _objectSpecialGrade, _spineSpecialLeft, _spineSpecialRight);
        _textDescription.Text = trait is null ? "-"
            : trait.stat_list[0].ToNoticeableText(1, grade == (int)TRAIT_GRADE_TYPE.MYTH ? TraitCards.ColorOf(grade) : Color.White, TextSize);
        SetLock(deck?.GetTraitLock(slot) == 1);
        if (TableManager.Instance.PlayerGradeTableData.FindData(rank) is { } row)
            _imageRank.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.text_name);
        // Without player data the comparison with null is false, and the slot counts as valid.
        _objectDisable.SetActive(UserManager.Instance.PlayerData?.grade < rank);
        _textRequire.FormatLocalize(StringId.GRADE, $"<sprite={rank + 1}>".ToSizePercent(LetterSize));
    }

    public void SetLock(bool isLocked) => _objectStatLock.SetActive(isLocked);

    public void OnClickLock() => _onClickLock?.Invoke(this);
}
