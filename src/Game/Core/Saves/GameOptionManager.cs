namespace Quellmoor.Game;

/// <summary>Writes changed options to the disk every few seconds instead of at every change.</summary>
public sealed class GameOptionManager : MonoSingleton<GameOptionManager>
{
    private const float PLAYER_PREFS_SAVE_SECONDS = 10;

    private bool _requireSave;
    private float _deltaTime;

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
        _deltaTime -= Clock.Delta;
        if (_deltaTime >= 0)
            return;
        Save();
        _deltaTime = PLAYER_PREFS_SAVE_SECONDS;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Save();
    }
}
