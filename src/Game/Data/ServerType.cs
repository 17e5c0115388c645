namespace Quellmoor.Game;

/// <summary>The server regions.</summary>
public enum SERVER_TYPE
{
    NONE, KR, GLOBAL,
}
