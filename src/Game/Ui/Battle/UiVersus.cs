using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Who fights on one side of a duel or a war: a player with its frame, or a guild with its mark.</summary>
public readonly record struct Rival(string Name, BigInteger Power, Sprite? Face, Sprite? Frame = null);

/// <summary>
/// Says above the fight in a wide window who fights whom. When they meet, both come from the sides and go to their places there; the fight does
/// not wait for them.
/// </summary>
public sealed class UiVersus : Component
{
    /// <summary>How long both come and go, and how long "VS" falls between them.</summary>
    private const float SecondsToCome = 0.3f, SecondsToGo = 0.4f, SecondsToFall = 0.2f;

    /// <summary>In seconds after they have begun to come.</summary>
    private const float Parting = 1.1f;

    /// <summary>From so many times its width a half comes.</summary>
    private const float OutOfPicture = 1.5f;

    /// <summary>So small they become on their way up, and so large "VS" is before it falls.</summary>
    private const float SizeAbove = 0.4f, SizeBeforeFall = 3;

    /// <summary>Left and right, above the fight.</summary>
    private readonly UiRival[] _rivals = new UiRival[2];
    private readonly SceneObject[] _teams = new SceneObject[2];

    /// <summary>The same as they meet, each with a half of the picture.</summary>
    private readonly UiRival[] _entrants = new UiRival[2];
    private readonly UiTransform[] _halves = new UiTransform[2];
    private CanvasGroup _groupRivals;
    private CanvasGroup _groupEntrance;
    private RichText _textVersus;
    private Sequence _entrance;
    private bool _isEntranceNext;

    /// <summary>Where the faces of the left and of the right team stand.</summary>
    public (SceneObject Left, SceneObject Right) Teams => (_teams[0], _teams[1]);

    /// <summary>Nobody has met yet.</summary>
    public void Init()
    {
        _entrance.Kill();
        _groupEntrance.Owner.SetActive(false);
        _groupRivals.Alpha = 0;
    }

    /// <summary>Names both sides, also again for the next battle between them.</summary>
    public void SetRivals(in Rival left, in Rival right)
    {
        _rivals[0].Set(left);
        _rivals[1].Set(right);
        _entrants[0].Set(left);
        _entrants[1].Set(right);
        _isEntranceNext = _groupRivals.Alpha == 0;
    }

    protected override void OnFrame()
    {
        if (!_isEntranceNext || UiLoadingPopupWindow.IsLoading)
            return;
        _isEntranceNext = false;
        Enter();
    }

    private void Enter()
    {
        _groupEntrance.Owner.SetActive(true);
        _groupEntrance.Alpha = 1;
        _entrance = new Sequence();
        for (var side = 0; side < _entrants.Length; side++)
        {
            var (half, entrant) = (_halves[side], _entrants[side].Owner.Ui);
            half.AnchoredPosition = entrant.AnchoredPosition = Vector2.Zero;
            var above = half.ToLocal(_rivals[side].FacePlace);
            _entrance
                .Insert(0, half.MoveAnchoredX(0, SecondsToCome).From((side == 0 ? -1 : 1) * half.Width * OutOfPicture).SetEase(Ease.OutCubic))
                .Insert(Parting, entrant.Move(new Vector2(above.X, above.Y), SecondsToGo).SetEase(Ease.InOutQuad))
                .Insert(Parting, entrant.Scale(SizeAbove, SecondsToGo).From(1).SetEase(Ease.InOutQuad));
        }
        _entrance
            .Insert(SecondsToCome, _textVersus.Fade(1, SecondsToFall).From(0))
            .Insert(SecondsToCome, _textVersus.Owner.Transform.Scale(1, SecondsToFall).From(SizeBeforeFall).SetEase(Ease.InQuad))
            .Insert(Parting, _groupEntrance.Fade(0, SecondsToGo).SetEase(Ease.InQuad))
            .Insert(Parting, _groupRivals.Fade(1, SecondsToGo).SetEase(Ease.InQuad))
            .OnDone(() => _groupEntrance.Owner.SetActive(false)).Play();
    }
}

/// <summary>The face, name and power of one side.</summary>
public sealed class UiRival : Component
{
    private Image _imageFace;
    private Image _imageFrame;
    private RichText _textName;
    private RichText _textPower;

    public Vector3 FacePlace => _imageFace.Owner.Transform.Position;

    public void Set(in Rival rival)
    {
        _imageFace.Sprite = rival.Face;
        _imageFrame.Sprite = rival.Frame;
        _imageFrame.Owner.SetActive(rival.Frame is not null);
        _textName.Text = rival.Name;
        _textPower.Text = rival.Power.ToDamagePrice();
    }
}
