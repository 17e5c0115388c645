/*
 * Lets the player leaf through heroes and their costumes, try looks on and see their stats.
 * SetInfo sets the list of heroes and the first one, then Open leads through SelectHero to
 * RefreshCostume, which fills the slots and selects one of them. SelectCostumeSlot is the one
 * place that changes the shown figure, name and stats; it is also the click callback of the slots.
 * Buying or equipping raises the COSTUME refresh event, which runs RefreshCostume again for the
 * hero and costume still selected.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The wardrobe of a hero: what it can wear, how it looks in it, and what it gives to own it.</summary>
public sealed class UiHeroCostumePopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const int FirstGradeWithClothes = 3;
    private const float TapMix = 0.1f;
    private const string Rest = "wait";

    /// <summary>
    /// A figure need not have all of these; OnClickSpine looks the chosen one up before playing it.
    /// </summary>
    private static readonly string[] HERO_ANIMATION_LIST = ["attack0", "attack1", "attack2", "buff0"];

    private readonly List<UiCostumeSlot> _costumeSlots = [];
    private readonly List<UiStatSlot> _statSlots = [];
    private readonly Button[] _buttonNext = new Button[2];
    private SpawnPool _spawnPool;
    private SkeletonView _spineRareGrade;
    private RichText _textName;
    private SkeletonView _spineHero;
    private SceneObject _rectStats;
    private ScrollView _scrollCostumes;
    private List<int> _heroIndexes = [];
    private Vector2 _pointerDown;
    private int _selectedHeroIdx;
    /// <summary>
    /// The costume being looked at, which need not be the one worn.
    /// </summary>
    private int _currentCostumeIdx;
    private bool _isAnimating;

    bool IFullScreen.RequireHalfMute() => true;

    /// <summary>To be called before it opens.</summary>
    public void SetInfo(IEnumerable<UiHeroSlot> heroSlots, int heroIdx)
    {
        _selectedHeroIdx = heroIdx;
        // Keeps the order of the given slots, so the arrows follow the list the player came from.
        // The main hero and heroes without clothes are left out.
        _heroIndexes = [.. heroSlots.Select(static slot => slot.GetHeroIdx()).Where(static idx => idx != GameUtil.MAIN_HERO_IDX && HasClothes(idx))];
        foreach (var button in _buttonNext)
            button.Owner.SetActive(_heroIndexes.Count > 1);
    }

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.DIAMOND, 0);
        // Only the costumes are refreshed here, not the hero: SelectHero would jump back to the
        // worn costume and lose the one being looked at.
        RefreshOn(REFRESH_EVENT_TYPE.COSTUME, RefreshCostume);
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        SelectHero(_selectedHeroIdx);
    }

    public void OnClickNext(bool isLeft)
    {
        // The step starts from the place of the selected hero in the list, -1 for left and 1 for
        // right.
        if (_heroIndexes.Count > 0)
            SelectHero(_heroIndexes[GameUtil.GetLoopIndex(_heroIndexes.Count, _heroIndexes.IndexOf(_selectedHeroIdx), isLeft ? -1 : 1)]);
    }

    public void OnPointerDownHero(PointerEvent pointer) => _pointerDown = pointer.Position;

    public void OnPointerUpHero(PointerEvent pointer)
    {
        // With a single hero there is nowhere to go, so a swipe counts only from two on.
        if (_heroIndexes.Count > 1 && UiHeroDetailPopupWindow.IsSwipe(_pointerDown, pointer.Position, out var isLeft))
            OnClickNext(isLeft);
    }

    /// <summary>The hero shows how it fights in these clothes.</summary>
    public void OnClickSpine()
    {
        if (_isAnimating)
            return;
        _spineHero.Mix = TapMix;
        var animation = Dice.Views.Pick(HERO_ANIMATION_LIST);
        // When the figure has no data or lacks the chosen animation, the resting one is played
        // once instead, so the completion below still brings it back to the loop.
        if (_spineHero.Play(_spineHero.Data?.FindAnimation(animation) is null ? Rest : animation, loops: false) is not { } entry)
            return;
        _isAnimating = true;
        entry.Completed += _ =>
        {
            _isAnimating = false;
            _spineHero.Play(Rest);
        };
    }

    public void OnClickInfo() => UIManager.Instance.OpenWindow<UiCostumeStatInfoWindow>();

    /// <summary>
    /// A missing hero row makes the grade comparison false, so an unknown hero has no clothes.
    /// </summary>
    private static bool HasClothes(int heroIdx) => TableManager.Instance.HeroTableData.FindData(heroIdx)?.grade >= FirstGradeWithClothes
        && TableManager.Instance.CostumeTableData.FindGroupData(heroIdx) is not null;

    private void SelectHero(int heroIdx)
    {
        // On an unknown id the fields are left alone and the previous hero stays selected.
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is not { } hero)
        {
            Log.Error($"Wrong HeroIdx. {heroIdx}");
            return;
        }
        _selectedHeroIdx = heroIdx;
        // Each hero starts with the costume it wears, or with 0 when there is no equipment data.
        _currentCostumeIdx = UserManager.Instance.FindHeroEquipData(heroIdx)?.costume_idx ?? 0;
        _spineRareGrade.SetGradeAnimation(hero.grade);
        RefreshCostume();
    }

    /// <summary>The hero window behind follows: it shows the same hero.</summary>
    private void RefreshCostume()
    {
        RefreshCostumeSlots();
        // Inactive slots are passed over, as they may still carry the id of a costume shown
        // before. If no active slot matches, the first one is taken, and with no slots at all
        // nothing is selected.
        if ((_costumeSlots.Find(slot => slot.Owner.ActiveSelf && slot.CostumeIdx == _currentCostumeIdx) ?? _costumeSlots.FirstOrDefault()) is { } slot)
        {
            SelectCostumeSlot(slot);
            _scrollCostumes.ScrollCenterOnItem(slot.Owner.Ui);
        }
        UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>()?.SelectHero(_selectedHeroIdx);
    }

    private void RefreshCostumeSlots()
    {
        if (TableManager.Instance.CostumeTableData.FindGroupData(_selectedHeroIdx) is not { } rows)
            return;
        // The hero's own look, 0, comes before the rows, so 4 costumes make 5 slots.
        List<int> costumes = [0, .. rows.Select(static row => row.idx)];
        _spawnPool.CreateSlots(_costumeSlots, costumes.Count, _scrollCostumes.Content!.Owner);
        _costumeSlots.Fill(costumes, (slot, costume) => slot.SetInfo(_selectedHeroIdx, costume, SelectCostumeSlot));
        // RefreshCostume scrolls to a slot right afterwards and needs its final position, so the
        // layout cannot wait for the next frame.
        _scrollCostumes.Content!.Owner.Ui.RebuildLayoutImmediate();
    }

    private void SelectCostumeSlot(UiCostumeSlot slot)
    {
        _currentCostumeIdx = slot.CostumeIdx;
        var (figure, name) = UiCostumeSlot.FindLook(_selectedHeroIdx, _currentCostumeIdx);
        // The new figure must be clickable at once, even if an animation of the previous one had
        // not ended.
        _isAnimating = false;
        _spineHero.SetActor(figure, Rest);
        _spineHero.SpineSetHeroEquipment(_selectedHeroIdx);
        _textName.Text = name;
        // Comparing with the chosen slot clears the mark on the others in the same pass, so a
        // single slot stays marked.
        _costumeSlots.ForEach(other => other.SetSelected(other == slot));
        RefreshStat();
    }

    private void RefreshStat()
    {
        // A costume without a row has no stats: the list is empty and the panel is hidden below.
        var stats = TableManager.Instance.CostumeTableData.FindData(_currentCostumeIdx)?.stat_list ?? [];
        _spawnPool.CreateSlots(_statSlots, stats.Count, _rectStats);
        _statSlots.Fill(stats, static (slot, stat) => slot.SetStat(stat.StatType, stat.ParamValue));
        _rectStats.SetActive(stats.Count > 0);
        _rectStats.Ui.RebuildLayoutImmediate();
    }
}
