using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How windows appear and disappear.</summary>
public static class UiTweenWindowLoading
{
    private const float ModalSeconds = 0.14f;
    private const float ModalWay = 30;

    /// <summary>Settles from slightly too large.</summary>
    public static void OpenFullScreen(SceneObject window) => window.Transform.Scale(1.03f, 0.25f).From().SetEase(Ease.OutQuad);

    /// <summary>Jumps up, out of a background that settles to its own strength.</summary>
    public static void OpenPopup(SceneObject window, Image? background = null)
    {
        Tweens.Kill(window.Transform, complete: true);
        window.Transform.Scale(0.85f, 0.4f).From().SetEase(Ease.OutBack);
        if (background is null)
            return;
        Tweens.Kill(background, complete: true);
        background.Fade(1, 0.3f).From().SetEase(Ease.OutExpo);
    }

    /// <summary>Rises into place while it fades in; a way below zero lets it come down instead.</summary>
    public static void OpenModal(SceneObject window, float way = ModalWay)
    {
        Tweens.Kill(window.Transform);
        window.Ui.AnchoredPosition = new Vector2(0, -way);
        window.Ui.MoveAnchoredY(0, ModalSeconds).SetEase(Ease.InQuad);
        if (window.Get<CanvasGroup>() is not { } group)
            return;
        Tweens.Kill(group);
        group.Alpha = 0;
        group.Fade(1, ModalSeconds);
    }

    /// <summary>Sinks and fades, then tells.</summary>
    public static Sequence CloseModal(SceneObject window, Action onDone)
    {
        Tweens.Kill(window.Transform);
        var sequence = new Sequence().Append(window.Ui.MoveAnchoredY(-ModalWay, ModalSeconds).Relative().SetEase(Ease.OutQuad));
        if (window.Get<CanvasGroup>() is { } group)
        {
            Tweens.Kill(group);
            sequence.Join(group.Fade(0, ModalSeconds));
        }
        return sequence.OnDone(onDone).Play();
    }
}
