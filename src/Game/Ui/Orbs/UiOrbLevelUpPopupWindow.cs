/*
 * Shows how full the orb's bar is and the chances of each grade at this level and the next, and
 * sends the request to raise it. RefreshWindow draws from PlayerData on opening, on each ORB event
 * and after the server's answer. OnClickLevelUp reads the slider that it has set, so a refresh
 * must come first.
 */
namespace Quellmoor.Game;

/// <summary>Broken orbs teach the next ones: with a full bar the player raises their level, and better pieces come out of them.</summary>
public sealed class UiOrbLevelUpPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const int Grades = 10;
    private const string LevelFormat = "Lv.{0}";

    private readonly RichText[] _rewardGrades = new RichText[Grades];
    private readonly RichText[] _rewardWeightCurrents = new RichText[Grades];
    private readonly RichText[] _rewardWeightNexts = new RichText[Grades];
    private RichText _textCurrentLevel;
    private RichText _textNextLevel;
    private RichText _textLevel;
    private RichText _textExp;
    private Slider _sliderExp;
    private Button _buttonLevelUp;
    /// <summary>
    /// Level the chances were last built for; they depend on nothing else, so a refresh that only
    /// moves the bar skips them.
    /// </summary>
    private int _currentLevel;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
        RefreshOn(REFRESH_EVENT_TYPE.ORB, RefreshWindow);
    }

    public override void Quit()
    {
        UiUtil.MainUiController?.GetWindow<UiMainBottomBar>()?.RefreshOrb(true);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        var levels = TableManager.Instance.OrbLevelTableData;
        if (levels.FindData(player.orb_level) is { } row)
        {
            // The table's exp is a running total, so the part below this level is taken off. With
            // totals of 100 and 300, an orb_exp of 150 gives 50 / 200 and shows 25%.
            var begin = levels.FindData(player.orb_level - 1)?.exp ?? 0;
            _sliderExp.Value = (player.orb_exp - begin) / (float)(row.exp - begin);
            _textExp.Text = string.Format(LocalizeUtil.Numbers, "{0:0.##}%", _sliderExp.Value * 100);
        }
        _buttonLevelUp.IsIdle = player.orb_level >= TableUtil.MaxOrbLevel || _sliderExp.Value < 1;
        _textLevel.Text = $"<size=80%>{StringId.LEVEL}</size> {player.orb_level}";
        UpdateRewardWeight(player.orb_level);
    }

    public void OnClickLevelUp()
    {
        var level = UserManager.Instance.PlayerData?.orb_level ?? 0;
        if (level >= TableUtil.MaxOrbLevel)
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
        else if (_sliderExp.Value < 1)
            UiUtil.SetSimpleMessage(StringId.ORB_BAR_NOT_FULL);
        else if (UiOrbRestorePopupWindow.HoldsBetterPiece())
            UiUtil.Ask(StringId.BETTER_PIECE_CRUSHED, Raise);
        else
            Raise();

        // Asks for the level after the one read at the click, even if the question is answered
        // later.
        void Raise() => OnlineManager.Instance.SendOrbLevelEnhance(level + 1, OnReceiveOrbLevelEnhance);
    }

    public void OnReceiveOrbLevelEnhance(NetOrbLevelEnhance ev)
    {
        // Comes first, so that RefreshWindow draws what the answer has changed; the window is
        // redrawn after a failure too.
        OnlineManager.Instance.OnReceiveOrbLevelEnhance(ev);
        RefreshWindow();
        if (ev.IsOk)
            SoundManager.Instance.PlayLevelUp();
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < Grades; i++)
            _rewardGrades[i].Text = UiUtil.ToOrbEquipmentGradeText(i + 1);
    }

    private void UpdateRewardWeight(int level)
    {
        if (level == _currentLevel)
            return;
        _currentLevel = level;
        var isHighest = level >= TableUtil.MaxOrbLevel;
        _textCurrentLevel.Text = string.Format(LevelFormat, level);
        _textNextLevel.Text = isHighest ? StringId.MAX : string.Format(LevelFormat, level + 1);
        ShowChances(_rewardWeightCurrents, level);
        if (!isHighest)
            ShowChances(_rewardWeightNexts, level + 1);
        else
            Array.ForEach(_rewardWeightNexts, static text => text.Text = StringId.MAX);
    }

    private static void ShowChances(RichText[] texts, int level)
    {
        if (TableManager.Instance.OrbRewardTableData.FindGroupData(level) is not { } rewards)
            return;
        var weights = new double[Grades];
        // Piece indexes start at 1 and run through the grades again and again, so pieces of one
        // grade share a sum: if GradesOfOrbs were 10, pieces 3 and 13 would both land in
        // weights[2]. The remainder must stay below Grades.
        foreach (var reward in rewards)
            weights[(reward.orb_equipment_idx - 1) % TableUtil.GradesOfOrbs] += reward.weight;
        // The percent format multiplies by 100: a weight of 5 in a total of 200 is 0.025 and reads
        // 2.5%.
        for (var i = 0; i < Grades; i++)
            texts[i].Text = string.Format(LocalizeUtil.Numbers, "{0:0.###%}", weights[i] / weights.Sum());
    }
}
