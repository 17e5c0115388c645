/*
 * Fills a bar towards the next grade and starts it anew each time a grade is reached. Initialize
 * loads the target scores into _grades and SetScore only passes the score on; OnFrame then moves
 * the bar and steps up a grade once the bar looks full. Colors should be set before Initialize,
 * which already paints the bar.
 */
namespace Quellmoor.Game;

/// <summary>In a defence: how many were sent back, and the grades that this is worth.</summary>
public sealed class UiSpecialDungeonHud : Component
{
    private const float Full = 0.99f;
    private const float FillSeconds = 0.15f;

    private readonly GradeSteps _grades = new();
    private Slider _slider;
    private Image _imageSliderFillBack;
    private RichText _textName;
    private RichText _textRank;
    private SceneObject? _objectInfiniteMark;
    /// <summary>
    /// The value the bar was last sent to, not where it stands while sliding.
    /// </summary>
    private float _progress;

    /// <summary>One for each grade, the first for none.</summary>
    public List<Color> Colors { get; set; } = [];

    public void SetActive(bool isActive)
    {
        Owner.SetActive(isActive);
        _objectInfiniteMark?.SetActive(!isActive);
        // Without grades OnFrame returns at once, so Initialize is needed again after hiding.
        if (!isActive)
            _grades.Clear();
    }

    public void Initialize(int stageGroupIdx)
    {
        _grades.Clear();
        foreach (var row in TableManager.Instance.SpecialDungeonRewardTableData.FindGroupData(stageGroupIdx) ?? [])
        {
            // Rows with a target of 0 are no step to reach; an unknown group leaves no grades at
            // all.
            if (row.target_score != 0)
                _grades.Add(row.target_score, row.step.ToString());
        }
        _textRank.Text = StringId.GRADE_REACHED(0);
        SetScore(0);
        Empty();
    }

    public void SetScore(int score)
    {
        _grades.SetScore(score);
        _textName.Text = StringId.POINTS(score);
    }

    public void UpdateSliderColor()
    {
        _slider.Fill?.Color = ColorOf(_grades.Shown);
        _imageSliderFillBack.Owner.SetActive(_grades.Shown > 0);
        _imageSliderFillBack.Color = ColorOf(_grades.Shown - 1);
    }

    protected override void OnFrame()
    {
        if (_grades.IsEmpty)
            return;
        var progress = _grades.Progress;
        if (progress != _progress)
            _slider.Slide(_progress = progress, FillSeconds);
        // The grade waits for the bar, not the score, so the player sees it fill first.
        if (_slider.Value < Full || !_grades.TryStep(out var grade))
            return;
        _textRank.Text = StringId.GRADE_REACHED(grade);
        GradeSteps.Pulse(_textRank);
        Empty();
    }

    /// <summary>The emptied bar lies over the colour of the grade just reached.</summary>
    private void Empty()
    {
        UpdateSliderColor();
        // A slide still running would overwrite the 0. With _progress at 0 too, the next frame
        // slides up to whatever progress there is.
        Tweens.Kill(_slider);
        _slider.Value = _progress = 0;
    }

    private Color ColorOf(int grade) => GradeSteps.ColorOf(Colors, grade);
}
