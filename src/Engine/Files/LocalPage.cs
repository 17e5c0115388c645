using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quellmoor.Engine;

/// <summary>Shows the browser of this computer a page that the program has, for as long as one reads.</summary>
public static class LocalPage
{
    private static readonly TimeSpan open = TimeSpan.FromMinutes(10);

    /// <summary>Offers the page and gives its address.</summary>
    public static string Show(byte[] page)
    {
        var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        _ = LetInAsync(door, page);
        return $"http://{door.LocalEndpoint}/";
    }

    private static async Task LetInAsync(TcpListener door, byte[] page)
    {
        using var _ = door;
        using var end = new CancellationTokenSource(open);
        while (!end.IsCancellationRequested)
        {
            try
            {
                var guest = await door.AcceptTcpClientAsync(end.Token);
                var __ = AnswerAsync(guest, page, end.Token);
            }
            catch (Exception exception) when (exception is SocketException or OperationCanceledException)
            {
                // Nobody reads any more, or somebody hung up at the door.
            }
        }
    }

    private static async Task AnswerAsync(TcpClient guest, byte[] page, CancellationToken end)
    {
        using var _ = guest;
        try
        {
            var stream = guest.GetStream();
            // Who is answered before he has asked hears nothing.
            using var question = new StreamReader(stream, Encoding.ASCII);
            while (await question.ReadLineAsync(end) is { Length: > 0 })
            {
            }
            await stream.WriteAsync(Encoding.ASCII.GetBytes(
                "HTTP/1.1 200 OK\r\nContent-Type: text/html; charset=utf-8\r\nContent-Security-Policy: sandbox\r\n"    // another player may have written it
                + $"Content-Length: {page.Length}\r\nConnection: close\r\n\r\n"), end);
            await stream.WriteAsync(page, end);
        }
        catch (Exception exception) when (exception is IOException or OperationCanceledException)
        {
            // The browser has closed the page.
        }
    }
}
