using System.Text.Json;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Rooms that wait for raiders, who waits in them, and who is best.</summary>
internal static class SampleRaids
{
    private const int Places = 6;
    private const long Best = 987_654_321_000_000;

    private static readonly (string Korean, string English)[] titles =
    [
        ("같이 실마님 잡으러 가요! 초보 환영해요", "Great Lady Thread, beginners welcome!"), ("서리 어른 빠르게", "Elder Rime, quickly"), ("친구만", "Friends only"),
        ("세 번 연속으로 가실 분", "Three in a row"), ("붉은 숨, 레벨 200부터", "Redbreath, level 200 and up"),
    ];

    public static NetGetRaidInfoList Rooms()
    {
        var answer = InstancePoolManager.Instance.AddInstance<NetGetRaidInfoList>();
        (answer.page, answer.totalPage) = (1, 1);
        answer.list =
        [
            .. titles.Select(static (title, i) => new NetRaidInfo
        {
            roomId = $"{i}",
            roomServerId = "1",
            attrIdx = 1 + i % 3,
            playerMax = Places,
            playerCount = Places - i,
            title = GameOptionUtil.Language == LANGUAGE_TYPE.KR ? title.Korean : title.English,
            leaderName = Companions.NameOf(i),
            locked = i % 2,
            playerInfo = JsonSerializer.Serialize<RaidPlayerInfo[]>([new() { heroIdx = LeaderOf(Raider(i)), level = Companions.LevelOf(i), rank = 1 + i }], NetJson.Options),
        }),
        ];
        return answer;
    }

    /// <summary>The player and four others; two of them are ready.</summary>
    public static List<NetGamePlayerInfo> Guests()
    {
        var player = UserManager.Instance.PlayerData!;
        var me = new NetGamePlayerInfo { pid = player.pid, name = player.name, level = player.level, hero_deck = SampleAccount.Describe().hero_deck };
        var guests = Enumerable.Range(0, Places - 2).Select(Raider).ToList();
        guests.ForEach(guest => guest.ready = (int)(guest.pid % 2));
        return [me, .. guests];
    }

    public static NetGetRankList Board()
    {
        var board = InstancePoolManager.Instance.AddInstance<NetGetRankList>();
        (board.resultCode, board.rankList, board.playerOverviewList, board.rankDetailList) = ((int)RESULT_CODE.OK, [], [], []);
        for (var i = 0; i < Companions.Count; i++)
        {
            var raider = Raider(i);
            board.rankList.Add(new NetRankInfoData { rank = i + 1, pid = raider.pid, score = $"{Best / (i + 1)}" });
            board.playerOverviewList.Add(new NetPlayerOverviewData { pid = raider.pid, name = raider.name, level = raider.level, total_atk = $"{Best / (i + 7)}", border_idx = GameUtil.DEFAULT_BORDER_IDX });
            board.rankDetailList.Add(new NetRankDetailInfo { hero_deck = raider.hero_deck });
        }
        return board;
    }

    private static NetGamePlayerInfo Raider(int number)
    {
        var raider = SampleBattles.Make<NetGamePlayerInfo>(number);
        (raider.pid, raider.name, raider.level) = (Companions.PidOf(number), Companions.NameOf(number), Companions.LevelOf(number));
        return raider;
    }

    private static int LeaderOf(NetGamePlayerInfo raider) =>
        Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(raider.hero_deck)).GetLeaderHeroIndex();
}
