using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class EveningTests : IDisposable
{
    private const int ThirdStage = 10003;
    private const int MostFights = 5;
    private const int GrowthRounds = 12;
    private const float BossAppears = 240;
    private const float LongestFight = 90;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_stranger_comes_to_the_third_stage()
    {
        Arrive();

        for (var fights = 0; UserManager.Instance.GetBestMainStageIndex() < ThirdStage; fights++)
        {
            Assert.InRange(fights, 0, MostFights);
            player.Wait(60);
            SpendGold();
            player.WaitUntil(static () => Player.IsSeen("100%"), "a boss that shows himself", BossAppears);
            SpendGold();
            player.Press("boss");
            player.Press("Next", LongestFight);
        }
        player.WaitUntil(() => UserManager.Instance.StageInfo.TableId == ThirdStage, "the third stage", 30);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Missions_pay_name_the_next_one_and_show_the_way()
    {
        Arrive();
        player.WaitUntil(static () => Player.IsSeen("Send Strays back"), "the first mission", 20);
        var mission = Player.FindAll<UiTutorialSlot>().Single().Owner;
        player.WaitUntil(static () => Player.IsSeen("20/20"), "enough Strays", 120);
        player.Press(mission);
        player.WaitUntil(static () => Player.IsSeen("Enhance a stat"), "the next mission", 5);

        player.Press(mission);
        player.Press(Shown());                  // the growth window
        player.WaitUntil(static () => Shown()?.GetAbove<UiStatEnhanceSlot>() is not null, "the way to a stat", 5);
        player.Press(Shown());
        player.WaitUntil(static () => Player.IsSeen("1/1"), "a mission that is done", 5);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiTutorialWindow>());
        player.Press(mission);
        player.WaitUntil(static () => TutorialManager.Instance.GetTutorialIdx() == 30, "the third mission", 5);
        Assert.Empty(player.Errors);

        static SceneObject Shown() => UiUtil.MainUiController!.GetWindow<UiTutorialWindow>()!.Focus?.Owner!;
    }

    [Fact]
    public void Somebody_explains_what_has_opened()
    {
        ContentsManager.Instance.DisableContentsLock = true;
        Arrive();
        player.WaitUntil(static () => Player.IsSeen("Send Strays back"), "the battle's window", 20);
        ContentsManager.Instance.StartGuide(6);
        player.WaitUntil(static () => Player.IsSeen("The back yard is open. Tap here."), "a guide", 10);
        player.Press(UiUtil.MainUiController!.GetWindow<UiContentsGuideWindow>()!.Focus!.Owner);
        player.WaitUntil(static () => Player.IsSeen("Training helps everybody who uses that weapon."), "what else there is to say", 10);
        player.Press("Skip");
        player.WaitUntil(static () => !UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>(), "the end of the guide", 5);
    }

    [Fact]
    public void The_menu_folds_away_and_leaves_its_room_to_the_battle()
    {
        Arrive();
        player.WaitUntil(static () => Player.IsSeen("Send Strays back") && !UiLoadingPopupWindow.IsLoading, "the battle's window", 20);
        var usual = Field();
        player.Press("Orb gear");
        player.WaitUntil(() => Field() > usual + 0.1f, "a higher field", 1);
        player.WaitUntil(static () => Player.FindAll<SkeletonView>().Any(static view => view.Figure == "orb_wave" && view.Owner.ActiveInHierarchy),
            "an orb that fills", 60);
        player.Press("Growth");                 // takes the lower half
        player.WaitUntil(() => Field() == usual, "the usual field", 1);
        player.Press("Growth");
        player.WaitUntil(() => Field() > usual + 0.1f, "a higher field", 1);
        player.Press("Orb gear");
        player.WaitUntil(() => Field() == usual, "the usual field", 1);
        Assert.Empty(player.Errors);

        static float Field() => GameUtil.GetCamera()!.Viewport.Height;
    }

    private void Arrive()
    {
        SceneController.Begin();
        player.Press("Accept all");
        player.Press("Yes");                    // the download
        player.Press("Play as a guest");
        player.Press("Touch to start");
        player.WaitUntil(() => UiBattleWindow.IsIdleStage, "a battle", 20);
    }

    /// <summary>Attack, hit points and defence grow in turn as long as there is gold.</summary>
    private void SpendGold()
    {
        player.Press("Growth");
        player.WaitUntil(static () => Player.IsSeen("Attack"), "the growth window", 5);
        for (var round = 0; round < GrowthRounds; round++)
        {
            foreach (var row in Player.FindAll<UiStatEnhanceSlot>())
                player.Press(row.Owner.GetBelow<Button>()!.Owner);
        }
        player.Press("Growth");
        player.Wait(1);
    }
}
