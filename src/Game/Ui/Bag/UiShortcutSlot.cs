namespace Quellmoor.Game;

/// <summary>A place where a currency is earned or spent. What is earned in battle needs no way there.</summary>
public sealed class UiShortcutSlot : Component
{
    private RichText _textName;
    private SceneObject _objectButton;
    private UiNotifyTarget _notifyTarget;

    /// <summary>A picture for each type.</summary>
    private ImageSelecter _selectorIcon;
    private SHORTCUT_TYPE _type;
    private Action<UiShortcutSlot>? _onClick;

    public SHORTCUT_TYPE Type => _type;

    /// <summary>The row of the dungeon to which it leads.</summary>
    public int DungeonGroup => _type switch
    {
        SHORTCUT_TYPE.GOLD_MINE => 1,
        SHORTCUT_TYPE.DIAMOND_CAVE => 2,
        SHORTCUT_TYPE.OLD_ARMORY => 3,
        SHORTCUT_TYPE.RAID => 4,
        _ => 5,
    };

    public void SetSlot(SHORTCUT_TYPE shortcutType, Action<UiShortcutSlot>? onClick)
    {
        (_type, _onClick) = (shortcutType, onClick);
        Refresh();
    }

    public void Refresh()
    {
        _textName.Text = LocalizeUtil.GetText(_type switch
        {
            SHORTCUT_TYPE.SHOP => TextId.SHOP,
            SHORTCUT_TYPE.HERO => TextId.HEROES,
            SHORTCUT_TYPE.ARENA => TextId.ARENA,
            SHORTCUT_TYPE.GOLD_MINE or SHORTCUT_TYPE.DIAMOND_CAVE or SHORTCUT_TYPE.OLD_ARMORY =>
                TableManager.Instance.DungeonGroupTableData.FindData(DungeonGroup)?.title_idx ?? 0,
            SHORTCUT_TYPE.RAID => TextId.RAID,
            SHORTCUT_TYPE.TOWER => TextId.TOWER,
            SHORTCUT_TYPE.MINIGAME => TextId.MINIGAMES,
            SHORTCUT_TYPE.QUEST => TextId.QUESTS,
            SHORTCUT_TYPE.BATTLE_PASS => TextId.PASSES,
            _ => TextId.ROAD_BATTLES,
        });
        _selectorIcon.Select((int)_type);
        _notifyTarget.SetNotifyType(ToNotiType(_type));
        _objectButton.SetActive(_type != SHORTCUT_TYPE.IDLE);
    }

    public void OnClickSlot() => _onClick?.Invoke(this);

    /// <summary>The button that usually leads there: both are locked together.</summary>
    private static UI_NOTIFICATION_TYPE ToNotiType(SHORTCUT_TYPE type) => type switch
    {
        SHORTCUT_TYPE.SHOP => UI_NOTIFICATION_TYPE.QUICK_SLOT_SHOP,
        SHORTCUT_TYPE.ARENA => UI_NOTIFICATION_TYPE.TAB_CONTENTS_ARENA,
        SHORTCUT_TYPE.GOLD_MINE => UI_NOTIFICATION_TYPE.TAB_DUNGEON_GOLD_MINE,
        SHORTCUT_TYPE.OLD_ARMORY => UI_NOTIFICATION_TYPE.TAB_DUNGEON_OLD_ARMORY,
        SHORTCUT_TYPE.DIAMOND_CAVE => UI_NOTIFICATION_TYPE.TAB_DUNGEON_DIAMOND_CAVE,
        SHORTCUT_TYPE.RAID => UI_NOTIFICATION_TYPE.TAB_DUNGEON_RAID,
        SHORTCUT_TYPE.TOWER => UI_NOTIFICATION_TYPE.TAB_DUNGEON_TOWER_ALL,
        SHORTCUT_TYPE.MINIGAME => UI_NOTIFICATION_TYPE.TAB_CONTENTS_MINIGAME,
        SHORTCUT_TYPE.QUEST => UI_NOTIFICATION_TYPE.QUICK_SLOT_QUEST,
        SHORTCUT_TYPE.BATTLE_PASS => UI_NOTIFICATION_TYPE.TAB_BATTLEPASS,
        _ => UI_NOTIFICATION_TYPE.NONE,
    };
}
