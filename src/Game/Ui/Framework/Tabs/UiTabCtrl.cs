/*
 * Select gives the text one of two colours and shows or hides the extra objects along with it.
 * Text and objects may each be missing, and that half is then skipped.
 */
namespace Quellmoor.Game;

/// <summary>How a tab looks while it is chosen.</summary>
public sealed partial class UiTabCtrl : Component
{
    private RichText? textColorTarget;
    private Color colorSelected = Color.White;
    private Color colorNotSelected = new(0.5f, 0.5f, 0.5f);
    private SceneObject[]? selectedObjects;

    public void Select(bool bSelect)
    {
        if (textColorTarget.IsAlive())
            textColorTarget.Color = bSelect ? colorSelected : colorNotSelected;
        foreach (var shown in selectedObjects ?? [])
            shown.SetActive(bSelect);
    }

    public void SetText(string text)
    {
        if (textColorTarget.IsAlive())
            textColorTarget.Text = text;
    }
}
