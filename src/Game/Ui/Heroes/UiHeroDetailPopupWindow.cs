/*
 * Shows one hero in a full screen window and lets the player leaf through the list it was opened
 * from. SetInfo stores that list and the hero, Open falls back to the idle deck's leader if none
 * is given, and SelectHero does the drawing. Refreshes, arrows, swipes and costume changes come
 * back to SelectHero, which redraws the figures only if _selectedBeforeIdx differs from the hero.
 * It stores the selection and the bag data first, since levels, stats, skills and figures read
 * them. Quit empties this state and has waiting levels sent.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One hero: figure, skills and growth. The player can go on to the next one of the list from which it was opened.</summary>
public sealed partial class UiHeroDetailPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const string TEXT_FORMAT_LEVEL = "+{0}";
    /// <summary>
    /// The word for level comes first although it is the third argument; then follow the current
    /// level and the limit.
    /// </summary>
    private const string LevelOfMost = "{2}  {0}/<color=#9A833F>{1}</color>";
    private const string NoBattlePoint = "-";
    private const int Overview = 0;   // the tab without a window
    private const int Stats = 1;      // the tabs after it lie over the page
    private const int AwakeningToken = (int)TOKEN_ID.TOKEN_ESSENCE;
    private const int FirstGradeWithClothes = 3;
    private const int FirstGradeWithTraits = 3;
    private const int DisplayValues = 3;
    private const float SwipeWay = 80;
    private const int ScrollDelay = 5;   // ticks until the cards stand in their places

    private RichText _textName;
    private RichText _textLevel;
    private RichText _textBattlePoint;
    private RichText? _textEssenceLevel;
    private RichText _textCategory;
    private Image[] _imageCategory;
    private Image _imageStar;
    private SkeletonView _spineGrade;
    private SceneObject _groupName;
    private Button? _buttonDisplayer;
    private Button? _buttonCostume;
    private Button? _buttonCostumeLock;
    private SceneObject _groupStory;
    private RichText _textStoryName;
    private RichText _textStory;
    private SkeletonView _spineStory;
    private Button _buttonTrait;
    private Button _buttonSpecialEquipment;
    private UiSpeechBubble _speechBubble;
    private UiSpeechBubble _speechBubbleSD;

    /// <summary>Whom the arrows lead through.</summary>
    private List<int> _heroIndexes = [];

    /// <summary>
    /// Cards of the list behind the window, needed for scrolling and for the costume window. Empty
    /// when it was opened from the deck inventory.
    /// </summary>
    private List<UiHeroSlot> _heroSlots = [];
    private int _selectedHeroIdx;
    /// <summary>
    /// The hero whose figures were drawn last. 0 matches no hero and so forces them to be drawn
    /// anew.
    /// </summary>
    private int _selectedBeforeIdx;
    /// <summary>
    /// Null while the hero is not owned; the whole page takes this as its test of ownership.
    /// </summary>
    private NetBagData? _currentHeroBagData;
    /// <summary>
    /// One object refilled for each selection: whoever keeps HeroStat sees its values change with
    /// the hero.
    /// </summary>
    private readonly ActorStats _heroStat = new();
    private BigInteger _currentBattlepoint;
    private bool _isFirstAnimate = true;
    private Vector2 _pointerDown;

    public int HeroIdx => _selectedHeroIdx;

    public int HeroLevel => _currentLevel;

    public ActorStats HeroStat => _heroStat;

    bool IFullScreen.RequireHalfMute() => true;

    bool IFullScreen.RequireApplyCharacterStat() => true;

    /// <summary>To be called before it opens.</summary>
    public void SetInfo(List<UiHeroSlot> heroSlots, int heroIdx)
    {
        // A copy, so that the caller can go on changing its list without disturbing this window.
        _heroSlots = [.. heroSlots];
        _heroIndexes = heroSlots.ConvertAll(static slot => slot.GetHeroIdx());
        _selectedHeroIdx = heroIdx;
    }

    /// <summary>
    /// These slots are of another type and are not kept, so ScrollTo and TutorialScrollTo find
    /// nothing afterwards.
    /// </summary>
    public void SetInfo(List<UiHeroDeckInvenSlot> heroSlots, int heroIdx)
    {
        _heroSlots = [];
        _heroIndexes = heroSlots.ConvertAll(static slot => slot.GetHeroIdx());
        _selectedHeroIdx = heroIdx;
    }

    public override void Open()
    {
        base.Open();
        _isFirstAnimate = true;
        if (_selectedHeroIdx == 0)
            _selectedHeroIdx = UserManager.Instance.FindIdleHeroDeckData().GetLeaderHeroIndex();
        // A tab window left from before is closed first, so the page begins with nothing lying
        // over it.
        GetCurrentWindow?.Quit();
        OpenWindowTab(Overview);
        SetCostTypes();
        SelectHero(_selectedHeroIdx);
    }

    /// <summary>Levels that wait for the server are sent at once.</summary>
    public override void Quit()
    {
        _currentHeroBagData = null;
        _heroStat.Clear();
        // With 0 here a late reply redraws nothing, because SelectHero returns at once, and the
        // same hero gets fresh figures at the next opening.
        _selectedHeroIdx = _selectedBeforeIdx = 0;
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.HERO);
        base.Quit();
        UIManager.Instance.FindOpenedWindow<UiHeroDeckPopupWindow>()?.Refresh();
        _isFirstAnimate = true;
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        RefreshSelectedHero();
    }

    /// <summary>
    /// The hero stays the same, so running animations are not disturbed; only levels, texts, skills
    /// and buttons are renewed.
    /// </summary>
    public void RefreshSelectedHero() => SelectHero(_selectedHeroIdx);

    /// <summary>Figures and names change only with the hero.</summary>
    public void SelectHero(int heroIdx)
    {
        if (heroIdx == 0)
            return;
        var tables = TableManager.Instance;
        // Left before any field changes, so the former hero stays selected and visible.
        if (tables.HeroTableData.FindData(heroIdx) is not { } hero)
        {
            Log.Error($"Wrong HeroIdx. {heroIdx}");
            return;
        }
        // Compared before the next line overwrites the old index.
        var isOther = _selectedBeforeIdx != heroIdx;
        _selectedHeroIdx = _selectedBeforeIdx = heroIdx;
        var user = UserManager.Instance;
        // The main hero takes his actor from his orb. A result of 0, as for every other hero,
        // means the actor of the table row.
        var orbActor = heroIdx == GameUtil.MAIN_HERO_IDX ? GameUtil.GetOrbActorIdx(user.StatData) : 0;
        var actorIdx = orbActor != 0 ? orbActor : hero.actor_idx;
        _currentHeroBagData = user.FindHeroBagData(heroIdx);
        // Remove gives true only if the hero was still in the collection, so the notification is
        // renewed at the first look and not at each refresh.
        if (user.FirstAcquiredHero.Remove(heroIdx))
            NotificationManager.Instance.RefreshHeroFirstAcquire();
        if (isOther)
            ShowHero(hero, actorIdx);
        // Before ComputeStats and ShowStrength, which read _currentLevel and _maxLevel; later,
        // they would show the numbers of the hero before.
        ShowLevel();
        _textEssenceLevel?.Text = string.Format(TEXT_FORMAT_LEVEL, user.GetMasteryLevel(MASTERY_TYPE.HERO, heroIdx));
        var actor = tables.ActorTableData.FindData(actorIdx);
        ComputeStats(heroIdx, actor);
        ShowStrength();
        SetSkillInfo(heroIdx, actor, _currentHeroBagData);
        _buttonDisplayer?.Owner.SetActive(
            _currentHeroBagData is not null && hero is { show_stand: YES_NO_TYPE.YES, displayer_info.Count: >= DisplayValues });
        var isMain = heroIdx == GameUtil.MAIN_HERO_IDX;
        // && binds before ||: the main hero has this button in any case, others only from grade 3
        // and with costumes of their own.
        _buttonCostume?.Owner.SetActive(isMain || hero.grade >= FirstGradeWithClothes && tables.CostumeTableData.ContainsGroup(heroIdx));
        _buttonCostumeLock?.Owner.SetActive(isMain);
        RefreshNotification();
    }

    public void SetCostTypes() => UiFullScreenTopBar.Opened?.SetCostTypes(
    [
        (REWARD_TYPE.HERO_EXP, 0), (REWARD_TYPE.TOKEN, TableUtil.REROLL_TRAIT_TOKEN_ID), (REWARD_TYPE.TOKEN, TableUtil.RESET_STONE_TOKEN_ID),
        (REWARD_TYPE.TOKEN, AwakeningToken),
    ]);

    public void OnClickOpenTab(int tabIndex)
    {
        // The overview has no window of its own, so going back to it means closing the one on top.
        if (tabIndex == Overview)
            GetCurrentWindow?.Quit();
        OpenWindowTab(tabIndex);
    }

    /// <summary>Tab windows call it when they close.</summary>
    public void OnClickCloseTab(UiBaseWindow tabWindow) => ForgetWindow(tabWindow, Overview);

    public void RefreshAwakeningNotification()
    {
        var user = UserManager.Instance;
        var notifications = NotificationManager.Instance;
        notifications.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_AWAKENING_HERO, user.IsAwakeningAvailable(_selectedHeroIdx));
        notifications.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_AWAKENING_SELL, user.HasRefundableHeroPeice(_selectedHeroIdx));
    }

    /// <summary>
    /// Steps outside the list are allowed here, as SelectNextHero wraps them. A hero who is not in
    /// the list has index -1: forward leads to the first, back to the last.
    /// </summary>
    public void OnClickNext(bool isLeft) => SelectNextHero(_heroIndexes.IndexOf(_selectedHeroIdx) + (isLeft ? -1 : 1));

    public void OnPointerDownHero(PointerEvent pointer) => _pointerDown = pointer.Position;

    /// <summary>A wipe to the right brings back the one before.</summary>
    public void OnPointerUpHero(PointerEvent pointer)
    {
        if (_heroIndexes.Count > 1 && IsSwipe(_pointerDown, pointer.Position, out var isLeft))
            OnClickNext(isLeft);
    }

    /// <summary>A short way is a tap.</summary>
    public static bool IsSwipe(Vector2 from, Vector2 to, out bool isLeft)
    {
        // The finger moves right to go left in the list. From 100 to 190 is a swipe with isLeft
        // true; from 100 to 180 is exactly 80 and still a tap.
        isLeft = to.X > from.X;
        return Math.Abs(to.X - from.X) > SwipeWay;
    }

    public void OnClickDeck() => UiHeroDeckPopupWindow.OpenDeck(UserManager.Instance.IdleDeckType, null, null);

    public void OnClickCostume() => UIManager.Instance.OpenWindow<UiHeroCostumePopupWindow>(window => window.SetInfo(_heroSlots, _selectedHeroIdx));

    /// <summary>The figure alone, to look at from near.</summary>
    public void OnClickIllustDisplayer()
    {
        // The window is opened as the last condition, so a hero without a display figure does not
        // leave an empty one behind.
        if (_currentHeroBagData is null
            || !SpineUtil.TryGetHeroStandPrefabDisplayerInfo(_selectedHeroIdx, out var figure, out var place)
            || UIManager.Instance.OpenWindow<UiSpineIllustDisplayWindow>() is not { } window)
            return;
        window.SetActor(figure, "idle1", "idle0");
        window.SetTransform(place[0], place[1], place[2]);
    }

    /// <summary>All heroes at once, as far as their pieces go.</summary>
    public void OnClickRankupAll() => OnlineManager.Instance.SendEnhanceHeroRankAll(ev =>
    {
        OnlineManager.Instance.OnReceiveEnhanceHeroRankAll(ev);
        if (!ev.IsOk)
            return;
        // Any hero may have changed rank, the shown one too, so page and tab are both drawn again.
        RefreshSelectedHero();
        RefreshTabWindow();
    });

    /// <summary>The card of that hero comes into view in the list from which the window was opened.</summary>
    public void ScrollTo(int heroIdx)
    {
        if (FindSlot(heroIdx) is { } slot)
            slot.Owner.GetAbove<ScrollView>()?.ScrollCenterOnItem(slot.Owner.Ui);
    }

    /// <summary>For missions that point at a hero of that list.</summary>
    public Button? TutorialScrollTo(int heroIdx)
    {
        if (FindSlot(heroIdx) is not { } slot)
            return null;
        // Scrolling waits, but the button is returned at once. ScrollTo looks for the card again
        // when its time comes, so a list that changed meanwhile does no harm to it.
        DelayActionManager.Instance.AddDelayAction(() => ScrollTo(heroIdx), ScrollDelay, 0);
        return slot.Owner.Get<Button>();
    }

    public void OpenStoryGroup()
    {
        if (TableManager.Instance.HeroTableData.FindData(_selectedHeroIdx) is not { } hero)
            return;
        _groupStory.SetActive(true);
        _textStoryName.Text = LocalizeUtil.GetText(hero.name_idx);
        _textStory.Text = UiUtil.ToDescription(REWARD_TYPE.HERO, hero.idx);
        _spineStory.SetActor(hero.stand_prefab, "idle0");
    }

    public void CloseStoryGroup() => _groupStory.SetActive(false);

    /// <summary>Figures change with the hero, or when it puts on something else.</summary>
    public void ChangeClothes(int heroIdx)
    {
        // Clothes of a hero who is not on the page change nothing here.
        if (heroIdx != _selectedHeroIdx)
            return;
        // Makes SelectHero take the same hero for another one and load the figures with the new
        // clothes.
        _selectedBeforeIdx = 0;
        SelectHero(heroIdx);
        // Comes after SelectHero, whose Appear sets the resting animation and would replace the
        // blow.
        AnimateIllust(isFirst: false);
    }

    /// <summary>What was opened last closes first.</summary>
    protected override void OnBackKey()
    {
        // The story lies on top and goes first, then a tab after Stats. On the overview or on
        // Stats the key is left to the base class.
        if (_groupStory.ActiveSelf)
            CloseStoryGroup();
        else if (CurrentTabIndex > Stats && GetCurrentWindow is { } sheet)
            sheet.Quit();
        else
            base.OnBackKey();
    }

    private UiHeroSlot? FindSlot(int heroIdx) => _heroSlots.Find(slot => slot.GetHeroIdx() == heroIdx);

    private void SelectNextHero(int next)
    {
        if (_heroIndexes.Count == 0)
            return;
        // A blow cut off by the change must not leave its flag raised, or the next figure would
        // ignore touches.
        _isIllustAnimating = _isSdAnimating = false;
        // Wraps at both ends: in a list of three, -1 becomes 2 and 3 becomes 0.
        SelectHero(_heroIndexes[next < 0 ? _heroIndexes.Count - 1 : next >= _heroIndexes.Count ? 0 : next]);
        RefreshTabWindow();
    }

    private void ShowHero(HeroTable.HeroData hero, int actorIdx)
    {
        _textName.Text = LocalizeUtil.GetText(hero.name_idx);
        _spineGrade.SetGradeAnimation(hero.grade);
        // Hidden until the small figure is touched, so it does not carry the words of the hero
        // before.
        _speechBubbleSD.Owner.SetActive(false);
        _speechBubble.Owner.SetActive(_currentHeroBagData is not null);
        if (_currentHeroBagData is not null)
            _speechBubble.SetHero(hero.idx);
        _buttonTrait.Owner.SetActive(hero.grade >= FirstGradeWithTraits);
        _buttonSpecialEquipment.Owner.SetActive(hero.HasSpecialWeapon());
        _imageCategory[0].Sprite = UiUtil.FindItemEquipTypeSprite(hero.weapon_slot);
        _textCategory.Text = hero.weapon_slot.ToEquipText();
        SetIllustSpine();
        SetSdSpine(hero.idx, actorIdx);
        // After both figures are loaded, since it colours them and starts or clears their
        // animations.
        Appear(hero.stand_scale);
        // Lowered only after Appear has read it; from now on heroes change with the short scaling
        // instead of the opening fade.
        _isFirstAnimate = false;
    }

    private void ComputeStats(int heroIdx, ActorTable.ActorData? actor)
    {
        // Emptied first, so a missing actor leaves no values of the hero before.
        _heroStat.Clear();
        if (actor is null)
            return;
        // Uses the level on display, so levels still waiting for the server already count in these
        // stats.
        _heroStat.ApplyTableData(actor, TableManager.Instance.ActorStatusTableData.FindData(actor.status_idx), _currentLevel);
        // What the player's own stats add is applied on top of the table values, and only for an
        // owned hero.
        if (_currentHeroBagData is not null)
            UserManager.Instance.StatData.ApplyHeroStat(_heroStat, heroIdx);
    }

    private void ShowStrength()
    {
        // Rank 0 stands for a hero who is not owned; elsewhere on the page such a hero counts as
        // rank 1.
        HeroCards.ShowStars(_imageStar, _currentHeroBagData?.rank ?? 0);
        if (_currentHeroBagData is null)
        {
            _textLevel.Text = StringId.NOT_OWNED;
            _textBattlePoint.Text = NoBattlePoint;
            return;
        }
        _textLevel.Text = string.Format(LevelOfMost, _currentLevel, _maxLevel, StringId.LEVEL);
        _currentBattlepoint = UserManager.Instance.StatData.GetBattlePoint(_selectedHeroIdx);
        _textBattlePoint.Text = _currentBattlepoint.ToStat();
        // The texts have just changed their width, so the layout is rebuilt now rather than being
        // seen in its old places.
        _groupName.Ui.RebuildLayoutImmediate();
    }

    private void RefreshNotification()
    {
        // Renews the hero notifications in general; the calls after it set those of the buttons
        // for the selected hero.
        NotificationManager.Instance.RefreshHero();
        RefreshAwakeningNotification();
        NotificationManager.Instance.SetNotification(
            UI_NOTIFICATION_TYPE.BUTTON_EQUIP_SPECIAL_WEAPON, UserManager.Instance.IsSpecialWeaponNotiRequired(_selectedHeroIdx));
    }
}
