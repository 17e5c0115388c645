/*
 * Drives switches, buttons, sliders, dropdowns and templates with a simulated pointer and keyboard
 * and checks what their listeners hear. Listeners append short texts to the shared list told, and
 * most tests compare it with the expected texts in their order. The list is static, so the nested
 * components can write to it too; the constructor empties it, which xUnit runs anew for each test.
 * Tabs builds the group of two switches with which the group tests begin.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class WidgetTests : CanvasTest
{
    private static readonly List<string> told = [];

    public WidgetTests() => told.Clear();

    [Fact]
    public void The_switch_that_was_on_says_so_before_the_new_one()
    {
        var (_, a, b) = Tabs();
        a.IsOn = true;
        told.Clear();
        // Runs while a reports its change. By then b must already be on although its own listener
        // has not been called, hence "B is True" before "B True".
        a.Change.Add(_ => told.Add($"B is {b.IsOn}"));
        Pointer.Click(b.Owner);
        Assert.Equal(["A False", "B is True", "B True", "group 1"], told);
        told.Clear();
        // Clicking the lit tab again, or writing true to it once more, changes nothing, so nobody
        // is told.
        Pointer.Click(b.Owner);
        b.IsOn = true;
        Assert.Empty(told);
        Assert.True(b.IsOn);
    }

    [Fact]
    public void A_switch_written_without_event_still_puts_out_the_others()
    {
        var (group, a, b) = Tabs();
        a.IsOn = true;
        told.Clear();
        // Only the listeners are spared: the group still takes b as its active switch and puts a
        // out.
        b.SetWithoutEvent(true);
        Assert.Empty(told);
        Assert.Equal(b, group.Active);
        Assert.False(a.IsOn);
    }

    [Fact]
    public void A_lit_switch_stays_lit_while_it_is_hidden()
    {
        var (group, a, b) = Tabs();
        b.IsOn = true;
        group.Owner.SetActive(false);
        group.Owner.SetActive(true);
        Assert.Equal(b, group.Active);
        group.Owner.SetActive(false);
        // The rule of one lit switch has to hold even while the whole group is inactive.
        a.IsOn = true;
        Assert.False(b.IsOn);
    }

    [Fact]
    public void Switches_leave_and_join_groups_at_run_time()
    {
        var (group, a, b) = Tabs();
        a.IsOn = true;
        b.Group = null;
        b.IsOn = true;
        Assert.Equal([a], group.Toggles);
        Assert.True(a.IsOn);

        var guest = Box<Toggle>("C", Root, 100, 60);
        guest.Group = group;
        // b comes back lit while a is lit too, and the newcomer wins. The group lists b before
        // guest although guest joined first, so the order is not that of joining.
        b.Group = group;
        Assert.Equal([a, b, guest], group.Toggles);
        Assert.False(a.IsOn);
        guest.IsOn = true;
        Assert.False(b.IsOn);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Only_some_groups_can_be_all_dark(bool allowsAllOff, bool staysOn)
    {
        var (group, a, _) = Tabs();
        group.AllowsAllOff = allowsAllOff;
        a.IsOn = true;
        // A click on the only lit switch puts it out just when the group allows all to be off.
        Pointer.Click(a.Owner);
        Assert.Equal(staysOn, a.IsOn);
    }

    [Fact]
    public void A_locked_tab_gets_its_listeners_back_whole()
    {
        var (_, a, _) = Tabs();
        var kept = a.Change;
        // Swapping the whole event puts the tab's own listener out of reach. The click lights a,
        // the new listener puts it out silently at once, and the group says nothing either. With
        // the kept event back in place, the next click is heard as usual.
        a.Change = new UiEvent<bool>();
        a.Change.Add(isOn => a.SetWithoutEvent(false));
        Pointer.Click(a.Owner);
        Assert.Empty(told);
        Assert.False(a.IsOn);
        a.Change = kept;
        Pointer.Click(a.Owner);
        Assert.Equal(["A True", "group 0"], told);
    }

    [Fact]
    public void Listeners_come_and_go_while_the_event_is_raised()
    {
        var click = new UiEvent();
        void Once()
        {
            told.Add("once");
            // Changes the listeners in the middle of a round. The round under way keeps to those
            // it began with: it tells "once" and "always", and "late" is first heard in the second
            // round, after "always".
            click.Remove(Once);
            click.Add(() => told.Add("late"));
        }
        click.Add(Once);
        click.Add(() => told.Add("always"));
        click.Invoke();
        Assert.Equal(["once", "always"], told);
        click.Invoke();
        Assert.Equal(["once", "always", "always", "late"], told);
        click.Clear();
        click.Invoke();
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void Only_what_can_be_used_reacts()
    {
        var panel = Box("panel", Root, 300, 300);
        var group = panel.Add<CanvasGroup>();
        var button = Box<Button>("button", panel, 100, 100);
        button.Click.Add(() => told.Add("click"));
        // The two locks are tried one at a time: first the group bars an open button, then the
        // button is barred in an open group.
        group.IsInteractable = false;
        Pointer.Click("button");
        button.Interactable = false;
        group.IsInteractable = true;
        Pointer.Click("button");
        Assert.Empty(told);

        button.Interactable = true;
        // The image is larger than the button and made after it, so it takes the click until its
        // own group lets hits through.
        var cover = Box<Image>("cover", Root, 400, 400).Owner;
        Pointer.Click("button");
        Assert.Empty(told);
        cover.Add<CanvasGroup>().BlocksHits = false;
        Pointer.Click("button");
        Assert.Equal(["click"], told);
    }

    [Fact]
    public void A_button_that_is_switched_off_while_held_still_hears_its_release()
    {
        var button = Box<Button>("button", Root, 100, 100);
        // Switches the button off in the middle of the click. The release must still arrive, or
        // whatever began with the press would never end.
        button.Press.Add(() => button.Interactable = false);
        button.Release.Add(() => told.Add("release"));
        Pointer.Click("button");
        Assert.Equal(["release"], told);
    }

    [Fact]
    public void A_picture_gives_way_under_the_finger_and_keeps_its_scale()
    {
        var page = Box<Button>("page", Root, 100, 100);
        page.Owner.Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        Pointer.Press("page");
        // The picture shrinks from the 0.8 that it had, not from 1, and the release must bring
        // back exactly 0.8.
        Assert.InRange(page.Owner.Transform.LocalScale.X, 0.7f, 0.79f);
        Pointer.Release();
        Assert.Equal(0.8f, page.Owner.Transform.LocalScale.X);
    }

    [Theory]
    [InlineData(0.1f, "done 1")]                      // a tap counts once
    [InlineData(0.5f, "step 1, step 2, done 2")]      // after 0.2 and 0.38 seconds
    public void A_held_button_repeats(float seconds, string steps)
    {
        var button = Box<Repeater>("button", Root, 100, 100);
        Pointer.Press("button");
        // Half a second is 50 frames. Steps fall at 0.2 and at 0.2 + 0.18 = 0.38 seconds; the next
        // would come at 0.542, after the release.
        Frames((int)(seconds * 100), 0.01f);
        Pointer.Release();
        // These 0.3 seconds let the routine wake from its last pause, see that the button is up
        // and tell the end.
        Frames(30, 0.01f);
        Assert.Equal(steps, string.Join(", ", told));
        Assert.NotNull(button);
    }

    [Fact]
    public void A_slider_follows_the_finger_between_its_ends()
    {
        var box = Box("slider", Root, 400, 40);
        // The value 30 is written before the range from 10 to 50 is known, and it must still be 30
        // when Build is through.
        var slider = SceneObject.Build(() =>
        {
            var made = box.Add<Slider>();
            // A template writes in any order.
            made.Value = 30;
            made.Max = 50;
            made.Min = 10;
            made.Knob = "slider_knob";
            return box;
        }).Get<Slider>()!;
        Assert.Equal(30, slider.Value);
        slider.Change.Add(value => told.Add($"{value:0}"));
        slider.Press.Add(() => told.Add("press"));
        slider.Release.Add(() => told.Add("release"));
        Pointer.Press("slider");
        // The press in the middle gives 30, which is no change. At 100 the finger is at 300 of
        // 400, so the value is 10 + 0.75 × 40 = 40. It follows although the finger has left the
        // box upwards, and a finger far to the right stops at 50.
        Pointer.Move(new Vector2(100, 300));
        Pointer.Move(new Vector2(1000, 0));
        Pointer.Release();
        Assert.Equal(["press", "40", "50", "release"], told);
        slider.Max = 20;
        Assert.Equal(20, slider.Value);
    }

    [Fact]
    public void A_bar_leaves_the_pointer_to_the_card_round_it()
    {
        var card = Box<Button>("card", Root, 400, 200);
        card.Press.Add(() => told.Add("press"));
        // This slider gets no knob, and a press on its label has to travel up past it to the
        // button of the card.
        var bar = Box("bar", card.Owner, 300, 40).Add<Slider>();
        Box<Image>("label", bar.Owner, 100, 30);
        Pointer.Click("label");
        Assert.Equal(["press"], told);
    }

    [Fact]
    public void A_long_list_opens_at_the_choice()
    {
        WriteTemplate("DropdownItem", "<Toggle height=\"58\" with=\"Image\"><RichText/></Toggle>");
        var dropdown = Box<Dropdown>("dropdown", Root, 300, 60);
        dropdown.SetOptions(Enumerable.Range(1, 30).Select(static level => new DropdownOption($"level {level}")));
        dropdown.SetWithoutEvent(20);
        Pointer.Click("dropdown");
        // The option with index 20 is "level 21". Thirty rows of 58 are 1740 high, and the chosen
        // one must be in reach right after opening, without any scrolling by the test. Choosing it
        // again keeps the value and closes the list.
        Pointer.Click("level 21");
        Assert.Equal(20, dropdown.Value);
        Assert.Null(dropdown.OpenList);
    }

    [Fact]
    public void An_open_list_holds_its_template_and_then_the_options()
    {
        WriteTemplate("DropdownItem", "<Toggle height=\"58\" with=\"Image\"><RichText/></Toggle>");
        var dropdown = Box<Dropdown>("dropdown", Root, 300, 60);
        dropdown.Change.Add(value => told.Add($"chose {value}"));
        dropdown.SetOptions([new("by grade"), new("by level"), new("by power")]);
        dropdown.SetWithoutEvent(1);
        Pointer.Click("dropdown");
        var toggles = dropdown.Owner.GetBelow<Canvas>()!.Owner.GetAllBelow<Toggle>();
        // The first toggle is the template for the rows, which stays inactive and dark. The three
        // options follow, so option 1 is the third entry.
        Assert.Equal([false, true, true, true], toggles.Select(toggle => toggle.Owner.ActiveSelf));
        Assert.Equal([false, false, true, false], toggles.Select(toggle => toggle.IsOn));

        Pointer.Click("by power");
        Assert.Equal(["chose 2"], told);
        Assert.Null(dropdown.OpenList);
        // Choice 2 does not exist among two options, so it falls back to the last one, 1. Nobody
        // is told, as the next comparison of the list shows.
        dropdown.SetOptions([new("by grade"), new("by level")], keepsChoice: true);
        Assert.Equal(1, dropdown.Value);

        // The first Tab and Enter open the list from the keyboard, the second pair picks its first
        // row, which gives "chose 0".
        Pointer.Press(Key.Tab);
        Pointer.Press(Key.Enter);
        Pointer.Press(Key.Tab);
        Pointer.Press(Key.Enter);
        Assert.Equal(["chose 2", "chose 0"], told);

        var behind = Box<Button>("behind", Root, 300, 60, y: 400);
        behind.Click.Add(() => told.Add("behind"));
        Pointer.Click("dropdown");
        // A click beside the list closes it and is used up by that: the button behind hears
        // nothing, and the count stays at 2.
        Pointer.Click("behind");
        Assert.Null(dropdown.OpenList);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void A_template_says_where_widgets_begin_and_tells_nobody()
    {
        WriteTemplate("Options", """
            <OptionsWindow>
              <ToggleGroup change="OnTab"><Toggle change="OnSwitch"/><Toggle isOn="true" change="OnSwitch"/></ToggleGroup>
              <Slider value="7" max="10" change="OnSlide"/>
            </OptionsWindow>
            """);
        var window = Templates.Make("Options", Root)!;
        Assert.Equal(7, window.GetBelow<Slider>()!.Value);
        // The attributes isOn and value are set during the making and reach no listener, so only
        // OnCreated has spoken.
        Assert.Equal(["begin"], told);
        // The template lit the second toggle. It goes out first, then the first one reports itself
        // lit, and the group comes last with number 0.
        window.GetBelow<Toggle>()!.IsOn = true;
        Assert.Equal(["begin", "switch False", "switch True", "tab 0"], told);
        // Clear also removes the listener that the template attached, so the new value is not told
        // and the count stays at 4.
        window.GetBelow<Slider>()!.Change.Clear();
        window.GetBelow<Slider>()!.Value = 3;
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void Who_double_clicks_everything_switches_once_and_presses_twice()
    {
        var toggle = Box<Toggle>("toggle", Root, 100, 100);
        toggle.Change.Add(value => told.Add($"toggle {value}"));
        foreach (var isSwitch in (bool[])[true, false])
        {
            var button = Box<Button>(isSwitch ? "menu" : "step", Root, 100, 100, isSwitch ? 200 : 400);
            button.IsSwitch = isSwitch;
            button.Click.Add(() => told.Add(button.Owner.Name));
        }
        // Clicks come 0.2 seconds apart. The toggle and the button marked as a switch ignore the
        // second click of a pair, the plain button takes both. The toggle is clicked at 1 and 1.2
        // and again at 2.2, by which time a click counts anew; the one at 2.4 is dropped again.
        Pointer.Seconds = 1;
        foreach (var name in (string[])["toggle", "menu", "step", "toggle"])
        {
            Pointer.Click(name);
            Pointer.Seconds += 0.2;
            Pointer.Click(name);
            Pointer.Seconds += 0.2;
        }
        Assert.Equal(["toggle True", "menu", "step", "step", "toggle False"], told);
    }

    [Fact]
    public void Tab_walks_over_the_buttons_in_sight_and_Enter_presses()
    {
        // The first two buttons share one place and the later one covers the earlier, so Tab has
        // to pass over "hidden" and begin with "first".
        foreach (var name in (string[])["hidden", "first", "second"])
            Box<Button>(name, Root, 100, 100, name == "second" ? 200 : 0).Click.Add(() => told.Add(name));
        Pointer.Press(Key.Tab);
        Pointer.Press(Key.Enter);
        // A key that repeats because it is held must not press the button a second time.
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Enter, IsRepeated = true });   // a slow hand
        Pointer.Press(Key.Tab);
        Pointer.Press(Key.Space);
        Pointer.Press(Key.Tab, shift: true);
        Pointer.Press(Key.Enter);
        Assert.Equal(["first", "second", "first"], told);
    }

    [Fact]
    public void Enter_needs_no_Tab_where_the_whole_screen_is_a_button()
    {
        Box<Button>("corner", Root, 100, 100).Click.Add(() => told.Add("corner"));
        Pointer.Press(Key.Enter);
        Assert.Empty(told);
        // This button fills the root, so Enter finds it without Tab. The corner button, with no
        // focus, stays silent as before.
        Box<Button>("screen", Root, Root.Ui.Width, Root.Ui.Height).Click.Add(() => told.Add("screen"));
        Pointer.Press(Key.Enter);
        Assert.Equal(["screen"], told);
    }

    /// <summary>
    /// A is number 0 and B number 1 in what the group tells. With a width of 100 and centres at -60
    /// and 60 they stand 20 apart, so a click meets only one.
    /// </summary>
    private (ToggleGroup Group, Toggle A, Toggle B) Tabs()
    {
        var group = Box("group", Root, 300, 100).Add<ToggleGroup>();
        group.Change.Add(number => told.Add($"group {number}"));
        return (group, Tab("A", group, -60), Tab("B", group, 60));
    }

    private static Toggle Tab(string name, ToggleGroup group, float x)
    {
        var toggle = Box<Toggle>(name, group.Owner, 100, 60, x);
        toggle.Change.Add(isOn => told.Add($"{name} {isOn}"));
        return toggle;
    }

    /// <summary>What an enhance button does while it is held: it gets faster.</summary>
    private sealed class Repeater : Component
    {
        /// <summary>
        /// Steps told during the present hold. Zero at the release means that it was a tap.
        /// </summary>
        private int count;
        private bool isPressed;

        /// <summary>
        /// Down starts the routine, while Up only clears the flag, which the routine notices after
        /// its current pause. If there was a step, the routine tells the end; if there was none, Up
        /// tells "done 1" and the routine stays silent. So a single hold ends with one "done".
        /// </summary>
        protected override void OnCreated()
        {
            var trigger = Owner.Add<EventTrigger>();
            trigger.Down.Add(_ =>
            {
                count = 0;
                isPressed = true;
                StartRoutine(Repeat());
            });
            trigger.Up.Add(_ =>
            {
                isPressed = false;
                if (count == 0)
                    told.Add("done 1");
            });
        }

        private IEnumerator Repeat()
        {
            var pause = 0.2f;
            yield return Wait.Seconds(pause);
            while (isPressed)
            {
                told.Add($"step {++count}");
                pause *= 0.9f;
                yield return Wait.Seconds(pause);
            }
            if (count > 0)
                told.Add($"done {count}");
        }
    }

    /// <summary>
    /// The template text names these private methods in its change attributes. They are found by
    /// name at run time, so a renamed method breaks the template and not the build.
    /// </summary>
    private sealed class OptionsWindow : Component
    {
        protected override void OnCreated() => told.Add("begin");

        private void OnTab(int number) => told.Add($"tab {number}");

        private void OnSwitch(bool isOn) => told.Add($"switch {isOn}");

        private void OnSlide(float value) => told.Add($"slide {value}");
    }
}
