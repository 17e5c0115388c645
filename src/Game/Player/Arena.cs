using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the arena's windows and its battle share.</summary>
public static class Arena
{
    /// <summary>Somebody in the arena: an opponent, or a line of the ranking, which has no stats.</summary>
    public sealed class TeamData
    {
        public long pid;
        public string name = "";
        public int title_idx;
        public int portrait_idx;
        public int border_idx;
        public int level;
        public int rank;
        public int score;
        public BigInteger power;
        public int win_flag;
        public NetHeroDeckData heroDeck = new();
        public PlayerStatData? statData;
    }
}
