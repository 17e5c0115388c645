namespace Quellmoor.Game;

/// <summary>The four skills of a hero in words.</summary>
public sealed class UiHeroSkillTabWindow : UiBaseWindow
{
    private readonly SceneObject[] _objectSkills = new SceneObject[(int)SKILL_SLOT_TYPE.MAX];
    private readonly Image[] _imageSkills = new Image[(int)SKILL_SLOT_TYPE.MAX];
    private readonly RichText[] _textSkillNames = new RichText[(int)SKILL_SLOT_TYPE.MAX];
    private readonly RichText[] _textSkillDescriptions = new RichText[(int)SKILL_SLOT_TYPE.MAX];

    /// <summary>0 for one that this hero lacks.</summary>
    public void SetSkill(SKILL_SLOT_TYPE type, int skillIdx)
    {
        var skill = TableManager.Instance.SkillTableData.FindData(skillIdx);
        _objectSkills[(int)type].SetActive(skill is not null);
        if (skill is null)
            return;
        _imageSkills[(int)type].Sprite = UiUtil.FindSkillIcon(skillIdx);
        _textSkillNames[(int)type].Text = LocalizeUtil.GetText(skill.name_idx);
        _textSkillDescriptions[(int)type].Text = LocalizeUtil.GetText(skill.description_idx);
    }
}
