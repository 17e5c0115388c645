using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Net.Http.Headers;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Gives the client its newest content: the list of bundles and the bundles themselves.</summary>
public sealed class ContentServer : IDisposable
{
    public const string Folder = DevicePathUtil.ServerFolder;
    private const string Version = "1";
    private const int PieceSize = 64 << 10;

    private readonly IHost server;
    private readonly ConcurrentDictionary<string, byte[]> files = [];
    private readonly Func<HttpContext, Task>? connect;
    private readonly ErrorReports? reports;
    private readonly ECDsa? key;
    private readonly Strangers strangers = new();

    /// <param name="content">The folder of the installed content.</param>
    /// <param name="connect">Takes those who want to talk instead of fetching a file.</param>
    /// <param name="reports">Takes what clients send instead.</param>
    /// <param name="place">Where it listens; by default only this computer reaches it, at a free port.</param>
    /// <param name="key">Its own, by which other computers know it.</param>
    internal ContentServer(
        string content, Func<HttpContext, Task>? connect = null, ErrorReports? reports = null, IPEndPoint? place = null, ECDsa? key = null)
    {
        this.connect = connect;
        this.reports = reports;
        this.key = key;
        place ??= new IPEndPoint(IPAddress.Loopback, 0);
        var list = new StringBuilder($"quellmoor/{Version}\n");
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, Folder), $"*{AssetBundleUtile.Ending}").Order(StringComparer.Ordinal))
        {
            Publish(Path.GetFileName(file), File.ReadAllBytes(file));
            list.Append(AssetBundlePatchInfo.Of(file)).Append('\n');
        }
        foreach (var page in Directory.EnumerateFiles(Path.Combine(content, Folder), "*.html"))
            Publish(Path.GetFileName(page), File.ReadAllBytes(page));
        Publish(AssetBundlePatcher.ListName, Encoding.UTF8.GetBytes(list.Append('\n').ToString()));

        ListenOptions? door = null;
        server = new HostBuilder()
            .ConfigureServices(static services => services.AddSingleton<IHostLifetime, Lifetime>())
            .ConfigureWebHost(
                web => web.UseKestrelCore().ConfigureKestrel(Configure).Configure(application => application.UseWebSockets().Run(ServeAsync)),
                static options => options.SuppressEnvironmentConfiguration = true)
            .Build();
        server.Start();
        Address = $"http://{IPAddress.Loopback}:{door!.IPEndPoint!.Port}/";

        void Configure(KestrelServerOptions options)
        {
            options.AddServerHeader = false;
            options.Listen(place, listen => Open(door = listen));
            if (!place.Address.Equals(IPAddress.Any) && !place.Address.Equals(IPAddress.IPv6Any) && !place.Address.Equals(IPAddress.Loopback))
                options.Listen(IPAddress.Loopback, place.Port, Open);
        }
    }

    /// <summary>The address for this computer, which always reaches it. Ends in a slash.</summary>
    public string Address { get; }

    public void Publish(string name, byte[] file) => files[name] = file;

    /// <summary>Lets a connection stay as long as it likes: somebody has signed in.</summary>
    public void Welcome(string connection) => strangers.Forget(connection);

    public void Dispose()
    {
        // Nobody is waited for.
        server.StopAsync(new CancellationToken(canceled: true)).Wait();
        server.Dispose();
        key?.Dispose();
    }

    /// <summary>Opens a door. Only what stays on this computer goes unencrypted.</summary>
    private void Open(ListenOptions door)
    {
        door.Protocols = HttpProtocols.Http1;
        door.Use(strangers.Watch);
        if (IPAddress.IsLoopback(door.IPEndPoint!.Address))
            return;
        ConnectionDelegate? plain = null;
        door.Use(encrypted => async connection =>
        {
            var isHere = connection.RemoteEndPoint is IPEndPoint guest && IPAddress.IsLoopback(guest.Address);
            await (isHere && !await IsEncrypted(connection.Transport.Input) ? plain! : encrypted)(connection);
        });
        door.UseHttps(new HttpsConnectionAdapterOptions { ServerCertificate = CreateCertificate(key!) });
        door.Use(next => plain = next);
    }

    /// <summary>
    /// Whether the caller begins with encryption: who calls this computer by its name does not know that he is on it. What he says stays to be read.
    /// </summary>
    private static async Task<bool> IsEncrypted(PipeReader words)
    {
        const byte handshake = 22;
        var beginning = (await words.ReadAsync()).Buffer;
        var isHandshake = beginning.FirstSpan is [handshake, ..];
        words.AdvanceTo(beginning.Start);
        return isHandshake;
    }

    /// <summary>Makes a certificate, for which nobody vouches but the keys that a client must have anyway.</summary>
    private static X509Certificate2 CreateCertificate(ECDsa key)
    {
        var name = $"CN={NetKeys.Seal(new PublicKey(key).EncodedKeyValue.RawData)}";
        var now = DateTimeOffset.UtcNow;
        using var made = new CertificateRequest(name, key, HashAlgorithmName.SHA256).CreateSelfSigned(now.AddYears(-1), now.AddYears(10));
        // Windows encrypts with no key that has never been stored.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), null);
    }

    /// <summary>Gives out a file. All regions, systems and versions get the same: only its name counts.</summary>
    private async Task ServeAsync(HttpContext context)
    {
        var request = context.Request;
        var answer = context.Response;
        var name = request.Path.Value!.Split('/')[^1];
        // Pages in a browser may knock here too; they say where they come from, and the client does not.
        var isPage = request.Headers.Origin.Count > 0;
        if (!request.IsHttps && !IsHere(request.Host))
            answer.StatusCode = StatusCodes.Status404NotFound;
        else if (connect is not null && context.WebSockets.IsWebSocketRequest)
            await connect(context);
        else if (name == ErrorReports.Name && HttpMethods.IsPost(request.Method) && !isPage)
            await (reports?.AddAsync(request.Body) ?? Task.CompletedTask);
        else if (files.TryGetValue(name, out var file))
        {
            var begin = BeginOf(request, file.Length);
            if (begin > 0)
            {
                answer.StatusCode = StatusCodes.Status206PartialContent;
                answer.GetTypedHeaders().ContentRange = new ContentRangeHeaderValue(begin, file.Length - 1, file.Length);
            }
            answer.ContentLength = file.Length - begin;
            // Each piece is copied, and waits for whoever reads slowly.
            for (var at = begin; at < file.Length; at += PieceSize)
                await answer.Body.WriteAsync(file.AsMemory(at, Math.Min(PieceSize, file.Length - at)), context.RequestAborted);
        }
        else
        {
            answer.StatusCode = StatusCodes.Status404NotFound;
        }
    }

    /// <summary>Whoever has the beginning of a file asks for the rest alone.</summary>
    private static int BeginOf(HttpRequest request, int length) =>
        request.GetTypedHeaders().Range?.Ranges.FirstOrDefault() is { From: { } begin, To: null } && begin < length ? (int)begin : 0;

    /// <summary>Whether a request really means this computer, to which a page in a browser may have given a name of its own.</summary>
    private static bool IsHere(HostString host) => Uri.TryCreate($"http://{host}/", UriKind.Absolute, out var called) && called.IsLoopback;

    /// <summary>The program ends as if there were no web server in it: its signals are not taken.</summary>
    private sealed class Lifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
