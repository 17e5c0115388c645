namespace Quellmoor.Game;

/// <summary>The player among others, and what it bought.</summary>
public sealed partial class UserManager
{
    private const string PURCHASE_RECEIPTS_KEY = "purchase_receipts";

    /// <summary>The player's place on each board; none before the server has told it.</summary>
    public RankInfo?[] RankInfos { get; } = new RankInfo?[(int)RANK_TYPE.MAX];

    public GuildHandler GuildHandler { get; } = new();

    public ContentsInfo ContentsInfo { get; } = new();

    /// <summary>What others see of the player; none before the server has told it.</summary>
    public NetPlayerOverviewData? OverviewData { get; private set; }

    public NetCoopRankInfo? CoopRankInfo { get; private set; }

    public NetCoopServerRankInfo? CoopServerRankInfo { get; private set; }

    /// <summary>The room in which the player waits for others; none is none.</summary>
    public RoomInfo? RoomInfo { get; private set; }

    public int CanReceiveFirstPurchaseReward { get; private set; }

    /// <summary>Packages that are offered for a while, the newest last.</summary>
    public List<NetPurchaseChanceData> PurchaseChanceDatas { get; private set; } = [];

    /// <summary>Purchases that the server has not settled yet.</summary>
    public List<PurchaseReceipt> PurchaseReceipts { get; private set; } = [];

    public NetDailyShopData? DailyShopData { get; private set; }

    public NetPurchaseEventData? PurchaseEventData { get; private set; }

    public DateTime LastDailyShopUpdateTime { get; private set; }

    public RankInfo? FindRankInfo(RANK_TYPE rankType) => RankInfos[(int)rankType];

    public void ApplyRankInfo(int rankType, int rank, string score)
    {
        if (RankInfos.IsValid(rankType))
            RankInfos[rankType] = new RankInfo(rank, score);
    }

    public void ApplyPlayerOverViewData(NetPlayerOverviewData data) => Extensions.Copy(OverviewData ??= new NetPlayerOverviewData(), data);

    public void SetPurchaseEventData(NetPurchaseEventData data) => PurchaseEventData = data;

    public void ApplyCoopRankInfoData(NetCoopRankInfo info) => Extensions.Copy(CoopRankInfo ??= new NetCoopRankInfo(), info);

    public void ApplyCoopServerRankInfoData(NetCoopServerRankInfo info) =>
        Extensions.Copy(CoopServerRankInfo ??= new NetCoopServerRankInfo(), info);

    public bool IsJoinGuild() => PlayerData is { guild_id: not 0 };

    public void SetGuildID(long guildId, string guildName, int guildMark)
    {
        if (PlayerData is { } player)
        {
            player.guild_id = guildId;
            player.guild_name = guildName;
            player.guild_mark = guildMark;
        }
        NotificationManager.Instance.RefreshGuild();
    }

    /// <summary>None when the player has left its guild.</summary>
    public void SetGuildData(NetGuildData? data)
    {
        GuildHandler.SetMyData(data);
        SetGuildID(data?.guild_id ?? 0, data?.name ?? "", data?.mark ?? 0);
        if (data is not null)
            TutorialManager.Instance.UpdateStep();
        SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    /// <summary>None when the player has left it.</summary>
    public void SetRoomInfo(RoomInfo? roomInfo)
    {
        RoomInfo = roomInfo;
        UiBattleWindow.Instance?.SetActiveTeamButton(roomInfo is not null);
    }

    /// <summary>It is on the disk before anybody hears of it.</summary>
    public void AddPurchaseReceipt(int purchaseId, string receipt)
    {
        if (PurchaseReceipts.Exists(kept => kept.Receipt == receipt))
            return;
        PurchaseReceipts.Add(new PurchaseReceipt(purchaseId, receipt));
        SavePurchaseReceipts();
    }

    /// <summary>Whether it was still there: several answers may settle the same purchase.</summary>
    public bool RemovePurchaseReceipt(string receipt)
    {
        if (PurchaseReceipts.FindIndex(kept => kept.Receipt == receipt) is not (>= 0 and var place))
            return false;
        PurchaseReceipts.RemoveAt(place);
        SavePurchaseReceipts();
        return true;
    }

    public void SavePurchaseReceipts() => ES3Util.SavePlayerInfo(Pid, PURCHASE_RECEIPTS_KEY, PurchaseReceipts);

    /// <summary>A file that cannot be read keeps nobody from playing.</summary>
    public void LoadPurchaseReceipts()
    {
        try
        {
            PurchaseReceipts = ES3Util.LoadPlayerInfo(Pid, PURCHASE_RECEIPTS_KEY, PurchaseReceipts);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Open purchases are forgotten: {exception.Message}");
        }
    }

    public void SetPurchaseChanceData(List<NetPurchaseChanceData> value) => PurchaseChanceDatas = value;

    public void AddPurchaseChance(NetPurchaseChanceData data)
    {
        PurchaseChanceDatas.Add(data);
        PurchaseManager.Instance.AddChance(data);
    }

    /// <summary>There is a gift for it.</summary>
    public void SetFirstPurchase()
    {
        CanReceiveFirstPurchaseReward = 1;
        UiUtil.RefreshSpecialWidgets();
    }

    public bool IsFirstPurchaseRewarded() => PlayerData is { first_purchase_rewarded: not 0 };

    /// <summary>None forgets the offers of the day.</summary>
    public void CacheDailyShopData(NetDailyShopData? data) => (DailyShopData, LastDailyShopUpdateTime) = (data, TimeManager.Instance.UTCNow);

    public void ApplyDailyShopData(NetDailyShopData data)
    {
        if (DailyShopData is { } known)
            Extensions.Copy(known, data);
        else
            CacheDailyShopData(data);
    }
}
