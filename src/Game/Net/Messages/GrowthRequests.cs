/*
 * Carries the requests that raise or reset a player's level, stats, training, growth and grade,
 * and the fields for what comes back. Each class names itself as the type argument of NetRequest,
 * so its callback receives that same class with its own answer fields. A public Send takes typed
 * arguments and hands the request name, the callback and named values to the inherited Send. The
 * quoted names are what goes out, so renaming a C# parameter leaves the request unchanged, while
 * changing a string does not.
 */
namespace Quellmoor.Game;

/// <summary>The player has gathered enough experience for the next level.</summary>
public sealed class NetEnhancePlayerLevel : NetRequest<NetEnhancePlayerLevel>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Passes no level, so the request itself does not say which one the player expects to reach.
    /// </summary>
    public void Send(Action<NetEnhancePlayerLevel> callback) => Send("enhancePlayerLevel", callback);
}

/// <summary>The same for several levels at once.</summary>
public sealed class NetEnhanceMultiplePlayerLevel : NetRequest<NetEnhanceMultiplePlayerLevel>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// The target is the level to end on, not how many to add: from level 10, a 13 asks for three.
    /// </summary>
    public void Send(int in_targetLevel, Action<NetEnhanceMultiplePlayerLevel> callback) =>
        Send("enhanceMultiplePlayerLevel", callback, ("targetLevel", in_targetLevel));
}

/// <summary>Raises a stat up to a level.</summary>
public sealed class NetEnhanceStat : NetRequest<NetEnhanceStat>
{
    /// <summary>
    /// Each row names its system in type and its entry in attr_idx, so read both before using
    /// level.
    /// </summary>
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_statEnhanceIdx, int in_targetLevel, Action<NetEnhanceStat> callback) =>
        Send("enhanceStat", callback, ("statEnhanceIdx", in_statEnhanceIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Practises with a weapon up to a level.</summary>
public sealed class NetEnhanceTrainingStat : NetRequest<NetEnhanceTrainingStat>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_trainingStatIdx, int in_targetLevel, Action<NetEnhanceTrainingStat> callback) =>
        Send("enhanceTrainingStat", callback, ("trainingStatIdx", in_trainingStatIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Gives all training points back.</summary>
public sealed class NetResetTrainingStat : NetRequest<NetResetTrainingStat>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Without an index there is no way to reset a single weapon through this request.
    /// </summary>
    public void Send(Action<NetResetTrainingStat> callback) => Send("resetTrainingStat", callback);
}

/// <summary>All weapons of a training rank are mastered.</summary>
public sealed class NetEnhanceTrainingRank : NetRequest<NetEnhanceTrainingRank>
{
    public int trainingRank;

    public void Send(Action<NetEnhanceTrainingRank> callback) => Send("enhanceTrainingRank", callback);
}

/// <summary>Buys steps of a growth track.</summary>
public sealed class NetStatGrowthAcquire : NetRequest<NetStatGrowthAcquire>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Steps are asked for by the level to reach on one track, not by their count.
    /// </summary>
    public void Send(int in_statGrowthIdx, int in_targetLevel, Action<NetStatGrowthAcquire> callback) =>
        Send("statGrowthAcquire", callback, ("statGrowthIdx", in_statGrowthIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Gives all stat points back.</summary>
public sealed class NetStatGrowthReset : NetRequest<NetStatGrowthReset>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(Action<NetStatGrowthReset> callback) => Send("statGrowthReset", callback);
}

/// <summary>The trial for a grade is won.</summary>
public sealed class NetUpgradePlayer : NetRequest<NetUpgradePlayer>
{
    /// <summary>
    /// Send does not copy its argument here, so this field does not show what was asked for.
    /// </summary>
    public int targetGrade;
    public int selectedGrade;
    public List<NetTraitDeckData> traitDeckList;

    public void Send(int in_targetGrade, Action<NetUpgradePlayer> callback) =>
        Send("upgradePlayer", callback, ("targetGrade", in_targetGrade));
}
