/*
 * Shows the outcome of a battle and then leads on, either to the next floor or out of the battle.
 * Open puts everything back to a neutral state and starts the countdown, so it has to run before
 * one of the Set methods, which fill the window through Show. When the countdown ends, GoOn takes
 * the same path as the matching button. _nextStageIdx ties it together: 0 means there is no next
 * floor, which hides its button and makes the countdown leave.
 */
namespace Quellmoor.Game;

/// <summary>
/// How a dungeon, a total war, a guild boss, a grade trial or a defence ended. From a floor that fell for the first time the next one is
/// near.
/// </summary>
public sealed class UiDungeonResultPopupWindow : UiPopupWindow, IOutcome
{
    private SceneObject _objectTriumph;
    private SceneObject _objectVictory;
    private SceneObject _objectDefeat;
    private SceneObject _objectLost;
    private SceneObject _objectNextFloor;
    private SceneObject _objectAutoNextFloor;
    private SceneObject _objectReward;
    private RichText _textTitle;
    private RichText _textAbout;
    private RichText _textBossLeft;
    private RichText _textAdvice;
    private SkeletonView _spineCharacter;
    private Image _imagePlayerGrade;
    private SpawnPool _spawnPool;
    private AutoNext _autoNext;
    private int _nextStageIdx;

    private bool GoesOn => _nextStageIdx != 0 && GameOptionUtil.AutoDungeonNext;

    public override void Open()
    {
        base.Open();
        UiBattleWindow.Instance?.SetDisplay(false);
        _imagePlayerGrade.Owner.SetActive(false);
        SetAutoStageNext(true);
        _objectAutoNextFloor.SetActive(GameOptionUtil.AutoDungeonNext);
        UiUtil.QuitOpenedMessage();
        CameraEffectController.Instance.SetPlayEffect(UiStageResultWindow.OpeningCameraEffect);
        // Without this a floor found by an earlier victory would still be offered after a defeat.
        _nextStageIdx = 0;
    }

    public void SetAutoStageNext(bool value) => _autoNext.Restart(value);

    public void SetVictory(int stageIdx, List<Reward>? rewards, bool isFirstClear)
    {
        // Has to be set before Show, which reads it for the next floor's button and for the
        // countdown.
        if (isFirstClear)
            _nextStageIdx = UserManager.Instance.GetChallengeNextFloorIdx(stageIdx);
        Show(isVictory: true, stageIdx, rewards);
        // A group without a row counts as DUNGEON, while a row that says NONE takes the idle deck.
        // The character comes after Show, because Show hides it.
        var deck = TableManager.Instance.DungeonGroupTableData.FindData(UserManager.Instance.DungeonGroupIdx)?.deck_type ?? DECK_TYPE.DUNGEON;
        // Where all heroes go together, those of the road are among them.
        _spineCharacter.SetSpineCharacterWithHeroDeck(deck == DECK_TYPE.NONE ? UserManager.Instance.IdleDeckType : deck);
    }

    /// <summary>The trial for a grade is passed.</summary>
    public void SetVictoryPlayerGrade(int grade)
    {
        if (TableManager.Instance.PlayerGradeTableData.FindData(grade) is not { } row)
            return;
        Show(isVictory: true, row.clear_stage_idx, null);
        // After Open has hidden it, only this outcome brings the badge back.
        _imagePlayerGrade.Owner.SetActive(true);
        _imagePlayerGrade.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.text_name);
    }

    public void SetDefeat(int stageIdx, int bossPercent, bool isTimeOver)
    {
        Show(isVictory: false, stageIdx, null);
        UiStageResultWindow.ShowBossLeft(_textBossLeft, bossPercent);
        _textAdvice.Text = UiStageResultWindow.GetAdvice(isTimeOver);
    }

    public void OnClickNext()
    {
        Quit();
        Battles.Leave();
    }

    public void OnClickNextDungeonFloor()
    {
        if (_nextStageIdx == 0)
            return;
        var (battle, _, deck) = UserManager.Instance.StageInfo;
        // The window closes only if the battle was entered; if Enter refuses, it stays and the
        // player can still leave.
        if (Battles.Enter(battle, _nextStageIdx, deck, UserManager.Instance.DungeonGroupIdx))
            Quit();
    }

    /// <summary>From now on the next floor follows by itself, or no longer does.</summary>
    public void OnClickAutoNextDungeonFloor()
    {
        // The option outlives this window: the next Open reads it again. ShowWay must follow,
        // since GoesOn depends on it and _autoNext holds only a copy.
        GameOptionUtil.AutoDungeonNext = !GameOptionUtil.AutoDungeonNext;
        _objectAutoNextFloor.SetActive(GameOptionUtil.AutoDungeonNext);
        ShowWay();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    protected override void OnCreated() => _autoNext.TimeOver = GoOn;

    private void GoOn()
    {
        if (GoesOn)
            OnClickNextDungeonFloor();
        else
            OnClickNext();
    }

    private void ShowWay()
    {
        // Opposites: with a next floor and the option on, GoesOn is true and Stays false; in the
        // other cases it is the reverse.
        _autoNext.GoesOn = GoesOn;
        _autoNext.Stays = !GoesOn;
    }

    private void Show(bool isVictory, int stageIdx, List<Reward>? rewards)
    {
        UiStageResultWindow.PlayEnd(isVictory);
        _textTitle.Text = _textAbout.Text = TableUtil.GetStageName(stageIdx);
        _objectTriumph.SetActive(isVictory);
        _objectVictory.SetActive(isVictory);
        _objectDefeat.SetActive(!isVictory);
        _objectLost.SetActive(!isVictory);
        _objectNextFloor.SetActive(_nextStageIdx != 0);
        ShowWay();
        // Null and an empty list both hide the reward panel.
        _objectReward.SetActive(rewards is { Count: > 0 });
        _spawnPool.ShowRewards(rewards);
        _spineCharacter.Owner.SetActive(false);
    }
}
