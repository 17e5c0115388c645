namespace Quellmoor.Game;

/// <summary>The picture of a notice, and a button when it leads somewhere.</summary>
public sealed class UiNoticeBannerWindow : UiBaseWindow
{
    private Image _imageBanner;
    private SceneObject _buttonMove;
    private string _link = "";

    public void SetNoticeData(NetNoticeBoardData data)
    {
        _link = data.link_url;
        _buttonMove.SetActive(!string.IsNullOrWhiteSpace(_link));
        _imageBanner.Owner.SetActive(false);
        PictureSaveManager.Instance.FindPicture(data.img_url, data.order_id, Show);
    }

    public void OnClickMove() => UiUtil.OpenAddress(_link);

    /// <summary>The window may have gone meanwhile.</summary>
    private void Show(bool isFound, Texture? picture)
    {
        if (!isFound || !this.IsAlive())
            return;
        _imageBanner.Texture = picture;
        _imageBanner.Owner.SetActive(true);
    }
}

/// <summary>The words of a notice.</summary>
public sealed class UiNoticeTextWindow : UiBaseWindow
{
    private RichText _textContent;

    public void SetNoticeData(NetNoticeBoardData data) => _textContent.Text = data.content;
}
