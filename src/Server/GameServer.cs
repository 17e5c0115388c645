using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The small server: gives out content, signs players in and keeps what they do. Whatever they ask waits in one queue: rules
/// run one at a time.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    /// <summary>The last day on which anything happened.</summary>
    private const string DayNote = "day";

    private const string KeyNote = "server_key";

    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan beat = TimeSpan.FromSeconds(0.25);

    /// <summary>How often the accounts are copied, and how soon once there is a new player, who is in no copy yet.</summary>
    private static readonly TimeSpan betweenCopies = TimeSpan.FromMinutes(10), untilCopyOfNew = TimeSpan.FromSeconds(3);

    private readonly FolderClaim claim;
    private readonly TaskCompletionSource<Exception> failure = new(TaskCreationOptions.RunContinuationsAsynchronously);

    private readonly Lock acting = new();
    private readonly HashSet<Session> sessions = [];

    /// <summary>The players whom the present action has met, here or not.</summary>
    private readonly Dictionary<long, ServerPlayer> met = [];

    /// <summary>What is to be said once the present action is on the disk.</summary>
    private readonly List<(Session Session, string Name, JsonObject Push)> pushes = [];

    private readonly ContentServer content;
    private readonly TimeProvider time;
    private readonly ChatRules chat;
    private readonly RaidRules raids;
    private readonly TownRules town;
    private readonly FriendRules friends;
    private readonly NewsRules news;
    private readonly Timer heart;

    /// <summary>What has failed between requests, and is written down already.</summary>
    private readonly HashSet<string> faults = [];

    private DateTime copied;
    private DateTime today;
    private Task copy = Task.CompletedTask;
    private bool hasNewPlayer;

    public GameServer(GameServerOptions options)
    {
        claim = new FolderClaim(options.Accounts, goesFirst: options.Place is not null);
        NetKeys.Use();
        time = options.Time;
        IsForDevelopers = options.IsForDevelopers;
        Store = new AccountStore(options.Accounts);
        if (options.Place is not null)
            Store.NoteOwnAccounts();
        copied = Now;
        Tables = TableManager.OfBundle(
            Path.Combine(options.Content, ContentServer.Folder, AssetBundleUtile.GetFileName(ABConstants.TableScriptableObject)));
        Guilds = new GuildBook(this);
        chat = new ChatRules(this, IsForDevelopers ? new DeveloperCommands(this) : null);
        var mails = new MailRules(this);
        var board = new NoticeRules(this, options.Content);
        raids = new RaidRules(this, mails);
        town = new TownRules(this, chat);
        friends = new FriendRules(this);
        Wars = new GuildWars(this, mails);
        news = new NewsRules(this, board);
        AddRules(mails, board, options.Content);
        var key = options.Place is { } place && !IPAddress.IsLoopback(place.Address) ? FindOwnKey() : null;
        content = new ContentServer(options.Content, ConnectAsync, new ErrorReports(options.Accounts), options.Place, key);
        var state = new ServerState
        {
            Version = Device.Version,   // older clients lack pictures and figures that the tables name
            AosInfos = [new NetInfo { Port = new Uri(content.Address).Port }],
        };
        content.Publish(ServerState.FileName, JsonSerializer.SerializeToUtf8Bytes(state, NetJson.Options));
        foreach (var picture in board.FindPictures())
            content.Publish(Path.GetFileName(picture), File.ReadAllBytes(picture));
        claim.Tell(Address);
        heart = new Timer(_ => Beat(), null, beat, beat);
    }

    /// <summary>Ends in a slash.</summary>
    public string Address => content.Address;

    /// <summary>Whether it obeys commands in the chat, and offers packages that nobody has earned.</summary>
    public bool IsForDevelopers { get; }

    /// <summary>What everybody hears who signs in; a good code lets them in.</summary>
    public RESULT_CODE Gate { get; set; } = RESULT_CODE.OK;

    /// <summary>How often somebody wanted to sign in.</summary>
    public int EnterCount { get; set; }

    /// <summary>Whether a server that other computers reach waits for these accounts.</summary>
    internal bool IsAnotherFirst => claim.IsAnotherFirst;

    /// <summary>The accounts could not be read or written, so that going on makes no sense.</summary>
    internal Task<Exception> Failure => failure.Task;

    /// <summary>When each player's last battle began or ended; only as long as the server runs.</summary>
    internal Dictionary<long, DateTime> LastBattles { get; } = [];

    /// <summary>When it was last written down of each player that he tells of what cannot be.</summary>
    internal Dictionary<long, DateTime> LastDoubts { get; } = [];

    internal AccountStore Store { get; }

    /// <summary>The tables by which the server decides: the same that it gives to its clients.</summary>
    internal TableManager Tables { get; }

    internal GuildBook Guilds { get; }

    internal GuildWars Wars { get; }

    internal DateTime Now => time.GetUtcNow().UtcDateTime;

    internal int SessionCount
    {
        get
        {
            lock (acting)
                return sessions.Count;
        }
    }

    internal List<long> PlayersHere => [.. sessions.Select(static session => session.Player?.Pid).OfType<long>()];

    /// <summary>Clients hear no reason: they shall look for the next server.</summary>
    public void Dispose()
    {
        claim.Retire();
        heart.DisposeAsync().AsTask().Wait();   // a beat that is under way would find the accounts closed
        lock (acting)
        {
            foreach (var session in sessions)
            {
                Leave(session);
                session.HangUp();
            }
        }
        SpinWait.SpinUntil(() => SessionCount == 0, farewell);
        content.Dispose();
        lock (acting)
            Store.Dispose();
        claim.Dispose();
    }

    /// <summary>Signs a connection in to an account. It is played at one place: whoever was there before has to go.</summary>
    internal void SignIn(Session session, long uid)
    {
        foreach (var other in sessions)
        {
            if (other == session || other.Uid != uid)
                continue;
            Leave(other);
            other.Kick(RESULT_CODE.ERR_DUPLICATE);
        }
        // Whoever was played here before would stay in the town for ever.
        Leave(session);
        session.Uid = uid;
        session.Player = null;
        content.Welcome(session.Connection);
    }

    /// <summary>The connection of a player; none when he is not here.</summary>
    internal Session? FindSession(long pid) => sessions.FirstOrDefault(session => session.Player?.Pid == pid);

    /// <summary>
    /// Any player, to look at or to change, here or not; none when there is no such player. Rules save nobody: all players whom they have
    /// met are written with their answer.
    /// </summary>
    internal ServerPlayer? FindPlayer(long pid)
    {
        if (met.TryGetValue(pid, out var known))
            return known;
        var player = FindSession(pid)?.Player ?? new ServerPlayer(pid, Store.Load(pid), this);
        return player.Player.pid == pid ? met[pid] = player : null;
    }

    internal ServerPlayer AddPlayer(NetGetFullPlayerData data)
    {
        var player = new ServerPlayer(data.player.pid, data, this);
        player.ChangeAll();
        hasNewPlayer = true;
        return met[player.Pid] = player;
    }

    /// <summary>Tells a player something as soon as it is on the disk. Who is not here does not hear it.</summary>
    internal void Push(long pid, string name, JsonObject push)
    {
        if (FindSession(pid) is { } session)
            pushes.Add((session, name, push));
    }

    internal T Act<T>(Func<T> action)
    {
        T result = default!;
        Act(() => { result = action(); });
        return result;
    }

    /// <summary>Runs an action alone. All of it is on the disk before anybody hears of it, or nothing has happened.</summary>
    internal void Act(Action action)
    {
        using var _ = acting.EnterScope();
        try
        {
            if (today != Now.Date)
                BeginDay();
            Store.Change(() =>
            {
                action();
                SaveMet();
            });
            foreach (var (session, name, push) in pushes)
                session.Push(name, push);
        }
        catch (Exception exception)
        {
            if (exception.ToDatabaseError() is not null)
                failure.TrySetResult(exception);
            // What was done to them must not be saved with the next action.
            foreach (var pid in met.Keys)
            {
                if (FindSession(pid) is { Player: { } player } session)
                    session.Player = player.Reload();
            }
            throw;
        }
        finally
        {
            met.Clear();
            pushes.Clear();
        }
    }

    /// <summary>
    /// Finds the key that only this server has: with the shared ones a friend could pose as it, and hear the passwords of all. It lies with the
    /// accounts, wherever they are moved.
    /// </summary>
    private ECDsa FindOwnKey()
    {
        var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        if (Store.ReadNote(KeyNote, 0) is { } known)
            key.ImportPkcs8PrivateKey(Convert.FromBase64String(known), out _);
        else
            Store.WriteNote(KeyNote, 0, Convert.ToBase64String(key.ExportPkcs8PrivateKey()));
        NetKeys.GiveTo(new PublicKey(key).EncodedKeyValue.RawData);
        return key;
    }

    /// <summary>
    /// Keeps how the last day ended: its prizes are paid whenever somebody looks, but by that. It is done before anything else happens, also when the
    /// server was off at midnight.
    /// </summary>
    private void BeginDay()
    {
        today = Now.Date;   // first: what fails here must not keep everybody out
        Store.Change(() =>
        {
            if (Store.ReadNote<DateTime?>(DayNote, 0) is { } last && last != today)
            {
                ArenaRules.KeepPlaces(Store, last, MailRules.FindUnpaidDays(Store));
                Guilds.KeepBossDay(last, GuildBossRules.FindUnpaidDays(Store));
            }
            Store.WriteNote<DateTime?>(DayNote, 0, today);
        });
    }

    private void SaveMet()
    {
        foreach (var player in met.Values)
            player.Save(Store);
    }

    private void Leave(Session session)
    {
        if (session.Player is not { } player)
            return;
        raids.Leave(player.Pid);
        town.Leave(player.Pid);
        chat.Leave(player.Pid);
        player.Data.player.last_logout_date = session.LastHeard;
        player.Change(nameof(player));
        player.Save(Store);
        session.Player = null;
    }

    private async Task ConnectAsync(HttpContext context)
    {
        // Pages in a browser may knock here too; they say where they come from, and the client does not.
        if (context.Request.Headers.Origin.Count > 0)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        var socket = await context.WebSockets.AcceptWebSocketAsync();
        var session = new Session(socket, Answer)
        {
            Connection = context.Connection.Id,
            Address = Strangers.NeighbourhoodOf(context.Connection.RemoteIpAddress),
            Home = $"{context.Request.Scheme}://{context.Request.Host}/",
            Language = Enum.TryParse<LANGUAGE_TYPE>(context.Request.Headers.AcceptLanguage, out var language) ? language : LANGUAGE_TYPE.EN,
        };
        lock (acting)
        {
            session.Turn = sessions.FirstOrDefault(other => other.Address == session.Address)?.Turn ?? session.Turn;
            sessions.Add(session);
        }
        try
        {
            await session.RunAsync();
        }
        finally
        {
            lock (acting)
            {
                sessions.Remove(session);
                Leave(session);
            }
        }
    }

    /// <summary>Lets things go on between requests, where players are together. What fails keeps nothing else from it.</summary>
    private void Beat()
    {
        lock (acting)
        {
            foreach (var part in (Action[])[raids.Beat, town.Beat, friends.Beat, chat.Beat, news.Beat, SaveCopy, claim.Renew])
            {
                try
                {
                    part();
                }
                catch (Exception exception)
                {
                    // It may fail again at every beat.
                    if (faults.Add($"{exception}"))
                        Log.Exception(exception);
                }
            }
        }
    }

    /// <summary>Copies the accounts now and then: a server for other computers may run for months, and end with the power.</summary>
    private void SaveCopy()
    {
        if (!copy.IsCompleted || (Now - copied).Duration() < (hasNewPlayer ? untilCopyOfNew : betweenCopies))
            return;
        copied = Now;
        hasNewPlayer = false;
        copy = Store.SaveCopy();
    }

    /// <summary>Begins the player's day. Who plays over midnight hears of it with the next request.</summary>
    private void TellNewDay(ServerPlayer player)
    {
        if (DayRules.BeginDay(player) is not { } day)
            return;
        Push(player.Pid, "dailyUpdated", day.Answer<NetDailyUpdated>().Write());
        BenefitRules.TellSchedules(FindSession(player.Pid), player.Now);
    }
}
