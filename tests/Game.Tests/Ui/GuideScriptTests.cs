/*
 * Checks how the text of a tutorial step becomes data and is written back by ToText. Each test
 * builds a node from an event type and a text, calls Initialize, which fills Data, and then looks
 * at the result. Two families are covered: guide steps, whose text is tidied on reading, and
 * lessons, whose text must survive unchanged.
 */
using static Quellmoor.Game.TutorialGuideData;

namespace Quellmoor.Game.Tests;

public class GuideScriptTests
{
    /// <summary>
    /// "90/more" is read as a window number and comes back as a name, without the surplus part. A
    /// missing second part of CHANGE_TAB becomes 0, while an empty or unreadable tab number becomes
    /// -1.
    /// </summary>
    [Theory]
    [InlineData(EVENT_TYPE.FOCUS_UI, " 9 /", "9/")]
    [InlineData(EVENT_TYPE.CLICK_BUTTON, "26", "26/")]
    [InlineData(EVENT_TYPE.WAIT_WINDOW, "90/more", "WINDOW_GACHA/")]
    [InlineData(EVENT_TYPE.CHANGE_TAB, "WINDOW_GROWTH/1/", "WINDOW_GROWTH/1/")]
    [InlineData(EVENT_TYPE.CHANGE_TAB, "WINDOW_GROWTH", "WINDOW_GROWTH/0/")]
    [InlineData(EVENT_TYPE.WAIT_SELECT_TAB, "", "-1/")]
    [InlineData(EVENT_TYPE.WAIT_SELECT_SUB_TAB, "x/", "-1/")]
    [InlineData(EVENT_TYPE.WAIT_SELECT_TAB, "3/", "3/")]
    [InlineData(EVENT_TYPE.WAIT_SELECT_SLOT, "anything", null)]
    public void Steps_read_what_they_need_and_keep_the_rest_as_it_is(EVENT_TYPE type, string text, string? written)
    {
        var node = new TutorialGuideNode { EventType = type, Text = text };
        node.Initialize();
        var first = node.Data;
        // A second Initialize must keep the Data object it finds, or Assert.Same fails.
        node.Initialize();
        Assert.Same(first, node.Data);
        Assert.Equal(written, node.Data!.ToText());
    }

    [Theory]
    [InlineData(TutorialData.EVENT_TYPE.DIALOGUE, "Look!/BOTTOM/CENTER/1/")]
    [InlineData(TutorialData.EVENT_TYPE.WAIT_DELAY, "3/")]
    [InlineData(TutorialData.EVENT_TYPE.ENABLE_SKILL, "1/0/0/1/0/0/")]
    [InlineData(TutorialData.EVENT_TYPE.HIDE, "1/0/")]
    [InlineData(TutorialData.EVENT_TYPE.WAIT_ATTACK, "")]
    [InlineData(TutorialData.EVENT_TYPE.WAIT_WINDOW, "WINDOW_GACHA/")]
    [InlineData(TutorialData.EVENT_TYPE.MAX, null)]
    public void Lessons_are_written_as_they_were_read(TutorialData.EVENT_TYPE type, string? text)
    {
        var script = new TutorialScript { Nodes = [new TutorialNode { EventType = type, Text = text ?? "" }] };
        script.Initialize();
        Assert.Equal(text, script.Nodes[0].Data?.ToText());
    }

    /// <summary>
    /// The node is built before the assertion runs, so the exception has to come from Initialize
    /// itself.
    /// </summary>
    [Theory]
    [InlineData(EVENT_TYPE.FOCUS_UI, "QUICK_SLOT_SHOP/")]
    [InlineData(EVENT_TYPE.FOCUS_UI, "")]
    [InlineData(EVENT_TYPE.WAIT_WINDOW, "WINDOW_NOWHERE/")]
    public void A_step_that_leads_nowhere_is_an_error(EVENT_TYPE type, string text) =>
        Assert.ThrowsAny<Exception>(new TutorialGuideNode { EventType = type, Text = text }.Initialize);
}
