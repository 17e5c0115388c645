namespace Quellmoor.Game;

/// <summary>Gives a hero the weapon that was made for it; 0 takes it off.</summary>
public sealed class NetEquipSpecialEquipment : NetRequest<NetEquipSpecialEquipment>
{
    public NetHeroEquipData heroEquip;

    public void Send(int in_heroIdx, int in_equipmentIdx, Action<NetEquipSpecialEquipment> callback) =>
        Send("equipSpecialEquipment", callback, ("heroIdx", in_heroIdx), ("equipmentIdx", in_equipmentIdx));
}

/// <summary>Puts pieces of gear on a hero; 0 keeps what it wears there.</summary>
public sealed class NetHeroEquipEquipment : NetRequest<NetHeroEquipEquipment>
{
    public List<NetBagData> bagList;
    public NetHeroEquipData heroEquip;

    /// <param name="pieces">By <see cref="EQUIP_SLOT_TYPE"/>, the six that a hero has.</param>
    public void Send(int in_heroIdx, int[] pieces, Action<NetHeroEquipEquipment> callback) => Send("heroEquipEquipment", callback,
        ("heroIdx", in_heroIdx), ("weaponIdx", pieces[0]), ("chestIdx", pieces[1]), ("glovesIdx", pieces[2]), ("shoesIdx", pieces[3]),
        ("accHandIdx", pieces[4]), ("accHeadIdx", pieces[5]));
}

/// <summary>A hero wears a whole set and is ready for the next.</summary>
public sealed class NetEnhanceHeroEquipGrade : NetRequest<NetEnhanceHeroEquipGrade>
{
    public NetHeroEquipData heroEquip;

    public void Send(int in_heroIdx, Action<NetEnhanceHeroEquipGrade> callback) => Send("enhanceHeroEquipGrade", callback, ("heroIdx", in_heroIdx));
}

/// <summary>Tries to bring a hero's essence to the next level. A good answer can bring bad luck.</summary>
public sealed class NetEnhanceHeroEssenceMastery : NetRequest<NetEnhanceHeroEssenceMastery>
{
    public int success;
    public List<NetMasteryData> masteryList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public bool IsLucky => success == 1;

    public void Send(int in_heroIdx, int in_targetLevel, Action<NetEnhanceHeroEssenceMastery> callback) =>
        Send("enhanceHeroEssenceMastery", callback, ("heroIdx", in_heroIdx), ("targetLevel", in_targetLevel));
}
