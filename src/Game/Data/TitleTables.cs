/*
 * Declares the row shapes for titles, portraits and borders and tells the base tables how to index
 * them. For each row the base class gets the key from KeyOf, and for titles also a group from
 * GroupOf. The rows are plain public fields without initial values and hold no logic.
 */
namespace Quellmoor.Game;

/// <summary>How a portrait or border is earned.</summary>
public enum PROFILE_OWN_TYPE
{
    /// <summary>
    /// The numbers follow from position, NONE 0 to OWN_COSTUME 7, so a value inserted in the middle
    /// would shift those behind it.
    /// </summary>
    NONE, OWN_PORTRAIT, OWN_BORDER, OWN_HERO, OWN_ACHIEVEMENT, ENTER_STAGE, OWN_TITLE, OWN_COSTUME,
}

/// <summary>Title 100001 is the title in force when the equipped title has no row.</summary>
public sealed class TitleTable : GroupedTable<int, int, TitleTable.TitleData>
{
    public sealed class TitleData
    {
        public int idx;
        public int grade;
        public QUEST_TYPE quest_type;
        public int target_value;
        public int param_1;
        public int param_2;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public List<Stat> stat_list;
        public List<Stat> equip_stat_list;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(TitleData row) => row.idx;

    /// <summary>
    /// The grade only gathers rows and is no part of the key, so two titles of grade 3 still need
    /// different idx values.
    /// </summary>
    protected override int GroupOf(TitleData row) => row.grade;
}

/// <summary>The profile window lists the rows in asset order.</summary>
public sealed class PortraitTable : KeyedTable<int, PortraitTable.PortraitData>
{
    public sealed class PortraitData
    {
        public int idx;
        public int grade;
        public PROFILE_OWN_TYPE own_type;
        public int own_value;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
    }

    protected override int KeyOf(PortraitData row) => row.idx;
}

/// <summary>Profile borders.</summary>
public sealed class BorderTable : KeyedTable<int, BorderTable.BorderData>
{
    public sealed class BorderData
    {
        public int idx;
        public int grade;
        public PROFILE_OWN_TYPE own_type;
        public int own_value;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
    }

    protected override int KeyOf(BorderData row) => row.idx;
}
