using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <summary>The curves behind all numbers. Stages count from 1, ten to a district.</summary>
public static partial class Balance
{
    public const int LastStage = 100, BossHitPoints = 52, TiersOfTraining = 3;

    /// <summary>Under the water lie as many stages once more, and behind them one without an end.</summary>
    public const int EndOfRoad = 2 * LastStage + 1;

    public const double BossAttack = 2.2;

    private const int SmallRound = 4;

    /// <summary>Of what lies between two stages above the water.</summary>
    private const double StepBelow = .6;

    /// <summary>
    /// From here on each step is somewhat wider than the last: who plays every day has springs ahead for nine months, though the last of them
    /// are woken only every ten days or so.
    /// </summary>
    private const int WideSteps = 160;

    private const double Widening = .05;

    /// <summary>How many kills a stage is worth. All prices are cut from it: this one line sets the pace of the game.</summary>
    public static double Budget(double stage) => 128 + 5.2 * Math.Pow(Math.Max(0, stage - 1), 2.2);

    public static double MonsterHitPoints(double stage) => Curve(stage, 30, 1.62, 1.1095);

    /// <summary>
    /// It follows the hit points of those who come there. These grow faster than attack: heroes also strike faster and harder with every day,
    /// and a duel of theirs shall last as long after a month as on the first evening.
    /// </summary>
    public static double MonsterAttack(double stage) => Curve(stage, 48, .71, 1.115) * Awakening(stage);

    public static double MonsterDefence(double stage) => Curve(stage, 12, .8, 1.088) * Awakening(stage);

    public static double Gold(double stage) => Curve(stage, 5, .5, 1.08);

    public static double Experience(double stage) => Curve(stage, 4, .3, 1.06);

    public static double HeroLore(double stage) => Curve(stage, 1, .3, 1.05);

    /// <summary>
    /// Where on the curves a stage of the road lies. Under the water they rise slower: whoever comes there has little left to raise, and shall
    /// still wake a spring on most days.
    /// </summary>
    public static double Depth(double stage) => Math.Min(stage, LastStage) + Math.Max(0, stage - LastStage) * StepBelow
        + Math.Pow(Math.Max(0, stage - WideSteps), 2) / 2 * Widening;

    /// <summary>About where on the curves one comes to a step of something of which so many steps last as long as the road above.</summary>
    public static double StageOf(int step, int above) => Depth(Math.Min(EndOfRoad, LastStage * (step + 1.0) / above));

    /// <summary>About where on the curves somebody who plays every day stands after so many days, as the measured ones did (bench/README.md).</summary>
    public static double StageOfDay(double day)
    {
        (double Day, double Stage)[] road = [(0, 1), (1, 34), (3, 50), (10, 76), (30, 107), (60, 143), (90, 171), (270, 200)];
        var next = Array.FindIndex(road, mark => mark.Day > day);
        if (next < 0)
            return Depth(road[^1].Stage);
        var (from, to) = (road[next - 1], road[next]);
        return Depth(double.Lerp(from.Stage, to.Stage, (day - from.Day) / (to.Day - from.Day)));
    }

    /// <summary>How many times as much quests and passes pay where one stands before a boss for a day.</summary>
    public static double Patience(double stage) => Math.Max(1, (stage - 70) / 5);

    /// <summary>
    /// "[GOLD,300x]" becomes what so many kills pay at that stage, "[TRAINING_POINT,30x]" what so many levels of training cost there.
    /// </summary>
    /// <param name="rewards">What is paid.</param>
    /// <param name="stage">Where the player is by then.</param>
    /// <param name="times">So much more of what kills pay.</param>
    public static string Pay(string rewards, double stage, double times = 1) => Shares().Replace(rewards, share =>
        $"{share.Groups[1].Value},{Math.Round(int.Parse(share.Groups[2].Value) * share.Groups[1].Value switch
        {
            "GOLD" => Gold(stage) * times,
            "EXP" => Experience(stage) * times,
            "TRAINING_POINT" => TrainingPrice(Math.Max(0, TiersOfTraining * Math.Min(1, stage / LastStage) - .5)),
            _ => HeroLore(stage) * times,
        })}");

    public static long StatPrice(int level) => (long)Math.Max(5, Math.Round(Budget(level / 25.0) * Gold(level / 25.0) / 75));

    /// <summary>From this level to the next.</summary>
    public static long PlayerLevelPrice(int level) => (long)Math.Round(Budget(level / 3.0) * Experience(level / 3.0) / 3);

    /// <summary>From this level to the next.</summary>
    public static long HeroLevelPrice(int level) =>
        Math.Max(1, (long)Math.Round(Budget(level / 2.0) * HeroLore(level / 2.0) / 2 / Math.Min(20, 5 + level / 5.0)));

    /// <summary>In marks, for a level of that tier; the first is 0.</summary>
    public static double TrainingPrice(double tier) => 10 * Math.Pow(4, tier);

    /// <summary>On the road they fall after two or three blows of a party that has just come there, which grows slower than its enemies.</summary>
    public static double RoadHitPoints(double stage) => MonsterHitPoints(stage) * Math.Min(1, 8 / (7 + stage));

    /// <summary>Nobody stays behind on the road.</summary>
    public static double RoadAttack(double stage) => MonsterAttack(stage) / 2;

    /// <summary>
    /// Monsters that come together on the road. More would hide the party, and what a minute pays hangs on them. At first there is hardly a
    /// party; in the eighth district many call others.
    /// </summary>
    public static int Round(int stage) => stage is <= 3 or (> 70 and <= 80) ? SmallRound : SmallRound + 1;

    /// <summary>Of what a kill is worth: where more come at once, a minute pays no more.</summary>
    public static double ShareOfKill(int stage) => Round(stage) == SmallRound ? 1 : 5 / 6.0;

    /// <summary>A minute. Who listens to a greeting on coming back gets the same once more; what there is to do in a day pays about as much.</summary>
    public static int AwayKills(int stage) => (int)Math.Round(10 / ShareOfKill(stage));

    /// <summary>Monsters in a wave before a boss.</summary>
    public static int Wave(int stage) => Math.Min(10, 5 + stage / 10);

    [GeneratedRegex(@"\b(GOLD|EXP|HERO_EXP|TRAINING_POINT),(\d+)x")]
    private static partial Regex Shares();

    /// <summary>In the first two stages the heroine is alone and has nothing: there they hardly hurt, then from stage to stage twice as much.</summary>
    private static double Awakening(double stage) => Math.Min(1, .12 * Math.Pow(2, Math.Max(0, stage - 2)));

    private static double Curve(double stage, double first, double bend, double step) =>
        first * Math.Pow(Math.Max(1, stage), bend) * Math.Pow(step, Math.Max(0, stage - 1));
}
