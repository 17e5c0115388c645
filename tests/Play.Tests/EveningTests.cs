using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class EveningTests : IDisposable
{
    private const int ThirdStage = 10003;
    private const int MostFights = 6;
    private const float BossAppears = 240;
    private const float LongestFight = 90;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_stranger_comes_to_the_third_stage()
    {
        SceneController.Begin();
        player.Press("Accept all");
        player.Press("Yes");                    // the download
        player.Press("Play as a guest");
        player.Press("Touch to start");
        player.WaitUntil(() => UiBattleWindow.IsIdleStage, "a battle", 20);

        for (var fights = 0; UserManager.Instance.GetBestMainStageIndex() < ThirdStage; fights++)
        {
            Assert.InRange(fights, 0, MostFights);
            player.WaitUntil(static () => Player.IsSeen("100%"), "a boss that shows himself", BossAppears);
            player.Press("boss");
            player.Press("Next", LongestFight);
        }
        player.WaitUntil(() => UserManager.Instance.StageInfo.TableId == ThirdStage, "the third stage", 30);
        Assert.Empty(player.Errors);
    }
}
