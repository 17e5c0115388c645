/*
 * Leads a player from stage to stage in simulated time. Each round of Play enters the stage, tries
 * a grade trial, sends monsters back and then challenges the boss, whose fall opens the next
 * stage. FieldBattle decides the fights, the account receives their outcome as requests, and the
 * spender then uses what came in. Only one FieldBattle may live at a time, since each sets up and
 * clears the shared GM; SendBack therefore disposes its own before the boss is fought.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game.Pace;

/// <summary>A stage whose boss fell.</summary>
internal sealed record Milestone(int Stage, double MinutesPlayed, double Day, int Tries, double BossSeconds, double KillsAMinute, int Falls);

/// <summary>
/// The way of a player along the main road. At first each moment is fought out; later the pace of a stage is measured in a real
/// battle now and then and counted on from there. Bosses are always fought.
/// </summary>
internal sealed class Journey(PlayedAccount account, double minutesFoughtOut, int stage = Journey.FirstStage)
{
    private const int FirstStage = 10001, KillsBeforeBoss = 128;
    private const double SecondsOfLook = 10, SecondsOfMeasure = 40, SecondsOfLongLook = 60, EnoughStronger = 1.05, MuchStronger = 1.3;

    /// <summary>It has no end: one stays there.</summary>
    private readonly int lastStage = account.Tables.StageTableData.Infos.Last(static stage => stage.stage_type == STAGE_TYPE.MAIN).idx;

    private readonly Spender spender = new(account);
    private readonly DailyLife life = new(account.Client);
    /// <summary>
    /// Last known pace, with the stage and power it holds for. Measure reuses it and each Milestone
    /// records it.
    /// </summary>
    private (int Stage, BigInteger Power, double KillsAMinute) measured;
    /// <summary>
    /// Power at the last lost boss and the last lost trial; 0 means that nothing holds back the
    /// next try.
    /// </summary>
    private BigInteger powerOfDefeat, powerOfTrial;
    private int tries, falls;
    private double minutesAway;

    /// <summary>The party sees a stage for the first time.</summary>
    public event Action<int>? Arrived;

    public double MinutesPlayed { get; private set; }

    public List<Milestone> Milestones { get; } = [];

    public int Defeats { get; private set; }

    public int Stage { get; private set; } = stage;

    /// <summary>
    /// Counts from 1: 720 minutes played and 720 away make day 2.
    /// </summary>
    private double Day => 1 + (MinutesPlayed + minutesAway) / (24 * 60);

    /// <summary>
    /// The time is tested only between rounds, so the last one may run past the end. The stage
    /// given as until is still played.
    /// </summary>
    public void Play(double minutes, int until = int.MaxValue)
    {
        var end = MinutesPlayed + minutes;
        while (MinutesPlayed < end && Stage <= until)
        {
            account.Try("enterStage", ("stageIdx", Stage));
            TryTrial();
            // SendBack must stand first, as it also earns the rewards on the last stage or while
            // the party is too weak for the boss. After a defeat at power 1000 the next try needs
            // 1050.
            if (SendBack(end) && Stage < lastStage && PowerOfParty() * 100 >= powerOfDefeat * (int)(EnoughStronger * 100))
                ChallengeBoss();
        }
    }

    public void StayAway(double hours)
    {
        minutesAway += hours * 60;
        account.Visit(life.TakeGifts, TimeSpan.FromHours(hours));
        spender.Spend();
    }

    /// <summary>All that there is beside the road.</summary>
    public void LookAround(bool triesEverything = false)
    {
        // The battles come before the visit, because life.Run reports what they left behind.
        life.Fight();
        account.Visit(() =>
        {
            if (triesEverything)
                life.TryEverything();
            life.Run();
        });
        spender.Spend();
    }

    public void GiveUp() => account.Visit(life.GiveUp);

    public string Describe()
    {
        var (player, me) = (account.Player, account.Player.Player);
        var heroes = account.Data.heroList;
        return string.Create(CultureInfo.InvariantCulture,
            $"level {me.level}, stats {player.GetMastery(MASTERY_TYPE.STAT, 1)}, heroes {heroes.Count} to level {heroes.Max(static hero => hero.level)}, "
            + $"orbs {player.GetCount(PLAY_HISTORY_TYPE.ORB_GACHA)}, training {me.training_rank}, grade {me.grade}, diamonds {me.diamond}, "
            + $"attack {Percent(STAT_TYPE.ATK_RATIO)}, damage {Percent(STAT_TYPE.DAMAGE_RATIO)}, critical {Percent(STAT_TYPE.CRI_RATIO)} "
            + $"by {Percent(STAT_TYPE.CRI_DAMAGE_RATIO)}, speed {Percent(STAT_TYPE.ATK_SPEED)}");

        static string Percent(STAT_TYPE type)
        {
            var stats = new ActorStats();
            UserManager.Instance.StatData.TryGetHeroStats(stats, GameUtil.MAIN_HERO_IDX);
            return $"{stats.FindStat(type).Value / 100} %";
        }
    }

    /// <summary>Until the boss can be challenged; false when the time is over before.</summary>
    private bool SendBack(double end)
    {
        // Past the minutes fought out, a round is one minute at the measured pace, and the boss
        // may be tried whatever the number of kills.
        if (MinutesPlayed > minutesFoughtOut)
        {
            var pace = Measure();
            Earn((long)(pace * SecondsOfLongLook / 60), SecondsOfLongLook);
            return true;
        }
        using var battle = new FieldBattle(BATTLE_TYPE.STAGE, Stage);
        var (kills, seconds) = (0L, 0.0);
        while (kills < KillsBeforeBoss && MinutesPlayed < end)
        {
            var now = battle.Run((int)(SecondsOfLook * TickController.BaseFPS));
            kills += now;
            seconds += SecondsOfLook;
            Earn(now, SecondsOfLook);
        }
        falls += battle.Falls;
        // 130 kills in 50 seconds make 130 * 60 / 50 = 156 a minute.
        measured = (Stage, PowerOfParty(), kills * 60 / seconds);
        return kills >= KillsBeforeBoss;
    }

    /// <summary>
    /// Takes no time of the player's, as it does not call Pass; Earn counts the minute afterwards.
    /// </summary>
    private double Measure()
    {
        var power = PowerOfParty();
        // A pace measured at power 1000 serves this stage up to power 1299.
        if (measured.Stage == Stage && power * 100 < measured.Power * (int)(MuchStronger * 100))
            return measured.KillsAMinute;
        using var battle = new FieldBattle(BATTLE_TYPE.STAGE, Stage);
        // The kills of the first ten seconds are left out, so that the start of the battle does
        // not weigh on the pace.
        battle.Run((int)(SecondsOfLook * TickController.BaseFPS));
        // 60 kills in the 40 seconds make 90 a minute.
        measured = (Stage, power, battle.Run((int)(SecondsOfMeasure * TickController.BaseFPS)) * 60 / SecondsOfMeasure);
        return measured.KillsAMinute;
    }

    /// <summary>
    /// Pass must come first, as the minutes below are reckoned back from the new MinutesPlayed.
    /// </summary>
    private void Earn(long kills, double seconds)
    {
        Pass(seconds);
        // The request carries the new total, not just the kills added.
        account.Try("receiveStageReward", ("accumKillCount", account.Player.GetCount(PLAY_HISTORY_TYPE.KILL_MONSTER) + kills));
        // Sends only whole minutes that were crossed: from 1.9 to 2.07 gives 1, from 2.1 to 2.27
        // gives 0.
        account.Try("updatePlayTime", ("addMinutes", (int)MinutesPlayed - (int)(MinutesPlayed - seconds / 60)));
        spender.Spend();
    }

    private void ChallengeBoss()
    {
        tries++;
        var (isWon, seconds) = FieldBattle.Challenge(BATTLE_TYPE.BOSS_CHALLENGE, Stage);
        Pass(seconds + 5);
        if (!isWon)
        {
            Defeats++;
            // The stage and tries stay as they are, so the milestone later counts the lost tries
            // too.
            powerOfDefeat = PowerOfParty();
            return;
        }
        account.Try("receiveStageRewardByIdx", ("stageIdx", Stage));
        // Must be noted before the counters are reset and Stage moves on.
        Milestones.Add(new Milestone(Stage, MinutesPlayed, Day, tries, seconds, measured.KillsAMinute, falls));
        tries = 0;
        falls = 0;
        powerOfDefeat = 0;
        Stage++;
        spender.Spend();
        Arrived?.Invoke(Stage);
    }

    private void TryTrial()
    {
        if (spender.FindTrial() is not { } trial || PowerOfParty() * 100 < powerOfTrial * (int)(EnoughStronger * 100))
            return;
        var (isWon, seconds) = FieldBattle.Challenge(BATTLE_TYPE.PLAYER_GRADE, trial.clear_stage_idx);
        Pass(seconds + 5);
        // A win clears the mark, so the next trial may be tried in the following round; a defeat
        // asks for five percent more power.
        powerOfTrial = isWon ? 0 : PowerOfParty();
        if (isWon)
            account.Try("upgradePlayer", ("targetGrade", trial.grade));
        spender.Spend();
    }

    /// <summary>
    /// The only place where MinutesPlayed grows, which keeps it in step with the account's clock.
    /// </summary>
    private void Pass(double seconds)
    {
        MinutesPlayed += seconds / 60;
        account.Pass(seconds);
    }

    /// <summary>
    /// Sums the battle points of the idle deck; index 0 is a place without a hero.
    /// </summary>
    private static BigInteger PowerOfParty()
    {
        var user = UserManager.Instance;
        return user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.IDLE).GetHeroIndexes().Where(static hero => hero != 0)
            .Aggregate(BigInteger.Zero, (sum, hero) => sum + user.StatData.GetBattlePoint(hero));
    }
}
