using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Above something that cannot be killed: the damage so far, and the grades that it is worth. Its bar empties towards the next one. What a
/// raid fights does fall: there the bar says how much it has left.
/// </summary>
public sealed class UiBattleDamageMeterHud : UiBattleHud
{
    private const string TEXT_EMPTY = "-";
    private const float Empty = 0.01f;
    private const float SlideSeconds = 0.15f;

    private readonly GradeSteps _grades = new();
    private SceneObject _objectHpBarBack;
    private Image _imageSliderFillBack;
    private RichText _textRank;
    private float _progress;

    /// <summary>Its bar is coloured by the grade, whatever side it is on.</summary>
    public UiBattleDamageMeterHud() => SpriteHps.Clear();

    /// <summary>One for each grade, the first for none.</summary>
    public List<Color> Colors { get; set; } = [];

    /// <summary>The upper edge of what it shows, in points; none where a large bar tells it.</summary>
    public float? Top => IsLifeShown ? _textRank.Owner.Ui.WorldBounds.Max.Y * GameUtil.UnitToPixel : null;

    protected override bool IsBarSeenWhileFull => true;

    public override void Initialize()
    {
        base.Initialize();
        _groupHud.SetActive(true);
        _grades.Clear();
        var isGraded = UserManager.Instance.StageInfo.BattleType == BATTLE_TYPE.SANDBAG;
        _textRank.Owner.SetActive(isGraded);
        _objectHpBarBack.SetActive(isGraded);
        if (isGraded)
        {
            _textRank.Text = StringId.RANK_REACHED(TEXT_EMPTY);
            foreach (var row in TableManager.Instance.DamageMeterRewardTableData.FindGroupData((int)DAMAGE_METER_TYPE.SANDBAG) ?? [])
                _grades.Add(row.target_value, row.grade);
        }
        Fill();
    }

    public override void ShowLife(bool isShown)
    {
        base.ShowLife(isShown);
        if (!isShown)
            _groupName?.SetActive(false);
    }

    /// <summary>Only a score comes as both values; what the target has left matters in raids alone.</summary>
    public override void SetHp(BigInteger current, BigInteger max)
    {
        if (current != max)
        {
            if (UiBattleWindow.CreateGameType == GAME_TYPE.RAID)
                base.SetHp(current, max);
            return;
        }
        _grades.SetScore(current);
        _groupName?.SetActive(true);
        _textName?.Text = current.ToPrice();
    }

    protected override void OnFrame()
    {
        if (_grades.IsEmpty)
            return;
        var progress = _grades.Progress;
        if (progress != _progress)
            _sliderHpBar.Slide(1 - (_progress = progress), SlideSeconds);
        if (_sliderHpBar.Value > Empty || !_grades.TryStep(out var grade))
            return;
        _textRank.Text = StringId.RANK_REACHED(grade);
        GradeSteps.Pulse(_textRank);
        Fill();
    }

    private void Fill()
    {
        SetAtOnce(_sliderHpBar, 1);
        _progress = 0;
        _sliderHpBar.Fill?.Color = ColorOf(_grades.Shown);
        _imageSliderFillBack.Color = ColorOf(_grades.Shown + 1);
    }

    private Color ColorOf(int grade) => GradeSteps.ColorOf(Colors, grade);
}
