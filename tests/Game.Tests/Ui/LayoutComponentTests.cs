/*
 * Tests components that work out sizes, gaps and directions for elements in a canvas. Each test
 * builds a small tree from markup with Show, lets frames pass where the layout needs them, and
 * compares the result with numbers that follow from the markup. Some tests then change the screen
 * through Display.Fake or resize an element, to see that the layout follows.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Things in windows that find their own size.</summary>
public sealed class LayoutComponentTests : CanvasTest
{
    /// <summary>
    /// The markup names components by their type, so the game's assembly has to be registered
    /// before the first Show.
    /// </summary>
    public LayoutComponentTests() => ComponentTypes.Add(typeof(GameManager).Assembly);

    /// <summary>
    /// In the first case 1000 less pads of 20 on both sides and two gaps of 10 leaves 940, so a
    /// cell is 313.33 wide and 1.5 times as high. In the SPACE cases the cells keep their size:
    /// three of 300 leave 100, and the gap is a quarter of that, 25. Cells of 400 need more than
    /// the grid has, and the gap stops at 0 instead of going negative.
    /// </summary>
    [Theory]
    [InlineData("""columns="3" pad="20 0" gap="10" cell="200" """, """ratioMode="FIXED" cellRatio="1.5" """, 313.33f, 470, 10)]
    [InlineData("""columns="3" cell="150 150" """, """expandType="SPACE" """, 150, 150, 75)]      // no gap is wider than half a cell
    [InlineData("""columns="3" cell="300 300" """, """expandType="SPACE" """, 300, 300, 25)]
    [InlineData("""columns="3" cell="400 400" """, """expandType="SPACE" """, 400, 400, 0)]
    public void A_fixed_number_of_columns_fills_the_grid(string grid, string settings, float width, float height, float gap)
    {
        var group = Show($"""<Grid width="1000" height="500" {grid}{InGrid(settings, nameof(AdjustCellSizeGridLayout))}/>""").Get<GridGroup>()!;
        Frames(1);
        Assert.Equal((width, height, gap), (MathF.Round(group.CellSize.X, 2), MathF.Round(group.CellSize.Y, 2), group.Spacing.X));
    }

    /// <summary>
    /// The ratio is width to height. In a frame of 600 by 300 the height decides, 300 * 1.5 = 450;
    /// in 300 by 600 the width does, 300 / 1.5 = 200. A maximum width of 200 lowers the height with
    /// it to 133.33, and a maximum of 0 sets no limit.
    /// </summary>
    [Theory]
    [InlineData(600, 300, 0, 450, 300)]
    [InlineData(300, 600, 0, 300, 200)]
    [InlineData(600, 300, 200, 200, 133.33f)]
    public void A_picture_keeps_its_shape_in_any_frame(float width, float height, float most, float fittedWidth, float fittedHeight)
    {
        var frame = Show($"""
            <Row width="{width}" height="{height}">
              <LayoutElementFitParent with="LayoutElement" aspectRatio="1.5" updatePreferred="true" LayoutElementFitParent.maxWitdh="{most}"/>
            </Row>
            """);
        Frames(2);
        var size = frame.Children[0].Ui.Size;
        Assert.Equal((fittedWidth, fittedHeight), (MathF.Round(size.X, 2), MathF.Round(size.Y, 2)));
    }

    [Fact]
    public void A_row_is_seen_when_its_box_finds_its_width_late()
    {
        var box = Show("""<Box width="0" height="100"><Row height="100" left="0" with="ShrinkToParent"><Box size="200"/></Row></Box>""");
        // This frame lays the row out while its box has no width, so that the scale has to recover
        // from that state afterwards.
        Frames(1);
        box.Ui.SetWidth(100);
        Frames(1);
        // The row is as wide as its content, 200, and has to fit into 100.
        Assert.Equal(0.5f, box.Children[0].Transform.LocalScale.X);
    }

    [Fact]
    public void Usual_columns_grow_to_fill_the_row()
    {
        var grid = Show("""
            <Grid width="1600" height="500" pad="40 0" gap="20" name="grid" UiAutoGridSize._gridLayout="@grid" UiAutoGridSize._rectGrid="@grid"/>
            """);
        // The pads leave 1520 of the 1600. Four columns of 360 with three gaps of 20 take 1500 of
        // that.
        Assert.Equal((4, new Vector2(360, 464)), (grid.Get<UiAutoGridSize>()!.ItemCount, grid.Get<GridGroup>()!.CellSize));
    }

    [Fact]
    public void Cards_of_heroes_shrink_until_five_stand_side_by_side()
    {
        var grid = Show("""
            <Grid width="1540" height="900" pad="20 30" gap="20" cell="380 490" align="center" name="grid" UiAutoHeroSlotSize._gridLayout="@grid" UiAutoHeroSlotSize._rectGrid="@grid">
              <Box repeat="6"/>
            </Grid>
            """);
        var size = grid.Get<UiAutoHeroSlotSize>()!;
        size.Calibrate();
        // The second call must start from the original card size; shrinking the already shrunken
        // cards again would change the ratio.
        size.Calibrate();
        // Pads and four gaps leave 1540 - 40 - 80 = 1420, which is 284 for each of five cards, and
        // 284 / 380 = 0.7474.
        Assert.Equal((5, 0.7474f), (size.ItemCount, MathF.Round(size.Ratio, 4)));
        var group = grid.Get<GridGroup>()!;
        // The cells stay 380 by 490 while the cards in them are scaled, so the spacing turns
        // negative to close the holes: 284 - 380 + 20 = -76 across and 366.2 - 490 + 20 = -103.8
        // down. The top padding gives up half of the lost height, 61.9 cut to 61.
        Assert.Equal((-76, -103.8f, 30 - 61), (group.Spacing.X, MathF.Round(group.Spacing.Y, 1), group.Padding.Top));

        // Calibrate works out the ratio, but the cards get it here, one by one.
        foreach (var card in grid.Children)
            size.SetSlotSize(card.Add<Image>());
        Frames(1);
        // Seen from the grid's left edge: five cards of 284, 20 apart, and the next row 20 below.
        var boxes = grid.Children.Select(card => card.Ui.WorldBounds).ToList();
        var left = grid.Ui.WorldBounds.Min.X;
        // The sixth card starts the second row and is back at the left pad.
        Assert.Equal([20, 324, 628, 932, 1236, 20], boxes.Select(box => MathF.Round(box.Min.X - left)));
        Assert.Equal(20, MathF.Round(boxes[0].Min.Y - boxes[5].Max.Y));
    }

    /// <summary>
    /// NORMAL makes a row on a wide screen and REVERSE makes a column there. A square screen counts
    /// as not wide.
    /// </summary>
    [Theory]
    [InlineData("NORMAL", 1920, 1080, true)]
    [InlineData("NORMAL", 1000, 1000, false)]
    [InlineData("REVERSE", 1000, 1000, true)]
    [InlineData("REVERSE", 1920, 1080, false)]
    public void A_row_becomes_a_column_on_another_screen(string type, float width, float height, bool isRow)
    {
        var box = Show($"""
            <Box UiDynamicLayout._currentLayoutType="{type}" UiDynamicLayout.verticalLayoutData.spacing="7"><Box size="50"/><Box size="50"/></Box>
            """);
        // The box already stands when the screen changes, so the group has to be exchanged on a
        // living object.
        Display.Fake(new Vector2(width, height));
        Frames(2);
        var way = box.Children[1].Ui.WorldBounds.Center - box.Children[0].Ui.WorldBounds.Center;
        Assert.Equal(isRow, way.Y == 0);
        // The spacing of 7 is set for the vertical case alone, and finding it proves that the
        // settings were carried over to the new group.
        Assert.Equal((isRow, !isRow), (box.Get<HorizontalGroup>() is not null, box.Get<VerticalGroup>()?.Spacing == 7));
    }

    [Fact]
    public void Each_case_of_the_screen_has_settings_of_its_own()
    {
        var row = Show("""
            <Row width="400" height="600">
              <LayoutElementFitParent with="LayoutElement" aspectRatio="1.5" updatePreferred="true" LayoutElementFitParentSwitcher.landscape.aspectRatio="0.5"/>
              <Grid left="0" columns="3" GridGroupSwitcher.landscape.Columns="6" GridGroupSwitcher.landscape.Padding="10"/>
            </Row>
            """);
        var (picture, grid) = (row.Children[0].Ui, row.Children[1].Get<GridGroup>()!);
        // Upright, the picture takes the full width of 400, as 400 / 1.5 fits into the height of
        // 600. In landscape its ratio is 0.5 and the height decides, 600 * 0.5 = 300. The third
        // entry repeats the first, because the values from the plain markup have to return after
        // landscape has replaced them.
        foreach (var (screen, width, columns, padding) in new[] { (new Vector2(1080, 1920), 400, 3, 0), (new(1920, 1080), 300, 6, 10), (new(1080, 1920), 400, 3, 0) })
        {
            Display.Fake(screen);
            Frames(3);
            Assert.Equal((width, columns, new Edges(padding)), (picture.Width, grid.Columns, grid.Padding));
        }
    }

    /// <summary>
    /// The words need 900. A limit of 600 cuts that, and -1 means that there is no limit.
    /// </summary>
    [Theory]
    [InlineData(600, 600)]
    [InlineData(-1, 900)]
    public void A_bubble_grows_with_its_words_up_to_a_limit(float most, float width)
    {
        var bubble = Show($"""
            <Row ContentSizeFitterWithMax.m_MaxWidth="{most}" ContentSizeFitterWithMax.HorizontalFit="Preferred" left="0"><Box width="900" height="40"/></Row>
            """);
        Frames(1);
        Assert.Equal(width, bubble.Ui.Width);
    }

    [Fact]
    public void A_list_grows_with_its_content_until_it_has_to_scroll()
    {
        var column = Show("""
            <Column width="400" height="900">
              <ScrollView with="LayoutElement" AdaptablePreferredHeight.MaxHeight="300" AdaptablePreferredHeight.ContentToGrowWith="@content">
                <Box name="content" top="0" height="120"/>
              </ScrollView>
            </Column>
            """);
        Frames(1);
        var list = column.Children[0];
        Assert.Equal(120, list.Ui.Height);
        list.Get<AdaptablePreferredHeight>()!.ContentToGrowWith.SetHeight(500);
        // The content has grown from 120 to 500, and the list is marked so that the next frame
        // measures it again. The column is 900 high, so it is MaxHeight that stops the list at
        // 300.
        Layout.MarkForRebuild(list.Ui);
        Frames(1);
        Assert.Equal(300, list.Ui.Height);
    }

    [Fact]
    public void Prizes_stand_round_the_middle_of_their_wheel()
    {
        var wheel = Show("""<RadialLayout fDistance="100" MaxAngle="360" StartAngle="90"><Box size="10" repeat="4"/></RadialLayout>""");
        Frames(1);
        // The first prize stands at 90 degrees, straight up, and the others follow
        // counterclockwise in steps of 360 / 4. Dividing by the three steps between them would put
        // the last prize on the first.
        Assert.Equal([(0, 100), (-100, 0), (0, -100), (100, 0)],
            wheel.Children.Select(prize => (MathF.Round(prize.Ui.AnchoredPosition.X), MathF.Round(prize.Ui.AnchoredPosition.Y))));
    }

    /// <summary>
    /// Puts the component's name before each setting, with a leading space so that the result can
    /// follow other attributes directly. Settings are split at spaces, so a value must not contain
    /// one.
    /// </summary>
    private static string InGrid(string settings, string type) =>
        string.Concat(settings.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(setting => $" {type}.{setting}"));
}
