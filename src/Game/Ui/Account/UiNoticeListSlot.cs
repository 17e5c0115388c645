namespace Quellmoor.Game;

/// <summary>A notice on the board; it opens when it is touched.</summary>
public sealed class UiNoticeListSlot : UiBaseReuseSlot
{
    private RichText _textTitle;
    private RichText _textDate;
    private SceneObject _objectNew;
    private NetNoticeBoardData? _data;

    /// <summary>The day on which it was written, as the player's calendar has it.</summary>
    public static string DateOf(NetNoticeBoardData notice) =>
        $"[{Clock.ToLocal(notice.reg_date).ToString("d", LocalizeUtil.GetCurrentCulture())}]";

    public void InitializeNoticeListSlot(NetNoticeBoardData data)
    {
        _data = data;
        _textTitle.Text = data.subject;
        _textDate.Text = DateOf(data);
        _objectNew.SetActive(NoticeBoardManager.Instance.IsNewNotice(data));
    }

    /// <summary>The notice lies where the board lies.</summary>
    public void OnClickSlot()
    {
        if (_data is null || Owner.GetAbove<UiNoticePopupWindow>()?.Owner.Parent is not { } canvas
            || UIManager.Instance.FindOrCreate(nameof(UiNoticeDetailPopupWindow), canvas) is not UiNoticeDetailPopupWindow detail)
            return;
        detail.Open();
        detail.SetNoticeData(_data);
    }
}
