/*
 * Lists the heroes of one weapon tab and shows the details of the selected one. Fill adds the
 * slots, highest grade first, and hands the first to SelectHero, which clicks also reach through
 * OnClickSlot. _currentSlot remembers the marked slot so that the next selection can restore its
 * state. Heroes missing from the player's bag are shown with level 0 and rank 1.
 */
namespace Quellmoor.Game;

/// <summary>All heroes, also those whom the player has yet to meet.</summary>
public sealed partial class UiDictionaryHeroTabWindow : UiDictionaryTabWindow
{
    /// <summary>
    /// Argument 0 is the hero's level, 1 the highest level at its rank and 2 the word for level,
    /// which is printed first.
    /// </summary>
    private const string LevelOfMost = "<color=white>{2} {0}</color> / {1}";

    /// <summary>
    /// Indexed by SKILL_SLOT_TYPE, so a slot's position decides which kind of skill it shows.
    /// </summary>
    private readonly UiSkillSlot[] _skillSlots = new UiSkillSlot[(int)SKILL_SLOT_TYPE.MAX];
    private SkeletonView _spineCharacter;
    private UiEquipmentSlot _specialEquipmentSlot;
    private Image _imageRareGrade;
    private RichText _textRareGrade;
    private RichText _textName;
    private RichText _textLevel;
    private Image _imageStarRank;
    private SceneObject _objectEquipRank;
    private Image _imageEquipRank;
    private SceneObject _objectNotAcquired;
    private UiHeroSlot? _currentSlot;

    public override void Clear()
    {
        base.Clear();
        // Otherwise the next selection would restore the mark on a slot of the former list.
        _currentSlot = null;
    }

    public void OnClickSlot(UiHeroSlot slot) => SelectHero(slot);

    public void SelectHero(UiHeroSlot slot)
    {
        var tables = TableManager.Instance;
        var user = UserManager.Instance;
        // Both rows are looked up before anything changes, so a missing one leaves the earlier
        // selection intact.
        if (tables.HeroTableData.FindData(slot.GetHeroIdx()) is not { } hero || tables.ActorTableData.FindData(hero.actor_idx) is not { } actor)
            return;
        // The old slot is restored before the new one is marked, so choosing the same slot twice
        // still ends with it selected.
        if (_currentSlot is { } previous)
            Mark(previous, StateOf(previous.GetHeroIdx()));
        _currentSlot = slot;
        Mark(slot, UiHeroSlot.STATE_TYPE.SELECTED);

        var owned = user.FindHeroBagData(hero.idx);
        var rank = owned?.rank ?? 1;
        _textName.SetLocalizeText(hero.name_idx);
        _imageRareGrade.Sprite = UiUtil.FindGachaGradeSprite(hero.grade);
        _textRareGrade.Text = UiUtil.ToEntityGradeText(hero.grade);
        _spineCharacter.SetActor(hero.stand_prefab, "idle0");
        _textLevel.Text = string.Format(LevelOfMost, owned?.level ?? 0, tables.HeroRankTableData.FindData(rank)?.max_level, StringId.LEVEL);
        HeroCards.ShowStars(_imageStarRank, rank);
        _objectNotAcquired.SetActive(owned is null);
        _objectEquipRank.SetActive(owned is not null);
        _imageEquipRank.Sprite = UiUtil.FindHeroRankSprite(user.FindHeroEquipData(hero.idx)?.grade ?? 1);
        _specialEquipmentSlot.SetEquipmentSlot(hero.special_weapon_idx);
        ShowSkills(hero.idx, actor, rank);
    }

    /// <summary>The first one lies open.</summary>
    protected override void Fill()
    {
        UiHeroSlot? first = null;
        var heroes = TableManager.Instance.HeroTableData.Infos.Where(hero => (int)hero.weapon_slot == CurrentTabIndex);
        // The sort is stable, so heroes of equal grade keep their table order.
        foreach (var hero in heroes.OrderByDescending(static hero => hero.grade))
        {
            if (Add<UiHeroSlot>() is not { } slot)
                return;
            slot.SetState(StateOf(hero.idx), 0);
            slot.SetHero(hero.idx, 0, OnClickSlot);
            first ??= slot;
        }
        if (first is not null)
            SelectHero(first);
    }

    private static void Mark(UiHeroSlot slot, UiHeroSlot.STATE_TYPE state)
    {
        slot.SetState(state, 0);
        slot.Refresh();
    }

    private static UiHeroSlot.STATE_TYPE StateOf(int heroIdx) =>
        UserManager.Instance.FindHeroBagData(heroIdx) is null ? UiHeroSlot.STATE_TYPE.LOCKED : UiHeroSlot.STATE_TYPE.OWNED;

    private void ShowSkills(int heroIdx, ActorTable.ActorData actor, int rank)
    {
        // Zero means no skill, and the loop at the end hides such slots.
        var skills = new int[_skillSlots.Length];
        foreach (var trigger in actor.skill_triggers)
        {
            // If several triggers share an active type, the last one takes the slot.
            if (TableManager.Instance.SkillTableData.FindData(trigger.SkillIdx) is { active_type: SKILL_ACTIVE_TYPE.AUTO or SKILL_ACTIVE_TYPE.MANUAL } skill)
                skills[(int)(skill.active_type == SKILL_ACTIVE_TYPE.MANUAL ? SKILL_SLOT_TYPE.MANUAL : SKILL_SLOT_TYPE.AUTO)] = trigger.SkillIdx;
        }
        // Attack and passive depend on rank, so they are looked up apart from the triggers above.
        skills[(int)SKILL_SLOT_TYPE.ATTACK] = UiSkillSlot.FindAttack(actor, rank);
        skills[(int)SKILL_SLOT_TYPE.PASSIVE] = UiSkillSlot.FindPassive(actor, rank);
        for (var i = 0; i < skills.Length; i++)
        {
            _skillSlots[i].Owner.SetActive(skills[i] != 0);
            if (skills[i] != 0)
                _skillSlots[i].SetSkillInfo(heroIdx, actor.idx, skills[i], (SKILL_SLOT_TYPE)i, null);
        }
    }
}
