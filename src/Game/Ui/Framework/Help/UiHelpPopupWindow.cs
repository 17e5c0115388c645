/*
 * Gathers the help rows of the listed groups into one list of pages per topic and shows the page
 * at _currentPage of the topic chosen in the dropdown. SetInfo fills the list and has to come
 * first; turning a page or choosing a topic then leads to RefreshInfo, which draws again. The
 * dropdown's value is an index into _helpData, so both must keep the same order.
 */
namespace Quellmoor.Game;

/// <summary>Topics of one window, each with pages to turn.</summary>
public sealed partial class UiHelpPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private const string Page = "{0} / {1}";

    private RichText _textTitle;
    private RichText _textInfo;
    private SceneObject _objectTopics;
    private Dropdown _dropdownList;
    private SceneObject _objectPages;
    private RichText _textPage;
    private Button _buttonPrev;
    private Button _buttonNext;
    private readonly List<List<HelpTable.HelpData>> _helpData = [];
    private int _currentPage;

    /// <summary>Shows topics in the order of the list, that of the tab first. Those that nobody has written yet are left out.</summary>
    public void SetInfo(List<int> listIdx, int tabIdx)
    {
        _currentPage = 0;
        _helpData.Clear();
        var first = 0;
        for (var i = 0; i < listIdx.Count; i++)
        {
            var pages = TableManager.Instance.HelpTableData.Infos.FindAll(row => row.group_idx == listIdx[i]);
            if (pages.Count == 0)
                continue;
            // Counted in _helpData, not in listIdx, since topics without pages are skipped: with
            // tab 2 and the second of three topics empty, first is 1. It stays 0 where the tab has
            // no topic.
            if (i == tabIdx)
                first = _helpData.Count;
            _helpData.Add(pages);
        }
        _dropdownList.SetOptions(_helpData.Select(static pages => new DropdownOption(LocalizeUtil.GetText(pages[0].title_string_idx))));
        _dropdownList.SetWithoutEvent(first);
        _objectTopics.SetActive(_helpData.Count > 1);
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        if (!_helpData.IsValid(_dropdownList.Value))
            return;
        var pages = _helpData[_dropdownList.Value];
        // Keeps the page in range if the dropdown has moved to a shorter topic; pages is never
        // empty here, so the result is at least 0.
        _currentPage = Math.Min(_currentPage, pages.Count - 1);
        var page = pages[_currentPage];
        _buttonPrev.Owner.SetActive(_currentPage > 0);
        _buttonNext.Owner.SetActive(_currentPage < pages.Count - 1);
        _textTitle.Text = LocalizeUtil.GetText(page.title_string_idx);
        _textInfo.Text = LocalizeUtil.GetText(page.desc_string_idx);
        _objectPages.SetActive(pages.Count > 1);
        _textPage.Text = string.Format(Page, _currentPage + 1, pages.Count);
    }

    public void OnClickPrevious() => Turn(-1);

    public void OnClickNext() => Turn(1);

    /// <summary>The player has chosen another topic.</summary>
    public void ShowValue()
    {
        _currentPage = 0;
        RefreshInfo();
    }

    private void Turn(int pages)
    {
        // A step beyond the first or last page does nothing.
        if (!_helpData.IsValid(_dropdownList.Value) || !_helpData[_dropdownList.Value].IsValid(_currentPage + pages))
            return;
        _currentPage += pages;
        RefreshInfo();
    }
}
