namespace Quellmoor.Game;

/// <summary>How orbs break by themselves: what is kept, and how many at a time. The choices stay until the program ends.</summary>
public sealed class UiOrbAutoGachaPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const int MostGrades = 10;
    private const float LockedAlpha = 0.43f;

    private static readonly List<STAT_TYPE> _conditionList = [];
    private static readonly List<int> _orbGachaBatchIdxList = [];
    private static int _autoGachaGradeIndex;
    private static bool _initialzedGrade;

    private Dropdown _dropdownGrade;
    private Dropdown _dropdownCondition1;
    private Dropdown _dropdownCondition2;
    private Dropdown _dropdownBatchCount;
    private SceneObject _groupCondition;
    private SceneObject _textCondition;

    public static bool IsAutoGacha { get; set; }

    /// <summary>What the first stat of a kept piece may be; none is no wish.</summary>
    public static STAT_TYPE AutoGachaCondition1 { get; private set; }

    public static STAT_TYPE AutoGachaCondition2 { get; private set; }

    /// <summary>A row of the batches; 0 breaks one orb after the other.</summary>
    public static int OrbGachaBatchIdx { get; private set; }

    /// <summary>What fits into an empty place is put on, whatever else the player looks for.</summary>
    public static bool FillsEmptyPlaces { get; private set; }

    /// <summary>Not while places are to be filled: among many at once the server would crush what fits there.</summary>
    public static bool BreaksMany => OrbGachaBatchIdx != 0 && !(FillsEmptyPlaces && HasEmptyPlace);

    /// <summary>The lowest tier that is kept.</summary>
    public static int AutoGachaGrade => _autoGachaGradeIndex + 1;

    private static int OrbLevel => UserManager.Instance.PlayerData?.orb_level ?? 1;

    private static bool HasEmptyPlace =>
        Enumerable.Range((int)ORB_EQUIP_SLOT_TYPE.WEAPON, ORB_EQUIP_SLOT_TYPE.MAX - ORB_EQUIP_SLOT_TYPE.WEAPON)
            .Any(static place => IsEmpty((ORB_EQUIP_SLOT_TYPE)place));

    private static UiMainBottomBar? Bar => UiUtil.MainUiController?.GetWindow<UiMainBottomBar>();

    public override void Open()
    {
        base.Open();
        RefreshCondition();
    }

    public override void Quit()
    {
        Bar?.RefreshOrb(true);
        base.Quit();
    }

    /// <summary>Each opening forgets the wished stats; grade and number stay.</summary>
    public void RefreshCondition()
    {
        var grades = Enumerable.Range(1, Math.Min(MostGrades, TableUtil.GetMaxOrbAcquireGrade(OrbLevel))).Select(static grade => new DropdownOption(
            $"{UiUtil.ToOrbEquipmentGradeText(grade)} {StringId.OR_BETTER}",
            AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Item, $"grade_mark_{grade}")));
        _dropdownGrade.SetOptions(grades);
        _dropdownGrade.SetWithoutEvent(_initialzedGrade ? _autoGachaGradeIndex : MostGrades);
        _initialzedGrade = true;
        _autoGachaGradeIndex = _dropdownGrade.Value;
        foreach (var condition in (ReadOnlySpan<Dropdown>)[_dropdownCondition1, _dropdownCondition2])
            condition.SetOptions(_conditionList.Select(static stat =>
                new DropdownOption(stat == STAT_TYPE.NONE ? StringId.ALL : stat.ToText())));
        (AutoGachaCondition1, AutoGachaCondition2) = (STAT_TYPE.NONE, STAT_TYPE.NONE);
        _dropdownBatchCount.SetOptions(_orbGachaBatchIdxList.Select(static batch =>
            new DropdownOption(StringId.COUNT(FindBatch(batch)?.batch_count ?? 1))));
        _dropdownBatchCount.SetWithoutEvent(_orbGachaBatchIdxList.IndexOf(OrbGachaBatchIdx));
        ShowConditions();
    }

    public void OnValueChangedGrade(int option) => _autoGachaGradeIndex = option;

    public void OnValueChangedCondition1(int option) => AutoGachaCondition1 = _conditionList[option];

    public void OnValueChangedCondition2(int option) => AutoGachaCondition2 = _conditionList[option];

    /// <summary>The server looks only at the tier when it breaks many at once.</summary>
    public void OnValueChangedBatchCount(int option)
    {
        OrbGachaBatchIdx = _orbGachaBatchIdxList[option];
        ShowConditions();
    }

    public void OnClickStart()
    {
        if (HasEmptyPlace)
            UiUtil.SetMessage(
                StringId.FILL_EMPTY_PLACES, BuiltInStringId.NOTICE, Begin, MessageWindowType.Choice, StringId.WEAR, StringId.CRUSH_ALL);
        else
            Begin(fillsEmptyPlaces: false);
    }

    public static bool IsEmpty(ORB_EQUIP_SLOT_TYPE place) => UserManager.Instance.StatData.FindOrbEquipmentData(place) is not { attr_idx: not 0 };

    public void OnClickRestore()
    {
        Quit();
        UIManager.Instance.OpenWindow<UiOrbRestorePopupWindow>();
    }

    protected override void OnCreated()
    {
        _conditionList.Clear();
        _conditionList.Add(STAT_TYPE.NONE);
        foreach (var stat in TableManager.Instance.OrbAbilityTableData.Infos.SelectMany(static ability => ability.stat_list))
        {
            if (!_conditionList.Contains(stat.StatType))
                _conditionList.Add(stat.StatType);
        }
        _orbGachaBatchIdxList.Clear();
        _orbGachaBatchIdxList.Add(0);
        _orbGachaBatchIdxList.AddRange(TableManager.Instance.OrbGachaBatchTableData.Infos.Select(static batch => batch.idx));
        _dropdownBatchCount.OptionMade = InitializeBatchCountDropdownItem;
    }

    private void Begin(bool fillsEmptyPlaces)
    {
        FillsEmptyPlaces = fillsEmptyPlaces;
        IsAutoGacha = true;
        Quit();
        // No orb breaks before the player has judged what waits above it.
        if (UiMainBottomBar.IsExistTempItem)
            Bar?.OnClickOrbTempItem();
    }

    private static OrbGachaBatchTable.OrbGachaBatchData? FindBatch(int idx) => TableManager.Instance.OrbGachaBatchTableData.FindData(idx);

    /// <summary>Larger numbers come with the level of the orb.</summary>
    private static void InitializeBatchCountDropdownItem(int option, SceneObject item)
    {
        if (FindBatch(_orbGachaBatchIdxList[option]) is not { } batch || batch.lock_orb_level <= OrbLevel || item.Get<Toggle>() is not { } toggle)
            return;
        toggle.Change.Clear();
        toggle.Change.Add(isOn =>
        {
            if (!isOn)
                return;
            toggle.IsOn = false;
            UiUtil.SetSimpleMessage(StringId.OPENS_AT_ORB_LEVEL(batch.lock_orb_level));
        });
        item.Child("lock")?.SetActive(true);
        if (item.GetBelow<RichText>() is { } text)
            text.Color = text.Color with { A = LockedAlpha };
    }

    private void ShowConditions()
    {
        _groupCondition.SetActive(OrbGachaBatchIdx == 0);
        _textCondition.SetActive(OrbGachaBatchIdx != 0);
    }
}
