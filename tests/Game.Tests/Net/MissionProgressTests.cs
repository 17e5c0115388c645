/*
 * Checks that the progress of a mission reaches the account when steps come one after another,
 * when the line is gone, and when the wish was fulfilled beforehand. Each test publishes a tiny
 * mission table, signs in and drives TutorialManager, then runs frames until the expected step or
 * mission is reached.
 */
namespace Quellmoor.Game.Tests;

/// <summary>How far a mission has come, whoever counts it.</summary>
public sealed class MissionProgressTests : NetTest
{
    [Fact]
    public void What_was_done_in_a_hurry_counts_after_the_next_start()
    {
        const int Pickaxes = 10;
        PublishTables(("Tutorial", Rows("idx|next_idx|reward_list|tutorial_type|target_idx|step", $"10|0|[DIAMOND,1]|USE_MINE_PICKAXE|0|{Pickaxes}")));
        SignIn();
        var user = UserManager.Instance;
        // Hands the account's progress to the manager, so that the steps below are counted from
        // there.
        TutorialManager.Instance.SetTutorial(user.TutorialIdx, user.TutorialStep, user.TutorialRepeat);
        // Nine uses for a mission that asks for ten, so it stays unfinished and its step can still
        // be read.
        for (var used = 1; used < Pickaxes; used++)
        {
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.USE_MINE_PICKAXE, 0, 1);
            Frames(20);
        }
        FramesUntil(() => user.TutorialStep == Pickaxes - 1);
    }

    /// <summary>The battle goes on; when the connection is back, its window looks at the account again.</summary>
    [Fact]
    public void A_mission_that_was_done_while_the_line_was_gone_is_done()
    {
        const int First = 10, Next = 20;
        PublishTables(("Tutorial", Rows("idx|next_idx|reward_list|tutorial_type|target_idx|step",
            $"{First}|{Next}|[DIAMOND,1]|TRY_ARENA|0|1", $"{Next}|0|[DIAMOND,1]|TRY_DISPATCH|0|1")));
        SignIn();
        var missions = TutorialManager.Instance;
        missions.ResumeTutorial();
        // The step is made without a line, so at first the client alone knows of it.
        NetManager.Instance.Disconnect();
        missions.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_ARENA, 0, 1);
        SignIn();
        missions.ResumeTutorial();
        // Mission 20 can follow only if 10 was accepted as done.
        missions.CompleteTutorial();
        FramesUntil(() => missions.GetTutorialIdx() == Next);
    }

    [Fact]
    public void Who_has_turned_on_what_a_mission_asks_for_need_not_turn_it_off_first()
    {
        PublishTables(("Tutorial", Rows("idx|next_idx|reward_list|tutorial_type|target_idx|step", "10|0|[GOLD,1]|CLICK_BOSS_AUTO|0|1")));
        SignIn();
        // Turned on before the mission is resumed: no click follows that could count as the step.
        GameOptionUtil.AutoChallengeBoss = true;
        TutorialManager.Instance.ResumeTutorial();
        FramesUntil(static () => UserManager.Instance.TutorialStep == 1);
    }
}
