namespace Quellmoor.Game;

/// <summary>The offers of the day, which are sold, and at which of their prices they stand.</summary>
public sealed class NetDailyShopData : NetData
{
    public long pid;
    public DateTime last_update_date;
    public int product_idx_0;
    public int product_idx_1;
    public int product_idx_2;
    public int product_idx_3;
    public int product_idx_4;
    public int product_idx_5;
    public int sold_0;
    public int sold_1;
    public int sold_2;
    public int sold_3;
    public int sold_4;
    public int sold_5;
    public int discount_0;
    public int discount_1;
    public int discount_2;
    public int discount_3;
    public int discount_4;
    public int discount_5;
    public int refresh_count;
}

/// <summary>How far the player has come in a group of stages.</summary>
public sealed class NetStageClearData : NetData
{
    public long pid;
    public int stage_group_idx;
    public int stage_idx;
    public DateTime clear_date;
}

/// <summary>A mission on which heroes are sent.</summary>
public sealed class NetDispatchSlotData : NetData
{
    public long pid;
    public int slot_index;
    public int dispatch_level;
    public DateTime dispatch_date;
    public int mission_idx;
    public int hero_idx_0;
    public int hero_idx_1;
}

/// <summary>A floor of the order's base.</summary>
public sealed class NetOrderBaseData : NetData
{
    public long pid;
    public int order_base_idx;
    public int level;
    public DateTime last_reward_date;
    public int seed;
}

/// <summary>A player's place in a cooperative dungeon.</summary>
public sealed class NetCoopRankInfo
{
    public long pid;
    public string rank_score = "";
    public int rank;
    public int group_idx;
}

/// <summary>A server's place in a cooperative dungeon.</summary>
public sealed class NetCoopServerRankInfo
{
    public int group_idx;
    public string rank_score = "";
    public int rank;
}
