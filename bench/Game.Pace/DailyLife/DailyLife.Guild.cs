/*
 * Does the guild's share of the day, with VisitGuild as the way in. It joins a guild if the player
 * has none, reads the guild's data, takes attendance, fights the boss and then, if the war is
 * open, does what its current phase allows. Each later step needs membership, so the visit ends
 * early without it. Battles are not played here: the boss gets the damage known to fights, and war
 * results come from comparing battle points.
 */
using System.Numerics;

namespace Quellmoor.Game.Pace;

/// <summary>The guild: its board, its boss and its war.</summary>
internal sealed partial class DailyLife
{
    private const string Latest = "";

    private void VisitGuild()
    {
        if (!IsOpen(UI_NOTIFICATION_TYPE.QUICK_SLOT_GUILD))
            return;
        if (!UserUtil.IsJoinGuild())
            JoinGuild();
        // Asked again because JoinGuild may find no open guild or be refused.
        if (!UserUtil.IsJoinGuild())
            return;
        client.Ask(static () => Online.SendGetGuildData(Me.Player.guild_id));
        if (Me.Player.is_guild_attend == 0)
            client.Ask(Online.SendRewardGuildAttendance);
        client.Ask(static () => Online.SendGetGuildBoardList(Latest, 10));
        client.Ask<NetGetGuildRankList>(static done => Online.SendGetGuildRankList(1, GUILD_RANK_TYPE.BOSS, done));
        FightBoss();
        if (IsOpen(UI_NOTIFICATION_TYPE.GUILD_CONTENT_WAR))
            GoToWar();
    }

    private void JoinGuild()
    {
        // Only a guild that admits without approval will do, and the first one found is taken. If
        // there is none nothing is sent, so callers have to check membership themselves.
        if (client.Ask<NetGetJoinableGuildList>(Online.SendGetJoinableGuildList).guildList.Find(static guild => guild.join_type == (int)GUILD_JOIN_TYPE.FREE) is { } open)
            client.Ask(() => Online.SendJoinGuild(open.guild_id, GUILD_INVITATION.NORMAL, ""));
    }

    /// <summary>The first ticket fights, the others sweep.</summary>
    private void FightBoss()
    {
        client.Ask<NetGetTodayGuildBossRecord>(Online.SendGetTodayGuildBossRecord);
        // DayOfWeek runs from 0 for Sunday to 6 for Saturday, so Wednesday looks for week_day 3.
        // The schedule needs a row for each day.
        var today = Tables.GuildBossScheduleTableData.Infos.Find(static row => row.week_day == (int)Me.Now.DayOfWeek)!;
        var ticket = Tables.StageTicketTableData.FindData(today.ticket_group_idx)!.clear_cost;
        // No fight without damage to report or a ticket to pay with, nor from 23:30 on: 23:29:59
        // still passes, 23:30:00 does not.
        if (fights.Damage.IsZero || !User.HasCost(ticket) || Me.Now.TimeOfDay >= new TimeSpan(23, 30, 0))
            return;
        client.Ask<NetClearStageGuild>(done => Online.SendClearStageGuild($"{fights.Damage}", today.stage_idx, done));
        // Counted after the fight, so left holds only what the fight did not use. One request
        // sweeps them all.
        if (Count(ticket.TableId) is > 0 and var left)
            client.Ask<NetClearStageGuildSweep>(done => Online.SendClearStageGuildSweep((int)left, done));
        // The result of Try is dropped, so a refusal changes nothing here.
        client.Try<NetGetGuildBossJoinReward>(Online.SendGetGuildBossJoinReward);
    }

    /// <summary>What the phase of the week asks for. In the game everything is asked of the server by itself.</summary>
    private void GoToWar()
    {
        // A war of 0 means there is no match; the two data phases below test for it.
        var (isOfficer, war) = (GuildHandler.Instance.GetMyGuildRole() != GUILD_ROLE.NONE, GuildWarHandler.MatchSerialCode);
        switch (GuildWarHandler.ScheduleType)
        {
            case GUILD_WAR_SCHEDULE_TYPE.BEGIN when isOfficer && !GuildWarHandler.IsEntry:
                client.Ask(static () => OnlineManager.SendGuildWarUpdateParticipationState(1));
                break;
            case GUILD_WAR_SCHEDULE_TYPE.DATA1 when war != 0 && !GuildWarHandler.ContainMe:
                client.Ask(GuildWarHandler.PostSetDeck);
                break;
            case GUILD_WAR_SCHEDULE_TYPE.DATA2 when war != 0 && isOfficer && GuildWarHandler.ContainMe:
                client.Ask(() => OnlineManager.SendGuildWarUpdateFormationData(war, [User.Pid], [0], [0]));
                break;
            // Only a player found in the war with result_flag -1 reports, and one report carries
            // all five battles, 0 to 4.
            case GUILD_WAR_SCHEDULE_TYPE.FIGHT when GuildWarHandler.FindWarPlayer(User.Pid, isMyGuild: true) is { result_flag: -1 }:
                client.Ask<NetGuildWarReportBattleResult>(done => OnlineManager.SendGuildWarReportBattleResult(
                    war, FindWinner(0), FindWinner(1), FindWinner(2), FindWinner(3), FindWinner(4), done));
                break;
        }
        client.Ask<NetGuildWarGetRankList>(static done => OnlineManager.SendGuildWarGetRankList(1, 10, done));
    }

    /// <summary>The stronger side, as the match numbers them.</summary>
    private static int FindWinner(int battle)
    {
        // A tie counts as won by the player's side.
        var isWon = PowerOf(isMine: true) >= PowerOf(isMine: false);
        // Turns "we won" into the number of the winning side. With MyGuildIndex 0 a win gives 1
        // and a loss 2; with any other index a win gives 2 and a loss 1.
        return isWon == (GuildWarHandler.MyGuildIndex == 0) ? 1 : 2;

        BigInteger PowerOf(bool isMine) => GuildWarHandler.GetWarPlayersByBattleOrder(battle, isMine).SumBattlePoints();
    }
}
