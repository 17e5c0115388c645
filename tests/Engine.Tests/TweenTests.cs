/*
 * Checks tweens and sequences against the clock: a test starts movements, lets a set time go by
 * with Pass, and compares places, scales or callbacks with numbers worked out from length, delay
 * and ease. Time moves only through Frames of EngineTest, which pushes the manual clock and runs
 * the main loop, so the speed of the computer plays no part. Each Pass goes on from where the last
 * one stopped, so the checks in a test depend on their order.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class TweenTests : EngineTest
{
    private const float Frame = 1f / 60;

    /// <summary>
    /// Field initializers run before the constructor of EngineTest, so the window is made before
    /// the manual clock is set and the panel after it.
    /// </summary>
    private readonly SceneObject window = SceneObject.ForCanvas("window");
    private readonly UiTransform panel;

    public TweenTests() => panel = SceneObject.ForCanvas("panel", window).Ui;

    [Fact]
    public void Moves_started_together_each_set_out_from_where_the_panel_then_is()
    {
        panel.AnchoredPosition = new Vector2(-500, -100);
        // The three follow each other without a gap, by their delays: 0 to 0.25, 0.25 to 1.25 and
        // 1.25 to 1.5 seconds. Were the starts read at the call, the second would set out from
        // -500 instead of -100.
        panel.MoveAnchored(new Vector2(-100, -100), 0.25f).SetEase(Ease.Linear);
        panel.MoveAnchored(new Vector2(0, -100), 1).SetEase(Ease.Linear).SetDelay(0.25f);
        panel.MoveAnchored(new Vector2(500, -100), 0.25f).SetEase(Ease.InQuad).SetDelay(1.25f);

        AssertAfter(0.125f, -300);
        AssertAfter(0.125f, -100);
        AssertAfter(0.5f, -50);
        AssertAfter(0.5f, 0);
        // Halfway through, InQuad has covered 0.5 * 0.5 = 0.25 of the 500.
        AssertAfter(0.125f, 125);
        AssertAfter(0.125f, 500);

        void AssertAfter(float seconds, float x)
        {
            Pass(seconds);
            Assert.Equal(x, panel.AnchoredPosition.X, 0.5f);
        }
    }

    [Fact]
    public void An_endless_glow_of_pauses_and_fades_comes_round_every_twelve_seconds()
    {
        var glow = panel.Owner.Add<Image>();
        glow.Color = new Color(0, 0, 0, 0);
        var rounds = 0;
        // The steps add up to 11.997 seconds, so the 12 of each round below end just after the
        // callback. The fades run from 2.666 to 2.999 and from 6.443 to 6.665, and the checks at
        // 2.6, 3.1, 6.3 and 6.8 lie around them.
        new Sequence()
            .Wait(2.666f).Append(glow.Tint(Color.White, 0.333f))
            .Wait(3.444f).Append(glow.Tint(new Color(0, 0, 0, 0), 0.222f))
            .Wait(5.332f).Call(() => rounds++)
            .Repeat().Play();

        for (var round = 0; round < 3; round++)
        {
            Pass(2.6f);
            Assert.Equal(0, glow.Color.A, 0.001f);
            Pass(0.5f);
            Assert.Equal(Color.White, glow.Color);
            Pass(3.2f);
            Assert.Equal(Color.White, glow.Color);
            Pass(0.5f);
            Assert.Equal(0, glow.Color.A, 0.001f);
            Pass(12 - 2.6f - 0.5f - 3.2f - 0.5f);
            Assert.Equal(round + 1, rounds);
        }
    }

    [Fact]
    public void From_jumps_at_once_and_returns()
    {
        panel.AnchoredPosition = new Vector2(7, 0);
        // From swaps the ends: the panel jumps to -30 before any frame has run and travels back to
        // 7. With a number, as in From(3), it starts there and keeps its target.
        panel.MoveAnchoredX(-30, 0.5f).From();
        Assert.Equal(-30, panel.AnchoredPosition.X);
        panel.ScaleX(1, 0.5f).From(3);
        Assert.Equal(3, panel.LocalScale.X);
        Pass(0.5f);
        Assert.Equal(7, panel.AnchoredPosition.X);
        Assert.Equal(1, panel.LocalScale.X);
    }

    [Fact]
    public void Everything_that_a_window_animates_reaches_its_value()
    {
        var group = window.Add<CanvasGroup>();
        var text = SceneObject.ForCanvas("text", window).Add<RichText>();
        var bar = SceneObject.ForCanvas("bar", window).Add<Slider>();
        var icon = panel.Owner.Add<Image>();
        var scrolled = 0f;
        group.Fade(0, 0.2f);
        text.ResizeFont(42, 0.2f);
        text.Fade(0.5f, 0.2f);
        bar.Slide(0.75f, 0.2f);
        icon.FillTo(0.25f, 0.2f);
        panel.Resize(new Vector2(30, 20), 0.2f);
        group.Animate(() => scrolled, value => scrolled = value, 1, 0.2f);
        Pass(0.2f);
        // Compared without tolerance: the last step has to land on the target itself.
        Assert.Equal((0, 42, 0.5f, 0.75f), (group.Alpha, text.FontSize, text.Color.A, bar.Value));
        Assert.Equal((0.25f, new Vector2(30, 20), 1), (icon.FillAmount, panel.Size, scrolled));
    }

    [Fact]
    public void A_way_to_go_counts_from_the_place_at_the_start()
    {
        panel.MoveY(200, 1).Relative().SetDelay(0.5f);
        Pass(0.4f);
        // Moved while the delay still runs, so the way of 200 counts from 50 and ends at 250.
        panel.LocalPosition = new Vector3(0, 50, 0);
        Pass(1.2f);
        Assert.Equal(250, panel.LocalPosition.Y);
    }

    [Fact]
    public void A_tween_whose_panel_died_ends_in_silence()
    {
        var isDone = false;
        var move = panel.MoveX(100, 0.2f).OnDone(() => isDone = true);
        panel.Owner.DestroyNow();
        Pass(0.5f);
        Assert.False(isDone);
        Assert.False(move.IsAlive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_sequence_goes_on_without_the_icon_that_died_in_it()
    {
        var icon = SceneObject.ForCanvas("icon", window);
        var told = new List<string>();
        // The icon dies halfway through its step. Its own OnDone stays silent, but the panel still
        // gets its turn and the sequence its end.
        new Sequence()
            .Append(icon.Ui.MoveX(100, 0.2f).OnDone(() => told.Add("icon")))
            .Append(panel.MoveX(100, 0.2f).OnDone(() => told.Add("panel")))
            .OnDone(() => told.Add("all")).Play();
        Pass(0.1f);
        icon.DestroyNow();
        Pass(0.4f);
        Assert.Equal(["panel", "all"], told);
        Assert.Equal(100, panel.LocalPosition.X);
    }

    [Fact]
    public void The_handle_of_an_ended_tween_does_not_touch_the_next_one()
    {
        var old = panel.MoveX(100, 0.1f);
        Pass(0.2f);
        panel.MoveX(0, 0.1f);
        // Were the new tween hit, Kill would leave the panel at 100, and the delay of 100 would
        // hold it there.
        old.Kill();
        old.SetDelay(100).OnDone(() => Assert.Fail("an ended tween was told to end"));
        Pass(0.2f);
        Assert.Equal(0, panel.LocalPosition.X);
    }

    [Fact]
    public void Closing_a_window_ends_all_that_moves_below_it_with_or_without_reaching_the_end()
    {
        var other = SceneObject.ForCanvas("other").Ui;
        var done = 0;
        Start();
        // Completing happens at once, without a frame: both ends are reached and both callbacks
        // run, that of the sequence too.
        Tweens.Kill(window, complete: true);
        Assert.Equal((100, 100, 2), (panel.LocalPosition.X, panel.LocalPosition.Y, done));
        Start();
        Tweens.Kill(window);
        Pass(1);
        // Killed before a frame ran, so the panel stays at 0 and done at 2. The other object is
        // not below the window and arrives.
        Assert.Equal((0, 0, 2), (panel.LocalPosition.X, panel.LocalPosition.Y, done));
        Assert.Equal(100, other.LocalPosition.X);

        void Start()
        {
            panel.LocalPosition = default;
            panel.MoveX(100, 0.5f).OnDone(() => done++);
            new Sequence().Append(panel.MoveY(100, 0.5f)).OnDone(() => done++).Play();
            other.MoveX(100, 0.5f);
        }
    }

    [Fact]
    public void A_kept_sequence_plays_again_and_rewinds_itself()
    {
        var ends = 0;
        // Assigned first because the callback uses the variable before the sequence is stored in
        // it.
        Sequence pulse = default;
        pulse = new Sequence()
            .Append(panel.Scale(1.1f, 0.2f)).Append(panel.Scale(1.05f, 0.15f).SetEase(Ease.OutElastic))
            .Keep().OnDone(() =>
            {
                // The callback comes after the last step has landed; Rewind then puts the scale
                // back to 1, ready for the next Play.
                Assert.Equal(1.05f, panel.LocalScale.X);
                pulse.Rewind();
                ends++;
            });
        Pass(1);
        Assert.Equal((1, 0), (panel.LocalScale.X, ends));   // it waits for its Play
        for (var time = 1; time <= 3; time++)
        {
            pulse.Play();
            Pass(0.2f);
            Assert.Equal(1.1f, panel.LocalScale.X, 0.01f);
            Pass(0.3f);
            Assert.Equal((1, time), (panel.LocalScale.X, ends));
        }
    }

    [Fact]
    public void Joined_and_inserted_steps_play_beside_the_others()
    {
        var told = new List<string>();
        // X runs from 0 to 0.4 seconds, Y beside it from 0 to 0.2, and the scale from 0.2 to 0.6.
        // At 0.4 the scale is therefore halfway from 1 to 3.
        new Sequence()
            .Append(panel.MoveX(100, 0.4f).SetEase(Ease.Linear).OnDone(() => told.Add("moved")))
            .Join(panel.MoveY(100, 0.2f).SetEase(Ease.Linear))
            .Insert(0.2f, panel.ScaleX(3, 0.4f).SetEase(Ease.Linear))
            .Call(0.1f, () => told.Add("early"))
            .Call(() => told.Add("last"))
            .Play();
        Pass(0.2f);
        Assert.Equal((50, 100, 1), Places());
        Assert.Equal(["early"], told);
        Pass(0.2f);
        Assert.Equal((100, 100, 2), Places());
        Pass(0.2f);
        Assert.Equal((100, 100, 3), Places());
        Assert.Equal(["early", "moved", "last"], told);

        (float, float, float) Places() =>
            (MathF.Round(panel.LocalPosition.X, 2), MathF.Round(panel.LocalPosition.Y, 2), MathF.Round(panel.LocalScale.X, 2));
    }

    [Theory]
    [InlineData(false, 0.75f, 50)]
    [InlineData(true, 0.75f, 50)]
    [InlineData(false, 0.875f, 75)]
    [InlineData(true, 0.875f, 25)]   // on its way back
    [InlineData(true, 1.125f, 25)]
    public void An_endless_loop_starts_over_or_turns_back(bool backAndForth, float seconds, float x)
    {
        // A round takes 0.5 seconds at an even 200 per second, in two steps or in one, so both
        // objects must agree. After 0.875 seconds, 0.375 of the second round are gone: starting
        // over gives 75, turning back gives 100 - 75 = 25.
        new Sequence().Append(panel.MoveX(60, 0.3f).SetEase(Ease.Linear)).Append(panel.MoveX(100, 0.2f).SetEase(Ease.Linear))
            .Repeat(backAndForth: backAndForth).Play();
        var single = SceneObject.ForCanvas("single").Ui;
        single.MoveX(100, 0.5f).SetEase(Ease.Linear).Repeat(backAndForth: backAndForth);
        Pass(seconds);
        Assert.Equal(x, panel.LocalPosition.X, 0.01f);
        Assert.Equal(x, single.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void A_punched_button_swings_and_ends_at_its_size()
    {
        panel.PunchScale(new Vector2(1.3f), 0.3f);
        Pass(0.03f);
        // More than 2 shows that the 1.3 is added to the size of 1 and is not a size to reach.
        Assert.True(panel.LocalScale.X > 2);
        Pass(0.06f);
        Assert.True(panel.LocalScale.X < 1);
        Pass(0.3f);
        Assert.Equal(1, panel.LocalScale.X, 0.0001f);
    }

    [Fact]
    public void Waiting_code_goes_on_when_the_tween_has_ended()
    {
        var player = window.Add<TweenPlayer>();
        var steps = new List<float>();
        player.StartRoutine(Steps());
        // The tween takes 0.3 seconds; the rest leaves the routine frames to go on in.
        Pass(0.35f);
        Assert.Equal([0, 100], steps);

        IEnumerator Steps()
        {
            steps.Add(panel.LocalPosition.X);
            yield return panel.MoveX(100, 0.3f);
            steps.Add(panel.LocalPosition.X);
        }
    }

    [Fact]
    public void A_banner_of_a_template_plays_again_for_each_message()
    {
        panel.AnchoredPosition = new Vector2(0, 40);
        var banner = panel.Owner.Add<TweenPlayer>();
        banner.From = new Vector2(0, 200);
        var ends = 0;
        banner.Done = () => ends++;
        for (var message = 1; message <= 2; message++)
        {
            banner.Rewind();
            banner.Delay = 0.5f;
            banner.Restart();
            Pass(0.45f);
            // From counts from the resting place, 40 + 200, and is held during the delay. The
            // second message must give 240 again.
            Assert.Equal(240, panel.AnchoredPosition.Y);
            Pass(0.4f);
            Assert.Equal((40, message), (panel.AnchoredPosition.Y, ends));
        }
    }

    [Fact]
    public void Running_tweens_make_no_garbage()
    {
        panel.MoveX(100, 1).Repeat();
        new Sequence().Append(panel.Scale(2, 0.1f)).Wait(0.1f).Repeat(backAndForth: true).Play();
        Frames(1);   // each further call moves them by as much
        // A first run takes the allocations that happen once out of the measurement. The 50
        // measured calls cover about 0.83 seconds, in which both loops also come round.
        for (var i = 0; i < 50; i++)
            Tweens.Advance();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++)
            Tweens.Advance();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Exactly this long, in frames of usual length and a last shorter one.</summary>
    private void Pass(float seconds)
    {
        // The cast cuts off: 0.125 seconds are 7.5 frames, so 7 whole ones and one of half length.
        var frames = (int)(seconds / Frame);
        Frames(frames, Frame);
        // A smaller rest is only rounding and gets no frame.
        if (seconds - frames * Frame > 1e-5f)
            Frames(1, seconds - frames * Frame);
    }
}
