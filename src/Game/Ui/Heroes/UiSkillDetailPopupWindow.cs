/*
 * Shows the name, text and kind of a skill, and below them either its cooldown or the next
 * awakening that improves it. SetSkill chooses between the two by the slot's type: active skills
 * go through GetCooldown and ShowCooldown, passives and basic attacks through ShowNextStep. Skill
 * slots lifted above the shade by AddSelectedSlot are handed back to the hero window once the
 * closing animation ends.
 */
namespace Quellmoor.Game;

/// <summary>What a skill of a hero does, how often, and what it still learns.</summary>
public sealed class UiSkillDetailPopupWindow : UiDetailModalPopupWindow, IAddToEscape
{
    private const float Fall = 80;

    private RichText _textSkillName;
    private RichText _textType;
    private RichText _textDescription;
    private RichText _textCooldown;
    private RichText _textAwakenRequired;
    private SceneObject _objectLock;
    private UiSkillSlot _skillSlot;
    private readonly List<UiSkillSlot> _selectedSkillSlots = [];
    private UiBaseWindow? _previousWindow;
    /// <summary>
    /// Set only while the window is closing.
    /// </summary>
    private Sequence? _closing;

    public override void Open()
    {
        // Opened again while still closing, the window stops that animation, so that its end
        // cannot quit the window just opened.
        _closing?.Kill();
        _closing = null;
        base.Open();
    }

    /// <summary>
    /// A second call during the animation does nothing, because the running one is kept. The slots
    /// go back and the window quits only when the animation has ended.
    /// </summary>
    public override void Quit() => _closing ??= UiTweenWindowLoading.CloseModal(_pannelRectTransform.Owner, () =>
    {
        _closing = null;
        ResetSelectedSlots();
        base.Quit();
    }, _objectShade);

    /// <summary>Wherever the skill is, the card comes down from above.</summary>
    public override void SetTargetTransform(UiTransform? rectTransform) => UiTweenWindowLoading.OpenModal(_pannelRectTransform.Owner, -Fall, _objectShade);

    public void SetPreviousWindow(UiBaseWindow window) => _previousWindow = window;

    /// <summary>It lies above the shade as long as this is open, so that the player can go on to it.</summary>
    public void AddSelectedSlot(UiSkillSlot slot)
    {
        _selectedSkillSlots.Add(slot);
        // The slot moves to this window but keeps its place on screen. It is remembered in the
        // list so that ResetSelectedSlots can return it.
        slot.Owner.SetParent(Owner, keepWorldPlace: true);
    }

    public void SetSkill(UiSkillSlot slot)
    {
        if (TableManager.Instance.SkillTableData.FindData(slot.SkillIndex) is not { } skill)
            return;
        var owned = UserManager.Instance.FindHeroBagData(slot.HeroIndex);
        _textSkillName.Text = LocalizeUtil.GetText(skill.name_idx);
        _textDescription.Text = LocalizeUtil.GetText(skill.description_idx);
        // The lock is cleared for each skill, since only the passive case below sets it.
        _objectLock.SetActive(false);
        _skillSlot.SetSkillInfo(slot.HeroIndex, slot.ActorIndex, slot.SkillIndex, slot.CurrentType, null);
        switch (slot.CurrentType)
        {
            case SKILL_SLOT_TYPE.AUTO or SKILL_SLOT_TYPE.MANUAL:
                _textType.Text = StringId.SKILL;
                ShowCooldown(GetCooldown(skill, slot.HeroIndex, owned));
                break;
            case SKILL_SLOT_TYPE.PASSIVE:
                _textType.Text = StringId.ABILITY;
                // A rank of 12 passes over the step at 11 and meets the one at 16, so the text
                // names awakening 15.
                ShowNextStep(
                    slot,
                    (UiSkillSlot.FirstRankOfPassive, StringId.OPENS_AT_AWAKENING_6),
                    (11, StringId.GROWS_AT_AWAKENING_10),
                    (16, StringId.GROWS_AT_AWAKENING_15));
                _objectLock.SetActive(slot.Rank < UiSkillSlot.FirstRankOfPassive);
                break;
            case SKILL_SLOT_TYPE.ATTACK:
                _textType.Text = StringId.BASIC_ATTACK;
                ShowNextStep(slot, (9, StringId.GROWS_AT_AWAKENING_8), (15, StringId.GROWS_AT_AWAKENING_14));
                break;
        }
    }

