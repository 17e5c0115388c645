/*
 * Answers the rank windows in place of a server, with the user's own rank and a board of twenty
 * places. Both take score and overview from ScoreOf and Describe, so place 5 shows the user with
 * the same numbers in either answer. Tables, user data and party must be loaded before.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>The first page of a board, with the player among those who lead.</summary>
internal static class SampleRanks
{
    private const int Count = 20;
    private const int MyPlace = 5;
    private const int FarthestStage = 96;
    private const int BestHero = 240;
    /// <summary>
    /// Nine zeros put behind a score as text, which multiplies it by 1,000,000,000 without a number
    /// type that could overflow.
    /// </summary>
    private const string NothingElse = "000000000";

    public static NetGetAtkRank Mine()
    {
        var answer = InstancePoolManager.Instance.AddInstance<NetGetAtkRank>();
        (answer.resultCode, answer.rankType) = ((int)RESULT_CODE.OK, (int)RANK_TYPE.STAGE);
        (answer.rank, answer.score, answer.playerOverviewInfo) = (MyPlace, ScoreOf(MyPlace), Describe(MyPlace));
        return answer;
    }

    public static NetGetRankList Board()
    {
        // Places start at 1, not 0, and the lists below are made from them in this order.
        var places = Enumerable.Range(1, Count).ToList();
        var answer = InstancePoolManager.Instance.AddInstance<NetGetRankList>();
        (answer.resultCode, answer.group_idx) = ((int)RESULT_CODE.OK, UserManager.Instance.PlayerData!.group_idx);
        answer.rankList = places.ConvertAll(static place => new NetRankInfoData
        {
            rank_type = (int)RANK_TYPE.STAGE,
            rank = place,
            pid = Describe(place).pid,
            score = ScoreOf(place),
        });
        answer.playerOverviewList = places.ConvertAll(Describe);
        answer.rankDetailList = places.ConvertAll(static place =>
        {
            var detail = new NetRankDetailInfo();
            var heroes = TableManager.Instance.HeroTableData.Infos.ConvertAll(static hero => hero.idx);
            // A fresh description for each place, because the next line changes it before
            // Companions takes it as the model. The middle number falls by 4 a place, from 236 at
            // place 1 to 160 at place 20.
            var like = SampleAccount.Describe();
            like.hero_list = $"[{heroes[0]},{BestHero - 4 * place},0]";
            Companions.Describe(place, like, heroes, detail);
            return detail;
        });
        return answer;
    }

    /// <summary>
    /// Each place lies three stages behind the one before: place 1 takes row 93 of the stage table,
    /// place 5 row 81, place 20 row 36. The table therefore needs at least 94 rows.
    /// </summary>
    private static string ScoreOf(int place) =>
        $"{TableManager.Instance.StageTableData.Infos[FarthestStage - 3 * place].rank_score}{NothingElse}";

    /// <summary>
    /// Place 5 is the user, the others are companions. Their level is four times the row that
    /// ScoreOf uses, so place 1 has 372 and place 20 has 144. Borders start over when the table has
    /// fewer than there are places.
    /// </summary>
    private static NetPlayerOverviewData Describe(int place) => place == MyPlace ? Me() : new()
    {
        pid = Companions.PidOf(place),
        name = Companions.NameOf(place),
        level = 4 * (FarthestStage - 3 * place),
        portrait_idx = Companions.PortraitOf(place, TableManager.Instance),
        border_idx = TableManager.Instance.BorderTableData.Infos[place % TableManager.Instance.BorderTableData.Infos.Count].idx,
    };

    private static NetPlayerOverviewData Me()
    {
        var player = UserManager.Instance.PlayerData!;
        return new() { pid = UserManager.Instance.Pid, name = player.name, level = player.level, portrait_idx = player.portrait_idx, border_idx = player.border_idx };
    }
}
