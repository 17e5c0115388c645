/*
 * Drives the game's chat as a player meets it: lines go into the ChattingManager as if the server
 * had sent them, and the tests then read its category lists or the open window. The helpers Say
 * and SayToGuild feed the manager, Frames lets windows catch up, and List, FirstSeen and Count
 * read the result. Manager, pool and chosen category are shared state that outlives a window, so
 * the constructor sets player, category and channels before a test starts.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>The chat as the player reads it.</summary>
public sealed class ChatWindowTests : WindowTest
{
    private const int Others = 5;
    private const int MostLines = 200;   // of a category; the oldest make room

    /// <summary>
    /// Number of the last line said in this test, which keeps texts, sequence ids and times
    /// distinct over several calls of Say; xUnit makes a new object for each test, so it begins at
    /// 0.
    /// </summary>
    private int lastLine;

    public ChatWindowTests()
    {
        LoadTables(("ChatChannel", Rows("channel_name|channel_type", "KR|NATIONAL")));
        UserManager.Instance.SetPlayerData(new NetPlayerData { pid = 1, name = "Ria" });
        // The category is static, so without this a test would begin with whatever an earlier one
        // had chosen.
        UiChattingPopupWindow.Category = CHAT_CHANNEL_CATEGORY.ALL;
        Chat.InitializeChannel();
    }

    /// <summary>
    /// Reads the instance anew at each use, because one test destroys the manager and must go on
    /// with its successor.
    /// </summary>
    private static ChattingManager Chat => ChattingManager.Instance;

    [Fact]
    public void The_list_ends_with_the_newest_line_and_leaves_readers_in_peace()
    {
        var window = Open<UiChattingPopupWindow>();
        Say(250);
        Assert.Contains("line 250", Texts(window.Owner));
        Assert.Equal(199, List(window).DataCount);

        List(window).SetScrollPosition(3000);
        Frames(2);
        var seen = FirstSeen(List(window));
        // The category is full after 250 lines, so three new ones push out the three oldest while
        // the reader is further up. Neither the text at the edge nor its offset may change.
        Say(3);
        Assert.Equal(seen, FirstSeen(List(window)));
        window.OnClickMoveToLastButton();
        Frames(2);
        Assert.Contains("line 253", Texts(window.Owner));
    }

    [Fact]
    public void The_newest_line_stays_in_sight_when_the_window_becomes_lower()
    {
        Display.Fake(new Vector2(1080, 2300));
        var list = List(Open<UiChattingPopupWindow>());
        // Fills the list to just about nine tenths of the tall window, so that the lines overflow
        // once the window becomes lower.
        do
            Say(1);
        while (list.TotalSize < 0.9f * list.Pannel.Height);
        Display.Fake(new Vector2(1080, 1920));
        Frames(3);
        Assert.True(list.TotalSize > list.Pannel.Height && list.IsScrollEnd);
        Say(1);
        Assert.True(list.IsScrollEnd);
    }

    [Fact]
    public void Old_lines_are_used_again()
    {
        Say(MostLines);
        var used = InstancePoolManager.Instance.UsedCount;
        // Another 800 lines pass through a full category, so a pooled object that was not given
        // back would raise the count.
        Say(4 * MostLines);
        Assert.Equal(used, InstancePoolManager.Instance.UsedCount);
        for (var i = 0; i < 30; i++)
            Chat.AddNetChatInfo(new NetChatInfo { type = (int)CHAT_TYPE.WORLD_CHAT, sequenceId = 5000 + i, pid = Others, regDate = Time.UtcNow }, false);
        // ALL has a limit of its own: the 30 world lines push out 30 older user lines there, while
        // USER keeps its 200 and TOWN gets 30.
        Assert.Equal((MostLines, MostLines, 30), (Count(CHAT_CHANNEL_CATEGORY.ALL), Count(CHAT_CHANNEL_CATEGORY.USER), Count(CHAT_CHANNEL_CATEGORY.TOWN)));
        Chat.ClearCategoryChat(CHAT_CHANNEL_CATEGORY.USER);
        Chat.ClearCategoryChat(CHAT_CHANNEL_CATEGORY.TOWN);
        // The count in used included 200 lines, and the 30 world lines came later, so with both
        // categories cleared it falls to 200 below. ALL is empty without being cleared itself.
        Assert.Equal(used - MostLines, InstancePoolManager.Instance.UsedCount);
        Assert.Equal(0, Count(CHAT_CHANNEL_CATEGORY.ALL));
    }

    [Fact]
    public void Whispers_stand_by_the_other_player()
    {
        var used = InstancePoolManager.Instance.UsedCount;
        Chat.AddWhisperChat(Others, "Bob", "hello");
        // These whispers leave sequenceId unset, so they are not told apart by it, and still 200
        // of them have to remain.
        for (var i = 0; i < MostLines + 50; i++)
            Chat.AddNetChatInfo(new NetChatInfo { type = (int)CHAT_TYPE.WHISPER_CHAT, pid = Others, message = $"{i}", regDate = Time.UtcNow }, false);
        Assert.Equal(MostLines, Chat.GetChatList(CHAT_CHANNEL_CATEGORY.WHISPER, Others)!.Count);
        Assert.Empty(Chat.GetChatList(CHAT_CHANNEL_CATEGORY.WHISPER, Others + 1)!);
        Chat.ClearCategoryChat(CHAT_CHANNEL_CATEGORY.WHISPER);
        Assert.Equal((used, 0), (InstancePoolManager.Instance.UsedCount, Count(CHAT_CHANNEL_CATEGORY.ALL)));
    }

    [Fact]
    public void Who_is_blocked_stays_silent_whatever_he_is_called()
    {
        Say(1, pid: 7);
        Say(1, pid: 7, CHAT_TYPE.WORLD_CHAT);
        // The name contains the semicolon that separates the stored pairs, and the next pid is too
        // large for an int. Both have to survive being written and read again.
        Chat.AddBanPid(7, "a;b");
        Chat.AddBanPid(8_000_000_000_000, "Bob");
        Assert.Equal((0, 0), (Count(CHAT_CHANNEL_CATEGORY.USER), Count(CHAT_CHANNEL_CATEGORY.TOWN)));
        // A new manager knows the blocked players only from what was stored, which
        // InitializeChannel reads.
        ChattingManager.DestroyInstance();
        Frames(1);
        Chat.InitializeChannel();
        Say(1, pid: 7);
        Say(1, pid: 8_000_000_000_000);
        Assert.Equal(0, Count(CHAT_CHANNEL_CATEGORY.USER));

        var window = Open<UiChatBanUserListPopupWindow>();
        // ToList fixes the slots before the first click, since a click changes the list that they
        // come from.
        foreach (var slot in window.Owner.GetAllBelow<UiChatBanUserListSlot>().Where(static slot => slot.Owner.ActiveInHierarchy).ToList())
            slot.OnClickSlot();
        Assert.Empty(Chat.BanUserList);
        Say(1, pid: 7);
        // One and not two: the line that pid 7 said while blocked does not come back.
        Assert.Equal(1, Count(CHAT_CHANNEL_CATEGORY.USER));
    }

    [Fact]
    public void A_list_of_pairs_is_read_as_far_as_it_makes_sense()
    {
        // Read two by two: 12 and 34 are kept, x is no number and costs only its own pair, and 56
        // has no name after it.
        ConfigUtil.SetBanUserList("12;Ann;x;Bob;34;Cy;56");
        Chat.InitializeChannel();
        Assert.Equal([(12, "Ann"), (34, "Cy")], Chat.BanUserList.Select(static user => ((int)user.Key, user.Value)));
    }

    [Fact]
    public void What_cannot_be_said_stays_in_the_field()
    {
        var window = Open<UiChattingPopupWindow>();
        var field = window.Owner.GetBelow<InputField>()!;
        field.Text = "two words";
        window.OnClickSendChat();
        Assert.Equal("two words", field.Text);      // there is no channel yet
        Chat.EnterChannel("KR", 4);
        Frames(2);
        // The Hangul filler counts as a letter in Unicode and not as white space, so a test for
        // blank text alone would let it through.
        field.Text = "\u3164";                      // a letter that nobody sees
        window.OnClickSendChat();
        Assert.Equal("\u3164", field.Text);
        field.Text = "two words";
        window.OnClickSendChat();
        Assert.Equal("", field.Text);
        window.OnClickCategoryGuild();
        // The player has no guild here, so the click leaves the category as it was.
        Assert.Equal(CHAT_CHANNEL_CATEGORY.ALL, UiChattingPopupWindow.Category);
    }

    [Fact]
    public void Guilds_tell_what_happened_and_officers_see_who_wants_to_join()
    {
        JoinGuild(GUILD_ROLE.NONE);
        var application = new NetGuildBoardData { serial_code = "9", type = (int)GUILD_BOARD_TYPE.JOIN_APPLICATION, state = 1, name = "Cy", pid = 9 };
        Chat.AddGuildBoardInfo(application, isNotify: true);
        Assert.Equal(0, Count(CHAT_CHANNEL_CATEGORY.GUILD));
        JoinGuild(GUILD_ROLE.SUB_MASTER);
        var window = Open<UiChattingPopupWindow>();
        window.OnClickCategoryGuild();
        // Both calls carry serial code 9 and must give one entry; with the text message that makes
        // 2.
        Chat.AddGuildBoardInfo(application, isNotify: true);
        Chat.AddGuildBoardInfo(application, isNotify: true);
        SayToGuild("10", "Hi <b>all");
        Frames(2);
        Assert.Equal(2, List(window).DataCount);
        Assert.Contains("Hi <b>all".ToLiteral(), Texts(window.Owner));
        Chat.RemoveGuildBoard("9");
        Frames(2);
        Assert.Equal(1, List(window).DataCount);
    }

    [Fact]
    public void Who_is_blocked_is_not_heard_in_the_guild_until_that_is_undone()
    {
        JoinGuild(GUILD_ROLE.NONE);
        var window = Open<UiChattingPopupWindow>();
        window.OnClickCategoryGuild();
        SayToGuild("10", "Hi all");
        SayToGuild("11", "Hey", pid: 7);
        // The first round lifts a block that does not exist and must change nothing. The last
        // shows that guild messages are merely hidden, while user lines are removed for good.
        foreach (var (isBlocked, lines) in ((bool, int)[])[(false, 2), (true, 1), (false, 2)])
        {
            if (isBlocked)
                Chat.AddBanPid(7, "Dee");
            else
                Chat.RemoveBanPid(7);
            Frames(2);
            Assert.Equal(lines, List(window).DataCount);
        }
    }

    private static UiReuseScrollView List(UiChattingPopupWindow window) => window.Owner.GetBelow<UiReuseScrollView>()!;

    /// <summary>What it says, and how far below the upper edge.</summary>
    private static (string, float) FirstSeen(UiReuseScrollView list)
    {
        var edge = list.Container.AnchoredPosition.Y;
        var first = list.ActiveSlots.Where(slot => -slot.Position >= edge).MaxBy(static slot => slot.Position)!;
        return (Texts(first.Owner).Single(static text => text.StartsWith("line", StringComparison.Ordinal)), -first.Position - edge);
    }

    /// <summary>
    /// Makes the player, pid 1, the sole member of guild 3 with the given role.
    /// </summary>
    private static void JoinGuild(GUILD_ROLE role)
    {
        UserManager.Instance.PlayerData!.guild_id = 3;
        UserManager.Instance.SetPid(1);
        GuildHandler.Instance.SetMembers([new NetPlayerOverviewData { pid = 1, guild_role = (int)role }]);
    }

    /// <summary>
    /// The text is put into the JSON as it is, so it must not contain quotes or backslashes.
    /// </summary>
    private static void SayToGuild(string serialCode, string text, long pid = Others) => Chat.AddGuildBoardInfo(
        new NetGuildBoardData
        {
            serial_code = serialCode,
            type = (int)GUILD_BOARD_TYPE.TEXT_MESSAGE,
            state = 1,
            pid = pid,
            message = $$"""{"message":"{{text}}"}""",
        },
        isNotify: true);

    private static int Count(CHAT_CHANNEL_CATEGORY category) => Chat.GetChatList(category)!.Count;

    private void Say(int count, long pid = Others, CHAT_TYPE type = CHAT_TYPE.USER_CHAT)
    {
        for (var i = 0; i < count; i++)
        {
            lastLine++;
            // Times lie a second apart, so lines said within one frame still have a clear order.
            var (text, time) = ($"line {lastLine}", Time.UtcNow.AddSeconds(lastLine));
            Chat.AddNetChatInfo(new NetChatInfo { type = (int)type, sequenceId = lastLine, pid = pid, name = "Bob", message = text, regDate = time }, isNotify: true);
        }
        Frames(2);
    }
}
