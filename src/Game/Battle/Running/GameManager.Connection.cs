using System.Collections;

namespace Quellmoor.Game;

/// <summary>Battles go on without a connection; meanwhile it is sought again.</summary>
public sealed partial class GameManager
{
    private const float PollSeconds = 0.5f;
    private const int PollsPerAttempt = 10;
    private const int PollsPerRest = 120;
    private const int MostAttempts = 10;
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

    /// <summary>
    /// Tries ten times, at least five seconds each, then rests for a minute. Nothing takes the place of an attempt that may still succeed: over a slow
    /// line it needs longer.
    /// </summary>
    private IEnumerator RetryConnectServer()
    {
        UiUtil.SetMessageBuiltInFont(BuiltInStringId.CONNECTION_LOST, BuiltInStringId.NOTICE);
        _lostTime ??= Clock.SinceStart;
        var net = NetManager.Instance;
        for (var attempt = 1; attempt <= MostAttempts && !OnlineManager.Instance.IsGameQuitReserved; attempt++)
        {
            var isLast = attempt == MostAttempts;
            yield return OnlineManager.Instance.Reconnect(asksPlayer: isLast);
            var sought = SystemEnvironment.Instance?.ContentServer;
            for (var left = PollsPerAttempt + (isLast ? PollsPerRest : 0); (left > 0 || net.IsUnderWay) && sought == SystemEnvironment.Instance?.ContentServer; left--)
            {
                yield return CoroutineManager.Waitforseconds(PollSeconds);
                if (net.ConnectionState != NetConnectionStep.ConnectedToConnector || !net.IsPlayerKnown)
                    continue;
                TellReturn(isBrief: Clock.SinceStart - _lostTime < BriefSeconds);
                OnlineManager.Instance.CheckContent();
                yield break;
            }
        }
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
