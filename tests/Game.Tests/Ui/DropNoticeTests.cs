/*
 * Adds three rewards at once to the notice in the battle window and counts its visible slots over
 * two and a half seconds.
 */
namespace Quellmoor.Game.Tests;

public sealed class DropNoticeTests : GameTest
{
    [Fact]
    public void Gains_appear_one_after_the_other_and_go_by_themselves()
    {
        InstallContent();
        LoadTables();
        var window = Templates.Make(nameof(UiBattleWindow))!;
        window.SetActive(true);
        var notice = window.GetBelow<UiDropRewardNotice>()!;
        for (var i = 0; i < 3; i++)
            notice.AddDropReward(new Reward(REWARD_TYPE.GOLD, 0, 100));
        var shown = new List<int>();
        for (var tenth = 0; tenth < 25; tenth++)
        {
            // Two frames of 0.05 s make a tenth, so shown[i] is the count after (i + 1) / 10
            // seconds: shown[9] is that after one second.
            Frames(2, 0.05f);
            shown.Add(notice.Owner.Children.Count(static slot => slot.ActiveSelf));
        }
        Assert.Equal(0, shown[4]);       // half a second
        Assert.Equal(1, shown[6]);
        Assert.Equal(3, shown[9]);
        Assert.Equal(2, shown[21]);
        Assert.Equal(0, shown[24]);
    }
}
