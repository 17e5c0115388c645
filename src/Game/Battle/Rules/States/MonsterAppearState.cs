namespace Quellmoor.Game;

/// <summary>A monster comes up.</summary>
public sealed class MonsterAppearState : EntityState
{
    public MonsterAppearState() => _order = 1;

    public string GetAnimationName() => "appear";
}
