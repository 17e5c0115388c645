/*
 * Defines the row shapes and lookup keys for free rewards, the floating balloon, attendance
 * calendars and the roulette wheel. A table class only tells how to read the key, and where needed
 * the group, from a row through KeyOf, KeysOf and GroupOf; the generic base it derives from
 * supplies the rest. Calendars and their days are joined by number, since the days are grouped by
 * attendance_idx.
 */
namespace Quellmoor.Game;

/// <summary>Free and advertisement rewards, each tied to a time stamp.</summary>
public sealed class FreeRewardTable : KeyedTable<FREE_REWARD_TYPE, FreeRewardTable.FreeRewardData>
{
    public sealed class FreeRewardData
    {
        public FREE_REWARD_TYPE idx;
        public TIME_STAMP_EVENT_TYPE time_stamp_event_type;
        public int require_watch_ad;
        public List<Reward> reward_list;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
    }

    protected override FREE_REWARD_TYPE KeyOf(FreeRewardData row) => row.idx;
}

/// <summary>The floating reward balloon shown over the main screen.</summary>
public sealed class FloatingRewardTable : KeyedTable<int, FloatingRewardTable.FloatingRewardData>
{
    public sealed class FloatingRewardData
    {
        public int idx;
        public int grade;
        public List<Reward> reward_list;
        public int ratio;
    }

    protected override int KeyOf(FloatingRewardData row) => row.idx;
}

/// <summary>Attendance calendars.</summary>
public sealed class AttendanceGroupTable : KeyedTable<int, AttendanceGroupTable.AttendanceGroupData>
{
    public sealed class AttendanceGroupData
    {
        public int idx;
        public int pre_idx;
        public int is_rotate;
        public int is_newbie_only;
        public string start_date;
        public string end_date;
        public string name_idx;
        public int description_idx;
        public string stand_prefab;
    }

    protected override int KeyOf(AttendanceGroupData row) => row.idx;
}

/// <summary>The days of the calendars.</summary>
public sealed class AttendanceRewardTable : GroupedPairTable<int, int, int, AttendanceRewardTable.AttendanceRewardData>
{
    public sealed class AttendanceRewardData
    {
        public int step;
        public int attendance_idx;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The step comes first and the calendar second, so here the group is the second half of the
    /// pair. Both halves are int, so a swapped lookup still compiles: step 3 of calendar 7 is (3,
    /// 7), and (7, 3) means step 7 of calendar 3.
    /// </summary>
    protected override (int, int) KeysOf(AttendanceRewardData row) => (row.step, row.attendance_idx);

    protected override int GroupOf(AttendanceRewardData row) => row.attendance_idx;
}

/// <summary>The roulette wheel.</summary>
public sealed class RouletteRewardTable : GroupedTable<int, int, RouletteRewardTable.RouletteRewardData>
{
    public sealed class RouletteRewardData
    {
        public int idx;
        public int group_idx;
        public Reward reward;
        public int ratio;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon;
        public string description;
    }

    protected override int KeyOf(RouletteRewardData row) => row.idx;

    /// <summary>
    /// Rows with idx 1 and 2 that share group_idx 5 keep separate keys but fall into the one group
    /// 5.
    /// </summary>
    protected override int GroupOf(RouletteRewardData row) => row.group_idx;
}
