/*
 * Fills a list with slots from the token table on each opening and opens the info window for a
 * clicked one. Initialize returns the old slots first, so calling it again does not double them.
 * Quit returns the slots, resets the pictures and runs the action given through SetAction before
 * the base closes the window.
 */
namespace Quellmoor.Game;

/// <summary>All tokens and tickets that the game knows.</summary>
public sealed partial class UiAssetListWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollView;
    private ImageSelecter[] _selecter = [];

    public Action? OnAssetListClosed { get; private set; }

    public override void Open()
    {
        base.Open();
        Initialize();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        foreach (var picture in _selecter)
            picture.Select(0);
        OnAssetListClosed?.Invoke();
        base.Quit();
    }

    public void Initialize()
    {
        _spawnPool.DespawnAll();
        foreach (var token in TableManager.Instance.TokenTableData.Infos)
        {
            if (token.icon_name != "")
                _spawnPool.CreateSlot<UiAssetSlot>(_scrollView.Content!.Owner)?.SetTokenSlot(token, OnClickToken);
        }
    }

    public void OnClickToken(UiAssetSlot slot) => UIManager.Instance.OpenWindow<UiAssetInfoPopupWindow>()?.InitializeToken(slot.Index);
}
