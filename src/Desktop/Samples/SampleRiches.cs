using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>What the account of developers owns. With plenty, windows show all that they can show.</summary>
internal static class SampleRiches
{
    private const string Gold = "12840000";
    private const int Level = 37;
    private const int OrbLevel = 3;
    private const int Grade = 6;
    private const int TrainingRank = 12;
    private const int OrbExperience = 348;
    private const int OrbPoints = 12640;

    public static string Name => GameOptionUtil.Language == LANGUAGE_TYPE.KR ? "리네아의 기사단" : "Linnea's Order";

    /// <summary>Fills the purse and the party; plenty also brings heroes, pets, things and tokens of every kind.</summary>
    public static void Give(NetGetFullPlayerData data, IEnumerable<int> party, bool isPlenty)
    {
        var player = data.player;
        player.level = Level;
        player.gold = Gold;
        player.exp = "0";
        player.diamond = 3420;
        player.stat_point = 120;
        player.training_point = 480;
        player.equipment_point = 2600;
        player.hero_exp = 98000;
        player.pet_exp = 5400;
        player.grade = Grade;
        player.selected_grade = Grade;
        player.trait_deck_idx = 1;
        player.orb_level = OrbLevel;
        player.orb_exp = OrbExperience;
        player.orb_point = OrbPoints;
        player.reg_date = Clock.UtcNow.AddDays(-30);
        player.last_logout_date = Clock.UtcNow;
        if (isPlenty)
        {
            Riches.Fill(data, TableManager.Instance);
            player.training_rank = TrainingRank;   // of what is trained then
        }
        else
        {
            data.heroList.AddRange(party.Where(idx => !data.heroList.Exists(hero => hero.attr_idx == idx)).Select(static idx =>
                new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = idx, level = 1, rank = 1, amount = 1 }));
        }
    }
}
