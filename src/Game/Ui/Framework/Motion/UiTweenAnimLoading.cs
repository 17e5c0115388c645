namespace Quellmoor.Game;

/// <summary>A few pictures that move one after the other, over and over, while the player waits.</summary>
public sealed class UiTweenAnimLoading : Component
{
    private const float Beat = 0.25f;       // seconds up, and as many down
    private const float FadeSeconds = 1;
    private const float Gap = 50;
    private const float Radius = 50;
    private const float Lift = 30;
    private const float Swell = 1.5f;

    public enum PLAY_TRIGGER_TYPE
    {
        NONE, ENABLE,
    }

    public enum ANIMATION_TYPE
    {
        MOVE_UPDOWN, SCALE_HORIZONTAL, ROTATE_CIRCLE,
    }

    private PLAY_TRIGGER_TYPE _playTriggerType;
    private ANIMATION_TYPE _animationType;
    private Image[] _images;
    private readonly List<Sequence> _currentSequenceList = [];

    public void StartTween()
    {
        StopTween();
        for (var i = 0; i < _images.Length; i++)
            _currentSequenceList.Add(_animationType == ANIMATION_TYPE.ROTATE_CIRCLE ? Circle(i) : Wave(i));
    }

    /// <summary>Every picture goes back to how it was.</summary>
    public void StopTween()
    {
        foreach (var sequence in _currentSequenceList)
        {
            sequence.Rewind();
            sequence.Kill();
        }
        _currentSequenceList.Clear();
    }

    protected override void OnEnabled()
    {
        if (_playTriggerType == PLAY_TRIGGER_TYPE.ENABLE)
            StartTween();
    }

    protected override void OnDisabled() => StopTween();

    /// <summary>In a row. All rest equally long, so that none ever catches up with its neighbour.</summary>
    private Sequence Wave(int i)
    {
        var place = _images[i].Owner.Ui;
        place.AnchoredPosition = new(Gap * (i - _images.Length / 2), 0);
        var (there, back) = _animationType == ANIMATION_TYPE.MOVE_UPDOWN
            ? (place.MoveAnchoredY(Lift, Beat), place.MoveAnchoredY(0, Beat))
            : (place.Scale(Swell, Beat), place.Scale(1, Beat));
        var step = 2 * Beat / _images.Length;
        return new Sequence().Append(there).Append(back).Wait(step).Repeat().SetDelay(step * i).Play();
    }

    /// <summary>On a ring, clockwise from the right.</summary>
    private Sequence Circle(int i)
    {
        var (sin, cos) = MathF.SinCos(-MathF.Tau * i / _images.Length);
        _images[i].Owner.Ui.AnchoredPosition = new(Radius * cos, Radius * sin);
        return new Sequence().Append(_images[i].Fade(0, FadeSeconds)).Repeat(backAndForth: true).SetDelay((float)i / _images.Length).Play();
    }
}
