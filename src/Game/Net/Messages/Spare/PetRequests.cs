/*
 * Sends pet serial codes under the keys serialCode1 to serialCode20, with 0 where the list is
 * shorter, and declares the lists of inserted, updated and deleted objects.
 */
namespace Quellmoor.Game;

/// <summary>Combines pets into better ones.</summary>
public sealed class NetMixPetMultiple : NetRequest<NetMixPetMultiple>
{
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>Takes at most twenty things.</summary>
    public void Send(IReadOnlyList<long> in_serialCodes, Action<NetMixPetMultiple> callback) =>
        Send("mixPetMultiple", callback, SerialCodes.Number(in_serialCodes, 1));
}
