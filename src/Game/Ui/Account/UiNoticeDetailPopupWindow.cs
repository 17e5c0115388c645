/*
 * Shows one notice in full and fetches its picture from the web. Open clears what the last notice
 * left; SetNoticeData then writes title and date and starts LoadContent, which fills in text, link
 * and picture over several frames. The routine before it is stopped first, so two notices cannot
 * write into the same window. The texture in _picture belongs to the window, which destroys it on
 * replacement and at its own end.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>One notice: its text, perhaps a picture and a way to read more.</summary>
public sealed class UiNoticeDetailPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private const string NoText = "null";

    private RichText _textTitle;
    private RichText _textDate;
    private RichText _textContent;
    private Image _imagePicture;
    private LayoutElement _layoutPicture;
    private ScrollView _scrollView;
    private SceneObject _objectLink;
    private string? _link;
    private Routine? _loading;
    private Texture? _picture;

    public override void Open()
    {
        base.Open();
        Clear();
        Owner.MoveToFront();
        UiTweenWindowLoading.OpenPopup(Owner);
    }

    public override void Quit()
    {
        // CoroutineManager runs the routine, not this window, so it is stopped by hand.
        _loading?.Stop();
        base.Quit();
    }

    public void SetNoticeData(NetNoticeBoardData data)
    {
        _loading?.Stop();
        _textTitle.Text = data.subject;
        _textDate.Text = UiNoticeListSlot.DateOf(data);
        // It goes on while another window covers this one.
        _loading = CoroutineManager.Instance.StartRoutine(LoadContent(data));
    }

    public void OnClickLink()
    {
        if (_link is not null)
            UiUtil.OpenAddress(_link);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _loading?.Stop();
        _picture?.Destroy();
    }

    /// <summary>
    /// Relative paths, empty strings and other schemes such as mailto fail, which hides the link or
    /// skips the picture.
    /// </summary>
    private static bool IsAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    private void Clear()
    {
        _imagePicture.Owner.SetActive(false);
        _textContent.Text = "";
        _scrollView.ResetScrollPosition();
        _objectLink.SetActive(false);
        _link = null;
    }

    private IEnumerator LoadContent(NetNoticeBoardData data)
    {
        yield return null;
        _textContent.Text = data.content == NoText ? "" : data.content;
        _link = IsAddress(data.link_url) ? data.link_url : null;
        _objectLink.SetActive(_link is not null);
        if (!IsAddress(data.img_url))
            yield break;
        using var request = WebRequest.GetPicture(data.img_url);
        yield return request.Send();
        if (request.Picture is not { } picture)
            yield break;
        _picture?.Destroy();
        _imagePicture.Texture = _picture = picture;
        _layoutPicture.PreferredHeight = 0;
        _imagePicture.Owner.SetActive(true);
        // The layout gives it its width first.
        yield return null;
        // Keeps the picture's proportions: at a width of 600, one of 1200 by 800 gets a height of
        // 400.
        _layoutPicture.PreferredHeight = _imagePicture.Owner.Ui.Width * picture.Height / picture.Width;
    }
}
