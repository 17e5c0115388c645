using System.Globalization;
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// Gives a player rewards, takes what things cost, and remembers for the answer what was gained and how everything that changed
/// stands now.
/// </summary>
public sealed class Ledger(ServerPlayer player)
{
    private readonly Dictionary<(REWARD_TYPE, int), BigInteger> gained = [];
    private readonly SortedDictionary<PLAYER_PROPERTY_TYPE, string> values = [];
    private readonly List<NetBagData> bags = [];
    private readonly List<NetBagData> raised = [];
    private readonly List<NetMasteryData> masteries = [];
    private readonly List<NetPlayHistoryData> history = [];
    private readonly List<NetOrbEquipmentData> orbs = [];
    private readonly List<NetBenefitData> benefits = [];
    private readonly List<NetDispatchSlotData> errands = [];
    private readonly List<NetOrderBaseData> floors = [];
    private readonly List<NetProgressiveRewardData> progress = [];

    /// <summary>What was gained.</summary>
    public List<NetRewardInfo> Rewards =>
        [.. gained.Select(gain => new NetRewardInfo { type = (int)gain.Key.Item1, idx = gain.Key.Item2, amount = gain.Value.ToDigits() })];

    /// <summary>A good answer that has all its usual parts.</summary>
    public T Answer<T>() where T : NetAnswer, new()
    {
        var answer = new T { resultCode = (int)RESULT_CODE.OK };
        foreach (var field in answer.Fields)
        {
            object? said = field.Name switch
            {
                "rewardList" => Rewards,
                // The client shows the first one; what it has cost comes after it.
                "bagList" => raised.Union(bags).ToList(),
                "masteryList" => masteries,
                "playHistoryList" => history,
                "orbEquipmentList" => orbs,
                "benefitList" => benefits,
                "dispatchSlotList" => errands,
                "orderBaseList" => floors,
                "progressiveRewardList" => progress,
                "dailyQuest" => player.DailyQuest,
                "weeklyQuest" => player.WeeklyQuest,
                "eventQuest" => player.EventQuest,
                "tutorial_idx" => player.Data.tutorial_idx,
                "tutorial_step" => player.Data.tutorial_step,
                "tutorial_repeat" => player.Data.tutorial_repeat,
                // The level stands before the experience, whose receiver looks at it.
                "updatedPlayerProperties" => values.Select(static value => new NetIntStringPairInfo { first = (int)value.Key, second = value.Value }).ToList(),
                _ => null,
            };
            if (said is not null)
                field.SetValue(answer, said);
        }
        return answer;
    }

    public void Add(List<Reward>? rewards, long times = 1)
    {
        foreach (var reward in rewards ?? [])
            Add(reward.RewardType, reward.Index, AmountOf(reward) * times);
    }

