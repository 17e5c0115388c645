/*
 * Defines the row of a room raid, with its rewards, time limit and opening dates held as text, and
 * keys the raid table by the row's idx.
 */
namespace Quellmoor.Game;

/// <summary>Raids played in rooms.</summary>
public sealed class RaidTable : KeyedTable<int, RaidTable.RaidData>
{
    public sealed class RaidData
    {
        public int idx;
        public int required_level;
        public List<Reward> limited_reward_list;
        public List<Reward> reward_list;
        public string bg_name;
        public string name;
        public int name_idx;
        public int limit_time_sec;
        public STAGE_TYPE stage_type;
        public string bgm;
        public string start_date;
        public string end_date;
    }

    protected override int KeyOf(RaidData row) => row.idx;
}
