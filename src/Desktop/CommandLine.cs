/*
 * Turns the words of the command line into one object that the launcher then only reads. Read
 * walks the words once and hands each option to Take, which fetches a value only if the option
 * needs one and sends the harder ones through a Read method of their own. Failures in the text of
 * a value leave as a FormatException that names the option, and Launcher.Run answers that with a
 * usage error. An option that is absent keeps its default, mostly null, and the launcher decides
 * what that means; one given twice keeps the later value.
 */
using System.Globalization;
using System.Net;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>What the person who started the program asked for.</summary>
public sealed record CommandLine
{
    /// <summary>Pixels. More than any screen has.</summary>
    private const int LongestSide = 8192;

    /// <summary>
    /// Both years count, and they are compared after the change to UTC: 1970-01-01T00:30+01:00
    /// becomes 23:30 on the last day of 1969 and is refused.
    /// </summary>
    private const int FirstYear = 1970, LastYear = 2100;

    /// <summary>
    /// Written by hand, apart from the switch in Take: an option that is added or renamed there
    /// must be changed here, too.
    /// </summary>
    public const string Help = """
        Quellmoor

          --window CLASS        opens one window over a sample account; CLASS:empty, :locked and :done show its other states;
                                CLASS,CLASS,... takes a picture of each, all or all:empty one of every window;
                                names the texts that have no room
          --battle STAGE        opens straight in a battle; also of the kinds arena, coop, guild_war, raid and town;
                                STAGE:boss meets the boss of a stage of the road; costume is an empty place for clothes
          --heroes N,N,...      who fights there, by their numbers in content/tables/Hero.tsv; six at most
          --headless            runs without a window, as fast as it can
          --ticks N             ends a battle after so many ticks and tells what it cost
          --again               begins a battle with others anew when it has ended; without a window
          --seed S              gives the rules their first random number
          --screenshot FILE     writes what the window shows, then quits
          --after SECONDS       when to write it (default 1); counts from when the window is there
          --size WxH            size of the window; --headless fights as in one of that size
          --screen KIND         phone, notch or tablet: tries how such a screen looks
          --language CODE       KR, EN, CNS, CNT, JP, ID, VN or PH
          --data FOLDER         keeps saves and options there
          --now TIME            begins at this time, here and on the small server: 08:59, or 2026-12-24T23:59 (UTC)
          --server HOST:PORT    plays on another server; copy Keys/connection.json from its data folder into that of the game first
          --serve [ADDRESS]     the small server alone; at 0.0.0.0:7777 other computers reach it, too
          --developer           adds a console with commands, speeds and shapes; the small server obeys its commands
          --help                this text
        """;

    public string? Window { get; private set; }

    /// <summary>The windows to be shown; several have commas between them.</summary>
    public string[] Windows => Window?.Split(',') ?? [];

    /// <summary>The number of a stage, or the name of another kind of battle.</summary>
    public string? Battle { get; private set; }

    /// <summary>Who fights, by their numbers; none is the usual party.</summary>
    public int[]? Heroes { get; private set; }

    public bool IsHeadless { get; private set; }

    /// <summary>
    /// Null lets a battle without a window run for the launcher's own number of ticks, and a window
    /// run on without a report.
    /// </summary>
    public int? Ticks { get; private set; }

    /// <summary>
    /// The launcher heeds it only without a window and with a battle named; it then also doubles
    /// the frames that the ticks allow.
    /// </summary>
    public bool IsAgain { get; private set; }

    public int Seed { get; private set; }

    public string? Screenshot { get; private set; }

    /// <summary>
    /// Seconds. With a window named they count from LiveWindow.ShownAt, otherwise from zero on the
    /// game's clock.
    /// </summary>
    public float After { get; private set; } = 1;

    /// <summary>
    /// Null leaves the choice to the launcher: 540 by 960 for a picture, otherwise the best size
    /// for the screen.
    /// </summary>
    public (int Width, int Height)? Size { get; private set; }

    public ScreenKind? Screen { get; private set; }

    public LANGUAGE_TYPE? Language { get; private set; }

    public string? Data { get; private set; }

    /// <summary>
    /// In UTC. The launcher turns it into a distance from the present, so time goes on from there.
    /// </summary>
    public DateTime? Now { get; private set; }

    /// <summary>The address of another server, which ends in a slash.</summary>
    public string? Server { get; private set; }

    public bool Serves { get; private set; }

    /// <summary>Where the small server listens, if not only for this computer.</summary>
    public IPEndPoint? Place { get; private set; }

    public bool IsDeveloper { get; private set; }

    /// <summary>
    /// Looked at only after all words are read, so a mistake elsewhere on the line is reported
    /// instead of the help.
    /// </summary>
    public bool WantsHelp { get; private set; }

