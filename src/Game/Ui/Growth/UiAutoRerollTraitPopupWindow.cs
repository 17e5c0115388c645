/*
 * Lets the player choose a lowest grade and a set of stats, and hands both to the caller as an
 * AutoRerollTraitData; the rolling itself happens elsewhere. Open resets the grade, then Set
 * builds the toggles and shows the prices. _toggleList and _statTypeList run in parallel: one
 * index means the same stat in both. A press on a reroll button invokes the callback and then
 * quits, and Quit saves the toggles for the next Set.
 */
namespace Quellmoor.Game;

/// <summary>Rolls traits until a wanted one comes: the player says how good it must be, and of which stats.</summary>
public sealed class UiAutoRerollTraitPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const string Toggler = "UiTraitToggler";

    private readonly List<Toggle> _toggleList = [];
    private readonly List<STAT_TYPE> _statTypeList = [];
    /// <summary>
    /// Kept by position, not by stat, so the states fit only the trait type they were saved for;
    /// Set drops them when the type changes.
    /// </summary>
    private readonly List<bool> _latestToggleState = [];
    private Graphic _imageGrade;
    private RichText _textGrade;
    private Button _buttonGradeLeft;
    private Button _buttonGradeRight;
    private ScrollView _scrollTrait;
    private SpawnPool _spawnPool;
    private SceneObject _objectSecondRerollButton;
    private readonly UiRequireCostSlot[] _costReroll = new UiRequireCostSlot[2];
    private TRAIT_TYPE _traitType;
    private TRAIT_GRADE_TYPE _currentGrade;
    private Action<AutoRerollTraitData>? _autoRerollEvent;

    public override void Open()
    {
        base.Open();
        // Unlike the toggles, the grade isn't remembered: it starts at the highest one at each
        // opening.
        _currentGrade = TRAIT_GRADE_TYPE.MYTH;
    }

    /// <summary>After <see cref="Open"/>. The stats that were wanted last time are still chosen, if they belong to the same traits.</summary>
    public void Set(TRAIT_TYPE traitType, Action<AutoRerollTraitData> autoRerollEvent, Cost firstCost, Cost? secondCost = null)
    {
        _autoRerollEvent = autoRerollEvent;
        if (traitType != _traitType)
            _latestToggleState.Clear();
        _traitType = traitType;
        ClearToggles();
        foreach (var trait in TableManager.Instance.TraitTableData.FindGroupData(traitType) ?? [])
        {
            // Every stat stands once before any comes again.
            var statType = trait.stat_list[0].StatType;
            if (_statTypeList.Contains(statType))
                break;
            AddToggle(statType);
        }
        _costReroll[0].SetCost(firstCost);
        _objectSecondRerollButton.SetActive(secondCost is not null);
        if (secondCost is { } other)
            _costReroll[1].SetCost(other);
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        var grade = (int)_currentGrade;
        // Grades count from 1 and colours from 0: MYTH, 6, takes colour 5.
        _imageGrade.Color = UiConstants.TraitGradeColors[grade - 1];
        _textGrade.Text = LocalizeUtil.GetText(FirstTextId.GRADE_NAMES + grade);
        // The click handlers step the grade without a check of their own, so the range from NORMAL
        // to MYTH rests on these two conditions.
        UiUtil.SetArrow(_buttonGradeLeft, _currentGrade > TRAIT_GRADE_TYPE.NORMAL);
        UiUtil.SetArrow(_buttonGradeRight, _currentGrade < TRAIT_GRADE_TYPE.MYTH);
    }

    public void OnClickGradeLeft()
    {
        _currentGrade--;
        RefreshWindow();
    }

    public void OnClickGradeRight()
    {
        _currentGrade++;
        RefreshWindow();
    }

    public void OnClickReroll(int index)
    {
        // With no toggle on, the list is empty, which IsReachedBy takes as any stat: then the
        // grade alone decides.
        var wanted = _statTypeList.Where((_, i) => _toggleList[i].IsOn).ToList();
        _autoRerollEvent?.Invoke(new AutoRerollTraitData(_currentGrade, wanted, index));
        Quit();
    }

    public override void Quit()
    {
        // Closing before any toggle was built keeps the states saved earlier.
        if (_toggleList.Count > 0)
        {
            _latestToggleState.Clear();
            _latestToggleState.AddRange(_toggleList.Select(static toggle => toggle.IsOn));
        }
        base.Quit();
    }

    private void AddToggle(STAT_TYPE statType)
    {
        // A failed spawn adds to neither list, so the two stay in step.
        if (_spawnPool.Spawn(Toggler, _scrollTrait.Content!.Owner) is not { } made)
            return;
        var toggle = made.Get<Toggle>()!;
        made.GetBelow<RichText>()?.Text = statType.ToText();
        // The count before the add is the new toggle's position: the third one reads saved state
        // 2, and starts off if there is none.
        toggle.IsOn = _latestToggleState.IsValid(_toggleList.Count) && _latestToggleState[_toggleList.Count];
        _toggleList.Add(toggle);
        _statTypeList.Add(statType);
    }

    private void ClearToggles()
    {
        _spawnPool.DespawnAll();
        _toggleList.Clear();
        _statTypeList.Clear();
    }
}
