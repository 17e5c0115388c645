/*
 * Checks what touches and drags do: dropping things, and the effects shown under a finger. A
 * pointer plays the finger and lets a frame pass through its callback, so the interface can react
 * between steps. The drag tests listen through callbacks, one of them static, while the effect
 * tests count the active children of the feedback window. Dispose lifts the finger before the base
 * class cleans up.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>What follows the player's finger.</summary>
public sealed class TouchTests : GameTest
{
    private readonly FigureFolder figures = new("touch", "reward_burst");
    private readonly Pointer pointer;
    private readonly SceneObject canvas;

    public TouchTests()
    {
        InstallContent();
        pointer = new Pointer(() => Frames(1));
        canvas = SceneObject.ForCanvas("canvas");
        canvas.Add<Canvas>();
    }

    public override void Dispose()
    {
        pointer.LetGo();
        base.Dispose();
        figures.Dispose();
    }

    [Fact]
    public void What_is_dragged_is_dropped_first_and_then_goes_back()
    {
        Install("ui/Deck.xml", """
            <Box>
              <Image name="place" size="200" left="0" UiDragDropObject._imageDropArea="@place"/>
              <Image name="hero" size="100" right="0" with="CanvasGroup" UiDragObject.Index="10000" UiDragObject._parentWhileDragging="@above"/>
              <Box name="above"/>
            </Box>
            """);
        var deck = Templates.Make("Deck", canvas)!;
        var (place, hero) = (deck.Children[0], deck.Children[1]);
        var rest = hero.Transform.Position;
        var dropped = new List<(long, Vector3)>();
        // The position is noted inside the callback because the hero is moved back afterwards. The
        // place is 200 wide and begins at the left edge, so its middle is at x = 100.
        place.Get<UiDragDropObject>()!.OnDropEvent = (thing, _) => dropped.Add((thing.Get<UiDragObject>()!.Index, thing.Transform.Position));
        var states = new List<bool>();
        UiDragDropObject.OnSetEnableAll = states.Add;
        // The drop area is switched on for the length of a drag, which is why it is off here and
        // again after the release.
        Assert.False(place.Get<Image>()!.Enabled);

        pointer.Press(hero);
        pointer.MoveTo(new Vector2(500, 960));
        Assert.True(place.Get<Image>()!.Enabled);
        pointer.MoveTo(place);
        pointer.Release();

        Assert.Equal([(10000, new Vector3(100, 960, 0))], dropped);
        Assert.Equal([true, false], states);
        // Parent and order are restored at once on release, whereas the position is given seven
        // frames to return.
        Assert.Equal((deck, 1, false), (hero.Parent, hero.SiblingIndex, place.Get<Image>()!.Enabled));
        Frames(7);
        Assert.Equal(rest, hero.Transform.Position);
    }

    [Fact]
    public void A_window_that_is_gone_hears_of_no_drag()
    {
        var window = canvas.Add<DragWindow>();
        // The callback is static and so can outlive the window that it points to. Once the window
        // is destroyed it must be neither called nor kept.
        UiDragDropObject.OnSetEnableAll = window.OnSetEnable;
        canvas.DestroyNow();
        UiDragDropObject.SetEnableAll(true);
        Assert.Equal(0, window.Told);
        Assert.Null(UiDragDropObject.OnSetEnableAll);
    }

    [Fact]
    public void Each_touch_sparkles_and_a_second_finger_does_not()
    {
        var feedback = UiTouchFeedBackWindow.Instance!;
        feedback.Open();
        pointer.Press(new Vector2(300, 300));
        // Effects are off until they are enabled, so the first touch leaves nothing.
        Assert.Empty(Sparkles(feedback));
        pointer.Release();

        feedback.SetTouchEffectEnabled(true);
        pointer.Press(new Vector2(300, 300));
        new Pointer(() => Frames(1)) { Id = 1 }.Press(new Vector2(800, 300));
        // The second finger pressed at x = 800, so a single sparkle at 300 shows that it was
        // ignored.
        Assert.Equal([new Vector3(300, 300, 0)], Sparkles(feedback));
        pointer.Release();
        Frames(60);
        Assert.Empty(Sparkles(feedback));
    }

    [Fact]
    public void A_reward_bursts_once_however_often_it_is_told_at_once()
    {
        var feedback = UiTouchFeedBackWindow.Instance!;
        feedback.Open();
        feedback.PlayRewardEffect(500, 900, 0.2f);
        Frames(36);
        feedback.PlayRewardEffect(500, 900, 0.2f);
        Frames(6);
        // This comes 6 frames after the second call and has to be swallowed, while the second came
        // 36 frames after the first and counts.
        feedback.PlayRewardEffect(500, 900, 0.2f);
        Frames(52);     // the second began 58 frames ago and lasts 60
        Assert.Single(Sparkles(feedback));
        // The second burst is now 62 frames old and gone. Had the third one started, it would be
        // 56 frames old and still visible.
        Frames(4);
        Assert.Empty(Sparkles(feedback));
    }

    /// <summary>
    /// Evaluated anew at each assertion. Any active child counts as a sparkle, so other visible
    /// children of the window would upset the tests.
    /// </summary>
    private static IEnumerable<Vector3> Sparkles(UiTouchFeedBackWindow window) =>
        window.Owner.Children.Where(child => child.ActiveSelf).Select(child => child.Transform.Position);

    private sealed class DragWindow : Component
    {
        public int Told { get; private set; }

        public void OnSetEnable(bool isOn) => Told++;
    }
}
