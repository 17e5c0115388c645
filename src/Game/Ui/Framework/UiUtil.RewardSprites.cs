/*
 * Picks the pictures of rewards, costs and dropped things, and finds the tier of a reward. Rewards
 * and costs meet in the FindRewardSprite that takes a type and a number. There, currencies and
 * points have a fixed icon and ignore the number, while the other types use it as a row of their
 * own table. Drops have a separate switch and a separate atlas. A type without a case gives null,
 * so callers must cope with having no picture.
 */
namespace Quellmoor.Game;

/// <summary>Pictures of what the player gets and pays.</summary>
public static partial class UiUtil
{
    /// <summary>The item that stands for a monster card has its number, this much higher.</summary>
    internal const int MonsterCardItems = 1_000_000;

    public static Sprite? FindRewardSprite(this Reward reward) => FindRewardSprite(reward.RewardType, reward.Index);

    /// <summary>
    /// A cost's TableId plays the part that Index plays for a reward.
    /// </summary>
    public static Sprite? FindCostSprite(this Cost cost) => FindRewardSprite(cost.RewardType, cost.TableId);

    /// <summary>
    /// What attrid means depends on the type, so the two must stay together. An unknown number
    /// mostly gives null, but a portrait or border falls back to the first row of its kind, and a
    /// hero to a general picture from the shop atlas.
    /// </summary>
    public static Sprite? FindRewardSprite(REWARD_TYPE reward, int attrid)
    {
        var tables = TableManager.Instance;
        // A monster card's number is tried as a single card first and as a group after that. If 12
        // is no card, item 1,000,012 is looked up, and its icon is taken from the item atlas,
        // whatever atlas its row names.
        return reward switch
        {
            REWARD_TYPE.GOLD => FindItemSprite("gold_item"),
            REWARD_TYPE.DIAMOND or REWARD_TYPE.DIAMOND_PAID => FindItemSprite("c_diamond_free"),
            REWARD_TYPE.EXP => FindItemSprite("exp_item"),
            REWARD_TYPE.STAT_POINT => FindItemSprite("stat_point_item"),
            REWARD_TYPE.STAMINA => FindItemSprite("item_point"),
            REWARD_TYPE.TIME_STAMP => FindItemSprite("ad_item"),
            REWARD_TYPE.TRAINING_POINT => FindItemSprite("token_training"),
            REWARD_TYPE.EQUIPMENT_POINT => FindItemSprite("item_growth_stone"),
            REWARD_TYPE.HERO_EXP => FindItemSprite("item_exp_stone"),
            REWARD_TYPE.PET_EXP => FindItemSprite("item_pet_exp"),
            REWARD_TYPE.ORB_POINT => FindItemSprite("item_ether_fragment"),
            REWARD_TYPE.ORB_TICKET => FindItemSprite("item_ether"),
            REWARD_TYPE.ORDER_BASE_EXP => FindItemSprite("order_base_exp"),
            REWARD_TYPE.ITEM => tables.ItemTableData.FindData(attrid) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null,
            REWARD_TYPE.EQUIPMENT => tables.EquipmentTableData.FindData(attrid) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null,
            REWARD_TYPE.TOKEN => tables.TokenTableData.FindData(attrid) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null,
            REWARD_TYPE.RELIC => tables.RelicTableData.FindData(attrid) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null,
            REWARD_TYPE.PET => tables.PetTableData.FindData(attrid) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null,
            REWARD_TYPE.BENEFIT => tables.BenefitTableData.FindData(attrid) is { } row ? FindSprite(row.atlas_name, row.popup_icon_name) : null,
            REWARD_TYPE.COSTUME => FindHeroCostumeIcon(attrid),
            REWARD_TYPE.PORTRAIT => FindPortraitSprite(attrid),
            REWARD_TYPE.BORDER => FindBorderSprite(attrid),
            REWARD_TYPE.HERO => tables.HeroTableData.FindData(attrid) is { } row
                ? FindSprite(row.item_atlas_name, row.item_icon_name)
                : FindSprite(SPRITE_ATLAS_TYPE.Shop, "img_gacha_hero"),
            // A group stands for its pack.
            REWARD_TYPE.MONSTER_CARD => tables.MonsterCardTableData.FindData(attrid) is { } card ? FindSprite(card.atlas_name, card.icon_name)
                : tables.ItemTableData.FindData(attrid + MonsterCardItems) is { } row ? FindItemSprite(row.icon_name) : null,
            _ => null,
        };
    }

    /// <summary>What lies on the field before somebody picks it up.</summary>
    public static Sprite? FindDropItemSprite(DROP_ITEM_TYPE type) => FindDropItemTypeSprite(type);

    /// <summary>
    /// Some names, such as "gold_item", are also used with the item atlas, but here they are looked
    /// up in DropItems, so a new drop needs its picture there. Both kinds of magnet look like gold.
    /// </summary>
    public static Sprite? FindDropItemTypeSprite(DROP_ITEM_TYPE type) => type switch
    {
        DROP_ITEM_TYPE.EXP => FindSprite(SPRITE_ATLAS_TYPE.DropItems, "item_exp_stone"),
        DROP_ITEM_TYPE.GOLD or DROP_ITEM_TYPE.MAGNET or DROP_ITEM_TYPE.GOLD_MAGNET => FindSprite(SPRITE_ATLAS_TYPE.DropItems, "gold_item"),
        DROP_ITEM_TYPE.EQUIPMENT_BOX => FindSprite(SPRITE_ATLAS_TYPE.DropItems, "gold_box"),
        DROP_ITEM_TYPE.ETHER_POINT => FindSprite(SPRITE_ATLAS_TYPE.DropItems, "item_ether"),
        DROP_ITEM_TYPE.DIAMOND => FindSprite(SPRITE_ATLAS_TYPE.DropItems, "c_diamond_free"),
        _ => null,
    };

    /// <summary>
    /// Zero stands both for a type without tiers and for a missing row; callers can't tell them
    /// apart. ToItemGradeText adds no plus for it.
    /// </summary>
    public static int FindRewardTier(REWARD_TYPE reward, int attrid) => reward switch
    {
        REWARD_TYPE.ITEM => TableManager.Instance.ItemTableData.FindData(attrid)?.tier ?? 0,
        REWARD_TYPE.EQUIPMENT => TableManager.Instance.EquipmentTableData.FindData(attrid)?.tier ?? 0,
        _ => 0,
    };

    public static Sprite? FindItemSprite(string name) => FindSprite(SPRITE_ATLAS_TYPE.Item, name);

    private static Sprite? FindSprite(SPRITE_ATLAS_TYPE atlas, string name) => AtlasManager.Instance.GetSprite(atlas, name);
}
