/*
 * Plays the side battles of a simulated player by sending the requests the game would send, with
 * results taken from fights rather than from real battles. Each request goes through client.Ask,
 * which waits for the answer, so the account read in the next condition is already up to date. The
 * loops depend on that: they go on until tickets, costs or daily counts in the account are used
 * up. Raids are the exception, since they run in a room over time and are driven second by second.
 */
using System.Globalization;
using System.Numerics;
using Quellmoor.Server;

namespace Quellmoor.Game.Pace;

/// <summary>What battles beside the road bring: dungeons, challenges, duels, raids and the shared dungeon.</summary>
internal sealed partial class DailyLife
{
    private const double UntilRaidBegins = 4;

    /// <summary>What is left of the tickets sweeps the highest floor.</summary>
    private void ReportFights()
    {
        foreach (var floor in fights.Floors)
            client.Ask<NetReceiveStageDungeonRewardByIdx>(done => Online.SendReceiveStageDungeonRewardByIdx(floor, done));
        // Groups without a token or closed at the moment are left out.
        foreach (var dungeon in Tables.DungeonGroupTableData.Infos.Where(static dungeon => dungeon.token_idx != 0 && Fights.IsOpen(dungeon)))
        {
            // Must come before the clear data and tickets are read below: a first clear makes the
            // sweep possible, and the count is then what is left after it.
            if (dungeon.rank_type == RANK_TYPE.SP_DEFENCE && Count(dungeon.token_idx) > 0)
                client.Ask(() => Online.SendClearSpecialDungeon(dungeon.stage_group_idx, fights.Defended));
            if (User.FindStageClearData(dungeon.stage_group_idx) is not { } clear || Count(dungeon.token_idx) is not (> 0 and var tickets))
                continue;
            // Special dungeons are swept by their group, others by the stage cleared in them, and
            // guild dungeons not at all. All tickets go in one request.
            if (dungeon.stage_type == STAGE_CONTENTS_TYPE.SP_DUNGEON)
                client.Ask<NetSweepSpecialDungeon>(done => Online.SendSweepSpecialDungeon(dungeon.stage_group_idx, (int)tickets, done));
            else if (dungeon.stage_type != STAGE_CONTENTS_TYPE.GUILD)
                client.Ask<NetSweepStageDungeonRewardByIdx>(done => Online.SendSweepStageDungeonRewardByIdx(clear.stage_idx, (int)tickets, done));
        }
        if (!IsOpen(UI_NOTIFICATION_TYPE.TAB_CONTENTS_MINIGAME))
            return;
        // The score is a long, and converting a larger BigInteger would throw, so the damage is
        // capped first.
        ReportChallenge(DAMAGE_METER_TYPE.SANDBAG, (long)BigInteger.Min(fights.Damage, long.MaxValue));
        ReportChallenge(DAMAGE_METER_TYPE.RACE, fights.RaceTime);
        ReportChallenge(DAMAGE_METER_TYPE.SURVIVAL, fights.HeldOut);
    }

    private void ReportChallenge(DAMAGE_METER_TYPE challenge, long score)
    {
        // The score goes first, so that rewards it has just earned are collected as well.
        client.Ask(() => Online.SendUpdateDamageMeter((int)challenge, score));
        if (User.IsDamageMeterRewardRemain(challenge))
            client.Ask<NetReceiveAllDamageMeterReward>(done => Online.SendReceiveAllDamageMeterReward((int)challenge, done));
    }

    /// <summary>The stronger party wins.</summary>
    private void Duel()
    {
        if (!IsOpen(UI_NOTIFICATION_TYPE.TAB_CONTENTS_ARENA))
            return;
        client.Ask(Online.SendGetMyArenaRankingAndScore);
        // Goes on until the first row's costs can no longer be paid. The rivals are asked for anew
        // each time, and the first of them is always fought.
        while (User.HasCosts(Tables.ArenaBattleCostTableData.Infos[0].cost_list))
        {
            var rivals = client.Ask<NetGetArenaTargetList>(Online.SendGetArenaTargetList);
            var mine = User.GetBattlePointByIdleDeck();
            // A tie counts as won: 500 against 500 sends 1.
            var isWon = mine >= BigInteger.Parse(rivals.battlePointList[0], CultureInfo.InvariantCulture);
            client.Ask(() => Online.SendSubmitArenaBattleResult(rivals.playerSnapshotList[0].pid, isWon ? 1 : 0, Me.Player.today_arena_battle_count + 1, $"{mine}"));
        }
        client.Ask<NetGetArenaHistoryList>(Online.SendGetArenaHistoryList);
        client.Ask<NetGetArenaRankList>(static done => Online.SendGetArenaRankList(1, 20, done));
    }

