/*
 * Checks how single pointer and key events become the state that a game reads once per frame.
 * Events enter either straight through Input.Feed or as SDL events through Window.Take, and Frames
 * then has to run before touches, held keys and the went-down flags show them. Pointer -1 is the
 * mouse and numbers from 0 are fingers. ClickFilter is tried by itself, on a series of presses and
 * releases with their times.
 */
using System.Globalization;
using System.Numerics;
using SDL;

namespace Quellmoor.Engine.Tests;

/// <summary>Fingers, mouse and keys as one frame after the other sees them.</summary>
public class InputTests : EngineTest
{
    [Fact]
    public void A_quick_click_is_pressed_and_released_in_one_frame()
    {
        // Both events fall into one frame, so both flags are set although the pointer ends up not
        // held. The next frame must clear them, or the click would count twice.
        Feed(InputKind.PointerDown, -1, 100, 200);
        Feed(InputKind.PointerUp, -1, 100, 200);
        Frames(1);
        Assert.True(Input.PointerWentDown && Input.PointerWentUp && !Input.IsPointerHeld);
        Frames(1);
        Assert.False(Input.PointerWentDown || Input.PointerWentUp);
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void A_finger_begins_moves_rests_and_ends()
    {
        Feed(InputKind.PointerDown, 0, 10, 10);
        Frames(1);
        Assert.Equal([new Touch(0, TouchPhase.Began, new Vector2(10), Vector2.Zero)], Input.Touches);
        Feed(InputKind.PointerMove, 0, 15, 10);
        // Moves within a frame are merged: the touch takes the last place, and its delta runs from
        // the place of the frame before, (20, 12) - (10, 10) = (10, 2).
        Feed(InputKind.PointerMove, 0, 20, 12);
        Frames(1);
        Assert.Equal([new Touch(0, TouchPhase.Moved, new Vector2(20, 12), new Vector2(10, 2))], Input.Touches);
        // A finger without news stays in the list as Stationary, with its old place and no delta.
        Frames(1);
        Assert.Equal([new Touch(0, TouchPhase.Stationary, new Vector2(20, 12), Vector2.Zero)], Input.Touches);
        Feed(InputKind.PointerUp, 0, 20, 12);
        Frames(1);
        Assert.Equal(TouchPhase.Ended, Input.Touches[0].Phase);
    }

    [Fact]
    public void Two_fingers_are_held_until_the_second_leaves()
    {
        Feed(InputKind.PointerDown, 0, 10, 10);
        Feed(InputKind.PointerDown, 1, 90, 10);
        // Finger 0 comes and goes within the frame, but finger 1 is still down, so the pointer
        // counts as held.
        Feed(InputKind.PointerUp, 0, 10, 10);
        Frames(1);
        Assert.True(Input.IsPointerHeld);
        Feed(InputKind.PointerUp, 1, 90, 10);
        Frames(1);
        Assert.False(Input.IsPointerHeld);
    }

    [Fact]
    public void The_back_key_goes_down_once()
    {
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
        Frames(1);
        Assert.True(Input.BackWentDown);
        // A repeated key event keeps the key held but is no new press, so holding Escape does not
        // go back again and again.
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape, IsRepeated = true });
        Frames(1);
        Assert.True(Input.IsHeld(Key.Escape) && !Input.BackWentDown);
        Input.Feed(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Frames(1);
        Assert.False(Input.IsHeld(Key.Escape));
    }

