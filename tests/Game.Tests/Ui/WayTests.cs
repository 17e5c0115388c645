/*
 * Checks that red dots and the buttons beneath them appear only when there is something to reach.
 * The tests load a small Notification table, whose rows name the parents of a type, build a
 * template named Tested from inline markup and add notifications to the shared
 * NotificationManager. The state of the scene objects then shows how far a notification has
 * climbed. The last test asks the manager directly and needs no template.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Buttons that lead to windows which the game may not have yet.</summary>
public sealed class WayTests : GameTest
{
    private const string Arena = "UiArenaTestWindow";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_button_and_its_dot_wait_for_the_window_behind_it(bool exists)
    {
        // The arena battle lies two levels below QUICK_SLOT_CONTENTS, so a notification for it has
        // to climb through TAB_CONTENTS_ARENA to reach the dot.
        LoadTables(("Notification", Rows("idx|parent_type|grandparent_type",
            "TAB_CONTENTS_ARENA|QUICK_SLOT_CONTENTS", "TAB_ARENA_BATTLE|TAB_CONTENTS_ARENA|QUICK_SLOT_CONTENTS")));
        InstallContent();
        // The template's presence is what makes the window exist; in the false case the markup
        // below names a window that cannot be made.
        if (exists)
            Install($"ui/{Arena}.xml", "<Box/>");
        Install("ui/Tested.xml", $"""
            <Box>
              <Button with="UiWay UiNotifyTarget" UiWay.Window="{Arena}" UiNotifyTarget.NotificationType="TAB_CONTENTS_ARENA"/>
              <Image with="UiNotifyTarget" UiNotifyTarget.NotificationType="QUICK_SLOT_CONTENTS" UiNotifyTarget.NewIconInstance="@dot"><Image name="dot"/></Image>
            </Box>
            """);
        var parts = Templates.Make("Tested", SceneObject.ForCanvas("root"))!.Children;
        parts[0].SetActive(false);
        parts[0].SetActive(true);   // windows do so when an offer begins
        NotificationManager.Instance.AddNotification(UI_NOTIFICATION_TYPE.TAB_ARENA_BATTLE);
        // Without the window the button stays hidden although SetActive(true) was called on it,
        // and the dot above stays dark too, since it would lead to nothing.
        Assert.Equal((exists, exists), (parts[0].ActiveSelf, parts[1].Children[0].ActiveSelf));
    }

    [Fact]
    public void The_open_tab_shows_no_dot_until_it_is_left()
    {
        LoadTables(("Notification", Rows("idx|parent_type", "TAB_QUEST_DAILY|QUICK_SLOT_QUEST", "TAB_QUEST_WEEKLY|QUICK_SLOT_QUEST")));
        InstallContent();
        Install("ui/Tested.xml", """
            <ToggleGroup>
              <Toggle repeat="DAILY WEEKLY" UiToggleNotifyTarget.NotificationType="TAB_QUEST_$it"><Image field="NewIconInstance"/></Toggle>
            </ToggleGroup>
            """);
        var tabs = Templates.Make("Tested", SceneObject.ForCanvas("root"))!.GetAllBelow<Toggle>();
        // The daily tab must be open before its notification arrives; its dot then stays off while
        // the weekly one lights up.
        tabs[0].IsOn = true;
        NotificationManager.Instance.AddNotification(UI_NOTIFICATION_TYPE.TAB_QUEST_DAILY);
        NotificationManager.Instance.AddNotification(UI_NOTIFICATION_TYPE.TAB_QUEST_WEEKLY);
        Assert.Equal([false, true], tabs.Select(static tab => tab.Owner.Children[0].ActiveSelf));
        // Opening the weekly tab swaps the dots: the daily notification was kept while its tab was
        // open and shows once that tab is left.
        tabs[1].IsOn = true;
        Assert.Equal([true, false], tabs.Select(static tab => tab.Owner.Children[0].ActiveSelf));
    }

    [Fact]
    public void What_waits_behind_a_locked_tab_lights_the_way_there_once_it_opens()
    {
        const int Opening = 10018;
        LoadTables(("Notification", Rows("idx|parent_type|grandparent_type",
                "TAB_CONTENTS_ARENA|QUICK_SLOT_CONTENTS", "TAB_ARENA_BATTLE|TAB_CONTENTS_ARENA|QUICK_SLOT_CONTENTS")),
            ("Contents", Rows("stage_idx|noti_types|available_type", $"{Opening}|TAB_CONTENTS_ARENA|ON")));
        InstallContent();
        Install("ui/Tested.xml", """
            <Image with="UiNotifyTarget" UiNotifyTarget.NotificationType="QUICK_SLOT_CONTENTS" UiNotifyTarget.NewIconInstance="@dot"><Image name="dot"/></Image>
            """);
        var dot = Templates.Make("Tested", SceneObject.ForCanvas("root"))!.Children[0];
        // One stage short of the opening, so TAB_CONTENTS_ARENA is still locked when the
        // notification comes in.
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.STAGE, Opening - 1, DECK_TYPE.IDLE);
        ContentsManager.Instance.Initialize();
        NotificationManager.Instance.AddNotification(UI_NOTIFICATION_TYPE.TAB_ARENA_BATTLE);
        Assert.False(dot.ActiveSelf);
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.STAGE, Opening, DECK_TYPE.IDLE);
        // The notification isn't added a second time: it has to be remembered while locked, and
        // UpdateStage alone must light the dot.
        ContentsManager.Instance.UpdateStage();
        Assert.True(dot.ActiveSelf);
    }

    /// <summary>Else every button would carry a red dot all the time.</summary>
    [Theory]
    [InlineData(false, UI_NOTIFICATION_TYPE.BUTTON_HERO_BATCH_AWAKENING)]
    [InlineData(true, UI_NOTIFICATION_TYPE.TAB_HERO_NEWHERO)]
    [InlineData(true, UI_NOTIFICATION_TYPE.BUTTON_HERO_BATCH_AWAKENING, UI_NOTIFICATION_TYPE.TAB_HERO_NEWHERO)]
    public void Heroes_who_can_be_raised_are_no_news(bool isNews, params UI_NOTIFICATION_TYPE[] waiting)
    {
        // Both types share the parent QUICK_SLOT_HERO, so the outcome depends on which of them
        // wait and not on where they hang.
        LoadTables(("Notification", Rows("idx|parent_type", "BUTTON_HERO_BATCH_AWAKENING|QUICK_SLOT_HERO", "TAB_HERO_NEWHERO|QUICK_SLOT_HERO")));
        foreach (var type in waiting)
            NotificationManager.Instance.AddNotification(type);
        var shown = NotificationManager.Instance;
        // IsOn holds in all three cases, while HasNews needs TAB_HERO_NEWHERO among the waiting
        // types; awakening alone gives (true, false).
        Assert.Equal((true, isNews), (shown.IsOn(UI_NOTIFICATION_TYPE.QUICK_SLOT_HERO), shown.HasNews(UI_NOTIFICATION_TYPE.QUICK_SLOT_HERO)));
    }
}
