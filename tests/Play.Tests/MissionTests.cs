/*
 * Checks the guide that leads a player by a pointing hand to what a mission asks for, and the
 * counting of what is done there. Most tests set a mission on TutorialManager, start its guide and
 * press whatever Guide.Focus holds, through the helpers Follow, ShowWay and CountPress.
 * TutorialManager and the windows are shared state, so a test that runs several missions skips the
 * guide and calls GoHome between them. Other tests disturb the guide with locks, closed windows,
 * fights or stale toggles, and the last one walks through the explanations of newly opened
 * content.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class MissionTests : IDisposable
{
    private const int HeroTicket = 1000, PetTicket = 3000, Gron = 20022;

    /// <summary>Behind these buttons the mission only begins.</summary>
    private static readonly UI_NOTIFICATION_TYPE[] halfway =
    [
        UI_NOTIFICATION_TYPE.BUTTON_STAT_RANK_CHALLENGE, UI_NOTIFICATION_TYPE.BUTTON_DUNGEON_START, UI_NOTIFICATION_TYPE.BUTTON_ARENA_START,
        UI_NOTIFICATION_TYPE.BUTTON_DOMINION_MINE,
    ];

    private readonly Player player = new();

    /// <summary>
    /// Looked up at each use and not null-checked, so the main window must exist: arrive or settle
    /// in before asking for it.
    /// </summary>
    private static UiTutorialWindow Guide => UiUtil.MainUiController!.GetWindow<UiTutorialWindow>()!;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Missions_show_the_way_to_the_end_and_count_what_is_done_there()
    {
        player.SettleIn();
        // Stocks the account so that the buttons the missions lead to can be paid for; without it
        // a press would count nothing and be reported as lost.
        player.Give(
            new(REWARD_TYPE.PET, TableManager.Instance.PetTableData.Infos[0].idx, 1), new(REWARD_TYPE.HERO, Gron, 10),
            new(REWARD_TYPE.TOKEN, HeroTicket, 10), new(REWARD_TYPE.TOKEN, PetTicket, 10), new(REWARD_TYPE.GOLD, 0, 1_000_000),
            new(REWARD_TYPE.HERO_EXP, 0, 100_000), new(REWARD_TYPE.TRAINING_POINT, 0, 100_000), new(REWARD_TYPE.STAT_POINT, 0, 100),
            new(REWARD_TYPE.ORB_POINT, 0, 100_000), new(REWARD_TYPE.RELIC, 1, 10));
        // Failures are gathered and reported together at the end, so one broken mission does not
        // hide those after it.
        var lost = new List<string>();
        // There is no way to a boss before enough Strays are gone, which takes longer.
        foreach (var mission in TableManager.Instance.TutorialTable.Infos
            .Where(static row => row.target_noti is not (UI_NOTIFICATION_TYPE.NONE or UI_NOTIFICATION_TYPE.QUICK_SLOT_BOSS)))
        {
            if (mission.tutorial_type == TUTORIAL_TYPE.AWAKENING_HERO_DETAIL)
                player.Give(new Reward(REWARD_TYPE.HERO, mission.target_idx, 10));   // sooner all are awakened at once
            else if (mission.tutorial_type == TUTORIAL_TYPE.ENHANCE_SPECIAL_WEAPON)
                Arm(mission.target_idx);
            var isReached = Follow(mission.idx, 0, mission.target_noti, out var way);
            // Reaching the button is not enough in the gacha window: the toggle for the mission's
            // own target must be on, or the press would go to another banner.
            if (UIManager.Instance.FindOpenedWindow<UiGachaPopupWindow>() is { } gacha)
                isReached &= gacha.GetToggle(mission.target_idx)!.IsOn;
            // CountPress really presses, and the order of the conditions keeps it from running for
            // missions that were not reached or that only begin behind their button. A ten-fold
            // call must count 10, another press 1. The pattern "is var counted" matches whatever
            // comes and just names the result.
            if (!isReached)
                lost.Add($"{mission.idx} {mission.tutorial_type} ends after {way} {UIManager.Instance.CurrentWindow}");
            else if (!halfway.Contains(mission.target_noti) && CountPress() is var counted
                && counted != (mission.target_noti == UI_NOTIFICATION_TYPE.BUTTON_GACHA_10 ? 10 : 1))
                lost.Add($"{mission.idx} {mission.tutorial_type} counts {counted} for a press");
            // Both are needed before the next mission: a guide left running would keep pointing,
            // and open windows would change where the next way begins.
            TutorialManager.Instance.SkipTutorialGuide();
            GoHome();
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
        Assert.Empty(player.Errors);
    }

    /// <summary>On another tab or banner, with some of the heroes only, at what is too dear, and with somebody out on the first errand.</summary>
    [Fact]
    public void Ways_lead_to_the_end_however_windows_were_left()
    {
        const int Spring = 10031;
        player.SettleIn();
        player.Reach(Spring);
        player.Give(new(REWARD_TYPE.TOKEN, HeroTicket, 10), new(REWARD_TYPE.TRAINING_POINT, 0, 30));
        // Pairs of mission and round, so (50, 1) is mission 50 in round 1. GetTutorialData takes
        // them the other way about, round first.
        foreach (var (mission, round) in ((int, int)[])[(20, 0), (60, 0), (80, 0), (140, 0), (210, 0), (290, 0), (310, 0), (340, 0), (50, 1)])
        {
            // Repeated for each pair, because following a way changes the tabs and pages that
            // LookAround has left behind.
            LookAround();
            Assert.True(Follow(mission, round, TableUtil.GetTutorialData(round, mission)!.target_noti, out var way), $"{mission} ends after {way}");
            // The guide is given time to settle, so a target that is pointed at for a moment and
            // then lost also fails.
            player.Wait(2);
            Assert.True(Guide.HasTarget, $"{mission} leads to what cannot be pressed");
            TutorialManager.Instance.SkipTutorialGuide();
            GoHome();
        }
    }

    [Fact]
    public void While_all_are_out_on_errands_the_player_reads_when_the_first_are_back_and_then_sends_them_anew()
    {
        const int SendOnErrand = 310;
        player.SettleIn();
        // The first errand is back in 2 h 5 min 30 s; the message is expected to name 2 hours and
        // 5 minutes and to drop the seconds.
        ComeBackIn(new TimeSpan(2, 5, 30));
        Assert.False(Follow(SendOnErrand, 0, UI_NOTIFICATION_TYPE.BUTTON_DISPATCH, out _));
        Assert.Equal(StringId.ALL_ON_ERRANDS($"2{StringId.HOURS} 5{StringId.MIN}"), UiSimpleMessagePopupWindow.Instance!.Message);
        GoHome();
        // Now the first errand ends at this very moment while later ones are still out, which is
        // enough for the way to reach the button.
        ComeBackIn(TimeSpan.Zero);
        Assert.True(Follow(SendOnErrand, 0, UI_NOTIFICATION_TYPE.BUTTON_DISPATCH, out var way), $"ends after {way}");

        void ComeBackIn(TimeSpan time) => player.Change(account =>
        {
            foreach (var (i, errand) in account.Data.dispatchSlotList.Index())
            {
                errand.dispatch_level = 1;
                // An errand ends at its start plus require_time, so the start is reckoned
                // backwards from the wanted end. With 4 hours required, slot 0 and a time of
                // 2:05:30, it began 1:54:30 ago. Each further slot ends an hour later, so slot 0
                // is the first one back.
                errand.dispatch_date = account.Now + time + TimeSpan.FromHours(i)
                    - TimeSpan.FromSeconds(account.Tables.DispatchMissionTableData.FindData(errand.mission_idx)!.require_time);
                errand.hero_idx_0 = errand.hero_idx_1 = GameUtil.MAIN_HERO_IDX;
            }
        });
    }

    /// <summary>Ten pets at once would cost diamonds.</summary>
    [Fact]
    public void The_hand_points_at_what_tickets_pay()
    {
        const int CallPets = 240;
        player.SettleIn();
        // Five tickets pay for single calls but not for ten at once, so the hand has to choose
        // BUTTON_GACHA_1.
        player.Give(new Reward(REWARD_TYPE.TOKEN, PetTicket, 5));
        Follow(CallPets);
        Assert.Same(NotificationManager.Instance.FindTarget(UI_NOTIFICATION_TYPE.BUTTON_GACHA_1)!.Owner, Guide.Focus?.Owner);
        var diamonds = UserManager.Instance.GetRewardAmount(REWARD_TYPE.DIAMOND, 0);
        player.Press(Guide.Focus!.Owner);
        player.WaitUntil(static () => TutorialManager.Instance.CurrentStep == 1, "a pet", 10);
        // An unchanged number of diamonds proves that the call was paid with a ticket.
        Assert.Equal(diamonds, UserManager.Instance.GetRewardAmount(REWARD_TYPE.DIAMOND, 0));

        // Hides the class's own Follow inside this test. It stops before the call button is
        // pressed, so that the test can look at the choice first.
        void Follow(int mission)
        {
            TutorialManager.Instance.SetTutorial(mission, 0, 0);
            TutorialManager.Instance.StartTutorialGuide();
            // Goes on while the shop is closed or the hand points at a toggle, such as a tab. An
            // open shop without a focus also ends the loop, hence the wait for a target after it.
            for (player.Wait(1); !UIManager.Instance.IsOpenedWindow<UiGachaPopupWindow>() || Guide.Focus?.Owner.Get<Toggle>() is not null; player.Wait(0.5f))
            {
                if (Guide.Focus?.Owner is { } next)
                    player.Press(next);
            }
            player.WaitUntil(static () => Guide.HasTarget, "a button", 5);
        }
    }

    /// <summary>Every relic has such a button, found or not, and a weapon that has learnt everything sends the player to another one.</summary>
    [Theory]
    [InlineData(50, 1)]
    [InlineData(270, 0)]
    public void The_hand_points_at_what_can_be_raised(int mission, int round)
    {
        const int Sword = 2000, LastRelic = 10;
        player.SettleIn();
        // Brings the sword to the top level of training rank 1, so that the guide cannot simply
        // point at it.
        player.Change(static account => account.Data.masteryList.Add(new()
        {
            pid = account.Pid,
            type = (int)MASTERY_TYPE.TRAINING,
            attr_idx = Sword,
            level = account.Tables.TrainingRankTableData.FindData(1)!.max_level,
        }));
        // Relic 10 is given so that the hand has to find an owned relic among the buttons.
        player.Give(new Reward(REWARD_TYPE.RELIC, LastRelic, 1), new Reward(REWARD_TYPE.TRAINING_POINT, 0, 1000));
        TutorialManager.Instance.SetTutorial(mission, 0, round);
        TutorialManager.Instance.StartTutorialGuide();
        // Presses along until the guide closes by itself. A hand on something that cannot be
        // raised would leave the step at 0 or keep the loop going.
        for (player.Wait(1); Guide.IsOpen(isSelf: false); player.Wait(0.5f))
        {
            if (Guide.Focus?.Owner is { } next)
                player.Press(next);
        }
        Assert.Equal(1, TutorialManager.Instance.CurrentStep);
    }

    [Fact]
    public void What_is_folded_away_unfolds_for_the_guide()
    {
        const int Blessing = 130;
        player.SettleIn();
        // Folds the panel away first; the assertion after the wait makes sure that the button is
        // really hidden, or the test would prove nothing.
        Player.FindAll<UiTweenWindowLoading>().First(static panel => panel.AnimationType == UiTweenWindowLoading.ANIMATION_TYPE.FOLD_BENEFIT).StartTween();
        player.Wait(1);
        Assert.False(NotificationManager.Instance.FindTarget(UI_NOTIFICATION_TYPE.QUICK_SLOT_BENEFIT)!.Owner.ActiveInHierarchy);
        player.Press(ShowWay(Blessing));
        Assert.True(UIManager.Instance.IsOpenedWindow<UiBenefitPopupWindow>());
    }

    /// <summary>Whoever skips the way to one mission is not led astray on the way to the next.</summary>
    [Fact]
    public void A_skipped_guide_forgets_what_it_waited_for()
    {
        player.SettleIn();
        var growth = ShowWay(20);
        TutorialManager.Instance.SkipTutorialGuide();
        var quests = ShowWay(180);
        // Fires the toggle's event without a press, just as if the step of the skipped mission
        // were done now. The hand must stay on the quests.
        growth.Get<Toggle>()!.Change.Invoke(true);
        player.Wait(1);
        Assert.Same(quests, Guide.Focus?.Owner);
    }

    /// <summary>The next battle may begin just when the player presses what the hand points at.</summary>
    [Fact]
    public void A_guide_whose_window_closes_again_ends()
    {
        const int CallHeroes = 60;
        player.SettleIn();
        // Switching the toggle stands for the player's press; the windows are then closed by
        // force, and the guide has to notice that by itself.
        ShowWay(CallHeroes).Get<Toggle>()!.IsOn = true;
        UIManager.Instance.QuitAllFullScreenWindow(isForce: true);
        player.WaitUntil(static () => !Guide.IsOpen(isSelf: false), "the end of the way", 15);
    }

    /// <summary>Such as the next piece of gear that the orb brings by itself.</summary>
    [Fact]
    public void What_opens_over_a_guide_comes_first()
    {
        player.SettleIn();
        ShowWay(20);
        UIManager.Instance.OpenWindow<UiOrbAutoGachaPopupWindow>();
        player.Wait(1);
        player.Close();
        // The focus is read again after the popup has closed: the guide must still point at the
        // same way, and the press must open growth.
        player.Press(Guide.Focus!.Owner);
        Assert.True(UIManager.Instance.IsOpenedWindow<UiGrowthPopupWindow>());
    }

    /// <summary>The orb opens with the very stage whose mission leads to it.</summary>
    [Fact]
    public void A_lock_that_goes_while_the_guide_points_at_its_button_keeps_nobody_there()
    {
        const int FirstOrb = 100;
        player.Arrive();
        player.Press("Skip", 120);
        OpenGrowth();   // it stays open while one plays, and lies on the orb
        ShowWay(FirstOrb);
        // Lifted only after the guide points at the button, as the lock is what the test is about.
        // The targets that exist already are unlocked one by one as well.
        ContentsManager.Instance.DisableContentsLock = true;
        NotificationManager.Instance.FindTargetAll(UI_NOTIFICATION_TYPE.QUICK_SLOT_ORB_OPENED)!.ForEach(static target => target.SetUnlock());
        player.Press(Guide.Focus!.Owner);
        player.WaitUntil(static () => !Guide.IsOpen(isSelf: false), "the end of the way", 5);
    }

    /// <summary>The stage that opens the shop ends just when the player asks for the way there.</summary>
    [Fact]
    public void The_hand_stays_on_what_opens_while_it_points_there()
    {
        const int CallHeroes = 60;
        player.Arrive();
        player.Press("Skip", 120);
        var shop = ShowWay(CallHeroes);
        ContentsManager.Instance.DisableContentsLock = true;
        NotificationManager.Instance.FindTargetAll(UI_NOTIFICATION_TYPE.QUICK_SLOT_SHOP)!.ForEach(static target => target.SetUnlock());
        player.Wait(3);
        // Compares the object itself: the hand must not have moved on to another button while the
        // lock went.
        Assert.Same(shop, Guide.Focus?.Owner);
    }

    /// <summary>Its tickets may be used up until tomorrow.</summary>
    [Fact]
    public void A_dungeon_visited_before_its_mission_counts()
    {
        const int GradeTrial = 210, GoldSeam = 201, FirstFloor = 20101;
        player.Arrive();
        // Puts the account at a finished grade trial, with a dungeon floor already recorded as
        // cleared before its mission begins.
        player.Change(static account =>
        {
            account.Data.stageClearList.Add(new() { pid = account.Pid, stage_group_idx = GoldSeam, stage_idx = FirstFloor });
            account.Player.grade = 2;
            account.Data.tutorial_idx = GradeTrial;
            account.Data.tutorial_step = 1;
        });
        player.WaitUntil(static () => TutorialManager.Instance.GetTutorialIdx() == GradeTrial, "the grade trial", 5);
        TutorialManager.Instance.CompleteTutorial();
        player.WaitUntil(static () => TutorialManager.Instance.GetTutorialType() == TUTORIAL_TYPE.TRY_DUNGEON, "the next mission", 10);
        // Nothing was fought since the mission began, so it can be complete only through the floor
        // recorded earlier.
        Assert.True(TutorialManager.Instance.IsCompleteTutorial());
    }

    /// <summary>Reports get lost; a mission that seems done and never pays would be the last one.</summary>
    [Fact]
    public void A_mission_of_which_the_server_has_counted_less_goes_on()
    {
        const int CallHeroes = 10;
        player.Arrive();
        var missions = TutorialManager.Instance;
        var calls = TableManager.Instance.TutorialTable.Infos.First(static row => row.tutorial_type == TUTORIAL_TYPE.GACHA && row.step >= CallHeroes);
        // The step is set to the row's full goal, so the client takes the mission for done and
        // lets it be completed.
        player.Change(account => (account.Data.tutorial_idx, account.Data.tutorial_step) = (calls.idx, calls.step));
        player.WaitUntil(() => missions.GetTutorialIdx() == calls.idx && missions.IsCompleteTutorial(), "the mission", 5);
        missions.CompleteTutorial();
        // Instead of ending, the mission falls one short of its goal: with a goal of 10 it stands
        // at 9, and one more call can finish it.
        player.WaitUntil(() => missions.CurrentStep == calls.step - 1, "one more call", 10);
    }

    [Fact]
    public void A_battle_elsewhere_takes_nothing_from_a_mission()
    {
        const int Dungeon = 20201, Beaten = 7;
        player.Arrive();
        var missions = TutorialManager.Instance;
        player.WaitUntil(() => missions.GetTutorialType() == TUTORIAL_TYPE.KILL_MONSTER, "the first mission", 60);
        missions.UpdateTutorialEvent(TUTORIAL_TYPE.KILL_MONSTER, 0, Beaten);
        Assert.False(missions.IsCompleteTutorial());
        // Enter is itself the condition, so it is tried again until the game accepts the change of
        // battle.
        player.WaitUntil(static () => Battles.Enter(BATTLE_TYPE.DUNGEON, Dungeon, DECK_TYPE.DUNGEON), "the way into a dungeon", 20);
        player.WaitUntil(static () => GM.GetWorld() is not null && !UiBattleWindow.IsOnRoad && !Battles.IsChanging, "a dungeon", 60);
        // A lower bound, since fights on the road may add to the seven reported; a smaller number
        // would mean that the change of battle has taken some away.
        Assert.InRange(missions.CurrentStep, Beaten, int.MaxValue);
    }

    [Fact]
    public void During_a_boss_a_hidden_way_says_when_and_a_new_team_shows_its_power()
    {
        const int Blessing = 130, FirstStage = 10001;
        player.SettleIn();
        player.Give(new Reward(REWARD_TYPE.HERO, Gron, 1));
        Assert.True(Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, FirstStage, DECK_TYPE.IDLE));
        player.WaitUntil(static () => GM.GetWorld() is not null && UiBattleWindow.IsIdleBossStage && !Battles.IsChanging, "a boss", 60);
        TutorialManager.Instance.SetTutorial(Blessing, 0, 0);
        TutorialManager.Instance.StartTutorialGuide();
        // A short pause lets the guide put up its message; the boss fight must still be running
        // when it does.
        player.Wait(0.3f);
        Assert.Equal(StringId.AFTER_THE_FIGHT, UiSimpleMessagePopupWindow.Instance!.Message);

        // Taken before the team is organised, so that the wait can tell when the new team counts.
        var alone = UserManager.Instance.GetBattlePointByIdleDeck();
        UiHeroDeckPopupWindow.OpenDeck(UserManager.Instance.IdleDeckType, null, null);   // else it shows the team that the last player saw
        UIManager.Instance.FindOpenedWindow<UiHeroDeckPopupWindow>()!.OnClickAutoOrganize();
        player.WaitUntil(() => UserManager.Instance.GetBattlePointByIdleDeck() > alone, "a stronger team", 5);
        player.Wait(0.3f);
        var power = UserManager.Instance.GetBattlePointByIdleDeck().ToStat();
        // The bar shows formatted text, so the number goes through ToStat before it is compared;
        // the pause before gives the bar time to follow.
        Assert.Contains(UiUtil.MainUiController!.GetWindow<UiMainBottomBar>()!.Owner.GetAllBelow<RichText>(), text => text.Text == power);
    }

    /// <summary>Each begins when what it waits for has happened, and its button can be pressed.</summary>
    [Fact]
    public void Somebody_explains_everything_that_opens()
    {
        player.SettleIn();
        player.GrowRich();
        player.Wait(3);
        // Rows with the same idx are the steps of one guide, so the size of a group is also the
        // largest number of steps it may take.
        foreach (var guide in TableManager.Instance.ContentsGuideTableData.Infos.GroupBy(static row => row.idx).ToArray())
        {
            player.Close();
            player.Wait(1);
            Find()?.Quit();     // one that followed the last
            ContentsManager.Instance.StartGuide(guide.Key);
            // Reports the conditions of the first row as met, since the guide would otherwise wait
            // for them and not open.
            guide.First().condition_type_list.ForEach(ContentsManager.Instance.AchieveGuideCondition);
            player.WaitUntil(static () => Find() is not null, $"guide {guide.Key}", 10);
            // Find is asked anew each time, as a press may close the window. With three rows,
            // steps 0 to 2 pass, and a window still open at step 3 fails instead of looping on.
            for (var steps = 0; Find() is { } window; steps++)
            {
                Assert.True(steps < guide.Count(), $"Guide {guide.Key} does not end");
                player.Wait(2);
                // A step with a focus wants that button pressed; one without is just text and goes
                // on by a click on the dialog.
                if (window.Focus is { } button)
                    player.Press(button.Owner);
                else
                    window.OnClickDialog();
            }
        }
        Assert.Empty(player.Errors);

        static UiContentsGuideWindow? Find() => UIManager.Instance.FindOpenedWindow<UiContentsGuideWindow>();
    }

    /// <summary>Gives the heroine her own weapon, with copies of it.</summary>
    private void Arm(int weapon)
    {
        player.Give(new Reward(REWARD_TYPE.EQUIPMENT, weapon, 3));
        OnlineManager.Instance.SendEquipSpecialEquipment(GameUtil.MAIN_HERO_IDX, weapon, OnlineManager.Instance.OnReceiveEquipSpecialEquipment);
        // The weapon is worn only once the answer has come, and the mission that follows relies on
        // it.
        player.WaitForAnswers();
    }

    /// <summary>Presses what the hand points at until something counts for the mission; gives how much.</summary>
    private int CountPress()
    {
        const int Patience = 10;
        var done = TutorialManager.Instance.CurrentStep;
        // One press may not be enough, so it goes on until the step changes or the time is up. In
        // the latter case the result is 0, which the caller reports.
        for (var end = Clock.Now + Patience; TutorialManager.Instance.CurrentStep == done && Clock.Now < end; player.Wait(0.5f))
        {
            if (Guide.IsOpen(isSelf: false) && Guide.Focus?.Owner is { } next)
                player.Press(next);
            player.WaitForAnswers();
        }
        return TutorialManager.Instance.CurrentStep - done;
    }

    private void LookAround()
    {
        Visit<UiHeroListPopupWindow>("Bow");
        Visit<UiGrowthPopupWindow>("x100");
        Visit<UiGrowthRankUpWindow>("Traits");
        Visit<UiTrainingPopupWindow>("x100");
        Visit<UiArenaPopupWindow>("Ranking");
        UIManager.Instance.OpenWindow<UiGachaPopupWindow>();
        player.Press(NotificationManager.Instance.FindTarget(UI_NOTIFICATION_TYPE.BUTTON_GACHA_BANNER_RIGHT)!.Owner);
        player.Close();
        // Sends the main hero out on the first errand, as of now, so that this slot is taken when
        // a guide comes to errands.
        player.Change(static account =>
        {
            var errand = account.Data.dispatchSlotList[0];
            errand.dispatch_level = 1;
            errand.dispatch_date = account.Now;
            errand.hero_idx_0 = errand.hero_idx_1 = GameUtil.MAIN_HERO_IDX;
        });

        // Leaves the window closed on the named page, so that a guide finds it there when it opens
        // the window again.
        void Visit<T>(string page) where T : UiBaseWindow
        {
            UIManager.Instance.OpenWindow<T>();
            player.Press(page);
            player.Close();
        }
    }

    /// <summary>Presses what the hand points at, up to the button that the mission is about; whether it comes there.</summary>
    private bool Follow(int mission, int round, UI_NOTIFICATION_TYPE goal, out string way)
    {
        // Starts at step 0 and fills way with the names of what was pointed at, which the callers
        // put into their messages.
        TutorialManager.Instance.SetTutorial(mission, 0, round);
        TutorialManager.Instance.StartTutorialGuide();
        way = "";
        for (player.Wait(1); Guide.IsOpen(isSelf: false); player.Wait(0.1f))
        {
            // Nothing to press yet, or a reward list was in the way and has just been closed: in
            // both cases the guide gets another moment before the focus is read again.
            if (Guide.Focus?.Owner is not { } next || UIManager.Instance.QuitOpenedWindow<UiRewardListPopupWindow>())
                continue;
            way += $"{next.Name} ";
            // Several targets may share a type, so they are searched for the focused one. It
            // returns before the press and leaves the guide open there, which lets CountPress do
            // the pressing.
            if (NotificationManager.Instance.FindTargetAll(goal)?.Exists(target => target.Place == next) == true)
                return true;
            player.Press(next);
        }
        // The guide closed before it came to the goal.
        return false;
    }

    /// <summary>To that mission; gives what the hand points at first.</summary>
    private SceneObject ShowWay(int mission)
    {
        TutorialManager.Instance.SetTutorial(mission, 0, 0);
        TutorialManager.Instance.StartTutorialGuide();
        // The focus is not there at once after the start; without this wait the next line could
        // meet null.
        player.WaitUntil(static () => Guide.HasTarget, "the way", 5);
        return Guide.Focus!.Owner;
    }

    private void OpenGrowth()
    {
        // The button is a toggle found by its notification type, so the way in does not depend on
        // a label.
        player.Press(NotificationManager.Instance.FindTarget(UI_NOTIFICATION_TYPE.QUICK_SLOT_STAT)!.NotifyToggle!.Owner);
        player.WaitUntil(UIManager.Instance.IsOpenedWindow<UiGrowthPopupWindow>, "growth", 5);
        player.Wait(1);
    }

    /// <summary>Some windows open a moment later.</summary>
    private void GoHome()
    {
        // Looks again after a pause when a popup has closed, since another may follow it; the
        // full-screen window goes last, once no popup is left.
        for (player.Wait(1); UIManager.Instance.FindOpenedWindow<UiPopupWindow>() is { } window; player.Wait(1))
            window.Quit();
        UIManager.Instance.QuitFullScreenWindow();
    }
}
