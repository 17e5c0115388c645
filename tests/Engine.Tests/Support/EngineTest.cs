namespace Quellmoor.Engine.Tests;

/// <summary>A fresh engine on clocks that the test moves; afterwards nothing is left of it.</summary>
public abstract class EngineTest : IDisposable
{
    private readonly List<LogEntry> errors = [];

    protected EngineTest()
    {
        Log.Deliver();   // what tests without this base left
        Clock.Source = Time = new ManualClock();
        Clock.TimeScale = 1;
        Log.Received += Note;
    }

    protected ManualClock Time { get; }

    /// <summary>Errors and exceptions logged since the start of the test.</summary>
    protected IReadOnlyList<LogEntry> Errors
    {
        get
        {
            Log.Deliver();
            return errors;
        }
    }

    public virtual void Dispose()
    {
        Scenes.Clear();
        Log.Deliver();
        Log.Received -= Note;
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs frames of the given length.</summary>
    protected void Frames(int count, float seconds = 1f / 60)
    {
        for (var i = 0; i < count; i++)
        {
            Time.Advance(seconds);
            MainLoop.RunFrame();
        }
    }

    private void Note(LogEntry entry)
    {
        if (entry.Type is LogType.Error or LogType.Exception)
            errors.Add(entry);
    }
}
