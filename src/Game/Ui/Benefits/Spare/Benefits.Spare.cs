/*
 * Lifts the disabled mark and redraws; Count starts the time elsewhere.
 */
namespace Quellmoor.Game;

public partial class UiBenefitSlot
{
    public void EnableAdSlot() => SetDisabled(false);
}
