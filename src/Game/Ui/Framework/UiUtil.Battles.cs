namespace Quellmoor.Game;

/// <summary>What windows ask before they begin another battle.</summary>
public static partial class UiUtil
{
    /// <summary>An open result goes on to the next stage; whoever asked has to wait for that.</summary>
    public static bool IsOpenedStageResultWindow()
    {
        if (UIManager.Instance.FindOpenedWindow<UiStageResultWindow>() is not { } result)
            return false;
        result.OnClickNext();
        return true;
    }
}
