namespace Quellmoor.Game;

/// <summary>The stages of the story, which go on by themselves.</summary>
public sealed class EntityStageWorld : EntityWorld
{
    public override BATTLE_TYPE BattleType => UserManager.Instance.StageInfo.BattleType;

    public override bool RevivesHeroes => true;

    public override void CreateActor() { }

    public override void CreateSystem() { }
}
