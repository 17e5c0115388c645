namespace Quellmoor.Game;

/// <summary>What every window can be asked.</summary>
public interface IWindow
{
    void Open();
    void Quit();

    /// <summary>Something changed under it; it shows what holds now.</summary>
    void RefreshWindow();

    /// <summary>By itself, or together with everything it lies in.</summary>
    bool IsOpen(bool isSelf);
}

/// <summary>Covers the battle and the full-screen window below it.</summary>
public interface IFullScreen
{
    /// <summary>Lowers the sounds of the battle that it covers.</summary>
    bool RequireHalfMute() => false;

    /// <summary>What happens in it is so great that it lowers them even where the battle is seen beside it.</summary>
    bool HasShow() => false;

    /// <summary>What was changed in it makes the fighters stronger as soon as it closes.</summary>
    bool RequireApplyCharacterStat() => false;
}

/// <summary>Rises into place and sinks away, above the others of its canvas.</summary>
public interface IModalWindow;

/// <summary>The back key closes it.</summary>
public interface IAddToEscape;

/// <summary>The back key does nothing while it is open.</summary>
public interface IBlockEscape;

/// <summary>Stays open when groups of windows are closed, unless they are forced.</summary>
public interface IDontForcedQuit;

/// <summary>Shows how a fight or a call ended: news waits until the player has seen that.</summary>
public interface IOutcome;

/// <summary>What it changed shows in the full-screen window below it.</summary>
public interface IQuitRefresh;

/// <summary>Serves other windows and is never the current one.</summary>
public interface IAssistantWindow;

/// <summary>Needs the room above the tabs of the bottom bar for itself.</summary>
public interface IBottomRemoveWindow;

/// <summary>Turns to what a mission is about, however the player has left it.</summary>
public interface ITutorialChangeTabWindow : IWindow
{
    void TutorialChangeTab(int targetIdx, int purposeIdx);
}
