using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Quellmoor.Engine;

/// <summary>
/// One request to a web server. Create it, <see cref="Send"/> it, and look at its results once <see cref="IsDone"/>; a routine can
/// wait for it.
/// </summary>
public sealed class WebRequest : IOperation, IDisposable
{
    private const int ChunkSize = 64 * 1024;
    private const string Unfinished = ".part";

    /// <summary>Far more than the game asks for. A server that never ends would fill memory or disk.</summary>
    private const long MostBytes = 64 << 20;

    private static readonly HttpClient client = MakeClient(usesProxy: true);

    /// <summary>A proxy does not find the way back to this computer.</summary>
    private static readonly HttpClient clientOfThisComputer = MakeClient(usesProxy: false);

    private readonly HttpMethod method;
    private readonly CancellationTokenSource cancellation = new();
    private readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    private HttpContent? form;
    private string? targetPath;
    private string? keptPart;
    private long room = MostBytes;
    private PictureData? pictureData;
    private bool wantsPicture;
    private bool isSent;
    private volatile bool isAborted;
    private volatile bool isDone;
    private volatile float progress;

    private WebRequest(HttpMethod method, string url)
    {
        this.method = method;
        Url = url;
    }

    /// <summary>Whether an encrypted server is the right one.</summary>
    public static RemoteCertificateValidationCallback IsTrusted { get; set; } = static (_, _, _, errors) => errors == SslPolicyErrors.None;

    public string Url { get; }

    /// <summary>Seconds in which nothing arrives before it gives up; 0 waits for ever.</summary>
    public float TimeOut { get; set; } = 30;

    public bool IsDone => isDone;

    /// <summary>How much has arrived, from 0 to 1; it stays 0 until the end when the server does not tell the length.</summary>
    public float Progress => progress;

    /// <summary>What went wrong; none after a success.</summary>
    public string? Error { get; private set; }

    /// <summary>Whether no whole answer came: no connection, too slow, broken off, or no room on the disk.</summary>
    public bool IsConnectionError => Error is not null && !IsHttpError;

    /// <summary>Whether the server answered, but with an error status.</summary>
    public bool IsHttpError => StatusCode >= 400;

    /// <summary>The status that the server has answered with; 0 before.</summary>
    public int StatusCode { get; private set; }

    public byte[] Data { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Data);

    /// <summary>The downloaded picture, which belongs to the caller; none when it isn't one.</summary>
    public Texture? Picture => IsDone ? field ??= pictureData?.ToTexture(Url) : null;

    public static WebRequest Get(string url) => new(HttpMethod.Get, url);

    /// <summary>Writes the answer straight into a file, which is replaced only by a whole one.</summary>
    /// <param name="mostBytes">A longer one is an error.</param>
    /// <param name="keptPart">
    /// Where it lies until it is whole: after a broken line the next request with the same name goes on there. Whether the parts fit is for the caller to
    /// find out.
    /// </param>
    public static WebRequest GetToFile(string url, string path, long mostBytes = MostBytes, string? keptPart = null) =>
        new(HttpMethod.Get, url) { targetPath = path, room = mostBytes, keptPart = keptPart };

    /// <summary>Asks for a picture; the address may be that of a file (file:///).</summary>
    public static WebRequest GetPicture(string url) => new(HttpMethod.Get, url) { wantsPicture = true };

    /// <summary>Asks for the headers alone.</summary>
    public static WebRequest Head(string url) => new(HttpMethod.Head, url);

