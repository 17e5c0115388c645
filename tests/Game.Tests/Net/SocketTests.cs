/*
 * Runs the game's network client over real web sockets, against the test's own server or against a
 * ContentServer whose handler plays the server by hand; in one test a bare ClientWebSocket plays a
 * hostile client instead. Requests go out through NetManager.Instance and their callbacks run
 * while frames pass, so a test that waits for an answer has to keep frames going. Connect comes
 * before Send, or ConnectToServer where the test brings a server of its own. NetManager and the
 * keys in Crypt are shared by the whole process, so a test that sets odd keys puts the usual ones
 * back.
 */
using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The web socket between client and server.</summary>
public sealed class SocketTests : NetTest
{
    [Fact]
    public void Answers_that_arrive_together_are_heard_one_a_step_and_in_order()
    {
        Connect();
        var heard = new List<(int Request, int Step)>();
        var step = 0;
        for (var i = 0; i < 3; i++)
        {
            // The lambda needs a copy of its own, because i is one variable for the whole loop and
            // would read 3 by the time an answer comes. step is shared on purpose: an answer notes
            // the step in which it was heard.
            var request = i;
            NetManager.Instance.Send(new NET_PACKET { Name = "listMyPlayers" }, _ => heard.Add((request, step)));
        }
        Thread.Sleep(300);   // most often all are here by then
        // ++step > 0 is there to count, not to decide. Three distinct steps below then mean that
        // no two answers were handed out in the same step, although they lay ready together.
        FramesUntil(() => ++step > 0 && heard.Count == 3);
        Assert.Equal([0, 1, 2], heard.Select(answer => answer.Request));
        Assert.Equal(3, heard.Select(answer => answer.Step).Distinct().Count());
    }

    [Fact]
    public void Nobody_hears_an_answer_of_a_connection_that_was_given_up()
    {
        Connect();
        // The callback fails the test if it runs. The request on the second connection makes
        // frames pass, which gives a late answer its chance to turn up.
        NetManager.Instance.Send(new NET_PACKET { Name = "listMyPlayers" }, _ => Assert.Fail("heard"));
        NetManager.Instance.Disconnect();
        Assert.Equal(NetConnectionStep.Disconnected, NetManager.Instance.ConnectionState);
        Connect();
        // Nobody has signed in, so ERR_NO_UID is the right answer, and it shows that the new
        // connection works in both directions.
        Assert.Equal(RESULT_CODE.ERR_NO_UID, Code<NetListMyPlayers>((list, callback) => list.Send(callback)));
        Assert.Empty(Errors);
    }

    [Fact]
    public async Task A_client_that_sends_garbage_hurts_nobody()
    {
        Connect();
        // A fixed seed keeps the garbage the same from run to run.
        var random = new Random(1);
        for (var attempt = 0; attempt < 20; attempt++)
        {
            using var stranger = new ClientWebSocket();
            await stranger.ConnectAsync(new Uri($"ws://localhost:{Port}/"), TestContext.Current.CancellationToken);
            try
            {
                for (var message = 0; message < 500; message++)
                {
                    // Half of them get as far as a message.
                    var garbage = new byte[random.Next(0, 200)];
                    random.NextBytes(garbage);
                    // A package begins with its kind. The first one claims to be a handshake,
                    // later ones get a kind from 0 to 2, as the upper bound of Next is exclusive.
                    // An empty package has no first byte to set.
                    if (garbage.Length > 0)
                        garbage[0] = (byte)(message == 0 ? (int)NetPackageKind.Handshake : random.Next(0, 3));
                    await Send(stranger, garbage);
                }
                // These can be read as messages but have bad contents: fields of the wrong type,
                // no fields, and a very long name. They go to all the routes that
                // NetManagerUtil.All lists.
                foreach (var body in (string[])["{\"pid\":1.5,\"token\":{}}", "{}", "{\"name\":\"nnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnnn\"}"])
                {
                    foreach (var (name, dest) in NetManagerUtil.All())
                        await Send(stranger, new NetMessage(NetMessageKind.Request, 1, dest + name, (JsonObject)JsonNode.Parse(body)!).ToPackage());
                }
                await Send(stranger, new byte[1 << 20]);
            }
            catch (WebSocketException)
            {
                // It was hung up on, as it deserves.
            }
        }
        // The player who connected before the strangers came must still be served.
        Assert.Equal((int)RESULT_CODE.OK, Enter().resultCode);
        Assert.Empty(Errors);

        static Task Send(ClientWebSocket socket, byte[] package) =>
            socket.SendAsync(package, WebSocketMessageType.Binary, true, TestContext.Current.CancellationToken);
    }

