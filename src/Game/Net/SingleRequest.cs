using System.Collections;

namespace Quellmoor.Game;

/// <summary>Why a request got no answer.</summary>
public enum RequestFailure
{
    /// <summary>There was no connection to send it over.</summary>
    NotSent,

    /// <summary>The connection broke first.</summary>
    ConnectionLost,

    /// <summary>The server took too long.</summary>
    Silence,

    /// <summary>None came yet, but it will: this one pays or takes, and is asked until it is heard.</summary>
    Late,
}

/// <summary>
/// Lets a window ask for one thing at a time. Whatever becomes of the request, the window hears of it once and may ask again.
/// </summary>
/// <param name="rest">Seconds after an answer in which the window may not ask again.</param>
public sealed class SingleRequest(float patience = SingleRequest.Patience, float rest = 0)
{
    /// <summary>Who presses twice by habit means the first press: this rest keeps the second from undoing it.</summary>
    public const float SecondPress = 0.5f;

    private const float Patience = 10;
    private const float MessageSeconds = 1;

    private Routine? _flight;
    private double _restsUntil;
    private bool _isLate;

    /// <summary>Whether something was asked for, and nobody knows yet what becomes of it, or has had the time to see it.</summary>
    public bool IsOut => _flight is { IsRunning: true } || Clock.SinceStart < _restsUntil;

    /// <summary>Whether the answer may come at any moment: who waits for it may as well stay.</summary>
    public bool IsExpected => IsOut && !_isLate && NetManager.Instance.IsReady;

    /// <summary><see cref="IsOut"/> for a button: whoever presses it while nothing comes reads why nothing happens.</summary>
    public bool IsBusy()
    {
        if (IsOut && !IsExpected)
            Tell(RequestFailure.Late);
        return IsOut;
    }

    /// <summary>
    /// Does nothing while another request is out. The window may close meanwhile: its callbacks run all the same.
    /// </summary>
    /// <param name="send">Sends the request; it passes on the callback that it gets.</param>
    /// <param name="apply">Takes the answer into the account, however late it comes; none when the account has nothing of it.</param>
    /// <param name="answered">Shows the answer, good or not. One that comes too late is not shown, unless it pays or takes.</param>
    /// <param name="failed">
    /// Hears that none came. Without it the player is told. One that pays or takes may still be answered then, and nobody can ask again before.
    /// </param>
    public void Send<T>(Action<Action<T>> send, Action<T>? apply, Action<T> answered, Action<RequestFailure>? failed = null)
        where T : NetAnswer
    {
        if (IsBusy())
            return;
        var net = NetManager.Instance;
        var sentBefore = net.SentCount;
        var numberBefore = net.LastNumber;
        Routine? flight = null;
        send(answer =>
        {
            var isAwaited = flight is { IsRunning: true };
            flight?.Stop();
            _isLate = false;
            _restsUntil = Clock.SinceStart + rest;
            apply?.Invoke(answer);
            if (isAwaited)
                answered(answer);
        });
        failed ??= Tell;
        _isLate = false;
        var number = net.LastNumber == numberBefore ? (long?)null : net.LastNumber;
        if (number is null && net.SentCount == sentBefore)
            failed(RequestFailure.NotSent);
        else
            _flight = flight = net.StartRoutine(WaitInVain(net, number, failed));
    }

    public static void Tell(RequestFailure failure) => UiUtil.SetSimpleMessage(
        failure switch
        {
            RequestFailure.Silence => StringId.NO_ANSWER,
            RequestFailure.Late => StringId.ANSWER_COMES,
            _ => StringId.NO_CONNECTION,
        },
        MessageSeconds);

    private IEnumerator WaitInVain(NetManager net, long? number, Action<RequestFailure> failed)
    {
        var failure = RequestFailure.Silence;
        var isFreed = false;
        net.ConnectionLost += Lose;
        try
        {
            for (var left = patience; left > 0 && (failure == RequestFailure.Silence || net.IsUnheard(number)); left -= Clock.UnscaledDelta)
                yield return null;
        }
        finally
        {
            net.ConnectionLost -= Lose;
        }
        _isLate = net.IsUnheard(number);
        if (!_isLate && !isFreed)
            _flight = null;
        failed(_isLate ? RequestFailure.Late : failure);
        // Who asked once more would pay twice.
        while (net.IsUnheard(number))
            yield return null;

        void Lose()
        {
            failure = RequestFailure.ConnectionLost;
            if (net.IsUnheard(number))
                return;
            // The next connection may stand before the next frame, and somebody ask over it.
            _flight = null;
            isFreed = true;
        }
    }
}
