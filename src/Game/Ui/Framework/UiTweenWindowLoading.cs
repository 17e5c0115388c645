using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How windows appear and disappear.</summary>
public sealed partial class UiTweenWindowLoading
{
    private const float ModalSeconds = 0.14f;
    private const float ModalWay = 30;

    /// <summary>Seconds for which a window waits for pictures that are still being read.</summary>
    private const float MostPatience = 0.3f;

    /// <summary>The movements of the modal window that opened last.</summary>
    private static Tween[] _opening = [];

    /// <summary>Settles from slightly too large.</summary>
    public static void OpenFullScreen(SceneObject window)
    {
        Tweens.Kill(window.Transform, complete: true);
        window.Transform.Scale(1.03f, 0.25f).From().SetEase(Ease.OutQuad);
    }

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

    /// <summary>Rises into place while it fades in; a way below zero lets it come down instead. A shade behind it only fades.</summary>
    public static void OpenModal(SceneObject window, float way = ModalWay, SceneObject? shade = null)
    {
        if (shade is not null)
            FadeIn(shade);
        Tweens.Kill(window.Transform);
        window.Ui.AnchoredPosition = new Vector2(0, -way);
        _opening = [window.Ui.MoveAnchoredY(0, ModalSeconds).SetEase(Ease.InQuad), FadeIn(window)];
        CoroutineManager.Instance.StartRoutine(BeginWithPictures(window, _opening));
    }

    /// <summary>Sinks and fades, then tells. Meanwhile its buttons rest: the second of two quick clicks would do the same again.</summary>
    public static Sequence CloseModal(SceneObject window, Action onDone, SceneObject? shade = null)
    {
        Tweens.Kill(window.Transform);
        var group = GroupOf(window);
        group.IsInteractable = false;
        var sequence = new Sequence().Append(window.Ui.MoveAnchoredY(-ModalWay, ModalSeconds).Relative().SetEase(Ease.OutQuad))
            .Join(group.Fade(0, ModalSeconds));
        if (shade is not null)
            sequence.Join(GroupOf(shade).Fade(0, ModalSeconds));
        return sequence.OnDone(onDone).Play();
    }

    private static Tween FadeIn(SceneObject thing)
    {
        var group = GroupOf(thing);
        group.Alpha = 0;
        group.IsInteractable = true;
        return group.Fade(1, ModalSeconds);
    }

    /// <summary>What a window shows is known at the end of the frame in which it opens.</summary>
    private static IEnumerator BeginWithPictures(SceneObject window, Tween[] appearance)
    {
        foreach (var tween in appearance)
            tween.Pause();
        yield return CoroutineManager.Waitforendofframe;
        for (var waited = 0f; waited < MostPatience && window.IsAlive() && !Canvas.HasPicturesOf(window); waited += Clock.Delta)
            yield return null;
        foreach (var tween in appearance)
            tween.Play();
    }

    /// <summary>Its own or a new one, at rest.</summary>
    private static CanvasGroup GroupOf(SceneObject window)
    {
        var group = window.Get<CanvasGroup>() ?? window.Add<CanvasGroup>();
        Tweens.Kill(group);
        return group;
    }
}