    public void ResetSelectedSlots()
    {
        // Only a hero detail window can take the slots back, so SetPreviousWindow has to name it
        // before this runs. The list is emptied in any case.
        if (_previousWindow is UiHeroDetailPopupWindow detail)
            _selectedSkillSlots.ForEach(detail.ResetSkillParent);
        _selectedSkillSlots.Clear();
    }

    /// <summary>In ten-thousandths of a second, with all that shortens it for an owned hero.</summary>
    private static float GetCooldown(SkillTable.SkillData skill, int heroIdx, NetBagData? owned)
    {
        float cooldown = skill.active_cooltime_ratio;
        var tables = TableManager.Instance;
        // For a hero who is not owned, the plain table value is shown.
        if (owned is null || tables.ActorTableData.FindData(heroIdx) is not { } actor)
            return cooldown;
        var stats = UserManager.Instance.StatData;
        // The order matters: the ratio comes off first, then the fixed time, then the abilities'
        // share of what is left. From 100000, a tenth off gives 90000, a fixed 5000 gives 85000,
        // and a fifth from abilities gives 68000, or 6.8 seconds.
        cooldown -= cooldown * stats.FindTotalStatVale(actor.stat_type, STAT_TYPE.SKILL_COOLDOWN_RATIO) / GameUtil.Ratio;
        cooldown -= stats.FindTotalStatVale(actor.stat_type, STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO);
        var special = UserManager.Instance.FindHeroEquipData(heroIdx)?.special_equipment_idx ?? 0;
        var saved = 0L;
        // Abilities come from the special equipment and from the hero's current rank; a missing
        // row adds none.
        List<int> abilities =
        [
            .. tables.EquipmentTableData.FindData(special)?.ability_list ?? [],
            .. tables.HeroRankStatTableData.FindData(heroIdx, owned.rank)?.ability_list ?? [],
        ];
        foreach (var abilityIdx in abilities)
        {
            if (tables.AbilityTableData.FindData(abilityIdx) is { param.AbilityType: ABILITY_TYPE.REDUCE_COOLDOWN_RATIO } ability)
                saved += ability.table_targets.Count(target => target == skill.idx) * ability.param.ParamValue;
        }
        // A negative sum counts as 0, so abilities cannot lengthen the cooldown here.
        return cooldown - cooldown * Math.Max(0, saved) / GameUtil.Ratio;
    }

    private void ShowCooldown(float cooldown)
    {
        // Rounded to hundredths, with halves going away from zero: 1.237 seconds reads 1.24.
        var seconds = MathF.Round(cooldown * GameUtil.RatioToValue * 100, MidpointRounding.AwayFromZero) / 100;
        _textCooldown.Text = StringId.EVERY_SECONDS($"<color=green>{seconds.ToString(LocalizeUtil.Numbers)}</color>");
        _textCooldown.Owner.SetActive(true);
        _textAwakenRequired.Owner.SetActive(false);
    }

    /// <summary>The awakening with which it grows; none when it has learnt everything that this hero ever learns.</summary>
    /// <param name="steps">Ranks, each one above the awakening that its text names.</param>
    private void ShowNextStep(UiSkillSlot slot, params (int Rank, string Text)[] steps)
    {
        // The first step above the slot's rank wins, so steps must be given in rising order. When
        // none is left, Find returns rank 0 and no text, and the line stays hidden as long as the
        // table has no row for rank 0.
        var (rank, text) = Array.Find(steps, step => slot.Rank < step.Rank);
        // The hero must have a table row for that rank. A basic attack also needs an actor with
        // more than one attack skill; a missing actor counts as no.
        var isToCome = TableManager.Instance.HeroRankStatTableData.FindData(slot.HeroIndex, rank) is not null
            && (slot.CurrentType != SKILL_SLOT_TYPE.ATTACK || TableManager.Instance.ActorTableData.FindData(slot.ActorIndex)?.attack_skills.Count > 1);
        _textCooldown.Owner.SetActive(false);
        _textAwakenRequired.Owner.SetActive(isToCome);
        _textAwakenRequired.Text = isToCome ? text : "";
    }
}
