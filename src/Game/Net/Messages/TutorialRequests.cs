/*
 * Builds the requests that report progress in missions and endless missions, end them, start a
 * guide and claim the rewards for a number of missions. Each class holds the fields of its answer
 * next to a typed Send, which hands a command name, the callback and named values to the inherited
 * Send. The answer arrives through the callback as an instance of the same class, so its fields
 * are to be read there and not right after Send returns.
 */
namespace Quellmoor.Game;

/// <summary>How far the current mission has come.</summary>
public sealed class NetSetTutorialStep : NetRequest<NetSetTutorialStep>
{
    /// <summary>
    /// The answer spells its names with underscores, while the request below sends "tutorialIdx"
    /// and "step"; the two spellings are not interchangeable.
    /// </summary>
    public int tutorial_idx;
    public int tutorial_step;
    public int tutorial_repeat;

    public void Send(int in_tutorialIdx, int in_step, Action<NetSetTutorialStep> callback) =>
        Send("setTutorialStep", callback, ("tutorialIdx", in_tutorialIdx), ("step", in_step));
}

/// <summary>Ends a mission; the answer names the next one.</summary>
public sealed class NetRewardTutorial : NetRequest<NetRewardTutorial>
{
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    /// <summary>
    /// Names the mission that follows, so it can differ from the in_tutorialIdx that was sent.
    /// </summary>
    public int tutorial_idx;
    public int tutorial_step;
    public int tutorial_repeat;

    public void Send(int in_tutorialIdx, Action<NetRewardTutorial> callback) => Send("rewardTutorial", callback, ("tutorialIdx", in_tutorialIdx));
}

/// <summary>How far an endless mission has come.</summary>
public sealed class NetSetTutorialInfinityStep : NetRequest<NetSetTutorialInfinityStep>
{
    public int tutorial_idx;
    public int tutorial_step;
    public int tutorial_repeat;

    /// <summary>
    /// Repeat comes before step and both are plain ints, so swapped arguments still compile:
    /// Send(3, 2, 5, callback) sends tutorialInfinityIdx 3, repeat 2 and step 5.
    /// </summary>
    public void Send(int in_tutorialInfinityIdx, int in_repeat, int in_step, Action<NetSetTutorialInfinityStep> callback) =>
        Send("setTutorialInfinityStep", callback,
            ("tutorialInfinityIdx", in_tutorialInfinityIdx), ("repeat", in_repeat), ("step", in_step));
}

/// <summary>Ends an endless mission.</summary>
public sealed class NetRewardTutorialInfinity : NetRequest<NetRewardTutorialInfinity>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    /// <summary>
    /// Shares its name with the field for ordinary missions, although the request calls its index
    /// "tutorialInfinityIdx".
    /// </summary>
    public int tutorial_idx;
    public int tutorial_step;
    public int tutorial_repeat;

    /// <summary>
    /// Sends the repeat along with the index but no step, unlike the progress report above.
    /// </summary>
    public void Send(int in_tutorialInfinityIdx, int in_repeat, Action<NetRewardTutorialInfinity> callback) =>
        Send("rewardTutorialInfinity", callback, ("tutorialInfinityIdx", in_tutorialInfinityIdx), ("repeat", in_repeat));
}

/// <summary>A guide leads the player to a new content.</summary>
public sealed class NetStartGuide : NetRequest<NetStartGuide>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public int guideIdx;

    public void Send(int in_guideIdx, Action<NetStartGuide> callback) => Send("startGuide", callback, ("guideIdx", in_guideIdx));
}

/// <summary>Asks for the rewards for a number of missions: all steps up to this one.</summary>
public sealed class NetReceiveTutorialCountReward : NetGains<NetReceiveTutorialCountReward>
{
    public List<NetProgressiveRewardData> progressiveRewardList;

    /// <summary>
    /// The step is an upper bound and not an amount: 3 asks for the steps up to 3 in a single call.
    /// </summary>
    public void Send(int in_rewardStep, Action<NetReceiveTutorialCountReward> callback) =>
        Send("receiveTutorialCountReward", callback, ("rewardStep", in_rewardStep));
}
