namespace Quellmoor.Game;

/// <summary>A leader and those who keep their places around it.</summary>
public sealed partial class FormationMoveComponent : EntityComponent
{
    /// <summary>Where the formation heads, in degrees.</summary>
    public float DirectionAngle;

    /// <summary>The leader is moving.</summary>
    public bool IsEnable;

    public int LeaderIndex;

    private readonly List<Entity?> _members = [];

    /// <summary>The heroes by their place; none at the leader's own place and at empty ones.</summary>
    public List<Entity?> Members => _members;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.FormationMove;

    public override void OnAdd()
    {
        _members.Clear();
        IsEnable = false;
        DirectionAngle = 0;
        LeaderIndex = 0;
    }
}