    /// <summary>It moves the mouse, too.</summary>
    [Fact]
    public void A_pen_is_no_second_finger()
    {
        Tell(SDL_EventType.SDL_EVENT_FINGER_DOWN);
        // The event of SDL's pen device is left out. The real finger gets Id 0 although SDL calls
        // it 9, as Ids are given out by Input's side and not taken from the system.
        Tell(SDL_EventType.SDL_EVENT_FINGER_DOWN, device: SDL3.SDL_PEN_TOUCHID);
        Frames(1);
        Assert.Equal([0], Input.Touches.Select(static touch => touch.Id));
        Tell(SDL_EventType.SDL_EVENT_FINGER_CANCELED);
        // A touch that has ended is still listed for one frame, so the list is read after two.
        Frames(2);
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void A_finger_that_moves_at_once_begins_first()
    {
        Tell(SDL_EventType.SDL_EVENT_FINGER_DOWN);
        foreach (var (place, phase) in new[] { (0.1f, TouchPhase.Began), (0.2f, TouchPhase.Moved) })
        {
            // In the first round press and motion share a frame, and Began must win, or a reader
            // waiting for the start of a touch would miss it. In the second the motion stands
            // alone and gives Moved.
            Tell(SDL_EventType.SDL_EVENT_FINGER_MOTION, place);
            Frames(1);
            Assert.Equal(phase, Assert.Single(Input.Touches).Phase);
        }
        Tell(SDL_EventType.SDL_EVENT_FINGER_UP, 0.2f);
        Frames(1);
        Assert.Equal(TouchPhase.Ended, Assert.Single(Input.Touches).Phase);
    }

    [Fact]
    public void A_mouse_that_moves_on_at_once_has_let_go_all_the_same()
    {
        Feed(InputKind.PointerDown, -1, 10, 10);
        Frames(1);
        Feed(InputKind.PointerUp, -1, 10, 10);
        // The move after the release must neither revive the touch nor shift it: it ends at (10,
        // 10), where the button was let go.
        Feed(InputKind.PointerMove, -1, 20, 20);
        Frames(1);
        Assert.False(Input.IsPointerHeld);
        Assert.Equal((TouchPhase.Ended, new Vector2(10, 10)), (Assert.Single(Input.Touches).Phase, Input.Touches[0].Position));
        Frames(1);
        Assert.Empty(Input.Touches);
    }

    /// <summary>The window library then passes on only the end of the next click, unless the button is found pressed before.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_release_that_the_system_kept_for_itself_costs_no_click(bool isFoundPressed)
    {
        TellButton(isDown: true);
        // The comparison finds what the events already told, so it adds nothing.
        Window.CompareButton(isPressed: true);
        Frames(1);
        Assert.True(Input.IsPointerHeld);
        Window.CompareButton(isPressed: false);
        // Finding the button up twice still gives a single PointerLost.
        Window.CompareButton(isPressed: false);
        Frames(1);
        Assert.Equal([InputKind.PointerLost], Input.Events.Select(static happening => happening.Kind));
        // If the comparison finds the button pressed, it supplies the PointerDown and the release
        // adds only the PointerUp. Otherwise the lone release has to yield both. Either way the
        // frame holds one whole click.
        if (isFoundPressed)
            Window.CompareButton(isPressed: true);
        TellButton(isDown: false);
        Frames(1);
        Assert.Equal([InputKind.PointerDown, InputKind.PointerUp], Input.Events.Select(static happening => happening.Kind));
        Assert.False(Input.IsPointerHeld);
    }

    /// <summary>
    /// Each word is a press (+) or release (-) with its time in milliseconds; the sign is no part
    /// of the number. In the second row the pair at 2.3 and 4 repeats the first and is dropped,
    /// while a press 40 ms after a release, as from 80 to 120, is a click of its own.
    /// </summary>
    [Theory]
    [InlineData("+0 -2", "+-")]
    [InlineData("+0 -2 +2.3 -4", "+-")]          // told twice
    [InlineData("+0 +0.3 -5 -5.3", "+-")]
    [InlineData("+0 -80 +120 -180", "+-+-")]     // a fast double click
    [InlineData("+0 +900 -950", "++-")]          // the system forgot a release
    public void A_short_click_counts_once(string milliseconds, string counted)
    {
        var filter = new ClickFilter();
        // The filter remembers what it took, so the order matters. Where is lazy and runs once,
        // when the result is joined below. Times are turned into nanoseconds: +2.3 becomes
        // 1,002,300,000.
        var taken = milliseconds.Split(' ').Where(happening => filter.Take(
            1, happening[0] == '+', 1_000_000_000 + (ulong)(double.Parse(happening[1..], CultureInfo.InvariantCulture) * 1_000_000)));
        Assert.Equal(counted, string.Concat(taken.Select(static happening => happening[0])));
    }

    /// <summary>What the system says of a finger; its place is a share of the window.</summary>
    private static void Tell(SDL_EventType type, float x = 0, SDL_TouchID device = (SDL_TouchID)7) =>
        Window.Take(new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = type, touchID = device, fingerID = (SDL_FingerID)9, x = x } });

    /// <summary>
    /// The release is stamped one second after the press, in nanoseconds.
    /// </summary>
    private static void TellButton(bool isDown) => Window.Take(new SDL_Event
    {
        button = new SDL_MouseButtonEvent
        {
            type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
            button = 1,
            down = isDown,
            timestamp = isDown ? 1_000_000_000ul : 2_000_000_000,
        },
    });

    /// <summary>
    /// Passes by the SDL translation that Tell and TellButton go through, so places are given in
    /// pixels and not as shares.
    /// </summary>
    private static void Feed(InputKind kind, int pointer, float x, float y) =>
        Input.Feed(new InputEvent(kind) { Pointer = pointer, Position = new Vector2(x, y) });
}
