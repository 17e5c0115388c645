using System.Globalization;
using Quellmoor.Desktop;
using Quellmoor.Game.Pace;
using Quellmoor.Server;

// dotnet run -c Release --project bench/Game.Pace -- [eager | lazy] [DAYS] [FOLDER/]   keeps the account there: look at it with Quellmoor --data FOLDER
// dotnet run -c Release --project bench/Game.Pace -- later FOLDER/ DAYS  an account that was kept there goes on for so many days, with two short visits each
// dotnet run -c Release --project bench/Game.Pace -- week                a week of somebody who has everything and tries everything
// dotnet run -c Release --project bench/Game.Pace -- stages LAST         the first stages of the main road, each moment fought out
// dotnet run -c Release --project bench/Game.Pace -- duels FOLDER/       how long the duels last of an account that was kept there, and who wins
// dotnet run -c Release --project bench/Game.Pace -- reach FOLDER/ [STAGE]   which bosses of the road the party of such an account beats, as it is; or which floors of a dungeon, from one on
// dotnet run -c Release --project bench/Game.Pace -- road [STAGE...]     what one sees of the road: the party, the Strays and how many blows they take
// dotnet run -c Release --project bench/Game.Pace -- alone               how long the heroine stands there when she is just strong enough to come
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var kept = args.FirstOrDefault(static word => word.Contains(Path.DirectorySeparatorChar));
var folder = kept is null ? Directory.CreateTempSubdirectory("pace-") : Directory.CreateDirectory(kept);
Folders.UsePersistent(folder.FullName);
Assets.Mount(Folders.Content);
foreach (var bundle in Directory.EnumerateFiles(Path.Combine(Folders.Content, "server")))
    File.Copy(bundle, Path.Combine(DevicePathUtil.AssetBundlePath, Path.GetFileName(bundle)), overwrite: true);
ComponentTypes.Add(typeof(GameManager).Assembly);
Dice.Rules.Seed(1);
// The battle window does it whenever it opens.
GameOptionUtil.AutoSkill = true;
TableManager.Instance.Initialize();
LocalizeManager.Instance.SetLoadedBundle();
new SceneObject("camera").Add<CameraController>();
using (var account = new PlayedAccount(isKept: args is ["duels" or "reach" or "later", ..]))
{
    if (args is ["alone"])
        StandAlone(account);
    else if (args is ["road", .. var places])
        LookAtRoad(account, places);
    else if (args is ["week"])
        LiveWeek(account);
    else if (args is ["reach", ..])
        TryRoad(args is [_, _, var from] ? int.Parse(from) : UserManager.Instance.GetBestMainStageIndex());
    else if (args is ["later", _, var more])
        LiveOn(account, int.Parse(more));
    else if (args is ["duels", ..])
        FightEquals(account);
    else if (args is ["stages", var last])
        WalkFirstStages(account, int.Parse(last));
    else
        LiveDays(account, isEager: !args.Contains("lazy"), args.Select(static word => int.TryParse(word, out var days) ? days : 0).DefaultIfEmpty().Max());
}
if (kept is null)
    folder.Delete(recursive: true);
else
{
    Preferences.Flush();
    Console.WriteLine($"Quellmoor --data {kept} --now {Clock.UtcNow:yyyy-MM-ddTHH:mm}");
}

static void StandAlone(PlayedAccount account)
{
    const int Stages = 3, Seeds = 8, Minutes = 2, SecondsOfMinute = 60;
    var level = 0;
    for (var stage = 1; stage <= Stages; stage++)
    {
        while (stage > 1 && !FieldBattle.Challenge(BATTLE_TYPE.BOSS_CHALLENGE, 10000 + stage - 1).IsWon)
        {
            level++;
            foreach (var stat in (int[])[1, 2, 3])
                account.NewLedger().SetMastery(MASTERY_TYPE.STAT, stat, level);
            account.Tell();
        }
        Console.WriteLine($"Attack, defence and hit points at level {level}:");
        for (var seed = 1; seed <= Seeds; seed++)
        {
            Dice.Rules.Seed(seed);
            using var battle = new FieldBattle(BATTLE_TYPE.STAGE, 10000 + stage);
            var (seconds, kills) = (0, 0L);
            for (; seconds < Minutes * SecondsOfMinute && battle.Falls == 0; seconds++)
                kills += battle.Run(TickController.BaseFPS);
            Console.WriteLine($"1-{stage}\tseed {seed}\t{(battle.Falls == 0 ? "stands" : "falls")}\tafter {seconds} s\t{kills} kills");
        }
    }
}

