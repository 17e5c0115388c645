/*
 * Opens small test windows over the main scene and checks what the back key closes, which windows
 * cover the battle, how loud it stays and when messages go. The constructor installs a template
 * for the windows that the tests open, and the interfaces on the classes at the end decide how
 * each one behaves. Open, PressBack and Frames drive the game, and the tests then read UIManager,
 * EscapeManager, SoundManager and the windows themselves. Fades and events need frames to pass, so
 * the number of frames before a check is part of what is tested.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Windows that open over the battle and each other, and what the player sees and hears of it.</summary>
public sealed class WindowTests : WindowTest
{
    public WindowTests()
    {
        // The window classes live in this assembly, and the templates below name them as elements,
        // so their types have to be registered first.
        ComponentTypes.Add(typeof(WindowTests).Assembly);
        foreach (var name in (string[])[nameof(TestDeckWindow), nameof(TestDetailWindow), nameof(TestShopWindow), nameof(TestQuestionWindow)])
            Install($"ui/{name}.xml", $"<{name}/>");
    }

    [Fact]
    public void Back_leads_from_the_detail_over_the_deck_to_the_battle()
    {
        var deck = Open<TestDeckWindow>();
        Assert.False(IsBattleSeen);
        var detail = Open<TestDetailWindow>();
        // The deck isn't quit when the detail covers it; it merely stops counting as open until
        // the back key uncovers it.
        Assert.Equal((false, true), (deck.IsOpen(false), detail.IsOpen(false)));
        PressBack();
        Assert.Equal((true, false), (deck.IsOpen(false), detail.IsOpen(false)));
        PressBack();
        Assert.True(IsBattleSeen);
    }

    [Fact]
    public void The_strip_above_shows_again_what_the_window_below_had_asked_for()
    {
        Open<TestDeckWindow>();
        var strip = UIManager.Instance.FindOpenedWindow<UiFullScreenTopBar>()!;
        // The deck asks for a cost that isn't there by default; the detail must not inherit it,
        // and going back must restore it.
        strip.SetCostTypes(REWARD_TYPE.PET_EXP, 0);
        Open<TestDetailWindow>();
        Assert.False(strip.Contains(REWARD_TYPE.PET_EXP, 0));
        PressBack();
        Assert.True(strip.Contains(REWARD_TYPE.PET_EXP, 0));
    }

    [Fact]
    public void Windows_that_stay_do_so_unless_they_are_forced()
    {
        var deck = Open<TestDeckWindow>();
        var shop = Open<TestShopWindow>();
        var detail = Open<TestDetailWindow>();
        // Without force the shop stays because of IDontForcedQuit. The other two are closed and
        // remembered, newest first.
        UIManager.Instance.QuitAllFullScreenWindow(isForce: false);
        Assert.True(shop.IsOpen(false));
        Assert.Equal([detail, deck], UIManager.Instance.PopPrevOpenedWindows());
        // Popping hands the remembered windows over once, so a second call finds nothing.
        Assert.Empty(UIManager.Instance.PopPrevOpenedWindows());
        UIManager.Instance.QuitAllFullScreenWindow(isForce: true);
        Assert.True(IsBattleSeen);
    }

    [Fact]
    public void A_scene_that_ends_takes_its_windows_and_their_silence_along()
    {
        Open<TestShopWindow>();
        // The scene goes while the shop is still open and has never been quit, so the manager
        // itself must drop it from its count.
        Scenes.Clear();
        EnterMainScene();
        Assert.Equal(0, UIManager.Instance.GetOpendFullScreenWindowCount());
        var deck = Open<TestDeckWindow>();
        PressBack();
        Assert.False(deck.IsOpen(false));
        // A leftover of the shop would keep the battle covered here even after the deck has
        // closed.
        Assert.True(IsBattleSeen);
    }

    [Fact]
    public void A_window_hushes_the_battle_that_it_covers_not_one_that_is_seen_beside_it()
    {
        float Hear()
        {
            // The volume is read after a frame has run, so that the window or the new screen size
            // can take effect.
            Frames(1);
            return SoundManager.Instance.EffectVolume;
        }
        var loud = Hear();
        try
        {
            Open<TestShopWindow>();
            Assert.Equal(loud / 4, Hear());
            // On a wide screen the battle is seen beside the window and keeps its full volume; on
            // the tall one the window covers it again and a quarter remains.
            Display.Fit(1600, 900);
            Assert.Equal(loud, Hear());
            Display.Fit(540, 960);
            Assert.Equal(loud / 4, Hear());
        }
        finally
        {
            // The display is shared by the tests, so its size is put back even when an assertion
            // above fails.
            Display.Fake(new Vector2(1080, 1920));
        }
    }

    [Fact]
    public void A_question_that_is_closing_cannot_be_closed_again()
    {
        var deck = Open<TestDeckWindow>();
        var question = Open<TestQuestionWindow>();
        var answers = 0;
        question.SetQuitCallBack(() => answers++);
        Assert.InRange(question.Owner.Get<CanvasGroup>()!.Alpha, 0, 0.9f);   // with its shade it fades in, whatever its template says
        // The first press starts the closing, yet the question stays listed while it fades. The
        // second press must neither answer again nor fall through to the deck.
        PressBack();
        Assert.True(UIManager.Instance.ContainsOpenedWindow(question));
        PressBack();
        Frames(12);
        // Quitting once more after the fade must not call back a second time, so answers stays at
        // 1.
        question.Quit();
        Assert.Equal((1, false, true), (answers, question.IsOpen(false), deck.IsOpen(false)));
        PressBack();
        Assert.True(IsBattleSeen);
    }

    [Fact]
    public void A_window_hears_of_a_change_once_and_only_while_it_is_open()
    {
        var question = Open<TestQuestionWindow>();
        // Open runs RefreshOn again on a window that is already open; the listener must still be
        // called once and not twice.
        question.Open();
        Assert.Equal(1, HearChange());
        question.Quit();   // it still fades
        Assert.Equal(0, HearChange());
        question.Open();
        Assert.Equal(1, HearChange());
        // Destroying the window without Quit must also end its listening, or the event would reach
        // a dead window.
        question.Owner.DestroyNow();
        Assert.Equal(0, HearChange());

        int HearChange()
        {
            // Starts from zero each time, so the result is the number of calls for this one event.
            question.Heard = 0;
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.FRIEND);
            Frames(1);
            return question.Heard;
        }
    }

    [Fact]
    public void Windows_that_were_opened_twice_give_the_back_key_free()
    {
        var asked = 0;
        // Lies beneath all windows and is reached by the back key only when nothing above takes
        // the press.
        EscapeManager.Instance.AddBelow(() => asked++);
        Open<TestDeckWindow>();
        Open<TestDeckWindow>();
        // Loading is switched on twice and off once. The first press is swallowed while it lasts,
        // and a single false must release the key, so the calls aren't counted against each other.
        UiUtil.SetNetworkLoading(true);
        UiUtil.SetNetworkLoading(true);
        PressBack();
        Assert.False(IsBattleSeen);
        UiUtil.SetNetworkLoading(false);
        PressBack();
        Assert.True(IsBattleSeen);
        // The deck was opened twice but closed with one press, so this press already reaches the
        // action at the bottom.
        PressBack();
        Assert.Equal(1, asked);
    }

    [Fact]
    public void A_question_stays_until_it_is_answered_and_the_back_key_says_no()
    {
        var answers = new List<bool>();
        // An action that does nothing is on the back key's stack before the question opens; the
        // question must still get the press.
        EscapeManager.Instance.AddEmptyAction("a story below");
        UiUtil.SetMessage("Really?", "", answers.Add, MessageWindowType.TwoButton);
        // The second text of the message is empty, and an empty text must not stay visible in the
        // window.
        Assert.DoesNotContain(UiMessagePopupWindow.Instance!.Owner.GetAllBelow<RichText>(), static text => text.Owner.ActiveInHierarchy && text.Text.Length == 0);
        // A plain message must not replace a question that waits for its answer, or the callback
        // would never be called.
        UiUtil.SetMessage("Connected again", "");
        Assert.Equal("Really?", UiMessagePopupWindow.Instance!.Message);
        PressBack();
        Assert.Equal([false], answers);
    }

    [Fact]
    public void A_double_click_answers_only_the_first_of_two_questions()
    {
        var answers = new List<string>();
        UiUtil.Ask("Leave the guild?", () =>
        {
            answers.Add("yes");
            UiUtil.Ask("And lose the prize?", () => answers.Add("even so"));
        });
        // The button is found by its text among the visible ones. The same object serves both
        // questions, because the window is used again.
        var ok = UiMessagePopupWindow.Instance!.Owner.GetAllBelow<Button>().First(
            static button => button.Owner.ActiveInHierarchy && button.Owner.GetBelow<RichText>()?.Text == BuiltInStringId.OK).Owner;
        var pointer = new Pointer(() => Frames(1));
        pointer.Click(ok);
        // By now the second question has taken the place of the first under the pointer, so this
        // click must be ignored; after thirty frames a click counts again.
        pointer.Click(ok);
        Assert.Equal(["yes"], answers);
        Frames(30);
        pointer.Click(ok);
        Assert.Equal(["yes", "even so"], answers);
    }

    [Fact]
    public void The_back_key_closes_a_message_before_what_opened_beneath_it()
    {
        // The message opens before the deck, so the order of opening alone would make the back key
        // close the deck first.
        UiUtil.SetMessage("Connected again", "");
        var deck = Open<TestDeckWindow>();
        PressBack();
        Assert.Equal((false, true), (UiMessagePopupWindow.IsOpened, deck.IsOpen(false)));
        PressBack();
        Assert.False(deck.IsOpen(false));
    }

    [Fact]
    public void The_back_key_closes_an_open_choice_before_its_window()
    {
        var deck = Open<TestDeckWindow>();
        var choice = SceneObject.ForCanvas("choice", deck.Owner).Add<Dropdown>();
        choice.SetOptions([new("By grade"), new("By level")]);
        choice.Open();
        PressBack();
        // The open list takes the press for itself, so the deck needs another one.
        Assert.Equal((null, true), (choice.OpenList, deck.IsOpen(false)));
        var list = SceneObject.ForCanvas("list", deck.Owner);
        // A UiDroppedList takes part in the same way, but it is closed by switching its object
        // off.
        list.Add<UiDroppedList>();
        PressBack();
        Assert.Equal((false, true), (list.ActiveSelf, deck.IsOpen(false)));
        PressBack();
        Assert.False(deck.IsOpen(false));
    }

    [Fact]
    public void What_the_player_is_told_last_lies_on_top()
    {
        UiUtil.SetSimpleMessage("Not enough gold");
        UiUtil.SetMessage("Really?", "");
        // The line is already showing beneath the question; saying it again must move it to the
        // end of the canvas, where the last child is drawn on top.
        UiUtil.SetSimpleMessage("Not enough gold");
        Assert.Equal(UiSimpleMessagePopupWindow.Instance!.Owner, UiUtil.GetUiStaticCanvas().Children[^1]);
    }

    [Theory]
    [InlineData("Sold", false)]
    [InlineData("The advertisement isn't ready. Please try again soon.", true)]
    public void A_line_that_is_repeated_goes_a_second_after_the_last_time_unless_it_takes_longer_to_read(string line, bool isLong)
    {
        // The line is said five times, six frames apart. The first check comes 56 frames after the
        // last time and 80 after the first, so each repetition has to start the time anew.
        for (var i = 0; i < 5; i++)
        {
            UiUtil.SetSimpleMessage(line);
            Frames(6);
        }
        Frames(50);
        Assert.True(UiSimpleMessagePopupWindow.IsOpened);
        // Now 66 frames have passed since the last time: the short line has gone, and the long one
        // still stands.
        Frames(10);
        Assert.Equal(isLong, UiSimpleMessagePopupWindow.IsOpened);
    }

    [Fact]
    public void The_curtain_rises_when_it_was_asked_to()
    {
        var called = 0;
        UiLoadingPopupWindow.PlayBeginLoading();
        UiLoadingPopupWindow.AddEventEndLoading(() => called++);
        Frames(60);
        // The later call with 0 must not cut the delay of 2 short: after 135 frames the curtain is
        // still down, and ten frames later it is up.
        UiLoadingPopupWindow.PlayEndLoading(2);
        UiLoadingPopupWindow.PlayEndLoading(0);
        Frames(135);
        Assert.Equal((true, 0), (UiLoadingPopupWindow.IsLoading, called));
        Frames(10);
        // The callback runs once, and not before loading has ended.
        Assert.Equal((false, 1), (UiLoadingPopupWindow.IsLoading, called));
    }

    /// <summary>
    /// A covered battle loses its bars or its camera, so both have to be there for it to count as
    /// seen.
    /// </summary>
    private static bool IsBattleSeen => UiUtil.GroupHpBar.ActiveInHierarchy && Camera.Main is not null;
}

public sealed class TestDeckWindow : UiPopupWindow, IFullScreen, IAddToEscape;

public sealed class TestDetailWindow : UiPopupWindow, IFullScreen, IAddToEscape;

public sealed class TestPageWindow : UiBaseWindow, IFullScreen, IAddToEscape;

/// <summary>
/// Has no IAddToEscape, unlike the deck and the detail, so the tests close it through UIManager or
/// with its scene.
/// </summary>
public sealed class TestShopWindow : UiPopupWindow, IFullScreen, IDontForcedQuit
{
    /// <summary>
    /// Asks for the battle to be hushed while this window covers it; the test on volume relies on
    /// this.
    /// </summary>
    public bool RequireHalfMute() => true;
}

public sealed class TestQuestionWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    public int Heard { get; set; }

    /// <summary>
    /// Registers at each opening, since quitting ends the registration; Heard lets the tests count
    /// the calls.
    /// </summary>
    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.FRIEND, Hear);
    }

    private void Hear() => Heard++;
}
