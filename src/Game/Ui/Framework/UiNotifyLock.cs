namespace Quellmoor.Game;

/// <summary>Locks look all the same; <see cref="MAX"/> is none.</summary>
public enum NOTIFY_LOCK_TYPE { NORMAL, MAX }

/// <summary>Lies over what is still locked and names the stage that opens it.</summary>
public sealed partial class UiNotifyLock : Component
{
    /// <summary>Smaller buttons and low ones have room for its number alone.</summary>
    private const float WidthForName = 110, HeightForName = 90;
    private const float ShapeOfCaption = 2;     // wider buttons show no picture but a caption, in the middle
    private const float WidthForWay = 500, HeightForWay = 150;
    private const float HeightForPage = 400;    // lower cards have their lock on the left, where a picture lies

    private SceneObject _objectNamed;
    private SceneObject _objectLow;
    private SceneObject _objectRound;
    private SceneObject _objectCard;
    private SceneObject _objectPage;
    private RichText _textLevel;
    private readonly RichText[] _textWay = new RichText[2];
    private readonly RichText[] _textStep = new RichText[2];
    private readonly Image[] _imageLock = new Image[5];
    private int _lockStageIdx;
    private NOTIFY_LOCK_TYPE _type;

    public void SetLockStage(int stageIdx, bool showLockIcon)
    {
        if (TableManager.Instance.StageTableData.FindData(stageIdx) is { } stage)
        {
            var step = stage.stage_type == STAGE_TYPE.MAIN ? $"{stage.stage_group_idx}-{stage.stage_step}" : $"{stage.stage_step}";
            _textLevel.SetLocalizeText(TextId.OPEN_FROM, step);
            foreach (var label in _textWay)
                label.SetLocalizeText(TextId.OPEN_FROM, stage.GetStageName());
            foreach (var label in _textStep)
                label.Text = step;
        }
        OnSizeChanged();
        _lockStageIdx = stageIdx;
        foreach (var icon in _imageLock)
            icon.Owner.SetActive(showLockIcon);
    }

    public void OnClickLock() => UiUtil.SetSimpleMessage(
        TableManager.Instance.StageTableData.FindData(_lockStageIdx) is { } stage
            ? $"{stage.GetStageName()} {StringId.OPENS_THIS}"
            : StringId.OPENS_THIS);

    /// <summary>Layouts may give it its size later.</summary>
    protected override void OnSizeChanged()
    {
        var (width, height) = (Owner.Ui.Width, Owner.Ui.Height);
        var (isWide, isHigh) = (width >= WidthForName, height >= HeightForName && width < height * ShapeOfCaption);
        var isCard = width >= WidthForWay && height >= HeightForWay;
        var isShown = _type == NOTIFY_LOCK_TYPE.NORMAL;
        _objectCard.SetActive(isShown && isCard && height < HeightForPage);
        _objectPage.SetActive(isShown && isCard && height >= HeightForPage);
        _objectNamed.SetActive(isShown && isWide && isHigh && !isCard);
        _objectLow.SetActive(isShown && isWide && !isHigh && !isCard);
        _objectRound.SetActive(isShown && !isWide);
    }
}
