/*
 * Gives GuildWarHandler four warriors and checks which places of a team deck show a face and what
 * a press on a place opens. The constructor loads the tables, makes the deck and applies the
 * warriors, and the tests then switch the deck with Set or SetUnknown. The handler's data is
 * static and outlives a test, so it is cleared both before the warriors are applied and in
 * Dispose.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The faces of those who fight in a guild's war.</summary>
public sealed class WarriorFaceTests : WindowTest
{
    private readonly UiPlayerTeamDeck deck;

    public WarriorFaceTests()
    {
        Draw("face");
        LoadTables(("Portrait", Rows("idx|icon_name", "1|face")), ("Hero", "idx\n10000"));
        deck = Templates.Make(nameof(UiPlayerTeamDeck), UiUtil.GetUiStaticCanvas())!.Get<UiPlayerTeamDeck>()!;
        GuildWarHandler.ClearWarPlayers();
        // Warriors 1 and 2 share place 1 of order 2, so order 2 shows two faces for three
        // warriors, at 1 and 9.
        GuildWarHandler.ApplyWarPlayers(
            [Warrior(1, order: 2, formation: 1), Warrior(2, order: 2, formation: 1), Warrior(3, order: 2, formation: 9), Warrior(4, order: 0, formation: 0)],
            [.. Enumerable.Range(1, 4).Select(static pid => new NetPlayerOverviewData { pid = pid, name = $"P{pid}", portrait_idx = 1 })],
            isMyGuild: true);
    }

    private UiPlayerSlot[] Slots => [.. deck.Owner.GetAllBelow<UiPlayerSlot>()];

    public override void Dispose()
    {
        GuildWarHandler.ClearWarPlayers();
        base.Dispose();
    }

    [Fact]
    public void Each_stands_at_the_place_that_the_guild_gave_them()
    {
        deck.Set(2, isMyGuild: true);
        Assert.Equal([1, 9], Faces());
        deck.Set(2, isMyGuild: false);
        Assert.Empty(Faces());
        deck.SetUnknown();
        Assert.Equal((0, 10), (Faces().Count(), Texts(deck.Owner).Count(static text => text == "?")));
        deck.Set(0, isMyGuild: true);
        Assert.Equal([0], Faces());
        Assert.DoesNotContain("?", Texts(deck.Owner));
    }

    [Fact]
    public void A_press_shows_with_whom_they_fight()
    {
        deck.Set(2, isMyGuild: true);
        // Nobody of order 2 stands at place 0, so this press must open nothing, while place 1
        // leads to P1.
        Slots[0].OnClickSlot();
        Assert.Null(UIManager.Instance.FindOpenedWindow<UiRankDetailPopupWindow>());
        Slots[1].OnClickSlot();
        Assert.Contains("P1", Texts(UIManager.Instance.FindOpenedWindow<UiRankDetailPopupWindow>()!.Owner));
    }

    /// <summary>
    /// Gives the positions in Slots whose face image is really visible; here they equal
    /// battle_formation, so formation 9 is found at index 9.
    /// </summary>
    private IEnumerable<int> Faces() => Slots.Index()
        .Where(static slot => slot.Item.Owner.GetAllBelow<Image>().Any(static image => image.Sprite?.Name == "face" && image.Owner.ActiveInHierarchy))
        .Select(static slot => slot.Index);

    private static NetGuildWarPlayerData Warrior(long pid, int order, int formation) => new() { pid = pid, battle_order = order, battle_formation = formation };
}
