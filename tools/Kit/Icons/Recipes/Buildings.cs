namespace Quellmoor.Kit;

public static partial class Icons
{
    // the houses of the order's castle
    const string Buildings = """
        building_watchtower watchtower wood
        building_library    greek-temple parch 0=blue 1,2=stone 7=gold
        building_training   medieval-barracks stone 1,2=blue 3,4=blue 5,6=parch 7,8=gold 9-15=wood
        building_forge      furnace stone 2=dark 4=red 5=flame 6=gold 3=night
        building_alchemy    mushroom-house parch 1=purple 2,5-8=white 3=wood 4=gold
        building_market     shop parch 1,5,6=wood 2=red 3=sky 4,13=gold 7-12=white
        building_tavern     medieval-pavilion red 1,2,6,7=parch 3=wood 10=gold
        building_hall       byzantin-temple parch 0=gold 1=gold 4=sky 5=wood
        building_mill       windmill parch 0=parch 1-6=red 7=gold
        building_house      family-house parch 1=red 2,8=wood 7=wood 9-14=sky
        building_stargazer  observatory stone 1,3=blue 2=gold 4,5,9-12=gold
        """;
}
