using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class ReuseScrollViewTests : IDisposable
{
    private const int Items = 10000, ItemSize = 100, Panel = 1000;

    private readonly string folder = Directory.CreateTempSubdirectory("list").FullName;
    private readonly ManualClock clock = new();
    private readonly UiReuseScrollView list;
    private readonly ScrollView scroll;
    private int filled;

    public ReuseScrollViewTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "ui"));
        File.WriteAllText(Path.Combine(folder, "ui/Row.xml"), $"<UiBaseReuseSlot height=\"{ItemSize}\"/>");
        File.WriteAllText(Path.Combine(folder, "ui/List.xml"), $"""
            <UiReuseScrollView with="ScrollView" field="_scrollView" width="400" height="{Panel}"><Row field="_origins"/></UiReuseScrollView>
            """);
        File.WriteAllText(Path.Combine(folder, "ui/styles.xml"), "<Styles/>");
        Assets.Mount(folder);
        ComponentTypes.Add(typeof(UiReuseScrollView).Assembly);
        Clock.Source = clock;
        Display.Fake(new Vector2(1080, 1920));
        var canvas = SceneObject.ForCanvas("canvas");
        canvas.Add<Canvas>();
        list = Templates.Make("List", canvas)!.Get<UiReuseScrollView>()!;
        scroll = list.Owner.Get<ScrollView>()!;
        list.onInitializeItem = (_, _, _) => filled++;
        for (var i = 0; i < Items; i++)
            list.Add(new ScrollItemInfo(0, ItemSize, 0));
        list.Refresh(true);
    }

    public void Dispose()
    {
        list.Owner.Parent!.DestroyNow();
        Assets.Unmount(folder);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Ten_thousand_items_need_fifteen_slots()
    {
        Assert.Equal(14, Slots);
        list.SetScrollPosition(500_050);
        Assert.Equal(15, Slots);
        for (var place = 0; place < 5000; place += 130)
        {
            list.SetScrollPosition(place);
            Assert.InRange(Slots, 14, 15);
        }
        Assert.Equal(15, list.Container.Owner.Children.Count(child => child.Get<UiBaseReuseSlot>() is not null));
    }

    [Fact]
    public void Small_movements_fill_nothing()
    {
        Move(10);   // the first movement always refreshes
        filled = 0;
        Move(199);
        Assert.Equal(0, filled);
        Move(1);
        Assert.InRange(filled, 1, 6);
    }

    [Theory]
    [InlineData(19, null)]
    [InlineData(20, false)]
    public void A_list_pulled_far_enough_beyond_its_end_says_so(float beyond, bool? isUp)
    {
        bool? told = null;
        list.onPull = up => told = up;
        list.OnBeginDrag(new PointerEvent());
        list.Container.AnchoredPosition = new Vector2(0, Items * ItemSize - Panel + beyond);
        list.OnEndDrag(new PointerEvent());
        Assert.Equal(isUp, told);
    }

    [Fact]
    public void Showing_the_end_comes_to_rest_there()
    {
        list.RefreshAll([.. Enumerable.Repeat(new ScrollItemInfo(0, ItemSize, 0), 50)], bMoveEnd: true);
        Frames(70);
        Assert.Equal(50 * ItemSize - Panel, list.Container.AnchoredPosition.Y, 0.5f);
        Assert.True(list.IsScrollEnd);
    }

    private int Slots => list.ActiveSlots.Count;

    private void Move(float way)
    {
        scroll.ContentPlace += new Vector2(0, way);
        Frames(1);
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            clock.Advance(1 / 60.0);
            MainLoop.RunFrame();
        }
    }
}
