using System.Collections;

namespace Quellmoor.Game;

/// <summary>Another battle takes the place of this one, behind its last picture.</summary>
public sealed partial class UiBattleWindow
{
    private const float CoverSeconds = 0.2f;
    private const float CoveredSeconds = 0.1f;

    /// <summary>Seconds for which the cover waits for pictures of the new place that are still being read.</summary>
    private const float MostPatience = 3;

    /// <summary>Until the new place stands and was drawn: only then it asks for its pictures. Slow computers need seconds for so many.</summary>
    private const int FramesToAsk = 3;

    private Image _coverPanel;
    private Routine? _refreshWorldCoroutine;

    public bool IsInRefreshWorld => _refreshWorldCoroutine is { IsRunning: true };

    /// <summary>The stage has changed. One reload at a time, unless a newer one has to take its place.</summary>
    public void RefreshWorld(bool forced)
    {
        if (forced)
            HaltRefreshWorld();
        if (!IsInRefreshWorld)
            _refreshWorldCoroutine = CoroutineManager.Instance.StartRoutine(RefreshWorldCoroutine());
    }

    public void HaltRefreshWorld()
    {
        _refreshWorldCoroutine?.Stop();
        _refreshWorldCoroutine = null;
    }

    private IEnumerator RefreshWorldCoroutine()
    {
        yield return Wait.EndOfFrame;   // until then the camera has not followed the party
        var isIdleStage = IsIdleStage;
        GM.Instance?.SetFinishGame();
        ClosePause();
        ShowCover();
        GM.DestroyWorld();
        ClearDisplays();
        if (!isIdleStage)
            _uiFloatingReward.Clear();
        GM.CreateWorld(CreateGameType);
        ShowStage();
        if (isIdleStage)
            _uiFloatingReward.Initialize();
        PlaceBottom();
        OpenBottomBar();
        yield return Wait.Seconds(CoveredSeconds);
        for (var frame = 0; frame < FramesToAsk; frame++)
            yield return null;
        for (var waited = 0f; waited < MostPatience && Sprites.AreBeingRead; waited += Clock.Delta)
            yield return null;
        _coverPanel.Fade(0, CoverSeconds);
        yield return Wait.Seconds(CoverSeconds);
        HideCover();
    }

    /// <summary>What is only half built when another battle is wanted is never seen.</summary>
    private void ShowCover()
    {
        Tweens.Kill(_coverPanel);
        _coverPanel.Owner.SetActive(true);
        _coverPanel.Texture ??= Display.TakeWorld();
        _coverPanel.Color = _coverPanel.Texture is null ? Color.Black : Color.White;
    }

    private void HideCover()
    {
        Tweens.Kill(_coverPanel);
        _coverPanel.Owner.SetActive(false);
        _coverPanel.Texture?.Destroy();
        _coverPanel.Texture = null;
    }

    /// <summary>Who was shown belongs to a battle that is gone.</summary>
    private void ClearDisplays()
    {
        _battleHudDictionary.Clear();
        _playerHudDictionary.Clear();
        _arenaHudDictionary.Clear();
        _stageTopInfo.Clear();
        _skillCutscene.Clear();
    }
}
