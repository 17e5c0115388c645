namespace Quellmoor.Game;

public static partial class TeamExtensions
{
    /// <summary>Weapons by the word for their users, armour and rings by their own.</summary>
    public static string ToEquipText(this EQUIP_TYPE type) => LocalizeUtil.GetText(type switch
    {
        <= EQUIP_TYPE.MACE => 10819 + (int)type,
        >= EQUIP_TYPE.RING and <= EQUIP_TYPE.NECKLACE => 10886 + (type - EQUIP_TYPE.RING),
        _ => 70300 + (int)type,
    });

    /// <summary>All of it when it is shorter.</summary>
    public static string TrimRightCharacters(this string text, int count) => text.Length < count ? text : text[..^count];

    /// <summary>The Sunday with which the week began.</summary>
    public static DateTime StartOfWeek(this DateTime date) => date.Date.AddDays(-(int)date.DayOfWeek);
}
