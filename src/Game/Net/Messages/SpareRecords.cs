/*
 * Holds plain data carriers for the request classes: public fields, no methods and no checks.
 * Those derived from NetData can stand in a List<NetData>, such as the inserted and updated lists
 * of the mixing requests; the others cannot. Texts start as empty strings, numbers as zero and
 * dates as DateTime.MinValue, so a field that nobody filled looks like a real value and not like
 * null.
 */
namespace Quellmoor.Game;

// Records of requests that no window sends, and some that no request carries.

/// <summary>A channel of the town.</summary>
public sealed class NetWorldInfo
{
    public int worldIdx;
    public int channelIndex;
    public string worldServerId = "";
    public int playerMax;
    public int playerCount;
}

/// <summary>How a player looks.</summary>
public sealed class NetPlayerShapeInfo
{
    public long pid;
    public string name = "";
    public int level;
    public int equip_weapon_idx;
    public int equip_armor_idx;
    public int equip_accessary_idx;
    public int equip_pet_idx_0;
    public int equip_pet_idx_1;
    public int equip_pet_idx_2;
    public int equip_costume_idx;
    public int selected_grade;
}

/// <summary>Who won a raid in how many milliseconds.</summary>
public sealed class NetRaidRankInfo
{
    public long pid;
    public string name = "";
    public int portrait_idx;
    public int border_idx;
    public DateTime reg_date;
    public string guild_name = "";
    public int guild_mark;
    public int clear_ms;
    public int title_idx;
}

public sealed class NetStringPairInfo
{
    public string first = "";
    public string second = "";
}

/// <summary>
/// Not a NetData, so it cannot be put into a list of changed objects.
/// </summary>
public sealed class NetEquipInfo
{
    public int type;
    public int idx;
}

public sealed class NetNotificationData : NetData
{
    public long pid;
    public int type;
    public int count;
}

public sealed class NetChallengeData : NetData
{
    public long pid;
    public int attr_idx;
    public DateTime start_date;
    public int medal;
    public int step;
}

/// <summary>
/// Progress is a long, as are the progress counts that requests send, while complete is an int and
/// not a bool.
/// </summary>
public sealed class NetChallengeQuestData : NetData
{
    public long pid;
    public int attr_idx;
    public long progress;
    public int complete;
}

/// <summary>
/// Its stage_idx is separate from the dailyChallengeStageIdx that NetGetDailyChallenge declares
/// beside this record.
/// </summary>
public sealed class NetDailyChallengeData : NetData
{
    public long pid;
    public DateTime last_update_date;
    public int clear_step;
    public int reward_step;
    public int stage_idx;
    public int try_count;
}

public sealed class NetDailyPurchaseData : NetData
{
    public long pid;
    public DateTime last_purchase_date;
    public int purchase_days_count;
    public int reward_step;
}

public sealed class NetBorderData : NetData
{
    public long pid;
    public int attr_idx;
}

public sealed class NetPortraitData : NetData
{
    public long pid;
    public int attr_idx;
}

public sealed class NetChapterRewardData : NetData
{
    public long pid;
    public int stage_group_idx;
    public int step;
}

public sealed class NetWorldBossRecordData : NetData
{
    public long pid;
    public int stage_group_idx;
    public DateTime last_join_date;
    public DateTime join_reward_date;
    /// <summary>
    /// Both scores are text, so parse them before comparing: as text, "9" sorts after "10".
    /// </summary>
    public string high_score = "";
    public int last_clear_stage;
    public string total_score = "";
}

public sealed class NetGuestBookData : NetData
{
    public long serial_code;
    public long pid;
    /// <summary>
    /// Two player numbers stand here, pid and guest_pid; both are long, so the compiler does not
    /// notice when they are mixed up.
    /// </summary>
    public long guest_pid;
    public string guest_name = "";
    public int type;
    public string message = "";
    public DateTime reg_date;
}
