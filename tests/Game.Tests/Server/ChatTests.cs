/*
 * Tests of the chat between several connections, made-up companions and the real client. Visitor
 * speaks to the server in raw JSON: Ask waits for the answer, Tell does not, and Hear takes the
 * next message of a kind. Companions talk in the same channels as people, so the tests pick out
 * lines by pid, or by text, before they compare. ServerTime.Ahead stands in for waiting, both for
 * the limit on how fast one may talk and for the pauses between remarks.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What people say reaches those who are there, and those who come later.</summary>
public sealed class ChatTests : NetTest
{
    private const int Hello = 7;

    /// <summary>
    /// Runs before each test, as xUnit makes a new instance for each. KR holds only two so that a
    /// third visitor finds it full. In Talk, a most_stage of 0 sets no upper bound: row 1 is said
    /// from stage 3 on, row 2 from 3 to 20, row 3 from 40 on, and row 4 only as an answer.
    /// </summary>
    public ChatTests() => PublishTables(
        ("ChatChannel", Rows("channel_name|max_user|channel_type", "KR|2|NATIONAL", "GUILD|50|GUILD", "TOWN|50|TOWN")),
        ("String", Rows(
            "idx|korean|english|filipino", $"{Hello}|안녕|Hello|Kumusta", "8|처음|First|Una", "9|끝|Last|Huli", "10|천만에|Any time|Walang anuman")),
        ("Talk", Rows(
            "idx|type|least_stage|most_stage|text_idx", $"1|REMARK|3|0|{Hello}", "2|REMARK|3|20|8", "3|REMARK|40|0|9", "4|ANSWER|3|0|10")));

    [Fact]
    public void Everybody_there_hears_a_line_and_nobody_else()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        using var cat = new Visitor(Port, "Cat");
        // Number 0 leaves the choice to the server. Select runs in the order of the array, so Ann
        // and Bob fill channel 1 and Cat is sent on to 2.
        Assert.Equal([1, 1, 2], ((Visitor[])[ann, bob, cat]).Select(static player => Enter(player, 0)));   // two have room
        // Asking for a full channel by its number is refused and not turned into another one.
        // After it come an unknown name, a channel of type TOWN, which is not entered this way,
        // and a number out of range.
        Assert.Equal(RESULT_CODE.ERR_FULL, Refuse(cat, "KR", 1));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Refuse(cat, "XX", 0));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Refuse(cat, "TOWN", 1));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Refuse(cat, "KR", 900));

        // None of the next three may arrive: Cat sits in channel 2, 101 characters are too long,
        // and blanks say nothing. The line after them must be the first that Bob hears from Ann.
        Say(cat, 1, "I am not there");
        Say(ann, 1, new string('x', 101));
        Say(ann, 1, "   ");
        Say(ann, 1, "<size=200> hm");
        // With the line before, these make five in a row, of which three pass; both "too much" are
        // dropped.
        foreach (var line in (string[])["held up", "as well", "too much", "too much"])
            Say(ann, 1, line);
        // The answer comes when all that she said before has been read.
        var free = ann.Ask("getChannelIndexList", new JsonObject { ["channelName"] = "KR" })["indexList"]!.AsArray();
        // Channel 1 is missing because it is full; 2 is listed because Cat alone leaves room in
        // it.
        Assert.Equal([2, 3, 4, 5, 6], free.Select(static number => (int)number!));
        var first = HearLine(bob, ann.Pid);
        var echo = HearLine(ann, ann.Pid);
        Assert.Equal(("<size=200> hm", "Ann", (int)CHAT_TYPE.USER_CHAT), ((string?)first["message"], (string?)first["name"], (int)first["type"]!));
        // Speaker and listener get the same line under the same number, not a copy numbered for
        // each.
        Assert.Equal((int)first["sequenceId"]!, (int)echo["sequenceId"]!);
        Assert.Equal(["held up", "as well"], (string?[])[Hear(), Hear()]);
        // One second is enough for Ann to be heard again. That "again" is the next line from her
        // proves that the two before it were dropped and not merely held back.
        ServerTime.Ahead += TimeSpan.FromSeconds(1);
        Say(ann, 1, "again");
        Assert.Equal("again", Hear());

        string? Hear() => (string?)HearLine(bob, ann.Pid)["message"];
    }

    [Fact]
    public void Who_comes_finds_what_was_said_meanwhile_and_a_restart_forgets_only_the_town()
    {
        using (var ann = new Visitor(Port, "Ann"))
        {
            Enter(ann, 0);
            ann.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1 });
            ann.Tell("chat", new JsonObject { ["channelName"] = "TOWN", ["channelIndex"] = 1, ["message"] = "in town" });
            Assert.Equal((int)CHAT_TYPE.WORLD_CHAT, (int)HearLine(ann, ann.Pid)["type"]!);
            Say(ann, 1, "on the road");
            // Waiting for her own echo makes sure that the server has dealt with the line before
            // Ann leaves and the server restarts.
            HearLine(ann, ann.Pid);
        }
        Restart();
        ServerTime.Ahead += TimeSpan.FromHours(9);
        using var bob = new Visitor(Port, "Bob");
        Enter(bob, 0);
        var lines = History(bob, "KR");
        // SkipWhile stops at Ann's line and Skip(1) drops it, which leaves only what was said
        // after her.
        var talk = lines.SkipWhile(static line => line.message != "on the road").Skip(1).ToList();
        Assert.Equal(20, talk.Count);
        Assert.All(talk, static line => Assert.Contains(line.message, (string[])["Hello", "First", "Last"]));
        // "Last" belongs to the row that starts at stage 40, so whoever says it must have come
        // that far.
        Assert.All(talk, static line => Assert.True(line.message != "Last" || Companions.StagesOf(Companions.NumberOf(line.pid)!.Value) >= 40));
        // Twenty lines with pauses of two to five minutes span 38 to 95 minutes, far less than the
        // nine hours that passed: the talk of a long silence is limited by number, not spread over
        // all of it.
        Assert.All(talk.Zip(talk.Skip(1)), static pair => Assert.InRange((pair.Second.regDate - pair.First.regDate).TotalSeconds, 120, 300));
        // Numbers rise strictly across the restart too, so a client that asks by lastSequenceId
        // can rely on them.
        Assert.All(lines.Zip(lines.Skip(1)), static pair => Assert.True(pair.Second.sequenceId > pair.First.sequenceId));
        // A second look must find the same lines: talk that was made up for the gap is kept and
        // not drawn anew for each reader.
        Assert.Equal(lines.Select(static line => line.message), History(bob, "KR").Select(static line => line.message));

        bob.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1 });
        Assert.DoesNotContain(History(bob, "TOWN"), static line => line.message == "in town");
    }

    [Fact]
    public void What_is_said_today_comes_after_what_a_clock_that_was_ahead_has_dated()
    {
        ServerTime.Ahead = TimeSpan.FromDays(1);
        using (var ann = new Visitor(Port, "Ann"))
        {
            Enter(ann, 0);
            Say(ann, 1, "tomorrow");
            HearLine(ann, ann.Pid);
        }
        ServerTime.Ahead = default;
        Restart();
        using var bob = new Visitor(Port, "Bob");
        Enter(bob, 0);
        Say(bob, 1, "today");
        HearLine(bob, bob.Pid);
        // The clock has gone back a day between the two lines, yet "today" must bear the later
        // date, or sorting by regDate would put the newest line before an older one.
        Assert.Equal(["tomorrow", "today"], History(bob, "KR").OrderBy(static line => line.regDate).TakeLast(2).Select(static line => line.message));
    }

    [Fact]
    public void Made_up_players_go_on_talking_and_like_to_be_thanked()
    {
        using var ann = new Visitor(Port, "Ann");
        Enter(ann, 0);
        History(ann, "KR");
        for (var i = 0; i < 3; i++)
        {
            // Five minutes is the longest pause between two remarks, so each step must bring one.
            // NumberOf gives null for a pid that is no companion's.
            ServerTime.Ahead += TimeSpan.FromMinutes(5);
            Assert.NotNull(Companions.NumberOf((long)ann.Hear("chat")["chatInfo"]!["pid"]!));
        }
        var answers = 0;
        for (var i = 0; i < 12; i++)
        {
            // Eleven seconds between thanks keep Ann clear of the limit on talking; her echo shows
            // that each line was taken.
            ServerTime.Ahead += TimeSpan.FromSeconds(11);
            Say(ann, 1, "Thank you!");
            HearLine(ann, ann.Pid);
        }
        // A last step lets the answer to the twelfth thanks come due before the answers are
        // counted.
        ServerTime.Ahead += TimeSpan.FromSeconds(11);
        answers = History(ann, "KR").Count(static line => line.message == "Any time");
        // Not each thanks is answered, and none more than once on average, so twelve of them must
        // bring from four to twelve answers.
        Assert.InRange(answers, 4, 12);
    }

    [Theory]
    [InlineData(LANGUAGE_TYPE.KR, "안녕")]
    [InlineData(LANGUAGE_TYPE.PH, "Kumusta")]
    public void The_client_comes_into_its_channel_and_hears_people_in_its_own_language(LANGUAGE_TYPE language, string hello)
    {
        // Set before signing in, so that the lines are shown in this language from the start. The
        // channel stays KR for both languages; only the text that a text_idx leads to differs.
        GameOptionUtil.Language = language;
        SignIn();
        var chat = ChattingManager.Instance;
        FramesUntil(() => chat.GetChatList(CHAT_CHANNEL_CATEGORY.USER)!.Count > 10);
        Assert.Equal(("KR", 1, true), Read(chat.FindChannelData(CHAT_CHANNEL.NATIONAL)!));
        Assert.Contains(chat.GetChatList(CHAT_CHANNEL_CATEGORY.ALL)!, line => line.ChatText == hello);
        OnlineManager.SendEnterChatChannel("KR", 3);
        FramesUntil(() => chat.FindChannelData(CHAT_CHANNEL.NATIONAL)!.ChannelIndex == 3);
        Restart();
        SignIn();
        FramesUntil(() => chat.FindChannelData(CHAT_CHANNEL.NATIONAL)!.ChannelIndex == 3);                 // where he was

        static (string, int, bool) Read(ChatChannelData channel) => (channel.ChannelName, (int)channel.ChannelIndex, channel.IsEnter);
    }

    /// <summary>
    /// Returns the number of the channel that the server has chosen, which differs from the one
    /// asked for when that is 0.
    /// </summary>
    private static int Enter(Visitor player, int number) =>
        (int)player.Ask("enterChatChannel", new JsonObject { ["channelName"] = "KR", ["channelIndex"] = number })["channelIndex"]!;

    private static RESULT_CODE Refuse(Visitor player, string channel, int number) =>
        (RESULT_CODE)(int)player.Ask("enterChatChannel", new JsonObject { ["channelName"] = channel, ["channelIndex"] = number })["resultCode"]!;

    private static void Say(Visitor player, int number, string text) =>
        player.Tell("chat", new JsonObject { ["channelName"] = "KR", ["channelIndex"] = number, ["message"] = text });

    /// <summary>
    /// Reads on until a line from this pid comes. Lines of others are thrown away on the way, so a
    /// test that wants those too must hear them first.
    /// </summary>
    private static JsonObject HearLine(Visitor player, long pid)
    {
        while (true)
        {
            var line = player.Hear("chat")["chatInfo"]!.AsObject();
            if ((long)line["pid"]! == pid)
                return line;
        }
    }

    private static List<NetChatInfo> History(Visitor player, string channel)
    {
        var history = new NetGetChatHistory();
        // Asks for channel 1 from number 0 on, which is everything that the server still gives out
        // of it.
        history.Read(player.Ask("getChatHistory", new JsonObject { ["channelName"] = channel, ["channelIndex"] = 1, ["lastSequenceId"] = 0 }));
        return history.chatList;
    }
}
