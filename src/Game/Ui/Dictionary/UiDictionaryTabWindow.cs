/*
 * Base for the tabbed books: opening a tab calls RefreshWindow, which clears the old slots and
 * lets the derived class put in new ones with Fill and Add. All tabs share one pool and one
 * layout, so whatever is not cleared first would stay among the next tab's slots.
 */
namespace Quellmoor.Game;

/// <summary>A book about the world. Each of its tabs fills the same pages.</summary>
public abstract class UiDictionaryTabWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape
{
    /// <summary>
    /// OnClickBook takes a position in this list, so changing the order changes which book a given
    /// number opens.
    /// </summary>
    private static readonly string[] books =
        [nameof(UiDictionaryHeroTabWindow), nameof(UiDictionaryMonsterTabWindow), nameof(UiDictionaryAssetTabWindow)];

    private SpawnPool _spawnPool;
    private SceneObject _layoutGroup;
    private ScrollView _scrollRect;

    bool IFullScreen.RequireHalfMute() => true;

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public override void OpenWindowTab(int tabIndex)
    {
        base.OpenWindowTab(tabIndex);
        RefreshWindow();
        _scrollRect.ResetScrollPosition();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        Clear();
        Fill();
    }

    public virtual void Clear() => _spawnPool.DespawnAll();

    /// <summary>Puts this one away and takes another.</summary>
    public void OnClickBook(int book)
    {
        Quit();
        UIManager.Instance.OpenWindow(books[book]);
    }

    protected abstract void Fill();

    protected T? Add<T>() where T : Component => _spawnPool.CreateSlot<T>(_layoutGroup);
}
