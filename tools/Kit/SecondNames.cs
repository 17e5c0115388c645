/*
 * Turns a written table into a lookup from a picture's name here to the names the game uses for
 * it. The table is one string: a line begins with the name here, and the words after it are the
 * game's names for that picture. The static initialiser parses it once into a read-only lookup,
 * which Of then queries without changing anything. A further second name therefore needs only
 * another word or line in the table.
 */
namespace Quellmoor.Kit;

/// <summary>Names under which the game asks for pictures that have another one here.</summary>
public static class SecondNames
{
    // the names that the code builds or writes down itself; what tables name stands in them under its own name
    private const string All = """
        gold                gold_item
        diamond             c_diamond_free
        growth_stone        stat_point_item
        stat_experience_bonus  exp_item
        stamina             item_point
        advertisement       ad_item
        training_mark       token_training
        enhance_stone       item_growth_stone
        experience_stone    item_exp_stone
        glimmer             item_ether_fragment
        glimmer_orb         item_ether
        treats              item_pet_exp
        timber              order_base_exp
        chest_gold          gold_box
        ticket_hero         img_gacha_hero
        slot_empty          slot_none
        slot_plain          slot_back
        button_small_plain  btn_normal02
        button_small_primary  btn_normal04
        sword               equip_type_WEAPON equip_type_SWORD
        armor               equip_type_CHEST equip_type_PLATE_CHEST
        gloves              equip_type_GLOVES equip_type_PLATE_GLOVES
        boots               equip_type_SHOES equip_type_LEATHER_SHOES
        ring                equip_type_ACCESSORY_HAND equip_type_RING
        necklace            equip_type_ACCESSORY_HEAD equip_type_NECKLACE
        star_awakened       equip_type_SPECIAL
        dagger              equip_type_DAGGER
        bow                 equip_type_BOW
        staff               equip_type_STAFF
        mace                equip_type_MACE
        robe_2              equip_type_CLOTH_CHEST
        mittens_2           equip_type_CLOTH_GLOVES
        slippers_2          equip_type_CLOTH_SHOES
        vest_1              equip_type_LEATHER_CHEST
        grips_1             equip_type_LEATHER_GLOVES
        greaves_2           equip_type_PLATE_SHOES
        bracelet_2          equip_type_BRACELET
        earring             equip_type_EARRING
        element_nature      element_forest
        guild_lily          01
        place_1             img_pvp_1st
        place_2             img_pvp_2st
        place_3             img_pvp_3st
        hero_back_1         img_frame_background_01 card_grade_0_back card_grade_1_back
        hero_back_2         img_frame_background_02 card_grade_2_back
        hero_back_3         img_frame_background_03 card_grade_3_back
        hero_back_4         img_frame_background_04 card_grade_4_back
        hero_back_5         img_frame_background_05
        header_blue         gacha_grade_1
        header_red          gacha_grade_2
        header_gold         gacha_grade_3
        hero_frame_1        img_frame_01 card_grade_0_frame card_grade_1_frame grade_0_ClassIcon
        hero_frame_2        img_frame_02 card_grade_2_frame grade_3_ClassIcon
        hero_frame_3        img_frame_03 card_grade_3_frame
        hero_frame_4        img_frame_04 card_grade_4_frame
        hero_frame_5        img_frame_05 grade_6_ClassIcon
        grade_mark_1        grade_1
        grade_mark_2        grade_2
        grade_mark_3        grade_3
        grade_mark_4        grade_4
        grade_mark_5        grade_5
        grade_mark_6        grade_6
        grade_mark_7        grade_7
        grade_mark_8        grade_8
        grade_mark_9        grade_9
        grade_mark_10       grade_10 grade_11 grade_12
        rank_text_1         rank_letter_2
        rank_text_2         rank_letter_3
        rank_text_3         rank_letter_4
        rank_text_4         rank_letter_5
        rank_text_5         rank_letter_6
        rank_text_6         rank_letter_7
        rank_text_7         rank_letter_8
        rank_text_8         rank_letter_9
        rank_text_9         rank_letter_10
        popup_grade_1       category_grade_1
        popup_grade_2       category_grade_2
        popup_grade_3       category_grade_3
        popup_grade_4       category_grade_4
        popup_grade_7       category_grade_7
        popup_grade_11      category_grade_11
        popup_grade_12      category_grade_12
        """;

    /// <summary>
    /// The first word of a line becomes the key of as many pairs as words follow it: the sword line
    /// gives (sword, equip_type_WEAPON) and (sword, equip_type_SWORD). A line with a single word
    /// gives no pair, and two lines with the same first word would join under one key instead of
    /// failing, as they would in a dictionary. The runs of blanks that align the columns vanish
    /// through RemoveEmptyEntries. Lines part at '\n' and words at blanks only, so a tab or a
    /// carriage return would stay inside a name.
    /// </summary>
    private static readonly ILookup<string, string> byName = All.Split('\n').Select(line => line.Split(' ',
        StringSplitOptions.RemoveEmptyEntries))
        .SelectMany(words => words.Skip(1), (words, other) => (words[0], other)).ToLookup(pair => pair.Item1, pair => pair.other);

    /// <summary>
    /// Yields the other names in the order of the table: for grade_mark_10 these are grade_10,
    /// grade_11 and grade_12. A name without an entry gives an empty sequence and no exception, so
    /// callers can loop over the result without asking first. The search goes one way and heeds
    /// case: Of("gold_item") is empty, although gold leads to it.
    /// </summary>
    public static IEnumerable<string> Of(string name) => byName[name];
}
