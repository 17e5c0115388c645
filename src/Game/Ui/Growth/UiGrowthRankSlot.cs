/*
 * Fills one row of the trial list from the grade table and the player's data, and shows the grade
 * as reached, open to challenge or locked. Initialize does all of this and runs again at each
 * refresh of the window. A press goes back through the callback with the slot's grade.
 */
namespace Quellmoor.Game;

/// <summary>One grade of the player: what it gives, and the trial that leads to it.</summary>
public sealed partial class UiGrowthRankSlot : Component
{
    private const string GradeLine = "<sprite={0}> {1} {2}";
    private const string GradeSprite = "<sprite={0}>";

    private Image _imageRank;
    private Image _imageIcon;
    private Image _imageNotify;
    private RichText? _textRank;
    private RichText _textRankRequire;
    private RichText _textDesc;
    private RichText _textLockAlphabet;
    private RichText _textLockStage;
    private readonly RichText?[] _textApplying = new RichText?[2];
    private Button _buttonChallenge;
    private Button _buttonApplying;
    private SceneObject _objectLock;
    private int _index;
    private Action<int>? _onClickChallenge;

    public int Index => _index;

    public void Initialize(int grade, Action<int> onClickChallenge)
    {
        _index = grade;
        _onClickChallenge = onClickChallenge;
        // The index and the callback are set by now, so even without a row or a player the slot
        // can be found by its grade; its looks then stay as they were.
        if (TableManager.Instance.PlayerGradeTableData.FindData(grade) is not { } row || UserManager.Instance.PlayerData is not { } player)
            return;
        _imageRank.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.text_name);
        _imageIcon.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
        _textRank?.Text = string.Format(GradeLine, grade + 1, StringId.GRADE, StringId.BONUS);
        _textDesc.Text = string.Join('\n', row.stat_list.Select(static stat => stat.ToNoticeableText(1, default, 1)));
        var isReached = grade <= player.grade;
        var isApplied = grade == player.selected_grade;
        _buttonChallenge.Owner.SetActive(!isReached);
        _buttonApplying.Owner.SetActive(isReached);
        _buttonApplying.Interactable = isApplied;
        _textApplying[0]?.Owner.SetActive(isReached && !isApplied);
        _textApplying[1]?.Owner.SetActive(isReached && isApplied);
        var isStageLocked = row.lock_stage_idx >= 1 && !UserManager.Instance.GetStageCleared(row.lock_stage_idx);
        // Only the grade right after the player's can be tried. With the player at 3, grade 5 is
        // locked, and 4 is open unless its stage isn't cleared; a lock_stage_idx below 1 asks for
        // no stage.
        var isLocked = grade > player.grade + 1 || isStageLocked;
        _buttonChallenge.Interactable = !isLocked;
        _objectLock.SetActive(isLocked);
        // When both the stage and the grade bar the way, the stage is named; 0 means that only the
        // grade does.
        if (isLocked)
            ShowLock(grade, isStageLocked ? row.lock_stage_idx : 0);
        _imageNotify.Owner.SetActive(!isReached && !isLocked);
    }

    public void OnClickChallenge() => _onClickChallenge?.Invoke(_index);

    private void ShowLock(int grade, int stageIdx)
    {
        // The sprite of a grade is its number plus one, as in GradeLine, so the bare number shows
        // the grade before: for grade 5, sprite 5 is that of grade 4.
        if (stageIdx == 0)
            _textRankRequire.Text = string.Format(GradeSprite, grade);
        else if (TableManager.Instance.StageTableData.FindData(stageIdx) is { } stage)
            _textLockStage.Text = StringId.WAKE_FIRST(stage.GetStageName());
        _textLockStage.Owner.Parent!.SetActive(stageIdx != 0);
        _textLockAlphabet.Owner.Parent!.SetActive(stageIdx == 0);
    }
}
