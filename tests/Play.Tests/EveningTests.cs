using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class EveningTests : IDisposable
{
    private const float Evening = 1200;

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

        for (var stage = 10001; stage < 10003; stage++)
        {
            player.WaitUntil(() => UserManager.Instance.StageInfo.TableId == stage, $"stage {stage}", 30);
            while (UserManager.Instance.GetBestMainStageIndex() <= stage)
            {
                player.WaitUntil(static () => Player.IsSeen("100%"), "a boss that shows himself", Evening);
                player.Press("boss");
                player.Press("Next");
            }
        }
        player.WaitUntil(() => UserManager.Instance.StageInfo.TableId == 10003, "the third stage", 30);
        Assert.Empty(player.Errors);
    }
}
