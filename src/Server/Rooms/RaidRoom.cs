using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

using People = Quellmoor.Server.Companions;

namespace Quellmoor.Server;

/// <summary>
/// A room whose players fight a great monster together. Each of them sees a battle of its own; the room passes on what they tell of
/// themselves and counts what the monster has lost. Where players are missing, companions come.
/// </summary>
internal sealed class RaidRoom(string id, RaidTable.RaidData raid, string title, string password, GameServer server, MailRules mails)
{
    public const int MostGuests = 6;

    /// <summary>What one player may tell between two beats. Battles tell a few things; more would keep the others from hearing anything else.</summary>
    private const int MostWords = 20;

    private const int Companions = 3;
    private const int BossActors = 35000;

    /// <summary>Players have the numbers from 1 on.</summary>
    private const long BossInstance = -1;

    private const int LeastShare = 60;
    private const int MostShare = 110;

    /// <summary>Where the monster stands, in points; players stand on the left of the middle, one behind the other.</summary>
    private const int BossPlace = 310;

    private const int Lead = -150;
    private const int Column = -130;
    private const int Lane = 90;

    private static readonly TimeSpan untilCompanion = TimeSpan.FromSeconds(4);
    private static readonly TimeSpan untilStart = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan longestPreparation = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan betweenReports = TimeSpan.FromSeconds(1);

    private readonly List<Guest> guests = [];

    /// <summary>The guests of whom the others have heard; of who comes and goes they hear at the next beat.</summary>
    private readonly List<Guest> known = [];

    /// <summary>How often somebody has told something of himself since the last beat.</summary>
    private readonly Dictionary<long, int> words = [];
    private readonly Dictionary<long, BigInteger> damages = [];

    /// <summary>How much damage can be believed of each player.</summary>
    private readonly Dictionary<long, BigInteger> limits = [];

    private readonly HashSet<long> fallen = [];

    /// <summary>Those who fought until their connection ended.</summary>
    private readonly HashSet<long> lost = [];

    private Step step;
    private DateTime next = server.Now + untilCompanion;
    private DateTime end;

    /// <summary>What players dealt since the last report.</summary>
    private BigInteger dealt;

    private enum Step
    {
        Gathering, Starting, Preparing, Fighting, Over,
    }

    public string Id => id;

    public bool IsOver => step == Step.Over || !guests.Exists(static guest => guest.Session is not null);

    public bool IsOpen => !IsOver && step <= Step.Starting && guests.Count < MostGuests;

    private long Leader => guests.Find(static guest => guest.Session is not null)?.Info.pid ?? 0;

    /// <summary>Whether a made-up player may join. Behind a locked door friends are among themselves.</summary>
    private bool WantsCompanion => password.Length == 0 && guests.Count <= Companions;

    private BigInteger Total => damages.Values.Aggregate(BigInteger.Zero, static (sum, damage) => sum + damage);

    private BigInteger MostHitPoints => BigInteger.Max(1, FairPlay.HitPointsOf(server.Tables, BossActors + raid.idx));

    public bool HasPassword(string word) => StringFilter.Unify(password) == StringFilter.Unify(word);

