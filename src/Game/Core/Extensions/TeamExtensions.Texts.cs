namespace Quellmoor.Game;

public static partial class TeamExtensions
{
    /// <summary>Weapons by the word for their users, armour and rings by their own.</summary>
    public static string ToEquipText(this EQUIP_TYPE type) => LocalizeUtil.GetText(type switch
    {
        <= EQUIP_TYPE.MACE => FirstTextId.WEAPON_NAMES + (int)type,
        >= EQUIP_TYPE.RING and <= EQUIP_TYPE.NECKLACE => FirstTextId.JEWELLERY_NAMES + (type - EQUIP_TYPE.RING),
        _ => FirstTextId.EQUIPMENT_NAMES + (int)type,
    });

    /// <summary>Finds the Sunday with which the week began.</summary>
    public static DateTime StartOfWeek(this DateTime date) => date.Date.AddDays(-(int)date.DayOfWeek);
}
