/*
 * Shows the special weapon that the hero table names for one hero, and sends the requests that
 * equip it, take it off or enhance it. SetInfo has to come first, because Refresh looks everything
 * up from the stored hero index and keeps the table row and the state that the click handlers
 * read. The handlers do not change the view themselves: each hands its request to a SingleRequest,
 * and an answer that is OK leads through Show to the effects, a new Refresh and the Changed
 * callback.
 */
namespace Quellmoor.Game;

/// <summary>The weapon that was made for a hero: it can take it, lay it down and make it better with copies.</summary>
public sealed class UiSpecialEquipmentSlot : Component
{
    /// <summary>Where the weapon is.</summary>
    public enum SPECIAL_EQUIPMENT_STATE
    {
        UNOBTAINED, UNEQUIPPED, EQUIPPED, MAX,
    }

    private const string Twinkle = "idle0";
    private const string Sound = "levelup_button_l";

    private readonly SingleRequest _request = new();
    private readonly SingleRequest _equipping = new(rest: SingleRequest.SecondPress);
    private RichText _textSpecialEquip;
    private Button _buttonEnhance;
    private Button _buttonEquip;
    private Button _buttonUnequip;
    private UiRequireCostSlot _enhanceCostSlot;
    private SkeletonView _spineTwinkle;
    private UiEquipmentSlot _specialEquipmentSlot;
    private EquipmentTable.EquipmentData? _equipmentData;
    private SPECIAL_EQUIPMENT_STATE _specialEquipState;
    private int _heroIndex;

    /// <summary>Something has changed that others show.</summary>
    public Action? Changed { get; set; }

    public int EquipmentIndex => _equipmentData?.idx ?? 0;

    /// <summary>
    /// Compares the owned level with the max_level of the weapon's rank. A weapon that is not in
    /// the bag gives false, and so does a rank without a row, since a comparison with null is
    /// false.
    /// </summary>
    private bool IsHighest => UserManager.Instance.FindEquipmentBagData(EquipmentIndex) is { } owned
        && owned.level >= TableManager.Instance.EquipmentRankTableData.FindData(owned.rank)?.max_level;

    public void SetInfo(int heroIdx)
    {
        _heroIndex = heroIdx;
        Refresh();
    }

    public void Refresh()
    {
        var tables = TableManager.Instance;
        var user = UserManager.Instance;
        // A hero without a row is looked up as weapon 0. If no weapon is found, the slot keeps its
        // former look, but both click handlers do nothing because the field is now null.
        _equipmentData = tables.EquipmentTableData.FindData(tables.HeroTableData.FindData(_heroIndex)?.special_weapon_idx ?? 0);
        if (_equipmentData is not { } weapon)
            return;
        _specialEquipmentSlot.SetEquipmentSlot(weapon.idx);
        // The bag is asked first: a weapon that is missing there is unobtained, whatever the
        // hero's equipment says. One that is there counts as equipped only if this very hero
        // carries it.
        _specialEquipState = user.FindEquipmentBagData(weapon.idx) is null ? SPECIAL_EQUIPMENT_STATE.UNOBTAINED
            : user.FindHeroEquipData(_heroIndex)?.special_equipment_idx == weapon.idx ? SPECIAL_EQUIPMENT_STATE.EQUIPPED
            : SPECIAL_EQUIPMENT_STATE.UNEQUIPPED;
        SetSpecialObtained(_specialEquipState);
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_EQUIP_SPECIAL_WEAPON, user.IsSpecialWeaponNotiRequired(_heroIndex));
    }

    /// <summary>It is put on, or taken off again.</summary>
    public void OnClickSpecialEquip()
    {
        if (_equipmentData is not { } weapon)
            return;
        if (_specialEquipState == SPECIAL_EQUIPMENT_STATE.UNOBTAINED)
        {
            UiUtil.SetSimpleMessage(StringId.WEAPON_NOT_OWNED);
            return;
        }
        // Index 0 asks for the weapon to be taken off. With weapon 31, an equipped state sends 0
        // and an unequipped one sends 31.
        var wanted = _specialEquipState == SPECIAL_EQUIPMENT_STATE.EQUIPPED ? 0 : weapon.idx;
        _equipping.Send<NetEquipSpecialEquipment>(
            heard => OnlineManager.Instance.SendEquipSpecialEquipment(_heroIndex, wanted, heard),
            OnlineManager.Instance.OnReceiveEquipSpecialEquipment, Show);
    }

    /// <summary>A copy makes it one level better.</summary>
    public void OnClickEnhance()
    {
        if (_equipmentData is not { } weapon || UserManager.Instance.FindEquipmentBagData(weapon.idx) is not { } owned)
            return;
        // A weapon can be in the bag with an amount of 0: it is owned, but there is no copy to pay
        // with.
        if (owned.amount < 1)
        {
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
            return;
        }
        // The request names the level to reach, not a step: a weapon of level 4 asks for 5.
        _request.Send<NetEnhanceEquipment>(
            heard => OnlineManager.Instance.SendEnhanceEquipment(weapon.idx, owned.level + 1, heard),
            OnlineManager.Instance.OnReceiveEnhanceEquipment, Show);
    }

    private void SetSpecialObtained(SPECIAL_EQUIPMENT_STATE state)
    {
        var isEquipped = state == SPECIAL_EQUIPMENT_STATE.EQUIPPED;
        _buttonEquip.Owner.SetActive(!isEquipped);
        _buttonEquip.IsIdle = state == SPECIAL_EQUIPMENT_STATE.UNOBTAINED;
        _buttonUnequip.Owner.SetActive(isEquipped);
        _buttonEnhance.Owner.SetActive(isEquipped && !IsHighest);
        _textSpecialEquip.Text = state switch
        {
            SPECIAL_EQUIPMENT_STATE.UNOBTAINED => StringId.NOT_OWNED,
            SPECIAL_EQUIPMENT_STATE.UNEQUIPPED => StringId.NOBODY_CARRIES_IT,
            _ => IsHighest ? StringId.HIGHEST : "",
        };
        if (isEquipped)
            _enhanceCostSlot.SetCost(new Cost(REWARD_TYPE.EQUIPMENT, EquipmentIndex, amount: 1));
    }

    /// <summary>
    /// Both kinds of request end here. Refresh runs before Changed, so that listeners who read this
    /// slot find it up to date.
    /// </summary>
    private void Show(NetAnswer answer)
    {
        if (!answer.IsOk)
            return;
        _spineTwinkle.Play(Twinkle, loops: false);
        SoundManager.Instance.PlayEffectSound(Sound);
        Refresh();
        Changed?.Invoke();
    }
}
