namespace Quellmoor.Game;

/// <summary>The first stages of the road, to be entered by their number.</summary>
public sealed class UiLobbyBattleWindow : UiBaseWindow, IFullScreen, IAddToEscape
{
    private UiLobbyTopInfo _lobbyTopInfo;
    private REWARD_TYPE[] _rewardInfos = [];
    private SceneObject _objectStage;
    private RichText _textStage;
    private int _stageIdx = GameUtil.FIRST_STAGE_IDX;

    public override void Open()
    {
        base.Open();
        Layout.RebuildNow(Owner.Ui);   // the landscape has to know how large it is
        _lobbyTopInfo.SetTopInfo(_rewardInfos);
        OnClickSelectStage(1);
    }

    public void OnClickSelectStage(int idx)
    {
        if (TableManager.Instance.StageTableData.Infos.Where(static stage => stage.stage_type == STAGE_TYPE.MAIN).ElementAtOrDefault(idx - 1) is not { } stage)
            return;
        _stageIdx = stage.idx;
        stage.SetNameToText(_textStage);
        StageScenery.Paint(stage.bg_name, _objectStage);
    }

    /// <summary>The server decides whether the player has come so far.</summary>
    public void OnClickStageStart() => OnlineManager.Instance.SendEnterStage(_stageIdx);
}

/// <summary>For challenges that are still to come.</summary>
public sealed class UiLobbyChallengeWindow : UiBaseWindow, IFullScreen, IAddToEscape;

/// <summary>Who plays: the level, the way to the next one, and what is owned.</summary>
public sealed class UiLobbyTopInfo : Component
{
    private readonly Subscriptions _changes = new();
    private RichText _textLevel;
    private Slider _sliderExp;
    private readonly UiPlayerResourceSlot?[] _resourceSlots = new UiPlayerResourceSlot?[3];

    public void SetTopInfo(REWARD_TYPE[] rewards)
    {
        foreach (var (i, slot) in _resourceSlots.Index())
            slot?.SetResourceSlot(i < rewards.Length ? rewards[i] : REWARD_TYPE.NONE);
        Refresh();
    }

    public void Refresh()
    {
        RefreshPlayerLevel();
        foreach (var slot in _resourceSlots)
            slot?.Refresh();
    }

    public void RefreshPlayerLevel()
    {
        _textLevel.Text = string.Format(UiUtil.LEVEL_TEXT_FORMAT, UserManager.Instance.Level);
        _sliderExp.Value = UserManager.Instance.ExpRate;
    }

    protected override void OnCreated()
    {
        _changes.Add(REFRESH_EVENT_TYPE.COST, Refresh);
        _changes.Add(REFRESH_EVENT_TYPE.EXP, RefreshPlayerLevel);
    }

    protected override void OnDestroyed() => _changes.End();
}
