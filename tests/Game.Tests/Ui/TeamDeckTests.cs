/*
 * Checks that a team deck shows each of its heroes in order, and their levels while there are no
 * more than six. It builds the deck from a small template and reads the active slots and visible
 * texts.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Who fights, as windows show it beside the way into a battle.</summary>
public sealed class TeamDeckTests : GameTest
{
    public TeamDeckTests()
    {
        InstallContent();
        Install("ui/TestTeam.xml", "<Box><UiTeamDeck style=\"party\" Button.click=\"\"/></Box>");
        // One row for each possible slot, so that hero numbers up to a full deck can be looked up.
        LoadTables(("Hero", Rows(["idx", .. Enumerable.Range(1, GameUtil.MAX_DECK_SLOT).Select(static hero => $"{hero}")])));
    }

    [Theory]
    [InlineData(6, 6)]
    [InlineData(7, 0)]
    [InlineData(12, 0)]
    public void Everybody_is_seen_and_levels_while_there_is_room_for_them(int heroes, int levels)
    {
        var deck = Templates.Make("TestTeam")!.GetBelow<UiTeamDeck>()!;
        deck.SetDeck(Extensions.MakeHeroDeck(1, 0, 0, [.. Enumerable.Range(1, heroes)]));
        Assert.Equal(Enumerable.Range(1, heroes),
            deck.Owner.GetAllBelow<UiHeroDeckSlot>().Where(static slot => slot.Owner.ActiveInHierarchy).Select(static slot => slot.HeroIdx));
        // Each text below the deck counts as a level, so another label in the slots would upset
        // this number.
        Assert.Equal(levels, Texts(deck.Owner).Count());
    }
}
