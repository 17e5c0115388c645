using System.Runtime.CompilerServices;

namespace Quellmoor.Game;

/// <summary>
/// What the game asks its server, in words of the game. A request goes out from here, and its answer is taken into the account copy
/// here.
/// </summary>
public sealed partial class OnlineManager : MonoSingleton<OnlineManager>
{
    private const int MostPushesPerFrame = 10;

    private static readonly Dictionary<string, object> _temporaryValues = [];

    /// <summary>What is claimed by a press and may still be under way, each thing by itself.</summary>
    private readonly Dictionary<(Type, object), SingleRequest> _claims = [];

    private PushPacketProcessor? _pushPacketProcessor;

    /// <summary>
    /// All that the account holds has just been replaced: after signing in, after a lost connection, or because the server changed it.
    /// Whoever keeps something of it looks again.
    /// </summary>
    public event Action? AccountLoaded;

    /// <summary>Whether all that the account holds is here.</summary>
    public bool IsLogin { get; internal set; }

    /// <summary>Whether the program is about to end, so that nobody need connect again.</summary>
    public bool IsGameQuitReserved { get; private set; }

    /// <summary>Keeps something from a request until its answer.</summary>
    public static void PushTemporaryValue(string key, object value) => _temporaryValues[key] = value;

    /// <summary>Takes it away; none when there is none.</summary>
    public static object? PopTemporaryValue(string key) => _temporaryValues.Remove(key, out var value) ? value : null;

    public static void LogWarning(int resultCode, [CallerMemberName] string operation = "") =>
        Log.Warning($"{operation}() {(RESULT_CODE)resultCode}");

    public static void LogError(int resultCode, [CallerMemberName] string operation = "") =>
        Log.Error($"{operation}() {(RESULT_CODE)resultCode}");

    public void SendGetNotices() => New<NetGetNotices>().Send((int)APP_STORE_TYPE.GOOGLEPLAY, static ev =>
    {
        if (ev.IsOk)
            NoticeBoardManager.Instance.InitalizeBoardList([.. ev.notices]);
    });

    /// <summary>Minutes since the last report.</summary>
    public void SendUpdatePlayTime(int addMinutes) => New<NetUpdatePlayTime>().Send(
        addMinutes, static ev => Finish(ev, () => UserManager.Instance.ApplyPlayHistoryDatas(ev.playHistoryList)));

    protected override void OnCreated() => NetManager.Instance.ConnectionLost += OnConnectionLost;

    protected override void OnFrame()
    {
        if (_pushPacketProcessor is not { } processor)
            return;
        for (var i = 0; i < MostPushesPerFrame && processor.ExecutePacket(); i++)
        {
        }
        for (var i = 0; i < MostPushesPerFrame && processor.ExecutePlainPacket(); i++)
        {
        }
    }

    private static T New<T>() where T : IPoolInstance, new() => InstancePoolManager.Instance.AddInstance<T>();

    private static void Free(IPoolInstance request) => InstancePoolManager.Instance.RemoveInstance(request);

    /// <summary>For buttons that claim something: who presses twice means it once, and reads why nothing comes.</summary>
    /// <param name="what">Tells it from others of its kind, which may be claimed at the same time.</param>
    private void AskOnce<T>(object what, Action<Action<T>> send, Action<T> apply) where T : NetAnswer
    {
        foreach (var (known, claim) in _claims)
        {
            if (!claim.IsOut)
                _claims.Remove(known);
        }
        var key = (typeof(T), what);
        if (!_claims.TryGetValue(key, out var own))
            _claims.Add(key, own = new SingleRequest());
        own.Send(send, apply, static _ => { });
    }

    /// <summary>For what there is only one of.</summary>
    private void AskOnce<T>(Action<Action<T>> send, Action<T> apply) where T : NetAnswer => AskOnce("", send, apply);

    /// <summary>Takes in a good answer and notes any other.</summary>
    private static void Finish(NetAnswer ev, Action? apply = null, [CallerMemberName] string operation = "")
    {
        if (ev.IsOk)
            apply?.Invoke();
        else
            LogWarning(ev.resultCode, operation);
    }

    /// <summary>Takes in a good answer, where a refusal is nothing to worry about.</summary>
    private static void FinishQuietly(NetAnswer ev, Action apply, [CallerMemberName] string operation = "")
    {
        if (ev.IsOk)
            apply();
        else
            Log.Info($"{operation}() {(RESULT_CODE)ev.resultCode}");
    }
}
