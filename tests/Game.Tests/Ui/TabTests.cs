/*
 * Checks two kinds of tabbed window: one with fixed tabs and sub-tabs, and one whose tabs are
 * added while it runs. The markup ties small test windows to the tabs, and each of them counts how
 * often it was opened and refreshed. Tests press tabs or call the window directly, then compare
 * those counts, so they can tell opening a page from refreshing it and from leaving it alone.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Windows with tabs, and what opens and closes behind them.</summary>
public sealed class TabTests : GameTest
{
    private readonly TestTabWindow window;

    public TabTests()
    {
        InstallContent();
        // Makes the window classes declared below known, so that the markup can name them.
        ComponentTypes.Add(typeof(TabTests).Assembly);
        Draw("tab_off", "tab_on");
        // The first tab has a page of its own, the second has sub-tabs with two pages, and the
        // third has nothing. Several tests depend on that difference.
        Install("ui/TestTabWindow.xml", """
            <TestTabWindow>
              <UiBaseMenuTab field="_menuTab" style="menu" EventOnClickTab="OnClickTabButton">
                <Button style="menutab" title="Quests"><Image name="marker" field="_transformSelected"/></Button><Button style="menutab" title="Events"/><Button style="menutab" title="Empty"/>
              </UiBaseMenuTab>
              <UiBaseMenuTab field="_subMenu[1]._tab" style="menu" EventOnClickTab="OnClickSubTab">
                <Button style="menutab" title="Today"/><Button style="menutab" title="Week"/>
              </UiBaseMenuTab>
              <TestPageWindow name="quests" field="_menuWindows[0]" active="false"/>
              <TestPageWindow name="today" field="_subMenu[1]._windows" active="false"/>
              <TestPageWindow name="week" field="_subMenu[1]._windows" active="false"/>
            </TestTabWindow>
            """);
        window = UIManager.Instance.OpenWindow<TestTabWindow>()!;
    }

    private string? Page => window.GetCurrentWindow?.ToString();

    [Fact]
    public void A_window_opens_where_it_was_left()
    {
        Assert.Equal("quests opened 1 refreshed 0", Page);
        Press(window.MenuTab, 1);
        Assert.Equal("today opened 1 refreshed 0", Page);
        Press(window.SubMenuTab!, 1);
        Assert.Equal("week opened 1 refreshed 0", Page);
        // Quitting leaves no current window, but both the tab and the sub-tab are remembered:
        // "week" is opened a second time, not "today".
        window.Quit();
        Assert.Null(window.GetCurrentWindow);
        window.Open();
        Assert.Equal("week opened 2 refreshed 0", Page);
        Press(window.MenuTab, 0);
        // The first tab has no sub-tabs, so no sub-menu may be left over from the second.
        Assert.Null(window.SubMenuTab);
        Assert.Equal("quests opened 2 refreshed 0", Page);
    }

    [Fact]
    public void The_chosen_tab_does_not_listen_and_an_empty_one_leaves_the_page()
    {
        Press(window.MenuTab, 0);
        Assert.Equal("quests opened 1 refreshed 0", Page);
        // Opening the chosen tab from code refreshes its page, unlike a press on it, which changed
        // neither count.
        window.OpenWindowTab(0);
        Assert.Equal("quests opened 1 refreshed 1", Page);
        Press(window.MenuTab, 2);
        // The index moves to the empty tab while the page of the first one stays current.
        Assert.Equal((2, "quests opened 1 refreshed 1"), (window.CurrentTabIndex, Page));
        // -1 chooses no tab, so each of the three buttons has to show the unselected picture.
        window.MenuTab.SetMenuTab(-1);
        Assert.All(Enumerable.Range(0, 3), i => Assert.Equal("tab_off", window.MenuTab.GetButtonImage(i)!.Sprite!.Name));
    }

    [Fact]
    public void A_strip_grows_to_as_many_tabs_as_there_are_things()
    {
        var pressed = new List<int>();
        window.MenuTab.ExpandButton(5);
        // Asking for fewer tabs takes none away: five remain, with indexes 0 to 4.
        window.MenuTab.ExpandButton(4);
        // The window's own handler is removed, so presses are noted without switching pages.
        window.MenuTab.EventOnClickTab.Clear();
        window.MenuTab.EventOnClickTab.Add(pressed.Add);
        for (var i = 0; i < window.MenuTab.ButtonNum; i++)
            Press(window.MenuTab, i);
        Assert.Equal([1, 2, 3, 4], pressed);   // the first is chosen
        Assert.Null(window.MenuTab.GetButton(5));
        // The marker lies inside the first button, and the added buttons must not bring copies of
        // it.
        Assert.Single(window.Owner.GetAllBelow<Image>(), static image => image.Owner.Name == "marker");
    }

    [Fact]
    public void Tabs_of_live_things_share_a_page()
    {
        Install("ui/TestEventWindow.xml", """
            <TestEventWindow _menuStyles.0.EnableSprite="tab_off" _menuStyles.0.SelectedSprite="tab_on">
              <Row field="_spawnPosition"/>
              <UiTextTabSlot field="_menuStyles[0].Tab _button" with="Button" active="false"><Image field="_imageTab"/><RichText field="_textTab"/></UiTextTabSlot>
              <TestPageWindow name="event" field="_menuWindows" active="false"/>
            </TestEventWindow>
            """);
        var events = UIManager.Instance.OpenWindow<TestEventWindow>()!;
        // The second round shows that ClearTab really starts afresh: the indexes begin at 0 again
        // and the same choices are reported.
        for (var round = 0; round < 2; round++)
        {
            events.ClearTab();
            events.AddTab(0, 0);
            events.AddTab(0, 0);
            events.AddTab(1, 0);   // there is no such style
            events.AddTab(0, 3);   // and no such page
            events.SetTabIndex(0);
            events.GetTabComponent<Button>(1)!.Click.Invoke();
            events.SetTabIndex(2);
        }
        // In each round tabs 0 and 1 are reported. Tab 2 points to page 3, which does not exist,
        // so choosing it reports nothing.
        Assert.Equal("0 1 0 1", string.Join(' ', events.Chosen));
        // The tabs share one page, so changing between them, even over two rounds, opens it a
        // single time.
        Assert.Equal("event opened 1 refreshed 0", $"{events.CurrentWindow}");
        // The tab without a style was not added, so index 2 is the one with page 3 and index 3 is
        // already out of range. Bad indexes give -1 or null and do not throw.
        Assert.Equal((3, -1, null), (events.GetTabWindowType(2), events.GetTabStyle(3), events.GetTabComponent<Button>(-1)));
        events.Quit();
        Assert.Equal((-1, null), (events.CurrentTabIndex, events.CurrentWindow));
    }

    private static void Press(UiBaseMenuTab tabs, int index) => tabs.GetButton(index)!.Click.Invoke();

    public sealed class TestTabWindow : UiTabStylePopupWindow;

    public sealed class TestPageWindow : UiBaseWindow
    {
        private int opened, refreshed;

        public override void Open()
        {
            base.Open();
            opened++;
        }

        public override void RefreshWindow() => refreshed++;

        /// <summary>
        /// Assertions compare this whole string, so a change to its wording breaks them.
        /// </summary>
        public override string ToString() => $"{Owner.Name} opened {opened} refreshed {refreshed}";
    }

    public sealed class TestEventWindow : UiFlexibleTabStylePopupWindow
    {
        public List<int> Chosen { get; } = [];

        protected override void OnSelectTab(int selectIndex, int windowType, UiBaseWindow page) => Chosen.Add(selectIndex);

        protected override void OnRefreshTabSlot(UiTransform instance, Sprite? sprite, Color imageColor, Color textColor, bool isSelected) =>
            instance.Owner.Get<UiTextTabSlot>()!.SetTabInfo(sprite, textColor, imageColor, isSelected);

        protected override void OnInitializeTabSlot(UiTransform instance, int index, Action<int> ev) =>
            instance.Owner.Get<UiTextTabSlot>()!.InitializeInfo(index, $"{index}", ev);
    }
}
