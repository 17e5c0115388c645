/*
 * Draws the maps of the mine and shares out the chances of its relics. Add makes two pools of maps
 * with AddMaps, tells in MineMapDepth which depth uses which pool, and lets AddRelics fill the two
 * reward groups. One seeded Random runs through both pools, so each build gives the same maps, as
 * long as the order and number of draws stay the same.
 */
namespace Quellmoor.Content;

/// <summary>The ground below the Old Well: maps of twenty floors, drawn once and for all, and the relics in it.</summary>
public static class MineRows
{
    private const string Place = "mine";
    private const int Floors = 20, Width = 6, Parts = 10000, Seed = 41;
    private const int GentleDepths = 3, AnyOtherDepth = -1, Pieces = 5, Chest = 6, GradeOfChests = 3;

    /// <summary>What is hidden in each map: pickaxes, a drill, a bomb, diamonds, pieces of relics, one chest.</summary>
    private const string Treasures = "PPPPPLBGGGGTTTTTC";

    public static void Add(Tables tables)
    {
        var draws = new Random(Seed);
        // One more map in this pool would shift the draws and so change all maps of the second.
        AddMaps(tables, draws, pool: 1, maps: 4, rocks: 18);
        AddMaps(tables, draws, pool: 2, maps: 12, rocks: 36);
        for (var depth = 1; depth <= GentleDepths; depth++)
            tables["MineMapDepth"].Add(Place, ("depth", depth), ("group_idx", 1));
        tables["MineMapDepth"].Add(Place, ("depth", AnyOtherDepth), ("group_idx", 2));
        AddRelics(tables, Pieces, 1);
        AddRelics(tables, Chest, GradeOfChests);
    }

    private static void AddMaps(Tables tables, Random draws, int pool, int maps, int rocks)
    {
        const int Hollows = 6;
        for (var map = 1; map <= maps; map++)
        {
            var idx = pool * 100 + map;
            tables["MineMapGroup"].Add(Place, ("group_idx", pool), ("order", map), ("map_idx", idx), ("ratio", Part(map - 1, maps)));
            // A map has 20 * 6 = 120 tiles: 17 treasures, the rocks, 6 hollows, and D for the
            // rest, which is 79 in the first pool and 61 in the second. PadRight cuts nothing off,
            // so with more than 120 some tiles, perhaps treasures, would be lost below the last
            // floor.
            var tiles = (Treasures + new string('R', rocks) + new string('S', Hollows)).PadRight(Floors * Width, 'D').ToCharArray();
            draws.Shuffle(tiles);
            for (var floor = 0; floor < Floors; floor++)
                tables["MineMap"].Add(Place, ("map_idx", idx), ("floor", floor + 1), ("tile_info", new string(tiles, floor * Width, Width)));
        }
    }

    /// <summary>The better the rarer.</summary>
    private static void AddRelics(Tables tables, int group, int lowestGrade)
    {
        var relics = tables["Relic"].Rows.Where(relic => relic.Number("grade") >= lowestGrade).ToArray();
        var weights = relics.Select(static relic => 1.0 / relic.Number("grade")).ToArray();
        var left = Parts;
        for (var i = 0; i < relics.Length; i++)
        {
            // Each share is rounded down and the last relic takes what is left, so the sum is
            // exactly 10000: grades 3, 4 and 5 get 4255, 3191 and 2554. Grades must be above zero,
            // as they divide.
            var ratio = i == relics.Length - 1 ? left : (int)(Parts * weights[i] / weights.Sum());
            left -= ratio;
            tables["MineReward"].Add(Place, ("reward_idx", group), ("order", i + 1), ("type", 0), ("reward_list", $"[RELIC,{relics[i]["idx"]},1]"),
                ("ratio", ratio));
        }
    }

    /// <summary>Equal parts that make up the whole.</summary>
    private static int Part(int index, int count) => Parts * (index + 1) / count - Parts * index / count;
}
