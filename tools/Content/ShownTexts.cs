/*
 * Puts texts from the tables into the labels of a screen and reports those for which TextRoom
 * finds a fault. On construction each listed pair of component field and table column is resolved,
 * by reflection and by reading the table, into a field and its distinct texts, grouped by
 * component type. FindFaults then walks the components of a screen, sets the widest texts on each
 * matching label in turn, lays the screen out again and passes on what is found. It is an
 * iterator: the work happens only while the result is enumerated, and the screen keeps the changes
 * made to it.
 */
using System.Reflection;
using Quellmoor.Engine;

namespace Quellmoor.Content;

/// <summary>Texts of tables are tried where windows show them: a window opened for a look shows one hero, and the next may have a longer name.</summary>
public sealed class ShownTexts(Tables tables, Func<int, string?> findText)
{
    /// <summary>The widest ones tell enough: layouts are slow.</summary>
    private const int Tried = 3;

    /// <summary>What lists on an upright screen leave to a cell that says nothing of its own width.</summary>
    private const float ListWidth = 880;

    /// <summary>Class and field, table and column.</summary>
    private static readonly (string Place, string Texts)[] places =
    [
        ("UiDialogPopupWindow._textDialog", "Dialogue.talk_idx"),
        ("UiDialogPopupWindow._textName", "DialogueChar.name_idx"),
        ("UiDialogPopupWindow._textAffiliation", "DialogueChar.affiliation_idx"),
        ("UiContentsGuideWindow._textDialog", "ContentsGuide.talk_idx"),
        ("UiHelpPopupWindow._textTitle", "Help.title_string_idx"),
        ("UiHelpPopupWindow._textInfo", "Help.desc_string_idx"),
        ("UiLoadingPopupWindow._textLoadingTip", "LoadingTip.text"),
        ("UiAdvertisementPopupWindow._textStory", "HeroStory.nick_name_idx"),
        ("UiHeroDetailPopupWindow._textStory", "HeroStory.nick_name_idx"),
        ("UiHeroDetailPopupWindow._textName", "Hero.name_idx"),
        ("UiHeroEquipmentTabWindow._textName", "Equipment.name_idx"),
        ("UiHeroEquipmentTabWindow._textOption", "Equipment.description_idx"),
        ("UiSkillDetailPopupWindow._textSkillName", "Skill.name_idx"),
        ("UiSkillDetailPopupWindow._textDescription", "Skill.description_idx"),
        ("UiEquipmentDetailSlot._textEquipName", "Equipment.name_idx"),
        ("UiOrbEquipmentInfoSlot._textName", "Equipment.name_idx"),
        ("UiAssetInfoPopupWindow._textTitle", "Token.name_idx"),
        ("UiAssetInfoPopupWindow._textTitle", "Item.item_name_idx"),
        ("UiAssetInfoPopupWindow._textDescription", "Token.desc_idx"),
        ("UiAssetInfoPopupWindow._textDescription", "Item.item_description_idx"),
        ("UiInventoryPopupWindow._textItemDescription", "Item.item_description_idx"),
        ("UiMonsterSlot._textName", "Actor.name_idx"),
        ("UiMonsterCardSlot._textName", "Actor.name_idx"),
        ("UiTitleSlot._textTitle", "Title.name_idx"),
        ("UiTitleSlot._textCondition", "Title.description_idx"),
        ("UiProfilePopupWindow._textTitle", "Title.name_idx"),
        ("UiEventListSlot._textContentName", "Event.title_idx"),
        ("UiEventDungeonPopupWindow._textTitle", "Event.title_idx"),
        ("UiGameEventWindow._textTitle", "GameEvent.name_idx"),
        ("UiCostumePurchasePopupWindow._textCostumeName", "Costume.name_idx"),
        ("UiDungeonListSlot._textName", "DungeonGroup.title_idx"),
        ("UiDungeonWindow._textTitle", "DungeonGroup.title_idx"),
        ("UiDungeonWindow._textBossName", "DungeonGroup.boss_name_idx"),
        ("UiAttendancePopupWindow._textName", "AttendanceGroup.name_idx"),
        ("UiAttendancePopupWindow._textSub", "AttendanceGroup.description_idx"),
        ("UiQuestSlot._textTitle", "DailyQuest.name_idx"),
        ("UiQuestSlot._textTitle", "WeeklyQuest.name_idx"),
        ("UiQuestSlot._textTitle", "MainQuest.name_idx"),
        ("UiBattlePassWindow._textPassName", "CommonBattlePass.name_idx"),
        ("UiPotionSlot._textName", "Potion.name_idx"),
        ("UiDispatchMissionCard._textName", "DispatchMission.name_idx"),
        ("UiOrderBaseFloorSlot._textName", "OrderBase.name_idx"),
        ("UiGrowthPetTabWindow._textName", "Pet.name_idx"),
        ("UiPetSlot._textName", "Pet.name_idx"),
        ("UiRelicSlot._textName", "Relic.name_idx"),
        ("UiShopPackagePopupWindow._textTitle", "PurchaseShop.name_idx"),
        ("UiPurchaseSlot._textProductName", "PurchaseShop.name_idx"),
        ("UiStorePopupWindow._textName", "PurchaseShop.name_idx"),
        ("UiStatEnhanceSlot._textName", "StatEnhance.name_idx"),
        ("UiRoomListSlotCtrl._textTarget", "Raid.name_idx"),
        ("UiMultiplayRoomPopupWindow._textTitle", "Raid.name_idx"),
    ];

