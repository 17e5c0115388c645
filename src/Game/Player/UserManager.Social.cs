namespace Quellmoor.Game;

/// <summary>The player among others: on boards, in a guild, in a room.</summary>
public sealed partial class UserManager
{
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

    public RankInfo? FindRankInfo(RANK_TYPE rankType) => RankInfos[(int)rankType];

    public void ApplyRankInfo(int rankType, int rank, string score)
    {
        if (RankInfos.IsValid(rankType))
            RankInfos[rankType] = new RankInfo(rank, score);
    }

    public void ApplyPlayerOverViewData(NetPlayerOverviewData data) => Extensions.Copy(OverviewData ??= new NetPlayerOverviewData(), data);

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

    /// <summary>Sets the player's guild; none when the player has left it.</summary>
    public void SetGuildData(NetGuildData? data)
    {
        GuildHandler.SetMyData(data);
        SetGuildID(data?.guild_id ?? 0, data?.name ?? "", data?.mark ?? 0);
        if (data is not null)
            TutorialManager.Instance.UpdateStep();
        SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    /// <summary>Sets the raid room in which the player is; none when the player has left it.</summary>
    public void SetRoomInfo(RoomInfo? roomInfo)
    {
        RoomInfo = roomInfo;
        UiBattleWindow.Instance?.SetActiveTeamButton(roomInfo is not null);
    }
}
