namespace Quellmoor.Game;

/// <summary>A place where a currency is earned or spent. What is earned in battle needs no way there.</summary>
public sealed class UiShortcutSlot : Component
{
    private const int NameOfIdle = 948029;
    private const int NameOfRaid = 948030;
    private const int NameOfTower = 948031;
    private const int NameOfMinigame = 30020;
    private const int NameOfQuest = 30002;
    private const int NameOfPass = 30013;
    private const int NameOfArena = 30019;
    private const int NameOfShop = 30006;
    private const int NameOfHero = 30001;

    private RichText _textName;
    private SceneObject _objectButton;

    /// <summary>A picture for each type.</summary>
    private ImageSelecter _selectorIcon;
    private SHORTCUT_TYPE _type;
    private Action<UiShortcutSlot>? _onClick;

    public SHORTCUT_TYPE Type => _type;

    public void SetSlot(SHORTCUT_TYPE shortcutType, Action<UiShortcutSlot>? onClick)
    {
        (_type, _onClick) = (shortcutType, onClick);
        Refresh();
    }

    public void Refresh()
    {
        _textName.Text = LocalizeUtil.GetText(_type switch
        {
            SHORTCUT_TYPE.SHOP => NameOfShop,
            SHORTCUT_TYPE.HERO => NameOfHero,
            SHORTCUT_TYPE.ARENA => NameOfArena,
            SHORTCUT_TYPE.GOLD_MINE => TitleOf(1),
            SHORTCUT_TYPE.DIAMOND_CAVE => TitleOf(2),
            SHORTCUT_TYPE.OLD_ARMORY => TitleOf(3),
            SHORTCUT_TYPE.RAID => NameOfRaid,
            SHORTCUT_TYPE.TOWER => NameOfTower,
            SHORTCUT_TYPE.MINIGAME => NameOfMinigame,
            SHORTCUT_TYPE.QUEST => NameOfQuest,
            SHORTCUT_TYPE.BATTLE_PASS => NameOfPass,
            _ => NameOfIdle,
        });
        _selectorIcon.Select((int)_type);
        _objectButton.SetActive(_type != SHORTCUT_TYPE.IDLE);
    }

    public void OnClickSlot() => _onClick?.Invoke(this);

    private static int TitleOf(int dungeonGroup) => TableManager.Instance.DungeonGroupTableData.FindData(dungeonGroup)?.title_idx ?? 0;
}
