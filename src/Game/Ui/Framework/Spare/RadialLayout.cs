namespace Quellmoor.Game;

/// <summary>Puts its children on a circle, such as the prizes of a wheel.</summary>
public sealed class RadialLayout : RadialGroup
{
    /// <summary>The radius.</summary>
    public float fDistance { get => Distance; set => Distance = value; }
}
