namespace Quellmoor.Engine;

/// <summary>A window onto content larger than itself.</summary>
public class ScrollView : Component
{
    internal static void MoveAll() { }
}
