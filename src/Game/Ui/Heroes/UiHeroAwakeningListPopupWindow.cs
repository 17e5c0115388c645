/*
 * Lists awakened heroes as cards, sorted by grade. SetInfo keeps the entries and builds the cards
 * through RefreshWindow, which can run again at any time from the kept list. Open starts a short
 * rest during which a click beside the cards does not close the window.
 */
namespace Quellmoor.Game;

/// <summary>Whom the player has just awakened, the best first.</summary>
public sealed class UiHeroAwakeningListPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollSlots;
    private List<NetBagData> _bagDatas = [];
    private PressRest _rest;

    public override void Open()
    {
        base.Open();
        _rest.Start();
        _scrollSlots.ResetScrollPosition();
        _scrollSlots.Owner.Ui.Burst(1);
    }

    /// <summary>There is nothing to decide. Only not with the press that awakened them.</summary>
    public void OnClickBeside()
    {
        if (!_rest.IsOn)
            Quit();
    }

    public void SetInfo(List<NetBagData> heroes)
    {
        // A list of its own, so the caller may go on changing his.
        _bagDatas = [.. heroes];
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        // Without this, each refresh would add the cards a second time.
        Clear();
        // Heroes of equal grade keep the order they came in. One without a table entry counts as
        // grade 0.
        foreach (var hero in _bagDatas.OrderByDescending(static hero => TableManager.Instance.HeroTableData.FindData(hero.attr_idx)?.grade ?? 0))
            _spawnPool.CreateSlot<UiHeroDeckSlot>(_scrollSlots.Content?.Owner)?.SetHero(hero.attr_idx);
    }

    public void Clear() => _spawnPool.DespawnAll();
}
