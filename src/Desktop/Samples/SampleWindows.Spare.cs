/*
 * Fills windows by hand that cannot be reached through play, so each action here does the work
 * that a caller in the game would do. Most show the window first and then set its texts, slots and
 * costs from the game's tables or from fixed values. The mail detail is the exception, as it
 * borrows a mail from the open mail board, which is why it has a filling that sends some. Box,
 * blade and rank numbers are shared with the reward samples.
 */
using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Windows and pieces to which nothing in the game leads.</summary>
internal static partial class SampleWindows
{
    /// <summary>
    /// Veteran is used as a hero's index and also as a key in the actor table, so a replacement
    /// must exist in both.
    /// </summary>
    private const int Stone = 1001, Veteran = 20001;

    private static Dictionary<string, Filling> SpareFillings => new()
    {
        [nameof(UiMailDetailPopupWindow)] = SampleMails.Send,
    };

    private static Dictionary<string, Action> Spare => new()
    {
        [nameof(UiMailDetailPopupWindow)] = static () =>
        {
            var board = Show<UiMailPopupWindow>();
            // Gives null as long as the board has no active slot, or its first one is not a mail;
            // the detail window opens only with a real slot.
            Once(() => board.Owner.GetBelow<UiReuseScrollView>()!.ActiveSlots.FirstOrDefault() as UiMailBoxSlot,
                static slot => Show<UiMailDetailPopupWindow>().SetInfo(slot.Mail!));
        },
        [nameof(UiNoticeTextWindow)] = static () => Show<UiNoticeTextWindow>().SetNoticeData(NoticeBoardManager.Instance.NoticeBoardList[0]),
        [nameof(UiNoticeBannerWindow)] = static () => Show<UiNoticeBannerWindow>().SetNoticeData(NoticeBoardManager.Instance.NoticeBoardList[0]),
        [nameof(UiQuestRepeatWindow)] = static () =>
        {
            var window = Show<UiQuestRepeatWindow>();
            // Four real quests supply the title, goal and first reward, so each of these rows
            // needs at least one reward.
            foreach (var row in TableManager.Instance.DailyQuestTableData.Infos.Take(4))
            {
                var slot = window.AddQuestSlot();
                slot.SetTitleText(row.name_idx, row.clear_count);
                slot.SetReward(row.reward_list[0]);
                // One step done out of the number required; a row with a clear_count of 3 stands
                // at 1 of 3.
                slot.SetStep(1, row.clear_count);
                slot.SetState(SLOT_STATE.INPROGRESS);
            }
        },
        [nameof(UiHeroRankUpPopupWindow)] = static () => Show<UiHeroRankUpPopupWindow>().SetHero(Veteran),
        [nameof(UiHeroSkillTabWindow)] = static () =>
        {
            var window = Show<UiHeroSkillTabWindow>();
            var actor = TableManager.Instance.ActorTableData.FindData(Veteran)!;
            window.SetSkill(SKILL_SLOT_TYPE.ATTACK, UiSkillSlot.FindAttack(actor, 1));
            // Reads the first trigger without a check, so the actor chosen must have one.
            window.SetSkill(SKILL_SLOT_TYPE.AUTO, actor.skill_triggers[0].SkillIdx);
            window.SetSkill(SKILL_SLOT_TYPE.MANUAL, 0);   // this hero has none
            window.SetSkill(SKILL_SLOT_TYPE.PASSIVE, UiSkillSlot.FindPassive(actor, 1));
        },
        [nameof(UiSkillMultipleCostEnhanceWindow)] = static () =>
        {
            var window = Show<UiSkillMultipleCostEnhanceWindow>();
            // The window starts from slots made on request, one for each cost, so two calls give
            // two costs side by side.
            window.CreateCostSlot().SetCost(new Cost(REWARD_TYPE.GOLD, 0, amount: 50_000));
            window.CreateCostSlot().SetCost(new Cost(REWARD_TYPE.DIAMOND, 0, amount: 100));
        },
        [nameof(UiTestWindow)] = static () =>
        {
            var sheet = Show<UiTestWindow>().Owner;
            // Kept as a list because single pieces are picked by position below; the sheet has to
            // contain at least three.
            var pieces = sheet.GetAllBelow<UiMixEquipmentSlot>().ToList();
            pieces.ForEach(static piece => piece.SetEquipmentSlot(Blade, null));
            pieces[1].SetSelectSlot(true);
            pieces[2].SetLockSlot(true);
            // Only the last blessing on the sheet is switched on, so the others remain as they
            // were and both looks can be compared.
            var blessing = sheet.GetAllBelow<UiBenefit>().Last();
            blessing.SetEnable(true);
            blessing.SetDay(Rank);
            sheet.GetBelow<UiItemListSlot>()!.SetItemInfo(new NetBagData { type = (int)BAG_TYPE.ITEM, attr_idx = HeroBox, amount = 2 });
            foreach (var slot in sheet.GetAllBelow<UiShopSlot>())
            {
                // The slot hands its index back when pressed, and the message names that item; the
                // lambda captures nothing and so can be static.
                slot.Set(HeroBox, UiUtil.FindRewardSprite(REWARD_TYPE.ITEM, HeroBox), UiUtil.ToText(REWARD_TYPE.ITEM, HeroBox), new Cost(REWARD_TYPE.DIAMOND, 0, amount: 300),
                    static idx => UiUtil.SetSimpleMessage(UiUtil.ToText(REWARD_TYPE.ITEM, idx)));
            }
            var isLocked = false;
            foreach (var slot in sheet.GetAllBelow<UiRankStatSlot>())
                slot.SetStat(new Stat(STAT_TYPE.ATK, 500).ToText(), isLocked = !isLocked);
            sheet.GetBelow<UiEnchantOptionText>()!.SetBlessOptionText([new Stat(STAT_TYPE.ATK, 500), new Stat(STAT_TYPE.DEF, 200)]);
            sheet.GetBelow<UiTweenMoveText>()!.StartTween();
            sheet.GetBelow<UiTutorialDialogue>()!.SetDialogue(new TutorialDialogueData
            {
                DialogueText = StringId.CANNOT_ENHANCE,
                HeightPivotType = TutorialDialogueData.HEIGHT_PIVOT_TYPE.MIDDLE,
                WidthPivotType = TutorialDialogueData.WIDTH_PIVOT_TYPE.CENTER,
            });
        },
    };
}
