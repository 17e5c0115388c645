namespace Quellmoor.Game;

/// <summary>The player's own character: its balances, its progress and what it has chosen. Times are UTC in all records.</summary>
public sealed class NetPlayerData : NetData
{
    public long pid;
    public long uid;
    public string name = "";
    public string guild_name = "";
    public long guild_id;
    public int guild_mark;
    public int level;
    public int job;
    public long diamond;
    public long diamond_paid;
    public string gold = "";
    public string exp = "";
    public int stamina;
    public int state;
    public DateTime daily_update_date;
    public DateTime last_login_date;
    public int last_login_version;
    public int last_stage_idx;
    public int last_world_idx;
    public long stat_point;
    public DateTime reg_date;
    public int portrait_idx;
    public int border_idx;
    public int group_idx;
    public int create_guild_ticket;
    public int attendance_count;
    public int stage_idx;
    public int is_guild_attend;
    public DateTime last_logout_date;
    public int silver_key;
    public int golden_key;
    public int heart_coin;
    public int evo_level;
    public int stat_level;
    public int stage_reward_step;
    public int first_purchase_rewarded;
    public int today_raid_count;
    public DateTime last_offline_reward_date;

    /// <summary>The <see cref="DECK_TYPE"/> of the deck for idle battles.</summary>
    public int hero_deck_idx;

    public int training_rank;
    public int grade;
    public int selected_grade;
    public int trait_deck_idx;
    public int today_arena_battle_count;
    public long training_point;
    public long equipment_point;
    public long hero_exp;
    public long sandbag_damage;
    public int sandbag_reward_step;
    public long race_time;
    public int race_reward_step;
    public long survival_time;
    public int survival_reward_step;
    public DateTime last_name_change_date;
    public int feed;

    /// <summary>1 spares the player all advertisements and brings benefits.</summary>
    public int advertise_pass;

    public int pet_idx;
    public int minigame_mine_0;
    public int minigame_mine_1;
    public int minigame_mine_2;
    public int minigame_mine_3;
    public int minigame_mine_4;
    public int hero_gacha_bonus;
    public int guide_data_0;
    public int guide_data_1;
    public DateTime last_floating_reward_time;
    public int today_floating_reward_count;
    public long orb_point;
    public long orb_exp;
    public int orb_level;
    public int title_idx;
    public int dispatch_exp;
    public int dispatch_level;
    public long pet_exp;
    public long order_base_exp;
    public int today_friend_greet_count;
    public int orb_history_index;
}

/// <summary>The values of a player that change one by one; each bears the name of its field.</summary>
public enum PLAYER_PROPERTY_TYPE
{
    name = 1, guild_name, guild_id, guild_mark, level, diamond, diamond_paid, gold, exp, stat_point, portrait_idx, border_idx,
    attendance_count, stage_idx, is_guild_attend, stamina, last_stage_idx, silver_key, golden_key, heart_coin, evo_level, stat_level,
    today_raid_count, hero_deck_idx, training_rank, grade, selected_grade, trait_deck_idx, today_arena_battle_count, training_point,
    equipment_point, hero_exp, sandbag_damage, sandbag_reward_step, race_time, race_reward_step, survival_time, survival_reward_step,
    feed, advertise_pass, pet_idx, hero_gacha_bonus, guide_data_0, guide_data_1, orb_point, orb_exp, orb_level, title_idx,
    dispatch_exp, dispatch_level, pet_exp, order_base_exp, today_friend_greet_count, orb_history_index, MAX,
}

/// <summary>What everybody may know of a player.</summary>
public sealed class NetPlayerOverviewData : NetData
{
    public long pid;
    public long uid;
    public int gamedb_idx;
    public string name = "";
    public string guild_name = "";
    public long guild_id;
    public int guild_mark;
    public int guild_role;
    public int level;
    public int job;
    public int gender;
    public int group_idx;
    public DateTime last_login_date;
    public int portrait_idx;
    public string score_guild_boss = "";
    public string total_atk = "";
    public int border_idx;
    public int title_idx;
    public DateTime last_logout_date;
    public DateTime last_guild_attend_date;
}

/// <summary>Something that the player owns: an item, a hero, a relic.</summary>
public sealed class NetBagData : NetData
{
    public long serial_code;
    public long pid;

    /// <summary>A <see cref="BAG_TYPE"/>.</summary>
    public int type;

    public int attr_idx;
    public int level;
    public long amount;
    public int rank;
    public int locked;
}

/// <summary>A bonus that the account holds until a day.</summary>
public sealed class NetBenefitData : NetData
{
    public long serial_code;
    public long pid;
    public long uid;
    public int attr_idx;
    public DateTime start_date;
    public DateTime expire_date;
    public int infinite;
    public int active_count;
}

/// <summary>A bonus that everybody has for some days.</summary>
public sealed class NetBenefitScheduleData : NetData
{
    public long serial_code;
    public int attr_benefit_idx;
    public DateTime start_date;
    public DateTime end_date;
}

/// <summary>A title that the player holds.</summary>
public sealed class NetTitleData : NetData
{
    public long pid;
    public int attr_idx;
}

/// <summary>How often the player has summoned in a group, which sets its summon level.</summary>
public sealed class NetGachaHistoryData : NetData
{
    public long pid;
    public int attr_idx;
    public int total_count;
    public int reward_count;
}

/// <summary>How often the player has summoned towards the rewards of a banner.</summary>
public sealed class NetGachaCountData : NetData
{
    public long pid;
    public int attr_idx;
    public int gacha_count;
    public int reward_count;
}

/// <summary>How far the player is with a reward in steps.</summary>
public sealed class NetProgressiveRewardData : NetData
{
    public long pid;
    public int type;
    public int attr_idx;
    public int reward_step;
    public long progress;
}

/// <summary>How often the player has done something that is free only now and then.</summary>
public sealed class NetTimeStampData : NetData
{
    public long pid;

    /// <summary>A <see cref="TIME_STAMP_EVENT_TYPE"/>.</summary>
    public int event_type;

    public int event_count;
    public DateTime last_update_date;
}
