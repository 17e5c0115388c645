/*
 * Holds the recipes for body armour, gloves, boots and belts as text, which Icons.Topics parses
 * into the topic "Armour".
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    /// <summary>
    /// Icons.Places lists armor, gloves, boots and belt by these names, so a rename has to be made
    /// there too. The belts go on in Gear with belt_4 and belt_5, whose names are therefore taken.
    /// </summary>
    private const string Armour = """
        armor               chest-armor steel 1,2=blue 3-5=gold 6=red
        armor_3             lamellar teal 1,2,6=gold 3-5=green 7-10=gold 11=gold
        gloves              mailed-fist steel 1,2,12,14=red 8-11=gold
        boots               boots leather 2,3=gold
        boots_1             leather-boot leather 1=tan
        boots_2             boots leather 2,3=gold
        boots_3             steeltoe-boots teal 2,3=gold
        boots_4             fur-boot purple 1=white 2=gold 3-9=gold
        boots_5             wingfoot flame
        belt                belt leather 1=gold
        belt_1              belt leather 1=steel
        belt_2              black-belt blue 0=sky
        belt_3              belt-armor gold 0,1=flame 2,3=red
        """;
}
