/*
 * Tests lists that are filled by server answers, with a relay between client and server that can
 * hold, drop or cut the traffic. The first test scrolls through a list of raid rooms while each
 * page is held back until the test releases it. The second opens several windows while nothing
 * arrives, then breaks the connection, and signs in again. The relay's Meddle callback decides the
 * fate of each package: a list passes packages on, an empty list swallows them, and null ends the
 * connection.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>Lists that come from the server page by page.</summary>
public sealed class ListPagesTests : NetTest
{
    private const int Rooms = 25;

    /// <summary>
    /// Starts at zero, so each held answer waits for one Release from the test.
    /// </summary>
    private readonly SemaphoreSlim answers = new(0);
    private UiRaidListCtrl list = null!;

    private int Shown => list.Owner.GetAllBelow<UiRoomListSlotCtrl>().Count(static room => room.Owner.ActiveInHierarchy);

    private bool IsMarked => Texts(list.Owner).Contains("...");

    public override void Dispose()
    {
        // An answer that is still held would keep the relay waiting, so everything is let go
        // before the base class cleans up.
        answers.Release(1000);
        base.Dispose();
    }

    [Fact]
    public void A_slow_server_is_asked_for_each_page_once()
    {
        PublishTables(("Raid", Rows("idx|required_level", "1|1")), ("Hero", Rows("idx", "10000")));
        var visitors = Enumerable.Range(0, Rooms).Select(number => new Visitor(Port, $"Guest{number}")).ToList();
        visitors.ForEach(static visitor =>
            visitor.Ask("createRaidRoom", new JsonObject { ["raidAttrIdx"] = 1, ["title"] = "Come", ["password"] = "" }));
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        var held = 0;
        var isLost = false;
        // Blocks when one more room list has been answered than was held so far; other packages
        // pass. The count goes up before the wait, so the same answer is not held twice. isLost is
        // read after the wait, which lets the test decide the answer's fate while it is held.
        Relay.Meddle = (_, package) =>
        {
            if (Relay.Answers.Count(static answer => answer.Name == "getRaidInfoList") > held)
            {
                held++;
                answers.Wait();
            }
            return isLost ? null : [package];
        };
        Install("ui/Tested.xml", """<Box width="1000" height="1100"><UiRaidListCtrl style="raiders" nobody="#900310"/></Box>""");
        list = Templates.Make("Tested", SceneObject.ForCanvas("root"))!.GetBelow<UiRaidListCtrl>()!;
        list.OnClickRefresh();
        Answer();
        // 25 rooms come as pages of 10, 10 and 5. At the end of the list the mark "..." shows
        // while the next page is held; with all 25 known, no further page is awaited.
        foreach (var known in (int[])[10, 20, 25])
        {
            Assert.Equal((known, false), (Shown, IsMarked));
            Rest();
            Assert.Equal((known, known < Rooms), (Shown, IsMarked));
            if (known < Rooms)
                Answer();
        }
        // Each Rest kept the list at its end for many frames with the answer outstanding, yet each
        // page was requested once, and there was no fourth request.
        Assert.Equal([1, 2, 3], Relay.Requests.Where(static request => request.Route.EndsWith("getRaidInfoList", StringComparison.Ordinal))
            .Select(static request => (int)request.Body["page"]!));

        list.OnClickRefresh();
        Answer();
        Rest();
        // Must be set before the release, since the held callback reads it as soon as it wakes.
        // Answer would not do here: it waits for the number of rooms to change, and that stays at
        // 10.
        isLost = true;
        answers.Release();
        FramesUntil(() => !IsMarked);
        Assert.Equal(10, Shown);
        visitors.ForEach(static visitor => visitor.Dispose());
    }

    /// <summary>Nobody reads "No letters here" before the server has looked, also when the connection breaks first.</summary>
    [Theory]
    [InlineData(nameof(UiMailPopupWindow))]
    [InlineData(nameof(UiMultiplayPopupWindow))]
    [InlineData(nameof(UiGuildBasePopupWindow))]
    [InlineData(nameof(UiArenaPopupWindow))]
    public void A_list_waits_visibly_until_the_server_has_said_what_there_is(string name)
    {
        PublishTables();
        EnterMainScene();
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        // Requests still reach the server, but nothing comes back.
        Relay.Meddle = static (isFromClient, package) => isFromClient ? [package] : [];
        var window = UIManager.Instance.OpenWindow(name)!;
        Frames(60);
        AssertWaits();
        Relay.Meddle = static (_, _) => null;
        // The relay acts when a package passes through, so something has to be sent for the
        // connection to break.
        OnlineManager.Instance.SendGetNotices();
        FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected);
        Frames(60);
        AssertWaits();
        Relay.Meddle = null;
        SignIn();
        FramesUntil(() => !IsSeen("first"));
        // Further frames make sure that the waiting mark does not come back.
        Frames(60);
        Assert.False(IsSeen("first"));

        void AssertWaits()
        {
            Assert.True(IsSeen("first"));
            Assert.False(IsSeen("empty"));
        }

        bool IsSeen(string mark) => window.Owner.GetAllBelow<Component>().Exists(part => part.Owner.Name == mark && part.Owner.ActiveInHierarchy);
    }

    /// <summary>At the end of the list, for two seconds.</summary>
    private void Rest()
    {
        list.Owner.GetBelow<ScrollView>()!.NormalizedPosition = default;
        Frames(120);
    }

    /// <summary>
    /// Lets one held answer through and waits until it shows. The answer must change the number of
    /// rooms, otherwise the wait has nothing to end it.
    /// </summary>
    private void Answer()
    {
        var known = Shown;
        answers.Release();
        FramesUntil(() => Shown != known);
        Frames(2);
    }
}
