using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the arena's windows and its battle share.</summary>
public static partial class Arena
{
    /// <summary>The pages of the arena's window.</summary>
    public enum TAB
    {
        BATTLE, RECORD, RANK, REWARD,
    }

    /// <summary>Somebody in the arena: an opponent, or a line of the ranking, which has no stats.</summary>
    public sealed partial class TeamData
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
        public NetHeroDeckData heroDeck = new();
        public PlayerStatData? statData;
    }

    /// <summary>That player's own score after a duel, on whichever side.</summary>
    public static int ScoreOf(NetArenaHistoryData record, long pid) => record.attacker_pid == pid ? record.attacker_score : record.defender_score;

    /// <summary>How strong the player's team fights there: without blessings.</summary>
    public static BigInteger GetPower()
    {
        var user = UserManager.Instance;
        var helper = user.StatDataChangeHelper;
        helper.Begin();
        helper.End(isOnline: true);
        return helper.GetBattlePointByHeroDeck(user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.ARENA));
    }
}
