namespace Quellmoor.Game;

/// <summary>What the player has to do with others.</summary>
public sealed partial class UserManager
{
    public ContentsInfo ContentsInfo { get; } = new();
}
