namespace Quellmoor.Game;

/// <summary>
/// What the player owns. Answers hold things in their new state; who holds a record sees it change, and the answer's own record is
/// never kept.
/// </summary>
public sealed partial class UserManager
{
    /// <summary>The first of their kind among what came last: when the player sees them as a reward, they are in his bags already.</summary>
    private readonly HashSet<NetBagData> _firstOfKind = [];

    /// <summary>The player's items, by their rows.</summary>
    public Dictionary<int, NetBagData> ItemDatas { get; private set; } = [];

    public Dictionary<int, NetBagData> TokenDatas { get; private set; } = [];

    public List<NetBagData> AchievementItemDatas { get; private set; } = [];

    public List<NetBagData> PortraitDatas { get; private set; } = [];

    public List<NetBagData> BorderDatas { get; private set; } = [];

    /// <summary>New since the start, until the player has looked at them.</summary>
    public HashSet<int> FirstAcquiredHero { get; } = [];

    public HashSet<int> FirstAcquiredPet { get; } = [];

    public HashSet<int> FirstAcquiredPortrait { get; } = [];

    public HashSet<int> FirstAcquiredBorder { get; } = [];

    public void SetItemData(List<NetBagData> items)
    {
        ItemDatas = items.ToDictionary(static item => item.attr_idx);
        items.Clear();
        SetRefreshEvent(REFRESH_EVENT_TYPE.ITEM);
    }

    public void SetTokenData(List<NetBagData> tokens)
    {
        TokenDatas = tokens.ToDictionary(static token => token.attr_idx);
        tokens.Clear();
    }

    public NetBagData? FindBagData(BAG_TYPE bagType, int idx) => FindBag(bagType)?.GetValueOrDefault(idx);

    /// <summary>Kinds of rewards that are things bear the names of their bags.</summary>
    public NetBagData? FindBagData(REWARD_TYPE rewardType, int idx) =>
        Enum.TryParse<BAG_TYPE>(rewardType.ToString(), out var bagType) ? FindBagData(bagType, idx) : null;

    public NetBagData? FindItemBagData(int idx) => ItemDatas.GetValueOrDefault(idx);

    public NetBagData? FindTokenBagData(int idx) => TokenDatas.GetValueOrDefault(idx);

    public NetBagData? FindEquipmentBagData(int idx) => StatData.FindEquipmentBagData(idx);

    public NetBagData? FindHeroBagData(int idx) => StatData.FindHeroBagData(idx);

    public NetBagData? FindRelicBagData(int idx) => StatData.FindRelicBagData(idx);

    public NetBagData? FindPetBagData(int idx) => StatData.FindPetBagData(idx);

    public NetBagData? FindMonsterCardBagData(int idx) => StatData.FindMonsterCardBagData(idx);

    public NetBagData? FindCostumeBagData(int idx) => StatData.FindCostumeBagData(idx);

    public NetBagData? FindBestEquipmentBagData(EQUIP_TYPE equipType) => StatData.FindBestEquipmentBagData(equipType);

    public bool HasAchievementItem(int idx) => AchievementItemDatas.Exists(item => item.attr_idx == idx);

    public bool HasPortraitItem(int idx) => PortraitDatas.Exists(portrait => portrait.attr_idx == idx);

    public bool HasBorderItem(int idx) => BorderDatas.Exists(border => border.attr_idx == idx);

    /// <summary>Whether it is a thing that the player does not have, or has just got for the first time.</summary>
    public bool IsNew(Reward reward) =>
        reward.RewardType.IsIndexType() && (FindBagData(reward.RewardType, reward.Index) is not { } owned || _firstOfKind.Contains(owned));

    public void ApplyBagDatas(List<NetBagData> bagDatas)
    {
        if (bagDatas.Count == 0)
            return;
        _firstOfKind.Clear();
        bagDatas.ForEach(ApplyBagData);
        StatData.ApplyStats(false);
    }

