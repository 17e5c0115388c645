/*
 * Checks that options outlast a restart, and how the evening alarm depends on the general one.
 */
using static Quellmoor.Game.GameOptionUtil;

namespace Quellmoor.Game.Tests;

/// <summary>What the player has chosen on this device.</summary>
public sealed class OptionTests : GameTest
{
    [Fact]
    public void A_choice_is_there_after_the_next_start()
    {
        var skills = new GameOptionInt("Auto_Skill", 1);
        Assert.True(skills.IsOn);
        skills.IsOn = false;
        // The frames let the change be stored before Forget drops what is in memory.
        Frames(2);
        Preferences.Forget();   // a new start
        Assert.False(new GameOptionInt("Auto_Skill", 1).IsOn);
        // A stored 2 is not on, although it is not zero.
        Preferences.Set("Auto_Skill", 2);
        Assert.False(new GameOptionInt("Auto_Skill", 1).IsOn);
    }

    [Fact]
    public void The_evening_hangs_on_the_day()
    {
        PushAlarmOnOff = true;
        EveningPushAlarmOnOff = true;
        PushAlarmOnOff = false;
        // While the general alarm is off this has no effect: the evening choice returns with it.
        EveningPushAlarmOnOff = false;
        PushAlarmOnOff = true;
        Assert.True(EveningPushAlarmOnOff);
        EveningPushAlarmOnOff = false;
        Assert.False(EveningPushAlarmOnOff);
        EveningPushAlarmOnOff = true;
    }
}
