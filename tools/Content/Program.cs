/*
 * Runs one command of the content tool, chosen by the shape of the arguments, and returns its exit
 * code. The culture is set before anything else; then Run matches the arguments and hands over to
 * the class that does the work, with the folder from ContentCache.Build where a command needs
 * built files. An InvalidDataException, even one wrapped in others, ends as a message on standard
 * error and code 1, while other exceptions pass through unhandled.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Quellmoor.Content;
using Quellmoor.Sounds;

const string help = """
    content                                builds what has changed and prints the folder with the whole content
    content check                          names what is wrong in the tables
    content untranslated FOLDER            writes the texts that other languages still say in English, a file each
    content templates                      names what is wrong in the templates of windows
    content sheets FOLDER                  writes pages with all pictures, for looking
    content strip FIGURE ANIMATION FOLDER  every frame of one animation, large
    content pieces ATLAS FOLDER            every picture of an atlas as a file of its own
    content glyphs FOLDER GLYPH ...        numbers the parts of icon shapes, to write new recipes
    content icon FILE                      draws the icon of the program for Windows
    content sounds FOLDER [NAME ...]       renders and measures music and effects, draws scores and spectra
    """;

// Texts with numbers are looked up in other languages: a decimal comma must not get in.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// A message such as "a.txt:12: bad" is printed as "a.txt(12): error : bad"; one that does not
// begin with a file and a line number stays as it is.
try
{
    return Run();
}
catch (Exception exception) when (FaultIn(exception) is { } fault)
{
    // So written, a build shows it among its errors.
    Console.Error.WriteLine(Regex.Replace(fault.Message, @"^(\S+):(\d+):? ", "$1($2): error : "));
    return 1;
}

// Follows the inner exceptions down to the first InvalidDataException, because static initialisers
// and parallel work throw theirs wrapped. Null means there is none, and then the filter does not
// catch.
static InvalidDataException? FaultIn(Exception? exception) =>
    exception is null ? null : exception as InvalidDataException ?? FaultIn(exception.InnerException);

static int Tell(Func<IEnumerable<string>> check)
{
    // ToList runs the whole check before a line is printed, so a check that throws midway shows
    // none of its own findings.
    var faults = check().ToList();
    faults.ForEach(Console.Error.WriteLine);
    return faults.Count;
}

int Run()
{
    switch (args)
    {
        case []:
            Console.WriteLine(ContentCache.Build());
            return 0;
        case ["check"]:
            var tables = new Tables();
            // Each speaks before the next begins, which may fail for the same reason.
            Func<IEnumerable<string>>[] checks =
            [
                () => TableCheck.Run(tables),
                () => NameCheck.Run(tables, ContentCache.Build()),
                () => IconUse.FindUnused(tables).Select(static icon => $"tools/Kit/Icons/Recipes: nothing shows {icon}"),
                () => Translations.Check(tables),
            ];
            // Sum calls Tell for each check in turn and does not stop at the first faults, so one
            // run shows the findings of them all.
            return checks.Sum(Tell) == 0 ? 0 : 1;
        case ["untranslated", var folder]:
            Translations.WriteMissing(new Tables(), folder);
            return 0;
        case ["templates"]:
            var findings = TemplateCheck.Run(ContentCache.Build());
            findings.ForEach(Console.WriteLine);
            // Every finding is printed, but only those with ": error" in them make the command
            // fail.
            return findings.Exists(static finding => finding.Contains(": error")) ? 1 : 0;
        case ["sheets", var folder]:
            Sheets.Write(ContentCache.Build(), folder);
            return 0;
        case ["strip", var figure, var animation, var folder]:
            Sheets.WriteStrip(ContentCache.Build(), figure, animation, folder);
            return 0;
        case ["pieces", var atlas, var folder]:
            Sheets.WritePieces(ContentCache.Build(), atlas, folder);
            return 0;
        case ["glyphs", var folder, .. var glyphs]:
            Sheets.WriteGlyphs(glyphs, folder);
            return 0;
        case ["icon", var file]:
            ProgramIcon.Write(file);
            return 0;
        case ["sounds", var folder, .. var names]:
            Report.Write(folder, names);
            return 0;
        // A known command with the wrong number of arguments ends here too, as the patterns match
        // the whole list.
        default:
            Console.Error.WriteLine(help);
            return 1;
    }
}
