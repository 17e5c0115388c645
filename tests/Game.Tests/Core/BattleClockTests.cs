/*
 * Runs an empty world under a GameManager and compares its tick with the time that was given to
 * it. The clocks are moved by hand: Frames runs frames of a given length, while MoveWallClock and
 * MoveFrameTime move one clock without the other. Thirty ticks make a second at normal speed, so
 * 60 frames of a sixtieth lead to tick 30, from which further ticks are counted.
 */
namespace Quellmoor.Game.Tests;

/// <summary>How many ticks a battle runs in a frame, whatever happens to the clocks.</summary>
public sealed class BattleClockTests : GameTest
{
    private const float Frame = 1f / 60;

    private readonly GameManager manager = new SceneObject("battle").Add<GameManager>();

    public BattleClockTests()
    {
        InstallContent();
        GM.Clear();
        manager.PlayWorld<QuietWorld>(false);
        // Two frames without length set the world going. The millisecond after them keeps sixty
        // frames from ending just short of the thirtieth tick.
        Frames(2, 0);
        Time.MoveWallClock(TimeSpan.FromMilliseconds(1));   // frames of a sixtieth are not whole in the clock's units
    }

    private int Tick => manager.GetWorld()!.GetCurrentTick();

    public override void Dispose()
    {
        // One test doubles the rate, so it is put back before the next one.
        manager.SetTickControllerFrame(TickController.BaseFPS);
        base.Dispose();
        GM.Clear();
    }

    [Fact]
    public void A_second_is_thirty_ticks_however_fast_frames_come()
    {
        Frames(60, Frame);
        Assert.Equal(30, Tick);
        Frames(1, 0.1f);
        Assert.Equal(33, Tick);
        // A second and a half owes 45 ticks. Thirty run now and the other 15 with the next frame:
        // 33 + 30 + 15 = 78.
        Frames(1, 1.5f);
        Assert.Equal(63, Tick);       // no more than thirty at once
        Frames(1, Frame);
        Assert.Equal(78, Tick);
    }

    /// <summary>
    /// None of these jumps adds ticks. Three seconds pass without a word, while ten minutes forward
    /// or an hour back leaves one error.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(600, 1)]
    [InlineData(-3600, 1)]
    public void Time_that_no_frame_took_does_not_count(int jump, int errors)
    {
        Frames(60, Frame);
        Time.MoveWallClock(TimeSpan.FromSeconds(jump));
        Frames(1, Frame);
        Assert.InRange(Tick, 30, 30);
        Frames(60, Frame);
        Assert.InRange(Tick, 60, 61);
        Assert.Equal(errors, Errors.Count);
    }

    [Fact]
    public void Sleep_of_the_computer_is_not_fought_through()
    {
        Frames(60, Frame);
        // An hour in one frame is not owed like a second and a half would be; only the two seconds
        // around it count.
        Frames(1, 3600);
        Frames(60, Frame);
        Assert.InRange(Tick, 60, 61);
    }

    [Fact]
    public void Frames_of_seconds_are_no_battle_that_stands_still()
    {
        Frames(60, Frame);
        // Thirty seconds in such long frames add no tick, yet the battle must go on playing.
        Frames(10, 3);
        Assert.True(manager.IsPlay());
        Frames(60, Frame);
        Assert.InRange(Tick, 60, 61);
    }

    [Fact]
    public void A_pause_does_not_count()
    {
        Frames(60, Frame);
        MainLoop.SetPaused(true);
        Frames(600, 1);
        MainLoop.SetPaused(false);
        // A frame without length after the pause shows that none of the 600 seconds is made up
        // for.
        Frames(1, 0);
        Assert.Equal(30, Tick);
        Frames(30, Frame);
        Assert.Equal(45, Tick);
    }

    [Fact]
    public void What_the_player_has_paused_stays_so()
    {
        Frames(60, Frame);
        manager.Pause();
        MainLoop.SetPaused(true);
        // Lifting the pause of the main loop must not lift the one the player has asked for.
        MainLoop.SetPaused(false);
        Frames(60, Frame);
        Assert.Equal(30, Tick);
    }

    [Fact]
    public void Twice_the_speed_goes_on_from_the_same_tick()
    {
        Frames(600, Frame);
        Assert.Equal(300, Tick);
        manager.SetTickControllerFrame(60);
        // Half a second at the new rate gives 30 ticks. Counting the whole time at that rate would
        // jump to 630.
        Frames(30, Frame);
        Assert.Equal(330, Tick);
    }

    [Fact]
    public void A_battle_that_stands_still_is_entered_again()
    {
        LoadTables();
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 10005 });
        Frames(60, Frame);
        // Frame time moves on for one frame more than five seconds while the wall clock stands. By
        // the wall clock tick 30 is still right, as the error says, so only the frame time can
        // betray the standstill.
        for (var i = 0; i < 5 * 60 + 1; i++)
        {
            Time.MoveFrameTime(Frame);
            MainLoop.RunFrame();
        }
        Assert.False(manager.IsPlay());
        Assert.Equal(10005, OnlineManager.PopTemporaryValue(OnlineManager.EnterStageKey));
        Assert.Equal("[80031]", UiSimpleMessagePopupWindow.Instance!.Message);
        Assert.Contains(Errors, error => error.Message.EndsWith("RealTime Tick: 30, Current Tick: 30"));
    }

    /// <summary>
    /// Without actors and systems, ticks pass with nothing in them that could end the battle.
    /// </summary>
    private sealed class QuietWorld : EntityWorld
    {
        public override void CreateActor() { }

        public override void CreateSystem() { }
    }
}
