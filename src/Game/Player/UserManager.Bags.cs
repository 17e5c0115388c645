namespace Quellmoor.Game;

/// <summary>What the player owns and has done. Who holds a record sees it change.</summary>
public sealed partial class UserManager
{
    /// <summary>By the row of the item.</summary>
    public Dictionary<int, NetBagData> ItemDatas { get; private set; } = [];

    public Dictionary<int, NetBagData> TokenDatas { get; private set; } = [];

    public Dictionary<int, NetBagData> AchievementItemDatas { get; private set; } = [];

    public Dictionary<int, NetBagData> PortraitDatas { get; private set; } = [];

    public Dictionary<int, NetBagData> BorderDatas { get; private set; } = [];

    /// <summary>By <see cref="PLAY_HISTORY_TYPE"/>.</summary>
    public Dictionary<int, NetPlayHistoryData> PlayHistoryDatas { get; private set; } = [];

    /// <summary>By <see cref="TIME_STAMP_EVENT_TYPE"/>.</summary>
    public Dictionary<int, NetTimeStampData> TimeStampDatas { get; private set; } = [];

    /// <summary>The highest cleared stage of each group.</summary>
    public Dictionary<int, NetStageClearData> StageClearDatas { get; private set; } = [];

    public long GetPlayHistoryCount(PLAY_HISTORY_TYPE type) => PlayHistoryDatas.GetValueOrDefault((int)type)?.count ?? 0;

    public void ApplyBagDatas(List<NetBagData> bagDatas)
    {
        foreach (var bag in bagDatas)
        {
            if (FindBag((BAG_TYPE)bag.type) is { } owned)
                Apply(owned, bag.attr_idx, bag);
            if (RefreshEventOf((BAG_TYPE)bag.type) is { } refresh)
                SetRefreshEvent(refresh);
        }
        if (bagDatas.Count > 0)
            StatData.ApplyStats(false);
    }

    public void ApplyPlayHistoryDatas(List<NetPlayHistoryData> datas) => datas.ForEach(data => Apply(PlayHistoryDatas, data.type, data));

    public void ApplyStageClearList(List<NetStageClearData> datas) =>
        datas.ForEach(data => Apply(StageClearDatas, data.stage_group_idx, data));

    public void ApplyTimeStamps(List<NetTimeStampData> datas) => datas.ForEach(data => Apply(TimeStampDatas, data.event_type, data));

    public void ApplyBenefitDatas(List<NetBenefitData> datas)
    {
        foreach (var data in datas)
        {
            Apply(StatData.BenefitDatas, data.attr_idx, data);
            SetRefreshEvent(REFRESH_EVENT_TYPE.BENEFIT);
        }
        if (datas.Count > 0)
            StatData.ApplyStats(false);
    }

    private static REFRESH_EVENT_TYPE? RefreshEventOf(BAG_TYPE type) => type switch
    {
        BAG_TYPE.ITEM => REFRESH_EVENT_TYPE.ITEM,
        BAG_TYPE.EQUIPMENT => REFRESH_EVENT_TYPE.EQUIPMENT,
        BAG_TYPE.TOKEN => REFRESH_EVENT_TYPE.COST,
        BAG_TYPE.HERO => REFRESH_EVENT_TYPE.HERO,
        _ => null,
    };

    /// <summary>The answer's own record goes back to the pool with it.</summary>
    private static void Apply<T>(Dictionary<int, T> known, int key, T data) where T : class, new()
    {
        if (!known.TryGetValue(key, out var record))
            known.Add(key, record = new T());
        Extensions.Copy(record, data);
    }

    private Dictionary<int, NetBagData>? FindBag(BAG_TYPE type) => type switch
    {
        BAG_TYPE.ITEM => ItemDatas,
        BAG_TYPE.EQUIPMENT => StatData.EquipmentDatas,
        BAG_TYPE.TOKEN => TokenDatas,
        BAG_TYPE.HERO => StatData.HeroDatas,
        BAG_TYPE.RELIC => StatData.RelicDatas,
        BAG_TYPE.PET => StatData.PetDatas,
        BAG_TYPE.ACHIEVEMENT => AchievementItemDatas,
        BAG_TYPE.PORTRAIT => PortraitDatas,
        BAG_TYPE.BORDER => BorderDatas,
        BAG_TYPE.MONSTER_CARD => StatData.MonsterCardDatas,
        BAG_TYPE.COSTUME => StatData.CostumeDatas,
        _ => null,
    };
}
