/*
 * Raises the player's level, stats, training, stat growth and grade, and lets the game react to
 * the answers. The two level requests deal with their own answer through RaiseLevel, while the
 * others leave it to the caller's callback. Handlers write the new values first and only then move
 * tutorials, notices and battle points, which are worked out from them. Enhancing a stat or a
 * training stat ends with Release, which clears what EnhanceManager holds for it.
 */
namespace Quellmoor.Game;

/// <summary>The player's own growth. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    private const string RewardSound = "Reward";

    public void SendEnhancePlayerLevel() => New<NetEnhancePlayerLevel>().Send(ev => Finish(ev, () => RaiseLevel(ev.updatedPlayerProperties)));

    /// <summary>
    /// The target only goes out with the request; the level reached is read from the properties in
    /// the answer.
    /// </summary>
    public void SendEnhanceMultiplePlayerLevel(int targetLevel) =>
        New<NetEnhanceMultiplePlayerLevel>().Send(targetLevel, ev => Finish(ev, () => RaiseLevel(ev.updatedPlayerProperties)));

    public void SendEnhanceStat(int in_statEnhanceIdx, int in_targetLevel, Action<NetEnhanceStat> callback) =>
        New<NetEnhanceStat>().Send(in_statEnhanceIdx, in_targetLevel, callback);

    public void SendEnhanceTrainingStat(int in_statIdx, int in_targetLevel, Action<NetEnhanceTrainingStat> callback) =>
        New<NetEnhanceTrainingStat>().Send(in_statIdx, in_targetLevel, callback);

    public void SendResetTrainingStat(Action<NetResetTrainingStat> callback) => New<NetResetTrainingStat>().Send(callback);

    public void SendEnhanceTrainingRank(Action<NetEnhanceTrainingRank> callback) => New<NetEnhanceTrainingRank>().Send(callback);

    public void SendStatGrowthAcquire(int statGrowthIdx, int targetLevel, Action<NetStatGrowthAcquire> callback) =>
        New<NetStatGrowthAcquire>().Send(statGrowthIdx, targetLevel, callback);

    public void SendStatGrowthReset(Action<NetStatGrowthReset> callback) => New<NetStatGrowthReset>().Send(callback);

    /// <summary>Claims a grade, whose trial is won.</summary>
    public void SendUpgradePlayer(int targetGrade, Action<NetUpgradePlayer> callback) => New<NetUpgradePlayer>().Send(targetGrade, callback);

    public void OnReceiveEnhanceStat(NetEnhanceStat ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        // Each mastery is reported under two tutorial types with its index and new level, so a
        // step of either type can move on.
        foreach (var mastery in ev.masteryList)
        {
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.STAT_MASTERY_LEVEL, mastery.attr_idx, mastery.level);
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO, mastery.attr_idx, mastery.level);
        }
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
        // Comes after Apply: freed earlier, the held-back price would count as spendable again
        // before the answer is in the account.
        Release(EnhanceManager.TYPE.STAT, ev.masteryList);
    });

    public void OnReceiveEnhanceTrainingStat(NetEnhanceTrainingStat ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        TutorialManager.Instance.UpdateStep();
        Release(EnhanceManager.TYPE.TRAINING, ev.masteryList);
    });

    public void OnReceiveResetTrainingStat(NetResetTrainingStat ev) => Finish(ev, () => UserManager.Instance.Apply(ev));

    public void OnReceiveEnhanceTrainingRank(NetEnhanceTrainingRank ev) => Finish(ev, () =>
    {
        // ApplyTrainingRank takes no argument, so the rank has to be stored before it is called.
        UserManager.Instance.PlayerData!.training_rank = ev.trainingRank;
        UserManager.Instance.ApplyTrainingRank();
        NotificationManager.Instance.RefreshTraining();
    });

    public void OnReceiveStatGrowthAcquire(NetStatGrowthAcquire ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        // Counts one acquisition, whatever target level was asked for.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.ENHANCE_GROWTH_STAT, 0, 1);
        ShowStatGrowth();
    });

    public void OnReceiveStatGrowthReset(NetStatGrowthReset ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        ShowStatGrowth();
    });

    public void OnReceiveUpgradePlayer(NetUpgradePlayer ev) => Finish(ev, () =>
    {
        var user = UserManager.Instance;
        // The grade is kept both in the player data and in StatData, and both have to be set or
        // they disagree. The selected grade is a value of its own in the answer and may differ
        // from the grade reached.
        user.PlayerData!.grade = ev.targetGrade;
        user.PlayerData.selected_grade = ev.selectedGrade;
        user.StatData.SetPlayerGrade(ev.targetGrade);
        ev.traitDeckList.ForEach(user.SetTraitDeckData);
        TutorialManager.Instance.UpdateStep();
        QuestManager.Instance.SetRefresh();
    });

    private static void RaiseLevel(List<NetIntStringPairInfo> properties)
    {
        UserManager.Instance.UpdatePlayerProperties(properties);
        UserManager.Instance.TryLevelUp();   // experience that came meanwhile may be worth the next one
        // Read from the user data after the update, so a jump from level 10 to 15 is reported
        // once, as 15, and not for each level between.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.PLAYER_LEVEL, 0, UserManager.Instance.Level);
        // A level brings growth stones.
        NotificationManager.Instance.RefreshGrowth();
        UiUtil.PlayLevelBurst();
        SoundManager.Instance.PlayEffectSound(RewardSound);
    }

    /// <summary>
    /// Acquiring and resetting both end here, after Apply, so that costs, the stat notice and the
    /// stat growth screen show the new state.
    /// </summary>
    private static void ShowStatGrowth()
    {
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        NotificationManager.Instance.RefreshStat();
        UiUtil.ShowStatGrowth();
    }

    /// <summary>Frees the price that was held back for what was enhanced, which stands first.</summary>
    private static void Release(EnhanceManager.TYPE type, List<NetMasteryData> masteries)
    {
        // With masteries 7 and 9 in the list, 7 is released and 9 is left alone. An empty list
        // releases nothing.
        if (masteries is [var enhanced, ..])
            EnhanceManager.Instance.Remove(type, enhanced.attr_idx);
    }
}
