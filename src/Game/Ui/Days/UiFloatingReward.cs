/*
 * Sends a gift across the screen from time to time and hands it out after an advertisement.
 * Initialize starts a timer; when it fires, the server is asked for a gift, Fly moves it along its
 * path, and its end or the answer to a catch sets the next timer. At most one timer is registered,
 * and _floatingRewardTimerTime holds its time or default. Clear and OnDestroyed take the timer
 * back, and late answers check _initialized before they start anything new.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Every few minutes a gift drifts by over the battle; who catches it watches an advertisement and has it.</summary>
public sealed class UiFloatingReward : Component
{
    private const int FLOATING_REWARD_DELAY_SECONDS = 300;
    private const int FLOATING_MINIMUM_DELAY_SECONDS = 5;
    private const float FLOATING_POSITION_RATIO_Y = 0.24f;
    private const float FLOATING_SCALE = 0.7f;
    private const int MAX_FLOATING_REWARD_COUNT = 10;

    private const float SwellSeconds = 0.15f;
    private const float ShrinkSeconds = 0.3f;
    private const float Swollen = 1.2f;

    /// <summary>How it wanders: where to, as a share of the width from the middle, for how long, and which way it looks.</summary>
    private static readonly (float X, float Seconds, int Direction)[] legs =
        [(0.1f, 5, -1), (0.35f, 2.5f, -1), (-0.35f, 4, -1), (-0.35f, 3, 1), (-0.25f, 4, 1), (0.05f, 4, -1), (0.1f, 1, 1)];

    private const float LastLegSeconds = 4;

    private readonly SingleRequest _query = new();
    private readonly SingleRequest _catch = new();
    private SkeletonView _spineFloating;
    private bool _initialized;
    /// <summary>
    /// True from the start of a flight until the gift is hidden or the advertisement has been
    /// watched; only then does a click count.
    /// </summary>
    private bool _canInteract;
    /// <summary>
    /// The timer is registered under this very time, so the same value is needed to remove it and
    /// to recognise its call.
    /// </summary>
    private DateTime _floatingRewardTimerTime;
    private int _lastFloatingRewardIdx;

    private static NetPlayerData Player => UserManager.Instance.PlayerData!;

    private SceneObject Carrier => _spineFloating.Owner;

    /// <summary>Gifts come on stages that go on by themselves, the first one soon.</summary>
    public void Initialize()
    {
        // A second call changes nothing, so a running timer or flight is not started over.
        if (_initialized)
            return;
        _initialized = true;
        Hide();
        SetFloatingRewardTimer(FLOATING_MINIMUM_DELAY_SECONDS, forceNextDay: false);
    }

    public void Clear()
    {
        if (!_initialized)
            return;
        _initialized = false;
        Hide();
        RemoveFloatingRewardTimer();
    }

    /// <summary>Whoever has just heard of gifts need not wait for one.</summary>
    public void ShowImmediately()
    {
        // Without a timer there is nothing to bring forward: a request or a flight may already be
        // under way.
        if (!_initialized || _floatingRewardTimerTime == default)
            return;
        RemoveFloatingRewardTimer();
        Query();
    }

    public void OnClickFloatingReward()
    {
        if (!_canInteract || UiUtil.MainUiController?.GetWindow<UiFloatingRewardPopupWindow>() is not { } popup)
            return;
        popup.Open();
        popup.SetFloatingReward(_lastFloatingRewardIdx, OnClickAd);
    }

    /// <summary>
    /// TimeManager would otherwise keep calling back into a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => RemoveFloatingRewardTimer();

    /// <summary>After the tenth of a day the next one comes on another.</summary>
    private void SetFloatingRewardTimer(int atLeast, bool forceNextDay)
    {
        RemoveFloatingRewardTimer();
        // The next gift comes 300 seconds after the last one, but no sooner than atLeast from now.
        // With atLeast 5, a gift 100 seconds ago means 200 seconds more, and one 400 seconds ago
        // means 5.
        var (now, last) = (TimeManager.Instance.UTCNow, Player.last_floating_reward_time);
        var next = last.AddSeconds(FLOATING_REWARD_DELAY_SECONDS);
        if (next < now.AddSeconds(atLeast))
            next = now.AddSeconds(atLeast);
        // The and binds before the or: either the next day is forced, or ten gifts were taken and
        // the last of them today. The date matters because a count of 10 from yesterday must not
        // block today. The wait then lasts at least until midnight UTC.
        if ((forceNextDay || Player.today_floating_reward_count >= MAX_FLOATING_REWARD_COUNT && last.Date == now.Date) && next < now.Date.AddDays(1))
            next = now.Date.AddDays(1);
        _floatingRewardTimerTime = next;
        TimeManager.Instance.AddPassTimeEvent(next, OnFloatingRewardTimer);
    }

    private void RemoveFloatingRewardTimer()
    {
        if (_floatingRewardTimerTime != default)
            TimeManager.Instance.RemovePassTimeEvent(_floatingRewardTimerTime, OnFloatingRewardTimer);
        _floatingRewardTimerTime = default;
    }

    private void OnFloatingRewardTimer(DateTime time)
    {
        // One that was taken back before the clock knew of it comes all the same.
        if (!_initialized || time != _floatingRewardTimerTime)
            return;
        // This timer is used up. It is cleared before anything else, so that WaitForNext does not
        // take it for one still running.
        _floatingRewardTimerTime = default;
        // While a full-screen window or the gift popup is open, or the content is not available,
        // no gift is asked for; it looks again 5 seconds later.
        if (UIManager.Instance.GetCurrentFullScreenWindow() is not null
            || UIManager.Instance.FindOpenedWindow<UiFloatingRewardPopupWindow>() is not null
            || !ContentsManager.Instance.IsAvailable(CONTENT_TYPE.FLOATING_REWARD))
            SetFloatingRewardTimer(FLOATING_MINIMUM_DELAY_SECONDS, forceNextDay: false);
        else
            Query();
    }

    /// <summary>
    /// No manager handler is passed because OnReceiveQueryFloatingReward calls it itself, before
    /// its check of _initialized. So the manager hears the answer even after Clear.
    /// </summary>
    private void Query() => _query.Send<NetQueryFloatingReward>(
        OnlineManager.Instance.SendQueryFloatingReward, null, OnReceiveQueryFloatingReward, _ => TryAgain());

    /// <summary>The connection broke, such as while the computer slept: the gift comes as soon as there is one again.</summary>
    private void TryAgain()
    {
        if (_initialized)
            SetFloatingRewardTimer(FLOATING_MINIMUM_DELAY_SECONDS, forceNextDay: false);
    }

    private void OnReceiveQueryFloatingReward(NetQueryFloatingReward ev)
    {
        OnlineManager.Instance.OnReceiveQueryFloatingReward(ev);
        if (!_initialized)
            return;
        // A full day waits for the next one, a known gift flies, and whatever else comes back
        // waits the usual time.
        if (ev.resultCode == (int)RESULT_CODE.ERR_FULL)
            SetFloatingRewardTimer(FLOATING_REWARD_DELAY_SECONDS, forceNextDay: true);
        else if (ev.IsOk && TableManager.Instance.FloatingRewardTableData.FindData(ev.floatingRewardIdx) is { } row)
            Fly(row);
        else
            WaitForNext();
    }

    private void WaitForNext()
    {
        // A timer already set is kept, as it may hold a different time than the one that would be
        // set here.
        if (_floatingRewardTimerTime == default)
            SetFloatingRewardTimer(FLOATING_REWARD_DELAY_SECONDS, forceNextDay: false);
    }

    private void Fly(FloatingRewardTable.FloatingRewardData row)
    {
        // Ends whatever is left of an earlier flight before the carrier is placed anew.
        Hide();
        _lastFloatingRewardIdx = row.idx;
        _canInteract = true;
        _spineFloating.Figure = $"gift_{row.grade}";
        _spineFloating.FitToFigure();   // what hangs in the air reaches below its own place, and is caught there too
        Carrier.SetActive(true);
        var (place, size) = (Carrier.Ui, Owner.Ui.Size);
        // Half of both widths puts the gift just beyond the edge: with a width of 1000 and a gift
        // of 200 that is 600 from the middle. The size is read after FitToFigure, so it belongs to
        // this figure.
        var outside = size.X / 2 + place.Size.X / 2;
        place.AnchoredPosition = new Vector2(outside, size.Y * FLOATING_POSITION_RATIO_Y);
        var flight = new Sequence();
        // Each leg turns the figure first and then moves it: 0.35 of a width of 1000 leads to 350.
        // Two legs in a row with the same X make it stay there and look the other way. The legs
        // take 23.5 seconds and the last one 4, so a gift can be caught for 27.5 seconds.
        foreach (var (x, seconds, direction) in legs)
            flight.Call(() => Look(direction)).Append(place.MoveAnchoredX(x * size.X, seconds).SetEase(Ease.InOutSine));
        flight.Call(() => Look(1)).Append(place.MoveAnchoredX(outside, LastLegSeconds).SetEase(Ease.InSine)).OnDone(() =>
        {
            Hide();
            WaitForNext();
        }).Play();
    }

    /// <summary>
    /// A negative X scale mirrors the figure, so -1 and 1 look opposite ways at the same size.
    /// </summary>
    private void Look(int direction) => Carrier.Transform.LocalScale = new Vector3(FLOATING_SCALE * direction, FLOATING_SCALE, 1);

    private void Hide()
    {
        _canInteract = false;
        // The flight has to stop as well, or it would go on moving a hidden carrier.
        Tweens.Kill(Carrier.Ui);
        Carrier.SetActive(false);
    }

    private void OnClickAd() => AdManager.TryShowRewardedAd("Balloon", SendAd);

    /// <summary>Whoever watched gets it, also when a boss has driven the gift away meanwhile.</summary>
    private void SendAd()
    {
        // The gift stops where it is and takes no more clicks while it swells and shrinks away.
        _canInteract = false;
        Tweens.Kill(Carrier.Ui);
        // Taken from the current scale, so a mirrored gift stays mirrored: -0.7 swells to -0.84.
        var scale = new Vector2(Carrier.Transform.LocalScale.X, Carrier.Transform.LocalScale.Y);
        new Sequence()
            .Append(Carrier.Transform.Scale(scale * Swollen, SwellSeconds).SetEase(Ease.InSine))
            .Append(Carrier.Transform.Scale(Vector2.Zero, ShrinkSeconds).SetEase(Ease.OutSine))
            .OnDone(Hide)
            .Play();
        // Sent at once, without waiting for the animation. If the request fails, the player is
        // told and a new timer of at least 5 seconds is set.
        _catch.Send<NetReceiveFloatingReward>(
            OnlineManager.Instance.SendReceiveFloatingReward, OnlineManager.Instance.OnReceiveReceiveFloatingReward, OnReceiveReceiveFloatingReward, failure =>
            {
                SingleRequest.Tell(failure);
                TryAgain();
            });
    }

    private void OnReceiveReceiveFloatingReward(NetReceiveFloatingReward ev)
    {
        // ERR_FULL puts the next gift on another day; other results wait at least 300 seconds.
        // After Clear no timer is set.
        if (_initialized)
            SetFloatingRewardTimer(FLOATING_REWARD_DELAY_SECONDS, ev.resultCode == (int)RESULT_CODE.ERR_FULL);
    }
}
