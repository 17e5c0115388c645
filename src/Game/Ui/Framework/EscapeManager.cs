namespace Quellmoor.Game;

/// <summary>The back key does what was asked for last, and nothing else.</summary>
public sealed class EscapeManager : MonoSingleton<EscapeManager>, IDestructible
{
    private readonly List<Action> _escapeActions = [];

    /// <summary>Messages lie above all windows, whichever opened last.</summary>
    private readonly List<Action> _topActions = [];

    private readonly HashSet<string> _emptyEscapeAction = [];

    /// <summary>For when nothing was asked for.</summary>
    public Action? WayOut { get; set; }

    public void Add(Action action) => ListOf(action).Add(action);

    public void Delete(Action action) => ListOf(action).Remove(action);

    /// <summary>Until it is deleted the key does nothing, however often it was asked for.</summary>
    public void AddEmptyAction(string key) => _emptyEscapeAction.Add(key);

    public void DeleteEmptyAction(string key) => _emptyEscapeAction.Remove(key);

    /// <summary>Comes after all that are there already.</summary>
    public void AddBelow(Action action) => _escapeActions.Insert(0, action);

    protected override void OnFrame()
    {
        if (!Input.BackWentDown || Dropdown.CloseOpened())
            return;
        // What blocks the key lies below a message, all but the wait for the server.
        if (_topActions.LastOrDefault() is { } answer && !UiNetworkLoadingWindow.IsOpened)
            answer();
        else if (_emptyEscapeAction.Count == 0)
            (_escapeActions.LastOrDefault() ?? WayOut)?.Invoke();
    }

    private List<Action> ListOf(Action action) => action.Target is IStaticWindow ? _topActions : _escapeActions;
}
