using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The mailboxes. The arena pays for each day by mail, the first time that a player looks on the next one.</summary>
internal sealed class MailRules(GameServer server)
{
    private const string BoxNote = "mailbox";

    /// <summary>So many expired mails are kept, unseen: a clock that was ahead once must not cost a player his gifts.</summary>
    private const int MostExpired = 100;

    private static readonly TimeSpan keptFor = TimeSpan.FromDays(7);

    /// <summary>What everybody finds who looks into the mailbox for the first time.</summary>
    private static readonly Reward welcome = new(REWARD_TYPE.GOLD, 0, 5000);

    private readonly ArenaRules arena = new(server);

    /// <summary>What lies there, the number of the last mail, and the day until which the arena has paid.</summary>
    private sealed class Mailbox
    {
        public List<NetMailboxData> Mails = [];
        public long LastSerial;
        public DateTime ArenaDay;
    }

    /// <summary>Those who owe players something for days that are over: they are asked whenever somebody looks into the mailbox.</summary>
    public List<Action<ServerPlayer>> Payers { get; } = [];

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("listMail", (player, _) => new NetListMail { resultCode = (int)RESULT_CODE.OK, mails = Look(player) }),
        ("countNewMails", (player, _) => new NetCountNewMails { resultCode = (int)RESULT_CODE.OK, count = Look(player).Count }),
        ("receiveMail", ReceiveMail),
        ("receiveAllMails", ReceiveAllMails),
        ("receiveAllPurchaseMails", ReceiveAllPurchaseMails),
    ];

    /// <summary>The days on which players looked last: somebody may still be paid for each.</summary>
    public static IEnumerable<DateTime> FindUnpaidDays(AccountStore store) => store.AllNotes<Mailbox>(BoxNote).Select(static box => box.ArenaDay);

    /// <param name="isKept">It never goes bad.</param>
    /// <param name="target">What goes to everybody stays in the player's list, as received, until it is cleared.</param>
    public void Send(
        ServerPlayer player, MAIL_TYPE type, Reward reward, string message = "", bool isKept = false, MAIL_TARGET_TYPE target = MAIL_TARGET_TYPE.PLAYER)
    {
        var box = Open(player);
        Add(player, box, type, reward, message);
        box.Mails[^1].target = (int)target;
        if (isKept)
            box.Mails[^1].expire_date = GameUtil.Never;
        Save(player, box);
    }

    /// <summary>Sends a purchase, which never goes bad. What it holds stands in the row of the package.</summary>
    public void SendPurchase(ServerPlayer player, int purchaseRewardIdx)
    {
        var box = Open(player);
        Add(player, box, MAIL_TYPE.PURCHASE_REWARD, default, "");
        box.Mails[^1].reward_idx = purchaseRewardIdx;
        box.Mails[^1].expire_date = GameUtil.Never;
        Save(player, box);
    }

    private List<NetMailboxData> Look(ServerPlayer player)
    {
        foreach (var pay in Payers)
            pay(player);
        return Open(player).Mails.FindAll(mail => mail.expire_date > player.Now);
    }

    private NetAnswer ReceiveMail(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("mailTarget");
        var serial = ask.Long("mailboxSerialCode");
        var (ledger, taken) = Take(player, mail => mail.target == target && mail.serial_code == serial);
        if (taken.Count == 0)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        var answer = ledger.Answer<NetReceiveMail>();
        answer.mailTarget = target;
        answer.mailboxSerialCode = serial;
        return answer;
    }

    /// <summary>
    /// Takes all mails but invitations and purchases, which are a choice of their own, those with an advertisement, and blessings: the answer has no place
    /// for them.
    /// </summary>
    private NetAnswer ReceiveAllMails(ServerPlayer player, JsonObject ask)
    {
        var (ledger, taken) = Take(player, mail => (MAIL_TYPE)mail.mail_type switch
        {
            MAIL_TYPE.PURCHASE_REWARD or MAIL_TYPE.INVITE_GUILD => false,
            MAIL_TYPE.AD_REWARD => player.Player.advertise_pass == 1,
            _ => mail.reward_type != (int)REWARD_TYPE.BENEFIT,
        });
        var answer = ledger.Answer<NetReceiveAllMails>();
        answer.receivedMailSerialCodeList = SerialsOf(taken, MAIL_TARGET_TYPE.PLAYER);
        answer.receivedCollectiveMailSerialCodeList = SerialsOf(taken, MAIL_TARGET_TYPE.COLLECTIVE);
        return answer;
    }

    private NetAnswer ReceiveAllPurchaseMails(ServerPlayer player, JsonObject ask)
    {
        var (ledger, taken) = Take(player, static mail => mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD);
        var answer = ledger.Answer<NetReceiveAllPurchaseMails>();
        answer.receivedMailSerialCodeList = SerialsOf(taken, MAIL_TARGET_TYPE.PLAYER);
        return answer;
    }

    private static List<long> SerialsOf(List<NetMailboxData> mails, MAIL_TARGET_TYPE target) =>
        [.. mails.Where(mail => mail.target == (int)target).Select(static mail => mail.serial_code)];

    private (Ledger Ledger, List<NetMailboxData> Taken) Take(ServerPlayer player, Predicate<NetMailboxData> isWanted)
    {
        var box = Open(player);
        var ledger = new Ledger(player);
        var taken = box.Mails.FindAll(mail => mail.expire_date > player.Now && isWanted(mail));
        foreach (var mail in taken)
            ledger.Add(RewardsOf(player.Tables, mail));
        if (box.Mails.RemoveAll(taken.Contains) > 0)
            Save(player, box);
        return (ledger, taken);
    }

    /// <summary>What a mail brings. Some boxes never reach the bag: what is in them does.</summary>
    private static List<Reward> RewardsOf(TableManager tables, NetMailboxData mail)
    {
        if (mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD)
            return tables.PurchaseRewardTableData.FindData(mail.reward_idx)?.reward_list ?? [];
        var reward = new Reward((REWARD_TYPE)mail.reward_type, mail.reward_idx, mail.reward_amount);
        if (reward.RewardType == REWARD_TYPE.NONE)
            return [];
        return reward.RewardType == REWARD_TYPE.ITEM && tables.ItemTableData.FindData(reward.Index)?.item_type == ITEM_TYPE.BUNDLE_BOX_INSTANT
            && tables.BundleBoxTableData.FindData(reward.Index) is { } box
            ? [.. Enumerable.Repeat(box.reward_list, mail.reward_amount).SelectMany(static rewards => rewards)]
            : [reward];
    }

    private Mailbox Open(ServerPlayer player)
    {
        var known = server.Store.ReadNote<Mailbox>(BoxNote, player.Pid);
        var box = known ?? new Mailbox { ArenaDay = player.Now.Date };
        if (known is null)
        {
            Add(player, box, MAIL_TYPE.ADMIN, welcome, "");
            box.Mails[^1].target = (int)MAIL_TARGET_TYPE.COLLECTIVE;
        }
        var isChanged = box.Mails.RemoveAll(mail => mail.expire_date <= player.Now && mail.serial_code <= box.LastSerial - MostExpired) > 0;
        if (box.ArenaDay != player.Now.Date)
        {
            PayArena(player, box);
            if (DateUtil.GetWeeksDiff(box.ArenaDay, player.Now) > 0)
            {
                PayCoop(player, box);
                PayRaid(player, box);
            }
            box.ArenaDay = player.Now.Date;
            isChanged = true;
        }
        foreach (var gift in BenefitRules.TakeDaily(player))
        {
            Add(player, box, MAIL_TYPE.EVERYDAY_DIAMOND, gift, "");
            isChanged = true;
        }
        if (isChanged || known is null)
            Save(player, box);
        return box;
    }

    /// <summary>Pays for the last day on which the player looked, and for its season when that is over.</summary>
    private void PayArena(ServerPlayer player, Mailbox box)
    {
        if (arena.FindRankAfter(player.Pid, box.ArenaDay) is > 0 and var rank
            && player.Tables.ArenaDailyRewardTableData.Infos.Find(row => rank <= row.rank) is { reward_list: [var ofDay, ..] })
            Add(player, box, MAIL_TYPE.ARENA_DAILY_REWARD, ofDay, rank.ToString(CultureInfo.InvariantCulture));
        if (ArenaRules.BoardOf(box.ArenaDay) != ArenaRules.BoardOf(player.Now) && arena.FindRank(player.Pid, box.ArenaDay) is > 0 and var last
            && player.Tables.ArenaSeasonRewardTableData.Infos.Find(row => last <= row.rank) is { reward_list: [var ofSeason, ..] })
            Add(player, box, MAIL_TYPE.ARENA_SEASON_REWARD, ofSeason, last.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Pays for the week in which the player looked last, on both boards.</summary>
    private void PayCoop(ServerPlayer player, Mailbox box)
    {
        foreach (var dungeon in player.Tables.CoopDungeonTableData.Infos)
        {
            var (rank, group) = CoopRules.FindRanks(server, player.Pid, dungeon.idx, box.ArenaDay);
            if (rank == 0)
                continue;
            if (player.Tables.CoopRankRewardTableData.Infos.Find(row => row.coop_idx == dungeon.idx && rank <= row.rank) is { reward_list: [var own, ..] })
                Add(player, box, MAIL_TYPE.COOP_RANK_REWARD, own, rank.ToString(CultureInfo.InvariantCulture));
            if (player.Tables.CoopServerRankRewardTableData.Infos.Find(row => row.coop_idx == dungeon.idx && group <= row.rank)
                is { reward_list: [var shared, ..] })
                Add(player, box, MAIL_TYPE.COOP_SERVER_RANK_REWARD, shared, group.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Pays for the week in which the player looked last what the lobby shows for that place.</summary>
    private void PayRaid(ServerPlayer player, Mailbox box)
    {
        var rank = server.Store.FindRank(RaidRules.BoardOf(box.ArenaDay), player.Pid);
        if (UserUtil.FindMultiplayReward(rank) is { } chest)
            Add(player, box, MAIL_TYPE.RAID_RANK_REWARD, new Reward(REWARD_TYPE.ITEM, chest, 1), rank.ToString(CultureInfo.InvariantCulture));
    }

    private static void Add(ServerPlayer player, Mailbox box, MAIL_TYPE type, Reward reward, string message) => box.Mails.Add(new NetMailboxData
    {
        serial_code = ++box.LastSerial,
        receiver_pid = player.Pid,
        mail_type = (int)type,
        reward_type = (int)reward.RewardType,
        reward_idx = reward.Index,
        reward_amount = (int)BigInteger.Min(reward.RewardType.IsBigAmount() ? reward.GetBigAmount() : reward.Amount, int.MaxValue),
        message = message,
        expire_date = player.Now + keptFor,
        reg_date = player.Now,
        target = (int)MAIL_TARGET_TYPE.PLAYER,
    });

    private void Save(ServerPlayer player, Mailbox box) => server.Store.WriteNote(BoxNote, player.Pid, box);
}
