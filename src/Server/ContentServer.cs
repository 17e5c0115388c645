using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;
using System.Text;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Gives the client its newest content: the list of bundles and the bundles themselves. Only this computer reaches it.</summary>
public sealed class ContentServer : IDisposable
{
    public const string Folder = "server";
    private const string Version = "1";

    private readonly HttpListener listener;
    private readonly ConcurrentDictionary<string, byte[]> files = [];
    private readonly Func<HttpListenerContext, Task>? connect;
    private readonly ErrorReports? reports;

    /// <param name="content">The folder of the installed content.</param>
    /// <param name="connect">Takes those who want to talk instead of fetching a file.</param>
    /// <param name="reports">Takes what clients send instead.</param>
    internal ContentServer(string content, Func<HttpListenerContext, Task>? connect = null, ErrorReports? reports = null)
    {
        (this.connect, this.reports) = (connect, reports);
        var list = new StringBuilder($"quellmoor/{Version}\n");
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, Folder), $"*{AssetBundleUtile.Ending}").Order(StringComparer.Ordinal))
        {
            Publish(Path.GetFileName(file), File.ReadAllBytes(file));
            list.Append(AssetBundlePatchInfo.Of(file)).Append('\n');
        }
        foreach (var page in Directory.EnumerateFiles(Path.Combine(content, Folder), "*.html"))
            Publish(Path.GetFileName(page), File.ReadAllBytes(page));
        Publish(AssetBundlePatcher.ListName, Encoding.UTF8.GetBytes(list.Append('\n').ToString()));
        listener = Listen();
        Address = listener.Prefixes.First();
        _ = Serve();
    }

    /// <summary>Ends in a slash.</summary>
    public string Address { get; }

    public void Publish(string name, byte[] file) => files[name] = file;

    public void Dispose() => listener.Close();

    /// <summary>At a free port: between finding and taking one somebody else may be faster.</summary>
    private static HttpListener Listen()
    {
        // Under this name nobody needs rights of an administrator.
        const int FirstPort = 49152, LastPort = 65535, Attempts = 20;
        for (var attempt = 1; ; attempt++)
        {
            var listener = new HttpListener { Prefixes = { $"http://localhost:{Random.Shared.Next(FirstPort, LastPort)}/" } };
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (attempt < Attempts)
            {
                listener.Close();
            }
        }
    }

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            try
            {
                _ = Serve(await listener.GetContextAsync());
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                // The server ends.
            }
        }
    }

    private async Task Serve(HttpListenerContext context)
    {
        await Task.Yield();
        try
        {
            if (connect is not null && context.Request.IsWebSocketRequest)
                await connect(context);
            else
                Answer(context);
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException or IOException or WebSocketException)
        {
            // The client hung up.
        }
    }

    /// <summary>All regions, systems and versions get the same: only the name of the file counts.</summary>
    private void Answer(HttpListenerContext context)
    {
        using var answer = context.Response;
        // When the listener closes, whoever still waited for another question would be an error.
        answer.KeepAlive = false;
        var name = context.Request.Url!.Segments[^1];
        // Pages in a browser may knock here too; they say where they come from, and the client does not.
        if (name == ErrorReports.Name && context.Request is { HasEntityBody: true } request && request.Headers["Origin"] is null)
            reports?.Add(request.InputStream);
        else if (files.TryGetValue(name, out var file))
        {
            answer.ContentLength64 = file.Length;
            answer.OutputStream.Write(file);
        }
        else
        {
            answer.StatusCode = (int)HttpStatusCode.NotFound;
        }
    }
}
