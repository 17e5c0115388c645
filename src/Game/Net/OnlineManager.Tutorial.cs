/*
 * Moves missions on, claims their rewards and starts guides. Plain steps are sent and then copied
 * from the answer into UserManager. The mission rewards go through AskOnce and end in EndMission,
 * which applies the gains and then lets GoToMission set and show the next step. SendStartGuide
 * leaves its answer to the caller, who has to pass it to OnReceiveStartGuide for it to count.
 */
using System.Runtime.CompilerServices;

namespace Quellmoor.Game;

/// <summary>Missions and guides, and what they bring.</summary>
public sealed partial class OnlineManager
{
    public void SendSetTutorialStep(int idx, int step) => New<NetSetTutorialStep>().Send(
        idx, step, static ev => Finish(ev, () => UserManager.Instance.ApplyTutorialStep(ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    public void SendSetTutorialInfinityStep(int idx, int repeat, int step) => New<NetSetTutorialInfinityStep>().Send(
        idx, repeat, step, static ev => Finish(ev, () => UserManager.Instance.ApplyTutorialStep(ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    /// <summary>
    /// Ordinary missions go to EndMission with repeat 0, which is also the first key of its table
    /// lookup.
    /// </summary>
    public void SendRewardTutorial(int idx) => AskOnce<NetRewardTutorial>(
        idx, callback => New<NetRewardTutorial>().Send(idx, callback),
        ev => EndMission(ev, idx, 0, () => GoToMission(ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    /// <summary>
    /// The claim is known by the pair: (3, 1) and (3, 2) may be out together, but a second press
    /// for (3, 1) sends nothing while the first is out.
    /// </summary>
    public void SendRewardTutorialInfinity(int idx, int repeat) => AskOnce<NetRewardTutorialInfinity>(
        (idx, repeat), callback => New<NetRewardTutorialInfinity>().Send(idx, repeat, callback),
        ev => EndMission(ev, idx, repeat, () => GoToMission(ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    public void SendReceiveTutorialCountReward(int rewardStep) => New<NetReceiveTutorialCountReward>().Send(rewardStep, ev => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
        UiUtil.RefreshSpecialWidgets();
    }));

    public void SendStartGuide(int guideIdx, Action<NetStartGuide> callback) => New<NetStartGuide>().Send(guideIdx, callback);

    /// <summary>Takes in that a guide has begun. One that the server knows already is no failure.</summary>
    public void OnReceiveStartGuide(NetStartGuide ev)
    {
        // ERR_FULL is sorted out before Finish, which would log it as a warning. Nothing is
        // applied for it either.
        if (ev.resultCode != (int)RESULT_CODE.ERR_FULL)
            Finish(ev, () => UserManager.Instance.Apply(ev));
    }

    /// <summary>
    /// Goes on after a mission. Where the server has counted less than the client, one more is to do until both agree: else it could never end.
    /// </summary>
    private static void EndMission(NetAnswer ev, int idx, int repeat, Action goOn, [CallerMemberName] string operation = "")
    {
        // The name is passed on by hand, so that a warning names the claiming method and not
        // EndMission.
        Finish(ev, () =>
        {
            UserManager.Instance.Apply(ev);
            goOn();
        }, operation);
        // A mission of 5 steps is set back to 4 in TutorialManager, while UserManager stays as it
        // is. Without a table row, or with a step of 0, nothing is set back, so the count cannot
        // fall below 0.
        if (ev.resultCode == (int)RESULT_CODE.ERR_INVALID_TUTORIAL_IDX && TableUtil.GetTutorialData(repeat, idx) is { step: > 0 } mission)
            TutorialManager.Instance.SetTutorial(idx, mission.step - 1, repeat);
    }

    private static void GoToMission(int idx, int step, int repeat)
    {
        // The account copy and TutorialManager both get the new step before IsRemainTutorial is
        // asked and the widgets are redrawn.
        UserManager.Instance.ApplyTutorialStep(idx, step, repeat);
        TutorialManager.Instance.SetTutorial(idx, step, repeat);
        if (!TutorialManager.Instance.IsRemainTutorial())
            UiUtil.SetSimpleMessage(StringId.MISSIONS_DONE);
        UiUtil.RefreshSpecialWidgets();
    }
}
