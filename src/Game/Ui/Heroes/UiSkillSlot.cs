namespace Quellmoor.Game;

/// <summary>The kinds of skills that a hero has.</summary>
public enum SKILL_SLOT_TYPE
{
    ATTACK, AUTO, MANUAL, PASSIVE, MAX,
}

/// <summary>A skill of a hero. It explains itself when it is pressed.</summary>
public sealed partial class UiSkillSlot : Component
{
    public const int FirstRankOfPassive = 7;

    private const int GradeOfSkills = 6;
    private const int GradeOfPassives = 3;

    private Image _imageGrade;
    private Image _imageIcon;
    private SceneObject? _objectLock;
    private RichText? _textName;
    private Action<UiSkillSlot>? _onClickSlot;

    public int HeroIndex { get; private set; }

    public int ActorIndex { get; private set; }

    public int SkillIndex { get; private set; }

    /// <summary>The hero's rank; 1 for one whom the player has not met.</summary>
    public int Rank { get; private set; }

    public SKILL_SLOT_TYPE CurrentType { get; private set; }

    /// <summary>Awakened heroes strike harder. 0 for one who does not strike.</summary>
    public static int FindAttack(ActorTable.ActorData actor, int rank) =>
        actor.attack_skills.ElementAtOrDefault(actor.attack_skills.Count < 2 ? 0 : rank switch { > 14 => 2, > 8 => 1, _ => 0 });

    public static int FindPassive(ActorTable.ActorData actor, int rank) =>
        actor.passive_skills.ElementAtOrDefault(rank switch { >= 16 => 2, >= 11 => 1, _ => 0 });

    /// <summary>Without an action it opens the explanation.</summary>
    public void SetSkillInfo(int heroIdx, int actorIdx, int skillIdx, SKILL_SLOT_TYPE type, Action<UiSkillSlot>? onClick)
    {
        HeroIndex = heroIdx;
        ActorIndex = actorIdx;
        SkillIndex = skillIdx;
        CurrentType = type;
        _onClickSlot = onClick;
        Rank = UserManager.Instance.FindHeroBagData(heroIdx)?.rank ?? 1;
        _objectLock?.SetActive(type == SKILL_SLOT_TYPE.PASSIVE && Rank < FirstRankOfPassive);
        _imageGrade.Sprite = UiUtil.FindSkillGradeSprite(
            type switch { SKILL_SLOT_TYPE.AUTO or SKILL_SLOT_TYPE.MANUAL => GradeOfSkills, SKILL_SLOT_TYPE.PASSIVE => GradeOfPassives, _ => 0 });
        _imageIcon.Sprite = UiUtil.FindSkillIcon(skillIdx);
        _textName?.SetLocalizeText(TableManager.Instance.SkillTableData.FindData(skillIdx)?.name_idx ?? 0);
        Owner.SetActive(true);
    }

    public void OnClickSlot()
    {
        if (_onClickSlot is { } onClick)
            onClick(this);
        else
            UiUtil.OpenSkillDetail(this);
    }
}
