/*
 * Calls nearly every public method of OnlineManager whose name starts with Send, found by
 * reflection, and checks what client and server make of it. Begin has to run first: it signs the
 * player in, fills the account if asked, and sets up the Relay that the tests read requests and
 * answers from. Operations then lists the methods, Wish picks a plausible argument for each
 * parameter, and Settle runs frames until nothing is waiting. Error messages logged meanwhile
 * gather in complaints, which two of the tests require to be empty.
 */
using System.Diagnostics;
using System.Numerics;
using System.Reflection;
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Everything that the game can ask its server, sent once.</summary>
public sealed class OperationTests : NetTest
{
    /// <summary>
    /// Each entry is JSON text that Spoil parses, so it must be valid JSON even where the value is
    /// absurd: a text needs its own escaped quotes, and 1e400 is well formed though too large for a
    /// double. Parsing "null" gives a null node, which stores an explicit null under the key.
    /// </summary>
    private static readonly string[] bad =
    [
        "-1", "0", "1", "2", "3", "7", "10", "100", "1000", "2147483647", "-2147483648", "9223372036854775807", "1e400", "0.5", "null", "true", "\"\"",
        "\"-5\"", "\"99999999999999999999999999\"", "\"x\"", "[]", "{\"a\":1}",
    ];

    private readonly List<string> complaints = [];

    /// <summary>
    /// The test framework makes a new instance for each case, while the log event outlives them.
    /// Dispose must therefore take the handler off again, or a finished test would go on collecting
    /// the messages of later ones.
    /// </summary>
    public OperationTests() => Log.Received += Note;

    private static UserManager User => UserManager.Instance;

