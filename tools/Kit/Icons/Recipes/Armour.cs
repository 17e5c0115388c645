namespace Quellmoor.Kit;

public static partial class Icons
{
    const string Armour = """
        helmet              visored-helm steel 1=white 2=blue 3=stone
        helmet_1            light-helm bronze 2=leather 3,4=leather 5=red
        helmet_2            visored-helm steel 1=white 2=blue 3=stone
        helmet_3            viking-helmet teal 2,3=bone 4-7=gold 9,11=gold
        helmet_4            elf-helmet purple 1,2=white 3=gold
        helmet_5            brutal-helm flame 1=gold 2,3=bone 4=red 5,6=gold
        armor               chest-armor steel 1,2=blue 3-5=gold 6=red
        armor_1             leather-armor leather 0,1=tan 2,4=wood 3=gold 6-9=wood
        armor_2             chest-armor steel 1,2=blue 3-5=gold 6=red
        armor_3             lamellar teal 1,2,6=gold 3-5=green 7-10=gold 11=gold
        armor_4             breastplate purple 0,1=violet 2=gold 3,4,7,8=gold 5,6,10-14=pink
        armor_5             abdominal-armor gold 0=flame 1,2=red 3,4=red 5-12=gold
        gloves              mailed-fist steel 1,2,12,14=red 8-11=gold
        gloves_1            gloves leather 1=wood 2-5=tan
        gloves_2            mailed-fist steel 1,2,12,14=red 8-11=gold
        gloves_3            gauntlet teal 0=gold 1=green 2,3=gold
        gloves_4            mailed-fist violet 1,2,12,14=pink 8-11=gold
        gloves_5            mailed-fist flame 1,2,12,14=red 8-11=white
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
        cape                cloak red 1=red 2=gold
        cape_1              cloak green 1=green 2=leather
        cape_2              cloak red 1=red 2=gold
        cape_3              wing-cloak white 2=gold
        """;
}