    /// <summary>Sends the fields as a web page's form does, in the given order.</summary>
    public static WebRequest PostForm(string url, params IEnumerable<(string Name, string Value)> fields) =>
        new(HttpMethod.Post, url)
        {
            form = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value))),
        };

    /// <summary>Sends the request and returns itself, so that a routine can yield it at once.</summary>
    public WebRequest Send()
    {
        if (isSent)
            return this;
        isSent = true;
        Task.Run(RunAsync);
        return this;
    }

    /// <summary>A header of the answer, none when it has no such.</summary>
    public string? Header(string name) => IsDone ? headers.GetValueOrDefault(name) : null;

    /// <summary>Ends it with an error; what was written of a file is removed.</summary>
    public void Abort()
    {
        isAborted = true;
        cancellation.Cancel();
    }

    public void Dispose() => Abort();

    private static HttpClient MakeClient(bool usesProxy) =>
        new(new SocketsHttpHandler
        {
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            UseProxy = usesProxy,
            SslOptions = { RemoteCertificateValidationCallback = Check },
        })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };

    private async Task RunAsync()
    {
        try
        {
            if (wantsPicture && LocalFile() is { } file)
                Data = await File.ReadAllBytesAsync(file, cancellation.Token);
            else if (targetPath is null)
                await ExchangeAsync(null);
            else
                await ExchangeToFileAsync(targetPath);
            if (wantsPicture && Error is null)
            {
                pictureData = PictureData.Decode(Data);
                Error = pictureData is null ? "The answer is no picture." : null;
            }
        }
        catch (OperationCanceledException)
        {
            Error = isAborted ? "The request was aborted." : "The server does not answer.";
        }
        catch (Exception exception)
        {
            Error = exception.Message;
        }
        if (Error is null)
            progress = 1;
        isDone = true;
    }

    private async Task ExchangeToFileAsync(string path)
    {
        try
        {
            var part = OpenPart(path + Unfinished);
            await using (part)
                await ExchangeAsync(part);
            if (Error is null)
                SafeFile.Move(part.Name, path);
        }
        finally
        {
            File.Delete(path + Unfinished);
        }
    }

    private FileStream OpenPart(string fresh)
    {
        try
        {
            if (keptPart is not null)
                return new FileStream(keptPart, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(keptPart))
        {
            // Another program goes on with it just now.
        }
        return File.Create(fresh);
    }

    private async Task ExchangeAsync(FileStream? file)
    {
        using var message = new HttpRequestMessage(method, Url) { Content = form };
        if (file?.Length > 0 && file.Length < room)
            message.Headers.Range = new RangeHeaderValue(file.Length, null);
        RestartTimeOut();
        using var answer = await (message.RequestUri is { IsAbsoluteUri: true, IsLoopback: true } ? clientOfThisComputer : client)
            .SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancellation.Token);
        Keep(answer.Headers);
        Keep(answer.Content.Headers);
        StatusCode = (int)answer.StatusCode;
        if (IsHttpError)
            Error = $"HTTP {StatusCode} {answer.ReasonPhrase}";
        if (file is null)
        {
            using var memory = new MemoryStream();
            await ReceiveAsync(answer.Content, memory);
            Data = memory.ToArray();
        }
        else if (Error is null)
        {
            if (answer.StatusCode != HttpStatusCode.PartialContent)
                file.SetLength(0);
            file.Position = file.Length;
            await ReceiveAsync(answer.Content, file);
        }
    }

    private async Task ReceiveAsync(HttpContent content, Stream target)
    {
        var received = target.Length;
        var length = content.Headers.ContentLength + received ?? 0;
        var chunk = new byte[ChunkSize];
        await using var source = await content.ReadAsStreamAsync(cancellation.Token);
        while (await source.ReadAsync(chunk, cancellation.Token) is var count and > 0)
        {
            received += count;
            if (received > room)
                throw new InvalidDataException("The answer is too long.");
            await target.WriteAsync(chunk.AsMemory(0, count), cancellation.Token);
            if (length > 0)
                progress = Math.Min(1, (float)received / length);
            RestartTimeOut();
        }
    }

    private static bool Check(object connection, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors errors) =>
        IsTrusted(connection, certificate, chain, errors);

    private void RestartTimeOut()
    {
        if (TimeOut > 0)
            cancellation.CancelAfter(TimeSpan.FromSeconds(TimeOut));
    }

    private void Keep(HttpHeaders answered)
    {
        foreach (var (name, values) in answered)
            headers[name] = string.Join(", ", values);
    }

    /// <summary>
    /// Finds the file that the address names. Callers put the prefix before a plain path, so signs that an address would escape stand as
    /// they are.
    /// </summary>
    private string? LocalFile()
    {
        const string prefix = "file:///";
        if (!Url.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
            return null;
        var path = OperatingSystem.IsWindows() ? Url[prefix.Length..] : "/" + Url[prefix.Length..].TrimStart('/');
        return File.Exists(path) ? path : Uri.UnescapeDataString(path);
    }
}
