/*
 * Defines the rows of three battle pass tables and tells the generic base tables how a row is
 * identified. A pass, ordinary or event, is found by its idx alone, while a reward step needs its
 * pass and its step number together, which is why that table derives from the pair-keyed base. The
 * classes hold no loading or lookup code of their own; they only supply a row type and a key
 * override.
 */
namespace Quellmoor.Game;

/// <summary>The battle passes.</summary>
public sealed class CommonBattlePassTable : KeyedTable<int, CommonBattlePassTable.CommonBattlePassData>
{
    public sealed class CommonBattlePassData
    {
        public int idx;
        public string name;
        public int name_idx;
        public QUEST_TYPE quest_type;
        public int price_kr;
        public int purchase_idx;
        public int purchase_idx_ios;
        public int banner_idx;
        public string banner_text;
        public int isButtonActive;
        public int group_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string image_name;
    }

    protected override int KeyOf(CommonBattlePassData row) => row.idx;
}

/// <summary>The steps of the passes.</summary>
public sealed class CommonBattlePassRewardTable : PairKeyedTable<int, int, CommonBattlePassRewardTable.CommonBattlePassRewardData>
{
    public sealed class CommonBattlePassRewardData
    {
        public int battle_pass_idx;
        public int step;
        public int target_point;
        public List<Reward> free_reward_list;
        public List<Reward> pay_reward_list;
    }

    /// <summary>
    /// The step number alone is not unique: step 1 of pass 3 gives (3, 1) and step 1 of pass 4
    /// gives (4, 1).
    /// </summary>
    protected override (int, int) KeysOf(CommonBattlePassRewardData row) => (row.battle_pass_idx, row.step);
}

/// <summary>Passes of an event.</summary>
public sealed class EventBattlePassTable : KeyedTable<int, EventBattlePassTable.EventBattlePassData>
{
    public sealed class EventBattlePassData
    {
        public int idx;
        public SERVER_TYPE target_server;
        /// <summary>
        /// Start and end stay text in the row, so they must be parsed before they can be compared
        /// as times.
        /// </summary>
        public string start_date;
        public string end_date;
        public int price_kr;
        public string name_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string banner_text;
        public int isButtonActive;
        public int group_idx;
    }

    protected override int KeyOf(EventBattlePassData row) => row.idx;
}