    public override void Dispose()
    {
        base.Dispose();
        Log.Received -= Note;
        // This is static and would otherwise carry over into the next test.
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
        GM.Clear();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_request_is_answered_and_both_sides_agree_afterwards(bool isRich)
    {
        Begin(isRich);
        var faults = new List<string>();
        var accepted = 0;
        var refusals = new List<string>();
        // Starts from dots that are up to date, so that a difference found below belongs to the
        // operation just sent and not to the sign-in.
        NotificationManager.Instance.RefreshAll();
        // SendEnterStage comes first, because OrderBy puts false before true; the sort is stable,
        // so the others keep the order in which reflection gives them.
        foreach (var operation in Operations())
        {
            // The arguments are worked out just before each call, so they follow what earlier
            // operations did to the player, such as a level that has risen.
            operation.Invoke(OnlineManager.Instance, [.. operation.GetParameters().Select(Wish)]);
            Settle();
            while (Relay!.Answers.TryDequeue(out var answer))
            {
                // Codes above 1 are refusals. They are no fault in themselves, since Wish can ask
                // for something the account can't have; the last assertion only wants them to be
                // fewer than the accepted answers.
                if (NetManager.GetInt32Value(answer.Body, "resultCode") is var code and > 1)
                    refusals.Add($"{answer.Name}: {(RESULT_CODE)code}");
                else
                    accepted++;
            }
            NotificationManager.Instance.RefreshQuest();    // the game looks at quests now and then
            var known = AccountLines.Read();
            // Dots are taken before and after a full refresh. One that appears or vanishes through
            // the refresh was not kept up to date by the operation, so the difference is taken in
            // both directions.
            var dots = Dots();
            NotificationManager.Instance.RefreshAll();
            faults.AddRange(Dots().Except(dots).Concat(dots.Except(Dots())).Select(dot => $"{operation.Name}: {dot} is behind"));
            // Loads the whole account from the server again. Whatever changes against the lines in
            // known is something that the client had worked out differently from the server, or
            // had missed.
            OnlineManager.Instance.SendGetFullPlayerData();
            Settle();
            NotificationManager.Instance.RefreshAll();
            faults.AddRange(AccountLines.ReadChanges(known).Where(static change => !IsPlayTime(change)).Select(change => $"{operation.Name}: {change}"));
        }
        faults.AddRange(complaints);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        Assert.True(refusals.Count < accepted, string.Join('\n', refusals));
    }

    /// <summary>The connection breaks once for each of them, before the server has heard it or before the client has heard the answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_pays_or_takes_is_done_once_and_heard_even_when_the_line_breaks(bool isDone)
    {
        // The least number of operations that must end with result code 1 after the break. Without
        // it the test could pass although hardly anything was cut or accepted.
        const int Kinds = 50;
        Begin(isRich: true);
        var faults = new List<string>();
        var heard = 0;
        foreach (var operation in Operations())
        {
            Relay!.Answers.Clear();
            var cut = "";
            var number = 0L;
            // The first client message with a number in its body is chosen, and cut and number
            // remember it. If isDone is false, it is dropped with the connection, so the server
            // never hears it. If isDone is true, it passes, and the connection breaks at the
            // answer with the same id. Setting number back to 0 then lets the repetition and its
            // answer through.
            Relay.Meddle = (isFromClient, package) =>
            {
                if (package is not [(byte)NetPackageKind.Message, ..] || NetMessage.Read(package.AsSpan(1)) is not { } message)
                    return [package];
                if (isFromClient && cut == "" && message.Body[NetManager.NumberKey] is not null)
                    (cut, number) = (message.Route[(message.Route.LastIndexOf('.') + 1)..], message.Id);
                else if (isFromClient || message.Kind != NetMessageKind.Answer || message.Id != number)
                    return [package];
                if (isFromClient && isDone)
                    return [package];
                number = 0;
                return null;
            };
            operation.Invoke(OnlineManager.Instance, [.. operation.GetParameters().Select(Wish)]);
            // An operation that sends no numbered message is never cut and ends with nothing
            // waiting, so both outcomes have to end this wait. Such operations are skipped just
            // below.
            FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected || NetManager.Instance.WaitingCount == 0);
            if (cut == "")
                continue;
            FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected);
            SignIn();
            Settle();
            var answers = Relay.Answers.Where(answer => answer.Name == cut).Select(static answer => answer.Body.ToJsonString()).ToList();
            // The relay notes an answer before it cuts the line, so with isDone there are two: the
            // lost one and the repeated one. They must be the same text, which shows that the
            // server did not carry out the request again. Without isDone there is one. The count
            // is checked first, so answers[0] is not reached on an empty list.
            if (answers.Count != (isDone ? 2 : 1) || answers[0] != answers[^1] || NetManager.Instance.IsUnheard(NetManager.Instance.LastNumber))
                faults.Add($"{cut}: {string.Join('\n', answers)}");
            else if (answers[0].StartsWith("{\"resultCode\":1,", StringComparison.Ordinal))
                heard++;
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.InRange(heard, Kinds, int.MaxValue);
    }

    /// <summary>
    /// One ordinary round of all operations supplies a real message for each route, and these are
    /// the patterns that Spoil damages. The visitor connects straight to the server's port with the
    /// player's own account, so the game has to disconnect before and sign in again afterwards to
    /// read what has become of the account.
    /// </summary>
    [Fact]
    public void Requests_with_spoilt_values_are_refused_and_do_no_harm()
    {
        const int Requests = 10_000, AtOnce = 500;
        Begin(isRich: true);
        foreach (var operation in Operations())
            operation.Invoke(OnlineManager.Instance, [.. operation.GetParameters().Select(Wish)]);
        Settle();
        // Who signs in anew is somebody else.
        var known = Relay!.Requests.Where(static request => !request.Route.EndsWith("enter", StringComparison.Ordinal))
            .DistinctBy(static request => request.Route).ToArray();
        NetManager.Instance.Disconnect();
        using var visitor = new Visitor(Port, User.Uid, ConfigUtil.GetPw(GameOptionUtil.ServerType), User.PlayerData!.pid);
        // The fixed seed gives the same choice of messages and values on each run, so a failure
        // can be repeated.
        var random = new Random(1);
        // 10,000 requests at 500 a time make 20 rounds.
        for (var sent = 0; sent < Requests; sent += AtOnce)
            visitor.Say(Enumerable.Range(0, AtOnce).Select(_ => Spoil(known[random.Next(known.Length)], random)));
        Assert.True(complaints.Count == 0, string.Join("\n", complaints));
        visitor.Dispose();
        SignIn();
        Settle();
        // Looks for a minus sign in three places: an amount, a plain value after "= ", and a value
        // written as text.
        Assert.DoesNotContain(AccountLines.Read(), static line => line.Contains("\"amount\":-") || line.Contains("= -") || line.Contains("\"-"));
    }

