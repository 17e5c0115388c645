/*
 * Command builds every statement here and binds its values by position; Run, Ask and List execute
 * what it gives them and dispose of it before they return.
 */
using Microsoft.Data.Sqlite;

namespace Quellmoor.Server;

/// <summary>Talking to a database a line at a time. Values stand in the text as @a, @b, @c.</summary>
internal static class SqliteExtensions
{
    public static SqliteCommand Command(this SqliteConnection database, string text, params ReadOnlySpan<object> values)
    {
        var command = database.CreateCommand();
        command.CommandText = text;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"@{(char)('a' + i)}", values[i]);
        return command;
    }

    public static void Run(this SqliteConnection database, string text, params ReadOnlySpan<object> values)
    {
        using var command = database.Command(text, values);
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// Gives the first column of the first row: null when no row came, but DBNull.Value when the
    /// row holds NULL.
    /// </summary>
    public static object? Ask(this SqliteConnection database, string text, params ReadOnlySpan<object> values)
    {
        using var command = database.Command(text, values);
        return command.ExecuteScalar();
    }

    public static List<string> List(this SqliteConnection database, string text, params ReadOnlySpan<object> values)
    {
        using var command = database.Command(text, values);
        using var rows = command.ExecuteReader();
        var list = new List<string>();
        while (rows.Read())
            list.Add(rows.GetString(0));
        return list;
    }
}
