/*
 * Shows one costume of one hero as a tile with figure, name, background and the buttons that fit
 * its state. SetInfo stores the ids, draws the look through FindLook and lets SetState work out
 * the state from the player's heroes, costumes and equipment. A click goes to the callback given
 * by the owner; equip and purchase call it first and then send a request or open the purchase
 * popup. The state is not recalculated by the slot itself after that: SetInfo has to be called
 * again, as the wardrobe does on the COSTUME refresh event.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Clothes of a hero: worn, owned, for sale, or still to be won.</summary>
public sealed class UiCostumeSlot : Component
{
    public enum SLOT_STATE
    {
        /// <summary>
        /// Each value is an index into _objButtonStates and MAX is the length of that array, so MAX
        /// must stay last and the order must match the button objects.
        /// </summary>
        EQUIPPED, PURCHASE, OWNED, NOT_OWNED, DISABLED, MAX,
    }

    private const float DEFAULT_SCALE = 0.55f;
    private const int FirstLimitedGrade = 2;
    private const string Rest = "wait";

    private readonly SingleRequest _request = new();

    /// <summary>Ordinary, limited.</summary>
    private readonly Image[] _imageSlotBgs = new Image[2];

    private readonly SceneObject[] _objButtonStates = new SceneObject[(int)SLOT_STATE.MAX];
    private RichText _textName;
    private SkeletonView _spineCostume;
    private UiRequireCostSlot _costSlot;
    private SceneObject _objectSelected;
    private Action<UiCostumeSlot> _onClickCostume;
    private int _heroIdx;
    private int _costumeIdx;

    /// <summary>0 is the look that everybody knows.</summary>
    public int CostumeIdx => _costumeIdx;

    public SLOT_STATE State { get; private set; }

    public void SetInfo(int heroIdx, int costumeIdx, Action<UiCostumeSlot> onClick)
    {
        _heroIdx = heroIdx;
        _costumeIdx = costumeIdx;
        _onClickCostume = onClick;
        // The ids are stored before this point because SetState, at the end, reads them from the
        // fields.
        var (figure, name) = FindLook(heroIdx, costumeIdx);
        _spineCostume.SetActor(figure, Rest);
        _spineCostume.Owner.Transform.LocalScale = new Vector3(DEFAULT_SCALE, DEFAULT_SCALE, 1);
        _textName.Text = name;
        SetState();
    }

    /// <summary>The figure in these clothes, and how they are called.</summary>
    public static (string Figure, string Name) FindLook(int heroIdx, int costumeIdx)
    {
        // A costume row gives figure and name. Without one, as for 0, the hero's own prefab and
        // name are used; if those rows are missing too, the figure is empty and the name id is 0.
        var tables = TableManager.Instance;
        if (tables.CostumeTableData.FindData(costumeIdx) is { } costume)
            return (costume.sd_prefab, LocalizeUtil.GetText(costume.name_idx));
        var name = tables.HeroTableData.FindData(heroIdx)?.name_idx ?? 0;
        return (tables.ActorTableData.FindData(heroIdx)?.prefab ?? "", UiUtil.GetParsedHeroName(name, exceptTag: false));
    }

    public void SetSelected(bool isSelected) => _objectSelected.SetActive(isSelected);

    public void OnClick() => _onClickCostume(this);

    public void OnClickEquip()
    {
        _onClickCostume(this);
        _request.Send<NetCostumeEquip>(
            heard => OnlineManager.Instance.SendCostumeEquip(_heroIdx, _costumeIdx, heard), OnlineManager.Instance.OnReceiveCostumeEquip,
            static _ => UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COSTUME));
    }

    public void OnClickPurchase()
    {
        _onClickCostume(this);
        UIManager.Instance.OpenWindow<UiCostumePurchasePopupWindow>(window => window.SetInfo(_heroIdx, _costumeIdx));
    }

    private void SetState()
    {
        var costume = TableManager.Instance.CostumeTableData.FindData(_costumeIdx);
        State = FindState(costume);
        // FindState gives PURCHASE only for a row that exists, which is why the null check can be
        // waived here.
        if (State == SLOT_STATE.PURCHASE && costume!.cost_list is [var price, ..])
            _costSlot.SetCost(price);
        _objButtonStates.ShowOnly((int)State);
        // A missing row makes the comparison false, so the hero's own look gets the ordinary
        // background.
        var isLimited = costume?.grade >= FirstLimitedGrade;
        _imageSlotBgs[0].Owner.SetActive(!isLimited);
        _imageSlotBgs[1].Owner.SetActive(isLimited);
    }

    private SLOT_STATE FindState(CostumeTable.CostumeData? costume)
    {
        var user = UserManager.Instance;
        // The hero comes first: without it no costume can be worn or bought, whatever the
        // costume's own row says.
        if (user.FindHeroBagData(_heroIdx) is null)
            return SLOT_STATE.NOT_OWNED;
        // A costume without a row counts as owned. Missing equipment data reads as 0, so slot 0 is
        // then EQUIPPED and an owned costume 12 is OWNED.
        if (costume is null || user.FindCostumeBagData(_costumeIdx) is not null)
            return (user.FindHeroEquipData(_heroIdx)?.costume_idx ?? 0) == _costumeIdx ? SLOT_STATE.EQUIPPED : SLOT_STATE.OWNED;
        return costume.buyable == 1 ? SLOT_STATE.PURCHASE : SLOT_STATE.DISABLED;
    }
}