    public void ApplyBagData(NetBagData bagData)
    {
        var type = (BAG_TYPE)bagData.type;
        var idx = bagData.attr_idx;
        if (FindBag(type) is { } bag)
        {
            if (bag.TryGetValue(idx, out var owned))
                Extensions.CopyBagData(owned, bagData);
            else
            {
                AddBagData(bagData);
                _firstOfKind.Add(bag[idx]);
            }
            if (type == BAG_TYPE.EQUIPMENT)
                StatData.UpdateHighestEquipment(idx);
        }
        else if (FindCollected(type) is { } collected && !collected.Exists(thing => thing.attr_idx == idx))
        {
            AddBagData(bagData);
            FollowCollected(type, idx);
        }
        FollowBag(type, idx);
        StatData.SetDirty(true);
    }

    /// <summary>Keeps a copy of what was not there yet.</summary>
    public void AddBagData(NetBagData bagData)
    {
        var type = (BAG_TYPE)bagData.type;
        FindBag(type)?.Add(bagData.attr_idx, CopyOf(bagData));
        FindCollected(type)?.Add(CopyOf(bagData));
        if (type == BAG_TYPE.HERO)
            PurchaseManager.Instance.CheckAcquireHero(bagData.attr_idx);
    }

    /// <summary>Copies into the record that is known, or keeps a new copy.</summary>
    internal static T Merge<T>(List<T> known, Predicate<T> isSame, T data) where T : class, new()
    {
        var record = known.FindOrAdd(isSame, static () => new T());
        Extensions.Copy(record, data);
        return record;
    }

    private static NetBagData CopyOf(NetBagData bagData)
    {
        var copy = new NetBagData { pid = bagData.pid };
        Extensions.CopyBagData(copy, bagData);
        return copy;
    }

    private void FollowCollected(BAG_TYPE type, int idx)
    {
        var isNew = type switch
        {
            BAG_TYPE.PORTRAIT => FirstAcquiredPortrait.Add(idx) || true,
            BAG_TYPE.BORDER => FirstAcquiredBorder.Add(idx),
            _ => false,
        };
        if (isNew)
            NotificationManager.Instance.RefreshProfile();
    }

    private void FollowBag(BAG_TYPE type, int idx)
    {
        switch (type)
        {
            case BAG_TYPE.ITEM: SetRefreshEvent(REFRESH_EVENT_TYPE.ITEM); break;
            case BAG_TYPE.EQUIPMENT:
                NotificationManager.Instance.RefreshHeroSpecialWeapon(idx);
                SetRefreshEvent(REFRESH_EVENT_TYPE.EQUIPMENT);
                break;
            case BAG_TYPE.TOKEN:
                NotificationManager.Instance.RefreshToken(idx);
                SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
                break;
            case BAG_TYPE.HERO:
                NotificationManager.Instance.RefreshHero(idx);
                SetRefreshEvent(REFRESH_EVENT_TYPE.HERO);
                QuestManager.Instance.SetRefresh();
                break;
            case BAG_TYPE.RELIC: NotificationManager.Instance.RefreshRelic(); break;
            case BAG_TYPE.ACHIEVEMENT: QuestManager.Instance.SetRefresh(); break;
        }
    }

    /// <summary>Things of which one can have several, or which grow.</summary>
    private Dictionary<int, NetBagData>? FindBag(BAG_TYPE type) => type switch
    {
        BAG_TYPE.ITEM => ItemDatas,
        BAG_TYPE.EQUIPMENT => StatData.EquipmentDatas,
        BAG_TYPE.TOKEN => TokenDatas,
        BAG_TYPE.HERO => StatData.HeroDatas,
        BAG_TYPE.RELIC => StatData.RelicDatas,
        BAG_TYPE.PET => StatData.PetDatas,
        BAG_TYPE.MONSTER_CARD => StatData.MonsterCardDatas,
        BAG_TYPE.COSTUME => StatData.CostumeDatas,
        _ => null,
    };

    /// <summary>Things that one has or has not, in the order in which they came.</summary>
    private List<NetBagData>? FindCollected(BAG_TYPE type) => type switch
    {
        BAG_TYPE.ACHIEVEMENT => AchievementItemDatas,
        BAG_TYPE.PORTRAIT => PortraitDatas,
        BAG_TYPE.BORDER => BorderDatas,
        _ => null,
    };
}
