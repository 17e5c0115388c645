/*
 * Plays the title's prologue through twice, once to its own end and once skipped, and counts in
 * one shared counter how often the callback handed to StartIntro runs.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What the title tells of how it all began.</summary>
public sealed class PrologueTests : GameTest
{
    [Fact]
    public void It_ends_by_itself_or_when_it_is_skipped_and_can_be_seen_again()
    {
        InstallContent();
        LoadTables();
        var prologue = (UiTitleIntroController)UIManager.Instance.FindOrCreate(nameof(UiTitleIntroController), UiUtil.GetUiStaticCanvas())!;
        var ends = 0;
        prologue.StartIntro(() => ends++);
        // 390 frames of 0.1 seconds make 39 seconds, still running; the next ten reach 40, by
        // which it has closed.
        Frames(390, 0.1f);
        Assert.Equal((0, true), (ends, prologue.IsOpen(true)));
        Frames(10, 0.1f);
        Assert.Equal((1, false), (ends, prologue.IsOpen(true)));

        prologue.StartIntro(() => ends++);
        Frames(100, 0.1f);
        Assert.Equal(1, ends);
        prologue.OnClickSkipButton();
        // The second press must not report the end again: the counter stands at 2, not 3.
        prologue.OnClickSkipButton();
        Assert.Equal((2, false), (ends, prologue.IsOpen(true)));
    }
}
