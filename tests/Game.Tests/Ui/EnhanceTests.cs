/*
 * Tests the helper behind buttons that are held, and the slots that write stats. The helper is
 * made from a template whose attributes name methods of TestEnhanceRow, which notes the steps
 * shown and the amounts paid. Tests press and release the helper directly or through a Pointer and
 * compare both lists. The stat slots are made by MakeStat and read through their visible labels.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Buttons that are held, and the stats that they raise.</summary>
public sealed class EnhanceTests : GameTest
{
    private readonly TestEnhanceRow row;
    private readonly UiEnhanceHelper helper;

    public EnhanceTests()
    {
        InstallContent();
        // Has to come before Templates.Make, which finds TestEnhanceRow by the name of its tag.
        ComponentTypes.Add(typeof(EnhanceTests).Assembly);
        Install($"ui/{nameof(TestEnhanceRow)}.xml",
            $"""<TestEnhanceRow><UiEnhanceHelper _eventVirtualEnhance="OnStep" _eventEnhanceDone="OnDone"/></TestEnhanceRow>""");
        row = Templates.Make(nameof(TestEnhanceRow), UiUtil.GetUiStaticCanvas())!.Get<TestEnhanceRow>()!;
        helper = row.Owner.GetBelow<UiEnhanceHelper>()!;
    }

    /// <summary>
    /// Frames last a sixtieth of a second. Steps report the running total and not the increase, so
    /// a unit of 10 gives 10 and 20, and what is paid equals the last total. A tap ends before the
    /// first step and still pays one unit.
    /// </summary>
    [Theory]
    [InlineData(6, 1, "", "1")]             // a tap
    [InlineData(30, 1, "1 2", "2")]         // half a second: after 0.2 and 0.38 s
    [InlineData(30, 10, "10 20", "20")]
    [InlineData(600, 1, null, null)]        // in the end there is a step in every frame
    public void The_longer_a_button_is_held_the_faster_it_works(int frames, int unit, string? steps, string? paid)
    {
        helper.SetUnit(unit);
        helper.OnPointerDown(new PointerEvent());
        Frames(frames);
        helper.OnPointerUp(new PointerEvent());
        Frames(20);
        // Null stands for the long hold, whose exact number of steps is left open: they must count
        // up from 1 without a gap, be paid in one sum and exceed 400.
        Assert.Equal(steps ?? string.Join(' ', Enumerable.Range(1, row.Steps.Count)), string.Join(' ', row.Steps));
        Assert.Equal(paid ?? row.Steps.Count.ToString(), string.Join(' ', row.Done));
        Assert.True(paid is not null || row.Steps.Count > 400);
    }

    [Fact]
    public void Steps_that_the_player_saw_are_paid_whatever_comes_between()
    {
        helper.OnPointerDown(new PointerEvent());
        Frames(30);
        helper.OnPointerUp(new PointerEvent());
        helper.OnPointerDown(new PointerEvent());
        // The new press settles the earlier one at once, with no frame in between.
        Assert.Equal([2], row.Done);
        Frames(15);
        // The row vanishes while the button is still held. A quarter of a second brought one step,
        // counted from zero again, and it is paid without a release.
        row.Owner.SetActive(false);
        Frames(15);
        Assert.Equal([2, 1], row.Done);
    }

    [Fact]
    public void Who_moves_a_list_by_one_of_its_buttons_buys_nothing()
    {
        // The row is 900 high in a view of 400, so there is something to scroll and the list can
        // take over the drag.
        Install("ui/TestList.xml", $"""
            <ScrollView width="400" height="400"><Column>
              <{nameof(TestEnhanceRow)} height="900"><UiEnhanceHelper with="HitArea" _eventEnhanceDone="OnDone"/></{nameof(TestEnhanceRow)}>
            </Column></ScrollView>
            """);
        var list = Templates.Make("TestList", UiUtil.GetUiStaticCanvas())!;
        Frames(1);
        var bought = list.GetBelow<TestEnhanceRow>()!;
        var pointer = new Pointer(() => Frames(1));
        pointer.Click(list);
        Assert.Equal([1], bought.Done);
        pointer.Press(list);
        // Moving by 60 turns the press into a drag, so Done keeps just the entry of the click
        // before.
        pointer.Move(new Vector2(0, 60));
        pointer.Release();
        Assert.Equal([1], bought.Done);
    }

    /// <summary>
    /// 12345 divided by 10,000 gives 1.23 percent; 250000 is divided by 100 alone and written
    /// without the sign.
    /// </summary>
    [Theory]
    [InlineData(false, 12345, "1.23%")]
    [InlineData(true, 12345, "+1.23%")]
    [InlineData(true, 250000, "+2,500")]    // too long for percents
    public void A_stat_is_written_as_what_it_is(bool isAdded, long hundredths, string text)
    {
        var slot = MakeStat<UiStatSlot>(isAdded);
        slot.SetStatPercent(STAT_TYPE.CRI_RATIO, hundredths);
        Assert.Equal(text, Texts(slot)[1]);
        slot.SetEmptyStat(STAT_TYPE.ATK);
        Assert.Equal("-", Texts(slot)[1]);
    }

    [Fact]
    public void At_the_last_level_only_the_present_value_is_left()
    {
        var slot = MakeStat<UiStatPlusSlot>(isAdded: false);
        var attack = new StatParam("[ATK,100,10000,SEQUENCE]");
        slot.SetHasNextLevel(true);
        slot.SetPlusStat(attack, 1);
        Assert.Equal([attack.LevelToValue(1), attack.LevelToValue(2)], Numbers());
        slot.SetHasNextLevel(false);
        // The level passed is the present one. Level 1 shows the values of 1 and 2; without a next
        // level, 2 shows its own alone.
        slot.SetPlusStat(attack, 2);
        Assert.Equal([attack.LevelToValue(2)], Numbers());

        // Leaves out labels that are not plain whole numbers. A value with thousands separators
        // would be dropped too, so the stat has to stay small.
        IEnumerable<long> Numbers() => Texts(slot).Where(static text => long.TryParse(text, out _)).Select(long.Parse);
    }

    private static List<string> Texts(Component shown) =>
        [.. shown.Owner.GetAllBelow<RichText>().Where(static label => label.Owner.ActiveInHierarchy).Select(static label => label.Text)];

    private T MakeStat<T>(bool isAdded) where T : UiStatSlot
    {
        Install("ui/TestStat.xml", $"""<Box><{typeof(T).Name} _isAddedValue="{(isAdded ? "true" : "false")}"/></Box>""");
        return Templates.Make("TestStat", UiUtil.GetUiStaticCanvas())!.GetBelow<T>()!;
    }
}

public sealed class TestEnhanceRow : Component
{
    public List<int> Steps { get; } = [];

    public List<int> Done { get; } = [];

    public void OnStep(int count) => Steps.Add(count);

    public void OnDone(int count) => Done.Add(count);
}
