using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// Fights against the boss of the guild. What the guild's place brought comes by mail when its member looks again on a later day, and so does
/// what the member's own score brought and was not claimed.
/// </summary>
internal sealed class GuildBossRules
{
    internal const string RecordNote = "guild_boss_record";

    /// <summary>The step of the ladder that the last claim has paid.</summary>
    private const string PaidNote = "guild_boss_paid";

    /// <summary>From half past eleven on the day is counted; who began before may still report for a while.</summary>
    private static readonly TimeSpan closing = TimeSpan.FromHours(23.5);

    private static readonly TimeSpan late = TimeSpan.FromMinutes(5);

    private readonly GameServer server;
    private readonly MailRules mails;

    public GuildBossRules(GameServer server, MailRules mails)
    {
        this.server = server;
        this.mails = mails;
        mails.Payers.Add(player => OpenRecord(player));
    }

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("clearStageGuild", ClearStageGuild),
        ("clearStageGuildSweep", ClearStageGuildSweep),
        ("getTodayGuildBossRecord", GetTodayGuildBossRecord),
        ("getGuildBossJoinReward", GetGuildBossJoinReward),
    ];

    /// <summary>The days for which somebody has not been paid yet, because he has not looked since.</summary>
    public static IEnumerable<DateTime> FindUnpaidDays(AccountStore store) => store.AllNotes<NetGuildBossRecordData>(RecordNote)
        .Where(static record => record.high_score != "0").Select(static record => record.last_join_date.Date);

    private NetAnswer GetTodayGuildBossRecord(ServerPlayer player, JsonObject ask)
    {
        var record = OpenRecord(player);
        if (FindUnclaimed(player, record).Count > 0)
            record.join_reward_date = DateTime.UnixEpoch;   // for the player's eyes: a later fight went better
        return new NetGetTodayGuildBossRecord { resultCode = (int)RESULT_CODE.OK, guildBossRecord = record };
    }

    /// <summary>
    /// Takes in a fight. Who could not tell of it before midnight has fought for the day before, and for the guild of that day, unless that was paid
    /// already.
    /// </summary>
    private NetAnswer ClearStageGuild(ServerPlayer player, JsonObject ask)
    {
        if (ask.WonAt(player.Now) is not { } won || IsPaid(player, won.Date))
            return Refusal.Because(RESULT_CODE.ERR_TIME_EXPIRED);
        if (server.Guilds.FindMember(player.Pid) is null && server.Guilds.FindBossPlace(player.Pid, won.Date) is null)
            return Refusal.Because(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        if (won.TimeOfDay >= closing + late)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        if (FindBoss(won) is not { } boss || boss.stage_idx != ask.Int("stageIdx"))
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        if (ask.Big("damage") is not { IsZero: false } damage || !FairPlay.CanDeal(player, damage))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_GUILD_BOSS_DAMAGE);
        var record = OpenRecord(player, won.Date);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, GameUtil.GuildBossTicket, amount: 1)))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        ledger.Add(FindGrade(damage)?.reward_list);
        record.high_score = $"{server.Guilds.NoteBossScore(player.Pid, damage, won.Date)}";
        record.last_join_date = won;
        record.stage_group_idx = boss.stage_group_idx;
        record.last_clear_stage = boss.stage_idx;
        server.Store.WriteNote(RecordNote, player.Pid, record);
        var answer = ledger.Answer<NetClearStageGuild>();
        answer.resultScore = record.high_score;
        return answer;
    }

    private NetAnswer ClearStageGuildSweep(ServerPlayer player, JsonObject ask)
    {
        if (server.Guilds.FindMember(player.Pid) is null)
            return Refusal.Because(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        if (player.Now.TimeOfDay >= closing)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        var count = ask.Int("count");
        var record = OpenRecord(player);
        var best = BigInteger.Parse(record.high_score);
        if (best.IsZero || count < 1)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, GameUtil.GuildBossTicket, amount: count)))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        ledger.Add(FindGrade(best)?.reward_list, count);
        var answer = ledger.Answer<NetClearStageGuildSweep>();
        answer.resultScore = record.high_score;
        answer.sweepCount = count;
        return answer;
    }

    /// <summary>Pays for the highest step of the ladder that was reached today. Who claims early gets the rest when a later fight goes better.</summary>
    private NetAnswer GetGuildBossJoinReward(ServerPlayer player, JsonObject ask)
    {
        if (server.Guilds.FindMember(player.Pid) is null)
            return Refusal.Because(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        var record = OpenRecord(player);
        if (FindStep(record) is not { } step)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        var rewards = FindUnclaimed(player, record);
        if (rewards.Count == 0)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD);
        record.join_reward_date = player.Now;
        server.Store.WriteNote(RecordNote, player.Pid, record);
        server.Store.WriteNote<int?>(PaidNote, player.Pid, step.idx);
        var ledger = new Ledger(player);
        ledger.Add(rewards);
        return ledger.Answer<NetGetGuildBossJoinReward>();
    }

    private GuildBossRewardTable.GuildBossRewardData? FindStep(NetGuildBossRecordData record) =>
        GuildUtil.FindBossStep(server.Tables, BigInteger.Parse(record.high_score));

    /// <summary>What the step that was reached on the day of the record pays beyond the one that was claimed then.</summary>
    private List<Reward> FindUnclaimed(ServerPlayer player, NetGuildBossRecordData record)
    {
        if (FindStep(record) is not { } step)
            return [];
        var paid = record.join_reward_date.Date == record.last_join_date.Date ? server.Store.ReadNote<int?>(PaidNote, player.Pid) ?? step.idx : 0;
        if (step.idx <= paid)
            return [];
        var before = server.Tables.GuildBossRewardTableData.Infos.Find(row => row.idx == paid)?.reward_list ?? [];
        return [.. step.reward_list.Select(reward => new Reward(
            reward, reward.Amount - before.Find(had => had.RewardType == reward.RewardType && had.Index == reward.Index).Amount))];
    }

    private GuildBossScheduleTable.GuildBossScheduleData? FindBoss(DateTime day) =>
        server.Tables.GuildBossScheduleTableData.Infos.Find(row => row.week_day == (int)day.DayOfWeek);

    private GuildBossJoinRewardTable.GuildBossJoinRewardData? FindGrade(BigInteger damage) => GuildUtil.FindBossGrade(server.Tables, damage);

    /// <summary>The record of today. What an earlier day is still owed is paid first, for its record ends here.</summary>
    private NetGuildBossRecordData OpenRecord(ServerPlayer player) => OpenRecord(player, player.Now.Date);

    private NetGuildBossRecordData OpenRecord(ServerPlayer player, DateTime day)
    {
        var record = ReadRecord(player);
        if (record.last_join_date.Date == day || record.high_score == "0")
            return record;
        foreach (var reward in FindUnclaimed(player, record))
            mails.Send(player, MAIL_TYPE.GUILD_BOSS_REWARD, reward);
        SendRankReward(player, record.last_join_date.Date);
        record.high_score = "0";
        server.Store.WriteNote(RecordNote, player.Pid, record);
        return record;
    }

    private NetGuildBossRecordData ReadRecord(ServerPlayer player) =>
        server.Store.ReadNote<NetGuildBossRecordData>(RecordNote, player.Pid) ?? new NetGuildBossRecordData { pid = player.Pid, high_score = "0" };

    /// <summary>Whether that day was paid: its record has ended.</summary>
    private bool IsPaid(ServerPlayer player, DateTime day) => day < player.Now.Date && ReadRecord(player) is var last
        && (last.last_join_date.Date > day || last.last_join_date.Date == day && last.high_score == "0");

    private void SendRankReward(ServerPlayer player, DateTime day)
    {
        if (server.Guilds.FindBossPlace(player.Pid, day) is not var (rank, guilds))
            return;
        var step = GuildUtil.GetRankStep(rank, guilds);
        if (server.Tables.GuildBossRankRewardTableData.Infos.Find(row => row.rank >= step) is { reward_list: { } rewards })
        {
            foreach (var reward in rewards)
                mails.Send(player, MAIL_TYPE.GUILD_BOSS_REWARD, reward, rank.ToString(CultureInfo.InvariantCulture));
        }
    }
}
