/*
 * Tests small components by building a few boxes from markup, in which attributes such as
 * ObjectSelecter._targets attach a component and set its fields. Each test then clicks, hides or
 * waits and looks at which objects are active or alive.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Small things that elements of windows do by themselves.</summary>
public sealed class BehaviourTests : CanvasTest
{
    /// <summary>
    /// The markup names components of the game's assembly, which have to be registered before Show
    /// can find them.
    /// </summary>
    public BehaviourTests() => ComponentTypes.Add(typeof(GameManager).Assembly);

    [Fact]
    public void A_button_rests_after_it_was_pressed()
    {
        var box = Show("""<Box><Button name="draw" kind="primary" ButtonSpeedCtrl.SpeedSecond="0.5" ButtonIndexer.Index="7"/></Box>""");
        Frames(1);
        var presses = 0;
        box.Children[0].Get<Button>()!.Click.Add(() => presses++);
        Pointer.Click("draw");
        Pointer.Click("draw");
        // The button rests for 0.5 seconds: after 24 frames it is still too early, and after 30 a
        // click counts again.
        Frames(24);
        Assert.Equal(1, presses);
        Frames(6);
        Pointer.Click("draw");
        Assert.Equal(2, presses);
    }

    /// <summary>
    /// Without a start index all targets stay; index 1 leaves b, and index 3, past the end, leaves
    /// none. Boxes that are no target, like c in the last two cases, are not touched.
    /// </summary>
    [Theory]
    [InlineData("""ObjectSelecter._targets="@a @b @c" """, "a b c")]
    [InlineData("""ObjectSelecter._targets="@a @b @c" ObjectSelecter._startIndex="1" """, "b")]
    [InlineData("""ObjectSelecter._targets="@a @b @c" ObjectSelecter._startIndex="3" """, "")]
    [InlineData("""ObjectToggler._objectOff="@a" ObjectToggler._objectOn="@b" """, "a c")]
    [InlineData("""SendActiveState._passTargets="@a @b" SendActiveState._isInverse="true" """, "c")]
    public void Only_what_belongs_to_the_state_is_seen(string settings, string seen)
    {
        var box = Show($"""<Box {settings}><Box name="a"/><Box name="b"/><Box name="c"/></Box>""");
        Frames(1);
        Assert.Equal(seen, string.Join(' ', box.Children.Where(child => child.ActiveSelf).Select(child => child.Name)));
    }

    [Fact]
    public void What_hides_others_gives_them_back_when_it_goes()
    {
        var box = Show("""<Box><Box SendActiveState._passTargets="@list" SendActiveState._isInverse="true"/><Box name="list"/></Box>""");
        Assert.False(box.Children[1].ActiveSelf);
        box.Children[0].SetActive(false);
        Assert.True(box.Children[1].ActiveSelf);
    }

    [Fact]
    public void An_effect_goes_when_its_second_is_over()
    {
        var effect = Show("""<Box AutoDestroyer._destroyTime="1"/>""");
        // 19 x 0.05 = 0.95 seconds is just short of the limit, and two more frames make 1.05.
        Frames(19, seconds: 0.05f);
        Assert.True(effect.IsAlive());
        Frames(2, seconds: 0.05f);
        Assert.False(effect.IsAlive());
    }

    [Fact]
    public void Things_in_store_are_found_while_they_are_alive()
    {
        var storage = Show("""<Box ObjectStorage._objects="@lock @text"><Box name="lock"/><RichText name="text"/></Box>""").Get<ObjectStorage>()!;
        Assert.True(storage.TryGetObjectComponent<RichText>(1, out _));
        // Index 0 exists but has no RichText, and index 2 is past the end. Both answer false and
        // do not throw.
        Assert.False(storage.TryGetObjectComponent<RichText>(0, out _));
        Assert.False(storage.TryGetObject(2, out _));
        Pointer.Find("text").DestroyNow();
        Assert.False(storage.TryGetObject(1, out _));
    }
}
