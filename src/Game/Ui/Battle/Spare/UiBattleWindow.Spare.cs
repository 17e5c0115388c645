namespace Quellmoor.Game;

public sealed partial class UiBattleWindow
{
    public bool IsFolded => _mainBottomBar?.IsFolded == true;

    /// <summary>Folds the menu at the foot.</summary>
    public SceneObject ButtonFold => _groupHideEquip[0];
}
