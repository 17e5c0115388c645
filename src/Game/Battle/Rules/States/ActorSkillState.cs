namespace Quellmoor.Game;

/// <summary>Keeps the place of skills among the states; the skill systems do the rest.</summary>
public sealed class ActorSkillState : EntityState
{
    public ActorSkillState() => _order = 3;
}
