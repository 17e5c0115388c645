/*
 * Presents one floating gift: two reward slots, a figure chosen by grade, and a button whose
 * callback the caller supplies. SetFloatingReward fills the window and starts the entrance tweens,
 * and the last of these starts an idle motion that repeats. Quit kills the tweens before the base
 * class closes the window, and OnClickAd leaves by the same way.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the gift that drifts by would bring.</summary>
public sealed class UiFloatingRewardPopupWindow : UiPopupWindow, IAddToEscape
{
    private const float Dimmed = 0.7f;

    private Image _imageBg;
    private UiTransform _rectBody;
    private SkeletonView _spineCharacter;
    private readonly UiRewardSlot[] _rewardSlots = new UiRewardSlot[2];
    private Action? _onClickAd;

    public void SetFloatingReward(int floatingRewardIdx, Action onClickAd)
    {
        _onClickAd = onClickAd;
        if (TableManager.Instance.FloatingRewardTableData.FindData(floatingRewardIdx) is not { } row)
            return;
        // The loop follows the slots and not the list, so reward_list must hold at least two
        // entries, and later ones stay unseen.
        for (var i = 0; i < _rewardSlots.Length; i++)
            _rewardSlots[i].SetRewardSlot(row.reward_list[i]);
        _spineCharacter.Figure = $"gift_{row.grade}";
        StartTween();
    }

    public override void Quit()
    {
        StopTween();
        base.Quit();
    }

    public void OnClickAd()
    {
        // The callback runs only after Quit, so whatever it opens does not compete with this
        // window.
        var watch = _onClickAd;
        Quit();
        watch?.Invoke();
    }

    private void StartTween()
    {
        StopTween();
        _imageBg.Color = Color.Clear;
        _imageBg.Fade(Dimmed, 0.1f).SetEase(Ease.Linear);
        _rectBody.LocalScale = new Vector3(0.8f, 0.5f, 1);
        new Sequence()
            .Append(_rectBody.Scale(1, 0.3f).SetEase(Ease.InSine))
            .Append(_rectBody.Scale(1.06f, 0.1f).SetEase(Ease.Linear))
            .Append(_rectBody.Scale(1, 0.1f).SetEase(Ease.Linear))
            .Play();
        var character = _spineCharacter.Owner.Transform;
        character.LocalScale = new Vector3(0.5f, 0.1f, 1);
        character.ScaleX(1, 0.2f).SetEase(Ease.InSine).SetDelay(0.3f);
        // The height takes 0.2 s of delay plus 0.2, 0.1 and 0.1 s, so idling starts after about
        // 0.6 s, when the body's 0.5 s sequence is over and no longer pulls on the same scale.
        new Sequence()
            .Append(character.ScaleY(1.4f, 0.2f).SetEase(Ease.InOutSine).SetDelay(0.2f))
            .Append(character.ScaleY(0.9f, 0.1f).SetEase(Ease.Linear))
            .Append(character.ScaleY(1, 0.1f).SetEase(Ease.Linear))
            .OnDone(StartIdleTween)
            .Play();
    }

    /// <summary>It breathes until somebody decides.</summary>
    private void StartIdleTween()
    {
        _rectBody.Scale(1.015f, 1.2f).SetEase(Ease.InOutSine).Repeat(backAndForth: true);
        _spineCharacter.Owner.Transform.ScaleY(1.05f, 0.9f).SetEase(Ease.InOutSine).Repeat(backAndForth: true);
    }

    private void StopTween()
    {
        Tweens.Kill(_imageBg);
        Tweens.Kill(_rectBody);
        Tweens.Kill(_spineCharacter.Owner.Transform);
    }
}
