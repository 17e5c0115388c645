namespace Quellmoor.Game;

/// <summary>A place where a currency is earned or spent. What is earned in battle needs no way there.</summary>
public sealed class UiShortcutSlot : Component
{
    private static readonly Dictionary<SHORTCUT_TYPE, Way> ways = new()
    {
        [SHORTCUT_TYPE.IDLE] = new(TextId.ROAD_BATTLES, UI_NOTIFICATION_TYPE.NONE, null),
        [SHORTCUT_TYPE.SHOP] = new(TextId.SHOP, UI_NOTIFICATION_TYPE.QUICK_SLOT_SHOP, nameof(UiShopPopupWindow)),
        [SHORTCUT_TYPE.HERO] = new(TextId.HEROES, UI_NOTIFICATION_TYPE.NONE, nameof(UiHeroDetailPopupWindow)),
        [SHORTCUT_TYPE.ARENA] = new(TextId.ARENA, UI_NOTIFICATION_TYPE.TAB_CONTENTS_ARENA, nameof(UiArenaPopupWindow)),
        [SHORTCUT_TYPE.GOLD_MINE] = new(0, UI_NOTIFICATION_TYPE.TAB_DUNGEON_GOLD_MINE, nameof(UiDungeonListPopupWindow), Dungeon: 1),
        [SHORTCUT_TYPE.DIAMOND_CAVE] = new(0, UI_NOTIFICATION_TYPE.TAB_DUNGEON_DIAMOND_CAVE, nameof(UiDungeonListPopupWindow), Dungeon: 2),
        [SHORTCUT_TYPE.OLD_ARMORY] = new(0, UI_NOTIFICATION_TYPE.TAB_DUNGEON_OLD_ARMORY, nameof(UiDungeonListPopupWindow), Dungeon: 3),
        [SHORTCUT_TYPE.RAID] = new(TextId.RAID, UI_NOTIFICATION_TYPE.TAB_DUNGEON_RAID, nameof(UiDungeonListPopupWindow), Dungeon: 4),
        [SHORTCUT_TYPE.TOWER] = new(0, UI_NOTIFICATION_TYPE.TAB_DUNGEON_TOWER_DAGGER, nameof(UiDungeonListPopupWindow), Dungeon: 6),
        [SHORTCUT_TYPE.MINIGAME] = new(TextId.MINIGAMES, UI_NOTIFICATION_TYPE.TAB_CONTENTS_MINIGAME, nameof(UiContentWindow)),
        [SHORTCUT_TYPE.QUEST] = new(TextId.QUESTS, UI_NOTIFICATION_TYPE.QUICK_SLOT_QUEST, nameof(UiQuestPopupWindow)),
        [SHORTCUT_TYPE.BATTLE_PASS] = new(TextId.PASSES, UI_NOTIFICATION_TYPE.TAB_BATTLEPASS, nameof(UiBattlePassPopupWindow)),
    };

    private RichText _textName;
    private SceneObject _objectButton;
    private UiNotifyTarget _notifyTarget;

    /// <summary>A picture for each type.</summary>
    private ImageSelecter _selectorIcon;
    private SHORTCUT_TYPE _type;
    private Action<UiShortcutSlot>? _onClick;

    public SHORTCUT_TYPE Type => _type;

    /// <summary>The row of the dungeon to which it leads, if any.</summary>
    public int DungeonGroup => DungeonOf(_type);

    /// <summary>The window to which it leads; none for what is earned in battle.</summary>
    public static string? WindowOf(SHORTCUT_TYPE type) => ways[type].Window;

    public static int DungeonOf(SHORTCUT_TYPE type) => ways[type].Dungeon;

    public void SetSlot(SHORTCUT_TYPE shortcutType, Action<UiShortcutSlot>? onClick)
    {
        _type = shortcutType;
        _onClick = onClick;
        Refresh();
    }

    public void Refresh()
    {
        var way = ways[_type];
        _textName.Text = LocalizeUtil.GetText(way.Name != 0 ? way.Name : TableManager.Instance.DungeonGroupTableData.FindData(way.Dungeon)?.title_idx ?? 0);
        _selectorIcon.Select((int)_type);
        _notifyTarget.SetNotifyType(way.Button);
        _objectButton.SetActive(_type != SHORTCUT_TYPE.IDLE);
    }

    public void OnClickSlot() => _onClick?.Invoke(this);

    /// <param name="Name">Its text; 0 for that of the dungeon.</param>
    /// <param name="Button">What usually leads there: both are locked together.</param>
    private sealed record Way(int Name, UI_NOTIFICATION_TYPE Button, string? Window, int Dungeon = 0);
}
