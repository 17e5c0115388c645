/*
 * Turns an .xls or .xlsx workbook into one XML file per sheet. Calls go in the order Open,
 * DataParse, ConvertXml: Open sets up the reader, DataParse pulls the sheets into memory through
 * ReadSheets and stores each with its columns in the shared dictionary, and ConvertXml has Convert
 * write them to OutputPath. ConvertXml ends by closing the workbook and emptying the dictionary,
 * so another run starts again at Open.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using ExcelDataReader;

namespace XmlConverter;

/// <summary>A named column of a sheet.</summary>
public readonly record struct Category(string CategoryName, int Index);

/// <summary>
/// Writes the sheets of a workbook as XML files. The third row of a sheet names its columns, data follow. What begins with an exclamation
/// mark is a remark; sheets with Korean names are notes.
/// </summary>
public sealed partial class DataParser(string path) : IDisposable
{
    /// <summary>
    /// Zero-based, so 2 is the third row; data start at index 3.
    /// </summary>
    private const int _startParameterIndex = 2;

    private readonly Dictionary<Sheet, List<Category>> _categoryDictionary = [];
    private FileStream? _stream;
    private IExcelDataReader? _excelReader;

    /// <summary>
    /// .NET does not offer the legacy Windows code pages by default, and old .xls files may store
    /// their text in them.
    /// </summary>
    static DataParser() => Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);

    /// <summary>Hears how far the work is.</summary>
    public event Action<string>? AppendText;

    public string OutputPath { get; set; } = path;

    /// <summary>Others may go on working in the file meanwhile.</summary>
    public void Open(string filePath)
    {
        Close();
        _stream = new FileStream(filePath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        // The extension alone picks the reader, in any letter case. The stream is already in its
        // field, so Close still releases it when the extension is refused.
        _excelReader = Path.GetExtension(filePath).ToLowerInvariant() switch
        {
            ".xls" => ExcelReaderFactory.CreateBinaryReader(_stream),
            ".xlsx" => ExcelReaderFactory.CreateOpenXmlReader(_stream),
            _ => throw new InvalidDataException($"{filePath} is no workbook: it has to end in .xls or .xlsx."),
        };
    }

    /// <summary>Finds the columns of each sheet.</summary>
    public void DataParse()
    {
        foreach (var sheet in ReadSheets())
        {
            // One Korean syllable in the name is enough to skip a sheet, as is having two rows or
            // fewer, since there is then no name row.
            if (Korean.IsMatch(sheet.Name) || sheet.Rows.Count <= _startParameterIndex)
                continue;
            // The index is taken before filtering, so it still points at the cell in the row:
            // "Id", "!note", "Max HP" give Id at 0 and MaxHP at 2. Whitespace goes because an XML
            // element name cannot hold it.
            var columns = sheet.Rows[_startParameterIndex]
                .Select(static (name, index) => new Category(name, index))
                .Where(static column => ColumnName.IsMatch(column.CategoryName))
                .Select(static column => column with { CategoryName = Blanks.Replace(column.CategoryName, "") })
                .ToList();
            if (columns.Count == 0)
                throw new InvalidOperationException($"Parameter 를 받아올 수 없습니다. {sheet.Name} 을 확인하세요.");
            _categoryDictionary.Add(sheet, columns);
        }
    }

    /// <summary>Writes the files and closes the workbook.</summary>
    public void ConvertXml()
    {
        try
        {
            foreach (var (sheet, columns) in _categoryDictionary)
                Convert(sheet, columns);
        }
        finally
        {
            // Runs after a failure too, so no sheets linger for a later call.
            Close();
            ClearSheet();
        }
    }

    public void ClearSheet() => _categoryDictionary.Clear();

    public void Close()
    {
        _stream?.Dispose();
        _excelReader?.Dispose();
        _stream = null;
        _excelReader = null;
    }

    public void Dispose() => Close();

    private void Convert(Sheet sheet, List<Category> columns)
    {
        try
        {
            // Rows whose chosen cells all come out empty are dropped; in a kept row, empty cells
            // still get their element.
            var rows = sheet.Rows.Skip(_startParameterIndex + 1)
                .Select(row => columns.ConvertAll(column => new XElement(column.CategoryName, ValueOf(row[column.Index]))))
                .Where(static cells => cells.Exists(static cell => cell.Value.Length > 0))
                .Select(static cells => new XElement("row", cells));
            var document = new XDocument(new XDeclaration("1.0", "UTF-8", null), new XElement("rows", rows));
            AppendText?.Invoke($"Convert {sheet.Name} complete !");
            Directory.CreateDirectory(OutputPath);
            document.Save(Path.Combine(OutputPath, $"{sheet.Name}.xml"));
        }
        catch (Exception exception)
        {
            // Every failure becomes one exception type that names the sheet and keeps the cause
            // inside.
            throw new InvalidOperationException(exception.Message + sheet.Name, exception);
        }
    }

    /// <summary>Remarks and single blanks are nothing.</summary>
    private static string ValueOf(string cell) => cell.StartsWith('!') || (cell.Length == 1 && char.IsWhiteSpace(cell[0])) ? "" : cell;

    private IEnumerable<Sheet> ReadSheets()
    {
        // As this is an iterator, the check runs when the loop asks for the first sheet, not at
        // the call.
        if (_excelReader is not { } reader)
            throw new InvalidOperationException("No workbook is open.");
        do
        {
            var rows = new List<string[]>();
            // The invariant culture keeps 1.5 as "1.5" on every machine.
            while (reader.Read())
                rows.Add([.. Enumerable.Range(0, reader.FieldCount).Select(i => System.Convert.ToString(reader.GetValue(i), CultureInfo.InvariantCulture) ?? "")]);
            yield return new Sheet(reader.Name, rows);
        }
        while (reader.NextResult());
    }

    [GeneratedRegex("[가-힣]")]
    private static partial Regex Korean { get; }

    [GeneratedRegex("^[a-zA-Z_]")]
    private static partial Regex ColumnName { get; }

    [GeneratedRegex(@"\s")]
    private static partial Regex Blanks { get; }

    /// <summary>
    /// The list compares by reference, so sheets of equal name remain separate dictionary keys.
    /// </summary>
    private sealed record Sheet(string Name, List<string[]> Rows);
}
