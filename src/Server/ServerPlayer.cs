using System.Numerics;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>A player in use, and which of its parts changed since they were written.</summary>
public sealed class ServerPlayer(long pid, NetGetFullPlayerData data, GameServer server) : IAccount
{
    private const string AwayNote = "away", GreetingNote = "away_bonus";

    private static readonly HashSet<string> parts = [.. new NetGetFullPlayerData().Fields.Select(static field => field.Name)];

    private readonly HashSet<string> changed = [];

    public long Pid => pid;

    /// <summary>Whether something is not on the disk yet.</summary>
    public bool IsChanged => changed.Count > 0;

    /// <summary>Exactly what a full load gives the client.</summary>
    public NetGetFullPlayerData Data => data;

    /// <summary>What was gained while nobody played, until the client asks for it; none without such a time.</summary>
    public NetGetOfflineRewardInfo? Away
    {
        get => server.Store.ReadNote<NetGetOfflineRewardInfo>(AwayNote, pid);
        set => server.Store.WriteNote(AwayNote, pid, value);
    }

    /// <summary>What the player was greeted with, until it was taken a second time.</summary>
    public NetGetOfflineRewardInfo? Greeting
    {
        get => server.Store.ReadNote<NetGetOfflineRewardInfo>(GreetingNote, pid);
        set => server.Store.WriteNote(GreetingNote, pid, value);
    }

    /// <summary>Whether the player has never left yet.</summary>
    public bool IsHereFirst => data.player.last_logout_date <= DateTime.UnixEpoch;

    public KillClock Kills => new(this, server.Store);

    /// <summary>
    /// When the last stage was entered or the last boss beaten, as far as this server knows: fights go on while a connection is lost, also
    /// because the server ended.
    /// </summary>
    public DateTime LastBattle
    {
        get => server.LastBattles.GetValueOrDefault(pid);
        set => server.LastBattles[pid] = value;
    }

    public DateTime LastDoubt
    {
        get => server.LastDoubts.GetValueOrDefault(pid);
        set => server.LastDoubts[pid] = value;
    }

    /// <summary>Until when its time in the game was counted.</summary>
    public DateTime PlayTimeUntil { get; set; } = data.player.last_login_date;

    public TableManager Tables => server.Tables;

    public DateTime Now => server.Now;

    public NetPlayerData Player => data.player;

    public NetDailyQuestData DailyQuest => data.dailyQuest;

    public NetWeeklyQuestData WeeklyQuest => data.weeklyQuest;

    public NetEventQuestData EventQuest => data.eventQuest;

    public IEnumerable<NetBagData> Heroes => data.heroList;

    /// <summary>The player's stats, as his own client counts them.</summary>
    /// <param name="isOnline">With or against other players.</param>
    public PlayerStatData GetStats(bool isOnline = false) => new(this, data, BenefitRules.FindSchedules(Now), isOnline);

    /// <summary>Marks fields of <see cref="Data"/> as changed.</summary>
    public void Change(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            changed.Add(parts.Contains(name) ? name : throw new ArgumentException($"A player has no {name}: it would not be saved."));
    }

    /// <summary>Marks everything as changed, for whoever does not know what will have.</summary>
    public void ChangeAll() => changed.UnionWith(parts);

    /// <summary>Opens a bag to change it.</summary>
    public List<NetBagData>? OpenBag(BAG_TYPE type)
    {
        if (Bags().FirstOrDefault(bag => bag.Type == type) is not { Name: not null } found)
            return null;
        Change(found.Name);
        return found.Things;
    }

    /// <summary>What a hero wears; nothing at first.</summary>
    public NetHeroEquipData FindHeroEquip(int heroIdx) =>
        data.heroEquipList.Find(equip => equip.hero_idx == heroIdx) ?? new NetHeroEquipData { pid = pid, hero_idx = heroIdx, grade = 1 };

    /// <summary>Opens what a hero wears to change it.</summary>
    public NetHeroEquipData OpenHeroEquip(int heroIdx)
    {
        Change(nameof(data.heroEquipList));
        return data.heroEquipList.FindOrAdd(equip => equip.hero_idx == heroIdx, () => FindHeroEquip(heroIdx));
    }

    /// <summary>A serial number that no other thing of the player has.</summary>
    public long NextSerial() =>
        Bags().SelectMany(static bag => bag.Things).Select(static thing => thing.serial_code).DefaultIfEmpty().Max() + 1;

    public NetBagData? FindBag(BAG_TYPE type, int idx) =>
        Bags().FirstOrDefault(bag => bag.Type == type).Things?.Find(thing => thing.attr_idx == idx);

