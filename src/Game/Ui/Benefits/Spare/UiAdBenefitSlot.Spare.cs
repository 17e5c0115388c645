/*
 * Tells which of the advertisement blessings this slot stands for.
 */
namespace Quellmoor.Game;

public sealed partial class UiAdBenefitSlot
{
    public AD_BENEFIT_TYPE GetBenefitType() => _benefitType;
}
