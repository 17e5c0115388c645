/*
 * Checks over HTTP that ContentServer gives out what lies in its server subfolder, under whatever
 * path a client puts before the file's name, and nothing beyond. Each test has its own temporary
 * folder, filled before the server opens and deleted afterwards.
 */
using System.Net;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The files that the server gives out, and who may have them.</summary>
public sealed class ContentServerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly HttpClient client = new();

    public void Dispose()
    {
        client.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task All_systems_and_versions_get_the_same_bundles_and_nothing_else()
    {
        Directory.CreateDirectory(Path.Combine(folder, "server"));
        File.WriteAllText(Path.Combine(folder, "server", "tablescriptableobject_0_ab"), "tables");
        File.WriteAllText(Path.Combine(folder, "secret"), "secret");
        using var server = new ContentServer(folder);
        client.BaseAddress = new Uri(server.Address);
        var list = (await client.GetStringAsync("live/quellmoor/CDN//ver1.0/AssetBundleData.txt", TestContext.Current.CancellationToken)).Split('\n');
        // The list has two lines of content and ends with two line breaks, hence the two empty
        // strings after the split.
        Assert.Equal(["", ""], list[2..]);
        // Six is the length of "tables", so the size is taken from the file itself.
        Assert.Equal(6, AssetBundlePatchInfo.Read(list[1])!.FileSize);
        Assert.Equal("tables", await client.GetStringAsync("any/Windows/tablescriptableobject_0_ab", TestContext.Current.CancellationToken));
        // The file "secret" exists one level above the served folder, so these must fail because
        // of where it lies. The slashes are escaped so that the path reaches the server with its
        // dots.
        foreach (var other in (string[])["secret", "..%2Fsecret", "server/..%5Csecret", ""])
            Assert.Equal(HttpStatusCode.NotFound, (await client.GetAsync(other, TestContext.Current.CancellationToken)).StatusCode);
    }
}
