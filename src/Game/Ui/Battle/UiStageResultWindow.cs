using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How a battle of the road, of the arena, of a raid or of a guild war ended, and what it brought.</summary>
public sealed class UiStageResultWindow : UiBaseWindow, IOutcome
{
    internal const int OpeningCameraEffect = 6;

    /// <summary>Small enough for the half above the stats.</summary>
    private const float HalfScale = 0.76f;

    private UiTransform _rectContent;
    private SceneObject _objectTriumph;
    private SceneObject _objectVictory;
    private SceneObject _objectDefeat;
    private SceneObject _objectLost;
    private SceneObject _objectReward;
    private SceneObject _objectBattleResult;
    private SceneObject _objectBattleReward;
    private SceneObject _objectEnhanceDetail;
    private SceneObject _objectRetry;
    private SceneObject _objectNext;
    private SceneObject _objectRoad;
    private RichText _textRoad;
    private SceneObject _objectRoadEnd;
    private RichText _textTitle;
    private RichText _textAbout;
    private RichText _textBattleResult;
    private RichText _textBattleReward;
    private RichText _textBattleLoss;
    private RichText _textBossLeft;
    private RichText _textAdvice;
    private SkeletonView _spineCharacter;
    private SpawnPool _spawnPool;
    private AutoNext _autoNext;

    /// <summary>The road goes on behind it; 0 after any other battle.</summary>
    private int _wonStageIdx;

    public override void Open()
    {
        base.Open();
        if (!GM.IsWorld<EntityStageWorld>())
            UiBattleWindow.Instance?.SetDisplay(false);
        SetAutoStageNext(true);
        BattleEnd.QuitMessage();
        CameraEffectController.Instance.SetPlayEffect(OpeningCameraEffect);
    }

    /// <summary>Every battle ends with a fanfare or a sigh.</summary>
    internal static void PlayEnd(bool isVictory)
    {
        SoundManager.Instance.PlayEffectSound(isVictory ? "stage_clear" : "stage_fail");
        BattleEnd.Settle();
        BattleEnd.ShowFieldOnceWide(isVictory);
    }

    /// <summary>Nothing where no boss was, or nobody had scratched it.</summary>
    internal static void ShowBossLeft(RichText text, int percent)
    {
        text.Owner.SetActive(percent is > 0 and < 100);
        text.Text = StringId.BOSS_HAD_LEFT(percent);
    }

    /// <summary>What was missing: strength where the heroes still stood.</summary>
    internal static string GetAdvice(bool isTimeOver) => isTimeOver ? StringId.TIME_OVER_AT_BOSS : StringId.BEATEN_BY_BOSS;

    /// <summary>Whoever raises stats meanwhile sees the whole result all the same.</summary>
    public void FitAboveStats(bool areStatsOpen)
    {
        var scale = areStatsOpen ? HalfScale : 1;
        _rectContent.LocalScale = new Vector3(scale, scale, 1);
        _rectContent.AnchoredPosition = new Vector2(0, _rectContent.Rect.Height * (1 - scale) / 2);
    }

    public void SetAutoStageNext(bool value) => _autoNext.Restart(value);

    /// <summary>The boss of a stage is beaten: the next stage follows, or the road has come to its end.</summary>
    public void SetVictory(int stageIdx, List<Reward>? rewards, DECK_TYPE deckType)
    {
        Show(isVictory: true, TableUtil.GetStageName(stageIdx), "", "", rewards);
        _wonStageIdx = stageIdx;
        var isEnd = TableManager.Instance.StageTableData.FindData(stageIdx) is { next_stage_idx: 0 };
        _objectRoadEnd.SetActive(isEnd);
        ShowWay(goesOn: !isEnd);
        if (GM.Instance?.IsSleep() == true)
            _spineCharacter.Owner.SetActive(false);
        else
            _spineCharacter.SetSpineCharacterWithHeroDeck(deckType);
    }

    /// <summary>Empty texts are left out.</summary>
    public void SetVictoryOther(string title, string result, string reward, List<Reward>? rewards, DECK_TYPE deckType)
    {
        Show(isVictory: true, title, result, reward, rewards);
        _autoNext.Stays = !_autoNext.GoesOn;
        _spineCharacter.SetSpineCharacterWithHeroDeck(deckType);
    }

    /// <summary>After some battles the server tells them a moment later.</summary>
    public void ShowRewards(List<Reward>? rewards)
    {
        _objectReward.SetActive(rewards is { Count: > 0 });
        _spawnPool.ShowRewards(rewards);
    }

    /// <summary>The player learns how much was missing and how to become stronger, and may try again at once.</summary>
    public void SetDefeat(int stageIdx, int bossPercent, bool isTimeOver)
    {
        Show(isVictory: false, TableUtil.GetStageName(stageIdx), "", "", null);
        _objectEnhanceDetail.SetActive(true);
        ShowBossLeft(_textBossLeft, bossPercent);
        _textAdvice.Text = GetAdvice(isTimeOver);
        _objectRetry.SetActive(UserManager.Instance.StageInfo.BattleType == BATTLE_TYPE.BOSS_CHALLENGE);
    }

    public void SetDefeatOther(string title, string result, string reward)
    {
        Show(isVictory: false, title, result, reward, null);
        _autoNext.Stays = !_autoNext.GoesOn;
    }

    public void OnClickNext()
    {
        Quit();
        if (GM.GetWorld<EntityGuildWarWorld>() is { } war)
            war.NextBattle(_objectVictory.ActiveSelf ? GUILD_WAR_SCORE_TYPE.WIN : GUILD_WAR_SCORE_TYPE.LOSE);
        else if (_wonStageIdx > 0)
            OnlineManager.Instance.EnterStageAfter(_wonStageIdx);
        else
            Battles.Leave();
    }

    public void OnClickRetry()
    {
        if (Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, UserManager.Instance.GetStageIdx(), DECK_TYPE.IDLE))
            Quit();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    protected override void OnCreated() => _autoNext.TimeOver = OnClickNext;

    private void Show(bool isVictory, string title, string result, string reward, List<Reward>? rewards)
    {
        _wonStageIdx = 0;
        _textTitle.Text = title;
        _textAbout.Text = title.Split('\n')[^1];   // against whom, where there is one line
        _objectTriumph.SetActive(isVictory);
        _objectVictory.SetActive(isVictory);
        _objectDefeat.SetActive(!isVictory);
        _objectLost.SetActive(!isVictory);
        PlayEnd(isVictory);
        _objectBattleResult.SetActive(result.Length > 0);
        _textBattleResult.Text = result;
        _objectBattleReward.SetActive(isVictory && reward.Length > 0);
        _textBattleLoss.Owner.SetActive(!isVictory && reward.Length > 0);
        _textBattleReward.Text = _textBattleLoss.Text = reward;
        ShowRewards(rewards);
        _objectEnhanceDetail.SetActive(false);
        _objectRetry.SetActive(false);
        _objectRoadEnd.SetActive(false);
        _spineCharacter.Owner.SetActive(false);
        ShowWay(goesOn: GM.IsWorld<EntityGuildWarWorld>() && EntityGuildWarWorld.HasNextBattle);
    }

    /// <summary>To the next battle, or back: to the road, or to the window from which the player came.</summary>
    private void ShowWay(bool goesOn)
    {
        _textRoad.Text = GM.IsWorld<EntityStageWorld>() ? StringId.BACK_TO_ROAD : StringId.LEAVE;
        _objectNext.SetActive(goesOn);
        _objectRoad.SetActive(!goesOn);
        _autoNext.GoesOn = goesOn;
    }
}
