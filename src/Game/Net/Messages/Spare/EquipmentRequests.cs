/*
 * Requests that lock, reroll, upgrade, bless, assemble and grind equipment. Each class is both
 * question and answer: its Send hands a command name and named values to the inherited Send, and
 * the callback takes an instance of the same class, whose fields hold the result. Results come
 * either as whole records, such as a trait deck or bag list, or as lists of inserted, updated and
 * deleted objects beside changed player properties. Assembling takes two requests, first the start
 * and then the finish.
 */
namespace Quellmoor.Game;

/// <summary>Keeps a piece from being spent.</summary>
public sealed class NetLockEquipment : NetRequest<NetLockEquipment>
{
    public List<NetBagData> bagList;

    /// <summary>
    /// Names the piece by its int equipmentIdx, whereas upgrading and blessing take a long serial
    /// code. The lock state is passed on as an int, unchecked.
    /// </summary>
    public void Send(int in_equipmentIdx, int in_isLock, Action<NetLockEquipment> callback) =>
        Send("lockEquipment", callback, ("equipmentIdx", in_equipmentIdx), ("isLock", in_isLock));
}

/// <summary>Keeps traits of a piece from the next roll.</summary>
public sealed class NetLockEquipmentTraitDeckSlot : NetRequest<NetLockEquipmentTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;

    public void Send(
        int in_equipmentIdx, int in_slot0Lock, int in_slot1Lock, int in_slot2Lock, int in_slot3Lock, Action<NetLockEquipmentTraitDeckSlot> callback) =>
        Send(
            "lockEquipmentTraitDeckSlot", callback, ("equipmentIdx", in_equipmentIdx),
            ("slot0Lock", in_slot0Lock), ("slot1Lock", in_slot1Lock), ("slot2Lock", in_slot2Lock), ("slot3Lock", in_slot3Lock));
}

/// <summary>Rolls the traits of a piece that are not locked.</summary>
public sealed class NetRerollEquipmentTraitDeckSlot : NetRequest<NetRerollEquipmentTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetBagData> bagList;

    /// <summary>
    /// The lock values go along with the roll itself, in slot order 0 to 3. The cost index stands
    /// before them, so after the piece a 1 means slot 0 in NetLockEquipmentTraitDeckSlot but cost
    /// index 1 here; with only ints, the compiler catches no mix-up.
    /// </summary>
    public void Send(
        int in_equipmentIdx, int in_costIndex, int in_slot0Lock, int in_slot1Lock, int in_slot2Lock, int in_slot3Lock,
        Action<NetRerollEquipmentTraitDeckSlot> callback) =>
        Send(
            "rerollEquipmentTraitDeckSlot", callback, ("equipmentIdx", in_equipmentIdx), ("costIndex", in_costIndex),
            ("slot0Lock", in_slot0Lock), ("slot1Lock", in_slot1Lock), ("slot2Lock", in_slot2Lock), ("slot3Lock", in_slot3Lock));
}

/// <summary>Makes a piece better.</summary>
public sealed class NetUpgradeEquipment : NetRequest<NetUpgradeEquipment>
{
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Expects a serial code. An int equipmentIdx would widen to long without a compile error and
    /// name the wrong thing.
    /// </summary>
    public void Send(long in_serialCode, Action<NetUpgradeEquipment> callback) => Send("upgradeEquipment", callback, ("serialCode", in_serialCode));
}

/// <summary>Blesses a piece.</summary>
public sealed class NetBlessEquipment : NetRequest<NetBlessEquipment>
{
    /// <summary>
    /// Has no list of inserted objects, unlike upgrading, so code that handles both answers cannot
    /// count on one.
    /// </summary>
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(long in_serialCode, int in_itemIdx, Action<NetBlessEquipment> callback) =>
        Send("blessEquipment", callback, ("serialCode", in_serialCode), ("itemIdx", in_itemIdx));
}

/// <summary>Begins to put something together.</summary>
public sealed class NetStartItemAssemble : NetRequest<NetStartItemAssemble>
{
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_assembleIdx, long in_baseItemSerialCode, Action<NetStartItemAssemble> callback) =>
        Send("startItemAssemble", callback, ("assembleIdx", in_assembleIdx), ("baseItemSerialCode", in_baseItemSerialCode));
}

/// <summary>Takes what was put together.</summary>
public sealed class NetFinishItemAssemble : NetRequest<NetFinishItemAssemble>
{
    public int successLevel;
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Takes the serial code of the assembly, not that of the base item given to
    /// NetStartItemAssemble.
    /// </summary>
    public void Send(long in_assembleSerialCode, long in_useDiamond, Action<NetFinishItemAssemble> callback) =>
        Send("finishItemAssemble", callback, ("assembleSerialCode", in_assembleSerialCode), ("useDiamond", in_useDiamond));
}

/// <summary>Grinds jewels to dust.</summary>
public sealed class NetGrindJewel : NetRequest<NetGrindJewel>
{
    public List<NetRewardInfo> rewardList;
    /// <summary>
    /// Holds bare long values here, not NetData records as in the upgrade and assembly answers, so
    /// the same handling code cannot take both.
    /// </summary>
    public List<long> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>Takes at most twenty things.</summary>
    public void Send(IReadOnlyList<long> in_serialCodes, Action<NetGrindJewel> callback) => Send("grindJewel", callback, SerialCodes.Number(in_serialCodes, 0));
}

/// <summary>Grinds all jewels of some grades to dust.</summary>
public sealed class NetGrindJewelByGrade : NetRequest<NetGrindJewelByGrade>
{
    public List<NetRewardInfo> rewardList;
    public List<long> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Position decides the grade: 1, 0, 0, 0, 0, 1 sends grade1 and grade6 as 1 and the other four
    /// as 0.
    /// </summary>
    public void Send(int in_grade1, int in_grade2, int in_grade3, int in_grade4, int in_grade5, int in_grade6, Action<NetGrindJewelByGrade> callback) =>
        Send(
            "grindJewelByGrade", callback, ("grade1", in_grade1), ("grade2", in_grade2), ("grade3", in_grade3),
            ("grade4", in_grade4), ("grade5", in_grade5), ("grade6", in_grade6));
}

/// <summary>What is worn in a slot.</summary>
public sealed class NetEquipInfo
{
    /// <summary>
    /// The class has no NetData base, so it cannot stand in a list of NetData; both numbers start
    /// at 0.
    /// </summary>
    public int type;
    public int idx;
}
