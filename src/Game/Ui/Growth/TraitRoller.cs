namespace Quellmoor.Game;

/// <summary>
/// Rolls traits, once or until a wanted one comes. It waits for each result, so that nobody pays for rolling away what he wanted.
/// </summary>
/// <param name="roll">Rolls once, for one of the prices, through <see cref="Send"/>.</param>
public sealed class TraitRoller(Action<int> roll)
{
    private const float Pause = 1;

    private readonly SingleRequest _request = new(rest: SingleRequest.SecondPress);   // what has just come is not rolled away
    private AutoRerollTraitData? _goal;
    private float _pause;

    /// <summary>It goes on by itself.</summary>
    public bool IsRolling => _goal is not null;

    /// <summary>The best traits come once in hundreds of rolls: one that isn't locked goes only with the player's word.</summary>
    /// <param name="locks">As the window shows them; the server may not know yet.</param>
    public static void Ask(NetTraitDeckData? deck, IEnumerable<int> locks, Action roll)
    {
        if (deck is null || !locks.Index().Any(slot => slot.Item == 0
            && TableManager.Instance.TraitTableData.FindData(deck.GetTraitIndex(slot.Index))?.grade >= (int)TRAIT_GRADE_TYPE.MYTH))
            roll();
        else
            UiUtil.Ask(StringId.MYTHIC_NOT_LOCKED, roll);
    }

    public void Start(AutoRerollTraitData goal)
    {
        _goal = goal;
        _pause = 0;
    }

    public void Stop() => _goal = null;

    /// <summary>The window calls it in each frame.</summary>
    public void Update()
    {
        _pause -= Clock.Delta;
        if (_goal is not { } goal || _pause > 0 || _request.IsOut)
            return;
        _pause = Pause;
        roll(goal.costIdx);
    }

    /// <param name="deck">Where the result can be seen, once the answer is applied.</param>
    /// <param name="show">Shows a good answer.</param>
    public void Send<T>(Action<Action<T>> send, Action<T> apply, Func<NetTraitDeckData?> deck, Action show) where T : NetAnswer => _request.Send(
        send,
        apply,
        answer =>
        {
            if (!answer.IsOk)
                return;   // the next one may do better
            if (deck() is { } rolled && _goal?.IsReachedBy(rolled) == true)
            {
                Stop();
                Log.Info("End of AutoRerollTrait");
            }
            show();
        },
        failure =>
        {
            Stop();   // what was rolled may still come
            SingleRequest.Tell(failure);
        });
}