    /// <summary>Adds what so many fallen monsters bring: blessings, pets, relics and titles raise their gold and experience.</summary>
    public void AddSpoils(List<Reward>? rewards, long kills)
    {
        var stats = player.GetStats();
        foreach (var reward in rewards ?? [])
        {
            var more = reward.RewardType switch
            {
                REWARD_TYPE.GOLD => stats.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.GOLD_RATIO),
                REWARD_TYPE.EXP => stats.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.EXP_RATIO),
                _ => 0,
            };
            Add(reward.RewardType, reward.Index, AmountOf(reward) * kills * (GameUtil.Ratio + more) / GameUtil.Ratio);
        }
        stats.Clear();
    }

    /// <summary>Whether the player can pay all of it. The same kind may stand there twice.</summary>
    public bool CanPay(params IReadOnlyCollection<Cost> costs) =>
        Sum(costs).TrueForAll(sum => sum.Amount >= 0 && GetOwned(sum.Type, sum.Idx) >= sum.Amount);

    /// <summary>Pays all of it, or nothing.</summary>
    public bool TryPay(params IReadOnlyCollection<Cost> costs)
    {
        if (!CanPay(costs))
            return false;
        foreach (var (type, idx, amount) in Sum(costs))
            Change(type, idx, -amount);
        return true;
    }

    /// <summary>Sets one of the player's own values.</summary>
    public void Set(PLAYER_PROPERTY_TYPE value, BigInteger amount)
    {
        if (typeof(NetPlayerData).GetField(value.ToString()) is not { } field)
            return;
        var text = values[value] = amount.ToDigits();
        field.SetValue(player.Data.player, Convert.ChangeType(text, field.FieldType, CultureInfo.InvariantCulture));
        player.Change(nameof(NetGetFullPlayerData.player));
    }

    public void SetMastery(MASTERY_TYPE type, int idx, int level)
    {
        var mastery = player.Data.masteryList.FindOrAdd(
            known => known.type == (int)type && known.attr_idx == idx,
            () => new NetMasteryData { pid = player.Pid, type = (int)type, attr_idx = idx });
        mastery.level = level;
        masteries.Add(mastery);
        player.Change(nameof(NetGetFullPlayerData.masteryList));
    }

    /// <summary>Raises something that the player has, or lets it begin again.</summary>
    public void SetGrowth(BAG_TYPE type, NetBagData owned, int level, int rank)
    {
        owned.level = level;
        owned.rank = rank;
        raised.Add(owned);
        player.OpenBag(type);
    }

    /// <summary>Opens a progress to change it. Rules that may still refuse look at <see cref="ServerPlayer.FindProgress"/>.</summary>
    public NetProgressiveRewardData OpenProgress(PROGRESSIVE_REWARD_TYPE type, int idx)
    {
        var known = player.Data.progressiveRewardList.FindOrAdd(
            known => known.type == (int)type && known.attr_idx == idx,
            () => new NetProgressiveRewardData { pid = player.Pid, type = (int)type, attr_idx = idx });
        progress.Add(known);
        player.Change(nameof(NetGetFullPlayerData.progressiveRewardList));
        return known;
    }

    public void SetOrb(ORB_EQUIP_SLOT_TYPE slot, NetOrbEquipmentData? piece)
    {
        var known = player.Data.orbEquipmentList.FindOrAdd(
            orb => orb.slot_type == (int)slot, () => new NetOrbEquipmentData { pid = player.Pid, slot_type = (int)slot });
        known.attr_idx = piece?.attr_idx ?? 0;
        known.level = piece?.level ?? 0;
        known.orb_ability_idx_0 = piece?.orb_ability_idx_0 ?? 0;
        if (!orbs.Contains(known))
            orbs.Add(known);
        player.Change(nameof(NetGetFullPlayerData.orbEquipmentList));
    }

    /// <summary>Heroes went on an errand or came back.</summary>
    public void Note(NetDispatchSlotData errand)
    {
        errands.Add(errand);
        player.Change(nameof(NetGetFullPlayerData.dispatchSlotList));
    }

    /// <summary>Tells the client of a changed floor of the inn.</summary>
    public void Note(NetOrderBaseData floor)
    {
        floors.Add(floor);
        player.Change(nameof(NetGetFullPlayerData.orderBaseList));
    }

    /// <summary>Counts that the player has done something so often again.</summary>
    public void Count(PLAY_HISTORY_TYPE type, long times = 1)
    {
        var counter = player.SetHistory(type, player.GetCount(type) + times);
        if (!history.Contains(counter))
            history.Add(counter);
    }

    private static List<(REWARD_TYPE Type, int Idx, BigInteger Amount)> Sum(IReadOnlyCollection<Cost> costs) =>
    [
        .. costs.GroupBy(static cost => (cost.RewardType, cost.TableId))
            .Select(static same => (same.Key.RewardType, same.Key.TableId, same.Aggregate(BigInteger.Zero, static (sum, cost) => sum + cost.GetBigAmount()))),
    ];

    private static BigInteger AmountOf(Reward reward) => reward.RewardType.IsBigAmount() ? reward.GetBigAmount() : reward.Amount;

    private void Add(REWARD_TYPE type, int idx, BigInteger amount)
    {
        if (amount <= 0)
            return;
        if (Give(type, idx, amount))
            gained[(type, idx)] = gained.GetValueOrDefault((type, idx)) + amount;
        else
            Log.Error($"Nobody can be given {type}");
    }

    /// <summary>Things in a bag and values of the player need no line here. False for what nobody can be given.</summary>
    private bool Give(REWARD_TYPE type, int idx, BigInteger amount) => type switch
    {
        REWARD_TYPE.ORB_TICKET => Change(REWARD_TYPE.ORB_POINT, 0, amount * GameUtil.ORB_POINT_PER_TICKET),
        REWARD_TYPE.BENEFIT => Bless(idx, (int)amount),
        _ => Change(type, idx, amount),
    };

    private BigInteger GetOwned(REWARD_TYPE type, int idx)
    {
        if (type == REWARD_TYPE.DIAMOND)
            return player.Data.player.diamond + player.Data.player.diamond_paid;
        if (Enum.TryParse<BAG_TYPE>(type.ToString(), out var bag))
            return player.FindBag(bag, idx)?.amount ?? 0;
        return FindValue(type) is { } value ? ReadValue(value) : -1;
    }

    private bool Change(REWARD_TYPE type, int idx, BigInteger by)
    {
        if (type == REWARD_TYPE.DIAMOND && by < 0)
        {
            // Those that were paid for go first.
            var paid = BigInteger.Min(-by, player.Data.player.diamond_paid);
            Set(PLAYER_PROPERTY_TYPE.diamond_paid, player.Data.player.diamond_paid - paid);
            Set(PLAYER_PROPERTY_TYPE.diamond, player.Data.player.diamond + by + paid);
            return true;
        }
        if (Enum.TryParse<BAG_TYPE>(type.ToString(), out var bag))
            return ChangeBag(bag, idx, (long)by);
        if (FindValue(type) is not { } value)
            return false;
        Set(value, ReadValue(value) + by);
        return true;
    }

    /// <summary>Rewards that are no things are values of the player with the same name.</summary>
    private static PLAYER_PROPERTY_TYPE? FindValue(REWARD_TYPE type) =>
        Enum.TryParse<PLAYER_PROPERTY_TYPE>(type.ToString().ToLowerInvariant(), out var value) ? value : null;

    private BigInteger ReadValue(PLAYER_PROPERTY_TYPE value) => BigInteger.TryParse(
        Convert.ToString(typeof(NetPlayerData).GetField(value.ToString())!.GetValue(player.Data.player), CultureInfo.InvariantCulture),
        CultureInfo.InvariantCulture, out var amount) ? amount : 0;

    /// <summary>Gives a blessing. One that still runs grows by its length.</summary>
    private bool Bless(int idx, int times)
    {
        if (player.Tables.BenefitTableData.FindData(idx) is not { } row)
            return false;
        var now = player.Now;
        var benefit = player.Data.benefitList.FindOrAdd(known => known.attr_idx == idx, () => new NetBenefitData { pid = player.Pid, attr_idx = idx });
        if (benefit.expire_date <= now)
        {
            benefit.start_date = now;
            benefit.expire_date = now;
            benefit.active_count = 0;
        }
        if (row.minutes == 0)
        {
            benefit.expire_date = GameUtil.Never;
            benefit.infinite = 1;
        }
        else if (benefit.infinite == 0)
        {
            benefit.expire_date = benefit.expire_date.AddMinutes((double)row.minutes * times);
        }
        if (!benefits.Contains(benefit))
            benefits.Add(benefit);
        player.Change(nameof(player.Data.benefitList));
        return true;
    }

    /// <summary>Whether the first of these is the thing itself, and only those that follow are copies of it.</summary>
    private bool IsSomebody(BAG_TYPE type, int idx) => type is BAG_TYPE.HERO or BAG_TYPE.PET
        || type == BAG_TYPE.EQUIPMENT && player.Tables.EquipmentTableData.FindData(idx)?.equip_slot == EQUIP_TYPE.SPECIAL;

    private bool ChangeBag(BAG_TYPE type, int idx, long by)
    {
        if (player.OpenBag(type) is not { } bag)
            return false;
        var owned = bag.Find(thing => thing.attr_idx == idx);
        if (owned is null)
        {
            bag.Add(owned = new NetBagData
            {
                serial_code = player.NextSerial(),
                pid = player.Pid,
                type = (int)type,
                attr_idx = idx,
                rank = 1,
                level = type is BAG_TYPE.RELIC or BAG_TYPE.MONSTER_CARD ? 0 : 1,
            });
            if (IsSomebody(type, idx))
                owned.amount--;
        }
        owned.amount += by;
        if (!bags.Contains(owned))
            bags.Add(owned);
        return true;
    }
}
