/*
 * Runs a small Kestrel server on the loopback address for tests that need real requests. A test
 * puts contents into Files and points the game to Url; AnswerAsync notes each request, then sends
 * the file or answers 404. Requests may run side by side, so the lists are written under locks.
 */
using System.Net;
using System.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.Hosting;

namespace Quellmoor.Game.Tests;

/// <summary>A web server with a few files that notes what was asked and sent.</summary>
public sealed class WebServer : IDisposable
{
    private readonly IHost server;

    public WebServer()
    {
        // Port 0 lets the system choose a free one. The options are kept because their endpoint
        // holds the real port once the server has started, so Url can't be set before Start.
        ListenOptions? door = null;
        server = new HostBuilder()
            .ConfigureWebHost(
                web => web.UseKestrelCore()
                    .ConfigureKestrel(options => options.Listen(IPAddress.Loopback, 0, listen => door = listen))
                    .Configure(application => application.Run(AnswerAsync)),
                static options => options.SuppressEnvironmentConfiguration = true)
            .Build();
        server.Start();
        Url = $"http://{door!.IPEndPoint}/";
    }

    public string Url { get; }

    /// <summary>
    /// Keys look like the entries of Asked: without the leading slash but with the query, as in
    /// "list.json?page=2".
    /// </summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>The paths without slash, and the forms that were sent.</summary>
    public List<string> Asked { get; } = [];

    public List<Dictionary<string, string>> Forms { get; } = [];

    public void Dispose()
    {
        // Nobody is waited for.
        server.StopAsync(new CancellationToken(canceled: true)).Wait();
        server.Dispose();
    }

    private async Task AnswerAsync(HttpContext context)
    {
        var path = $"{context.Request.Path}{context.Request.QueryString}".TrimStart('/');
        if (HttpMethods.IsPost(context.Request.Method))
        {
            using var reader = new StreamReader(context.Request.Body);
            var form = HttpUtility.ParseQueryString(await reader.ReadToEndAsync());
            // The form is stored before the path, so whoever finds a POST in Asked also finds its
            // form.
            lock (Forms)
                Forms.Add(form.AllKeys.ToDictionary(key => key!, key => form[key]!));
        }
        lock (Asked)
            Asked.Add(path);
        if (Files.TryGetValue(path, out var file))
            await context.Response.Body.WriteAsync(file);
        else
            context.Response.StatusCode = StatusCodes.Status404NotFound;
    }
}
