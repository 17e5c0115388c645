using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Battles with other players, for developers: the others are copies of the sample party.</summary>
internal static class SampleBattles
{
    public static void Prepare(GAME_TYPE kind)
    {
        var user = UserManager.Instance;
        switch (kind)
        {
            case GAME_TYPE.ARENA:
                EntityArenaWorld.Enter(new Arena.TeamData
                {
                    pid = 1,
                    name = "Ada",
                    heroDeck = user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.ARENA)!,
                    statData = user.StatData,
                });
                break;
            default:
                break;
        }
    }
}