    /// <summary>
    /// Built at once, so a wrong class or field name in the list fails on construction and not in
    /// the middle of a check, and texts are looked up a single time per instance. A field listed
    /// twice, such as the title that shows both tokens and items, gets two entries, each with its
    /// own widest texts.
    /// </summary>
    private readonly ILookup<Type, (FieldInfo Field, string[] Texts)> fields = places.ToLookup(static place => ComponentTypes.Find(place.Place.Split('.')[0])!,
        place => (FieldOf(place.Place.Split('.')), TextsOf(tables, findText, place.Texts.Split('.'))));

    /// <summary>Names those that have no room, in the language that is set.</summary>
    public IEnumerable<string> FindFaults(SceneObject screen)
    {
        // A lone cell that takes its preferred width would grow with its text and never run out of
        // room across, so it is held at the width a list would give it. Other screens keep their
        // own widths.
        if (screen.Children is [var cell] && cell.Get<SizeFitter>() is { HorizontalFit: FitMode.Preferred } fitter)
        {
            fitter.HorizontalFit = FitMode.Unconstrained;
            cell.Ui.SetWidth(ListWidth);
        }
        foreach (var component in screen.GetAllBelow<Component>())
        {
            // The key is the exact type: a class derived from a listed one finds nothing here, and
            // a type without entries gives an empty sequence, not an error.
            foreach (var (field, texts) in fields[component.GetType()])
            {
                // A field may hold the label itself, several labels, of which the first stands for
                // all, or another component whose owner also carries the label.
                var label = field.GetValue(component) switch
                {
                    RichText one => one,
                    RichText[] all => all[0],
                    Component other => other.Owner.Get<RichText>(),
                    _ => null,
                };
                // True for a missing label as well as for a hidden one, since null is not equal to
                // true.
                if (label?.Owner.ActiveInHierarchy != true)
                    continue;
                // Widths of 120, 340, 90 and 210 leave 340, 210 and 120. The array fixes this
                // choice before the loop starts to change the label that does the measuring.
                foreach (var text in texts.OrderByDescending(text => label.Measure(text).X).Take(Tried).ToArray())
                {
                    label.Text = text;
                    // The check has to see sizes that belong to the new text, so the layout is
                    // rebuilt before it.
                    Layout.RebuildNow(screen.Ui);
                    if (TextRoom.FindFault(label) is { } fault)
                        yield return fault;
                }
            }
        }
    }

    private static FieldInfo FieldOf(string[] place)
    {
        // Reflection does not return private fields of a base class when asked for them on a
        // derived one, so each class is asked for its own, from the named one upwards; the nearest
        // declaration wins.
        for (var type = ComponentTypes.Find(place[0]); type is not null; type = type.BaseType)
        {
            if (type.GetField(place[1], BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } field)
                return field;
        }
        throw new MissingFieldException(place[0], place[1]);
    }

    /// <summary>
    /// A cell counts only if it is a number for which a text is found: cells "7", "7" and "x" give
    /// one text at most.
    /// </summary>
    private static string[] TextsOf(Tables tables, Func<int, string?> findText, string[] column) =>
        [.. tables[column[0]].Rows.Select(row => int.TryParse(row[column[1]], out var id) ? findText(id) : null).OfType<string>().Distinct()];
}
