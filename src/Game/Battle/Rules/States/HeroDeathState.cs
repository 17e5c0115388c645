namespace Quellmoor.Game;

/// <summary>A hero dies and lies on the field; it may come back.</summary>
public sealed class HeroDeathState : ActorDeathState
{
    public override void BeginState()
    {
        base.BeginState();
        LieDown();
        PlayOnce(GetAnimationName());
        if (GM.GetWorld()!.RevivesHeroes)
        {
            _entity.RemoveCameraTarget();
            if (GameUtil.IsClientEntity(_entity.GetInfo().ParentGuid))
                _entity.AddResurrection();
        }
        TellWorld();
    }
}
