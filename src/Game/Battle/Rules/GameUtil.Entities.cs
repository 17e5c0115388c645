namespace Quellmoor.Game;

public static partial class GameUtil
{
    /// <summary>The player at this computer, its heroes and pets, and all that they made.</summary>
    public static bool IsDamageByClientEntity(uint guid)
    {
        if (GM.GetWorld() == null || GM.FindEntity(guid) is not { } entity)
            return false;
        var client = GM.GetContexts().Player.ClientGuid;
        var owner = entity.GetInfo().OwnerGuid;
        return client != EmptyGuid && (owner == client || GM.FindEntity(owner)?.GetInfo().ParentGuid == client);
    }
}
