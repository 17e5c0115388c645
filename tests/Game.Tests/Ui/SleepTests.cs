/*
 * Checks sleep mode: what its window adds up, and how the player gets out of it. The constructor
 * puts a SleepController into a scene and sends it to sleep, which opens the window that the tests
 * then use. They wake it by setting the slider directly or by dragging with a pointer, and Dispose
 * wakes it in any case before the game state is cleared.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class SleepTests : GameTest
{
    private readonly SleepController controller;
    private readonly UiSleepModePopupWindow window;

    public SleepTests()
    {
        InstallContent();
        LoadTables();
        var scene = new SceneObject("battle");
        scene.Add<GameManager>();
        controller = scene.Add<SleepController>();
        controller.Sleep();
        window = UIManager.Instance.FindOpenedWindow<UiSleepModePopupWindow>()!;
    }

    private Slider Lock => window.Owner.GetBelow<Slider>()!;

    /// <summary>
    /// Picks out the texts made up of digits alone. They are compared in string order, so their
    /// place in the window does not matter.
    /// </summary>
    private string[] Amounts => [.. Texts(window.Owner).Where(static text => text.Length > 0 && text.All(char.IsAsciiDigit))];

    public override void Dispose()
    {
        controller.WakeUp();
        GM.Clear();
        base.Dispose();
    }

    [Fact]
    public void What_is_gained_meanwhile_is_added_up_and_orb_points_become_tickets()
    {
        window.AddRewards([new Reward(REWARD_TYPE.GOLD, 0, 100), new Reward(REWARD_TYPE.ORB_POINT, 0, 700), new Reward(REWARD_TYPE.GOLD, 0, 100)]);
        Assert.Equal(["200", "700"], Amounts.Order());
        // 700 + 800 = 1500 points make one ticket and leave 500. Another 500 completes the second
        // ticket, and the remainder of zero is no longer shown.
        window.AddRewards([new Reward(REWARD_TYPE.ORB_POINT, 0, 800)]);
        Assert.Equal(["1", "200", "500"], Amounts.Order());
        window.AddRewards([new Reward(REWARD_TYPE.ORB_POINT, 0, 500)]);
        Assert.Equal(["2", "200"], Amounts.Order());
    }

    [Theory]
    [InlineData(0.6f, true)]
    [InlineData(0.8f, false)]
    public void The_lock_has_to_be_pulled_far_enough(float pulled, bool sleepsOn)
    {
        SoundManager.Instance.BGVolume = 0;
        window.OnPointDown();
        Lock.Value = pulled;
        Frames(1);
        window.OnPointUp();
        Assert.Equal(sleepsOn, controller.IsSleep);
        Assert.Equal(sleepsOn, window.IsOpen(isSelf: true));
        // A pull that was too short has to spring back to the start.
        if (sleepsOn)
            Assert.Equal(0, Lock.Value);
    }

    [Fact]
    public void Whoever_pulls_the_heroine_by_her_head_wakes_her()
    {
        var pointer = new Pointer(() => Frames(1));
        var head = Lock.Handle!.Transform.Position + new Vector3(0, 110, 0);
        pointer.Press(new Vector2(head.X, head.Y));
        pointer.MoveTo(new Vector2(1000, head.Y));
        pointer.Release();
        Assert.False(controller.IsSleep);
    }
}
