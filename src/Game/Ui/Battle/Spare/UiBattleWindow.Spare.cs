namespace Quellmoor.Game;

public sealed partial class UiBattleWindow
{
    public bool IsFolded => _mainBottomBar?.IsFolded == true;

    /// <summary>Folds the menu at the foot.</summary>
    public SceneObject ButtonFold => _groupHideEquip[0];

    /// <summary>The challenge counts as lost.</summary>
    public void OnClickExitChallenge() => BattleEnd.Schedule<StageFailSystem>(GameUtil.EmptyGuid);

    public void OnClickDungeon() => UIManager.Instance.OpenWindow<UiDungeonListPopupWindow>();

    public void OnClickCollectionStage() => UIManager.Instance.OpenWindow<UiCollectionBookPopupWindow>();
}
