namespace Quellmoor.Game;

/// <summary>Lies over what is still locked and names the stage that opens it.</summary>
public sealed class UiNotifyLock : Component
{
    private const float MessageSeconds = 0.5f;

    /// <summary>Smaller buttons are round and say it only when they are pressed.</summary>
    private const float RoomForName = 110;

    private SceneObject _objectNamed;
    private SceneObject _objectRound;
    private RichText _textLevel;
    private readonly Image[] _imageLock = new Image[2];
    private int _lockStageIdx;

    public void SetLockStage(int stageIdx, bool showLockIcon)
    {
        TableManager.Instance.StageTableData.FindData(stageIdx)?.SetNameToText(_textLevel);
        OnSizeChanged();
        _lockStageIdx = stageIdx;
        foreach (var icon in _imageLock)
            icon.Owner.SetActive(showLockIcon);
    }

    public void OnClickLock() => UiUtil.SetSimpleMessage(
        _lockStageIdx == 0 ? StringId.STRING_ID_11178 : $"{_textLevel.Text} {StringId.STRING_ID_11178}", MessageSeconds);

    /// <summary>Layouts may give it its size later.</summary>
    protected override void OnSizeChanged()
    {
        _objectNamed.SetActive(Owner.Ui.Width >= RoomForName);
        _objectRound.SetActive(Owner.Ui.Width < RoomForName);
    }
}
