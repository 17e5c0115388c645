/*
 * Checks how GameEventManager passes events to observers: their order, changes to the list while
 * an event is being told, and values that stay in an event between two notifications. Observers
 * write their names into a shared list, and Tell sends one WaveClearEvent and returns those names
 * as one string.
 */
namespace Quellmoor.Game.Tests;

public sealed class GameEventTests : BattleTest
{
    private readonly GameEventManager events = GameEventManager.Instance;
    private readonly List<string> heard = [];

    [Fact]
    public void News_reach_everybody_in_the_order_of_their_coming()
    {
        events.AddObserver<WaveClearEvent>(First);
        events.AddObserver<WaveClearEvent>(Second);
        // The same observer may be registered twice and is then told twice. One removal takes away
        // only its earliest entry, which leaves "Second First".
        events.AddObserver<WaveClearEvent>(First);
        Assert.Equal("First Second First", Tell());
        events.RemoveObserver<WaveClearEvent>(First);
        Assert.Equal("Second First", Tell());
        // Removing an observer that was never added for this event must do no harm.
        events.RemoveObserver<BossClearEvent>(First);
        events.Clear();
        Assert.Equal("", Tell());
    }

    [Fact]
    public void Who_leaves_while_listening_makes_the_next_one_miss_it()
    {
        // Once removes itself during its call, so the later entries move up by one and First slips
        // into the place already passed.
        events.AddObserver<WaveClearEvent>(Once);
        events.AddObserver<WaveClearEvent>(First);
        events.AddObserver<WaveClearEvent>(Second);
        Assert.Equal("Once Second", Tell());
        Assert.Equal("First Second", Tell());
    }

    [Fact]
    public void Who_comes_while_it_is_told_hears_it_too()
    {
        events.AddObserver<WaveClearEvent>(_ => events.AddObserver<WaveClearEvent>(Second));
        events.AddObserver<WaveClearEvent>(First);
        Assert.Equal("First Second", Tell());
    }

    [Fact]
    public void What_is_not_said_anew_still_holds()
    {
        var levels = new List<int>();
        events.AddObserver<SkillActiveEvent>(skill => levels.Add(skill.Level));
        events.GetGameEvent<SkillActiveEvent>().SetSkillId(1).SetLevel(7).Notify();
        // The level is not set here, so the 7 of the first notification is heard again.
        events.GetGameEvent<SkillActiveEvent>().SetSkillId(2).Notify();
        Assert.Equal([7, 7], levels);
    }

    /// <summary>
    /// Clears the list first, so the result covers one round only.
    /// </summary>
    private string Tell()
    {
        heard.Clear();
        events.GetGameEvent<WaveClearEvent>().Notify();
        return string.Join(' ', heard);
    }

    private void First() => heard.Add("First");

    private void Second(WaveClearEvent wave) => heard.Add("Second");

    private void Once()
    {
        heard.Add("Once");
        events.RemoveObserver<WaveClearEvent>(Once);
    }
}
