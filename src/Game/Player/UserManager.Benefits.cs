namespace Quellmoor.Game;

/// <summary>Bonuses for a while, and titles.</summary>
public sealed partial class UserManager
{
    private static readonly int[] passBenefits = [1, 2, 3];

    public NetBenefitData? FindBenefitData(int idx) => StatData.FindBenefitData(idx);

    public IEnumerable<NetBenefitData> GetBenefitDatas() => StatData.BenefitDatas.Values;

    public IEnumerable<NetBenefitScheduleData> GetBenefitScheduleDatas() => StatData.BenefitScheduleDatas.Values;

    public void ApplyBenefitDatas(List<NetBenefitData> datas) => datas.ForEach(ApplyBenefitData);

    public void ApplyBenefitData(NetBenefitData data) => ApplyBenefit(StatData.BenefitDatas, data.attr_idx, data, data.expire_date);

    public void ApplyBenefitScheduleDatas(List<NetBenefitScheduleData> datas) => datas.ForEach(ApplyBenefitScheduleData);

    public void ApplyBenefitScheduleData(NetBenefitScheduleData data) =>
        ApplyBenefit(StatData.BenefitScheduleDatas, data.attr_benefit_idx, data, data.end_date);

    /// <summary>Gives who needs no advertisements for ever what others get for them.</summary>
    public void CheckAdBenefitDatas()
    {
        if (!IsAdSkip)
            return;
        foreach (var idx in passBenefits)
        {
            ApplyBenefitData(new NetBenefitData
            {
                attr_idx = idx,
                infinite = 1,
                pid = Pid,
                start_date = DateUtil.GetUTCNow(),
                expire_date = GameUtil.Never,
            });
        }
    }

    public bool HasTitle(int idx) => StatData.HasTitle(idx);

    public void ApplyTitleDatas(List<NetTitleData> datas) => datas.ForEach(ApplyTitleData);

    public void ApplyTitleData(NetTitleData data)
    {
        if (!HasTitle(data.attr_idx))
            AddTitleData(data);
    }

    public void AddTitleData(NetTitleData data)
    {
        StatData.TitleDatas.Add(new NetTitleData { attr_idx = data.attr_idx });
        StatData.SetDirty(true);
    }

    /// <summary>Whether the player may wear the title. Some are everybody's.</summary>
    public bool CanEquipTitle(int idx) =>
        TableManager.Instance.TitleTableData.FindData(idx) is { } title && (title.quest_type == QUEST_TYPE.NONE || HasTitle(idx));

    /// <summary>Waits for the end of each blessing that runs; called after a full load.</summary>
    private void WatchBenefits()
    {
        foreach (var benefit in GetBenefitDatas())
            TimeManager.Instance.AddPassTimeEvent(benefit.expire_date, OnBenefitEnd);
    }

    private void ApplyBenefit<T>(Dictionary<int, T> known, int key, T data, DateTime end) where T : class, new()
    {
        Merge(known, key, data);
        TimeManager.Instance.AddPassTimeEvent(end, OnBenefitEnd);
        OnBenefitEnd(end);
    }

    /// <summary>Counts anew when a blessing has begun or ended, whatever the player looks at.</summary>
    private void OnBenefitEnd(DateTime end)
    {
        SetRefreshEvent(REFRESH_EVENT_TYPE.BENEFIT);
        StatData.SetDirty(true);
    }
}
