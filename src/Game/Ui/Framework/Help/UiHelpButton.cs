namespace Quellmoor.Game;

/// <summary>Explains the window that it stands in.</summary>
public sealed partial class UiHelpButton : Component
{
    private Button _button;
    private int _currentTab;
    private List<int> _helpIdx = [];

    public void OnClickHelp() => UIManager.Instance.OpenWindow<UiHelpPopupWindow>()?.SetInfo(_helpIdx, _currentTab);
}
