namespace Quellmoor.Game;

/// <summary>
/// After three seconds, or with the back key, the result of a battle leads on to the next fight by itself. One behind which nothing waits
/// stays to be read; whoever has gone away meanwhile finds his heroes on the road again. Lies on its window and counts while that is open.
/// </summary>
public sealed class AutoNext : Component
{
    private const float TIME_AUTO_NEXT = 3;
    private const float TimeToRead = 120;

    private RichText _textAutoNext;
    private float _deltaTime;
    private int _shownSeconds;

    /// <summary>Once, when the time is over.</summary>
    public Action? TimeOver { get; set; }

    /// <summary>To another battle; usually what follows is the way back.</summary>
    public bool GoesOn
    {
        get;
        set
        {
            field = value;
            _shownSeconds = 0;
            ShowSeconds();
        }
    }

    /// <summary>Behind it waits nothing that goes on by itself: it can be read in peace.</summary>
    public bool Stays
    {
        get;
        set
        {
            field = value;
            _deltaTime = value ? TimeToRead : TIME_AUTO_NEXT;
            ShowSeconds();
        }
    }

    public void Restart(bool isShown)
    {
        Stays = false;
        _textAutoNext.Owner.SetActive(isShown);
        ShowSeconds();
    }

    protected override void OnEnabled() => EscapeManager.Instance.AddBelow(GoOn);

    protected override void OnDisabled()
    {
        if (!EscapeManager.IsNull())
            EscapeManager.Instance.Delete(GoOn);
    }

    protected override void OnFrame()
    {
        if (_deltaTime <= 0)
            return;
        _deltaTime -= Clock.Delta;
        ShowSeconds();
        if (_deltaTime <= 0)
            GoOn();
    }

    private void GoOn() => TimeOver?.Invoke();

    private void ShowSeconds()
    {
        var seconds = (int)MathF.Ceiling(_deltaTime);
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        _textAutoNext.Text = seconds > TIME_AUTO_NEXT ? "" : GoesOn ? StringId.GOES_ON_IN(seconds) : StringId.GOES_BACK(seconds);
    }
}
