using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>What the account of developers owns. With plenty, windows show all that they can show.</summary>
internal static class SampleRiches
{
    private const string Gold = "12840000";
    private const int NoPlayerOfServer = -1;
    private const int Level = 37;
    private const int OrbLevel = 3;
    private const int Grade = 6;
    private const int TrainingRank = 12;
    private const int OrbExperience = 348;
    private const int OrbPoints = 12640;

    /// <summary>Purse, name and party; plenty also brings heroes, pets, things and tokens of every kind.</summary>
    public static void Give(int[] party, bool isPlenty)
    {
        var data = new NetGetFullPlayerData
        {
            player = new NetPlayerData
            {
                pid = NoPlayerOfServer,
                name = GameOptionUtil.Language == LANGUAGE_TYPE.KR ? "리네아의 기사단" : "Linnea's Order",
                level = Level,
                gold = Gold,
                exp = "0",
                diamond = 3420,
                stat_point = 120,
                training_point = 480,
                equipment_point = 2600,
                hero_exp = 98000,
                pet_exp = 5400,
                grade = Grade,
                selected_grade = Grade,
                trait_deck_idx = 1,
                training_rank = TrainingRank,
                orb_level = OrbLevel,
                orb_exp = OrbExperience,
                orb_point = OrbPoints,
                reg_date = Clock.UtcNow.AddDays(-30),
                stage_idx = UserManager.Instance.GetStageIdx(),
            },
        };
        if (isPlenty)
            Riches.Fill(data, TableManager.Instance);
        else
            data.heroList.AddRange(party.Select(static idx => new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = idx, level = 1, amount = 1 }));
        UserManager.Instance.SetFullPlayerData(data);
    }
}
