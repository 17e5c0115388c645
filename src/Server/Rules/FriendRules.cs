/*
 * Keeps each player's circle of friends and open requests as a note in the store, and acts for the
 * made-up players in it. The rules work on what Settle returns: it reads the circle, plays out the
 * answers and visits that have come due, and writes it back. Write also enters in next when
 * something is due again, and Beat uses that to settle connected players without a request from
 * them. A change between two real players is made in both circles, the other one through Tell.
 * Answer and visit times are not saved in the note but drawn again from fixed seeds.
 */
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Friends, and who wants to be one. Made-up players answer after a moment, and one of them asks by himself each day.</summary>
internal sealed class FriendRules(GameServer server)
{
    /// <summary>
    /// The store finds a circle by this name and the pid; under another name the circles already
    /// stored would not be read.
    /// </summary>
    private const string Note = "friends";
    private const int LeastAnswerSeconds = 5, MostAnswerSeconds = 40;
    private const int DeclinesOneOf = 7;

    /// <summary>Who has so many finds others by himself.</summary>
    private const int FewFriends = 6;

    /// <summary>When a made-up player does something next for each player who was seen since the start.</summary>
    private readonly Dictionary<long, DateTime> next = [];

    /// <summary>Those whom one player knows, as it lies on the disk.</summary>
    private sealed class Circle
    {
        /// <summary>
        /// One list holds three states: FRIEND, REQUEST for those this player has asked, and
        /// REQUESTED for those who have asked him. Between real players an entry has its
        /// counterpart in the other's circle, with REQUEST facing REQUESTED.
        /// </summary>
        public List<NetFriendData> People = [];
        public long LastSerial;

        /// <summary>Until when it is decided who has asked.</summary>
        public DateTime SettledUntil;

        /// <summary>
        /// Only friends take up room; open requests are limited on their own by
        /// PER_FRIEND_REQUEST_COUNT.
        /// </summary>
        public bool IsFull => Count(FRIEND_STATE.FRIEND) >= FriendUtil.MAX_FIREND_COUNT;

        public NetFriendData? Find(long pid) => People.Find(other => other.friend_pid == pid);

