/*
 * Lets other code read the id that SetInfo last put into the slot.
 */
namespace Quellmoor.Game;

public sealed partial class UiFriendSlot
{
    public long Pid => _pid;
}
