namespace Quellmoor.Game;

/// <summary>The one way to content that comes in bundles.</summary>
public static class ResourceManager
{
    public static object? LoadFromFile(string pathFromResources, string bundleName) => null;
}
