/*
 * Plays the stories, small talk, hints and guides of the game and checks when they begin, wait,
 * end and are remembered. Each test has a Player of its own and arrives first; a story then comes
 * by itself, by reaching a stage, or by a direct call to StoryManager. Listen reads the dialogue
 * line by line, and HearTheShop clears the two windows that come before a guide. The game goes on
 * only while the player waits or acts, so nearly all checks follow a WaitUntil with a limit in
 * seconds.
 */
using System.Numerics;
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class StoryTests : IDisposable
{
    private const int FirstStage = 10001, SecondDistrict = 10011, TalkAndGuide = 10006;
    private const int FirstFeast = 28201, FeastTicket = 1000000;
    /// <summary>
    /// A story's dialogue has ten times the story's number: FirstStage 10001 leads to OpeningTalk
    /// 100010. The skipping test counts lines by the same rule.
    /// </summary>
    private const int OpeningTalk = 100010, WalkingHint = 100020, Guide = 1, Nobody = 99999;
    /// <summary>
    /// MostLines is a limit for Listen, which stops earlier when the dialogue closes. A longer talk
    /// would still be open afterwards, and waits for the end of the story would fail.
    /// </summary>
    private const int MostLines = 16, SecondAnswer = 2;

    private readonly Player player = new();

    /// <summary>
    /// Null while no dialogue is open. Hints use the same window, so whoever waits for a talk must
    /// also ask for IsHint to be false.
    /// </summary>
    private static UiDialogPopupWindow? Dialogue => UIManager.Instance.FindOpenedWindow<UiDialogPopupWindow>();

    private static Entity Linnea => GM.GetClient()!;

    /// <summary>
    /// Counts 0 while there is no stage world, too, so waiting for more than 0 also waits for the
    /// world itself.
    /// </summary>
    private static int Monsters => GM.GetWorld<EntityStageWorld>()?.Contexts.Monster.Monsters.Count ?? 0;

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_first_evening_begins_with_a_story()
    {
        player.Arrive(hearsStories: true);
        player.WaitUntil(static () => StoryManager.IsOnStory, "a story", 60);
        // Taken when the story is already on, so that the 100 units demanded below are walked
        // within it.
        var start = Linnea.GetTransform().Position.X;
        player.WaitUntil(static () => Player.IsSeen("Plop!"), "a Dropling that greets", 60);
        Assert.True(Linnea.GetTransform().Position.X > start + 100);
        // During the story Linnea has no control move; its return further down shows that the
        // player may steer again.
        Assert.Null(Linnea.GetControlMove());
        Assert.Equal(1, Monsters);
        Assert.All(Player.FindAll<UiBattleHud>().Where(static hud => hud.Owner.ActiveInHierarchy),
            static hud => Assert.Equal(hud.Guid == Linnea.Guid, hud.IsEnableHpBar));

        Listen(MostLines);
        player.WaitUntil(static () => !StoryManager.HasStory, "the end of the story", 10);
        Assert.NotNull(Linnea.GetControlMove());
        // A story heard to its end is noted under its stage, which keeps it from being told again.
        Assert.Equal(FirstStage, ConfigUtil.GetStoryStage());
        player.WaitUntil(static () => Monsters > 1, "Strays", 120);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Every_story_can_be_skipped_at_any_line()
    {
        player.Arrive();
        // With a ticket a feast is followed by its fight, for which the loop waits; without one it
        // would lead straight back to the road.
        player.Give(new Reward(REWARD_TYPE.TOKEN, FeastTicket, 1));
        var tables = TableManager.Instance;
        var chapters = tables.StorySequenceTableData.Infos.Select(static step => step.idx).Distinct();
        var feasts = tables.StoryEventSequenceTableData.Infos.Select(static step => step.idx).Distinct().ToArray();
        foreach (var story in chapters.Concat(feasts))
        {
            var isFeast = feasts.Contains(story);
            // Listen takes the first answer, so lines that belong to the second are never heard
            // and must not count. With 8 lines left, the story is skipped after 0, 4 and 7, that
            // is at the first, a middle and the last line.
            var lines = tables.DialogueTableData.Infos.Count(line => line.idx == story * 10 && line.answer != SecondAnswer);
            foreach (var heard in new[] { 0, lines / 2, lines - 1 })
            {
                // The previous run may still be changing worlds; the next story starts only from a
                // settled road.
                player.WaitUntil(static () => UiBattleWindow.IsIdleStage && Monsters > 0 && !Battles.IsChanging, $"the road before {story}", 60);
                if (isFeast)
                    StoryManager.Instance.DungeonStepTrigger(story, testMode: true);
                else
                    StoryManager.Instance.StageTrigger(story, testMode: true);
                // Returns with the next line complete but not clicked away, so the skip hits
                // exactly that line.
                Listen(heard);
                player.Press("skip talk");
                player.Press("OK");
                player.WaitUntil(static () => !StoryManager.HasStory, $"the end of {story}", 20);
                if (!isFeast)
                    continue;
                // A skipped feast still leads into its dungeon. Waiting for the fight proves that,
                // and leaving it brings back the road that the next run needs.
                player.WaitUntil(() => UserManager.Instance.StageInfo is { BattleType: BATTLE_TYPE.DUNGEON } info && info.TableId == story && Monsters > 0,
                    $"the fight of {story}", 60);
                Battles.Leave();
            }
        }
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && Monsters > 0 && Linnea.GetControlMove() is not null, "the road", 120);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Nothing_is_told_over_a_window()
    {
        player.Arrive();
        // Marks the first story as told, so the one awaited below can only come from the second
        // district.
        ConfigUtil.SetStoryStage(FirstStage);
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        player.Press("Heroes");
        player.WaitUntil(static () => UIManager.Instance.IsPlayerBusy, "the heroes", 5);
        player.Reach(SecondDistrict);
        // The new stage is entered while the heroes' window is open. For 20 seconds no story may
        // start; closing the window must then release it within 5.
        OnlineManager.Instance.ReenterStage();
        player.Wait(20);
        Assert.False(StoryManager.HasStory);
        player.Close();
        player.WaitUntil(static () => StoryManager.HasStory, "King Plop's story", 5);
        Listen(1);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>());
        player.Press("skip talk");
        player.Press("OK");
        HearTheShop();
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>(), "the guide", 20);
        Assert.False(StoryManager.HasStory);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Small_talk_goes_on_by_itself_and_the_guide_waits_for_its_end()
    {
        player.Arrive();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        var diamonds = TableManager.Instance.AssetTableData.Infos.Find(static asset => asset.reward_type == REWARD_TYPE.DIAMOND)!;
        UIManager.Instance.OpenWindow<UiAssetInfoPopupWindow>()!.Initialize(diamonds.idx);   // it shows another way to the shop
        player.Close();
        player.Reach(TalkAndGuide);
        OnlineManager.Instance.ReenterStage();
        player.WaitUntil(static () => Dialogue is { IsHint: false }, "small talk", 120);
        // The list is made at once because its filter reads the open Dialogue, which would be null
        // if it were still asked after the talk has closed.
        foreach (var line in TableManager.Instance.DialogueTableData.Infos.Where(static line => line.idx == Dialogue!.Index).ToArray())
        {
            // A line of 20 characters stays 1200 + 60 * 20 = 2400 ms. It must appear within 0.1
            // seconds, still stand about 0.2 before its end, and make way after the last wait.
            Assert.Equal(1200 + 60 * line.talk_text.Length, line.delay_ms);
            player.WaitUntil(() => Player.IsSeen(line.talk_text), line.talk_text, 0.1f);
            player.Wait(line.delay_ms * 0.001f - 0.2f);
            Assert.True(Player.IsSeen(line.talk_text));
            Assert.False(UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>());
            player.Wait(0.2f);
        }
        // Small talk does not stop the battle, unlike a story.
        Assert.True(Monsters > 0);
        HearTheShop();
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>(), "the guide", 20);
        Assert.Null(Dialogue);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_story_that_was_broken_off_begins_again_until_it_was_heard()
    {
        player.Arrive(hearsStories: true);
        player.Restart();                       // behind the curtain
        ReadTheNews();
        // Two lines are not enough to count as heard. The next Listen would run out of time if the
        // story did not begin again after the restart.
        Listen(2);
        player.Restart();
        ReadTheNews();
        Listen(MostLines);
        player.WaitUntil(static () => Monsters > 1, "Strays", 120);
        player.Restart();
        ReadTheNews();
        // With the story heard to its end, the third restart must lead straight to the battle.
        player.WaitUntil(static () => Monsters > 1, "Strays", 120);
        Assert.False(StoryManager.HasStory);
        Assert.Empty(player.Errors);

        // Whoever comes back is greeted before anything is told.
        void ReadTheNews()
        {
            player.WaitUntil(static () => Monsters > 0 && !UiLoadingPopupWindow.IsLoading, "the field", 120);
            // Gives the greeting windows time to open; Close would otherwise come too early, and a
            // window left open holds the story back.
            player.Wait(2);
            player.Close();
        }
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_story_can_fight_and_hears_it_again()
    {
        player.Arrive(hearsStories: true);
        player.WaitUntil(static () => Player.IsSeen("Plop!"), "a Dropling that greets", 120);
        // Both worlds can have monsters, so the old one is kept to tell when the boss's world has
        // really taken its place.
        var road = GM.GetWorld();
        Assert.True(Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, FirstStage, DECK_TYPE.IDLE));
        player.WaitUntil(() => GM.GetWorld() is { } world && world != road && Monsters > 0, "a boss", 120);
        Assert.False(StoryManager.HasStory);
        Assert.NotNull(Linnea.GetControlMove());
        Battles.Leave();
        player.WaitUntil(static () => Player.IsSeen("Plop!"), "the same story", 120);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Without_a_ticket_a_feast_is_only_a_story()
    {
        player.Arrive();
        TakeTickets();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        StoryManager.Instance.DungeonStepTrigger(FirstFeast, testMode: false);
        player.WaitUntil(static () => GM.IsWorld<EntityEventWorld>(), "the harbour", 120);
        Listen(MostLines);
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && Monsters > 0, "the road", 120);
        // The feast is noted as told although no fight followed.
        Assert.Equal(FirstFeast, ConfigUtil.GetEventStage());
        Assert.Empty(player.Errors);
    }

    /// <summary>After a won floor the festival's window opens again before the road is there, and the next floor begins with a story.</summary>
    [Fact]
    public void A_story_that_begins_on_the_way_back_to_the_road_is_told()
    {
        const int GoldSeam = 20101;
        player.Arrive();
        TakeTickets();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        // The way in may be refused at first, so the condition itself tries to enter until it
        // succeeds.
        player.WaitUntil(static () => Battles.Enter(BATTLE_TYPE.DUNGEON, GoldSeam, DECK_TYPE.DUNGEON), "the way into a dungeon", 20);
        player.WaitUntil(static () => !UiBattleWindow.IsOnRoad && Monsters > 0, "a dungeon", 120);
        Battles.Leave();
        // Catches the moment when the stage is idle again but no world exists yet. A story
        // triggered later would not test the way back.
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && GM.GetWorld() is null, "the curtain", 120);
        StoryManager.Instance.DungeonStepTrigger(FirstFeast, testMode: false);
        player.WaitUntil(static () => GM.IsWorld<EntityEventWorld>(), "the harbour", 120);
        Listen(MostLines);
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && Monsters > 0, "the road", 120);
        Assert.Equal(FirstFeast, ConfigUtil.GetEventStage());
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Lines_go_on_by_themselves_when_there_was_time_to_read_them()
    {
        const int WithoutQuestions = 100030;
        player.Arrive();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        StoryManager.Instance.StartDialogue(WithoutQuestions);
        player.Press("Auto");
        // The first line is left out because its time began before Auto was pressed, the last
        // because no line follows it.
        foreach (var line in TableManager.Instance.DialogueTableData.Infos.Where(static line => line.idx == WithoutQuestions).Skip(1).SkipLast(1).ToArray())
        {
            player.WaitUntil(() => Player.IsSeen(line.talk_text), line.talk_text, 10);
            // A line of 3000 ms must still stand after 2.5 seconds and be gone by 3.1.
            player.Wait(line.delay_ms * 0.001f - 0.5f);
            Assert.True(Player.IsSeen(line.talk_text));
            player.WaitUntil(() => !Player.IsSeen(line.talk_text), "the next line", 0.6f);
        }
    }

    [Theory]
    [InlineData("One sock.", "Only one? Then you forgot just half.")]
    [InlineData("I forgot that too.", "You forget better than I do!")]
    public void An_answer_is_answered(string answer, string reply)
    {
        const int Question = 6;
        player.Arrive();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        StoryManager.Instance.StartDialogue(OpeningTalk);
        // Clicks six lines away and stops where the answers stand. The test presses the answer
        // itself, as Listen would choose the first.
        Listen(Question);
        player.Press(answer);
        player.WaitUntil(() => Player.IsSeen(reply), reply, 1);
        // Clicks the reply away and waits for the following line, where both answers must meet
        // again.
        Listen(1);
        Assert.True(Player.IsSeen("Linnea! Trouble! The gate has fallen asleep!"));
    }

    /// <summary>The hint waits through battles, so it hears of the pad before the battle does.</summary>
    [Fact]
    public void Who_tries_what_the_hint_says_can_stop_again()
    {
        player.Arrive();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        StoryManager.Instance.StartDialogue(WalkingHint);
        // The hint is already open when the stage is entered anew; the old world is kept to
        // recognise the new one.
        var road = GM.GetWorld();
        OnlineManager.Instance.ReenterStage();
        player.WaitUntil(() => GM.GetWorld() is { } world && world != road && Monsters > 0, "the road anew", 120);
        Steer(true);
        Assert.NotEqual(Vector2.Zero, Linnea.GetControlMove()!.MoveVector);
        Steer(false);
        // The release must reach the battle as well as the press did, or Linnea would walk on
        // without a finger on the pad.
        Assert.Equal(Vector2.Zero, Linnea.GetControlMove()!.MoveVector);
        player.WaitUntil(static () => Dialogue is null, "the end of the hint", 1);
        Assert.Empty(player.Errors);

        static void Steer(bool isPressed) => GameEventManager.Instance.GetGameEvent<MoveActionEvent>()
            .SetMoveVector(isPressed ? Vector2.UnitX : Vector2.Zero).SetIsPress(isPressed).Notify();
    }

    [Fact]
    public void A_guide_without_anybody_to_speak_leaves_nobody_in_the_dark()
    {
        player.Arrive();
        player.WaitUntil(static () => Monsters > 0, "Strays", 120);
        // Changes the loaded row itself, so the guide's first step names a speaker who cannot be
        // found.
        TableManager.Instance.ContentsGuideTableData.FindData(Guide, 1)!.char_idx = Nobody;
        ContentsManager.Instance.StartGuide(Guide);
        // Here an error is the expected result, so this test does not demand an empty list.
        player.WaitUntil(() => player.Errors.Count > 0, "a word in the log", 10);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>());
        // A guide that could not be shown must not be noted as seen.
        Assert.Equal(0, ConfigUtil.GetContentsGuide());
    }

    /// <summary>Each day brings some.</summary>
    private void TakeTickets() => player.Change(static account => account.Data.tokenList.RemoveAll(static token => token.attr_idx == FeastTicket));

    /// <summary>Its button has opened: two windows introduce it.</summary>
    private void HearTheShop()
    {
        // The order is fixed: first purchase, then gifts, then the guide. The guide may not open
        // over the first, and the first may not return once both are closed.
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiFirstPurchaseRewardPopupWindow>(), "the shop", 20);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>());
        UIManager.Instance.QuitOpenedWindow<UiFirstPurchaseRewardPopupWindow>();
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiDailyGiftPopupWindow>(), "its gifts", 5);
        UIManager.Instance.QuitOpenedWindow<UiDailyGiftPopupWindow>();
        player.Wait(1);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiFirstPurchaseRewardPopupWindow>());
    }

    /// <summary>Reads so many lines, or all there are, and waits for the end of the next. To questions the first answer will do.</summary>
    private void Listen(int lines)
    {
        player.WaitUntil(static () => Dialogue is { IsHint: false }, "a talk", 120);
        // Counts down with each click. Listen(2) clicks two lines away and returns with the third
        // complete and open; Listen(0) only waits for the current one.
        for (; ; lines--)
        {
            // The arrow or the answers appear when a line is complete. A closed dialogue must
            // count too, or the wait after the last line would run out.
            player.WaitUntil(static () => Dialogue is null || Player.IsSeen("arrow") || Player.IsSeen("answer"), "a line to its end", 10);
            if (lines == 0 || Dialogue is null)
                return;
            player.Click(Pointer.Find(Player.IsSeen("answer") ? "answer" : "arrow"));
        }
    }
}
