namespace Quellmoor.Game;

/// <summary>Shows short messages one after the other, however they come; what waits outlives the window.</summary>
public abstract class UiBannerPopupWindow : UiPopupWindow
{
    private const float ComeSeconds = 0.3f;
    private const float GoSeconds = 0.4f;
    private const float Way = 60;

    private CanvasGroup _canvasMessageGroup;
    private UiTransform _rectMessageGroup;
    private bool _isPlaying;
    private Sequence _sequence;

    /// <summary>Where messages stand; one that was cut short hangs elsewhere.</summary>
    private float? _restY;

    /// <summary>How long the next message waits before it comes.</summary>
    protected float Delay { get; set; }

    /// <summary>Long enough to read it.</summary>
    protected virtual float StaySeconds => 3;

    protected abstract bool HasNext { get; }

    /// <summary>Whether it would lie over something that the player is just told.</summary>
    protected virtual bool IsInTheWay => StoryManager.IsOnStory || UIManager.Instance.IsOpenedWindow<UiOfflineRewardListPopupWindow>();

    /// <summary>Shows what waits, unless something is shown already.</summary>
    public void CheckQueue()
    {
        if (_isPlaying || !HasNext)
            return;
        Open();
        _restY ??= _rectMessageGroup.AnchoredPosition.Y;
        ProcessTween();
    }

    public override void Quit()
    {
        base.Quit();
        _sequence.Kill();
        _isPlaying = false;
    }

    protected override void OnFrame()
    {
        var waits = IsInTheWay;
        _rectMessageGroup.Owner.SetActive(!waits);
        if (waits)
            _sequence.Pause();
        else
            _sequence.Play();
    }

    /// <summary>Takes the oldest message and writes it.</summary>
    protected abstract void ShowNext();

    private void ProcessTween()
    {
        if (!HasNext)
        {
            Quit();
            return;
        }
        ShowNext();
        _isPlaying = true;
        var restY = _restY!.Value;
        Owner.MoveToFront();
        _canvasMessageGroup.Alpha = 0;
        _rectMessageGroup.AnchoredPosition = _rectMessageGroup.AnchoredPosition with { Y = restY - Way };
        _sequence = new Sequence().Wait(Delay)
            .Append(_canvasMessageGroup.Fade(1, ComeSeconds)).Join(_rectMessageGroup.MoveAnchoredY(restY, ComeSeconds).SetEase(Ease.OutBack))
            .Wait(StaySeconds)
            .Append(_canvasMessageGroup.Fade(0, GoSeconds))
            .OnDone(ProcessTween).Play();
    }
}
