using System.Globalization;

namespace Quellmoor.Content;

/// <summary>
/// The festivals of many years, from a line for each that a year has: the month in which one begins, or none for the market of the days that
/// no festival takes. A calendar and a sheet of quests that such a line names are there anew each time.
/// </summary>
public static class YearRows
{
    private const int Days = 45, Market = 0, LastMonth = 12, Sheets = 10;
    private const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    private static readonly DateTime first = new(2023, 12, 1), last = new(2046, 2, 1);

    public static void Add(Tables tables)
    {
        var lines = Take(tables["Event"], static _ => true);
        var calendars = TakeNamed(tables, lines, ".calendar", "AttendanceGroup", "idx", "AttendanceReward", "attendance_idx");
        var quests = TakeNamed(tables, lines, ".game_event", "GameEvent", "idx", "GameEventReward", "event_idx");
        foreach (var (line, begin, end) in Editions(ByMonth(lines)))
        {
            // Its number is the month in which it begins.
            var idx = begin.Year * 100 + begin.Month;
            (string, object)[] period = [("start_date", Write(begin)), ("end_date", Write(end.AddSeconds(-1)))];
            Copy(tables["Event"], line, [("idx", idx), .. period]);
            if (calendars.TryGetValue(line[".calendar"], out var calendar))
            {
                Copy(tables["AttendanceGroup"], calendar.Head, [("idx", idx), .. period]);
                calendar.Lines.ForEach(day => Copy(tables["AttendanceReward"], day, ("attendance_idx", idx)));
            }
            if (quests.TryGetValue(line[".game_event"], out var sheets))
            {
                Copy(tables["GameEvent"], sheets.Head, [("idx", idx * Sheets), .. period]);
                sheets.Lines.ForEach(quest => Copy(
                    tables["GameEventReward"], quest, ("idx", idx * Sheets + quest.Number("idx") - sheets.Head.Number("idx")), ("event_idx", idx * Sheets)));
            }
        }
    }

    public static string Write(DateTime time) => time.ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>One after the other, without a gap: a festival lasts its days or until the next one, the market until the next one.</summary>
    private static IEnumerable<(Row Line, DateTime Begin, DateTime End)> Editions(Dictionary<int, Row> months)
    {
        var begins = new List<DateTime>();
        for (var month = first; month < last; month = month.AddMonths(1))
        {
            if (months.ContainsKey(month.Month))
                begins.Add(month);
        }
        foreach (var (begin, next) in begins.Zip([.. begins.Skip(1), last]))
        {
            var end = begin.AddDays(Days);
            yield return (months[begin.Month], begin, end < next ? end : next);
            if (end >= next)
                continue;
            if (!months.TryGetValue(Market, out var market))
                throw new InvalidDataException($"{months[begin.Month].Place}: the days after this festival need a line for the market, without a month");
            yield return (market, end, next);
        }
    }

    /// <summary>Each line has a place in the year of its own: what stands there twice would be missing from the game without a word.</summary>
    private static Dictionary<int, Row> ByMonth(List<Row> lines)
    {
        var months = new Dictionary<int, Row>();
        foreach (var line in lines)
        {
            var month = line.Number(".month");
            if (month is < Market or > LastMonth)
                throw new InvalidDataException($"{line.Place}: a year has no month {month}");
            if (!months.TryAdd(month, line))
                throw new InvalidDataException($"{line.Place}: {months[month].Place} has the same month");
        }
        return months;
    }

    /// <summary>What the lines name in a column, with the rows that belong to it; here it is only a pattern.</summary>
    private static Dictionary<string, (Row Head, List<Row> Lines)> TakeNamed(
        Tables tables, List<Row> lines, string column, string heads, string key, string parts, string partKey) =>
        lines.Select(line => line[column]).Where(static name => name.Length > 0).Distinct().ToDictionary(
            static name => name,
            name => (Take(tables[heads], row => row[key] == name).Single(), Take(tables[parts], row => row[partKey] == name)));

    private static List<Row> Take(Table table, Predicate<Row> isMeant)
    {
        var taken = table.Rows.FindAll(isMeant);
        table.Rows.RemoveAll(isMeant);
        return taken;
    }

    /// <param name="cells">What this one has of its own.</param>
    private static void Copy(Table table, Row pattern, params ReadOnlySpan<(string Column, object Value)> cells)
    {
        var row = table.Add(pattern.Place, cells);
        foreach (var (column, cell) in pattern.Cells)
            row.Fill((column, cell));
    }
}