static void LookAtRoad(PlayedAccount account, string[] places)
{
    foreach (var place in places.Length > 0 ? places : ["10", "45", "72", "85"])
    {
        var stage = 10000 + int.Parse(place);
        account.Data.masteryList.Clear();
        SampleAccount.Fill(account.Data, stage, isPlenty: false);
        account.Tell();
        Console.WriteLine($"{NameOf(stage)}\t{RoadView.Look(stage, account)}");
    }
}

static void TryRoad(int from)
{
    const int Step = 3;
    if (from == Fights.Spring)
    {
        var (_, kills, time) = FieldBattle.Measure(BATTLE_TYPE.DEFENSE, from);
        Console.WriteLine($"{kills} sent back in {time:0} s by somebody before {NameOf(UserManager.Instance.GetBestMainStageIndex())}");
        return;
    }
    var first = TableManager.Instance.StageTableData.FindData(from)!;
    var (battle, road) = first.stage_type switch
    {
        STAGE_TYPE.MAIN => (BATTLE_TYPE.BOSS_CHALLENGE, TableManager.Instance.StageTableData.Infos.FindAll(static stage => stage.stage_type == STAGE_TYPE.MAIN)),
        var kind => (kind == STAGE_TYPE.TOTAL_WAR ? BATTLE_TYPE.TOTALWAR : BATTLE_TYPE.DUNGEON,
            TableManager.Instance.StageTableData.Infos.FindAll(stage => stage.stage_group_idx == first.stage_group_idx)),
    };
    for (var (i, lost) = (road.FindIndex(stage => stage.idx == from), 0); i < road.Count && lost < Step; i += Step)
    {
        var (isWon, seconds) = FieldBattle.Challenge(battle, road[i].idx);
        lost = isWon ? 0 : lost + 1;
        Console.WriteLine($"{road[i].GetStageName()}\t{(isWon ? "won" : "lost")} after {seconds:0} s");
    }
}

static void FightEquals(PlayedAccount account)
{
    const int Duels = 40, Others = 30;
    var equal = new NetPlayerSnapshotData();
    PlayerBuilds.Describe(account.Data, DECK_TYPE.ARENA, equal);
    equal.pid = 1;
    var won = 0;
    for (var seed = 1; seed <= Duels; seed++)
    {
        var (mine, others, seconds) = Sparring.Fight(equal, seed);
        won += mine >= others ? 1 : 0;
        Console.WriteLine($"seed {seed}\t{mine * 100:0.0} % against {others * 100:0.0} % after {seconds:0} s");
    }
    Console.WriteLine($"{won} of {Duels} won");
    var power = ArenaOpponents.PowerOf(account.Player);
    for (var number = 0; number < Others; number++)
    {
        var opponent = new NetPlayerSnapshotData();
        var (_, strength) = ArenaOpponents.Fit(number, equal, ArenaOpponents.PowerOf(number, power), account.Tables, opponent);
        var (mine, others, seconds) = Sparring.Fight(opponent, number);
        Console.WriteLine($"{Companions.NameOf(number)}\tpower {100 * (double)strength / (double)power:0} %\t{(mine >= others ? "won" : "lost")} after {seconds:0} s");
    }
}

static void WalkFirstStages(PlayedAccount account, int last)
{
    const double Patience = 60;
    const int BeforeFirst = 10000;
    var journey = new Journey(account, Patience);
    journey.Play(Patience, BeforeFirst + last);
    journey.Milestones.ForEach(Tell);
}

