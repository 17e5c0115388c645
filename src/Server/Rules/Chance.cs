namespace Quellmoor.Server;

/// <summary>Draws from rows that are not equally likely.</summary>
internal static class Chance
{
    /// <summary>Draws a row by its weight; none when no row has any.</summary>
    public static T? Draw<T>(this IReadOnlyCollection<T> rows, Func<T, int> weightOf, Random? dice = null) where T : class
    {
        var draw = (dice ?? Random.Shared).Next(Math.Max(1, rows.Sum(weightOf)));
        return rows.FirstOrDefault(row => (draw -= weightOf(row)) < 0);
    }
}
