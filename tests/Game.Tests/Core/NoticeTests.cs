/*
 * Checks the notices shown to players, the error reports sent to the makers, and the pictures
 * fetched for numbered places. The notice tests feed the managers with data directly and look at
 * what is chosen, marked as new or parsed. The report and picture tests run a local WebServer, let
 * frames pass until the requests have arrived, and then read what the server was sent or asked
 * for.
 */
using System.Text.Json;

namespace Quellmoor.Game.Tests;

/// <summary>What the makers of the game tell the players, and what the program tells the makers.</summary>
public sealed class NoticeTests : GameTest
{
    private static readonly DateTime now = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Notices_come_in_the_players_language()
    {
        LoadTables();
        // The logout lies exactly one day back, the same moment as the date of notice 2, so the
        // comparison is tested at its limit.
        UserManager.Instance.SetPlayerData(new NetPlayerData { last_logout_date = now.AddDays(-1) });
        TimeManager.Instance.SetServerTime(now);
        LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        GameOptionUtil.NoticeTodayNotShow = true;
        var board = NoticeBoardManager.Instance;
        board.InitalizeBoardList(
        [
            Notice(1, LANGUAGE_TYPE.EN, -2), Notice(1, LANGUAGE_TYPE.KR, -2), Notice(2, LANGUAGE_TYPE.EN, -1), Notice(3, LANGUAGE_TYPE.JP, 0),
        ]);
        // Of the two notices with order 1 the Korean one wins. Order 2 exists in English alone and
        // is shown that way, and order 3 is dropped because it has neither language. The higher
        // order comes first.
        Assert.Equal(["2 EN", "1 KR"], board.NoticeBoardList.Select(notice => notice.subject));
        Assert.Equal([true, false], board.NoticeBoardList.Select(board.IsNewNotice));   // one came at the very moment of the logout
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_NOTICE));
        Assert.False(GameOptionUtil.NoticeTodayNotShow);                                // that was said yesterday
        board.UpdateLastSeenDate();
        Assert.False(board.HasNewNotice());
        Assert.False(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_NOTICE));

        // The subject repeats order and language, so the assertion can tell which of two notices
        // with the same order was kept.
        static NetNoticeBoardData Notice(int order, LANGUAGE_TYPE language, int day) =>
            new() { order_id = order, language_type = (int)language, subject = $"{order} {language}", reg_date = now.AddDays(day) };
    }

    /// <summary>
    /// The keys are language numbers, here 0 for Korean and 1 for English. A Korean title with an
    /// empty message stays Korean and is not mixed with the English message. Text that is not JSON
    /// is shown as it stands, and one broken half leaves both halves unparsed. With neither
    /// language there is no notice.
    /// </summary>
    [Theory]
    [InlineData("Hello", "plain", "Hello/plain")]
    [InlineData("""{"0":"안녕","1":"Hello"}""", """{"0":"","1":"World"}""", "안녕/")]
    [InlineData("""{"1":"Hello"}""", """{"1":"World"}""", "Hello/World")]
    [InlineData("""{"4":"やあ"}""", """{"0":" "}""", null)]
    [InlineData("""{"0":"안녕"}""", "{broken", """{"0":"안녕"}/{broken""")]
    public void A_notice_speaks_the_players_language_or_else_English(string title, string message, string? shown) => Assert.Equal(
        shown, OnlineManager.TryParseNotice(title, message, LANGUAGE_TYPE.KR, out var shownTitle, out var shownMessage) ? $"{shownTitle}/{shownMessage}" : null);

    /// <summary>
    /// Without a report server the content server is used unchanged. Port 443 is the default of
    /// https, which a parsed address no longer tells apart from no port, so the written address has
    /// to decide.
    /// </summary>
    [Theory]
    [InlineData("", "https://content.example/")]
    [InlineData("http://reports.example/", "http://reports.example:5555/")]
    [InlineData("https://reports.example:443/", "https://reports.example:443/")]
    public void Error_reports_have_a_port_of_their_own_unless_their_address_names_one(string server, string expected) =>
        Assert.Equal(expected, new SystemEnvironment { ContentServer = "https://content.example/", ReportServer = server }.ReportServerURL);

    [Fact]
    public void Each_error_is_reported_once()
    {
        using var server = new WebServer();
        SystemEnvironment.Instance = new SystemEnvironment { ReportServer = server.Url.TrimEnd('/') };
        LogManager.Instance.InitializeLog();
        // The three messages differ in their number alone and count as one error for the server,
        // while the local log keeps all three.
        for (var i = 0; i < 3; i++)
            Log.Exception(new InvalidOperationException($"the bridge {i} is down"));
        Log.Warning("only a warning");
        LogManager.Instance.SendWebLog("a receipt failed");
        FramesUntil(() => server.Forms.Count >= 2);
        // Further frames give a surplus report the time to arrive before the forms are counted:
        // one for the bridge, one for the receipt, none for the warning.
        Frames(5);
        var form = server.Forms.Single(form => form["debugMsg"].Contains("bridge"));
        Assert.Equal(["type", "name", "date", "uid", "debugMsg", "hashMsg"], form.Keys);
        Assert.Equal(("2000", "", "0"), (form["type"], form["name"], form["uid"]));
        using var report = JsonDocument.Parse(form["debugMsg"]);
        Assert.Equal(14, report.RootElement.EnumerateObject().Count());
        Assert.Equal(JsonValueKind.Null, report.RootElement.GetProperty("CurrentStage").ValueKind);
        // GetRawText compares the hash as it is written in the JSON, so the form field and the
        // report must agree character for character.
        Assert.Equal(form["hashMsg"], report.RootElement.GetProperty("HashCode").GetRawText());
        Assert.Equal(2, server.Forms.Count);
        Assert.Equal(3, TakeErrors().Count);
    }

    [Fact]
    public void A_picture_is_fetched_once_for_its_place()
    {
        using var server = new WebServer();
        var dot = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==");
        for (var i = 0; i < 8; i++)
            server.Files[$"{i}.png"] = dot;
        var answers = new List<bool>();
        for (var i = 0; i < 8; i++)
            Find($"{i}.png", i);                    // more than are fetched at once
        Find("missing.png", 8);
        // A missing picture must answer too, with false; otherwise the ninth answer would not come
        // and the wait would fail.
        FramesUntil(() => answers.Count == 9);
        Assert.Equal(8, answers.Count(found => found));
        PictureSaveManager.DestroyInstance();       // the next start
        PictureManager.DestroyInstance();
        Frames(1);
        server.Asked.Clear();
        answers.Clear();
        Find("0.png", 0);
        Find("1.png", 2);                           // another picture for that place
        File.Delete(Path.Combine(Folder, "SavePicture_3.png"));
        Find("3.png", 3);
        FramesUntil(() => answers.Count == 3);
        Assert.Equal([true, true, true], answers);
        // Picture 0 comes from the saved file. Place 2 held another address and place 3 lost its
        // file, so both are asked for again. Sorting is needed because the requests may arrive in
        // either order.
        Assert.Equal(["1.png", "3.png"], server.Asked.Order());

        void Find(string name, int place) => PictureSaveManager.Instance.FindPicture(server.Url + name, place, (found, _) => answers.Add(found));
    }
}