static void LiveDays(PlayedAccount account, bool isEager, int days)
{
    const double FoughtOut = 60;
    const int PartsOfVisit = 4, DaysOfMonth = 30;
    int[] viewpoints = [10010, 10045, 10072, 10085];
    double[] firstVisits = isEager ? [120, 60] : [20];
    double[] visits = isEager ? [25, 20, 45] : [8, 12];
    var (journey, outlook) = (new Journey(account, FoughtOut), new Outlook(account));
    journey.Arrived += stage =>
    {
        if (viewpoints.Contains(stage))
            Console.WriteLine($"{NameOf(stage)}\t{RoadView.Look(stage, account)}");
    };
    for (var day = 1; day <= Math.Max(1, days); day++)
    {
        account.Client.Earnings.Clear();
        var (won, lost) = (journey.Milestones.Count, journey.Defeats);
        var today = day == 1 ? firstVisits : visits;
        foreach (var minutes in today)
        {
            for (var part = 0; part < PartsOfVisit; part++)
            {
                journey.Play(minutes / PartsOfVisit);
                journey.LookAround();
            }
            journey.StayAway((24 - today.Sum() / 60) / today.Length);
        }
        journey.Milestones[won..].ForEach(Tell);
        Console.WriteLine($"-- day {day}: {journey.Milestones.Count - won} stages, {journey.Defeats - lost} bosses lost; {journey.Describe()}");
        outlook.Note();
        if (day % DaysOfMonth == 0)
            outlook.Tell();
    }
    ConfigUtil.SetStoryStage(journey.Stage);   // he has heard them
    account.Client.Earnings.Tell();
    TellFaults(account);
}

static void LiveOn(PlayedAccount account, int days)
{
    const int DaysOfMonth = 30, MinutesOfVisit = 10, HoursBetween = 12;
    var (journey, outlook) = (new Journey(account, 0, UserManager.Instance.GetBestMainStageIndex()), new Outlook(account));
    for (var day = 1; day <= days; day++)
    {
        account.Client.Earnings.Clear();
        var won = journey.Milestones.Count;
        journey.LookAround();
        for (var hours = 0; hours < 24; hours += HoursBetween)
        {
            journey.Play(MinutesOfVisit);
            journey.StayAway(HoursBetween - MinutesOfVisit / 60.0);
        }
        Console.WriteLine($"-- {account.Player.Now:yyyy-MM-dd}: {journey.Milestones.Count - won} stages to {NameOf(journey.Stage)}; {journey.Describe()}");
        outlook.Note();
        if (day % DaysOfMonth == 0 || day == days)
            outlook.Tell();
    }
    account.Client.Earnings.Tell();
    TellFaults(account);
}

static void LiveWeek(PlayedAccount account)
{
    const int Stage = 10090, Level = 200, Diamonds = 100_000, Days = 8, MinutesOnTheRoad = 2;
    // After noon, in the phases of the guild war, in the hours of the shared dungeon, and over midnight.
    TimeSpan[] visits = [new(12, 0, 30), new(13, 30, 0), new(20, 5, 0), new(23, 59, 50)];
    SampleAccount.Fill(account.Data, Stage, isPlenty: true);
    account.Data.stageClearList.RemoveAll(clear => account.Tables.StageTableData.FindData(clear.stage_idx)?.stage_type != STAGE_TYPE.MAIN);
    // The game asks for the one level that this experience is worth.
    var experience = account.Tables.PlayerLevelTableData.FindData(Level + 1)!.max_exp.GetBigAmount().ToString(CultureInfo.InvariantCulture);
    account.Data.player.level = Level;
    account.Data.player.exp = experience;
    account.Data.player.diamond = Diamonds;
    account.Tell();
    var (journey, first) = (new Journey(account, 0), account.Player.Now.Date);
    foreach (var visit in Enumerable.Range(0, Days).SelectMany(day => visits.Select(visit => first.AddDays(day) + visit)))
    {
        journey.LookAround(triesEverything: true);
        journey.Play(MinutesOnTheRoad);
        journey.StayAway((visit - account.Player.Now).TotalHours);
    }
    journey.GiveUp();
    TellFaults(account);
    Console.WriteLine($"Nobody asked for: {string.Join(' ', account.FindUnused().DefaultIfEmpty("nothing"))}");
}

static void TellFaults(PlayedAccount account)
{
    foreach (var (fault, times) in account.Client.Faults)
        Console.WriteLine($"Refused {times} times: {fault}");
}

static void Tell(Milestone step) => Console.WriteLine(
    $"{NameOf(step.Stage)}\tminute {step.MinutesPlayed:0.0}\tday {step.Day:0.0}\t"
    + $"tries {step.Tries}\tboss {step.BossSeconds:0} s\t{step.KillsAMinute:0} kills a minute\tdown {step.Falls} times");

static string NameOf(int stage) => $"{(stage - 10001) / 10 + 1}-{(stage - 10001) % 10 + 1}";
