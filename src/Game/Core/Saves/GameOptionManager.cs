namespace Quellmoor.Game;

/// <summary>Writes changed options to the disk every few seconds instead of at every change.</summary>
public sealed class GameOptionManager : MonoSingleton<GameOptionManager>
{
    private const float PLAYER_PREFS_SAVE_SECONDS = 10;

    private bool _requireSave;
    private float _untilSaved;

    public void SetSave() => _requireSave = true;

    /// <summary>Writes what was changed at once: a window with options closes.</summary>
    public void Save()
    {
        if (!_requireSave)
            return;
        _requireSave = false;
        Preferences.Flush();
    }

    protected override void OnFrame()
    {
        _untilSaved -= Clock.Delta;
        if (_untilSaved >= 0)
            return;
        Save();
        _untilSaved = PLAYER_PREFS_SAVE_SECONDS;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Save();
    }
}
