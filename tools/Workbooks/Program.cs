/*
 * Runs DataParser once from the command line and reports through the exit code: 0 when done, 1 for
 * a caught failure, 2 for wrong usage.
 */
using System.Diagnostics;
using XmlConverter;

// Matches exactly two arguments and names them.
if (args is not [var workbook, var folder])
{
    Console.Error.WriteLine("workbooks WORKBOOK FOLDER    writes each sheet of a workbook as an XML file");
    return 2;
}
using var parser = new DataParser(folder);
parser.AppendText += Console.WriteLine;
// Progress goes to standard output, failures to standard error.
try
{
    parser.Open(workbook);
    parser.DataParse();
    parser.ConvertXml();
}
catch (Exception exception) when (exception is IOException or InvalidOperationException or InvalidDataException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
// Whoever sits before a screen wants to see what came out.
if (Environment.UserInteractive && !Console.IsOutputRedirected)
    Process.Start(new ProcessStartInfo(Path.GetFullPath(folder)) { UseShellExecute = true })?.Dispose();
return 0;
