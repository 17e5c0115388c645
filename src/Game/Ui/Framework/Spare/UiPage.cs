/*
 * Keeps a current page between two bounds and shows it with two arrows and a text. Init must come
 * first, as it sets the bounds and connects the arrows. Every change goes through RefreshPage,
 * which limits the page and redraws; only a turn by arrow goes on to tell the listener.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Leafs through pages with two arrows and shows which one it is.</summary>
public sealed class UiPage : Component
{
    private const string _defalutPageFormat = "{0} / {1}";

    private static readonly Color dimmed = new(0.45f, 0.45f, 0.55f);

    private RichText _lbPage;
    private Button _arrowLeftButton;
    private Button _arrowRightButton;
    private Action<int>? EventOnPageChange;
    private int _currentPage;
    private int _minPage;
    private int _maxPage;
    private string _pageFormat = _defalutPageFormat;
    private bool _isBannedChange;

    public int CurrentPage => _currentPage;

    /// <param name="format">{0} is the page, {1} the last one; without a format only the page is shown.</param>
    public UiPage Init(int std, int min, int max, string format = _defalutPageFormat)
    {
        _currentPage = std;
        _minPage = min;
        _maxPage = max;
        _pageFormat = format;
        // Init can be called again on the same object; without clearing, one click would then turn
        // several pages. Handlers added by others are lost as well.
        _arrowLeftButton.Click.Clear();
        _arrowRightButton.Click.Clear();
        _arrowLeftButton.Click.Add(OnClickLeftArrow);
        _arrowRightButton.Click.Add(OnClickRightArrow);
        RefreshPage();
        return this;
    }

    /// <summary>Tells nobody.</summary>
    public void SetPage(int page)
    {
        _currentPage = page;
        RefreshPage();
    }

    public void RefreshPage()
    {
        // With bounds 1 and 5, page 7 becomes 5 and page 0 becomes 1. The upper bound is applied
        // last, so it wins if it is below the lower one.
        _currentPage = Math.Min(Math.Max(_currentPage, _minPage), _maxPage);
        SetActiveArrowL(_minPage < _currentPage);
        SetActiveArrowR(_currentPage < _maxPage);
        _lbPage.Text = _pageFormat.Length == 0
            ? _currentPage.ToString(CultureInfo.InvariantCulture)
            : string.Format(CultureInfo.InvariantCulture, _pageFormat, _currentPage, _maxPage);
    }

    /// <summary>
    /// Replaces the listener set before instead of joining it.
    /// </summary>
    public void SetEventOnPageChange(Action<int> onPageChange) => EventOnPageChange = onPageChange;

    public void RemoveEventOnPageChange(Action<int> onPageChange) => EventOnPageChange -= onPageChange;

    /// <summary>While it is set, the arrows do nothing.</summary>
    public void SetBannedPageChange(bool isActive) => _isBannedChange = isActive;

    /// <summary>
    /// Lasts only until the next RefreshPage, which sets both arrows from the bounds again.
    /// </summary>
    public void SetActiveArrowL(bool isActive) => SetActive(_arrowLeftButton, isActive);

    public void SetActiveArrowR(bool isActive) => SetActive(_arrowRightButton, isActive);

    private static void SetActive(Button arrow, bool isActive)
    {
        arrow.Interactable = isActive;
        arrow.Owner.Get<Image>()?.Color = isActive ? Color.White : dimmed;
    }

    private void OnClickLeftArrow() => Turn(-1);

    private void OnClickRightArrow() => Turn(1);

    private void Turn(int way)
    {
        // The ban covers the arrows alone; SetPage still works.
        if (_isBannedChange)
            return;
        SetPage(_currentPage + way);
        // Passes the page after limiting, not the one asked for.
        EventOnPageChange?.Invoke(_currentPage);
    }
}
