namespace Quellmoor.Game;

/// <summary>How a battle ended; after some seconds it goes on by itself.</summary>
public sealed class UiStageResultWindow : UiBaseWindow
{
    private const float TIME_AUTO_NEXT = 3;
    private const int AutoNextText = 10426;

    private SceneObject _objectVictory;
    private SceneObject _objectDefeat;
    private RichText _textTitle;
    private RichText _textBattleResult;
    private RichText _textBattleReward;
    private RichText _textAutoNext;
    private float _deltaTime = TIME_AUTO_NEXT;

    public override void Open()
    {
        base.Open();
        _deltaTime = TIME_AUTO_NEXT;
    }

    public void SetVictoryOther(string title, string result, string reward, List<Reward>? rewards, DECK_TYPE deckType) =>
        Show(isVictory: true, title, result, reward);

    public void SetDefeatOther(string title, string result, string reward) => Show(isVictory: false, title, result, reward);

    public void OnClickNext()
    {
        _deltaTime = 0;
        Quit();
        if (GM.GetWorld<EntityGuildWarWorld>() is { } war)
            war.NextBattle(_objectVictory.ActiveSelf ? GUILD_WAR_SCORE_TYPE.WIN : GUILD_WAR_SCORE_TYPE.LOSE);
        else
            OnlineManager.Instance.ReenterStage();
    }

    protected override void OnFrame()
    {
        if (_deltaTime <= 0)
            return;
        _deltaTime -= Clock.Delta;
        _textAutoNext.Text = LocalizeUtil.Format(AutoNextText, (int)MathF.Ceiling(_deltaTime));
        if (_deltaTime <= 0)
            OnClickNext();
    }

    private void Show(bool isVictory, string title, string result, string reward)
    {
        _objectVictory.SetActive(isVictory);
        _objectDefeat.SetActive(!isVictory);
        _textTitle.Text = title;
        _textBattleResult.Text = result;
        _textBattleReward.Text = reward;
    }
}
