/*
 * Converts small workbooks, written by hand as zipped XML, and compares the files that come out.
 * Save builds the workbook in a temporary folder; a DataParser then opens it, parses it and
 * converts it, in that order. xUnit creates the class anew for each test, so each has its own
 * folder, which Dispose deletes.
 */
using System.IO.Compression;
using System.Xml.Linq;
using XmlConverter;

namespace Quellmoor.Content.Tests;

public sealed class WorkbookTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("workbook").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Sheets_become_files_without_remarks_and_empty_rows()
    {
        // In Hero the names stand in the third row. "my name" loses its blank, the columns "!note"
        // and "2nd" vanish, the row without idx is dropped and a lone blank becomes empty text.
        // The other two sheets must give no file.
        var book = Save(
            ("Hero", [["notes"], [], ["idx", "my name", "!note", "2nd"], ["1", "Linnea", "x", "y"], ["", "!later", "x"], ["2", " ", "x"]]),
            ("메모", [[], [], ["idx"], ["1"]]),
            ("Short", [["idx"], ["1"]]));
        using var parser = new DataParser(folder);
        parser.Open(book);
        parser.DataParse();
        parser.ConvertXml();
        Assert.Equal(["Hero.xml"], Directory.GetFiles(folder, "*.xml").Select(Path.GetFileName));
        Assert.Equal("<rows><row><idx>1</idx><myname>Linnea</myname></row><row><idx>2</idx><myname></myname></row></rows>",
            XDocument.Load(Path.Combine(folder, "Hero.xml")).Root!.ToString(SaveOptions.DisableFormatting));
    }

    [Fact]
    public void What_is_no_workbook_is_named()
    {
        var file = Path.Combine(folder, "table.csv");
        File.WriteAllText(file, "idx");
        using var parser = new DataParser(folder);
        Assert.Contains("table.csv", Assert.Throws<InvalidDataException>(() => parser.Open(file)).Message);
    }

    private string Save(params (string Name, string[][] Rows)[] sheets)
    {
        const string Main = "http://schemas.openxmlformats.org/spreadsheetml/2006/main";
        const string Links = "http://schemas.openxmlformats.org/officeDocument/2006/relationships";
        var file = Path.Combine(folder, "book.xlsx");
        // Disposed when Save returns, which writes the zip's directory; the caller therefore gets
        // a complete file.
        using var zip = ZipFile.Open(file, ZipArchiveMode.Create);
        Write("[Content_Types].xml", """<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types"/>""");
        Write("_rels/.rels", """<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">"""
            + $"""<Relationship Id="r" Type="{Links}/officeDocument" Target="xl/workbook.xml"/></Relationships>""");
        // The ids s0, s1 and so on must match those in the relationships below, which lead to
        // worksheets/0.xml and onward. sheetId counts from 1.
        var list = string.Concat(sheets.Select((sheet, i) => $"""<sheet name="{sheet.Name}" sheetId="{i + 1}" r:id="s{i}"/>"""));
        Write("xl/workbook.xml", $"""<workbook xmlns="{Main}" xmlns:r="{Links}"><sheets>{list}</sheets></workbook>""");
        var links = string.Concat(sheets.Select((_, i) => $"""<Relationship Id="s{i}" Type="{Links}/worksheet" Target="worksheets/{i}.xml"/>"""));
        Write("xl/_rels/workbook.xml.rels", $"""<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">{links}</Relationships>""");
        for (var i = 0; i < sheets.Length; i++)
        {
            // Row 0, column 1 becomes cell B1. The letter is plain arithmetic, so a row may have
            // up to 26 cells, and texts go in unescaped, so they must be valid XML. Without
            // xml:space the cell with a lone blank could lose it.
            var rows = string.Concat(sheets[i].Rows.Select((row, y) => $"""<row r="{y + 1}">{string.Concat(row.Select((cell, x) =>
                $"""<c r="{(char)('A' + x)}{y + 1}" t="inlineStr"><is><t xml:space="preserve">{cell}</t></is></c>"""))}</row>"""));
            Write($"xl/worksheets/{i}.xml", $"""<worksheet xmlns="{Main}"><sheetData>{rows}</sheetData></worksheet>""");
        }
        return file;

        void Write(string path, string text)
        {
            // Has to be closed before the next entry: an archive in Create mode allows one open
            // entry at a time.
            using var writer = new StreamWriter(zip.CreateEntry(path).Open());
            writer.Write(text);
        }
    }
}
