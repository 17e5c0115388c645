namespace Quellmoor.Game;

public sealed partial class UiMainBottomBar
{
    /// <summary>The field of the battle ends where the high form begins.</summary>
    public void SetCameraByBottomBar(bool cullViewport, bool noRealCull)
    {
        if (cullViewport)
            CameraEffectController.Instance.SetCameraBottomByRectTransform(_transInfoBar[OpenedIndex].Ui, 0, noRealCull);
        else
            CameraEffectController.Instance.SetCameraBottomByRectTransform(null, 0, false);
    }

    public void InitializeOrb()
    {
        SetActiveOrb();
        RefreshOrb(false);
    }
}
