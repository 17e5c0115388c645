/*
 * Fills a result popup by one of three routes: SetResult for battles measured in damage or time,
 * SetCoOpResult for a rank, SetResultDefense for steps and rewards. Their texts go through Show,
 * which also resets the optional parts, so what differs is set after it; ShowHero comes last. Only
 * SetResult looks up a grade in the table and sends a record. A click and the end of the countdown
 * in _autoNext both lead to OnClickExit, which closes the popup and then leaves the battle.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a battle for a score brought: the score, its grade, the best one so far. A new record is reported.</summary>
public sealed class UiDamageMeterResultPopupWindow : UiPopupWindow, IOutcome
{
    private const string NoGrade = "F";
    private const long MillisecondsPerSecond = 1000;

    private RichText _textGrade;
    private RichText _textScoreType;
    private RichText _textScore;
    private RichText _textRecord;
    private SceneObject _objectTextRecord;
    private SceneObject _gridRewards;
    private SkeletonView _spineCharacter;
    private SpawnPool _spawnPool;
    private AutoNext _autoNext;

    public override void Open()
    {
        base.Open();
        UiBattleWindow.Instance?.SetDisplay(false);
        SetAutoStageNext(true);
        _autoNext.Stays = true;
        UiUtil.QuitOpenedMessage();
        CameraEffectController.Instance.SetPlayEffect(UiStageResultWindow.OpeningCameraEffect);
    }

    public void SetAutoStageNext(bool value) => _autoNext.Restart(value);

    /// <summary>Damage to a target that never falls, or the milliseconds of a race or of holding out.</summary>
    public void SetResult(BATTLE_TYPE battleType, BigInteger score, long recordScore, DECK_TYPE deckType)
    {
        // Grades and reports work with a long, so a larger score is capped here first; the cast
        // alone would throw. The damage text still shows the full score.
        var counted = (long)BigInteger.Min(score, long.MaxValue);
        var isRecord = false;
        switch (battleType)
        {
            case BATTLE_TYPE.SANDBAG:
                Show(StringId.DAMAGE_DONE, score.ToDamagePrice(), recordScore.ToDamagePrice());
                Grade(DAMAGE_METER_TYPE.SANDBAG, target => target <= counted);
                isRecord = Report(DAMAGE_METER_TYPE.SANDBAG, counted, recordScore < counted);
                break;
            case BATTLE_TYPE.RACE:
                Show(StringId.TIME, ToTime(counted), ToTime(recordScore));
                Grade(DAMAGE_METER_TYPE.RACE, target => target >= counted);
                // Less time is better here, so a stored 0 has to count as no record: nothing could
                // be below it, and a first run would never be sent.
                isRecord = Report(DAMAGE_METER_TYPE.RACE, counted, recordScore == 0 || counted < recordScore);
                break;
            case BATTLE_TYPE.SURVIVAL:
                // Holding out for 300 ms counts as 1000, so the time never reads as the "-" of a
                // missing record, and a first run always beats a stored 0.
                counted = Math.Max(counted, MillisecondsPerSecond);
                Show(StringId.TIME, ToTime(counted), ToTime(recordScore));
                Grade(DAMAGE_METER_TYPE.SURVIVAL, target => target <= counted);
                isRecord = Report(DAMAGE_METER_TYPE.SURVIVAL, counted, recordScore < counted);
                break;
            default:
                break;
        }
        ShowHero(deckType, isRecord);
    }

    /// <summary>Below 1 is no rank.</summary>
    public void SetCoOpResult(int rank, BigInteger score)
    {
        Show($"{StringId.TOTAL_DAMAGE}:", score > 0 ? score.ToDamagePrice() : StringId.NO_RECORD, "");
        _textGrade.Text = rank < 1 ? StringId.UNRANKED : StringId.PLACE(rank);
        // Has to follow Show, which switches the record on again.
        _objectTextRecord.SetActive(false);
        ShowHero(DECK_TYPE.COOP, isRecord: true);
    }

    public void SetResultDefense(int step, int score, int recordScore, List<Reward> rewards)
    {
        Show(StringId.PAIR(StringId.SCORE, "").TrimEnd(), score.ToString(), recordScore.ToString());
        _textGrade.Text = StringId.GRADE_REACHED(step);
        _gridRewards.SetActive(rewards.Count > 0);
        _spawnPool.ShowRewards(rewards);
        // An equal score is no record: 500 against 500 gets the words of a defeat.
        ShowHero(DECK_TYPE.SP_DEFENCE, score > recordScore);
    }

    public void OnClickExit()
    {
        Quit();
        Battles.Leave();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    protected override void OnCreated() => _autoNext.TimeOver = OnClickExit;

    private void Show(string kind, string score, string record)
    {
        UiStageResultWindow.PlayEnd(isVictory: true);
        _textScoreType.Text = kind;
        _textScore.Text = score;
        _textRecord.Text = record;
        _objectTextRecord.SetActive(true);
        _gridRewards.SetActive(false);
    }

    /// <summary>The last in a row that the score reaches.</summary>
    private void Grade(DAMAGE_METER_TYPE type, Predicate<long> isReached)
    {
        var grade = NoGrade;
        foreach (var row in TableManager.Instance.DamageMeterRewardTableData.FindGroupData((int)type) ?? [])
        {
            if (!isReached(row.target_value))
                break;
            grade = row.grade;
        }
        _textGrade.Text = grade;
    }

    private static bool Report(DAMAGE_METER_TYPE type, long score, bool isRecord)
    {
        // Sends only a better result, and hands the flag back so that ShowHero can choose its
        // words by it.
        if (isRecord)
            OnlineManager.Instance.SendUpdateDamageMeter((int)type, score);
        return isRecord;
    }

    /// <summary>Nobody is beaten here; who stays behind the own record hears what a hero says after a defeat.</summary>
    private void ShowHero(DECK_TYPE deckType, bool isRecord)
    {
        _spineCharacter.Owner.GetBelow<UiSpeechBubble>()?.SetOccasion(isRecord ? SPEECH_TYPE.STAGE_RESULT_VICTORY : SPEECH_TYPE.STAGE_RESULT_DEFEAT);
        _spineCharacter.SetSpineCharacterWithHeroDeck(deckType);
    }

    /// <summary>Whoever comes for the first time has no record yet.</summary>
    private static string ToTime(long milliseconds) => milliseconds == 0 ? "-" : UiUtil.ToRecordText(milliseconds);
}
