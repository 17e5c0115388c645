using System.Numerics;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The teams of made-up players in the arena. Each is a share as strong as whoever meets it: the better its place, the stronger.</summary>
internal static class ArenaOpponents
{
    private const int LeastShare = 80, MostShare = 115;

    /// <summary>Levels in hundredths of the other party's.</summary>
    private const int MostStrength = 400;

    /// <summary>How strong a made-up player is in the arena, in hundredths of whoever meets him.</summary>
    public static int ShareOf(int number) => (int)Math.Round(LeastShare + (MostShare - LeastShare) * Companions.PlaceOf(number));

    public static BigInteger PowerOf(int number, BigInteger asker) => asker * ShareOf(number) / 100;

    /// <summary>How strong the player's team is when it fights against others: without blessings.</summary>
    public static BigInteger PowerOf(ServerPlayer player, DECK_TYPE deck = DECK_TYPE.ARENA)
    {
        var stats = player.GetStats(isOnline: true);
        var power = PowerOf(stats, PlayerBuilds.FindDeck(player.Data, deck));
        stats.Clear();
        return power;
    }

    /// <summary>Gives a made-up player its heroes; how strong they are is left to <see cref="Fit"/>.</summary>
    public static void Describe(int number, NetPlayerBuild like, TableManager tables, NetPlayerBuild build, int strength = 100)
    {
        var party = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(like.hero_deck)).GetHeroIndexes().Where(static hero => hero != 0).ToList();
        Companions.Describe(number, like, tables, build, strength, party);
        // What makes a whole account strong they have, too.
        build.collection_list = like.collection_list;
        build.growth_list = like.growth_list;
        build.potion_list = like.potion_list;
        build.relic_list = like.relic_list;
        build.orb_equipment_list = like.orb_equipment_list;
        build.player_trait = like.player_trait;
    }

    /// <summary>Finds the levels with which it is as strong as wanted, and gives them with what came of it.</summary>
    public static (int Strength, BigInteger Power) Fit(int number, NetPlayerBuild like, BigInteger wanted, TableManager tables, NetPlayerBuild build)
    {
        var (low, high) = (1, MostStrength);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (PowerWith(middle) < wanted)
                low = middle + 1;
            else
                high = middle;
        }
        var above = PowerWith(low);
        if (low == 1 || PowerWith(low - 1) is var below && wanted - below >= above - wanted)
            return (low, PowerWith(low));
        return (low - 1, below);

        BigInteger PowerWith(int strength)
        {
            Describe(number, like, tables, build, strength);
            var stats = new PlayerStatData(build, tables);
            stats.ApplyStats(true);
            var power = PowerOf(stats, Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(build.hero_deck)));
            stats.Clear();
            return power;
        }
    }

    private static BigInteger PowerOf(PlayerStatData stats, NetHeroDeckData? deck) => deck.GetHeroIndexes().Where(static hero => hero != 0)
        .Aggregate(BigInteger.Zero, (sum, hero) => sum + stats.GetBattlePoint(hero));
}
