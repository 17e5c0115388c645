/*
 * Shows one gear slot of a hero: the piece that fits, how much it adds, and whether it is worn or
 * can be put on. SetEquipment looks the piece up through FindPiece, which the tab window also uses
 * to decide what to send. A press goes back to the window through the stored callback, together
 * with the slot type.
 */
namespace Quellmoor.Game;

/// <summary>A place of a hero for one piece of gear, and what the piece of this grade adds there.</summary>
public sealed class UiHeroEquipmentSocketSlot : Component
{
    private const string Flash = "idle0";

    private static readonly Color worn = new(0, 1, 0, 1);

    private UiRewardSlot _rewardSlot;
    private RichText _textName;
    private RichText _textEffect;
    private RichText _textCount;
    private Button _objectEquipButton;
    private SceneObject _objectEquipedButton;
    private SkeletonView _spineTwinkle;
    private EQUIP_SLOT_TYPE _slotType;
    private Action<EQUIP_SLOT_TYPE> _onClick;

    public bool IsEquiped { get; private set; }

    /// <summary>The piece lies in the bag.</summary>
    public bool IsAtHand => !IsEquiped && !_objectEquipButton.IsIdle;

    /// <summary>The piece that belongs there at the grade of the hero's gear.</summary>
    public static EquipmentTable.EquipmentData? FindPiece(int heroIdx, EQUIP_SLOT_TYPE slot)
    {
        var tables = TableManager.Instance;
        if (tables.HeroTableData.FindData(heroIdx) is not { } hero)
            return null;
        // The hero's row turns the slot into an equipment type, so two heroes can need different
        // pieces in the same slot.
        var type = hero.ToEquipType(slot);
        var grade = UserManager.Instance.FindHeroEquipData(heroIdx)?.grade ?? 1;
        return tables.EquipmentTableData.Infos.Find(row => row.equip_slot == type && row.hero_equip_grade == grade);
    }

    public void SetEquipment(int heroIdx, EQUIP_SLOT_TYPE slotType, Action<EQUIP_SLOT_TYPE> onClick)
    {
        _slotType = slotType;
        _onClick = onClick;
        var user = UserManager.Instance;
        // The list pattern also asks for a first stat, since the texts below are built from that
        // one.
        if (FindPiece(heroIdx, slotType) is not { equip_grade_stat_list: [var stat, ..] } piece)
            return;
        var copies = user.FindEquipmentBagData(piece.idx)?.amount ?? 0;
        _rewardSlot.SetRewardSlot(new Reward(REWARD_TYPE.EQUIPMENT, piece.idx, copies));
        // The effect is the gain over the preceding piece: 25 after 10 of the same stat shows 15.
        // With no preceding piece, or one whose first stat differs, the whole 25 is shown.
        var before = TableManager.Instance.EquipmentTableData.FindData(piece.prev_idx)?.equip_grade_stat_list is [var last, ..]
            && last.StatType == stat.StatType
            ? last.Amount : 0;
        IsEquiped = user.FindHeroEquipData(heroIdx)?.ToEquipmentIdx(slotType) == piece.idx;
        _textName.Text = stat.StatType.ToText();
        _textEffect.Text = $"+{stat.StatType.ToText((double)(stat.Amount - before))}";
        _textEffect.Color = IsEquiped ? worn : Color.White;
        _textCount.Text = $"{(IsEquiped ? 1 : 0)} / 1";
        _objectEquipedButton.SetActive(IsEquiped);
        _objectEquipButton.Owner.SetActive(!IsEquiped && user.FindHeroBagData(heroIdx) is not null);
        // IsAtHand reads this flag back, so it also tells the window whether auto-equip has
        // anything to do.
        _objectEquipButton.IsIdle = copies == 0;
    }

    public void Twinkle()
    {
        _spineTwinkle.Play(Flash, loops: false);
        SoundManager.Instance.PlayAwakening();
    }

    public void OnClickEquip() => _onClick(_slotType);
}