    /// <summary>How far the player has come with rewards that are taken one after the other; none before the first.</summary>
    public NetProgressiveRewardData? FindProgress(PROGRESSIVE_REWARD_TYPE type, int idx) =>
        data.progressiveRewardList.Find(reward => reward.type == (int)type && reward.attr_idx == idx);

    public long GetCount(PLAY_HISTORY_TYPE type) => data.playHistoryList.Find(history => history.type == (int)type)?.count ?? 0;

    public long GetSummons(GACHA_GROUP_TYPE group) => data.gachaHistoryList.Find(history => history.attr_idx == (int)group)?.total_count ?? 0;

    public int GetClearedStage(int stageGroupIdx) => data.stageClearList.Find(clear => clear.stage_group_idx == stageGroupIdx)?.stage_idx ?? 0;

    public NetOrbEquipmentData? FindOrb(ORB_EQUIP_SLOT_TYPE slot) => data.orbEquipmentList.Find(orb => orb.slot_type == (int)slot);

    public NetTimeStampData? FindTimeStamp(TIME_STAMP_EVENT_TYPE type) => data.timeStampList.Find(stamp => stamp.event_type == (int)type);

    /// <summary>Counts that something was done once more, or for the first time in a new period.</summary>
    public NetTimeStampData UseTimeStamp(TIME_STAMP_EVENT_TYPE type)
    {
        var isNew = TimeStampRules.WillReset(this, type, Now, out _, out _);
        var stamp = data.timeStampList.FindOrAdd(
            stamp => stamp.event_type == (int)type, () => new NetTimeStampData { pid = pid, event_type = (int)type });
        stamp.event_count = isNew ? 1 : stamp.event_count + 1;
        stamp.last_update_date = Now;
        Change(nameof(data.timeStampList));
        return stamp;
    }

    public void SetScore(RANK_TYPE board, BigInteger score) => server.Store.SetScore(RankRules.BoardOf(board), pid, score);

    public void BeginArenaDay() => ArenaRules.BeginDay(server.Store, this);

    public void BeginMissionDay() => new TutorialRules(server).BeginDay(this);

    public long GetPurchases(int purchaseRewardIdx) => PurchaseRules.GetPurchases(server, this, purchaseRewardIdx);

    public int GetMastery(MASTERY_TYPE type, int idx) =>
        data.masteryList.Find(mastery => mastery.type == (int)type && mastery.attr_idx == idx)?.level ?? 0;

    public NetPlayHistoryData SetHistory(PLAY_HISTORY_TYPE type, long count)
    {
        var history = data.playHistoryList.Find(history => history.type == (int)type);
        if (history is null)
            data.playHistoryList.Add(history = new NetPlayHistoryData { pid = pid, type = (int)type });
        else if (history.count == count)
            return history;
        history.count = count;
        Change(nameof(data.playHistoryList));
        return history;
    }

    /// <summary>The player as he lies on the disk. What only this visit knows stays.</summary>
    public ServerPlayer Reload() => new(pid, server.Store.Load(pid), server)
    {
        PlayTimeUntil = PlayTimeUntil,
    };

    public void Save(AccountStore store)
    {
        if (changed.Count == 0)
            return;
        store.Save(pid, data, changed);
        if (changed.Contains(nameof(data.stageClearList)))
            RankRules.Remember(store, this);
        changed.Clear();
    }

    private (BAG_TYPE Type, string Name, List<NetBagData> Things)[] Bags() =>
    [
        (BAG_TYPE.ITEM, nameof(data.itemList), data.itemList),
        (BAG_TYPE.EQUIPMENT, nameof(data.equipmentList), data.equipmentList),
        (BAG_TYPE.TOKEN, nameof(data.tokenList), data.tokenList),
        (BAG_TYPE.HERO, nameof(data.heroList), data.heroList),
        (BAG_TYPE.RELIC, nameof(data.relicList), data.relicList),
        (BAG_TYPE.PET, nameof(data.petList), data.petList),
        (BAG_TYPE.ACHIEVEMENT, nameof(data.achievementList), data.achievementList),
        (BAG_TYPE.PORTRAIT, nameof(data.portraitList), data.portraitList),
        (BAG_TYPE.BORDER, nameof(data.borderList), data.borderList),
        (BAG_TYPE.MONSTER_CARD, nameof(data.monsterCardList), data.monsterCardList),
        (BAG_TYPE.COSTUME, nameof(data.costumeList), data.costumeList),
    ];
}
