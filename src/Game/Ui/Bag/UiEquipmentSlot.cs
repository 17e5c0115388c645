/*
 * Draws one piece of equipment from its table row and the player's bag. SetEquipmentSlot stores
 * the piece as a reward and calls Refresh, which reads it back, sets level, lock and star, and
 * lets ShowProgress work out the bar and the two flags. Refresh can be called alone after the bag
 * has changed, since it looks the piece up again.
 */
namespace Quellmoor.Game;

/// <summary>A piece of equipment: its rank and level, and how far the player is from a better one.</summary>
public class UiEquipmentSlot : UiRewardSlot
{
    public const string TEXT_FORMAT_LEVEL = "Lv.{0}";
    public const string TEXT_FORMAT_MIX = "{0}/{1}";

    protected Image _imageStarIcon;
    protected SceneObject? _objectStarBg;
    protected Slider? _sliderMixAmount;
    protected RichText _textLevel;
    protected RichText? _textMixAmount;
    protected SceneObject? _groupEquip;
    protected SceneObject? _groupLock;
    private bool _isMixable;
    private bool _canEnhanceRank;

    /// <summary>The copies suffice for a better piece.</summary>
    public bool IsMixable => _isMixable;

    /// <summary>The copies suffice for the next rank.</summary>
    public bool CanEnhanceRank => _canEnhanceRank;

    public void SetEquipmentSlot(int attrIdx, Action<UiRewardSlot>? onClick = null)
    {
        SetRewardSlot(new Reward(REWARD_TYPE.EQUIPMENT, attrIdx, UserManager.Instance.FindEquipmentBagData(attrIdx)?.amount ?? 0), onClick);
        Refresh();
    }

    public void Refresh()
    {
        var idx = _reward.Index;
        if (TableManager.Instance.EquipmentTableData.FindData(idx) is not { } row)
            return;
        var owned = UserManager.Instance.FindEquipmentBagData(idx);
        _textLevel.Owner.SetActive(owned is not null);
        _groupLock?.SetActive(owned is null);
        // The mark goes to the piece that is the best owned of its kind; special pieces do not get
        // it.
        _groupEquip?.SetActive(owned is not null && row.equip_slot != EQUIP_TYPE.SPECIAL
            && UserManager.Instance.FindBestEquipmentBagData(row.equip_slot) == owned);
        if (owned is not null)
            _textLevel.Text = string.Format(TEXT_FORMAT_LEVEL, LevelOf(idx));
        SetRank(owned?.rank ?? 1);
        ShowProgress(row, owned);
    }

    public void SetRank(int rank)
    {
        // Rank 1 has no star, so star sprites are counted from rank 2: rank 3 asks for sprite 2.
        _imageStarIcon.Owner.SetActive(rank > 1);
        _objectStarBg?.SetActive(rank > 1);
        if (rank <= 1)
            return;
        _imageStarIcon.Sprite = UiUtil.FindRankStarSprite(rank - 1);
        _imageStarIcon.SetNativeSize();
    }

    /// <summary>With what was pressed and not yet answered; 0 for what the player does not have.</summary>
    public static int LevelOf(int idx) => EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.EQUIPMENT, idx) is not 0 and var target
        ? target
        : UserManager.Instance.FindEquipmentBagData(idx)?.level ?? 0;

    private void ShowProgress(EquipmentTable.EquipmentData row, NetBagData? owned)
    {
        var copies = owned?.amount ?? 0;
        var rankUp = EquipmentCopies.FindRankUp(TableManager.Instance, owned);
        var isMixedNext = EquipmentCopies.IsMixable(TableManager.Instance, row, owned);
        // A rank still to be reached sets the goal before combining does. With neither, the goal
        // is 0: the bar is empty, the text is the bare count and both flags are false.
        var needed = rankUp?.rankup_cost_amount ?? (isMixedNext ? row.mix_cost.Amount : 0);
        var isReached = needed > 0 && copies >= needed;
        _canEnhanceRank = rankUp is not null && isReached;
        _isMixable = isMixedNext && isReached;
        // With 3 copies of 4 needed the bar stands at 0.75 and the text reads 3/4; with 6 the bar
        // stops at 1 while the text reads 6/4.
        _sliderMixAmount?.Value = needed > 0 ? Math.Min(1, copies / (float)needed) : 0;
        _textMixAmount?.Text = needed > 0 ? string.Format(TEXT_FORMAT_MIX, copies, needed) : $"{copies}";
    }
}
