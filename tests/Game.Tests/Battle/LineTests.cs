/*
 * Checks the geometry of LineController and the effects that draw with it: how the picture
 * repeats, how a link follows its two actors and how a trail dies away. The first tests draw on a
 * line of their own and read its vertices. The last two create effects from the table set up in
 * the constructor and tick the battle, so that LineDrawSystem and StateMachineSystem move and
 * remove them.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Lightning that joins fighters, and trails behind them.</summary>
public sealed class LineTests : BattleTest
{
    private readonly FigureFolder figures = new("star");
    private readonly LineController line = new SceneObject("line").Add<LineController>();

    public LineTests()
    {
        (line.Picture, line.LineWidth) = (new Sprite("line", Texture.White, new Rect(0, 0, 1, 1), new Vector2(8)), 100);
        // The picture has to be known by its name and LineController as a component before
        // bolt.xml, which names both, can be loaded.
        Sprites.Add(line.Picture);
        ComponentTypes.Add(typeof(LineController).Assembly);
        figures.Write("ui/bolt.xml", """<LineController picture="line" LineWidth="100"/>""");
        figures.Write("ui/styles.xml", "<Styles/>");
        // Row 1 is the line itself, drawn as BODY; row 2 is a looping star for the TAIL, whose
        // long duration leaves its end to the line.
        Table<VisualEffectItemTable>(
            "idx play_type file_name duration_ratio coordinate_type scale_ratio line_draw_type animation_names", "1 CLAMP bolt 0 WORLD 10000 BODY []",
            "2 LOOP star 100000 WORLD 10000 TAIL [idle]");
        System<LineDrawSystem>();
        System<StateMachineSystem>();
    }

    public override void Dispose()
    {
        line.Owner.DestroyNow();
        base.Dispose();
        figures.Dispose();
    }

    [Theory]
    [InlineData("0 2.5", "0-1 0-1 0-0.5")]                  // twice the whole picture, then half of it
    [InlineData("0 0.6 1.2", "0-0.6 0.6-1 0-0.4")]          // what a bend leaves of it goes on behind the bend
    [InlineData("0 1 2", "0-1 0-1")]
    public void The_picture_repeats_along_the_line(string points, string pieces)
    {
        line.Draw([.. points.Split(' ').Select(x => new Vector2(float.Parse(x), 0))]);
        // Every piece is a quad of four vertices; corners 0 and 1 hold where in the picture it
        // starts and ends.
        var corners = line.Triangles.Vertices.ToArray().Chunk(4);
        Assert.Equal(pieces, string.Join(' ', corners.Select(quad => $"{quad[0].Uv.X:0.##}-{quad[1].Uv.X:0.##}")));
    }

    /// <summary>
    /// Points lie one unit apart and the end is added: 2.5 gives 0, 1, 2 and 2.5, while for 3 the
    /// end falls on a repeat and is not doubled.
    /// </summary>
    [Theory]
    [InlineData(3, "0 1 2 3")]
    [InlineData(2.5f, "0 1 2 2.5")]
    public void A_straight_way_has_a_point_for_each_repeat(float length, string expected)
    {
        var points = new List<Vector2>();
        line.CalculatePointsAtoB(Vector2.Zero, new Vector2(length, 0), points);
        Assert.Equal(expected, string.Join(' ', points.Select(point => $"{point.X:0.##}")));
    }

    [Fact]
    public void In_a_crowd_a_line_is_drawn_where_one_sees_whom_it_joins()
    {
        line.Field = new SceneObject("field").Add<StageBg>();
        (line.Field.RowsApart, line.Field.StageBound) = (3, new StageRect(0, 0, 1000, 200));
        const float Height = StageBg.FlightHeight * GameUtil.PixelToUnit;
        line.Draw([new Vector2(0, Height), new Vector2(1, Height + 2)]);
        var (first, last) = (line.Triangles.Vertices[0], line.Triangles.Vertices[^2]);
        // The points differ by 2 in height and the rows are 3 times apart, which makes about 6.
        // The range allows for reading corners of the quads instead of the points.
        Assert.InRange(last.Position.Y - first.Position.Y, 5, 7);   // three times as far apart as they stand
        line.Field.Owner.DestroyNow();
    }

    [Fact]
    public void A_sheet_shows_its_frames_in_rows()
    {
        (line.AnimationSheetCount, line.AnimationSheetRow, line.AnimationSheetColumn, line.AnimationFrameSecond) = (8, 4, 2, 0.1f);
        // Twenty steps reach frame 5, counted from 0. With four frames across and two down it is
        // the second in the second row, so its corner is at 1 × 0.25 and 1 × 0.5.
        for (var tick = 0; tick < 5 * 4; tick++)
            line.Animate();
        line.Draw([Vector2.Zero, Vector2.UnitX]);
        Assert.Equal((new Vector2(0.25f, 0.5f), new Vector2(0.5f, 1)), (line.Triangles.Vertices[0].Uv, line.Triangles.Vertices[2].Uv));
    }

    [Fact]
    public void A_link_follows_both_ends_and_breaks_with_one()
    {
        var (from, to) = (NewActor(x: 0), NewActor(x: 300));
        var effects = Contexts.VisualEffect;
        var link = effects.CreateEffectItemEntity(1, from.Guid, GameUtil.INVALID_POSITION, 10000)!;
        var spark = effects.CreateEffectItemEntity(2, from.Guid, GameUtil.INVALID_POSITION, 10000)!;
        link.GetLineDraw()!.SetLink(from.Guid, to.Guid);
        // The spark was created on the first actor, but as an end of the link it must sit on the
        // second and point along the line: from (0, 0) to (0, 200) is 90 degrees.
        link.GetLineDraw()!.AddEnd(spark);
        to.GetTransform().SetPosition(0, 200);
        Tick();
        Assert.Equal((new Point(0, 200), 90), (spark.GetTransform().Position, spark.GetTransform().Angle));
        // One missing actor is enough: link and spark must both go within four ticks.
        Contexts.GetEntities().DestroyEntity(to.Guid);
        Tick(4);
        Assert.Empty(effects.Effects);
    }

    [Fact]
    public void A_trail_shrinks_when_nobody_draws_it_any_more()
    {
        var runner = NewActor();
        var trail = Contexts.VisualEffect.CreateEffectItemEntity(1, runner.Guid, GameUtil.INVALID_POSITION, 10000)!;
        for (var step = 0; step < 5; step++)
        {
            // Moves 50 further before each tick, so the trail gathers points to lose later.
            runner.GetTransform().SetPosition(step * 50, 0);
            Tick();
        }
        Contexts.GetEntities().DestroyEntity(runner.Guid);
        Tick(4);
        // The trail first runs out of points while the effect still exists; only then, within two
        // more ticks, is the effect removed.
        Assert.True(trail.GetLineDraw()!.IsEmptyTracePoint);
        Tick(2);
        Assert.Empty(Contexts.VisualEffect.Effects);
    }
}
