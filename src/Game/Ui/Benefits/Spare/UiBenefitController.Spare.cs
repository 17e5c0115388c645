/*
 * Makes slots from the pool, and gives those of _benefitSlots back before the list forgets them.
 */
namespace Quellmoor.Game;

public sealed partial class UiBenefitController
{
    public SceneObject? CreateBenefitDetailSlot() => _spawnPool.Spawn(nameof(UiBenefitDetailSlot));

    public void Clear()
    {
        _benefitSlots.ForEach(slot => _spawnPool.Despawn(slot.Owner));
        _benefitSlots.Clear();
    }
}
