/*
 * Checks that the Lantern Feast leads from the festival list through a story to the right place:
 * the first floor's fight with a ticket, the road without one. The date is set before arriving and
 * the tickets are removed before the menu opens, so that the game meets both in time.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class FestivalTests : IDisposable
{
    private const int FeastTicket = 1000000, FirstFloor = 28201;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_feast_opens_on_its_dungeon_whose_story_leads_into_the_fight_of_who_has_a_ticket(bool hasTicket)
    {
        player.LiveOn(new DateTime(2026, 2, 3));
        player.Arrive();
        player.Press("Skip", 120);              // somebody explains the first mission
        if (!hasTicket)
            player.Change(static account => account.Data.tokenList.RemoveAll(static token => token.attr_idx == FeastTicket));
        player.Press(NotificationManager.Instance.FindTarget(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU)!.Owner);
        player.Press("Festivals");
        player.Press("Lantern Feast");
        player.WaitUntil(static () => StoryManager.HasStory, "the story of the first floor", 20);
        player.Press("skip talk", 40);
        player.Press("OK");
        player.WaitUntil(static () => !StoryManager.HasStory && !Battles.IsChanging, "the end of the story", 30);
        // With a ticket, the stage id and a stage world must both be there, since the id alone
        // does not show that a fight has been built.
        player.WaitUntil(
            () => hasTicket ? UserManager.Instance.StageInfo.TableId == FirstFloor && GM.GetWorld<EntityStageWorld>() is not null : UiBattleWindow.IsIdleStage,
            "what comes after it", 30);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiEventDungeonPopupWindow>());
        Assert.Empty(player.Errors);
    }
}
