using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>One mission after the other, then the endless ones round after round.</summary>
internal sealed class TutorialRules(GameServer server)
{
    /// <summary>Where the counter of the present mission stood when it began.</summary>
    private const string StartNote = "mission";

    private const int BitsOfValue = 32;

    /// <summary>The target of missions that call pets; others call heroes.</summary>
    private const int Pets = 2;

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("setTutorialStep", static (player, ask) => SetStep<NetSetTutorialStep>(player, ask.Int("tutorialIdx"), 0, ask.Int("step"))),
        ("setTutorialInfinityStep", static (player, ask) =>
            SetStep<NetSetTutorialInfinityStep>(player, ask.Int("tutorialInfinityIdx"), ask.Int("repeat"), ask.Int("step"))),
        ("rewardTutorial", (player, ask) => Reward<NetRewardTutorial>(player, ask.Int("tutorialIdx"), 0)),
        ("rewardTutorialInfinity", (player, ask) =>
            Reward<NetRewardTutorialInfinity>(player, ask.Int("tutorialInfinityIdx"), ask.Int("repeat"))),
        ("startGuide", StartGuide),
        ("receiveTutorialCountReward", ReceiveTutorialCountReward),
    ];

    /// <summary>Counts at the next visit what was done since the client told of its steps: it does so now and then, and of some only at the end.</summary>
    public void CatchUp(ServerPlayer player)
    {
        var data = player.Data;
        var missions = player.Tables.TutorialTable;
        // An older version of the game, played in between, may have led to a mission that is no more.
        if (data.tutorial_repeat == 0 && !missions.Contains(data.tutorial_idx) && missions.Infos.Find(row => row.idx > data.tutorial_idx) is { } next)
            Begin(player, next.idx, 0);
        if (TableUtil.GetTutorialData(player.Tables, data.tutorial_repeat, data.tutorial_idx) is not { } mission)
            return;
        var done = GetTally(player, mission) - server.Store.ReadNote<long?>(StartNote, player.Pid);
        if (HasNothingLeft(player, mission))
            done = mission.step;
        if (done is not { } steps)
            return;
        data.tutorial_step = (int)Math.Max(data.tutorial_step, Math.Min(steps, mission.step));
        Remember(player);
    }

    /// <summary>Gives whoever has woken all springs one more round.</summary>
    public void BeginDay(ServerPlayer player)
    {
        var data = player.Data;
        if (TableUtil.GetRoundOfNewDay(player.Tables, data.tutorial_repeat) is var round && round != data.tutorial_repeat)
            Begin(player, data.tutorial_idx, round);
    }

    private static bool IsCurrent(ServerPlayer player, int idx, int repeat) =>
        (player.Data.tutorial_idx, player.Data.tutorial_repeat) == (idx, repeat);

    private static NetAnswer SetStep<T>(ServerPlayer player, int idx, int repeat, int step) where T : NetAnswer, new()
    {
        if (!IsCurrent(player, idx, repeat) || step < 0)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_TUTORIAL_IDX);
        player.Data.tutorial_step = step;
        Remember(player);
        return new Ledger(player).Answer<T>();
    }

    /// <summary>Pays for the current mission when it is done, and names the next one.</summary>
    private NetAnswer Reward<T>(ServerPlayer player, int idx, int repeat) where T : NetAnswer, new()
    {
        var data = player.Data;
        var tables = player.Tables;
        if (!IsCurrent(player, idx, repeat))
            return Refusal.Because(RESULT_CODE.ERR_TUTORIAL_REWARD_HAS_ALREADY_REWARDED);
        if (TableUtil.GetTutorialData(tables, repeat, idx) is not { } mission || data.tutorial_step < mission.step
            || CountSteps(player, mission) < mission.step)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_TUTORIAL_IDX);
        var ledger = new Ledger(player);
        ledger.Add(mission.reward_list);
        var next = mission.next_idx;
        if (repeat == 0 ? !tables.TutorialTable.Contains(next) : !tables.TutorialInfinityTableData.Contains(next))
        {
            next = tables.TutorialInfinityTableData.Infos is [var first, ..] ? first.idx : 0;
            repeat = FindRound(player, repeat + 1);
        }
        Begin(player, next, repeat);
        return ledger.Answer<T>();
    }

    private void Begin(ServerPlayer player, int idx, int repeat)
    {
        var data = player.Data;
        data.tutorial_idx = idx;
        data.tutorial_step = 0;
        data.tutorial_repeat = repeat;
        if (TableUtil.GetTutorialData(player.Tables, repeat, idx) is { } begun)
        {
            var before = HasNothingLeft(player, begun) ? begun.step : repeat == 0 ? CountBefore(player, begun) : 0;
            server.Store.WriteNote(StartNote, player.Pid, (GetTally(player, begun) ?? 0) - before);
            data.tutorial_step = (int)Math.Min(before, begun.step);
        }
        Remember(player);
    }

    /// <summary>
    /// Each round asks for a spring further on: the next one is the first whose spring still sleeps. Who has woken them all comes behind the
    /// last: no row has that number.
    /// </summary>
    private static int FindRound(ServerPlayer player, int first)
    {
        var rounds = player.Tables.TutorialInfinityRepeatTableData.Infos;
        return rounds.Find(round => round.repeat >= first && !QuestRules.IsStageCleared(player, round.stage_idx))?.repeat
            ?? (rounds.LastOrDefault()?.repeat ?? 0) + 1;
    }

    /// <summary>Whether a mission asks for levels of heroes, and all stand at their last one: it would wait for ever.</summary>
    private static bool HasNothingLeft(ServerPlayer player, TutorialCommonData mission) =>
        mission.tutorial_type is TUTORIAL_TYPE.LEVELUP_HERO or TUTORIAL_TYPE.LEVELUP_HERO_AUTO
        && player.Heroes.All(hero => hero.level >= player.Tables.HeroRankTableData.FindData(hero.rank)?.max_level);

    /// <summary>
    /// How much of a mission was done before it began. The first ones show what there is: whoever found it earlier may have nothing left to do it with.
    /// </summary>
    private static long CountBefore(ServerPlayer player, TutorialCommonData mission)
    {
        var data = player.Data;
        return mission.tutorial_type switch
        {
            TUTORIAL_TYPE.TRY_DUNGEON => StepsIf(data.stageClearList.Exists(clear => clear.stage_group_idx == mission.target_idx)),
            TUTORIAL_TYPE.TRY_ARENA => StepsIf(player.Player.today_arena_battle_count > 0),
            TUTORIAL_TYPE.TRY_DISPATCH => StepsIf(data.dispatchSlotList.Exists(static slot => slot.dispatch_level > 0)),
            TUTORIAL_TYPE.EQUIP_HERO => StepsIf(data.heroDeckList.Exists(static deck => deck.GetHeroIndexes().Count(static hero => hero != 0) > 1)),
            TUTORIAL_TYPE.ENHANCE_GROWTH_STAT =>
                StepsIf(data.masteryList.Exists(static mastery => mastery.type == (int)MASTERY_TYPE.GROWTH && mastery.level > 0)),
            TUTORIAL_TYPE.ENHANCE_RELIC => StepsIf(data.relicList.Exists(static relic => relic.level > 0)),
            _ => GetCounter(player, mission) ?? 0,
        };

        long StepsIf(bool isDone) => isDone ? mission.step : 0;
    }

    /// <summary>How far the player is in a mission, as the account shows it; of everything else only the client knows.</summary>
    private long CountSteps(ServerPlayer player, TutorialCommonData mission)
    {
        if (HasNothingLeft(player, mission))
            return mission.step;
        if (GetCounter(player, mission) is { } count)
        {
            // The client tells of its kills some seconds later.
            var untold = mission.tutorial_type == TUTORIAL_TYPE.KILL_MONSTER ? player.Kills.Possible : 0;
            return count + untold - server.Store.ReadNote<long>(StartNote, player.Pid);
        }
        return mission.tutorial_type switch
        {
            TUTORIAL_TYPE.CLEAR_STAGE => QuestRules.IsStageCleared(player, mission.target_idx) ? mission.step : 0,
            TUTORIAL_TYPE.PLAYER_LEVEL => player.Player.level,
            TUTORIAL_TYPE.STAT_MASTERY_LEVEL or TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO => player.GetMastery(MASTERY_TYPE.STAT, mission.target_idx),
            TUTORIAL_TYPE.UPGRADE_PLAYER or TUTORIAL_TYPE.PROMOTE_TEAM => player.Player.grade >= mission.target_idx ? mission.step : 0,
            TUTORIAL_TYPE.LEVELUP_TRAINING => CountTraining(player),
            TUTORIAL_TYPE.LEVELUP_ORB => player.Player.orb_level,
            TUTORIAL_TYPE.AWAKENING_HERO => player.Heroes.Any(static hero => hero.rank > 1) ? mission.step : 0,
            TUTORIAL_TYPE.AWAKENING_HERO_DETAIL => (player.FindBag(BAG_TYPE.HERO, mission.target_idx)?.rank ?? 1) - 1,
            TUTORIAL_TYPE.ENHANCE_SPECIAL_WEAPON => player.FindBag(BAG_TYPE.EQUIPMENT, mission.target_idx)?.level ?? 0,
            _ => mission.step,
        };
    }

    /// <summary>What only ever grows; none for missions that are done otherwise.</summary>
    private static long? GetCounter(ServerPlayer player, TutorialCommonData mission) => mission.tutorial_type switch
    {
        TUTORIAL_TYPE.KILL_MONSTER => player.GetCount(PLAY_HISTORY_TYPE.KILL_MONSTER),
        TUTORIAL_TYPE.GACHA or TUTORIAL_TYPE.GACHA_AUTO => CountCalls(player, mission.target_idx == Pets),
        TUTORIAL_TYPE.TRY_ORB_GACHA or TUTORIAL_TYPE.ORB_GACHA_AUTO => player.GetCount(PLAY_HISTORY_TYPE.ORB_GACHA),
        TUTORIAL_TYPE.LEVELUP_HERO or TUTORIAL_TYPE.LEVELUP_HERO_AUTO => player.GetCount(PLAY_HISTORY_TYPE.HERO_LEVEL),
        _ => null,
    };

    /// <summary>Training too, though a reset takes it back: it shows how far a mission has come, but proves nothing.</summary>
    private static long? GetTally(ServerPlayer player, TutorialCommonData mission) =>
        mission.tutorial_type == TUTORIAL_TYPE.TRY_TRAINING ? CountTraining(player) : GetCounter(player, mission);

    private static long CountTraining(ServerPlayer player) =>
        player.Data.masteryList.Where(static mastery => mastery.type == (int)MASTERY_TYPE.TRAINING).Sum(static mastery => (long)mastery.level);

    private static long CountCalls(ServerPlayer player, bool ofPets) => player.Data.gachaHistoryList
        .Where(history => ofPets == ((GACHA_GROUP_TYPE)history.attr_idx is GACHA_GROUP_TYPE.PET or GACHA_GROUP_TYPE.FRIENDSHIP_PET))
        .Sum(static history => (long)history.total_count);

    private static NetAnswer StartGuide(ServerPlayer player, JsonObject ask)
    {
        var guide = ask.Int("guideIdx");
        var bit = (player.Tables.ContentsTableData.Infos.Find(row => row.guide_idx == guide)?.data_bit ?? 0) - 1;
        if (bit is < 0 or >= 2 * BitsOfValue)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var (value, known) = bit < BitsOfValue
            ? (PLAYER_PROPERTY_TYPE.guide_data_0, player.Player.guide_data_0)
            : (PLAYER_PROPERTY_TYPE.guide_data_1, player.Player.guide_data_1);
        var mark = 1 << bit % BitsOfValue;
        if ((known & mark) != 0)
            return Refusal.Because(RESULT_CODE.ERR_FULL);
        var ledger = new Ledger(player);
        ledger.Set(value, known | mark);
        var answer = ledger.Answer<NetStartGuide>();
        answer.guideIdx = guide;
        return answer;
    }

    /// <summary>Pays for a number of missions; the client names the highest step that it has reached.</summary>
    private static NetAnswer ReceiveTutorialCountReward(ServerPlayer player, JsonObject ask)
    {
        var wanted = ask.Int("rewardStep");
        var data = player.Data;
        var taken = player.FindProgress(PROGRESSIVE_REWARD_TYPE.TUTORIAL_COUNT, 0)?.reward_step ?? 0;
        var done = data.tutorial_repeat > 0 ? int.MaxValue : data.tutorial_idx / GameUtil.NumbersOfMission - 1;
        var steps = player.Tables.TutorialCountRewardTable.Infos.FindAll(row => row.step > taken && row.step <= wanted);
        if (steps.Count == 0 || steps.Exists(row => row.tutorial_count > done))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_QUEST_REWARD_STEP);
        var ledger = new Ledger(player);
        steps.ForEach(row => ledger.Add(row.reward_list));
        ledger.OpenProgress(PROGRESSIVE_REWARD_TYPE.TUTORIAL_COUNT, 0).reward_step = steps[^1].step;
        return ledger.Answer<NetReceiveTutorialCountReward>();
    }

    private static void Remember(ServerPlayer player) =>
        player.Change(nameof(player.Data.tutorial_idx), nameof(player.Data.tutorial_step), nameof(player.Data.tutorial_repeat));
}
