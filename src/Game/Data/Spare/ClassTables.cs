namespace Quellmoor.Game;

/// <summary>Steps of a class.</summary>
public enum CLASS_GRADE_TYPE
{
    BASE, FIRST, SECOND, THIRD, FOURTH, MAX,
}

/// <summary>
/// When the player component of a battle entity is set up, its list of equipped classes is filled with the idx of every row in asset
/// order; nothing else reads the rows except a class change that nothing calls.
/// </summary>
public sealed class ClassCardTable : KeyedTable<int, ClassCardTable.ClassCardData>
{
    public sealed class ClassCardData
    {
        public int idx;
        public string name;
        public CLASS_GRADE_TYPE grade_type;
        public string prefab;
        public int prev_class;
        public int next_class;
        public List<int> equip_skills;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string icon_character_name;
        public SPRITE_ATLAS_TYPE symbol_atlas_name;
        public string symbol_icon_name;
        public string symbol_badge_icon_name;
        public string piece_icon_name;
        public string item_icon_name;
        public string stand_prefab;
        public SPRITE_ATLAS_TYPE skill_atlas_0;
        public string skill_icon_name_0;
        public string skill_name_0;
        public List<string> skill_descriptions_0;
        public SPRITE_ATLAS_TYPE skill_atlas_1;
        public string skill_icon_name_1;
        public string skill_name_1;
        public List<string> skill_descriptions_1;
    }

    protected override int KeyOf(ClassCardData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ClassCardUpgradeCostTable : KeyedTable<int, ClassCardUpgradeCostTable.ClassCardUpgradeCostData>
{
    public sealed class ClassCardUpgradeCostData
    {
        public int rank;
        public int target_rank;
        public int same_piece_count;
        public int common_piece_count;
    }

    protected override int KeyOf(ClassCardUpgradeCostData row) => row.rank;
}
