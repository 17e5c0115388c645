using System.Globalization;
using Quellmoor.Game.Pace;

// dotnet run -c Release --project bench/Game.Pace -- [eager | lazy] [DAYS]
// dotnet run -c Release --project bench/Game.Pace -- stages LAST         the first stages of the main road, each moment fought out
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var folder = Directory.CreateTempSubdirectory("pace-");
Folders.UsePersistent(folder.FullName);
Assets.Mount(Folders.Content);
foreach (var bundle in Directory.EnumerateFiles(Path.Combine(Folders.Content, "server")))
    File.Copy(bundle, Path.Combine(DevicePathUtil.AssetBundlePath, Path.GetFileName(bundle)));
ComponentTypes.Add(typeof(GameManager).Assembly);
Clock.Source = new ManualClock();
Dice.Rules.Seed(1);
// The battle window does it whenever it opens.
GameOptionUtil.AutoSkill = true;
TableManager.Instance.Initialize();
LocalizeManager.Instance.SetLoadedBundle();
new SceneObject("camera").Add<CameraController>();
using (var account = new PlayedAccount(folder.FullName))
{
    if (args is ["stages", var last])
        WalkFirstStages(account, int.Parse(last));
    else
        LiveDays(account, isEager: !args.Contains("lazy"), args.Select(static word => int.TryParse(word, out var days) ? days : 0).DefaultIfEmpty().Max());
}
folder.Delete(recursive: true);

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
    const int PartsOfVisit = 4;
    double[] firstVisits = isEager ? [120, 60] : [20];
    double[] visits = isEager ? [25, 20, 45] : [8, 12];
    var journey = new Journey(account, FoughtOut);
    for (var day = 1; day <= Math.Max(1, days); day++)
    {
        var (won, lost) = (journey.Milestones.Count, journey.Defeats);
        var today = day == 1 ? firstVisits : visits;
        foreach (var minutes in today)
        {
            for (var part = 0; part < PartsOfVisit; part++)
            {
                journey.Play(minutes / PartsOfVisit);
                journey.VisitOtherContents(minutes / PartsOfVisit / today.Sum());
            }
            journey.StayAway((24 - today.Sum() / 60) / today.Length);
        }
        journey.Milestones[won..].ForEach(Tell);
        Console.WriteLine($"-- day {day}: {journey.Milestones.Count - won} stages, {journey.Defeats - lost} bosses lost; {journey.Describe()}");
    }
}

static void Tell(Milestone step) => Console.WriteLine(
    $"{(step.Stage - 10001) / 10 + 1}-{(step.Stage - 10001) % 10 + 1}\tminute {step.MinutesPlayed:0.0}\tday {step.Day:0.0}\t"
    + $"tries {step.Tries}\tboss {step.BossSeconds:0} s\t{step.KillsAMinute:0} kills a minute\tdown {step.Falls} times");
