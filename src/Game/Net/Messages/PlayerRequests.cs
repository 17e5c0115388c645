namespace Quellmoor.Game;

/// <summary>Asks for all that the account holds.</summary>
public sealed class NetGetFullPlayerData
{
    public NetPlayerData player = new();
    public List<NetBagData> equipmentList = [];
    public List<NetBagData> costumeList = [];
    public List<NetBagData> heroList = [];
    public List<NetBagData> relicList = [];
    public List<NetMasteryData> masteryList = [];
    public List<NetBenefitData> benefitList = [];
    public List<NetBagData> monsterCardList = [];
    public List<NetBagData> petList = [];
    public List<NetHeroEquipData> heroEquipList = [];
    public List<NetOrbEquipmentData> orbEquipmentList = [];
    public List<NetTitleData> titleList = [];
}
