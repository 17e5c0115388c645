using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The small server: gives out content, signs players in and keeps what they do. Only this computer reaches it. Sessions have
/// threads of their own, but rules run one at a time.
/// </summary>
public sealed class GameServer : IDisposable
{
    private const string OldestClient = "1.0.0";

    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan beat = TimeSpan.FromSeconds(0.25);

    private readonly Lock acting = new();
    private readonly HashSet<Session> sessions = [];
    private readonly Dictionary<string, Rule> rules = [];

    /// <summary>Requests that nobody answers yet, until somebody has asked.</summary>
    private readonly HashSet<string> unanswered;
    private readonly ContentServer content;
    private readonly TimeProvider time;
    private readonly RaidRules raids;
    private readonly TownRules town;
    private readonly Timer heart;

    public GameServer(GameServerOptions options)
    {
        NetKeys.Use();
        time = options.Time;
        Store = new AccountStore(options.Accounts);
        Tables = TableManager.OfBundle(
            Path.Combine(options.Content, ContentServer.Folder, AssetBundleUtile.GetFileName(ABConstants.TableScriptableObject)));
        (raids, town) = (new RaidRules(this), new TownRules(this));
        var mails = new MailRules(this);
        var dests = NetManagerUtil.All().ToDictionary();
        foreach (var (name, rule) in (IEnumerable<(string, Rule)>)
            [.. new EntryRules(this).All(), .. new PlatformRules(this).All(), .. new PlayerRules(this).All(), .. raids.All(), .. town.All()])
            rules.Add(dests[name] + name, rule);
        foreach (var (name, rule) in (IEnumerable<(string, PlayerRule)>)
            [
                .. StageRules.All(), .. AwayRules.All(), .. GrowthRules.All(), .. TraitRules.All(), .. HeroRules.All(), .. OrbRules.All(),
                .. GachaRules.All(), .. DeckRules.All(), .. QuestRewardRules.All(), .. MissionRules.All(), .. DayRules.All(), .. ProfileRules.All(),
                .. EquipmentRules.All(), .. BoxRules.All(), .. new ArenaRules(this).All(), .. new CoopRules(this).All(), .. mails.All(),
                .. new RankRules(this).All(), .. new NameRules(this).All(), .. new NoticeRules(options.Content).All(),
                .. new CouponRules(this, mails, options.Content).All(),
            ])
            rules.Add(dests[name] + name, (session, ask) => session.Player is { } player ? rule(player, ask) : Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED));
        unanswered = [.. dests.Select(static dest => dest.Value + dest.Key).Except(rules.Keys)];
        content = new ContentServer(options.Content, ConnectAsync);
        var state = new ServerState
        {
            Version = OldestClient,
            AosInfos = [new NetInfo { Host = new Uri(content.Address).Host, Port = new Uri(content.Address).Port }],
        };
        State = JsonSerializer.SerializeToUtf8Bytes(state, NetJson.Options);
        content.Publish(ServerState.FileName, State);
        heart = new Timer(_ => Beat(), null, beat, beat);
    }

    /// <summary>Ends in a slash.</summary>
    public string Address => content.Address;

    /// <summary>What everybody hears who signs in; a good code lets them in.</summary>
    public RESULT_CODE Gate { get; set; } = RESULT_CODE.OK;

    /// <summary>How often somebody wanted to sign in.</summary>
    public int EnterCount { get; set; }

    /// <summary>The file that leads clients here.</summary>
    internal byte[] State { get; }

    internal AccountStore Store { get; }

    /// <summary>By which it decides: those that it gives to its clients.</summary>
    internal TableManager Tables { get; }

    internal DateTime Now => time.GetUtcNow().UtcDateTime;

    internal int SessionCount
    {
        get
        {
            lock (acting)
                return sessions.Count;
        }
    }

    /// <summary>Says where it listens, and ends when its input is closed: with the client that started it, however that ends.</summary>
    public static int Run(GameServerOptions options)
    {
        using var server = new GameServer(options);
        Console.WriteLine(server.Address);
        // It idles most of the time beside a game that can use the memory.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        while (Console.In.ReadLine() is not null)
        {
        }
        return 0;
    }

    public void Dispose()
    {
        heart.Dispose();
        lock (acting)
        {
            foreach (var session in sessions)
            {
                Leave(session);
                session.Kick(RESULT_CODE.ERR_NOT_READY_SERVER);
            }
        }
        SpinWait.SpinUntil(() => SessionCount == 0, farewell);
        content.Dispose();
        lock (acting)
            Store.Dispose();
    }

    /// <summary>An account is played at one place: whoever was there before has to go.</summary>
    internal void SignIn(Session session, long uid)
    {
        foreach (var other in sessions)
        {
            if (other == session || other.Uid != uid)
                continue;
            Leave(other);
            other.Kick(RESULT_CODE.ERR_DUPLICATE);
        }
        (session.Uid, session.Player) = (uid, null);
    }

    private void Leave(Session session)
    {
        if (session.Player is not { } player)
            return;
        raids.Leave(player.Pid);
        town.Leave(player.Pid);
        player.Data.player.last_logout_date = Now;
        player.Change(nameof(player));
        player.Save(Store);
        session.Player = null;
    }

    private async Task ConnectAsync(HttpListenerContext context)
    {
        // Pages in a browser may knock here too; they say where they come from, and the client does not.
        if (context.Request.Headers["Origin"] is not null)
        {
            context.Response.StatusCode = (int)HttpStatusCode.Forbidden;
            context.Response.Close();
            return;
        }
        var socket = await context.AcceptWebSocketAsync(null);
        var session = new Session(socket.WebSocket, Answer);
        lock (acting)
            sessions.Add(session);
        await session.RunAsync();
        lock (acting)
        {
            sessions.Remove(session);
            Leave(session);
        }
    }

    /// <summary>What a rule changed is on the disk before its answer leaves.</summary>
    private JsonObject? Answer(Session session, NetMessage message)
    {
        lock (acting)
        {
            if (!rules.TryGetValue(message.Route, out var rule))
            {
                if (unanswered.Remove(message.Route))
                    Log.Warning($"The small server knows no answer to {message.Route}");
                return new JsonObject { ["resultCode"] = (int)RESULT_CODE.ERR_INVALID_PARAMETER };
            }
            try
            {
                NetAnswer? answer = null;
                Store.Change(() =>
                {
                    TellNewDay(session);
                    answer = rule(session, message.Body);
                    session.Player?.Save(Store);
                });
                return answer?.Write();
            }
            catch (Exception) when (session.Player is { } player)
            {
                // What the rule did to it before it failed must not be saved with the next one.
                session.Player = new ServerPlayer(player.Pid, Store.Load(player.Pid), this);
                throw;
            }
        }
    }

    /// <summary>Where players are together, things go on between their requests.</summary>
    private void Beat()
    {
        lock (acting)
        {
            try
            {
                raids.Beat();
                town.Beat();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    /// <summary>Who plays over midnight hears of it with the next request.</summary>
    private static void TellNewDay(Session session)
    {
        if (session.Player is { } player && DayRules.BeginDay(player) is { } day)
            session.Push("dailyUpdated", day.Answer<NetDailyUpdated>().Write());
    }
}
