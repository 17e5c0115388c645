namespace Quellmoor.Game;

/// <summary>Makes buffs and numbers them.</summary>
public static class BuffFactory
{
    public const uint DEFAULT_BUFF_GUID = 1000000;

    private static uint _buffGuid = DEFAULT_BUFF_GUID;

    /// <summary>Each battle counts afresh.</summary>
    public static void Reset() => _buffGuid = DEFAULT_BUFF_GUID;

    /// <summary>None for kinds that do nothing.</summary>
    public static BaseBuff? CreateBuffInstance(BUFF_TYPE type)
    {
        BaseBuff? buff = type switch
        {
            _ => null,
        };
        buff?.SetBuffGuid(_buffGuid++);
        return buff;
    }
}
