/*
 * Reports a finished guild boss fight to the server and shows its score, the best score, the grade
 * and the rewards. SetResult sends the report and fills the texts in the same call, so the display
 * does not wait for the answer, which updates today's score or brings a message. Leaving runs
 * through OnClickExit, also when the countdown ends, and finishes with Battles.Leave.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a fight against the guild's boss brought. It is reported here, and the way back begins here.</summary>
public sealed partial class UiGuildBossResultPopupWindow : UiPopupWindow, IOutcome
{
    private const string TEXT_FORMAT_GRADE = "<size=150%>{0}</size>";

    private readonly SingleRequest _request = new();
    private RichText _textReultRank;
    private RichText _textResultScore;
    private RichText _textHighScore;
    private SceneObject _layoutReward;
    private SpawnPool _spawnPool;
    private AutoNext _autoNext;
    private bool _isLeft;

    public override void Open()
    {
        base.Open();
        _isLeft = false;
        UiBattleWindow.Instance?.SetDisplay(false);
        _autoNext.Restart(true);
        _autoNext.Stays = true;
        UiUtil.QuitOpenedMessage();
        CameraEffectController.Instance.SetPlayEffect(UiStageResultWindow.OpeningCameraEffect);
    }

    public void SetResult(BigInteger score, BigInteger highScore)
    {
        Report(score);
        UiStageResultWindow.PlayEnd(isVictory: true);
        _textResultScore.Text = score.ToDamagePrice();
        // The best score handed in may not contain this fight yet: 700 now against 500 before
        // shows 700.
        _textHighScore.Text = BigInteger.Max(score, highScore).ToDamagePrice();
        // Without a grade the rank reads "-", the reward area is hidden and the pool gets an empty
        // list.
        var grade = GuildUtil.FindBossGrade(TableManager.Instance, score);
        SetResultGrade(grade?.grade_text ?? "");
        _layoutReward.SetActive(grade is not null);
        _spawnPool.ShowRewards(grade?.reward_list ?? []);
    }

    public void SetResultGrade(string grade) =>
        _textReultRank.Text = grade.Length == 0 ? "-" : StringId.RANK_REACHED(string.Format(TEXT_FORMAT_GRADE, grade));

    /// <summary>Touch, back key and countdown may come together.</summary>
    public void OnClickExit()
    {
        if (_isLeft)
            return;
        // Set before Quit and Leave, so that a second call arriving meanwhile turns back; Open
        // clears it for the next fight.
        _isLeft = true;
        Quit();
        Battles.Leave();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    protected override void OnCreated() => _autoNext.TimeOver = OnClickExit;

    private void Report(BigInteger score) => _request.Send<NetClearStageGuild>(
        callback => OnlineManager.Instance.SendClearStageGuild(
            score.ToString(CultureInfo.InvariantCulture), UserManager.Instance.StageInfo.TableId, callback),
        static ev =>
        {
            OnlineManager.Instance.OnReceiveClearStageGuild(ev);
            // A failed answer must not overwrite today's score.
            if (ev.IsOk)
                GuildHandler.Instance.SetTodayScore(ev.resultScore);
        },
        static ev =>
        {
            if (ev.resultCode == (int)RESULT_CODE.ERR_TIME_EXPIRED)
                UiUtil.TellLateBattle();
            else if (!ev.IsOk)
                UiUtil.SetSimpleMessage(StringId.DOES_NOT_WORK);
        });
}
