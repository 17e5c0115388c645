using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using System.Threading.Channels;

namespace Quellmoor.Engine;

/// <summary>The kinds of log entries.</summary>
public enum LogType
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

/// <summary>One line of the log with the place it came from.</summary>
public readonly record struct LogEntry(string Message, string StackTrace, LogType Type);

/// <summary>The program's log: written to standard error and told to receivers on the main thread.</summary>
public static class Log
{
    private const int MostNoted = 1000, MostWaiting = 1000;

    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(1);

    /// <summary>The newest, for the next frame. A server has none.</summary>
    private static readonly ConcurrentQueue<LogEntry> waiting = new();

    /// <summary>For standard error. A console takes nothing while somebody marks text in it: what finds no room here is left out.</summary>
    private static readonly Channel<string> lines = Channel.CreateBounded<string>(MostWaiting);

    private static readonly HashSet<LogEntry> noted = [];

    static Log()
    {
        var writer = new Thread(WriteLines) { IsBackground = true, Name = nameof(Log) };
        writer.Start();
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            lines.Writer.TryComplete();
            writer.Join(farewell);
        };
        AppDomain.CurrentDomain.UnhandledException += static (_, e) => Exception((Exception)e.ExceptionObject);
        TaskScheduler.UnobservedTaskException += static (_, e) =>
        {
            // The system's own sockets leave such tasks behind when a connection ends.
            if (e.Exception.InnerException is not SocketException)
                Exception(e.Exception);
        };
    }

    /// <summary>Gets every entry, on the main thread.</summary>
    public static event Action<LogEntry>? Received;

    /// <summary>Keeps what went wrong, for whoever is asked about it later.</summary>
    public static NoteFile? Notes { get; set; }

    public static void Info(string message) => Write(new LogEntry(message, "", LogType.Log));

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Warning(string message) => Write(new LogEntry(message, Trace(), LogType.Warning));

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Error(string message) => Write(new LogEntry(message, Trace(), LogType.Error));

    /// <summary>Notes an exception, with what was said and where it happened apart: the same error may name another thing each time.</summary>
    public static void Exception(Exception exception) =>
        Write(new LogEntry(MessagesOf(exception), PlacesOf(exception), LogType.Exception), exception.ToString());

    internal static void Deliver()
    {
        while (waiting.TryDequeue(out var entry))
        {
            try
            {
                Received?.Invoke(entry);
            }
            catch (Exception exception)
            {
                // Not into the log: a receiver that always fails would feed itself for ever.
                lines.Writer.TryWrite($"{exception}");
            }
        }
    }

    /// <summary>Begins with who called <see cref="Warning"/> or <see cref="Error"/>: none of the three may become part of its caller.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static string Trace() => new StackTrace(2, false).ToString();

    private static string MessagesOf(Exception exception) =>
        $"{exception.GetType().Name}: {exception.Message}{(exception.InnerException is { } cause ? $" <- {MessagesOf(cause)}" : "")}";

    private static string PlacesOf(Exception exception) =>
        $"{exception.StackTrace}{(exception.InnerException is { } cause ? $"\n{PlacesOf(cause)}" : "")}";

    private static void Write(LogEntry entry, string? text = null)
    {
        lines.Writer.TryWrite($"{entry.Type}: {text ?? entry.Message}");
        waiting.Enqueue(entry);
        while (waiting.Count > MostWaiting)
            waiting.TryDequeue(out _);
        if (entry.Type != LogType.Log && Notes is { } notes && IsNew(entry))
            notes.Add(string.Create(CultureInfo.InvariantCulture, $"""
                {Clock.LocalNow:yyyy-MM-dd HH:mm:ss} {Device.ProductName} {Device.Version}, {Device.SystemText} {Device.Graphics.Card}
                {entry.Type}: {entry.Message}
                {entry.StackTrace.TrimEnd()}

                """));
    }

    /// <summary>Runs in a thread of its own: nobody else waits for the console.</summary>
    private static void WriteLines()
    {
        foreach (var line in lines.Reader.ReadAllAsync().ToBlockingEnumerable())
        {
            try
            {
                Console.Error.WriteLine(line);
            }
            catch (IOException)
            {
                // It goes into a file, and the disk is full.
            }
        }
    }

    /// <summary>
    /// Whether it is to be noted: what happens in every frame is noted once. A server that runs for months forgets what it has noted.
    /// </summary>
    private static bool IsNew(LogEntry entry)
    {
        lock (noted)
        {
            if (noted.Count == MostNoted)
                noted.Clear();
            return noted.Add(entry);
        }
    }
}
