namespace Quellmoor.Game;

/// <summary>A festival: its dungeon or its quests, and its shop.</summary>
public sealed class UiEventDungeonPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    public enum TAB_TYPE
    {
        DUNGEON, MISSION, SHOP,
    }


    private RichText _textTitle;
    private RichText _textSubTitle;
    private UiTimer _textRefreshTime;
    private Image _imageBanner;
    private UiShopStoreTabWindow _shopWindow;
    private UiEventDungeonWindow _dungeonWindow;

    /// <summary>The festival that is shown.</summary>
    public int CurrentIndex { get; private set; }

    private EventTable.EventData? Row => TableManager.Instance.EventTableData.FindData(CurrentIndex);

    public void SetEventDungeon(int eventIdx) => CurrentIndex = eventIdx;

    public override void Open()
    {
        if (Row is { } row)
        {
            _textTitle.Text = LocalizeUtil.GetText(row.title_idx);
            _imageBanner.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Event, row.image_tab);
            _shopWindow.SetShopType(row.shop_idx, TableManager.Instance.DungeonGroupTableData.FindData(row.dungeon_idx)?.token_idx ?? 0);
            var hasQuests = SeasonEvents.HasQuests(row);
            MenuTab.SetActiveTabButton((int)TAB_TYPE.DUNGEON, !hasQuests);
            MenuTab.SetActiveTabButton((int)TAB_TYPE.MISSION, hasQuests);
            MenuTab.SetMenuTab((int)(hasQuests ? TAB_TYPE.MISSION : TAB_TYPE.DUNGEON));
        }
        base.Open();
        if (Row is not { } shown)
            return;
        _textRefreshTime.ShowEventTime(shown, End);
        if (SeasonEvents.HasQuests(shown))
            Greet();
    }

    /// <summary>Each time that a festival comes there is something to say, once. In a dungeon the story of a floor goes first.</summary>
    public void Greet()
    {
        if (Row is { } row && ConfigUtil.GetFestivalTalk() < row.idx && StoryManager.Instance.StartDialogue(row.dialogue_idx))
            ConfigUtil.SetFestivalTalk(row.idx);
    }

    /// <summary>Quests show what they earn: the currencies of the shop.</summary>
    public override void OpenWindowTab(int tabIndex)
    {
        base.OpenWindowTab(tabIndex);
        _textSubTitle.Text = (TAB_TYPE)tabIndex switch
        {
            TAB_TYPE.MISSION => StringId.FESTIVAL_QUESTS,
            TAB_TYPE.SHOP => LocalizeUtil.GetText(FirstTextId.PACKAGE_KINDS + (int)PURCHASE_TYPE.EVENT_PACKAGE),
            _ => "",
        };
        if (tabIndex == (int)TAB_TYPE.DUNGEON)
            _dungeonWindow.SetDungeon(CurrentIndex);
        if (tabIndex == (int)TAB_TYPE.MISSION && Row is { } row)
            UiShopStoreTabWindow.ShowCosts(row.shop_idx);
    }

    /// <summary>Nobody stays at a festival that is over.</summary>
    private void End()
    {
        Quit();
        UiUtil.SetSimpleMessage(StringId.OVER);
    }
}
