using System.Collections;

namespace Quellmoor.Game;

/// <summary>Battles go on without a connection; meanwhile it is sought again.</summary>
public sealed partial class GameManager
{
    private const float PollSeconds = 0.5f;
    private const int PollsPerAttempt = 10;
    private const int MostAttempts = 10;
    private const float RestSeconds = 60;
    private const float BriefSeconds = 10;

    private Routine? _retryConnectServer;
    private double? _lostTime;

    /// <summary>Whether the player reads that the connection is lost, or is about to read that it is back.</summary>
    public bool IsOffline =>
        _retryConnectServer is { IsRunning: true } || NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected;

    private void WatchConnection()
    {
        if (_retryConnectServer is { IsRunning: true } || OnlineManager.IsNull()
            || OnlineManager.Instance is not { IsLogin: true, IsGameQuitReserved: false } online)
            return;
        var net = NetManager.Instance;
        if (net.ConnectionState == NetConnectionStep.Disconnected)
            _retryConnectServer = CoroutineManager.Instance.StartRoutine(RetryConnectServer());
        if (net.ConnectionState != NetConnectionStep.ConnectedToConnector)
            return;
        _lostTime = null;
        if (net.Language != GameOptionUtil.Language)
            online.ChangeLanguage();
    }

    /// <summary>Tries ten times, five seconds each, then rests for a minute.</summary>
    private IEnumerator RetryConnectServer()
    {
        UiUtil.SetMessageBuiltInFont(BuiltInStringId.CONNECTION_LOST, BuiltInStringId.NOTICE);
        _lostTime ??= Clock.SinceStart;
        for (var attempts = 0; attempts < MostAttempts && !OnlineManager.Instance.IsGameQuitReserved; attempts++)
        {
            yield return OnlineManager.Instance.Reconnect();
            var sought = SystemEnvironment.Instance?.ContentServer;
            for (var polls = 0; polls < PollsPerAttempt && sought == SystemEnvironment.Instance?.ContentServer; polls++)
            {
                yield return CoroutineManager.Waitforseconds(PollSeconds);
                if (NetManager.Instance.ConnectionState != NetConnectionStep.ConnectedToConnector)
                    continue;
                TellReturn(isBrief: Clock.SinceStart - _lostTime < BriefSeconds);
                OnlineManager.Instance.CheckContent();
                yield break;
            }
        }
        yield return CoroutineManager.Waitforseconds(RestSeconds);
    }

    /// <summary>Says that the connection is back. Nobody has to press anything in a fight for one that was hardly gone.</summary>
    private static void TellReturn(bool isBrief)
    {
        if (!isBrief)
        {
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.CONNECTION_BACK, BuiltInStringId.NOTICE);
            return;
        }
        UiUtil.QuitOpenedMessage(BuiltInStringId.CONNECTION_LOST);
        UiUtil.SetSimpleMessage(BuiltInStringId.CONNECTION_BACK);
    }
}