        public int Count(FRIEND_STATE state) => People.Count(other => other.state == (int)state);
    }

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("listFriend", ListFriend),
        ("requestFriend", RequestFriend),
        ("rejectFriend", RejectFriend),
        ("greetFriends", GreetFriends),
    ];

    /// <summary>Fills samples: the player knows so many made-up ones, has greeted some of them today, and others wait for an answer.</summary>
    internal static void Introduce(GameServer server, ServerPlayer player, int friends, int greeted = 0, int waiting = 0)
    {
        // With 3 friends and 2 waiting, serials 1 to 5 are given out, the first three as friends
        // and the last two as requests to the player. LastSerial becomes 5, so the next entry gets
        // 6.
        var circle = new Circle { LastSerial = friends + waiting, SettledUntil = player.Now };
        circle.People.AddRange(Enumerable.Range(0, friends + waiting).Select(number => new NetFriendData
        {
            serial_code = number + 1,
            pid = player.Pid,
            friend_pid = Companions.PidOf(number),
            state = (int)(number < friends ? FRIEND_STATE.FRIEND : FRIEND_STATE.REQUESTED),
            last_greet_date = number < greeted ? player.Now : default,
            reg_date = player.Now,
        }));
        server.Store.WriteNote(Note, player.Pid, circle);
        player.Player.today_friend_greet_count = greeted;
        player.Change(nameof(player));
    }

    /// <summary>Tells those who are here of made-up players as soon as they act.</summary>
    public void Beat()
    {
        // The due pids are copied first, because the loop takes entries out and Settle puts new
        // ones in by way of Write. Who is not connected just loses his entry; his next Settle
        // catches up and enters a new one.
        foreach (var pid in next.Where(due => due.Value <= server.Now).Select(static due => due.Key).ToList())
        {
            next.Remove(pid);
            if (server.FindSession(pid) is not null)
                server.Act(() => Settle(pid));
        }
    }

    /// <summary>
    /// Reads without settling, so an answer that is due but not yet played out does not show here,
    /// and nothing is written.
    /// </summary>
    public IEnumerable<long> FriendsOf(long pid) =>
        Read(pid).People.Where(static other => other.state == (int)FRIEND_STATE.FRIEND).Select(static other => other.friend_pid);

    private NetAnswer ListFriend(ServerPlayer player, JsonObject ask)
    {
        // Requests in both directions are listed along with the friends, and friendOverviewList
        // keeps the order of friendList.
        var people = Settle(player.Pid).People;
        return new NetListFriend
        {
            resultCode = (int)RESULT_CODE.OK,
            friendList = people,
            friendOverviewList = people.ConvertAll(other => server.Guilds.DescribePlayer(other.friend_pid, player)),
            onlinePidList = [.. people.Select(static other => other.friend_pid).Where(server.Guilds.IsOnline)],
        };
    }

    private NetAnswer RequestFriend(ServerPlayer player, JsonObject ask)
    {
        var pid = ask.Long("friendPid");
        if (pid == player.Pid)
            return Refusal.Because(RESULT_CODE.ERR_CANNT_FRIEND_MYSELF);
        if (!Companions.Contains(pid) && server.FindPlayer(pid) is null)
            return Refusal.Because(RESULT_CODE.ERR_NOT_FOUND_PLAYER);
        // Settled before the checks, since an answer or a visit that is due can change the state
        // they look at.
        var mine = Settle(player.Pid);
        var known = mine.Find(pid);
        if (known?.state == (int)FRIEND_STATE.FRIEND)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_FRIEND);
        // The other one has asked already, so asking him back means yes.
        if (known?.state == (int)FRIEND_STATE.REQUESTED)
            return Accept(player, mine, known);
        if (mine.IsFull)
            return Refusal.Because(RESULT_CODE.ERR_FULL_MY_FRIEND_COUNT);
        if (known is null && mine.Count(FRIEND_STATE.REQUEST) >= FriendUtil.PER_FRIEND_REQUEST_COUNT)
            return Refusal.Because(RESULT_CODE.ERR_FULL_MY_FRIEND_REQUEST_COUNT);
        // A made-up player has no note, so Read gives an empty circle and the count is 0.
        if (known is null && Read(pid).Count(FRIEND_STATE.REQUESTED) >= FriendUtil.PER_FRIEND_REQUEST_COUNT)
            return Refusal.Because(RESULT_CODE.ERR_FULL_TARGET_FRIEND_REQUESTED_COUNT);
        // Who is still known at this point was asked before: the old entry is sent again, with no
        // second one and no push.
        if (known is null)
        {
            known = Add(player.Pid, mine, pid, FRIEND_STATE.REQUEST);
            Write(player.Pid, mine);
            Tell(player, pid, "friendRequested", yours => Add(pid, yours, player.Pid, FRIEND_STATE.REQUESTED));
        }
        return new NetRequestFriend { resultCode = (int)RESULT_CODE.OK, friend = known };
    }

    /// <summary>Makes friends of two players. Where one of them has no room, the request is gone.</summary>
    private NetAnswer Accept(ServerPlayer player, Circle mine, NetFriendData asked)
    {
        // A friendship takes up room in both circles, so both are checked. The refusal still
        // changes data: Part removes the request on both sides and tells the other one.
        if (mine.IsFull || Read(asked.friend_pid).IsFull)
        {
            Part(player, mine, asked);
            return Refusal.Because(RESULT_CODE.ERR_FULL_MY_FRIEND_COUNT);
        }
        asked.state = (int)FRIEND_STATE.FRIEND;
        Write(player.Pid, mine);
        // The ! relies on the counterpart that RequestFriend put into the other circle. For
        // made-up players Tell returns before this runs.
        Tell(player, asked.friend_pid, "friendAccepted", yours => yours.Find(player.Pid)!.state = (int)FRIEND_STATE.FRIEND);
        return new NetRequestFriend { resultCode = (int)RESULT_CODE.OK, friend = asked };
    }

    /// <summary>Declines or withdraws a request, or ends a friendship. Who is gone already may go again.</summary>
    private NetAnswer RejectFriend(ServerPlayer player, JsonObject ask)
    {
        var pid = ask.Long("friendPid");
        var mine = Settle(player.Pid);
        // Part does not look at the state, so a request that Settle has just turned into a
        // friendship ends here as well.
        if (mine.Find(pid) is { } known)
            Part(player, mine, known);
        return new NetRejectFriend { resultCode = (int)RESULT_CODE.OK, friend = new NetFriendData { pid = player.Pid, friend_pid = pid } };
    }

    /// <summary>Greets all friends who were not greeted today; each brings a shell.</summary>
    private NetAnswer GreetFriends(ServerPlayer player, JsonObject ask)
    {
        var mine = Settle(player.Pid);
        var greeted = player.Player.today_friend_greet_count;
        if (greeted >= FriendUtil.MAX_GREETINGS_COUNT)
            return Refusal.Because(RESULT_CODE.ERR_FULL);
        // Who was greeted at 23:59 can be greeted again at 00:00, as only the date counts. Take
        // keeps the day within its limit: with two greetings left and five friends waiting, two
        // are greeted and three remain.
        var waiting = mine.People.FindAll(other => other.state == (int)FRIEND_STATE.FRIEND && other.last_greet_date < player.Now.Date)
            .Take(FriendUtil.MAX_GREETINGS_COUNT - greeted).ToList();
        if (waiting.Count == 0)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        // These are the entries of the circle itself, not copies, so the Write below saves the new
        // dates.
        waiting.ForEach(other => other.last_greet_date = player.Now);
        Write(player.Pid, mine);
        var ledger = new Ledger(player);
        ledger.Add([new Reward(REWARD_TYPE.TOKEN, TableUtil.FRIEND_TOKEN_ID, waiting.Count)]);
        ledger.Set(PLAYER_PROPERTY_TYPE.today_friend_greet_count, greeted + waiting.Count);
        var answer = ledger.Answer<NetGreetFriends>();
        answer.friendList = waiting;
        return answer;
    }

    private void Part(ServerPlayer player, Circle mine, NetFriendData other)
    {
        mine.People.Remove(other);
        Write(player.Pid, mine);
        Tell(player, other.friend_pid, "friendRejected", yours => yours.People.RemoveAll(known => known.friend_pid == player.Pid));
    }

    /// <summary>Changes the other side, too. Made-up players have none.</summary>
    private void Tell(ServerPlayer player, long pid, string push, Action<Circle> change)
    {
        if (Companions.Contains(pid))
            return;
        // The other circle is not settled here. Its SettledUntil stays as it was, and whatever is
        // due for that player is left to his own Settle.
        var yours = Read(pid);
        change(yours);
        Write(pid, yours);
        Push(pid, push, player.Pid, player.Player.name);
    }

    /// <summary>Reads whom a player knows, with what made-up ones have done meanwhile; who was away for long finds the last day's visit.</summary>
    private Circle Settle(long pid)
    {
        var mine = Read(pid);
        var now = server.Now;
        // The clock was ahead once: who was greeted then can be greeted today.
        foreach (var known in mine.People)
        {
            // The answer to a request is counted from reg_date, so a date ahead of the clock would
            // hold it back until then.
            known.reg_date = known.reg_date > now ? now : known.reg_date;
            known.last_greet_date = known.last_greet_date > now ? default : known.last_greet_date;
        }
        // FindAll makes a list of its own, since Answer may remove from People. For friends and
        // real players AnswerOf is null, and null <= now is false.
        foreach (var asked in mine.People.FindAll(other => AnswerOf(other) <= now))
            Answer(pid, mine, asked);
        // The window reaches back one day at most and so touches no more than two dates. If it is
        // Tuesday 10:00 and the last settling was a week ago, it opens on Monday at 10:00: a visit
        // on Monday at 15:00 counts, one at 09:00 does not.
        var since = mine.SettledUntil > now.AddDays(-1) ? mine.SettledUntil : now.AddDays(-1);
        foreach (var day in (DateTime[])[since.Date, since.Date.AddDays(1)])
        {
            if (VisitOf(pid, day) is var time && time > since && time <= now)
                Visit(pid, mine, day);
        }
        // Must be set before Write, which plans only what comes after this moment. It also keeps
        // the same visit from being played out twice.
        mine.SettledUntil = now;
        Write(pid, mine);
        return mine;
    }

    /// <summary>When a made-up player answers a request; none for real ones.</summary>
    private static DateTime? AnswerOf(NetFriendData asked) => asked.state == (int)FRIEND_STATE.REQUEST && Companions.Contains(asked.friend_pid)
        ? asked.reg_date.AddSeconds(new Dice((int)(asked.pid * 397 + asked.serial_code)).Next(LeastAnswerSeconds, MostAnswerSeconds))
        : null;

    /// <summary>
    /// Depends on pid and date alone, so Settle and Write find the same time for a day without
    /// storing it.
    /// </summary>
    private static DateTime VisitOf(long pid, DateTime day) => day.Date.AddSeconds(DiceOf(pid, day).Next(0, 86400));

    /// <summary>
    /// For pid 10 on day 32 the seed is 10 * 397 + 32 = 4002, xored with the year, so the same day
    /// of another year gets a different seed.
    /// </summary>
    private static Dice DiceOf(long pid, DateTime day) => new((int)(pid * 397 + day.DayOfYear) ^ day.Year);

    private void Answer(long pid, Circle mine, NetFriendData asked)
    {
        // The serial decides: 14 % 7 is 0, a no, while 15 % 7 is 1, a yes if there is room. Room
        // is checked for each answer, so one yes can fill the circle and turn the next into a no.
        var isWilling = asked.serial_code % DeclinesOneOf != 0 && !mine.IsFull;
        if (isWilling)
            asked.state = (int)FRIEND_STATE.FRIEND;
        else
            mine.People.Remove(asked);
        Push(pid, isWilling ? "friendAccepted" : "friendRejected", asked.friend_pid);
    }

    private void Visit(long pid, Circle mine, DateTime day)
    {
        // Who has an entry in any state is no stranger, so nobody gets into the circle twice.
        var strangers = Enumerable.Range(0, Companions.Count).Select(Companions.PidOf).Where(other => mine.Find(other) is null).ToList();
        if (mine.Count(FRIEND_STATE.FRIEND) >= FewFriends || mine.Count(FRIEND_STATE.REQUESTED) >= FriendUtil.PER_FRIEND_REQUEST_COUNT || strangers.Count == 0)
            return;
        var visitor = DiceOf(pid, day).Pick(strangers);
        Add(pid, mine, visitor, FRIEND_STATE.REQUESTED);
        Push(pid, "friendRequested", visitor);
    }

    /// <summary>
    /// Changes the circle in memory only; the caller has to write it. LastSerial only rises, so the
    /// number of a removed entry is not used again. Each circle counts for itself, and the two
    /// sides of a request may carry different serials.
    /// </summary>
    private NetFriendData Add(long pid, Circle circle, long other, FRIEND_STATE state)
    {
        var added = new NetFriendData { serial_code = ++circle.LastSerial, pid = pid, friend_pid = other, state = (int)state, reg_date = server.Now };
        circle.People.Add(added);
        return added;
    }

    /// <summary>
    /// The name may be left out only for made-up players, whose number leads to it; for a real
    /// player the caller has to pass it, as Tell does.
    /// </summary>
    private void Push(long pid, string push, long other, string? name = null) =>
        server.Push(pid, push, new JsonObject { ["pid"] = other, ["name"] = name ?? Companions.NameOf(Companions.NumberOf(other)!.Value) });

    /// <summary>Reads whom a player knows. Who was never here begins today.</summary>
    private Circle Read(long pid) => server.Store.ReadNote<Circle>(Note, pid) ?? new Circle { SettledUntil = server.Now };

    private void Write(long pid, Circle circle)
    {
        server.Store.WriteNote(Note, pid, circle);
        // Min needs at least one time, and the visit on the day after SettledUntil is sure to lie
        // later. Earlier times are dropped, since they belong to what Settle has dealt with.
        next[pid] = circle.People.Select(AnswerOf).OfType<DateTime>()
            .Append(VisitOf(pid, circle.SettledUntil)).Append(VisitOf(pid, circle.SettledUntil.AddDays(1)))
            .Where(time => time > circle.SettledUntil).Min();
    }
}
