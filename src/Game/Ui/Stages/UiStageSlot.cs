/*
 * Draws one cell of the stage row and reports clicks with the index it was last given; Set may be
 * called again for another stage.
 */
namespace Quellmoor.Game;

/// <summary>A stage in the row of all stages.</summary>
public sealed class UiStageSlot : UiBaseReuseSlot
{
    private ImageSelecter _imageBackground;
    private RichText _textStage;
    private SceneObject _objectSelect;
    private Action<int>? _onClick;
    private int _index;

    public void Set(int index, int realIdx, int groupidx, int stageIdx, Action<int> onClickEvent)
    {
        _index = index;
        _onClick = onClickEvent;
        _textStage.Text = $"{groupidx + 1}-{stageIdx + 1}";
        _imageBackground.Select(UserManager.Instance.GetCanEnterStage(realIdx) ? 1 : 0);
        RefreshCellView();
    }

    public void SetSelect(bool value) => _objectSelect.SetActive(value);

    /// <summary>
    /// Compares with the window's static selection, so a cell can be refreshed without being told
    /// which one is selected.
    /// </summary>
    public void RefreshCellView() => SetSelect(_index == UiStagePopupWindow.SelectedSlotIndex);

    public void OnClickSlot() => _onClick?.Invoke(_index);
}
