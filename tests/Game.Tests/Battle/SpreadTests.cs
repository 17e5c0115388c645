/*
 * Checks that figures crowded together are drawn apart while their field positions stay as they
 * are. RenderSystem has to be started in each test, since it works out the drawn places over many
 * ticks. Drawn positions are in world units, 100 field units each.
 */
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
            // The rules still have the heroes one unit apart; the drawing keeps each pair more
            // than 60 field units from one another.
            Assert.Equal(new Point(500 + i, 0), players[i].GetTransform().Position);
            for (var j = i + 1; j < 4; j++)
                Assert.True((players[i].GetRender()!.Position - players[j].GetRender()!.Position).Length() > 0.6f);
        }
        players[0].GetTransform().SetPosition(3000, 0);
        Tick(300);
        // Far from the others he is drawn where he stands: 3000 / 100 = 30.
        Assert.Equal(30, players[0].GetRender()!.Position.X, 1);
    }

    /// <summary>Two heroes with a Stray between them: it comes to rest, it does not tremble.</summary>
    [Theory]
    [InlineData(540, 500, 500)]
    [InlineData(460, 500, 500)]
    [InlineData(600, 500, 700)]
    public void A_stray_is_drawn_beside_who_strikes_it_and_stands_still_there(int stray, int first, int second)
    {
        System<RenderSystem>();
        CreatePlayer(x: first, pid: 1);
        CreatePlayer(x: second, pid: 2);
        var monster = CreateMonster(x: stray);
        // Enough health for the Stray to outlive the blows of both heroes during the test.
        monster.GetHp()!.SetMaxHp(1_000_000);
        Tick(90);
        var drawn = monster.GetRender()!.Position.X;
        // With both heroes in one place, the Stray must be drawn more than 110 away on the side
        // where it stands: Math.Sign gives 1 for 540 and -1 for 460.
        if (first == second)
            Assert.True((drawn * 100 - first) * Math.Sign(stray - first) > 110);
        for (var i = 0; i < 10; i++)
        {
            Tick(1);
            // Compared with the first drawn place and not with the last tick, so a slow drift
            // would show as well as a tremble.
            Assert.Equal(drawn, monster.GetRender()!.Position.X, 0.01f);
        }
    }

    [Fact]
    public void An_enemy_behind_another_steps_back_until_he_stands_in_front()
    {
        System<RenderSystem>();
        var front = CreateMonster(x: 500);
        var behind = CreateMonster(x: 540);
        behind.GetTransform().SetPosition(540, 80);
        Tick(60);
        var (first, second) = (front.GetSpine()!.Skeleton!, behind.GetSpine()!.Skeleton!);
        Assert.Equal(0, first.Depth);
        // Stepping back is seen as depth: the one behind is drawn smaller and darker.
        Assert.True(second.Depth > 0.5f && second.ShownSize < 1 && second.Color.R < first.Color.R);
        front.GetTransform().SetPosition(2000, 0);
        Tick(60);
        // With nobody before him he comes forward again, nearly to depth 0.
        Assert.True(second.Depth < 0.05f);
    }
}
