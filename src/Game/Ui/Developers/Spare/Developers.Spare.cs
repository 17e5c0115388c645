/*
 * Sets the FPS overlay's visibility outright, whereas ToggleGUIEnabled flips it.
 */
namespace Quellmoor.Game;

public sealed partial class UiCheatCommand
{
    public sealed partial class SimpleFPSCounter
    {
        public void SetGUIEnabled(bool enabled) => guiEnabled = enabled;
    }
}
