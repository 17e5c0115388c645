using System.Net;
using System.Web;

namespace Quellmoor.Game.Tests;

/// <summary>A web server with a few files that notes what was asked and sent.</summary>
public sealed class WebServer : IDisposable
{
    private readonly HttpListener listener;

    public WebServer()
    {
        for (var port = Random.Shared.Next(20000, 60000); ; port++)
        {
            Url = $"http://127.0.0.1:{port}/";
            listener = new HttpListener { Prefixes = { Url } };
            try
            {
                listener.Start();
                break;
            }
            catch (HttpListenerException)
            {
                // Somebody else has this port.
            }
        }
        _ = Task.Run(AnswerAsync);
    }

    public string Url { get; }

    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>The paths without slash, and the forms that were sent.</summary>
    public List<string> Asked { get; } = [];

    public List<Dictionary<string, string>> Forms { get; } = [];

    public void Dispose() => listener.Close();

    private async Task AnswerAsync()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync();
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            var path = context.Request.RawUrl!.TrimStart('/');
            if (context.Request.HasEntityBody)
            {
                using var reader = new StreamReader(context.Request.InputStream);
                var form = HttpUtility.ParseQueryString(await reader.ReadToEndAsync());
                lock (Forms)
                    Forms.Add(form.AllKeys.ToDictionary(key => key!, key => form[key]!));
            }
            lock (Asked)
                Asked.Add(path);
            if (Files.TryGetValue(path, out var file))
                context.Response.OutputStream.Write(file);
            else
                context.Response.StatusCode = 404;
            context.Response.Close();
        }
    }
}
