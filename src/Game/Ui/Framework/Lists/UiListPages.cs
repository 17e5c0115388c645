namespace Quellmoor.Game;

/// <summary>
/// Brings a list from the server, page by page, and shows that it waits. It stands on the list: a <see cref="UiReuseScrollView"/> is pulled
/// past its end for more, at the end of every other one the player rests.
/// </summary>
public sealed class UiListPages : Component
{
    /// <summary>A quick answer spares the player the mark of waiting.</summary>
    private const float MarkSeconds = 0.3f;

    private const float RestSeconds = 0.5f;
    private const float PullSeconds = 1.2f;
    private const float NearEnd = 0.01f;

    /// <summary>Seen until the first page is there.</summary>
    private SceneObject _firstMark;

    /// <summary>Says that there is nothing, which nobody knows before the first page is there.</summary>
    private SceneObject? _emptyMark;

    /// <summary>Seen while another one comes.</summary>
    private SceneObject? _nextMark;

    private readonly Subscriptions _connection = new();
    private SingleRequest _search = new();
    private Action? _ask;
    private float _wait;
    private Delay _untilFirstMark;

    /// <summary>A page is to be asked for, or on its way.</summary>
    private bool _isWanted;

    private bool _hasMore;

    /// <summary>After a page did not come, who rests at the end has to leave it before the next try.</summary>
    private bool _mustLeaveEnd;

    private UiReuseScrollView? _pulledList;

    /// <summary>Nobody knows yet what there is.</summary>
    public bool IsWaiting { get; private set; }

    private bool HasRows => _pulledList is { } list
        ? list.DataCount > 0
        : Owner.Get<ScrollView>()?.Content?.Owner.Children.Any(static row => row.ActiveSelf) == true;

    private bool IsAtEnd => Owner.Get<ScrollView>() is { } view
        && (view.NormalizedPosition.Y <= NearEnd || view.Content!.Height <= view.Owner.Ui.Height);

    /// <summary>Begins a list anew. What an earlier one still waits for is not shown any more.</summary>
    /// <param name="send">Asks for the page behind those shown; it passes on the callback that it gets.</param>
    /// <param name="apply">Takes the answer into the account.</param>
    /// <param name="show">Adds the rows of a good answer and says whether there are more.</param>
    /// <param name="delay">Seconds until the first page is asked for.</param>
    public void Begin<T>(Action<Action<T>> send, Action<T>? apply, Func<T, bool> show, float delay = 0) where T : NetAnswer
    {
        var search = _search = new SingleRequest();
        _ask = () => search.Send(
            send, apply,
            page =>
            {
                if (search != _search || !this.IsAlive())
                    return;
                _hasMore = page.IsOk ? show(page) : _hasMore;
                End(page.IsOk);
            },
            failure =>
            {
                if (search != _search || !this.IsAlive())
                    return;
                SingleRequest.Tell(failure);
                if (IsWaiting)
                    Await(failure);
                else
                    End(isGood: false);
            });
        _hasMore = false;
        End(isGood: true);
        IsWaiting = true;
        _untilFirstMark.Start(MarkSeconds);
        Want(null, delay);
        if (delay == 0)
            _ask();
    }

    protected override void OnCreated()
    {
        _pulledList = Owner.Get<UiReuseScrollView>();
        _pulledList?.onPull = OnPull;
    }

    protected override void OnFrame()
    {
        if (_untilFirstMark.Elapse() && !HasRows)
        {
            _emptyMark?.SetActive(false);
            _firstMark.SetActive(true);
        }
        if (_search.IsOut)
            return;
        if (_pulledList is null && _hasMore)
            FollowRest();
        if (_isWanted && (_wait -= Clock.Delta) <= 0)
            _ask!();
    }

    protected override void OnEnabled() => _connection.AddLoaded(TryAgain);

    protected override void OnDisabled()
    {
        _connection.End();
        if (!_search.IsOut)
            End(isGood: true);
    }

    /// <summary>What did not come may be there now that the connection is back.</summary>
    private void TryAgain()
    {
        if (_mustLeaveEnd && !_isWanted)
            Want(_hasMore ? _nextMark : null, 0);
    }

    /// <summary>There is nothing else to see: it asks again, if need be once there is a connection.</summary>
    private void Await(RequestFailure failure)
    {
        _isWanted = failure == RequestFailure.Silence;
        _mustLeaveEnd = true;
    }

    private void OnPull(bool isUp)
    {
        if (!isUp && !_isWanted && _hasMore)
            Want(_nextMark, PullSeconds);
    }

    private void FollowRest()
    {
        if (!IsAtEnd)
            End(isGood: true);
        else if (!_isWanted && !_mustLeaveEnd)
            Want(_nextMark, RestSeconds);
    }

    private void Want(SceneObject? mark, float delay)
    {
        _isWanted = true;
        _wait = delay;
        mark?.SetActive(true);
    }

    private void End(bool isGood)
    {
        IsWaiting = false;
        _isWanted = false;
        _mustLeaveEnd = !isGood;
        _untilFirstMark.Start(0);
        _firstMark.SetActive(false);
        _nextMark?.SetActive(false);
    }
}
