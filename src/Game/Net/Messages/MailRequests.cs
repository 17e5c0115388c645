namespace Quellmoor.Game;

/// <summary>One mail and what is attached to it.</summary>
public sealed class NetMailboxData : NetData
{
    public long serial_code;
    public long receiver_pid;
    public long sender_pid;
    public string sender_name = "";

    /// <summary>A <see cref="MAIL_TYPE"/>.</summary>
    public int mail_type;
    public int reward_type;

    /// <summary>What the reward is. For a purchase it is the row that names all that was bought.</summary>
    public int reward_idx;
    public int reward_amount;

    /// <summary>Empty for the usual words; a place for rankings, a guild for what concerns one.</summary>
    public string message = "";
    public DateTime expire_date;
    public int received;
    public DateTime received_date;
    public DateTime reg_date;
    public int version;
    public int receive_type;
    public int target;
}

/// <summary>The guild that a mail is about.</summary>
public sealed class NetMailboxGuildInfoData : NetData
{
    public long guildId;
    public string guildName = "";
    public int guildMark;
}

/// <summary>All mails of the player.</summary>
public sealed class NetListMail : NetRequest<NetListMail>
{
    public List<NetMailboxData> mails;

    public void Send(Action<NetListMail> callback) => Send("listMail", callback);
}

/// <summary>How many mails wait.</summary>
public sealed class NetCountNewMails : NetRequest<NetCountNewMails>
{
    public int count;

    public void Send(Action<NetCountNewMails> callback) => Send("countNewMails", callback);
}

/// <summary>Takes what one mail brought.</summary>
public sealed class NetReceiveMail : NetGains<NetReceiveMail>
{
    public List<NetMasteryData> masteryList;
    public List<NetBenefitData> benefitList;
    public int mailTarget;
    public long mailboxSerialCode;

    public void Send(int in_mailTarget, long in_mailboxSerialCode, Action<NetReceiveMail> callback) =>
        Send("receiveMail", callback, ("mailTarget", in_mailTarget), ("mailboxSerialCode", in_mailboxSerialCode));
}

/// <summary>Takes what all ordinary mails brought.</summary>
public sealed class NetReceiveAllMails : NetGains<NetReceiveAllMails>
{
    public List<NetMasteryData> masteryList;
    public List<long> receivedMailSerialCodeList;
    public List<long> receivedCollectiveMailSerialCodeList;

    public void Send(Action<NetReceiveAllMails> callback) => Send("receiveAllMails", callback);
}

/// <summary>Takes everything that was bought.</summary>
public sealed class NetReceiveAllPurchaseMails : NetGains<NetReceiveAllPurchaseMails>
{
    public List<NetMasteryData> masteryList;
    public List<NetBenefitData> benefitList;
    public List<long> receivedMailSerialCodeList;

    public void Send(Action<NetReceiveAllPurchaseMails> callback) => Send("receiveAllPurchaseMails", callback);
}

/// <summary>Turns the code of a coupon into mails.</summary>
public sealed class NetReceiveCouponReward : NetRequest<NetReceiveCouponReward>
{
    public void Send(string in_couponCode, Action<NetReceiveCouponReward> callback) =>
        Send("receiveCouponReward", callback, ("couponCode", in_couponCode));
}
