/*
 * Checks conversions between world, screen and canvas, and the scrolling of a list to one of its
 * items. The screen has 540 by 960 pixels and the canvas 1080 by 1920 units, so a pixel is two
 * units and a mix-up of the two shows as a factor of two. The canvas has its origin in the middle.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Places between the world, the screen and canvases, on a screen of half the size.</summary>
public sealed class GeometryTests : CanvasTest
{
    public GeometryTests()
    {
        Display.Fake(new Vector2(540, 960));
        Root.Get<Canvas>()!.ReferenceResolution = new Vector2(1080, 1920);
        Frames(1);
    }

    [Fact]
    public void Something_of_the_world_has_its_place_on_the_canvas()
    {
        var canvas = Root.Get<Canvas>()!;
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Owner.Transform.Position = new Vector3(7, 3, 0);
        Assert.Equal(Vector3.Zero, canvas.WorldToCanvasPosition(new Vector3(7, 3, 0)));
        // The upper edge of the camera's view is half of 1920 above the middle.
        Assert.Equal(960, canvas.WorldToCanvasPosition(new Vector3(7, 3 + camera.Size, 0), camera).Y, 3);
        // The lower right corner of the screen: 540 pixels are the full width, which lies 540
        // units from the middle.
        Assert.Equal(new Vector3(540, -960, 0), canvas.ScreenToCanvasPosition(new Vector3(540, 0, 0)));
    }

    [Fact]
    public void A_box_is_measured_in_its_own_units_or_in_pixels()
    {
        var box = Box("box", Root, 200, 100).Ui;
        // With the pivot in a corner, a method that returned the pivot instead of the middle would
        // be found out.
        box.Pivot = Vector2.Zero;
        Assert.Equal((200, 100, 50), (box.GetWidth(Space.Self), box.GetWidth(Space.World), box.GetHeight(Space.World)));
        Assert.Equal(box.WorldBounds.Center, new Vector2(box.GetWidgetWorldPoint().X, box.GetWidgetWorldPoint().Y));
        var copy = Box("copy", Root, 1, 1).Ui;
        copy.SetRect(box);
        Assert.Equal(box.GetScreenCoordinates(), copy.GetScreenCoordinates());
    }

    [Fact]
    public void A_list_waits_for_its_item_to_rest_before_it_shows_it()
    {
        WriteTemplate("List", """<Column with="ScrollView" width="400" height="400"><Column><Box repeat="20" height="100"/></Column></Column>""");
        var scroll = Templates.Make("List", Root)!.Get<ScrollView>()!;
        Frames(10);
        Assert.Equal(1, scroll.NormalizedPosition.Y);   // a new list stays at its beginning
        var item = scroll.Content!.Owner.Children[10].Ui;
        CoroutineManager.Instance.StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(scroll, item));
        for (var i = 0; i < 5; i++)
        {
            // The coroutine must hold back while the content moves. Five pushes of 10 are far from
            // enough to bring the eleventh item to the middle by themselves.
            scroll.Content.AnchoredPosition += new Vector2(0, 10);   // something still moves it
            Frames(1);
            Assert.NotEqual(scroll.Owner.Ui.WorldBounds.Center.Y, item.WorldBounds.Center.Y, 1f);
        }
        // Two frames without a push are enough for the list to count as resting and to jump to the
        // item.
        Frames(2);
        Assert.Equal(scroll.Owner.Ui.WorldBounds.Center.Y, item.WorldBounds.Center.Y, 1f);
        scroll.ResetScrollPosition();
        Assert.Equal(1, scroll.NormalizedPosition.Y);
    }
}
