namespace Quellmoor.Game.Tests;

/// <summary>Heroes in one heap.</summary>
public sealed class SpreadTests : CrowdTest
{
    [Fact]
    public void Who_stands_in_one_place_is_drawn_apart_and_stays_there()
    {
        System<RenderSystem>();
        var players = Enumerable.Range(0, 4).Select(static i => CreatePlayer(x: 500 + i, pid: i + 1)).ToList();
        Tick(60);
        for (var i = 0; i < 4; i++)
        {
            Assert.Equal(new Point(500 + i, 0), players[i].GetTransform().Position);
            for (var j = i + 1; j < 4; j++)
                Assert.True((players[i].GetRender()!.Position - players[j].GetRender()!.Position).Length() > 0.6f);
        }
        players[0].GetTransform().SetPosition(3000, 0);
        Tick(300);
        Assert.Equal(30, players[0].GetRender()!.Position.X, 1);
    }
}
