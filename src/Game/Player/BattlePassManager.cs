namespace Quellmoor.Game;

/// <summary>Knows the passes and whether one has a reward waiting. Whoever shows them hears of changes once a frame.</summary>
public sealed partial class BattlePassManager : MonoSingleton<BattlePassManager>
{
    private readonly Dictionary<int, BattlePassInfo> _battlePassInfos = [];
    private bool _isDirtyUpdatePass;

    public event Action? Updated;

    public IReadOnlyCollection<BattlePassInfo> Passes => _battlePassInfos.Values;

    /// <summary>Makes the passes anew; called after each full load.</summary>
    public void Initialize(List<NetBattlePassData> datas)
    {
        _battlePassInfos.Clear();
        foreach (var row in TableManager.Instance.CommonBattlePassTableData.Infos)
            _battlePassInfos.TryAdd(row.idx, new BattlePassInfo(row));
        foreach (var row in TableManager.Instance.CommonBattlePassRewardTableData.Infos)
        {
            if (FindBattlePassInfo(row.battle_pass_idx) is { } pass)
                pass.StepDatas.Add(new BattlePassStepData(row.step, row.target_point, FirstOf(row.free_reward_list), FirstOf(row.pay_reward_list)));
            else
                Log.Warning($"Cannot Find BattlePass: {row.battle_pass_idx}");
        }
        datas.ForEach(ApplyBattlePassData);
        SetRefresh();
    }

    public void ApplyBattlePassData(NetBattlePassData data)
    {
        FindBattlePassInfo(data.attr_idx)?.Apply(data);
        SetRefresh();
    }

    public BattlePassInfo? FindBattlePassInfo(int idx) => _battlePassInfos.GetValueOrDefault(idx);

    public bool IsAchieveStep(int idx, int step) => step > 0 && FindBattlePassInfo(idx)?.AchieveStep >= step;

    /// <summary>The place of the first step that can be claimed; -1 when there is none.</summary>
    public int RemainRewardStep(int idx, bool isFree, bool isPaid)
    {
        if (FindBattlePassInfo(idx) is not { } pass)
            return -1;
        var free = isFree ? Find(pass.FreeRewardedStep, static step => step.FreeReward) : -1;
        return free >= 0 || !isPaid || !pass.IsPaid ? free : Find(pass.PaidRewardedStep, static step => step.PaidReward);

        int Find(int from, Func<BattlePassStepData, Reward> rewardOf)
        {
            for (var (i, reached) = (from, pass.AchieveStep); i < reached; i++)
            {
                if (rewardOf(pass.StepDatas[i]).RewardType != REWARD_TYPE.NONE)
                    return i;
            }
            return -1;
        }
    }

    public bool IsRemainAnyReward(int idx) => RemainRewardStep(idx, isFree: true, isPaid: true) >= 0;

    /// <summary>The step at which a window of that pass begins.</summary>
    public int GetScrollStep(int idx) => FindBattlePassInfo(idx) is not { } pass ? 0
        : RemainRewardStep(idx, isFree: true, isPaid: true) is >= 0 and var next ? next
        : pass.IsPaid ? Math.Min(pass.FreeRewardedStep, pass.PaidRewardedStep) : pass.FreeRewardedStep;

    /// <summary>Lets the passes count anew, because something that they count has changed.</summary>
    public void SetRefresh() => _isDirtyUpdatePass = true;

    protected override void OnFrame()
    {
        if (!_isDirtyUpdatePass)
            return;
        _isDirtyUpdatePass = false;
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.TAB_BATTLEPASS, _battlePassInfos.Keys.Any(IsRemainAnyReward));
        Updated?.Invoke();
    }

    private static Reward FirstOf(List<Reward>? rewards) => rewards is [var first, ..] ? first : default;
}
