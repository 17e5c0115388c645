using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The notice board: a file beside the content that the server gives out. Its pictures have an address, or the name of one of the game's: those
/// come from this server.
/// </summary>
internal sealed class NoticeRules(GameServer server, string content)
{
    public static readonly AuthoredFile<List<NetNoticeBoardData>> Board =
        new("notices.json", static text => JsonSerializer.Deserialize<List<NetNoticeBoardData>>(text, NetJson.Options)!);

    private const string Pictures = "pictures", PictureEnding = ".webp";

    private readonly List<NetNoticeBoardData> notices = Board.Read(content);

    /// <summary>The files that clients may ask for.</summary>
    public IEnumerable<string> FindPictures() => notices.Select(static notice => notice.img_url)
        .Concat(server.Tables.EventTableData.Infos.Select(static festival => festival.image_tab)).Distinct()
        .Select(name => Path.Combine(content, Pictures, name + PictureEnding)).Where(File.Exists);

    public IEnumerable<(string, PlayerRule)> All() => [("getNotices", GetNotices)];

    /// <summary>The notices that were posted in that time, each with its languages.</summary>
    public IEnumerable<IGrouping<int, NetNoticeBoardData>> PostedBetween(DateTime since, DateTime now) =>
        notices.Where(notice => notice.reg_date > since && notice.reg_date <= now).GroupBy(static notice => notice.order_id);

    /// <summary>Gives the notices, but for those of a later day: they would stay new, however often they are read.</summary>
    private NetAnswer GetNotices(ServerPlayer player, JsonObject ask)
    {
        var home = server.FindSession(player.Pid)?.Home;
        return new NetGetNotices
        {
            resultCode = (int)RESULT_CODE.OK,
            notices = [.. notices.Where(notice => notice.reg_date <= player.Now).Concat(player.Tables.EventTableData.Infos
                .Where(festival => SeasonEvents.IsOn(festival, player.Now)).SelectMany(festival => Write(player.Tables, festival))).Select(Illustrate)],
        };

        NetNoticeBoardData Illustrate(NetNoticeBoardData notice)
        {
            if (notice.img_url.Length == 0 || notice.img_url.Contains("://"))
                return notice;
            var illustrated = new NetNoticeBoardData();
            Extensions.Copy(illustrated, notice);
            illustrated.img_url = $"{home}{notice.img_url}{PictureEnding}";
            return illustrated;
        }
    }

    /// <summary>A festival has its place on the board as long as it lasts.</summary>
    private static IEnumerable<NetNoticeBoardData> Write(TableManager tables, EventTable.EventData festival)
    {
        int[] hints = festival.shop_idx == SHOP_TYPE.NONE ? [] : [TextId.FESTIVAL_SHOP, TextId.FESTIVAL_CALENDAR, TextId.FESTIVAL_COINS];
        return Enum.GetValues<LANGUAGE_TYPE>().Select(language => new NetNoticeBoardData
        {
            order_id = festival.idx,
            subject = Say(festival.title_idx, language),
            content = string.Join('\n', [Say(festival.notice_idx, language), "", .. hints.Select(hint => $"• {Say(hint, language)}")]).TrimEnd(),
            img_url = festival.image_tab,
            reg_date = SeasonEvents.GetStart(festival),
            language_type = (int)language,
        });

        string Say(int text, LANGUAGE_TYPE language) => tables.StringTableData.FindData(text)?.ToText(language) ?? "";
    }
}