    /// <summary>Reads the options; one that is unknown or incomplete is a mistake that is named.</summary>
    public static CommandLine Read(IReadOnlyList<string> words)
    {
        var line = new CommandLine();
        for (var i = 0; i < words.Count; i++)
        {
            var option = words[i];
            // Moves the loop's own index, so the word taken as a value is not read again as an
            // option. It takes whatever comes next, even a word with a dash, as a negative number
            // needs.
            string Value() => ++i < words.Count ? words[i] : throw new FormatException("a value is missing");
            try
            {
                // hasValue is worked out before Take can move the index. It only looks ahead, for
                // an option whose value may be left out.
                line.Take(option, Value, hasValue: i + 1 < words.Count && !words[i + 1].StartsWith('-'));
            }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                // A number too large for an int throws OverflowException; it becomes a
                // FormatException here because the launcher catches no other kind.
                throw new FormatException($"{option}: {exception.Message}");
            }
        }
        return line;
    }

    private void Take(string option, Func<string> value, bool hasValue)
    {
        switch (option)
        {
            case "--window": Window = value(); break;
            case "--battle": Battle = value(); break;
            case "--heroes": Heroes = [.. value().Split(',').Select(static hero => int.Parse(hero, CultureInfo.InvariantCulture))]; break;
            case "--headless": IsHeadless = true; break;
            case "--ticks": Ticks = int.Parse(value(), CultureInfo.InvariantCulture); break;
            case "--again": IsAgain = true; break;
            case "--seed": Seed = int.Parse(value(), CultureInfo.InvariantCulture); break;
            case "--screenshot": Screenshot = value(); break;
            case "--after": After = float.Parse(value(), CultureInfo.InvariantCulture); break;
            case "--size": Size = ReadSize(value()); break;
            case "--screen": Screen = ReadScreen(value()); break;
            case "--language": Language = ReadLanguage(value()); break;
            case "--data": Data = value(); break;
            case "--now": Now = ReadTime(value()); break;
            case "--server": Server = ReadServer(value()); break;
            case SmallServer.Option: (Serves, Place) = (true, hasValue ? ReadPlace(value()) : null); break;
            case SmallServer.DeveloperOption: IsDeveloper = true; break;
            case "--help" or "-h": WantsHelp = true; break;
            default: throw new FormatException("there is no such option; --help lists them");
        }
    }

    /// <summary>
    /// TryParse would also take a number for a name, hence the look at the first character. It
    /// comes last, as an empty code has none and has already failed by then.
    /// </summary>
    private static LANGUAGE_TYPE ReadLanguage(string code) =>
        Enum.TryParse<LANGUAGE_TYPE>(code, ignoreCase: true, out var language) && language < LANGUAGE_TYPE.MAX && !char.IsAsciiDigit(code[0])
            ? language
            : throw new FormatException("there is no such language");

    /// <summary>Reads a time. At the ends of time there is no yesterday or no tomorrow.</summary>
    private static DateTime ReadTime(string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal) is
        { Year: >= FirstYear and <= LastYear } time ? time : throw new FormatException($"the game knows the years {FirstYear} to {LastYear}");

    /// <summary>Reads an address. Only what stays on this computer goes unencrypted.</summary>
    private static string ReadServer(string text) => Uri.TryCreate($"http://{text}/", UriKind.Absolute, out var address)
        ? $"{(address.IsLoopback ? "http" : "https")}://{address.Host}:{address.Port}/"
        : throw new FormatException("a server looks like localhost:50000");

    /// <summary>
    /// An address without a port parses with port 0, which the check refuses. Names such as
    /// localhost do not parse; only numeric addresses do.
    /// </summary>
    private static IPEndPoint ReadPlace(string text) => IPEndPoint.TryParse(text, out var place) && place.Port > 0
        ? place
        : throw new FormatException("an address looks like 0.0.0.0:7777");

    /// <summary>
    /// TryParse accepts any number that fits, so IsDefined is needed to refuse those that belong to
    /// no kind.
    /// </summary>
    private static ScreenKind ReadScreen(string name) =>
        Enum.TryParse<ScreenKind>(name, ignoreCase: true, out var kind) && Enum.IsDefined(kind)
            ? kind
            : throw new FormatException("there are phone, notch and tablet");

    private static (int, int) ReadSize(string text)
    {
        var parts = text.Split('x');
        // TryParse gives letters, missing sides and numbers too large the same message as a side
        // of 0 or 8193. Only a small x divides: 1080X1920 stays one part and is refused.
        return parts.Length == 2 && int.TryParse(parts[0], out var width) && int.TryParse(parts[1], out var height)
            && width is > 0 and <= LongestSide && height is > 0 and <= LongestSide
            ? (width, height)
            : throw new FormatException($"a size looks like 1080x1920; a side has at most {LongestSide}");
    }
}
