namespace Quellmoor.Game;

/// <summary>Beside the way into another battle: while the boss of the road can be challenged, leaving gives that away.</summary>
public sealed class UiBossNote : Component
{
    private SceneObject _objectBossNote;

    protected override void OnEnabled() => _objectBossNote.SetActive(Battles.IsOnStage && UiBattleWindow.Instance!.IsReadyBoss);
}
