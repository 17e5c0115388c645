/*
 * Describes rows for server group names, help per window and filtered words. Each table overrides
 * KeyOf or KeysOf to name its key columns: a number, a window type, or a number with a word group.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ServerGroupNameTable : KeyedTable<int, ServerGroupNameTable.ServerGroupNameData>
{
    public sealed class ServerGroupNameData
    {
        public int idx;
        public int name_idx;
        public string name;
        /// <summary>
        /// Left unset this is 0, not NONE, which is 3.
        /// </summary>
        public SPRITE_ATLAS_TYPE atlas_name;
        public string sprite_name;
        public YES_NO_TYPE is_hide;
    }

    protected override int KeyOf(ServerGroupNameData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class HelpWindowTable : KeyedTable<UI_WINDOW_TYPE, HelpWindowTable.HelpWindowData>
{
    public sealed class HelpWindowData
    {
        public UI_WINDOW_TYPE window_type;
        /// <summary>
        /// The window type is the key, so several groups for one window go in this list and not in
        /// further rows.
        /// </summary>
        public List<int> group_idx;
    }

    protected override UI_WINDOW_TYPE KeyOf(HelpWindowData row) => row.window_type;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class word_filterTable : PairKeyedTable<int, string, word_filterTable.word_filterData>
{
    public sealed class word_filterData
    {
        public int attr_fuckyou_idx;
        public string word_group;
        public string word;
    }

    /// <summary>
    /// The word itself is not part of the key, so the pair alone has to tell rows apart.
    /// </summary>
    protected override (int, string) KeysOf(word_filterData row) => (row.attr_fuckyou_idx, row.word_group);
}
