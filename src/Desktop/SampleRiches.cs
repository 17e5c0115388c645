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
    private const int OrbPoints = 12640;

    /// <summary>Purse and name; plenty also brings heroes, pets, things and tokens of every kind.</summary>
    public static void Give(bool isPlenty)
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
                orb_level = OrbLevel,
                orb_point = OrbPoints,
                reg_date = Clock.UtcNow.AddDays(-30),
                stage_idx = UserManager.Instance.GetStageIdx(),
            },
        };
        if (isPlenty)
            Riches.Fill(data, TableManager.Instance);
        UserManager.Instance.SetFullPlayerData(data);
    }
}
