namespace Quellmoor.Game;

/// <summary>Lies over what is still locked and names the stage that opens it.</summary>
public sealed class UiNotifyLock : Component
{
    private const float MessageSeconds = 0.5f;

    /// <summary>Smaller buttons say it only when they are pressed.</summary>
    private const float RoomForName = 110;

    private RichText _textLevel;
    private Image _imageLock;
    private int _lockStageIdx;

    public void SetLockStage(int stageIdx, bool showLockIcon)
    {
        TableManager.Instance.StageTableData.FindData(stageIdx)?.SetNameToText(_textLevel);
        OnSizeChanged();
        _lockStageIdx = stageIdx;
        _imageLock.Owner.SetActive(showLockIcon);
    }

    public void OnClickLock() => UiUtil.SetSimpleMessage(
        _lockStageIdx == 0 ? StringId.STRING_ID_11178 : $"{_textLevel.Text} {StringId.STRING_ID_11178}", MessageSeconds);

    /// <summary>Layouts may give it its size later.</summary>
    protected override void OnSizeChanged() => _textLevel.Owner.SetActive(Owner.Ui.Width >= RoomForName);
}
