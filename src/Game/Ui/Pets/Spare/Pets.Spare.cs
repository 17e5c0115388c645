namespace Quellmoor.Game;

public sealed partial class UiPetSlot
{
    private const int FirstInOrder = 100000;

    /// <summary>How a pet's card can look.</summary>
    public enum BACKGROUND_TYPE
    {
        NORMAL, EQUIP, SELECT, MAX,
    }

    public int SortOrder => FirstInOrder - _index;
}
