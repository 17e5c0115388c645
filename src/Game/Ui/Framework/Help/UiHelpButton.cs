namespace Quellmoor.Game;

/// <summary>Explains the window that it stands in.</summary>
public sealed class UiHelpButton : Component
{
    private Button _button;
    private int _currentTab;
    private List<int> _helpIdx = [];

    /// <summary>The topics of the window. Without any there is no button.</summary>
    public void SetInfo(List<int>? helpIdx)
    {
        Owner.SetActive(helpIdx is { Count: > 0 });
        if (helpIdx is not { Count: > 0 })
            return;
        _helpIdx = helpIdx;
        _currentTab = 0;
        _button.Click.Clear();
        _button.Click.Add(OnClickHelp);
    }

    /// <summary>Which topic comes first; it may follow the tabs of the window.</summary>
    public void SetIdx(int idx) => _currentTab = idx;

    public void OnClickHelp()
    {
        if (UiUtil.MainUiController?.GetWindow<UiHelpPopupWindow>() is not { } window)
            return;
        window.Open();
        window.SetInfo(_helpIdx, _currentTab);
    }
}
