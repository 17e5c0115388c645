using System.Text.Json.Nodes;

namespace Quellmoor.Game.Pace;

/// <summary>An account of the small server whose days pass as fast as they are played. Its rules decide, without a connection.</summary>
internal sealed class PlayedAccount : IDisposable
{
    private readonly PlayedTime time = new();
    private readonly GameServer server;
    private readonly Session session = new(null!, null!);
    private readonly Dictionary<string, Rule> entry;
    private readonly Dictionary<string, PlayerRule> rules;

    public PlayedAccount(string folder)
    {
        server = new GameServer(new GameServerOptions { Accounts = Path.Combine(folder, "accounts"), Time = time });
        entry = new PlayerRules(server).All().ToDictionary();
        rules = ((IEnumerable<(string, PlayerRule)>)
            [.. StageRules.All(), .. GrowthRules.All(), .. OrbRules.All(), .. DeckRules.All(), .. QuestRewardRules.All(), .. new MissionRules(server).All(), .. DayRules.All()])
            .ToDictionary();
        session.Uid = server.Store.Create(time.Now).Account.Uid;
        entry["createPlayer"](session, new JsonObject { ["name"] = "Linnea", ["job"] = (int)JOB_TYPE.FIGHTER });
        Return(TimeSpan.Zero);
    }

    public ServerPlayer Player => session.Player!;

    public NetGetFullPlayerData Data => Player.Data;

    public TableManager Tables => server.Tables;

    public Ledger NewLedger() => new(Player);

    public void Dispose() => server.Dispose();

    public void Pass(double seconds) => time.Now += TimeSpan.FromSeconds(seconds);

    /// <summary>The player leaves, and comes back after a while to what the party has earned.</summary>
    public void Return(TimeSpan away)
    {
        if (session.Player is { } player)
        {
            player.Player.last_logout_date = time.Now;
            player.Change([.. player.Data.Fields.Select(static field => field.Name)]);
            player.Save(server.Store);
        }
        time.Now += away;
        entry["loadPlayer"](session, new JsonObject { ["pid"] = server.Store.PlayersOf(session.Uid)[0] });
        Tell();
    }

    /// <summary>Whether the rule agreed.</summary>
    public bool Try(string rule, params ReadOnlySpan<(string Key, long Value)> ask)
    {
        var body = new JsonObject();
        foreach (var (key, value) in ask)
            body[key] = value;
        return rules[rule](Player, body).resultCode == (int)RESULT_CODE.OK;
    }

    /// <summary>The client hears how everything stands, and the party in the field is as strong at once.</summary>
    public void Tell()
    {
        var user = UserManager.Instance;
        var heard = new NetGetFullPlayerData();
        Data.resultCode = (int)RESULT_CODE.OK;
        heard.Read(Data.Write());
        user.SetFullPlayerData(heard);
        user.ApplyCharacterStat();
    }

    private sealed class PlayedTime : TimeProvider
    {
        public DateTime Now { get; set; } = new(2026, 6, 1, 8, 0, 0, DateTimeKind.Utc);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
