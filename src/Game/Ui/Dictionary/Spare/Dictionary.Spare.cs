namespace Quellmoor.Game;

public sealed partial class UiDictionaryHeroTabWindow
{
    /// <summary>By weapon, in the order of <see cref="EQUIP_TYPE"/>.</summary>
    public enum TAB_TYPE
    {
        DAGGER, SWORD, BOW, STAFF, MACE,
    }
}
