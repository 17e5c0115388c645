namespace Quellmoor.Game;

/// <summary>Any window inside of an element of another one.</summary>
public static partial class UiUtil
{
    /// <summary>Opens it there.</summary>
    public static void SetDockPannel(UiTransform? transform, UiBaseWindow? pannel)
    {
        if (transform is null || pannel is null)
            return;
        pannel.Open();
        pannel.Owner.SetParent(transform.Owner);
        pannel.Owner.Ui.FillAnchors();
    }

    public static void SetUnDockPannel(UiBaseWindow pannel) => pannel.Quit();
}
