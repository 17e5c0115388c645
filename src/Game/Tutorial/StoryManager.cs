namespace Quellmoor.Game;

/// <summary>Plays the stories of the stages.</summary>
public sealed class StoryManager : MonoSingleton<StoryManager>
{
    /// <summary>0 is none.</summary>
    private int _currentStageIdx;

    /// <summary>The story waits until the stage is quiet.</summary>
    private bool _isWaitIdleReady;

    /// <summary>Those who play in it may fight.</summary>
    private bool _isBattleMode;

    /// <summary>Meanwhile nobody is hurt in earnest.</summary>
    public static bool IsOnStory => !IsNull() && Instance._currentStageIdx != 0 && !Instance._isWaitIdleReady;

    /// <summary>It goes on when no new monsters come.</summary>
    public static bool IsWaitIdleReady => !IsNull() && Instance._isWaitIdleReady;

    /// <summary>Nobody looks for enemies.</summary>
    public static bool IsPeaceMode => IsOnStory && !Instance._isBattleMode;

    public void SetCurrentStage(int stageIdx, bool isWaitIdleReady)
    {
        _currentStageIdx = stageIdx;
        _isWaitIdleReady = isWaitIdleReady;
    }

    public void ReadyStageIdle() => _isWaitIdleReady = false;

    public void EndStory() => SetCurrentStage(0, false);

    public void SetBattleMode(bool isBattleMode) => _isBattleMode = isBattleMode;
}
