using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>A player in use, and which of its parts changed since they were written.</summary>
public sealed class ServerPlayer(long pid, NetGetFullPlayerData data)
{
    private readonly HashSet<string> changed = [];

    public long Pid => pid;

    /// <summary>Exactly what a full load gives the client.</summary>
    public NetGetFullPlayerData Data => data;

    /// <summary>What was gained while nobody played, until the client has heard of it; none without such a time.</summary>
    public NetGetOfflineRewardInfo? Away { get; set; }

    /// <summary>The same, until it was taken a second time.</summary>
    public NetGetOfflineRewardInfo? AwayBonus { get; set; }

    /// <summary>Names the fields of <see cref="Data"/> that are no longer as they were.</summary>
    public void Change(params ReadOnlySpan<string> parts)
    {
        foreach (var part in parts)
            changed.Add(part);
    }

    /// <summary>Somebody is about to change it.</summary>
    public List<NetBagData>? FindBag(BAG_TYPE type)
    {
        if (Bags().FirstOrDefault(bag => bag.Type == type) is not { Name: not null } found)
            return null;
        Change(found.Name);
        return found.Things;
    }

    /// <summary>No two things of a player have the same.</summary>
    public long NextSerial() =>
        Bags().SelectMany(static bag => bag.Things).Select(static thing => thing.serial_code).DefaultIfEmpty().Max() + 1;

    public long GetHistory(PLAY_HISTORY_TYPE type) => data.playHistoryList.Find(history => history.type == (int)type)?.count ?? 0;

    public NetPlayHistoryData SetHistory(PLAY_HISTORY_TYPE type, long count)
    {
        var history = data.playHistoryList.Find(history => history.type == (int)type);
        if (history is null)
            data.playHistoryList.Add(history = new NetPlayHistoryData { pid = pid, type = (int)type });
        history.count = count;
        Change(nameof(data.playHistoryList));
        return history;
    }

    public void Save(AccountStore store)
    {
        if (changed.Count == 0)
            return;
        store.Save(pid, data, changed);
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