    [Fact]
    public void A_server_that_sends_garbage_is_passed_over()
    {
        const int Packages = 10_000;
        using var server = new ContentServer(Path.Combine(Folder, "content"), async context =>
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            // A package of kind 0 with an empty JSON object goes ahead of the garbage, the same
            // reply that the handler in A_request_can_carry_any_bytes gives to the client's first
            // package.
            await socket.SendAsync(new byte[] { 0, (byte)'{', (byte)'}' }, WebSocketMessageType.Binary, true, CancellationToken.None);
            var random = new Random(1);
            for (var i = 0; i < Packages; i++)
            {
                var garbage = new byte[random.Next(1, 200)];
                random.NextBytes(garbage);
                garbage[0] = (byte)random.Next(0, 4);
                await socket.SendAsync(garbage, WebSocketMessageType.Binary, true, CancellationToken.None);
            }
            // Three well-formed pushes end the stream, and two packets come out of them: one with
            // an empty name, and kick. The garbage may add nothing to that list.
            foreach (var push in (JsonObject[])[[], new() { ["PKT"] = null }, new() { ["PKT"] = "kick", ["resultCode"] = 12 }])
                await socket.SendAsync(
                    new NetMessage(NetMessageKind.Push, 0, "jsonPush", push).ToPackage(), WebSocketMessageType.Binary, true, CancellationToken.None);
            await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        });
        NetManager.Instance.ConnectToServer("localhost", new Uri(server.Address).Port, static _ => { });
        // The server's close is the end mark. Once the client is Disconnected the packages have
        // been gone through, and GetPacket can be emptied until it returns null.
        FramesUntil(() => NetManager.Instance.CurrentNetworkState == NetworkState.Disconnected);
        var pushes = new List<string>();
        while (NetManager.Instance.GetPacket() is { } push)
            pushes.Add(push.Name);
        Assert.Equal(["", "kick"], pushes);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_request_can_carry_any_bytes()
    {
        byte[] sent = [0xff, 0, 7], heard = [];
        using var server = new ContentServer(Path.Combine(Folder, "content"), async context =>
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            var buffer = new byte[1000];
            // The client speaks first. What it says is read and dropped, since the reply does not
            // depend on it.
            await socket.ReceiveAsync(buffer, CancellationToken.None);
            await socket.SendAsync(new byte[] { 0, (byte)'{', (byte)'}' }, WebSocketMessageType.Binary, true, CancellationToken.None);
            var length = (await socket.ReceiveAsync(buffer, CancellationToken.None)).Count;
            // Byte 0 is the kind of the package and is not encrypted, so decryption starts at 1.
            // In the result, bytes 1 to 4 hold the request number, which the answer repeats so
            // that it finds its callback. The route begins at 6, and the bytes follow it as they
            // were sent.
            heard = Crypt.decrypt(buffer.AsSpan(1, length - 1));
            var answer = new NetMessage(NetMessageKind.Answer, BitConverter.ToUInt32(heard, 1), "", new JsonObject { ["resultCode"] = 1 });
            await socket.SendAsync(answer.ToPackage(), WebSocketMessageType.Binary, true, CancellationToken.None);
            // Waiting here keeps the socket open. Returning would dispose it, perhaps before the
            // client has read the answer.
            await socket.ReceiveAsync(buffer, CancellationToken.None);
        });
        var isAnswered = false;
        NetManager.Instance.ConnectToServer(
            "localhost", new Uri(server.Address).Port, _ => NetManager.Instance.Send("enterStage", sent, _ => isAnswered = true));
        FramesUntil(() => isAnswered);
        Assert.Equal([.. "data.battleHandler.enterStage"u8, .. sent], heard[6..]);
    }

    /// <summary>
    /// The lengths are those of Base64: 16 bytes make 24 characters and 32 bytes make 44. Sixteen
    /// letters thus get no extra block of padding, and the seventeenth opens a second block.
    /// </summary>
    [Theory]
    [InlineData("0123456789abcdef", 24)]    // a whole block stays one block
    [InlineData("0123456789abcdefg", 44)]
    public void A_login_token_is_as_long_as_its_blocks(string text, int length)
    {
        NetKeys.Use();
        Assert.Equal(length, Crypt.EncryptAES(text).Length);
        Assert.Equal(text, Crypt.DecryptAES(Crypt.EncryptAES(text)));
    }

    [Fact]
    public void A_folder_in_the_place_of_the_keys_makes_way()
    {
        // The file has to go first, as no directory can be created where a file stands.
        File.Delete(NetKeys.Place);
        Directory.CreateDirectory(NetKeys.Place);
        NetKeys.Use();
        Assert.True(File.Exists(NetKeys.Place));
    }

    /// <summary>
    /// In the first row the key runs 9, 15, 22; its upper byte stays 0 and the bytes pass
    /// unchanged. In the second, 1 ^ 0x12 gives 0x13 and the key becomes (0x13 + 0x1234) * 3 + 7 =
    /// 0x36dc; 2 ^ 0x36 gives 0x34 and the key becomes (0x34 + 0x36dc) * 3 + 7 = 0xa537; 3 ^ 0xa5
    /// gives 0xa6.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 9, new byte[] { 1, 2, 3 })]
    // 0x1234: the key's upper byte is 0x12; it goes on with the scrambled byte.
    [InlineData(3, 7, 0x1234, new byte[] { 0x13, 0x34, 0xa6 })]
    public void Messages_are_scrambled_with_a_key_that_goes_on(int multiplier, int addend, int start, byte[] scrambled)
    {
        Crypt.setKeys(multiplier, addend, start);
        Assert.Equal(scrambled, Crypt.encrypt([1, 2, 3]));
        Assert.Equal([1, 2, 3], Crypt.decrypt(scrambled));
        // setKeys changed what the whole process shares, so the usual keys go back in.
        NetKeys.Use();
    }
}
