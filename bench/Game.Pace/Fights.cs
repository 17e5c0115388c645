/*
 * Fights dungeon floors and score battles through FieldBattle and keeps the results in its
 * properties for a later report. Run goes through the open dungeons, and Climb takes each one
 * floor by floor until tickets, floors or strength run out. Floors begins anew with each Run,
 * while defeats outlasts it, so that a lost dungeon waits for a stronger party.
 */
using System.Numerics;

namespace Quellmoor.Game.Pace;

/// <summary>Battles beside the road. They are fought out before the player signs in, who then tells how they ended.</summary>
internal sealed class Fights
{
    public const int Spring = 6005000;

    private const double EnoughStronger = 1.05;
    private const int Strawson = 30001, Race = 30002, HoldOut = 30003;

    /// <summary>How strong the party was where it lost.</summary>
    private readonly Dictionary<int, BigInteger> defeats = [];

    /// <summary>Floors of dungeons in the order in which they were beaten.</summary>
    public List<int> Floors { get; } = [];

    /// <summary>What the party deals in one battle.</summary>
    public BigInteger Damage { get; private set; }

    /// <summary>
    /// Multiplies before it divides, because whole-number division drops the remainder.
    /// </summary>
    public BigInteger DamageASecond => Damage * GameUtil.Ratio / StageWaveScenarioSystem.TimeLimit;

    /// <summary>Whom it sends back until a water gate is lost.</summary>
    public int Defended { get; private set; }

    /// <summary>Milliseconds.</summary>
    public long RaceTime { get; private set; }

    /// <summary>
    /// Milliseconds as well, at most 100000, since Measure stops after 100 seconds of battle.
    /// </summary>
    public long HeldOut { get; private set; }

    private static UserManager User => UserManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>The road leads to everything sooner or later.</summary>
    public static bool IsOpen(UI_NOTIFICATION_TYPE content) =>
        !(Tables.ContentsTableData.Infos.Find(row => row.noti_types.Contains(content))?.stage_idx > User.GetBestMainStageIndex());

    /// <summary>
    /// A dungeon that no festival names needs only its stage; one that festivals name also needs
    /// one of them to be on now.
    /// </summary>
    public static bool IsOpen(DungeonGroupTable.DungeonGroupData dungeon) => dungeon.required_stage_idx <= User.GetBestMainStageIndex()
        && Tables.EventTableData.Infos.FindAll(festival => festival.dungeon_idx == dungeon.idx) is var festivals
        && (festivals.Count == 0 || festivals.Exists(static festival => SeasonEvents.IsOn(festival, DateUtil.GetUTCNow())));

    public void Run()
    {
        Floors.Clear();
        foreach (var dungeon in Tables.DungeonGroupTableData.Infos.Where(static dungeon =>
            dungeon.stage_type is STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON or STAGE_CONTENTS_TYPE.HUGE or STAGE_CONTENTS_TYPE.EVENT
            && IsOpen(dungeon)))
            Climb(dungeon);
        // While this content is closed, the three results keep their former values.
        if (IsOpen(UI_NOTIFICATION_TYPE.TAB_CONTENTS_MINIGAME))
        {
            Damage = FieldBattle.Measure(BATTLE_TYPE.SANDBAG, Strawson).Damage;
            RaceTime = (long)(FieldBattle.Measure(BATTLE_TYPE.RACE, Race).Seconds * 1000);
            HeldOut = (long)(FieldBattle.Measure(BATTLE_TYPE.SURVIVAL, HoldOut).Seconds * 1000);
        }
        if (IsOpen(UI_NOTIFICATION_TYPE.TAB_CONTENTS_SPECIAL_DUNGEON))
            Defended = FieldBattle.Measure(BATTLE_TYPE.DEFENSE, Spring).Kills;
    }

    private void Climb(DungeonGroupTable.DungeonGroupData dungeon)
    {
        var power = User.GetBattlePointByIdleDeck();
        var next = NextFloor(dungeon);
        // The tickets are only counted here, not taken from the bag. Without such a token the
        // count is 0 and nothing is fought.
        for (var tickets = User.FindTokenBagData(dungeon.token_idx)?.amount ?? 0; tickets > 0 && next is not null; tickets--)
        {
            // After a defeat at power 2000 the party needs 2100 to try again. Whole numbers on
            // both sides keep the comparison within BigInteger, and a dungeon without a defeat
            // counts as 0 and passes.
            if (power * 100 < defeats.GetValueOrDefault(dungeon.idx) * (int)(EnoughStronger * 100))
                return;
            var kind = next.stage_type == STAGE_TYPE.TOTAL_WAR ? BATTLE_TYPE.TOTALWAR : BATTLE_TYPE.DUNGEON;
            // A battle still undecided after 90 seconds counts as lost too.
            if (!FieldBattle.Challenge(kind, next.idx).IsWon)
            {
                defeats[dungeon.idx] = power;
                return;
            }
            Floors.Add(next.idx);
            // The climb goes on from this local value, as the player's clear data is not written
            // here. Null after the last floor ends the loop.
            next = Tables.StageTableData.FindData(next.next_stage_idx);
        }
    }

    /// <summary>
    /// The floor after the last one cleared, or the first step of the dungeon when none is. The
    /// cleared stage and the first step must stand in their tables, while a missing next floor
    /// gives null.
    /// </summary>
    private static StageTable.StageData? NextFloor(DungeonGroupTable.DungeonGroupData dungeon) =>
        User.FindStageClearData(dungeon.stage_group_idx) is { } clear
            ? Tables.StageTableData.FindData(Tables.StageTableData.FindData(clear.stage_idx)!.next_stage_idx)
            : Tables.StageTableData.FindData(Tables.DungeonStepTableData.FindData(dungeon.idx, 1)!.stage_idx);
}
