/*
 * Shows the account's currencies, battle points and worn orb equipment on the bar, switches the
 * bar between its low and high form, and swaps the tabs for the buttons of a guild battle. Open
 * calls the three refresh methods for costs, battle points and slots once and then registers them
 * for refresh events. What exists once for each form is picked by OpenedIndex, which follows
 * IsFolded, so SetFolded has to redraw after it changes the form.
 */
namespace Quellmoor.Game;

/// <summary>What the bar tells of the account, and the buttons of a guild battle.</summary>
public sealed partial class UiMainBottomBar
{
    private const int CostsOfForm = 2;
    private const int OrbSlots = 10;

    /// <summary>
    /// The low form owns indexes 0 and 1, the high form 2 and 3; within each pair gold comes before
    /// diamonds.
    /// </summary>
    private readonly UiCostSlot[] _costSlots = new UiCostSlot[2 * CostsOfForm];
    private readonly UiOrbEquipmentSlot[] _equipSlots = new UiOrbEquipmentSlot[OrbSlots];
    private ImageSelecter[] _selecter = [];
    private RichText _textBattlePoint;
    private RichText _textBattlePointFolded;
    private SceneObject _objectGuildWarGroup;
    private CanvasGroup _groupBattlePoint;
    private RichText _textGuildWarBattlePoint;

    public void SetFolded(bool isFolded)
    {
        // This has to come first: OpenedIndex and TempItemEnd, used below, are both worked out
        // from it.
        IsFolded = isFolded;
        if (!_objectSubGroup.ActiveSelf)
        {
            // While a full-screen window is open the covers keep their state, as showing one would
            // lay it over that window's place; the sticks change form either way.
            var isCovered = UIManager.Instance.GetOpendFullScreenWindowCount() > 0;
            for (var form = 0; form < _transCover.Length; form++)
            {
                if (!isCovered)
                    _transCover[form].SetActive(form == OpenedIndex);
                _groupSpineSticks[form].SetActive(form == OpenedIndex);
            }
            // A waiting piece and its crushing picture jump to the new form's spot without a
            // tween.
            _objectTempItemBg.Ui.AnchoredPosition = _objectItemCrushing.Ui.AnchoredPosition = TempItemEnd;
            RefreshOrb(false);
        }
        // RefreshCosts fills the slots of the present form alone, so the pair that has just come
        // into view needs it even when sub tabs are shown.
        RefreshCosts();
    }

    public void RefreshCosts()
    {
        _costSlots[CostsOfForm * OpenedIndex].SetCost(new Cost(REWARD_TYPE.GOLD, 0, amount: 0));
        _costSlots[CostsOfForm * OpenedIndex + 1].SetCost(new Cost(REWARD_TYPE.DIAMOND, 0, amount: 0));
    }

    /// <summary>
    /// Both forms get the text at once, so folding needs no refresh here.
    /// </summary>
    public void RefreshBattlePoint() =>
        _textBattlePoint.Text = _textBattlePointFolded.Text = UserManager.Instance.GetBattlePointByIdleDeck().ToStat();

    public void RefreshEquipSlots()
    {
        for (var slotType = ORB_EQUIP_SLOT_TYPE.WEAPON; slotType <= ORB_EQUIP_SLOT_TYPE.RING; slotType++)
            RefreshSlot(slotType);
    }

    /// <summary>Only a piece that is really another one shines.</summary>
    public void RefreshSlot(ORB_EQUIP_SLOT_TYPE slotType)
    {
        // Slot types count from 1 and the array from 0: type 1 uses index 0, type 10 index 9. A
        // type outside 1 to 10 throws.
        var slot = _equipSlots[(int)slotType - 1];
        if (UserManager.Instance.FindOrbEquipmentData(slotType) is not { } piece)
        {
            slot.Set(null);
            return;
        }
        // A refresh event may arrive with nothing changed in this slot; returning here keeps the
        // effect from playing again.
        if (piece.IsEquals(slot.GetCurrentEquipData()))
            return;
        slot.Set(piece);
        slot.PlayEquipEffect();
    }

    public void OnClickDiamondInfo() => UIManager.Instance.OpenWindow<UiDiamondInfoPopupWindow>();

    /// <summary>The arrows beside the currencies turn while the list of all others is open.</summary>
    public void OnClickAssetList()
    {
        if (UIManager.Instance.OpenWindow<UiAssetListWindow>() is not { } list)
            return;
        // The arrows turn once the window is known to be open, and its quit callback turns them
        // back to picture 0.
        SelectArrows(1);
        list.SetQuitCallBack(OnCloseAssetList);
    }

    public void OnCloseAssetList() => SelectArrows(0);

    public void SetGroup(MAINBOTTOM_GROUP_TYPE groupType)
    {
        var isMain = groupType == MAINBOTTOM_GROUP_TYPE.MAIN;
        _mainToggleGroup.Owner.SetActive(isMain);
        // In a guild battle this hides the sub tabs; on the way back they return if a main tab is
        // still lit.
        SetActiveSub(isMain && HasLitTab, isLockSub: false);
        _objectGuildWarGroup.SetActive(!isMain);
    }

    /// <summary>Nothing is shown without one.</summary>
    public void SetGuildBattlePoint(string? battlePoint)
    {
        _groupBattlePoint.Alpha = string.IsNullOrEmpty(battlePoint) ? 0 : 1;
        _groupBattlePoint.Owner.SetActive(!string.IsNullOrEmpty(battlePoint));   // the buttons take its room
        if (!string.IsNullOrEmpty(battlePoint))
            _textGuildWarBattlePoint.Text = battlePoint;
    }

    public void OnClickGuildRank() => UIManager.Instance.OpenWindow<UiGuildRankPopupWindow>();

    /// <summary>Only while the guild's war is prepared can its members choose who goes.</summary>
    public void OnClickGuildDeck()
    {
        if (GuildWarHandler.IsValidMatch && GuildWarHandler.ScheduleType.IsSnapshot())
            UiHeroDeckPopupWindow.OpenDeck(DECK_TYPE.GUILD_WAR, GuildWarHandler.PostSetDeck);
        else
            GuildWarHandler.RefuseDeck();
    }

    public void OnClickGuildReward() => UIManager.Instance.OpenWindow<UiGuildWarRankRewardPopupWindow>();

    private void SelectArrows(int index)
    {
        foreach (var arrow in _selecter)
            arrow.Select(index);
    }
}
