using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Pace;

/// <summary>
/// An account of the small server whose days pass as fast as they are played. On the road its rules decide without a connection, so that a
/// battle claims nothing by itself; for everything else the player signs in.
/// </summary>
internal sealed class PlayedAccount : IDisposable
{
    private readonly ManualClock clock = new();
    private readonly GameServer server;
    private readonly Session session = new(null!, null!);
    private readonly Dictionary<string, Rule> entry;
    private readonly Dictionary<string, PlayerRule> rules;

    /// <param name="isKept">It lies in this folder since it was played.</param>
    public PlayedAccount(bool isKept = false)
    {
        Clock.Source = clock;
        server = new GameServer(new GameServerOptions());
        var (uid, password) = isKept ? (ConfigUtil.GetUid(GameOptionUtil.ServerType), ConfigUtil.GetPw(GameOptionUtil.ServerType)) : default;
        var begin = isKept ? server.Store.Load(server.Store.PlayersOf(uid)[0]).player.last_logout_date : new DateTime(2026, 6, 1, 8, 0, 0, DateTimeKind.Utc);
        clock.MoveWallClock(begin - clock.UtcNow);
        entry = new PlayerRules(server).All().ToDictionary();
        rules = ((IEnumerable<(string, PlayerRule)>)
        [
            .. StageRules.All(), .. GrowthRules.All(), .. OrbRules.All(), .. DeckRules.All(), .. GachaRules.All(), .. HeroRules.All(), .. CollectionRules.All(),
            .. BagRules.All(), .. QuestRewardRules.All(), .. new TutorialRules(server).All(), .. DayRules.All(),
        ]).ToDictionary();
        if (!isKept)
            ((uid, _, _, _), password) = server.Act(() => server.Store.Create(server.Now));
        session.Uid = uid;
        Client = new Client(server, clock, uid, password);
        if (!isKept)
            Enter("createPlayer", new JsonObject { ["name"] = "Linnea", ["job"] = (int)JOB_TYPE.FIGHTER });
        Load();
    }

    public Client Client { get; }

    public ServerPlayer Player => session.Player!;

    public NetGetFullPlayerData Data => Player.Data;

    public TableManager Tables => server.Tables;

    public Ledger NewLedger() => new(Player);

    public void Dispose()
    {
        Leave();
        Client.Dispose();
        server.Dispose();
    }

    public void Pass(double seconds) => clock.Advance(seconds);

    /// <summary>The player leaves the road and looks into everything else, at once or after some time.</summary>
    public void Visit(Action errands, TimeSpan away = default)
    {
        Leave();
        clock.Advance(away.TotalSeconds);
        Client.SignIn();
        errands();
        Client.SignOut();
        Load();
    }

    /// <summary>Whether the rule agreed.</summary>
    public bool Try(string rule, params ReadOnlySpan<(string Key, long Value)> ask)
    {
        Client.Used.Add(rule);
        var body = new JsonObject();
        foreach (var (key, value) in ask)
            body[key] = value;
        var answer = server.Act(() => rules[rule](Player, body));
        Client.Earnings.Note(rule, answer);
        return answer.resultCode == (int)RESULT_CODE.OK;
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

    /// <summary>What the server answers and nobody has asked. Some windows have nothing to ask for, as long as no row leads there.</summary>
    public IEnumerable<string> FindUnused() => server.Requests.Except(Client.Used)
        .Where(name => name != "openBundleBox" || Tables.ItemTableData.Infos.Exists(static row => row.item_type == ITEM_TYPE.BUNDLE_BOX))
        .Where(name => name != "updateGameEventQuest" || Tables.GameEventRewardTableData.Infos.Exists(static row => row.quest_type == QUEST_TYPE.WATCH_AD));

    private void Leave() => server.Act(() =>
    {
        Player.Player.last_logout_date = server.Now;
        Player.ChangeAll();
        Player.Save(server.Store);
    });

    private void Load()
    {
        Enter("loadPlayer", new JsonObject { ["pid"] = server.Store.PlayersOf(session.Uid)[0] });
        Tell();
    }

    private void Enter(string rule, JsonObject body)
    {
        Client.Used.Add(rule);
        server.Act(() => { entry[rule](session, body); });
    }
}
