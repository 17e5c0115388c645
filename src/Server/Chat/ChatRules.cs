using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Where people talk. What is said to everybody outlasts the server, what is said in the town does not.</summary>
internal sealed class ChatRules
{
    /// <summary>The channel of everybody who is there.</summary>
    public const string TownChannel = "TOWN";

    private const int LongestLine = 100;
    private const int LongestHistory = 50;
    private const int LeastNumbers = 5;
    private const string NumberNote = "chat_number_";

    /// <summary>How far apart lines are. Clients wait a little longer, but what a slow connection has held up comes at once.</summary>
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.8), longestHoldUp = 3 * pause;

    private readonly GameServer server;

    /// <summary>The commands of developers; without them what begins with a slash is said like anything else.</summary>
    private readonly DeveloperCommands? commands;
    private readonly Dictionary<(string Name, int Number), ChatRoom> rooms = [];

    public ChatRules(GameServer server, DeveloperCommands? commands)
    {
        this.server = server;
        this.commands = commands;
        server.Store.Change(() =>
        {
            server.Store.ForgetChat(TownChannel);
            server.Store.EndFutureTalk(server.Now);
        });
    }

    private AccountStore Store => server.Store;

    /// <summary>The answer to what is only told: nobody waits for it.</summary>
    private static NetAnswer Done => Refusal.Because(RESULT_CODE.OK);

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enterChatChannel", EnterChatChannel),
        ("leaveChatChannel", LeaveChatChannel),
        ("getChatHistory", GetChatHistory),
        ("getChannelIndexList", GetChannelIndexList),
        ("chat", Chat),
    ];

    public void EnterTown(long pid, int number)
    {
        Leave(pid, TownChannel);
        OpenRoom(TownChannel, number).Enter(pid);
    }

    public void LeaveTown(long pid) => Leave(pid, TownChannel);

    /// <summary>Forgets a player who is gone.</summary>
    public void Leave(long pid)
    {
        foreach (var room in rooms.Values)
            room.Leave(pid);
    }

    public void Beat()
    {
        foreach (var room in rooms.Values.Where(room => !room.IsEmpty && NextTalk(room) <= server.Now).ToArray())
            server.Act(() => Settle(room));
    }

    /// <summary>A stranger's words show as they are; a made-up player speaks the hearer's language.</summary>
    private NetChatInfo Tell(ChatLine line, long hearer)
    {
        if (line.Text == 0)
            return line.Info;
        var language = server.FindSession(hearer)?.Language ?? LANGUAGE_TYPE.EN;
        line.Info.message = server.Tables.StringTableData.FindData(line.Text)?.ToText(language) ?? "";
        line.Info.group_idx = server.FindPlayer(hearer)?.Player.group_idx ?? 0;
        return line.Info;
    }

    private static DateTime NextTalk(ChatRoom room)
    {
        var next = SmallTalk.NextAfter(room.SettledUntil, room);
        return room.Answer is { } answer && answer.Date < next ? answer.Date : next;
    }

    /// <summary>How many made-up players speak there. In the town only those do who are seen.</summary>
    private static int SpeakersOf(ChatRoom room) => room.Name == TownChannel ? Town.People : Companions.Population;

    /// <summary>Lets made-up players say what they had to say since somebody looked.</summary>
    private void Settle(ChatRoom room)
    {
        var remarks = SmallTalk.Between(room.SettledUntil, server.Now, room, SpeakersOf(room)).ToList();
        if (room.Answer is { } answer && answer.Date <= server.Now)
        {
            remarks.Add(answer);
            room.Answer = null;
        }
        room.SettledUntil = server.Now;
        if (remarks.Count == 0)
            return;
        var said = Store.ReadChat(room.Name, room.Number, 0, LongestHistory).Select(static line => line.Text).ToList();
        foreach (var remark in remarks.OrderBy(static remark => remark.Date))
        {
            var text = SmallTalk.FindText(remark, server.Tables.TalkTableData, said);
            if (text == 0)
                continue;
            said.Add(text);
            var number = remark.Speaker;
            Say(room, remark.Date, new ChatLine
            {
                Text = text,
                Info = new NetChatInfo
                {
                    pid = Companions.PidOf(number),
                    name = Companions.NameOf(number),
                    portrait_idx = Companions.PortraitOf(number, server.Tables),
                    border_idx = GameUtil.DEFAULT_BORDER_IDX,
                    title_idx = Companions.TitleOf(number, server.Tables),
                },
            });
        }
    }

    private void Say(ChatRoom room, DateTime date, ChatLine line)
    {
        var info = line.Info;
        info.channelName = room.Name;
        info.channelIndex = room.Number;
        info.regDate = date;
        info.type = (int)(room.Name == TownChannel ? CHAT_TYPE.WORLD_CHAT : CHAT_TYPE.USER_CHAT);
        info.rank = Store.FindRank(RankRules.BoardOf(RANK_TYPE.STAGE), info.pid);
        if (server.Guilds.FindMember(info.pid) is { } member && server.Guilds.Find(member.GuildId) is { } guild)
        {
            info.guild_name = guild.Data.name;
            info.guild_mark = guild.Data.mark;
        }
        Store.AddChatLine(line);
        foreach (var pid in room.Members)
            server.Push(pid, "chat", new JsonObject { ["chatInfo"] = Guest.Write(Tell(line, pid)) });
    }

    /// <summary>Enters a channel. Number 0 leads back to where the player was, or to the first that has room.</summary>
    private NetAnswer EnterChatChannel(ServerPlayer player, JsonObject ask)
    {
        var name = ask.Text("channelName");
        var number = ask.Int("channelIndex");
        if (!IsOpen(name))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var free = FindNumbers(name);
        if (number == 0)
            number = Store.ReadNote<int>(NumberNote + name, player.Pid) is var last && free.Contains(last) ? last : free[0];
        if (number < 0 || number > free[^1])
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var room = OpenRoom(name, number);
        if (!room.Contains(player.Pid))
        {
            if (room.IsFull)
                return Refusal.Because(RESULT_CODE.ERR_FULL);
            Leave(player.Pid, name);
            room.Enter(player.Pid);
            Store.WriteNote(NumberNote + name, player.Pid, number);
        }
        return new NetEnterChatChannel { resultCode = (int)RESULT_CODE.OK, channelName = name, channelIndex = number };
    }

    private NetAnswer LeaveChatChannel(ServerPlayer player, JsonObject ask)
    {
        FindRoom(player, ask)?.Leave(player.Pid);
        return Done;
    }

    private NetAnswer GetChatHistory(ServerPlayer player, JsonObject ask)
    {
        if (FindRoom(player, ask) is not { } room)
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        Settle(room);
        return new NetGetChatHistory
        {
            resultCode = (int)RESULT_CODE.OK,
            chatList = Store.ReadChat(room.Name, room.Number, ask.Int("lastSequenceId"), LongestHistory).ConvertAll(line => Tell(line, player.Pid)),
        };
    }

    private NetAnswer GetChannelIndexList(ServerPlayer player, JsonObject ask) => IsOpen(ask.Text("channelName"))
        ? new NetGetChannelIndexList { resultCode = (int)RESULT_CODE.OK, indexList = FindNumbers(ask.Text("channelName")) }
        : Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);

    /// <summary>Says a line to all in the channel, the speaker too. What does not belong there is heard by nobody.</summary>
    private NetAnswer Chat(ServerPlayer player, JsonObject ask)
    {
        var text = ask.Text("message").Trim();
        if (commands?.TryObey(player, text) == true)
            return Done;
        if (FindRoom(player, ask) is not { } room || text.Length > LongestLine || StringFilter.IsBlank(text) || !StringFilter.IsLine(text)
            || !room.MaySpeak(player.Pid, server.Now))
            return Done;
        Settle(room);
        var line = new ChatLine
        {
            Info = new NetChatInfo
            {
                pid = player.Pid,
                name = player.Player.name,
                group_idx = player.Player.group_idx,
                portrait_idx = player.Player.portrait_idx,
                border_idx = player.Player.border_idx,
                title_idx = player.Player.title_idx,
                message = text,
            },
        };
        Say(room, server.Now, line);
        room.Answer ??= SmallTalk.Answer(line.Info, SpeakersOf(room));
        return Done;
    }

    /// <summary>False for who says more than a client lets him.</summary>
    /// <param name="spoken">Until when he has spoken, had all his lines come in time.</param>
    public static bool MaySpeak(ref DateTime spoken, DateTime now)
    {
        if (spoken < now - longestHoldUp || spoken > now)
            spoken = now - longestHoldUp;
        if (now - spoken < pause)
            return false;
        spoken += pause;
        return true;
    }

    /// <summary>Whether anybody may enter the channel. The town is entered through its gate, and guilds have a board of their own.</summary>
    private bool IsOpen(string name) =>
        server.Tables.ChatChannelTableData.FindData(name) is { channel_type: CHAT_CHANNEL.NATIONAL or CHAT_CHANNEL.GLOBAL };

    /// <summary>The numbers of the channels with room, up to the last that anybody uses.</summary>
    private List<int> FindNumbers(string name)
    {
        var last = rooms.Values.Where(room => room.Name == name && !room.IsEmpty).Select(static room => room.Number).DefaultIfEmpty().Max();
        var free = new List<int>();
        for (var number = 1; number <= last || free.Count < LeastNumbers; number++)
        {
            if (!rooms.TryGetValue((name, number), out var room) || !room.IsFull)
                free.Add(number);
        }
        return free;
    }

    /// <summary>The channel that the request names; none when the player is not there.</summary>
    private ChatRoom? FindRoom(ServerPlayer player, JsonObject ask) =>
        rooms.TryGetValue((ask.Text("channelName"), ask.Int("channelIndex")), out var room) && room.Contains(player.Pid) ? room : null;

    private ChatRoom OpenRoom(string name, int number)
    {
        if (rooms.TryGetValue((name, number), out var known))
            return known;
        var lastLine = Store.ReadChat(name, number, 0, 1) is [var line] ? line.Info.regDate : default;
        return rooms[(name, number)] = new ChatRoom(name, number, server.Tables.ChatChannelTableData.FindData(name)?.max_user ?? int.MaxValue)
        {
            SettledUntil = lastLine < server.Now ? lastLine : server.Now,
        };
    }

    private void Leave(long pid, string name)
    {
        foreach (var room in rooms.Values)
        {
            if (room.Name == name)
                room.Leave(pid);
        }
    }
}