    /// <summary>The best of some attempts: the computer has other things to do, too.</summary>
    [Fact]
    public void A_rich_account_loads_at_once_and_a_thousand_requests_take_less_than_a_second()
    {
        // Each limit applies to the fastest of five attempts: 100 milliseconds for asking for the
        // full data and reading it, and 1000 for a thousand requests.
        const int Attempts = 5, Thousand = 1000, Megabyte = 1 << 20;
        Begin(isRich: true);
        NetManager.Instance.Disconnect();
        using var visitor = new Visitor(Port, User.Uid, ConfigUtil.GetPw(GameOptionUtil.ServerType), User.PlayerData!.pid);
        Assert.InRange(Enumerable.Range(0, Attempts).Min(_ => Measure(() => Load(visitor.Ask("getFullPlayerData", [])))), 0, 100);

        var request = new NetMessage(NetMessageKind.Request, 0, "data.playerHandler.updatePlayTime", new JsonObject { ["addMinutes"] = 1 });
        var thousand = Enumerable.Repeat(request, Thousand).ToArray();
        // One round goes ahead unmeasured, so that what is allocated once and kept is already
        // there when the memory is first counted. The five measured rounds may then leave at most
        // 1,048,576 bytes more behind. Less memory than before is fine, hence the open lower
        // bound.
        visitor.Say(thousand);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Assert.InRange(Enumerable.Range(0, Attempts).Min(_ => Measure(() => visitor.Say(thousand))), 0, 1000);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, Megabyte);

        static void Load(JsonObject answer) => new NetGetFullPlayerData().Read(answer);

        static double Measure(Action action)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    /// <summary>The game reports each minute by itself, also between two readings.</summary>
    private static bool IsPlayTime(string change) =>
        change.Contains("PlayHistoryDatas") && change.Contains($"\"type\":{(int)PLAY_HISTORY_TYPE.PLAY_TIME},");

    /// <summary>
    /// Returns a finished list and not a lazy query: a query would be evaluated after the next
    /// refresh and then find no difference.
    /// </summary>
    private static List<UI_NOTIFICATION_TYPE> Dots() => [.. Enum.GetValues<UI_NOTIFICATION_TYPE>().Where(NotificationManager.Instance.IsOn)];

    /// <summary>
    /// Replaces each field with a chance of one half, so a message with two fields stays whole
    /// about one time in four. The changes go into a deep copy, because the same pattern is drawn
    /// many times and because a JsonObject can't be altered while it is enumerated.
    /// </summary>
    private static NetMessage Spoil(NetMessage message, Random random)
    {
        var spoilt = message.Body.DeepClone().AsObject();
        foreach (var (key, _) in message.Body)
        {
            if (random.Next(2) == 0)
                spoilt[key] = JsonNode.Parse(bad[random.Next(bad.Length)]);
        }
        return message with { Body = spoilt };
    }

    /// <summary>The client of a player who is signed in; somebody listens.</summary>
    private void Begin(bool isRich)
    {
        PublishTables();
        SignIn();
        if (isRich)
            Enrich();
        // The first sign-in, which Enrich needs for the pid, happens before the relay exists. The
        // game must therefore disconnect and sign in once more for its talk to pass through the
        // relay.
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        NetManager.Instance.Disconnect();
        SignIn();
        Settle();
    }

    /// <summary>Who plays stands in a stage, and keeps the account. Only a mine knows what can be reported of it.</summary>
    private static IEnumerable<MethodInfo> Operations() => typeof(OnlineManager).GetMethods()
        .Where(static method => method.Name.StartsWith("Send", StringComparison.Ordinal)
            && method.Name is not (nameof(OnlineManager.SendUnbindLoginPlatform) or nameof(OnlineManager.SendMineMinigameData)))
        .OrderBy(static method => method.Name != nameof(OnlineManager.SendEnterStage));

