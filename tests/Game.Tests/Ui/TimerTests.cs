/*
 * Checks countdowns and the components that move or scale things over time. Each test builds one
 * component, lets a chosen number of frames pass and reads the result. Nearly all of them also
 * look while things are still moving, because a component that jumped straight to its end would
 * otherwise pass. The constructor loads the unit letters that the countdown writes behind its
 * numbers.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Countdowns, and things that move by curves.</summary>
public sealed class TimerTests : GameTest
{
    public TimerTests()
    {
        InstallContent();
        LoadTables(("String", Rows("idx|english", "10451|d", "10453|m", "10454|s", "80020|h")));
        LocalizeManager.Instance.Initialize();
        LocalizeManager.Instance.SetLoadedBundle();
    }

    [Fact]
    public void A_countdown_shows_zero_for_a_second_before_it_ends()
    {
        var timer = Make<UiTimer>("""<RichText with="UiTimer" active="false"/>""");
        var heard = new List<string>();
        timer.SetTextFormat("in {0}");
        timer.SetEndText("now");
        timer.Set(1, () => heard.Add("end"), second => heard.Add($"{second}"));
        // 70 frames would be enough to finish, as the 61 further down show, so an empty list
        // proves that time stands still while the timer is inactive.
        Frames(70);
        Assert.Empty(heard);   // nobody sees it yet
        timer.Owner.SetActive(true);
        // The first call comes as soon as the timer is active, and a countdown of one second
        // starts by showing 0.
        Assert.Equal(("in 0s ", "0"), (Text(timer), string.Join(' ', heard)));
        Frames(61);
        Assert.Equal(("now", "0 end"), (Text(timer), string.Join(' ', heard)));
        Frames(120);
        // The end is told once, and no further seconds follow it.
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Dots_that_tell_to_wait_never_catch_up_with_each_other()
    {
        var dots = Make<UiTweenAnimLoading>("""
            <UiTweenAnimLoading _playTriggerType="ENABLE"><Image field="_images" size="10" repeat="6"/></UiTweenAnimLoading>
            """).Owner.Children.Select(static dot => dot.Ui).ToList();
        Assert.Equal([-150f, -100, -50, 0, 50, 100], dots.Select(static dot => dot.AnchoredPosition.X));
        // 723 / 12 is 60.25 seconds, long enough for small errors in timing to add up and become
        // visible.
        Frames(723, 1f / 12);   // a minute later, on its way
        var heights = new List<float>();
        for (var i = 0; i < dots.Count; i++)
        {
            heights.Add(dots[i].AnchoredPosition.Y);
            Frames(1, 1f / 12);   // a dot begins so much after its neighbour
        }
        // Keeps the next check honest: dots that all lay still would have equal heights as well.
        Assert.InRange(heights[0], 1, 29);
        Assert.All(heights, height => Assert.Equal(heights[0], height, 0.1f));
    }

    [Fact]
    public void Tracks_of_one_axis_add_up_but_of_two_sizes_the_last_counts()
    {
        var changer = Make<TransChanger>("""
            <TransChanger left="0" top="0" size="10" _autoPlay="true" _changeDatas.0.type="POS_X" _changeDatas.0.curve="0:0 1:10" _changeDatas.1.type="POS_X"
              _changeDatas.1.curve="0:0 1:5" _changeDatas.2.type="SCALE_XY" _changeDatas.2.curve="0:1 1:2" _changeDatas.3.type="SCALE_Y"
              _changeDatas.3.curve="0:1 1:3" _changeDatas.4.type="ROT_Z" _changeDatas.4.curve="0:0 1:90"/>
            """);
        // The layout has already placed the object, so the movement is measured from where it
        // began.
        var (place, start) = (changer.Owner.Transform, changer.Owner.Transform.LocalPosition);
        Frames(90);
        // The two POS_X tracks give 10 + 5 = 15. SCALE_XY sets both axes to 2, then the later
        // SCALE_Y replaces y with 3.
        Assert.Equal((new Vector3(15, 0, 0), new Vector3(2, 3, 1), 90), (place.LocalPosition - start, place.LocalScale, place.LocalRotation.Z));
        Assert.True(changer.IsPlaying);
    }

    [Theory]
    [InlineData("0:0 1:10", false)]
    [InlineData("0:0 1:10 loop", true)]
    public void A_slide_stops_after_its_last_key_unless_it_repeats(string curve, bool isPlaying)
    {
        var mover = Make<TransCurveMover>($"""<TransCurveMover x="{curve}"/>""");
        mover.Replay();
        Frames(30);
        var halfway = mover.Owner.Transform.LocalPosition.X;
        // Starts again from the first key. The 70 frames that follow lead past the last key at 1,
        // while the 30 before led about halfway.
        mover.Replay();
        Frames(70);
        Assert.Equal((true, isPlaying), (halfway is > 3 and < 7, mover.IsPlaying));
        if (!isPlaying)
            Assert.Equal(10, mover.Owner.Transform.LocalPosition.X);
    }

    [Fact]
    public void What_follows_a_target_arrives_and_rests()
    {
        var mover = new SceneObject("arrow").Add<TransMover>();
        mover.MoveTo(new Vector3(3, 4, 0), 0.1f);
        Frames(10);
        // The target is 5 away, so this range means under way but not there yet.
        Assert.InRange(mover.Owner.Transform.Position.Length(), 1, 4.5f);
        Frames(80);
        Assert.InRange(Vector3.Distance(mover.Owner.Transform.Position, new Vector3(3, 4, 0)), 0, 0.01f);
    }

    private T Make<T>(string markup) where T : Component
    {
        Install("ui/Tested.xml", markup);
        return Templates.Make("Tested", SceneObject.ForCanvas("root"))!.Get<T>()!;
    }

    private static string Text(UiTimer timer) => timer.Owner.GetBelow<RichText>()!.Text;
}
