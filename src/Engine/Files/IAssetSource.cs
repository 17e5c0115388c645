namespace Quellmoor.Engine;

/// <summary>A place that holds content by path; paths have forward slashes and their case is ignored.</summary>
internal interface IAssetSource
{
    IEnumerable<string> Paths { get; }

    /// <summary>Opens a file, on any thread; none when it lies elsewhere.</summary>
    Stream? Open(string path);

    bool Exists(string path);
}
