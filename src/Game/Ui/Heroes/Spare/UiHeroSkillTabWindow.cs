/*
 * Fills one row for each skill slot with icon, name, description and cooldown. The arrays run in
 * parallel and are indexed by SKILL_SLOT_TYPE. SetSkill writes a whole row from the skill table,
 * while the image setters replace only the icon, so a later SetSkill that finds its skill
 * overwrites their picture.
 */
namespace Quellmoor.Game;

/// <summary>The four skills of a hero in words.</summary>
public sealed class UiHeroSkillTabWindow : UiBaseWindow
{
    /// <summary>
    /// Divides the table's cooldown into seconds: 25000 gives 2.5. Being a float, it keeps the
    /// fraction.
    /// </summary>
    private const float Second = 10000;

    private readonly SceneObject[] _objectSkills = new SceneObject[(int)SKILL_SLOT_TYPE.MAX];
    private readonly Image[] _imageSkills = new Image[(int)SKILL_SLOT_TYPE.MAX];
    private readonly RichText[] _textSkillNames = new RichText[(int)SKILL_SLOT_TYPE.MAX];
    private readonly RichText[] _textSkillDescriptions = new RichText[(int)SKILL_SLOT_TYPE.MAX];

    private readonly RichText[] _textSkillCooldowns = new RichText[(int)SKILL_SLOT_TYPE.MAX];

    /// <summary>Over one that the hero has yet to learn.</summary>
    private SceneObject _objectPassiveSkillDisabled;

    /// <summary>0 for one that this hero lacks.</summary>
    public void SetSkill(SKILL_SLOT_TYPE type, int skillIdx)
    {
        var skill = TableManager.Instance.SkillTableData.FindData(skillIdx);
        // An index without an entry in the table hides the row. The old icon and texts stay in it
        // unseen, and the next skill that is found overwrites them.
        _objectSkills[(int)type].SetActive(skill is not null);
        if (skill is null)
            return;
        _imageSkills[(int)type].Sprite = UiUtil.FindSkillIcon(skillIdx);
        // A skill without a cooldown gets an empty text, which also wipes the one of the skill
        // shown before.
        _textSkillCooldowns[(int)type].Text = skill.active_cooltime_ratio > 0 ? StringId.EVERY_SECONDS(skill.active_cooltime_ratio / Second) : "";
        _textSkillNames[(int)type].Text = LocalizeUtil.GetText(skill.name_idx);
        _textSkillDescriptions[(int)type].Text = LocalizeUtil.GetText(skill.description_idx);
    }

    public void SetPassiveSkillDisabled(bool isDisabled) => _objectPassiveSkillDisabled.SetActive(isDisabled);

    public void SetBaseAttackImage(SPRITE_ATLAS_TYPE atlas, string name) => SetImage(SKILL_SLOT_TYPE.ATTACK, atlas, name);

    public void SetAutoImage(SPRITE_ATLAS_TYPE atlas, string name) => SetImage(SKILL_SLOT_TYPE.AUTO, atlas, name);

    public void SetManualImage(SPRITE_ATLAS_TYPE atlas, string name) => SetImage(SKILL_SLOT_TYPE.MANUAL, atlas, name);

    public void SetPassiveSkillImage(SPRITE_ATLAS_TYPE atlas, string name) => SetImage(SKILL_SLOT_TYPE.PASSIVE, atlas, name);

    /// <summary>
    /// Touches the sprite alone. A row that SetSkill has hidden stays hidden.
    /// </summary>
    private void SetImage(SKILL_SLOT_TYPE type, SPRITE_ATLAS_TYPE atlas, string name) =>
        _imageSkills[(int)type].Sprite = AtlasManager.Instance.GetSprite(atlas, name);
}
