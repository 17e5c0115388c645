using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>
/// What pays or takes something is done once, and its answer is heard, whatever happens to the line. Such requests bear a number: they are
/// asked again over the next connection, and a server that knows the number gives the answer that it gave.
/// </summary>
public sealed partial class NetManager
{
    /// <summary>How the server tells them apart, and which of its answers it need not keep any longer.</summary>
    public const string NumberKey = "askNumber", UnheardKey = "unheardNumbers";

    /// <summary>When something was won that is claimed: the day may be over before there is a connection again.</summary>
    public const string WonKey = "wonDate";

    // Another start of the game begins elsewhere.
    private const long NumbersToBeginWith = 1L << 52;

    private const string ClaimsKey = "unheard_claims";

    /// <summary>Requests whose answers were not heard yet, the oldest first.</summary>
    private readonly List<UnheardRequest> _unheard = [];

    private long _pid;
    private bool _hasKeptClaims;

    /// <summary>The number of the latest of these requests.</summary>
    internal long LastNumber { get; private set; } = Random.Shared.NextInt64(NumbersToBeginWith);

    /// <summary>Asks until the callback has heard the answer, also when the connection breaks before.</summary>
    public void SendUntilHeard(NET_PACKET packet, Action<JsonObject> callback)
    {
        var canSend = FindRoute(packet.Name) is not null;
        var isClaim = NetManagerUtil.IsClaim(packet.Name);
        if (!canSend && !isClaim)
            return;
        if (isClaim)
            packet.Message[WonKey] = NetJson.ToText(DateUtil.GetUTCNow());
        var request = new UnheardRequest(++LastNumber, packet, callback);
        _unheard.Add(request);
        if (canSend)
            Ask(request);
        else
            KeepClaims();
    }

    /// <summary>Whether the answer to that request may still come.</summary>
    internal bool IsUnheard(long? number) => _unheard.Exists(request => request.Number == number);

    /// <summary>
    /// Begins with the claims of who plays from now on: what was won when the game was closed without a connection is claimed now; the account shows it.
    /// </summary>
    public void RecallClaims(long pid)
    {
        _pid = pid;
        _unheard.Clear();
        try
        {
            foreach (var (number, name, message) in ES3Util.LoadPlayerInfo<List<KeptClaim>>(pid, ClaimsKey, []))
                _unheard.Add(new UnheardRequest(number, new NET_PACKET { Name = name, Message = message }, static _ => { }) { WasSent = true });
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Open claims are forgotten: {exception.Message}");
        }
        _hasKeptClaims = _unheard.Count > 0;
    }

    /// <summary>
    /// Asks all of them again, once the server knows who plays. The answers come before the account does, which then says how things stand.
    /// </summary>
    /// <param name="knowsNumbers">An older server would do again what it has done already.</param>
    public void AskAgain(bool knowsNumbers)
    {
        if (!knowsNumbers)
            _unheard.RemoveAll(static request => request.WasSent);
        _unheard.ForEach(Ask);
    }

    private void Ask(UnheardRequest request)
    {
        request.WasSent = true;
        request.Packet.Message[NumberKey] = request.Number;
        request.Packet.Message[UnheardKey] = new JsonArray([.. _unheard.Select(static other => JsonValue.Create(other.Number))]);
        _netClient!.Request(Expect(answer =>
        {
            if (!_unheard.Remove(request))
                return;
            if (_hasKeptClaims)
                KeepClaims();
            request.Callback(answer);
        }), NetManagerUtil.RouteOf(request.Packet.Name), request.Packet.Message);
    }

    /// <summary>Writes down the claims that nobody has answered: they wait for a connection also while the game is closed.</summary>
    private void KeepClaims()
    {
        var claims = _unheard.Where(static request => NetManagerUtil.IsClaim(request.Packet.Name))
            .Select(static request => new KeptClaim(request.Number, request.Packet.Name, request.Packet.Message)).ToList();
        if (claims.Count == 0 && !_hasKeptClaims)
            return;
        try
        {
            ES3Util.SavePlayerInfo(_pid, ClaimsKey, claims);
            _hasKeptClaims = claims.Count > 0;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Open claims end with the game: {exception.Message}");
        }
    }

    private sealed record KeptClaim(long Number, string Name, JsonObject Message);

    private sealed class UnheardRequest(long number, NET_PACKET packet, Action<JsonObject> callback)
    {
        public long Number => number;
        public NET_PACKET Packet => packet;
        public Action<JsonObject> Callback => callback;
        public bool WasSent { get; set; }
    }
}
