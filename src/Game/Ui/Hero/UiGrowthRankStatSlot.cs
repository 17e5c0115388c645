/*
 * Shows the trait which a player grade opens, with its lock, for one slot of a trait deck.
 * Initialize must run first: it turns the rank into a slot of the deck, reads trait and lock from
 * there, and then fills the parts that depend on _grade and _stat. Whether the slot is locked or
 * disabled is kept only in the scene objects, which IsLocked and IsValid read back.
 */
namespace Quellmoor.Game;

/// <summary>A trait that one of the player's grades has opened.</summary>
public sealed class UiGrowthRankStatSlot : Component
{
    private const int GradeNames = 10602;
    private const int FirstRank = 2;
    private const int FirstSpecialGrade = 4;
    private const float TextSize = 1.2f;

    private static readonly Color[] SpecialColorArr =
    [
        new(0.2941f, 0, 1, 1), new(0.5882f, 0.0745f, 0.0745f, 1), new(1, 0.8f, 0.2784f, 0.6274f),
    ];

    private Image _imageRank;
    private Graphic _imageRankText;
    private RichText _textGrade;
    private RichText _textDescription;
    private RichText _textRequire;
    private RichText _textLockAlphabet;
    private SceneObject _objectStatLock;
    private SceneObject _objectDisable;
    private readonly SceneObject[] _objectSpecialGrade = new SceneObject[3];
    private Graphic _spineSpecialLeft;
    private Graphic _spineSpecialRight;
    private int _rank;
    private int _grade;
    private StatParam _stat;
    private Action<UiGrowthRankStatSlot>? _onClickLock;

    /// <summary>The player has reached its grade.</summary>
    public bool IsValid => !_objectDisable.ActiveSelf;

    public bool IsLocked => _objectStatLock.ActiveSelf;

    public void Initialize(int deckIndex, int rank, Action<UiGrowthRankStatSlot> onClickLock)
    {
        (_rank, _onClickLock) = (rank, onClickLock);
        // Ranks start at 2 and deck slots at 0, so rank 2 reads slot 0 and rank 9 reads slot 7.
        var slot = rank - FirstRank;
        var deck = UserManager.Instance.FindTraitDeckData((int)TRAIT_TYPE.PLAYER_GRADE, deckIndex);
        var trait = deck is null ? null : TableManager.Instance.TraitTableData.FindData(deck.GetTraitIndex(slot));
        // 0 stands for no trait, be it for want of a deck or of a table row.
        _grade = trait?.grade ?? 0;
        _stat = trait?.stat_list[0] ?? default;
        SetSpecialGrade();
        SetDescription();
        // Replaces the lock on screen with the stored one, so a toggle not yet sent is lost here.
        SetLock(deck?.GetTraitLock(slot) == 1);
        if (TableManager.Instance.PlayerGradeTableData.FindData(rank) is { } row)
            _imageRank.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.text_name);
        _objectDisable.SetActive(UserManager.Instance.PlayerData?.grade < rank);
        _textLockAlphabet.Text = $"<sprite={rank + 1}>";
        _textRequire.FormatLocalize(StringId.STRING_ID_10825);
    }

    public void SetLock(bool isLocked) => _objectStatLock.SetActive(isLocked);

    public void OnClickLock() => _onClickLock?.Invoke(this);

    private static string GetGradeText(int grade) => LocalizeUtil.GetText(GradeNames + grade);

    private void SetSpecialGrade()
    {
        // Grades 4, 5 and 6 give 0, 1 and 2, the indexes of object and colour; lower grades fall
        // below 0 and switch the decoration off.
        var special = _grade - FirstSpecialGrade;
        for (var i = 0; i < _objectSpecialGrade.Length; i++)
            _objectSpecialGrade[i].SetActive(i == special);
        _spineSpecialLeft.Owner.SetActive(special >= 0);
        _spineSpecialRight.Owner.SetActive(special >= 0);
        _spineSpecialLeft.Color = _spineSpecialRight.Color = SpecialColorArr.IsValid(special) ? SpecialColorArr[special] : Color.White;
    }

    private void SetDescription()
    {
        // An empty slot borrows name and colour of grade 1, as index -1 would fail, but its
        // description is a dash.
        var grade = Math.Max(1, _grade);
        var color = UiConstants.TraitGradeColors[grade - 1];
        _imageRankText.Color = color;
        _textGrade.Text = GetGradeText(grade);
        _textDescription.Text = _grade < 1 ? "-"
            : _stat.ToNoticeableText(1, grade == (int)TRAIT_GRADE_TYPE.MYTH ? color : Color.White, TextSize);
    }
}