    private void FightTogether()
    {
        if (IsOpen(UI_NOTIFICATION_TYPE.TAB_CONTENTS_SPECIAL_DUNGEON) && DateUtil.NowIsCoopTime())
        {
            foreach (var dungeon in Tables.CoopDungeonTableData.Infos)
            {
                // Costs are checked before entering is asked for, and a refused entry ends the
                // loop, so a clear is reported only for a dungeon that was entered.
                while (User.HasCosts(dungeon.enter_cost) && client.Ask(() => Online.SendEnterCoopDungeon(dungeon.idx)))
                    client.Ask<NetClearCoopDungeon>(done => Online.SendClearCoopDungeon(dungeon.idx, fights.Damage, done));
                // Ranks are asked for after the runs, when the damage has been reported.
                client.Ask<NetGetMyCoopRank>(done => Online.SendGetMyCoopRank(dungeon.idx, done));
                client.Ask(() => Online.SendGetMyCoopServerRank(dungeon.idx));
                client.Ask<NetGetCoopRankList>(done => Online.SendGetCoopRankList(dungeon.idx, 1, 10, done));
                client.Ask<NetGetCoopServerRankList>(done => Online.SendGetCoopServerRankList(dungeon.idx, 1, 10, done));
            }
        }
        if (IsOpen(UI_NOTIFICATION_TYPE.BUTTON_MULTIPLAY))
        {
            // Checked anew after each raid, as raids take up time and the period may end. FindLast
            // takes the last row the level allows: with required levels 10, 30 and 50, level 42
            // gets the raid for 30. If no row fits, the loop ends.
            while (Me.Player.today_raid_count < RaidPeriod.MostPaidADay && RaidPeriod.IsOpen(Me.Now)
                && Tables.RaidTableData.Infos.FindLast(static raid => raid.required_level <= User.Level) is { } raid)
                JoinRaid(raid.idx);
        }
    }

    /// <summary>The room is open to everybody. Who has no luck with the first to come sends him away, and falls in the end.</summary>
    private void JoinRaid(int raidIdx, bool isUnlucky = false)
    {
        client.Ask<NetGetRaidInfoList>(static done => Online.SendGetRaidInfoList(1, 10, done));
        client.Ask(() => Online.SendCreateRaidRoom(raidIdx, "Come along", ""));
        client.Ask(Online.SendRequestRaidRoomState);
        if (isUnlucky)
        {
            // Gives the companions time to come in before they are sent away.
            client.Pass(UntilRaidBegins);
            for (var number = 0; number < Companions.Count; number++)
                Online.SendRoomBan(Companions.PidOf(number));
        }
        client.Ask(static () => Online.SendReadyRoomGame(1));
        // Emptied so that players of an earlier raid do not satisfy the wait below.
        EntityRaidWorld.playerInfoList = [];
        client.Pass(UntilRaidBegins);
        client.WaitUntil(static () => EntityRaidWorld.playerInfoList.Count > 1);
        client.Ask(Online.SendFinishPrepare);
        // The condition does the fighting: each check sends one round and lets a second pass.
        // WaitUntil's limit is in real time, so the raid may last longer than that on the game's
        // clock.
        client.WaitUntil(() =>
        {
            // The battle tells all this by itself.
            var (here, boss) = (new Point(0, 0), EntityRaidWorld.monsterInfoList[0].instanceId);
            Online.SendRoomMove(here, Vector2.UnitX, 1);
            Online.SendRoomUseSkill(here, Vector2.UnitX, boss, 1);
            Online.SendRoomPlayerHealth(GameUtil.Ratio);
            // One second's damage for each round, matching the Pass(1) below; change one and the
            // other must follow.
            Online.SendNotifyDamage(boss, fights.DamageASecond);
            if (isUnlucky)
                Online.SendRoomDead(here);
            client.Pass(1);
            return User.RoomInfo is null;   // it is over, or went on without him
        });
        // Answers that came during the fight are still in the relay's queue, and this Ask goes
        // through them along with its own.
        client.Ask(Online.SendLeaveRoom);
    }
}
