namespace Quellmoor.Game;

/// <summary>Whom the player has just awakened, the best first.</summary>
public sealed class UiHeroAwakeningListPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const string SlotName = "UiHeroDeckSlot";

    private readonly List<SceneObject> _slots = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollSlots;
    private List<NetBagData> _bagDatas = [];

    public override void Open()
    {
        base.Open();
        _scrollSlots.ShowStart();
        _scrollSlots.Owner.Ui.Burst(1);
    }

    public void SetInfo(List<NetBagData> heroes)
    {
        _bagDatas = [.. heroes];
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        Clear();
        foreach (var hero in _bagDatas.OrderByDescending(static hero => TableManager.Instance.HeroTableData.FindData(hero.attr_idx)?.grade ?? 0))
        {
            if (_spawnPool.Spawn(SlotName, _scrollSlots.Content?.Owner) is not { } slot)
                return;
            slot.Get<UiHeroDeckSlot>()?.SetHero(hero.attr_idx);
            _slots.Add(slot);
        }
    }

    public void Clear()
    {
        foreach (var slot in _slots)
            _spawnPool.Despawn(slot);
        _slots.Clear();
    }
}