    /// <summary>What somebody would ask for who plays; of most things the first.</summary>
    private static object? Wish(ParameterInfo parameter)
    {
        const int Places = 8;
        var type = parameter.ParameterType;
        var tables = TableManager.Instance;
        var player = User.PlayerData!;
        // The arms are tried from top to bottom, so the order counts: names come before types, and
        // "stageIdx" for dungeon methods before the plain one. The same name can mean different
        // things, so some arms also look at the method: with the orb_level of 5 from Enrich,
        // targetLevel is 6 in a method with "Orb" in its name. A name without an arm falls to its
        // type: 1 for numbers and enums, eight default elements for arrays.
        return parameter.Name switch
        {
            "callback" => Handler(type),
            "deck" => User.FindIdleHeroDeckData(),
            "slotType" => ORB_EQUIP_SLOT_TYPE.HISTORY_0,
            "targetPid" => Companions.PidOf(0),
            "myPid" => player.pid,
            "targetGrade" => player.grade + 1,
            "targetLevel" when parameter.Member.Name.Contains("Orb") => player.orb_level + 1,
            "targetLevel" when parameter.Member.Name.Contains("Player") => player.level + 1,
            "targetLevel" when parameter.Member.Name.Contains("Hero") => User.FindHeroBagData(GameUtil.MAIN_HERO_IDX)!.level + 1,
            "equipmentIdx" => User.StatData.EquipmentDatas.Values.FirstOrDefault()?.attr_idx ?? 0,
            "itemIdx" => tables.ItemTableData.Infos.Find(row => parameter.Member.Name == $"SendOpen{BoxOf(row.item_type)}")?.idx ?? 0,
            "targetLevel" when parameter.Member.Name.Contains("Equipment") => User.StatData.EquipmentDatas.Values.FirstOrDefault()?.level + 1 ?? 0,
            "targetRank" => User.FindHeroBagData(GameUtil.MAIN_HERO_IDX)!.rank + 1,
            "heroIdx" => GameUtil.MAIN_HERO_IDX,
            "in_statIdx" => tables.TrainingStatTableData.Infos[0].idx,
            "gacha_group_idx" => GACHA_GROUP_TYPE.HERO,
            "gacha_level" => User.GetGachaLevel(GACHA_GROUP_TYPE.HERO),
            "gacha_idx" => tables.GachaGroupTableData.FindData(GACHA_GROUP_TYPE.HERO, User.GetGachaLevel(GACHA_GROUP_TYPE.HERO))!.gacha_0,
            "guideIdx" => tables.ContentsTableData.Infos.Find(static row => row.guide_idx > 0)!.guide_idx,
            "coopDungeonIdx" => tables.CoopDungeonTableData.Infos[0].idx,
            "stageGroupIdx" => tables.DungeonGroupTableData.Infos.Find(static row => row.stage_type == STAGE_CONTENTS_TYPE.SP_DUNGEON)!.stage_group_idx,
            "stageIdx" when parameter.Member.Name.Contains("Dungeon") =>
                tables.StageTableData.Infos.Find(static row => row.stage_type == STAGE_TYPE.DUNGEON)!.idx,
            "stageIdx" => tables.StageTableData.Infos[0].idx,
            "idx" => User.TutorialIdx,
            "repeat" => User.TutorialRepeat,
            "step" => tables.TutorialTable.FindData(User.TutorialIdx)?.step ?? 1,
            "report" => new MineMinigameData(MineMinigameData.ReadWords(player), 0),
            _ when type == typeof(Action) => (Action)Ignore,
            _ when type == typeof(string) => "1",
            _ when type.IsEnum => Enum.ToObject(type, 1),
            _ when type == typeof(BigInteger) => BigInteger.One,
            _ when type == typeof(IEnumerable<int>) => Array.Empty<int>(),
            _ when type.IsArray => Array.CreateInstance(type.GetElementType()!, Places),
            _ => type.IsPrimitive ? Convert.ChangeType(1, type, null) : Activator.CreateInstance(type),
        };
    }

