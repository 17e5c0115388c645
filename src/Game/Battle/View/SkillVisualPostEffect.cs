/*
 * Enabling the component works out a target scale, sets the picture to zero size and full white,
 * and restarts one clock. Each frame advances that clock, from which Grow and Fade take their
 * progress, each with its own delay, duration and ease. The target is found anew when the owner's
 * transform changes, so the picture keeps its wanted size.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A flash: a picture that grows to a given size, whatever it hangs on, and fades. It begins anew whenever its object appears.</summary>
public sealed class SkillVisualPostEffect : Component
{
    private static readonly Color clear = new(1, 1, 1, 0);

    private SpriteRenderer _postEffect;
    private float _postEffectWidth;   // in world units
    private float _postEffectHeight;
    private float _postEffectDelay;   // all times in seconds
    private float _postEffectDuration;
    private Ease _postEffectEase = Ease.Linear;
    private float _postEffectFadeDelay;
    private float _postEffectFadeDuration;
    private Ease _postEffectFadeEase = Ease.Linear;

    private float _tweenTick;
    private bool _tweenEnabled;
    private Vector3 _tweenTargetScale;

    protected override void OnEnabled()
    {
        _tweenTargetScale = FindTargetScale();
        _tweenTick = 0;
        _tweenEnabled = true;
        _postEffect.Owner.Transform.LocalScale = Vector3.Zero;
        _postEffect.Color = Color.White;
    }

    protected override void OnDisabled()
    {
        _tweenEnabled = false;
        _postEffect.Color = clear;
    }

    protected override void OnFrame()
    {
        if (Owner.Transform.HasChanged)
        {
            // Reset by hand, so the target is worked out again only after a further change.
            Owner.Transform.HasChanged = false;
            _tweenTargetScale = FindTargetScale();
            // During the growth Grow applies the new target itself; afterwards nothing else would.
            if (!_tweenEnabled)
                _postEffect.Owner.Transform.LocalScale = _tweenTargetScale;
        }
        if (!_tweenEnabled)
            return;
        _tweenTick += Clock.Delta;
        Grow();
        Fade();
    }

    private void Grow()
    {
        // Negative during the delay, which leaves the scale at zero. With a delay of 0.2 and a
        // duration of 0.5, a clock at 0.45 gives 0.25, so the ease is asked at 0.5.
        var time = _tweenTick - _postEffectDelay;
        // Tested before the division below, so a duration of zero jumps straight to the target.
        if (time >= _postEffectDuration)
        {
            _postEffect.Owner.Transform.LocalScale = _tweenTargetScale;
            _tweenEnabled = false;
        }
        else if (time > 0)
        {
            _postEffect.Owner.Transform.LocalScale = _tweenTargetScale * _postEffectEase.At(time / _postEffectDuration);
        }
    }

    private void Fade()
    {
        var time = _tweenTick - _postEffectFadeDelay;
        if (time >= _postEffectFadeDuration)
            _postEffect.Color = clear;
        else if (time > 0)
            _postEffect.Color = _postEffect.Color with { A = 1 - _postEffectFadeEase.At(time / _postEffectFadeDuration) };
    }

    private Vector3 FindTargetScale()
    {
        if (_postEffect is not { Sprite: { } sprite, Owner.Parent.Transform.WorldScale: var parent })
            return Vector3.One;
        var size = sprite.Size * GameUtil.PixelToUnit;
        return new Vector3(ScaleOf(_postEffectWidth, size.X, parent.X), ScaleOf(_postEffectHeight, size.Y, parent.Y), 1);

        // Divides out the picture's own size and the parent's scale: 3 wanted, 1.5 own and a
        // parent at 2 give 1, seen as 1.5 * 1 * 2 = 3. A parent scale of zero gives 1 instead of a
        // division by zero.
        static float ScaleOf(float wanted, float own, float parent) => parent == 0 ? 1 : wanted / own / parent;
    }
}