    /// <summary>Describes the room for the list of rooms.</summary>
    public NetRaidInfo Describe() => new()
    {
        roomId = id,
        attrIdx = raid.idx,
        roomServerId = RaidRules.ServerId,
        playerMax = MostGuests,
        playerCount = step <= Step.Starting ? guests.Count : 0,
        title = title,
        leaderName = guests[0].Info.name,
        locked = password.Length == 0 ? 0 : 1,
        playerInfo = Guest.Write(guests.ConvertAll(static guest => new RaidPlayerInfo
        {
            heroIdx = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(guest.Info.hero_deck)).GetLeaderHeroIndex(),
            level = guest.Info.level,
        }))!.ToJsonString(),
    };

    public bool Contains(long pid) => guests.Exists(guest => guest.Info.pid == pid);

    public NetEnterRaidRoom Enter(Session session)
    {
        var guest = Guest.Of(session, DECK_TYPE.RAID);
        Join(guest);
        return new NetEnterRaidRoom
        {
            resultCode = (int)RESULT_CODE.OK,
            raidAttrIdx = raid.idx,
            playerInfoList = ShowTo(guest.Info.pid),
            leaderPid = Leader,
            title = title,
            password = password,
        };
    }

    /// <summary>Lets somebody go. The next one leads when it was the leader; the room ends with its last real player.</summary>
    public void Leave(long pid)
    {
        if (guests.Find(guest => guest.Info.pid == pid) is not { } leaver)
            return;
        guests.Remove(leaver);
        leaver.Push("roomPlayerLeave", new JsonObject { ["pid"] = pid, ["leaderPid"] = Leader });
    }

    /// <summary>Loses somebody whose connection has ended. What he dealt until then stays; if others fight on, it is paid for by mail.</summary>
    public void Lose(long pid)
    {
        if (step == Step.Fighting && damages.ContainsKey(pid))
            lost.Add(pid);
        Leave(pid);
    }

    public void Ban(long leader, long target)
    {
        if (leader != Leader || leader == target || step > Step.Starting || guests.Find(guest => guest.Info.pid == target) is not { } banned)
            return;
        banned.Push("roomBan", new JsonObject { ["resultCode"] = (int)RESULT_CODE.ERR_DENY });
        guests.Remove(banned);
    }

    public void SetReady(long pid, bool isReady)
    {
        if (step > Step.Starting || guests.Find(guest => guest.Info.pid == pid) is not { } guest || !MayTell(pid))
            return;
        guest.Info.ready = isReady ? 1 : 0;
        Tell("roomPlayerReady", new JsonObject { ["pid"] = pid, ["ready"] = guest.Info.ready });
        Gather();
    }

    public void TellState(Session session) => session.Push("raidRoomState", new JsonObject
    {
        ["playerInfoList"] = Guest.Write(ShowTo(session.Player!.Pid)),
        ["raidAttrIdx"] = raid.idx,
        ["leaderPid"] = Leader,
        ["title"] = title,
        ["password"] = password,
        ["timeoutMilliseconds"] = step == Step.Starting ? (int)(next - server.Now).TotalMilliseconds : 0,
    });

    public void FinishPrepare(long pid) => guests.Find(guest => guest.Info.pid == pid)?.IsPrepared = true;

    public void Move(long pid, JsonObject motion)
    {
        FindFighter(pid)?.Follow(motion, server.Now);
        Relay(pid, "roomEntityMove", motion);
    }

    public void Cast(long pid, JsonObject motion) => Relay(pid, "roomSkillCast", motion);

    public void Fall(long pid, JsonObject motion)
    {
        Relay(pid, "roomEntityDead", motion);
        fallen.Add(pid);
    }

    public void SetHealth(long pid, int ratio)
    {
        if (FindFighter(pid)?.FindPlace(server.Now) is { } place)
            Relay(pid, "roomEntityUpdatePercent", new JsonObject
            {
                ["position_x"] = place.X,
                ["position_y"] = place.Y,
                ["hpPerTenThousand"] = Math.Clamp(ratio, 0, GameUtil.Ratio),
            });
    }

    public void Hurt(long pid, long instanceId, BigInteger? damage)
    {
        if (step != Step.Fighting || instanceId != BossInstance || damage is not { } blow
            || guests.Find(guest => guest.Info.pid == pid)?.Session?.Player is not { } player)
            return;
        var sum = damages.GetValueOrDefault(pid) + blow;
        if (!limits.TryGetValue(pid, out var most))
            limits[pid] = most = FairPlay.MostDealt(player, raid.limit_time_sec);
        if (!FairPlay.IsBelieved(player, sum, most))
            return;
        damages[pid] = sum;
        dealt += blow;
    }

    /// <summary>Lets the battle go on; called some times a second.</summary>
    public void Beat()
    {
        var now = server.Now;
        words.Clear();
        if (!known.SequenceEqual(guests))
        {
            Guest.TellChanges(known, guests,
                gone => Tell("roomPlayerLeave", new JsonObject { ["pid"] = gone.Info.pid, ["leaderPid"] = Leader }, except: gone.Info.pid),
                come => Tell("roomPlayerEnter", new JsonObject { ["playerData"] = Guest.Write(come.Info) }, except: come.Info.pid));
            Gather();
        }
        switch (step)
        {
            case Step.Gathering when now >= next && WantsCompanion:
                InviteCompanion();
                break;
            case Step.Starting when now >= next: Prepare(); break;
            case Step.Preparing when now >= next || guests.TrueForAll(static guest => guest.IsPrepared): Begin(); break;
            case Step.Fighting when now >= next: Report(); break;
        }
    }

    private Guest? FindFighter(long pid) => step == Step.Fighting ? guests.Find(guest => guest.Info.pid == pid) : null;

    /// <summary>Tells the others; only what comes later than the last word counts for them.</summary>
    private void Relay(long pid, string push, JsonObject told)
    {
        if (FindFighter(pid) is not { } teller || !MayTell(pid))
            return;
        told["instanceId"] = teller.Info.instanceId;
        told["pid"] = pid;
        told["timeStamp"] = ++teller.Moves;
        Tell(push, told, except: pid);
    }

    private bool MayTell(long pid) => (words[pid] = words.GetValueOrDefault(pid) + 1) <= MostWords;

    /// <summary>The guests whom a player is shown. Who has just come is told of at the next beat.</summary>
    private List<NetGamePlayerInfo> ShowTo(long pid) =>
        guests.FindAll(guest => guest.Info.pid == pid || known.Contains(guest)).ConvertAll(static guest => guest.Info);

    private void Join(Guest guest)
    {
        guests.RemoveAll(other => other.Info.pid == guest.Info.pid);
        guests.Add(guest);
    }

    /// <summary>Starts the clock when all are ready; who comes or changes his mind stops it.</summary>
    private void Gather()
    {
        if (step > Step.Starting)
            return;
        var isReady = guests.Count > 0 && guests.TrueForAll(static guest => guest.Info.ready != 0);
        if (!isReady && step == Step.Starting)
            Tell("raidRoomReadyTimeout", new JsonObject { ["timeoutSeconds"] = 0 });
        if (isReady)
            Tell("raidRoomReadyTimeout", new JsonObject { ["timeoutSeconds"] = (int)untilStart.TotalSeconds });
        step = isReady ? Step.Starting : Step.Gathering;
        next = server.Now + (isReady ? untilStart : untilCompanion);
    }

    private void InviteCompanion()
    {
        var number = Random.Shared.Next(People.Count);
        while (Contains(People.PidOf(number)))
            number++;
        Join(Guest.Companion(number, guests.Find(static guest => guest.Session is not null)!.Info, server));
    }

    private void Prepare()
    {
        while (WantsCompanion)
            InviteCompanion();
        step = Step.Preparing;
        next = server.Now + longestPreparation;
        for (var i = 0; i < guests.Count; i++)
        {
            var place = new Point(Lead + i / 2 * Column, i % 2 == 0 ? Lane : -Lane).ToServer();
            (guests[i].Info.position_x, guests[i].Info.position_y) = (place.X, place.Y);
        }
        var boss = new NetGameMonsterInfo
        {
            instanceId = BossInstance,
            attr_idx = BossActors + raid.idx,
            actor_status = BossActors + raid.idx,
            position_x = BossPlace,
            hp = int.MaxValue,
            max_hp = int.MaxValue,
        };
        Tell("raidRoomPrepare", new JsonObject
        {
            ["playerInfoList"] = Guest.Write(guests.ConvertAll(static guest => guest.Info)),
            ["monsterInfoList"] = Guest.Write((NetGameMonsterInfo[])[boss]),
            ["randomSeed"] = Random.Shared.Next(),
            ["raidAttrIdx"] = raid.idx,
        });
    }

    /// <summary>Begins the battle. Nobody waits for ever for those whose field is not built.</summary>
    private void Begin()
    {
        foreach (var late in guests.FindAll(static guest => !guest.IsPrepared))
            Leave(late.Info.pid);
        step = Step.Fighting;
        next = server.Now + betweenReports;
        end = server.Now + TimeSpan.FromSeconds(raid.limit_time_sec);
        Tell("raidRoomStart", []);
    }

    /// <summary>Companions deal about what the players dealt meanwhile.</summary>
    private void Report()
    {
        next = server.Now + betweenReports;
        var players = guests.FindAll(static guest => guest.Session is not null);
        foreach (var companion in guests.Where(static guest => guest.Session is null))
        {
            var share = new Dice((int)companion.Info.pid).Next(LeastShare, MostShare + 1);
            damages[companion.Info.pid] = damages.GetValueOrDefault(companion.Info.pid) + dealt / Math.Max(1, players.Count) * share / 100;
        }
        dealt = 0;
        var most = MostHitPoints;
        var left = BigInteger.Max(most - Total, 0);
        Tell("roomEntityUpdate", new JsonObject
        {
            ["instanceId"] = BossInstance,
            ["position_x"] = BossPlace,
            ["hpScore"] = Total.ToDigits(),
        });
        if (left < most)
            Tell("roomEntityUpdatePercent", new JsonObject
            {
                ["instanceId"] = BossInstance,
                ["position_x"] = BossPlace,
                ["hpPerTenThousand"] = (int)(left * GameUtil.Ratio / most),
            });
        if (left == 0)
            Tell("roomEntityDead", new JsonObject { ["instanceId"] = BossInstance });
        if (left == 0 || server.Now >= end || players.TrueForAll(player => fallen.Contains(player.Info.pid)))
            server.Act(() => Finish(isClear: left == 0));
    }

    private void Finish(bool isClear)
    {
        step = Step.Over;
        var rewards = FindRewards();
        foreach (var guest in guests)
        {
            if (guest.Session is null || server.FindPlayer(guest.Info.pid) is not { } player)
                continue;
            var ledger = new Ledger(player);
            if (IsPaid(player))
                ledger.Add(rewards);
            var rank = RaidRules.Remember(server, player.Pid, Total);
            server.Push(player.Pid, "raidRoomFinish", new JsonObject
            {
                ["clear"] = isClear ? 1 : 0,
                ["raidScore"] = Total.ToDigits(),
                ["todayRaidCount"] = player.Player.today_raid_count,
                ["rank"] = rank,
            });
            server.Push(player.Pid, "raidRoomClearReward", ledger.Answer<NetRaidRoomClearReward>().Write());
        }
        foreach (var player in lost.Where(pid => !Contains(pid)).Select(server.FindPlayer).OfType<ServerPlayer>())
        {
            RaidRules.Remember(server, player.Pid, Total);
            if (IsPaid(player))
                rewards.ForEach(reward => mails.Send(player, MAIL_TYPE.RAID_RANK_REWARD, reward));
        }
    }

    /// <summary>All that the raid brings when it is won; else only the share that the boss has lost of his life.</summary>
    private List<Reward> FindRewards()
    {
        var most = MostHitPoints;
        var lost = BigInteger.Min(Total, most);
        return raid.reward_list.ConvertAll(reward => reward.Share(lost, most)).FindAll(static reward => reward.GetAmountText() != "0");
    }

    /// <summary>Counts one more raid of the day; only the first ones bring something.</summary>
    private static bool IsPaid(ServerPlayer player)
    {
        player.Player.today_raid_count++;
        player.Change(nameof(player));
        return player.Player.today_raid_count <= RaidPeriod.MostPaidADay;
    }

    private void Tell(string name, JsonObject push, long except = 0)
    {
        foreach (var guest in guests)
        {
            if (guest.Info.pid != except)
                guest.Push(name, push);
        }
    }
}
