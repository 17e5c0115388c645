namespace Quellmoor.Game;

/// <summary>The step that the player is on in a group of main quests.</summary>
public sealed class NetQuestData : NetData
{
    public long pid;
    public int attr_group_idx;
    public int sequence;
    public long progress;
}

/// <summary>A quest that begins again after its reward.</summary>
public sealed class NetQuestRepeatData : NetData
{
    public long pid;
    public int attr_idx;
    public int reward_count;
    public long progress;
}

/// <summary>The quests of the day: what each counter stood at when it began, and whether its reward was taken.</summary>
public sealed class NetDailyQuestData : NetData
{
    public long pid;
    public int reward_count;
    public long progress_1;
    public int complete_1;
    public long progress_2;
    public int complete_2;
    public long progress_3;
    public int complete_3;
    public long progress_4;
    public int complete_4;
    public long progress_5;
    public int complete_5;
    public long progress_6;
    public int complete_6;
    public long progress_7;
    public int complete_7;
    public long progress_8;
    public int complete_8;
    public long progress_9;
    public int complete_9;
    public long progress_10;
    public int complete_10;
    public long progress_11;
    public int complete_11;
}

/// <summary>The quests of the week, as those of the day.</summary>
public sealed class NetWeeklyQuestData : NetData
{
    public long pid;
    public int reward_count;
    public long progress_1;
    public int complete_1;
    public long progress_2;
    public int complete_2;
    public long progress_3;
    public int complete_3;
    public long progress_4;
    public int complete_4;
    public long progress_5;
    public int complete_5;
    public long progress_6;
    public int complete_6;
    public long progress_7;
    public int complete_7;
    public long progress_8;
    public int complete_8;
    public long progress_9;
    public int complete_9;
    public long progress_10;
    public int complete_10;
}

/// <summary>The quests of an event, as those of the day.</summary>
public sealed class NetEventQuestData : NetData
{
    public long pid;
    public long progress_1;
    public int complete_1;
    public long progress_2;
    public int complete_2;
    public long progress_3;
    public int complete_3;
    public long progress_4;
    public int complete_4;
    public long progress_5;
    public int complete_5;
    public long progress_6;
    public int complete_6;
    public long progress_7;
    public int complete_7;
    public long progress_8;
    public int complete_8;
    public long progress_9;
    public int complete_9;
    public long progress_10;
    public int complete_10;
}

/// <summary>An event in which the player takes part.</summary>
public sealed class NetGameEventData : NetData
{
    public long pid;
    public int attr_idx;
    public DateTime start_date;
    public int is_rewarded;
}

/// <summary>A quest of such an event.</summary>
public sealed class NetGameEventQuestData : NetData
{
    public long pid;
    public int attr_idx;
    public int sub_idx;
    public long progress;
    public int complete;
}

/// <summary>How far the player is in a battle pass.</summary>
public sealed class NetBattlePassData : NetData
{
    public long pid;
    public int attr_idx;
    public long point;

    /// <summary>1 when the second row of rewards was bought.</summary>
    public int paid;

    public int free_rewarded_step;
    public int pay_rewarded_step;
}

/// <summary>How often the player has done something since the account began.</summary>
public sealed class NetPlayHistoryData : NetData
{
    public long pid;

    /// <summary>A <see cref="PLAY_HISTORY_TYPE"/>.</summary>
    public int type;

    public long count;
}

/// <summary>A package that can be bought for a while.</summary>
public sealed class NetPurchaseChanceData : NetData
{
    public long serial_code;
    public long pid;
    public int attr_idx;
    public DateTime reg_date;
    public DateTime expire_date;
}

/// <summary>What is saved up until it is bought.</summary>
public sealed class NetPiggyBankData : NetData
{
    public long pid;
    public int step;
    public long point;
    public DateTime last_update_date;
}