    /// <summary>
    /// The itemIdx arm of Wish puts this after "SendOpen" and compares it with the method's name,
    /// so a SELECTIVE_BOX row fits SendOpenSelectiveBox. The texts must follow the method names in
    /// OnlineManager; if none fits, the index is 0.
    /// </summary>
    private static string BoxOf(ITEM_TYPE type) =>
        type switch { ITEM_TYPE.RANDOM_BOX => "RandomBox", ITEM_TYPE.SELECTIVE_BOX => "SelectiveBox", ITEM_TYPE.BUNDLE_BOX => "BundleBox", _ => "" };

    /// <summary>Answers are taken in where the game does it; some only tell a window something.</summary>
    private static Delegate Handler(Type type) => typeof(OnlineManager).GetMethods()
        .FirstOrDefault(method => method.GetParameters() is [var answer] && answer.ParameterType == type.GenericTypeArguments[0])
        ?.CreateDelegate(type, OnlineManager.Instance) ?? ((Action<NetAnswer>)Ignore).Method.CreateDelegate(type);

    private static void Ignore()
    {
    }

    /// <summary>
    /// Handler falls back to this when OnlineManager has no public method whose single parameter is
    /// exactly the answer type of the callback. Since it takes the base class, it can be bound to a
    /// callback for any type of answer.
    /// </summary>
    private static void Ignore(NetAnswer answer)
    {
    }

    /// <summary>Until everything was answered, and whatever the game asked because of the answers.</summary>
    private void Settle()
    {
        // A request can be sent some frames after the answer that caused it, so one idle moment is
        // not enough. Five quiet frames in a row end the loop; after a wait, quiet goes to 0 and
        // the loop raises it to 1, so four more must follow.
        const int QuietFrames = 5;
        for (var quiet = 0; quiet < QuietFrames; quiet++)
        {
            Frames(1);
            if (NetManager.Instance.WaitingCount == 0)
                continue;
            FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
            quiet = 0;
        }
    }

    /// <summary>Here are no pictures, and sockets that are cut off leave tasks behind: nothing is wrong with that.</summary>
    private void Note(LogEntry entry)
    {
        // && binds more tightly than ||: a message that starts with "The small server" counts
        // whatever its type, while the two exceptions by prefix apply only to errors and
        // exceptions.
        if (entry.Message.StartsWith("The small server", StringComparison.Ordinal)
            || entry.Type is LogType.Error or LogType.Exception
                && !entry.Message.StartsWith("ui/", StringComparison.Ordinal)
                && !entry.Message.StartsWith(nameof(AggregateException), StringComparison.Ordinal))
            complaints.Add($"{entry.Message}\n{entry.StackTrace}");
    }

    /// <summary>Gives the player what others have after months.</summary>
    private void Enrich()
    {
        var pid = User.PlayerData!.pid;
        NetManager.Instance.Disconnect();
        // The stored account is changed behind the server's back, so no session may still hold it.
        FramesUntil(() => Server.SessionCount == 0);
        var data = Server.Store.Load(pid);
        var tables = Server.Tables;
        // Fill comes first, so that the values set below stand.
        Riches.Fill(data, tables);
        data.tutorial_idx = tables.TutorialInfinityTableData.Infos[0].idx;
        data.tutorial_repeat = 1;
        var player = data.player;
        player.level = 200;
        player.exp = "999999999999999999";
        player.orb_level = 5;
        player.orb_exp = 99999999;
        player.orb_point = 99999;
        player.gold = "99999999";
        player.diamond = 99999;
        player.stat_point = 999;
        player.training_point = 999;
        player.stage_idx = tables.StageTableData.Infos[0].idx;
        // To the server the next sign-in comes after two hours away.
        player.last_logout_date = Server.Now.AddHours(-2);
        // Names all fields as changed, so that the whole account is written and not just a part.
        Server.Store.Save(pid, data, data.Fields.Select(static field => field.Name).ToHashSet());
    }
}
