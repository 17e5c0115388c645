/*
 * Plays longer stretches of the game as a player would: following missions, fighting bosses,
 * reading guides and folding menus. The long test repeats DoMission until the tenth stage is
 * reached, which presses what the guide shows and otherwise spends gold and looks for the boss.
 * Press and HearOut keep these runs going by closing whatever opens in between. Loops and waits
 * have limits, so a game that gets stuck fails the test instead of running on.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class EveningTests : IDisposable
{
    /// <summary>
    /// Stages are compared by their index in the table, which grows by one from stage to stage.
    /// </summary>
    private const int ThirdStage = 10003;
    private const int MiddleStage = 10006;
    private const int TenthStage = 10010;
    /// <summary>
    /// These limits bound the loops below; reaching MostTurns or MostFights means that the player
    /// no longer gets ahead.
    /// </summary>
    private const int MostTurns = 200;
    private const int LooksAtBoss = 4;
    private const int MostPresses = 30;
    private const int MostFights = 5;
    private const int GrowthRounds = 12;
    private const float BossAppears = 240;
    private const float LongestFight = 90;

    /// <summary>Windows that open by themselves.</summary>
    private static readonly string[] offers =
        [nameof(UiFirstPurchaseRewardPopupWindow), nameof(UiDailyGiftPopupWindow), nameof(UiPurchaseChancePopupWindow), nameof(UiNoticePopupWindow)];

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Does what the missions say, in one language after the other.</summary>
    [Theory]
    [InlineData(LANGUAGE_TYPE.JP, LANGUAGE_TYPE.VN)]
    public void Missions_lead_to_the_tenth_stage_and_everything_can_be_read(LANGUAGE_TYPE first, LANGUAGE_TYPE second)
    {
        player.Arrive(language: first);
        player.WaitUntil(static () => Player.IsSeen("Send Strays back"), "the first mission", 20);
        // The best stage reached is the measure, so a lost boss fight costs turns but no progress.
        for (var turns = 0; UserManager.Instance.GetBestMainStageIndex() < TenthStage; turns++)
        {
            Assert.True(turns < MostTurns, $"Still at {UserManager.Instance.GetBestMainStageIndex()}, mission {TutorialManager.Instance.GetTutorialIdx()}");
            // True once at most: after the change the language is no longer the first, so the
            // second half of the way is read in the other one.
            if (UserManager.Instance.GetBestMainStageIndex() >= MiddleStage && GameOptionUtil.Language == first)
                ChangeLanguage(second);
            DoMission();
        }
        // Collected during the whole run, in both languages, so a failure lists everything at
        // once.
        Assert.True(player.Unreadable.Count == 0, string.Join('\n', player.Unreadable));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_stranger_comes_to_the_third_stage()
    {
        Arrive();

        for (var fights = 0; UserManager.Instance.GetBestMainStageIndex() < ThirdStage; fights++)
        {
            // Counts from 0 and includes the limit, so six fights may pass before the test fails.
            Assert.InRange(fights, 0, MostFights);
            player.Wait(60);
            // Gold is spent before the wait, so that the party gets to the boss sooner, and again
            // right before the fight.
            SpendGold();
            player.WaitUntil(static () => Player.IsSeen("100%"), "a boss that shows himself", BossAppears);
            SpendGold();
            player.Press("boss");               // also through what is just being said about a lack of gold
            player.WaitUntil(static () => Player.IsSeen("Next") || Player.IsSeen("Back to the road"), "a result", LongestFight);
            // A defeat isn't a failure: the party goes back to the road, grows and tries again in
            // the next round.
            player.Press(Player.IsSeen("Next") ? "Next" : "Back to the road");
        }
        player.WaitUntil(() => UserManager.Instance.StageInfo.TableId == ThirdStage, "the third stage", 30);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Missions_pay_name_the_next_one_and_show_the_way()
    {
        Arrive();
        player.WaitUntil(static () => Player.IsSeen("Send Strays back"), "the first mission", 20);
        // The slot stays the same object from mission to mission, so it can be pressed again for
        // the next one.
        var mission = Player.FindAll<UiTutorialSlot>().Single().Owner;
        player.WaitUntil(static () => Player.IsSeen("20/20"), "enough Strays", 120);
        player.Press(mission);
        player.WaitUntil(static () => Player.IsSeen("Enhance a stat"), "the next mission", 5);

        player.Press(mission);
        player.Press(Shown());                  // the growth window
        // The guide moves on by itself once the window is open; its focus must then lie within the
        // row of a stat.
        player.WaitUntil(static () => Shown()?.GetAbove<UiStatEnhanceSlot>() is not null, "the way to a stat", 5);
        player.Press(Shown());
        player.WaitUntil(static () => Player.IsSeen("1/1"), "a mission that is done", 5);
        // With the mission done the guide has nothing left to show and must have closed without a
        // press.
        Assert.False(UIManager.Instance.IsOpenedWindow<UiTutorialWindow>());
        player.Press(mission);
        player.WaitUntil(static () => TutorialManager.Instance.GetTutorialIdx() == 30, "the third mission", 5);
        Assert.Empty(player.Errors);

        // Gives what the guide points at now, or null while it points at nothing, which the wait
        // above allows for.
        static SceneObject Shown() => UiUtil.MainUiController!.GetWindow<UiTutorialWindow>()!.Focus?.Owner!;
    }

    [Fact]
    public void Somebody_explains_what_has_opened()
    {
        ContentsManager.Instance.DisableContentsLock = true;
        Arrive();
        player.WaitUntil(static () => Player.IsSeen("Send Strays back"), "the battle's window", 20);
        // Starts the guide directly, without playing up to the stage where it would come.
        ContentsManager.Instance.StartGuide(35);
        player.WaitUntil(static () => Player.IsSeen("You can collect Stray cards now."), "a guide", 10);
        player.Press(UiUtil.MainUiController!.GetWindow<UiContentsGuideWindow>()!.Focus!.Owner);
        player.WaitUntil(static () => Player.IsSeen("Enhanced cards make everybody stronger."), "what else there is to say", 10);
        player.Press("Skip");
        player.WaitUntil(static () => !UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>(), "the end of the guide", 5);
    }

    [Fact]
    public void The_menu_folds_away_and_leaves_its_room_to_the_battle()
    {
        Arrive();
        player.WaitUntil(static () => Player.IsSeen("Send Strays back") && !UiLoadingPopupWindow.IsLoading, "the battle's window", 20);
        // Taken as the measure before anything folds; the field must later return to exactly this
        // value.
        var usual = Field();
        player.Press("Orb gear");
        player.WaitUntil(() => Field() > usual + 0.1f, "a higher field", 1);
        player.WaitUntil(static () => Player.FindAll<SkeletonView>().Any(static view => view.Figure == "orb_wave" && view.Owner.ActiveInHierarchy),
            "an orb that fills", 60);
        // An open growth window needs the room again, so the field shrinks although the menu is
        // still folded, and grows once more when the window closes.
        player.Press("Growth");                 // takes the lower half
        player.WaitUntil(() => Field() == usual, "the usual field", 1);
        player.Press("Growth");
        player.WaitUntil(() => Field() > usual + 0.1f, "a higher field", 1);
        player.Press("Orb gear");
        player.WaitUntil(() => Field() == usual, "the usual field", 1);
        Assert.Empty(player.Errors);

        static float Field() => GameUtil.GetCamera()!.Viewport.Height;
    }

    [Fact]
    public void The_mission_folds_away_and_comes_back()
    {
        Arrive();
        player.Press("Skip", 120);
        var mission = Player.FindAll<UiTutorialSlot>().Single().Owner;
        var panel = mission.GetAbove<UiTweenWindowLoading>()!;
        // The panel holds other buttons too; the one that folds it is the last without a
        // UiNotifyTarget.
        var toggle = panel.Owner.GetAllBelow<Button>().Last(static button => button.Owner.Get<UiNotifyTarget>() is null).Owner;
        var place = mission.Transform.Position.X;
        player.Press(toggle);
        // Once folded, the panel names the way that comes next, which is to expand.
        Assert.Equal(UiTweenWindowLoading.ANIMATION_TYPE.EXPAND_TUTORIAL, panel.AnimationType);
        // The mission slides 600 to the left, give or take one, and can't be pressed out there.
        Assert.InRange(mission.Transform.Position.X, place - 601, place - 599);
        Assert.False(mission.Get<Button>()!.Interactable);
        panel.StartTween();
        player.Wait(0.2f);
        // Switching the panel off stops the way back halfway. It must then stand folded again and
        // not somewhere between, or the next press would end at the wrong place.
        panel.Owner.SetActive(false);           // in the middle of the way back
        panel.Owner.SetActive(true);
        Assert.InRange(mission.Transform.Position.X, place - 601, place - 599);
        player.Press(toggle);
        Assert.InRange(mission.Transform.Position.X, place - 1, place + 1);
        Assert.True(mission.Get<Button>()!.Interactable);
    }

    /// <summary>In the options, while the battle goes on and another window stays open.</summary>
    private void ChangeLanguage(LANGUAGE_TYPE language)
    {
        player.Wait(5);
        // The names are looked up before the first step, while the old language still holds: the
        // current one opens the list, the new one is chosen in it.
        string[] way = ["Growth", "menu", "Options", "Account", LocalizeUtil.GetLanguageName(GameOptionUtil.Language), LocalizeUtil.GetLanguageName(language)];
        foreach (var step in way)
        {
            HearOut();
            if (step != "menu" || !Player.IsSeen("Options"))    // it stays open
                player.Press(step);
        }
        // The change gets time to reach the open windows, and the battle then runs on for a while
        // so that its new texts are seen too.
        player.Wait(1);
        player.Close();
        player.Wait(5);
    }

    /// <summary>Takes what the mission brings, or goes the way that it shows. What takes longer is left to the party for a while.</summary>
    private void DoMission()
    {
        var missions = TutorialManager.Instance;
        var guide = UiUtil.MainUiController!.GetWindow<UiTutorialWindow>()!;
        // Kept from before the press: pressing a finished mission pays it and brings the next,
        // after which the same question is about another mission.
        var isDone = missions.IsCompleteTutorial();
        SceneObject? goal = null;
        // An unfinished CLEAR_STAGE mission has nothing to press here, so it goes straight to the
        // gold and the boss below.
        if (missions.GetTutorialType() != TUTORIAL_TYPE.CLEAR_STAGE || isDone)
        {
            Press(Player.FindAll<UiTutorialSlot>().Single().Owner);
            // Follows the guide from one focus to the next until it closes; goal keeps the last
            // button, which is the one that the mission is about.
            for (player.Wait(1); guide.IsOpen(isSelf: false); player.Wait(0.1f))
            {
                if (guide.Focus?.Owner is { } next)
                    Press(goal = next);
            }
        }
        // A mission may ask for the same press many times, say ten enhancements, but the guide
        // shows the way once. Without a goal, or when it has vanished, the loop ends at once.
        for (var presses = 0; presses < MostPresses && !missions.IsCompleteTutorial() && goal is { ActiveInHierarchy: true }; presses++)
            Press(goal);
        player.Wait(2);
        HearOut();
        player.Close();
        // Something was gained or can be claimed, so the next turn begins right away instead of
        // waiting for a boss.
        if (isDone || missions.IsCompleteTutorial())
            return;
        SpendGold();
        // Four looks with a pause of 10 after each give the party time to bring the boss to 100%
        // and to fight him.
        for (var look = 0; look < LooksAtBoss; look++)
        {
            if (Player.IsSeen("100%") && Player.IsSeen("boss"))
                player.Click(Pointer.Find("boss"));
            player.Wait(10);
        }
    }

    private void Arrive() => player.Arrive();

    /// <summary>Attack, hit points and defence grow in turn as long as there is gold.</summary>
    private void SpendGold()
    {
        // Repeated until the rows are really visible, since a single press can be lost to a window
        // that opens just then.
        for (; !Player.IsSeen("Attack"); player.Wait(1))
        {
            HearOut();
            player.Press("Growth");             // news that open at this moment take the press
        }
        // Each round presses every row once, so that the gold is shared out and the first stat
        // doesn't take it all.
        for (var round = 0; round < GrowthRounds; round++)
        {
            foreach (var row in Player.FindAll<UiStatEnhanceSlot>())
                Press(row.Owner.GetBelow<Button>()!.Owner);
        }
        // The button opens and closes the window, so it is pressed only while the window is still
        // open; otherwise it would open it again.
        if (Player.IsSeen("Attack"))
            player.Press("Growth");
        player.Wait(1);
    }

    /// <summary>What opens meanwhile may also close the window with that button.</summary>
    private void Press(SceneObject button)
    {
        // The wait also ends when the button has disappeared, and then nothing is pressed.
        player.WaitUntil(IsFree, $"a free {button.Name}", 20);
        if (button.ActiveInHierarchy)
            player.Press(button);

        bool IsFree()
        {
            // Clears the way at each look, because something new may have covered the button since
            // the last one.
            HearOut();
            return !button.ActiveInHierarchy || PointerEvents.IsOnTop(button);
        }
    }

    /// <summary>Somebody may be explaining something, and there may be offers and news.</summary>
    private void HearOut()
    {
        // Uses the player's own Press further down, not the one above, which calls this method and
        // would go round in circles.
        player.EndGuide();
        // One offer may hide another, so the list is searched again after each that was closed.
        while (Array.Find(offers, UIManager.Instance.IsOpenedWindow) is { } offer && UIManager.Instance.FindWindowUI(offer) is { } window)
        {
            window.Quit();
            player.Wait(1);
        }

        // Of two pieces of gear one goes: the new one, or none when there was no other.
        while (UIManager.Instance.IsOpenedWindow<UiOrbChoicePopupWindow>())
        {
            player.Press(Player.IsSeen("Put it on") ? "Put it on" : "Crush");
            // The answer has to be in before the window is asked for again, or the same piece
            // would be decided on twice.
            player.WaitForAnswers();
            player.Wait(1);
        }
    }
}
