namespace Quellmoor.Game;

/// <summary>What the player has said and nobody may have heard.</summary>
public sealed partial class ChattingManager
{
    /// <summary>Lines that have not come back from the server yet, as all do.</summary>
    private readonly List<string> _unheard = [];

    private string _lostWords = "";

    public void NoteSaid(string text) => _unheard.Add(text.Trim());

    /// <summary>Lines are answered in their order: those before it were refused.</summary>
    public void NoteHeard(string text) => _unheard.RemoveRange(0, _unheard.IndexOf(text.Trim()) + 1);

    /// <summary>Over the next connection none of them comes back.</summary>
    public void LoseUnheard()
    {
        _lostWords = string.Join(' ', _unheard.Prepend(_lostWords)).Trim();
        _unheard.Clear();
    }

    /// <summary>Gives the player's words back that were lost with a connection, once.</summary>
    public string TakeLostWords()
    {
        var words = _lostWords;
        _lostWords = "";
        return words;
    }
}
