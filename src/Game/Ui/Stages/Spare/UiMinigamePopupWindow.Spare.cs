/*
 * Sets the window's index and step directly, without checks or redrawing.
 */
namespace Quellmoor.Game;

public sealed partial class UiMinigamePopupWindow
{
    public void SetCurrent(int index) => _currentIndex = index;

    public void SetStep(int step) => _currentStep = step;
}
