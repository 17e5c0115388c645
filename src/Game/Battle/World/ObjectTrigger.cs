namespace Quellmoor.Game;

/// <summary>A thing in the town that does something when the player stops beside it.</summary>
public sealed class ObjectTrigger : Component
{
    /// <summary>What it does.</summary>
    public enum Type
    {
        ROULETTE_DIALOG, GUILD_DIALOG,
    }

    private Type _triggerType;
    private float _distance;

    /// <summary>How near the player must stop, in world units.</summary>
    public float Distance => _distance;

    /// <summary>The distance is in world units.</summary>
    public void Initialize(Type type, float distance) => (_triggerType, _distance) = (type, distance);

    public void Trigger()
    {
        if (_triggerType == Type.ROULETTE_DIALOG)
            UiBattleWindow.Instance?.OnClickRoulette();
    }

    protected override void OnCreated()
    {
        if (GM.IsWorld<EntityTownWorld>())
            EntityTownWorld.objectTriggers.Add(this);
    }

    protected override void OnDestroyed() => EntityTownWorld.objectTriggers.Remove(this);
}
