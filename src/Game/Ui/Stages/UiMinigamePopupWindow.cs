/*
 * Lets the player pick a minigame challenge, see its figure, ranking and ladder of rewards, set up
 * a team and start it. OnCreated fills _minigameIdx; from then on _currentIndex, a position in
 * that list, decides what is shown. Tabs and arrows go through OpenWindowTab to Initialize, which
 * loads the table row, sets the deck and step that the click handlers read later, and ends with
 * RefreshWindow for the team and the reward button.
 */
namespace Quellmoor.Game;

/// <summary>The challenges: how much, how fast, how long. Each has a ladder of rewards that the best result climbs.</summary>
public sealed partial class UiMinigamePopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const string Arrive = "appear";
    private const string Rest = "idle";
    private const string Goal = "wall";   // stands still
    private const float ScrollSeconds = 0.3f;
    private const float StepBack = 0.8f;
    private const float StepBackSeconds = 0.4f;
    private const int FromBelow = 10;

    private readonly List<int> _minigameIdx = [];
    private int _currentIndex;
    private DECK_TYPE _deckType;
    private List<EQUIP_TYPE>? _allowTypes;
    private int _currentStep = 1;
    private RichText _textTitle;
    private RichText _textExplanation;
    private RichText _textBattlePoint;
    private RichText _textProgress;
    private RichText _textRank;
    private Image _imageGround;
    private SkeletonView _spineChallenge;
    private UiSmallRanking _smallRanking;
    private UiTeamDeck _teamDeck;
    private UiDamageMeterLadder _scrollScores;
    private Button _buttonReceiveAll;

    /// <summary>
    /// Position 0 becomes enum value 1, position 1 becomes 2 and so on, so the minigame rows of the
    /// table have to stand in the order of DAMAGE_METER_TYPE.
    /// </summary>
    private DAMAGE_METER_TYPE Type => (DAMAGE_METER_TYPE)(_currentIndex + 1);

    public bool RequireHalfMute() => true;

    public override void OpenWindowTab(int tabIndex)
    {
        base.OpenWindowTab(tabIndex);
        Initialize(tabIndex);
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        RefreshHeroDeck();
        RefreshNotification();
    }

    public void Initialize(int index)
    {
        // An index that is not valid keeps the challenge that was loaded before.
        if (!_minigameIdx.IsValid(index))
            return;
        _currentIndex = index;
        var tables = TableManager.Instance;
        var dungeon = tables.DungeonGroupTableData.FindData(_minigameIdx[index])!;
        _deckType = dungeon.deck_type;
        _allowTypes = dungeon.allow_hero_type;
        _textTitle.SetLocalizeText(dungeon.title_idx);
        _textExplanation.SetLocalizeText(dungeon.explanation_idx);
        _imageGround.Sprite = Sprites.Find(dungeon.image_bg);
        ShowFigure(dungeon);
        _smallRanking.Owner.SetActive(dungeon.rank_type != RANK_TYPE.NONE);
        if (dungeon.rank_type != RANK_TYPE.NONE)
            _smallRanking.SetSmallRanking(dungeon.rank_type);
        if (tables.DungeonStepTableData.FindGroupData(dungeon.idx) is [.., var last])
        {
            // The step after the last one cleared: 4 cleared gives 5, but with 10 of 10 cleared
            // the clamp keeps 10. The group's last row is taken as its highest step.
            _currentStep = Math.Clamp(UserManager.Instance.GetCurrentDungeonClearStep(dungeon.stage_group_idx) + 1, 1, last.step);
            InitializeMinigame();
        }
        RefreshWindow();
    }

    public void InitializeMinigame()
    {
        _scrollScores.Show((int)Type, Type);
        _textProgress.Text = _scrollScores.BestResult;
        _textRank.Text = StringId.RANK_REACHED(_scrollScores.Grade);
        // An empty ladder stops here: the upper bound count - 1 would be -1, and Math.Clamp throws
        // when it lies below the lower one.
        if (_scrollScores.DataCount is not (> 0 and var count))
            return;
        var step = UserManager.Instance.GetAchieveStep(Type);
        // The target is row count - step, so a higher step lies nearer the start. With 30 rows and
        // step 12 the list is put at row 28 and then scrolls to 18; step 0 gives 30, held at 29.
        _scrollScores.SetDataIndexPosition(Math.Clamp(count - step + FromBelow, 0, count - 1), 1);
        _scrollScores.MoveTo(Math.Clamp(count - step, 0, count - 1), ScrollSeconds, 1);
    }

    public void RefreshHeroDeck()
    {
        _teamDeck.SetDeck(_deckType);
        _textBattlePoint.Text = UserManager.Instance.GetBattlePointByDeck(_deckType).ToDamagePrice();
    }

    public void RefreshNotification()
    {
        var isRewardLeft = UserManager.Instance.IsDamageMeterRewardRemain(Type);
        _buttonReceiveAll.IsIdle = !isRewardLeft;
        NotificationManager.Instance.RefreshMinigame();
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_MINIGAME_RECEIVE_REWARD, isRewardLeft);
    }

    /// <summary>
    /// Count is added so that the remainder is not taken of -1: at position 0 of 3, (0 + 3 - 1) % 3
    /// is 2, the last one.
    /// </summary>
    public void OnClickLeft() => OpenWindowTab((_currentIndex + _minigameIdx.Count - 1) % _minigameIdx.Count);

    public void OnClickRight() => OpenWindowTab((_currentIndex + 1) % _minigameIdx.Count);

    public void OnClickChangeDeck() => UiHeroDeckPopupWindow.OpenDeck(_deckType, RefreshWindow, _allowTypes);

    /// <summary>
    /// Gives 0 when the group has no row for the step; OnClickChallenge looks the stage up before
    /// it enters.
    /// </summary>
    public int GetCurrentStageIdx() => TableManager.Instance.DungeonStepTableData.FindData(_minigameIdx[_currentIndex], _currentStep)?.stage_idx ?? 0;

    public void OnClickChallenge()
    {
        var stageIdx = GetCurrentStageIdx();
        if (UiUtil.IsOpenedStageResultWindow())
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        else if (TableManager.Instance.StageTableData.FindData(stageIdx) is not null)
            Battles.Enter(Type switch
            {
                DAMAGE_METER_TYPE.SANDBAG => BATTLE_TYPE.SANDBAG,
                DAMAGE_METER_TYPE.RACE => BATTLE_TYPE.RACE,
                _ => BATTLE_TYPE.SURVIVAL,
            }, stageIdx, _deckType);
    }

    public void OnClickReceiveAll()
    {
        if (UserManager.Instance.IsDamageMeterRewardRemain(Type))
            _scrollScores.Claim(RefreshNotification);
        else
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_CLAIM);
    }

    /// <summary>For missions that point at a challenge.</summary>
    public Button? GetButton(int targetIdx) =>
        _minigameIdx.IndexOf(targetIdx) is >= 0 and var index ? MenuTab.Owner.GetAllBelow<Button>().ElementAtOrDefault(index) : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        _minigameIdx.AddRange(TableManager.Instance.DungeonGroupTableData.Infos
            .Where(static dungeon => dungeon.stage_type == STAGE_CONTENTS_TYPE.MINIGAME).Select(static dungeon => dungeon.idx));
        // Whichever step is clicked, its number is dropped and the claim goes the same way as the
        // button's.
        _scrollScores.OnClickStep = _ => OnClickReceiveAll();
    }

    private void ShowFigure(DungeonGroupTable.DungeonGroupData dungeon)
    {
        _spineChallenge.SetActor(dungeon.spine_type, Arrive);
        _spineChallenge.State?.Set(Arrive, loops: false);
        if (dungeon.spine_type != Goal)
            _spineChallenge.State?.Add(Rest, loops: true);
        // The table counts in ten-thousandths: 8000 gives 0.8, and the figure shrinks from there
        // to 0.64. LocalScale is set first so that each showing starts at full size.
        var scale = dungeon.target_display_scale / 10000f;
        _spineChallenge.Owner.Ui.LocalScale = new(scale, scale, 1);
        _spineChallenge.Owner.Ui.Scale(scale * StepBack, StepBackSeconds).SetEase(Ease.OutQuad);
    }
}
