/*
 * Tests web requests against a small HTTP server that runs inside the test process on a loopback
 * port. The constructor starts the listener and leaves ServeAsync answering in the background; a
 * test asks for one of the paths, and Finish drives the request until it is done. The path decides
 * what happens: a whole answer, an error status, a transfer that breaks or stalls, or silence.
 * Dispose aborts the listener, which ends the serving loop, before the base class has its turn.
 */
using System.Net;
using System.Text;

namespace Quellmoor.Engine.Tests;

public sealed class WebRequestTests : FilesFixture
{
    private const string Picture =
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAADCAIAAAA2iEnWAAAAEElEQVR4nGP438AARAwoFABkUAj7XH75jwAAAABJRU5ErkJggg==";

    private readonly HttpListener server;
    private readonly string address;

    public WebRequestTests()
    {
        (server, address) = Listen();
        // Nobody awaits this task, so the constructor goes on at the first wait for a request, and
        // ServeAsync has to catch the exceptions of the shutdown itself.
        _ = ServeAsync();
    }

    public override void Dispose()
    {
        server.Abort();
        base.Dispose();
    }

    [Fact]
    public void An_answer_arrives_in_memory_with_its_headers()
    {
        var request = Finish(WebRequest.Get(address + "text"));
        Assert.Null(request.Error);
        Assert.Equal((200, "hello 퀠", 1f), (request.StatusCode, request.Text, request.Progress));

        var head = Finish(WebRequest.Head(address + "text"));
        // Six ASCII bytes and three for the Korean letter make 9. A HEAD answer states that length
        // but carries no body.
        Assert.Equal(("9", 0), (head.Header("content-length"), head.Data.Length));
    }

    [Theory]
    [InlineData("missing", true, false)]   // the server says no
    [InlineData("broken", false, true)]    // it hangs up in the middle
    [InlineData("silent", false, true)]    // it never answers
    public void An_error_status_is_no_connection_error(string path, bool isHttpError, bool isConnectionError)
    {
        var request = WebRequest.Get(address + path);
        // Answer has no case for this path, so only the time limit can end the request, and it
        // must do so well within the ten seconds that Finish waits.
        if (path == "silent")
            request.TimeOut = 0.3f;
        Finish(request);
        Assert.NotNull(request.Error);
        Assert.Equal((isHttpError, isConnectionError), (request.IsHttpError, request.IsConnectionError));
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    [InlineData("")]
    public void An_address_that_leads_nowhere_is_a_connection_error(string url) =>
        Assert.True(Finish(WebRequest.Get(url)).IsConnectionError);

    [Fact]
    public void A_form_goes_out_in_its_order()
    {
        var request = Finish(WebRequest.PostForm(address + "echo", ("type", "2000"), ("name", "a b&c=+퀠"), ("date", "")));
        // A space goes out as a plus, so a real plus has to become %2B. The Korean letter is sent
        // as its three UTF-8 bytes, and an empty value keeps its key and equals sign.
        Assert.Equal("application/x-www-form-urlencoded|type=2000&name=a+b%26c%3D%2B%ED%80%A0&date=", request.Text);
    }

    [Theory]
    [InlineData("text", "hello 퀠")]
    [InlineData("missing", "before")]
    [InlineData("broken", "before")]
    [InlineData("long", "before")]     // longer than it should be
    public void A_file_is_replaced_only_by_a_whole_one(string path, string expected)
    {
        var file = Write("texture_0_ab", "before");
        // The path /long sends 400,000 bytes and no length, so only counting what arrives can show
        // that the limit of 300,000 is passed.
        Finish(WebRequest.GetToFile(address + path, file, mostBytes: 300_000));
        Assert.Equal(expected, File.ReadAllText(file));
        // No half-written file may stay beside the target, whether the download succeeded or not.
        Assert.Equal([file], Directory.GetFiles(Folder));
    }

    [Fact]
    public void An_aborted_download_leaves_nothing_behind()
    {
        var request = WebRequest.GetToFile(address + "endless", Path.Combine(Folder, "texture_0_ab")).Send();
        // Waits for the first file in the folder, so that Dispose meets a transfer under way. The
        // server sends 200,000 of 1,000,000 bytes and then stalls, so the request cannot end by
        // itself.
        SpinWait.SpinUntil(() => Directory.GetFiles(Folder).Length > 0, 5000);
        Assert.False(request.IsDone);
        request.Dispose();
        Finish(request);
        Assert.True(request.IsConnectionError);
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void A_picture_comes_from_the_web_and_from_the_disk()
    {
        var file = Path.Combine(Folder, "100% #1 퀠.png");
        File.WriteAllBytes(file, Convert.FromBase64String(Picture));
        foreach (var url in new[] { address + "picture", "File:///" + file, new Uri(file).AbsoluteUri })
        {
            var picture = Finish(WebRequest.GetPicture(url)).Picture;
            Assert.Equal((2, 3), (picture?.Width, picture?.Height));
        }
        var text = Finish(WebRequest.GetPicture(address + "text"));
        Assert.True(text.Error is not null && text.Picture is null);
    }

    private static WebRequest Finish(WebRequest request)
    {
        // Each poll calls Send again, so a request has to bear repeated calls, even after Dispose.
        Assert.True(SpinWait.SpinUntil(() => request.Send().IsDone, 10_000));
        return request;
    }

    private static (HttpListener, string) Listen()
    {
        while (true)
        {
            var address = $"http://127.0.0.1:{Random.Shared.Next(20000, 60000)}/";
            var server = new HttpListener { Prefixes = { address } };
            try
            {
                server.Start();
                return (server, address);
            }
            catch (HttpListenerException)
            {
                // The port is taken.
            }
        }
    }

    /// <summary>
    /// Takes one request at a time: Answer returns before the next one is fetched. Aborting the
    /// listener makes the pending wait throw, which is the way out of the loop.
    /// </summary>
    private async Task ServeAsync()
    {
        try
        {
            while (true)
                Answer(await server.GetContextAsync());
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private static void Answer(HttpListenerContext context)
    {
        var answer = context.Response;
        switch (context.Request.Url!.AbsolutePath)
        {
            case "/text":
                End(answer, Encoding.UTF8.GetBytes("hello 퀠"), context.Request.HttpMethod == "HEAD");
                break;
            case "/picture":
                End(answer, Convert.FromBase64String(Picture));
                break;
            case "/echo":
                using (var reader = new StreamReader(context.Request.InputStream))
                    End(answer, Encoding.UTF8.GetBytes($"{context.Request.ContentType}|{reader.ReadToEnd()}"));
                break;
            case "/broken" or "/endless":
                answer.ContentLength64 = 1_000_000;
                answer.OutputStream.Write(new byte[200_000]);
                answer.OutputStream.Flush();
                // Both paths still owe 800,000 bytes here. One cuts the connection, the other
                // leaves it open without sending more.
                if (context.Request.Url.AbsolutePath == "/broken")
                    answer.Abort();
                break;
            case "/long":
                answer.SendChunked = true;     // nobody knows when it ends
                answer.OutputStream.Write(new byte[400_000]);
                answer.OutputStream.Flush();
                break;
            case "/missing":
                answer.StatusCode = 404;
                End(answer, "nothing here"u8.ToArray());
                break;
        }
    }

    private static void End(HttpListenerResponse answer, byte[] body, bool isHead = false)
    {
        answer.ContentLength64 = body.Length;
        if (!isHead)
            answer.OutputStream.Write(body);
        answer.Close();
    }
}
