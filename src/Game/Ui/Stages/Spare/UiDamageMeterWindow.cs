/*
 * Shows one of three challenges, picked by the type in its table row, with its ladder of steps, a
 * small ranking and a button that starts the battle. InitializeDamageMeter remembers the table id
 * and fills the window; Open uses that id to fill it again, so a new record shows up. The type
 * found there also decides which battle and stage the challenge button enters.
 */
namespace Quellmoor.Game;

/// <summary>One challenge by itself, fought with the party of the road.</summary>
public sealed class UiDamageMeterWindow : UiBaseWindow, IFullScreen, IAddToEscape
{
    private const int SANDBAG_STAGE_ID = 30001;
    private const int RACE_STAGE_ID = 30002;
    private const int SURVIVAL_STAGE_ID = 30003;
    private const string Hit = "hit0";
    private const string Arrive = "appear";

    /// <summary>
    /// 0 means that no challenge has been chosen yet, and then Open fills in nothing.
    /// </summary>
    private int _damageMeterTableId;
    private DAMAGE_METER_TYPE _damageMeterType;
    private SkeletonView[] _spineCharacter = new SkeletonView[2];   // the sandbag, the runner
    private UiDamageMeterLadder _scrollSteps;
    private Image _imageGround;
    private RichText _textTitle;
    private RichText _textProgress;
    private RichText _textStepType;
    private UiSmallRanking _smallRanking;

    /// <summary>After a battle the record may be another.</summary>
    public override void Open()
    {
        base.Open();
        if (_damageMeterTableId != 0)
            InitializeDamageMeter(_damageMeterTableId);
    }

    public void InitializeDamageMeter(int damageMeterTableId)
    {
        _damageMeterTableId = damageMeterTableId;
        if (TableManager.Instance.DamageMeterTableData.FindData(damageMeterTableId) is not { } meter)
            return;
        _damageMeterType = meter.damage_meter_type;
        _scrollSteps.Show(damageMeterTableId, _damageMeterType);
        // The ladder has to be shown first, because the best result here and the step count
        // further down are read from it.
        _textProgress.Text = _scrollSteps.BestResult;
        // Any type other than survival and race is treated as the sandbag, here and in the
        // challenge button.
        var (title, stepType, ground, board) = _damageMeterType switch
        {
            DAMAGE_METER_TYPE.SURVIVAL => (TextId.HOLD_OUT, TextId.MY_TIME, "strip_lair", RANK_TYPE.SURVIVAL),
            DAMAGE_METER_TYPE.RACE => (TextId.RUN_FAST, TextId.MY_TIME, "strip_meadow", RANK_TYPE.RACE),
            _ => (TextId.HIT_HARD, TextId.MY_DAMAGE, "strip_training", RANK_TYPE.SANDBAG),
        };
        _textTitle.SetLocalizeText(title);
        _textStepType.SetLocalizeText(stepType);
        _imageGround.Sprite = Sprites.Find(ground);
        _smallRanking.SetSmallRanking(board);
        // A survival challenge matches neither call, so both figures are hidden.
        ShowFigure(0, DAMAGE_METER_TYPE.SANDBAG, Hit);
        ShowFigure(1, DAMAGE_METER_TYPE.RACE, Arrive);
        // Goes to the first step not yet achieved, but not past the last: of 20 steps, 4 achieved
        // leads to step 5, and 20 achieved stays at 20.
        _scrollSteps.MoveToStep(Math.Min(_scrollSteps.DataCount, UserManager.Instance.GetAchieveStep(_damageMeterType) + 1));
    }

    public void OnClickChallengeButton()
    {
        var (battle, stage) = _damageMeterType switch
        {
            DAMAGE_METER_TYPE.SURVIVAL => (BATTLE_TYPE.SURVIVAL, SURVIVAL_STAGE_ID),
            DAMAGE_METER_TYPE.RACE => (BATTLE_TYPE.RACE, RACE_STAGE_ID),
            _ => (BATTLE_TYPE.SANDBAG, SANDBAG_STAGE_ID),
        };
        Battles.Enter(battle, stage, DECK_TYPE.IDLE);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Whichever step is touched, the claim goes to the ladder as a whole.
        _scrollSteps.OnClickStep = _ => _scrollSteps.Claim();
    }

    private void ShowFigure(int place, DAMAGE_METER_TYPE type, string animation)
    {
        _spineCharacter[place].Owner.SetActive(_damageMeterType == type);
        if (_damageMeterType == type)
            _spineCharacter[place].State?.Set(animation, loops: false);
    }
}
