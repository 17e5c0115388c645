/*
 * Compares the texts that a player reads with the tables and the fight behind them. The skill
 * tests put a hero into User.StatData, fill a UiSkillSlot, hand it to the detail card and pick a
 * number out of the card's texts with a regular expression. That number must match the rank table
 * or the cooldown that a real fighter gets. Further tests compare quest texts with fixed
 * sentences, and box descriptions with the heroes in the box.
 */
using System.Text.RegularExpressions;

namespace Quellmoor.Game.Tests;

/// <summary>What the game says of its things is what they do.</summary>
public sealed partial class PromiseTests : OwnedTest
{
    private const int Linnea = GameUtil.MAIN_HERO_IDX, Kai = 20001, Rowen = 20005;

    public PromiseTests() => LocalizeManager.Instance.SetLoadedBundle();

    private static TableManager Tables => TableManager.Instance;

    /// <summary>Kai awakens fifteen times, Rowen ten times; Linnea's own attack never changes.</summary>
    [Theory]
    [InlineData(Linnea)]
    [InlineData(Kai)]
    [InlineData(Rowen)]
    public void A_skill_names_the_awakening_with_which_it_grows_next(int hero)
    {
        SignIn();
        var actor = Tables.ActorTableData.FindData(Tables.HeroTableData.FindData(hero)!.actor_idx)!;
        var card = Open<UiSkillDetailPopupWindow>();
        var slot = Make<UiSkillSlot>();
        List<HeroRankStatTable.HeroRankStatData> ranks = [.. Tables.HeroRankStatTableData.Infos.Where(row => row.hero_idx == hero)];
        foreach (var now in ranks)
        {
            User.StatData.SetHeroDatas([new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = hero, level = 1, rank = now.rank }]);
            // The next row with another attack skill is the promise to look for. Find takes the
            // first match, so the rows must stand in order of rank. A rank is one higher than its
            // number of awakenings: a change at rank 5 must read "at awakening 4". Without such a
            // row the expected value is null, and the card must not name an awakening.
            var stronger = ranks.Find(row => row.rank > now.rank && row.attack_skill != now.attack_skill);
            Assert.Equal(stronger?.rank - 1, ReadStep(SKILL_SLOT_TYPE.ATTACK, UiSkillSlot.FindAttack(actor, now.rank)));
            var better = ranks.Find(row => row.rank > now.rank && !row.passive_list.SequenceEqual(now.passive_list));
            Assert.Equal(better?.rank - 1, ReadStep(SKILL_SLOT_TYPE.PASSIVE, UiSkillSlot.FindPassive(actor, now.rank)));
        }

        // Shows the skill on the shared card and returns the number from the first text that names
        // an awakening, or null when none does.
        int? ReadStep(SKILL_SLOT_TYPE type, int skill)
        {
            slot.SetSkillInfo(hero, actor.idx, skill, type, null);
            card.SetSkill(slot);
            return Texts(card.Owner).Select(static text => Awakening().Match(text)).FirstOrDefault(static match => match.Success) is { } match
                ? int.Parse(match.Groups[1].Value) : null;
        }
    }

    /// <summary>An awakening shortens it, and the weapon that was made for the hero.</summary>
    [Theory]
    [InlineData(Linnea)]
    [InlineData(Rowen)]
    public void A_skill_rests_in_a_fight_as_long_as_its_card_says(int hero)
    {
        SignIn();
        User.StatData.SetHeroDatas([new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = hero, level = 1, rank = 10 }]);
        // The hero's own special weapon is equipped as well, so that both things that shorten the
        // rest are at work.
        User.StatData.SetHeroEquipDatas([new() { hero_idx = hero, special_equipment_idx = Tables.HeroTableData.FindData(hero)!.special_weapon_idx }]);
        var actor = Tables.ActorTableData.FindData(Tables.HeroTableData.FindData(hero)!.actor_idx)!;
        var skill = actor.skill_triggers.Select(static trigger => Tables.SkillTableData.FindData(trigger.SkillIdx)!)
            .First(static skill => skill.active_type == SKILL_ACTIVE_TYPE.MANUAL);

        // The fight needs a world for its entities, but EmptyWorld adds no actors or systems, so
        // the fighter below is the one that this test builds.
        new SceneObject("battle").Add<GameManager>().PlayWorld<EmptyWorld>(false);
        var fighter = GM.GetContexts().GetEntities().CreateEntity(1)!;
        fighter.AddInfo().SetTableId(hero);
        fighter.AddAbility().ApplyAbility(User.StatData);
        GameUtil.ApplyCooldown(fighter, skill, fighter.AddSkillSlot(), isStart: true);
        var rest = TickController.TickToSecond(fighter.GetSkillSlot()!.CooldownInfos.Single().CurrentCooldownTick);
        // Guards against an empty success: if neither rank nor weapon had any effect, card and
        // fight could agree on the full cooldown.
        Assert.True(rest < skill.active_cooltime_ratio * GameUtil.RatioToValue);

        var card = Open<UiSkillDetailPopupWindow>();
        var slot = Make<UiSkillSlot>();
        slot.SetSkillInfo(hero, actor.idx, skill.idx, SKILL_SLOT_TYPE.MANUAL, null);
        card.SetSkill(slot);
        var told = Texts(card.Owner).Select(static text => Rest().Match(text)).First(static match => match.Success);
        // The fight counts in whole ticks, so the card may differ by up to one frame.
        Assert.Equal(rest, float.Parse(told.Groups[1].Value), 1f / TickController.BaseFPS);
    }

    /// <summary>
    /// The number shown is not the same argument for each type: orb level and grade take param,
    /// with grade 3 read as D, while hero calls take target.
    /// </summary>
    [Theory]
    [InlineData(QUEST_TYPE.ORB_LEVEL, 1, 4, "Reach orb level 4")]
    [InlineData(QUEST_TYPE.PLAYER_GRADE, 1, 3, "Reach grade D")]
    [InlineData(QUEST_TYPE.GACHA_HERO, 20, 0, "Hero calls: 20")]
    public void A_quest_says_how_far_one_has_to_come(QUEST_TYPE type, int target, int param, string text)
    {
        SignIn();
        Assert.Equal(text, type.ToText(target, param));
    }

    [Fact]
    public void Boxes_name_everybody_whom_one_may_choose()
    {
        SignIn();
        // The first reward decides whether a box counts as a hero box, so a reward list must not
        // be empty.
        foreach (var box in Tables.SelectiveBoxTableData.Infos.Where(static box => box.reward_list[0].RewardType == REWARD_TYPE.HERO))
        {
            var text = LocalizeUtil.GetText(Tables.ItemTableData.FindData(box.item_idx)!.item_description_idx);
            Assert.All(box.reward_list, hero => Assert.Contains(hero.ToText(isShowAmount: false), text));
        }
    }

    [GeneratedRegex(@"at awakening (\d+)")]
    private static partial Regex Awakening();

    /// <summary>
    /// Takes the first run of digits and dots that stands right before a tag: "Every
    /// &lt;b&gt;12.5&lt;/b&gt;" gives 12.5.
    /// </summary>
    [GeneratedRegex(@"Every .*?([\d.]+)<")]
    private static partial Regex Rest();

    private sealed class EmptyWorld : EntityWorld
    {
        public override void CreateActor() { }

        public override void CreateSystem() { }
    }
}
